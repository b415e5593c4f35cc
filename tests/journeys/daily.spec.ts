import { expect, type Page, type Route } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { translationEn as texts } from '@/localisation/translationEn';
import { test } from './journeyTest';
import { enterName, fill, openAccountSheet, press, pressAway, pressToOpen, signIn } from './steps';

const { ID } = Test;

const MINUTE = 60_000;

/**
 * Gives a busy machine enough time to answer. Shortly before the day ends, the page's clock is set back, as answers for
 * yesterday are accepted for a while.
 */
async function takeTime(page: Page): Promise<void> {
  const configuration = { DAILY_CHALLENGE: { timeoutMs: 10 * MINUTE } };
  await page.route('**/remoteConfiguration', (route) => route.fulfill({ json: configuration }));
  const isLate = new Date(Date.now() + 10 * MINUTE).getUTCDate() !== new Date().getUTCDate();
  if (isLate) await page.clock.install({ time: Date.now() - 10 * MINUTE });
}

const openChallenge = async (page: Page) => {
  const banner = page.getByTestId('daily_challenge_banner');
  await expect(banner.getByText(/New|Continue|Next/)).toBeVisible();
  // A new server may still be choosing the questions.
  await pressAway(page.getByRole('button', { name: texts.daily_card_accessibility, exact: true }));
};

/** Skips the countdown, puts a pin into the middle of the map and confirms it. */
async function answer(page: Page): Promise<void> {
  const countdown = page.getByTestId('get_ready_overlay');
  const clock = page.getByTestId('speed_bar');
  await expect(countdown.or(clock)).toBeVisible();
  if (await countdown.isVisible()) await countdown.tap({ timeout: 3000 }).catch(() => {});
  await expect(clock).toBeVisible();
  const confirm = page.getByTestId(ID.BUTTON_CONFIRM);
  const { width, height } = page.viewportSize() ?? { width: 0, height: 0 };
  await expect(async () => {
    await page.touchscreen.tap(width / 2, height / 2);
    await expect(confirm).toBeVisible({ timeout: 1000 });
  }).toPass();
  await confirm.tap();
  await expect(page.getByTestId('daily_reveal_panel')).toBeVisible();
}

const goOn = async (page: Page) => {
  const panel = page.getByTestId('daily_reveal_panel');
  await expect(panel).toBeVisible();
  await expect(async () => {
    if (await panel.isVisible()) await page.getByTestId(ID.BUTTON_NEXT).tap({ timeout: 10_000 });
    await expect(panel).toBeHidden({ timeout: 1000 });
  }).toPass();
};

test('five places, left in between, and one result that stays with its player', async ({ page, browser }) => {
  await takeTime(page);
  await page.goto('/');
  await enterName(page);
  await openChallenge(page);
  for (const question of [1, 2]) {
    await answer(page);
    if (question === 1) await goOn(page);
  }

  // After the reload the challenge continues at the same question.
  await page.reload();
  await expect(page.getByTestId('daily_challenge_banner')).toContainText('2/5');
  await openChallenge(page);
  for (let question = 3; question <= 5; question++) {
    await goOn(page);
    await answer(page);
  }
  await goOn(page);

  await expect(page.getByTestId('daily_summary_share')).toBeVisible();
  await page.getByText(texts.daily_summary_leaderboard_top100).tap();
  await expect(page.getByTestId('daily_leaderboard_list')).toContainText(texts.daily_summary_choose_username);
  await page.getByTestId('daily_leaderboard_close').tap();
  await page.getByTestId('daily_summary_back_home').tap();
  // The points of today replace the "Play" button, after every start and on every connection.
  const week = page.getByTestId('daily_week_row');
  await expect(week).toContainText(/\dToday/);
  const points = (await week.textContent()) ?? '';
  const lines = {
    slow: (route: Route) => setTimeout(() => route.continue().catch(() => {}), 3000),
    dead: (route: Route) => route.abort(),
  };
  for (const line of Object.values(lines)) {
    await page.route('**/api/**', line);
    await page.reload();
    // Already at the first sight.
    await expect(week).toBeVisible();
    expect(await week.textContent()).toBe(points);
    await page.unroute('**/api/**', line);
  }

  // The guest claims the place on the board.
  await page.reload();
  await openChallenge(page);
  const ownPlace = page.getByTestId('daily_summary').getByText(texts.daily_summary_choose_username);
  await pressToOpen(ownPlace, page.getByTestId(ID.ONLINE_SIGNUP_SUBMIT));
  await press(page, ID.ONLINE_SIGNUP_SUBMIT);
  await expect(page.getByTestId('daily_summary').getByText('Ada')).toBeVisible();
  await press(page, 'daily_summary_back_home');

  // The day's result belongs to the profile.
  await openAccountSheet(page);
  await press(page, ID.USER_SWITCHER_CREATE);
  await fill(page, ID.USER_EDIT_INPUT, 'Bo');
  await press(page, ID.USER_EDIT_SAVE);
  await expect(page.getByTestId(ID.USER_SWITCHER_SHEET)).toContainText('Bo');
  await expect(week).toContainText('Play');
  await pressAway(page.getByTestId(ID.USER_SWITCHER_SHEET).getByRole('button', { name: /^Ada/ }));
  await expect(week).toHaveText(points);
  await expect(page.getByTestId(ID.USER_SWITCHER_SHEET)).toBeHidden();

  // The result also belongs to the account, on every device.
  const email = `daily-${Date.now()}@example.org`;
  await openAccountSheet(page);
  await press(page, ID.USER_ACCOUNT_UPGRADE);
  await fill(page, ID.USER_UPGRADE_EMAIL, email);
  await fill(page, ID.USER_UPGRADE_PASSWORD, 'a long secret');
  await press(page, ID.USER_UPGRADE_SAVE);
  await expect(page.getByTestId(ID.USER_ACCOUNT_EMAIL)).toContainText(email);
  const otherDevice = await browser.newContext({ hasTouch: true, viewport: { width: 390, height: 844 } });
  const other = await otherDevice.newPage();
  await other.goto('/');
  await press(other, ID.FIRST_LAUNCH_NAME_LOGIN_LINK);
  await signIn(other, email, 'a long secret');
  await expect(other.getByTestId('daily_week_row')).toHaveText(points);
  await other.reload();
  await expect(other.getByTestId('daily_week_row')).toHaveText(points);
  await otherDevice.close();
});
