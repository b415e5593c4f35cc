import borderHopIllustration from '@/assets/illustrations/BorderHopIllustration.svg';
import landmarkIllustration from '@/assets/illustrations/LandmarkIllustration.svg';
import learnIllustration from '@/assets/illustrations/LearnModeIllustration.svg';
import matchPointIllustration from '@/assets/illustrations/MatchPointIllustration.svg';
import onlineIllustration from '@/assets/illustrations/OnlineModeIllustration.svg';
import playIllustration from '@/assets/illustrations/PlayModeIllustration.svg';
import silhouetteIllustration from '@/assets/illustrations/SilhouetteIllustration.svg';
import theLinkIllustration from '@/assets/illustrations/TheLinkIllustration.svg';
import { DashboardModes, GameMode } from '@/core/enumerations';
import type { RouteName } from '@/core/routes';
import { isBorderGraphUsable } from '@/data/worldGraph';
import type { Gradient } from '@/kit/RadialTileBackground';
import type { TextKey } from '@/localisation/localizedString';

/** A screen, or the categories with a game mode. */
type Destination =
  { type: 'route'; route: RouteName } | { type: 'dashboard'; mode: DashboardModes; gameMode: GameMode };

export interface HomeTile {
  /** Stored together with the time when the tile was last used. */
  id: string;
  titleKey: TextKey;
  illustration: string;
  gradient: Gradient;
  destination: Destination;
}

const when = (isPossible: boolean, tile: HomeTile) => (isPossible ? [tile] : []);

/** The tiles in the order in which a new player sees them. */
export const TILES: readonly HomeTile[] = [
  {
    id: 'learn',
    titleKey: 'home_tile_learn',
    illustration: learnIllustration,
    gradient: { center: '#62B0DC', mid: '#39577A', edge: '#2C4664', cx: 0.5, cy: 0.36 },
    destination: { type: 'dashboard', mode: DashboardModes.CATEGORIES, gameMode: GameMode.LEARN },
  },
  {
    id: 'landmark',
    titleKey: 'home_tile_landmark',
    illustration: landmarkIllustration,
    gradient: { center: '#E2AAD4', mid: '#B074D2', edge: '#5836AE', cx: 0.5, cy: 0.6, midStop: 0.45 },
    destination: { type: 'route', route: 'LandmarkImageChallenge' },
  },
  ...when(isBorderGraphUsable(), {
    id: 'borderhop',
    titleKey: 'home_tile_borderhop',
    illustration: borderHopIllustration,
    gradient: { center: '#9FE3D0', mid: '#4FB39A', edge: '#1F6B5E', cx: 0.5, cy: 0.6, midStop: 0.45 },
    destination: { type: 'route', route: 'BorderHop' },
  }),
  {
    id: 'matchpoint',
    titleKey: 'home_tile_matchpoint',
    illustration: matchPointIllustration,
    gradient: { center: '#FFD59E', mid: '#F0A44B', edge: '#B96A17', cx: 0.5, cy: 0.6, midStop: 0.45 },
    destination: { type: 'route', route: 'MatchPoint' },
  },
  {
    id: 'link',
    titleKey: 'home_tile_thelink',
    illustration: theLinkIllustration,
    gradient: { center: '#A7C7FF', mid: '#5A83E8', edge: '#2A47B5', cx: 0.5, cy: 0.6, midStop: 0.45 },
    destination: { type: 'route', route: 'TheLink' },
  },
  {
    id: 'silhouette',
    titleKey: 'home_tile_silhouette',
    illustration: silhouetteIllustration,
    gradient: { center: '#FFC4A3', mid: '#E8835A', edge: '#B5482A', cx: 0.5, cy: 0.6, midStop: 0.45 },
    destination: { type: 'route', route: 'Reveal' },
  },
  {
    id: 'online',
    titleKey: 'home_tile_online',
    illustration: onlineIllustration,
    gradient: { center: '#7E94E2', mid: '#39577A', edge: '#2C4664', cx: 0.5, cy: 0.36 },
    destination: { type: 'dashboard', mode: DashboardModes.CATEGORIES, gameMode: GameMode.MULTIPLAYER },
  },
  {
    id: 'play',
    titleKey: 'home_tile_play',
    illustration: playIllustration,
    gradient: { center: '#6FA6E4', mid: '#39577A', edge: '#2C4664', cx: 0.5, cy: 0.36 },
    destination: { type: 'dashboard', mode: DashboardModes.CATEGORIES, gameMode: GameMode.PLAY },
  },
];

/** Sorts the tiles by their last use. Unused ones keep their order at the end. */
export function orderTiles<Tile extends { id: string }>(
  tiles: readonly Tile[],
  lastUsed: Readonly<Record<string, number>> | null,
): Tile[] {
  const timeOf = ({ id }: Tile) => lastUsed?.[id] ?? 0;
  return [...tiles].sort((a, b) => timeOf(b) - timeOf(a));
}
