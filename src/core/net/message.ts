import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { Codec, Fields, Values } from '../../framework/layout';
import { endLongPresses } from '../../framework/longPresses';
import { Manager_T } from '../../framework/Manager_T';
import { BaseCMD_T } from './BaseCMD_T';
import { showError } from './ErrorCode';
import { openRequests } from './OpenRequests';
import type { TCPPacketIn_T } from './TCPPacketIn_T';
import type { TCPPacketOut_T } from './TCPPacketOut_T';

/**
 * A message says its two bodies once; the client writes the request and reads the answer from there, and the sample
 * server reads the request and writes the answer. A push has an answer only.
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
 * `once` stands on whatever spends or claims: the same request is not sent again before its answer has come, or that to
 * anything asked after it, for some are never answered. Where another message answers, it names that one's id.
 *
 * `$_result` is 0, or says why the server refuses, which the player is told; a byte with another meaning has another name.
 *
 * Bodies whose later fields depend on earlier ones use `fields`, anything else a codec written by hand.
 *
 * A release adds fields at the end. So a server that is older leaves them out, and what a newer one has more is not read.
 */
export function message<A extends Body = NoFields, B extends Body = NoFields>(
  protocol: number,
  { once, ...bodies }: { once?: boolean | number; ask?: A; answer?: B } = {},
): MessageClass<BodyValue<A>, BodyValue<B>> {
  const ask = codecOf(bodies.ask);
  const answer = codecOf(bodies.answer);
  const answers = once ? [protocol, ...(once === true ? [] : [once])] : null;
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
    override f_processOut(packet: TCPPacketOut_T): void {
      ask.write(packet, this);
    }
    override f_receive(packet: TCPPacketIn_T): void {
      const values = answer.read(packet, packet.f_end);
      packet.f_checkEnd();
      if ('$_result' in values && values.$_result) {
        endLongPresses();
        this.f_onRefusal(values);
      } else this.f_onAnswer(values);
    }
  } as unknown as MessageClass<BodyValue<A>, BodyValue<B>>;
}

/**
 * Gives the registered message its request fields and sends it. False when it was not sent: there is no connection, or
 * the same waits for its answer.
 */
export function send<A extends object>(
  type: MessageClass<A, object>,
  ...ask: keyof A extends never ? [] : [ask: A]
): boolean {
  const cmd = Manager_T.$_socket.f_getCMD(type.protocol);
  if (!cmd) throw new Error(`${type.name} is not registered`);
  Object.assign(cmd, ...ask);
  return cmd.f_send();
}

/** Whether any request of a message that spends or claims waits for its answer. */
export function isAsked(type: { protocol: number }): boolean {
  return openRequests.has(type.protocol);
}

/**
 * Fields in their order; `more` names those that follow only sometimes, from the values of the first.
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
      const rest = more?.(values as Values<F>);
      if (rest) for (const name in rest) values[name] = readField(b, rest[name], begin, end);
      return values as All;
    },
    write(b, values) {
      writeFields(b, first, values);
      const rest = more?.(values);
      if (rest) writeFields(b, rest, values);
    },
    zero: () => Object.fromEntries(names.map((name, i) => [name, codecs[i].zero()])) as All,
  };
}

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

/** What the classes that `message` makes have in common. */
export abstract class Message<A extends object, B extends object> extends BaseCMD_T {
  /** Types only: what the two bodies hold. */
  declare readonly bodies: { ask: A; answer: B };

  /** For what is told for good, as `surely` does: what changes of the server's state when it counts this. */
  f_state(_ask: A): unknown {
    return undefined;
  }
  /** Its answer was lost, but it has counted: what of it the player still has to hear, back in the main scene. */
  f_hasCounted(_ask: A): void {}

  /** An answer or push has been read whole. */
  protected f_onAnswer(_answer: B): void {}
  /** The same with a `$_result` other than 0. */
  protected f_onRefusal(answer: B): void {
    showError((answer as { $_result: number }).$_result, this.$_protocol, answer);
  }
}

export interface MessageClass<A extends object, B extends object> {
  new (): Message<A, B> & A;
  readonly protocol: number;
  readonly ask: Codec<A>;
  readonly answer: Codec<B>;
}

type Bodies = { bodies: { ask: object; answer: object } };
/** What a message, given by its instance type, asks and is answered. */
export type Ask<M extends Bodies> = M['bodies']['ask'];
export type Answer<M extends Bodies> = M['bodies']['answer'];
