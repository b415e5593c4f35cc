import { writeFileSync } from 'node:fs';
import { QUESTIONS_FOR_CUSTOM_TYPES } from '@/core/customQuestions';
import { GameType } from '@/core/enumerations';
import { databases } from '@/data/databases';
import { QVStaticCountryCriterion } from '@/data/static/QVStaticCountryCriterion';
import { categories, locations, topics } from '../check/world';

// Writes all Chinese texts of the world, for the step that finds out how they look in traditional characters.

const criteria = databases.staticRealm?.all(QVStaticCountryCriterion).items ?? [];
const texts = new Set([
  ...topics.map(({ title_zh }) => title_zh),
  ...categories.flatMap(({ title_zh, shorttitle_zh }) => [title_zh, shorttitle_zh]),
  ...locations.flatMap(({ title_zh, subtitle_zh }) => [title_zh, subtitle_zh]),
  ...criteria.map(({ label_zh }) => label_zh),
  ...Object.values(QUESTIONS_FOR_CUSTOM_TYPES).flatMap((question) => [
    question?.[GameType.MAP].zh,
    question?.[GameType.OPTIONS].zh,
  ]),
]);
writeFileSync(
  new URL('../records/chinese.json', import.meta.url),
  JSON.stringify([...texts].filter(Boolean)),
);
