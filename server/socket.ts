import type { Server } from 'node:http';
import * as v from 'valibot';
import { type RawData, type WebSocket, WebSocketServer } from 'ws';
import type { ToClient } from '../shared/messages';
import type { Json, Write } from '../shared/rules/changes';
import type { Session } from './accounts/sessions';
import { addressOf } from './address';
import type { OpenBackend } from './backend';
import { admit, guardNewCode } from './documents/codes';
import { denied, type Player } from './documents/rights';
import type { Patch, Stored } from './documents/watches';
import { CallError, toFailure } from './errors';
import { Budget } from './senders';

const PATH = '/api/socket';
/** Of one message. A round about all countries of the world needs a third of it. */
const MOST_BYTES = 200_000;
/**
 * A device that has so many unread bytes is disconnected and has to start again. Whoever opens a game gets two rounds,
 * which have half of it when a hundred players have answered all countries of the world.
 */
const MOST_WAITING = 25_000_000;
/** With so many unread bytes a device has to read first, before the server handles its next message. */
const MOST_UNREAD = 1_000_000;
const MOST_LISTENERS = 200;
/**
 * How many messages a device may send at once, and per second. An app that reconnects names all documents that it
 * follows; a fast host sends ten messages a second. A long message counts as several.
 */
const MESSAGES = { most: 1000, perSecond: 50, bytes: 4000 };
const sizeOf = (data: RawData) => 1 + (data as Buffer).length / MESSAGES.bytes;
/** A device that has sent nothing for so long is disconnected, ms. Apps send a message every 25 seconds. */
const SILENCE = 60_000;

const path = v.pipe(v.string(), v.maxLength(500));
const json = v.custom<Json>(() => true);
const fieldName = v.pipe(v.string(), v.maxLength(500));
// The most frequent forms come first, here and below, because they are tried in order.
const writeSchema: v.GenericSchema<unknown, Write> = v.union([
  v.strictObject({
    path,
    update: v.array(v.strictTuple([v.pipe(v.array(fieldName), v.minLength(1), v.maxLength(10)), json])),
  }),
  v.strictObject({ path, set: v.record(v.string(), json) }),
  v.strictObject({ path, delete: v.literal(true) }),
]);
const messageSchema = v.union([
  v.object({
    write: v.pipe(v.string(), v.maxLength(50)),
    changes: v.pipe(v.array(writeSchema), v.minLength(1), v.maxLength(10)),
  }),
  v.object({ hello: v.object({ token: v.nullable(v.string()) }) }),
  v.object({ listen: v.number(), path, version: v.optional(v.number()) }),
  v.object({ unlisten: v.number() }),
  v.object({ ping: v.literal(true), away: v.optional(v.boolean()) }),
]);

/** Opens the WebSocket over which devices follow and change documents. */
export function openSocket(
  server: Server,
  opened: Promise<OpenBackend>,
  trustedProxies: number,
): { close(): void } {
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: MOST_BYTES,
    // The answers of a whole class shrink to a seventh, which a slow line needs. Each message is compressed by itself,
    // since remembering the last ones would take memory for each device.
    perMessageDeflate: {
      threshold: 10_000,
      serverNoContextTakeover: true,
      clientNoContextTakeover: true,
      zlibDeflateOptions: { level: 1 },
    },
  });
  const connections = new Set<Connection>();

  server.on('upgrade', async (request, socket, head) => {
    if (request.url?.split('?')[0] !== PATH) {
      socket.destroy();
      return;
    }
    // The client may disconnect while the database is still opening.
    socket.on('error', () => socket.destroy());
    const backend = await opened;
    if (socket.destroyed) return;
    const forwardedFor = request.headers['x-forwarded-for']?.toString();
    const address = addressOf(forwardedFor, request.socket.remoteAddress, trustedProxies);
    const leave = backend.senders.openLine(address);
    if (!leave) {
      socket.destroy();
      return;
    }
    socket.on('close', leave);
    sockets.handleUpgrade(request, socket, head, (webSocket) => {
      const connection = new Connection(webSocket, backend, address);
      connections.add(connection);
      webSocket.on('close', () => {
        connections.delete(connection);
        connection.end();
      });
    });
  });

  opened.then(
    ({ sessions, presence }) => {
      sessions.onChange((uid) => {
        for (const connection of connections)
          if (uid === null || connection.uid === uid) void connection.checkSession();
      });
      presence.watchBy((uid) => {
        for (const connection of connections) if (connection.uid === uid && !connection.isAway) return true;
        return false;
      });
    },
    () => {},
  );

  // One timer checks all connections, so that idle ones need none.
  const sweep = setInterval(() => {
    for (const connection of connections) connection.endIfSilent(Date.now() - SILENCE);
  }, SILENCE / 4);

  return {
    close() {
      clearInterval(sweep);
      for (const socket of sockets.clients) socket.close(1001);
      sockets.close();
      // Disconnects devices that don't close their connection.
      setTimeout(() => {
        for (const socket of sockets.clients) socket.terminate();
      }, 1000).unref();
    },
  };
}

