// @vitest-environment happy-dom
import { makeGame, makeRound, makeTask } from '@shared/testing/online';
import { expect, test, vi } from 'vitest';
import { openFixture } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { onlineGamesActions } from '@/store/onlineReducer';
import { store } from '@/store/store';
import { OnlineLiveManager } from './OnlineLiveManager';

test('a round counts once, also if its results come back because the host could not end it', async () => {
  await openFixture();
  const count = vi.spyOn(User, 'recordRoundCompletion');
  const results = makeRound([makeTask(1, { state: 2 })], { gameState: 'final_results' });
  const show = (round: typeof results | null, before: typeof results | null) => {
    store.dispatch(onlineActiveActions.updateCurrentRound('success', null, round));
    OnlineLiveManager.handleDataUpdateRound(before);
  };
  const startRound = (numRounds: number) =>
    store.dispatch(
      onlineGamesActions.updateGame(
        'AAAAA',
        makeGame({ type: 'live', currentRoundState: 'active', numRounds }),
      ),
    );
  store.dispatch(onlineActiveActions.setActiveGameId('AAAAA'));
  startRound(1);
  show(results, { ...results, gameState: 'round_results' });
  show(null, results);
  show(results, null);
  expect(count).toHaveBeenCalledOnce();
  startRound(2);
  show(results, { ...results, gameState: 'round_results' });
  expect(count).toHaveBeenCalledTimes(2);
});
