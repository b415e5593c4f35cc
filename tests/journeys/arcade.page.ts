// Runs in the browser, for arcade.spec.ts: the whole app, with access to its runs and its map.
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { bfsDistances, getWorldGraph, unclaimedNeighbors } from '@/data/worldGraph';
import type { MapHandle, Point } from '@/platform/map-view';
import { MapEngine } from '@/platform/map-view/MapEngine';
import { store } from '@/store/store';

export { openApp } from './game.page';

/** The map of the screen that opened last. */
let map: MapHandle | null = null;
const { start } = MapEngine.prototype;
MapEngine.prototype.start = function () {
  map = this;
  return start.call(this);
};

/** Moves a country to the middle of the map, as a player would by dragging, and returns where it is drawn. */
export async function find(countryId: string): Promise<Point> {
  const { longitude = 0, latitude = 0 } = QVStaticLocation.getById(countryId)?.getCoordinates() ?? {};
  map?.move({ center: [longitude, latitude], zoom: 3 });
  await new Promise((resolve) => setTimeout(resolve, 100));
  return map?.project([longitude, latitude]) ?? [0, 0];
}

export const getJourney = () => store.getState().borderHop;

/**
 * Finds the neighbour with the shortest way to the destination, or the one with the longest. It avoids tiny countries: a
 * tap on them means the land around them.
 */
export function chooseHop(isShort: boolean): string {
  const { claimedIds, destinationId } = getJourney();
  const graph = getWorldGraph();
  const free = new Set([...graph.neighbors.keys()].filter((id) => !claimedIds.includes(id)));
  const distances = bfsDistances(graph, destinationId ?? '', free);
  const options = unclaimedNeighbors(graph, claimedIds.at(-1) ?? '', claimedIds).sort(
    (a, b) => (distances.get(a) ?? 99) - (distances.get(b) ?? 99),
  );
  const isEasy = (id: string) => id === destinationId || !QVStaticLocation.getById(id)?.tiny;
  const easy = options.filter(isEasy);
  return (easy.length > 0 ? easy : options).at(isShort ? 0 : -1) ?? '';
}

/** Returns the name of the current silhouette and a wrong one. */
export function getSilhouette(): { right: string; wrong: string } {
  const { deck, roundIndex, options } = store.getState().reveal;
  const { countryId, name } = deck[roundIndex];
  const wrong = options.find((option) => option.countryId !== countryId);
  return { right: name, wrong: wrong?.name ?? '' };
}

const LARGE = ['RUS', 'CHN', 'USA', 'BRA', 'AUS', 'DZA', 'KAZ', 'ARG', 'IND', 'MEX'];

/** Returns the country that the pictures show, and a large wrong one that wasn't tried yet. */
export function getLandmarkCountry(): { right: string; wrong: string } {
  const { deck, roundIndex, eliminated } = store.getState().landmarkImageChallenge;
  const { countryId: answer, countryName, landmarks } = deck[roundIndex];
  const idOf = (country: { title_en: string } | { adm0_a3: string; gu_a3: null }) =>
    QVStaticLocation.getAll().where({ locationType: 'country', ...country }).first?.uuid ?? '';
  // A sight on a border counts for both countries.
  const shared = landmarks.flatMap(({ alsoIn = [] }) => alsoIn);
  const tried = [answer, ...shared, ...eliminated.map(({ countryId }) => countryId)];
  const wrong = LARGE.find((code) => !tried.includes(code)) ?? '';
  // France shares its code with its parts overseas, so the answer goes by its name.
  return { right: idOf({ title_en: countryName }), wrong: idOf({ adm0_a3: wrong, gu_a3: null }) };
}
