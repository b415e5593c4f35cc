import { SettingsManager } from '@/core/settings/SettingsManager';
import type { Cloud } from '@/platform/cloud';

/** Loads the cloud's code when it is first needed, and gives the cloud. */
export async function openCloud(): Promise<Cloud> {
  const { cloud, setCloudAddress } = await import('@/platform/cloud');
  setCloudAddress(SettingsManager.getServerAddress());
  return cloud;
}
