import { tidyName } from '@shared/rules/names';

export interface Invitation {
  gameId: string;
  name: string;
}

/** The invitation that a link carries: ".../m/CODE/NAME", or of the code itself without a name. Null for other links. */
export function readInvitation(link: string): Invitation | null {
  const path = link.split('/m/')[1]?.split(/[?#]/)[0];
  const [gameId, name] = path?.split('/') ?? [];
  return gameId ? { gameId, name: tidyName(decode(name ?? '')) || tidyName(gameId) } : null;
}

/** Whoever typed or shortened a link by hand may still join. */
function decode(piece: string): string {
  try {
    return decodeURIComponent(piece);
  } catch {
    return piece;
  }
}
