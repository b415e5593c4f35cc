import { faLink } from '@fortawesome/free-solid-svg-icons';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { appStyles } from '@/kit/appStyles';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { IdleTeaseCard } from '@/quiz/runs/IdleTeaseCard';
import { NewBest } from '@/quiz/runs/NewBest';
import { RunLayer } from '@/quiz/runs/RunLayer';
import { usePrewarm } from '@/quiz/runs/usePrewarm';
import { useRunScreen } from '@/quiz/runs/useRunScreen';
import { useViewBeforeRun } from '@/quiz/runs/useViewBeforeRun';
import { useAppSelector } from '@/store/hooks';
import { store } from '@/store/store';
import { CardStack } from './CardStack';
import { IntroBanner, ResultBanner } from './TheLinkBanner';
import { TheLinkFx } from './TheLinkFx';
import { TheLinkHud } from './TheLinkHud';
import { TheLinkManager } from './TheLinkManager';
import { TheLinkMapView } from './TheLinkMapView';
import { theLinkActions } from './theLinkReducer';
import { selectLinkStatus } from './theLinkSelectors';

const { PADDING } = StyleConstants;

/** The game in which the player finds out what the highlighted countries have in common. */
export function TheLinkScreen() {
  const status = useAppSelector(selectLinkStatus);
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
