/** All sounds with their files in the folder of packaged sounds. */
export const SOUND_FILES = {
  FAIL: 'fail.m4a',
  MENU_CLICK: 'menu_click.m4a',
  MENU_CLICK_2: 'menu_click_2.m4a',
  MENU_CLICK_3: 'menu_click_3.m4a',
  MENU_CLICK_4: 'menu_click_4.m4a',
  NEXT: 'next.m4a',
  PIN: 'pin.m4a',
  WIN: 'win.m4a',
  WIN_2: 'win_2.m4a',
  WIN_3: 'win_3.m4a',
  WIN_4: 'win_4.m4a',
  LEVEL_COMPLETE: 'level_complete.m4a',
  TICK: 'tick.m4a',
  COUNT_UP: 'count_up.m4a',
  DAILY_CHIME_1: 'daily_chime_1.m4a',
  DAILY_CHIME_2: 'daily_chime_2.m4a',
  DAILY_CHIME_3: 'daily_chime_3.m4a',
  DAILY_CHIME_4: 'daily_chime_4.m4a',
  DAILY_CHIME_5: 'daily_chime_5.m4a',
  SOUNDTRACK: 'soundtrack.m4a',
  VOCALS_1: 'vocals_2_1.m4a',
  VOCALS_2: 'vocals_2_2.m4a',
  VOCALS_3: 'vocals_2_3.m4a',
  VOCALS_4: 'vocals_2_4.m4a',
  VOCALS_5: 'vocals_2_5.m4a',
  VOCALS_6: 'vocals_2_6.m4a',
  VOCALS_7: 'vocals_2_7.m4a',
  VOCALS_8: 'vocals_2_8.m4a',
  VOCALS_9: 'vocals_2_9.m4a',
  VOCALS_10: 'vocals_2_10.m4a',
  VOCALS_11: 'vocals_2_11.m4a',
  VOCALS_12: 'vocals_2_12.m4a',
  VOCALS_13: 'vocals_2_13.m4a',
  VOCALS_14: 'vocals_3_1.m4a',
  VOCALS_15: 'vocals_3_2.m4a',
  VOCALS_16: 'vocals_3_3.m4a',
  VOCALS_17: 'vocals_3_4.m4a',
  VOCALS_18: 'vocals_3_5.m4a',
  VOCALS_19: 'vocals_3_6.m4a',
  VOCALS_20: 'vocals_3_7.m4a',
  VOCALS_21: 'vocals_3_8.m4a',
  VOCALS_22: 'vocals_3_9.m4a',
  VOCALS_23: 'vocals_3_10.m4a',
  VOCALS_24: 'vocals_3_11.m4a',
  VOCALS_25: 'vocals_3_12.m4a',
  VOCALS_26: 'vocals_3_13.m4a',
  VOCALS_27: 'vocals_3_14.m4a',
} as const;

export type SoundKey = keyof typeof SOUND_FILES;

/** Higher versions of some sounds, in ascending order, for streaks and good progress. */
export const HIGHER: Partial<Record<SoundKey, readonly SoundKey[]>> = {
  WIN: ['WIN_2', 'WIN_3', 'WIN_4'],
  MENU_CLICK: ['MENU_CLICK_2', 'MENU_CLICK_3', 'MENU_CLICK_4'],
};

const KEYS = Object.keys(SOUND_FILES) as SoundKey[];

/** The cheering voices. */
export const VOICES = KEYS.filter((key) => key.startsWith('VOCALS_'));

/** All effects but the many voices. They are loaded at the start. */
export const PRELOADED_SOUNDS = KEYS.filter((key) => key !== 'SOUNDTRACK' && !VOICES.includes(key));

/**
 * The music repeats every 128 seconds. Its file is a little longer, so that the repetition can begin in a quiet moment.
 * It has no high tones, so half the usual sample rate is enough and saves half the memory.
 */
export const MUSIC = { loop: { start: 0.25, end: 128.25 }, sampleRate: 24_000 };
