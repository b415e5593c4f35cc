/*
 * Checks which country a tap is taken for, given those under the finger, one near it and the
 * destination. An expected undefined means that the tap leads to no hop.
 */
import { expect, test } from 'vitest';
import { chooseHop } from './chooseHop';

const TINY = ['vatican', 'monaco', 'malta'];
const place = (uuid: string) => ({ uuid, tiny: TINY.includes(uuid) });

/** Italy is connected with all of them but China. */
test.each<[string, string[], string | null, string, string | undefined]>([
  ['the country under the finger', ['france'], null, 'spain', 'france'],
  ['also where a tiny one lies there too', ['monaco', 'france'], 'monaco', 'spain', 'france'],
  ['not from Rome into Vatican City', ['vatican', 'italy', 'vatican'], 'vatican', 'spain', undefined],
  ['nor from beside it', ['italy'], 'vatican', 'spain', undefined],
  ['unless that is the destination', ['italy'], 'vatican', 'vatican', 'vatican'],
  ['or the finger is on nothing else', ['vatican', 'vatican'], 'vatican', 'spain', 'vatican'],
  ['an island beside the finger', [], 'malta', 'spain', 'malta'],
  ['no island from the land beside it', ['china'], 'malta', 'spain', undefined],
])('%s', (_, under, near, destinationId, hop) => {
  const countries = { under: under.map(place), near: near ? place(near) : null };
  // Italy and China refuse a hop. With Vatican City and Italy under the finger, the tiny one is
  // dropped because it isn't alone, then Italy is refused, so nothing is left.
  const canHopTo = (id: string) => !['italy', 'china'].includes(id);
  expect(chooseHop(countries, destinationId, canHopTo)?.uuid).toBe(hop);
});
