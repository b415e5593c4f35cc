/*
 * Plays online games against one running backend to check joining, leaving, scoring and what the
 * access rules refuse. Host, guest and stranger are signed up once and shared, and games stay in
 * the database between tests, so a new game needs a code that isn't taken. Joining, answering and
 * finishing go through server calls, while the host also starts rounds and changes live documents
 * by direct writes. Results are mostly read back right after the awaited call, so the server must
 * have stored them by then; `until` is used where a change follows later.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import type { CallName, CallParams } from '../../shared/api';
import { userPath } from '../../shared/records/accounts';
import type { DocumentPath } from '../../shared/records/common';
import {
  liveGamePath,
  type OnlineAnswer,
  type OnlineGame,
  onlineGamePath,
  onlineGames,
  onlineRoundPath,
} from '../../shared/records/online';
import { deleteField, field, increment } from '../../shared/rules/changes';
import { makeAnswer, makeRound, makeTask, makeUser } from '../../shared/testing/online';
import { createGame as createGameOf, type Device, signUp, startBackend, until } from '../testing/backend';

/**
 * Assigned in `beforeAll`, and so still undefined while test tables are being built. That is why
 * those tables wrap players in functions.
 */
let backend: Awaited<ReturnType<typeof startBackend>>;
let host: Player;
let guest: Player;
let stranger: Player;
beforeAll(async () => {
  backend = await startBackend();
  // `Promise.all` keeps the order of the names, so Ada is the host, Bo the guest and Cy the
  // stranger. `map` also passes an index to `enter`, which would matter if it ever took a second
  // parameter.
  [host, guest, stranger] = await Promise.all(['Ada', 'Bo', 'Cy'].map(enter));
});
afterAll(() => backend.stop());

interface Player {
  uid: string;
  device: Device;
}

async function enter(name: string): Promise<Player> {
  const device = backend.device();
  return { device, uid: await signUp(device, name) };
}

/**
 * The type parameter ties the parameters to the name of the call, so a mismatch fails when types
 * are checked.
 */
const call = <N extends CallName>({ device }: Player, name: N, params: CallParams<N>) =>
  device.call(name, params);

/**
 * The display name is passed on only if given. One test uses it to claim a name that isn't the
 * player's own.
 */
const createGame = (code: string, type: OnlineGame['type'], by = host, name?: string) =>
  createGameOf(by.device, code, type, name ? { displayName: name } : {});

/**
 * The host is the one who writes, whoever else plays. Tasks are numbered from 1, so the default of
 * two gives the ids '1' and '2' that the tests answer. `values` is spread last and can replace the
 * creator. Round and game change in one batch, so neither is stored without the other.
 */
const startRound = (code: string, values: Parameters<typeof makeRound>[1] = {}, tasks = 2) =>
  host.device.documents.write((batch) =>
    batch
      .set(
        onlineRoundPath(code, 'current'),
        makeRound(
          Array.from({ length: tasks }, (_, i) => makeTask(i + 1)),
          { creatorUserId: host.uid, ...values },
        ),
      )
      .update(onlineGamePath(code), { currentRoundState: 'active', numRounds: increment(1) }),
  );

const answer = (player: Player, code: string, gameTaskId: string, values: Partial<OnlineAnswer>) =>
  call(player, 'send_answer', { gameId: code, gameTaskId, answer: makeAnswer(values) });

/**
 * `by` has to be someone in the game, because others are refused. Tests in which the host has left
 * pass another player.
 */
const read = (code: string, by = host) => by.device.documents.get(onlineGamePath(code));

