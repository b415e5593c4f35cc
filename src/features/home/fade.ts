/** Milliseconds in which one face of the dashboard fades into the other. */
export const FADE_DURATION = 300;
