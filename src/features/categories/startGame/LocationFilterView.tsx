/*
 * Shows a switch with a count for the dependent and for the disputed places of a category. Values
 * and counts are read from the category on each render, and a change is written back to it. Each
 * Filter keeps just the position the player has chosen until that change is applied.
 */
import { useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Switch } from '@/kit/Switch';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { onNextFrame } from '@/platform/nextFrame';
import { startGameStyles as styles } from './startGameStyles';

/** Includes or excludes dependent and disputed places of a category. */
export function LocationFilterView({ category }: { category: QVStaticCategory }) {
  return (
    <div style={styles.row}>
      <StyledTextNew dark size="l">
        {localizedString('label_location_filter')}
      </StyledTextNew>
      <div style={styles.filters}>
        <Filter
          label={localizedString('label_location_dependent')}
          count={category.getNumDependentLocations()}
          value={category.getIncludeDependentLocations()}
          setValue={(on) => category.setIncludeDependentLocations(on)}
        />
        <Filter
          label={localizedString('label_location_disputed')}
          count={category.getNumDisputedLocations()}
          value={category.getIncludeDisputedLocations()}
          setValue={(on) => category.setIncludeDisputedLocations(on)}
        />
      </div>
      <StyledTextNew center size="s" color={StyleConstants.COLORS.SUBTITLE_TEXT}>
        {localizedString('label_location_filter_desc')}
      </StyledTextNew>
    </div>
  );
}

interface FilterProps {
  label: string;
  count: number;
  value: boolean;
  setValue: (on: boolean) => void;
}

/**
 * The position shown is chosen ?? value. With value true and a tap that turns it off, chosen is
 * false and wins, since ?? falls back only on null or undefined; with || the switch would jump
 * back to true.
 */
function Filter({ label, count, value, setValue }: FilterProps) {
  // The switch moves before the change is applied, which takes a while: the progress of all categories is calculated
  // again.
  const [chosen, setChosen] = useState<boolean | null>(null);
  // Has to stay below useState, because hooks must run in the same order on every render, even if
  // the count becomes 0.
  if (count === 0) return null;
  const change = withClick((on: boolean) => {
    setChosen(on);
    // Clears chosen after the category has been changed, so that the switch follows the category
    // again and not the old tap.
    const apply = () => {
      setValue(on);
      setChosen(null);
    };
    // The timeout behind the frame gives the browser a chance to paint the moved switch before the
    // slow work blocks it.
    onNextFrame(() => setTimeout(apply));
  });
  return (
    <div style={styles.filter}>
      <Switch value={chosen ?? value} onValueChange={change} accessibilityLabel={label} />
      <div style={styles.filterLabel}>
        <StyledTextNew dark>{label}</StyledTextNew>
        <span style={styles.count}>
          <StyledTextNew size="s">{count}</StyledTextNew>
        </span>
      </div>
    </div>
  );
}
