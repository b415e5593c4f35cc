import { random } from '@/platform/clock';
import { Logger } from '@/platform/logger';
import { Sound } from '@/platform/sound';
import { AppConstants } from './build/AppConstants';
import { SettingsManager } from './settings/SettingsManager';
import { HIGHER, MUSIC, PRELOADED_SOUNDS, SOUND_FILES, type SoundKey, VOICES } from './soundFiles';

/** Of ten right answers this many get a cheer. */
const CHEERS_IN_TEN = 2;

/** Pace of a score that counts up, ms. */
const COUNT_UP_INTERVAL = 50;
/** Nobody counts longer than this, ms. */
const COUNT_UP_LIMIT = 5000;

/** All that the game lets hear. The settings are read at each play, so a change counts from the next sound on. */
class AudioPlayer {
  private initialized = false;
  /** The preloaded effects, and the music while it is on. */
  private readonly sounds = new Map<SoundKey, Sound>();
  private countUpIntervalId: ReturnType<typeof setInterval> | undefined;
  private countUpSafetyTimerId: ReturnType<typeof setTimeout> | undefined;

  getInstance(): this {
    return this;
  }

  /** Works once per process and waits for nothing: the files are loaded after the player's first touch. */
  initialize(): true {
    if (this.initialized) return true;
    this.initialized = true;
    for (const key of PRELOADED_SOUNDS) this.initSound(key);
    if (AppConstants.isVariant('TESTING_AUDIO')) scheduleAudioDemoSequence();
    this.playSoundtrack();
    return true;
  }

  /** `force` plays it also while sounds are off, so that a new volume can be heard. */
  playSound(key: SoundKey, force = false): void {
    if (!SettingsManager.getValue('SOUND_ON') && !force) return;
    // Preloaded ones start anew; of the others each call gets its own, so they may overlap.
    const sound = PRELOADED_SOUNDS.includes(key)
      ? this.sounds.get(key)
      : open(key, '[AUDIO] failed to load the sound');
    sound?.setVolume(getVolume(key));
    sound?.play((finished) => Logger.log('[AUDIO] playSound', key, finished));
  }

  /**
   * To start a sound takes a moment that belongs to the colours of an answer, so it follows them in the same frame.
   * `climb`: how many steps higher it sounds, as far as its versions go.
   */
  playSoundAfterColors(key: SoundKey, climb = 0): void {
    const versions = [key, ...(HIGHER[key] ?? [])];
    const version = versions[Math.max(0, Math.min(climb, versions.length - 1))];
    setTimeout(() => this.playSound(version));
  }

  /** Cheers now and then; always if forced. */
  playVoice(force = false): void {
    if (!SettingsManager.getValue('VOICES_ON') && !force) return;
    if (!force && Math.floor(random() * 10) >= CHEERS_IN_TEN) return;
    const voice = VOICES[Math.floor(random() * VOICES.length)];
    if (voice) this.playSound(voice, force);
  }

  playLevelComplete(): void {
    this.playSound('LEVEL_COMPLETE');
  }

  playTick(): void {
    this.playSound('TICK');
  }

  playMenuClick(): void {
    if (SettingsManager.getValue('MENU_SOUND_ON')) this.playSound('MENU_CLICK');
  }

  /** Ticks while a score counts up, until it is stopped or has gone on for too long. */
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

  /** Starts the music from its beginning if the player wants any. */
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

  /** The music rests while nobody is there. */
  pause(): void {
    if (SettingsManager.getValue('BACKGROUND_SOUND_ON')) this.sounds.get('SOUNDTRACK')?.pause();
  }

  resume(): void {
    if (this.initialized && SettingsManager.getValue('BACKGROUND_SOUND_ON'))
      this.sounds.get('SOUNDTRACK')?.resume();
  }

  private initSound(key: SoundKey, playWhenLoaded = false) {
    this.sounds.get(key)?.stop();
    const sound = open(key);
    this.sounds.set(key, sound);
    if (!playWhenLoaded) return;
    sound.setVolume(getVolume(key));
    sound.play();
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

/** For the build that tests sound: lets one hear what is hard to reach in the game. Times in ms. */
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
