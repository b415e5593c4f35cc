import type { ToClient, ToServer } from '@shared/messages';
import type { CloudUser } from '@shared/records/accounts';
import { getAppState, onAppStateChange } from '../appState';
import { random } from '../clock';
import { onConnectivityChange, reportServerReached } from '../connectivity';

/**
 * The pause before reconnecting grows from the first value to the last, ms. It is random within limits, so that devices
 * don't all reconnect together. It stays short because other players may be waiting for this device.
 */
const FIRST_PAUSE = 500;
const LAST_PAUSE = 5000;
/** How often the device sends a ping, ms. It shows that the device is still there, and whether the server is. */
const PING_EVERY = 25_000;
/** When an answer takes longer than this, the server counts as out of reach until it says something, ms. */
const LATE = 2000;
/**
 * After so long without an answer the device connects again, ms. There must be time to repeat a write over the new
 * connection before it fails.
 */
const PATIENCE = 5000;
/** Connecting takes longer on a slow network, ms. */
const PATIENCE_TO_CONNECT = 10_000;

export interface ConnectionOwner {
  socketAddress(): string;
  token(): Promise<string | null>;
  /** The connection is open and the server knows the account. */
  onOpen(): void;
  onMessage(message: ToClient): void;
  onUser(user: CloudUser): void;
  onSignedOut(): void;
}

export type SocketClass = new (address: string) => WebSocket;

/** Keeps a connection to the server open while it is needed. */
export class Connection {
  private socket: WebSocket | null = null;
  private wanted = false;
  private open = false;
  private pause = FIRST_PAUSE;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private ping: ReturnType<typeof setInterval> | undefined;
  private patience: ReturnType<typeof setTimeout> | undefined;
  private late: ReturnType<typeof setTimeout> | undefined;
  private stopWatching = () => {};

  constructor(
    private readonly owner: ConnectionOwner,
    private readonly Socket: SocketClass,
  ) {}

  get isOpen(): boolean {
    return this.open;
  }

  want(wanted: boolean): void {
    if (wanted === this.wanted) return;
    this.wanted = wanted;
    this.stopWatching();
    if (!wanted) {
      this.close();
      this.stopWaiting();
      return;
    }
    this.pause = FIRST_PAUSE;
    // Reconnects at once when the network is back or the player returns to the app.
    const stops = [
      onConnectivityChange(({ isInternetReachable }) => isInternetReachable && this.wake()),
      onAppStateChange((state) => (state === 'active' ? this.wake() : this.ask())),
    ];
    this.stopWatching = () => {
      for (const stop of stops) stop();
    };
    this.wake();
  }

  /** Connects, or checks whether the connection still works. */
  private wake(): void {
    if (!this.socket) this.connect();
    else this.ask();
  }

  /** Reconnects with another account. */
  restart(): void {
    this.close();
    this.pause = FIRST_PAUSE;
    if (this.wanted) this.connect();
  }

  send(message: ToServer): void {
    if (!this.open) return;
    this.socket?.send(JSON.stringify(message));
    if ('write' in message || 'ping' in message) this.waitForAnswer(PATIENCE);
  }

  /**
   * Asks the server whether it is there, and tells it whether the app is in the background. Such players get notices
   * about their games.
   */
  ask(): void {
    this.send({ ping: true, away: getAppState() !== 'active' });
  }

  private close(): void {
    clearTimeout(this.retry);
    clearTimeout(this.patience);
    this.patience = undefined;
    clearInterval(this.ping);
    this.open = false;
    const { socket } = this;
    this.socket = null;
    socket?.close();
  }

  private connect(): void {
    clearTimeout(this.retry);
    const socket = new this.Socket(this.owner.socketAddress());
    this.socket = socket;
    this.waitForAnswer(PATIENCE_TO_CONNECT);
    const isOurs = () => this.socket === socket;
    socket.onopen = async () => {
      const token = await this.owner.token();
      if (isOurs()) socket.send(JSON.stringify({ hello: { token } } satisfies ToServer));
    };
    socket.onmessage = ({ data }) => {
      if (!isOurs()) return;
      this.stopWaiting();
      for (const message of JSON.parse(data) as ToClient[]) if (isOurs()) this.receive(message);
    };
    socket.onerror = () => {};
    socket.onclose = () => {
      if (isOurs()) this.lose();
    };
  }

  private receive(message: ToClient): void {
    if ('pong' in message) return;
    if ('signedOut' in message) this.owner.onSignedOut();
    else if ('user' in message) this.owner.onUser(message.user);
    else if ('welcome' in message) {
      this.open = true;
      this.pause = FIRST_PAUSE;
      this.ping = setInterval(() => this.ask(), PING_EVERY);
      if (getAppState() !== 'active') this.ask();
      this.owner.onOpen();
    } else this.owner.onMessage(message);
  }

  private waitForAnswer(patience: number): void {
    this.patience ??= setTimeout(() => this.lose(), patience);
    // Goes on while the device connects again, since most lost connections are restored before the player notices.
    this.late ??= setTimeout(() => {
      this.late = undefined;
      reportServerReached(false);
    }, LATE);
  }

  /** Every message shows that the server is there, whatever was asked. */
  private stopWaiting(): void {
    clearTimeout(this.patience);
    clearTimeout(this.late);
    this.patience = undefined;
    this.late = undefined;
    reportServerReached(true);
  }

  private lose(): void {
    this.close();
    if (!this.wanted) return;
    this.retry = setTimeout(() => this.connect(), this.pause * (0.5 + random() / 2));
    this.pause = Math.min(this.pause * 2, LAST_PAUSE);
  }
}
