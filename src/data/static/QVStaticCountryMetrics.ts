import type { Collection } from '@/platform/database';
import { worldRecords } from '../databases';
import { CountryMetricsRecord } from './schemas';

/** The numbers and properties of one country; its key is the country's code on the map. */
export class QVStaticCountryMetrics extends CountryMetricsRecord {
  static getAll(): Collection<QVStaticCountryMetrics> {
    return worldRecords(QVStaticCountryMetrics);
  }
}