describe('a game', () => {
  test('is joined by its code, however it is typed, and as often as one likes', async () => {
    await createGame('JOINS', 'rounds');
    await call(guest, 'join_game', { gameId: ' joins ' });
    // Joining again must not count the player twice: `numUsers` stays at 2, the host and the
    // guest.
    await call(guest, 'join_game', { gameId: 'JOINS' });
    const game = await read('JOINS');
    expect(game).toMatchObject({ numUsers: 2, users: { [guest.uid]: { role: 'user', displayName: 'Bo' } } });
    // Joining writes to two places, the game and the player's own list of games.
    expect(await guest.device.documents.get(userPath(guest.uid))).toMatchObject({ games: { JOINS: true } });
    await expect(call(guest, 'join_game', { gameId: 'NOONE' })).rejects.toThrow(
      'online_error_game_not_found',
    );
  });

  test.each<[by: string, attempt: (who: Player, code: string) => Promise<unknown>]>([
    ['joining', (who, code) => call(who, 'join_game', { gameId: code })],
    ['asking', ({ device }, code) => device.documents.exists(onlineGamePath(code))],
    ['reading', ({ device }, code) => device.documents.get(onlineGamePath(code))],
    [
      'following',
      ({ device: { documents } }, code) =>
        new Promise<void>((resolve, reject) => {
          // A report settles the attempt as found, an error as refused. The timer ends the
          // listening after a second in either case.
          const stop = documents.listen(onlineGamePath(code), () => resolve(), reject);
          setTimeout(stop, 1000);
        }),
    ],
  ])("isn't found by %s until a code fits", async (by, attempt) => {
    const code = `GUESS${by.toUpperCase()}`;
    await createGame(code, 'rounds');
    // Each way of guessing gets a new player, because the one before has used up their guesses.
    const guesser = await enter('Gus');
    // Turns an attempt into its error code, or null if it succeeds, so that running out of guesses
    // can be told from an ordinary refusal.
    const refusal = (tried: string) =>
      attempt(guesser, tried).then(
        () => null,
        (error) => error.code,
      );
    // Five first letters times six second ones make 30 wrong codes, WRONGAA to WRONGEF, and none
    // of them may hit the limit yet.
    for (const first of 'ABCDE')
      for (const second of 'ABCDEF')
        expect(await refusal(`WRONG${first}${second}`)).not.toBe('resource-exhausted');
    // The next guess is refused even though the code is right, with the same error as a wrong one,
    // so the answer gives nothing away.
    expect(await refusal(code)).toBe('resource-exhausted');
    expect(await refusal('WRONG')).toBe('resource-exhausted');
    // The host still reads the game, so the guesser was refused because of the limit and not
    // because the game was missing.
    expect(await read(code)).not.toBeNull();
  });

  test('shows the new name of a player who is in it', async () => {
    const player = await enter('Dee');
    await createGame('NAMED', 'rounds');
    await call(player, 'join_game', { gameId: 'NAMED' });
    await player.device.documents.update(userPath(player.uid), { displayName: 'Dora' });
    // The name in the game is a copy that is brought up to date after the account has changed,
    // hence the polling.
    await until(async () => (await read('NAMED'))?.users?.[player.uid]?.displayName === 'Dora');
  });

  test('is told no more to those who have left it, whatever they go on listening to', async () => {
    await createGame('LEAVE', 'live');
    await call(guest, 'join_game', { gameId: 'LEAVE' });
    const heard: (number | undefined)[] = [];
    const refusal = new Promise((resolve) => {
      const { documents } = guest.device;
      // The third argument receives the error that ends the listening, so `refusal` resolves once
      // the server shuts the guest out.
      documents.listen(liveGamePath('LEAVE'), (node) => heard.push(node?.currentTimer), resolve);
    });
    const tick = (currentTimer: number) =>
      host.device.documents.update(liveGamePath('LEAVE'), { currentTimer });
    await tick(30);
    // Proves that reports do arrive. Otherwise the missing 29 at the end would say nothing.
    await until(() => heard.includes(30));
    await call(guest, 'leave_game', { gameId: 'LEAVE' });
    expect(await refusal).toMatchObject({ code: 'permission-denied' });
    await tick(29);
    // A further request from the same device gives a report of 29 time to come in before the list
    // is checked.
    await guest.device.documents.get(userPath(guest.uid));
    expect(heard).not.toContain(29);
  });

  // Both orders are tried, because the database sorts the entries of a game by its own rule.
  test.each([
    ['HEIRA', () => [guest, stranger]],
    ['HEIRB', () => [stranger, guest]],
  ])('%s goes to whoever has been in it longest, and ends with its last player', async (gameId, inOrder) => {
    // The players are looked up here, when the test runs, because the table is built before they
    // are signed up.
    const [first, second] = inOrder();
    await createGame(gameId, 'rounds');
    await call(first, 'join_game', { gameId });
    await call(second, 'join_game', { gameId });
    await call(host, 'leave_game', { gameId });
    // The host is no longer in the game, so the heir reads it.
    const game = await read(gameId, first);
    expect(game).toMatchObject({
      serverUserId: first.uid,
      numUsers: 2,
      users: { [first.uid]: { role: 'server' }, [second.uid]: { role: 'user' } },
    });
    expect(game?.users).not.toHaveProperty(host.uid);
    // The players leave one after the other. The game has to survive the first departure and
    // vanish with the second.
    for (const player of [first, second]) await call(player, 'leave_game', { gameId });
    expect(await first.device.documents.exists(onlineGamePath(gameId))).toBe(false);
  });

  test('that is full takes nobody in, but those who are in it come back', async () => {
    await createGame('CROWD', 'rounds');
    await call(guest, 'join_game', { gameId: 'CROWD' });
    // With the host and the guest these 98 make 100 players, so the stranger would be the 101st.
    const names = Array.from({ length: 98 }, (_, i) => `pupil${i}`);
    const crowd = Object.fromEntries(names.map((name) => [field('users', name), makeUser(name)]));
    // Written through the server's own access to the documents, which spares signing up 98
    // players. Only `users` is filled here, not `numUsers`.
    await backend.documents.transaction(({ update }) => update(onlineGamePath('CROWD'), crowd));
    await expect(call(stranger, 'join_game', { gameId: 'CROWD' })).rejects.toThrow('online_error_game_full');
    // Someone who is already in needs no new place, so a full game must not turn them away.
    await call(guest, 'join_game', { gameId: 'CROWD' });
  });

  test('is left by whoever deletes their account', async () => {
    // A player of their own, since deleting a shared one would break the tests that follow.
    const leaver = await enter('Di');
    await createGame('ALONE', 'rounds', leaver);
    // The two games cover both outcomes: ALONE loses its only player and disappears, while STAYS
    // merely loses one entry.
    await createGame('STAYS', 'rounds');
    await call(leaver, 'join_game', { gameId: 'STAYS' });
    await leaver.device.auth.deleteUser();
    expect(await host.device.documents.exists(onlineGamePath('ALONE'))).toBe(false);
    expect(Object.keys((await read('STAYS'))?.users ?? {})).toEqual([host.uid]);
  });

  test('that is live ends with its host', async () => {
    await createGame('LIVES', 'live');
    await call(guest, 'join_game', { gameId: 'LIVES' });
    await call(host, 'leave_game', { gameId: 'LIVES' });
    // Unlike a game of rounds, a live one isn't passed on: it is gone although the guest was still
    // in it.
    expect(await read('LIVES')).toBeNull();
    // The guest did nothing, yet the ended game must also disappear from the list in their
    // account.
    const account = await guest.device.documents.get(userPath(guest.uid));
    expect(account?.games).not.toHaveProperty('LIVES');
    // The query names the asking player as host. Asking for the games of someone else is refused,
    // as a later test shows.
    const where = { serverUserId: host.uid, type: 'live' } as const;
    const games = await host.device.documents.query(onlineGames, { where });
    expect(games.map(({ id }) => id)).not.toContain('LIVES');
  });
});

