import type { Answer, Ask, MessageClass } from '../../src/core/net/message';
import { protocolName } from '../../src/core/net/Protocol';
import { ByteArrayExtend_T } from '../../src/framework/ByteArrayExtend_T';
import type { Collector, CollectStep } from '../core/collector';
import { refuse } from '../core/notices';
import { features } from '../game';
import { SavedFile } from './SavedFile';
import { ClientFault, type Line, type SavedMessage, Session, savedMessage } from './Session';
import type { Role, World } from './World';

/** The server side of a feature. Registers handlers for its requests. */
export type Feature = (server: GameServer) => void;

// biome-ignore lint/suspicious/noExplicitAny: stands for messages with any layout
export type AnyMessage = MessageClass<any, any>;
export type AskOf<C extends AnyMessage> = Ask<InstanceType<C>>;
// biome-ignore lint/suspicious/noConfusingVoidType: handlers may omit the return statement
type Maybe<T> = T | undefined | void;
/** The response, or a constant of `Refusal`. */
export type AnswerOf<C extends AnyMessage> = Maybe<Answer<InstanceType<C>> | number>;
type Reply = (session: Session, ask: object) => Maybe<object | number>;

export interface ServerOptions {
  /** File in which the world is saved. Without it, the world exists only in memory. */
  file?: string;
  seed?: number;
  features?: readonly Feature[];
}

/** `minute` is counted from 1970. `isPast` is true if it is a missed minute on which the server catches up. */
type Minutely = (serverId: number, minute: number, isPast: boolean) => void;

const SAVE_DELAY = 1000;
const DAY_MINUTES = 24 * 60;
const MAX_WAITING_MESSAGES = 50;
const MAX_SAVED_REQUESTS = 1000;

/**
 * The sample game server. Communicates with clients over any `Line` and handles requests with the functions that the
 * features have registered.
 */
export class GameServer {
  readonly world: World;
  readonly sessions = new Set<Session>();
  /** All errors so far, such as invalid requests. Stays empty if `onFault` is replaced. */
  readonly faults: unknown[] = [];
  onFault = (error: unknown): void => {
    this.faults.push(error);
  };
  /** Tests set this to false to simulate a server that cannot be reached. Only `MemorySocket` checks it. */
  isOpen = true;
  /** Returns the time in milliseconds since 1970. Replace it to change the server's clock. */
  now: () => number = Date.now;
  /** Returns a random number from 0 to below 1. The sequence depends on the seed. */
  readonly random: () => number;

  readonly #file: SavedFile<World> | null;
  #saving: ReturnType<typeof setTimeout> | null = null;
  /** Handlers by message id. */
  readonly #answers = new Map<number, { type: AnyMessage; reply: Reply }>();
  readonly #gates = new Map<number, (role: Role, ask: object) => boolean>();
  readonly #afterRequests = new Map<number, ((role: Role, ask: never) => void)[]>();
  readonly #roleParts: ((role: Role) => void)[] = [];
  readonly #roleSetups: ((role: Role) => void)[] = [];
  readonly #nights: ((role: Role) => void)[] = [];
  readonly #beforeDays: ((role: Role) => void)[] = [];
  readonly #renewals: ((role: Role) => void)[] = [];
  readonly #beforeEntries: ((role: Role) => void)[] = [];
  readonly #entries: ((role: Role) => void)[] = [];
  readonly #growths: ((role: Role, level: number) => void)[] = [];
  readonly #collecting: { step: CollectStep; run: (collector: Collector) => void }[] = [];
  readonly #minutes: Minutely[] = [];
  /** While the server catches up on missed time, the time on which it is working, in seconds. Undefined otherwise. */
  #past: number | undefined;
  #delayed: { at: number; run: () => void }[] = [];
  /** Functions to call at the end of the current request. Null between requests. */
  #requestEnds: (() => void)[] | null = null;
  #requests: { protocol: number; ask: object }[] = [];
  /**
   * Reason why a payment or claim of the current request has failed. 0 if there was none, null if one has succeeded or
   * the player already knows the reason.
   */
  #failure: number | null = 0;

  constructor(options: ServerOptions = {}) {
    this.random = randomFrom(options.seed ?? 1);
    this.#file = options.file ? new SavedFile(options.file) : null;
    this.world = this.#file?.load() ?? { roles: [] };
    for (const feature of options.features ?? features.flatMap((f) => f.server ?? [])) feature(this);
    for (const role of this.world.roles) this.begin(role);
  }

