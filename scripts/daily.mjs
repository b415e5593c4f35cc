// Prints the questions of a day: npm run daily -- 2027-03-01. A number of days may follow.
import { install } from './steps.mjs';

install();
const { register } = await import('tsx/esm/api');
register();
const { Piles, toTarget } = await import('../server/daily/questions.ts');
const { places } = await import('../server/daily/places.ts');

const [first = new Date().toISOString().slice(0, 10), days = '1'] = process.argv.slice(2);
const piles = new Piles(places, first);
for (let day = 0; day < Number(days); day++) {
  const date = new Date(Date.parse(first) + day * 86_400_000).toISOString().slice(0, 10);
  console.log(`\n${date}`);
  for (const place of piles.next()) {
    const { localizedPrompt, targetName } = toTarget(place);
    const answer = targetName ? ` ${targetName}.` : '';
    console.log(`  ${localizedPrompt.en}${answer} (${place.kind}, ${place.country}, fame ${place.fame})`);
  }
}
