/** Colours of land and borders on maps where only the countries in play are coloured. */
export const SURROUND_GREY = '#C9D2DB';
export const OUTLINE_GREY = '#8A94A0';
