import { AudioManager } from '@/core/AudioManager';

/** Adds the click of menus, which comes before anything else happens. */
export const withClick =
  <Values extends unknown[]>(run: (...values: Values) => void) =>
  (...values: Values) => {
    AudioManager.playMenuClick();
    run(...values);
  };
