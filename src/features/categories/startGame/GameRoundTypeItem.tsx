/*
 * Offers the round lengths below the number of available places, followed by one option for all of
 * them. With 10 places a length of 10 is left out, because it would be the same round as "All
 * (10)".
 */
import { GameRoundType } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { SegmentedControl } from '@/kit/SegmentedControl';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { getShorterRounds } from './roundTypes';

/** Chooses how many of the available places a round asks for. */
export function GameRoundTypeItem({ count }: { count: number }) {
  // The choice lives in the settings store, so it applies to every category.
  const roundType = useAppSelector((state) => state.settings.GAME_ROUND_TYPE);
  return (
    <SegmentedControl
      options={[
        ...getShorterRounds(count).map(({ value, length }) => ({ value, title: String(length) })),
        { value: GameRoundType.FULL, title: `${localizedString('All')} (${count})` },
      ]}
      selectedValue={roundType}
      onValueChange={withClick(GameSettings.setGameRoundType)}
    />
  );
}
