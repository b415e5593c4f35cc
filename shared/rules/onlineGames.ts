import type { OnlineAnswer, OnlineGame, OnlineGameUser, OnlineRound } from '../records/online';
import { serverTime } from './changes';

/** Game codes are read out and typed: any case and blanks around them are meant the same. */
export const normalizeGameCode = (code: string) => code.trim().toUpperCase();

/** What each player's entry in the game says when a round begins. */
export const FRESH_START = {
  currentRoundStarted: false,
  currentRoundFinished: false,
  currentRoundScore: 0,
  currentRoundDistance: 0,
};

/** The entry of a player who joins a game or opens one. */
export const newPlayer = (player: Pick<OnlineGameUser, 'userId' | 'role' | 'username' | 'displayName'>) => ({
  ...player,
  created: serverTime,
  lastActive: serverTime,
  totalScore: 0,
  totalRoundsPlayed: 0,
  lastRoundScore: 0,
  ...FRESH_START,
});

/** Those first who have been in the game longest: all devices list players alike who have the same points. */
export function getPlayersInOrder({
  users = {},
}: Pick<OnlineGame, 'users'>): [uid: string, OnlineGameUser][] {
  const joinedAt = ({ created }: OnlineGameUser) =>
    created ? created.seconds + created.nanoseconds / 1e9 : 0;
  return Object.entries(users).sort(
    ([uid, user], [otherUid, other]) => joinedAt(user) - joinedAt(other) || (uid < otherUid ? -1 : 1),
  );
}

type Answers = Readonly<Record<string, OnlineAnswer>>;

const isInTime = ({ resultStatus }: OnlineAnswer) => resultStatus !== 'timer_ended';

/** The points that the answers to one question earn, by player. */
export function getTaskPoints(scoreMode: OnlineRound['scoreMode'], answers: Answers): Record<string, 0 | 1> {
  const given = Object.values(answers).filter(isInTime);
  const nearest = Math.min(...given.map(({ distance }) => distance));
  const earns = (answer: OnlineAnswer) =>
    scoreMode === 'distance'
      ? isInTime(answer) && answer.distance === nearest
      : answer.resultStatus === 'right';
  return Object.fromEntries(Object.entries(answers).map(([uid, answer]) => [uid, earns(answer) ? 1 : 0]));
}

/** The host may end a round for everybody after half a day, in seconds. */
const MIN_ROUND_AGE = 720 * 60;
const MIN_FINISHED_PLAYERS = 2;

/** Whether the host may end a round that others are still playing in their own time. */
export function canEndRound(
  { users = {} }: Pick<OnlineGame, 'users'>,
  { created }: Pick<OnlineRound, 'created'>,
  nowInSeconds: number,
): boolean {
  if (!created || nowInSeconds - created.seconds < MIN_ROUND_AGE) return false;
  return Object.values(users).filter(hasFinished).length >= MIN_FINISHED_PLAYERS;
}

const hasFinished = ({ currentRoundFinished }: OnlineGameUser) => currentRoundFinished;
