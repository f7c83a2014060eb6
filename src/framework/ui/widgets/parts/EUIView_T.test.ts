import { beforeEach, describe, expect, test, vi } from 'vitest';
import {
  Container,
  EventType,
  faults,
  group,
  image,
  type Label,
  label,
  skin,
  skinned,
  stage,
} from '../../../../engine';
import { BaseModel_T } from '../../../BaseModel_T';
import { EventFunManager } from '../../../EventFunManager';
import { events } from '../../../events';
import { InvalidationType_T } from '../../../InvalidationType_T';
import { LogType_T } from '../../../LogType_T';
import { Manager_T } from '../../../Manager_T';
import { View_T } from '../../layered/View_T';
import { frames, setUpScreen, tap } from '../fixture';
import { Pic } from '../looks/Pic';
import type { EUIButton } from './EUIButton';
import { EUIView_T } from './EUIView_T';
import { tabName } from './tabName';

const { CHANGED } = events('CHANGED');
const { $_DATA, $_SIZE, $_INIT } = InvalidationType_T;
/** Invalidation flag that only the test view uses. */
const RED = 1;

const BagSkin = skin(
  {},
  { $_title: label({ text: '背包 <1>' }), $_count: label({}), $_layer: group({}, { $_inner: group({}) }) },
  { timelines: { open: [{ part: '$_layer', to: { x: 50 }, ms: 1000 }] } },
);

/** Calls of the methods of `Bag`. */
let calls: string[] = [];
class Bag extends skinned(EUIView_T, BagSkin) {
  override f_configUI(): void {
    calls.push('config');
  }
  override f_addEvent(): void {
    calls.push('listen');
  }
  override f_draw(): void {
    super.f_draw();
    const flags = { $_INIT, $_DATA, $_SIZE, RED };
    calls.push(
      `draw${Object.entries(flags)
        .filter(([, bit]) => this.f_isInvalid(bit))
        .map(([name]) => ` ${name}`)
        .join('')}`,
    );
  }
}
/** Returns the calls since the last `takeCalls()`. */
const takeCalls = () => calls.splice(0).join(', ');

beforeEach(() => {
  setUpScreen();
  calls = [];
});

describe('initialising', () => {
  test('runs once, as soon as the skin is complete and the view is on the stage', () => {
    const first = new Bag();
    expect(takeCalls()).toBe('');
    stage.addChild(first);
    expect(takeCalls()).toBe('config, listen');
    const container = stage.addChild(new Container());
    const second = new Bag();
    container.addChild(second);
    expect(takeCalls()).toBe('config, listen');
    container.removeChild(second);
    container.addChild(second);
    expect(takeCalls()).toBe('');
  });

  test('the first draw follows in the next frame and includes all earlier changes', () => {
    const bag = new Bag();
    bag.f_invalidate($_DATA);
    stage.addChild(bag);
    expect(takeCalls()).toBe('config, listen');
    frames(2);
    expect(takeCalls()).toBe('draw $_INIT $_DATA');
  });

  test('a repaint runs as soon as the skin is complete', () => {
    const view = new EUIView_T();
    const draw = vi.spyOn(view, 'f_draw');
    view.f_repaint();
    expect(draw).not.toHaveBeenCalled();
    view.skinName = BagSkin;
    expect(draw).toHaveBeenCalledOnce();
    view.f_repaint();
    expect(draw).toHaveBeenCalledTimes(2);
  });
});

describe('drawing', () => {
  let bag: Bag;
  beforeEach(() => {
    bag = new Bag();
    stage.addChild(bag);
    frames(1);
    takeCalls();
  });

  test('all changes of a frame are drawn together', () => {
    bag.f_invalidate($_DATA);
    bag.f_invalidate(RED);
    vi.spyOn(bag, 'f_draw').mockImplementationOnce(() => {
      takeCalls();
      Bag.prototype.f_draw.call(bag);
      // A change during a draw does not cause another draw.
      bag.f_invalidate($_SIZE);
    });
    frames(3);
    expect(takeCalls()).toBe('draw $_DATA RED');
    expect([bag.f_isInvalid($_DATA), bag.f_isInvalid($_SIZE, RED)]).toEqual([false, false]);
  });

  test('is not repeated after an error', () => {
    const report = vi.spyOn(faults, 'report').mockReturnValue();
    vi.spyOn(bag, 'f_draw').mockImplementation(() => {
      throw new Error('no data');
    });
    bag.f_invalidate($_DATA);
    frames(5);
    expect(report).toHaveBeenCalledOnce();
  });

  test('after a view returns to the stage, its old changes are not drawn until the next change', () => {
    bag.f_invalidate($_DATA);
    bag.removeFromParent();
    frames(2);
    stage.addChild(bag);
    frames(2);
    expect(takeCalls()).toBe('');
    bag.f_invalidate(RED);
    frames(1);
    expect(takeCalls()).toBe('draw $_DATA RED');
  });
});

test('only the latest callback for the screen size is called', () => {
  const bag = new Bag();
  const first = vi.fn();
  const second = vi.fn();
  bag.f_addResize(first);
  bag.f_addResize(second);
  Manager_T.$_stage.f_resize();
  bag.f_addResize(null);
  Manager_T.$_stage.f_resize();
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [[720, 1280]]]);
});

