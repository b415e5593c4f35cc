// Runs in the browser, for sound.spec.ts.
import { AudioManager } from '@/core/AudioManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { MUSIC, SOUND_FILES, type SoundKey } from '@/core/soundFiles';

/** Measures what the app sends to the loudspeaker. */
let ear: AnalyserNode | undefined;
const { connect } = AudioNode.prototype;
Object.defineProperty(AudioNode.prototype, 'connect', {
  value(this: AudioNode, target: AudioNode) {
    if (target instanceof AudioDestinationNode) {
      ear ??= new AnalyserNode(target.context, { fftSize: 2048 });
      Reflect.apply(connect, this, [ear]);
    }
    return Reflect.apply(connect, this, [target]);
  },
});

/** Starts the sound as the app does, with music. */
export function start(): void {
  AppSettings.setBackgroundSoundOn(true);
  AudioManager.initialize();
}

export const play = (key: SoundKey) => AudioManager.playSound(key);
export const stopMusic = () => AudioManager.stopSoundtrack();

/** Returns the strongest signal within some time, from 0 to 1. */
export async function measureLoudness(ms: number): Promise<number> {
  let strongest = 0;
  for (const end = performance.now() + ms; performance.now() < end; ) {
    await new Promise((resolve) => setTimeout(resolve, 20));
    const samples = new Float32Array(2048);
    ear?.getFloatTimeDomainData(samples);
    strongest = Math.max(strongest, loudest(samples));
  }
  return strongest;
}

const loudest = (samples: Float32Array) =>
  samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

async function decode(file: string, sampleRate = 48_000) {
  const response = await fetch(`/sounds/${file}`);
  return new OfflineAudioContext(1, 1, sampleRate).decodeAudioData(await response.arrayBuffer());
}

/** Lists the files that can't be decoded, are silent, or begin or end with a click. */
export async function findBadFiles(): Promise<string[]> {
  const bad: string[] = [];
  for (const file of Object.values(SOUND_FILES)) {
    const samples = await decode(file)
      .then((buffer) => buffer.getChannelData(0))
      .catch(() => null);
    const loud = samples ? loudest(samples) : 0;
    const edges = samples ? loudest(Float32Array.of(...samples.slice(0, 8), ...samples.slice(-8))) : 1;
    if (loud < 0.02 || loud > 0.99 || edges > 0.1 * loud) bad.push(`${file}: ${loud}, ${edges}`);
  }
  return bad;
}

/** Measures the jump where the music's loop returns to its start, as a fraction of its loudness. */
export async function measureSeam(): Promise<number> {
  const { loop, sampleRate } = MUSIC;
  const samples = (await decode(SOUND_FILES.SOUNDTRACK, sampleRate)).getChannelData(0);
  const after = (seconds: number) => samples.subarray(seconds * sampleRate, (seconds + 0.5) * sampleRate);
  const [turned, continued] = [after(loop.start), after(loop.end)];
  return loudest(continued.map((sample, at) => sample - (turned[at] ?? 0))) / loudest(continued);
}
