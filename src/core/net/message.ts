import { getTimer } from '../../engine/clock';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { Codec, Fields, Values } from '../../framework/layout';
import { endLongPresses } from '../../framework/longPresses';
import { Manager_T } from '../../framework/Manager_T';
import { models } from '../registry/models';
import { BaseCMD_T } from './BaseCMD_T';
import { ErrorCodeModel } from './ErrorCode';
import type { TCPPacketIn_T } from './TCPPacketIn_T';
import type { TCPPacketOut_T } from './TCPPacketOut_T';

/**
 * Creates the base class of a message from the layout of its request (`ask`) and its response (`answer`). The client
 * writes the request and reads the response with it; the sample server does the reverse. A push message has an `answer`
 * only.
 *
 *   export class ArenaBuyCMD extends message(Protocol.$_CMD_ARENA_BUY, {
 *     once: true,
 *     ask: { $_count: i8 },
 *     answer: { $_result: i8, $_left: i16 },
 *   }) {
 *     protected override f_onAnswer({ $_left }: Answer<this>) { … }
 *   }
 *   send(ArenaBuyCMD, { $_count: 1 });
 *
 * Set `once` for everything that spends or claims. The same request is then not sent again until the server has
 * processed it, so an impatient second tap does not pay twice.
 *
 * `$_result` is 0 on success. Otherwise it is the reason why the server refuses, and the player sees its text. Do not
 * use this name for a field with another meaning. The text is looked up in the table of notices and then in the table of
 * error codes (`f_checkErrMsg` of the spirits' model). With `usesErrorTable`, only the error codes are searched.
 *
 * If later fields of a body depend on earlier ones, describe the body with `fields`. If that is not enough, write a
 * codec.
 *
 * New releases add fields at the end of a body. Fields that an older server does not send get their default values, and
 * additional fields of a newer server are ignored. This does not work for the entries of a list, because the data
 * do not say where an entry ends. Add a second list at the end of the body instead.
 */
export function message<A extends Body = NoFields, B extends Body = NoFields>(
  protocol: number,
  { once = false, usesErrorTable = false, ...bodies }: MessageOptions<A, B> = {},
): MessageClass<BodyValue<A>, BodyValue<B>> {
  const ask = codecOf(bodies.ask);
  const answer = codecOf(bodies.answer);
  return class extends Message<object, object> {
    static readonly protocol = protocol;
    static readonly ask = ask;
    static readonly answer = answer;

    constructor() {
      super();
      this.$_protocol = protocol;
      Object.assign(this, ask.zero());
    }
    override get f_once(): boolean {
      return once;
    }
    protected override get usesErrorTable(): boolean {
      return usesErrorTable;
    }
    override f_processOut(packet: TCPPacketOut_T): void {
      ask.write(packet, this);
    }
    override f_receive(packet: TCPPacketIn_T): void {
      const request = takePending(protocol);
      const values = answer.read(packet, packet.f_end);
      packet.f_checkEnd();
      if ('$_result' in values && values.$_result) {
        endLongPresses();
        this.f_onRefusal(values);
      } else {
        this.f_onAnswer(values);
        request?.done?.();
      }
    }
  } as unknown as MessageClass<BodyValue<A>, BodyValue<B>>;
}

interface PendingRequest {
  protocol: number;
  /** Its fields as JSON. */
  body: string;
  /** In milliseconds since the engine started. */
  sentAt: number;
  /** The connection on which it was sent. */
  connection: unknown;
  /** Number of the heartbeat that followed it. */
  heartbeat: number;
  /** Whether the role was in the game. Otherwise the server has ignored the request. */
  isInGame: boolean;
  done?: () => void;
}
/**
 * Requests with `once` or with a callback that the server has not processed yet, the oldest first.
 *
 * The server may answer a request with the same message, with others, or not at all. So the client sends a heartbeat
 * after each of these requests. The server works in order: once it answers the heartbeat, it has processed the request.
 */
let pending: readonly PendingRequest[] = [];
/**
 * If the server does not answer heartbeats, a request can be repeated after this many milliseconds, provided that the
 * server has sent anything else. After a reconnection, it can be repeated at once.
 */
const ANSWER_TIMEOUT = 10_000;

/**
 * Sets the fields of the request and sends it. Returns false if it was not sent because there is no connection or the
 * server has not processed the same request yet.
 *
 * `done` is called when the server has processed the request, also if it has sent no response. It is not called if the
 * server refuses the request or if the connection is lost before.
 */
export function send<A extends object>(
  type: MessageClass<A, object>,
  ...[ask, done]: keyof A extends never ? [ask?: A, done?: () => void] : [ask: A, done?: () => void]
): boolean {
  const { protocol } = type;
  const { $_socket } = Manager_T;
  const cmd = $_socket.f_getCMD(protocol) as Message<A, object> | undefined;
  if (!cmd) throw new Error(`${type.name} is not registered. Pass the messages of its feature to register().`);
  const body = JSON.stringify(ask ?? {});
  if (cmd.f_once && isPending(type, body)) return false;
  Object.assign(cmd, ask);
  if (!cmd.f_send()) return false;
  if (cmd.f_once || done) {
    const request = {
      protocol,
      body,
      sentAt: getTimer(),
      connection: $_socket.$_socket,
      heartbeat: $_socket.sendHeartbeat(),
      isInGame: $_socket.isInGame,
      done,
    };
    pending = [...pending, request];
  }
  return true;
}

