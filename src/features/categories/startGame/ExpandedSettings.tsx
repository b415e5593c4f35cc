/*
 * Picks which extra rows the settings sheet shows, from the category, the game mode and the learn
 * progress. The switches are described by constant rows that SwitchItem draws, while the filters
 * and the reset button are components of their own. A null category still gets the two general
 * switches, unless the game is online.
 */
import { CategoryTypes, GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { GameSettings } from '@/core/settings/GameSettings';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { SettingSwitch, type SwitchRow } from '@/kit/SettingSwitch';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { LearnResetRow } from './LearnResetRow';
import { LocationFilterView } from './LocationFilterView';
import { startGameStyles as styles } from './startGameStyles';

interface Props {
  category: QVStaticCategory | null;
  gameMode: GameMode;
}

/** Less common settings, shown for the rounds and categories that have them. */
export function ExpandedSettings({ category, gameMode }: Props) {
  const isOnline = gameMode === GameMode.MULTIPLAYER;
  // One kind of place is enough: 0 dependent and 2 disputed places give true, and the filter view
  // itself leaves out the kind with none. The key on that view starts it afresh for another
  // category, so a switch position still waiting to be applied is not carried over.
  const hasFilters = category && category.getNumDependentLocations() + category.getNumDisputedLocations() > 0;
  // A null category counts as 0 percent, so this can only be true with a category.
  const hasProgress = gameMode === GameMode.LEARN && (category?.getLearnPercentage() ?? 0) > 0;
  return (
    <>
      {category?.categoryType === CategoryTypes.CAPITALS && <SwitchItem row={SHOW_COUNTRY} />}
      {!isOnline && <SwitchItem row={EXPERT_MODE} />}
      {!isOnline && <SwitchItem row={SPEED_MODE} />}
      {hasFilters && <LocationFilterView key={category.uuid} category={category} />}
      {hasProgress && category && <LearnResetRow category={category} />}
    </>
  );
}

/**
 * The row constants may stand below the component because they are read when it renders, after the
 * module has loaded. Title and subtitle are keys for localizedString, not the final texts.
 */
const SHOW_COUNTRY: SwitchRow = {
  key: 'SHOW_COUNTRY_FOR_CAPITALS',
  title: 'Show country for capitals',
  setValue: GameSettings.setShowCountryForCapitals,
};
const EXPERT_MODE: SwitchRow = {
  key: 'EXPERT_MODE',
  title: 'Expert Mode',
  subtitle: 'More location options to choose from',
  setValue: GameSettings.setExpertMode,
};
const SPEED_MODE: SwitchRow = {
  key: 'SPEED_MODE',
  title: 'Speed Mode',
  subtitle: 'Automatically confirm locations',
  setValue: GameSettings.setSpeedMode,
};

const SUBTITLE_COLOR = styleUtils.lighten(StyleConstants.COLORS.DARK_TEXT, 20);

/**
 * The text column takes the free width and may shrink, so that a long translation wraps instead of
 * pushing the switch out of the row.
 */
function SwitchItem({ row }: { row: SwitchRow }) {
  return (
    <div style={{ ...styles.row, ...styles.switchRow }}>
      <div style={{ flex: 1, minWidth: 0 }}>
        <StyledTextNew dark size="l">
          {localizedString(row.title)}
        </StyledTextNew>
        {row.subtitle && (
          <StyledTextNew size="s" color={SUBTITLE_COLOR}>
            {localizedString(row.subtitle)}
          </StyledTextNew>
        )}
      </div>
      <SettingSwitch row={row} />
    </div>
  );
}
