import { vi } from 'vitest';
import { markThemesAnnounced } from '../../world/activity/framework/server';
import { advise, RETRIED_ERRORS } from '../../world/advice';
import { wordOf } from '../../world/art/words';
import { paid } from '../../world/core/payments';
import { completeGuides } from '../../world/home/guide/completeGuides';
import { type AnyMessage, GameServer, randomFrom } from '../../world/server/GameServer';
import { MemorySocket } from '../../world/server/MemorySocket';
import type { Role } from '../../world/server/World';
import type { Answer, Ask } from '../core/net/message';
import { Protocol } from '../core/net/Protocol';
import { models } from '../core/registry/models';
import type { Settings } from '../core/settings';
import { FloatMsg } from '../core/ui/FloatMsg';
import { ViewId } from '../core/ViewId';
import { clock, EventType, faults, measureImage, network, stage, typing } from '../engine';
import { LogManager_T } from '../framework/LogManager_T';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { ViewOpenType_T } from '../framework/ui/ViewConst';
import type { OpenView } from '../framework/ui/ViewManager_T';
import { startClient } from '../startClient';
import { serveFakeResources } from './fakeResources';
import { findParts, imageWords, isSeen, placeOf } from './parts';
import { protocolOf, type SlowConnection, slowConnection, splitMessages } from './slowConnection';

/** The data that features add to the role. A test can override it. */
type Parts = Omit<Role, 'id' | 'account' | 'server' | 'name'>;
type Overrides = { [K in keyof Parts]?: Partial<Parts[K]> };

export interface PlayOptions extends Overrides {
  level?: number;
  /** Day since the server's opening. 1 is the day of the opening. */
  openDay?: number;
  /** If false, the role does not enter the game, and the client stays at the login screen. */
  login?: boolean;
  /** Time at which the game begins, in the device's time zone. */
  date?: Date;
  /** Seed for all random numbers, of the client and the server. */
  seed?: number;
  settings?: Partial<Settings>;
  /**
   * Behaviour of the server. An `unkind` server responds late and sends one message per frame. A `contrary` server does
   * the same, but sends the response to a request before the other messages that the request causes. After them, it
   * sends the complete state of the feature again. This reveals views that do not update, and endless loops of requests.
   */
  server?: 'normal' | 'unkind' | 'contrary';
}

const SERVER_MODES = ['normal', 'unkind', 'contrary'] as const;
const DEFAULT_MODE = SERVER_MODES.find((mode) => mode === process.env.SERVER) ?? 'normal';
const ROOT = 'http://world/';
const ACCOUNT = 'tester';
const SERVER = 10001;
/** Duration of a frame in milliseconds. */
const FRAME = 33;
/** Milliseconds until the effect of a message is visible. */
const RESPONSE_TIME = 500;
/** Milliseconds until the client has read a message and sent the requests that follow from it. */
const FOLLOW_UP_TIME = 3 * FRAME;
/** Milliseconds from the entry until the login and loading screens close, if the server responds immediately. */
const ENTRY_TIME = 1500;
/** Position of taps on `outside`. */
const CORNER = { x: 1, y: 1 };
/** Default for `runUntil`: maximum game time to wait, in milliseconds. */
const TIMEOUT = 65_000;

const { f_trace } = LogManager_T.prototype;
const { f_setData } = FloatMsg.prototype;
imageWords.textOf = (picture) => {
  try {
    return wordOf(picture);
  } catch {
    return undefined;
  }
};
/** Time of the client's clock, in milliseconds. */
let now = 0;
let running: Game | undefined;

