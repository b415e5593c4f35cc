import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode, GameRoundType, GameType } from '@/core/enumerations';
import { translationEn as texts } from '@/localisation/translationEn';
import { test } from './moduleTest';
import { openApp, openAsNewPlayer, run, startRound } from './roundSteps';
import { choose, press, pressAway } from './steps';

const { ID } = Test;

/**
 * Answers on the map with a place, by default the asked one. `beside` moves the tap by so many points towards the
 * middle.
 */
async function answer(page: Page, title?: string, beside = 0): Promise<string | null> {
  const middle = (page.viewportSize()?.width ?? 0) / 2;
  await expect(async () => {
    const [x, y] = await run(page, 'pointOf', title);
    await page.touchscreen.tap(x > middle ? x - beside : x + beside, y);
    await expect(page.getByTestId(ID.BUTTON_CONFIRM)).toBeVisible({ timeout: 500 });
  }).toPass();
  await press(page, ID.BUTTON_CONFIRM);
  return (await run(page, 'getRound')).result;
}

test('learning: a miss comes back, and the last right answer completes the level', async ({ page }) => {
  await openAsNewPlayer(page);
  await startRound(page, 'Countries in South America', { gameMode: GameMode.LEARN });
  const { asked } = await run(page, 'getRound');
  expect(await answer(page, asked === 'Brazil' ? 'Argentina' : 'Brazil')).toBe('wrong');
  for (let right = 1; right <= 5; right++) {
    await press(page, ID.BUTTON_NEXT);
    expect(await answer(page)).toBe('right');
  }

  const card = page.getByRole('dialog');
  await expect(card).toContainText('Level 1/');
  await pressAway(card.getByRole('button', { name: texts.button_continue_playing }));
  await expect(card).toBeHidden();
  await expect(page.getByText('Level 2/')).toBeVisible();
  expect((await run(page, 'getRound')).state).toBe('active');
});

test('playing: ten cities on the bare map, some hit, some nearly, some missed', async ({ page }) => {
  await openAsNewPlayer(page);
  await startRound(page, 'Cities in Germany', {
    gameMode: GameMode.PLAY,
    gameRoundType: GameRoundType.TEN,
    showPins: false,
  });
  const aims = [
    { beside: 0, result: 'right' },
    { beside: 10, result: 'close' },
    { beside: 60, result: 'distance' },
  ];
  for (let question = 0; question < 10; question++) {
    const { beside, result } = aims[question % aims.length];
    expect(await answer(page, undefined, beside)).toBe(result);
    await press(page, ID.BUTTON_NEXT);
  }

  const results = page.locator('[data-screen=Results]');
  await expect(results).toContainText('Locations10');
  await expect(results).toContainText(/Round[\d.]+ km/);
  await pressAway(results.getByRole('button', { name: texts.button_continue_playing }));
  await expect.poll(async () => (await run(page, 'getRound')).state).toBe('active');
});

test('playing with a choice of answers: a wrong one and a right one', async ({ page }) => {
  await openAsNewPlayer(page);
  await startRound(page, 'Capitals of Europe', { gameMode: GameMode.PLAY, gameType: GameType.OPTIONS });
  for (const option of [`${ID.OPTIONS_VIEW_BUTTON_WRONG}_0`, ID.OPTIONS_VIEW_BUTTON_CORRECT]) {
    await choose(page, option);
    await press(page, ID.BUTTON_NEXT);
  }
  await press(page, ID.BUTTON_CLOSE);
  await expect(page.locator('[data-screen=Results]')).toContainText(/Capitals of Europe11/);
});

test('option pins answer by themselves', async ({ page }) => {
  await openAsNewPlayer(page);
  await startRound(page, 'Capitals of South America', { gameMode: GameMode.LEARN, showPins: true });
  await expect(async () => {
    const [x, y] = await run(page, 'pointOf');
    // Taps the middle of the pin's head, even if other pins cover it.
    await page.touchscreen.tap(x, y - 32);
    await expect(page.getByTestId(ID.BUTTON_NEXT)).toBeVisible({ timeout: 1000 });
  }).toPass();
  expect((await run(page, 'getRound')).result).toBe('right');
});

