import learnIllustration from '@/assets/illustrations/LearnModeIllustration.svg';
import playIllustration from '@/assets/illustrations/PlayModeIllustration.svg';
import { DashboardModes, GameMode } from '@/core/enumerations';
import type { RouteName } from '@/core/routes';
import type { TextKey } from '@/localisation/localizedString';
import type { Gradient } from './RadialTileBackground';

/** Leads to a screen of its own, or to the categories with a game mode. */
type Destination =
  { type: 'route'; route: RouteName } | { type: 'dashboard'; mode: DashboardModes; gameMode: GameMode };

export interface HomeTile {
  /** Stored with the time of its last use. */
  id: string;
  titleKey: TextKey;
  illustration: string;
  gradient: Gradient;
  destination: Destination;
}

/** The ways to play, in the order in which a new player sees them. */
export const TILES: readonly HomeTile[] = [
  {
    id: 'learn',
    titleKey: 'home_tile_learn',
    illustration: learnIllustration,
    gradient: { center: '#62B0DC', mid: '#39577A', edge: '#2C4664', cx: 0.5, cy: 0.36 },
    destination: { type: 'dashboard', mode: DashboardModes.CATEGORIES, gameMode: GameMode.LEARN },
  },
  {
    id: 'play',
    titleKey: 'home_tile_play',
    illustration: playIllustration,
    gradient: { center: '#6FA6E4', mid: '#39577A', edge: '#2C4664', cx: 0.5, cy: 0.36 },
    destination: { type: 'dashboard', mode: DashboardModes.CATEGORIES, gameMode: GameMode.PLAY },
  },
];

/** The tile used last comes first; those never used stay in their order behind. */
export function orderTiles<Tile extends { id: string }>(
  tiles: readonly Tile[],
  lastUsed: Readonly<Record<string, number>> | null,
): Tile[] {
  const timeOf = ({ id }: Tile) => lastUsed?.[id] ?? 0;
  return [...tiles].sort((a, b) => timeOf(b) - timeOf(a));
}