describe('a round that each plays alone', () => {
  test('counts every answer once and ends with the last player', async () => {
    await createGame('ROUND', 'rounds');
    await call(guest, 'join_game', { gameId: 'ROUND' });
    await startRound('ROUND', { scoreMode: 'options' });
    for (const player of [host, guest]) await call(player, 'start_round', { gameId: 'ROUND' });
    const right = { resultStatus: 'right', distance: 0, score: 1, locationId: 'paris' } as const;
    // The same answer is sent twice on purpose, as a device might do after a lost reply. It may
    // add only one point.
    await answer(host, 'ROUND', '1', right);
    await answer(host, 'ROUND', '1', right);
    // Claims a point for a wrong answer. The total of 1 expected below shows that the claim isn't
    // counted.
    await answer(host, 'ROUND', '2', { resultStatus: 'wrong', score: 1 });
    // Every plain object inherits `toString`, so a careless lookup by this id would find
    // something. It must be treated as an unknown task.
    await expect(answer(host, 'ROUND', 'toString', right)).rejects.toThrow('online_error_round_ended');
    await call(host, 'end_round', { gameId: 'ROUND' });
    // Ending twice must not count twice, which `totalRoundsPlayed: 1` checks below.
    await call(host, 'end_round', { gameId: 'ROUND' });
    await expect(call(host, 'start_round', { gameId: 'ROUND' })).rejects.toThrow(
      'online_error_user_finished',
    );
    // The round stays active because the guest is still playing. The distance of 1000 stems from
    // the second answer, as the first one adds 0.
    expect(await read('ROUND')).toMatchObject({
      currentRoundState: 'active',
      users: {
        [host.uid]: { currentRoundScore: 1, totalScore: 1, totalRoundsPlayed: 1, currentRoundDistance: 1000 },
      },
    });
    // With the last player done the round closes by itself: the game turns idle and the scores
    // show up as `lastRoundScore`.
    await call(guest, 'end_round', { gameId: 'ROUND' });
    expect(await read('ROUND')).toMatchObject({
      currentRoundState: 'idle',
      users: { [host.uid]: { lastRoundScore: 1, totalScore: 1 }, [guest.uid]: { lastRoundScore: 0 } },
    });
    // A closed round is found under 'last' instead of 'current', with its answers kept.
    const last = await guest.device.documents.get(onlineRoundPath('ROUND', 'last'));
    expect(last?.gameTasks[1].answers).toMatchObject({ [host.uid]: { score: 1 } });
    await expect(answer(guest, 'ROUND', '1', right)).rejects.toThrow('online_error_round_ended');
  });

  test('takes nothing from a device that is still in the round before', async () => {
    const gameId = 'AFTER';
    await createGame(gameId, 'rounds');
    await call(guest, 'join_game', { gameId });
    await startRound(gameId);
    await call(guest, 'start_round', { gameId });
    // Ends the round while the guest is in the middle of it, so the guest's device still believes
    // it is playing.
    await call(host, 'server_end_round', { gameId });
    await startRound(gameId);
    const fresh = { currentRoundStarted: false, currentRoundFinished: false };
    // `startRound` doesn't touch the players' entries, so the host clears the guest's flag
    // separately.
    await host.device.documents.update(onlineGamePath(gameId), {
      [field('users', guest.uid, 'currentRoundStarted')]: false,
    });
    // Both rounds have a task '2', so the id can't reveal a late answer. What counts is that the
    // guest hasn't started the new round.
    await expect(answer(guest, gameId, '2', {})).rejects.toThrow('online_error_round_ended');
    // The late end raises no error but has no effect either: the guest is neither finished nor
    // credited with a round.
    await call(guest, 'end_round', { gameId });
    expect((await read(gameId))?.users?.[guest.uid]).toMatchObject({ ...fresh, totalRoundsPlayed: 0 });
    await call(guest, 'start_round', { gameId });
    // The same answer is accepted once the guest has started the round.
    await answer(guest, gameId, '2', {});
  });

  test('counts what a class answers at once, each answer once and none that comes too late', async () => {
    await createGame('QUICK', 'rounds');
    const pupils = await Promise.all(Array.from({ length: 12 }, (_, i) => enter(`Pupil ${i}`)));
    await Promise.all(pupils.map((pupil) => call(pupil, 'join_game', { gameId: 'QUICK' })));
    await startRound('QUICK', { scoreMode: 'options' });
    await Promise.all(pupils.map((pupil) => call(pupil, 'start_round', { gameId: 'QUICK' })));
    // Of the twelve pupils one finishes early, one leaves, and ten go on to answer.
    const [late, gone, ...others] = pupils;
    await call(late, 'end_round', { gameId: 'QUICK' });

    const give = (pupil: Player) => answer(pupil, 'QUICK', '1', { resultStatus: 'right', distance: 0 });
    // These attempts start as soon as the array is built, so they run alongside the valid answers
    // below.
    const refusals = [
      expect(give(late)).rejects.toThrow('online_error_round_ended'),
      call(gone, 'leave_game', { gameId: 'QUICK' }).then(() =>
        expect(give(gone)).rejects.toThrow('online_error_game_not_found'),
      ),
    ];
    // Ten pupils answer twice each, 20 calls at once, which must leave ten answers and one point
    // per pupil.
    await Promise.all([...refusals, ...others.map(give), ...others.map(give)]);
    // Sorted here and below, because answers sent at the same time may be stored in any order.
    const uids = others.map(({ uid }) => uid).sort();
    const round = await host.device.documents.get(onlineRoundPath('QUICK', 'current'));
    expect(Object.keys(round?.gameTasks[1].answers ?? {}).sort()).toEqual(uids);
    const { users = {} } = (await read('QUICK')) ?? {};
    // Exactly 1 is required: a lost point would leave 0 and a double one 2, and either would drop
    // the pupil from this list.
    const scorers = Object.values(users).filter(({ totalScore }) => totalScore === 1);
    expect(scorers.map(({ userId }) => userId).sort()).toEqual(uids);
  });

  test('gives the nearest answers their points when all are there', async () => {
    await createGame('NEARS', 'rounds');
    await call(guest, 'join_game', { gameId: 'NEARS' });
    await startRound('NEARS');
    for (const player of [host, guest]) await call(player, 'start_round', { gameId: 'NEARS' });
    // On task 1 the host is nearer, 50 against 70, and earns the point. On task 2 only the guest
    // answers, after the timer ran out, and gets none.
    await answer(host, 'NEARS', '1', { distance: 50 });
    await answer(guest, 'NEARS', '1', { distance: 70 });
    await answer(guest, 'NEARS', '2', { distance: 9_999_000, resultStatus: 'timer_ended' });
    // Who is nearest isn't settled while answers may still come, so there are no points before the
    // round ends.
    expect((await read('NEARS'))?.users?.[host.uid].totalScore).toBe(0);
    // A player who isn't the host can't end the round for everybody.
    await expect(call(guest, 'server_end_round', { gameId: 'NEARS' })).rejects.toThrow();
    await call(host, 'server_end_round', { gameId: 'NEARS' });
    expect(await read('NEARS')).toMatchObject({
      users: { [host.uid]: { totalScore: 1, lastRoundScore: 1 }, [guest.uid]: { totalScore: 0 } },
    });
  });

  test.each([
    ['a distance that no sum can hold', 'BREAK', { distance: 1e308 }],
    ['a place off the map', 'BROKE', { coordinate: { latitude: 0, longitude: 1e300 } }],
  ])("can't be broken by %s", async (_, code, values) => {
    await createGame(code, 'rounds');
    await call(guest, 'join_game', { gameId: code });
    await startRound(code);
    const answers = ['1', '2'].map((task) => answer(guest, code, task, values));
    for (const { status } of await Promise.allSettled(answers)) expect(status).toBe('rejected');
    // An ordinary change by the host must still go through afterwards.
    await host.device.documents.update(onlineGamePath(code), { currentCategoryId: 'next' });
  });

  test('goes on when the one for whom all waited leaves', async () => {
    await createGame('WAITS', 'rounds');
    await call(guest, 'join_game', { gameId: 'WAITS' });
    await startRound('WAITS');
    await call(host, 'start_round', { gameId: 'WAITS' });
    await call(host, 'end_round', { gameId: 'WAITS' });
    // The guest never started, so the round was waiting for them alone. Their leaving has to close
    // it just as finishing would.
    await call(guest, 'leave_game', { gameId: 'WAITS' });
    expect((await read('WAITS'))?.currentRoundState).toBe('idle');
  });
});

