import type { CallName, CallParams, CallReply } from '@shared/api';
import { MOST_WRITES_UNDER_WAY, type ToClient } from '@shared/messages';
import type { CollectionPath, DocumentPath } from '@shared/records/common';
import {
  applyChanges,
  applyWrite,
  compareFields,
  type Fields,
  toChanges,
  toFields,
  type Updates,
  type Writable,
  type Write,
} from '@shared/rules/changes';
import { now } from '../clock';
import { type Entries, readEntry, writeEntry } from '../entries';
import { CloudError, tooLate } from './CloudError';
import { Connection, type ConnectionOwner, type SocketClass } from './Connection';

const COPY_KEY = 'cloud:copy';

type Listener = { onValue(data: Fields | null): void; onError?(error: CloudError): void };

interface Stored {
  version: number;
  data: Fields | null;
}

interface Listened {
  id: number;
  path: string;
  /** The version that the server sent last; undefined until it has sent one. */
  stored: Stored | undefined;
  /** The same with the device's own changes, as listeners have received it. */
  shown: Fields | null | undefined;
  error: CloudError | undefined;
  listeners: Set<Listener>;
  /** Whether the device stores a copy for starts without a network. */
  keep: boolean;
}

interface Pending {
  id: string;
  changes: Write[];
  /** Whether it was sent over the present connection. */
  isSent: boolean;
  /** The versions with which the server stored it. Listeners may not have received them yet. */
  versions: Record<string, number> | undefined;
  finish(error?: CloudError): void;
}

interface Owner extends Pick<ConnectionOwner, 'socketAddress' | 'token' | 'onUser' | 'onSignedOut'> {
  call<N extends CallName>(name: N, params: CallParams<N>): Promise<CallReply<N>>;
  isSignedIn(): boolean;
}

const unauthorized = () => new CloudError({ code: 'unauthenticated', message: 'online_error_unauthorized' });

/** Changes that are stored together or not at all. */
export class Batch {
  readonly changes: Write[] = [];

  set<R>(path: DocumentPath<R>, record: Writable<R>): this {
    this.changes.push({ path, set: toFields(record as object) });
    return this;
  }

  /** Changes fields of an existing document. For keys with dots, which lead into maps, see `field`. */
  update<R>(path: DocumentPath<R>, updates: Updates<R>): this {
    this.changes.push({ path, update: toChanges(updates) });
    return this;
  }

  delete(path: DocumentPath): this {
    this.changes.push({ path, delete: true });
    return this;
  }
}

/**
 * Documents in the cloud. The device's own changes reach its listeners at once and are reverted if the server refuses
 * them. Unchanged parts of a record stay the same objects.
 */
export class Documents {
  /** A write that takes longer fails, ms. */
  static patience = 10_000;

  private readonly listened = new Map<string, Listened>();
  private pending: Pending[] = [];
  private lastId = 0;
  private readonly connection: Connection;

  constructor(
    private readonly owner: Owner,
    private readonly entries: Entries,
    Socket: SocketClass,
  ) {
    this.connection = new Connection(
      { ...owner, onOpen: () => this.resume(), onMessage: (message) => this.receive(message) },
      Socket,
    );
  }

  /**
   * Calls `onValue` with the document as soon as it is known and after each change; null means that there is none. With
   * `keep` the device stores a copy for starts without a network, of one document at a time.
   */
  listen<R>(
    path: DocumentPath<R>,
    onValue: (data: R | null) => void,
    onError?: (error: CloudError) => void,
    { keep = false } = {},
  ): () => void {
    const listener: Listener = { onValue: (data) => onValue(data as R | null), onError };
    let listened = this.listened.get(path);
    if (!listened) {
      const id = ++this.lastId;
      const stored = keep ? this.readCopy(path) : undefined;
      listened = { id, path, stored, shown: undefined, error: undefined, listeners: new Set(), keep };
      this.listened.set(path, listened);
      listened.shown = this.withOwnChanges(listened);
      this.connection.send({ listen: id, path, version: stored?.version });
    }
    const { listeners, id } = listened;
    listeners.add(listener);
    this.connection.want(true);
    queueMicrotask(() => {
      const current = this.listened.get(path);
      if (current?.id !== id || !listeners.has(listener)) return;
      if (current.error) onError?.(current.error);
      else if (current.shown !== undefined) listener.onValue(current.shown);
    });
    return () => {
      if (!listeners.delete(listener) || listeners.size > 0) return;
      this.listened.delete(path);
      this.connection.send({ unlisten: id });
      this.dropStored();
    };
  }

  /** Asks the server whether it is there, for screens on which a lost connection must show at once. */
  checkConnection(): void {
    this.connection.ask();
  }

  /** Reads the document from the server. */
  async get<R>(path: DocumentPath<R>): Promise<R | null> {
    return (await this.owner.call('readDocument', { path })).data as R | null;
  }

  /** Some documents may not be read, but the server tells whether they exist. */
  async exists(path: DocumentPath): Promise<boolean> {
    return (await this.owner.call('documentExists', { path })).exists;
  }

  /** Finds documents by the values of fields, or with ids in a range, ordered by id. */
  async query<R>(
    collection: CollectionPath<R>,
    options: { where?: Record<string, string | number | boolean>; from?: string; to?: string },
  ): Promise<{ id: string; data: R }[]> {
    const { documents } = await this.owner.call('queryDocuments', { collection, ...options });
    return documents as { id: string; data: R }[];
  }

  set<R>(path: DocumentPath<R>, record: Writable<R>): Promise<void> {
    return this.write((batch) => batch.set(path, record));
  }

