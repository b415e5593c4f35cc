/*
 * Checks which push notices reach players when something happens in their games. The tests share
 * one push service and, except for the one that stops its server, one backend. A player's name
 * doubles as the address of their device, so names and game codes must not repeat between tests. A
 * test signs players up, waits until the server counts one as absent, triggers an event and then
 * polls for the notice, because notices are sent after the triggering write is done.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { userPath } from '../../shared/records/accounts';
import { onlineGamePath, onlineRoundPath } from '../../shared/records/online';
import { deleteField, field, increment } from '../../shared/rules/changes';
import { makeRound, makeTask } from '../../shared/testing/online';
import { createGame, type Device, signUp, startBackend, until } from '../testing/backend';
import { startPushService } from '../testing/pushService';

let backend: Awaited<ReturnType<typeof startBackend>>;
const pushService = startPushService();
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(async () => {
  pushService.stop();
  await backend.stop();
});

/** Signs up a player whose device receives notices. The player's app counts as closed. */
async function enter(name: string, language = 'en', at = backend) {
  const device = at.device();
  const uid = await signUp(device, name);
  const subscription = pushService.subscriptionOf(`/${name}`);
  const { token } = await device.call('setReminders', { subscription, reminders: [] });
  await device.documents.update(userPath(uid), {
    notificationsEnabled: true,
    [field('pushTokens', token)]: { token, os: 'Android', bundleId: '', production: true, language },
  });
  return { device, uid, token, received: () => pushService.received(`/${name}`) };
}

/** Waits until the server has noticed that the player closed the app. */
const leave = ({ uid }: { uid: string }, at = backend) =>
  until(async () => (await at.presence.findAbsent([uid])).length > 0);

/**
 * Notices come from comparing the game before and after a write, so the game has to change along
 * with the round.
 */
const startRound = (code: string, { device, uid }: { device: Device; uid: string }) =>
  device.documents.write((batch) =>
    batch
      .set(onlineRoundPath(code, 'current'), makeRound([makeTask(1)], { creatorUserId: uid }))
      .update(onlineGamePath(code), { currentRoundState: 'active', numRounds: increment(1) }),
  );

test('players who are away hear of their games, each in their own language, until they want it no more', async () => {
  const [ada, bo, cy] = await Promise.all([enter('ada'), enter('bo', 'de'), enter('cy')]);
  await ada.device.documents.update(userPath(ada.uid), { displayName: 'Ada <3' });
  await createGame(ada.device, 'NEWSY');
  // Without this wait Ada could still count as present when Bo joins. Her notice would then be
  // skipped, and nothing sends it later.
  await leave(ada);
  await bo.device.call('join_game', { gameId: 'NEWSY' });
  await until(() => ada.received().length === 1);
  expect(ada.received()[0]).toEqual({
    id: 'game NEWSY',
    title: 'bo joined your game',
    message: 'Start a round when you are ready.',
    type: 'online_game',
    gameId: 'NEWSY',
  });

  // Cy has the app open, so he gets no notice.
  await cy.device.call('join_game', { gameId: 'NEWSY' });
  let isOpen = false;
  const close = cy.device.documents.listen(onlineGamePath('NEWSY'), () => {
    isOpen = true;
  });
  // The first report shows that the server has Cy's listening in place before the round starts.
  await until(() => isOpen);
  await leave(bo);
  await startRound('NEWSY', ada);
  await until(() => bo.received().length === 1);
  expect(bo.received()[0]).toMatchObject({
    title: 'Neue Runde',
    message: 'Ada <3 hat eine Runde gestartet. Du bist dran!',
  });
  expect(cy.received()).toEqual([]);

  close();
  await leave(cy);
  // The setting is read when a notice is about to be sent, so it must be stored before the round
  // ends.
  await bo.device.documents.update(userPath(bo.uid), { notificationsEnabled: false });
  await ada.device.call('server_end_round', { gameId: 'NEWSY' });
  await until(() => cy.received().length === 1);
  expect(cy.received()[0].message).toBe('See how you did against Ada <3, bo.');
  expect(bo.received()).toHaveLength(1);
});

