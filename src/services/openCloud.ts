import { AppConstants } from '@/core/build/AppConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import type { Cloud } from '@/platform/cloud';

/** The cloud of this build. Its code loads when somebody first needs it. */
export async function openCloud(): Promise<Cloud> {
  const { cloud, setCloudAddress } = await import('@/platform/cloud');
  const { RELEASE, TESTING } = SettingsManager.getConfiguration().API;
  setCloudAddress(AppConstants.isVariant('RELEASE') ? RELEASE : TESTING);
  return cloud;
}