/** What was written as JSON last. */
let written: { content: unknown; json: string } = { content: undefined, json: '' };

/**
 * Writes the content of a document only once for all who follow it, since they receive it one after the other: the round
 * of a whole class has some megabytes.
 */
function toJson(message: ToClient): string {
  if (!('listen' in message) || 'error' in message) return JSON.stringify(message);
  const [name, content] = 'data' in message ? ['data', message.data] : ['changes', message.changes];
  if (content !== written.content) written = { content, json: JSON.stringify(content) };
  return `${JSON.stringify({ ...message, [name]: undefined }).slice(0, -1)},"${name}":${written.json}}`;
}

interface Listening {
  path: string;
  /** The version that the device has. */
  version: number | undefined;
  stop(): void;
}

class Connection {
  /** Undefined until the device has said hello. */
  private session: Session | null | undefined;
  private readonly listening = new Map<number, Listening>();
  private lastMessage = Date.now();
  /** The app is open in the background. */
  isAway = false;
  private waiting: string[] = [];
  /** Messages that haven't been handled yet. */
  private inbox: RawData[] = [];
  /** Their size. It only grows while the device doesn't read what it is sent. */
  private unhandled = 0;
  private readonly budget = new Budget(MESSAGES.most, MESSAGES.perSecond);

  constructor(
    private readonly socket: WebSocket,
    private readonly backend: OpenBackend,
    private readonly address: string,
  ) {
    socket.on('message', (data) => this.receive(data));
    socket.on('error', () => socket.terminate());
  }

  get uid(): string | undefined {
    return this.session?.user.uid;
  }

  private get player(): Player | null {
    return this.session ? { uid: this.session.user.uid } : null;
  }

  end(): void {
    for (const { stop } of this.listening.values()) stop();
    this.listening.clear();
  }

  endIfSilent(since: number): void {
    if (this.lastMessage < since) this.socket.terminate();
  }

  /**
   * Sends messages of the same moment together. Updates for others go first, before the confirmation to the device that
   * made the change.
   */
  private send(message: ToClient, isUrgent = true): void {
    if (this.waiting.push(toJson(message)) > 1) return;
    const flush = () => {
      const text = `[${this.waiting.join()}]`;
      this.waiting = [];
      if (this.socket.bufferedAmount > MOST_WAITING) this.socket.terminate();
      else if (this.socket.readyState === this.socket.OPEN) this.socket.send(text);
    };
    if (isUrgent) queueMicrotask(flush);
    else setImmediate(flush);
  }

  private receive(data: RawData): void {
    this.lastMessage = Date.now();
    const size = sizeOf(data);
    this.unhandled += size;
    if (!this.budget.take(size) || this.unhandled > MESSAGES.most) {
      this.inbox = [];
      this.socket.terminate();
    } else if (this.inbox.push(data) === 1) void this.answerAll();
  }

  /** Handles a device's messages one after the other, in their order. */
  private async answerAll(): Promise<void> {
    const { senders } = this.backend;
    for (let data = this.inbox[0]; data; data = this.inbox[0]) {
      const message = data;
      await senders.inTurn(this.address, () => this.handle(message)).catch((error) => this.giveUp(error));
      while (this.socket.bufferedAmount > MOST_UNREAD && this.socket.readyState === this.socket.OPEN)
        await new Promise((resolve) => setTimeout(resolve, 50));
      this.inbox.shift();
      this.unhandled -= sizeOf(message);
    }
  }

