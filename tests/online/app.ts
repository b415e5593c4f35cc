import { vi } from 'vitest';
import WebSocket from 'ws';
import type { GameStates } from '@/core/enumerations';
import type { AppState } from '@/platform/appState';
import { until } from '../../server/testing/backend';

/** The connection of one device, which tests can disturb. */
function createLine() {
  const open = new Set<WebSocket>();
  let isCut = false;
  class Line extends WebSocket {
    constructor(socketAddress: string) {
      super(isCut ? 'ws://localhost:1' : socketAddress);
      open.add(this);
      this.on('close', () => open.delete(this));
      this.on('error', () => {});
    }
  }
  return {
    Line,
    cut() {
      isCut = true;
      for (const socket of open) socket.terminate();
    },
    /** The device hears nothing any more, and nobody tells it. */
    deafen() {
      for (const socket of open) socket.pause();
    },
    mend() {
      isCut = false;
      for (const socket of open) socket.resume();
    },
  };
}

/** Starts the app for one player, with separate copies of its modules and an account. */
export async function openApp(name: string, address: string) {
  vi.resetModules();
  const line = createLine();
  vi.stubGlobal('WebSocket', line.Line);
  vi.stubEnv('VITE_API_RELEASE', address);
  const credentials = new Map<string, unknown>();
  vi.doMock('@/platform/credentials', () => ({
    credentialStore: {
      get: async (service: string) => credentials.get(service) ?? null,
      set: async (service: string, entry: unknown) => void credentials.set(service, entry),
      remove: async (service: string) => void credentials.delete(service),
    },
  }));
  const { openFixture } = await import('@/data/testing/fixture');
  const { store } = await import('@/store/store');
  const { OnlineManager } = await import('@/features/online/managers/OnlineManager');
  const { OnlineActiveManager } = await import('@/features/online/managers/OnlineActiveManager');
  const { onlineActiveSelectors: active } = await import('@/features/online/selectors/onlineActiveSelectors');
  const { onlineSelectors } = await import('@/features/online/selectors/onlineSelectors');
  const { FirebaseManager } = await import('@/services/account/FirebaseManager');
  const { NavigationManager } = await import('@/core/NavigationManager');
  const { AlertManager } = await import('@/core/AlertManager');
  const { QVStaticLocation } = await import('@/data/static/QVStaticLocation');
  const { User } = await import('@/data/userdata/User');
  const { GameSettings } = await import('@/core/settings/GameSettings');
  const { stopTimer } = await import('@/platform/timers');
  const { cloud } = await import('@/platform/cloud');
  const appState = await import('@/platform/appState');
  await openFixture();
  const routes: string[] = [];
  vi.spyOn(NavigationManager, 'navigate').mockImplementation((route) => void routes.push(route));
  const countRound = vi.spyOn(User, 'recordRoundCompletion');
  const messages: string[] = [];
  for (const kind of ['showError', 'showSuccess', 'showInfo'] as const)
    vi.spyOn(AlertManager, kind).mockImplementation((text) => void messages.push(text));
  await OnlineManager.initialize(store.dispatch, store.getState);
  await FirebaseManager.createSyntheticAccount(name);

  const see = <T>(select: (state: ReturnType<typeof store.getState>) => T) => select(store.getState());
  return {
    ...line,
    /** The player turns to another app, or back to this one. */
    turnTo(state: AppState) {
      vi.spyOn(appState, 'getAppState').mockReturnValue(state);
      cloud.documents.checkConnection();
    },
    routes,
    messages,
    /** Called for each round that counts. */
    countRound,
    OnlineManager,
    OnlineActiveManager,
    GameSettings,
    stopTimer,
    FirebaseManager,
    active,
    see,
    uid: FirebaseManager.getUserId() ?? '',
    games: () => see(onlineSelectors.getGameItems),
    code: () => see(active.getActiveGameId) ?? '',
    /** Waits until the round has reached a state. */
    reach: (state: GameStates) => until(() => see(active.getActiveGameState) === state),
    answer(isRight: boolean) {
      const target = see(active.getActiveQVStaticLocation);
      const location = isRight
        ? target
        : QVStaticLocation.getById(target?.uuid === 'france' ? 'spain' : 'france');
      if (!location) throw new Error('No place to answer with.');
      OnlineActiveManager.setAnswer(location.getCoordinates(), location.uuid);
      return until(() => see(active.getOwnAnswer));
    },
  };
}

export type App = Awaited<ReturnType<typeof openApp>>;
