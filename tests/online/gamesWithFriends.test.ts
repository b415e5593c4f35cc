import { liveGamePath, onlineGamePath, onlineRoundPath } from '@shared/records/online';
import { field } from '@shared/rules/changes';
import { FRESH_START } from '@shared/rules/onlineGames';
import { makeAnswer, makeRound, makeTask } from '@shared/testing/online';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { signUp, startBackend, until } from '../../server/testing/backend';
import { type App, openApp } from './app';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

const apps: App[] = [];
// The game's clock only runs when a test moves it, as a busy machine would answer too late.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] }));
afterEach(() => {
  for (const app of apps.splice(0)) app.OnlineActiveManager.closeGame(true);
  vi.useRealTimers();
});

/** Creates a game with Ada as the host, which Bo joins. */
async function meet(type: 'live' | 'rounds') {
  const ada = await openApp('Ada', backend.address);
  const bo = await openApp('Bo', backend.address);
  apps.push(bo, ada);
  // A double press makes one game.
  const { createGame } = ada.OnlineManager;
  expect(await Promise.all([createGame(type), createGame(type)])).toEqual([true, false]);
  await bo.OnlineManager.joinGame((await until(ada.code)).toLowerCase());
  await until(() => bo.code() === ada.code());
  await until(() => ada.messages.includes('Bo joined the game'));
  expect(ada.games()).toHaveLength(1);
  return { ada, bo };
}

const shown = ({ see, active }: App) =>
  see(active.getActiveRoundHighscores)?.map(({ username, roundScore }) => `${username} ${roundScore}`);
const questionOf = ({ see, active }: App) => see(active.getActiveGameTaskId);

