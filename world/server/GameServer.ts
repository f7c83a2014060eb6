import type { Answer, Ask, MessageClass } from '../../src/core/net/message';
import { protocolName } from '../../src/core/net/Protocol';
import { ByteArrayExtend_T } from '../../src/framework/ByteArrayExtend_T';
import { Refusal } from '../core/errorCodes';
import { refuse } from '../core/notices';
import { features } from '../game';
import { SavedFile } from './SavedFile';
import { ClientFault, type Line, Session } from './Session';
import type { Role, World } from './World';

/** The server side of a feature: it registers what it answers. */
export type Feature = (server: GameServer) => void;

// biome-ignore lint/suspicious/noExplicitAny: a list of messages of every layout
export type AnyMessage = MessageClass<any, any>;
type AskOf<C extends AnyMessage> = Ask<InstanceType<C>>;
// biome-ignore lint/suspicious/noConfusingVoidType: a reply may simply end without an answer
type Maybe<T> = T | undefined | void;
type AnswerOf<C extends AnyMessage> = Maybe<Answer<InstanceType<C>>>;
type Reply = (session: Session, ask: object) => Maybe<object>;

export interface ServerOptions {
  /** Where the world is kept; without it, it ends with the process. */
  file?: string;
  seed?: number;
  features?: readonly Feature[];
}

/** `minute` counts from 1970. `isPast` is true while the server catches up on minutes that have already passed. */
type Minutely = (serverId: number, minute: number, isPast: boolean) => void;

const SAVE_DELAY = 1000;
const DAY_MINUTES = 24 * 60;
const MOST_WAITING = 50;
const MOST_REQUESTS = 1000;

/** Answers with one of these say themselves how it stands, and the client tells that: of claims, fights and replays. */
const SAYS = '$_result $_canEnter $_isAllowed $_isWin $_progress $_buffId $_hp $_anger $_stars $_gains'.split(' ');

/**
 * The sample game server: it speaks with clients over any `Line` and answers what its features have registered.
 */
export class GameServer {
  readonly world: World;
  readonly sessions = new Set<Session>();
  /** What went wrong on a connection, unless `onFault` does something else with it. */
  readonly faults: unknown[] = [];
  onFault = (error: unknown): void => {
    this.faults.push(error);
  };
  /** While false, clients of this process find no server. */
  isOpen = true;
  /** While false, it keeps to itself what no client may count on: see `pushOptional`. */
  isKind = true;
  /** Milliseconds since 1970. Set it to move the server's clock. */
  now: () => number = Date.now;
  /** From 0 up to 1; the same numbers for the same seed. */
  readonly random: () => number;

  readonly #file: SavedFile<World> | null;
  #saving: ReturnType<typeof setTimeout> | null = null;
  readonly #answers = new Map<number, { type: AnyMessage; reply: Reply; isDeed: boolean }>();
  readonly #gates = new Map<number, (role: Role, ask: object) => boolean>();
  readonly #heeding = new Map<number, ((role: Role, ask: never) => void)[]>();
  readonly #beginnings: ((role: Role) => void)[] = [];
  readonly #nights: ((role: Role) => void)[] = [];
  readonly #beforeDays: ((role: Role) => void)[] = [];
  readonly #renewals: ((role: Role) => void)[] = [];
  readonly #entries: ((role: Role) => void)[] = [];
  readonly #growths: ((role: Role, level: number) => void)[] = [];
  readonly #minutes: Minutely[] = [];
  /** The moment on which the server is catching up, in seconds; undefined when it has caught up. */
  #past: number | undefined;
  #soon: { at: number; run: () => void }[] = [];
  /** What is told at the end of the request that is being answered; none between requests. */
  #ends: (() => void)[] | null = null;
  #requests: { protocol: number; ask: object }[] = [];

  constructor(options: ServerOptions = {}) {
    this.random = randomFrom(options.seed ?? 1);
    this.#file = options.file ? new SavedFile(options.file) : null;
    this.world = this.#file?.load() ?? { roles: [] };
    for (const feature of options.features ?? features.flatMap((f) => f.server ?? [])) feature(this);
    for (const role of this.world.roles) this.begin(role);
  }

  /**
   * The server's time in seconds since 1970. While the server catches up on minutes that passed while nobody played, this is
   * the time of the minute it is working on; `dayOf()` and `openDayOf(…)` follow it.
   */
  get seconds(): number {
    return this.#past ?? this.present;
  }
  /** The current time in seconds since 1970, also while the server catches up: clients set their clocks by it. */
  get present(): number {
    return Math.floor(this.now() / 1000) + (this.world.ahead ?? 0);
  }
  /** The number of a moment's calendar day, today's for want of one: those of two days tell how far they are apart. */
  dayOf(seconds = this.seconds): number {
    const minutes = seconds / 60 - new Date(seconds * 1000).getTimezoneOffset();
    return Math.floor(minutes / (24 * 60));
  }
  /** The same for the week of a day. Weeks begin on Monday; days count from a Thursday. */
  weekOf(day = this.dayOf()): number {
    return Math.floor((day + 3) / 7);
  }