  /**
   * The server's time in seconds since 1970. After a break in which nobody played, the server catches up on the missed
   * minutes. Meanwhile this is the time of the minute on which it is working. `dayOf()` and `openDayOf(…)` follow it.
   */
  get seconds(): number {
    return this.#past ?? this.present;
  }
  /** The present time in seconds since 1970, also while the server catches up. Clients set their clocks by it. */
  get present(): number {
    return Math.floor(this.now() / 1000) + (this.world.ahead ?? 0);
  }
  /** Number of the calendar day that contains a time, by default now. Days are counted from 1970. */
  dayOf(seconds = this.seconds): number {
    const minutes = seconds / 60 - new Date(seconds * 1000).getTimezoneOffset();
    return Math.floor(minutes / (24 * 60));
  }
  /** Number of the week that contains a day. Weeks begin on Monday, but day 0 was a Thursday. */
  weekOf(day = this.dayOf()): number {
    return Math.floor((day + 3) / 7);
  }

  /** Start of a calendar day, or of an hour of it, in seconds since 1970. */
  secondsAt(day = this.dayOf(), hour = 0): number {
    return new Date(1970, 0, 1 + day, 0, 60 * hour).getTime() / 1000;
  }

  /**
   * Day since the opening of the role's server. At least 1, even if the clock is set back. Each role has its own
   * opening day, so that every player sees the first days of a server.
   */
  openDayOf(role: Role): number {
    return Math.max(1, this.dayOf() - this.dayOf(role.openTime) + 1);
  }

  /** Returns the role of a real player, or undefined if there is none with this id, as for simulated players. */
  realRole(id: number | undefined): Role | undefined {
    return this.world.roles.find((role) => role.id === id);
  }

  // Arrow functions, so that features can destructure them: ({ answer, push }) => …

  /**
   * Registers the handler for a role's request. It returns the response, or nothing. It can also return a constant of
   * `Refusal`; the player then reads the reason instead. Replaces an earlier handler.
   */
  readonly answer = <C extends AnyMessage>(
    type: C,
    reply: (role: Role, ask: AskOf<C>, session: Session) => AnswerOf<C>,
  ): void => {
    // After a reconnection, the client may send requests before its role is in the game again. They are ignored.
    this.answerSession(type, (session, ask) => (session.role ? reply(session.role, ask, session) : undefined));
  };

  /** Like `answer`, for requests that are sent before a role has entered the game. */
  readonly answerSession = <C extends AnyMessage>(
    type: C,
    reply: (session: Session, ask: AskOf<C>) => AnswerOf<C>,
  ): void => {
    const checkedReply: Reply = (session, ask) => {
      const gate = session.role && this.#gates.get(type.protocol);
      return gate && !gate(session.role as Role, ask) ? undefined : (reply as Reply)(session, ask);
    };
    this.#answers.set(type.protocol, { type, reply: checkedReply });
  };