describe('a live game', () => {
  /** Starts a round and waits until both players see the first question. */
  async function start() {
    const { ada, bo } = await meet('live');
    const { createRound } = ada.OnlineActiveManager;
    const before = [...ada.messages];
    // A double press makes one round, without a word.
    expect(await Promise.all([createRound(), createRound()])).toEqual([true, false]);
    expect(ada.messages).toEqual(before);
    await until(() => bo.routes.at(-1) === 'GameOnline');
    ada.OnlineActiveManager.handleMapLoaded();
    await bo.reach('active');
    return { ada, bo };
  }

  test('from its making to its end', async () => {
    const { ada, bo } = await start();
    expect(await ada.OnlineManager.createGame('live')).toBe(false);
    expect(ada.routes.at(-1)).toBe('GameOnline');
    const total = ada.see(ada.active.getActiveTotalLocations);
    for (let question = 1; question <= total; question++) {
      await until(() => questionOf(bo) === `${question}`);
      await bo.reach('active');
      await ada.answer(true);
      await bo.answer(question === 1);
      ada.OnlineActiveManager.confirmAnswer();
      bo.OnlineActiveManager.confirmAnswer();
      await bo.reach('round_results');
      await ada.reach('round_results');
      ada.OnlineActiveManager.moveToNextLocation();
    }
    await bo.reach('final_results');
    expect(shown(bo)).toEqual([`Ada ${total}`, 'Bo 1']);
    for (const app of [ada, bo]) expect(app.countRound).toHaveBeenCalledOnce();
    await ada.OnlineActiveManager.endRound();
    await until(() => bo.routes.at(-1) === 'Dashboard');
    expect(bo.see(bo.active.getActiveGame)?.users).toMatchObject({
      [ada.uid]: { totalScore: total, lastRoundScore: total, totalRoundsPlayed: 1 },
      [bo.uid]: { totalScore: 1, lastRoundScore: 1, totalRoundsPlayed: 1 },
    });

    ada.OnlineActiveManager.closeGame(false);
    await until(() => bo.code() === '');
    expect(bo.messages).toContain('Ada left the game');
    expect(bo.games()).toEqual([]);
  });

  test('goes on after its host was cut off, with the answers that were given meanwhile', async () => {
    const { ada, bo } = await start();
    await ada.answer(false);
    ada.cut();
    ada.OnlineActiveManager.confirmAnswer();
    await bo.answer(true);
    bo.OnlineActiveManager.confirmAnswer();
    await new Promise((resolve) => setTimeout(resolve, 1500));
    expect(bo.see(bo.active.getActiveGameState)).toBe('active');
    ada.mend();
    await bo.reach('round_results');
    expect(shown(bo)).toEqual(['Bo 1', 'Ada 0']);
  });

  test('tells a player whose own line is dead so, and not that the host is gone', async () => {
    const { bo } = await start();
    const isReached = () => bo.see((state) => state.netinfo.isInternetReachable);
    // The host's clock stands still, but the server answers.
    vi.advanceTimersByTime(1500);
    await new Promise((resolve) => setTimeout(resolve, 2500));
    expect(isReached()).toBe(true);
    bo.deafen();
    vi.advanceTimersByTime(1500);
    await until(() => !isReached());
    bo.mend();
    await until(isReached);
  });

  test('counts what a player answered in a long tunnel', async () => {
    const { ada, bo } = await start();
    bo.cut();
    await bo.answer(true);
    bo.OnlineActiveManager.confirmAnswer();
    // This is longer than a change waits for the network.
    await new Promise((resolve) => setTimeout(resolve, 11_000));
    bo.mend();
    await ada.answer(false);
    ada.OnlineActiveManager.confirmAnswer();
    await ada.reach('round_results');
    expect(shown(ada)).toEqual(['Bo 1', 'Ada 0']);
  });

  test('gives all who look at the game the whole time, and waits once for a friend who has gone', async () => {
    const { ada, bo } = await meet('live');
    const cy = await openApp('Cy', backend.address);
    apps.push(cy);
    await cy.OnlineManager.joinGame(ada.code());
    await until(() => ada.messages.includes('Cy joined the game'));
    await ada.OnlineActiveManager.createRound();
    ada.OnlineActiveManager.handleMapLoaded();
    /** Lets only these players answer, and returns the seconds that were left at the end of the question. */
    async function play(question: number, ...players: App[]) {
      for (const app of players) {
        await until(() => questionOf(app) === `${question}`);
        await app.reach('active');
        await app.answer(true);
        app.OnlineActiveManager.confirmAnswer();
      }
      while (ada.see(ada.active.getActiveGameState) === 'active') {
        vi.advanceTimersByTime(1000);
        // The server may need a moment to report who is there.
        await new Promise((resolve) => setTimeout(resolve, 50));
      }
      await ada.reach('round_results');
      const secondsLeft = ada.see((state) => state.onlineActive.activeTimerValue);
      ada.OnlineActiveManager.moveToNextLocation();
      return secondsLeft;
    }
    const isAway = async (app: App) => (await backend.presence.findAbsent([app.uid])).length > 0;
    expect(await play(1, ada, bo)).toBe(1);
    cy.turnTo('background');
    await until(() => isAway(cy));
    // Bo is looking for the place on the map.
    expect(await play(2, ada)).toBe(1);
    expect(await play(3, ada, bo)).toBeGreaterThan(1);
    bo.cut();
    await until(() => isAway(bo));
    expect(await play(4, ada)).toBe(1);
    expect(await play(5, ada)).toBeGreaterThan(1);
    bo.mend();
    cy.turnTo('active');
    await until(async () => !(await isAway(bo)) && !(await isAway(cy)));
    expect(await play(6, ada, bo)).toBe(1);
  });

  test('takes the answers of a whole class together, and forgets them with their question', async () => {
    const { ada, bo } = await meet('live');
    const gameId = ada.code();
    const pupils = await Promise.all(
      Array.from({ length: 12 }, async (_, i) => {
        const device = backend.device();
        const userId = await signUp(device, `Pupil ${i}`);
        await device.call('join_game', { gameId });
        return { device, userId };
      }),
    );
    await until(() => Object.keys(ada.see(ada.active.getActiveGame)?.users ?? {}).length === 14);
    await ada.OnlineActiveManager.createRound();
    ada.OnlineActiveManager.handleMapLoaded();
    await bo.reach('active');
    for (const app of [ada, bo]) {
      await app.answer(true);
      app.OnlineActiveManager.confirmAnswer();
    }
    const give = ({ device, userId }: (typeof pupils)[number]) =>
      device.documents.update(liveGamePath(gameId), {
        [field('answers', '1', userId)]: makeAnswer({ userId, confirmed: true }),
      });
    await Promise.all(pupils.map(give));
    await bo.reach('round_results');
    expect(Object.keys(bo.see(bo.active.getActiveGameTask)?.answers ?? {})).toHaveLength(14);
    await ada.reach('round_results');
    ada.OnlineActiveManager.moveToNextLocation();
    await until(() => questionOf(bo) === '2');
    await expect.poll(() => Object.keys(bo.see(bo.active.getLiveGameAnswers) ?? {})).toEqual(['2']);
  });

  test('has one round when the host starts it on two devices at once', async () => {
    const { ada } = await meet('live');
    const gameId = ada.code();
    ada.messages.length = 0;
    ada.cut();
    await backend.documents.transaction(async (change) => {
      await change.set(onlineRoundPath(gameId, 'current'), makeRound([makeTask(1)]));
      await change.update(onlineGamePath(gameId), { currentRoundState: 'active', numRounds: 1 });
    });
    const creating = ada.OnlineActiveManager.createRound();
    ada.mend();
    expect(await creating).toBe(false);
    expect(ada.see(ada.active.getActiveTotalLocations)).toBe(1);
    expect(ada.messages).toEqual([]);
  });

  test('tells players who were cut off at its end why it is gone', async () => {
    const { ada, bo } = await start();
    bo.cut();
    ada.OnlineActiveManager.closeGame(false);
    await until(() => ada.games().length === 0);
    bo.mend();
    await until(() => bo.messages.at(-1) === 'Ada left the game');
    expect(bo.code()).toBe('');
  });

  test('waits for nobody who has left', async () => {
    const { ada, bo } = await start();
    await ada.answer(true);
    ada.OnlineActiveManager.confirmAnswer();
    // A further tap changes nothing.
    ada.OnlineActiveManager.setAnswer({ latitude: 0, longitude: 0 });
    expect(ada.see(ada.active.getOwnAnswer)).toMatchObject({ confirmed: true, resultStatus: 'right' });
    bo.OnlineActiveManager.closeGame(false);
    await ada.reach('round_results');
    expect(ada.messages).toContain('Bo left the game');
  });
});