  /** When a calendar day begins, or an hour of it, in seconds since 1970. */
  secondsAt(day = this.dayOf(), hour = 0): number {
    return new Date(1970, 0, 1 + day, 0, 60 * hour).getTime() / 1000;
  }

  /** The day of the role's server, from 1 on, also when the clock is set back: everybody has the first days of one. */
  openDayOf(role: Role): number {
    return Math.max(1, this.dayOf() - this.dayOf(role.openTime) + 1);
  }

  // Bound, so that a feature can take apart what it uses: ({ answer, push }) => …

  /** How a role's request is answered; no result sends nothing. A later registration takes the place of an earlier. */
  readonly answer = <C extends AnyMessage>(
    type: C,
    reply: (role: Role, ask: AskOf<C>, session: Session) => AnswerOf<C>,
  ): void => {
    this.answerSession(type, (session, ask) => {
      if (!session.role) throw new ClientFault('NoRole', `${protocolName(type.protocol)} before a role is in the game`);
      return reply(session.role, ask, session);
    });
  };

  /** The same for requests that come before a role is in the game. */
  readonly answerSession = <C extends AnyMessage>(
    type: C,
    reply: (session: Session, ask: AskOf<C>) => AnswerOf<C>,
  ): void => {
    const answered: Reply = (session, ask) => {
      const gate = session.role && this.#gates.get(type.protocol);
      return gate && !gate(session.role as Role, ask) ? undefined : (reply as Reply)(session, ask);
    };
    this.#answers.set(type.protocol, { type, reply: answered, isDeed: !!new type().f_once });
  };

  /** Asked before a request is answered; where it says no, it has told the player why, and nothing else happens. */
  readonly gate = <C extends AnyMessage>(type: C, letsPass: (role: Role, ask: AskOf<C>) => boolean): void => {
    this.#gates.set(type.protocol, letsPass as (role: Role, ask: object) => boolean);
  };

  /** Runs after a request has been answered, for what follows from it in another feature. */
  readonly afterRequest = <C extends AnyMessage>(type: C, run: (role: Role, ask: AskOf<C>) => void): void => {
    this.#heeding.set(type.protocol, [...(this.#heeding.get(type.protocol) ?? []), run]);
  };

  /** Sends a message to one role, to all on the server of an id, or to everyone in the game. */
  readonly push = <C extends AnyMessage>(type: C, values: Answer<InstanceType<C>>, to?: Role | number): void => {
    for (const session of this.sessions) {
      const { role } = session;
      if (role && (to === undefined || role === to || role.server === to)) session.push(type, values);
    }
  };

  /** The same for what a client can ask for, and must not wait for: nobody promises that it is told unasked. */
  readonly pushOptional: GameServer['push'] = (type, values, to) => {
    if (this.isKind) this.push(type, values, to);
  };

  /**
   * Tells the player with an id what somebody else has done to him. While he is away it waits until he has entered. Whoever
   * is no real player hears nothing.
   */
  readonly tell = <C extends AnyMessage>(type: C, values: Answer<InstanceType<C>>, playerId: number): void => {
    const role = this.world.roles.find(({ id }) => id === playerId);
    if (!role) return;
    if ([...this.sessions].some((session) => session.role === role)) {
      this.push(type, values, role);
      return;
    }
    const body = new ByteArrayExtend_T();
    type.answer.write(body, values);
    const letter = { protocol: type.protocol, body: Buffer.from(body.f_buffer).toString('base64') };
    role.waiting = [...(role.waiting ?? []), letter].slice(-MOST_WAITING);
  };

  /** Gives every role the feature's part, and one from an older file what has been added to that since. */
  readonly rolePart = <K extends keyof Role>(name: K, first: () => Role[K] & object): void => {
    this.eachRole((role) => {
      role[name] = Object.assign(first(), role[name]);
    });
  };

  /** Runs for every role, new or read from the file, when the parts of the features before are there. */
  readonly eachRole = (begin: (role: Role) => void): void => {
    this.#beginnings.push(begin);
  };

  /**
   * Runs when a new day begins for a role: at midnight if the player is in the game, otherwise when he comes back, and not
   * for days on which he is away. Renew here what is limited by the day. Only players who are in the game at midnight receive
   * what this pushes; a player who comes back has no connection yet, and `onEnter` follows.
   */
  readonly eachDay = (renew: (role: Role) => void): void => {
    this.#renewals.push(renew);
  };

