import { useIsFocused } from '@react-navigation/core';
import { useMemo, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { GameStates, GameType } from '@/core/enumerations';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getGameZoomPadding } from '@/map/cardLayout';
import { Images } from '@/map/Images';
import { useScreenMap } from '@/map/useScreenMap';
import { MapView, type Press } from '@/platform/map-view';
import { WaitingSea } from '@/quiz/map/WaitingSea';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import { GameAnnotations } from './GameAnnotations';
import { GameHighlights } from './GameHighlights';
import { GameLines } from './GameLines';
import { useGameCamera } from './useGameCamera';
import { useMapAnswer } from './useMapAnswer';

/** States in which the player may look around. */
const FREE_STATES: readonly GameStates[] = [GameStates.ACTIVE, GameStates.ROUND_RESULTS, GameStates.REVEALED];

interface Props {
  /** Runs at each tap, whether it answers or not. */
  interactionBlock?: () => void;
}

/** The map of a round: takes the answers that are given on it, and shows how they were. */
export function GameMapView({ interactionBlock }: Props) {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const gameType = useAppSelector(gameSelectors.getCurrentGameType) ?? GameType.MAP;
  const isFree = useAppSelector((state) => FREE_STATES.includes(state.game.gameState));
  const isInFront = useIsFocused();
  const insets = useSafeArea();
  const orientation = useOrientation();
  const zoomPadding = useMemo(
    () => getGameZoomPadding(insets, orientation, gameType),
    [insets, orientation, gameType],
  );
  const { factory, manager, style, hasFailed, retry } = useScreenMap(
    zoomPadding,
    category?.uuid ?? null,
    (writer) => writer.getStyleUrlForCategory(category),
  );
  const camera = useGameCamera(manager);
  const answer = useMapAnswer(manager);
  const press = (place: Press) => {
    interactionBlock?.();
    void answer(place);
  };

  const [isDrawn, setIsDrawn] = useState(false);
  return (
    <>
      <WaitingSea
        color={factory.mapTheme.colors.WATER}
        isWaiting={!isDrawn}
        error={hasFailed && !style ? {} : null}
        onRetry={retry}
      />
      {style && (
        <MapView
          ref={manager.attach}
          testID={Test.ID.MAP_VIEW}
          style={style.url}
          camera={style.camera}
          active={isInFront}
          gestures={{ pan: isFree, zoom: isFree }}
          {...camera}
          onTouchStart={GameManager.keepAnswerOpen}
          onMapLoaded={() => setIsDrawn(true)}
          onPress={press}
          onLongPress={press}
        >
          <Images />
          <GameLines />
          <GameHighlights />
          <GameAnnotations />
        </MapView>
      )}
    </>
  );
}
