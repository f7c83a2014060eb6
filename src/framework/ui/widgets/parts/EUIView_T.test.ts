import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Container, EventType, faults, group, type Label, label, skin, skinned, stage } from '../../../../engine';
import { BaseModel_T } from '../../../BaseModel_T';
import { EventFunManager } from '../../../EventFunManager';
import { events } from '../../../events';
import { InvalidationType_T } from '../../../InvalidationType_T';
import { LogType_T } from '../../../LogType_T';
import { Manager_T } from '../../../Manager_T';
import { serverEvents } from '../../../serverEvents';
import { View_T } from '../../layered/View_T';
import { frames, setUpScreen } from '../fixture';
import { EUIView_T } from './EUIView_T';

const { CHANGED } = events('CHANGED');
const { $_DATA, $_SIZE, $_INIT } = InvalidationType_T;
const RED = 1;
/** Number of frames that last longer than one second. */
const SECOND = 70;

const BagSkin = skin(
  {},
  { $_title: label({ text: '背包 <1>' }), $_count: label({}), $_layer: group({}, { $_inner: group({}) }) },
  { timelines: { open: [{ part: '$_layer', to: { x: 50 }, ms: 1000 }] } },
);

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
const taken = () => calls.splice(0).join(', ');

beforeEach(() => {
  setUpScreen();
  calls = [];
});

describe('initialising', () => {
  test('happens when the skin is complete and the view is on the stage, in any order', () => {
    const early = new Bag();
    expect(taken()).toBe('');
    stage.addChild(early);
    expect(taken()).toBe('config, listen');
    const late = stage.addChild(new Container());
    const bag = new Bag();
    late.addChild(bag);
    expect(taken()).toBe('config, listen');
    late.removeChild(bag);
    late.addChild(bag);
    expect(taken()).toBe('');
  });

  test('earlier changes are drawn in the next frame', () => {
    const bag = new Bag();
    bag.f_invalidate($_DATA);
    stage.addChild(bag);
    expect(taken()).toBe('config, listen');
    frames(2);
    expect(taken()).toBe('draw $_INIT $_DATA');
  });

  test('a repaint requested before the skin is complete waits for it; a later one runs immediately', () => {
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
    taken();
  });

  test('combines the changes of a frame, and clears those made while drawing', () => {
    bag.f_invalidate($_DATA);
    bag.f_invalidate(RED);
    vi.spyOn(bag, 'f_draw').mockImplementationOnce(() => {
      taken();
      Bag.prototype.f_draw.call(bag);
      bag.f_invalidate($_SIZE);
    });
    frames(3);
    expect(taken()).toBe('draw $_DATA RED');
    expect([bag.f_isInvalid($_DATA), bag.f_isInvalid($_SIZE, RED)]).toEqual([false, false]);
  });

  test('is not repeated after an exception', () => {
    const report = vi.spyOn(faults, 'report').mockReturnValue();
    vi.spyOn(bag, 'f_draw').mockImplementation(() => {
      throw new Error('no data');
    });
    bag.f_invalidate($_DATA);
    frames(5);
    expect(report).toHaveBeenCalledOnce();
  });

  test('pauses while the view is off the stage, until the next change', () => {
    bag.f_invalidate($_DATA);
    bag.removeFromParent();
    frames(2);
    stage.addChild(bag);
    frames(2);
    expect(taken()).toBe('');
    bag.f_invalidate(RED);
    frames(1);
    expect(taken()).toBe('draw $_DATA RED');
  });
});