  /**
   * Runs in the last second of each day on which a role was in the game, whether the player is still there or not: rankings
   * and the role's part are as that day has left them. Pay here what depends on them.
   */
  readonly eachNight = (end: (role: Role) => void): void => {
    this.#nights.push(end);
  };

  /**
   * Runs just before `eachDay`, with the clock of the new day and the role's part as its last day has left it. `role.day` is
   * that last day. `mailUnclaimed` of `core/claims.ts` uses it to find out what has ended in the meantime.
   */
  readonly beforeEachDay = (end: (role: Role) => void): void => {
    this.#beforeDays.push(end);
  };

  /**
   * Lets the first day of the feature's part begin: for a new role, and for one that has been there today. For others
   * `eachDay` does it when they come back.
   */
  readonly firstDay = (begin: (role: Role) => void): void => {
    this.eachRole((role) => {
      if (role.day === this.dayOf()) begin(role);
    });
  };

  /** Runs each time a role enters the game: the place to push what the client must know of the feature. */
  readonly onEnter = (greet: (role: Role) => void): void => {
    this.#entries.push(greet);
  };

  /**
   * Runs once a minute for each server that has roles, while somebody plays on any of them. When a player comes back after
   * a break, the server catches up before he enters: it runs the missed minutes in order, each with its own time in `seconds`,
   * and every midnight in its place. After more than a day it runs those until the first midnight and those of the last 24
   * hours. `isPast` is true for missed minutes; use it to skip what nobody would see, such as chat.
   */
  readonly eachMinute = (run: Minutely): void => {
    this.#minutes.push(run);
  };

  /**
   * Calls `run` after a number of seconds, with the next request or missed minute after that. Used for answers that take
   * people a moment. While the server catches up, the delay counts from the present, when the player is there. A restart
   * cancels it.
   */
  readonly after = (seconds: number, run: () => void): void => {
    this.#soon.push({ at: this.present + seconds, run });
  };

