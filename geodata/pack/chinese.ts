import { writeFileSync } from 'node:fs';
import { PLACE_QUESTIONS } from '@shared/texts/placeQuestions';
import { databases } from '@/data/databases';
import { QVStaticCountryCriterion } from '@/data/static/QVStaticCountryCriterion';
import { categories, locations, topics } from '../check/world';

// Writes all Chinese texts of the world's data, for the step that converts them to traditional characters.

const criteria = databases.staticRealm?.all(QVStaticCountryCriterion).items ?? [];
const texts = new Set([
  ...topics.map(({ title_zh }) => title_zh),
  ...categories.flatMap(({ title_zh, shorttitle_zh }) => [title_zh, shorttitle_zh]),
  ...locations.flatMap(({ title_zh, subtitle_zh }) => [title_zh, subtitle_zh]),
  ...criteria.map(({ label_zh }) => label_zh),
  ...Object.values(PLACE_QUESTIONS).flatMap((questions) => questions.map(({ zh }) => zh)),
]);
writeFileSync(
  new URL('../records/chinese.json', import.meta.url),
  JSON.stringify([...texts].filter(Boolean)),
);
