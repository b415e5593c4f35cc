import * as v from 'valibot';
import { expect, test } from 'vitest';
import { HOST, makeAnswer, makeGame, makeRound, makeTask } from '../testing/online';
import { analyticsBatchSchema } from './analytics';
import { dailySubmissionSchema } from './daily';
import { liveGameNodeSchema, onlineGameSchema, onlineRoundSchema } from './online';
import { reminderSchema } from './reminders';

const time = { seconds: 1, nanoseconds: 1 };
const answers = { [HOST]: makeAnswer() };
const tap = { idx: 0, lat: 1, lon: 1, msSinceQuestionStart: 1, msToCommit: 1, kind: 'committed' };
const event = { name: 'a', params: { level: 1 }, ts: 1 };

/**
 * Gives one copy of the record for each number in it, with "1e999" in its place. That is read as Infinity and stored as
 * null.
 */
function spoil(record: object): unknown[] {
  const text = JSON.stringify(record);
  return [...text.matchAll(/(?<=":)-?\d+/g)].map(({ index, 0: { length } }) =>
    JSON.parse(`${text.slice(0, index)}1e999${text.slice(index + length)}`),
  );
}

test.each<[string, v.GenericSchema, object]>([
  ['a game', onlineGameSchema, makeGame({ created: time })],
  ['a round', onlineRoundSchema, makeRound([makeTask(1, { answers })], { created: time })],
  ['a live game', liveGameNodeSchema, { serverUserId: HOST, currentTimer: 30, answers: { 1: answers } }],
  [
    'a day that was played',
    dailySubmissionSchema,
    { date: '2027-03-01', taps: [tap], clientMeta: { buildFlavor: 'free', version: '1' } },
  ],
  [
    'a reminder',
    reminderSchema,
    { id: 'a', title: 'a', message: 'a', type: 'a', time: 1, repeatDaily: false },
  ],
  [
    'counts',
    analyticsBatchSchema,
    { events: [event], userId: 'a', sessionNumber: 1, appVersion: '1', hash: 'a' },
  ],
])('no number of %s can be endless', (_, schema, record) => {
  expect(v.is(schema, record)).toBe(true);
  const spoilt = spoil(record);
  expect(spoilt.length).toBeGreaterThan(0);
  for (const each of spoilt) expect([each, v.is(schema, each)]).toEqual([each, false]);
});

test('answers that have been checked stay the same objects, so that they need not be checked again', () => {
  const first = v.parse(liveGameNodeSchema, { serverUserId: HOST, answers: { 1: answers } });
  const next = v.parse(liveGameNodeSchema, { ...first, answers: { ...first.answers, 2: answers } });
  expect(next.answers?.[1]).toBe(first.answers?.[1]);
});
