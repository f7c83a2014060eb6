/*
 * Checks how `ViewManager_T` opens, replaces, reopens and closes views, and how it places the dark
 * backdrop and waits for preloaded files. The test views write each opening and closing to a
 * shared log, so a test can compare the exact order of calls as one string. `view` registers a
 * view and returns its number, `open` lists the open views and `takeLog` returns and empties the
 * log. `setUpScreen` runs before each test and must come before the view manager is read.
 */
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
  /**
   * An array in a template is joined with commas, so the arguments 1 and "a" are logged as
   * "(1,a)". A view that is shown again while open logs another "+" entry.
   */
  f_show(...args: unknown[]): void {
    this.args = args;
    log.push(`+${nameOf(this)}${args.length ? `(${args})` : ''}`);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this);
  }
  f_hide(flag: boolean): boolean {
    // Only a call with a true flag can be refused. Returning false leaves the view undisposed and
    // logs nothing.
    if (flag && this.refuses) return false;
    log.push(`-${nameOf(this)}`);
    this.f_dispose();
    return true;
  }
  f_getBackData(): unknown[] | null {
    // `args` is still undefined if the view was never shown, for example because its files were
    // loading. Null means that there is no state to restore.
    return this.args?.length ? this.args : null;
  }
}
const nameOf = (o: object) => o.constructor.name;

let views: ViewManager_T;
/**
 * Keys keep their order of insertion, so `open` lists names in the order of registration, not in
 * the order of opening.
 */
const ids: Record<string, number> = {};
let lastId = 0;

/**
 * Registers a view that has its own class with this name. Returns its number, which is higher than all previous ones.
 */
function view(name: string, level: ViewLevel, parent = 0, modal: ModalType = ModalType_T.$_NONE): number {
  const id = ++lastId;
  // An anonymous class takes its name from the property key, which gives `nameOf` something to
  // log. Each view also gets its own prototype, so a test can replace a method for one view alone.
  const Named = { [name]: class extends Screen {} }[name];
  // The size is given for every level because a first-level view without one is rejected.
  views.f_registerView(id, Named, level, modal, parent, null, ViewSizeType_T.$_FULL);
  ids[name] = id;
  return id;
}
/** Returns the names of the open views. */
const open = () =>
  Object.keys(ids)
    .filter((n) => views.f_isOpenning(ids[n]))
    .join(' ');
/** Returns the calls since the last `takeLog()`. */
const takeLog = () => log.splice(0).join(' ');

beforeEach(() => {
  setUpScreen();
  views = Manager_T.$_view;
  log = [];
  lastId = 0;
  // The object is constant, so it is emptied in place. Names left over from an earlier test would
  // otherwise be looked up under numbers that now belong to other views.
  for (const name of Object.keys(ids)) delete ids[name];
});

describe('registering a view', () => {
  test('throws if a child does not have a higher level than its parent, or a first-level view has no size', () => {
    const bag = view('Bag', $_VIEW2);
    // The new view and its parent are both on level 2. Equal levels are rejected too.
    expect(() => views.f_registerView(9, null, $_VIEW2, ModalType_T.$_NONE, bag)).toThrow('父界面层级不对');
    class Home extends Screen {}
    expect(() => views.f_registerView(10, Home, $_VIEW1)).toThrow('viewID:10, name:Home 没有设置 ViewSizeType');
  });
});

