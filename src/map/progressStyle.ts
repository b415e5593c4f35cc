import { CategoryTypes, GameMode, MapType } from '@/core/enumerations';
import { MapUtils } from '@/core/geo/MapUtils';
import { staticData } from '@/core/look/staticData';
import { styleUtils } from '@/core/look/styleUtils';
import type { MapLayer } from './MapLayer';
import { type Layers, StyleLayers, stack } from './StyleLayers';

const UNPLAYED = staticData.getColorForBracket(0);

/** The map of the dashboard, which colours only what the player has learnt or played. */
export function getDashboardLayers(map: StyleLayers): MapLayer[] {
  const land = MapUtils.getAdjustedColor(UNPLAYED, map.mapTheme.settings.showHillshade);
  return getProgressLayers(map, land, getScores(map));
}

/** The map of a finished round, which colours only the places that were asked for. */
export function getResultsLayers(map: StyleLayers): MapLayer[] {
  return getProgressLayers(map, UNPLAYED, [
    map.getResultsCountries(),
    map.getResultsStates(),
    map.getResultsMountains(),
    map.getResultsMarine(),
    map.getResultsCustom(),
  ]);
}

function getProgressLayers(map: StyleLayers, land: string, progress: Layers): MapLayer[] {
  return stack(
    map.getBackground(),
    map.getBathymetry(),
    StyleLayers.getCountryBase(styleUtils.lighten(land, 20)),
    getRegionLayers(map, land, styleUtils.lighten(land, 10)),
    progress,
    map.mapTheme.settings.showHillshade && StyleLayers.getRaster(),
  );
}

function getRegionLayers(map: StyleLayers, land: string, line: string): Layers {
  if (map.getADM0_A3()) return getCountryLayers(map, land, line);
  const hasMountains = map.categoryType === CategoryTypes.MOUNTAINS;
  const [opacity, width] = getStrength(map);
  const isWorldOfPlaces = map.mapType === MapType.WORLD && map.categoryType !== CategoryTypes.COUNTRIES;
  const filters = isWorldOfPlaces ? null : map.getCountryLayerFilters(false);
  return [
    hasMountains && map.getMountainsFill(land),
    map.getCountryFill(land, opacity, filters),
    map.getCountryOutlines(line, width, filters),
  ];
}

/** On maps of mountains or seas the countries are paler. */
function getStrength({ categoryType, mapType, mode }: StyleLayers): [opacity: number, lineWidth: number] {
  if (categoryType === CategoryTypes.MOUNTAINS) return [0.5, 0.5];
  if (categoryType !== CategoryTypes.MARINE || mapType !== MapType.WORLD) return [1, 1];
  return mode === 'dashboard' ? [0.1, 0] : [0.5, 0.5];
}

/** One country with its states or regions. */
function getCountryLayers(map: StyleLayers, land: string, line: string): Layers {
  const hasStates = map.categoryType === CategoryTypes.STATES || map.categoryType === CategoryTypes.CUSTOM;
  const lineOpacity = hasStates ? 1 : 0.3;
  const customLayer = map.getCustomLayer();
  if (customLayer) {
    return [
      map.getCustomOutlines('#000', 1, customLayer, 4, true),
      StyleLayers.getCustomFill(land, customLayer),
      map.getCustomOutlines(line, lineOpacity, customLayer),
    ];
  }
  return [
    map.getSingleCountryFill(land, false),
    map.getOwnStateFill(land),
    map.getOwnStateOutlines(line, lineOpacity),
  ];
}

const LEARN_SCORES: Readonly<Record<string, ((map: StyleLayers) => MapLayer[]) | undefined>> = {
  [CategoryTypes.COUNTRIES]: (map) => map.getLearnCountries(),
  [CategoryTypes.MOUNTAINS]: (map) => map.getLearnMountains(),
  [CategoryTypes.STATES]: (map) => map.getLearnStates(),
  [CategoryTypes.MARINE]: (map) => map.getLearnMarine(),
  [CategoryTypes.CUSTOM]: (map) => map.getLearnCustom(),
};
const PLAY_SCORES: typeof LEARN_SCORES = {
  [CategoryTypes.COUNTRIES]: (map) => map.getPlayCountries(),
  [CategoryTypes.MOUNTAINS]: (map) => map.getPlayMountains(),
  [CategoryTypes.STATES]: (map) => map.getPlayStates(),
  [CategoryTypes.MARINE]: (map) => map.getPlayMarine(),
  [CategoryTypes.CUSTOM]: (map) => map.getPlayCustom(),
};

/** Online games show no scores here. */
function getScores(map: StyleLayers): Layers {
  const isPlay = map.gameMode === GameMode.PLAY || map.gameMode === GameMode.LOCAL_MULTIPLAYER;
  const scores = map.gameMode === GameMode.LEARN ? LEARN_SCORES : isPlay ? PLAY_SCORES : {};
  return scores[map.categoryType]?.(map) ?? null;
}
