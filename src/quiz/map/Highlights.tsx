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

/** The areas to highlight, by their colour. Unknown ones are left out. */
export type Highlighted = Partial<Record<HighlightKind, readonly (QVStaticLocation | null | undefined)[]>>;

interface Props extends Highlighted {
  category: QVStaticCategory;
}

/**
 * Highlights areas of a category on a map in the game style. The style contains empty layers for this. A layer with the
 * same id, declared here, fills one of them until it is unmounted.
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
