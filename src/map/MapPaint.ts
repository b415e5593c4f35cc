/** A value that the map works out itself, such as ["interpolate", ["linear"], ["zoom"], ...]. */
export type Expression = readonly [operator: string, ...values: unknown[]];

/** The paint of a style layer. Values that aren't set are the map library's own. */
export class MapPaint {
  backgroundColor?: string;
  fillColor?: string | Expression;
  fillOpacity?: number;
  fillOutlineColor?: string | Expression;
  lineColor?: string | Expression;
  lineWidth?: number | Expression;
  lineOpacity?: number | Expression;
  lineBlur?: number;
  lineDasharray?: readonly number[];
  lineTranslate?: readonly [x: number, y: number];
  rasterOpacity?: number | Expression;
  fillExtrusionColor?: string;
  fillExtrusionHeight?: number;
  fillExtrusionBase?: number;
  fillExtrusionOpacity?: number;

  /** Uses the names of the style format: `fillColor` becomes "fill-color". */
  toJSON(): Record<string, unknown> {
    const set = Object.entries(this).filter(([, value]) => value !== undefined);
    return Object.fromEntries(set.map(([field, value]) => [toPaintKey(field), value]));
  }
}

const toPaintKey = (field: string) => field.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);
