import { beforeEach, describe, expect, test, vi } from 'vitest';
import { EventType, Image, stage, TextField } from '../../engine';
import { CallBackInfo_T } from '../CallBackInfo_T';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { LayerSubIndex_T } from './LayerSubIndex_T';
import { type ModalType, ModalType_T, type ViewLevel, ViewLevel_T, ViewOpenType_T, ViewSizeType_T } from './ViewConst';
import type { ViewManager_T } from './ViewManager_T';
import { frames, setUpScreen } from './widgets/fixture';
import { EUIView_T } from './widgets/parts/EUIView_T';

const { $_GOTO, $_BACK, $_MANUAL_BACK } = ViewOpenType_T;
const { $_SCENE, $_VIEW1, $_VIEW2, $_VIEW3, $_OTHER_VIEW } = ViewLevel_T;

/** Calls of the test views: "+" for opened, "-" for closed. */
let log: string[] = [];

/** Test view that logs its calls. Going back reopens it with the same arguments. */
class Screen extends EUIView_T {
  declare args: unknown[];
  declare refuses: boolean;
  f_show(...args: unknown[]): void {
    this.args = args;
    log.push(`+${nameOf(this)}${args.length ? `(${args})` : ''}`);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this);
  }
  f_hide(flag: boolean): boolean {
    if (flag && this.refuses) return false;
    log.push(`-${nameOf(this)}`);
    this.f_dispose();
    return true;
  }
  f_getBackData(): unknown[] | null {
    return this.args?.length ? this.args : null;
  }
}
const nameOf = (o: object) => o.constructor.name;

let views: ViewManager_T;
const ids: Record<string, number> = {};
let last = 0;

/** Registers a view with a class of its own and returns its number. Numbers are ascending. */
function view(name: string, level: ViewLevel, parent = 0, modal: ModalType = ModalType_T.$_NONE): number {
  const id = ++last;
  const Named = { [name]: class extends Screen {} }[name];
  views.f_registerView(id, Named, level, modal, parent, null, ViewSizeType_T.$_FULL);
  ids[name] = id;
  return id;
}
const open = () =>
  Object.keys(ids)
    .filter((n) => views.f_isOpenning(ids[n]))
    .join(' ');
const taken = () => log.splice(0).join(' ');

beforeEach(() => {
  setUpScreen();
  views = Manager_T.$_view;
  log = [];
  last = 0;
  for (const name of Object.keys(ids)) delete ids[name];
});

describe('a registration', () => {
  test('requires a level below the parent and, for views of the first level, a size', () => {
    const bag = view('Bag', $_VIEW2);
    expect(() => views.f_registerView(9, null, $_VIEW2, ModalType_T.$_NONE, bag)).toThrow('父界面层级不对');
    class Home extends Screen {}
    expect(() => views.f_registerView(10, Home, $_VIEW1)).toThrow('viewID:10, name:Home 没有设置 ViewSizeType');
  });
});

