import type { OnlineAnswer, OnlineGame, OnlineGameUser, OnlineRound } from '../records/online';
import { serverTime } from './changes';

/** Players read codes out and type them, so case and surrounding spaces don't matter. */
export const normalizeGameCode = (code: string) => code.trim().toUpperCase();

/** The fields that are reset in each player's entry when a round begins. */
export const FRESH_START = {
  currentRoundStarted: false,
  currentRoundFinished: false,
  currentRoundScore: 0,
  currentRoundDistance: 0,
};

/** The entry of a player who creates or joins a game. */
export const newPlayer = (player: Pick<OnlineGameUser, 'userId' | 'role' | 'username' | 'displayName'>) => ({
  ...player,
  created: serverTime,
  lastActive: serverTime,
  totalScore: 0,
  totalRoundsPlayed: 0,
  lastRoundScore: 0,
  ...FRESH_START,
});

/** Lists the players by the time they joined, so that all devices show players with equal points in the same order. */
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

/** Gives each player's points for one question. */
export function getTaskPoints(scoreMode: OnlineRound['scoreMode'], answers: Answers): Record<string, 0 | 1> {
  const given = Object.values(answers).filter(isInTime);
  const nearest = Math.min(...given.map(({ distance }) => distance));
  const earns = (answer: OnlineAnswer) =>
    scoreMode === 'distance'
      ? isInTime(answer) && answer.distance === nearest
      : answer.resultStatus === 'right';
  return Object.fromEntries(Object.entries(answers).map(([uid, answer]) => [uid, earns(answer) ? 1 : 0]));
}

/** So many seconds after its start the host may end a round for everybody. */
const MIN_ROUND_AGE = 720 * 60;
const MIN_FINISHED_PLAYERS = 2;

/** Whether the host may end a round although others haven't finished it. */
export function canEndRound(
  { users = {} }: Pick<OnlineGame, 'users'>,
  { created }: Pick<OnlineRound, 'created'>,
  nowInSeconds: number,
): boolean {
  if (!created || nowInSeconds - created.seconds < MIN_ROUND_AGE) return false;
  return Object.values(users).filter(hasFinished).length >= MIN_FINISHED_PLAYERS;
}

const hasFinished = ({ currentRoundFinished }: OnlineGameUser) => currentRoundFinished;
