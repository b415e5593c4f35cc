import { expect, test } from 'vitest';
import { chooseHop } from './chooseHop';

const place = (uuid: string | null) => uuid && { uuid };

test.each([
  ['the country under the finger', 'italy', null, 'france', 'italy'],
  ['also beside a small one', 'italy', 'vatican', 'france', 'italy'],
  ['not from Rome into Vatican City', 'here', 'vatican', 'france', null],
  ['unless that is the destination', 'here', 'vatican', 'vatican', 'vatican'],
  ['an island beside the finger', null, 'malta', 'france', 'malta'],
  ['nothing beyond the neighbours', 'china', 'far', 'far', null],
])('%s', (_, under, near, destination, hop) => {
  const canHopTo = (id: string) => ['italy', 'vatican', 'malta'].includes(id);
  const countries = { under: place(under) || null, near: place(near) || null };
  expect(chooseHop(countries, destination, canHopTo)).toEqual(place(hop));
});
