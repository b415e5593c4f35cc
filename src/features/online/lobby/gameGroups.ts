import type { OnlineGameTypes, OnlineGameUser } from '@shared/records/online';
import { nameOf } from '@shared/rules/names';
import { StyleConstants } from '@/core/look/StyleConstants';
import { OnlineUtils } from '../OnlineUtils';
import type { OnlineGameItem } from '../records';

export const GameGroups = { YOUR_TURN: 'your_turn', WAITING_OTHERS: 'waiting_others' } as const;
export type GameGroups = (typeof GameGroups)[keyof typeof GameGroups];

interface AvatarUser extends Pick<OnlineGameUser, 'userId' | 'displayName' | 'username'> {
  color: string;
}

/** A row in the list of the player's games. */
export interface GameRow {
  gameId: string;
  /** The names of the players. */
  participants: string;
  /** The first two players. */
  avatarUsers: AvatarUser[];
  /** The number of further players. */
  overflowCount: number;
  gameType: OnlineGameTypes;
  /** The time of the last change, in seconds since 1970. */
  updatedSeconds: number | null;
  group: GameGroups;
  /** Whether the player is alone in the game. */
  waitingForPlayers: boolean;
}

interface GameRowGroup {
  key: GameGroups;
  rows: GameRow[];
}

const AVATARS = 2;

/** The colour of a player. It is the same in every game and on every device. */
export function avatarColorFor(userId: string): string {
  let hash = 0;
  for (let i = 0; i < userId.length; i++) hash = (hash * 31 + userId.charCodeAt(i)) % 1_000_000_007;
  const { AVATAR_PALETTE } = StyleConstants;
  return AVATAR_PALETTE[hash % AVATAR_PALETTE.length];
}

const secondsOf = ({ game }: OnlineGameItem) => game.updated?.seconds ?? 0;

/**
 * Groups the games into those that need the player and those that wait for others. The last changed game comes first.
 */
export function buildGameGroups(items: readonly OnlineGameItem[]): GameRowGroup[] {
  const rows = items
    .toSorted((a, b) => Number(b.active) - Number(a.active) || secondsOf(b) - secondsOf(a))
    .map(buildRow);
  return Object.values(GameGroups)
    .map((key) => ({ key, rows: rows.filter(({ group }) => group === key) }))
    .filter((group) => group.rows.length > 0);
}

function buildRow({ gameId, game, active }: OnlineGameItem): GameRow {
  const users = Object.entries(game.users ?? {}).sort(([, a], [, b]) => nameOf(a).localeCompare(nameOf(b)));
  const waitingForPlayers = users.length < 2;
  return {
    gameId,
    participants: OnlineUtils.getGameTitle(game),
    avatarUsers: users.slice(0, AVATARS).map(([userId, { displayName, username }]) => ({
      userId,
      displayName,
      username,
      color: avatarColorFor(userId),
    })),
    overflowCount: Math.max(users.length - AVATARS, 0),
    gameType: game.type,
    updatedSeconds: game.updated?.seconds ?? null,
    group: active && !waitingForPlayers ? GameGroups.YOUR_TURN : GameGroups.WAITING_OTHERS,
    waitingForPlayers,
  };
}