describe('opening a view', () => {
  test('more than ten arguments are passed as a single array', () => {
    const bag = view('Bag', $_VIEW1);
    const shown = views.f_show<Screen>(bag, [1, 'a']);
    expect([shown?.args, shown?.stage]).toEqual([[1, 'a'], stage]);
    const many = Array.from({ length: 12 }, (_, i) => i);
    // The view is already open, so the same instance comes back and receives the new arguments.
    // All twelve arrive as one array in the first parameter.
    expect(views.f_show(bag, many)).toBe(shown);
    expect(shown?.args).toEqual([many]);
  });

  test('a view that the check callback refuses does not open, but with `$_GOTO` the others close', () => {
    const bag = view('Bag', $_VIEW1);
    const mail = view('Mail', $_VIEW1);
    const onReport = vi.fn();
    views.$_checkCallback = CallBackInfo_T.f_create((id: number) => id !== mail);
    views.$_showCallback = CallBackInfo_T.f_create(onReport);
    views.f_show(bag);
    expect([views.f_show(mail), open()]).toEqual([undefined, 'Bag']);
    // With `$_GOTO` the other views are closed although the target is refused, so the result is an
    // empty screen and a single report that Bag closed.
    expect(views.f_show(mail, null, $_GOTO)).toBeUndefined();
    expect(open()).toBe('');
    expect(onReport.mock.calls).toEqual([
      [bag, true],
      [bag, false],
    ]);
  });

  test('a view that closes itself at once is not reported as shown', () => {
    const bag = view('Bag', $_VIEW1, 0, ModalType_T.$_PANEL);
    const onReport = vi.fn();
    views.$_showCallback = CallBackInfo_T.f_create(onReport);
    // Replaces `f_show` for one call, so that the view closes in the middle of its own opening.
    // The manager must not afterwards report it as shown or leave it recorded as the modal view.
    const show = vi.spyOn(Screen.prototype, 'f_show').mockImplementationOnce(() => views.f_hide(bag));
    views.f_show(bag);
    show.mockRestore();
    expect(open()).toBe('');
    expect(views.$_modalViewID).toBe(0);
    expect(onReport.mock.calls).toEqual([[bag, false]]);
  });

  test('the view receives its data before it is shown', () => {
    const bag = view('Bag', $_VIEW1);
    const giveData = vi.fn(() => log.push('data'));
    views.f_show(bag, null, undefined, giveData);
    // The view is open by now, and its data are still delivered again before the second `f_show`.
    views.f_show(bag, null, undefined, giveData);
    expect(takeLog()).toBe('data +Bag data +Bag');
  });

  test('the view is shown even if its data cause an error', () => {
    const bag = view('Bag', $_VIEW1);
    const fail = () => {
      throw new Error('no such item');
    };
    // The error reaches the caller, but only after the view has been shown, as the log proves.
    expect(() => views.f_show(bag, null, undefined, fail)).toThrow('no such item');
    expect(takeLog()).toBe('+Bag');
  });

  test('the second tap of a double tap does not reach the view that the first one opened', () => {
    const shop = view('Shop', $_VIEW1);
    const tap = () => {
      stage.input.begin(0, 300, 600);
      stage.input.end(0, 300, 600);
    };
    tap();
    // The image covers the whole design area, so a tap at (300, 600) would hit it if touches were
    // let through.
    const buy = Object.assign(new Image(), { width: 720, height: 1280, touchEnabled: true });
    views.f_show<Screen>(shop)?.addChild(buy);
    const bought = vi.fn();
    buy.on(EventType.TOUCH_TAP, bought);
    // One tap comes in the same frame as the opening and the next one a frame later. Neither may
    // arrive; after ten more frames a tap does.
    tap();
    frames(1);
    tap();
    expect(bought).not.toHaveBeenCalled();
    frames(10);
    tap();
    expect(bought).toHaveBeenCalledOnce();
  });

  test('if the first tap of a double tap closes a view, the second tap does not reach the view below', () => {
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
    // Waits until the protection after opening has ended, so that the first tap really reaches the
    // closing image.
    frames(30);
    const tap = () => {
      stage.input.begin(0, 300, 600);
      stage.input.end(0, 300, 600);
      // Two frames between the taps bring the second one after the view has closed but still close
      // enough to count as a double tap.
      frames(2);
    };
    tap();
    tap();
    expect([open(), buy.mock.calls.length]).toEqual(['Shop', 0]);
    frames(30);
    tap();
    expect(buy).toHaveBeenCalledOnce();
  });

  test('an error is logged if the view is not registered', () => {
    const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
    expect(views.f_show(77)).toBeUndefined();
    expect(trace).toHaveBeenCalledWith(LogType_T.$_ERROR, '没有注册的界面 viewID:77');
  });
});