/**
 * Starts the client and the sample server in this process, without a browser. Time only passes during the methods of
 * the returned game.
 *
 *   const game = await play({ level: 30, openDay: 3 });
 *   game.open(ViewId.DAILY_ACT);
 *   game.tap('$_btnBack');
 *   expect(game.server.received(DailyTaskSingleCMD)).toEqual([{ $_taskId: 1 }]);
 *   game.server.push(DailyTaskPointCMD, { $_points: 50 });
 *   expect(game.text('$_pointText')).toBe('50/100');
 *   expect(game.toasts()).toEqual([]);
 *
 * All changes that a test makes to the client, including mocks, are undone afterwards. If a view needs an image, an
 * effect, a text, a file or another view that does not exist, the test fails with a message that says where to add it.
 */
export async function play(options: PlayOptions = {}): Promise<Game> {
  const { level, openDay = 1, login = true, date = new Date(2024, 4, 8, 10), seed = 1, ...others } = options;
  const { settings, server: mode = DEFAULT_MODE, ...parts } = others;
  const server = new GameServer({ seed });
  const connection = mode === 'normal' ? undefined : slowConnection(server, mode === 'contrary');
  const startTime = now;
  server.now = () => date.getTime() + now - startTime;
  Math.random = randomFrom(seed);
  clock.now = () => now;
  network.answer = serveFakeResources(ROOT, server);
  network.decodeImage = measureImage;
  network.openSocket = () => new MemorySocket(connection ?? server);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });

  const role = server.newRole(ACCOUNT, SERVER, '测试');
  role.openTime = server.secondsAt(server.dayOf() - openDay + 1);
  // Skip the first battle, the guide and the announcements.
  role.values.f_checkPoint = 1;
  completeGuides(role);
  markThemesAnnounced(role, server.seconds);
  if (level) role.values.f_level = level;
  for (const [name, part] of Object.entries(parts)) {
    const isRecord = typeof part === 'object' && !Array.isArray(part);
    Object.assign(role, { [name]: isRecord ? { ...(role[name as keyof Role] as object), ...part } : part });
  }

  const main = startClient({ root: ROOT, settings });
  const game = new Game(server, role, connection);
  running = game;
  Object.assign(globalThis, { hostApp: { call: (name: string, text: string) => game.hostMessage(name, text) } });
  game.runUntil(() => !main.$_preloadPanel, 'the client has started');
  if (login) game.enter();
  return game;
}

/** Called after each test. Throws an error that the client or the server has caught since the last operation. */
export function endPlay(): void {
  const [fault] = running?.faults ?? [];
  running = undefined;
  if (fault) throw fault;
}

/** Returns whether the view is open. */
export const isOpen = (view: number): boolean => Manager_T.$_view.f_isOpenning(view);

export class Game {
  /** Errors that the client or the server has caught. The next operation throws them unless the test removes them. */
  readonly faults: unknown[] = [];
  private readonly shownToasts: string[] = [];
  private readonly allowed: RegExp[] = [];
  readonly server;
  /** How the host app, the native app around the client, responds when the player pays. */
  host: 'pays' | 'refuses' | 'is silent' = 'pays';

