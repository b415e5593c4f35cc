export interface Invitation {
  gameId: string;
  name: string;
}

/**
 * The invitation that a link carries: ".../m/CODE/NAME". Null for every other link; throws when the name
 * is badly encoded. A link without a name is an invitation of the code itself.
 */
export function readInvitation(link: string): Invitation | null {
  const path = link.split('/m/')[1];
  if (!path) return null;
  const [gameId, name] = path
    .split(/[?#]/)[0]
    .split('/')
    .map((piece, index) => (index === 1 ? decodeURI(piece) : piece));
  return gameId ? { gameId, name: name || gameId } : null;
}