describe('navigating to a view', () => {
  test('a first-level view closes all views of levels 1 to 4 except its own children', () => {
    view('Scene', $_SCENE);
    view('Toast', ViewLevel_T.$_NONE);
    view('Bar', $_OTHER_VIEW);
    const bag = view('Bag', $_VIEW1);
    view('BagItem', $_VIEW2, bag);
    const hero = view('Hero', $_VIEW1);
    view('HeroInfo', $_VIEW2, hero);
    // Opens all views without navigation, so they are open side by side before the `$_GOTO` call.
    for (const id of Object.values(ids)) views.f_show(id);
    views.f_show(hero, null, $_GOTO);
    // Bag and its child close. The scene, the toast without a level and the view of the level
    // above 4 stay, as does HeroInfo, which is a child of the target.
    expect(open()).toBe('Scene Toast Bar Hero HeroInfo');
  });

  test('a view that opens instead of a locked one stays open', () => {
    const hero = view('Hero', $_VIEW1);
    const entrance = view('Entrance', $_VIEW1);
    const board = view('Board', $_VIEW1);
    views.$_checkCallback = CallBackInfo_T.f_create((id: number) => {
      // The callback itself navigates to another view and then refuses the one that was asked for.
      // That nested navigation has to survive the rest of the outer call.
      if (id === entrance) views.f_show(board, null, $_GOTO);
      return id !== entrance;
    });
    views.f_show(hero);
    views.f_show(entrance, null, $_GOTO);
    // The second attempt starts with Board already open and must neither close it nor record it as
    // the view to go back to. Going back therefore still leads to Hero.
    views.f_show(entrance, null, $_GOTO);
    expect(open()).toBe('Board');
    views.f_hide(board, true);
    expect(open()).toBe('Hero');
  });

  test('a child view closes all other views except its parent', () => {
    const hero = view('Hero', $_VIEW1);
    const skills = view('Skills', $_VIEW2, hero);
    view('Skill', $_VIEW3, skills);
    const runes = view('Runes', $_VIEW2, hero);
    view('Mail', $_VIEW2);
    // Skips Runes, whose opening is the step under test.
    for (const id of Object.values(ids)) if (id !== runes) views.f_show(id);
    views.f_show(runes, null, $_GOTO);
    // Skill and Mail close as well as Skills, so sharing an ancestor with the target is not enough
    // to stay open.
    expect(open()).toBe('Hero Runes');
  });

  test('going back reopens the previous views with their state', () => {
    const bag = view('Bag', $_VIEW1);
    const item = view('Item', $_VIEW2, bag);
    const hero = view('Hero', $_VIEW1);
    const arena = view('Arena', $_VIEW1);
    views.f_show(bag, ['tab2']);
    views.f_show(item, [5]);
    views.f_show(hero, null, $_GOTO);
    views.f_show(arena, null, $_GOTO);
    // Each navigation closes the old views before it shows the new one.
    expect(takeLog()).toBe('+Bag(tab2) +Item(5) -Bag -Item +Hero -Hero +Arena');
    views.f_hide(arena, true);
    expect(takeLog()).toBe('-Arena +Hero');
    views.f_hide(hero, true);
    // Both views return with the arguments that `f_getBackData` supplied, the parent before its
    // child.
    expect([takeLog(), open()]).toEqual(['-Hero +Bag(tab2) +Item(5)', 'Bag Item']);
    views.f_hide(bag, true);
    // Bag was reopened by going back and has no earlier view to return to. Closing it does not
    // close its child.
    expect(open()).toBe('Item');
  });

  test('going back reopens dialogs with their original arguments', () => {
    const shop = view('Shop', $_VIEW1);
    const question = view('Question', ViewLevel_T.$_VIEW4, 0, ModalType_T.$_ALERT1);
    const item = view('Item', ViewLevel_T.$_VIEW4, 0, ModalType_T.$_ALERT1);
    for (const dialog of [item, question]) views.$_dialogs.add(dialog);
    // With no state from the views themselves, the arguments can only come from what the manager
    // kept for the views in `$_dialogs`.
    vi.spyOn(Screen.prototype, 'f_getBackData').mockReturnValue(null);
    views.f_show(item, null, undefined, () => log.push('sword'));
    views.f_show(question, [5]);
    views.f_show(shop, null, $_GOTO);
    expect(takeLog()).toBe('sword +Item +Question(5) -Question -Item +Shop');
    views.f_hide(shop, true);
    // The data function of Item runs again before the view is shown, so "sword" appears a second
    // time.
    expect(takeLog()).toBe('-Shop +Question(5) sword +Item');
    // The spy sits on the prototype that all test views share and would affect later tests.
    vi.restoreAllMocks();
  });

  test('going back from a view that was last opened without `$_GOTO` reopens no other views', () => {
    const bag = view('Bag', $_VIEW1);
    const hero = view('Hero', $_VIEW1);
    views.f_show(bag);
    views.f_show(hero, null, $_GOTO);
    // Closes without going back, so Bag stays closed. The next opening, without `$_GOTO`, must
    // discard the link to Bag that the navigation left behind.
    views.f_hide(hero);
    views.f_show(hero);
    views.f_hide(hero, true);
    expect(open()).toBe('');
  });

  test('a view that opens while the player goes back does not close the reopened ones', () => {
    const bag = view('Bag', $_VIEW1);
    const item = view('Item', $_VIEW2, bag);
    const news = view('News', $_VIEW1);
    const hero = view('Hero', $_VIEW1);
    views.f_show(bag);
    views.f_show(item);
    views.f_show(hero, null, $_GOTO);
    const bagView = views.$_viewCls.get(bag) as typeof Screen;
    // The replacement is on Bag's own prototype, so Item and the others keep the normal `f_show`.
    // News is opened with `$_GOTO` while Bag is being reopened and Item is still to come.
    vi.spyOn(bagView.prototype, 'f_show').mockImplementationOnce(() => {
      views.f_show(news, null, $_GOTO);
    });
    views.f_hide(hero, true);
    // The empty list shows that the protection of the reopened views ends with the step back.
    expect([open(), views.$_notAutoHideView]).toEqual(['Bag Item News', []]);
  });

  test('features can choose which views are reopened when the player goes back', () => {
    const bag = view('Bag', $_VIEW1);
    const enter = view('Enter', $_VIEW1);
    const map = view('Map', $_VIEW1);
    views.f_show(bag);
    views.f_show(enter, null, $_GOTO);
    views.f_show(map);
    // Hands the views to return to from Enter over to Map. Going back from Enter then reopens
    // nothing, and going back from Map leads to Bag.
    views.f_saveToFromArgs(map, enter);
    views.f_hide(enter, true);
    expect(open()).toBe('Map');
    views.f_hide(map, true);
    expect(open()).toBe('Bag');

    views.f_saveFromArgs(1);
    views.f_hideAll();
    // Map was not among the stored views, so nothing is reopened. The stored views survive this
    // failed attempt, since the next call finds Bag.
    expect(views.f_backToExtViews(1, map)).toBe(false);
    expect([views.f_backToExtViews(1, bag), open()]).toEqual([true, 'Bag']);

    views.f_show(map);
    // Enter is closed at this point; a view need not be open to be set as the one to go back to.
    views.f_addToFromArgs(map, enter);
    views.f_hideAll([map]);
    views.f_hide(map, true);
    expect(open()).toBe('Enter');
    views.f_clearFromView();
    expect(views.f_backToExtViews(1)).toBe(false);
  });

  test('`$_MANUAL_BACK` reopens a view with its last arguments if the caller passes none', () => {
    const bag = view('Bag', $_VIEW1);
    views.f_show(bag, ['tab2']);
    views.f_hide(bag);
    views.f_show(bag, null, $_MANUAL_BACK);
    views.f_hide(bag);
    views.f_show(bag, ['tab3'], $_MANUAL_BACK);
    views.f_hide(bag);
    // Unlike `$_MANUAL_BACK`, `$_BACK` does not look up the last arguments, so the final log entry
    // has none.
    views.f_show(bag, null, $_BACK);
    expect(takeLog()).toBe('+Bag(tab2) -Bag +Bag(tab2) -Bag +Bag(tab3) -Bag +Bag');
  });
});

