import { tidyName } from '@shared/rules/names';

export interface Invitation {
  gameId: string;
  name: string;
}

/** Finds the invitation in a link like ".../m/CODE/NAME". The name may be missing. Gives null for other links. */
export function readInvitation(link: string): Invitation | null {
  const path = link.split('/m/')[1]?.split(/[?#]/)[0];
  const [gameId, name] = path?.split('/') ?? [];
  return gameId ? { gameId, name: tidyName(decode(name ?? '')) || tidyName(gameId) } : null;
}

/** Accepts links that were typed or shortened by hand. */
function decode(piece: string): string {
  try {
    return decodeURIComponent(piece);
  } catch {
    return piece;
  }
}
