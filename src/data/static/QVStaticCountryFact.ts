import type { Collection } from '@/platform/database';
import { worldRecords } from '../databases';
import { CountryFactRecord } from './schemas';

/** One further fact about one country, as text with its type. */
export class QVStaticCountryFact extends CountryFactRecord {
  static getAll(): Collection<QVStaticCountryFact> {
    return worldRecords(QVStaticCountryFact);
  }
}