  constructor(
    /** The sample server. Its clock, `world.seconds`, can be up to a second ahead of the client's. */
    readonly world: GameServer,
    readonly role: Role,
    private readonly connection?: SlowConnection,
  ) {
    const { shownToasts } = this;
    const caught = (error: unknown) => {
      if (!this.allowed.some((pattern) => pattern.test(String(error)))) this.faults.push(error);
    };
    faults.report = (where, error) => caught(new Error(advise(`${where}: ${error}`), { cause: error }));
    world.onFault = caught;
    LogManager_T.prototype.f_trace = function (level, ...parts) {
      const line = parts.join(' ');
      if (level === LogType_T.$_ERROR && !RETRIED_ERRORS.test(line)) caught(new Error(advise(line)));
      f_trace.call(this, level, ...parts);
    };
    FloatMsg.prototype.f_setData = function (text, ...more) {
      shownToasts.push(text);
      f_setData.call(this, text, ...more);
    };
    this.server = {
      /** All requests that the client has sent with this message. */
      received: <C extends AnyMessage>(type: C): Ask<InstanceType<C>>[] => world.received(type),
      /** Sends a message to the player and waits until its effect is visible. */
      push: <C extends AnyMessage>(type: C, values: Answer<InstanceType<C>>): void => {
        world.push(type, values, role);
        this.run();
      },
      /**
       * Holds back all messages of the server until the returned function is called, like a slow connection. Afterwards,
       * that function calls `run(ms)`. With `type`, holds back only messages of this type, those that the server sends
       * together with them because of the same request, and the answers to heartbeats, which cannot overtake them.
       */
      hold: (type?: AnyMessage): ((ms?: number) => void) => {
        const releases = [...world.sessions].map(({ line }) => {
          const { send } = line;
          const frames: ArrayBuffer[] = [];
          const held = [type?.protocol, Protocol.$_SYSTEM_HEART];
          const isHeld = (frame: ArrayBuffer) =>
            !type || splitMessages(frame).some((message) => held.includes(protocolOf(message)));
          line.send = (frame) => {
            if (isHeld(frame)) frames.push(frame);
            else send.call(line, frame);
          };
          return () => {
            line.send = send;
            for (const frame of frames) line.send(frame);
          };
        });
        return (ms) => {
          for (const release of releases) release();
          this.run(ms);
        };
      },
      /** Drops the connection as soon as the server has received this message, so the response is lost. */
      breakAfter: (type: AnyMessage): void => this.breakAt(type, true),
      /** Drops the connection when the client sends this message, so the server never receives it. */
      breakBefore: (type: AnyMessage): void => this.breakAt(type, false),
    };
  }
  private breakAt(type: AnyMessage, isReceived: boolean): void {
    const { world } = this;
    for (const session of world.sessions) {
      const receive = session.receive.bind(session);
      session.receive = (frame) => {
        const isMatch = new DataView(frame.buffer, frame.byteOffset).getInt16(2) === type.protocol;
        if (isMatch) session.line.send = () => {};
        if (isReceived || !isMatch) receive(frame);
        if (isMatch) world.drop(session);
      };
    }
  }

  /** Whether the role is in the game, on a connection that works. */
  get isInGame(): boolean {
    return [...this.world.sessions].some(({ role }) => role === this.role);
  }

  /** Continues with another role in the same client. */
  playAs(role: Role): Game {
    running = new Game(this.world, role, this.connection);
    return running;
  }

  /** Called when the client sends a message to the host app. */
  hostMessage(name: string, text: string): void {
    if (name !== 'doPay' || this.host === 'is silent') return;
    if (this.host === 'pays') paid(this.world, JSON.parse(text).order);
    else (globalThis as unknown as { hostCallback(name: string, text: string): void }).hostCallback('payErro', '');
  }

  /** Ignores errors that match the pattern. */
  allow(pattern: RegExp): void {
    this.allowed.push(pattern);
  }

  /**
   * Lets this many milliseconds pass, by default enough for a response to arrive and become visible. If the server is
   * not `normal`, also waits until all messages that it has already sent have arrived and taken effect.
   */
  run(ms = RESPONSE_TIME): void {
    this.pass(ms);
    const effectTime = Math.max(FOLLOW_UP_TIME, Math.min(ms, RESPONSE_TIME));
    while (this.connection && now < this.connection.last + effectTime) this.pass(FRAME);
  }
  private pass(ms: number): void {
    for (const end = now + ms; now < end; ) {
      const passed = Math.min(FRAME, end - now);
      now += passed;
      vi.advanceTimersByTime(passed);
      clock.tick();
    }
    const [fault] = this.faults.splice(0);
    if (fault) throw fault;
  }
  /** Simulates a device that sleeps for this many milliseconds: nothing runs, and the connection is lost. */
  sleep(ms: number): void {
    stage.emit(EventType.PAUSE);
    this.run(FRAME);
    this.world.drop();
    now += ms;
    stage.emit(EventType.RESUME);
    this.run();
  }
  /** Lets time pass until `test` returns true. The error message after the timeout contains `what`. */
  runUntil(test: () => boolean, what: string, timeout = TIMEOUT): void {
    for (const end = now + timeout; !test(); this.pass(FRAME)) {
      if (now > end) throw new Error(`Waited ${timeout / 1000} s in vain until ${what}`);
    }
  }
  /** Waits until all requested files have loaded. */
  private load(): void {
    const { $_loader } = Manager_T;
    this.pass(FRAME);
    this.runUntil(() => !$_loader.$_curLoaderList.length, 'all files have loaded');
    this.pass(FRAME);
  }