describe('closing a view', () => {
  test('a view can refuse to close when the player taps outside', () => {
    const bag = view('Bag', $_VIEW1);
    const shown = views.f_show<Screen>(bag) as Screen;
    shown.refuses = true;
    // With these arguments the view's own `f_hide` receives a true flag and may answer false.
    views.f_hide(bag, true, true);
    expect(open()).toBe('Bag');
  });

  test('a view that calls `f_hide` again while it closes is closed only once', () => {
    const bag = view('Bag', $_VIEW1);
    const shown = views.f_show<Screen>(bag) as Screen;
    // The second call arrives while the first is still removing the view. A single "-Bag" shows
    // that it was ignored.
    vi.spyOn(shown, 'f_onRemoveFromStage').mockImplementation(() => views.f_hide(bag));
    views.f_hide(bag);
    expect([open(), takeLog()]).toEqual(['', '+Bag -Bag']);
  });

  test('`f_checkHide(view, opener)` does not close `view` if a third view has opened it', () => {
    const bar = view('Bar', $_OTHER_VIEW);
    const bag = view('Bag', $_VIEW1);
    // 99 is the number of no registered view, so the opener differs from Bag and the check leaves
    // Bar open.
    const shown = Object.assign(views.f_show<Screen>(bar) as Screen, { $_fromId: 99 });
    views.f_checkHide(bar, bag);
    expect(open()).toBe('Bar');
    shown.$_fromId = bag;
    // `f_hideAll` also keeps the views that a kept view has opened.
    views.f_hideAll([bag]);
    expect(open()).toBe('Bar');
    views.f_checkHide(bar, bag);
    expect(open()).toBe('');
  });
});

