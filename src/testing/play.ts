import { vi } from 'vitest';
import { knowThemes } from '../../world/activity/framework/server';
import { advise, PASSING } from '../../world/advice';
import { wordOf } from '../../world/art/words';
import { paid } from '../../world/core/payments';
import { passGuide } from '../../world/home/guide/passGuide';
import { type AnyMessage, GameServer, randomFrom } from '../../world/server/GameServer';
import { MemorySocket } from '../../world/server/MemorySocket';
import type { Role } from '../../world/server/World';
import type { Answer, Ask } from '../core/net/message';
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
import { farAway, type Way } from './farAway';
import { worldInOutline } from './outlines';
import { drawn, findParts, isSeen, placeOf } from './parts';

/** Features give the role its parts; a test says what of them is to be otherwise. */
type Parts = Omit<Role, 'id' | 'account' | 'server' | 'name'>;
type Given = { [K in keyof Parts]?: Partial<Parts[K]> };

export interface PlayOptions extends Given {
  level?: number;
  /** How many days the server has been open, today counted. */
  openDay?: number;
  /** When off, the game stops at the login screen. */
  login?: boolean;
  /** The moment at which it begins, in the time zone of the device. */
  date?: Date;
  /** Of everything random, on both sides. */
  seed?: number;
  settings?: Partial<Settings>;
  /**
   * An unkind one answers late, tells each thing in a frame of its own, and unasked only what clients may count on. A
   * contrary one also tells after its answer what that has changed, and with each answer again how all is: a screen that
   * forgets to follow shows it, and whoever asks because he is told asks without end, which is a fault.
   */
  server?: 'kind' | 'unkind' | 'contrary';
}

const MANNERS = ['kind', 'unkind', 'contrary'] as const;
const USUAL = MANNERS.find((manner) => manner === process.env.SERVER) ?? 'kind';
const ROOT = 'http://world/';
const ACCOUNT = 'tester';
const SERVER = 10001;
const FRAME = 33;
/** Within this time what a message has changed shows on the screen. */
const REACTION = 500;
/** Then the client has read a message, and what it asks because of that has left. */
const SOON = 3 * FRAME;
/** Milliseconds from the entry until the login and loading screens close, if the server answers at once. */
const ENTRY = 1500;
const PATIENCE = 65_000;

const { f_trace } = LogManager_T.prototype;
const { f_setData } = FloatMsg.prototype;
drawn.wordsOf = (picture) => {
  try {
    return wordOf(picture);
  } catch {
    return undefined;
  }
};
let now = 0;
let running: Game | undefined;

/**
 * Starts the whole client without a browser, and the sample server, both in this process. Time stands still but for
 * what the game's operations let pass.
 *
 *   const game = await play({ level: 30, openDay: 3 });
 *   game.open(ViewId.ARENA);
 *   game.tap('$_btnAdd');
 *   expect(game.server.received(ArenaBuyCMD)).toEqual([{ $_count: 1 }]);
 *   game.server.push(ArenaInfoCMD, { $_left: 5 });
 *   expect([game.text('$_left'), game.sees('$_btnAdd'), game.toasts()]).toEqual(['5', true, ['购买成功']]);
 *
 * What a test changes in the client, stand-ins too, is undone after it. What it shows that nobody provides (a picture, an
 * effect, a text, a file, a view) is a fault that tells who can.
 */