  /** Enters the game as the login screen does. */
  enter(): void {
    const login = models.f_getLogin();
    Object.assign(login, { $_clientName: this.role.account, $_serverId: this.role.server });
    Manager_T.$_socket.f_connect('world', 1);
    this.runUntil(() => login.$_isLogin, 'the role is in the game');
    this.run(ENTRY_TIME);
    this.runUntil(() => !isOpen(ViewId.LOGIN), 'the login screen has closed');
  }

  /** Opens a view as a link does. */
  open<V extends OpenView>(view: number, ...args: unknown[]): V {
    const { $_view } = Manager_T;
    $_view.f_show(view, args.length ? args : null, ViewOpenType_T.$_GOTO);
    this.load();
    this.run(0);
    const opened = $_view.f_getView<V>(view);
    if (!opened) throw new Error(`View ${view} (${$_view.f_getViewClsName(view) || 'not registered'}) has not opened`);
    return opened;
  }
  /**
   * Closes a view, or all views, without waiting. `back` also opens the previous views again, like the back button, and
   * `outside` closes it like a tap beside it.
   */
  close(view?: number, { back = false, outside = false } = {}): void {
    if (view === undefined) Manager_T.$_view.f_hideAll();
    else Manager_T.$_view.f_hide(view, back, outside);
  }

  /**
   * Returns the part with this name from the topmost view that has such a part. If there are several, for example in
   * the rows of a list, `index` selects one.
   */
  part<T>(name: string, index = 0): T {
    const found = findParts(name);
    if (index < found.length) return found[index] as T;
    const open = [...Manager_T.$_view.$_openningViews.values()].map((view) => view.constructor.name).join(', ');
    throw new Error(`${found.length ? `Only ${found.length}` : 'No'} ${name} is on the screen; open: ${open}`);
  }

  /**
   * Taps the centre of a part, or of a visible text (`game.tap('领取')`), and waits for the response. Throws an error if
   * a touch cannot reach it. `game.tap('outside')` taps the corner of the screen, which closes windows such as the one
   * with rewards.
   */
  tap(name: string, index = 0): void {
    this.tapQuickly(name, index);
    this.run();
  }
  /** Like `tap`, but does not wait for the response. */
  tapQuickly(name: string, index = 0): void {
    const { x, y } = name === 'outside' ? CORNER : placeOf(this.part(name, index), name);
    // After a change of the screen, the client ignores touches until the next frame has been drawn.
    stage.input.frameDrawn();
    stage.input.begin(0, x, y);
    this.run(FRAME);
    stage.input.end(0, x, y);
    this.load();
  }

  /** Replaces the text of an input field. */
  type(name: string, text: string): void {
    this.tapQuickly(name);
    if (!typing.field) throw new Error(`${name} is not an input field`);
    typing.field.edit(text);
  }

  /** Returns whether a part is visible. */
  sees(name: string, index = 0): boolean {
    return isSeen(findParts(name)[index]);
  }
  /** Returns the toasts that were shown since the last call. */
  toasts(): string[] {
    return this.shownToasts.splice(0);
  }

  /** Returns the text of a part. */
  text(name: string, index = 0): string {
    const part = this.part<{ text?: string; f_text?: string }>(name, index);
    const text = part.text ?? part.f_text;
    if (text === undefined) throw new Error(`${name} has no text`);
    return text;
  }
}
