import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import type { GameRoundSettings } from '@/store/gameRecords';
import { callerOf } from '../modules';
import type * as Game from './game.page';

// Steps of journeys that play rounds and look into them.

const { ID } = Test;

export const run = callerOf<typeof Game>('tests/journeys/game.page.ts');

export async function openApp(page: Page): Promise<void> {
  await page.goto('/empty');
  await run(page, 'openApp');
}

export async function openAsNewPlayer(page: Page): Promise<void> {
  await openApp(page);
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_RANDOM).tap();
  await expect(page.getByTestId(ID.HOME_VIEW)).toBeVisible();
}

export async function startRound(
  page: Page,
  title: string,
  settings?: Partial<GameRoundSettings>,
): Promise<void> {
  await run(page, 'startRound', title, settings);
  await expect(page.getByTestId(ID.INTRO_BANNER_VIEW)).toBeVisible();
  await expect(page.getByTestId(ID.INTRO_BANNER_VIEW)).toBeHidden();
}