  /**
   * Records that a payment or claim has succeeded (0) or why it has failed (a constant of `Refusal`). If a request has
   * only failures, the player is told the last one, unless the response contains a reason.
   */
  noteResult(refusal: number): void {
    if (this.#failure !== null) this.#failure = refusal || null;
  }

  /**
   * Registers a check that runs before a request is handled. If it returns false, the request is ignored; the check
   * must tell the player why.
   */
  readonly gate = <C extends AnyMessage>(type: C, letsPass: (role: Role, ask: AskOf<C>) => boolean): void => {
    this.#gates.set(type.protocol, letsPass as (role: Role, ask: object) => boolean);
  };

  /** `run` is called after a request has been handled, for effects on other features. */
  readonly afterRequest = <C extends AnyMessage>(type: C, run: (role: Role, ask: AskOf<C>) => void): void => {
    this.#afterRequests.set(type.protocol, [...(this.#afterRequests.get(type.protocol) ?? []), run]);
  };

  /** Sends a message to a role, to all players on the server with this id, or to all players. */
  readonly push = <C extends AnyMessage>(type: C, values: Answer<InstanceType<C>>, to?: Role | number): void => {
    for (const session of this.sessions) {
      const { role } = session;
      if (role && (to === undefined || role === to || role.server === to)) session.push(type, values);
    }
  };

  /**
   * Sends a message to the player with this id. If he is offline, it is sent when he enters the game. This also applies
   * if his connection is broken, but the server has not noticed it yet. Does nothing for simulated players.
   */
  readonly sendOrQueue = <C extends AnyMessage>(type: C, values: Answer<InstanceType<C>>, playerId: number): void => {
    const role = this.realRole(playerId);
    if (!role) return;
    const session = [...this.sessions].find((one) => one.role === role);
    if (session) {
      session.push(type, values, true);
      return;
    }
    const body = new ByteArrayExtend_T();
    type.answer.write(body, values);
    this.queue(role, [savedMessage(type.protocol, body)]);
  };
  private queue(role: Role, messages: Iterable<SavedMessage>): void {
    role.waiting = [...(role.waiting ?? []), ...messages].slice(-MAX_WAITING_MESSAGES);
  }

  /**
   * Adds the feature's data (its part) to every role. `first` returns the initial values, also for fields that saved
   * roles lack. All parts are added before any other function is called for the role, so none can be missing there.
   */
  readonly rolePart = <K extends keyof Role>(name: K, first: () => Role[K] & object): void => {
    this.#roleParts.push((role) => {
      role[name] = Object.assign(first(), role[name]);
    });
  };

  /** `begin` is called for every role when it is created or loaded. Features that were registered earlier run first. */
  readonly eachRole = (begin: (role: Role) => void): void => {
    this.#roleSetups.push(begin);
  };

  /**
   * `renew` is called when a new day begins for a role: at midnight if the player is in the game, otherwise when he
   * comes back. It is not called for days on which he is away. Reset daily limits here. Messages that `renew` pushes
   * only reach players who are in the game at midnight. For players who come back, `onEnter` runs afterwards.
   */
  readonly eachDay = (renew: (role: Role) => void): void => {
    this.#renewals.push(renew);
  };

  /**
   * `end` is called in the last second of each day on which a role was in the game, even if the player has left. Give
   * rewards here that depend on rankings or on the role's data at the end of the day.
   */
  readonly eachNight = (end: (role: Role) => void): void => {
    this.#nights.push(end);
  };

  /**
   * `end` is called just before `eachDay`. The clock already shows the new day, but the role still has the data of the
   * last day on which it was in the game, and `role.day` is that day. `mailUnclaimed` of `core/claims.ts` uses this to
   * find out what has ended in the meantime.
   */
  readonly beforeEachDay = (end: (role: Role) => void): void => {
    this.#beforeDays.push(end);
  };

  /**
   * `begin` is called for new roles, and for loaded roles that have already been in the game today. For all other
   * loaded roles, `eachDay` runs when they come back.
   */
  readonly firstDay = (begin: (role: Role) => void): void => {
    this.eachRole((role) => {
      if (role.day === this.dayOf()) begin(role);
    });
  };

  /** `prepare` is called each time a role enters the game, before all functions of `onEnter`. */
  readonly beforeEnter = (prepare: (role: Role) => void): void => {
    this.#beforeEntries.push(prepare);
  };

  /**
   * `sendState` is called each time a role enters the game. Send everything that the client must know of the feature.
   * Sending it again must change nothing. If a login changes the role, do that in `beforeEnter`.
   */
  readonly onEnter = (sendState: (role: Role) => void): void => {
    this.#entries.push(sendState);
  };

  /**
   * `run` is called once a minute for each server that has roles, while somebody plays on any of them. After a break in
   * which nobody played, `run` is first called for each missed minute, and `seconds` is the time of that minute. If the
   * break was long, `run` is called only for the minutes until the first midnight and those of the last 24 hours.
   * `isPast` is true for missed minutes. Use it to skip what nobody would see, such as chat.
   */
  readonly eachMinute = (run: Minutely): void => {
    this.#minutes.push(run);
  };

  /**
   * Calls `run` after a number of seconds, for example to let a simulated player respond. The server checks at each
   * request and at each missed minute whether the time has come. If `after` is called while the server catches up, the
   * delay begins at the present time, not at the missed minute. Delayed calls are lost when the server restarts.
   */
  readonly after = (seconds: number, run: () => void): void => {
    this.#delayed.push({ at: this.present + seconds, run });
  };

  /** `grow` is called to give a role the progress of an average player with this level. Used for test roles. */
  readonly onGrowTo = (grow: (role: Role, level: number) => void): void => {
    this.#growths.push(grow);
  };
  /** Gives a role the progress of an average player with this level, in all features. */
  grow(role: Role, level: number): void {
    for (const grow of this.#growths) grow(role, level);
  }

  /**
   * Registers what a player who collects everything does with a feature, such as claiming its rewards. Used for test
   * roles. `core/collector.ts` describes the steps.
   */
  readonly onCollect = (step: CollectStep, run: (collector: Collector) => void): void => {
    this.#collecting.push({ step, run });
  };
  /** Runs a step of collecting, in all features. */
  collect(step: CollectStep, collector: Collector): void {
    for (const one of this.#collecting) if (one.step === step) one.run(collector);
  }

  /**
   * Calls `run` at the end of the current request, so that several changes can be sent as one message. Calls it
   * immediately if no request is being handled.
   */
  readonly atEndOfRequest = (run: () => void): void => {
    if (this.#requestEnds) this.#requestEnds.push(run);
    else run();
  };
  /**
   * Calls `run` like the handler of a single request: functions passed to `atEndOfRequest` are called after it has
   * returned.
   */
  runAsOneRequest(run: () => void): void {
    if (this.#requestEnds) {
      run();
      return;
    }
    this.#requestEnds = [];
    try {
      run();
    } finally {
      const ends = this.#requestEnds;
      this.#requestEnds = null;
      for (const end of ends) end();
    }
  }

  /** Connects a role with a session. Other connections of the role are closed. */
  enter(session: Session, role: Role): void {
    for (const other of this.sessions) if (other !== session && other.role === role) this.drop(other);
    this.passMinutes(role);
    session.role = role;
    for (const prepare of this.#beforeEntries) prepare(role);
    this.sendInitialState(role);
  }
  /** Sends everything that the client of a role must know. */
  sendInitialState(role: Role): void {
    for (const sendState of this.#entries) sendState(role);
  }

  newRole(account: string, server: number, name: string): Role {
    // Run missed minutes before the role exists, because it has not missed any.
    if (this.world.minute !== undefined) this.passMinutes();
    const lastId = Math.max(server * 1e7, ...this.world.roles.filter((r) => r.server === server).map((r) => r.id));
    const role = { id: lastId + 1, account, server, name, day: this.dayOf(), openTime: this.secondsAt() } as Role;
    this.begin(role);
    this.world.roles.push(role);
    return role;
  }

  /** Begins the current day for a role, unless that was already done. */
  renew(role: Role): void {
    const today = this.dayOf();
    if (role.day === today) return;
    this.endDay(role);
    for (const end of this.#beforeDays) end(role);
    role.day = today;
    delete role.ended;
    for (const renew of this.#renewals) renew(role);
  }
  /** Ends the last day on which a role was in the game, unless that was already done. */
  private endDay(role: Role): void {
    if (role.ended === role.day) return;
    role.ended = role.day;
    for (const end of this.#nights) end(role);
  }

  /**
   * Runs everything that has become due since the last request, such as minutes and midnights. Heartbeats arrive every
   * few seconds, so no timers are needed.
   */
  passTime(): void {
    this.passMinutes();
    this.runDelayed();
  }
  /** Runs all minutes since the last call. `enteringRole` is a role that is about to enter the game. */
  private passMinutes(enteringRole?: Role): void {
    const now = Math.floor(this.present / 60);
    const last = this.world.minute ?? now;
    this.world.minute = now;
    const inGame = () => [...this.sessions].flatMap(({ role }) => role ?? []).concat(enteringRole ?? []);
    try {
      for (let minute = last + 1; minute <= now; minute++) {
        const begin = 60 * minute;
        const isMidnight = this.dayOf(begin) !== this.dayOf(begin - 1);
        if (isMidnight) {
          this.#past = begin - 1;
          for (const role of this.world.roles) this.endDay(role);
        }
        this.#past = minute < now ? begin : undefined;
        // If several days were missed, begin only the last one, which is today.
        if (isMidnight && this.dayOf() === this.dayOf(this.present)) for (const role of inGame()) this.renew(role);
        this.runDelayed();
        for (const server of new Set(this.world.roles.map((role) => role.server)))
          for (const run of this.#minutes) run(server, minute, minute < now);
        if (isMidnight) minute = Math.max(minute, now - DAY_MINUTES);
      }
    } finally {
      this.#past = undefined;
    }
    // The entering role may have missed midnight, so begin its day now.
    for (const role of inGame()) this.renew(role);
  }

  private runDelayed(): void {
    const due = this.#delayed.filter(({ at }) => at <= this.seconds);
    if (!due.length) return;
    this.#delayed = this.#delayed.filter((one) => !due.includes(one));
    for (const { run } of due) run();
  }

  private begin(role: Role): void {
    for (const begin of [...this.#roleParts, ...this.#roleSetups]) begin(role);
  }

  /** For tests: returns all requests with this message, the oldest first. */
  received<C extends AnyMessage>(type: C): AskOf<C>[] {
    return this.#requests.filter((r) => r.protocol === type.protocol).map((r) => r.ask as AskOf<C>);
  }

  /** Calls the handler of a request for a role. Discards the response, and skips the functions of `afterRequest`. */
  askAs<C extends AnyMessage>(role: Role, type: C, ask: AskOf<C>): void {
    const session = new Session({ send() {}, close() {} }, this.handle, this.onFault);
    session.role = role;
    this.#answers.get(type.protocol)?.reply(session, ask);
  }

  /** Call when a client has connected. Returns functions for received frames and for the end of the connection. */
  accept(line: Line): { receive(frame: Uint8Array): void; end(): void } {
    const session = new Session(line, this.handle, (error) => this.onFault(error));
    this.sessions.add(session);
    return {
      receive: (frame) => {
        // Ignore frames that arrive after the connection was closed.
        if (!this.sessions.has(session)) return;
        try {
          session.receive(frame);
        } catch (error) {
          this.onFault(error);
          // After these errors, the following frames could not be interpreted.
          if (error instanceof ClientFault && error.name.startsWith('Wrong')) this.drop(session);
        }
      },
      end: () => this.remove(session),
    };
  }

  /** Closes one connection, or all of them. */
  drop(session?: Session): void {
    for (const s of session ? [session] : [...this.sessions]) {
      this.remove(s);
      s.line.close();
    }
  }
  /** Removes a connection that has ended. The next one gets the messages that the client has not received. */
  private remove(session: Session): void {
    this.sessions.delete(session);
    if (session.role && session.unreceived.size) {
      this.queue(session.role, session.unreceived);
      this.saveSoon();
    }
    session.unreceived.clear();
  }

  private readonly handle = (session: Session, protocol: number, body: ByteArrayExtend_T): void => {
    const entry = this.#answers.get(protocol);
    if (!entry) throw new ClientFault('UnknownMessage', `${protocolName(protocol)} has no answer(…) in world/`);
    const ask = readRequest(entry.type, body);
    if (session.role) this.passTime();
    this.#requests.push({ protocol, ask });
    if (this.#requests.length > MAX_SAVED_REQUESTS) this.#requests.shift();
    this.runAsOneRequest(() => {
      this.#failure = 0;
      const answer = entry.reply(session, ask);
      const response = typeof answer === 'object' ? answer : undefined;
      const hasRefusal = response && '$_result' in response && response.$_result;
      const refusal = typeof answer === 'number' ? answer : !hasRefusal && this.#failure;
      if (refusal && session.role) refuse(this, session.role, refusal);
      if (response) session.push(entry.type, response);
      if (session.role) for (const run of this.#afterRequests.get(protocol) ?? []) run(session.role, ask as never);
    });
    if (session.role) {
      session.role.seen = this.seconds;
      for (const message of session.role.waiting ?? []) session.sendSaved(message);
      delete session.role.waiting;
    }
    this.saveSoon();
  };

  /** Saves the world soon. Called after each request. Call it after other changes. */
  saveSoon(): void {
    if (!this.#file) return;
    this.#saving ??= setTimeout(() => {
      try {
        this.save();
      } catch (error) {
        // The next request tries again.
        this.onFault(error);
      }
    }, SAVE_DELAY);
  }
  save(): void {
    if (this.#saving) clearTimeout(this.#saving);
    this.#saving = null;
    this.#file?.save(this.world);
  }

  close(): void {
    this.drop();
    this.save();
  }
}

/** Reads the fields of a request. Throws if the body is longer or shorter than they are. */
function readRequest(type: AnyMessage, body: ByteArrayExtend_T): object {
  let ask: object;
  try {
    ask = type.ask.read(body);
  } catch (error) {
    throw new ClientFault('WrongLength', `${protocolName(type.protocol)}: ${error}`);
  }
  if (body.bytesAvailable) {
    throw new ClientFault('WrongLength', `${protocolName(type.protocol)}: ${body.bytesAvailable} bytes too many`);
  }
  return ask;
}

/** Creates a random number generator (Mulberry32). */
export function randomFrom(seed: number): () => number {
  let state = seed | 0;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), state | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}
