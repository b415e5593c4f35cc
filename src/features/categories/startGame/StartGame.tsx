/*
 * Builds the settings sheet from rows that fit the category and the current game mode. The mode
 * comes from the settings store, the category from the parent, and the rows write their changes to
 * either of these by themselves. Learn rounds get the balance slider; other modes get the
 * difficulty level and the round length, where there is a real choice. The less common switches
 * follow in ExpandedSettings.
 */
import { CategoryTypes, GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { SheetHeader, sheetCard } from '../sheetParts';
import { useCategoryRecord } from '../useCategoryRecord';
import { DifficultyLevelSlider } from './DifficultyLevelSlider';
import { ExpandedSettings } from './ExpandedSettings';
import { GameRoundTypeItem } from './GameRoundTypeItem';
import { GameTypeItem } from './GameTypeItem';
import { LearnModeBalanceSlider } from './LearnModeBalanceSlider';
import { LeaveGameButton } from './LeaveGameButton';
import { getShorterRounds } from './roundTypes';
import { SettingRow } from './SettingRow';
import classes from './startGame.module.css';
import { startGameStyles as styles } from './startGameStyles';

/**
 * Without onLeaveGame there is no leave button. A null category is allowed and hides the rows that
 * depend on one.
 */
interface Props {
  category: QVStaticCategory | null;
  onLeaveGame?: () => void;
  disabled?: boolean;
  onClose: () => void;
}

/** The content of the sheet, which depends on the category and the mode. */
export function StartGame({ category, onLeaveGame, disabled, onClose }: Props) {
  const insets = useSafeArea();
  const gameMode = useAppSelector((state) => state.settings.GAME_MODE);
  // Updates the levels and counts when the filters or the level in this record change.
  useCategoryRecord(category);
  const isLearning = gameMode === GameMode.LEARN;
  // Counts the places of the current level, so moving the difficulty slider also changes the round
  // lengths on offer. At 5 places no shorter round exists and that row disappears, as it does for
  // a null category, which counts as 0.
  const numLocations = category?.getNumLocationsForCurrentLevel(gameMode) ?? 0;
  // While disabled, inert keeps the rows from being pressed or focused. The header and the leave
  // button stand outside that element, so the sheet can still be closed and the game left. A
  // difficulty slider needs more than one level, as its two ends would otherwise be the same.
  return (
    <div style={{ paddingBottom: insets.bottom + StyleConstants.PADDING.LARGE }}>
      <SheetHeader title={localizedString('Settings')} onClose={onClose} />
      <div className={classes.rows} style={disabled ? styles.disabled : sheetCard} inert={disabled}>
        {category?.categoryType === CategoryTypes.COUNTRIES && (
          <SettingRow label={localizedString('country_mode_label')}>
            <GameTypeItem />
          </SettingRow>
        )}
        {!isLearning && category?.levelsEnabled && category.getNumLevels() > 1 && (
          <SettingRow label={localizedString('label_difficulty_level')}>
            <DifficultyLevelSlider category={category} gameMode={gameMode} />
          </SettingRow>
        )}
        {isLearning ? (
          <SettingRow label={localizedString('label_learn_mode_balance')}>
            <LearnModeBalanceSlider />
          </SettingRow>
        ) : (
          getShorterRounds(numLocations).length > 0 && (
            <SettingRow label={localizedString('Number of locations')}>
              <GameRoundTypeItem count={numLocations} />
            </SettingRow>
          )
        )}
        <ExpandedSettings category={category} gameMode={gameMode} />
      </div>
      {onLeaveGame && <LeaveGameButton onLeave={onLeaveGame} />}
    </div>
  );
}
