// @vitest-environment happy-dom
import { makeGame } from '@shared/testing/online';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { MotionGlobalConfig } from 'motion/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { openFixture } from '@/data/testing/fixture';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { onlineGamesActions } from '@/store/onlineReducer';
import { store } from '@/store/store';
import { LobbyMainView } from './LobbyMainView';

vi.mock('@/features/categories/map/DashboardMapView', () => ({ DashboardMapView: () => null }));
vi.mock('@react-navigation/core', async (load) => ({
  ...(await load<object>()),
  useIsFocused: () => true,
  useFocusEffect: () => {},
}));
vi.stubGlobal('fetch', async () => Response.json({}));

test('the settings close when a live round starts, so that they are not in the way after it', async () => {
  MotionGlobalConfig.skipAnimations = true;
  await SettingsManager.initialize(store.dispatch);
  await openFixture();
  const game = makeGame({ type: 'live' });
  store.dispatch(onlineGamesActions.updateGame('ABCDE', game));
  store.dispatch(onlineActiveActions.setActiveGameId('ABCDE'));
  render(<LobbyMainView onShowLastRound={() => {}} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await act(async () => void fireEvent.click(screen.getByLabelText('Settings')));
  expect(await screen.findByRole('dialog')).toBeTruthy();
  act(
    () =>
      void store.dispatch(onlineGamesActions.updateGame('ABCDE', { ...game, currentRoundState: 'active' })),
  );
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
});
