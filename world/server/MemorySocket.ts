import { clock } from '../../src/engine/clock';
import type { SocketLike } from '../../src/engine/net';
import type { GameServer } from './GameServer';

const OPEN = 1;
const CLOSED = 3;

/**
 * A client socket that is connected to a server in the same process. The server receives data immediately. The client
 * receives data on the next tick. So the socket never calls its listeners while `send` is running, like a real one.
 *
 *   network.openSocket = () => new MemorySocket(server);
 */
export class MemorySocket implements SocketLike {
  binaryType = '';
  readyState = 0;
  onopen: SocketLike['onopen'] = null;
  onmessage: SocketLike['onmessage'] = null;
  onclose: SocketLike['onclose'] = null;
  onerror: SocketLike['onerror'] = null;
  #connection: ReturnType<GameServer['accept']> | null = null;
  #events: (() => void)[] = [];

  constructor(server: Pick<GameServer, 'isOpen' | 'accept'>) {
    clock.start(this.deliver, this);
    if (!server.isOpen) {
      this.#events.push(() => this.onerror?.(), this.end);
      return;
    }
    this.#events.push(() => {
      this.readyState = OPEN;
      this.onopen?.();
    });
    this.#connection = server.accept({
      send: (data) => this.#events.push(() => this.onmessage?.({ data })),
      close: () => this.#events.push(this.end),
    });
  }

  send(data: ArrayBuffer): void {
    if (this.readyState === OPEN) this.#connection?.receive(new Uint8Array(data));
  }

  close(): void {
    this.readyState = CLOSED;
    this.#events = [];
    clock.stop(this.deliver, this);
    this.#connection?.end();
  }

  private readonly end = (): void => {
    this.close();
    this.onclose?.();
  };

  private deliver(): void {
    const events = this.#events;
    this.#events = [];
    for (const event of events) if (this.readyState !== CLOSED) event();
  }
}
