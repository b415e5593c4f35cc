import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { ResultStatus } from '@/core/enumerations';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { styleUtils } from '@/core/look/styleUtils';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Annotations } from '@/map/Annotations';
import { frameAnyPlace } from '@/map/worldView';
import type { Press } from '@/platform/map-view';
import { CountryColors, colorCountries, WRONG_COUNTRY } from '@/quiz/map/CountryColors';
import { areasOfFilter } from '@/quiz/map/countryAreas';
import { getFilterForLocations } from '@/quiz/map/getFilterForLocations';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { usePreparedPlaces, usePressedPlace } from '@/quiz/map/usePressedPlace';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAppSelector, useLaterSelector } from '@/store/hooks';
import { LandmarkImageChallengeManager } from './LandmarkImageChallengeManager';
import {
  selectLicEliminated,
  selectLicPending,
  selectLicReveal,
  selectLicStatus,
} from './landmarkImageChallengeReducer';

const FLIGHT = { duration: 600 };
/** The zoom for countries without a known extent. */
const NEAR = 4;

/** The map on which the player answers. Afterwards it shows the right country. */
export function LandmarkMapView({ padding }: { padding: ZoomPadding }) {
  const [category] = useState(findCategory);
  const isRunning = useLaterSelector((state) => selectLicStatus(state) === 'running');
  const reveal = useLaterSelector(selectLicReveal);
  const getView = () =>
    frameAnyPlace({ width: DeviceUtils.getWidth(), height: DeviceUtils.getHeight(), padding });
  const map = useScreenMap({
    padding,
    look: category?.uuid ?? null,
    write: (factory) => factory.getStyleForCategory(category),
    start: getView(),
  });
  const { manager, isDrawn } = map;
  usePreparedPlaces(category, map);
  const find = usePressedPlace(manager, reveal?.countryId);
  const takesAnswers = isRunning && !reveal;

  const press = async (press: Press) => {
    if (!category || !takesAnswers) return;
    const place = await find(category, press);
    const countryId = place?.location?.adm0_a3;
    if (!place?.location || !countryId) return;
    const filter = getFilterForLocations(category, [place.location]);
    LandmarkImageChallengeManager.selectCountry({ countryId, coordinate: place.coordinate, filter });
  };

  const look = () => {
    manager.isMovedByPlayer = false;
    if (reveal?.answerBounds) {
      void manager.setVisibleCoordinatesBounds(reveal.answerBounds, true, true);
    } else if (reveal?.answerCoordinate) {
      const { longitude, latitude } = reveal.answerCoordinate;
      manager.mapView?.move({ center: [longitude, latitude], zoom: NEAR }, FLIGHT);
    } else {
      manager.mapView?.move(getView(), FLIGHT);
    }
  };
  const lookAgain = useEffectEvent(look);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each state has its own view
  useEffect(() => {
    if (isDrawn) lookAgain();
  }, [isDrawn, isRunning, reveal?.countryId]);

  const stopCountdown = ({ byUser }: { byUser: boolean }) => {
    if (byUser && reveal) LandmarkImageChallengeManager.cancelRevealAutoAdvance();
  };
  return (
    <ScreenMap
      map={map}
      testID="lic_map_view"
      onPress={press}
      question={takesAnswers ? 'country' : null}
      onRegionWillChange={stopCountdown}
      // On a turned device the pictures cover another part. A player who has moved the map keeps that view.
      onLayout={() => manager.isMovedByPlayer || look()}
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

const { RIGHT, SELECTED } = MapConstants.COLORS;
const paint = (fill: string) => ({ fill, line: styleUtils.darken(fill), lineWidth: 2, isRaised: true });
const LOOKS = {
  chosen: paint(SELECTED),
  right: paint(RIGHT),
  wrong: WRONG_COUNTRY,
  tried: paint(MapConstants.HIGHLIGHT_DIM_COLOR),
};

/** Highlights the chosen country and wrong answers, and the right one during the reveal. */
function LandmarkHighlights() {
  const pending = useAppSelector(selectLicPending);
  const eliminated = useAppSelector(selectLicEliminated);
  const reveal = useAppSelector(selectLicReveal);
  const [rightFilter, isOver] = [reveal?.filter ?? null, reveal !== null];
  const colors = useMemo(() => {
    const misses = eliminated.flatMap(({ filter }) => areasOfFilter(filter));
    return colorCountries([
      [misses, isOver ? LOOKS.wrong : LOOKS.tried],
      [areasOfFilter(rightFilter), LOOKS.right],
      [areasOfFilter(pending?.filter ?? null), LOOKS.chosen],
    ]);
  }, [pending, eliminated, rightFilter, isOver]);
  return <CountryColors name="landmark" colors={colors} />;
}

function AnswerLabel() {
  const reveal = useLaterSelector(selectLicReveal);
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