test('requests its data again at midnight, after a reconnection and when the state changes, until it closes', () => {
  let round = 1;
  const asked: string[] = [];
  class Ranks extends skinned(EUIView_T, BagSkin) {
    override f_configUI(): void {
      this.requestData(
        () => asked.push(`round ${round}`),
        () => round,
      );
    }
  }
  const ranks = stage.addChild(new Ranks());
  const since = (change: () => void) => {
    change();
    frames(SECOND);
    return asked.splice(0);
  };
  expect(since(() => {})).toEqual(['round 1']);
  expect(since(() => serverEvents.dayBegan())).toEqual(['round 1']);
  expect(since(() => serverEvents.connectionRestored())).toEqual(['round 1']);
  expect(since(() => round++)).toEqual(['round 2']);
  expect(since(() => {})).toEqual([]);
  ranks.f_dispose();
  expect(since(() => round++ && serverEvents.dayBegan())).toEqual([]);
});

test('one callback follows the size of the screen', () => {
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

test('layers of a component are added to their groups, the remaining ones to the view', () => {
  const bag = new Bag();
  const component = View_T.f_create(View_T);
  component.f_autoCreateLayer(3);
  bag.f_addViewChild(component, bag.$_layer, bag.$_inner);
  const [a, b, c] = component.f_layers;
  expect([a.parent, b.parent, c.parent, component.viewParent]).toEqual([bag.$_layer, bag.$_inner, bag, bag]);
  bag.f_addViewChildAt(component, 0, bag.$_layer);
  expect([a, b, c].map((l) => l.parent?.getChildIndex(l))).toEqual([0, 1, 2]);
});

describe('disposing', () => {
  test('removes all listeners, pending draws and running animations', () => {
    const model = new BaseModel_T();
    const heard = vi.fn();
    const bag = new Bag();
    stage.addChild(bag);
    bag.f_addE(stage, EventType.TOUCH_TAP, heard);
    bag.f_addE(model, CHANGED, heard);
    bag.f_addResize(heard);
    bag.f_invalidate($_DATA);
    const { open } = bag;
    open.play();
    taken();
    bag.f_dispose();
    stage.emit(EventType.TOUCH_TAP);
    EventFunManager.f_dispatchFun(model, CHANGED);
    Manager_T.$_stage.f_resize();
    frames(2);
    expect([heard.mock.calls, taken(), bag.parent, bag.hasListener(EventType.ADDED_TO_STAGE)]).toEqual([
      [],
      '',
      null,
      false,
    ]);
    expect(open.isPlaying).toBe(false);
  });

  test('is possible while the view is being created, which then neither listens nor draws', () => {
    const heard = vi.fn();
    class Empty extends Bag {
      override f_configUI(): void {
        this.f_invalidate($_DATA);
        this.f_dispose();
      }
      override f_addEvent(): void {
        this.f_addResize(heard);
      }
    }
    const bag = new Empty();
    bag.f_repaint();
    Manager_T.$_stage.f_resize();
    expect([taken(), heard.mock.calls]).toEqual(['draw', []]);
  });

  test('releases the parts of the skin and everything registered with own, and clears the members', () => {
    const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
    const gone = vi.fn();
    const part = () => ({ f_dispose: gone });
    class Shop extends Bag {
      declare one: object;
      declare more: object[];
      override f_configUI(): void {
        this.one = this.own(part());
        this.more = [this.own(part()), this.own(part())];
      }
    }
    const shop = new Shop();
    shop.skinName = BagSkin;
    stage.addChild(shop);
    shop.f_dispose();
    frames(2);
    expect([gone.mock.calls.length, shop.one, shop.more, shop.$_title]).toEqual([3, null, [], null]);
    expect(trace).not.toHaveBeenCalled();
  });

  test('logs members that were not released, in debug builds', () => {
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

test('texts that were not set by code are marked in debug builds', () => {
  const marked = () => {
    const bag = new Bag();
    return [bag.$_title, bag.$_count].map((l: Label) => l.text);
  };
  expect(marked()).toEqual(['$@背包 <1>', '']);
  Manager_T.$_log.$_marksSkinTexts = false;
  expect(marked()).toEqual(['背包 <1>', '']);
  Object.assign(Manager_T.$_log, { $_marksSkinTexts: true, $_isRelease: true });
  expect(marked()).toEqual(['背包 <1>', '']);
});
