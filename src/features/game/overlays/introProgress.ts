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
  const numLevels = category.getNumLevels() || 1;
  const level = category.getCurrentLevel(gameMode);
  const hasOpenLevel = category.levelsEnabled && level <= numLevels;
  if (gameMode === GameMode.LEARN) {
    if (!hasOpenLevel) return { kind: 'progress', percentage: category.getLearnPercentage() ?? 0 };
    const count = category.getLocationsForLevelSlice(gameMode).length;
    const done = category.getCompletedCountForCurrentLevel(gameMode);
    const filled = Math.max(STUB, count && Math.round((100 * done) / count));
    return { kind: 'level', level, numLevels, done, count, filled };
  }
  const size = category.getNumLocationsForCurrentLevel(gameMode);
  const count = getRoundLength(gameRoundType, size);
  return hasOpenLevel ? { kind: 'difficulty', level, numLevels, count, size } : { kind: 'locations', count };
}
