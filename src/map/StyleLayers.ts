import { CategoryTypes, type GameMode, MapType, MapVersion } from '@/core/enumerations';
import { type AreaSource, MapConstants } from '@/core/geo/MapConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { MapSettings, type MapTheme } from '@/core/settings/MapSettings';
import type { MapFeatureProperties } from '@/data/static/featureLocation';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { buildLayer, MapLayer } from './MapLayer';
import type { Expression } from './MapPaint';

export type StyleKind = 'game' | 'dashboard' | 'results';
/** A layer, several or none. */
export type Layers = MapLayer | readonly Layers[] | null | false;

/** One list of all layers, bottom to top. */
export function stack(...layers: readonly Layers[]): MapLayer[] {
  return layers.flatMap((each) => (each instanceof MapLayer ? each : each ? stack(...each) : []));
}

const { LAYER_NAMES } = MapConstants;

/** Metres. */
const DEPTHS = [200, 1000, 2000, 3000, 4000, 5000, 6000, 7000, 8000, 9000, 10000];
/** Countries in two continents, which belong to the maps of both. */
const SHARED_COUNTRIES = ['RUS', 'TUR', 'CYP'];
/** Parts that other maps show apart from their country, but the country's own map doesn't: Åland. */
const OWN_PARTS: Readonly<Record<string, readonly string[] | undefined>> = { FIN: ['ALD'] };
/** Properties that all states of a region share. */
const REGION_FIELDS = ['region', 'region_cod'];

/** The layers that a map's style is put together from, as its category, region and theme ask for them. */
export class StyleLayers {
  mapTheme: MapTheme = MapSettings.getMapTheme();
  /** The kind of the last style. */
  mode: StyleKind | null = null;
  qvStaticCategory: QVStaticCategory | null = null;
  mapType: MapType = MapType.WORLD;
  /** A value of `CategoryTypes`. */
  categoryType: string = CategoryTypes.COUNTRIES;
  /** Kind of the regions of a custom category, a value of `CustomLocationTypes`. */
  customType: string | null = null;
  isPlaceCategory = false;
  gameMode: GameMode | null = null;

  // What the map region is

  getCountryFieldType = () => MapConstants.getCountryFieldForMapType(this.mapType) || 'ADM0_A3';
  getStateFieldType = () => MapConstants.getStateFieldForMapType(this.mapType) ?? '';
  getStates = () => MapConstants.getStatesForMapType(this.mapType) ?? [];
  getCustomLayer = () => MapConstants.getCustomLayerForCustomType(this.customType);

  /** The country that the map is about: its region's, or the only one in which the category has places. */
  getADM0_A3(): string {
    const countries = this.getCountryIsos();
    return MapConstants.getADM0_A3ForMapType(this.mapType) || (countries.length === 1 ? countries[0] : '');
  }

  getCountryFieldValue(): string {
    const isUnit = this.getCountryFieldType() === 'GU_A3';
    return (isUnit && MapConstants.getGU_A3ForMapType(this.mapType)) || this.getADM0_A3();
  }

  // Filters

  /** The states of a country. */
  static getCountryFilter = (adm0_a3: string): Expression => ['==', 'adm0_a3', adm0_a3];
  getCountryFilter = () => StyleLayers.getCountryFilter(this.getADM0_A3());

  /**
   * Filters that match the countries that the map is about, of which one has to hold; or with `exclude` those that match
   * all other countries, which all have to hold. Null if the map is about the whole world.
   */
  getCountryLayerFilters(exclude: boolean): Expression[] | null {
    if (this.getADM0_A3()) return [this.getSingleCountryFilter(exclude)];
    const { qvStaticCategory: category, mapType } = this;
    const continent = MapConstants.getContinentForMapType(mapType);
    // The tiles know no regions such as the Middle East, only the countries there.
    const isOtherRegion = !continent && mapType !== MapType.WORLD;
    if (category && (isOtherRegion || category.categoryType === CategoryTypes.COUNTRIES)) {
      const units = category.locations.filter(({ gu_a3 }) => gu_a3);
      const countries = category.locations.filter(({ gu_a3 }) => !gu_a3);
      const operator = exclude ? '!in' : 'in';
      return [
        [operator, 'ADM0_A3', ...countries.flatMap((location) => location.getAdm0A3s())],
        [operator, 'GU_A3', ...units.map(({ gu_a3 }) => gu_a3)],
      ];
    }
    if (!continent) return null;
    const operator = exclude ? '!=' : '==';
    const shared = mapType === MapType.ASIA || mapType === MapType.EUROPE ? SHARED_COUNTRIES : [];
    return [
      [operator, 'CONTINENT', continent],
      ...shared.map((code): Expression => [operator, 'ADM0_A3', code]),
    ];
  }