describe('opening', () => {
  test('passes the arguments individually, or as an array if there are more than ten', () => {
    const bag = view('Bag', $_VIEW1);
    const shown = views.f_show<Screen>(bag, [1, 'a']);
    expect([shown?.args, shown?.stage]).toEqual([[1, 'a'], stage]);
    const many = Array.from({ length: 12 }, (_, i) => i);
    expect(views.f_show(bag, many)).toBe(shown);
    expect(shown?.args).toEqual([many]);
  });

  test('calls the gate first, and reports every view that is shown or closed', () => {
    const bag = view('Bag', $_VIEW1);
    const mail = view('Mail', $_VIEW1);
    const told = vi.fn();
    views.$_checkCallback = CallBackInfo_T.f_create((id: number) => id !== mail);
    views.$_showCallback = CallBackInfo_T.f_create(told);
    views.f_show(bag);
    expect(views.f_show(mail, null, $_GOTO)).toBeUndefined();
    expect(open()).toBe('Bag');
    views.f_hide(bag);
    expect(told.mock.calls).toEqual([
      [bag, true],
      [bag, false],
    ]);
  });

  test('a view may close itself while it is being shown', () => {
    const bag = view('Bag', $_VIEW1, 0, ModalType_T.$_PANEL);
    const told = vi.fn();
    views.$_showCallback = CallBackInfo_T.f_create(told);
    const show = vi.spyOn(Screen.prototype, 'f_show').mockImplementationOnce(() => views.f_hide(bag));
    views.f_show(bag);
    show.mockRestore();
    expect([open(), views.$_modalViewID, told.mock.calls]).toEqual(['', 0, [[bag, false]]]);
  });

  test('gives a view its data before it shows, and shows it even if the data cause an error', () => {
    const bag = view('Bag', $_VIEW1);
    const giveData = vi.fn(() => log.push('data'));
    views.f_show(bag, null, undefined, giveData);
    views.f_show(bag, null, undefined, giveData);
    expect(taken()).toBe('data +Bag data +Bag');
    views.f_hide(bag);
    const fail = () => {
      throw new Error('no such item');
    };
    expect(() => views.f_show(bag, null, undefined, fail)).toThrow('no such item');
    expect(taken()).toBe('-Bag +Bag');
  });

  test('ignores the second half of a double tap that was meant for the previous screen', () => {
    const shop = view('Shop', $_VIEW1);
    const tapAt = (x: number) => {
      stage.input.begin(0, x, 600);
      stage.input.end(0, x, 600);
    };
    tapAt(300);
    const buy = Object.assign(new Image(), { width: 720, height: 1280, touchEnabled: true });
    views.f_show<Screen>(shop)?.addChild(buy);
    const bought = vi.fn();
    buy.on(EventType.TOUCH_TAP, bought);
    tapAt(500);
    frames(1);
    tapAt(305);
    expect(bought).not.toHaveBeenCalled();
    frames(10);
    tapAt(305);
    expect(bought).toHaveBeenCalledOnce();
  });

  test('ignores the second half of a double tap after a toast has been closed by the first one', () => {
    const shop = view('Shop', $_VIEW1);
    const result = view('Result', ViewLevel_T.$_NONE);
    const area = { width: 720, height: 1280, touchEnabled: true };
    const buy = vi.fn();
    const button = Object.assign(new Image(), area);
    views.f_show<Screen>(shop)?.addChild(button);
    button.on(EventType.TOUCH_TAP, buy);
    const close = Object.assign(new Image(), area);
    views.f_show<Screen>(result)?.addChild(close);
    close.on(EventType.TOUCH_TAP, () => views.f_hide(result));
    frames(30);
    const tap = () => {
      stage.input.begin(0, 300, 600);
      stage.input.end(0, 300, 600);
      frames(2);
    };
    tap();
    tap();
    expect([open(), buy.mock.calls.length]).toEqual(['Shop', 0]);
    frames(30);
    tap();
    expect(buy).toHaveBeenCalledOnce();
  });

  test('logs a view that is not registered', () => {
    const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
    expect(views.f_show(77)).toBeUndefined();
    expect(trace).toHaveBeenCalledWith(LogType_T.$_ERROR, '没有注册的界面 viewID:77');
  });
});

