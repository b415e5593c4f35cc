import { localizedString } from '@/localisation/localizedString';
import { clipboard } from '@/platform/clipboard';
import { openShareSheet } from '@/platform/share';
import { AlertManager } from './AlertManager';

interface Shared {
  message: string;
  /** The address that the message leads to. */
  url: string;
  /** A picture with the whole message, for devices that can share pictures. */
  picture?: File | null;
}

/** Shares a message with the device's share sheet. Without one it copies the message and tells the player. */
export async function shareWithFriends({ message, url, picture }: Shared): Promise<void> {
  if (picture && (await openShareSheet({ files: [picture], text: message }))) return;
  if (await openShareSheet({ url, text: message })) return;
  const isCopied = await clipboard.write(`${message} ${url}`);
  // If copying isn't allowed either, the player can read the address.
  AlertManager.showInfo(isCopied ? localizedString('share_copied') : url);
}
