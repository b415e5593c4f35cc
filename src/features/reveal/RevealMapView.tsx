import { useIsFocused } from '@react-navigation/core';
import { type CSSProperties, useMemo, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { toBox } from '@/map/mapBox';
import {
  type Box,
  type Camera,
  type MapHandle,
  MapMarker,
  MapView,
  type MissingForMap,
  type Movement,
} from '@/platform/map-view';
import { WaitingSea } from '@/quiz/map/WaitingSea';
import { useLaterSelector } from '@/store/hooks';
import { FULL_CONTEXT, mapStyleReveal } from './mapStyleReveal';
import { RevealManager } from './RevealManager';
import classes from './reveal.module.css';
import { type RevealCountry, selectRevealCurrentTarget, selectRevealStage } from './revealReducer';

const { COLORS, PADDING, STANDARD_SHADOW } = StyleConstants;

const LOCKED = { pan: false, zoom: false };
/** Leaves space for the bar at the top. */
const INSETS = { top: 3 * PADDING.LARGE, right: PADDING.LARGE, bottom: PADDING.LARGE, left: PADDING.LARGE };
/** The map shows so much around the country, in km. */
const SURROUNDINGS = 200;
const KM_PER_DEGREE = { latitude: 110.574, longitude: 111.32 };
const WIDENING = { duration: 600 };
/** The capital is visible from this stage on. */
const CAPITAL_STAGE = 3;

/** The map with the country to guess. It reveals more with each stage, and can't be moved. */
export function RevealMapView() {
  // The map changes after the colours of the answer. Country and stage change together, so that the next country isn't
  // revealed.
  const target = useLaterSelector(selectRevealCurrentTarget);
  const stage = useLaterSelector(selectRevealStage);
  const isInFront = useIsFocused();
  const map = useRef<MapHandle>(null);
  const [missing, setMissing] = useState<MissingForMap | null>(null);
  const countryId = target?.countryId ?? null;
  const style = useMemo(
    () => JSON.stringify(mapStyleReveal(stage, target?.countryId, target?.parts)),
    [stage, target],
  );
  const camera = useMemo(() => getCamera(target), [target]);

  const isWhole = stage >= FULL_CONTEXT;
  const frame = (how?: Movement) => {
    const camera = getCamera(target, isWhole);
    if (camera) map.current?.move(camera, how);
  };

  return (
    <>
      {missing && <WaitingSea isWaiting color="transparent" missing={missing} />}
      <MapView
        ref={map}
        testID="reveal_map_view"
        style={style}
        camera={camera}
        active={isInFront}
        gestures={LOCKED}
        onLayout={() => frame()}
        // The view widens when the neighbours are drawn. Earlier it would only show sea.
        onMapLoaded={() => {
          setMissing(null);
          RevealManager.setShown(countryId);
          if (isWhole) frame(WIDENING);
        }}
        onMapMissing={setMissing}
      >
        {stage >= CAPITAL_STAGE && target?.capital && (
          <MapMarker
            key={countryId}
            anchor="center"
            at={[target.capital.longitude, target.capital.latitude]}
            zIndex={900}
          >
            <CapitalDot />
          </MapMarker>
        )}
      </MapView>
    </>
  );
}

function getCamera(target: RevealCountry | null, withSurroundings = false): Camera | null {
  if (!target?.bounds) return null;
  const box = toBox(target.bounds);
  return { bounds: withSurroundings ? widen(box) : box, padding: INSETS };
}

function widen([west, south, east, north]: Box): Box {
  const shrink = Math.max(0.2, Math.cos((((south + north) / 2) * Math.PI) / 180));
  const latitude = SURROUNDINGS / KM_PER_DEGREE.latitude;
  const longitude = SURROUNDINGS / (KM_PER_DEGREE.longitude * shrink);
  return [west - longitude, south - latitude, east + longitude, north + latitude];
}

const dot: CSSProperties = {
  ...STANDARD_SHADOW,
  width: 16,
  height: 16,
  border: `4px solid ${COLORS.WHITE}`,
  borderRadius: '50%',
  backgroundColor: COLORS.ERROR,
};

const CapitalDot = () => <div className={classes.appearing} style={dot} data-testid="reveal_capital" />;
