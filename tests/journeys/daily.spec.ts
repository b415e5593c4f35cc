import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { translationEn as texts } from '@/localisation/translationEn';
import { test } from './journeyTest';
import { enterName } from './steps';

const { ID } = Test;

const MINUTE = 60_000;

/** A busy machine answers in time, and the day doesn't end before its challenge: yesterday's answers count for a while. */
async function takeTime(page: Page): Promise<void> {
  const configuration = { DAILY_CHALLENGE: { timeoutMs: 10 * MINUTE } };
  await page.route('**/remoteConfiguration', (route) => route.fulfill({ json: configuration }));
  const isLate = new Date(Date.now() + 10 * MINUTE).getUTCDate() !== new Date().getUTCDate();
  if (isLate) await page.clock.install({ time: Date.now() - 10 * MINUTE });
}

const openChallenge = async (page: Page) => {
  const banner = page.getByTestId('daily_challenge_banner');
  await expect(banner.getByText(/New|Continue|Next/)).toBeVisible();
  await page.getByRole('button', { name: texts.daily_card_accessibility }).tap();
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

test('five places, left in between, and one result that is kept', async ({ page }) => {
  await takeTime(page);
  await page.goto('/');
  await enterName(page);
  await openChallenge(page);
  for (const question of [1, 2]) {
    await answer(page);
    if (question === 1) await goOn(page);
  }

  // A killed page goes on where it was.
  await page.reload();
  await expect(page.getByTestId('daily_challenge_banner')).toContainText('2/5');
  await openChallenge(page);
  for (let question = 3; question <= 5; question++) {
    await goOn(page);
    await answer(page);
  }
  await goOn(page);

  await expect(page.getByTestId('daily_summary_share')).toBeVisible();
  await expect(page.getByText(texts.daily_summary_leaderboard_title)).toBeVisible();
  await page.getByTestId('daily_summary_back_home').tap();
  // Today's points stand where there was "Play".
  await expect(page.getByTestId('daily_week_row')).toContainText(/\dToday/);
});
