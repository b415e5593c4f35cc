import { StyleConstants } from '@/core/look/StyleConstants';
import { NextButton } from '@/quiz/controls/NextButton';
import { CountdownRing } from '@/quiz/runs/CountdownRing';
import { selectBhAutoAdvancing } from '@/store/borderHopReducer';
import { useLaterSelector } from '@/store/hooks';
import { BorderHopManager, INTERSTITIAL_DURATION_MS } from './BorderHopManager';

/** On to the next leg, by itself unless the player has touched the map. */
export function LegInterstitial() {
  const isAdvancing = useLaterSelector(selectBhAutoAdvancing);
  return (
    <div data-testid="BH_INTERSTITIAL">
      <CountdownRing
        size={StyleConstants.HEIGHT.STACKED_BUTTON}
        strokeWidth={4}
        durationMs={INTERSTITIAL_DURATION_MS}
        active={isAdvancing}
      >
        <NextButton onPress={() => BorderHopManager.advanceLeg()} />
      </CountdownRing>
    </div>
  );
}
