// @vitest-environment happy-dom
import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { answer, at } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openFixture } from '@/data/testing/fixture';
import { resetClock, setClock } from '@/platform/clock';
import { LearnResetRow } from './LearnResetRow';

// Puts the clock back so that the time set here does not leak into other tests.
afterEach(() => {
  resetClock();
});

test('a double tap, however slow, forgets nothing; a second press does', async () => {
  await openFixture();
  const start = at('2031-05-09 20:00');
  setClock(start);
  answer('france');
  const europe = getCategory(EUROPE_ID);
  render(<LearnResetRow category={europe} />);
  // Finds the button again for each press, as its title changes once it asks.
  const press = () => fireEvent.click(screen.getByRole('button'));
  press();
  // 300 after the first press still counts as a double tap, so the progress must survive.
  setClock(start + 300);
  press();
  expect(europe.getLearnPercentage()).toBeGreaterThan(0);
  // 800 after the first press is late enough to count as a deliberate confirmation.
  setClock(start + 800);
  press();
  expect(europe.getLearnPercentage()).toBe(0);
});
