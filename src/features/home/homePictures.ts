import banner from '@/assets/illustrations/DailyChallengeBannerIllustration.svg';
import { JourneyManager } from '@/data/JourneyManager';
import { CONTINENTS } from '@/kit/continents';
import { loadImage } from '@/platform/images';
import { TILES } from './homeTiles';

/** While a new player gives a name there is time for them: the home view then stands at once. */
export function loadHomePictures(): void {
  const journey = CONTINENTS[JourneyManager.getContinent()]?.illustration;
  const tiles = TILES.map(({ illustration }) => illustration);
  for (const picture of [banner, journey, ...tiles]) if (picture) void loadImage(picture, { keep: true });
}
