import { useIsFocused } from '@react-navigation/core';
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { GameStates, GameType } from '@/core/enumerations';
import { GameSettings } from '@/core/GameSettings';
import { Test } from '@/core/testIdentifiers';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { getGameZoomPadding } from '@/map/cardLayout';
import { Images } from '@/map/Images';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { MapViewManager } from '@/map/MapViewManager';
import { useMapStyle } from '@/map/useMapStyle';
import { now } from '@/platform/clock';
import { MapView, type Press } from '@/platform/map-view';
import { onNextFrame } from '@/platform/nextFrame';
import { useAppSelector } from '@/store/hooks';
import { DOUBLE_TAP } from '../controls/useGuardedPress';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import { GameAnnotations } from './GameAnnotations';
import { GameHighlights } from './GameHighlights';
import { GameLines } from './GameLines';
import { pickLocation } from './pickLocation';
import { zoomForGameState } from './zoomForGameState';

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
  const gameState = useAppSelector((state) => state.game.gameState);
  const showsPins = useAppSelector(gameSelectors.getCurrentShowLocationOptions);
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const taskId = task?.uuid;
  const playerId = useAppSelector((state) => state.game.currentPlayerId);

  const insets = useSafeArea();
  const orientation = useOrientation();
  const zoomPadding = useMemo(
    () => getGameZoomPadding(insets, orientation, gameType),
    [insets, orientation, gameType],
  );
  const [factory] = useState(() => new MapStyleFactory());
  const [manager] = useState(() => new MapViewManager(zoomPadding, factory));
  const { style, hasFailed, retry } = useMapStyle(factory, zoomPadding, category?.uuid ?? null, () =>
    factory.getStyleUrlForCategory(category),
  );

  // Camera

  const [loadedStyles, setLoadedStyles] = useState(0);
  const [isWide, setIsWide] = useState(false);
  useEffect(() => {
    manager.zoomPadding = zoomPadding;
  }, [manager, zoomPadding]);

  const zoom = useEffectEvent(() => {
    if (category) {
      void zoomForGameState(manager, gameState, {
        category,
        task,
        countryMode: GameSettings.getCountryMode(),
      });
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: on a map of another form the cards cover other parts
  useEffect(() => onNextFrame(() => manager.defaultZoom(null, 'turned')), [manager, isWide]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these gives the map something else to show
  useEffect(() => {
    const cancel = onNextFrame(zoom);
    return () => {
      cancel();
      manager.clearTimeouts();
    };
  }, [manager, gameState, playerId, taskId, loadedStyles, isWide]);

  // Answers

  const lookup = useRef<AbortController>(null);
  const shownAt = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an answer belongs to the question and player it was given for
  useEffect(() => {
    shownAt.current = now();
    return () => lookup.current?.abort();
  }, [taskId, playerId]);

  const answerOnMap = async ({ coordinate: [longitude, latitude], point }: Press) => {
    interactionBlock?.();
    const isOpen = gameState === GameStates.ACTIVE && gameType === GameType.MAP;
    // A tap that comes this early was meant for what the question has replaced.
    if (!category || !isOpen || now() - shownAt.current < DOUBLE_TAP) return;
    const tapped = { latitude, longitude };
    if (category.isPlaceCategory) {
      if (!showsPins) GameManager.setAnswer(tapped);
      return;
    }
    lookup.current?.abort();
    lookup.current = new AbortController();
    const { signal } = lookup.current;
    const { location, isExact } = await pickLocation(manager, category, point, task?.locationId, signal);
    if (signal.aborted) return;
    GameManager.setAnswer(location && !isExact ? location.getCoordinates() : tapped, location);
  };

  const isFree = FREE_STATES.includes(gameState);
  const isInFront = useIsFocused();
  if (!style) return <LoadingView light error={hasFailed ? {} : null} onRetry={retry} />;
  return (
    <MapView
      ref={manager.attach}
      testID={Test.ID.MAP_VIEW}
      style={style.url}
      camera={style.camera}
      active={isInFront}
      gestures={{ pan: isFree, zoom: isFree }}
      onLayout={(width, height) => {
        manager.setSize(width, height);
        setIsWide(width > height);
      }}
      onStyleLoaded={() => setLoadedStyles(loadedStyles + 1)}
      onTouchStart={GameManager.keepAnswerOpen}
      onPress={answerOnMap}
      onLongPress={answerOnMap}
    >
      <Images />
      <GameLines />
      <GameHighlights />
      <GameAnnotations />
    </MapView>
  );
}
