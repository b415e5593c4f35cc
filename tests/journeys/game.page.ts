// Runs in the browser, for roundSteps.ts: the whole app, with access to its round and its map.
import { GameMode, ResultStatus } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { answer } from '@/data/testing/answer';
import { Player } from '@/data/userdata/Player';
import { GameManager, gameSelectors } from '@/features/game';
import { MapViewManager } from '@/map/MapViewManager';
import { resetClock, setClock } from '@/platform/clock';
import type { Point } from '@/platform/map-view';
import type { GameRoundSettings } from '@/store/gameRecords';
import { store } from '@/store/store';

const DAY = 86_400_000;

/** The map that moved last. */
let map: MapViewManager | null = null;
const { setCamera } = MapViewManager.prototype;
MapViewManager.prototype.setCamera = function (...args) {
  map = this;
  setCamera.apply(this, args);
};

export async function openApp(): Promise<void> {
  const root = document.createElement('div');
  root.id = 'root';
  document.body.append(root);
  await import('@/app/entry');
}

function getCategory(title: string): QVStaticCategory {
  const category = QVStaticCategory.getByTitle(title);
  if (!category) throw new Error(`There is no category ${title}.`);
  return category;
}

export function startRound(title: string, settings?: Partial<GameRoundSettings>): void {
  GameManager.startGameWithCategory(getCategory(title), settings);
}

export const setSpeedMode = (isOn: boolean) => GameSettings.setSpeedMode(isOn);

/** Learns a place of each category at a time so long ago that all reviews are due, and starts the review round. */
export function startReview(titles: string[]): void {
  setClock(Date.now() - 3 * DAY);
  for (const title of titles) {
    const { uuid } = getCategory(title);
    const [location] = getCategory(title).getLocationsForCurrentLevel(GameMode.LEARN);
    answer(location.uuid, ResultStatus.RIGHT, { categoryId: uuid });
  }
  resetClock();
  GameManager.startGameWithRepetitionMode();
}

/** Adds players as the dashboard does before a game on one device. */
export function addPlayers(names: string[]): void {
  GameSettings.setGameMode(GameMode.LOCAL_MULTIPLAYER);
  for (const name of names) Player.createPlayer(name);
  for (const player of Player.getAll()) if (!player.active) player.toggle();
}

/**
 * Returns where the middle of a place is drawn, once the map has stopped moving. Without a title it is the asked place.
 */
export async function pointOf(title?: string): Promise<Point> {
  const state = store.getState();
  const place = title ? QVStaticLocation.getByTitle(title) : gameSelectors.getCurrentLocation(state);
  const { longitude = 0, latitude = 0 } = place?.getCoordinates() ?? {};
  let last: Point = [0, 0];
  for (let still = 0; still < 5; ) {
    await new Promise(requestAnimationFrame);
    const point = map?.mapView?.project([longitude, latitude]) ?? last;
    still = point[0] === last[0] && point[1] === last[1] ? still + 1 : 0;
    last = point;
  }
  return last;
}

/** What the map shows, in whole degrees. */
export const getView = () => map?.mapView?.visibleBounds()?.map(Math.round);

export function getRound() {
  const state = store.getState();
  const answer = gameSelectors.getCurrentPlayerAnswer(state);
  return {
    state: state.game.gameState,
    asked: gameSelectors.getCurrentLocation(state)?.title_en ?? null,
    answered: QVStaticLocation.getById(answer?.locationId)?.title_en ?? null,
    result: answer?.resultStatus ?? null,
  };
}