test('whoever follows an invitation to another game leaves the live one', async () => {
  const { ada, bo } = await meet('live');
  const cy = await openApp('Cy', backend.address);
  apps.push(cy);
  await cy.OnlineManager.createGame('rounds');
  expect(await bo.OnlineManager.joinGameFromLink(await until(cy.code))).toBe(true);
  await until(() => bo.code() === cy.code());
  await until(() => ada.messages.includes('Bo left the game'));
});

test('players of the game that was open before are not announced in the next one', async () => {
  const ada = await openApp('Ada', backend.address);
  const bo = await openApp('Bo', backend.address);
  apps.push(bo, ada);
  await ada.OnlineManager.createGame('rounds');
  await bo.OnlineManager.createGame('rounds');
  await until(bo.code);
  await bo.OnlineManager.joinGame(await until(ada.code));
  await until(() => bo.code() === ada.code());
  expect(bo.messages).toEqual([]);
});

test('a notice that is read too late says that its game is over', async () => {
  const { ada, bo } = await meet('live');
  const code = ada.code();
  // Nobody is taken out of a live game by a notice of another one.
  const messages = [...bo.messages];
  await bo.OnlineManager.openGameFromNotice('OTHER');
  expect([bo.code(), bo.messages]).toEqual([code, messages]);

  ada.OnlineActiveManager.closeGame(false);
  await until(() => bo.code() === '');
  await bo.OnlineManager.openGameFromNotice(code);
  expect(bo.messages.at(-1)).toBe('This game is already over');
  expect(bo.code()).toBe('');
});

