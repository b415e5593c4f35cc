/**
 * First views, as north, east, south, west, for maps whose computed view would show little of the country, but much sea
 * or remote islands. That of Finland would leave out Åland, that of Japan half of Hokkaido, that of Australia the east
 * coast.
 */
export const MAP_BOXES = {
  australia: [-10, 154, -45, 113],
  finland: [70.1, 31.6, 59.6, 19.4],
  japan: [45.6, 146, 26, 127.5],
  newzealand: [-34.2, 179, -47.5, 166],
  portugal: [42.3, -6, 36.8, -9.7],
};
