import { createEnemy, modes } from '../src/battle/flow/modes';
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
import { guidePosition, nextGuidedTap } from '../src/testing/guided';
import { findParts, imageWords as pictures, picturesOn, placeOf } from '../src/testing/parts';
import { waitUntilDrawn } from './art';

/** Real time that files and responses need to arrive, in milliseconds. */
const RESPONSE_TIME = 20;
const SERVER = { $_serverId: 10001, $_serverName: '龙眠山谷' };

/** Time by which the game is ahead of real time, in milliseconds. */
let timeAhead = 0;
const { now } = clock;
clock.now = () => now() + timeAhead;

/** Advances the game by this many milliseconds at once. */
function advance(ms: number): void {
  for (const end = timeAhead + ms; timeAhead < end; clock.tick()) timeAhead += 1000 / clock.frameRate;
}

/**
 * Functions with which tests control the real client. `name` is the name of a part in a skin, such as `$_close`, or a
 * visible text, such as "领取".
 */
const driver = {
  /** Returns the position of an object on the page. Throws an error with the reason if a touch would not reach it. */
  touchPosition(name: string, index = 0) {
    const { x, y } = placeOf(findParts(name)[index], name);
    const canvas = (document.querySelector('canvas') as HTMLCanvasElement).getBoundingClientRect();
    const scale = canvas.width / stage.width;
    return { x: canvas.x + x * scale, y: canvas.y + y * scale };
  },
  /** Resolves when the current content has been drawn. The client ignores touches until then. */
  waitUntilDrawn,
  /**
   * Stores the text that is written on each image, by image name. Without it, a button whose text is part of an image
   * cannot be found by this text.
   */
  setPictureTexts(words: Readonly<Record<string, string>>): void {
    pictures.textOf = (picture) => words[picture];
  },
  visiblePictures: (): string[] => [...picturesOn()],
  /** Lets the client draw only every nth frame, because drawing without a graphics card is slow. */
  paintEvery(frames: number): void {
    const { paint } = Painter.prototype;
    let count = 0;
    Painter.prototype.paint = function () {
      if (count++ % frames === 0) paint.call(this);
    };
  },
  textOf(name: string): string | undefined {
    const [part] = findParts(name) as { text?: string; f_text?: string }[];
    return part?.text ?? part?.f_text;
  },
  /**
   * Taps what the guide points at, until the guide reaches a new step. Returns the id of the guide and the step, such
   * as "5-1", or an empty string at the end. Waiting times are skipped, and nothing is drawn in between.
   */
  async followGuide(): Promise<string> {
    const guide = models.f_getGuide();
    const step = () => (guide.f_nextCVO && guidePosition() ? `${guide.f_nextCVO.id}-${guide.f_nextCVO.$_index}` : '');
    const before = step();
    const { paint } = Painter.prototype;
    Painter.prototype.paint = () => {};
    const isOver = () => guide.$_status === GuideStatus.$_IDLE && !guide.$_toGuideList.length;
    let last = '';
    while ((!step() || step() === before || step() !== last) && !isOver()) {
      last = step();
      // If the condition of a new step is already met, the step ends by itself after a moment. So first wait once
      // without tapping.
      const isNew = last && last !== before;
      const place = isNew ? undefined : nextGuidedTap();
      if (place) {
        stage.input.begin(0, place.x, place.y);
        stage.input.end(0, place.x, place.y);
      }
      // Wait for files and responses.
      await new Promise((done) => setTimeout(done, RESPONSE_TIME));
      if (!guide.f_isWaiting) advance(place || isNew ? 500 : 1500);
    }
    Painter.prototype.paint = paint;
    return step();
  },

  /** Enters the game from the login screen. Returns false if that is not open yet. */
  enter(account: string): boolean {
    if (!Manager_T.$_view?.f_isOpenning(ViewId.LOGIN)) return false;
    Object.assign(models.f_getLogin(), SERVER, { $_clientName: account });
    Manager_T.$_socket.f_connect(location.hostname, Number(location.port));
    return true;
  },
  /** Returns true if a role is in the game and everything on the screen has loaded. */
  isReady(): boolean {
    const waits = [ViewLoading_T, ViewLoadingPropress_T].some((spinner) => spinner.f_getInstance().$_layer.stage);
    return models.f_getLogin().$_isLogin && !waits && !Manager_T.$_loader.f_isLoading;
  },
  /** Closes all views and opens one, or switches to a scene, as a link would. */
  open(view: number, args: unknown[] | null): void {
    Manager_T.$_view.f_hideAll();
    (goTo as (view: number, ...data: unknown[]) => unknown)(view, ...(args ?? []));
  },
  /** Returns true if the view is open or the player is in this scene. */
  isOpen(view: number): boolean {
    return Manager_T.$_view.f_isOpenning(view) || Manager_T.$_view.f_getSceneViewID() === view;
  },

  /** Starts a battle on the map of a scene. `team` and `enemies` are card ids of monsters. */
  startFight(scene: number, team: number[], enemies: number[]): void {
    const plan = () => ({ scene, own: team.map((card) => createEnemy(card)), enemies: [enemies] });
    modes.register<object>(SceneType.$_NORMAL, { plan });
    models.f_getBattle().f_plan(SceneType.$_NORMAL, {});
    controls.map.f_enterMap(scene);
  },
  /** Runs this many frames and returns the duration of each in milliseconds. */
  async runFrames(count: number): Promise<number[]> {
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
      // Give the network and the graphics card time to work.
      await new Promise((done) => setTimeout(done));
    }
    Object.assign(clock, { now, tick });
    return times;
  },
};

declare global {
  var gameDriver: typeof driver;
}
globalThis.gameDriver = driver;
