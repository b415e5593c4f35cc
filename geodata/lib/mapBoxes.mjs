/**
 * First views, as north, east, south, west, for maps whose usual one shows little of the country: a strip of sea, or
 * remote islands with the mainland as a dot.
 */
export const MAP_BOXES = {
  newzealand: [-34.2, 179, -47.5, 166],
  portugal: [42.3, -6, 36.8, -9.7],
};