  private async handle(data: RawData): Promise<void> {
    if (this.socket.readyState !== this.socket.OPEN) return;
    let message: v.InferOutput<typeof messageSchema>;
    try {
      message = v.parse(messageSchema, JSON.parse(String(data)));
    } catch {
      this.socket.close(1008, 'This message makes no sense.');
      return;
    }
    if ('hello' in message) await this.welcome(message.hello.token);
    else if ('ping' in message) {
      this.isAway = message.away ?? false;
      this.send({ pong: true });
    } else if (this.session === undefined) this.socket.close(1008, 'Say hello first.');
    else if ('listen' in message) await this.listen(message.listen, message.path, message.version);
    else if ('unlisten' in message) this.unlisten(message.unlisten);
    else await this.write(message.write, message.changes);
  }

  private async welcome(token: string | null): Promise<void> {
    await this.enter(async () => (token ? this.backend.sessions.find(token) : null), token === null);
    if (this.session !== undefined) this.send({ welcome: { now: Date.now() } });
  }

  /** Checks the session after a change of the account: the e-mail address may be new, or the device signed out. */
  async checkSession(): Promise<void> {
    const { session } = this;
    if (session) await this.enter(() => this.backend.sessions.findById(session.id), false);
  }

  private async enter(find: () => Promise<Session | null>, asGuest: boolean): Promise<void> {
    try {
      const session = await find();
      if (session) this.send({ user: session.user });
      else if (!asGuest) {
        this.end();
        this.session = undefined;
        this.send({ signedOut: true });
        // Closes the connection after the message has been sent.
        setImmediate(() => this.socket.close(1008, 'The sign-in has ended.'));
        return;
      }
      this.session = session;
    } catch (error) {
      this.giveUp(error);
    }
  }

  private async listen(id: number, path: string, version: number | undefined): Promise<void> {
    try {
      this.unlisten(id);
      if (this.listening.size >= MOST_LISTENERS)
        throw new CallError('resource-exhausted', 'Too many listeners.');
      const listening: Listening = { path, version, stop: () => {} };
      this.listening.set(id, listening);
      await admit(this.backend, path, { player: this.player, address: this.address });
      if (this.listening.get(id) !== listening) return;
      listening.stop = this.backend.documents.watch(path, (now, patch) =>
        this.sendDocument(id, listening, now, patch),
      );
    } catch (error) {
      this.refuse({ listen: id }, error);
    }
  }

  private unlisten(id: number): void {
    this.listening.get(id)?.stop();
    this.listening.delete(id);
  }

  private sendDocument(id: number, listening: Listening, now: Stored, patch: Patch | undefined): void {
    const { version, data } = now;
    if (!this.backend.documents.rights.mayRead(this.player, listening.path, data)) {
      // The player may lose or get the right with any change, for example when joining or leaving a game.
      listening.version = undefined;
      this.send({ listen: id, error: toFailure(denied()) });
      return;
    }
    if (patch && patch.from === listening.version)
      this.send({ listen: id, version, from: patch.from, changes: patch.changes });
    else if (version === listening.version) this.send({ listen: id, version, from: version, changes: [] });
    else this.send({ listen: id, version, data });
    listening.version = version;
  }

  private async write(id: string, changes: Write[]): Promise<void> {
    // The device sends the write again when it reconnects.
    if (this.socket.readyState !== this.socket.OPEN) return;
    try {
      const { player } = this;
      if (!player) throw new CallError('unauthenticated', 'online_error_unauthorized');
      for (const change of changes)
        if ('set' in change) await guardNewCode(this.backend, change.path, { player, address: this.address });
      await this.backend.documents.write({
        who: player,
        id,
        changes,
        stored: (versions) => this.send({ write: id, versions }, false),
      });
    } catch (error) {
      this.refuse({ write: id }, error);
    }
  }

  /** Closes the connection after an error of the server; the device reconnects. */
  private giveUp(error: unknown): void {
    toFailure(error);
    this.socket.close(1013);
  }

  /**
   * Reports an error to the device. When the database is only unavailable for the moment, the connection closes
   * instead, and the device tries again when it reconnects.
   */
  private refuse(what: { listen: number } | { write: string }, reason: unknown): void {
    const error = toFailure(reason);
    if (error.code === 'unavailable') this.socket.close(1013);
    else this.send({ ...what, error });
  }
}
