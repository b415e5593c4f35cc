/** Land and borders of maps on which only the countries in play have a colour. */
export const SURROUND_GREY = '#C9D2DB';
export const OUTLINE_GREY = '#8A94A0';
