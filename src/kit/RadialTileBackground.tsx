/** Colours from the centre to the edge. `cx` and `cy` give the centre as parts of the width and height. */
export interface Gradient {
  center: string;
  mid: string;
  edge: string;
  cx?: number;
  cy?: number;
  /** The position of the second colour, as a part of the radius. */
  midStop?: number;
}

/** A background with a soft light, for the picture of a card. */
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
