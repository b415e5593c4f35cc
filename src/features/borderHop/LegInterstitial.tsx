import { RunNextButton } from '@/quiz/runs/RunNextButton';
import { useLaterSelector } from '@/store/hooks';
import { BorderHopManager, INTERSTITIAL_DURATION_MS } from './BorderHopManager';
import { selectBhAutoAdvancing } from './borderHopReducer';

/** The button to the next leg, which starts by itself unless the player has touched the map. */
export function LegInterstitial() {
  const isAdvancing = useLaterSelector(selectBhAutoAdvancing);
  return (
    <div data-testid="BH_INTERSTITIAL">
      <RunNextButton
        onPress={() => BorderHopManager.advanceLeg()}
        delay={INTERSTITIAL_DURATION_MS}
        isAdvancing={isAdvancing}
      />
    </div>
  );
}
