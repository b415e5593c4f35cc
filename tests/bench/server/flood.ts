import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Figure } from '../report';
import { attacks, makeBackup, remind, SCHOOL, subscribe, type Target } from './attacks';
import type { Host, Usage } from './host';
import { sleep } from './players';

/** Every fourth one shares the network of the attacker. */
const HONEST = 80;
const ACCOUNTS = 1200;
/** How long an attack lasts before the honest players come, and in which time they come, ms. */
const [LEAD, LENGTH] = [3000, 12_000];
/** Apps give up after so long, ms. */
const PATIENCE = 15_000;
/** The memory of the server, MB. */
const MEMORY = 400;

const here = (file: string) => `${import.meta.dirname}/${file}`;
async function ask<T>(child: ChildProcess): Promise<T> {
  child.send({});
  const [answer] = await once(child, 'message');
  return answer as T;
}

async function openPushService(answer: boolean) {
  let woken = 0;
  const server = createServer((request, response) => {
    woken++;
    request.resume();
    if (answer) response.writeHead(201).end();
  }).listen(0);
  await once(server, 'listening');
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  return { address, count: () => woken, close: () => server.close().closeAllConnections() };
}

/** Lets honest players come while a server is attacked: everything they do has to work, as fast as ever. */
async function measureFlood(attack: string): Promise<Figure[]> {
  const [service, silent] = await Promise.all([openPushService(true), openPushService(false)]);
  const server = fork(here('host.ts'), ['own', String(ACCOUNTS)], {
    execArgv: [...process.execArgv, `--max-old-space-size=${MEMORY}`],
  });
  const [host] = (await once(server, 'message')) as [Host];

  async function post<T>(name: string, body: object | string, from: string, token?: string): Promise<T> {
    const response = await fetch(`http://127.0.0.1:${host.port}/api/${name}`, {
      method: 'POST',
      headers: { 'X-Forwarded-For': from, ...(token && { Authorization: `Bearer ${token}` }) },
      body: typeof body === 'string' ? body : JSON.stringify(body),
      signal: AbortSignal.timeout(PATIENCE),
    });
    const text = await response.text();
    if (!response.ok) throw new Error(`${name}: ${text}`);
    return JSON.parse(text);
  }

  const players = await Promise.all(
    Array.from({ length: HONEST }, async (_, at) => {
      const from = at % 4 === 0 ? SCHOOL : `203.0.113.${at}`;
      const account = { email: `player${at}@example.org`, password: 'battery staple' };
      const { device } = await post<{ device: string }>('createAccount', account, from);
      return { from, account: { ...account, device } };
    }),
  );
  const attackers = fork(here('attacks.ts'));
  attackers.send({ ...host, attack, silent: silent.address } satisfies Target);
  await sleep(LEAD);

  const [before, began] = [await ask<Usage>(server), performance.now()];
  const times: number[] = [];
  /** Signs in, looks at the account, stores progress and sets a reminder. */
  const play = async ({ from, account }: (typeof players)[number], at: number) => {
    await sleep((at * LENGTH) / HONEST);
    const start = performance.now();
    const { user, token } = await post<{ user: { uid: string }; token: string }>('signIn', account, from);
    await post('readDocument', { path: `Users/${user.uid}` }, from, token);
    await post('sync', makeBackup(host, 60), from);
    const subscription = subscribe(service.address + at);
    await post('setReminders', { subscription, reminders: [remind('daily')] }, from, token);
    times.push(performance.now() - start);
  };
  const failures = (await Promise.allSettled(players.map(play))).filter(
    ({ status }) => status === 'rejected',
  );
  const seconds = (performance.now() - began) / 1000;
  const { busy } = server.exitCode === null ? await ask<Usage>(server) : { busy: Number.NaN };
  await sleep(2000);
  const replies = await ask<Record<string, number>>(attackers);
  if (process.env.REPLIES) console.log(attack, replies, failures.slice(0, 3), server.exitCode);
  for (const child of [attackers, server]) child.removeAllListeners('exit').kill('SIGKILL');
  for (const each of [service, silent]) each.close();
  return [
    [`${attack}: players served`, times.length, 'all', HONEST, ''],
    ['  reminders that arrived', service.count(), 'all', HONEST, ''],
    ['  the slowest player, four calls', Math.max(...times), 'their patience', PATIENCE],
    ['  processors in use', (busy - before.busy) / seconds, '', 0, ''],
    ['  requests of the attacker that succeeded', replies.done ?? 0, '', 0, ''],
  ];
}

export async function measureFloods(names = Object.keys(attacks)): Promise<Figure[]> {
  const figures: Figure[] = [];
  for (const name of names) figures.push(...(await measureFlood(name)));
  return figures;
}
