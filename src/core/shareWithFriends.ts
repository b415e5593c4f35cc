import { localizedString } from '@/localisation/localizedString';
import { clipboard } from '@/platform/clipboard';
import { openShareSheet } from '@/platform/share';
import { AlertManager } from './AlertManager';

interface Shared {
  message: string;
  /** Where the message leads. */
  url: string;
  /** Says all of it where pictures can be sent. */
  picture?: File | null;
}

/** All that players tell others goes this way: by the device's share sheet, else as a copied text, which is said. */
export async function shareWithFriends({ message, url, picture }: Shared): Promise<void> {
  if (picture && (await openShareSheet({ files: [picture], text: message }))) return;
  if (await openShareSheet({ url, text: message })) return;
  const isCopied = await clipboard.write(`${message} ${url}`);
  // Where nothing may be copied, the address can be read out.
  AlertManager.showInfo(isCopied ? localizedString('share_copied') : url);
}