export async function play(options: PlayOptions = {}): Promise<Game> {
  const { level, openDay = 1, login = true, date = new Date(2024, 4, 8, 10), seed = 1, ...others } = options;
  const { settings, server: manner = USUAL, ...parts } = others;
  const server = new GameServer({ seed });
  server.isKind = manner === 'kind';
  const way = server.isKind ? undefined : farAway(server, manner === 'contrary');
  const begun = now;
  server.now = () => date.getTime() + now - begun;
  Math.random = randomFrom(seed);
  clock.now = () => now;
  network.answer = worldInOutline(ROOT, server);
  network.decodeImage = measureImage;
  network.openSocket = () => new MemorySocket(way ?? server);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });

  const role = server.newRole(ACCOUNT, SERVER, '测试');
  role.openTime = server.secondsAt(server.dayOf() - openDay + 1);
  // The first battle, with which a new role begins, the guide and announcements are behind it.
  role.values.f_checkPoint = 1;
  passGuide(role);
  knowThemes(role, server.seconds);
  if (level) role.values.f_level = level;
  for (const [name, part] of Object.entries(parts)) {
    const isRecord = typeof part === 'object' && !Array.isArray(part);
    Object.assign(role, { [name]: isRecord ? { ...(role[name as keyof Role] as object), ...part } : part });
  }

  const main = startClient({ root: ROOT, settings });
  const game = new Game(server, role, way);
  running = game;
  Object.assign(globalThis, { hostApp: { call: (name: string, text: string) => game.hear(name, text) } });
  game.runUntil(() => !main.$_preloadPanel, 'the client has started');
  if (login) game.enter();
  return game;
}

/** After a test: throws what nobody has heard of yet. */
export function endPlay(): void {
  const [fault] = running?.faults ?? [];
  running = undefined;
  if (fault) throw fault;
}

/** Whether the screen with that number shows. */
export const isOpen = (view: number): boolean => Manager_T.$_view.f_isOpenning(view);

export class Game {
  /** Errors that the client or the server has caught. The next operation throws them, unless the test takes them out. */
  readonly faults: unknown[] = [];
  private readonly toasted: string[] = [];
  private readonly allowed: RegExp[] = [];
  readonly server;
  /** What the host of the page does with a purchase, as the player asks it to. */
  host: 'pays' | 'refuses' | 'is silent' = 'pays';

  constructor(
    /** The sample server itself. */
    readonly world: GameServer,
    readonly role: Role,
    private readonly way?: Way,
  ) {
    const { toasted } = this;
    const caught = (error: unknown) => {
      if (!this.allowed.some((pattern) => pattern.test(String(error)))) this.faults.push(error);
    };
    faults.report = (where, error) => caught(new Error(`${where}: ${error}`, { cause: error }));
    world.onFault = caught;
    LogManager_T.prototype.f_trace = function (level, ...parts) {
      const line = parts.join(' ');
      if (level === LogType_T.$_ERROR && !PASSING.test(line)) caught(new Error(advise(line)));
      f_trace.call(this, level, ...parts);
    };
    FloatMsg.prototype.f_setData = function (text, ...more) {
      toasted.push(text);
      f_setData.call(this, text, ...more);
    };
    this.server = {
      /** What the client has asked with this message. */
      received: <C extends AnyMessage>(type: C): Ask<InstanceType<C>>[] => world.received(type),
      /** Tells the player something, and lets it show. */
      push: <C extends AnyMessage>(type: C, values: Answer<InstanceType<C>>): void => {
        world.push(type, values, role);
        this.run();
      },
      /** Keeps back all that the server says until the returned function is called: a slow line. */
      hold: (): (() => void) => {
        const held = [...world.sessions].map(({ line }) => {
          const { send } = line;
          const frames: ArrayBuffer[] = [];
          line.send = (frame) => void frames.push(frame);
          return () => {
            line.send = send;
            for (const frame of frames) line.send(frame);
          };
        });
        return () => {
          for (const release of held) release();
          this.run();
        };
      },
      /** The line breaks as soon as this has come: the server has heard, and is not heard. */
      breakAfter: (type: AnyMessage): void => {
        for (const session of world.sessions) {
          const receive = session.receive.bind(session);
          session.receive = (frame) => {
            const isIt = new DataView(frame.buffer, frame.byteOffset).getInt16(2) === type.protocol;
            if (isIt) session.line.send = () => {};
            receive(frame);
            if (isIt) world.drop(session);
          };
        }
      },
    };
  }

  /** The same client, played by somebody else from now on. */
  as(role: Role): Game {
    running = new Game(this.world, role, this.way);
    return running;
  }

  /** What the client tells the application around it. */
  hear(name: string, text: string): void {
    if (name !== 'doPay' || this.host === 'is silent') return;
    if (this.host === 'pays') paid(this.world, JSON.parse(text).order);
    else (globalThis as unknown as { hostCallback(name: string, text: string): void }).hostCallback('payErro', '');
  }

