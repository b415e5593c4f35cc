import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { ResultStatus } from '@/core/enumerations';
import type { MapCamera } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { WORLD_COUNTRIES_CATEGORY_ID } from '@/core/settings/configuration';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Spoken } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import { Annotations } from '@/map/Annotations';
import { containsBox } from '@/map/mapBox';
import { getWorldCamera } from '@/map/worldView';
import type { Press } from '@/platform/map-view';
import { FxBus } from '@/quiz/effects/FxBus';
import { CountryColors, colorCountries, WRONG_COUNTRY } from '@/quiz/map/CountryColors';
import { areasOfCodes } from '@/quiz/map/countryAreas';
import { plainWorld } from '@/quiz/map/plainWorld';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { type LocationByCode, markCountry, useLocationByCode } from '@/quiz/map/useLocationByCode';
import { usePreparedPlaces, usePressedPlace } from '@/quiz/map/usePressedPlace';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useFirstView } from '@/quiz/runs/useViewBeforeRun';
import { useAppSelector, useLaterSelector } from '@/store/hooks';
import { store } from '@/store/store';
import { MatchPointManager } from './MatchPointManager';
import {
  selectMpFoundIds,
  selectMpIdleTease,
  selectMpMatchIds,
  selectMpRoundIndex,
  selectMpStatus,
  selectMpWrongIds,
} from './matchPointSelectors';
import { type TappedTerritory, TerritoryName } from './TerritoryName';

const PADDING = { paddingTop: 40, paddingRight: 24, paddingBottom: 220, paddingLeft: 24 };
const { RIGHT: FOUND_GREEN } = MapConstants.COLORS;
const NONE: readonly string[] = [];

/**
 * The map on which the player answers. After a round a tap shows the name of a country. `viewBefore` is the camera before a
 * run.
 */