  update<R>(path: DocumentPath<R>, updates: Updates<R>): Promise<void> {
    return this.write((batch) => batch.update(path, updates));
  }

  /** Makes several changes together. Resolves when they are stored, and fails when that takes too long. */
  write(fill: (batch: Batch) => void): Promise<void> {
    if (!this.owner.isSignedIn()) return Promise.reject(unauthorized());
    const batch = new Batch();
    fill(batch);
    return new Promise((resolve, reject) => {
      const timer = setTimeout(() => {
        this.settle(write, tooLate());
        this.sendWrites();
      }, Documents.patience);
      const write: Pending = {
        id: crypto.randomUUID(),
        changes: batch.changes,
        isSent: false,
        versions: undefined,
        finish(error) {
          clearTimeout(timer);
          if (error) reject(error);
          else resolve();
        },
      };
      this.pending.push(write);
      this.connection.want(true);
      this.sendWrites();
      this.show(write);
    });
  }

  /** The account has changed. Its writes that are still waiting fail. */
  reset(): void {
    for (const write of [...this.pending]) this.settle(write, unauthorized());
    writeEntry(this.entries, COPY_KEY, null);
    for (const listened of this.listened.values()) {
      listened.stored = undefined;
      listened.shown = undefined;
      listened.error = undefined;
    }
    this.connection.restart();
  }

  private rest(): void {
    if (this.listened.size === 0 && this.pending.length === 0) this.connection.want(false);
  }

  private resume(): void {
    for (const { id, path, stored } of this.listened.values())
      this.connection.send({ listen: id, path, version: stored?.version });
    // The server recognises repeated writes, so all can be sent again.
    for (const write of this.pending) write.isSent = false;
    this.sendWrites();
  }

  /**
   * Sends only as many writes as the server can recognise when they are repeated. The others follow when it has
   * confirmed these.
   */
  private sendWrites(): void {
    if (!this.connection.isOpen) return;
    const unanswered = this.pending.filter(({ versions }) => !versions);
    for (const write of unanswered.slice(0, MOST_WRITES_UNDER_WAY)) {
      if (write.isSent) continue;
      write.isSent = true;
      this.connection.send({ write: write.id, changes: write.changes });
    }
  }

  private receive(message: ToClient): void {
    if ('write' in message) {
      const write = this.pending.find(({ id }) => id === message.write);
      if (!write) return;
      if ('error' in message) this.settle(write, new CloudError(message.error));
      else {
        write.versions = message.versions;
        write.finish();
        this.dropStored();
      }
      this.sendWrites();
    } else if ('listen' in message) {
      const listened = [...this.listened.values()].find(({ id }) => id === message.listen);
      if (listened) this.applyMessage(listened, message);
    }
  }

  private applyMessage(listened: Listened, message: Extract<ToClient, { listen: number }>): void {
    if ('error' in message) {
      listened.stored = undefined;
      listened.shown = undefined;
      listened.error = new CloudError(message.error);
      for (const { onError } of [...listened.listeners]) onError?.(listened.error);
      this.dropStored();
      return;
    }
    const { version } = message;
    if ('data' in message) listened.stored = { version, data: message.data };
    else if (listened.stored?.data)
      listened.stored = { version, data: applyChanges(listened.stored.data, message.changes, 0) };
    listened.error = undefined;
    if (listened.keep) writeEntry(this.entries, COPY_KEY, { path: listened.path, ...listened.stored });
    this.dropStored();
    this.report(listened);
  }

  private readCopy(path: string): Listened['stored'] {
    const copy = readEntry<Stored & { path: string }>(this.entries, COPY_KEY);
    return copy?.path === path ? { version: copy.version, data: copy.data } : undefined;
  }

  /** Ends a write that was refused or took too long, and reverts it. */
  private settle(write: Pending, error: CloudError): void {
    this.pending = this.pending.filter((other) => other !== write);
    write.finish(error);
    this.show(write);
    this.rest();
  }

  /** Forgets stored writes whose result the server has sent, or whose documents nobody follows any more. */
  private dropStored(): void {
    const isAwaited = (versions: Record<string, number>, path: string) => {
      const listened = this.listened.get(path);
      return listened && !listened.error && (listened.stored?.version ?? 0) < (versions[path] ?? 0);
    };
    this.pending = this.pending.filter(
      ({ changes, versions }) => !versions || changes.some(({ path }) => isAwaited(versions, path)),
    );
    this.rest();
  }

  private show({ changes }: Pending): void {
    for (const path of new Set(changes.map((change) => change.path))) {
      const listened = this.listened.get(path);
      if (listened) this.report(listened);
    }
  }

  /** The document with the device's own changes, or undefined while it isn't known. */
  private withOwnChanges({ path, stored }: Listened): Fields | null | undefined {
    let data = stored?.data;
    for (const { changes, versions } of this.pending) {
      if (versions && (versions[path] ?? 0) <= (stored?.version ?? 0)) continue;
      for (const change of changes)
        if (change.path === path) {
          const after = applyWrite(data ?? null, change, now());
          if (after !== undefined) data = after;
        }
    }
    return data;
  }

  private report(listened: Listened): void {
    const before = listened.shown;
    let after = this.withOwnChanges(listened);
    if (after === undefined || after === before) return;
    if (before && after) {
      const changes = compareFields(before, after);
      if (changes.length === 0) return;
      after = applyChanges(before, changes, 0);
    }
    listened.shown = after;
    for (const { onValue } of [...listened.listeners]) onValue(after);
  }
}