test('Enter confirms, shows the result, and goes on when it is pressed again', async ({ page }) => {
  await openAsNewPlayer(page);
  await startRound(page, 'Countries in South America', { gameMode: GameMode.LEARN });
  await expect(async () => {
    await page.touchscreen.tap(...(await run(page, 'pointOf')));
    await expect(page.getByTestId(ID.BUTTON_CONFIRM)).toBeVisible({ timeout: 500 });
  }).toPass();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId(ID.BUTTON_NEXT)).toBeFocused();
  expect((await run(page, 'getRound')).result).toBe('right');
  // At first the key is ignored, as nobody can have seen the result yet.
  await expect(async () => {
    await page.keyboard.press('Enter');
    expect((await run(page, 'getRound')).state).toBe('active');
  }).toPass();
});

test('reviewing: one category is skipped, one muted, one answered', async ({ page }) => {
  await openAsNewPlayer(page);
  const titles = ['Countries in Oceania', 'Countries in South America', 'Countries in Africa'];
  await run(page, 'startReview', titles);
  const card = page.getByRole('dialog');
  const order: string[] = [];
  for (const choice of [texts.repetition_between_skip, texts.repetition_between_mute, 'Start']) {
    const title = await card.getByRole('heading').textContent();
    order.push(title ?? '');
    await card.getByRole('button', { name: choice, exact: true }).tap();
    await expect(card.getByRole('heading', { name: title ?? '' })).toBeHidden();
  }
  expect(order.toSorted()).toEqual(titles.toSorted());
  expect(await answer(page)).toBe('right');
  await press(page, ID.BUTTON_NEXT);
  await expect(page.locator('[data-screen=Results]')).toContainText(texts.Repetition);
});

/**
 * The name is shown only for a second, so start waiting before it appears. This checks every frame, while an
 * expectation checks once a second.
 */
const seeTurnOf = (page: Page, player = '') =>
  page.getByTestId(ID.PLAYER_OVERLAY).filter({ hasText: player }).waitFor();

test('three players pass the phone around', async ({ page }) => {
  await openAsNewPlayer(page);
  await run(page, 'addPlayers', ['Ada', 'Grace', 'Katherine']);
  const firstTurn = seeTurnOf(page, 'Ada');
  await startRound(page, 'Countries in South America');
  await firstTurn;
  const { asked } = await run(page, 'getRound');
  const others = ['Brazil', 'Argentina', 'Peru'].filter((title) => title !== asked);
  for (const [next, title] of [
    ['Grace', others[0]],
    ['Katherine', undefined],
    [null, others[1]],
  ] as const) {
    await expect(page.getByTestId(ID.PLAYER_OVERLAY)).toBeHidden();
    const nextTurn = next && seeTurnOf(page, next);
    await answer(page, title);
    await nextTurn;
  }
  await press(page, ID.BUTTON_CLOSE);
  const card = page.getByRole('dialog');
  await expect(card).toContainText(/1Grace0 km2/);
  const again = seeTurnOf(page, 'Ada');
  await pressAway(card.getByRole('button', { name: 'Play again' }));
  await again;
});

test('the back key and a reload in a round lose no answer', async ({ page }) => {
  await openAsNewPlayer(page);
  const category = 'Countries in South America';
  await startRound(page, category, { gameMode: GameMode.LEARN });
  await answer(page);
  await page.goBack();
  await expect(page.locator('[data-screen=Results]')).toContainText('1/5');
  await pressAway(page.getByRole('button', { name: texts.button_continue_playing }));
  await answer(page);
  await expect(page.getByText('2/5')).toBeVisible();

  await openApp(page);
  await expect(page.getByTestId(ID.HOME_VIEW)).toBeVisible();
  await startRound(page, category, { gameMode: GameMode.LEARN });
  await expect(page.getByText('2/5')).toBeVisible();
});
