import { useEffect, useEffectEvent, useMemo } from 'react';
import { ResultStatus } from '@/core/enumerations';
import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { MapCamera } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { WORLD_COUNTRIES_CATEGORY_ID } from '@/core/settings/configuration';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Annotations } from '@/map/Annotations';
import { getOptionsCardClearance } from '@/map/cardLayout';
import { toBox } from '@/map/mapBox';
import type { Box } from '@/platform/map-view';
import { CountryColors, colorCountries } from '@/quiz/map/CountryColors';
import { areasOfCodes } from '@/quiz/map/countryAreas';
import { plainWorld } from '@/quiz/map/plainWorld';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { type LocationByCode, markCountry, useLocationByCode } from '@/quiz/map/useLocationByCode';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { BACK_CARD_PEEK } from '@/quiz/runs/BackCard';
import { useFirstView } from '@/quiz/runs/useViewBeforeRun';
import { useLaterSelector } from '@/store/hooks';
import { TheLinkManager } from './TheLinkManager';
import { selectLinkClueIso3, selectLinkIdleTease, selectLinkStatus } from './theLinkSelectors';

const { HEIGHT, PADDING } = StyleConstants;
/** The free space at the sides, in points. Names that need more move inwards. */
const SIDE = 2 * PADDING.STANDARD;
/** Countries that are spread over more degrees of longitude come from all over the world. */
const HALF_THE_WORLD = 180;
const FLIGHT = 500;
/** With more pins the map would be hidden. */
const MOST_PINS = 6;
const NONE: readonly string[] = [];

/** The map, which highlights the countries that have something in common. `viewBefore` is the camera before a run. */
export function TheLinkMapView({ viewBefore }: { viewBefore: MapCamera }) {
  const isIdle = useLaterSelector((state) => selectLinkStatus(state) === 'idle');
  const clues = useLaterSelector(selectLinkClueIso3);
  const category = useMemo(() => QVStaticCategory.getById(WORLD_COUNTRIES_CATEGORY_ID), []);
  const byCode = useLocationByCode(category);
  const insets = useSafeArea();
  const orientation = useOrientation();
  const padding = useMemo(
    () => ({
      paddingTop: insets.top + HEIGHT.LARGE_BUTTON + 2 * PADDING.STANDARD,
      paddingRight: SIDE,
      paddingBottom: getOptionsCardClearance(insets, orientation) + BACK_CARD_PEEK + PADDING.STANDARD,
      paddingLeft: SIDE,
    }),
    [insets, orientation],
  );
  const write = () => JSON.stringify(plainWorld());
  const map = useScreenMap({ padding, look: 'the link', write, start: viewBefore });
  const { manager, isDrawn } = map;
  useFirstView(map, viewBefore, isIdle);

  const showClues = () => {
    const bounds = findBounds(clues.flatMap((code) => byCode.get(code) ?? []));
    if (!bounds) return;
    const { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left } = padding;
    const camera = { bounds, padding: { top, right, bottom, left } };
    manager.mapView?.move(camera, { duration: FLIGHT, easing: 'ease' });
  };
  const showCluesNow = useEffectEvent(showClues);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each question has its own view
  useEffect(() => {
    if (isDrawn) showCluesNow();
  }, [isDrawn, clues, padding]);

  return (
    <ScreenMap
      map={map}
      testID="the_link_map_view"
      onRegionWillChange={({ byUser }) => {
        if (byUser) TheLinkManager.cancelRevealAutoAdvance();
      }}
      // In a smaller window some of the countries would be outside of the view.
      onLayout={showClues}
    >
      <TheLinkHighlights />
      <TheLinkAnnotations byAdm0={byCode} />
    </ScreenMap>
  );
}

/**
 * The smallest box around countries. From all over the world only their centres have to be in it, as the map would be
 * tiny otherwise.
 */
function findBounds(countries: readonly QVStaticLocation[]): Box | null {
  const around = (places: (Coordinate | CoordinateBounds)[]) => {
    const bounds = MapUtils.generateVisibleBounds(places);
    return bounds && toBox(bounds);
  };
  const whole = around(countries.map((country) => country.getMixedBounds()));
  return whole && whole[2] - whole[0] > HALF_THE_WORLD
    ? around(countries.map((country) => country.getCoordinates()))
    : whole;
}

const { PRIMARY } = StyleConstants.COLORS;
const { RIGHT: CLUE_GREEN } = MapConstants.COLORS;
const TEASE = { fill: styleUtils.withAlpha(PRIMARY, 0.55), line: styleUtils.darken(PRIMARY, 12) };
const CLUE = { fill: CLUE_GREEN, line: styleUtils.darken(CLUE_GREEN, 15) };

function TheLinkHighlights() {
  const clues = useLaterSelector(selectLinkClueIso3);
  const isIdle = useLaterSelector((state) => selectLinkStatus(state) === 'idle');
  const tease = useLaterSelector(selectLinkIdleTease);
  const colors = useMemo(
    () =>
      colorCountries([
        [areasOfCodes(isIdle && tease ? tease.matchIds : NONE), TEASE],
        [areasOfCodes(clues), CLUE],
      ]),
    [clues, isIdle, tease],
  );
  return <CountryColors name="the_link" colors={colors} />;
}

function TheLinkAnnotations({ byAdm0 }: { byAdm0: LocationByCode }) {
  const clues = useLaterSelector(selectLinkClueIso3);
  const annotations = useMemo(() => {
    const pinned = clues.length > MOST_PINS ? NONE : clues;
    return pinned.flatMap(
      (code) => markCountry(`link-clue-${code}`, ResultStatus.RIGHT, byAdm0.get(code)) ?? [],
    );
  }, [clues, byAdm0]);
  return <Annotations annotations={annotations} standClear />;
}
