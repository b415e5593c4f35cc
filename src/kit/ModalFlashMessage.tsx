import { FlashMessage } from './FlashMessage';

/** Place it last in a modal window: while it is there, all short messages of the app show at the window's top. */
export function ModalFlashMessage() {
  return <FlashMessage />;
}