describe('going to a view', () => {
  test('closes views of other groups, but keeps its own children, scenes and toasts', () => {
    view('Scene', $_SCENE);
    view('Toast', ViewLevel_T.$_NONE);
    view('Bar', $_OTHER_VIEW);
    const bag = view('Bag', $_VIEW1);
    view('BagItem', $_VIEW2, bag);
    const hero = view('Hero', $_VIEW1);
    view('HeroInfo', $_VIEW2, hero);
    for (const id of Object.values(ids)) views.f_show(id);
    views.f_show(hero, null, $_GOTO);
    expect(open()).toBe('Scene Toast Bar Hero HeroInfo');
  });

  test('keeps the view to which the gate redirects, and leads back from there', () => {
    const hero = view('Hero', $_VIEW1);
    const entrance = view('Entrance', $_VIEW1);
    const board = view('Board', $_VIEW1);
    views.$_checkCallback = CallBackInfo_T.f_create((id: number) => {
      if (id === entrance) views.f_show(board, null, $_GOTO);
      return id !== entrance;
    });
    views.f_show(hero);
    views.f_show(entrance, null, $_GOTO);
    views.f_show(entrance, null, $_GOTO);
    expect(open()).toBe('Board');
    views.f_hide(board, true);
    expect(open()).toBe('Hero');
  });

  test('below the first level, closes views of the same or a higher level in its group', () => {
    const hero = view('Hero', $_VIEW1);
    const skills = view('Skills', $_VIEW2, hero);
    view('Skill', $_VIEW3, skills);
    const runes = view('Runes', $_VIEW2, hero);
    view('Mail', $_VIEW2);
    for (const id of Object.values(ids)) if (id !== runes) views.f_show(id);
    views.f_show(runes, null, $_GOTO);
    expect(open()).toBe('Hero Runes');
  });

  test('going back reopens the previous views in their previous state', () => {
    const bag = view('Bag', $_VIEW1);
    const item = view('Item', $_VIEW2, bag);
    const hero = view('Hero', $_VIEW1);
    const arena = view('Arena', $_VIEW1);
    views.f_show(bag, ['tab2']);
    views.f_show(item, [5]);
    views.f_show(hero, null, $_GOTO);
    views.f_show(arena, null, $_GOTO);
    expect(taken()).toBe('+Bag(tab2) +Item(5) -Bag -Item +Hero -Hero +Arena');
    views.f_hide(arena, true);
    expect(taken()).toBe('-Arena +Hero');
    views.f_hide(hero, true);
    expect([taken(), open()]).toEqual(['-Hero +Bag(tab2) +Item(5)', 'Bag Item']);
    views.f_hide(bag, true);
    expect(open()).toBe('Item');
  });

  test('going back reopens dialogs with their original arguments', () => {
    const shop = view('Shop', $_VIEW1);
    const question = view('Question', ViewLevel_T.$_VIEW4, 0, ModalType_T.$_ALERT1);
    const item = view('Item', ViewLevel_T.$_VIEW4, 0, ModalType_T.$_ALERT1);
    for (const dialog of [item, question]) views.$_dialogs.add(dialog);
    vi.spyOn(Screen.prototype, 'f_getBackData').mockReturnValue(null);
    views.f_show(item, null, undefined, () => log.push('sword'));
    views.f_show(question, [5]);
    views.f_show(shop, null, $_GOTO);
    expect(taken()).toBe('sword +Item +Question(5) -Question -Item +Shop');
    views.f_hide(shop, true);
    expect(taken()).toBe('-Shop sword +Item +Question(5)');
    vi.restoreAllMocks();
  });

  test('opening without navigation clears the way back', () => {
    const bag = view('Bag', $_VIEW1);
    const hero = view('Hero', $_VIEW1);
    views.f_show(bag);
    views.f_show(hero, null, $_GOTO);
    views.f_hide(hero);
    views.f_show(hero);
    views.f_hide(hero, true);
    expect(open()).toBe('');
  });

  test('views that a reopened view opens do not close the others that are being reopened', () => {
    const bag = view('Bag', $_VIEW1);
    const item = view('Item', $_VIEW2, bag);
    const news = view('News', $_VIEW1);
    const hero = view('Hero', $_VIEW1);
    views.f_show(bag);
    views.f_show(item);
    views.f_show(hero, null, $_GOTO);
    const bagView = views.$_viewCls.get(bag) as typeof Screen;
    vi.spyOn(bagView.prototype, 'f_show').mockImplementationOnce(() => {
      views.f_show(news, null, $_GOTO);
    });
    views.f_hide(hero, true);
    expect([open(), views.$_notAutoHideView]).toEqual(['Bag Item News', []]);
  });

  test('the way back can be passed on, set, or stored during a battle', () => {
    const bag = view('Bag', $_VIEW1);
    const enter = view('Enter', $_VIEW1);
    const map = view('Map', $_VIEW1);
    views.f_show(bag);
    views.f_show(enter, null, $_GOTO);
    views.f_show(map);
    views.f_saveToFromArgs(map, enter);
    views.f_hide(enter, true);
    expect(open()).toBe('Map');
    views.f_hide(map, true);
    expect(open()).toBe('Bag');

    views.f_saveFromArgs(1);
    views.f_hideAll();
    expect(views.f_backToExtViews(1, map)).toBe(false);
    expect([views.f_backToExtViews(1, bag), open()]).toEqual([true, 'Bag']);

    views.f_show(map);
    views.f_addToFromArgs(map, enter);
    views.f_hideAll([map]);
    views.f_hide(map, true);
    expect(open()).toBe('Enter');
    views.f_clearFromView();
    expect(views.f_backToExtViews(1)).toBe(false);
  });

  test('a feature that reopens a view itself gets the last arguments', () => {
    const bag = view('Bag', $_VIEW1);
    views.f_show(bag, ['tab2']);
    views.f_hide(bag);
    views.f_show(bag, null, $_MANUAL_BACK);
    views.f_hide(bag);
    views.f_show(bag, ['tab3'], $_MANUAL_BACK);
    views.f_hide(bag);
    views.f_show(bag, null, $_BACK);
    expect(taken()).toBe('+Bag(tab2) -Bag +Bag(tab2) -Bag +Bag(tab3) -Bag +Bag');
  });
});

