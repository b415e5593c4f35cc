import type { Collection } from '@/platform/database';
import { worldRecords } from '../databases';
import { CountryCriterionRecord } from './schemas';

/** A ready-made criterion that some countries fulfil. */
export class QVStaticCountryCriterion extends CountryCriterionRecord {
  static getAll(): Collection<QVStaticCountryCriterion> {
    return worldRecords(QVStaticCountryCriterion);
  }
}
