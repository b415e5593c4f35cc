import banner from '@/assets/illustrations/DailyChallengeBannerIllustration.svg';
import { JourneyManager } from '@/data/JourneyManager';
import { CONTINENTS } from '@/kit/continents';
import { loadImage } from '@/platform/images';
import { TILES } from './homeTiles';

/** Loads the pictures while a new player enters a name, so that the home view appears complete. */
export function loadHomePictures(): void {
  const journey = CONTINENTS[JourneyManager.getContinent()]?.illustration;
  const tiles = TILES.map(({ illustration }) => illustration);
  for (const picture of [banner, journey, ...tiles]) if (picture) void loadImage(picture, { keep: true });
}
