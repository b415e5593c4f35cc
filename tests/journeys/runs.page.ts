// Runs in the browser, for runs.spec.ts: the whole app, with access to the questions of Match Point and The Link.
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { matchPointActions } from '@/features/matchPoint/matchPointReducer';
import { FxBus } from '@/quiz/effects/FxBus';
import { store } from '@/store/store';

export { openApp } from './game.page';

/** Countries in the middle of the first view that are easy to hit. */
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
/** Width of the edges that controls may cover, in points. */
const MARGIN = { side: 10, top: 80, bottom: 170 };

/** Returns where to tap for a country that matches the question, or for one that doesn't; null if none is visible. */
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

/** Returns where a country that matches the question is drawn, which may be far outside the window. */
export async function findMatch() {
  const country = QVStaticLocation.getById(chooseMatch());
  return country && FxBus.project(country.getCoordinates());
}

/** Returns a matching country that isn't found yet; null if there is none. */
export function chooseMatch(): string | null {
  const { matchIds, foundIds } = store.getState().matchPoint;
  const fits = ({ adm0_a3, tiny }: QVStaticLocation) =>
    !tiny && matchIds.includes(adm0_a3 ?? '') && !foundIds.includes(adm0_a3 ?? '');
  return [...QVStaticLocation.getAll().where({ locationType: 'country' })].find(fits)?.uuid ?? null;
}

export const getMatchPoint = () => store.getState().matchPoint;
export const getTheLink = () => store.getState().theLink;

/** Starts a speed round with a long streak and many points, so that the game shows all its figures. */
export function showAllFigures(): void {
  const { matchIds, clauses, criterionCategory } = store.getState().matchPoint;
  if (!criterionCategory) return;
  const round = { type: 'timed', matchIds, clauses, category: criterionCategory, timerSeconds: 20 } as const;
  store.dispatch(matchPointActions.nextRound(round, 24_225));
  for (let streak = 0; streak < 12; streak++) store.dispatch(matchPointActions.correctTap(`${streak}`, 0));
}
