import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { SettingKey } from './settings/AppSettings';
import { PRELOADED_SOUNDS, SOUND_FILES } from './soundFiles';

/** The calls of all players in their order, with the file of each. */
let log: string[] = [];
const players: string[] = [];

vi.mock('@/platform/sound', () => ({
  Sound: class {
    private readonly name: string;
    private volume = 1;
    constructor(path: string) {
      players.push(path);
      const count = players.filter((other) => other === path).length;
      this.name = count === 1 ? path : `${path} (${count})`;
    }
    private note(what: string) {
      log.push(`${what} ${this.name}`);
    }
    setVolume(volume: number) {
      if (volume !== this.volume) this.note(`${volume}`);
      this.volume = volume;
    }
    play = () => this.note('play');
    pause = () => this.note('pause');
    resume = () => this.note('resume');
    stop = () => this.note('stop');
  },
}));

/** A new manager, as after the app's start. */
async function start(settings: { [K in SettingKey]?: unknown } = {}, initialized = true) {
  const { AudioManager } = await import('./AudioManager');
  const { SettingsManager } = await import('./settings/SettingsManager');
  await import('./settings/AppSettings');
  const set = (changes: typeof settings) => {
    for (const [key, value] of Object.entries(changes))
      SettingsManager.setValue(key as SettingKey, value as never);
  };
  set(settings);
  if (initialized) AudioManager.initialize();
  return { AudioManager, set };
}

/** The calls since the last time this was asked. */
function takeLog() {
  const news = log;
  log = [];
  return news;
}

beforeEach(() => {
  vi.resetModules();
  vi.useFakeTimers();
  log = [];
  players.length = 0;
});
afterEach(() => {
  vi.useRealTimers();
});

test('a fresh install has its effects ready, loud enough for a phone, and neither music nor menu clicks', async () => {
  const { AudioManager } = await start();
  expect(takeLog()).toEqual([]);
  expect(players).toHaveLength(PRELOADED_SOUNDS.length);
  AudioManager.playMenuClick();
  AudioManager.playSound('WIN');
  expect(takeLog()).toEqual(['0.8 sounds/win.m4a', 'play sounds/win.m4a']);
});

test('preloaded sounds start anew, voices overlap, and a fanfare goes on', async () => {
  const { AudioManager } = await start({ SOUND_VOLUME: 100 });
  AudioManager.playTick();
  AudioManager.playTick();
  AudioManager.playSound('VOCALS_1');
  AudioManager.playSound('VOCALS_1');
  AudioManager.playLevelComplete();
  AudioManager.playLevelComplete();
  expect(takeLog()).toEqual([
    'play sounds/tick.m4a',
    'play sounds/tick.m4a',
    'play sounds/vocals_2_1.m4a',
    'play sounds/vocals_2_1.m4a (2)',
    'resume sounds/level_complete.m4a',
    'resume sounds/level_complete.m4a',
  ]);
});

test('a streak climbs, as far as there are higher versions', async () => {
  const { AudioManager } = await start({ SOUND_VOLUME: 100 });
  for (const streak of [-1, 0, 1, 9]) AudioManager.playSoundAfterColors('WIN', streak);
  AudioManager.playSoundAfterColors('FAIL', 9);
  vi.runOnlyPendingTimers();
  expect(takeLog()).toEqual(
    ['win', 'win', 'win_2', 'win_4', 'fail'].map((file) => `play sounds/${file}.m4a`),
  );
});

test('sound that is off stays off, unless forced', async () => {
  const { AudioManager } = await start({ SOUND_ON: false, MENU_SOUND_ON: true, SOUND_VOLUME: 20 });
  AudioManager.playSound('PIN');
  AudioManager.playMenuClick();
  AudioManager.startCountUp();
  vi.advanceTimersByTime(1000);
  AudioManager.stopCountUp();
  expect(takeLog()).toEqual([]);
  AudioManager.playSound('WIN', true);
  expect(takeLog()).toEqual(['0.2 sounds/win.m4a', 'play sounds/win.m4a']);
});

test('two in ten right answers get one of all the voices', async () => {
  const { AudioManager, set } = await start({ SOUND_VOLUME: 100 });
  const { setRandom } = await import('@/platform/clock');
  setRandom(7);
  for (let i = 0; i < 5000; i++) AudioManager.playVoice();
  const cheers = takeLog().length;
  expect(cheers / 5000).toBeCloseTo(0.2, 1);
  const voices = Object.values(SOUND_FILES).filter((file) => file.startsWith('vocals'));
  expect(new Set(players.slice(PRELOADED_SOUNDS.length))).toEqual(
    new Set(voices.map((file) => `sounds/${file}`)),
  );

  set({ SOUND_ON: false });
  for (let i = 0; i < 50; i++) AudioManager.playVoice();
  set({ SOUND_ON: true, VOICES_ON: false });
  for (let i = 0; i < 50; i++) AudioManager.playVoice();
  expect(takeLog()).toEqual([]);
  set({ SOUND_ON: false });
  AudioManager.playVoice(true);
  expect(takeLog()).toHaveLength(1);
});

test('a count-up ticks every 50 ms, and no longer than 5 seconds after it began', async () => {
  const { AudioManager } = await start({ SOUND_VOLUME: 100 });
  AudioManager.startCountUp();
  expect(takeLog()).toEqual(['play sounds/count_up.m4a']);
  vi.advanceTimersByTime(200);
  AudioManager.stopCountUp();
  vi.advanceTimersByTime(1000);
  expect(takeLog()).toHaveLength(4);

  AudioManager.startCountUp();
  vi.advanceTimersByTime(3000);
  AudioManager.startCountUp();
  vi.advanceTimersByTime(1900);
  takeLog();
  vi.advanceTimersByTime(10_000);
  expect(takeLog().length).toBeLessThanOrEqual(2);
});

test('the music follows its switch, its volume and the life of the app', async () => {
  const { AudioManager, set } = await start({ BACKGROUND_SOUND_ON: true, BACKGROUND_VOLUME: 30 }, false);
  AudioManager.resume();
  expect(takeLog()).toEqual([]);

  AudioManager.initialize();
  AudioManager.initialize();
  expect(takeLog()).toEqual(['0.3 sounds/soundtrack.m4a', 'play sounds/soundtrack.m4a']);
  AudioManager.pause();
  AudioManager.resume();
  expect(takeLog()).toEqual(['pause sounds/soundtrack.m4a', 'resume sounds/soundtrack.m4a']);

  AudioManager.playSoundtrack();
  expect(takeLog()).toEqual([
    'stop sounds/soundtrack.m4a',
    '0.3 sounds/soundtrack.m4a (2)',
    'play sounds/soundtrack.m4a (2)',
  ]);

  set({ BACKGROUND_SOUND_ON: false });
  AudioManager.stopSoundtrack();
  takeLog();
  AudioManager.changeSoundtrackVolume();
  AudioManager.pause();
  AudioManager.resume();
  AudioManager.playSoundtrack();
  expect(takeLog()).toEqual([]);
});
