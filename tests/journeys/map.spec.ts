import { expect, type Page } from '@playwright/test';
import type { Point, Position } from '@/platform/map-view';
import { callerOf } from '../modules';
import type * as Screen from './map.page';
import { test } from './moduleTest';
import { takeHands } from './steps';

const WEST: Position = [-60, 5];
const MIDDLE: Position = [0, 10];
/** The name that screens use in a filter when nothing is highlighted. */
const NOTHING = 'impossiblevalue';

const run = callerOf<typeof Screen>('tests/journeys/map.page.tsx');

async function open(page: Page, style = 'red'): Promise<void> {
  await page.goto('/empty');
  await run(page, 'show', { style });
  await waitForEvent(page, 'picture');
  // The map may appear before its land, which takes longer on a busy machine.
  await expect.poll(async () => run(page, 'layersAt', await find(page, WEST))).toContain('land');
}

/** Waits for an event and returns all events since the last call. */
async function waitForEvent(page: Page, what: string): Promise<string[]> {
  await expect.poll(() => run(page, 'hasHappened', what)).toBe(true);
  return run(page, 'takeEvents');
}

/** Takes a picture after the map has faded in. */
async function photograph(page: Page): Promise<Buffer> {
  await page.evaluate(() => Promise.all(document.getAnimations().map(({ finished }) => finished)));
  return page.screenshot();
}

/** Covers the map with another screen until that is closed. */
async function cover(page: Page): Promise<void> {
  await run(page, 'show', { active: false });
  await expect.poll(() => run(page, 'countContexts')).toBe(0);
}

async function find(page: Page, place: Position): Promise<Point> {
  const point = await run(page, 'pointOf', place);
  return [point?.[0] ?? -1, point?.[1] ?? -1];
}

/** Moves a finger from point to point without a pause. With a single point it is a tap. */
async function touch(page: Page, points: Point[], { hold = 0, times = 1 } = {}): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touches: Point[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: touches.map(([x, y]) => ({ x, y })) });
  const sent: Promise<unknown>[] = [];
  for (let time = 0; time < times; time++) {
    sent.push(...points.map((point, at) => send(at === 0 ? 'touchStart' : 'touchMove', point)));
    if (hold > 0) await page.waitForTimeout(hold);
    sent.push(send('touchEnd'));
  }
  await Promise.all(sent);
}

test('a touch answers, and never when it moves the map', async ({ page }) => {
  await open(page);
  const west = await find(page, WEST);
  await touch(page, [west]);
  expect(await run(page, 'takeEvents')).toEqual(['press West']);
  await touch(page, [await find(page, MIDDLE)], { hold: 800 });
  expect(await run(page, 'takeEvents')).toEqual(['press Middle']);

  await touch(page, [west, [west[0] + 40, west[1]], [west[0] + 100, west[1]]]);
  expect(await waitForEvent(page, 'moved by the player')).toEqual(['moved by the player']);
  expect((await find(page, WEST))[0]).toBeGreaterThan(west[0] + 60);

  await run(page, 'show', { follows: true });
  await touch(page, [await find(page, MIDDLE)]);
  await expect.poll(async () => (await find(page, MIDDLE))[0]).toBe(195);

  await run(page, 'show', { follows: false });
  await run(page, 'takeEvents');
  const before = await run(page, 'bounds');
  await touch(page, [await find(page, WEST)], { times: 2 });
  expect(await waitForEvent(page, 'moved by the player')).toEqual(['press West', 'moved by the player']);
  await expect.poll(() => run(page, 'bounds')).not.toEqual(before);
});

test('a tap lets the map continue to its goal, a drag stops it', async ({ page }) => {
  await open(page);
  const fly = () => run(page, 'move', { center: WEST, zoom: 5 }, { duration: 3000 });
  await fly();
  await touch(page, [[300, 300]]);
  // The app keeps stray taps from all others, but not from the map's library.
  await page.evaluate(() =>
    addEventListener('pointerdown', (event) => event.stopImmediatePropagation(), {
      capture: true,
      once: true,
    }),
  );
  await touch(page, [[300, 300]]);
  await expect.poll(() => find(page, WEST)).toEqual([195, 422]);
  const goal = await run(page, 'bounds');

  await run(page, 'move', { center: MIDDLE, zoom: 2 });
  await fly();
  await touch(page, [
    [300, 300],
    [200, 300],
  ]);
  const isStill = async () => {
    const before = await find(page, WEST);
    await page.waitForTimeout(100);
    return String(before) === String(await find(page, WEST));
  };
  await expect.poll(isStill).toBe(true);
  expect(await run(page, 'bounds')).not.toEqual(goal);
});