describe('nobody may', () => {
  const denied = { code: 'permission-denied' };
  // These tests share one live game with the host and the guest in it and the stranger outside.
  // What one test stores stays for the next, apart from what is reset before each.
  beforeAll(async () => {
    await createGame('RIGHT', 'live');
    await call(guest, 'join_game', { gameId: 'RIGHT' });
    await startRound('RIGHT');
  });
  // Empties the answers to question 1 and sets the timer back to 30, so that no test depends on
  // answers given in an earlier one.
  beforeEach(() =>
    host.device.documents.update(liveGamePath('RIGHT'), { [field('answers', '1')]: {}, currentTimer: 30 }),
  );
  // The paths need only the code, not a player, so they can be built before anyone is signed up
  // and used in the tables.
  const game = onlineGamePath('RIGHT');
  const round = onlineRoundPath('RIGHT', 'current');
  const live = liveGamePath('RIGHT');

  test.each<DocumentPath>([game, round, live])('look into %s from outside', async (path) => {
    await expect(stranger.device.documents.get(path)).rejects.toMatchObject(denied);
    const heard = await new Promise((resolve) => {
      // Report and error both resolve, so a wrongly admitted listener shows up as a failed
      // comparison.
      stranger.device.documents.listen(path, resolve, resolve);
    });
    expect(heard).toMatchObject(denied);
    // A member reads the same path, which proves that the document exists and that being outside
    // caused the refusal.
    expect(await guest.device.documents.get(path)).not.toBeNull();
  });

  // Each row names a forbidden act, the player who tries it and the attempt itself. Some rows use
  // the host, who may do more than others but not everything.
  test.each<[string, () => Player, (player: Player) => Promise<unknown>]>([
    ['change a game of others', () => guest, ({ device }) => device.documents.update(game, { numRounds: 7 })],
    [
      'give themselves points',
      () => guest,
      ({ device, uid }) => device.documents.update(game, { [field('users', uid, 'totalScore')]: 99 }),
    ],
    [
      'throw players out by hand',
      () => host,
      ({ device }) => device.documents.update(game, { [field('users', guest.uid)]: deleteField }),
    ],
    [
      'run the round of others',
      () => guest,
      ({ device }) => device.documents.update(round, { gameState: 'final_results' }),
    ],
    [
      'begin a round with answers of others',
      () => host,
      async ({ device }) => {
        // A new game without a round, so that the refusal can't come from a round that is already
        // running.
        await createGame('GIVEN', 'rounds');
        // The task arrives with an answer under the guest's id, although the guest has given none.
        const task = makeTask(1, { answers: { [guest.uid]: makeAnswer() } });
        await device.documents.set(onlineRoundPath('GIVEN', 'current'), makeRound([task]));
      },
    ],
    [
      'put another round over a running one',
      () => host,
      ({ device }) => device.documents.set(round, makeRound([], { categoryId: 'x' })),
    ],
    [
      'answer for others',
      () => guest,
      ({ device }) => device.documents.update(live, { [field('answers', '1', host.uid)]: makeAnswer() }),
    ],
    [
      'answer for their guests',
      () => host,
      ({ device }) => device.documents.update(live, { [field('answers', '1', guest.uid)]: makeAnswer() }),
    ],
    [
      'stop the clock of others',
      () => guest,
      ({ device }) => device.documents.update(live, { currentTimer: 99 }),
    ],
    [
      'answer from outside',
      () => stranger,
      ({ device, uid }) => device.documents.update(live, { [field('answers', '1', uid)]: makeAnswer() }),
    ],
    [
      'give a new game a host of another name',
      () => stranger,
      (player) => createGame('NAMED', 'rounds', player, 'Ada'),
    ],
    ['take the code of another game', () => stranger, (player) => createGame('RIGHT', 'rounds', player)],
    [
      'list a game that they are not in',
      () => stranger,
      ({ device, uid }) => device.documents.update(userPath(uid), { [field('games', 'RIGHT')]: true }),
    ],
    [
      'look for the games of others',
      () => stranger,
      ({ device }) => device.documents.query(onlineGames, { where: { serverUserId: host.uid } }),
    ],
  ])('%s', async (_, who, act) => {
    // `who` is called only now that the players exist. The error code is compared too, so a
    // failure of another kind doesn't pass as a refusal.
    await expect(act(who())).rejects.toMatchObject(denied);
  });

  test('count the points of a question twice', async () => {
    // Moves the round to its results and adds the host's point in one batch, so the point depends
    // on the change of state being allowed.
    const end = () =>
      host.device.documents.write((batch) =>
        batch
          .update(round, {
            gameState: 'round_results',
            [field('gameTasks', '1', 'answers')]: { [host.uid]: makeAnswer({ score: 1 }) },
          })
          .update(game, { [field('users', host.uid, 'totalScore')]: increment(1) }),
      );
    // Question 1 has to be active first, as the points are given when it passes to its results.
    await host.device.documents.update(round, { gameState: 'active', currentGameTaskId: '1' });
    await end();
    // The round already shows its results, so the second batch is refused as a whole, increment
    // included, and the total stays at 1 instead of 2.
    await expect(end()).rejects.toMatchObject(denied);
    expect((await read('RIGHT'))?.users?.[host.uid].totalScore).toBe(1);
  });

  test('but everybody gives their own answer', async () => {
    // Each player writes under their own id, the one place in the answers that is open to them.
    for (const { device, uid } of [host, guest])
      await device.documents.update(live, { [field('answers', '1', uid)]: makeAnswer({ userId: uid }) });
    const node = await guest.device.documents.get(live);
    expect(Object.keys(node?.answers?.[1] ?? {}).sort()).toEqual([host.uid, guest.uid].sort());
    // Clearing the answers and the timer is up to the host, and the guest then sees the document
    // without them.
    await host.device.documents.update(live, { answers: deleteField, currentTimer: deleteField });
    expect(await guest.device.documents.get(live)).not.toHaveProperty('answers');
  });
});

