// Runs in the browser, for runs.spec.ts: the whole app, and what the games on countries ask for.
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { FxBus } from '@/quiz/effects/FxBus';
import { store } from '@/store/store';

export { openApp } from './game.page';

/** Countries that are easy to hit, in the middle of the first view. */
const LARGE = [
  'DZA',
  'EGY',
  'COD',
  'ETH',
  'FRA',
  'UKR',
  'TUR',
  'SAU',
  'ZAF',
  'NGA',
  'SWE',
  'ESP',
  'DEU',
  'ITA',
];
/** Points at the edges that controls may cover. */
const MARGIN = { side: 10, top: 80, bottom: 170 };

/** Where to tap for a country that fits the question, or for one that doesn't; null if none is in sight. */
export async function findTap(isRight: boolean) {
  const { matchIds, foundIds, wrongIds } = store.getState().matchPoint;
  const codes = isRight ? matchIds : LARGE.filter((code) => !matchIds.includes(code));
  for (const code of codes) {
    const country = QVStaticLocation.getAll().where({ locationType: 'country', adm0_a3: code }).first;
    const point = country && (await FxBus.project(country.getCoordinates()));
    if (!point || country.tiny || foundIds.includes(code) || wrongIds.includes(code)) continue;
    const { x, y } = point;
    const isInSight = x > MARGIN.side && x < innerWidth - MARGIN.side;
    if (isInSight && y > MARGIN.top && y < innerHeight - MARGIN.bottom) return point;
  }
  return null;
}

/** A country that fits the question and isn't found yet; null when there is none. */
export function chooseMatch(): string | null {
  const { matchIds, foundIds } = store.getState().matchPoint;
  const fits = ({ adm0_a3, tiny }: QVStaticLocation) =>
    !tiny && matchIds.includes(adm0_a3 ?? '') && !foundIds.includes(adm0_a3 ?? '');
  return [...QVStaticLocation.getAll().where({ locationType: 'country' })].find(fits)?.uuid ?? null;
}

export const getMatchPoint = () => store.getState().matchPoint;
export const getTheLink = () => store.getState().theLink;
