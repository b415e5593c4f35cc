import { openDatabase } from '@/platform/database';
import { staticClasses } from '../DatabaseManager';
import { databases } from '../databases';
import { QVStaticCountryCriterion } from '../static/QVStaticCountryCriterion';
import { QVStaticCountryFact } from '../static/QVStaticCountryFact';
import { QVStaticCountryMetrics } from '../static/QVStaticCountryMetrics';
import { QVStaticLocation } from '../static/QVStaticLocation';
import { STATIC_SCHEMA_VERSION } from '../static/schemas';

interface Rows {
  readonly countries: readonly Partial<QVStaticCountryMetrics>[];
  /** "CHE:languages:int:4" */
  readonly facts?: readonly string[];
  readonly criteria?: readonly Partial<QVStaticCountryCriterion>[];
}

/** Opens a world that holds nothing but these countries and facts about them. Codes are also ids and titles. */
export async function openFacts({ countries, facts = [], criteria = [] }: Rows): Promise<void> {
  const database = await openDatabase({ classes: staticClasses(), schemaVersion: STATIC_SCHEMA_VERSION });
  database.write(() => {
    for (const country of countries) {
      database.create(QVStaticCountryMetrics, { eligible: true, ...country });
      const place = { uuid: country.iso3, title_en: country.iso3, adm0_a3: country.iso3 };
      database.create(QVStaticLocation, { ...place, locationType: 'country', lat: 1, lng: 1 });
    }
    for (const fact of facts) {
      const [iso3, key, valueType, value] = fact.split(':');
      database.create(QVStaticCountryFact, { id: `${iso3}:${key}:${value}`, iso3, key, valueType, value });
    }
    for (const criterion of criteria) database.create(QVStaticCountryCriterion, criterion);
  });
  databases.staticRealm = database;
}
