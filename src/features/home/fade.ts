/** How long the home view and the categories take to replace each other, ms. */
export const FADE_DURATION = 300;
