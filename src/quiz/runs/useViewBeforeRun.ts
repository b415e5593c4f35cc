import { type RefCallback, useEffect, useMemo } from 'react';
import type { MapCamera } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import type { ScreenMapState } from '../map/useScreenMap';
import { IN_SIGHT } from './getVisibleClues';
import { useCardsBesideMap } from './useCardsBesideMap';

const { HEIGHT, PADDING } = StyleConstants;

/**
 * The camera that shows the countries of all sample questions above the card before a run, or beside it. Pass the second
 * value to the card as its `ref`.
 */
export function useViewBeforeRun(): [MapCamera, RefCallback<HTMLElement>] {
  const { top, right, bottom, left } = useSafeArea();
  const isBeside = useCardsBesideMap();
  const [card, measureCard] = useComponentSize();
  const { width, height } = card ?? { width: 0, height: 0 };
  const view = useMemo(() => {
    const edge = PADDING.MEDIUM;
    const padding = {
      top: top + edge,
      right: right + edge + (isBeside ? width + edge : 0),
      // The sample question is above the card.
      bottom: bottom + edge + (isBeside ? 0 : height + HEIGHT.BUTTON),
      left: left + edge,
    };
    return { bounds: IN_SIGHT, padding };
  }, [top, right, bottom, left, isBeside, width, height]);
  return [view, measureCard];
}

/** Keeps that camera when the device is turned before the run. */
export function useFirstView({ manager, isDrawn }: ScreenMapState, view: MapCamera, isIdle: boolean): void {
  useEffect(() => {
    if (isDrawn && isIdle) manager.mapView?.move(view);
  }, [manager, isDrawn, isIdle, view]);
}
