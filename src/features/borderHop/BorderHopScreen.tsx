import { useMemo } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from '@/kit/appStyles';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getBottomCardClearance } from '@/map/cardLayout';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { useRunScreen } from '@/quiz/runs/useRunScreen';
import { selectBhLastLegPerfect, selectBhStatus } from '@/store/borderHopReducer';
import { useAppSelector } from '@/store/hooks';
import { IntroBanner, ResultBanner } from './BorderHopBanner';
import { BorderHopHUD } from './BorderHopHUD';
import { BorderHopManager } from './BorderHopManager';
import { BorderHopMapView } from './BorderHopMapView';
import classes from './borderHop.module.css';
import { DestinationView } from './DestinationView';
import { LegInterstitial } from './LegInterstitial';
import { PerfectRouteCelebration, SCORE_CARD_HEIGHT } from './PerfectRouteCelebration';

const { CORNER_RADIUS_BOTTOM_SHEET, HEIGHT, PADDING } = StyleConstants;

/** Travel from country to neighbour, over land and sea, to far destinations. */
export function BorderHopScreen() {
  const status = useAppSelector(selectBhStatus);
  const isPerfect = useAppSelector(selectBhLastLegPerfect);
  const close = useRunScreen(() => BorderHopManager.reset());
  const insets = useSafeArea();
  const orientation = useOrientation();
  const [card, measureCard] = useComponentSize();

  const isUnderWay = status === 'running' || status === 'interstitial';
  const destinationTop = getBottomCardClearance(insets, orientation);
  const cardBottom = PADDING.MEDIUM + insets.bottom;
  const covered = isUnderWay ? destinationTop : cardBottom + (card?.height ?? 0);
  const padding = useMemo(
    () => ({
      paddingTop: insets.top + 2 * PADDING.STANDARD + HEIGHT.LARGE_BUTTON,
      paddingRight: insets.right + PADDING.STANDARD,
      paddingBottom: covered + PADDING.STANDARD,
      paddingLeft: insets.left + PADDING.STANDARD,
    }),
    [insets, covered],
  );
  const top = insets.top + PADDING.STANDARD;
  const [left, right] = [insets.left + PADDING.STANDARD, insets.right + PADDING.STANDARD];

  return (
    <main style={appStyles.darkView} data-testid="border_hop_screen">
      <BorderHopMapView padding={padding} />
      {isUnderWay && (
        <>
          <div className={classes.layer} style={{ top, right }}>
            <BorderHopHUD testID="BH_HUD" />
          </div>
          {status === 'interstitial' && <PerfectRouteCelebration bottom={destinationTop} side={left} />}
          <DestinationView />
        </>
      )}
      {status === 'interstitial' && (
        <div
          className={classes.layer}
          style={{
            right,
            bottom:
              destinationTop +
              PADDING.STANDARD +
              (isPerfect ? SCORE_CARD_HEIGHT - CORNER_RADIUS_BOTTOM_SHEET : 0),
          }}
        >
          <LegInterstitial />
        </div>
      )}
      {!isUnderWay && (
        <div
          ref={measureCard}
          className={classes.layer}
          style={{
            right: insets.right + PADDING.MEDIUM,
            bottom: cardBottom,
            left: insets.left + PADDING.MEDIUM,
          }}
        >
          {status === 'idle' ? <IntroBanner /> : <ResultBanner />}
        </div>
      )}
      <CloseButton onPress={close} style={{ top, left }} />
    </main>
  );
}
