/** Colours from the middle to the edge; the middle lies at a share of width and height. */
export interface Gradient {
  center: string;
  mid: string;
  edge: string;
  cx?: number;
  cy?: number;
  /** Where the second colour lies, as a share of the radius. */
  midStop?: number;
}

/** A soft light that fills its parent, behind the picture of a card. */
export function RadialTileBackground({ center, mid, edge, cx = 0.5, cy = 0.5, midStop = 0.66 }: Gradient) {
  const place = `${cx * 100}% ${cy * 100}%`;
  const colors = `${center}, ${mid} ${Math.round(midStop * 100)}%, ${edge}`;
  return (
    <span
      style={{
        position: 'absolute',
        inset: 0,
        background: `radial-gradient(75% 75% at ${place}, ${colors})`,
      }}
    />
  );
}