  /** The states of the countries in which a category has places. */
  getStateLayerFilter(): Expression | null {
    return this.isPlaceCategory ? ['in', 'adm0_a3', ...this.getCountryIsos()] : null;
  }

  getCountryIsos(): string[] {
    const codes = this.qvStaticCategory?.locations.flatMap(({ adm0_a3 }) => adm0_a3?.toUpperCase() || []);
    return [...new Set(codes)];
  }

  /** Whether a tapped feature can be an answer. */
  isFeatureValid(feature: MapFeatureProperties): boolean {
    return !this.qvStaticCategory || this.qvStaticCategory.getLocationByFeature(feature) !== null;
  }

  // The ground

  getBackground(): MapLayer {
    const { WATER } = this.mapTheme.colors;
    const layer = buildLayer('background', undefined, undefined, { backgroundColor: WATER });
    layer.id = LAYER_NAMES.BACKGROUND;
    return layer;
  }

  /** Sea depths; deeper water is darker. */
  getBathymetry(): MapLayer[] {
    if (!this.mapTheme.settings.showBathymetry) return [];
    const { BATHYMETRY } = LAYER_NAMES;
    return DEPTHS.map((depth, step) => {
      const fillColor = styleUtils.darken(this.mapTheme.colors.WATER, (step / 30) * 200);
      return buildLayer('fill', BATHYMETRY, `${BATHYMETRY}_${depth}`, { fillColor, fillOpacity: 0.3 });
    });
  }

  /** Every country; taps on countries are matched against this layer. */
  static getCountryBase(color: string): MapLayer {
    const { COUNTRIES } = LAYER_NAMES;
    const layer = buildLayer('fill', COUNTRIES, COUNTRIES, { fillColor: color });
    layer.id = `${COUNTRIES}-base`;
    return layer;
  }

  static getRaster = () => MapLayer.getRaster();

  // Countries, states and regions

  getCountryFill(
    color: string,
    opacity = 1,
    filters: readonly Expression[] | null = null,
    matchAll = false,
    sameOutline = false,
  ): MapLayer {
    const { showCountryBoundaries } = this.mapTheme.settings;
    const filterType = matchAll ? 'all' : 'any';
    return MapLayer.getCountryFill(color, opacity, filters, filterType, sameOutline, showCountryBoundaries);
  }

  private getSingleCountryFilter(exclude: boolean): Expression {
    const [field, country] = [this.getCountryFieldType(), this.getCountryFieldValue()];
    const parts = OWN_PARTS[country];
    if (parts) return [exclude ? '!in' : 'in', field, country, ...parts];
    return [exclude ? '!=' : '==', field, country];
  }

  /** The coloured look and maps of the player's progress always have outlines; on others the player decides. */
  getCountryOutlines(
    color: string,
    width = 1.2,
    filters: readonly Expression[] | null = null,
    forced = false,
  ): MapLayer[] | null {
    const { showCountryBoundaries, mapVersion } = this.mapTheme.settings;
    const isWanted =
      showCountryBoundaries || forced || this.mode !== 'game' || mapVersion === MapVersion.COLOR;
    return isWanted ? MapLayer.getCountryOutlines(color, width, filters) : null;
  }

  private get showsStateOutlines(): boolean {
    const { showStateBoundaries, mapVersion } = this.mapTheme.settings;
    return showStateBoundaries || mapVersion === MapVersion.COLOR;
  }

  getStateOutlines(color: string, opacity: number, filter: Expression | null = null): MapLayer | null {
    return this.showsStateOutlines ? MapLayer.getStateOutlines(color, opacity, filter) : null;
  }

  /** Whether the map shows regions that consist of several states. */
  private get hasRegions(): boolean {
    return REGION_FIELDS.includes(this.getStateFieldType());
  }

  /** The borders between the states of the map's country, or only between its regions. */
  getOwnStateOutlines(color: string, opacity: number): MapLayer | null {
    const filter = this.getCountryFilter();
    return this.getStateOutlines(
      color,
      opacity,
      this.hasRegions ? ['all', filter, ['has', 'REGION']] : filter,
    );
  }

