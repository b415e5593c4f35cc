/**
 * First views, as north, east, south, west, for maps whose usual one shows little of the country: a strip of sea, or
 * remote islands with the mainland as a dot. Finland's has no room for Åland, Japan's cuts Hokkaido in half, Australia's
 * the east coast.
 */
export const MAP_BOXES = {
  australia: [-10, 154, -45, 113],
  finland: [70.1, 31.6, 59.6, 19.4],
  japan: [45.6, 146, 26, 127.5],
  newzealand: [-34.2, 179, -47.5, 166],
  portugal: [42.3, -6, 36.8, -9.7],
};
