import type { IncomingMessage } from 'node:http';
import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono } from 'hono';
import { type ApiResponse, apiRequest, type CallName, calls, type Failure } from '../shared/api';
import type { Sessions } from './accounts/sessions';
import { addressOf } from './address';
import { unavailable } from './database/health';
import { CallError, check, parseJson, toFailure } from './errors';
import type { Place, Room, Turns } from './gate';
import { noteRefusal } from './refusals';
import type { Caller, Handlers, Pages, Service } from './service';

/** The size limit of a request, bytes. Devices upload a player's progress in parts. */
const MOST_BYTES = 1_000_000;
/** The time in which a request has to arrive, ms. A phone with a weak signal needs long for an upload. */
const PATIENCE = 40_000;

const STATUS: Record<string, 400 | 401 | 403 | 404 | 409 | 429 | 500 | 501 | 503> = {
  unauthenticated: 401,
  'permission-denied': 403,
  'not-found': 404,
  'already-exists': 409,
  'resource-exhausted': 429,
  internal: 500,
  unimplemented: 501,
  unavailable: 503,
};

const isCall = (name: string): name is CallName => Object.hasOwn(calls, name);

/** Reads the body of a request. Throws when it is too long, and disconnects when it comes too slowly. */
async function readBody(request: IncomingMessage, place: Place): Promise<string> {
  const parts: Buffer[] = [];
  let length = 0;
  const note = (reason: string) => noteRefusal(reason, place.who.network);
  const timer = setTimeout(() => {
    note('sent too slowly');
    request.destroy();
  }, PATIENCE);
  try {
    for await (const part of request.iterator({ destroyOnReturn: false }) as AsyncIterable<Buffer>) {
      length += part.length;
      if (length > MOST_BYTES) {
        note('too long');
        throw new CallError('invalid-argument', 'The request is too long.');
      }
      place.hold(length);
      parts.push(part);
    }
    return Buffer.concat(parts).toString();
  } catch (error) {
    throw error instanceof CallError ? error : unavailable(error as Error);
  } finally {
    clearTimeout(timer);
  }
}

/**
 * Serves each call under its own address. The client posts the parameters as JSON and gets the reply, or a `Failure`
 * with its HTTP status.
 */
export function createCalls(
  handlers: Handlers,
  services: Service[],
  { sessions, turns, room }: { sessions: Sessions; turns: Turns; room: Room },
  trustedProxies: number,
): Pages {
  const run = async <N extends CallName>(name: N, params: unknown, caller: Caller) =>
    handlers[name](check(calls[name].params, params), caller);

  const tokenOf = (c: Context) => c.req.header('Authorization')?.replace(/^Bearer /, '');

  async function callerOf(c: Context, address: string): Promise<Caller> {
    const token = tokenOf(c);
    if (!token) return { player: null, session: null, address };
    const session = await sessions.find(token);
    if (!session) throw new CallError('unauthenticated', 'online_error_unauthorized');
    return { player: { uid: session.user.uid }, session: session.id, address };
  }

  const app = (new Hono() as Pages).basePath('/api');
  app.use(async (c, next) => {
    const { incoming, outgoing } = c.env as HttpBindings;
    const address = addressOf(c.req.header('X-Forwarded-For'), incoming.socket.remoteAddress, trustedProxies);
    const who = { network: address, player: sessions.recall(tokenOf(c)) };
    const place = room.enter(who, () => incoming.destroy());
    const { bytesWritten } = incoming.socket;
    outgoing.once('close', () => {
      place.leave();
      turns.note(address, incoming.socket.bytesWritten - bytesWritten);
      // Whoever hangs up while waiting for a turn leaves nothing behind.
      c.set('body', '');
    });
    c.set('address', address);
    c.set('body', await readBody(incoming, place));
    turns.note(address, c.get('body').length);
    await turns.run(who, next);
    // By then the answer has been written. What the caller hasn't taken yet is still in memory.
    setImmediate(() => place.hold(outgoing.writableLength));
  });
  for (const name of Object.keys(calls) as CallName[])
    app.post(`/${name}`, async (c) => {
      const caller = await callerOf(c, c.get('address'));
      return c.json((await run(name, parseJson(c.get('body')), caller)) ?? {});
    });
  app.post('/onlineAPICallable', async (c) => {
    const caller = await callerOf(c, c.get('address'));
    const { method, params, language } = check(apiRequest, parseJson(c.get('body')));
    if (!isCall(method)) throw new CallError('unimplemented', 'online_error_method_not_found');
    const data = await run(method, params, { ...caller, language });
    return c.json({ serverTimestamp: Math.floor(Date.now() / 1000), data } satisfies ApiResponse<CallName>);
  });
  for (const { pages } of services) if (pages) app.route('/', pages);
  app.notFound((c) => c.json({ error: 'unknown' }, 404));
  app.onError((error, c) => {
    const failure: Failure = toFailure(error);
    return c.json(failure, STATUS[failure.code] ?? 400);
  });
  return app;
}
