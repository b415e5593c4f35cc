import { StyleConstants } from '@/core/look/StyleConstants';
import { NextButton } from '@/quiz/controls/NextButton';
import { CountdownRing } from '@/quiz/runs/CountdownRing';
import { RunLayer } from '@/quiz/runs/RunLayer';
import { useLaterSelector } from '@/store/hooks';
import { selectMpLives, selectMpRevealAutoCancelled } from '@/store/selectors/matchPointSelectors';
import { MatchPointManager, REVEAL_DURATION_MS } from './MatchPointManager';

/** On to the next round, by itself unless the player looks at the map or has lost. */
export function MatchPointRoundInterstitial({ above }: { above: number }) {
  const isAdvancing = useLaterSelector(
    (state) => selectMpLives(state) > 0 && !selectMpRevealAutoCancelled(state),
  );
  return (
    <RunLayer place="next" above={above}>
      <CountdownRing
        size={StyleConstants.HEIGHT.STACKED_BUTTON}
        strokeWidth={4}
        durationMs={REVEAL_DURATION_MS}
        active={isAdvancing}
      >
        <NextButton onPress={() => MatchPointManager.advanceRound()} />
      </CountdownRing>
    </RunLayer>
  );
}