export function MatchPointMapView({ viewBefore }: { viewBefore: MapCamera }) {
  const status = useLaterSelector(selectMpStatus);
  const roundIndex = useLaterSelector(selectMpRoundIndex);
  const category = useMemo(() => QVStaticCategory.getById(WORLD_COUNTRIES_CATEGORY_ID), []);
  const write = () => JSON.stringify(plainWorld());
  const map = useScreenMap({ padding: PADDING, look: 'match point', write, start: viewBefore });
  const { manager } = map;
  useFirstView(map, viewBefore, status === 'idle');
  const byCode = useLocationByCode(category);
  usePreparedPlaces(category, map);
  const findPlace = usePressedPlace(manager);
  const [named, setNamed] = useState({ roundIndex, codes: NONE });
  const [territory, setTerritory] = useState<TappedTerritory | null>(null);
  const isRunning = status === 'running';
  if (isRunning && named.codes.length > 0) setNamed({ roundIndex, codes: NONE });

  const showBoard = useEffectEvent(() => {
    manager.setCamera(getBoardCamera(byCode), true, null, 'matchPointRoundStart');
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each round begins with the camera of its own
  useEffect(() => {
    if (isRunning) showBoard();
  }, [isRunning, roundIndex]);
  // After a lost round the map shows the missing countries, even if they are outside of the view.
  const showMissed = useEffectEvent(() => {
    const { matchIds, foundIds, targetCount } = store.getState().matchPoint;
    const view = manager.mapView?.visibleBounds();
    if (!view || foundIds.length >= targetCount) return;
    const missed = matchIds.filter((code) => !foundIds.includes(code));
    const isInSight = missed
      .flatMap((code) => byCode.get(code)?.getCoordinates() ?? [])
      .some(({ longitude: x, latitude: y }) => containsBox(view, [x, y, x, y]));
    if (!isInSight) manager.setCamera(turnTo(missed, byCode), true, null, 'matchPointReveal');
  });
  useEffect(() => {
    if (status === 'reveal') showMissed();
  }, [status]);
  useEffect(() => {
    FxBus.setProjector(({ latitude, longitude }) => {
      const point = manager.mapView?.project([longitude, latitude]);
      return point ?? [Number.NaN, Number.NaN];
    });
    return () => FxBus.setProjector(null);
  }, [manager]);

  const press = async (at: Press) => {
    if (!category || status === 'idle') return;
    const before = store.getState().matchPoint;
    // The map changes a little later than the state. A tap in between was meant for the round that the map still shows.
    if (before.roundIndex !== roundIndex || before.status !== status) return;
    const place = await findPlace(category, at, { tinyPriority: false });
    const country = place?.location;
    const now = store.getState().matchPoint;
    // Finding the country takes a moment, in which the next round may have started.
    if (!country || now.roundIndex !== before.roundIndex) return;
    if (now.status === 'running') {
      const isAsked = MatchPointManager.tapCountry(country);
      const { title } = country;
      const { coordinate } = place;
      setTerritory((last) => (isAsked ? null : { title, coordinate, tap: (last?.tap ?? 0) + 1 }));
      return;
    }
    const codes = country
      .getAdm0A3s()
      .filter((code) => now.matchIds.includes(code) || now.wrongIds.includes(code));
    if (codes.length === 0) return;
    MatchPointManager.cancelRevealAutoAdvance();
    setNamed((last) => ({ roundIndex, codes: [...new Set([...last.codes, ...codes])] }));
  };

  return (
    <>
      <ScreenMap
        map={map}
        testID="match_point_map_view"
        onPress={press}
        question={`${roundIndex} ${status}`}
        onRegionWillChange={({ byUser }) => {
          if (byUser) MatchPointManager.cancelRevealAutoAdvance();
        }}
      >
        <MatchPointHighlights />
        {territory && isRunning && <TerritoryName {...territory} />}
        <MatchPointAnnotations byCode={byCode} codes={isRunning ? NONE : named.codes} />
      </ScreenMap>
      <TapStatus byCode={byCode} />
    </>
  );
}

/**
 * The first view of a round. Speed rounds ask for something that the map shows, like the islands of Asia, so they start
 * there and save the player the search. Other rounds give no such hint.
 */
function getBoardCamera(byCode: LocationByCode): MapCamera {
  const { roundType, matchIds } = store.getState().matchPoint;
  return roundType === 'timed' ? turnTo(matchIds, byCode) : getWorldCamera();
}

/** Turns the world so that most of these countries are in the middle. */
function turnTo(codes: readonly string[], byCode: LocationByCode): MapCamera {
  const longitudes = codes
    .flatMap((code) => byCode.get(code)?.getCoordinates().longitude ?? [])
    .sort((a, b) => a - b);
  return getWorldCamera(longitudes[longitudes.length >> 1]);
}

const { lighten, darken } = styleUtils;
const LOOKS = {
  tease: {
    fill: styleUtils.withAlpha(StyleConstants.COLORS.PRIMARY, 0.55),
    line: darken(StyleConstants.COLORS.PRIMARY, 12),
  },
  missed: { fill: lighten(FOUND_GREEN, 22), line: darken(FOUND_GREEN, 10) },
  found: { fill: FOUND_GREEN, line: darken(FOUND_GREEN, 15), isRaised: true },
  wrong: WRONG_COUNTRY,
};

/** Colours found and wrong countries, after a round also the missing ones, and before a run those of the hint. */
function MatchPointHighlights() {
  const status = useAppSelector(selectMpStatus);
  const matchIds = useAppSelector(selectMpMatchIds);
  const foundIds = useAppSelector(selectMpFoundIds);
  const wrongIds = useAppSelector(selectMpWrongIds);
  const tease = useAppSelector(selectMpIdleTease);
  const colors = useMemo(() => {
    const isRevealed = status === 'reveal' || status === 'finished';
    return colorCountries([
      [areasOfCodes(status === 'idle' && tease ? tease.matchIds : NONE), LOOKS.tease],
      [areasOfCodes(isRevealed ? matchIds : NONE), LOOKS.missed],
      [areasOfCodes(foundIds), LOOKS.found],
      [areasOfCodes(wrongIds), LOOKS.wrong],
    ]);
  }, [status, matchIds, foundIds, wrongIds, tease]);
  return <CountryColors name="match_point" colors={colors} />;
}

interface AnnotationsProps {
  byCode: LocationByCode;
  /** The countries whose names are shown. */
  codes: readonly string[];
}

function MatchPointAnnotations({ byCode, codes }: AnnotationsProps) {
  const wrongIds = useAppSelector(selectMpWrongIds);
  const annotations = useMemo(
    () =>
      codes.flatMap((code) => {
        const status = wrongIds.includes(code) ? ResultStatus.WRONG : ResultStatus.RIGHT;
        return markCountry(`mp-reveal-${code}`, status, byCode.get(code)) ?? [];
      }),
    [codes, byCode, wrongIds],
  );
  return <Annotations annotations={annotations} />;
}

/** Tells screen readers the result of the last tap. */
function TapStatus({ byCode }: { byCode: LocationByCode }) {
  const found = useLaterSelector((state) => selectMpFoundIds(state).at(-1));
  const wrong = useLaterSelector((state) => selectMpWrongIds(state).at(-1));
  const nameOf = (code: string) => byCode.get(code)?.title ?? code;
  return (
    <>
      <Spoken text={found ? localizedString('answer_right', { place: nameOf(found) }) : null} />
      <Spoken text={wrong ? localizedString('answer_wrong', { given: nameOf(wrong) }) : null} />
    </>
  );
}