describe('a game in rounds', () => {
  /** Answers all remaining questions. */
  async function play(app: App, isRight: boolean) {
    app.OnlineActiveManager.handleMapLoaded();
    const state = () => app.see(app.active.getActiveGameState);
    while (state() !== 'final_results') {
      const question = questionOf(app);
      await app.answer(isRight);
      await app.reach('round_results');
      app.OnlineActiveManager.moveToNextLocation();
      await until(() => questionOf(app) !== question || state() === 'final_results');
    }
  }
  async function start() {
    const { ada, bo } = await meet('rounds');
    ada.GameSettings.setGameType(1);
    expect(await ada.OnlineActiveManager.createRound()).toBe(true);
    expect(ada.routes.at(-1)).toBe('GameOnline');
    await until(() => bo.see(bo.active.getActiveRound));
    await bo.OnlineActiveManager.startRound();
    bo.OnlineActiveManager.handleMapLoaded();
    return { ada, bo, total: ada.see(ada.active.getActiveTotalLocations) };
  }

  test('is played by each when there is time', async () => {
    const { ada, bo, total } = await start();
    await play(ada, true);
    expect(shown(ada)).toEqual([`Ada ${total}`]);
    await ada.OnlineActiveManager.endRound();
    await until(() => ada.see(ada.active.getActiveGameUser)?.currentRoundFinished);
    await ada.OnlineActiveManager.startRound();
    expect(ada.messages.at(-1)).toBe('You have already played this round');

    // Bo is interrupted, so the game is closed and opened again. He goes on before the round has arrived.
    await bo.answer(false);
    await until(() => bo.see(bo.active.getActiveAnswerState) === 'sent');
    const code = bo.code();
    bo.OnlineActiveManager.closeGame(false);
    expect(bo.OnlineManager.openGame(code)).toBe(true);
    await bo.OnlineActiveManager.startRound();
    await play(bo, true);
    await bo.OnlineActiveManager.endRound();

    await until(() => ada.see(ada.active.getLastRound));
    const users = ada.see(ada.active.getActiveGame)?.users;
    expect([users?.[ada.uid].totalScore, users?.[bo.uid].lastRoundScore]).toEqual([total, total - 1]);

    // In the next round everybody begins anew.
    expect(await ada.OnlineActiveManager.createRound()).toBe(true);
    await until(() => bo.see(bo.active.getActiveRound));
    await until(() => bo.see(bo.active.getActiveGame)?.numRounds === 2);
    expect(bo.see(bo.active.getActiveGameUser)).toMatchObject(FRESH_START);
  });

  test('counts a round once, also if its end has to be shown again', async () => {
    const { ada } = await start();
    await play(ada, true);
    vi.spyOn(ada.FirebaseManager, 'callAPI').mockRejectedValueOnce(new Error('no network'));
    await ada.OnlineActiveManager.endRound();
    expect(ada.see(ada.active.getActiveGameState)).toBe('closed');
    await ada.OnlineActiveManager.startRound();
    ada.OnlineActiveManager.handleMapLoaded();
    await ada.reach('final_results');
    expect(ada.countRound).toHaveBeenCalledOnce();
  });

  test('lets nobody fall out of the next round when the reply to the end of the last one is late', async () => {
    const { ada, bo } = await start();
    await play(bo, true);
    await bo.OnlineActiveManager.endRound();
    await play(ada, true);
    const { callAPI } = ada.FirebaseManager;
    let reply = () => {};
    vi.spyOn(ada.FirebaseManager, 'callAPI').mockImplementationOnce(async (...call) => {
      const data = await callAPI.apply(ada.FirebaseManager, call);
      await new Promise<void>((resolve) => {
        reply = resolve;
      });
      return data;
    });
    const ending = ada.OnlineActiveManager.endRound();
    await ada.reach('closed');
    await until(() => ada.see(ada.active.getActiveRound) === null);
    expect(await ada.OnlineActiveManager.createRound()).toBe(true);
    reply();
    await ending;
    expect(ada.routes.at(-1)).toBe('GameOnline');
  });

  test('takes players home who have finished the round on another device', async () => {
    const { bo } = await start();
    await bo.FirebaseManager.callAPI('end_round', { gameId: bo.code() });
    await until(() => bo.routes.at(-1) === 'Dashboard');
    expect(bo.messages.at(-1)).toBe('You have already played this round');
  });

  test('takes those home who play a round that is over', async () => {
    const { ada, bo } = await start();
    await ada.FirebaseManager.callAPI('server_end_round', { gameId: ada.code() });
    await until(() => bo.routes.at(-1) === 'Dashboard');
    expect(bo.messages.at(-1)).toBe('Round ended');
    expect(bo.code()).toBe(ada.code());
  });
});
