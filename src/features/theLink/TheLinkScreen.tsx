import { faLink } from '@fortawesome/free-solid-svg-icons';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { appStyles } from '@/kit/appStyles';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getFloatingCardMargin, getOptionsCardMinHeight } from '@/map/cardLayout';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { BACK_CARD_PEEK } from '@/quiz/runs/BackCard';
import { IdleTeaseCard } from '@/quiz/runs/IdleTeaseCard';
import { NewBest } from '@/quiz/runs/NewBest';
import { RunLayer } from '@/quiz/runs/RunLayer';
import { RunNextButton } from '@/quiz/runs/RunNextButton';
import { usePrewarm } from '@/quiz/runs/usePrewarm';
import { useRunScreen } from '@/quiz/runs/useRunScreen';
import { useViewBeforeRun } from '@/quiz/runs/useViewBeforeRun';
import { useAppSelector, useLaterSelector } from '@/store/hooks';
import { store } from '@/store/store';
import { CardStack } from './CardStack';
import { IntroBanner, ResultBanner } from './TheLinkBanner';
import { TheLinkFx } from './TheLinkFx';
import { TheLinkHud } from './TheLinkHud';
import { REVEAL_DURATION_MS, TheLinkManager } from './TheLinkManager';
import { TheLinkMapView } from './TheLinkMapView';
import { theLinkActions } from './theLinkReducer';
import {
  selectLinkLives,
  selectLinkReveal,
  selectLinkRevealAutoCancelled,
  selectLinkStatus,
} from './theLinkSelectors';

const { PADDING } = StyleConstants;

/** The game in which the player finds out what the highlighted countries have in common. */
export function TheLinkScreen() {
  const status = useAppSelector(selectLinkStatus);
  const isAnswered = useLaterSelector((state) => selectLinkReveal(state) !== null);
  const isBest = useAppSelector(
    (state) => selectLinkStatus(state) === 'ended' && state.settings.THE_LINK_RUNS[0]?.isBest === true,
  );
  const close = useRunScreen(() => TheLinkManager.teardown());
  usePrewarm(() => TheLinkManager.prewarm());
  const { top, left } = useSafeArea();
  const [viewBefore, measureIntro] = useViewBeforeRun();
  return (
    <main style={appStyles.darkView} data-testid="the_link_screen">
      <TheLinkMapView viewBefore={viewBefore} />
      {status === 'running' && (
        <>
          <CardStack />
          {isAnswered && <TheLinkRoundInterstitial />}
          <RunLayer place="hud">
            <TheLinkHud testID="LINK_HUD" />
          </RunLayer>
        </>
      )}
      {status === 'idle' && (
        <RunLayer place="cards">
          <IdleTeaseCard
            getPool={() => TheLinkManager.getTeasePool()}
            onClue={showOnMap}
            iconFor={() => faLink}
            testID="LINK_IDLE_TEASE"
          />
          <div ref={measureIntro}>
            <IntroBanner />
          </div>
        </RunLayer>
      )}
      {status === 'ended' && (
        <RunLayer place="cards">
          <ResultBanner isBest={isBest} />
        </RunLayer>
      )}
      {isBest && <NewBest />}
      <TheLinkFx />
      <CloseButton onPress={close} style={{ top: top + PADDING.STANDARD, left: left + PADDING.STANDARD }} />
    </main>
  );
}

const showOnMap = (clue: TeaseClue) => store.dispatch(theLinkActions.idleTease(clue));

/** The button to the next round, which starts by itself unless the player looks at the map or has lost. */
function TheLinkRoundInterstitial() {
  const isAdvancing = useAppSelector(
    (state) => selectLinkLives(state) > 0 && !selectLinkRevealAutoCancelled(state),
  );
  const insets = useSafeArea();
  const orientation = useOrientation();
  const options = getFloatingCardMargin(insets, orientation) + getOptionsCardMinHeight(orientation);
  return (
    <RunLayer place="next" above={options + BACK_CARD_PEEK}>
      <RunNextButton
        onPress={() => TheLinkManager.nextRound()}
        delay={REVEAL_DURATION_MS}
        isAdvancing={isAdvancing}
      />
    </RunLayer>
  );
}
