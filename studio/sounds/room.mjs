/** The echo of a room. It is noise that fades, the high frequencies first, as in a room with very many corners. */
import { chance, fade, mix, RATE, silence } from './signal.mjs';

/** The echo for the left and the right channel. `fall` is the time in which it gets 60 dB quieter. */
export function echo(sound, fall) {
  const [left, right] = [walls(fall, 11), walls(fall, 12)];
  const length = sound.length + left.length;
  const size = 2 ** Math.ceil(Math.log2(length));
  const grown = (samples) => {
    const all = new Float64Array(size);
    all.set(samples);
    return all;
  };
  const [re, im] = [grown(sound), new Float64Array(size)];
  // Both channels are transformed at once: the left one as the real part, the right one as the imaginary part.
  const [wallRe, wallIm] = [grown(left), grown(right)];
  transform(re, im);
  transform(wallRe, wallIm);
  for (let i = 0; i < size; i++) {
    const real = re[i] * wallRe[i] - im[i] * wallIm[i];
    im[i] = (re[i] * wallIm[i] + im[i] * wallRe[i]) / size;
    re[i] = real / size;
  }
  // With both parts exchanged, the same transform works backwards.
  transform(im, re);
  return [re, im].map((channel) => Float32Array.from(channel.subarray(0, length)));
}

/** Adds the room's echo to a short sound, on one channel. */
export const inRoom = (sound, share = 0.2, fall = 0.8) => mix([0, sound], [0, echo(sound, fall)[0], share]);

/** The room's echo of a single clap, with the same energy for all rooms. */
function walls(fall, seed) {
  const random = chance(seed);
  const answer = silence(fall);
  let low = 0;
  let bass = 0;
  let energy = 0;
  for (let i = 0; i < answer.length; i++) {
    const time = i / RATE;
    const brightness = 1200 + 5000 * 10 ** ((-4 * time) / fall);
    low += (1 - Math.exp((-2 * Math.PI * brightness) / RATE)) * (2 * random() - 1 - low);
    bass += (1 - Math.exp((-2 * Math.PI * 250) / RATE)) * (low - bass);
    answer[i] = (low - bass) * 10 ** ((-3 * time) / fall);
    energy += answer[i] ** 2;
  }
  return fade(answer, 0.015, 0.1).map((sample) => sample / Math.sqrt(energy));
}

/** Fourier transform in place; the length is a power of two. */
function transform(re, im) {
  const size = re.length;
  for (let i = 1, j = 0; i < size; i++) {
    let bit = size >> 1;
    for (; j & bit; bit >>= 1) j ^= bit;
    j ^= bit;
    if (i >= j) continue;
    [re[i], re[j]] = [re[j], re[i]];
    [im[i], im[j]] = [im[j], im[i]];
  }
  const turns = size / 2;
  const cos = Float64Array.from({ length: turns }, (_, i) => Math.cos((Math.PI * i) / turns));
  const sin = Float64Array.from({ length: turns }, (_, i) => -Math.sin((Math.PI * i) / turns));
  for (let half = 1; half < size; half *= 2)
    for (let start = 0; start < size; start += 2 * half)
      for (let k = 0; k < half; k++) {
        const [a, b, turn] = [start + k, start + k + half, (k * turns) / half];
        const real = re[b] * cos[turn] - im[b] * sin[turn];
        const imaginary = re[b] * sin[turn] + im[b] * cos[turn];
        re[b] = re[a] - real;
        im[b] = im[a] - imaginary;
        re[a] += real;
        im[a] += imaginary;
      }
}
