import { beforeAll, expect, test } from 'vitest';
import { AnnotationTypes, CountryModes, ResultStatus } from '@/core/enumerations';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { EUROPE_ID, openFixture } from '@/data/testing/fixture';
import type { Round, RoundAnswer } from '../rounds/Round';
import { getResultsScene } from './roundCamera';
import { getAreas, getMarkers, getMisses } from './roundScene';

beforeAll(openFixture);

const { RIGHT, WRONG, DISTANCE } = ResultStatus;
const OPEN_SEA = { latitude: 50, longitude: -20 };
const NO_PADDING = { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 };
const PHONE = { width: 390, height: 844, padding: NO_PADDING };
const find = (...ids: string[]) => ids.flatMap((id) => QVStaticLocation.getById(id) ?? []);

const answerOf = (username: string, resultStatus: ResultStatus, locationId?: string): RoundAnswer => ({
  userId: username,
  username,
  resultStatus,
  locationId,
  coordinate: QVStaticLocation.getById(locationId)?.getCoordinates() ?? OPEN_SEA,
  distance: resultStatus === RIGHT ? 0 : 1000,
  confirmed: true,
});

/** A round that has asked for Germany. */
const makeRound = (answers: RoundAnswer[], values: Partial<Round>): Round => ({
  phase: 'result',
  turn: '1',
  category: QVStaticCategory.getById(EUROPE_ID),
  target: QVStaticLocation.getById('germany'),
  places: null,
  isChoice: false,
  options: null,
  answer: answers[0] ?? null,
  answers,
  hasPlayers: false,
  hasLines: true,
  lightsAnswer: true,
  showsNearby: false,
  countryMode: CountryModes.HYBRID,
  showsCountry: false,
  canGoOn: true,
  isSending: false,
  scoreRows: 0,
  ...values,
});

/** Lists the markers, then the highlighted areas with their colours, then the number of lines. */
function describe(answers: RoundAnswer[], values: Partial<Round>): string[] {
  const round = makeRound(answers, values);
  const kinds = Object.entries(AnnotationTypes);
  const markers = getMarkers(round, PHONE).map(({ type, locationTitle = '', username = '', players = [] }) =>
    [
      kinds.find(([, kind]) => kind === type)?.[0],
      locationTitle,
      username,
      ...players.map((player) => player.username),
    ]
      .filter(Boolean)
      .join(' '),
  );
  const areas = Object.entries(getAreas(round)).flatMap(([color, places]) =>
    places.flatMap((place) => (place ? `${color} ${place.title}` : [])),
  );
  const lines = getMisses(round).to.length;
  return [...markers, ...areas, ...(lines ? [`${lines} lines`] : [])];
}

test.each<[string, RoundAnswer[], Partial<Round>, string[]]>([
  ['right', [answerOf('Ada', RIGHT, 'germany')], {}, ['PIN_USER_RIGHT', 'CORRECT Germany']],
  [
    'wrong',
    [answerOf('Ada', WRONG, 'france')],
    {},
    ['RESULT France', 'PIN_LOCATION_RESULTS', 'INCORRECT France', 'CORRECT Germany', '1 lines'],
  ],
  [
    'wrong, asked by capitals',
    [answerOf('Ada', WRONG, 'france')],
    { countryMode: CountryModes.CAPITAL, hasLines: false },
    ['RESULT Paris (France)', 'PIN_LOCATION_RESULTS', 'INCORRECT France', 'CORRECT Germany'],
  ],
  [
    'beside',
    [answerOf('Ada', DISTANCE)],
    {},
    ['PIN_USER', 'PIN_LOCATION_RESULTS', 'CORRECT Germany', '1 lines'],
  ],
  ['revealed', [], { phase: 'revealed' }, ['PIN_LOCATION_RESULTS', 'CORRECT Germany']],
  [
    'given, not confirmed',
    [{ ...answerOf('Ada', WRONG, 'france'), confirmed: false }],
    { phase: 'asking' },
    ['PIN_USER', 'SELECTED France'],
  ],
  ['given, and the next question is to come', [answerOf('Ada', WRONG, 'france')], { phase: null }, []],
  [
    'given by two players alike',
    [answerOf('Ada', WRONG, 'france'), answerOf('Bo', WRONG, 'france')],
    { hasPlayers: true, hasLines: false },
    ['LOCAL_MULTIPLAYER France Ada Bo', 'RESULT Germany', 'INCORRECT France', 'CORRECT Germany'],
  ],
  [
    'given by two players, one of them right',
    [answerOf('Ada', DISTANCE), answerOf('Bo', RIGHT, 'germany')],
    { hasPlayers: true },
    ['RESULT Ada', 'LOCAL_MULTIPLAYER Germany Bo', 'CORRECT Germany', '1 lines'],
  ],
  [
    'nearest, for a point',
    [{ ...answerOf('Ada', DISTANCE), score: 1 }],
    { hasPlayers: true, hasLines: false },
    ['PLAYER Ada', 'RESULT Germany', 'CORRECT Germany'],
  ],
])('an answer that was %s', (_, answers, values, expected) => {
  expect(describe(answers, values)).toEqual(expected);
});

test('a chosen option pin makes room for the answer, and a final answer for none', () => {
  const scene = {
    phase: 'asking',
    lightsAnswer: false,
    options: find('germany', 'france', 'spain'),
  } as const;
  const answer = answerOf('Ada', WRONG, 'spain');
  expect(describe([], scene)).toEqual(['PIN_OPTION', 'PIN_OPTION', 'PIN_OPTION']);
  expect(describe([{ ...answer, confirmed: false }], scene)).toEqual([
    'PIN_USER',
    'PIN_OPTION',
    'PIN_OPTION',
  ]);
  expect(describe([answer], scene)).toEqual(['PIN_USER']);
});

test('the map shows where the pin of a found place is, or its name, and never from nearer by', () => {
  const answer = { ...answerOf('Ada', RIGHT, 'germany'), coordinate: OPEN_SEA };
  const alone = getResultsScene(makeRound([answer], {}));
  expect(alone).toMatchObject({ points: [OPEN_SEA], longestName: 0, growOnly: true });
  const shared = getResultsScene(makeRound([answer], { hasPlayers: true }));
  const points = find('germany').map((place) => place.getCoordinates());
  expect(shared).toMatchObject({ points, longestName: 'Germany'.length, growOnly: true });
});
