import { RunLayer } from '@/quiz/runs/RunLayer';
import { RunNextButton } from '@/quiz/runs/RunNextButton';
import { useLaterSelector } from '@/store/hooks';
import { MatchPointManager, REVEAL_DURATION_MS } from './MatchPointManager';
import { selectMpLives, selectMpRevealAutoCancelled } from './matchPointSelectors';

/** The button to the next round, which starts by itself unless the player looks at the map or has lost. */
export function MatchPointRoundInterstitial({ above }: { above: number }) {
  const isAdvancing = useLaterSelector(
    (state) => selectMpLives(state) > 0 && !selectMpRevealAutoCancelled(state),
  );
  return (
    <RunLayer place="next" above={above}>
      <RunNextButton
        onPress={() => MatchPointManager.advanceRound()}
        delay={REVEAL_DURATION_MS}
        isAdvancing={isAdvancing}
      />
    </RunLayer>
  );
}
