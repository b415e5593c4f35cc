/*
 * Checks which markers getGameAnnotations puts on the map, in which order and with which names.
 * Each scene is a question about Germany with a few fields replaced, and describe turns the
 * resulting markers into short strings that can be compared with a list.
 */
import { beforeAll, expect, test } from 'vitest';
import { AnnotationTypes, CountryModes, GameMode, GameStates, ResultStatus } from '@/core/enumerations';
import { getGameTask } from '@/data/gameTasks';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { EUROPE_ID, openFixture } from '@/data/testing/fixture';
import type { GameAnswer } from '@/store/gameRecords';
import { type AnnotatedTask, getGameAnnotations } from './gameAnnotations';

// Places are looked up by id while the markers are built, so the fixture has to be open by then.
beforeAll(openFixture);

const { RIGHT, WRONG, DISTANCE } = ResultStatus;
const { ACTIVE, REVEALED, ROUND_RESULTS } = GameStates;
const OPEN_SEA = { latitude: 50, longitude: -20 };

function answerOf(userId: string, resultStatus: ResultStatus, locationId?: string): GameAnswer {
  // An answer without a place, such as one beside every area, falls back to a point in the open
  // sea.
  const coordinate = QVStaticLocation.getById(locationId)?.getCoordinates() ?? OPEN_SEA;
  // The distance is 1000 even for right answers; describe leaves it out of its strings.
  return {
    userId,
    resultStatus,
    locationId,
    coordinate,
    distance: 1000,
    confirmed: true,
    isConfirming: false,
  };
}

/** What stands on the map when Germany was asked for. */
function describe(scene: Partial<AnnotatedTask>, answers: GameAnswer[] = []): string[] {
  // Keyed by user as in a real task, so a second answer of the same user would replace the first.
  const byPlayer = Object.fromEntries(answers.map((answer) => [answer.userId, answer]));
  // Turns a marker's type back into its name, which reads better in a failed comparison than the
  // raw value.
  const kinds = Object.entries(AnnotationTypes);
  // The scene is spread last and so overrides the defaults. A marker without title or players
  // gives its kind alone, as in "PIN_USER"; a named one gives "RESULT France".
  return getGameAnnotations({
    task: { ...getGameTask(null, 0, 'germany', EUROPE_ID, 0, true), answers: byPlayer },
    answer: answers[0] ?? null,
    gameState: ROUND_RESULTS,
    gameMode: GameMode.LEARN,
    players: {
      a: { uuid: 'a', username: 'Ada', totalDistance: 0, totalResults: 0 },
      b: { uuid: 'b', username: 'Bo', totalDistance: 0, totalResults: 0 },
    },
    optionPins: null,
    countryMode: CountryModes.HYBRID,
    showsNearby: false,
    ...scene,
  }).map(({ type, locationTitle = '', players = [] }) =>
    [kinds.find(([, kind]) => kind === type)?.[0], locationTitle, ...players.map((player) => player.username)]
      .filter(Boolean)
      .join(' '),
  );
}

// The order of the strings counts: for a single player the answer comes first and the place asked
// for second. A right answer gets one marker only, since it already marks the place, and a
// revealed question without an answer shows just the place.
test.each<[string, string[], Partial<AnnotatedTask>, GameAnswer[]]>([
  ['right', ['PIN_USER_RIGHT'], {}, [answerOf('player', RIGHT, 'germany')]],
  ['wrong', ['RESULT France', 'PIN_LOCATION_RESULTS'], {}, [answerOf('player', WRONG, 'france')]],
  [
    'wrong, asked by capitals',
    ['RESULT Paris (France)', 'PIN_LOCATION_RESULTS'],
    { countryMode: CountryModes.CAPITAL },
    [answerOf('player', WRONG, 'france')],
  ],
  ['beside', ['PIN_USER', 'PIN_LOCATION_RESULTS'], {}, [answerOf('player', DISTANCE)]],
  ['revealed', ['PIN_LOCATION_RESULTS'], { gameState: REVEALED }, []],
  ['given, not confirmed', ['PIN_USER'], { gameState: ACTIVE }, [answerOf('player', WRONG, 'france')]],
  [
    'given by two players alike',
    ['LOCAL_MULTIPLAYER France Ada Bo', 'RESULT Germany'],
    { gameMode: GameMode.LOCAL_MULTIPLAYER },
    [answerOf('a', WRONG, 'france'), answerOf('b', WRONG, 'france')],
  ],
  [
    'given by two players, one of them right',
    ['RESULT Ada', 'LOCAL_MULTIPLAYER Germany Bo'],
    { gameMode: GameMode.LOCAL_MULTIPLAYER },
    [answerOf('a', DISTANCE), answerOf('b', RIGHT, 'germany')],
  ],
])('an answer that was %s', (_, expected, scene, answers) => {
  expect(describe(scene, answers)).toEqual(expected);
});

test('a chosen option pin makes room for the answer', () => {
  // The flatMap drops ids that are not found, so the list holds real places only.
  const optionPins = ['germany', 'france', 'spain'].flatMap((id) => QVStaticLocation.getById(id) ?? []);
  const scene = { gameState: ACTIVE, optionPins };
  expect(describe(scene)).toEqual(['PIN_OPTION', 'PIN_OPTION', 'PIN_OPTION']);
  // With Spain chosen its option pin goes and the player's own pin comes first, so there are still
  // three.
  expect(describe(scene, [answerOf('player', WRONG, 'spain')])).toEqual([
    'PIN_USER',
    'PIN_OPTION',
    'PIN_OPTION',
  ]);
});
