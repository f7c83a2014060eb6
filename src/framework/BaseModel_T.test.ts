/*
 * Checks how models collect changes, draw after a delay, reset and receive lifecycle calls, and
 * how controls are told about a login. `Shop` records `$_invalid` at each draw, so the tests see
 * both how often it was drawn and with which bits. The tests let time pass with `frames`, and a
 * stubbed `faults.report` shows that an exception was caught.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { SocketManager_T } from '../core/net/SocketManager_T';
import { faults } from '../engine';
import { BaseControl_T } from './BaseControl_T';
import { BaseModel_T } from './BaseModel_T';
import { frames, setUpBasics } from './fixture';
import { InvalidationType_T } from './InvalidationType_T';
import { Manager_T } from './Manager_T';

class Shop extends BaseModel_T {
  /**
   * `declare` creates no field. `f_init` already runs inside the super constructor, so a real
   * field could overwrite `goods` afterwards. `draws` is initialized after that constructor, and a
   * reset does not empty it.
   */
  declare goods: number[];
  draws: number[] = [];
  override f_init() {
    this.goods = [1];
  }
  override f_draw() {
    this.draws.push(this.$_invalid);
  }
}

const fail = () => {
  throw new Error('broken');
};

beforeEach(setUpBasics);

test('f_draw of a model runs once, 300 ms after the first change', () => {
  const shop = new Shop();
  shop.f_invalidate(1);
  frames(1, 250);
  // The second change does not restart the delay: 250 + 50 = 300 ms. The bits combine to 1 | 2 =
  // 3.
  shop.f_invalidate(2);
  frames(1, 50);
  expect(shop.draws).toEqual([3]);
  shop.f_invalidate(4);
  frames(1, 299);
  expect(shop.draws).toEqual([3]);
  // A direct repaint draws at once and removes the pending call, so the later frames add no
  // further draw.
  shop.f_repaint();
  frames(2, 300);
  expect(shop.draws).toEqual([3, 4]);
});

test('f_isInvalid returns true if all bits of one of its arguments are set', () => {
  const shop = new Shop();
  shop.f_invalidate(1);
  expect([shop.f_isInvalid(3), shop.f_isInvalid(3, 1)]).toEqual([false, true]);
  // `$_ALL` only sets the bits of `InvalidationType_T`. It does not set lower bits such as 2, which each class defines
  // itself.
  shop.f_invalidate(InvalidationType_T.$_ALL);
  expect([shop.f_isInvalid(2), shop.f_isInvalid(InvalidationType_T.$_DATA)]).toEqual([false, true]);
});

test('a reset restores the initial state of every model, even if one of them throws', () => {
  faults.report = vi.fn();
  const broken = new Shop();
  const shop = new Shop();
  expect(shop.goods).toEqual([1]);
  shop.goods.push(2);
  // `broken` was constructed first, so its exception comes before the reset of `shop`.
  broken.f_init = fail;
  BaseModel_T.f_reset();
  expect(shop.goods).toEqual([1]);
  expect(faults.report).toHaveBeenCalledExactlyOnceWith('Shop fail', new Error('broken'));
});

test('a reset cancels pending calls of f_draw', () => {
  const shop = new Shop();
  shop.f_invalidate(1);
  BaseModel_T.f_reset();
  frames(2, 300);
  expect(shop.draws).toEqual([]);
});

test('a lifecycle method is called on every model, even if one of them throws', () => {
  faults.report = vi.fn();
  const broken = new Shop();
  const shop = new Shop();
  broken.f_newLevel = fail;
  const newLevel = vi.spyOn(shop, 'f_newLevel');
  BaseModel_T.notifyAll('f_newLevel', 3, 4);
  expect(newLevel).toHaveBeenCalledExactlyOnceWith(3, 4);
});

test('after a new day, all red dots of a model are updated, not only those of changed data', () => {
  const shop = new Shop();
  const asked: boolean[] = [];
  BaseModel_T.$_onDrawn = (model) => model === shop && asked.push(shop.f_isInvalid(4));
  shop.f_invalidate(1);
  frames(1, 300);
  // `f_draw` still sees 0 after this, because `f_repaint` sets all bits only between `f_draw` and
  // `$_onDrawn`. They are cleared again, so the next change leaves bit 4 unset.
  BaseModel_T.notifyAll('f_newDay');
  frames(1, 300);
  shop.f_invalidate(1);
  frames(1, 300);
  BaseModel_T.$_onDrawn = undefined;
  expect(asked).toEqual([false, true, false]);
  expect(shop.draws).toEqual([1, 0, 1]);
});

test('all controls are told about the login in order, even if one of them throws', () => {
  const seen: unknown[] = [];
  Manager_T.$_socket = {
    // Registrations are recorded as numbers and sent commands as text, so one list shows the order
    // of both.
    f_addCMD: (id: number) => seen.push(id),
    f_getCMD: (id: number) => ({ f_send: () => seen.push(`send ${id}`) }),
  } as unknown as SocketManager_T;
  class Arena extends BaseControl_T {
    override f_initCMD() {
      this.f_addCMD(1, Object as never);
    }
    override f_onLogin() {
      this.f_send(1);
    }
  }
  new Arena();
  new BaseControl_T().f_onLogin = fail;
  new (class extends BaseControl_T {
    override f_onLogin() {
      seen.push('last');
    }
  })();
  faults.report = vi.fn();
  BaseControl_T.f_onLogin();
  expect(seen).toEqual([1, 'send 1', 'last']);
  expect(faults.report).toHaveBeenCalledExactlyOnceWith('BaseControl_T fail', new Error('broken'));
});
