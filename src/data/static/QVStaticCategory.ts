import { AppConstants } from '@/core/build/AppConstants';
import {
  CategoryTypes,
  CountryModes,
  GameMode,
  GameRoundType,
  type MapType,
  MapTypeMapping,
} from '@/core/enumerations';
import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { MapUtils } from '@/core/geo/MapUtils';
import { GameConstants } from '@/core/look/GameConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { arrayUtils } from '@/core/utils/arrayUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';
import type { Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import { changeProgress, findInWorld, worldRecords } from '../databases';
import { nowInSeconds } from '../present';
import { chooseLearnBatch } from '../rules/learnBatch';
import { isRight, learnPercentage, wasEverRight } from '../rules/learnProgress';
import { levelBounds, levelOfLocation } from '../rules/levels';
import { choosePlayLocations } from '../rules/playChoice';
import { notifyCategoryProgress, notifyCategoryProgressOnce } from '../ticks';
import { changeRecord, decided } from '../userdata/backup';
import { LearnSchedule } from '../userdata/LearnSchedule';
import { LearnScheduleTask } from '../userdata/LearnScheduleTask';
import { Score, type ScoreDisplaySummary } from '../userdata/Score';
import { User } from '../userdata/User';
import { UserdataCategory } from '../userdata/UserdataCategory';
import { UserdataLocation } from '../userdata/UserdataLocation';
import { parseBoundingBox } from './boundingBox';
import { inDataLanguage } from './dataLanguage';
import { findLocationOfFeature, type MapFeatureProperties } from './featureLocation';
import { getLocationSet, type LocationSet } from './locationSet';
import { QVStaticLocation } from './QVStaticLocation';
import { CategoryRecord } from './schemas';

type Locations = readonly QVStaticLocation[];

/** A place of a category as a circle on the dashboard's map. */
export interface CircleFeature {
  coordinate: Coordinate;
  color: string;
  locationId: string;
}

/** The map layers in which a tap finds areas of each type. Categories of any other type consist of places. */
const AREA_LAYERS: Readonly<Record<string, readonly string[] | null | undefined>> = {
  [CategoryTypes.STATES]: ['states'],
  [CategoryTypes.COUNTRIES]: ['countries-base'],
  [CategoryTypes.MOUNTAINS]: ['mountains'],
  [CategoryTypes.MARINE]: ['marine'],
  [CategoryTypes.CUSTOM]: null,
};

/** Earlier titles, by which a category can still be found. */
const FORMER_TITLES: Readonly<Record<string, string | undefined>> = {
  'Portugese districts': 'Portuguese districts',
};

/** Types of place whose questions have a text of their own. */
const QUESTION_TYPES: readonly (string | null)[] = ['airline', 'airport', 'corporation'];

const WHOLE_WORLD: readonly (string | null)[] = ['default', '-90,-180,90,180'];

/** Metres around a tap in which a place of the dashboard's map is found. */
const TAP_RADIUS = 200_000;

/** The level that the player is learning. */
export interface OpenLevel {
  level: number;
  numLevels: number;
  /** How many of its places were last answered right. */
  done: number;
  total: number;
}

/**
 * A category: locations that are learnt and played together, with the current player's filters, levels and progress.
 */
export class QVStaticCategory extends CategoryRecord {
  get title(): string {
    return inDataLanguage(this, 'title');
  }

  get isBoundaryCategory(): boolean {
    return AREA_LAYERS[this.categoryType] !== undefined;
  }

  get isPlaceCategory(): boolean {
    return !this.isBoundaryCategory;
  }

  get mapType(): MapType {
    const mapType = MapTypeMapping[this.mapTypeString];
    if (mapType === undefined) throw new Error(`Map Type not found ${this.mapTypeString}`);
    return mapType;
  }

  /** The layers of the map in which a tap finds areas: all if undefined, none if the list is empty. */
  get sourceLayers(): readonly string[] | undefined {
    const layers = AREA_LAYERS[this.categoryType];
    return layers === undefined ? [] : (layers ?? undefined);
  }

  get customQuestion(): string | null {
    return QUESTION_TYPES.includes(this.customType)
      ? localizedString(`custom_question_options_${this.customType}`)
      : null;
  }

  /** Null when the category uses the bounds of its map. */
  getBounds(): CoordinateBounds | null {
    return WHOLE_WORLD.includes(this.boundingBox) ? null : parseBoundingBox(this.boundingBox);
  }

  /**
   * The current player's record of this category. With `create` a missing one is made, which must not happen during a
   * render.
   */
  getUserdata(create: true): UserdataCategory;
  getUserdata(create: boolean): UserdataCategory | null;
  getUserdata(create: boolean): UserdataCategory | null {
    return UserdataCategory.getForCategoryId(this.uuid, create);
  }

  // Filters

  getIncludeDependentLocations(): boolean {
    return this.getUserdata(false)?.includeDependentLocations ?? false;
  }

  getIncludeDisputedLocations(): boolean {
    return this.getUserdata(false)?.includeDisputedLocations ?? false;
  }

  setIncludeDependentLocations(on: boolean): void {
    this.changeFilter({ includeDependentLocations: on });
  }

  setIncludeDisputedLocations(on: boolean): void {
    this.changeFilter({ includeDisputedLocations: on });
  }

  private changeFilter(
    change: Partial<Pick<UserdataCategory, 'includeDependentLocations' | 'includeDisputedLocations'>>,
  ): void {
    const record = this.getUserdata(true);
    changeProgress(() => Object.assign(record, decided(record, change)));
    QVStaticCategory.customFiltersUpdated();
  }

  /** Categories share locations, so a filter may change the progress in any of them. */
  static customFiltersUpdated(): void {
    QVStaticCategory.saveProgress(withProgress(QVStaticCategory.getAll()));
  }

  getNumDependentLocations(): number {
    return this.locations.filter((location) => location.dependent).length;
  }

  getNumDisputedLocations(): number {
    return this.locations.filter((location) => location.disputed).length;
  }

  private getSet(flagsOnly: boolean): LocationSet {
    const record = this.getUserdata(false);
    return getLocationSet(this, {
      dependent: record?.includeDependentLocations ?? false,
      disputed: record?.includeDisputedLocations ?? false,
      flagsOnly,
    });
  }

  /** The locations that pass the player's filters and can be asked for in the chosen country mode. */
  private getActiveSet(): LocationSet {
    return this.getSet(GameSettings.getCountryMode() === CountryModes.FLAG);
  }

  /** The locations that pass the player's filters. */
  getLocationsFiltered(): Locations {
    return this.getSet(false).locations;
  }

  getLocationIdsFiltered(): string[] {
    return toIds(this.getLocationsFiltered());
  }

  getNumLocationsFiltered(): number {
    return this.getLocationsFiltered().length;
  }

  _getLocationsForActiveSettings(): Locations {
    return this.getActiveSet().locations;
  }

  // Levels

  getLocationsSortedByRankingFactor(): Locations {
    return this.getActiveSet().ranking;
  }

  _computeLevelSizes(): readonly number[] {
    return this.getActiveSet().levelSizes;
  }

  getNumLevels(): number {
    return this.levelsEnabled ? this._computeLevelSizes().length : 1;
  }

  getLevelBounds(level: number): { start: number; end: number } {
    return levelBounds(this._computeLevelSizes(), level);
  }

  getLocationsPerLevel(level = this.getCurrentLevel(GameMode.LEARN)): number {
    return this._computeLevelSizes()[level - 1] ?? 0;
  }

  getLevelForLocationNumber(n: number): number {
    return levelOfLocation(this._computeLevelSizes(), n);
  }

  /** The locations of the level to which a location belongs. */
  getLevelWith(location: QVStaticLocation): Locations {
    const ranking = this.getLocationsSortedByRankingFactor();
    const at = ranking.indexOf(location);
    if (!this.levelsEnabled || at < 0) return ranking;
    const { start, end } = this.getLevelBounds(this.getLevelForLocationNumber(at + 1));
    return ranking.slice(start, end);
  }

  /**
   * When learning, the level that the player has reached, else the one chosen by hand; one more than there are levels
   * means all of them. New data of the world or a filter may leave fewer levels than the player has reached. Then the
   * last one counts as done once each place was answered right.
   */
  getCurrentLevel(gameMode: GameMode): number {
    const numLevels = this.getNumLevels();
    const level = QVStaticCategory.getCurrentLevel(this.getUserdata(false), gameMode, numLevels);
    if (gameMode !== GameMode.LEARN || level <= numLevels) return level;
    const find = UserdataLocation.finder();
    const isDone = this._getLocationsForActiveSettings().every(({ uuid }) => wasEverRight(find(uuid)));
    return isDone ? numLevels + 1 : numLevels;
  }

  static getCurrentLevel(record: UserdataCategory | null, gameMode: GameMode, numLevels: number): number {
    return record?.getCurrentLevel(gameMode) || (gameMode === GameMode.LEARN ? 1 : numLevels + 1);
  }

  /** Null when there are no levels or all are done. Then the learnt percentage tells the progress. */
  getOpenLevel(): OpenLevel | null {
    const level = this.getCurrentLevel(GameMode.LEARN);
    const numLevels = this.getNumLevels();
    if (!this.levelsEnabled || level > numLevels) return null;
    const done = this.getCompletedCountForCurrentLevel(GameMode.LEARN);
    return { level, numLevels, done, total: this.getLocationsForLevelSlice(GameMode.LEARN).length };
  }

  /** Whether every level is done. A category without levels never is. */
  isLearnt(): boolean {
    const numLevels = this.levelsEnabled ? this.getNumLevels() : 0;
    return numLevels > 0 && this.getCurrentLevel(GameMode.LEARN) > numLevels;
  }

  getCurrentLevelOverrideActive(): boolean {
    return QVStaticCategory.getLevelOverrideActive(this.getUserdata(false));
  }

  static getLevelOverrideActive(record: UserdataCategory | null): boolean {
    return Boolean(record?.currentLevelPlay);
  }

  /** Only the level of play rounds can be chosen; null means all levels. */
  setCurrentLevel(level: number | null, gameMode: GameMode): void {
    if (gameMode === GameMode.LEARN) return;
    const record = this.getUserdata(true);
    changeProgress(() => Object.assign(record, decided(record, { currentLevelPlay: level })));
  }

  /**
   * When learning, the places of the level and those still open in lower ones; when playing, all levels up to the
   * chosen one.
   */
  getLocationsForCurrentLevel(gameMode: GameMode): Locations {
    const level = this.getCurrentLevel(gameMode);
    if (gameMode === GameMode.LEARN) return this._getLearnPool(level);
    if (!this.levelsEnabled || level > this.getNumLevels()) return this._getLocationsForActiveSettings();
    return this.getLocationsSortedByRankingFactor().slice(0, this.getLevelBounds(level).end);
  }

  getLocationIdsForCurrentLevel(gameMode: GameMode): string[] {
    return toIds(this.getLocationsForCurrentLevel(gameMode));
  }

  getNumLocationsForCurrentLevel(gameMode: GameMode): number {
    return this.getLocationsForCurrentLevel(gameMode).length;
  }

  _getLearnPool(level: number): Locations {
    if (!this.levelsEnabled || level > this.getNumLevels()) return this._getLocationsForActiveSettings();
    const ranking = this.getLocationsSortedByRankingFactor();
    const { start, end } = this.getLevelBounds(level);
    const leftOpen = UserdataLocation.withRecords(ranking.slice(0, start)).filter(
      ({ record }) => !isRight(record),
    );
    return [...leftOpen.map(({ location }) => location), ...ranking.slice(start, end)];
  }

  getLocationsForLevelSlice(gameMode: GameMode): Locations {
    if (!this.levelsEnabled || gameMode === GameMode.LEARN) return this.getLocationsForCurrentLevel(gameMode);
    const { start, end } = this.getLevelBounds(this.getCurrentLevel(gameMode));
    return this.getLocationsSortedByRankingFactor().slice(start, end);
  }

  /** How many locations of the level were last answered right. */
  getCompletedCountForCurrentLevel(gameMode: GameMode): number {
    const slice = this.getLocationsForLevelSlice(gameMode);
    return UserdataLocation.withRecords(slice).filter(({ record }) => isRight(record)).length;
  }

  getRemainingCountForCurrentLevel(gameMode: GameMode): number {
    return this.getLocationsForLevelSlice(gameMode).length - this.getCompletedCountForCurrentLevel(gameMode);
  }

  /** The first level with a place whose last answer was wrong, or which was never asked. */
  calculateCurrentLevel(): number {
    const ranking = this.getLocationsSortedByRankingFactor();
    const find = UserdataLocation.finder();
    const open = ranking.findIndex((location) => !isRight(find(location.uuid)));
    return this.getLevelForLocationNumber(open < 0 ? ranking.length + 1 : open + 1);
  }

  // Progress

  /** Stores the level that was reached. It never falls. */
  saveCurrentLevel(): void {
    if (!this.levelsEnabled) return;
    try {
      const record = this.getUserdata(true);
      const before = record.currentLevel;
      const level = this.calculateCurrentLevel();
      if (level < before) return;
      if (level > before) changeRecord(record, { currentLevel: level });
      notifyCategoryProgress();
      User.incrementLevelsCompleted(level - before);
    } catch (error) {
      Logger.error('[DATA] error:saveCurrentLevel', error);
    }
  }

  calculateLearnPercentage(): number | null {
    const find = UserdataLocation.finder();
    return learnPercentage(this.getLocationsFiltered().map((location) => find(location.uuid)));
  }

  saveLearnPercentage(): void {
    try {
      const record = this.getUserdata(true);
      const percentage = this.calculateLearnPercentage();
      // The record keeps fewer digits. An unchanged percentage must not mark the record for the backup.
      if (record.learnPercentage === (percentage && Math.fround(percentage))) return;
      changeRecord(record, { learnPercentage: percentage });
    } catch (error) {
      Logger.error('[DATA] error:saveLearnPercentage', error);
    }
  }

  /** Stores percentage and level of several categories at once, with a single notice to the screens. */
  static saveProgress(categories: Iterable<QVStaticCategory>): void {
    notifyCategoryProgressOnce(() =>
      changeProgress(() => {
        for (const category of categories) {
          category.saveLearnPercentage();
          category.saveCurrentLevel();
        }
      }),
    );
  }

  /** 0 to 100; null while the player has nothing stored here. */
  getLearnPercentage(): number | null {
    if (AppConstants.isVariant('TESTING_LEARN_CALCULATIONS')) return 20;
    const record = this.getUserdata(false);
    if (record?.learnPercentage === null && record.lastLearnedTimestamp) this.saveLearnPercentage();
    return record?.learnPercentage ?? null;
  }

  getTotalPercentageString(): string {
    return staticData.getTitleForPercentage(this.getLearnPercentage());
  }

  getBackgroundColorLearn(): string {
    return this.getUserdata(false)
      ? staticData.getColorForPercentage(this.getLearnPercentage())
      : StyleConstants.COLORS.PRIMARY;
  }

  /** Forgets what the player has learnt here; play results stay. */
  resetLearnMode(): true {
    reset([this]);
    return true;
  }

  static resetLearnModeForAll(): void {
    reset(QVStaticCategory.getAll().items);
  }

  /** Brings stored levels up to date when the scheme of levels has changed. */
  static migrateLevels(): void {
    if ((SettingsManager.getValue('LEVELS_VERSION') ?? 0) >= AppConstants.LEVELS_VERSION) return;
    notifyCategoryProgressOnce(() =>
      changeProgress(() => {
        for (const category of withProgress(QVStaticCategory.getAll())) category.saveCurrentLevel();
      }),
    );
    SettingsManager.setValue('LEVELS_VERSION', AppConstants.LEVELS_VERSION);
  }

  // Rounds

  /** The next locations of a learn round that began at a time in unix seconds. */
  getLearnLocationIds(reload: number, gameStartTimestamp: number): string[] {
    return findFixedLocations() ?? this.getLearnLocationIdsLevels(reload, gameStartTimestamp);
  }

  getLearnLocationIdsLevels(reload: number, gameStartTimestamp: number): string[] {
    const pool = UserdataLocation.withRecords(this.getLocationsForCurrentLevel(GameMode.LEARN));
    const batch = chooseLearnBatch(
      pool.map(({ location, record }) => ({ id: location.uuid, record })),
      {
        roundStart: gameStartTimestamp,
        balance: GameSettings.getLearnModeBalance(),
        shuffle: arrayUtils.shuffle,
      },
    );
    Logger.log('[DATA] learn batch', reload, `${batch.length} of ${pool.length}`);
    return batch;
  }

  /** The places of a round: so many as its type says, or all. */
  getLocationIdsForGameRoundType(gameRoundType: GameRoundType, gameMode: GameMode): string[] {
    const fixed = findFixedLocations();
    if (fixed) return fixed;
    const locations = this.getLocationsForCurrentLevel(gameMode);
    if (gameRoundType === GameRoundType.FULL) return toIds(arrayUtils.shuffle(locations));
    return choosePlayLocations(
      UserdataLocation.withRecords(locations).map(({ location, record }) => ({
        id: location.uuid,
        lastPlayed: record?.lastPlayed ?? 0,
      })),
      GameConstants.getNumberOfLocationsForGameRoundType(gameRoundType),
      arrayUtils.shuffle,
    );
  }

  // The map

  /** The location that a tapped feature of the map stands for; null if it can't be an answer. */
  getLocationByFeature(feature: MapFeatureProperties): QVStaticLocation | null {
    return findLocationOfFeature(this, feature, () => QVStaticLocation.getLocationsByType('country').items);
  }

  /** The place nearest to a tap, if one is near. */
  getClosestLocation(coordinate: Coordinate): QVStaticLocation | null {
    let closest: QVStaticLocation | null = null;
    let shortest = TAP_RADIUS;
    for (const location of this.getLocationsFiltered()) {
      const distance = MapUtils.distanceBetweenCoordinates(coordinate, location.getCoordinates());
      if (distance < shortest) {
        shortest = distance;
        closest = location;
      }
    }
    return closest;
  }

  /** The places as circles in the colours of the player's scores; areas have none. */
  getCircleFeatures(gameMode: GameMode): CircleFeature[] {
    if (this.isBoundaryCategory) return [];
    const colorOf = (location: QVStaticLocation) => {
      if (gameMode === GameMode.LEARN) return location.getCombinedScoreColor();
      return gameMode === GameMode.MULTIPLAYER
        ? StyleConstants.COLORS.UNPLAYED
        : location.getDistanceScoreColor();
    };
    return this.getLocationsFiltered().map((location) => ({
      coordinate: location.getCoordinates(),
      color: colorOf(location),
      locationId: location.uuid,
    }));
  }

  // Play results

  getTotalRoundsPlay(): number {
    return this.getUserdata(false)?.totalRoundsDistance ?? 0;
  }

  /** Average distance of an answer in metres; 0 before the first one. */
  getAverageDistance(): number {
    const answers = this.getTotalRoundsPlay();
    return answers && (this.getUserdata(false)?.totalDistance ?? 0) / answers;
  }

  getAverageDistanceString(): string {
    return this.getTotalRoundsPlay() ? stringUtils.distanceString(this.getAverageDistance()) : '-';
  }

  getBackgroundColorPlay(): string {
    return this.getTotalRoundsPlay()
      ? GameConstants.getColorForScore(this.getAverageDistance())
      : StyleConstants.COLORS.PRIMARY;
  }

  getScoreDisplayData(): ScoreDisplaySummary {
    return Score.getScoreDisplayDataForCategory(this.uuid);
  }

  // Test builds

  updateLast(gameMode: GameMode): void {
    const now = nowInSeconds();
    changeRecord(this.getUserdata(true), {
      ...(gameMode === GameMode.LEARN && { lastLearnedTimestamp: now }),
      ...(gameMode === GameMode.PLAY && { lastPlayedTimestamp: now }),
    });
  }

  // Finders

  static getById(uuid: string | null | undefined): QVStaticCategory | null {
    return findInWorld(QVStaticCategory, uuid);
  }

  /** Finds a category by its exact English title, or by a former one. */
  static getByTitle(title: string): QVStaticCategory | null {
    return worldRecords(QVStaticCategory).where({ title_en: FORMER_TITLES[title] ?? title }).first;
  }

  static getDefault(): QVStaticCategory | null {
    return QVStaticCategory.getById(SettingsManager.getConfiguration().DEFAULT_CATEGORY_ID);
  }

  /** The category that the player chose last. */
  static getLast(): QVStaticCategory | null {
    return QVStaticCategory.getById(AppSettings.getLastCategoryID()) ?? QVStaticCategory.getDefault();
  }

  static getAll(): Collection<QVStaticCategory> {
    return worldRecords(QVStaticCategory);
  }

  static checkIfLocationIsIncluded(categoryId: string, locationId: string): boolean {
    return QVStaticCategory.getCategoryIdsContainingLocation(locationId).includes(categoryId);
  }

  static getCategoryIdsContainingLocation(locationId: string): string[] {
    return toIds(QVStaticLocation.getById(locationId)?.categories ?? []);
  }
}

const toIds = (records: readonly { uuid: string }[]) => records.map(({ uuid }) => uuid);

/** The categories in which the current player has done something. */
function withProgress(categories: Iterable<QVStaticCategory>): QVStaticCategory[] {
  return [...categories].filter((category) => category.getUserdata(false));
}

/** Deletes the reviews of all these places too, even those stored under other categories. */
function reset(categories: readonly QVStaticCategory[]): void {
  const places = new Set(categories.flatMap((category) => category.getLocationsFiltered()));
  changeProgress(() => {
    for (const { record } of UserdataLocation.withRecords([...places])) record?.initializeLearnMode();
    for (const category of categories) {
      category.getUserdata(false)?.initializeLearnMode();
      LearnScheduleTask.deleteTasksForCategoryId(category.uuid);
    }
    LearnScheduleTask.deleteTasksForLocations(toIds([...places]));
  });
  const sharing = categories.flatMap(({ locations }) => locations.flatMap((location) => location.categories));
  QVStaticCategory.saveProgress(withProgress(new Set(sharing)));
  LearnSchedule.refreshAllNotifications();
}

/** For a test build that asks for the same place again and again. */
function findFixedLocations(): string[] | null {
  const location = AppConstants.isVariant('TESTING_SPECIFIC_LOCATION')
    ? QVStaticLocation.getByTitle('Hawaii')
    : null;
  return location && Array(4).fill(location.uuid);
}
