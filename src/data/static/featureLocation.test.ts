import { expect, test } from 'vitest';
import { openDatabase } from '@/platform/database';
import { staticClasses } from '../DatabaseManager';
import { findLocationOfFeature } from './featureLocation';
import { QVStaticCategory } from './QVStaticCategory';
import { QVStaticLocation } from './QVStaticLocation';
import { STATIC_SCHEMA_VERSION } from './schemas';

const db = await openDatabase({ classes: staticClasses(), schemaVersion: STATIC_SCHEMA_VERSION });

const country = (uuid: string, adm0_a3: string, gu_a3: string | null = null, alt_adm0_a3 = '') =>
  db.create(QVStaticLocation, { uuid, locationType: 'country', adm0_a3, gu_a3, alt_adm0_a3 });

const [world, outside] = db.write(() => {
  const guiana = country('guiana', 'FRA', 'GUF');
  const france = country('france', 'FRA', 'FRA');
  const serbia = country('serbia', 'SRB', null, 'KOS,SRX');
  const belgium = country('belgium', 'BEL', 'BFR');
  const category = { uuid: 'world', categoryType: 'countries', mapTypeString: 'world' };
  return [
    db.create(QVStaticCategory, { ...category, locations: [guiana, france, serbia, belgium] }),
    [country('kosovo', 'KOS'), country('japan', 'JPN')],
  ];
});

test.each([
  ['FRA', 'FRA', 'france'],
  ['FRA', 'GUF', 'guiana'],
  ['SRB', 'SRB', 'serbia'],
  ['BEL', 'BFG', 'belgium'],
  // The category's own locations come first, even by another code.
  ['KOS', 'KOS', 'serbia'],
  ['JPN', 'JPN', 'japan'],
  ['SRX,KOS', '', undefined],
])('the country %s, unit %s is %s', (ADM0_A3, GU_A3, location) => {
  const feature = { properties: { ADM0_A3, GU_A3 } };
  expect(findLocationOfFeature(world, feature, () => outside)?.uuid).toBe(location);
});