test('f_addViewChild adds each layer to the group with the same index, or to the view if there is none', () => {
  const bag = new Bag();
  const component = View_T.f_create(View_T);
  component.f_autoCreateLayer(3);
  bag.f_addViewChild(component, bag.$_layer, bag.$_inner);
  const [a, b, c] = component.f_layers;
  expect(a.parent).toEqual(bag.$_layer);
  expect(b.parent).toEqual(bag.$_inner);
  expect(c.parent).toEqual(bag);
  expect(component.viewParent).toEqual(bag);
  bag.f_addViewChildAt(component, 0, bag.$_layer);
  expect([a, b, c].map((l) => l.parent?.getChildIndex(l))).toEqual([0, 1, 2]);
});

test('tabRow selects a tab after a tap, and changes its pictures', () => {
  const size = { width: 80, height: 50 };
  const TabsSkin = skin(
    {},
    {
      $_tab1: image(Pic.TAB, size),
      $_tab2: image(Pic.TAB, { ...size, x: 100 }),
      $_name1: tabName('one_png', 'one_chosen_png', { x: 0, y: 0 }),
      $_name2: tabName('two_png', 'two_chosen_png', { x: 100, y: 0 }),
    },
  );
  const selected: (number | undefined)[] = [];
  class Tabs extends skinned(EUIView_T, TabsSkin) {
    override f_configUI(): void {
      const select = (tab: EUIButton | undefined) => selected.push(tab?.$_id);
      this.tabRow(select, [7, this.$_tab1, this.$_name1], [8, this.$_tab2, this.$_name2]).f_selectId = 7;
    }
  }
  const view = stage.addChild(new Tabs());
  const pictures = () => [view.$_tab1, view.$_name1, view.$_tab2, view.$_name2].map(({ source }) => source);
  expect(pictures()).toEqual([Pic.TAB_CHOSEN, 'one_chosen_png', Pic.TAB, 'two_png']);
  frames(2);
  tap(view.$_tab2);
  expect(pictures()).toEqual([Pic.TAB, 'one_png', Pic.TAB_CHOSEN, 'two_chosen_png']);
  expect(selected).toEqual([7, 8]);
});

describe('disposing', () => {
  test('stops all events, draws and animations of the view', () => {
    const model = new BaseModel_T();
    const listener = vi.fn();
    const bag = new Bag();
    stage.addChild(bag);
    bag.f_addE(stage, EventType.TOUCH_TAP, listener);
    bag.f_addE(model, CHANGED, listener);
    bag.f_addResize(listener);
    bag.f_invalidate($_DATA);
    const { open } = bag;
    open.play();
    takeCalls();
    bag.f_dispose();
    stage.emit(EventType.TOUCH_TAP);
    EventFunManager.f_dispatchFun(model, CHANGED);
    Manager_T.$_stage.f_resize();
    frames(2);
    expect(listener.mock.calls).toEqual([]);
    expect(takeCalls()).toBe('');
    expect(bag.parent).toBeNull();
    expect(bag.hasListener(EventType.ADDED_TO_STAGE)).toBe(false);
    expect(open.isPlaying).toBe(false);
  });

  test('is possible in `f_configUI`', () => {
    const listener = vi.fn();
    class Empty extends Bag {
      override f_configUI(): void {
        this.f_invalidate($_DATA);
        this.f_dispose();
      }
      override f_addEvent(): void {
        this.f_addResize(listener);
      }
    }
    const bag = new Empty();
    bag.f_repaint();
    Manager_T.$_stage.f_resize();
    expect([takeCalls(), listener.mock.calls]).toEqual(['draw', []]);
  });

  test('disposes everything that was registered with `own`', () => {
    const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
    const dispose = vi.fn();
    const part = () => ({ f_dispose: dispose });
    class Shop extends Bag {
      declare single: object;
      declare list: object[];
      override f_configUI(): void {
        this.single = this.own(part());
        this.list = [this.own(part()), this.own(part())];
      }
    }
    const shop = new Shop();
    shop.skinName = BagSkin;
    stage.addChild(shop);
    shop.f_dispose();
    frames(2);
    expect(dispose.mock.calls).toHaveLength(3);
    expect(shop.single).toBeNull();
    expect(shop.list).toEqual([]);
    expect(shop.$_title).toBeNull();
    expect(trace).not.toHaveBeenCalled();
  });

  test('in debug builds, logs members that were not released', () => {
    const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
    const kept = { $_model: new BaseModel_T(), $_list: [{ f_dispose() {} }], $_none: [], $_number: 5 };
    Object.assign(new Bag(), kept).f_dispose();
    frames(2);
    expect(trace.mock.calls).toEqual(
      ['$_model', '$_list'].map((name) => [LogType_T.$_ERROR, '类:', 'Bag', '的变量', name, '没有释放或移除引用']),
    );
    trace.mockClear();
    Manager_T.$_log.$_isRelease = true;
    Object.assign(new Bag(), kept).f_dispose();
    frames(2);
    expect(trace).not.toHaveBeenCalled();
  });
});

test('texts of skins are marked in debug builds', () => {
  const skinTexts = () => {
    const bag = new Bag();
    return [bag.$_title, bag.$_count].map((l: Label) => l.text);
  };
  expect(skinTexts()).toEqual(['$@背包 <1>', '']);
  Manager_T.$_log.$_marksSkinTexts = false;
  expect(skinTexts()).toEqual(['背包 <1>', '']);
  Object.assign(Manager_T.$_log, { $_marksSkinTexts: true, $_isRelease: true });
  expect(skinTexts()).toEqual(['背包 <1>', '']);
});
