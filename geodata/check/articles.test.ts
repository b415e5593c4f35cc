import { expect, test } from 'vitest';
import { MapUtils } from '@/core/geo/MapUtils';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { DATA_LANGUAGE_CODES } from '@/data/static/schemas';
import { locations } from './world';

/** Cities that are also a state with much land around them; both share one article. */
const CITY_STATES = new Set(
  'Bangkok,Beijing,Can Tho,Chongqing,Da Nang,Delhi,Haiphong,Hanoi,Ho Chi Minh City,Hue,Mexico City,Moscow,Shanghai,Tianjin,Tokyo'.split(
    ',',
  ),
);
/** Statistical regions without articles of their own; one article lists them. */
const LISTS = new Set(['NUTS statistical regions of the United Kingdom']);
const LARGE = 70_000; // metres from the middle of a state to the corner of its box

const isAsked = ({ categories }: QVStaticLocation) => categories.length > 0;

function reach(area: QVStaticLocation) {
  const bounds = area.getBounds();
  return bounds ? MapUtils.distanceBetweenCoordinates(area.getCoordinates(), bounds.ne) : 0;
}

test.each(DATA_LANGUAGE_CODES)('in "%s" no state opens the article of its capital', (language) => {
  const towns = locations.filter(({ locationType }) => /city|capital/.test(locationType));
  const articles = new Map(towns.map((town) => [town[`wikipedia_${language}`], town]));
  const confused = locations.filter((area) => {
    const isState = ['state', 'custom'].includes(area.locationType) && isAsked(area);
    const page = isState && area[`wikipedia_${language}`];
    return page && articles.has(page) && reach(area) > LARGE && !CITY_STATES.has(area.title_en ?? '');
  });
  expect(confused.map(({ title_en }) => title_en)).toEqual([]);
});

test.each(DATA_LANGUAGE_CODES)('in "%s" places far apart have articles of their own', (language) => {
  const owners = new Map<string, QVStaticLocation>();
  const confused = locations.filter(isAsked).filter((location) => {
    const page = location[`wikipedia_${language}`];
    if (
      !page ||
      LISTS.has(page) ||
      location.locationType === 'marine' ||
      location.customLocationType === 'corporation'
    )
      return false;
    const other = owners.get(page);
    owners.set(page, other ?? location);
    const distance =
      other && MapUtils.distanceBetweenCoordinates(location.getCoordinates(), other.getCoordinates());
    return other && distance && distance > LARGE + reach(other) + reach(location);
  });
  expect(confused.map(({ title_en }) => title_en)).toEqual([]);
});

test('in East Asia the article of a town says that it is one, as most of their names mean other things too', () => {
  const isTown = ({ locationType }: QVStaticLocation) => ['city', 'statecapital'].includes(locationType);
  const towns = locations.filter((each) => isTown(each) && /^(CHN|JPN|KOR|TWN)$/.test(each.adm0_a3 ?? ''));
  const pages = towns.flatMap(({ wikipedia_ja, wikipedia_ko, wikipedia_zh }) => [
    wikipedia_ja,
    wikipedia_ko,
    wikipedia_zh,
  ]);
  expect(towns.length).toBeGreaterThan(200);
  expect(pages.filter((page) => page && !/[市시]$/.test(page))).toEqual([]);
});

test('no article of an area begins with a bare "of" or says its kind twice', () => {
  const areas = locations.filter(({ locationType }) => ['state', 'custom'].includes(locationType));
  const pages = areas.flatMap((area) =>
    DATA_LANGUAGE_CODES.map((language) => area[`wikipedia_${language}`] ?? ''),
  );
  const broken =
    /^(de|du|des|della|degli|dei|da|do) |\b(Óblast|Oblast|Provincia|Province|Provinz)\b.*\b\2\b|\bdi di\b/;
  expect(pages.filter((page) => broken.test(page))).toEqual([]);
});