test('a trembling thumb on the map stops neither the other hand nor the camera', async ({ page }) => {
  await open(page);
  const hands = await takeHands(page);
  const thumb = 2;
  await hands.put(thumb, [380, 400]);
  await page.waitForTimeout(600);
  await hands.tap(await find(page, WEST));
  expect(await run(page, 'takeEvents')).toEqual(['press West']);
  await run(page, 'move', { center: WEST, zoom: 5 }, { duration: 1000 });
  for (let i = 0; i < 10; i++) {
    await page.waitForTimeout(50);
    await hands.put(thumb, [380 - (i % 2), 400]);
  }
  await expect.poll(() => find(page, WEST)).toEqual([195, 422]);
  await hands.lift(thumb);
  expect(await run(page, 'takeEvents')).not.toContain('press East');
});

test('markers keep their places, and let touches through unless they want them', async ({ page }) => {
  await open(page);
  const markers = [
    { name: 'plain', at: MIDDLE },
    { name: 'pin', at: WEST, touchable: true },
  ];
  await run(page, 'show', { markers });
  const pin = page.getByRole('button', { name: 'pin' });
  const [x, y] = await find(page, WEST);
  expect(await pin.boundingBox()).toEqual({ x: x - 20, y: y - 40, width: 40, height: 40 });

  const [middleX, middleY] = await find(page, MIDDLE);
  await touch(page, [[middleX, middleY - 5]]);
  await touch(page, [[x, y - 5]]);
  expect(await run(page, 'takeEvents')).toEqual(['press Middle', 'click pin']);

  await touch(page, [
    [x, y - 5],
    [x + 30, y - 5],
    [x + 80, y - 5],
  ]);
  await waitForEvent(page, 'moved by the player');
  await expect
    .poll(async () => {
      const place = await find(page, WEST);
      const box = await pin.boundingBox();
      return box && Math.abs(box.x + 20 - place[0]) + Math.abs(box.y + 40 - place[1]);
    })
    .toBeLessThan(2);
  expect((await find(page, WEST))[0]).toBeGreaterThan(x + 50);
});

test('a covered map leaves its picture and returns as it was', async ({ page }) => {
  await open(page);
  await run(page, 'show', { highlighted: 'Middle', markers: [{ name: 'here', at: MIDDLE }] });
  await run(page, 'move', { center: [20, 20], zoom: 2 });
  const place = await find(page, MIDDLE);
  await expect.poll(() => run(page, 'layersAt', place)).toContain('highlight');
  await run(page, 'takeEvents');
  const bounds = await run(page, 'bounds');
  const picture = await photograph(page);

  await cover(page);
  expect(picture.equals(await photograph(page))).toBe(true);
  await run(page, 'show', { active: true });
  await expect.poll(() => run(page, 'layersAt', place)).toContain('highlight');
  await expect.poll(async () => picture.equals(await photograph(page))).toBe(true);
  expect(await run(page, 'bounds')).toEqual(bounds);
  expect(await run(page, 'takeEvents')).toEqual([]);

  await cover(page);
  await run(page, 'move', { center: [100, 0], zoom: 3 });
  await run(page, 'show', { active: true });
  await expect.poll(() => run(page, 'bounds')).toEqual([83, -35, 117, 35]);
});

test('a screen in front takes the map over, and gives it back', async ({ page }) => {
  await open(page, 'blue');
  const alone = await photograph(page);

  await open(page);
  await run(page, 'show', { highlighted: 'Middle', markers: [{ name: 'here', at: MIDDLE }] });
  await run(page, 'move', { center: [20, 20], zoom: 2 });
  const place = await find(page, MIDDLE);
  await expect.poll(() => run(page, 'layersAt', place)).toContain('highlight');
  const picture = await photograph(page);

  await run(page, 'show', { front: 'blue' });
  await waitForEvent(page, 'picture in front');
  await expect.poll(async () => alone.equals(await photograph(page))).toBe(true);
  await run(page, 'show', { front: null });
  await expect.poll(() => run(page, 'layersAt', place)).toContain('highlight');
  await expect.poll(async () => picture.equals(await photograph(page))).toBe(true);
  expect(await run(page, 'takeEvents')).toEqual([]);
  expect(await run(page, 'countContexts')).toBe(1);
});

