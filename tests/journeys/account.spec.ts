/*
 * Follows one account across two browser contexts, which stand for two devices because they share
 * no storage. The first device makes the account, gives it an email address and a password and
 * renames it; the second signs in and must see the new name. Then the second changes the password,
 * which forces the first to sign in again, and finally signs out. Each part builds on the state
 * that the one before has left, so the order can't change.
 */
import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { test } from './journeyTest';
import { enterName, fill, openAccountSheet, signIn } from './steps';

const { ID } = Test;

/**
 * Leaves the account sheet open, where both devices go on.
 */
async function arriveAs(page: Page, name: string): Promise<void> {
  await page.goto('/');
  await enterName(page, name);
  await openAccountSheet(page);
}

test('an account made on one device opens on another', async ({ page, browser }) => {
  // The time makes the address a new one for each run, so accounts of earlier runs don't get in
  // the way.
  const email = `ada-${Date.now()}@example.org`;
  const password = 'a long secret';

  await arriveAs(page, 'Ada Lovelace');
  await page.getByTestId(ID.USER_SWITCHER_ACCOUNT).tap();
  await page.getByTestId(ID.ONLINE_SIGNUP_SUBMIT).tap();
  // Waits for the end of the sign-up, as the sheet opened next has to show the new account.
  await expect(page.getByTestId(ID.ONLINE_SIGNUP_SUBMIT)).toBeHidden();

  await openAccountSheet(page);
  await page.getByTestId(ID.USER_ACCOUNT_UPGRADE).tap();
  await fill(page, ID.USER_UPGRADE_EMAIL, email);
  await fill(page, ID.USER_UPGRADE_PASSWORD, password);
  await page.getByTestId(ID.USER_UPGRADE_SAVE).tap();
  await expect(page.getByTestId(ID.USER_ACCOUNT_EMAIL)).toContainText(email);
  await page.getByTestId(ID.USER_ACCOUNT_DISPLAYNAME).tap();
  await fill(page, ID.USER_FIELD_INPUT, 'Countess');
  await page.getByTestId(ID.USER_FIELD_SAVE).tap();
  await expect(page.getByTestId(ID.USER_ACCOUNT_DISPLAYNAME)).toContainText('Countess');

  const otherDevice = await browser.newContext({ hasTouch: true, viewport: { width: 390, height: 844 } });
  const other = await otherDevice.newPage();
  await arriveAs(other, 'Somebody');
  await other.getByTestId(ID.USER_SWITCHER_ACCOUNT).tap();
  await other.getByTestId(ID.ONLINE_SIGNUP_LOGIN_LINK).tap();
  // The form stays open after the refusal, so the second attempt fills in the same fields.
  await signIn(other, email, 'a wrong one');
  await expect(other.getByText('The email address or the password is wrong.')).toBeInViewport();
  await signIn(other, email, password);
  await expect(other.getByTestId(ID.ONLINE_LOGIN_SUBMIT)).toBeHidden();
  await openAccountSheet(other);
  // This device began as Somebody, so the name can only have come from the account.
  await expect(other.getByTestId(ID.USER_ACCOUNT_DISPLAYNAME)).toContainText('Countess');

  // The new password has signed the first device out, which now asks for it.
  await other.getByTestId(ID.USER_ACCOUNT_PASSWORD).tap();
  for (const field of [ID.USER_PASSWORD_NEW, ID.USER_PASSWORD_CONFIRM])
    await fill(other, field, 'a new secret');
  await other.getByTestId(ID.USER_PASSWORD_SAVE).tap();
  // The first page isn't loaded again. The tap waits until the page itself offers to sign in.
  await page.getByTestId('USER_ACCOUNT_SIGNIN').tap();
  await signIn(page, email, 'a new secret');
  await expect(page.getByTestId(ID.ONLINE_LOGIN_SUBMIT)).toBeHidden();
  await openAccountSheet(page);
  await expect(page.getByTestId(ID.USER_ACCOUNT_EMAIL)).toContainText(email);

  // After signing out, the profile continues without an account.
  await other.getByTestId(ID.USER_ACCOUNT_SIGNOUT).tap();
  await expect(other.getByTestId(ID.USER_SWITCHER_SHEET)).toBeHidden();
  await openAccountSheet(other);
  // The offer to make an account is back, as it was on arrival.
  await expect(other.getByTestId(ID.USER_SWITCHER_ACCOUNT)).toBeVisible();
  // The test made this context itself, so it closes it too.
  await otherDevice.close();
});
