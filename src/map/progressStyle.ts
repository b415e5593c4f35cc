import { CategoryTypes, GameMode, MapType, ResultStatus } from '@/core/enumerations';
import { MapUtils } from '@/core/geo/MapUtils';
import { staticData } from '@/core/look/staticData';
import { styleUtils } from '@/core/look/styleUtils';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getAreas } from './gameStyle';
import { MapLayer } from './MapLayer';
import type { ResultsLocation } from './ResultsLocation';
import { type Layers, StyleLayers, stack } from './StyleLayers';

const UNPLAYED = staticData.getColorForBracket(0);
/** Darkens the water, so that seas still look like seas. */
const UNPLAYED_SEA = 'rgba(14, 62, 110, 0.45)';

/**
 * The map of the dashboard, which colours only what the player has learnt or played. What a round draws is there too, but
 * invisible. So a round only changes colours when it starts, and the map needn't compute its tiles again.
 */
export function getDashboardLayers(map: StyleLayers): MapLayer[] {
  const land = MapUtils.getAdjustedColor(UNPLAYED, map.mapTheme.settings.showHillshade);
  return getProgressLayers(map, land, [getAreas(map).map(hide), getScores(map)]);
}

function hide(layer: MapLayer): MapLayer {
  layer.id = `hidden ${layer.id}`;
  Object.assign(layer.paint ?? {}, { [`${layer.type}Opacity`]: 0 });
  return layer;
}

/** The map of a finished round, which colours only the places that were asked for. */
export function getResultsLayers(map: StyleLayers, results: readonly ResultsLocation[]): MapLayer[] {
  return getProgressLayers(map, UNPLAYED, getResults(results));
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
  const filters = map.getCountryLayerFilters(false);
  return [
    hasMountains && map.getMountainsFill(land),
    map.categoryType === CategoryTypes.MARINE &&
      map.getMarineFill(map.mode === 'dashboard' ? UNPLAYED_SEA : 'transparent'),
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
    map.getCountryFill(land, 1, map.getCountryLayerFilters(false)),
    map.getOwnStateFill(land),
    map.getOwnStateOutlines(line, lineOpacity),
    map.getOtherStateFill(styleUtils.lighten(land, 20)),
  ];
}

/** The colours of a mode's scores. Online games show none. */
const SCORE_COLORS: Partial<Record<GameMode, (location: QVStaticLocation) => string>> = {
  [GameMode.LEARN]: (location) => location.getCombinedScoreColor(),
  [GameMode.PLAY]: (location) => location.getDistanceScoreColor(),
  [GameMode.LOCAL_MULTIPLAYER]: (location) => location.getDistanceScoreColor(),
};

/** Places without a score keep the colour of the map. */
function getScores({ gameMode, qvStaticCategory: category, mapType }: StyleLayers): Layers {
  const getColor = gameMode !== null && SCORE_COLORS[gameMode];
  if (!getColor || !category || category.isPlaceCategory) return null;
  const places = category.locations.map((location) => ({ location, mapType, color: getColor(location) }));
  return MapLayer.getAreaFills(places.filter(({ color }) => color !== UNPLAYED));
}

function getResults(results: readonly ResultsLocation[]): Layers {
  const answered = results.filter(({ resultStatus }) => resultStatus !== ResultStatus.NO_RESULT);
  return MapLayer.getAreaFills(
    answered.map(({ location, category, resultStatus }) => ({
      location,
      mapType: category?.mapType ?? MapType.WORLD,
      color: staticData.getColorForResultStatus(resultStatus),
    })),
  );
}
