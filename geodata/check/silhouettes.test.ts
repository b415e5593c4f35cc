import { expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { Reveal } from '@/features/reveal/RevealManager';
import { store } from '@/store/store';
import './world';

test('silhouettes are whole countries with their capitals, among others of their continent', () => {
  vi.spyOn(AudioManager, 'playSoundAfterColors').mockImplementation(() => {});
  const game = new Reveal();
  game.startRun();
  const { deck } = store.getState().reveal;
  game.teardown();
  const namesOf = (countries: typeof deck) => countries.map(({ name }) => name);

  expect(deck.length).toBeGreaterThan(170);
  expect(namesOf(deck.filter(({ continent }) => !continent))).toEqual([]);
  const cut = deck.filter(({ capital, bounds }) => {
    if (!capital || !bounds) return false;
    const { sw, ne } = bounds;
    const isWithin = (value: number, low: number, high: number) => value >= low && value <= high;
    return !(
      isWithin(capital.latitude, sw.latitude, ne.latitude) &&
      isWithin(capital.longitude, sw.longitude, ne.longitude)
    );
  });
  expect(namesOf(cut)).toEqual([]);
  // Disputed areas that belong to a country by law are part of its outline. Countries of scattered islets are left out,
  // as they would only be dots.
  expect(deck.flatMap(({ parts }) => parts).sort()).toEqual(['CYN', 'SOL']);
  const codes = deck.map(({ countryId }) => countryId);
  expect(['CYN', 'SOL', 'PYF'].filter((code) => codes.includes(code))).toEqual([]);
});
