import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono } from 'hono';
import * as v from 'valibot';
import { type CallName, calls, type Failure, type MethodName, methods } from '../shared/api';
import type { Sessions } from './accounts/sessions';
import { addressOf } from './address';
import { CallError, parseJson, toFailure } from './errors';
import type { Senders } from './senders';
import type { Caller, Pages, Service } from './service';

const SECOND = 1000;
/** The size limit of a request in bytes, and the time in which it has to arrive, ms. */
const BODY = { most: 50_000, within: 10 * SECOND };
/** Calls with higher limits. A phone with a weak signal needs time to upload all of a player's progress. */
const LARGE_BODIES: Record<string, typeof BODY> = {
  '/api/ingestAnalytics': { ...BODY, most: 500_000 },
  '/api/setReminders': { ...BODY, most: 500_000 },
  '/api/sync': { most: 10_000_000, within: 40 * SECOND },
};

type AnyHandler = (params: unknown, caller: Caller) => Promise<unknown>;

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

/** Checks input by its schema and removes unknown fields. Throws when the input is wrong. */
function check<S extends v.GenericSchema>(schema: S, input: unknown): v.InferOutput<S> {
  const result = v.safeParse(schema, input);
  if (result.success) return result.output;
  const [issue] = result.issues;
  throw new CallError('invalid-argument', `${v.getDotPath(issue) ?? 'The request'}: ${issue.message}`);
}

const joined = (handlers: (object | undefined)[]) =>
  Object.assign({}, ...handlers) as Record<string, AnyHandler>;

/**
 * Serves each call under its own address. The client posts the parameters as JSON and gets the reply, or a `Failure`
 * with its HTTP status.
 */
export function createCalls(
  services: Service[],
  sessions: Sessions,
  senders: Senders,
  trustedProxies: number,
): Pages {
  const handlers = joined(services.map((service) => service.calls));
  const methodHandlers = joined(services.map((service) => service.methods));

  handlers.onlineAPICallable = async (request, caller) => {
    const { method, params, language } = request as { method: string; params: unknown; language: string };
    const handler = Object.hasOwn(methodHandlers, method) ? methodHandlers[method] : undefined;
    if (!handler) throw new CallError('unimplemented', 'online_error_method_not_found');
    const data = await handler(check(methods[method as MethodName].params, params ?? {}), {
      ...caller,
      language,
    });
    return { serverTimestamp: Math.floor(Date.now() / 1000), data };
  };

  async function callerOf(c: Context, address: string): Promise<Caller> {
    const token = c.req.header('Authorization')?.replace(/^Bearer /, '');
    if (!token) return { player: null, session: null, address };
    const session = await sessions.find(token);
    if (!session) throw new CallError('unauthenticated', 'online_error_unauthorized');
    return { player: { uid: session.user.uid }, session: session.id, address };
  }

  const app = (new Hono() as Pages).basePath('/api');
  app.use(async (c, next) => {
    const { incoming } = c.env as HttpBindings;
    const address = addressOf(c.req.header('X-Forwarded-For'), incoming.socket.remoteAddress, trustedProxies);
    c.set('address', address);
    c.set('body', await senders.readBody(incoming, address, LARGE_BODIES[c.req.path] ?? BODY));
    await senders.inTurn(address, next);
  });
  for (const name of Object.keys(calls) as CallName[])
    app.post(`/${name}`, async (c) => {
      const handler = handlers[name];
      if (!handler) throw new CallError('unimplemented', 'online_error_method_not_found');
      const caller = await callerOf(c, c.get('address'));
      const params = check(calls[name].params, parseJson(c.get('body')));
      return c.json((await handler(params, caller)) as object);
    });
  for (const { pages } of services) if (pages) app.route('/', pages);
  app.notFound((c) => c.json({ error: 'unknown' }, 404));
  app.onError((error, c) => {
    const failure: Failure = toFailure(error);
    return c.json(failure, STATUS[failure.code] ?? 400);
  });
  return app;
}
