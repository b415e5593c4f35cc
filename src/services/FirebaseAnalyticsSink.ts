import type { AnalyticsEvent } from '@shared/records/analytics';
import { batchText } from '@shared/rules/analytics';
import { md5 } from 'js-md5';
import { deployment } from '@/core/build/deployment';
import { DeviceUtils } from '@/core/DeviceUtils';
import { AppSettings } from '@/core/settings/AppSettings';
import { keyValueStore } from '@/platform/keyValueStore';
import { Logger } from '@/platform/logger';
import { isTimerRunning, startInterval } from '@/platform/timers';
import { declinesTracking } from '@/platform/tracking';
import { openCloud } from './openCloud';
import { PrivacyManager } from './PrivacyManager';

const KEY = '@analytics_buffer';
const TIMER = 'ANALYTICS_BACKSTOP';
/** Events are sent when there are so many. */
const ENOUGH = 30;
/** Without a network only so many of the newest events are kept. */
const MOST = 500;
/** The longest time until events are sent, ms. */
const BACKSTOP = 60_000;

/** Events of children aren't recorded, nor of players who have declined in the app or in their browser. */
const mayCount = () =>
  AppSettings.getAnalyticsOn() && !declinesTracking() && PrivacyManager.getIsChild() !== true;

/** Stores events, so that they survive restarts, and sends them in batches. Errors never reach the caller. */
class Sink {
  private events: AnalyticsEvent[] = [];
  private isSending = false;
  /** False until the events of earlier runs have been read. Storing before that would overwrite them. */
  private isRestored = false;
  private isWriting = false;

  async init(): Promise<void> {
    try {
      const stored: unknown = JSON.parse((await keyValueStore.read(KEY)) ?? '[]');
      if (Array.isArray(stored)) this.events = [...stored, ...this.events].slice(-MOST);
      this.isRestored = true;
      this.persistSoon();
      this.startBackstop();
      await this.flush();
    } catch (error) {
      this.isRestored = true;
      Logger.warn('[ANALYTICS] not restored', error);
    }
  }

  enqueue(event: AnalyticsEvent): void {
    if (!mayCount()) return;
    this.startBackstop();
    this.events = [...this.events, event].slice(-MOST);
    this.persistSoon();
    if (this.events.length >= ENOUGH) void this.flush();
  }

  async flush(): Promise<void> {
    if (!mayCount()) this.forget();
    if (this.isSending || this.events.length === 0) return;
    this.isSending = true;
    const events = this.events;
    try {
      const batch = {
        events,
        userId: AppSettings.getAnalyticsUserID(),
        sessionNumber: AppSettings.getStartCounter(),
        appVersion: DeviceUtils.getAppVersion(),
      };
      const hash = md5(batchText(batch) + deployment.analyticsSecret);
      await (await openCloud()).call('ingestAnalytics', { ...batch, hash });
      this.events = this.events.filter((event) => !events.includes(event));
      this.persistSoon();
    } catch (error) {
      Logger.warn('[ANALYTICS] not sent', error);
    } finally {
      this.isSending = false;
    }
  }

  private forget(): void {
    if (this.events.length === 0) return;
    this.events = [];
    this.persistSoon();
  }

  startBackstop(): void {
    if (!isTimerRunning(TIMER)) startInterval(TIMER, BACKSTOP, () => void this.flush());
  }

  /** Stores all events of the same moment together. */
  private persistSoon(): void {
    if (this.isWriting || !this.isRestored) return;
    this.isWriting = true;
    queueMicrotask(() => {
      this.isWriting = false;
      keyValueStore
        .write(KEY, JSON.stringify(this.events))
        .catch((error) => Logger.warn('[ANALYTICS] not stored', error));
    });
  }
}

export const FirebaseAnalyticsSink = new Sink();
