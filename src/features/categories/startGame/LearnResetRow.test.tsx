// @vitest-environment happy-dom
import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { answer, at } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openFixture } from '@/data/testing/fixture';
import { resetClock, setClock } from '@/platform/clock';
import { LearnResetRow } from './LearnResetRow';

afterEach(() => {
  resetClock();
});

test('the first press only asks, the second forgets what was learnt', async () => {
  await openFixture();
  setClock(at('2031-05-09 20:00'));
  answer('france');
  const europe = getCategory(EUROPE_ID);
  render(<LearnResetRow category={europe} />);
  const press = () => fireEvent.click(screen.getByRole('button'));
  press();
  expect(europe.getLearnPercentage()).toBeGreaterThan(0);
  press();
  expect(europe.getLearnPercentage()).toBe(0);
});
