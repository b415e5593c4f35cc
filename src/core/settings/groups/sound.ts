import { AudioManager } from '../../AudioManager';
import { flag, number, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

// Volumes go from 0 to 100.
const { defaults, set, reads } = SettingsManager.define('preference', {
  SOUND_ON: setting(flag, true),
  /** The effects are short and need to be louder than the music. */
  SOUND_VOLUME: setting(number, 80),
  BACKGROUND_SOUND_ON: setting(flag, false),
  BACKGROUND_VOLUME: setting(number, 50),
  MENU_SOUND_ON: setting(flag, false),
  VOICES_ON: setting(flag, true),
});

export { defaults };

/** Each change applies at once. */
export const accessors = {
  getSoundVolume: reads('SOUND_VOLUME'),
  setSoundVolume(volume: number): void {
    set('SOUND_VOLUME', volume);
    AudioManager.playSound('WIN', true);
  },

  getBackgroundVolume: reads('BACKGROUND_VOLUME'),
  setBackgroundVolume(volume: number): void {
    set('BACKGROUND_VOLUME', volume);
    AudioManager.changeSoundtrackVolume();
  },

  getSoundOn: reads('SOUND_ON'),
  setSoundOn(on: boolean): void {
    set('SOUND_ON', on);
    if (on) AudioManager.playSound('WIN', true);
  },

  getMenuSoundOn: reads('MENU_SOUND_ON'),
  setMenuSoundOn(on: boolean): void {
    set('MENU_SOUND_ON', on);
    if (on) AudioManager.playMenuClick();
  },

  getBackgroundSoundOn: reads('BACKGROUND_SOUND_ON'),
  setBackgroundSoundOn(on: boolean): void {
    set('BACKGROUND_SOUND_ON', on);
    if (on) AudioManager.playSoundtrack();
    else AudioManager.stopSoundtrack();
  },

  getVoicesOn: reads('VOICES_ON'),
  setVoicesOn(on: boolean): void {
    set('VOICES_ON', on);
    if (on) AudioManager.playVoice(true);
  },
};
