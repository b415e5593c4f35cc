import { type OnlineGame, OnlineGameTypes } from '@shared/records/online';
import { nameOf } from '@shared/rules/names';
import gameLive from '@/assets/OnlineGameLive.svg';
import gameLiveSmall from '@/assets/OnlineGameLiveSmall.svg';
import gameRounds from '@/assets/OnlineGameRounds.svg';
import gameRoundsSmall from '@/assets/OnlineGameRoundsSmall.svg';
import { getRoundScoresLive, getRoundScoresRounds, sortDistance, sortScore } from './rules/roundScores';
import { checkServerCanEndRound, getStartButton } from './rules/startButton';

/** The title of a game, made of the names of its players. */
function getGameTitle({ users }: OnlineGame): string {
  if (!users) return 'Game';
  const names = Object.values(users)
    .map(nameOf)
    .sort((a, b) => a.localeCompare(b));
  return names.join(names.length === 2 ? ' vs ' : ', ');
}

function getGameIcon({ type }: Pick<OnlineGame, 'type'>, small = false): string {
  if (type === OnlineGameTypes.LIVE) return small ? gameLiveSmall : gameLive;
  return small ? gameRoundsSmall : gameRounds;
}

/** Functions that all parts of the games with friends use. */
export const OnlineUtils = {
  getGameTitle,
  getGameIcon,
  getRoundScoresLive,
  getRoundScoresRounds,
  sortScore,
  sortDistance,
  checkServerCanEndRound,
  getStartButton,
};
