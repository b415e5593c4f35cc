import { useMemo, useSyncExternalStore } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Size } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getBottomCardClearance, getFloatingCardContainer } from '@/map/cardLayout';
import { onWindowResize } from '@/platform/windowEdges';
import { useCardsBesideMap } from '@/quiz/runs/useCardsBesideMap';
import type { BorderHopState } from './borderHopReducer';

const { HEIGHT, PADDING } = StyleConstants;

/** Where cards stand beside the map, the destination is in the lower left corner and takes this part of the width. */
const SIDE = 0.42;

/**
 * The positions of all elements on the map, and the part of the map that they cover. On a phone held sideways they are
 * beside the journey, because the height is needed for the map. `card` is the size of the card before and after a
 * journey.
 */
export function useBorderHopLayout(status: BorderHopState['status'], card: Size | null) {
  const insets = useSafeArea();
  const orientation = useOrientation();
  const width = useSyncExternalStore(onWindowResize, DeviceUtils.getWidth);
  const isWide = useCardsBesideMap();
  const destinationTop = getBottomCardClearance(insets, orientation);

  const isUnderWay = status === 'running' || status === 'interstitial';
  const isCardBeside = isWide && !isUnderWay;
  const cardTop = PADDING.MEDIUM + insets.bottom + (isCardBeside ? 0 : (card?.height ?? 0));
  const bottom = isUnderWay ? (isWide ? insets.bottom : destinationTop) : cardTop;
  const right = insets.right + (isCardBeside ? PADDING.MEDIUM + (card?.width ?? 0) : 0);
  const left = isUnderWay && isWide ? SIDE * width : insets.left;
  const padding: ZoomPadding = useMemo(
    () => ({
      paddingTop: insets.top + 2 * PADDING.STANDARD + HEIGHT.LARGE_BUTTON,
      paddingRight: right + PADDING.STANDARD,
      paddingBottom: bottom + PADDING.STANDARD,
      paddingLeft: left + PADDING.STANDARD,
    }),
    [insets, right, bottom, left],
  );
  return {
    isWide,
    padding,
    corner: { top: insets.top + PADDING.STANDARD, left: insets.left + PADDING.STANDARD },
    destination: {
      top: destinationTop,
      width: isWide ? `${100 * SIDE}%` : '100%',
      padding: String(getFloatingCardContainer(insets, orientation).padding),
    },
    nextAbove: isWide ? insets.bottom : destinationTop,
  };
}
