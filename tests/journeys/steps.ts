import { expect, type Locator, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';

// What journeys have in common.

const { ID } = Test;

/** The first thing that a new player does. */
export async function enterName(page: Page, name = 'Ada'): Promise<void> {
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_INPUT).getByRole('textbox').fill(name);
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_SAVE).tap();
}

/**
 * Presses a button until it has done its work and is gone: at first it may take a press for the second half of a double
 * tap.
 */
export async function pressAway(button: Locator): Promise<void> {
  await expect(button).toBeVisible();
  await expect(async () => {
    if (await button.isVisible()) await button.tap({ timeout: 10_000 });
    await expect(button).toBeHidden({ timeout: 1000 });
  }).toPass();
}

export const press = (page: Page, testId: string) => pressAway(page.getByTestId(testId));

/** Chooses one of the answers. What is tapped just when they appear was meant for something else. */
export async function choose(page: Page, optionId: string): Promise<void> {
  const option = page.getByTestId(optionId).getByRole('button');
  await expect(async () => {
    await option.tap({ timeout: 10_000 }).catch(() => {});
    await expect(page.getByTestId(ID.BUTTON_NEXT)).toBeVisible({ timeout: 1000 });
  }).toPass();
}
