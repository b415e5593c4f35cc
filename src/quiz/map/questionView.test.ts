import 'fake-indexeddb/auto';
import { readFile } from 'node:fs/promises';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { CountryModes } from '@/core/enumerations';
import { toY } from '@/core/geo/mercator';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { containsBox, toBox } from '@/map/mapBox';
import { getDegreesPerPoint, getPoints, type Window } from '@/map/zoomRules';
import type { Box } from '@/platform/map-view';
import { getQuestionView, getTargetPin } from './questionView';

beforeAll(async () => {
  vi.stubGlobal('fetch', async (address: string) => new Response(await readFile(`packaged${address}`)));
  await DatabaseManager.initialize();
});
afterAll(() => vi.unstubAllGlobals());

const padding = { paddingTop: 186, paddingRight: 28, paddingBottom: 74, paddingLeft: 28 };
const PHONE: Window = { width: 390, height: 844, padding };

function ask(categoryTitle: string, title: string, values: { isChoice?: boolean; pins?: string[] } = {}) {
  const category = QVStaticCategory.getByTitle(categoryTitle);
  const target = QVStaticLocation.getByTitle(title);
  if (!category || !target) throw new Error(`The world has no ${title} in ${categoryTitle}.`);
  const places = category.getLevelWith(target);
  const options = values.pins?.flatMap((pin) => QVStaticLocation.getByTitle(pin) ?? []) ?? null;
  return { category, target, places, isChoice: false, options, countryMode: CountryModes.HYBRID, ...values };
}

const boundsOf = ({ target }: ReturnType<typeof ask>): Box => {
  const bounds = target.getBounds();
  if (!bounds) throw new Error(`${target.title} has no box.`);
  return toBox(bounds);
};

describe('a question starts with', () => {
  test.each([
    ['Countries in North America', 'Dominica', 36],
    ['Countries in North America', 'Jamaica', 28],
    ['Countries in Europe', 'Kosovo', 16],
    ['Federal subjects of Russia', 'Chechnya', 20],
  ])('a view of its level that shows small places: %s, %s', (category, title, least) => {
    const question = ask(category, title);
    const { box } = getQuestionView(question, PHONE);
    expect(getPoints(boundsOf(question), getDegreesPerPoint(box, PHONE))).toBeGreaterThan(least);
    // Questions for the other places get the same view, so that it doesn't give the answer away.
    for (const target of question.places) {
      expect(getQuestionView({ ...question, target }, PHONE).box).toEqual(box);
      expect(containsBox(box, [...middleOf(target), ...middleOf(target)])).toBe(true);
    }
  });

  test('the whole region where all of it can be hit, or anything could be asked', () => {
    const region = getQuestionView(ask('Countries in South America', 'Brazil'), PHONE).box;
    expect(containsBox(region, [-80, -50, -36, 10])).toBe(true);
    const { box } = getQuestionView(
      { ...ask('Countries in North America', 'Dominica'), places: null },
      PHONE,
    );
    expect(containsBox(box, [-120, 10, -62, 60])).toBe(true);
  });

  test.each(['Mount Logan', 'Kilimanjaro', 'Mount Fuji'])('the part of the world that holds %s', (title) => {
    const question = ask('Famous peaks', title);
    const { box } = getQuestionView(question, PHONE);
    const middle = middleOf(question.target);
    expect(containsBox(box, [...middle, ...middle])).toBe(true);
  });

  test.each([
    ['Cities in Japan', 'Tokyo', true],
    ['Capitals of Europe', 'Vaduz', false],
  ])('in a quiz the whole region, unless a part shows much more: %s, %s', (category, title, isWhole) => {
    const question = ask(category, title, { isChoice: true });
    const region = getQuestionView({ ...question, target: null }, PHONE).box;
    expect(containsBox(getQuestionView(question, PHONE).box, region)).toBe(isWhole);
  });

  test('more of the south than of the Arctic, where an upright map has room to spare', () => {
    const [west, south, east, north] = getQuestionView(ask('Countries in Europe', 'France'), PHONE).box;
    expect(north).toBeLessThan(73);
    expect(south).toBeLessThan(20);
    // It fills the map between the cards, so nothing else moves it.
    const height = PHONE.height - padding.paddingTop - padding.paddingBottom;
    const perPoint = (east - west) / (PHONE.width - padding.paddingLeft - padding.paddingRight);
    expect((toY(north) - toY(south)) / perPoint).toBeCloseTo(height, 0);
  });

  test('all pins that can be chosen, also around the world', () => {
    const pins = ['Paris', 'Tokyo', 'Lima', 'Wellington'];
    const question = ask('Capitals of the World', 'Paris', { pins });
    const { box } = getQuestionView(question, PHONE);
    for (const pin of question.options ?? [])
      expect(containsBox(box, [...middleOf(pin), ...middleOf(pin)])).toBe(true);
  });
});

const middleOf = (place: QVStaticLocation): [number, number] => {
  const { longitude, latitude } = place.getCoordinates();
  return [longitude, latitude];
};

test('a pin never covers the area that has to be named', () => {
  const find = (category: string, title: string) =>
    getTargetPin(ask(category, title, { isChoice: true }), PHONE);
  expect(find('Countries in Europe', 'France')).toBeNull();
  const barbados = boundsOf(ask('Countries in North America', 'Barbados'));
  expect(find('Countries in North America', 'Barbados')?.latitude).toBe(barbados[3]);
  expect(find('Capitals of Europe', 'Paris')).toEqual(QVStaticLocation.getByTitle('Paris')?.getCoordinates());
});
