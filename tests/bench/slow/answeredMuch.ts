// The built app on a page of its own, for a player with a look of the map and many answers.
import { GameMode, type MapVersion, ResultStatus } from '@/core/enumerations';
import { MapSettings } from '@/core/settings/MapSettings';
import { databases } from '@/data/databases';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { answer } from '@/data/testing/answer';
import { resetClock, setClock } from '@/platform/clock';
import { openApp } from '../../journeys/game.page';

const CATEGORIES = 60;
const DAYS = 200;
const ANSWERS_A_DAY = 100;
const DAY = 86_400_000;

/** Each day another few categories, one answer in five a wrong one. */
async function answerMuch(): Promise<void> {
  const categories = QVStaticCategory.getAll().items.slice(0, CATEGORIES);
  for (let day = 0; day < DAYS; day++) {
    setClock(Date.now() - (DAYS - day) * DAY);
    databases.userdataRealm?.write(() => {
      for (let n = 0; n < ANSWERS_A_DAY; n++) {
        const category = categories[(day * 3 + (n % 3)) % CATEGORIES];
        const places = category.getLocationsForCurrentLevel(GameMode.LEARN);
        const { uuid } = places[(day * ANSWERS_A_DAY + n) % places.length];
        const result = n % 5 === 0 ? ResultStatus.WRONG : ResultStatus.RIGHT;
        answer(uuid, result, { categoryId: category.uuid });
      }
    });
    await new Promise((resolve) => setTimeout(resolve));
  }
  resetClock();
  await databases.userdataRealm?.flush();
}

declare global {
  interface Window {
    answerMuch: typeof answerMuch;
    /** Half of all new players get the coloured map by chance. */
    setMapVersion(version: MapVersion): void;
  }
}

window.answerMuch = answerMuch;
window.setMapVersion = MapSettings.setMapVersion;
void openApp();
