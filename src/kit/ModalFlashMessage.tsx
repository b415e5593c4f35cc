import { FlashMessage } from './FlashMessage';

/** Put it last into a modal window. While it is there, the app's short messages are shown at the top of that window. */
export function ModalFlashMessage() {
  return <FlashMessage />;
}