describe('the dark backdrop', () => {
  const backdrop = () => views.$_modal.f_layers[0];
  // Undefined if the backdrop is not displayed.
  const layer = () => backdrop().parent?.name;

  test('it is always directly below the topmost modal view', () => {
    const panel = view('Panel', $_VIEW1, 0, ModalType_T.$_PANEL);
    const tip = view('Tip', $_VIEW2, 0, ModalType_T.$_TIP);
    const other = view('Other', $_VIEW2, 0, ModalType_T.$_PANEL);
    // A view without its own entry gets the alpha 0.7, which must also return once this one has
    // closed.
    views.$_modalAlpha.set(tip, 0.4);
    const seen: unknown[] = [];
    const look = () => seen.push([layer(), views.$_modalViewID, backdrop().alpha]);
    // Other opens last, but Tip has the higher modal type, so the backdrop belongs to Tip until it
    // closes.
    for (const id of [panel, tip, other]) views.f_show(id);
    look();
    // Closing Tip passes the backdrop to Other, the later of the two panels, and then to Panel.
    // After the last one it is removed and the number is 0.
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

  test('it is below a tip that opens above another modal view', () => {
    const window = view('Window', $_VIEW2, 0, ModalType_T.$_TIP_0);
    const tip = view('Tip', $_VIEW2, 0, ModalType_T.$_ALERT1);
    // By its type this view belongs on the alert layer, below Window. Being in `$_tips` lifts it
    // to the layer of the modal view that is already open.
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
    // With no other modal view open, the same tip uses the alert layer of its own type.
    views.f_show(tip);
    look();
    expect(seen).toEqual([
      ['UI_TIP_MODE_0', tip, LayerSubIndex_T.$_UI_TIP_0],
      ['UI_TIP_MODE_0', window, undefined],
      ['UI_ALERT_MODE', tip, LayerSubIndex_T.$_UI_ALERT],
    ]);
  });

  test('it is below the latest of several views with the same modal type', () => {
    const [first, second] = ['First', 'Second'].map((name) => view(name, $_VIEW2, 0, ModalType_T.$_PANEL));
    // Opening First again while it is open makes it the latest, so it takes the backdrop back from
    // Second.
    for (const id of [first, second, first]) views.f_show(id);
    expect(views.$_modalViewID).toBe(first);
  });

  test('a tap on it closes the view above it', () => {
    const bag = view('Bag', $_VIEW1);
    const tip = view('Tip', $_VIEW1, 0, ModalType_T.$_ALERT1);
    views.f_show(bag);
    // Opened with `$_GOTO`, so Bag closes and is remembered. That it is open at the end shows that
    // a tap on the backdrop also goes back.
    const shown = views.f_show<Screen>(tip, null, $_GOTO) as Screen;
    const tapBeside = () => {
      stage.input.begin(0, 360, 1200);
      stage.input.end(0, 360, 1200);
    };
    frames(1);
    // This tap follows so soon that it could belong to a double tap that opened the view. It is ignored.
    tapBeside();
    expect(open()).toBe('Tip');
    frames(10);
    // The tap now reaches the backdrop, but the view itself may still refuse.
    shown.refuses = true;
    tapBeside();
    expect(open()).toBe('Tip');
    shown.refuses = false;
    const name = Object.assign(new TextField(), { type: 'input', width: 200, height: 40, touchEnabled: true });
    shown.addChild(name);
    name.setFocus();
    tapBeside();
    // While a text field has the focus, a tap beside the view only takes the focus away. Closing
    // needs another tap.
    expect([name.focused, open()]).toEqual([false, 'Tip']);
    frames(10);
    tapBeside();
    expect(open()).toBe('Bag');
  });
});

describe('a view with preloaded files', () => {
  /** Functions that finish the latest batch of files, or make one of its files fail. */
  let batch: { done(): void; fail(): void } | undefined;
  // One empty entry is enough: the loader is replaced below, and only the length of the list
  // decides whether there is something to load.
  const paths = [{}] as PathInfo_T[];
  const spinner = () => Manager_T.$_layer.f_getUI(LayerSubIndex_T.$_UI_LOADING).numChildren > 0;

  beforeEach(() => {
    batch = undefined;
    // The indices follow the call in `PreloadPanelItem`: 3 and 4 are the completion function and
    // its owner, 7 and 8 the error function and its owner. Nothing finishes until a test calls
    // `done` or `fail`, so the loading state can be examined.
    Manager_T.$_loader.f_loadBatch = ((...a: unknown[]) => {
      const call = (f: unknown, target: unknown) => (f as () => void).call(target);
      batch = { done: () => call(a[3], a[4]), fail: () => call(a[7], a[8]) };
      return { f_persent: null };
    }) as never;
  });
  /** Registers a view with a file to preload. */
  const viewWithFile = (name: string) => {
    const id = view(name, $_VIEW1);
    // The second registration passes no class and only adds the files. The class from `view`
    // remains in use.
    views.f_registerView(id, null, ViewLevel_T.$_NONE, ModalType_T.$_NONE, 0, paths);
    return id;
  };

  test('is shown when the files have loaded', () => {
    const bag = viewWithFile('Bag');
    const made = views.f_show(bag, [1]);
    expect(takeLog()).toBe('');
    // A view counts as open from the moment it is requested, before its own `f_show` has run.
    expect(open()).toBe('Bag');
    expect(spinner()).toBe(true);
    // A second request during loading returns the same view, and its arguments are dropped: the
    // log below shows 1, not 2.
    expect(views.f_show(bag, [2])).toBe(made);
    batch?.done();
    expect([takeLog(), spinner()]).toEqual(['+Bag(1)', false]);
    views.f_hide(bag);
    // The files are not loaded a second time, so the view is shown at once.
    views.f_show(bag);
    expect(takeLog()).toBe('-Bag +Bag');
  });

  test('is not shown if it was closed while the files were loading', () => {
    const bag = viewWithFile('Bag');
    views.f_show(bag);
    views.f_hide(bag);
    // Closing the view leaves the spinner in place until the batch ends. The end of loading then
    // removes it without showing the view.
    expect(spinner()).toBe(true);
    batch?.done();
    expect(takeLog()).toBe('-Bag');
    expect(open()).toBe('');
    expect(spinner()).toBe(false);
  });

  test('is not reopened by going back if it was replaced while the files were loading', () => {
    const bag = view('Bag', $_VIEW1);
    const arena = viewWithFile('Arena');
    const hero = view('Hero', $_VIEW1);
    views.f_show(bag);
    views.f_show(arena, null, $_GOTO);
    views.f_show(hero, null, $_GOTO);
    views.f_hide(hero, true);
    // Arena was replaced before it was ever shown, so going back passes over it to Bag.
    expect(open()).toBe('Bag');
  });

  test('goes back to the view that was set with `f_addToFromArgs` while the files were loading', () => {
    const bag = view('Bag', $_VIEW1);
    const hero = view('Hero', $_VIEW1);
    // With `$_GOTO`, Hero would be the view to go back to, so that round shows that the later
    // setting wins.
    for (const type of [ViewOpenType_T.$_NONE, $_GOTO]) {
      const arena = viewWithFile(`Arena${type}`);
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

  test('is shown once if it was closed and opened again while the files were loading', () => {
    const bag = viewWithFile('Bag');
    views.f_show(bag, [1]);
    views.f_hide(bag);
    // Loading is still under way, so the view must appear once, with the arguments of the second
    // request.
    views.f_show(bag, [2]);
    expect(spinner()).toBe(true);
    batch?.done();
    expect([takeLog(), spinner()]).toEqual(['-Bag +Bag(2)', false]);
  });

  test('is shown even if a file fails to load, and the error is reported', () => {
    const bag = viewWithFile('Bag');
    const onReport = vi.fn();
    views.f_addLoadErroFun(onReport, null);
    views.f_show(bag);
    batch?.fail();
    // A second failure finds no completion function left, so the view is not shown again. The
    // error function is still called for each failure.
    batch?.fail();
    expect(takeLog()).toBe('+Bag');
    expect(spinner()).toBe(false);
    expect(onReport.mock.calls).toHaveLength(2);
  });

  test('loads the files from `$_preloadPathsFun` whenever it opens', () => {
    const war = view('War', $_VIEW1);
    views.$_preloadPathsFun = () => paths;
    views.f_show(war);
    // Changes nothing while the files are loading; the view later appears without these arguments.
    views.f_show(war, ['again']);
    expect(takeLog()).toBe('');
    batch?.done();
    // The view is open and shown now, so this call passes the arguments on without loading again.
    views.f_show(war, ['again']);
    expect(takeLog()).toBe('+War +War(again)');
    views.f_hide(war);
    views.f_show(war);
    // After closing, the next opening starts a new load. The log has no "+War" because that batch
    // has not finished.
    expect(takeLog()).toBe('-War');
  });
});

test('the queries for open views ignore scenes and toasts', () => {
  view('Toast', ViewLevel_T.$_NONE);
  view('Scene', $_SCENE);
  const bag = view('Bag', $_VIEW1);
  const item = view('Item', $_VIEW2, bag);
  const query = () => [views.f_anyViewID, views.f_firstViewID, views.f_topViewID];
  views.f_show(ids.Toast);
  views.f_show(ids.Scene);
  expect(query()).toEqual([undefined, undefined, undefined]);
  views.f_show(item);
  views.f_show(bag);
  // Item is requested both before and after Bag, and yet all three queries name Bag.
  views.f_show(item);
  expect(query()).toEqual([bag, bag, bag]);
  expect([ids.Toast, ids.Scene, item].map((v) => views.f_getViewLevelName(v))).toEqual(['NONE', 'SCENE', 'VIEW2']);
  // Bag is open, so the switch closes it. No first-level view remains, which leaves
  // `f_firstViewID` undefined while the other two queries find Item.
  views.f_switch(bag);
  expect(query()).toEqual([item, undefined, item]);
});
