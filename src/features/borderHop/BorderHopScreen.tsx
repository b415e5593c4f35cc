import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from '@/kit/appStyles';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { NewBest } from '@/quiz/runs/NewBest';
import { RunLayer } from '@/quiz/runs/RunLayer';
import { useRunScreen } from '@/quiz/runs/useRunScreen';
import { useLaterSelector } from '@/store/hooks';
import { IntroBanner, ResultBanner } from './BorderHopBanner';
import { BorderHopHUD } from './BorderHopHUD';
import { BorderHopManager } from './BorderHopManager';
import { BorderHopMapView } from './BorderHopMapView';
import classes from './borderHop.module.css';
import { selectBhLastLegPerfect, selectBhResult, selectBhStatus } from './borderHopReducer';
import { DestinationView } from './DestinationView';
import { JourneyStatus } from './JourneyStatus';
import { LegInterstitial } from './LegInterstitial';
import { PerfectRouteCelebration, SCORE_CARD_HEIGHT } from './PerfectRouteCelebration';
import { useBorderHopLayout } from './useBorderHopLayout';

const { CORNER_RADIUS_BOTTOM_SHEET } = StyleConstants;

/** How much of the card for a perfect leg is visible above the destination's card. */
const PERFECT_CARD_RISE = SCORE_CARD_HEIGHT - CORNER_RADIUS_BOTTOM_SHEET;

/** How long the notes at the end of a journey sound, ms. */
const FAIL_SOUND = 700;

/** The game in which the player travels from country to country to a distant destination. */
export function BorderHopScreen() {
  const status = useLaterSelector(selectBhStatus);
  const isPerfect = useLaterSelector(selectBhLastLegPerfect);
  const isNewBest = useLaterSelector((state) => selectBhResult(state)?.newBest ?? false);
  const close = useRunScreen(() => BorderHopManager.reset());
  const [card, measureCard] = useComponentSize();
  const isUnderWay = status === 'running' || status === 'interstitial';
  const { padding, corner, isWide, destination, nextAbove } = useBorderHopLayout(status, card);

  return (
    <main style={appStyles.darkView} data-testid="border_hop_screen">
      <BorderHopMapView padding={padding} />
      {isUnderWay && (
        <>
          <RunLayer place="hud">
            <BorderHopHUD testID="BH_HUD" />
          </RunLayer>
          {status === 'interstitial' && <PerfectRouteCelebration {...destination} />}
          <div className={classes.destination} style={{ width: destination.width }}>
            <DestinationView />
          </div>
        </>
      )}
      {status === 'interstitial' && (
        <RunLayer place="next" above={nextAbove + (isPerfect && !isWide ? PERFECT_CARD_RISE : 0)}>
          <LegInterstitial />
        </RunLayer>
      )}
      {!isUnderWay && (
        <RunLayer place="cards">
          <div ref={measureCard}>{status === 'idle' ? <IntroBanner /> : <ResultBanner />}</div>
        </RunLayer>
      )}
      <JourneyStatus />
      {isNewBest && <NewBest after={FAIL_SOUND} />}
      <CloseButton onPress={close} style={corner} />
    </main>
  );
}
