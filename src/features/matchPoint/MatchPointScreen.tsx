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
import { useLaterSelector } from '@/store/hooks';
import { store } from '@/store/store';
import { CriterionView } from './CriterionView';
import { iconForCategory } from './criterionIcons';
import { IntroBanner, ResultBanner } from './MatchPointBanner';
import { MatchPointFx } from './MatchPointFx';
import { MatchPointHUD } from './MatchPointHUD';
import { MatchPointManager } from './MatchPointManager';
import { MatchPointMapView } from './MatchPointMapView';
import { matchPointActions } from './matchPointReducer';
import { selectMpResult, selectMpStatus } from './matchPointSelectors';
import { SpeedRoundIntro } from './SpeedRoundIntro';

const { PADDING } = StyleConstants;

/** The game in which the player taps all countries that match a question. */
export function MatchPointScreen() {
  const status = useLaterSelector(selectMpStatus);
  const result = useLaterSelector(selectMpResult);
  const close = useRunScreen(() => MatchPointManager.reset());
  usePrewarm(() => MatchPointManager.prewarm());
  const { top, left } = useSafeArea();
  const [viewBefore, measureIntro] = useViewBeforeRun();
  const isUnderWay = status === 'running' || status === 'reveal';
  return (
    <main style={appStyles.darkView} data-testid="match_point_screen">
      <MatchPointMapView viewBefore={viewBefore} />
      {isUnderWay && (
        <>
          <CriterionView />
          <RunLayer place="hud">
            <MatchPointHUD testID="MP_HUD" />
          </RunLayer>
        </>
      )}
      <SpeedRoundIntro />
      {status === 'idle' && (
        <RunLayer place="cards">
          <IdleTeaseCard
            getPool={() => MatchPointManager.getTeasePool()}
            onClue={showOnMap}
            iconFor={({ category }) => iconForCategory(category)}
            testID="MP_IDLE_TEASE"
          />
          <div ref={measureIntro}>
            <IntroBanner />
          </div>
        </RunLayer>
      )}
      {result && (
        <RunLayer place="cards">
          <ResultBanner result={result} />
        </RunLayer>
      )}
      {result?.newBest && <NewBest />}
      <MatchPointFx />
      <CloseButton onPress={close} style={{ top: top + PADDING.STANDARD, left: left + PADDING.STANDARD }} />
    </main>
  );
}

const showOnMap = (clue: TeaseClue) => store.dispatch(matchPointActions.idleTease(clue));
