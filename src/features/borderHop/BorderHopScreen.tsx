import { useMemo } from 'react';
import { Orientation } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from '@/kit/appStyles';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getBottomCardClearance } from '@/map/cardLayout';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { ConfettiBurst } from '@/quiz/effects/ConfettiBurst';
import { RunLayer } from '@/quiz/runs/RunLayer';
import { useRunScreen } from '@/quiz/runs/useRunScreen';
import { selectBhLastLegPerfect, selectBhResult, selectBhStatus } from '@/store/borderHopReducer';
import { useLaterSelector } from '@/store/hooks';
import { IntroBanner, ResultBanner } from './BorderHopBanner';
import { BorderHopHUD } from './BorderHopHUD';
import { BorderHopManager } from './BorderHopManager';
import { BorderHopMapView } from './BorderHopMapView';
import { DestinationView } from './DestinationView';
import { LegInterstitial } from './LegInterstitial';
import { PerfectRouteCelebration, SCORE_CARD_HEIGHT } from './PerfectRouteCelebration';

const { CORNER_RADIUS_BOTTOM_SHEET, HEIGHT, PADDING } = StyleConstants;

/** How far the card of a perfect leg looks out above the destination's. */
const PERFECT_CARD_RISE = SCORE_CARD_HEIGHT - CORNER_RADIUS_BOTTOM_SHEET;

/** Travel from country to neighbour, over land and sea, to far destinations. */
export function BorderHopScreen() {
  const status = useLaterSelector(selectBhStatus);
  const isPerfect = useLaterSelector(selectBhLastLegPerfect);
  const isNewBest = useLaterSelector((state) => selectBhResult(state)?.newBest ?? false);
  const close = useRunScreen(() => BorderHopManager.reset());
  const insets = useSafeArea();
  const orientation = useOrientation();
  const [card, measureCard] = useComponentSize();

  const isUnderWay = status === 'running' || status === 'interstitial';
  const destinationTop = getBottomCardClearance(insets, orientation);
  // In a wide window the journey has its place beside the result.
  const isBeside = status === 'finished' && orientation === Orientation.LANDSCAPE;
  const cardBottom = PADDING.MEDIUM + insets.bottom;
  const coveredBelow = isUnderWay ? destinationTop : cardBottom + (isBeside ? 0 : (card?.height ?? 0));
  const coveredBeside = insets.right + (isBeside ? PADDING.MEDIUM + (card?.width ?? 0) : 0);
  const padding = useMemo(
    () => ({
      paddingTop: insets.top + 2 * PADDING.STANDARD + HEIGHT.LARGE_BUTTON,
      paddingRight: coveredBeside + PADDING.STANDARD,
      paddingBottom: coveredBelow + PADDING.STANDARD,
      paddingLeft: insets.left + PADDING.STANDARD,
    }),
    [insets, coveredBelow, coveredBeside],
  );
  const corner = { top: insets.top + PADDING.STANDARD, left: insets.left + PADDING.STANDARD };

  return (
    <main style={appStyles.darkView} data-testid="border_hop_screen">
      <BorderHopMapView padding={padding} />
      {isUnderWay && (
        <>
          <RunLayer place="hud">
            <BorderHopHUD testID="BH_HUD" />
          </RunLayer>
          {status === 'interstitial' && (
            <PerfectRouteCelebration bottom={destinationTop} side={insets.left + PADDING.STANDARD} />
          )}
          <DestinationView />
        </>
      )}
      {status === 'interstitial' && (
        <RunLayer place="next" above={destinationTop + (isPerfect ? PERFECT_CARD_RISE : 0)}>
          <LegInterstitial />
        </RunLayer>
      )}
      {!isUnderWay && (
        <RunLayer place={isBeside ? 'cardsBesideMap' : 'cards'}>
          <div ref={measureCard}>{status === 'idle' ? <IntroBanner /> : <ResultBanner />}</div>
        </RunLayer>
      )}
      {isNewBest && <ConfettiBurst />}
      <CloseButton onPress={close} style={corner} />
    </main>
  );
}
