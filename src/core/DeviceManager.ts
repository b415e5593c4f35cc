import { now } from '@/platform/clock';
import { DeviceUtils } from './DeviceUtils';

const seconds = () => Math.floor(now() / 1000);

/** Knows when the app started. */
class DeviceKeeper {
  /** Seconds since 1970. */
  private startTime: number | null = null;

  getInstance(): this {
    return this;
  }

  /** Only the first call does anything. It takes the store's dispatch like all managers, but doesn't need it. */
  async initialize(_dispatch?: unknown): Promise<true> {
    this.startTime ??= seconds();
    return true;
  }

  /** Seconds since the start. */
  getRunningTime(): number {
    return this.startTime === null ? 0 : seconds() - this.startTime;
  }

  getDeviceResource<T>(phone: T, tablet: T): T {
    return DeviceUtils.isTablet() ? tablet : phone;
  }

  /** Does nothing, because the game doesn't vibrate. */
  vibrate(): void {}
}

export const DeviceManager = new DeviceKeeper();
