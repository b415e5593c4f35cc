import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { ResultStatus } from '@/core/enumerations';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Annotations } from '@/map/Annotations';
import type { Box, Press } from '@/platform/map-view';
import { getFilterForLocations, type MapFilter } from '@/quiz/map/getFilterForLocations';
import { HighlightedFeatures } from '@/quiz/map/Highlights';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { usePreparedPlaces, usePressedPlace } from '@/quiz/map/usePressedPlace';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAnswersCount } from '@/quiz/runs/useAnswersCount';
import { useAppSelector } from '@/store/hooks';
import {
  selectLicEliminated,
  selectLicPending,
  selectLicReveal,
  selectLicStatus,
} from '@/store/landmarkImageChallengeReducer';
import { LandmarkImageChallengeManager } from './LandmarkImageChallengeManager';

/** As much of the world as an upright phone shows at once. */
const WORLD: Box = [-60, -50, 60, 74];
const FLIGHT = { duration: 600 };
/** For countries without a box. */
const NEAR = 4;

/** The world to answer on; afterwards it shows the country. `padding` is what lies on the map. */
export function LandmarkMapView({ padding }: { padding: ZoomPadding }) {
  const [category] = useState(findCategory);
  const isRunning = useAppSelector((state) => selectLicStatus(state) === 'running');
  const reveal = useAppSelector(selectLicReveal);
  const start = useMemo(() => lookAtWorld(padding), [padding]);
  const map = useScreenMap({
    padding,
    look: category?.uuid ?? null,
    write: (factory) => factory.getStyleUrlForCategory(category),
    start,
  });
  const { manager, isDrawn } = map;
  usePreparedPlaces(category);
  const find = usePressedPlace(manager, reveal?.countryId);
  const answersCount = useAnswersCount(isRunning && !reveal);

  const press = async (press: Press) => {
    if (!category || !answersCount()) return;
    const place = await find(category, press);
    const countryId = place?.location?.adm0_a3;
    if (!place?.location || !countryId) return;
    const filter = getFilterForLocations(category, [place.location]);
    LandmarkImageChallengeManager.selectCountry({ countryId, coordinate: place.coordinate, filter });
  };

  const look = () => {
    if (reveal?.answerBounds) {
      void manager.setVisibleCoordinatesBounds(reveal.answerBounds, true, true);
    } else if (reveal?.answerCoordinate) {
      const { longitude, latitude } = reveal.answerCoordinate;
      manager.mapView?.move({ center: [longitude, latitude], zoom: NEAR }, FLIGHT);
    } else if (isRunning) {
      manager.mapView?.move(start, FLIGHT);
    }
  };
  const lookAgain = useEffectEvent(look);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them has its own view
  useEffect(() => {
    if (isDrawn) lookAgain();
  }, [isDrawn, isRunning, reveal?.countryId, padding]);

  const stopCountdown = ({ byUser }: { byUser: boolean }) => {
    if (byUser && reveal) LandmarkImageChallengeManager.cancelRevealAutoAdvance();
  };
  return (
    <ScreenMap
      map={map}
      testID="lic_map_view"
      onPress={press}
      onRegionWillChange={stopCountdown}
      onLayout={look}
    >
      <LandmarkHighlights />
      <AnswerLabel />
    </ScreenMap>
  );
}

function findCategory(): QVStaticCategory | null {
  const { categoryId } = SettingsManager.getConfiguration().LANDMARK_IMAGE_CHALLENGE;
  return QVStaticCategory.getById(categoryId) ?? QVStaticCategory.getDefault();
}

function lookAtWorld({ paddingTop, paddingRight, paddingBottom, paddingLeft }: ZoomPadding) {
  const padding = { top: paddingTop, right: paddingRight, bottom: paddingBottom, left: paddingLeft };
  return { bounds: WORLD, padding };
}

/** The choice and wrong answers; during a reveal the right country among them. */
function LandmarkHighlights() {
  const pending = useAppSelector(selectLicPending);
  const eliminated = useAppSelector(selectLicEliminated);
  const reveal = useAppSelector(selectLicReveal);
  const filters = useMemo(() => {
    const wrong = eliminated.flatMap(({ filter }) => (filter ? [filter] : []));
    const misses: MapFilter | null = wrong.length > 0 ? ['any', ...wrong] : null;
    return reveal
      ? { INCORRECT: misses, CORRECT: reveal.filter }
      : { DIM: misses, SELECTED: pending?.filter ?? null };
  }, [pending, eliminated, reveal]);
  return <HighlightedFeatures source="countries" filters={filters} />;
}

function AnswerLabel() {
  const reveal = useAppSelector(selectLicReveal);
  const label =
    reveal &&
    MapUtils.getResultAnnotation(
      'lic_reveal',
      ResultStatus.RIGHT,
      reveal.countryName || reveal.countryId,
      0,
      reveal.answerCoordinate,
    );
  return label && <Annotations annotations={[label]} />;
}
