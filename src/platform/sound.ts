import { deviceTime } from './clock';
import { fetchPackaged } from './files/packaged';
import { whenIdle } from './idle';
import { loudspeaker } from './sound/loudspeaker';

export interface SoundOptions {
  /** Repeats the part between these two times, in seconds, until the sound is stopped. */
  loop?: { start: number; end: number };
  /** The sample rate in memory; by default that of the device. */
  sampleRate?: number;
  /** Called when the sound can't be loaded or played. */
  onError: (error: unknown) => void;
}

/** `finished` tells whether the sound was played to its end. */
type OnEnd = (finished: boolean) => void;

interface Voice {
  source: AudioBufferSourceNode;
  gain: GainNode;
  /** When the sound would have started if it had been played from its beginning, in the time of the audio context. */
  begun: number;
}

/** A sound effect that would start later than this isn't played, ms. */
const LATEST = 500;

/** How long it takes to fade out or to change the volume, s. */
const SOFTLY = 0.012;

/** How long it takes to fade in when a sound continues in its middle, s. */
const VERY_SOFTLY = 0.15;

/**
 * A packaged sound. It is loaded after the player's first touch, because browsers are silent before that, and stays
 * decoded in memory. One sound can't overlap itself; use two for that.
 */
export class Sound {
  /** The last sound to be decoded. The next one waits for it. */
  private static lastLoad: Promise<unknown> = Promise.resolve();

  private loading: Promise<void> | null = null;
  private buffer: AudioBuffer | null = null;
  private voice: Voice | null = null;
  private volume = 1;
  /** Where the sound continues after a pause, in seconds. */
  private position = 0;
  /** Counts starts and stops, so that a start that had to wait knows whether it is still wanted. */
  private order = 0;

  constructor(
    private readonly path: string,
    private readonly options: SoundOptions,
  ) {
    // Sounds load when the page is idle, so that they don't delay the response to the first touch.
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

  /** Plays the sound from its beginning. If it is still playing, it is cut off. */
  play(onEnd?: OnEnd): void {
    this.stop();
    this.resume(onEnd);
  }

  pause(): void {
    if (this.voice) this.position = this.getPosition(this.voice);
    this.silence();
  }

  /** Continues after a pause. If the sound can't start at once, a loop waits and an effect is dropped. */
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
    const asked = deviceTime();
    const [context] = await Promise.all([loudspeaker.wake(), this.load()]);
    const isLate = !this.options.loop && deviceTime() - asked > LATEST;
    if (this.buffer && !isLate && order === this.order) this.tryToStart(context, this.buffer, onEnd);
    else onEnd?.(false);
  }

  /** Errors are reported here, so callers needn't handle them. */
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

/** Gets the device's audio ready, so that the first touch needn't wait for it. */
export const prepareSound = () => loudspeaker.prepare();

async function decode(path: string, context: AudioContext, sampleRate = context.sampleRate) {
  const bytes = await fetchPackaged(path);
  // This context decodes the sound to the wanted sample rate.
  return new OfflineAudioContext(1, 1, sampleRate).decodeAudioData(bytes);
}
