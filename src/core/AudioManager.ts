import { random } from '@/platform/clock';
import { Logger } from '@/platform/logger';
import { Sound } from '@/platform/sound';
import { AppConstants } from './build/AppConstants';
import { SettingsManager } from './settings/SettingsManager';
import { HIGHER, MUSIC, PRELOADED_SOUNDS, SOUND_FILES, type SoundKey, VOICES } from './soundFiles';

/** How many of ten right answers are followed by a cheer. */
const CHEERS_IN_TEN = 2;

/** The time between two ticks while a score counts up, ms. */
const COUNT_UP_INTERVAL = 50;
/** The ticks end after this time even when nobody stops them, ms. */
const COUNT_UP_LIMIT = 5000;

/** Plays the sounds and the music. It reads the settings each time, so a change applies from the next sound on. */
class AudioPlayer {
  private initialized = false;
  /** The preloaded effects, and the music while it is on. */
  private readonly sounds = new Map<SoundKey, Sound>();
  private countUpIntervalId: ReturnType<typeof setInterval> | undefined;
  private countUpSafetyTimerId: ReturnType<typeof setTimeout> | undefined;

  getInstance(): this {
    return this;
  }

  /** Prepares the sounds; only the first call does anything. The files are loaded after the player's first touch. */
  initialize(): true {
    if (this.initialized) return true;
    this.initialized = true;
    for (const key of PRELOADED_SOUNDS) this.initSound(key);
    if (AppConstants.isVariant('TESTING_AUDIO')) scheduleAudioDemoSequence();
    this.playSoundtrack();
    return true;
  }

  /** With `force` the sound plays even when sounds are off. The volume setting uses that. */
  playSound(key: SoundKey, force = false): void {
    if (!SettingsManager.getValue('SOUND_ON') && !force) return;
    // A preloaded sound starts again from its beginning. Other sounds get a player for each call, so they can overlap.
    const sound = PRELOADED_SOUNDS.includes(key)
      ? this.sounds.get(key)
      : open(key, '[AUDIO] failed to load the sound');
    sound?.setVolume(getVolume(key));
    sound?.play((finished) => Logger.log('[AUDIO] playSound', key, finished));
  }

  /**
   * Plays the sound just after the colours of an answer have been drawn, because starting a sound takes some time. With
   * `climb` it sounds so many steps higher, up to its highest version.
   */
  playSoundAfterColors(key: SoundKey, climb = 0): void {
    const versions = [key, ...(HIGHER[key] ?? [])];
    const version = versions[Math.max(0, Math.min(climb, versions.length - 1))];
    setTimeout(() => this.playSound(version));
  }

  /** Cheers after some of the right answers, or always with `force`. */
  playVoice(force = false): void {
    if (!SettingsManager.getValue('VOICES_ON') && !force) return;
    if (!force && Math.floor(random() * 10) >= CHEERS_IN_TEN) return;
    const voice = VOICES[Math.floor(random() * VOICES.length)];
    if (voice) this.playSound(voice, force);
  }

  /** A new best and a milestone may come together. One fanfare is enough for both. */
  playLevelComplete(): void {
    if (!SettingsManager.getValue('SOUND_ON')) return;
    const fanfare = this.sounds.get('LEVEL_COMPLETE');
    fanfare?.setVolume(getVolume('LEVEL_COMPLETE'));
    fanfare?.resume();
  }

  playTick(): void {
    this.playSound('TICK');
  }

  playMenuClick(): void {
    if (SettingsManager.getValue('MENU_SOUND_ON')) this.playSound('MENU_CLICK');
  }

  /** Ticks while a score counts up, until `stopCountUp` is called. */
  startCountUp(): void {
    if (!SettingsManager.getValue('SOUND_ON') || this.countUpIntervalId !== undefined) return;
    const tick = () => {
      const sound = this.sounds.get('COUNT_UP');
      sound?.setVolume(getVolume('COUNT_UP'));
      sound?.play();
    };
    tick();
    this.countUpIntervalId = setInterval(tick, COUNT_UP_INTERVAL);
    this.countUpSafetyTimerId = setTimeout(() => this.stopCountUp(), COUNT_UP_LIMIT);
  }

  stopCountUp(): void {
    clearInterval(this.countUpIntervalId);
    clearTimeout(this.countUpSafetyTimerId);
    this.countUpIntervalId = undefined;
    this.countUpSafetyTimerId = undefined;
  }

  /** Starts the music if the player has switched it on. */
  playSoundtrack(): void {
    if (!SettingsManager.getValue('BACKGROUND_SOUND_ON')) return;
    Logger.log('[AUDIO] playSoundtrack');
    this.initSound('SOUNDTRACK', true);
  }

  stopSoundtrack(): void {
    this.sounds.get('SOUNDTRACK')?.stop();
    this.sounds.delete('SOUNDTRACK');
  }

  stop(): void {
    this.stopSoundtrack();
  }

  changeSoundtrackVolume(): void {
    this.sounds.get('SOUNDTRACK')?.setVolume(getVolume('SOUNDTRACK'));
  }

  /** Pauses the music while the app is in the background. */
  pause(): void {
    if (SettingsManager.getValue('BACKGROUND_SOUND_ON')) this.sounds.get('SOUNDTRACK')?.pause();
  }

  resume(): void {
    if (this.initialized && SettingsManager.getValue('BACKGROUND_SOUND_ON'))
      this.sounds.get('SOUNDTRACK')?.resume();
  }

  private initSound(key: SoundKey, playWhenLoaded = false): Sound {
    this.sounds.get(key)?.stop();
    const sound = open(key);
    this.sounds.set(key, sound);
    if (playWhenLoaded) {
      sound.setVolume(getVolume(key));
      sound.play();
    }
    return sound;
  }
}

function open(key: SoundKey, failure = '[AUDIO] AudioManager:error'): Sound {
  return new Sound(`sounds/${SOUND_FILES[key]}`, {
    ...(key === 'SOUNDTRACK' && MUSIC),
    onError: (error) => Logger.error(failure, key, error),
  });
}

const getVolume = (key: SoundKey) =>
  (key === 'SOUNDTRACK'
    ? SettingsManager.getValue('BACKGROUND_VOLUME')
    : SettingsManager.getValue('SOUND_VOLUME')) / 100;

export const AudioManager = new AudioPlayer();

/** Plays sounds that are rare in the game, for the build that tests them. Times are in ms. */
function scheduleAudioDemoSequence() {
  const at = (ms: number, label: string, run: () => void) =>
    setTimeout(() => {
      Logger.log('[AUDIO DEMO]', label);
      run();
    }, ms);
  at(2000, 'pin', () => AudioManager.playSound('PIN', true));
  for (const ms of [4000, 5000, 6000, 7000, 8000]) at(ms, 'tick', () => AudioManager.playSound('TICK', true));
  const countUps = [
    [11_000, 12_200],
    [12_600, 13_400],
    [15_000, 19_000],
  ] as const;
  for (const [start, end] of countUps) {
    at(start, 'count-up starts', () => AudioManager.startCountUp());
    at(end, 'count-up ends', () => AudioManager.stopCountUp());
  }
}