/**
 * Whether the server has not processed a request of this message yet. Use it only for messages with `once` or with a
 * callback.
 */
export function isPending({ protocol }: { protocol: number }, body?: string): boolean {
  forgetProcessed();
  const { lastFrameAt } = Manager_T.$_socket;
  pending = pending.filter(({ sentAt }) => getTimer() < sentAt + ANSWER_TIMEOUT || lastFrameAt <= sentAt);
  return pending.some((request) => request.protocol === protocol && (body === undefined || request.body === body));
}
/**
 * Call when the server has refused a request by sending a `ChatNoticeCMD` with an error code. This message does not name
 * the request. The server answers in the order of the requests, so it is the oldest one.
 */
export function requestRefused(): void {
  endLongPresses();
  takePending();
}
/** Removes the oldest request, or the oldest one of this message, and returns it. */
function takePending(protocol?: number): PendingRequest | undefined {
  forgetProcessed();
  const request = pending.find((one) => (protocol ?? one.protocol) === one.protocol);
  pending = pending.filter((other) => other !== request);
  return request;
}
/** Removes the requests that the server has processed without a response, and those of earlier connections. */
function forgetProcessed(): void {
  const { heartbeats, $_socket } = Manager_T.$_socket;
  const current = pending.filter(({ connection }) => connection === $_socket);
  pending = current.filter(({ heartbeat }) => heartbeat > heartbeats.answered);
  for (const one of current) if (one.isInGame && !pending.includes(one)) one.done?.();
}

/**
 * Describes a body by its fields, in the order in which they are transmitted. `more` returns further fields that depend
 * on the values of the first ones.
 *
 *   answer: fields({ $_result: i8, $_id: i64 }, (a) => a.$_result === 0 && { $_name: text })
 */
export function fields<F extends Fields, M extends Fields = NoFields>(
  first: F,
  more?: (values: Values<F>) => M | false | undefined,
): Codec<Values<F> & Partial<Values<M>>> {
  type All = Values<F> & Partial<Values<M>>;
  const names = Object.keys(first);
  const codecs = Object.values(first);
  return {
    read(b, end) {
      const values: Record<string, unknown> = {};
      const begin = b.position;
      for (let i = 0; i < names.length; i++) values[names[i]] = readField(b, codecs[i], begin, end);
      const moreFields = more?.(values as Values<F>);
      if (moreFields) for (const name in moreFields) values[name] = readField(b, moreFields[name], begin, end);
      return values as All;
    },
    write(b, values) {
      writeFields(b, first, values);
      const moreFields = more?.(values);
      if (moreFields) writeFields(b, moreFields, values);
    },
    zero: () => Object.fromEntries(names.map((name, i) => [name, codecs[i].zero()])) as All,
  };
}

/**
 * Reads a field, or returns its default value if the body ends before it. The first field must exist. `begin` and `end`
 * are the positions at which the body begins and ends.
 */
function readField(b: ByteArrayExtend_T, codec: Codec<unknown>, begin: number, end?: number): unknown {
  return b.position === end && b.position > begin ? codec.zero() : codec.read(b, end);
}
function writeFields(b: ByteArrayExtend_T, layout: Fields, values: Record<string, unknown>): void {
  for (const name in layout) layout[name].write(b, values[name]);
}

function codecOf(body: Body = {}): Codec<object> {
  return typeof body.read === 'function' ? (body as Codec<object>) : fields(body as Fields);
}

type NoFields = Record<never, never>;
type Body = Fields | Codec<object>;
type BodyValue<B> = B extends Codec<infer T> ? T : B extends Fields ? Values<B> : never;

interface MessageOptions<A, B> {
  /** True for messages that spend or claim something. */
  once?: boolean;
  /** True if the texts for `$_result` are only in the table of error codes. */
  usesErrorTable?: boolean;
  ask?: A;
  answer?: B;
}

/** Base class of the classes that `message` creates. */
export abstract class Message<A extends object, B extends object> extends BaseCMD_T {
  /** Does not exist at runtime. Gives `Ask` and `Answer` the types of the two bodies. */
  declare readonly bodies: { ask: A; answer: B };

  /** True for requests that spend or claim something. */
  get f_once(): boolean {
    return false;
  }
  protected get usesErrorTable(): boolean {
    return false;
  }
  /** Called when a response or push message has been read. This object still has the fields of the last request. */
  protected f_onAnswer(_answer: B): void {}
  /** Called instead of `f_onAnswer` if `$_result` is not 0. Shows the reason. */
  protected f_onRefusal(answer: B): void {
    const { $_result } = answer as { $_result: number };
    if (this.usesErrorTable) ErrorCodeModel.f_showContent($_result, this.$_protocol, answer);
    else models.find('f_getJingLing')?.f_checkErrMsg($_result);
  }
}

export interface MessageClass<A extends object, B extends object> {
  new (): Message<A, B> & A;
  readonly protocol: number;
  readonly ask: Codec<A>;
  readonly answer: Codec<B>;
}

type Bodies = { bodies: { ask: object; answer: object } };
/** Type of a message's request, from the instance type of the message. */
export type Ask<M extends Bodies> = M['bodies']['ask'];
/** Type of a message's response, from the instance type of the message. */
export type Answer<M extends Bodies> = M['bodies']['answer'];
