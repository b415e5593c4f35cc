import { useMemo } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { GameType, Orientation } from '@/core/enumerations';
import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Annotations } from '@/map/Annotations';
import { getGameZoomPadding } from '@/map/cardLayout';
import { Images } from '@/map/Images';
import type { MapStyleFactory } from '@/map/MapStyleFactory';
import type { MissingForMap, Press } from '@/platform/map-view';
import type { Round, RoundActions } from '../rounds/Round';
import { DistanceLines } from './DistanceLines';
import { Highlights } from './Highlights';
import { zoomToRound } from './roundCamera';
import { getAreas, getMarkers, getMisses } from './roundScene';
import { ScreenMap } from './ScreenMap';
import { SpokenAnswer } from './SpokenAnswer';
import { useMapAnswer } from './useMapAnswer';
import { useRoundCamera } from './useRoundCamera';
import { useScreenMap } from './useScreenMap';

/** The most rows of a score that fit into one column on a phone held sideways. */
const IN_ONE_COLUMN = 8;

interface Props {
  round: Round;
  onAnswer: RoundActions['answer'];
  /** Default: the player's own look. */
  theme?: Parameters<MapStyleFactory['getStyleForCategory']>[1];
  /** False while a card covers the round. */
  isOpen?: boolean;
  /** Runs at each tap, whether it answers or not. */
  onPress?: () => void;
  onMapLoaded?: () => void;
  onMissing?: (missing: MissingForMap | null) => void;
  /** What past rounds and store pictures show instead of the round's own view. */
  posedBounds?: CoordinateBounds;
}

/** The map of a round. It shows the question, takes answers and shows their result, which it also reads out. */
export function RoundMap({ round, onAnswer, theme, isOpen = true, posedBounds, ...events }: Props) {
  const { category, phase, turn, answers } = round;
  const isFree = phase !== null;
  // An answer that confirms itself is a single touch, however often the finger trembles.
  const isConfirming = round.answer?.isConfirming && !round.answer.confirmed;
  const padding = usePadding(round);
  const map = useScreenMap({
    padding,
    look: category && `${category.uuid} ${JSON.stringify(theme)}`,
    write: (factory) => factory.getStyleForCategory(category, theme),
  });
  const { manager } = map;
  const scene = `${phase} ${turn} ${phase === 'result' && answers.length}`;
  const camera = useRoundCamera(manager, scene, (isAnew) =>
    posedBounds ? manager.fitBounds(posedBounds, false, 'posed') : zoomToRound(manager, round, isAnew),
  );
  const answer = useMapAnswer(manager, round, onAnswer);
  const press = (place: Press) => {
    events.onPress?.();
    if (isOpen) void answer(place);
  };
  const markers = useMemo(
    () => getMarkers(round, { width: DeviceUtils.getWidth(), height: DeviceUtils.getHeight(), padding }),
    [round, padding],
  );
  return (
    <>
      <ScreenMap
        map={map}
        gestures={{ pan: isFree, zoom: isFree && !isConfirming }}
        onPress={press}
        question={isOpen ? `${turn} ${phase}` : null}
        onMapLoaded={events.onMapLoaded}
        onMissing={events.onMissing}
        {...camera}
      >
        <Images />
        <DistanceLines {...getMisses(round)} />
        {category && <Highlights category={category} {...getAreas(round)} />}
        <Annotations annotations={markers} standClear={phase === 'result'} />
      </ScreenMap>
      <SpokenAnswer round={round} />
    </>
  );
}

/** How much of the map the cards and the score cover. */
function usePadding({ isChoice, scoreRows }: Round) {
  const insets = useSafeArea();
  const orientation = useOrientation();
  return useMemo(() => {
    const covered = getGameZoomPadding(insets, orientation, isChoice ? GameType.OPTIONS : GameType.MAP);
    if (orientation === Orientation.LANDSCAPE) {
      // On a wide map the score has a column beside the view, and many players take two.
      const second = scoreRows > IN_ONE_COLUMN ? StyleConstants.GAME.SCORE_VIEW_WIDTH : 0;
      return { ...covered, paddingRight: covered.paddingRight + second };
    }
    const column = insets.top + scoreRows * StyleConstants.HEIGHT.SMALL_BUTTON;
    return { ...covered, paddingTop: Math.max(covered.paddingTop, column) };
  }, [insets, orientation, isChoice, scoreRows]);
}