  /** Errors that match are part of what is being tested. */
  allow(pattern: RegExp): void {
    this.allowed.push(pattern);
  }

  /**
   * Lets so many milliseconds pass; without a number, so many that an answer has come and shows. What a server that is far
   * away has said by then comes first, and has as long to show as if it had come at once.
   */
  run(ms = REACTION): void {
    this.pass(ms);
    const shown = Math.max(SOON, Math.min(ms, REACTION));
    while (this.way && now < this.way.last + shown) this.pass(FRAME);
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
  /** The device sleeps for so many milliseconds: nothing runs on it, and its line is gone. */
  sleep(ms: number): void {
    stage.emit(EventType.PAUSE);
    this.run(FRAME);
    this.world.drop();
    now += ms;
    stage.emit(EventType.RESUME);
    this.run();
  }
  runUntil(test: () => boolean, what: string, patience = PATIENCE): void {
    for (const end = now + patience; !test(); this.pass(FRAME)) {
      if (now > end) throw new Error(`After ${patience / 1000} s it is still not so that ${what}`);
    }
  }
  /** Lets the files arrive that the screen is waiting for. */
  private load(): void {
    const { $_loader } = Manager_T;
    this.pass(FRAME);
    this.runUntil(() => !$_loader.$_curLoaderList.length, 'all files are there');
    this.pass(FRAME);
  }

  /** The role enters the game as from the login screen. */
  enter(): void {
    const login = models.f_getLogin();
    Object.assign(login, { $_clientName: this.role.account, $_serverId: this.role.server });
    Manager_T.$_socket.f_connect('world', 1);
    this.runUntil(() => login.$_isLogin, 'the role is in the game');
    this.run(ENTRY);
    this.runUntil(() => !isOpen(ViewId.LOGIN), 'the login screen has closed');
  }

  /** Opens a screen as a link to it does. */
  open<V extends OpenView>(view: number, ...args: unknown[]): V {
    const { $_view } = Manager_T;
    $_view.f_show(view, args.length ? args : null, ViewOpenType_T.$_GOTO);
    this.load();
    this.run(0);
    const opened = $_view.f_getView<V>(view);
    if (!opened) throw new Error(`View ${view} (${$_view.f_getViewClsName(view) || 'not registered'}) has not opened`);
    return opened;
  }

  /** A part by its name in the topmost thing that has it; `index` tells rows and other repeated things apart. */
  part<T>(name: string, index = 0): T {
    const found = findParts(name);
    if (index < found.length) return found[index] as T;
    const open = [...Manager_T.$_view.$_openningViews.values()].map((view) => view.constructor.name).join(', ');
    throw new Error(`${found.length ? `Only ${found.length}` : 'No'} ${name} is on the screen; open: ${open}`);
  }

  /**
   * Touches the middle of a part, or of what reads so (`game.tap('领取')`), if a finger can reach it there, and lets the
   * answer come.
   */
  tap(name: string, index = 0): void {
    this.tapQuickly(name, index);
    this.run();
  }
  /** The same for a finger that does not wait for what comes of it. */
  tapQuickly(name: string, index = 0): void {
    const { x, y } = placeOf(this.part(name, index), name);
    // Who taps a thing has seen it, also where the test has just opened or closed something.
    stage.input.frameDrawn();
    stage.input.begin(0, x, y);
    this.run(FRAME);
    stage.input.end(0, x, y);
    this.load();
  }

  /** Types into a text, in place of what stands there. */
  type(name: string, text: string): void {
    this.tapQuickly(name);
    if (!typing.field) throw new Error(`${name} takes no text`);
    typing.field.edit(text);
  }

  /** Whether the player sees anything of a part. */
  sees(name: string, index = 0): boolean {
    return isSeen(findParts(name)[index]);
  }
  /** What the player has been told in passing since this was last asked. */
  toasts(): string[] {
    return this.toasted.splice(0);
  }

  /** What a part reads. */
  text(name: string, index = 0): string {
    const part = this.part<{ text?: string; f_text?: string }>(name, index);
    const text = part.text ?? part.f_text;
    if (text === undefined) throw new Error(`${name} is no text`);
    return text;
  }
}
