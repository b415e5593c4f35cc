import { beforeAll, describe, expect, test } from 'vitest';
import { CountryModes, GameMode, ResultStatus } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { EUROPE_ID, openFixture } from '@/data/testing/fixture';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { GameUtils } from './GameUtils';
import { gradeAnswer } from './grading';
import { rankPlayers } from './rankPlayers';

const { RIGHT, CLOSE, WRONG, DISTANCE } = ResultStatus;
const { COUNTRY, CAPITAL } = CountryModes;
const { LEARN, PLAY, LOCAL_MULTIPLAYER } = GameMode;

beforeAll(openFixture);

test.each([
  [20_000, false, 20_000, RIGHT],
  [20_001, false, 20_000, CLOSE],
  [60_000, false, 20_000, CLOSE],
  [60_001, false, 20_000, DISTANCE],
  [1, true, 20_000, WRONG],
  [0, false, 0, RIGHT],
  [1, false, 0, DISTANCE],
])('%i m away, names a place: %s, threshold %i m: %s', (distance, namesPlace, threshold, result) => {
  expect(gradeAnswer({ distance, namesPlace, threshold })).toBe(result);
});

describe('an answer', () => {
  const coordinatesOf = (id: string) =>
    QVStaticLocation.getById(id)?.getCoordinates() ?? { latitude: 0, longitude: 0 };
  const grade = (tapped: string | null, at: string, target: string, mode: CountryModes = COUNTRY) =>
    GameUtils.getResult(coordinatesOf(at), tapped, coordinatesOf(target), target, EUROPE_ID, true, mode);

  test('with the asked place is right', () => {
    for (const mode of [COUNTRY, CAPITAL]) {
      expect(grade('france', 'spain', 'france', mode)).toMatchObject({
        distance: 0,
        resultStatus: RIGHT,
        locationId: 'france',
      });
    }
  });

  test('with another country is measured from centre or capital', () => {
    const byCountry = grade('germany', 'germany', 'france');
    const byCapital = grade('germany', 'germany', 'france', CAPITAL);
    expect(byCountry).toMatchObject({ resultStatus: WRONG, locationId: 'germany' });
    expect(byCountry.distance / 1000).toBeCloseTo(773, -1);
    expect(byCapital.distance / 1000).toBeCloseTo(878, -1);
    expect(byCapital.coordinate).toEqual(coordinatesOf('berlin'));
  });

  test('near enough moves to the place, unless closeness is off', () => {
    const paris = coordinatesOf('paris');
    const tap = { ...paris, latitude: paris.latitude + 0.1 };
    const gradeTap = (closeness: boolean) =>
      GameUtils.getResult(tap, null, paris, 'paris', 'capitals-of-europe', closeness, COUNTRY);
    expect(MapStyleFactory.getTreshold(QVStaticCategory.getById(EUROPE_ID))).toBeGreaterThan(11_200);
    expect(gradeTap(true)).toEqual({
      distance: 0,
      resultStatus: RIGHT,
      locationId: 'paris',
      coordinate: paris,
    });
    expect(gradeTap(false)).toMatchObject({ resultStatus: DISTANCE, coordinate: tap });
  });
});

test('players are ranked without gaps', () => {
  const players = [1200, 0, 0, 3000].map((totalDistance, n) => ({
    uuid: `${n}`,
    username: `${n}`,
    totalDistance,
    totalResults: 1,
  }));
  expect(rankPlayers(players).map(({ uuid, rank }) => `${uuid}:${rank}`)).toEqual([
    '1:1',
    '2:1',
    '0:2',
    '3:3',
  ]);
});

describe('the start button says', () => {
  const { PRIMARY } = StyleConstants.COLORS;
  test.each([
    ['Start', true, [LEARN, true, false, false]],
    ['Start learning round', true, [LEARN, false, true, false, 40, 10]],
    ['Start repetition round', true, [LEARN, true, true, false]],
    ['Start multiplayer round', true, [LOCAL_MULTIPLAYER, false, true, false, 40, 10, 0]],
    ['Add players', false, [LOCAL_MULTIPLAYER, false, true, true, 40, 10]],
    ['Add players', false, [LOCAL_MULTIPLAYER, false, false, true, 40, 10, 1]],
    ['Start with 8 players', true, [LOCAL_MULTIPLAYER, false, true, true, 40, 10, 8]],
    ['Maximum 8 players', false, [LOCAL_MULTIPLAYER, false, true, true, 40, 10, 9]],
    ['Start with 10 locations', true, [PLAY, false, true, false, 40, 10]],
    ['Start with 1 location', true, [PLAY, false, true, false, 1, 0]],
    ['Start', true, [PLAY, false, true, false, 0, 0]],
  ] as [string, boolean, Parameters<typeof GameUtils.getStartButton>][])('%s', (title, isReady, state) => {
    const button = GameUtils.getStartButton(...state);
    expect(button.startButtonTitle).toBe(title);
    expect(button.startButtonColor === PRIMARY).toBe(isReady);
  });
});
