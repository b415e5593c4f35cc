// @vitest-environment happy-dom
import { act, render, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { Orientation } from '@/core/enumerations';
import { SETTINGS_ACTION } from '@/core/settings/settingsActions';
import { changeProgress } from '@/data/databases';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { EUROPE_ID, openFixture, WORLD_ID } from '@/data/testing/fixture';
import { Player } from '@/data/userdata/Player';
import { store } from '@/store/store';
import { hooks } from './hooks';

const withStore = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
const resize = (width: number, height: number) =>
  act(() => {
    Object.assign(window, { innerWidth: width, innerHeight: height });
    window.dispatchEvent(new Event('resize'));
  });

test('the orientation follows the window', () => {
  const { result } = renderHook(hooks.useOrientation);
  resize(800, 400);
  expect(result.current).toBe(Orientation.LANDSCAPE);
  resize(600, 600);
  expect(result.current).toBe(Orientation.PORTRAIT);
});

test('sheets are centred, and leave what lies above them free', () => {
  const { result } = renderHook(() => hooks.useModalDimensions(495, 176));
  resize(1024, 768);
  expect(result.current).toEqual({
    bottomSheetMaxDynamicContentSize: 592,
    bottomSheetWidth: 495,
    bottomSheetHorizontalMargin: 264.5,
  });
  resize(390, 844);
  expect(result.current).toMatchObject({ bottomSheetWidth: 390, bottomSheetHorizontalMargin: 0 });
});

test('a low keyboard counts as none, and the last height stays', () => {
  const view = Object.assign(new EventTarget(), { height: 800, scale: 1, offsetTop: 0 });
  Object.assign(window, { visualViewport: view });
  Object.defineProperty(document.documentElement, 'clientHeight', { value: 800, configurable: true });
  const { result } = renderHook(hooks.useKeyboardVisible);
  const seen = [180, 0, 300, 0].map((height) => {
    act(() => {
      view.height = 800 - height;
      view.dispatchEvent(new Event('resize'));
    });
    return result.current;
  });
  expect(seen).toEqual([
    [false, 180],
    [false, 180],
    [true, 300],
    [false, 300],
  ]);
});

const choose = (value: string) =>
  act(() => void store.dispatch({ type: SETTINGS_ACTION.UPDATE, payload: { key: 'LAST_CATEGORY', value } }));

test('the current category follows the setting, and gets a record that is followed too', async () => {
  await openFixture();
  const { result } = renderHook(
    () => ({ category: hooks.useCurrentCategory(), filters: hooks.useCurrentCategoryCustomFilters() }),
    { wrapper: withStore },
  );
  choose(WORLD_ID);
  expect(result.current.category?.uuid).toBe(WORLD_ID);
  expect(QVStaticCategory.getById(WORLD_ID)?.getUserdata(false)).toBeTruthy();
  await act(async () => result.current.category?.setIncludeDisputedLocations(true));
  expect(result.current.filters[1]).toBe(true);
  choose('gone');
  expect(result.current.category?.uuid).toBe(EUROPE_ID);
});

function Players() {
  return hooks.useLocalMultiplayerPlayers().map(({ username, active }) => `${username}:${active} `);
}

test('players appear, change and go with their records', async () => {
  await openFixture();
  const { container } = render(<Players />);
  await act(async () => void ['Zoe', 'Ada'].map(Player.createPlayer));
  expect(container.textContent).toBe('Ada:true Zoe:true ');
  await act(async () => Player.getAll().first?.toggle());
  expect(container.textContent).toBe('Ada:false Zoe:true ');
  await act(async () => changeProgress((database) => database.delete(Player.getAll())));
  expect(container.textContent).toBe('');
});
