import { WORLD_COUNTRIES_CATEGORY_ID } from '@/core/settings/configuration';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { containsBox } from '@/map/mapBox';
import type { Box } from '@/platform/map-view';

/** The part of the world that every window shows before a run. */
export const IN_SIGHT: Box = [-60, 5, 60, 75];

/** The sample questions whose countries are all visible before a run. */
export function getVisibleClues(clues: readonly TeaseClue[]): TeaseClue[] {
  const world = QVStaticCategory.getById(WORLD_COUNTRIES_CATEGORY_ID)?.locations ?? [];
  const hidden = new Set(
    world.flatMap((country) => {
      const { longitude: x, latitude: y } = country.getCoordinates();
      return containsBox(IN_SIGHT, [x, y, x, y]) ? [] : country.getAdm0A3s();
    }),
  );
  return clues.filter(({ matchIds }) => !matchIds.some((code) => hidden.has(code)));
}
