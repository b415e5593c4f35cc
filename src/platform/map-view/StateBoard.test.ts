import type { Map as LibraryMap } from 'maplibre-gl';
import { expect, test } from 'vitest';
import { StateBoard } from './StateBoard';

const source = 'countries';
const sourceLayer = 'countries';

function makeMap() {
  const calls: string[] = [];
  const map = {
    getSource: () => ({}),
    setFeatureState: ({ id }: { id: string }, { fill }: { fill: string }) => calls.push(`${id} ${fill}`),
    removeFeatureState: ({ id }: { id: string }) => calls.push(`-${id}`),
  } as unknown as LibraryMap;
  return { map, takeCalls: () => calls.splice(0) };
}
const wish = (fills: Record<string, string>) => ({
  source,
  sourceLayer,
  states: new Map(Object.entries(fills).map(([id, fill]) => [id, { fill }])),
});

test('the map hears only what changes', () => {
  const { map, takeCalls } = makeMap();
  const board = new StateBoard();
  const take = board.add(wish({ PER: 'red', BOL: 'red' }));
  board.draw(map);
  expect(takeCalls()).toEqual(['PER red', 'BOL red']);
  take();
  board.add(wish({ BOL: 'red', CHL: 'green' }));
  board.draw(map);
  // Old states stay until `clean`, because the layers of the previous screen may still be visible.
  expect(takeCalls()).toEqual(['CHL green']);
  board.clean(map);
  expect(takeCalls()).toEqual(['-PER']);
});

test('another screen takes over what is drawn; a source that comes back gets all anew', () => {
  const { map, takeCalls } = makeMap();
  const [first, second] = [new StateBoard(), new StateBoard()];
  first.add(wish({ PER: 'red', BOL: 'red' }));
  first.draw(map);
  takeCalls();
  second.takeOver(first);
  second.add(wish({ PER: 'red' }));
  second.draw(map);
  second.clean(map);
  expect(takeCalls()).toEqual(['-BOL']);
  second.forget(source);
  second.draw(map);
  expect(takeCalls()).toEqual(['PER red']);
});
