import { AppSettings } from '@/core/settings/AppSettings';
import type { Collection } from '@/platform/database';
import { findInWorld, worldRecords } from '../databases';
import { inDataLanguage } from './dataLanguage';
import type { QVStaticCategory } from './QVStaticCategory';
import { TopicRecord } from './schemas';

/** A group of categories, such as the countries. */
export class QVStaticTopic extends TopicRecord {
  get title(): string {
    return inDataLanguage(this, 'title');
  }

  /** The categories of the topic by their priority. Equal ones are sorted by their short titles. */
  getOrderedCategories(): QVStaticCategory[] {
    const language = AppSettings.getDataLanguage();
    const shortTitle = (category: QVStaticCategory) => category[`shorttitle_${language}`] ?? '';
    return this.categories.toSorted(
      (a, b) => b.priority - a.priority || shortTitle(a).localeCompare(shortTitle(b), language),
    );
  }

  static getById(uuid: string | null | undefined): QVStaticTopic | null {
    return findInWorld(QVStaticTopic, uuid);
  }

  /** Finds a topic by its exact English title. */
  static getByTitle(title: string): QVStaticTopic | null {
    return worldRecords(QVStaticTopic).where({ title_en: title }).first;
  }

  static getDefault(): QVStaticTopic | null {
    return QVStaticTopic.getByTitle('Countries');
  }

  /** All topics, the most important one first. */
  static getList(): Collection<QVStaticTopic> {
    return worldRecords(QVStaticTopic).sorted(['priority', 'down']);
  }
}