test('nobody gets more notices than is good', async () => {
  const [di, ed] = await Promise.all([enter('di'), enter('ed')]);
  await createGame(di.device, 'MANYR');
  await leave(ed);
  await ed.device.call('join_game', { gameId: 'MANYR' });
  for (let round = 1; round <= 4; round++) {
    await startRound('MANYR', di);
    // At most four notices are expected: rounds 1 and 2 bring 1, 2, 3 and 4, and for rounds 3 and
    // 4 `Math.min` keeps the target at 4. Waiting after each event keeps the events apart.
    await until(() => ed.received().length >= Math.min(4, 2 * round - 1));
    await di.device.call('server_end_round', { gameId: 'MANYR' });
    await until(() => ed.received().length >= Math.min(4, 2 * round));
  }
  // The loop only waits for at least four, so a fifth needs time to arrive before the exact count
  // means anything.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(ed.received()).toHaveLength(4);
});

test('a server that is stopped still tells what has happened', async () => {
  // This test stops its server, so it can't use the one the other tests share.
  const ending = await startBackend();
  const [jo, kim] = await Promise.all([enter('jo', 'en', ending), enter('kim', 'en', ending)]);
  await createGame(jo.device, 'ENDED');
  await leave(jo, ending);
  await kim.device.call('join_game', { gameId: 'ENDED' });
  await ending.stop();
  // There is no polling here: the notice must have arrived by the time `stop` resolves.
  expect(jo.received()).toHaveLength(1);
});

test('a device that is gone leaves the account', async () => {
  const [fay, guy] = await Promise.all([enter('fay'), enter('guy')]);
  await createGame(fay.device, 'GONER');
  await leave(fay);
  // The address must be gone before the notice is sent, since only a failed delivery makes
  // `notifyOne` hand the token to `forget`.
  pushService.gone.add('/fay');
  await guy.device.call('join_game', { gameId: 'GONER' });
  await until(async () => {
    const account = await fay.device.documents.get(userPath(fay.uid));
    return Object.keys(account?.pushTokens ?? {}).length === 0;
  });
});

test('a deleted account leaves no address behind', async () => {
  const { device, token } = await enter('ivy');
  const isKnown = async () =>
    (await backend.database.query('select 1 from push_subscriptions where token = $1', [token])).length > 0;
  // Shows that the query does find a stored address, so that the later `false` proves a removal.
  expect(await isKnown()).toBe(true);
  await device.auth.deleteUser();
  expect(await isKnown()).toBe(false);
});

test('who can be reached where is for nobody else to know or to change', async () => {
  const [own, stranger] = await Promise.all([enter('gil'), enter('hal')]);
  await expect(stranger.device.documents.get(userPath(own.uid))).rejects.toThrow('You may not do this.');
  // Tries both removing the owner's token and overwriting it.
  for (const change of [deleteField, { token: 'x', os: '', bundleId: '', production: true }])
    await expect(
      stranger.device.documents.update(userPath(own.uid), { [field('pushTokens', own.token)]: change }),
    ).rejects.toThrow('You may not do this.');
  // Resolves on a report as well as on an error, so a listener that is wrongly admitted fails the
  // comparison instead of hanging.
  const refused = new Promise((resolve) => {
    stranger.device.documents.listen(userPath(own.uid), () => resolve('received'), resolve);
  });
  expect(await refused).toMatchObject({ code: 'permission-denied' });
  // Other players of the game can't see these tokens.
  await createGame(own.device, 'SEENB');
  // As a member the stranger may read the whole game, and searching its JSON finds a token at
  // whatever depth it sits.
  await stranger.device.call('join_game', { gameId: 'SEENB' });
  expect(JSON.stringify(await stranger.device.documents.get(onlineGamePath('SEENB')))).not.toContain(
    own.token,
  );
});
