import { expect, it } from 'vitest';
import { makeTester } from '../../world/core/testers';
import { ViewId } from '../core/ViewId';
import { Container, type DisplayObject, EventType, stage } from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { Scroller_TT } from '../framework/ui/scroll/Scroller_TT';
import { EUIBtnGroup } from '../framework/ui/widgets/parts/EUIBtnGroup';
import { type Game, play } from './play';

/*
 * Removes the first row of a list while a finger presses a row, and taps with a second finger while the other one
 * scrolls. By default only some views are tested; `LISTS=all npx vitest run src/testing/touchLists.test.ts` tests all
 * of them, which takes minutes.
 */
const DEFAULT_VIEWS = [ViewId.FRIENDS, ViewId.MAIL, ViewId.SHOP, ViewId.BAG, ViewId.WEAR_JING_LING];
const SERVER = 10001;
/** Number of rows that are touched in each list. */
const ROWS = 2;

let game: Game;
/** Effects of touches since the last call of `takeEffects`: requests, opened views and tips. */
const effects: string[] = [];
/** The rows of tabs in the current view. */
const tabs: EUIBtnGroup[] = [];
let touchCount = 0;

function* descendants(o: DisplayObject): Iterable<DisplayObject> {
  yield o;
  if (o instanceof Container && o.visible) for (const child of o.$children) yield* descendants(child);
}
const takesTaps = (o: DisplayObject) => o.hasListener(EventType.TOUCH_TAP) || o.hasListener(EventType.TOUCH_END);
/** Returns the centres of the first tappable objects in a list. Assumes that a row has three of them. */
function touchPositions(scroller: Scroller_TT): { x: number; y: number }[] {
  return [...descendants(scroller.viewport)]
    .filter((o) => o !== scroller.viewport && takesTaps(o))
    .map((o) => {
      const { x, y, width, height } = o.bounds();
      return { o, ...o.localToGlobal(x + width / 2, y + height / 2) };
    })
    .filter(({ o, x, y }) => stage.hit(x, y) === o)
    .slice(0, 3 * ROWS);
}
const lists = () =>
  [...descendants(stage)].filter((o): o is Scroller_TT => o instanceof Scroller_TT && !!o.f_container);

function run(ms: number): void {
  try {
    game.run(ms);
  } catch {
    // Ignore errors of views that were opened without their data.
  }
}
/** Waits for the effects of a touch and returns them as text. */
const takeEffects = () => {
  run(66);
  return effects.splice(0).join(', ');
};

/** Touches the visible lists and returns descriptions of the faults. */
function faultsOf(where: string): string[] {
  const faults: string[] = [];
  for (const scroller of lists()) {
    const content = scroller.f_container;
    const data = content?.f_getDataProvider() ?? [];
    if (!content || !data.length) continue;
    const name = `${where} ${(content.$_itemRender as { name?: string } | null)?.name}`;
    const duplicate = data.findIndex(
      (one, i) => one && data.slice(i + 1).some((other) => content.isSameItem(one, other)),
    );
    if (duplicate >= 0) faults.push(`${name}: the list cannot distinguish row ${duplicate} from a later one`);
    for (const { x, y } of touchPositions(scroller)) {
      effects.length = 0;
      touchCount++;
      stage.input.begin(0, x, y);
      content.f_setDataProvider(data.slice(1));
      run(33);
      stage.input.end(0, x, y);
      const caused = takeEffects();
      if (caused)
        faults.push(`${name}: after the pressed row has been removed, releasing the finger causes: ${caused}`);
      if (!scroller.stage) break;
      content.f_setDataProvider(data);
      run(400);
      effects.length = 0;

      const { viewport } = scroller;
      if (viewport.contentWidth <= scroller.width && viewport.contentHeight <= scroller.height) continue;
      /** 1 if the list scrolls horizontally, otherwise 0. */
      const horizontal = Number(scroller.scrollPolicyH === 'on');
      const at = scroller.localToGlobal(scroller.width / 2, scroller.height / 2);
      const drag = (isAlone: boolean) => {
        stage.input.begin(0, at.x, at.y);
        if (!isAlone) stage.input.begin(1, x, y);
        for (let distance = 0; distance <= 60; distance += 20)
          stage.input.move(0, at.x - horizontal * distance, at.y - (1 - horizontal) * distance);
        if (!isAlone) stage.input.end(1, x, y);
        stage.input.end(0, at.x - horizontal * 60, at.y - (1 - horizontal) * 60);
        const caused = takeEffects();
        scroller.f_scrollTo(0, false);
        run(400);
        effects.length = 0;
        return caused;
      };
      // Some lists select the row at which they stop. So compare with scrolling without a second finger.
      const alone = drag(true);
      const withSecondFinger = drag(false);
      if (withSecondFinger !== alone)
        faults.push(`${name}: scrolling while a second finger taps causes: ${withSecondFinger}`);
      if (!scroller.stage) break;
    }
  }
  return faults;
}

it('a tap on a row does nothing if the rows move meanwhile or another finger scrolls the list', async () => {
  game = await play({ login: false });
  makeTester(game.world, 'all', SERVER);
  const role = game.world.world.roles.find(({ account }) => account === 'all');
  if (!role) throw new Error('There is no tester');
  game = game.playAs(role);
  game.enter();

  const { $_socket, $_view, $_tip } = Manager_T;
  const { f_send } = $_socket;
  $_socket.f_send = (request, ...args) => {
    // Heartbeats are sent as a number.
    if (typeof request !== 'number') effects.push(`send ${$_socket.f_getCMD(request.f_protocol)?.constructor.name}`);
    return f_send.call($_socket, request, ...args);
  };
  const { f_show } = $_view;
  $_view.f_show = (...args: Parameters<typeof f_show>) => {
    effects.push(`open ${args[0]}`);
    return f_show.apply($_view, args) as never;
  };
  const { f_show: showTip } = $_tip;
  $_tip.f_show = (...args: Parameters<typeof showTip>) => {
    effects.push('tip');
    return showTip.apply($_tip, args) as never;
  };
  const { f_initialize } = EUIBtnGroup.prototype;
  EUIBtnGroup.prototype.f_initialize = function (...buttons) {
    tabs.push(this);
    f_initialize.apply(this, buttons);
  };

  const faults: string[] = [];
  for (const view of process.env.LISTS === 'all' ? [...$_view.$_viewCls.keys()] : DEFAULT_VIEWS) {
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
    game.close();
    $_tip.f_hide();
    run(100);
  }
  expect([...new Set(faults)]).toEqual([]);
  expect(touchCount).toBeGreaterThan(DEFAULT_VIEWS.length);
});
