/*
 * Shows optional game settings, each only where it applies to the category and mode. The switches
 * are described by constant rows and drawn by one component, which reads the value from the store
 * and passes changes to the row's setter. Category and mode come in as props, and nothing is kept
 * in local state here.
 */
import { CategoryTypes, GameMode } from '@/core/enumerations';
import { GameSettings } from '@/core/GameSettings';
import { StyleConstants } from '@/core/StyleConstants';
import { styleUtils } from '@/core/styleUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Switch } from '@/kit/Switch';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { LearnResetRow } from './LearnResetRow';
import { LocationFilterView } from './LocationFilterView';
import { startGameStyles as styles } from './startGameStyles';

interface Props {
  category: QVStaticCategory | null;
  gameMode: GameMode;
}

/** The rarer options, for the rounds and categories that have them. */
export function ExpandedSettings({ category, gameMode }: Props) {
  const isOnline = gameMode === GameMode.MULTIPLAYER;
  // One dependent or disputed location is enough to offer the filter. Without a category this is
  // null, which renders nothing.
  const hasFilters = category && category.getNumDependentLocations() + category.getNumDisputedLocations() > 0;
  // Resetting is offered only in learn mode and above 0 percent; a missing category counts as 0.
  const hasProgress = gameMode === GameMode.LEARN && (category?.getLearnPercentage() ?? 0) > 0;
  // The filter is keyed by the category's uuid, so another category mounts it afresh and no state
  // of the previous one lingers.
  return (
    <>
      {category?.categoryType === CategoryTypes.CAPITALS && <SwitchItem item={SHOW_COUNTRY} />}
      {!isOnline && <SwitchItem item={EXPERT_MODE} />}
      {!isOnline && <SwitchItem item={SPEED_MODE} />}
      {hasFilters && <LocationFilterView key={category.uuid} category={category} />}
      {hasProgress && category && <LearnResetRow category={category} />}
    </>
  );
}

interface SwitchRow {
  /**
   * Used twice: as the name of the value in the settings state and as the end of the switch's test
   * ID. Renaming one changes both.
   */
  key: 'SHOW_COUNTRY_FOR_CAPITALS' | 'EXPERT_MODE' | 'SPEED_MODE';
  /**
   * A key for localizedString, as is the subtitle, so rewording it here also changes which
   * translation is looked up.
   */
  title: string;
  subtitle?: string;
  setValue: (on: boolean) => void;
}

/**
 * These rows stand below the component that uses them, which works because they are read only on
 * rendering, after the module has loaded. The setters are passed without their object and so can't
 * rely on being called as its methods.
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

function SwitchItem({ item }: { item: SwitchRow }) {
  // The switch shows what the store holds, so it changes only once the setter has led to a new
  // value there.
  const value = useAppSelector((state) => state.settings[item.key]);
  const title = localizedString(item.title);
  return (
    <div style={{ ...styles.row, ...styles.switchRow }}>
      <div style={{ flex: 1, minWidth: 0 }}>
        <StyledTextNew dark size="l">
          {title}
        </StyledTextNew>
        {item.subtitle && (
          <StyledTextNew size="s" color={SUBTITLE_COLOR}>
            {localizedString(item.subtitle)}
          </StyledTextNew>
        )}
      </div>
      <Switch
        value={value}
        onValueChange={withClick(item.setValue)}
        accessibilityLabel={title}
        testID={`screens/settings/${item.key}`}
      />
    </div>
  );
}