describe('closing', () => {
  test('a view may refuse, and may call the close function again while closing', () => {
    const bag = view('Bag', $_VIEW1);
    const shown = views.f_show<Screen>(bag) as Screen;
    shown.refuses = true;
    views.f_hide(bag, true, true);
    expect(open()).toBe('Bag');
    vi.spyOn(shown, 'f_onRemoveFromStage').mockImplementation(() => views.f_hide(bag));
    views.f_hide(bag);
    expect([open(), taken()]).toEqual(['', '+Bag -Bag']);
  });

  test('also closes the views that it has opened, unless they now belong to another view', () => {
    const bar = view('Bar', $_OTHER_VIEW);
    const bag = view('Bag', $_VIEW1);
    const shown = Object.assign(views.f_show<Screen>(bar) as Screen, { $_fromId: 99 });
    views.f_checkHide(bar, bag);
    expect(open()).toBe('Bar');
    shown.$_fromId = bag;
    views.f_hideAll([bag]);
    expect(open()).toBe('Bar');
    views.f_checkHide(bar, bag);
    expect(open()).toBe('');
  });
});

describe('the darkening', () => {
  const dimming = () => views.$_modal.f_layers[0];
  const layer = () => dimming().parent?.name;

  test('is below the highest open view and disappears with the last one', () => {
    const panel = view('Panel', $_VIEW1, 0, ModalType_T.$_PANEL);
    const tip = view('Tip', $_VIEW2, 0, ModalType_T.$_TIP);
    const other = view('Other', $_VIEW2, 0, ModalType_T.$_PANEL);
    views.$_modalAlpha.set(tip, 0.4);
    const seen: unknown[] = [];
    const look = () => seen.push([layer(), views.$_modalViewID, dimming().alpha]);
    for (const id of [panel, tip, other]) views.f_show(id);
    look();
    for (const id of [tip, other, panel]) {
      views.f_hide(id);
      look();
    }
    expect(seen).toEqual([
      ['UI_TIP_MODE', tip, 0.4],
      ['UI_PANEL_DARK', other, 0.7],
      ['UI_PANEL_DARK', panel, 0.7],
      [undefined, 0, 0.7],
    ]);
  });

  test('a tip appears above the view in which its item was tapped, and on its usual layer if it opens alone', () => {
    const window = view('Window', $_VIEW2, 0, ModalType_T.$_TIP_0);
    const tip = view('Tip', $_VIEW2, 0, ModalType_T.$_ALERT1);
    views.$_tips.add(tip);
    const seen: unknown[] = [];
    const look = () => {
      const shown = views.f_getView(tip);
      seen.push([layer(), views.$_modalViewID, shown && views.f_getSubLayer(shown)]);
    };
    views.f_show(window);
    views.f_show(tip);
    look();
    views.f_hide(tip);
    look();
    views.f_hide(window);
    views.f_show(tip);
    look();
    expect(seen).toEqual([
      ['UI_TIP_MODE_0', tip, LayerSubIndex_T.$_UI_TIP_0],
      ['UI_TIP_MODE_0', window, undefined],
      ['UI_ALERT_MODE', tip, LayerSubIndex_T.$_UI_ALERT],
    ]);
  });

  test('among equals, belongs to the view that was shown last', () => {
    const [one, two] = ['One', 'Two'].map((name) => view(name, $_VIEW2, 0, ModalType_T.$_PANEL));
    for (const id of [one, two, one]) views.f_show(id);
    expect(views.$_modalViewID).toBe(one);
  });

  test('a tap on it closes the view and goes back', () => {
    const bag = view('Bag', $_VIEW1);
    const tip = view('Tip', $_VIEW1, 0, ModalType_T.$_ALERT1);
    views.f_show(bag);
    const shown = views.f_show<Screen>(tip, null, $_GOTO) as Screen;
    const tapBeside = () => {
      stage.input.begin(0, 360, 1200);
      stage.input.end(0, 360, 1200);
    };
    frames(1);
    // This tap is the second half of the double tap that opened the view.
    tapBeside();
    expect(open()).toBe('Tip');
    frames(10);
    shown.refuses = true;
    tapBeside();
    expect(open()).toBe('Tip');
    shown.refuses = false;
    const name = Object.assign(new TextField(), { type: 'input', width: 200, height: 40, touchEnabled: true });
    shown.addChild(name);
    name.setFocus();
    tapBeside();
    expect([name.focused, open()]).toEqual([false, 'Tip']);
    frames(10);
    tapBeside();
    expect(open()).toBe('Bag');
  });
});

