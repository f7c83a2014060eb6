import type { MessageClass } from '../../src/core/net/message';
import { protocolName } from '../../src/core/net/Protocol';
import { GREETING } from '../../src/core/net/SocketManager_T';
import { ByteArrayExtend_T } from '../../src/framework/ByteArrayExtend_T';
import { encodingError } from '../encodingError';
import type { Role } from './World';

/** The transport of one connection. Sends frames to the client. */
export interface Line {
  send(frame: ArrayBuffer): void;
  close(): void;
  /** Calls `run` when the client has received all frames that were sent before. */
  whenReceived?(run: () => void): void;
}
/** An encoded message. It can be saved as JSON. */
export interface SavedMessage {
  protocol: number;
  /** In base64. */
  body: string;
}

export const savedMessage = (protocol: number, body: ByteArrayExtend_T): SavedMessage => ({
  protocol,
  body: Buffer.from(body.f_buffer).toString('base64'),
});

/** Thrown for invalid data from a client. The name is the kind of error. */
export class ClientFault extends Error {
  constructor(
    override readonly name: 'WrongGreeting' | 'WrongLength' | 'WrongVerify' | 'UnknownMessage' | 'NoRole',
    detail: string,
  ) {
    super(detail);
  }
}

/** The server's end of a connection. Parses and validates requests, and sends responses. */
export class Session {
  account = '';
  /** The role that is in the game on this connection. */
  role: Role | null = null;
  /** Important messages that the client has not received yet. They are sent again over the next connection. */
  readonly unreceived = new Set<SavedMessage>();

  #hasGreeted = false;
  /** Number that the next request must contain. It is increased by 1 with each request, and 0 follows 127. */
  #verify = 0;
  /** Packets that are sent together as one frame. */
  #packets = new ByteArrayExtend_T();
  /** Important messages in this frame. */
  #importantMessages: SavedMessage[] = [];
  /** True while a request is being handled. Its messages are collected and then sent together. */
  #isHandling = false;

  constructor(
    readonly line: Line,
    private readonly handle: (session: Session, protocol: number, body: ByteArrayExtend_T) => void,
    private readonly onFault: (error: unknown) => void,
  ) {}

  /** Handles a frame from the client. The first one is the greeting, each following one a request. */
  receive(data: Uint8Array): void {
    if (!this.#hasGreeted) {
      const text = new TextDecoder().decode(data);
      if (text !== GREETING) throw new ClientFault('WrongGreeting', JSON.stringify(text.slice(0, 40)));
      this.#hasGreeted = true;
      return;
    }
    if (data.length < 5) throw new ClientFault('WrongLength', `a frame of ${data.length} bytes`);
    const packet = new ByteArrayExtend_T(data);
    const count = packet.readUnsignedShort();
    const protocol = packet.readShort();
    const verify = packet.readUnsignedByte();
    if (count !== packet.bytesAvailable) {
      throw new ClientFault('WrongLength', `a body of ${packet.bytesAvailable} bytes instead of ${count}`);
    }
    if (verify !== this.#verify) throw new ClientFault('WrongVerify', `${verify} in place of ${this.#verify}`);
    this.#verify = (this.#verify + 1) % 128;

    this.#isHandling = true;
    try {
      this.handle(this, protocol, packet);
    } finally {
      this.#isHandling = false;
      this.flush();
    }
  }

  /**
   * Sends a message. All messages caused by a request are sent in one frame. A value that does not fit its field is
   * reported and not thrown, so that a role with such a value can still enter the game.
   *
   * If `isImportant` is true, keeps the message in `unreceived` until the client has received it. Does not keep
   * messages that are sent while a request of the client is being handled, because the client does not expect a response
   * after a reconnection.
   */
  push<B extends object>(type: MessageClass<object, B>, values: B, isImportant = false): void {
    let fault = encodingError(type.answer, values);
    try {
      const body = new ByteArrayExtend_T();
      type.answer.write(body, values);
      if (isImportant && !this.#isHandling) this.sendSaved(savedMessage(type.protocol, body));
      else this.send(type.protocol, new Uint8Array(body.f_buffer));
    } catch (error) {
      fault ??= String(error);
    }
    if (fault) this.onFault(new RangeError(`${protocolName(type.protocol)}: ${fault}`));
  }
  /** Sends a saved message, and keeps it in `unreceived` until the client has received it. */
  sendSaved(message: SavedMessage): void {
    this.send(message.protocol, Buffer.from(message.body, 'base64'), message);
  }
  private send(protocol: number, body: Uint8Array, importantMessage?: SavedMessage): void {
    if (body.length > 65535) throw new RangeError(`a body of ${body.length} bytes`);
    this.#packets.writeShort(body.length);
    this.#packets.writeShort(protocol);
    this.#packets.writeBytes(new ByteArrayExtend_T(body));
    if (importantMessage) this.#importantMessages.push(importantMessage);
    if (!this.#isHandling) this.flush();
  }

  private flush(): void {
    if (!this.#packets.length) return;
    this.line.send(this.#packets.f_buffer);
    this.#packets.clear();
    const messages = this.#importantMessages.splice(0);
    if (!messages.length || !this.line.whenReceived) return;
    for (const message of messages) this.unreceived.add(message);
    this.line.whenReceived(() => {
      for (const message of messages) this.unreceived.delete(message);
    });
  }
}
