import { foe, modes } from '../src/battle/flow/modes';
import { SceneType } from '../src/battle/flow/SceneType';
import { goTo } from '../src/core/links/open';
import { controls } from '../src/core/registry/controls';
import { models } from '../src/core/registry/models';
import '../src/main';
import { ViewId } from '../src/core/ViewId';
import { clock, stage } from '../src/engine';
import { Painter } from '../src/engine/paint/Painter';
import { Manager_T } from '../src/framework/Manager_T';
import { ViewLoading_T } from '../src/framework/ui/ViewLoading_T';
import { ViewLoadingPropress_T } from '../src/framework/ui/ViewLoadingPropress_T';
import { GuideStatus } from '../src/home/guide/GuideStatus';
import { guided, pointed } from '../src/testing/guided';
import { findParts, drawn as pictures, picturesOn, placeOf } from '../src/testing/parts';
import { drawn } from './art';

const ANSWER = 20;
const SERVER = { $_serverId: 10001, $_serverName: '龙眠山谷' };

/** How far the game is ahead of the clock on the wall, in milliseconds. */
let ahead = 0;
const { now } = clock;
clock.now = () => now() + ahead;

/** Lets so many milliseconds of the game pass at once. */
function pass(ms: number): void {
  for (const end = ahead + ms; ahead < end; clock.tick()) ahead += 1000 / clock.frameRate;
}

/** The client as it is, with a hand for tests: it finds by its name what a player would touch or read. */
const hand = {
  /** On the page. Throws, saying why, while a finger would not reach it. */
  place(name: string, index = 0) {
    const { x, y } = placeOf(findParts(name)[index], name);
    const canvas = (document.querySelector('canvas') as HTMLCanvasElement).getBoundingClientRect();
    const scale = canvas.width / stage.width;
    return { x: canvas.x + x * scale, y: canvas.y + y * scale };
  },
  /** Resolves when all that there is now shows: before that no finger counts. */
  shown: drawn,
  /** Which words drawn texts show, by the pictures' names. */
  read(words: Readonly<Record<string, string>>): void {
    pictures.wordsOf = (picture) => words[picture];
  },
  pictures: (): string[] => [...picturesOn()],
  /** Paints only every so many frames, which is most of the work where no graphics card does it. */
  paintEvery(frames: number): void {
    const { paint } = Painter.prototype;
    let count = 0;
    Painter.prototype.paint = function () {
      if (count++ % frames === 0) paint.call(this);
    };
  },
  text(name: string): string | undefined {
    const [part] = findParts(name) as { text?: string; f_text?: string }[];
    return part?.text ?? part?.f_text;
  },
  /**
   * Does what the guide's finger says, and reads on, until it points at something new. Gives back which step of which guide
   * that is, or nothing when there is no more. The time between is over in a moment, and nobody sees it.
   */
  async follow(): Promise<string> {
    const guide = models.f_getGuide();
    const step = () => (guide.f_nextCVO && pointed() ? `${guide.f_nextCVO.id}-${guide.f_nextCVO.$_index}` : '');
    const before = step();
    const { paint } = Painter.prototype;
    Painter.prototype.paint = () => {};
    const isOver = () => guide.$_status === GuideStatus.$_IDLE && !guide.$_toGuideList.length;
    let last = '';
    while ((!step() || step() === before || step() !== last) && !isOver()) {
      last = step();
      // Where all is as a step wants it, that passes by itself in a moment.
      const isNew = last && last !== before;
      const place = isNew ? undefined : guided();
      if (place) {
        stage.input.begin(0, place.x, place.y);
        stage.input.end(0, place.x, place.y);
      }
      // Files and answers take their time.
      await new Promise((done) => setTimeout(done, ANSWER));
      if (!guide.f_isWaiting) pass(place || isNew ? 500 : 1500);
    }
    Painter.prototype.paint = paint;
    return step();
  },

  /** From the login screen into the game. False while that has not opened. */
  enter(account: string): boolean {
    if (!Manager_T.$_view?.f_isOpenning(ViewId.LOGIN)) return false;
    Object.assign(models.f_getLogin(), SERVER, { $_clientName: account });
    Manager_T.$_socket.f_connect(location.hostname, Number(location.port));
    return true;
  },
  /** Whether a role is in the game, and everything has been loaded that the screen shows. */
  isReady(): boolean {
    const waits = [ViewLoading_T, ViewLoadingPropress_T].some((spinner) => spinner.f_getInstance().$_layer.stage);
    return models.f_getLogin().$_isLogin && !waits && !Manager_T.$_loader.$_curLoaderList.length;
  },
  /** Opens a screen as a link to it does, over nothing but the home screen. Tells whether it has opened. */
  open(view: number, args: unknown[] | null): boolean {
    Manager_T.$_view.f_hideAll();
    (goTo as (view: number, ...data: unknown[]) => unknown)(view, ...(args ?? []));
    return Manager_T.$_view.f_isOpenning(view);
  },

  /** A battle between monsters of these cards, on the map of a scene. */
  fight(scene: number, own: number[], enemies: number[]): void {
    const plan = () => ({ scene, own: own.map((card) => foe(card)), enemies: [enemies] });
    modes.register<object>(SceneType.$_NORMAL, { plan });
    models.f_getBattle().f_plan(SceneType.$_NORMAL, {});
    controls.map.f_enterMap(scene);
  },
  /** Lets so many frames pass, one after the other, and gives back how many milliseconds each has taken. */
  async frames(count: number): Promise<number[]> {
    const { now, tick } = clock;
    const times: number[] = [];
    let time = clock.now();
    clock.now = () => time;
    clock.tick = () => {};
    for (let i = 0; i < count; i++) {
      time += 1000 / clock.frameRate;
      const start = performance.now();
      tick.call(clock);
      times.push(performance.now() - start);
      // Files arrive, and the graphics card keeps up.
      await new Promise((done) => setTimeout(done));
    }
    Object.assign(clock, { now, tick });
    return times;
  },
};

declare global {
  var gameHand: typeof hand;
}
globalThis.gameHand = hand;