test('a map that is taken back before it was drawn has all its layers', async ({ page }) => {
  await open(page);
  const land = await find(page, MIDDLE);
  const picture = await photograph(page);
  await run(page, 'show', { front: 'late' });
  await waitForEvent(page, 'style in front');
  await run(page, 'show', { front: null });
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  await expect.poll(() => run(page, 'layersAt', land)).toEqual(['land']);
  await expect.poll(async () => picture.equals(await photograph(page))).toBe(true);
});

test('a screen in front that takes over an unfinished map shows its own', async ({ page }) => {
  await open(page, 'blue');
  const alone = await photograph(page);
  await open(page);
  // The new place has tiles that never arrive, so the last picture stays on the map.
  await run(page, 'show', { style: 'late', camera: { center: MIDDLE, zoom: 3 } });
  await expect.poll(() => run(page, 'countStills')).toBe(1);
  await run(page, 'show', { front: 'blue' });
  await waitForEvent(page, 'picture in front');
  await expect.poll(async () => alone.equals(await photograph(page))).toBe(true);
  expect(await run(page, 'countStills')).toBe(0);
});

test('a move ends where it was meant to, whatever happens on its way', async ({ page }) => {
  await open(page);
  const onItsWay = { duration: 5000 };
  await run(page, 'move', { center: [100, 0], zoom: 3 }, onItsWay);
  await run(page, 'move', { center: [-60, 0], zoom: 3 }, onItsWay);
  await cover(page);
  await run(page, 'show', { active: true });
  await expect.poll(() => run(page, 'bounds')).toEqual([-77, -35, -43, 35]);

  await run(page, 'move', { bounds: [20, -40, 100, 50] }, onItsWay);
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(() => run(page, 'bounds')).toEqual([-50, -40, 170, 50]);

  await run(page, 'moveWhenTurned', { bounds: [20, -40, 100, 50] });
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(() => run(page, 'bounds')).toEqual([20, -62, 100, 68]);
});

test('a new style keeps the tiles and the highlights', async ({ page }) => {
  await open(page);
  await run(page, 'show', { highlighted: 'West' });
  const west = await find(page, WEST);
  await expect.poll(() => run(page, 'layersAt', west)).toEqual(['highlight', 'land']);
  const tiles = await run(page, 'countTiles');
  await run(page, 'show', { style: 'blue' });
  expect(await waitForEvent(page, 'picture')).toEqual(['style', 'picture']);
  expect(await run(page, 'layersAt', west)).toEqual(['highlight', 'land']);
  expect(await run(page, 'countTiles')).toBe(tiles);
});

test('areas light up one after the other, and leave nothing behind', async ({ page }) => {
  await open(page);
  const places = [await find(page, WEST), await find(page, MIDDLE)];
  const lit = () =>
    Promise.all(places.map(async (at) => (await run(page, 'layersAt', at))?.includes('highlight')));
  await run(page, 'show', { highlighted: NOTHING });
  await expect.poll(lit).toEqual([false, false]);
  const dark = await photograph(page);

  await run(page, 'show', { highlighted: 'West' });
  await expect.poll(lit).toEqual([true, false]);
  expect(dark.equals(await photograph(page))).toBe(false);
  await run(page, 'show', { highlighted: NOTHING });
  await expect.poll(async () => dark.equals(await photograph(page))).toBe(true);
  await expect.poll(lit).toEqual([false, false]);
  await run(page, 'show', { highlighted: 'Middle' });
  await expect.poll(lit).toEqual([false, true]);
});

test('wrong layers, broken tiles, an impossible camera and a lost graphics context leave a map to play on', async ({
  page,
}) => {
  for (const style of ['bad', 'broken']) {
    await open(page, style);
    await touch(page, [await find(page, WEST)]);
    expect(await run(page, 'takeEvents')).toEqual(['press West']);
  }
  await cover(page);
  await run(page, 'move', { center: [0, 100] });
  await run(page, 'show', { active: true });
  await expect.poll(() => run(page, 'layersAt', [195, 400])).toEqual(['land']);
  const bounds = await run(page, 'bounds');
  await run(page, 'loseContext');
  await expect.poll(() => run(page, 'layersAt', [195, 400])).toEqual(['land']);
  expect(await run(page, 'bounds')).toEqual(bounds);
});