describe('a view with preloaded files', () => {
  /** Functions that complete the running batch, or make one of its files fail. */
  let batch: { done(): void; fail(): void } | undefined;
  const paths = [{}] as PathInfo_T[];
  const spinner = () => Manager_T.$_layer.f_getUI(LayerSubIndex_T.$_UI_LOADING).numChildren > 0;

  beforeEach(() => {
    batch = undefined;
    Manager_T.$_loader.f_loadBatch = ((...a: unknown[]) => {
      const call = (f: unknown, target: unknown) => (f as () => void).call(target);
      batch = { done: () => call(a[3], a[4]), fail: () => call(a[7], a[8]) };
      return { f_persent: null };
    }) as never;
  });
  const loading = (name: string) => {
    const id = view(name, $_VIEW1);
    views.f_registerView(id, null, ViewLevel_T.$_NONE, ModalType_T.$_NONE, 0, paths);
    return id;
  };

  test('is shown when they have loaded', () => {
    const bag = loading('Bag');
    const made = views.f_show(bag, [1]);
    expect([taken(), open(), spinner()]).toEqual(['', 'Bag', true]);
    expect(views.f_show(bag, [2])).toBe(made);
    batch?.done();
    expect([taken(), spinner()]).toEqual(['+Bag(1)', false]);
    views.f_hide(bag);
    views.f_show(bag);
    expect(taken()).toBe('-Bag +Bag');
  });

  test('is not shown if it was closed in the meantime', () => {
    const bag = loading('Bag');
    views.f_show(bag);
    views.f_hide(bag);
    expect(spinner()).toBe(false);
    batch?.done();
    expect([taken(), open(), spinner()]).toEqual(['-Bag', '', false]);
  });

  test('is not part of the way back before it has been shown', () => {
    const bag = view('Bag', $_VIEW1);
    const arena = loading('Arena');
    const hero = view('Hero', $_VIEW1);
    views.f_show(bag);
    views.f_show(arena, null, $_GOTO);
    views.f_show(hero, null, $_GOTO);
    views.f_hide(hero, true);
    expect(open()).toBe('Bag');
  });

  test('keeps a way back that is set in the meantime', () => {
    const bag = view('Bag', $_VIEW1);
    const hero = view('Hero', $_VIEW1);
    for (const type of [ViewOpenType_T.$_NONE, $_GOTO]) {
      const arena = loading(`Arena${type}`);
      views.f_show(hero);
      views.f_show(arena, null, type);
      views.f_addToFromArgs(arena, bag);
      views.f_hide(hero);
      batch?.done();
      views.f_hide(arena, true);
      expect(open()).toBe('Bag');
      views.f_hide(bag);
    }
  });

  test('is shown once if it is opened again in the meantime', () => {
    const bag = loading('Bag');
    views.f_show(bag, [1]);
    views.f_hide(bag);
    views.f_show(bag, [2]);
    expect(spinner()).toBe(true);
    batch?.done();
    expect([taken(), spinner()]).toEqual(['-Bag +Bag(2)', false]);
  });

  test('keeps the spinner while other views open and load', () => {
    const toast = view('Toast', ViewLevel_T.$_NONE);
    const bag = loading('Bag');
    const hero = loading('Hero');
    views.f_show(bag);
    const bagBatch = batch;
    views.f_show(toast);
    expect(spinner()).toBe(true);
    views.f_show(hero);
    bagBatch?.done();
    expect([taken(), spinner()]).toEqual(['+Toast +Bag', true]);
    batch?.done();
    expect([taken(), spinner()]).toEqual(['+Hero', false]);
  });

  test('opens after the first error, which is reported to the player', () => {
    const bag = loading('Bag');
    const told = vi.fn();
    views.f_addLoadErroFun(told, null);
    views.f_show(bag);
    batch?.fail();
    batch?.fail();
    expect([taken(), spinner(), told.mock.calls.length]).toEqual(['+Bag', false, 2]);
  });

  test('loads the files for its current data each time', () => {
    const war = view('War', $_VIEW1);
    views.$_preloadPathsFun = () => paths;
    views.f_show(war);
    views.f_show(war, ['again']);
    expect(taken()).toBe('');
    batch?.done();
    views.f_show(war, ['again']);
    expect(taken()).toBe('+War +War(again)');
    views.f_hide(war);
    views.f_show(war);
    expect(taken()).toBe('-War');
  });
});

test('queries distinguish views from scenes and toasts', () => {
  view('Toast', ViewLevel_T.$_NONE);
  view('Scene', $_SCENE);
  const bag = view('Bag', $_VIEW1);
  const item = view('Item', $_VIEW2, bag);
  const ask = () => [views.f_anyViewID, views.f_firstViewID, views.f_topViewID];
  views.f_show(ids.Toast);
  views.f_show(ids.Scene);
  expect(ask()).toEqual([undefined, undefined, undefined]);
  views.f_show(item);
  views.f_show(bag);
  views.f_show(item);
  expect(ask()).toEqual([bag, bag, bag]);
  expect([ids.Toast, ids.Scene, item].map((v) => views.f_getViewLevelName(v))).toEqual(['NONE', 'SCENE', 'VIEW2']);
  views.f_switch(bag);
  expect(ask()).toEqual([item, undefined, item]);
});
