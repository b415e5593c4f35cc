import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { JourneyManager } from '@/data/JourneyManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { GameManager, gameSelectors, getNextCategory, rememberCategory } from '@/features/game';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { WideButton } from './WideButton';

/** The next category of the journey, once the first level of this one is complete. */
function getNextUp(category: QVStaticCategory | null): QVStaticCategory | null {
  if (!category || (category.levelsEnabled && category.getCurrentLevel(GameMode.LEARN) <= 1)) return null;
  return JourneyManager.isContinentComplete() ? null : getNextCategory(category);
}

/** Starts the next category of the journey. */
export function ResultsJourneyButton() {
  const next = getNextUp(useAppSelector(gameSelectors.getCategory));
  if (!next) return null;
  const start = () => {
    rememberCategory(next);
    GameManager.startGameWithCategory(next, { gameMode: GameMode.LEARN });
  };
  return (
    <WideButton color={StyleConstants.COLORS.DARK_BUTTON} onPress={start}>
      <StyledTextNew size="l" bold style={{ flexShrink: 0 }}>
        {localizedString('journey_next_up')}
      </StyledTextNew>
      <StyledTextNew size="m" center numberOfLines={2}>
        {next.title}
      </StyledTextNew>
    </WideButton>
  );
}
