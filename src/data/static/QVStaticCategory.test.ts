import { beforeEach, describe, expect, test } from 'vitest';
import { CountryModes, GameMode, GameRoundType, ResultStatus } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { store } from '@/store/store';
import { changeProgress } from '../databases';
import { answer } from '../testing/answer';
import { EUROPE_ID, getCategory, NORTHERN_CYPRUS_ID, openFixture, WORLD_ID } from '../testing/fixture';
import { LearnScheduleTask } from '../userdata/LearnScheduleTask';
import { User } from '../userdata/User';
import { UserdataCategory } from '../userdata/UserdataCategory';
import { UserdataLocation } from '../userdata/UserdataLocation';
import { QVStaticCategory } from './QVStaticCategory';

const { LEARN, PLAY } = GameMode;
let europe: QVStaticCategory;
let world: QVStaticCategory;

beforeEach(async () => {
  await openFixture();
  SettingsManager.setValue('COUNTRY_MODE', CountryModes.HYBRID);
  SettingsManager.setValue('LEVELS_VERSION', 0);
  [europe, world] = [getCategory(EUROPE_ID), getCategory(WORLD_ID)];
});

/** The ids of a level's locations: the fixture's countries stand in the order of their influence. */
const idsOf = (category: QVStaticCategory, start: number, end: number) =>
  category.locations.slice(start, end).map(({ uuid }) => uuid);

describe('filters', () => {
  test('leave out dependent and disputed locations until the player wants them', () => {
    expect(world.getNumLocationsFiltered()).toBe(28);
    expect([world.getNumDependentLocations(), world.getNumDisputedLocations()]).toEqual([1, 1]);
    world.setIncludeDisputedLocations(true);
    expect(world.getLocationIdsFiltered()).toContain(NORTHERN_CYPRUS_ID);
    expect(europe.getLocationIdsFiltered()).not.toContain(NORTHERN_CYPRUS_ID);
    world.setIncludeDependentLocations(true);
    expect(world.getLocationsFiltered()).toEqual(world.locations);
  });

  test('flag questions do without the country that has no flag', () => {
    world.setIncludeDisputedLocations(true);
    GameSettings.setCountryMode(CountryModes.FLAG);
    expect(world._getLocationsForActiveSettings()).toHaveLength(28);
    expect(world.getNumLocationsFiltered()).toBe(29);
  });
});

describe('levels', () => {
  test('rise when all locations of a level are right, and never fall', () => {
    expect(europe._computeLevelSizes()).toEqual([5, 6, 11]);
    const before = store.getState().app.categoryProgressTick;
    for (const id of idsOf(europe, 0, 5)) answer(id);
    expect(europe.getCurrentLevel(LEARN)).toBe(2);
    expect(User.getCurrentUser()?.levelsCompleted).toBe(2);
    expect(store.getState().app.categoryProgressTick).toBe(before + 5);

    answer('france', ResultStatus.WRONG);
    expect(europe.calculateCurrentLevel()).toBe(1);
    expect(europe.getCurrentLevel(LEARN)).toBe(2);
    expect(europe.getLocationIdsForCurrentLevel(LEARN)).toEqual(['france', ...idsOf(europe, 5, 11)]);
    expect(europe.getRemainingCountForCurrentLevel(LEARN)).toBe(7);
  });

  test('beyond the last one all locations are asked', () => {
    for (const id of idsOf(europe, 0, 22)) answer(id);
    expect(europe.getCurrentLevel(LEARN)).toBe(europe.getNumLevels() + 1);
    expect(europe.getLocationsForCurrentLevel(LEARN)).toHaveLength(22);
  });

  test('follow a category that has become smaller or larger', () => {
    for (const id of idsOf(world, 0, 20)) answer(id, ResultStatus.RIGHT, { categoryId: WORLD_ID });
    // Older data had more levels.
    const record = UserdataCategory.getForCategoryId(WORLD_ID, true);
    changeProgress(() => Object.assign(record, { currentLevel: 6 }));
    expect([world.getNumLevels(), world.getCurrentLevel(LEARN), world.isLearnt()]).toEqual([4, 4, false]);
    expect(world.getRemainingCountForCurrentLevel(LEARN)).toBe(8);
    for (const id of idsOf(world, 20, 28)) answer(id, ResultStatus.RIGHT, { categoryId: WORLD_ID });
    answer('france', ResultStatus.WRONG);
    expect([world.getCurrentLevel(LEARN), world.isLearnt()]).toEqual([5, true]);
    world.setIncludeDisputedLocations(true);
    expect([world.getCurrentLevel(LEARN), world.isLearnt()]).toEqual([4, false]);
  });

  test('a play level chosen by hand limits play rounds', () => {
    expect(europe.getLocationsForCurrentLevel(PLAY)).toHaveLength(22);
    expect(europe.getLocationsForLevelSlice(PLAY)).toEqual([]);
    europe.setCurrentLevel(2, PLAY);
    expect(europe.getCurrentLevelOverrideActive()).toBe(true);
    expect(europe.getLocationsForCurrentLevel(PLAY)).toHaveLength(11);
    expect(europe.getLocationIdsForGameRoundType(GameRoundType.FULL, PLAY).toSorted()).toEqual(
      idsOf(europe, 0, 11).toSorted(),
    );
    europe.setCurrentLevel(null, PLAY);
    expect(europe.getLocationsForCurrentLevel(PLAY)).toHaveLength(22);
  });

  test('a category without levels is asked as a whole', () => {
    const states = getCategory('us-states');
    answer('texas', ResultStatus.RIGHT, { categoryId: 'us-states' });
    expect([states.getNumLevels(), states.getCurrentLevel(LEARN)]).toEqual([1, 1]);
    expect(states.getLocationsForLevelSlice(LEARN)).toHaveLength(4);
    expect(states.getLearnPercentage()).toBeCloseTo((12 / 24 / 4) * 100);
  });
});