test('what a class answers at once is stored together, each answer once, without those that nobody may give', async () => {
  const path = liveGamePath('CLASS');
  await createGame('CLASS', 'live');
  const players = await Promise.all(Array.from({ length: 12 }, (_, i) => enter(`Pupil ${i}`)));
  // The pupils must be members before they may listen or answer.
  for (const player of players) await call(player, 'join_game', { gameId: 'CLASS' });
  // Creates the empty entry for question 1 into which the answers are then written.
  await host.device.documents.update(path, { answers: { 1: {} } });
  let reports = 0;
  for (const { device } of [host, ...players]) {
    // Waits for the first report on each device, so that all 13 are listening before the answers
    // come.
    await new Promise((resolve) => device.documents.listen(path, resolve));
  }
  // A separate listener counts what the host is told while the answers come in.
  host.device.documents.listen(path, () => void reports++);

  // One pupil cheats, which leaves eleven honest ones.
  const [cheat, ...honest] = players;
  // The player who sends and the id the answer is for are separate, so that one can answer in the
  // name of another.
  const give = ({ device }: Player, userId: string, distance = 1) =>
    device.documents.update(path, { [field('answers', '1', userId)]: makeAnswer({ userId, distance }) });
  // A copy of the stored answer would change nothing, so it would be accepted.
  const refused = expect(give(cheat, honest[0].uid, 2)).rejects.toMatchObject({ code: 'permission-denied' });
  // The forbidden answer goes out together with the valid ones. It has to fail alone, without
  // taking down those stored along with it.
  await Promise.all([refused, ...honest.map((player) => give(player, player.uid))]);
  const node = await host.device.documents.get(path);
  expect(Object.keys(node?.answers?.[1] ?? {}).sort()).toEqual(honest.map(({ uid }) => uid).sort());
  // Eleven answers stored one by one would bring eleven reports, so a lower count stands for
  // answers that shared a write.
  expect(reports).toBeLessThan(honest.length);
});
