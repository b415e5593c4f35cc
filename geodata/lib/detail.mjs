/**
 * How many metres a border may be simplified by, for each level of detail. The first levels show whole continents on a
 * phone. Coarser coasts would look too angular there, and their tiles need only 0.2 MB.
 */
export const DETAIL = [8000, 5000, 3500, 3500, 2000, 1200, 600];

/**
 * The tiles of a source's last zoom level are enlarged when the player zooms in further, so they get the finest detail.
 */
export const detailLevel = (zoom, maxZoom) => (zoom === maxZoom ? DETAIL.length - 1 : zoom);
