import { now } from './clock';
import { fetchPackaged } from './files/packaged';
import { whenIdle } from './idle';
import { loudspeaker } from './sound/loudspeaker';

export interface SoundOptions {
  /** Goes round between these two moments, in seconds, until it is stopped. */
  loop?: { start: number; end: number };
  /** Samples a second to keep in memory; the device's own when none is given. */
  sampleRate?: number;
  /** The sound can't be loaded or played and stays silent. */
  onError: (error: unknown) => void;
}

/** Tells whether the sound was heard to its end. */
type OnEnd = (finished: boolean) => void;

interface Voice {
  source: AudioBufferSourceNode;
  gain: GainNode;
  /** Time of the context at which the beginning of the sound would have been heard. */
  begun: number;
}

/** An effect that would come later than this after its cause isn't played at all, ms. */
const LATEST = 500;

/** How gently a sound is cut off or changes its volume, s. */
const SOFTLY = 0.012;

/** How gently it goes on in its middle, s. */
const VERY_SOFTLY = 0.15;

/**
 * A packaged sound. It is loaded after the player's first touch, before which browsers keep silent, and lies decoded in
 * memory for as long as somebody holds it. Two of the same file may overlap, one never overlaps itself.
 */
export class Sound {
  /** Sounds are decoded one after the other. */
  private static lastLoad: Promise<unknown> = Promise.resolve();

  private loading: Promise<void> | null = null;
  private buffer: AudioBuffer | null = null;
  private voice: Voice | null = null;
  private volume = 1;
  /** Where to go on, in seconds. */
  private position = 0;
  /** Tells a start that had to wait whether it is still wanted. */
  private order = 0;

  constructor(
    private readonly path: string,
    private readonly options: SoundOptions,
  ) {
    // The first touch wants something else than sounds that nobody has asked for yet.
    Sound.lastLoad = Sound.lastLoad
      .then(() => loudspeaker.opened)
      .then(whenIdle)
      .then(() => this.load());
  }

  /** From 0 to 1. */
  setVolume(volume: number): void {
    this.volume = volume;
    this.voice?.gain.gain.setTargetAtTime(volume, this.voice.gain.context.currentTime, SOFTLY);
  }

  /** From the beginning; what still sounds of it is cut off. */
  play(onEnd?: OnEnd): void {
    this.stop();
    this.resume(onEnd);
  }

  pause(): void {
    if (this.voice) this.position = this.getPosition(this.voice);
    this.silence();
  }

  /** Goes on where it was paused. An effect that can't be heard at once is dropped, a loop waits until it can. */
  resume(onEnd?: OnEnd): void {
    if (this.voice) return;
    const { running } = loudspeaker;
    if (running && this.buffer) this.tryToStart(running, this.buffer, onEnd);
    else this.startLater(onEnd);
  }

  stop(): void {
    this.silence();
    this.position = 0;
  }

  private load(): Promise<void> {
    const { path, options } = this;
    this.loading ??= loudspeaker.opened
      .then((context) => decode(path, context, options.sampleRate))
      .then((buffer) => {
        this.buffer = buffer;
      })
      .catch(options.onError);
    return this.loading;
  }

  private async startLater(onEnd?: OnEnd) {
    const order = ++this.order;
    const asked = now();
    const [context] = await Promise.all([loudspeaker.wake(), this.load()]);
    const isLate = !this.options.loop && now() - asked > LATEST;
    if (this.buffer && !isLate && order === this.order) this.tryToStart(context, this.buffer, onEnd);
    else onEnd?.(false);
  }

  /** Whoever asks for a sound has better things to do than to look after its errors. */
  private tryToStart(context: AudioContext, buffer: AudioBuffer, onEnd?: OnEnd) {
    try {
      this.start(context, buffer, onEnd);
    } catch (error) {
      this.options.onError(error);
      onEnd?.(false);
    }
  }

  private start(context: AudioContext, buffer: AudioBuffer, onEnd?: OnEnd) {
    const { position, options } = this;
    const time = context.currentTime;
    const gain = new GainNode(context, { gain: position > 0 ? 0 : this.volume });
    gain.gain.setTargetAtTime(this.volume, time, VERY_SOFTLY);
    const source = new AudioBufferSourceNode(context, {
      buffer,
      loop: !!options.loop,
      loopStart: options.loop?.start,
      loopEnd: options.loop?.end,
    });
    source.connect(gain).connect(context.destination);
    const voice = { source, gain, begun: time - position };
    source.addEventListener('ended', () => {
      gain.disconnect();
      const finished = this.voice === voice;
      if (finished) this.voice = null;
      onEnd?.(finished);
    });
    loudspeaker.follow(source);
    source.start(time, position);
    this.voice = voice;
  }

  private silence() {
    this.order++;
    if (!this.voice) return;
    const { source, gain } = this.voice;
    const time = gain.context.currentTime;
    this.voice = null;
    gain.gain.setTargetAtTime(0, time, SOFTLY);
    source.stop(time + 6 * SOFTLY);
  }

  private getPosition({ gain, begun }: Voice): number {
    const passed = gain.context.currentTime - begun;
    const { loop } = this.options;
    if (!loop || passed < loop.end) return passed;
    return loop.start + ((passed - loop.start) % (loop.end - loop.start));
  }
}

async function decode(path: string, context: AudioContext, sampleRate = context.sampleRate) {
  const bytes = await fetchPackaged(path);
  // What decodes also decides on the rate.
  return new OfflineAudioContext(1, 1, sampleRate).decodeAudioData(bytes);
}
