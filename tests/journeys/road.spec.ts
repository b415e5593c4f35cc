import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { extraTexts } from '@/localisation/extraTexts';
import { translationEn as texts } from '@/localisation/translationEn';
import { test } from './journeyTest';
import { choose, enterName, press, pressAway } from './steps';

const { ID } = Test;

/** Answers some questions of a running quiz right, then leaves it for its results. */
async function playRound(page: Page, numQuestions: number): Promise<void> {
  for (let question = 1; question <= numQuestions; question++) {
    await choose(page, ID.OPTIONS_VIEW_BUTTON_CORRECT);
    if (question === numQuestions) break;
    await press(page, ID.BUTTON_NEXT);
  }
  await page.getByTestId(ID.BUTTON_CLOSE).tap();
  await expect(page.getByTestId(ID.BUTTON_CLOSE_RESULTS)).toBeVisible();
}

test('from the first start to the first review', async ({ page }) => {
  await page.clock.install({ time: new Date('2031-05-09T10:00') });
  // The server would correct this clock.
  await page.route('**/api/**', (route) => route.abort());
  await page.goto('/');
  await enterName(page);

  const learn = page.getByTestId(`${ID.HOME_TILE}_learn`);
  await learn.tap();
  await page.getByText('Countries in Europe').tap();
  await page.getByText('Countries in South America').tap();
  await page.getByTestId(ID.GAME_TYPE).tap();
  await page.getByTestId(`${ID.GAME_TYPE}_OPTIONS`).tap();
  await page.getByTestId(`${ID.BUTTON_START}_dashboard`).tap();
  await playRound(page, 2);
  await pressAway(page.getByRole('button', { name: `${texts.button_continue_playing} 3 locations` }));
  await playRound(page, 1);
  await page.getByRole('button', { name: texts.repetition_overlay_yes }).tap();
  // This browser doesn't allow reminders.
  await expect(page.getByRole('status').getByText(extraTexts.reviews_without_reminders.en)).toBeVisible();
  await page.getByTestId(ID.BUTTON_CLOSE_RESULTS).tap();
  await expect(page.getByText('2 locations to complete level 1')).toBeVisible();
  await page.getByTestId(ID.BUTTON_HOME).tap();
  await expect(page.getByTestId(ID.HOME_STREAK_BADGE)).toHaveText('1');
  await expect(learn).not.toContainText('due');

  await page.clock.setSystemTime(new Date('2031-05-10T18:30'));
  await page.reload();
  await expect(learn).toContainText('3 locations due');
  await learn.tap();
  await page.getByTestId(ID.REPETITION_BANNER_START).tap();
  await expect(page.getByText(texts.repetition_between_pretitle)).toBeVisible();
  await page.getByTestId(ID.REPETITION_BETWEEN_CONTINUE).tap();
  await playRound(page, 1);
});
