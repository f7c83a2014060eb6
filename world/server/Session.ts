import type { MessageClass } from '../../src/core/net/message';
import { protocolName } from '../../src/core/net/Protocol';
import { GREETING } from '../../src/core/net/SocketManager_T';
import { ByteArrayExtend_T } from '../../src/framework/ByteArrayExtend_T';
import { misfit } from '../misfit';
import type { Role } from './World';

/** What carries the frames of one connection to the client. */
export interface Line {
  send(frame: ArrayBuffer): void;
  close(): void;
}

/** Something a client must not send. Its name says what. */
export class ClientFault extends Error {
  constructor(
    override readonly name: 'WrongGreeting' | 'WrongLength' | 'WrongVerify' | 'UnknownMessage' | 'NoRole',
    detail: string,
  ) {
    super(detail);
  }
}

/** The server's end of one connection: takes frames apart as strictly as they are agreed, and puts answers together. */
export class Session {
  account = '';
  /** The role that is in the game on this connection. */
  role: Role | null = null;
  /** How many messages it has been sent. */
  told = 0;

  #greeted = false;
  #verify = 0;
  /** Packets that leave together as one frame. */
  #out = new ByteArrayExtend_T();
  #holding = false;

  constructor(
    readonly line: Line,
    private readonly handle: (session: Session, protocol: number, body: ByteArrayExtend_T) => void,
    private readonly onFault: (error: unknown) => void,
  ) {}

  /** One frame from the client: the greeting first, then a request each. */
  receive(data: Uint8Array): void {
    if (!this.#greeted) {
      const text = new TextDecoder().decode(data);
      if (text !== GREETING) throw new ClientFault('WrongGreeting', JSON.stringify(text.slice(0, 40)));
      this.#greeted = true;
      return;
    }
    if (data.length < 5) throw new ClientFault('WrongLength', `a frame of ${data.length} bytes`);
    const packet = new ByteArrayExtend_T(data);
    const count = packet.readUnsignedShort();
    const protocol = packet.readShort();
    const verify = packet.readUnsignedByte();
    if (count !== packet.bytesAvailable) {
      throw new ClientFault('WrongLength', `a body of ${packet.bytesAvailable} bytes that says ${count}`);
    }
    if (verify !== this.#verify) throw new ClientFault('WrongVerify', `${verify} in place of ${this.#verify}`);
    this.#verify = (this.#verify + 1) % 128;

    this.#holding = true;
    try {
      this.handle(this, protocol, packet);
    } finally {
      this.#holding = false;
      this.flush();
    }
  }

  /**
   * Sends a message; all that one request brings about leaves in one frame. Values that do not fit are told of, not
   * thrown: a role that holds one must still come into the game.
   */
  push<B extends object>(type: MessageClass<object, B>, values: B): void {
    let fault = misfit(type.answer, values);
    try {
      const body = new ByteArrayExtend_T();
      type.answer.write(body, values);
      this.send(type.protocol, new Uint8Array(body.f_buffer));
    } catch (error) {
      fault ??= String(error);
    }
    if (fault) this.onFault(new RangeError(`${protocolName(type.protocol)}: ${fault}`));
  }
  /** The same with a message that has been written before. */
  send(protocol: number, body: Uint8Array): void {
    if (body.length > 65535) throw new RangeError(`a body of ${body.length} bytes`);
    this.told++;
    this.#out.writeShort(body.length);
    this.#out.writeShort(protocol);
    this.#out.writeBytes(new ByteArrayExtend_T(body));
    if (!this.#holding) this.flush();
  }

  private flush(): void {
    if (!this.#out.length) return;
    this.line.send(this.#out.f_buffer);
    this.#out.clear();
  }
}
