import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';

// What journeys have in common.

const { ID } = Test;

/** The first thing that a new player does. */
export async function enterName(page: Page, name = 'Ada'): Promise<void> {
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_INPUT).getByRole('textbox').fill(name);
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_SAVE).tap();
}

/** Presses a button until it has done its work: at first it may take a press for the second half of a double tap. */
export async function press(page: Page, testId: string): Promise<void> {
  const button = page.getByTestId(testId);
  await expect(button).toBeVisible();
  await expect(async () => {
    if (await button.isVisible()) await button.tap({ timeout: 2000 });
    await expect(button).toBeHidden({ timeout: 1000 });
  }).toPass();
}
