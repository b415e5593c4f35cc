// Renders the sounds, makes them equally loud and packs them: node studio/sounds/build.mjs [name ...]
import { spawnSync } from 'node:child_process';
import { mkdirSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { cheers } from './cheers.mjs';
import { effects, notification } from './effects.mjs';
import { peakOf, RATE, silence, trim } from './signal.mjs';
import { soundtrack } from './soundtrack.mjs';

const FOLDER = fileURLToPath(new URL('../../packaged/sounds/', import.meta.url));

/** Greatest momentary loudness in LUFS. */
const EFFECT = -21;
/**
 * Both targets apply to the loudest 0.4 seconds, not the average, so the music's loudest moment
 * lands 2 dB above that of an effect.
 */
const MUSIC = -19;

/** The encoder's other methods distort the first milliseconds, which matter most in a short sound. */
const AAC = ['-c:a', 'aac', '-aac_coder', 'fast'];
const ALWAYS_THE_SAME = ['-map_metadata', -1, '-fflags', '+bitexact', '-flags:a', '+bitexact'];

/** Sounds that are measured as the game uses them: "count_up" is only played 20 times a second. */
const inUse = { count_up: ([click]) => [repeat(click, 0.05, 20)] };

/**
 * Each `render` returns a list of channels: one for the effects, two for the soundtrack. It stays
 * a function so that sounds which aren't wanted are never computed.
 */
const sounds = {
  ...mono(effects),
  ...mono(cheers),
  soundtrack: { render: soundtrack, loudness: MUSIC, format: ['-ar', 24000, '-b:a', '80k'] },
  notification: {
    render: () => [trim(notification())],
    loudness: EFFECT,
    format: ['-ar', 22050],
    type: 'aiff',
  },
};

function mono(makers) {
  const format = ['-b:a', '160k'];
  return Object.fromEntries(
    Object.entries(makers).map(([name, make]) => [
      name,
      { render: () => [trim(make())], loudness: EFFECT, format },
    ]),
  );
}

const wanted = process.argv.slice(2);
/**
 * Checked before anything is rendered, so a mistyped name stops the build with no file changed.
 */
const unknown = wanted.filter((name) => !sounds[name]);
if (unknown.length > 0) throw new Error(`There is no sound named ${unknown.join(', ')}.`);

mkdirSync(FOLDER, { recursive: true });
for (const [name, { render, loudness, format, type = 'm4a' }] of Object.entries(sounds)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  const channels = render();
  const heard = inUse[name]?.(channels) ?? channels;
  // One gain for all channels keeps the stereo balance. A sound measured at -27 with a target of
  // -21 needs 6 dB, so its samples are multiplied by about 2.
  const gain = 10 ** ((loudness - measure(heard)) / 20);
  const loud = channels.map((channel) => channel.map((sample) => gain * sample));
  const file = `${FOLDER}${name}.${type}`;
  ffmpeg(loud, [...(type === 'm4a' ? AAC : []), ...format, ...ALWAYS_THE_SAME, '-y', file]);
  const peak = 20 * Math.log10(Math.max(...loud.map(peakOf)));
  console.log(
    name.padEnd(16),
    `${(loud[0].length / RATE).toFixed(2)} s`.padStart(9),
    `peak ${peak.toFixed(1)} dB`.padStart(14),
    `${(statSync(file).size / 1024).toFixed(1)} KB`.padStart(10),
  );
  // -1 dB is a peak of about 0.89. Matching loudness can push a short, spiky sound beyond that.
  if (peak > -1) throw new Error(`"${name}" would be distorted: give it more length or less of a peak.`);
}

/** The loudness of the loudest 0.4 seconds. */
function measure(channels) {
  // The meter's window is 0.4 seconds long, so the silence lets even a shorter sound fill complete
  // windows.
  const rest = silence(0.5);
  const log = ffmpeg(
    channels.map((channel) => Float32Array.from([...rest, ...channel, ...rest])),
    ['-af', 'ebur128', '-f', 'null', '-'],
  );
  // The filter logs a momentary value, such as "M: -23.4", at regular intervals; the greatest one
  // counts.
  return Math.max(...Array.from(log.matchAll(/ M: *(-?[\d.]+)/g), ([, value]) => Number(value)));
}

function repeat(sound, interval, times) {
  // For 0.05 s this is 2400 samples. Each copy is cut to that length, so the last of 20 starts at
  // 45600 and ends exactly at 48000.
  const step = interval * RATE;
  const all = silence(interval * times);
  for (let i = 0; i < times; i++) all.set(sound.subarray(0, step), i * step);
  return all;
}

/** Passes the channels to ffmpeg and returns its output. */
function ffmpeg(channels, options) {
  // Samples are interleaved: with two channels, left takes the even places and right the odd ones.
  // All channels must be as long as the first.
  const samples = new Float32Array(channels.length * channels[0].length);
  for (const [c, channel] of channels.entries())
    for (let i = 0; i < channel.length; i++) samples[i * channels.length + c] = channel[i];
  // Raw samples have no header, so their format, rate and channel count must come before "-i".
  const from = ['-f', 'f32le', '-ar', RATE, '-ac', channels.length, '-i', '-'];
  const { status, stderr, error } = spawnSync('ffmpeg', ['-hide_banner', ...from, ...options].map(String), {
    input: Buffer.from(samples.buffer),
    maxBuffer: 2 ** 28,
  });
  // Must come first: if ffmpeg can't be started, there is no `stderr` to read below.
  if (error) throw new Error(`ffmpeg is needed: apt-get install ffmpeg (${error.message})`);
  if (status !== 0) throw new Error(stderr.toString());
  return stderr.toString();
}