  /** The states of the map's country, as areas that can be tapped; null on maps of regions without any. */
  getOwnStateFill(color: string): MapLayer | null {
    if (!this.getStateFieldType()) return null;
    const layer = MapLayer.getStateFill(color, this.getCountryFilter());
    if (this.hasRegions && layer.paint) layer.paint.fillOutlineColor = color;
    return layer;
  }

  /** The states around those of the category; null unless it only has a part of its country, such as London. */
  getOtherStateFill(color: string): MapLayer | null {
    const { isoType, locations } = this.qvStaticCategory ?? {};
    if (this.categoryType !== CategoryTypes.STATES || !isoType || !locations) return null;
    if (locations.length > this.getStates().length / 2) return null;
    const own = locations.flatMap((state) => state.getIsos());
    // The tiles also hold regions, which lie over their states.
    const others: Expression = ['all', this.getCountryFilter(), ['has', isoType], ['!in', isoType, ...own]];
    const layer = MapLayer.getStateFill(color, others);
    layer.id = 'other states';
    return layer;
  }

  getCustomOutlines(
    color: string,
    opacity: number,
    sourceLayer: string,
    width?: number,
    solid?: boolean,
  ): MapLayer | null {
    return this.showsStateOutlines
      ? MapLayer.getCustomOutlines(color, opacity, sourceLayer, width, solid)
      : null;
  }

  static getCustomFill = (color: string, sourceLayer: string) => MapLayer.getCustomFill(color, sourceLayer);

  // Details

  getUrbanAreas(): MapLayer | null {
    const { settings, colors } = this.mapTheme;
    return settings.showUrbanAreas ? MapLayer.getUrbanAreasLayer(colors.LAND) : null;
  }

  /** All lakes, or with a country's code those that lie in it at least in part. */
  getLakes(adm0_a3?: string): MapLayer | null {
    const { settings, colors } = this.mapTheme;
    return settings.showRivers ? MapLayer.getLakesLayer(colors.WATER, adm0_a3) : null;
  }

  getRivers(): MapLayer[] | null {
    const { settings, colors } = this.mapTheme;
    return settings.showRivers ? MapLayer.getRiversLayer(colors.WATER) : null;
  }

  getMountainsFill = (color: string) => MapLayer.getMountainsFill(color, this.qvStaticCategory);
  getMarineFill = (color: string) => MapLayer.getMarineFill(color, this.qvStaticCategory);

  // The coloured look

  getColoredCountries = (filters: readonly Expression[] | null) =>
    MapLayer.getColoredCountryFill(filters, this.mapTheme);

  getColoredStates(): MapLayer | null {
    const regions = MapConstants.getRegionLayerForMapType(this.mapType);
    if (regions) return MapLayer.getColoredCustomFill(regions, this.mapTheme);
    const colors = MapConstants.getStateColorsForMapType(this.mapType);
    // An empty id draws nothing.
    const places = this.getStates().flatMap((state) => (state ? [[state, colors[state]] as const] : []));
    return MapLayer.getColoredStateFill(this.getStateFieldType(), places, this.mapTheme);
  }

  getColoredMountains = () => MapLayer.getColoredMountainsFill(this.qvStaticCategory, this.mapTheme);
  getColoredMarine = () => MapLayer.getColoredMarineFill(this.qvStaticCategory, this.mapTheme);
  getColoredCustom = () => MapLayer.getColoredCustomFill(this.getCustomLayer(), this.mapTheme);

  /** Layers that stay empty until a screen highlights something. */
  getHighlightingLayers(source: AreaSource, sourceLayer?: string | null): MapLayer[] {
    const { RIGHT, WRONG, LOCATION, SELECTED } = this.mapTheme.colors;
    return [
      ...(source === LAYER_NAMES.COUNTRIES
        ? MapLayer.getHighlightingLayers('DIM', source, sourceLayer, MapConstants.HIGHLIGHT_DIM_COLOR)
        : []),
      ...MapLayer.getHighlightingLayers('CORRECT', source, sourceLayer, RIGHT),
      ...MapLayer.getHighlightingLayers('INCORRECT', source, sourceLayer, WRONG),
      ...MapLayer.getHighlightingLayers('LOCATION', source, sourceLayer, LOCATION),
      ...MapLayer.getHighlightingLayers('SELECTED', source, sourceLayer, SELECTED),
    ];
  }
}
