import { expect, type Locator, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import type { Point } from '@/platform/map-view';

// Steps that several journeys share.

const { ID } = Test;

/** Enters a name, as a new player has to. */
export async function enterName(page: Page, name = 'Ada'): Promise<void> {
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_INPUT).getByRole('textbox').fill(name);
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_SAVE).tap();
}

/** Presses a button that disappears then. */
export async function pressAway(button: Locator): Promise<void> {
  await button.tap();
  await expect(button).toBeHidden();
}

export const press = (page: Page, testId: string) => pressAway(page.getByTestId(testId));

/** Where a button is, once it has been drawn, which may take a busy machine longer than a quick tap. */
export async function middleOf(button: Locator): Promise<Point> {
  await expect(button).toBeVisible();
  await button.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));
  const { x, y, width, height } = (await button.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  return [x + width / 2, y + height / 2];
}

/**
 * Sends both taps before the page reacts to the first one. On a busy machine there would be a pause between them
 * otherwise.
 */
export async function doubleTap(button: Locator): Promise<void> {
  await button.tap({ trial: true });
  const middle = await middleOf(button);
  const { tap } = await takeHands(button.page());
  await Promise.all([tap(middle, { hold: 0 }), tap(middle, { hold: 0 })]);
}

/** Chooses one of the answers. */
export async function choose(page: Page, optionId: string): Promise<void> {
  await page.getByTestId(optionId).getByRole('button').tap();
  await expect(page.getByTestId(ID.BUTTON_NEXT)).toBeVisible();
}

export const fill = (page: Page, field: string, text: string) =>
  page.getByTestId(field).locator('input').fill(text);

export async function pressToOpen(button: Locator, opens: Locator): Promise<void> {
  await button.tap();
  await expect(opens).toBeVisible();
}

export const openAccountSheet = (page: Page) =>
  pressToOpen(page.getByTestId(ID.HOME_AVATAR), page.getByTestId(ID.USER_SWITCHER_SHEET));

export async function signIn(page: Page, email: string, password: string): Promise<void> {
  await fill(page, ID.ONLINE_LOGIN_EMAIL, email);
  await fill(page, ID.ONLINE_LOGIN_PASSWORD, password);
  await page.getByTestId(ID.ONLINE_LOGIN_SUBMIT).tap();
}

/** Touches with several fingers. Their events carry the times of the fingers, however late the machine sends them. */
export async function takeHands(page: Page) {
  const session = await page.context().newCDPSession(page);
  const fingers = new Map<number, { id: number; x: number; y: number }>();
  const send = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    time: number,
    touchPoints = [...fingers.values()],
  ) => session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: time / 1000 });

  const put = (id: number, [x, y]: Point, time = Date.now()) => {
    const type = fingers.has(id) ? 'touchMove' : 'touchStart';
    fingers.set(id, { id, x, y });
    return send(type, time);
  };
  const lift = (id: number, time = Date.now()) => {
    const lifted = [...fingers.values()].filter((finger) => finger.id === id);
    fingers.delete(id);
    return send('touchEnd', time, fingers.size > 0 ? lifted : []);
  };
  const tap = (at: Point, { time = Date.now(), hold = 60 } = {}) =>
    Promise.all([put(1, at, time), lift(1, time + hold)]);
  return { put, lift, tap };
}
