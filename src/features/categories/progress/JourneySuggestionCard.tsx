import { faForwardStep } from '@fortawesome/free-solid-svg-icons';
import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { JourneyManager } from '@/data/JourneyManager';
import { useJourney } from '@/data/live/useJourney';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { GameManager, rememberCategory } from '@/features/game';
import { Icon } from '@/kit/Icon';
import { LevelProgressRing } from '@/kit/LevelProgressRing';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { useAppSelector } from '@/store/hooks';
import { useCategoryRecord } from '../useCategoryRecord';
import { progressStyles as styles } from './progressStyles';

interface Props {
  category: QVStaticCategory | null;
  onSwitch: (categoryId: string) => void;
}

/** Suggests the next category of the journey while the player is in the last level of the current one. */
export function JourneySuggestionCard({ category, onSwitch }: Props) {
  const taken = useAppSelector((state) => state.settings.JOURNEY_SUGGESTION_DISMISSED_UUID);
  useJourney();
  useCategoryRecord(category);
  if (!category?.levelsEnabled || category.getCurrentLevel(GameMode.LEARN) < category.getNumLevels()) {
    return null;
  }
  const next = JourneyManager.getCurrentCategory();
  if (!next || next.uuid === category.uuid || next.uuid === taken) return null;

  const start = () => {
    rememberCategory(next);
    onSwitch(next.uuid);
    AppSettings.setJourneySuggestionDismissedUUID(next.uuid);
    GameManager.startGameWithCategory(next, { gameMode: GameMode.LEARN });
  };
  return (
    <Touchable onPress={start} style={styles.suggestion}>
      <span style={styles.suggestionIcon}>
        <span style={{ gridArea: '1 / 1' }}>
          <LevelProgressRing
            size={24}
            strokeWidth={2}
            numLevels={JourneyManager.getNumCategories()}
            currentLevel={JourneyManager.getCategoryIndex() + 1}
            currentLevelProgress={0}
          />
        </span>
        <Icon
          icon={faForwardStep}
          size={10}
          color={StyleConstants.COLORS.WHITE}
          style={{ gridArea: '1 / 1' }}
        />
      </span>
      <StyledTextNew size="s" fontWeight="light" numberOfLines={1}>
        {next.title}
      </StyledTextNew>
    </Touchable>
  );
}