describe('progress', () => {
  test('an answer counts in every category of its location', () => {
    answer('france');
    expect(europe.getLearnPercentage()).toBeCloseTo((12 / 22 / 24) * 100);
    expect(world.getLearnPercentage()).toBeCloseTo((12 / 28 / 24) * 100);
    expect(getCategory('countries-in-asia').getLearnPercentage()).toBeNull();
    expect(europe.getTotalPercentageString()).toBe('2.3%');
  });

  test('reading leaves no trace, nor does the level migration of a new player', () => {
    for (const category of QVStaticCategory.getAll()) {
      category.getCurrentLevel(LEARN);
      category.getLearnPercentage();
      category.getIncludeDisputedLocations();
      category.getCompletedCountForCurrentLevel(LEARN);
      category.getLearnLocationIds(0, 0);
      category.getCircleFeatures(LEARN);
    }
    QVStaticCategory.migrateLevels();
    expect(UserdataCategory.getAll()).toHaveLength(0);
    expect(UserdataLocation.getAll()).toHaveLength(0);
    expect(SettingsManager.getValue('LEVELS_VERSION')).toBe(2);
  });

  test('a filter changes the percentage of categories with progress only', () => {
    answer('france');
    world.setIncludeDisputedLocations(true);
    expect(world.getLearnPercentage()).toBeCloseTo((12 / 29 / 24) * 100);
    expect(UserdataCategory.getAll().items.map(({ categoryId }) => categoryId)).toEqual([
      EUROPE_ID,
      WORLD_ID,
    ]);
  });

  test('a reset forgets what was learnt but not what was played', () => {
    for (const id of idsOf(europe, 0, 5)) answer(id);
    answer('france', ResultStatus.DISTANCE, { gameMode: PLAY, distance: 5000 });
    europe.resetLearnMode();
    expect([europe.getCurrentLevel(LEARN), europe.getLearnPercentage()]).toEqual([1, 0]);
    expect([world.getCurrentLevel(LEARN), world.getLearnPercentage()]).toEqual([2, 0]);
    expect(LearnScheduleTask.getNextDueTimestamp()).toBeNull();
    expect(UserdataLocation.getForLocation('france', false)).toMatchObject({
      combinedScore: -1,
      lastResultStatus: null,
      totalDistance: 5000,
    });
  });
});

describe('the map', () => {
  test.each([
    [EUROPE_ID, { ADM0_A3: 'FRA', GU_A3: 'FRA' }, 'france'],
    [EUROPE_ID, { ADM0_A3: 'JPN', GU_A3: 'JPN' }, undefined],
    [WORLD_ID, { ADM0_A3: 'jpn' }, 'japan'],
    [WORLD_ID, {}, undefined],
    ['us-states', { postal: 'TX' }, 'texas'],
    ['us-states', { postal: 'south texas' }, 'texas'],
    ['us-states', { postal: 'Texas' }, undefined],
    ['capitals-of-europe', { ADM0_A3: 'FRA' }, undefined],
  ])('in %s the feature %j stands for %s', (categoryId, properties, locationId) => {
    expect(getCategory(categoryId).getLocationByFeature({ properties })?.uuid).toBe(locationId);
  });

  test('layers, questions and bounds follow the type', () => {
    expect(europe.sourceLayers).toEqual(['countries-base']);
    expect(getCategory('capitals-of-europe').sourceLayers).toEqual([]);
    expect(europe.getBounds()).toBeNull();
    expect(europe.customQuestion).toBeNull();
  });

  test('a tap finds the nearest place within 200 km', () => {
    const capitals = getCategory('capitals-of-europe');
    expect(capitals.getClosestLocation({ latitude: 48.2, longitude: 16.8 })?.uuid).toBe('bratislava');
    expect(capitals.getClosestLocation({ latitude: 45, longitude: -30 })).toBeNull();
    expect(capitals.getCircleFeatures(LEARN)).toHaveLength(22);
  });
});

test('play answers make the average distance', () => {
  expect([europe.getAverageDistance(), europe.getAverageDistanceString()]).toEqual([0, '-']);
  UserdataCategory.recordAnswerForCategoryId(EUROPE_ID, 300_000);
  UserdataCategory.recordAnswerForCategoryId(EUROPE_ID, 100_000);
  expect([europe.getAverageDistance(), europe.getTotalRoundsPlay()]).toEqual([200_000, 2]);
});
