import { expect, it } from 'vitest';
import { makeTester } from '../../world/core/testers';
import { ViewId } from '../core/ViewId';
import { Container, type DisplayObject, EventType, stage } from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { Scroller_TT } from '../framework/ui/scroll/Scroller_TT';
import { EUIBtnGroup } from '../framework/ui/widgets/parts/EUIBtnGroup';
import { type Game, play } from './play';

/*
 * Touches lists with two fingers. By default only some views are tested; `LISTS=all npx vitest run
 * src/testing/touchLists.test.ts` tests all of them, which takes minutes.
 */
const SOME = [ViewId.FRIENDS, ViewId.MAIL, ViewId.SHOP, ViewId.BAG, ViewId.WEAR_JING_LING];
const SERVER = 10001;
/** Number of rows that are touched in each list. */
const ROWS = 2;

let game: Game;
/** Everything that a touch has caused. */
const done: string[] = [];
const tabs: EUIBtnGroup[] = [];
let touched = 0;

function* below(o: DisplayObject): Iterable<DisplayObject> {
  yield o;
  if (o instanceof Container && o.visible) for (const child of o.$children) yield* below(child);
}
const takesTaps = (o: DisplayObject) => o.hasListener(EventType.TOUCH_TAP) || o.hasListener(EventType.TOUCH_END);
/** Centres of everything in a list that can be tapped. */
function places(scroller: Scroller_TT): { x: number; y: number }[] {
  return [...below(scroller.viewport)]
    .filter((o) => o !== scroller.viewport && takesTaps(o))
    .map((o) => {
      const { x, y, width, height } = o.bounds();
      return { o, ...o.localToGlobal(x + width / 2, y + height / 2) };
    })
    .filter(({ o, x, y }) => stage.hit(x, y) === o)
    .slice(0, 3 * ROWS);
}
const lists = () => [...below(stage)].filter((o): o is Scroller_TT => o instanceof Scroller_TT && !!o.f_container);

function run(ms: number): void {
  try {
    game.run(ms);
  } catch {
    // Ignore errors of views that were opened without their data.
  }
}
const happened = () => {
  run(66);
  return done.splice(0).join(', ');
};

/** Returns what goes wrong in the visible lists. */
function faultsOf(where: string): string[] {
  const faults: string[] = [];
  for (const scroller of lists()) {
    const content = scroller.f_container;
    const data = content?.f_getDataProvider() ?? [];
    if (!content || !data.length) continue;
    const name = `${where} ${(content.$_itemRender as { name?: string } | null)?.name}`;
    const twin = data.findIndex((one, i) => one && data.slice(i + 1).some((other) => content.isSameItem(one, other)));
    if (twin >= 0) faults.push(`${name}: row ${twin} counts for another one, too`);
    for (const { x, y } of places(scroller)) {
      done.length = 0;
      touched++;
      stage.input.begin(0, x, y);
      content.f_setDataProvider(data.slice(1));
      run(33);
      stage.input.end(0, x, y);
      const moved = happened();
      if (moved) faults.push(`${name}: the row after the pressed one does ${moved}`);
      if (!scroller.stage) break;
      content.f_setDataProvider(data);
      run(400);
      done.length = 0;

      const { viewport } = scroller;
      if (viewport.contentWidth <= scroller.width && viewport.contentHeight <= scroller.height) continue;
      const isH = Number(scroller.scrollPolicyH === 'on');
      const at = scroller.localToGlobal(scroller.width / 2, scroller.height / 2);
      const drag = (isAlone: boolean) => {
        stage.input.begin(0, at.x, at.y);
        if (!isAlone) stage.input.begin(1, x, y);
        for (let way = 0; way <= 60; way += 20) stage.input.move(0, at.x - isH * way, at.y - (1 - isH) * way);
        if (!isAlone) stage.input.end(1, x, y);
        stage.input.end(0, at.x - isH * 60, at.y - (1 - isH) * 60);
        const brought = happened();
        scroller.f_scrollTo(0, false);
        run(400);
        done.length = 0;
        return brought;
      };
      // Some lists select the entry at which they stop scrolling.
      const usual = drag(true);
      const both = drag(false);
      if (both !== usual) faults.push(`${name}: a second finger does ${both}`);
      if (!scroller.stage) break;
    }
  }
  return faults;
}

it('a touch in a list never acts on another row, even if the list changes or a second finger scrolls it', async () => {
  game = await play({ login: false });
  makeTester(game.world, 'all', SERVER);
  const role = game.world.world.roles.find(({ account }) => account === 'all');
  if (!role) throw new Error('There is no tester');
  game = game.playAs(role);
  game.enter();

  const { $_socket, $_view, $_tip } = Manager_T;
  const { f_send } = $_socket;
  $_socket.f_send = (...args) => {
    // Heartbeats have no message object.
    if (args[3]) done.push(`send ${args[3].constructor.name}`);
    return f_send.apply($_socket, args);
  };
  const { f_show } = $_view;
  $_view.f_show = (...args: Parameters<typeof f_show>) => {
    done.push(`open ${args[0]}`);
    return f_show.apply($_view, args) as never;
  };
  const { f_show: showTip } = $_tip;
  $_tip.f_show = (...args: Parameters<typeof showTip>) => {
    done.push('tip');
    return showTip.apply($_tip, args) as never;
  };
  const { f_initialize } = EUIBtnGroup.prototype;
  EUIBtnGroup.prototype.f_initialize = function (...buttons) {
    tabs.push(this);
    f_initialize.apply(this, buttons);
  };

  const faults: string[] = [];
  for (const view of process.env.LISTS === 'all' ? [...$_view.$_viewCls.keys()] : SOME) {
    tabs.length = 0;
    try {
      $_view.f_show(view);
    } catch {
      continue;
    }
    run(500);
    faults.push(...faultsOf(`${view}`));
    for (const group of [...tabs]) {
      for (const id of [...group.$__btnList.f_keys]) {
        if (id === group.f_selectId || !$_view.f_isOpenning(view)) continue;
        group.f_selectId = id;
        run(500);
        faults.push(...faultsOf(`${view}, tab ${id},`));
      }
    }
    $_view.f_hideAll();
    $_tip.f_hide();
    run(100);
  }
  expect([...new Set(faults)]).toEqual([]);
  expect(touched).toBeGreaterThan(SOME.length);
});
