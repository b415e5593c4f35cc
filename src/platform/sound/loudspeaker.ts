import { getAppState, onAppStateChange } from '../appState';
import { Logger } from '../logger';
import { startTimer, stopTimer } from '../timers';

declare global {
  interface Navigator {
    /** Safari's setting for how the page's sounds mix with those of other apps. */
    audioSession?: { type: string };
  }
}

/** Browsers allow sounds after one of these events. */
const TOUCHES = ['pointerup', 'touchend', 'click', 'keydown'];

/** The audio output stays on for so long after a sound, because starting it takes a moment, ms. */
const REST_AFTER = 30_000;

/**
 * The device's audio output. It opens at the player's first touch and is switched off while nothing plays or the app is
 * hidden.
 */
class Loudspeaker {
  /** Resolves at the first touch. Sounds needn't be loaded earlier. */
  readonly opened: Promise<AudioContext>;
  private prepared: AudioContext | null = null;
  /** The prepared context, from the first touch on. Browsers start none before that. */
  private context: AudioContext | null = null;
  private open: (context: AudioContext) => void = () => {};
  private waiting: ((context: AudioContext) => void)[] = [];
  private sounding = 0;
  private hasRun = false;

  constructor() {
    this.opened = new Promise((resolve) => {
      this.open = resolve;
    });
    if (typeof AudioContext === 'undefined') return;
    for (const touch of TOUCHES) addEventListener(touch, this.touched, { capture: true, passive: true });
    onAppStateChange(() => (getAppState() === 'active' ? this.wakeIfNeeded() : this.rest()));
  }

  /** The audio context if it can play now, otherwise null. */
  get running(): AudioContext | null {
    return this.context?.state === 'running' ? this.context : null;
  }

  /** Resolves when sounds can be played. */
  wake(): Promise<AudioContext> {
    const { running } = this;
    if (running) return Promise.resolve(running);
    return new Promise((resolve) => {
      this.waiting.push(resolve);
      this.wakeIfNeeded();
    });
  }

  /** Keeps the output on until the source has ended. */
  follow(source: AudioScheduledSourceNode): void {
    this.sounding++;
    stopTimer('LOUDSPEAKER_REST');
    source.addEventListener('ended', () => {
      this.sounding--;
      this.restSoon();
    });
  }

  /** Creates the audio context, which can hold up the page for a tenth of a second, before a touch has to wait for it. */
  readonly prepare = () => {
    if (typeof AudioContext === 'undefined') return;
    try {
      this.prepared ??= this.createContext();
    } catch (error) {
      Logger.warn('[AUDIO] no way to the loudspeaker', error);
    }
  };

  private readonly touched = () => {
    this.prepare();
    if (!this.prepared) return;
    this.context = this.prepared;
    this.open(this.context);
    // Some browsers only accept the first start during a touch.
    if (this.hasRun) this.wakeIfNeeded();
    else this.start(this.context);
  };

  private createContext(): AudioContext {
    // Other apps continue to play, and the device's mute switch also silences the game.
    if (navigator.audioSession) navigator.audioSession.type = 'ambient';
    const context = new AudioContext();
    context.addEventListener('statechange', () => this.stateChanged(context));
    return context;
  }

  private stateChanged(context: AudioContext) {
    // The player may have returned, or a sound may have begun, while the output was still being switched off.
    if (context.state === 'suspended') this.wakeIfNeeded();
    if (context.state !== 'running') return;
    this.hasRun = true;
    const { waiting } = this;
    this.waiting = [];
    for (const resolve of waiting) resolve(context);
    this.restSoon();
  }

  private wakeIfNeeded() {
    const isNeeded = this.sounding > 0 || this.waiting.length > 0;
    if (this.context && !this.running && isNeeded && getAppState() === 'active') this.start(this.context);
  }

  private start(context: AudioContext) {
    context.resume().catch((error) => Logger.warn('[AUDIO] the loudspeaker stays closed', error));
  }

  private restSoon() {
    if (this.sounding === 0) startTimer('LOUDSPEAKER_REST', REST_AFTER, () => this.rest());
  }

  private rest() {
    this.context?.suspend().catch((error) => Logger.warn('[AUDIO] the loudspeaker stays open', error));
  }
}

export const loudspeaker = new Loudspeaker();
