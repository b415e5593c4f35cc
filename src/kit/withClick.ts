import { AudioManager } from '@/core/AudioManager';

/** Adds the sound of menus, which is played before anything else happens. */
export const withClick =
  <Values extends unknown[]>(run: (...values: Values) => void) =>
  (...values: Values) => {
    AudioManager.playMenuClick();
    run(...values);
  };
