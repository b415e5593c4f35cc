/**
 * Metres that a border may leave out, by level of detail. The first levels are the maps of whole continents on a
 * phone: coarser coasts look cut with scissors there, and all their tiles together weigh 0.2 MB.
 */
export const DETAIL = [8000, 5000, 3500, 3500, 2000, 1200, 600];

/** A source's last tiles are enlarged when the player goes closer, so they get the finest level. */
export const detailLevel = (zoom, maxZoom) => (zoom === maxZoom ? DETAIL.length - 1 : zoom);
