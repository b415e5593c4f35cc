import { GameMode } from '@/core/enumerations';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { getRoundLength } from '@/quiz/rounds/getRoundLength';
import type { GameRoundSettings } from '@/store/gameRecords';

/** The smallest part of the bar that is lit, in per cent, so that an empty bar can be seen. */
const STUB = 3;

/** What the opening card says about a round. `filled` is the lit part of the bar, in per cent. */
export type IntroProgress =
  | { kind: 'level'; level: number; numLevels: number; done: number; count: number; filled: number }
  | { kind: 'progress'; percentage: number }
  | { kind: 'difficulty'; level: number; numLevels: number; count: number; size: number }
  | { kind: 'locations'; count: number };

export function getIntroProgress(
  category: QVStaticCategory,
  { gameMode, gameRoundType }: Pick<GameRoundSettings, 'gameMode' | 'gameRoundType'>,
): IntroProgress {
  if (gameMode === GameMode.LEARN) {
    const open = category.getOpenLevel();
    if (!open) return { kind: 'progress', percentage: category.getLearnPercentage() ?? 0 };
    const { level, numLevels, done, total: count } = open;
    const filled = Math.max(STUB, count && Math.round((100 * done) / count));
    return { kind: 'level', level, numLevels, done, count, filled };
  }
  const numLevels = category.getNumLevels();
  const level = category.getCurrentLevel(gameMode);
  const size = category.getNumLocationsForCurrentLevel(gameMode);
  const count = getRoundLength(gameRoundType, size);
  const isChosen = category.levelsEnabled && level <= numLevels;
  return isChosen ? { kind: 'difficulty', level, numLevels, count, size } : { kind: 'locations', count };
}
