import type { Server } from 'node:http';
import * as v from 'valibot';
import { type WebSocket, WebSocketServer } from 'ws';
import type { ToClient } from '../shared/messages';
import type { Json, Write } from '../shared/rules/changes';
import type { Session } from './accounts/sessions';
import { addressOf } from './address';
import type { OpenBackend } from './backend';
import { admit, guardNewCode } from './documents/codes';
import { denied, type Player } from './documents/rights';
import type { Patch, Stored } from './documents/watches';
import { CallError, check, parseJson, toFailure } from './errors';
import type { Asker, Place } from './gate';

const PATH = '/api/socket';
/** Of one message. A round about all countries of the world needs a third of it. */
const MOST_BYTES = 200_000;
/** With so many unread bytes a device has to read first, before the server handles its next message. */
const MOST_UNREAD = 1_000_000;
const MOST_LISTENERS = 200;
/**
 * How many messages a device may send at once, and per second. An app that reconnects names all documents that it
 * follows; a fast host sends ten messages a second. A long message counts as several.
 */
const MESSAGES = { most: 1000, perSecond: 50, bytes: 4000 };
const sizeOf = (data: Buffer) => 1 + data.length / MESSAGES.bytes;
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

type Message = v.InferOutput<typeof messageSchema>;

const HELLO = /^{"hello":{"token":"([\w-]+)"/;

/** Opens the WebSocket over which devices follow and change documents. */
export function openSocket(
  server: Server,
  opened: Promise<OpenBackend>,
  trustedProxies: number,
): { close(): void } {
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: MOST_BYTES,
    // The answers of a whole class shrink to a quarter, which a slow line needs. Each message is compressed by itself
    // and in small pieces, since the memory for it stays with each device: 15 kB instead of 170.
    perMessageDeflate: {
      threshold: 10_000,
      serverNoContextTakeover: true,
      clientNoContextTakeover: true,
      serverMaxWindowBits: 10,
      zlibDeflateOptions: { level: 1, memLevel: 3, chunkSize: 4096 },
      zlibInflateOptions: { chunkSize: 4096 },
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
      presence.watch(connections);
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

/** An allowance that refills every second. */
class Budget {
  private left: number;
  private time = performance.now();

  constructor(
    private readonly most: number,
    private readonly perSecond: number,
  ) {
    this.left = most;
  }

  take(amount: number): boolean {
    const now = performance.now();
    this.left = Math.min(this.most, this.left + ((now - this.time) / 1000) * this.perSecond) - amount;
    this.time = now;
    return this.left >= 0;
  }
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
  private inbox: Buffer[] = [];
  /** Their size. It only grows while the device doesn't read what it is sent. */
  private unhandled = 0;
  private readonly budget = new Budget(MESSAGES.most, MESSAGES.perSecond);
  private place: Place;
  /** Goes on with the next message when the device has read enough. */
  private goOn = () => {};

  constructor(
    private readonly socket: WebSocket,
    private readonly backend: OpenBackend,
    private readonly address: string,
  ) {
    this.place = this.takePlace();
    socket.on('message', (data) => this.receive(data as Buffer));
    socket.on('error', () => socket.terminate());
  }

  private takePlace(): Place {
    return this.backend.room.enter({ network: this.address, player: this.uid }, () =>
      this.socket.terminate(),
    );
  }

  /** Counts what the device hasn't read yet. */
  private count(): void {
    const unread = this.socket.bufferedAmount;
    this.place.hold(unread + this.unhandled * MESSAGES.bytes);
    if (unread <= MOST_UNREAD) this.goOn();
  }

  get uid(): string | undefined {
    return this.session?.user.uid;
  }

  private get player(): Player | null {
    return this.session ? { uid: this.session.user.uid } : null;
  }

  end(): void {
    this.stopListening();
    this.place.leave();
    this.goOn();
  }

  private stopListening(): void {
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
      if (!this.isOpen) return;
      this.backend.turns.note(this.address, text.length);
      this.socket.send(text, () => this.count());
      this.count();
    };
    if (isUrgent) queueMicrotask(flush);
    else setImmediate(flush);
  }

  private receive(data: Buffer): void {
    this.lastMessage = Date.now();
    this.backend.turns.note(this.address, data.length);
    const size = sizeOf(data);
    this.unhandled += size;
    if (!this.budget.take(size) || this.unhandled > MESSAGES.most) {
      this.inbox = [];
      this.socket.terminate();
    } else if (this.inbox.push(data) === 1) void this.answerAll();
    this.count();
  }

  /** Handles a device's messages one after the other, in their order. */
  private async answerAll(): Promise<void> {
    const { turns } = this.backend;
    for (let data = this.inbox[0]; data; data = this.inbox[0]) {
      await turns.run(this.askerOf(data), () => this.handle(data)).catch((error) => this.giveUp(error));
      while (this.socket.bufferedAmount > MOST_UNREAD && this.isOpen)
        await new Promise<void>((resolve) => {
          this.goOn = resolve;
        });
      this.inbox.shift();
      this.unhandled -= sizeOf(data);
      this.count();
    }
  }

  private get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  private parse(data: Buffer): Message | undefined {
    try {
      return check(messageSchema, parseJson(String(data)));
    } catch {
      this.socket.close(1008, 'This message makes no sense.');
      return undefined;
    }
  }

  /** Who waits for whom. A device that has just connected is known by the token with which its message begins. */
  private askerOf(data: Buffer): Asker {
    const [, token] = HELLO.exec(data.toString('latin1', 0, 100)) ?? [];
    return { network: this.address, player: this.uid ?? this.backend.sessions.recall(token) };
  }

  private async handle(data: Buffer): Promise<void> {
    // The device sends its writes again when it reconnects.
    const message = this.isOpen && this.parse(data);
    if (!message) return;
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
      if (!this.isOpen) return;
      if (session) this.send({ user: session.user });
      else if (!asGuest) {
        this.stopListening();
        this.session = undefined;
        this.send({ signedOut: true });
        // Closes the connection after the message has been sent.
        setImmediate(() => this.socket.close(1008, 'The sign-in has ended.'));
        return;
      }
      this.session = session;
      this.place.leave();
      this.place = this.takePlace();
    } catch (error) {
      this.giveUp(error);
    }
  }

  private async listen(id: number, path: string, version: number | undefined): Promise<void> {
    try {
      for (const [known, listening] of this.listening)
        if (known === id || listening.path === path) this.unlisten(known);
      if (this.listening.size >= MOST_LISTENERS)
        throw new CallError('resource-exhausted', 'Too many listeners.');
      const listening: Listening = { path, version, stop: () => {} };
      this.listening.set(id, listening);
      const { documents } = this.backend;
      if (documents.rights.ofDocument(path).rights.isPublic) throw denied();
      await admit(this.backend, path, { player: this.player, address: this.address });
      if (this.listening.get(id) !== listening) return;
      const stops: (() => void)[] = [];
      listening.stop = () => {
        for (const stop of stops.splice(0)) stop();
      };
      stops.push(documents.watch(path, (now, patch) => this.sendDocument(id, listening, now, patch)));
      const other = documents.rights.findReaders(path);
      if (other) stops.push(documents.watch(other, ({ data }) => this.checkRight(id, other, data)));
      // The player may have just lost the right.
      if (this.listening.get(id) !== listening) listening.stop();
    } catch (error) {
      this.refuse({ listen: id }, error);
    }
  }

  /** Stops sending the rounds of a game to a player who has left it. */
  private checkRight(id: number, path: string, data: Stored['data']): void {
    if (!data || this.backend.documents.rights.mayRead(this.player, path, data)) return;
    this.unlisten(id);
    this.refuse({ listen: id }, denied());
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
