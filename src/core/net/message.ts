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
 * Set `once` for everything that spends or claims. While the server has not answered, the same request is then not sent
 * again (see `ANSWER_TIMEOUT`). If the server can also answer with another message, set `once` to its id. If there are
 * several such messages, set it to a list of their ids. Only name messages that the server sends to this player alone,
 * and only after this request. Others could arrive too early, and a second tap would pay again. This does not matter if
 * the server refuses the repeated request anyway, for example because the reward has been claimed.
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
  { once, usesErrorTable = false, ...bodies }: MessageOptions<A, B> = {},
): MessageClass<BodyValue<A>, BodyValue<B>> {
  const ask = codecOf(bodies.ask);
  const answer = codecOf(bodies.answer);
  const answers = once ? [protocol, ...(once === true ? [] : [once].flat())] : null;
  return class extends Message<object, object> {
    static readonly protocol = protocol;
    static readonly ask = ask;
    static readonly answer = answer;

    constructor() {
      super();
      this.$_protocol = protocol;
      Object.assign(this, ask.zero());
    }
    override get f_once(): readonly number[] | null {
      return answers;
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
        this.f_onAnswer(values, request?.ask);
        request?.done?.();
      }
    }
  } as unknown as MessageClass<BodyValue<A>, BodyValue<B>>;
}

interface PendingRequest {
  protocol: number;
  /** Ids of the messages that count as a response. */
  answers: readonly number[];
  ask: object;
  /** The same as JSON. */
  body: string;
  /** In milliseconds since the engine started. */
  sentAt: number;
  /** The connection on which it was sent. */
  connection: unknown;
  done?: () => void;
  /** True if another message of `answers` has arrived. The response itself may follow. */
  isAnswered?: boolean;
}
/** Requests that wait for their response, the oldest first: those with `once` or with a callback. */
let pending: readonly PendingRequest[] = [];
/**
 * The server does not answer all requests. After this many milliseconds, a request without a response can be repeated if
 * the server has sent anything else. If it has not, the connection may be interrupted, and the request still arrives.
 * After a reconnection, the request can be repeated at once.
 */
const ANSWER_TIMEOUT = 10_000;

/**
 * Sets the fields of the request and sends it. Returns false if it was not sent because there is no connection or the
 * same request still waits for its response.
 *
 * `done` is called when the server has answered. It is not called if the server refuses the request or if the
 * connection is lost before the answer.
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
    const answers = cmd.f_once ?? [protocol];
    const request = {
      protocol,
      answers,
      ask: ask ?? {},
      body,
      sentAt: getTimer(),
      connection: $_socket.$_socket,
      done,
    };
    // If the responses of answered requests have not followed by now, the server does not send them.
    pending = [...pending.filter(({ isAnswered }) => !isAnswered), request];
  }
  return true;
}

/** Whether a request of this message waits for its response. Use it only for messages with `once`. */
export function isPending({ protocol }: { protocol: number }, body?: string): boolean {
  const { lastFrameAt, $_socket } = Manager_T.$_socket;
  pending = pending.filter(
    ({ sentAt, connection }) =>
      connection === $_socket && (getTimer() < sentAt + ANSWER_TIMEOUT || lastFrameAt <= sentAt),
  );
  return pending.some(
    (request) => !request.isAnswered && request.protocol === protocol && (body === undefined || request.body === body),
  );
}
/**
 * Call when the server has refused a request by sending a `ChatNoticeCMD` with an error code. This message does not name
 * the request. The server answers in the order of the requests, so it is the oldest one.
 */
export function requestRefused(): void {
  endLongPresses();
  const refused = oldestPending(({ isAnswered }) => !isAnswered);
  pending = pending.filter((request) => request !== refused);
}
/** Call when the client selects a role, because the server has ignored all earlier requests of this connection. */
export function forgetRequests(): void {
  pending = [];
}
/** Returns the oldest matching request of this connection. */
function oldestPending(matches: (request: PendingRequest) => boolean): PendingRequest | undefined {
  return pending.find((request) => request.connection === Manager_T.$_socket.$_socket && matches(request));
}
/** Returns the request that a message answers. It no longer waits then. */
function takePending(protocol: number): PendingRequest | undefined {
  const request = oldestPending(
    (one) => one.protocol === protocol || (!one.isAnswered && one.answers.includes(protocol)),
  );
  if (!request) return undefined;
  // If the server sends both another message and the response itself, the latter must not count for the next request.
  const rest = request.protocol === protocol ? [] : [{ ...request, done: undefined, isAnswered: true }];
  pending = pending.flatMap((other) => (other === request ? rest : other));
  return request;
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
  /** True for messages that spend or claim something. If other messages can be the response, their ids. */
  once?: boolean | number | readonly number[];
  /** True if the texts for `$_result` are only in the table of error codes. */
  usesErrorTable?: boolean;
  ask?: A;
  answer?: B;
}

/** Base class of the classes that `message` creates. */
export abstract class Message<A extends object, B extends object> extends BaseCMD_T {
  /** Does not exist at runtime. Gives `Ask` and `Answer` the types of the two bodies. */
  declare readonly bodies: { ask: A; answer: B };

  /** For requests that spend or claim something: the ids of the messages that count as a response. */
  get f_once(): readonly number[] | null {
    return null;
  }
  protected get usesErrorTable(): boolean {
    return false;
  }
  /**
   * Called when a response or push message has been read. `request` is the request that it answers, if the message has
   * `once`. Use it instead of the fields of this object, which the next `send` overwrites.
   */
  protected f_onAnswer(_answer: B, _request?: A): void {}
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
