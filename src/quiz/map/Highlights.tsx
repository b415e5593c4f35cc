import { type HighlightKind, type HighlightPart, MapConstants } from '@/core/geo/MapConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Layer, Source } from '@/platform/map-view';
import { getFilterForLocations } from './getFilterForLocations';

const PARTS: readonly (readonly [HighlightPart, 'fill' | 'line'])[] = [
  ['FILL', 'fill'],
  ['LINE', 'line'],
  ['SHADOW', 'line'],
];

/** The areas to light up, by the colour that they get. Those that aren't known are left out. */
export type Highlighted = Partial<Record<HighlightKind, readonly (QVStaticLocation | null | undefined)[]>>;

interface Props extends Highlighted {
  category: QVStaticCategory;
}

/**
 * Lights up areas of a category on a map in the game style. That has layers for it that match nothing; a layer that is
 * declared here gives the one of the same id its areas, and takes them away when it goes.
 */
export function Highlights({ category, ...areas }: Props) {
  const source = MapConstants.getSourceForCategoryType(category.categoryType);
  if (!source) return null;
  return (
    <Source id={source}>
      {(Object.keys(areas) as HighlightKind[]).flatMap((kind) => {
        const known = areas[kind]?.flatMap((location) => location ?? []) ?? [];
        const filter = getFilterForLocations(category, known);
        if (!filter) return [];
        return PARTS.map(([part, type]) => {
          const id = `${MapConstants.HIGHLIGHT_LAYER_NAMES[`${kind}_${part}`]}_${source}`;
          return <Layer key={id} id={id} type={type} filter={filter} />;
        });
      })}
    </Source>
  );
}