  /** How far the feature's part of a role usually is at a role level: testers begin with a role that has come so far. */
  readonly onGrowTo = (grow: (role: Role, level: number) => void): void => {
    this.#growths.push(grow);
  };
  /** Brings every feature's part of a role to a role level. */
  grow(role: Role, level: number): void {
    for (const grow of this.#growths) grow(role, level);
  }

  /** Runs when the request that brings it about is done: several changes are then told as one. */
  readonly atEnd = (tell: () => void): void => {
    if (this.#ends) this.#ends.push(tell);
    else tell();
  };
  /** Runs it as one request, whatever it asks for. */
  asOne(run: () => void): void {
    if (this.#ends) {
      run();
      return;
    }
    this.#ends = [];
    try {
      run();
    } finally {
      const ends = this.#ends;
      this.#ends = null;
      for (const tell of ends) tell();
    }
  }

  /** The role plays on this connection from now on, and on no other. */
  enter(session: Session, role: Role): void {
    for (const other of this.sessions) if (other !== session && other.role === role) this.drop(other);
    this.passMinutes(role);
    session.role = role;
    this.sendInitialState(role);
  }
  /** Tells a role all that its client must know. */
  sendInitialState(role: Role): void {
    for (const greet of this.#entries) greet(role);
  }

  newRole(account: string, server: number, name: string): Role {
    // Missed minutes belong to the roles that existed then.
    if (this.world.minute !== undefined) this.passMinutes();
    const last = Math.max(server * 1e7, ...this.world.roles.filter((r) => r.server === server).map((r) => r.id));
    const role = { id: last + 1, account, server, name, day: this.dayOf(), openTime: this.secondsAt() } as Role;
    this.begin(role);
    this.world.roles.push(role);
    return role;
  }

  /** Begins the current day for a role, unless it has begun already. */
  renew(role: Role): void {
    const today = this.dayOf();
    if (role.day === today) return;
    this.endDay(role);
    for (const end of this.#beforeDays) end(role);
    role.day = today;
    delete role.ended;
    for (const renew of this.#renewals) renew(role);
  }
  /** Ends the last day on which a role was in the game, once. */
  private endDay(role: Role): void {
    if (role.ended === role.day) return;
    role.ended = role.day;
    for (const end of this.#nights) end(role);
  }

  /** Runs all minutes since the last call. `comer` is a role that is about to enter the game. */
  private passMinutes(comer?: Role): void {
    const now = Math.floor(this.present / 60);
    const last = this.world.minute ?? now;
    this.world.minute = now;
    const inGame = () => [...this.sessions].flatMap(({ role }) => role ?? []).concat(comer ?? []);
    try {
      for (let minute = last + 1; minute <= now; minute++) {
        const begin = 60 * minute;
        const isMidnight = this.dayOf(begin) !== this.dayOf(begin - 1);
        if (isMidnight) {
          this.#past = begin - 1;
          for (const role of this.world.roles) this.endDay(role);
        }
        this.#past = minute < now ? begin : undefined;
        // After several days away, only today begins.
        if (isMidnight && this.dayOf() === this.dayOf(this.present)) for (const role of inGame()) this.renew(role);
        this.runDue();
        for (const server of new Set(this.world.roles.map((role) => role.server)))
          for (const run of this.#minutes) run(server, minute, minute < now);
        if (isMidnight) minute = Math.max(minute, now - DAY_MINUTES);
      }
    } finally {
      this.#past = undefined;
    }
    // Midnight may have passed before a role came back.
    for (const role of inGame()) this.renew(role);
  }

  private runDue(): void {
    const due = this.#soon.filter(({ at }) => at <= this.seconds);
    if (!due.length) return;
    this.#soon = this.#soon.filter((one) => !due.includes(one));
    for (const { run } of due) run();
  }

  private begin(role: Role): void {
    for (const begin of this.#beginnings) begin(role);
  }

  /** What clients have asked with this message, oldest first; for tests. */
  received<C extends AnyMessage>(type: C): AskOf<C>[] {
    return this.#requests.filter((r) => r.protocol === type.protocol).map((r) => r.ask as AskOf<C>);
  }

  /** Does what a player asks who has no client. */
  askAs<C extends AnyMessage>(role: Role, type: C, ask: AskOf<C>): void {
    const session = new Session({ send() {}, close() {} }, this.handle, this.onFault);
    session.role = role;
    this.#answers.get(type.protocol)?.reply(session, ask);
  }

  /** A client has connected. The carrier hands over its frames and tells of its end. */
  accept(line: Line): { receive(frame: Uint8Array): void; end(): void } {
    const session = new Session(line, this.handle, (error) => this.onFault(error));
    this.sessions.add(session);
    return {
      receive: (frame) => {
        // What was on its way when the line was cut is lost.
        if (!this.sessions.has(session)) return;
        try {
          session.receive(frame);
        } catch (error) {
          this.onFault(error);
          // After these nothing that follows could be trusted.
          if (error instanceof ClientFault && error.name.startsWith('Wrong')) this.drop(session);
        }
      },
      end: () => this.sessions.delete(session),
    };
  }

  /** Ends one connection, or all of them. */
  drop(session?: Session): void {
    for (const s of session ? [session] : [...this.sessions]) {
      this.sessions.delete(s);
      s.line.close();
    }
  }

  private readonly handle = (session: Session, protocol: number, body: ByteArrayExtend_T): void => {
    const entry = this.#answers.get(protocol);
    if (!entry) throw new ClientFault('UnknownMessage', protocolName(protocol));
    const ask = readWhole(entry.type, body);
    // Heartbeats arrive every few seconds, so no timers are needed for minutes and midnights.
    if (session.role) {
      this.passMinutes();
      this.runDue();
    }
    this.#requests.push({ protocol, ask });
    if (this.#requests.length > MOST_REQUESTS) this.#requests.shift();
    this.asOne(() => {
      // Who only asks what something would bring, or tells that he has not shared it, wants to change nothing.
      const { $_isPreview, $_shared } = ask as { $_isPreview?: boolean; $_shared?: number };
      const isDeed = entry.isDeed && !$_isPreview && $_shared !== 0;
      const before = isDeed ? JSON.stringify(session.role) : '';
      const { told } = session;
      const answer = entry.reply(session, ask);
      const isSilent = isDeed && session.told === told && !(answer && SAYS.some((field) => field in answer));
      if (answer) session.push(entry.type, answer);
      // Whoever wanted to spend or claim, and has not, must hear of it.
      if (isSilent && session.role && JSON.stringify(session.role) === before) {
        refuse(this, session.role, Refusal.IMPOSSIBLE);
      }
      if (session.role) for (const run of this.#heeding.get(protocol) ?? []) run(session.role, ask as never);
    });
    if (session.role) {
      session.role.seen = this.seconds;
      for (const { protocol, body } of session.role.waiting ?? []) session.send(protocol, Buffer.from(body, 'base64'));
      delete session.role.waiting;
    }
    this.saveSoon();
  };

  /** After requests that happens by itself; what comes another way asks for it. */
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

function readWhole(type: AnyMessage, body: ByteArrayExtend_T): object {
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

/** Mulberry32. */
export function randomFrom(seed: number): () => number {
  let state = seed | 0;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), state | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}
