import { beforeEach, describe, expect, test, vi } from 'vitest';
import { EventType, Image, stage } from '../../../../engine';
import { endLongPresses } from '../../../longPresses';
import { Manager_T } from '../../../Manager_T';
import { frames, lift, press, setUpScreen, tap } from '../fixture';
import { AlignType_T } from '../looks/AlignType_T';
import { DisplayLongClick_T } from './DisplayLongClick_T';
import { EUIBtnGroup } from './EUIBtnGroup';
import { EUIButton } from './EUIButton';

/** Creates a row of images of 100 × 40. */
function parts(count: number): Image[] {
  return Array.from({ length: count }, (_, i) => {
    const o = stage.addChild(new Image());
    return Object.assign(o, { x: 10 + i * 126, y: 200, width: 100, height: 40 });
  });
}
const cover = { width: 720, height: 1280, touchEnabled: true };
const places = (...objects: Image[]) => objects.map((o) => [o.x, o.y]);

beforeEach(setUpScreen);

describe('a button', () => {
  let back: Image;
  let text: Image;
  let red: Image;
  let button: EUIButton;
  const clicked = vi.fn();
  const held = vi.fn();

  beforeEach(() => {
    [back, text, red] = parts(3);
    button = Manager_T.$_pool.f_create(EUIButton);
    button.f_initialize(back, text);
    button.f___click((_e, b) => clicked(b.$_id), null);
    clicked.mockReset();
    held.mockReset();
  });

  test('shifts its parts while it is pressed and reports a click when it is released', () => {
    button.$_id = 7;
    button.f_redImg = red;
    button.f_setDisplayOffset(1, 0, 7);
    press(back);
    expect(places(back, text, red)).toEqual([
      [11, 201],
      [136, 207],
      [262, 200],
    ]);
    lift(back);
    expect(places(back, text)).toEqual([
      [10, 200],
      [136, 200],
    ]);
    expect(clicked.mock.calls).toEqual([[7]]);
    expect(Manager_T.$_sound.f_playEffectSound).toHaveBeenCalledWith(
      expect.objectContaining({ $_key: 'sound/btn_click.mp3' }),
    );
  });

  test('does not report a click when the finger leaves it or when it is disabled', () => {
    press(back);
    lift(red);
    button.f_setEnable(false);
    tap(back);
    expect([clicked.mock.calls, places(back)]).toEqual([[], [[10, 200]]]);
  });

  test('a second finger neither moves its parts nor causes a second click', () => {
    press(back, 0);
    press(back, 1);
    lift(back, 0);
    lift(back, 1);
    expect([places(back, text), clicked.mock.calls.length]).toEqual([
      [
        [10, 200],
        [136, 200],
      ],
      1,
    ]);
  });

  test('restores its parts if it leaves the stage while pressed', () => {
    press(back);
    stage.removeChild(back);
    stage.input.end(0, 0, 0);
    stage.addChild(back);
    tap(back);
    expect([places(back, text), clicked.mock.calls.length]).toEqual([
      [
        [10, 200],
        [136, 200],
      ],
      1,
    ]);
  });

  test('keeps the positions that the screen sets while it is pressed', () => {
    press(back);
    text.x = 150;
    lift(back);
    expect(places(back, text)).toEqual([
      [10, 200],
      [150, 200],
    ]);
  });

  test('moves all parts together, pressed or not', () => {
    button.f_redImg = red;
    button.f_moveTo(100, 300);
    const moved = [
      [100, 300],
      [226, 300],
      [352, 300],
    ];
    expect(places(back, text, red)).toEqual(moved);
    press(back);
    button.f_moveTo(0, 0);
    lift(back);
    button.f_closeOffset = true;
    button.f_moveTo(100, 300);
    press(back);
    expect(places(back, text, red)).toEqual(moved);
  });

  test('applies its styles by state', () => {
    button.f_setStyle(0, 'source', 'plain', 'chosen');
    button.f_setDownStyle(1, 'source', 'up', 'down');
    const looks = () => [back.source, text.source];
    button.f_selected = false;
    const seen = [looks()];
    press(back);
    seen.push(looks());
    lift(back);
    button.f_selected = true;
    seen.push(looks());
    expect(seen).toEqual([
      ['plain', 'up'],
      ['plain', 'down'],
      ['chosen', null],
    ]);
  });

  test('reports a long press at decreasing intervals and no click afterwards', () => {
    const at: number[] = [];
    button.f___longClick((_b, finished, stopped, count) => at.push(count ?? (finished ? -1 : 0), +stopped), null);
    press(back);
    frames(24, 25);
    expect(at).toEqual([1, 0]);
    frames(22, 25);
    expect(at.filter((_, i) => i % 2 === 0)).toEqual([1, 2, 3, 4, 5, 6, 7]);
    lift(back);
    frames(10, 25);
    expect([at.length, clicked.mock.calls]).toEqual([14, []]);
    tap(back);
    expect(clicked).toHaveBeenCalledOnce();
  });

  test('reports the end of a long press once, when the finger leaves or code stops it', () => {
    button.$_longSpeed = 200;
    button.f___longClick(held, null);
    press(back);
    frames(6, 100);
    lift(red);
    frames(4, 100);
    expect(held.mock.calls).toEqual([
      [button, false, false, 1],
      [button, true, false],
    ]);
    held.mockReset();
    held.mockImplementation((b: EUIButton, finished: boolean, _stopped: boolean, count?: number) => {
      if (!finished && count === 2) b.f_stopLongClick();
    });
    press(back);
    frames(20, 100);
    expect(held.mock.calls).toEqual([
      [button, false, false, 1],
      [button, false, false, 2],
      [button, true, true],
    ]);
    expect(places(back)).toEqual([[10, 200]]);
  });

  test.each([
    ['the finger is lifted', () => lift(back)],
    ['the system cancels the touch', () => stage.input.cancel(0)],
    ['a view opens above it', () => void stage.addChild(Object.assign(new Image(), { ...cover }))],
    ['its screen closes', () => back.removeFromParent()],
    ['the player leaves the page', () => void stage.emit(EventType.PAUSE)],
    ['the server refuses a request', endLongPresses],
  ])('a long press ends when %s', (_what, end) => {
    let steps = 0;
    button.f___longClick((_b, finished) => {
      if (!finished) steps++;
    }, null);
    press(back);
    frames(30);
    const before = steps;
    end();
    frames(30);
    expect([before > 1, steps]).toEqual([true, before]);
  });

  test('accepts presses on its label, and none after it has been released', () => {
    button.f_exClickDisplay = red;
    tap(red);
    expect(clicked).toHaveBeenCalledOnce();
    press(back);
    button.f_pool();
    lift(back);
    tap(red);
    frames(30);
    expect([clicked.mock.calls.length, places(back)]).toEqual([1, [[10, 200]]]);
  });
});

describe('a group of tabs', () => {
  let group3: EUIBtnGroup;
  let backs: Image[];
  const log: string[] = [];
  const taken = () => log.splice(0).join(' ');
  beforeEach(() => {
    backs = parts(3);
    const buttons = backs.map((back, i) => {
      const b = Manager_T.$_pool.f_create(EUIButton);
      b.f_initialize(back);
      b.$_id = i + 1;
      return b;
    });
    group3 = Manager_T.$_pool.f_create(EUIBtnGroup);
    group3.f_initialize(...buttons);
    group3.f___click((b) => log.push(`${b.$_id}${b.f_selected ? 'on' : 'off'}`), null);
    group3.f___afterSelected((b) => log.push(`after ${b?.$_id}`), null);
    group3.f___repeatedSelected((b) => log.push(`again ${b.$_id}`), null);
    group3.f_selectId = 1;
    taken();
  });

  test('has one selected tab', () => {
    tap(backs[1]);
    tap(backs[1]);
    expect([taken(), group3.f_selectId]).toEqual(['1off 2on after 2 again 2', 2]);
    group3.f_selectId = 2;
    group3.f_selectId = 99;
    expect([taken(), group3.f_selectId, group3.f_getSelected()]).toEqual([
      'after 2 2off after undefined',
      -1,
      undefined,
    ]);
  });

  test('asks before a selection, and tells whether it was a tap', () => {
    const asked = vi.fn(() => false);
    group3.f___beforeSelected((b, fromTap) => asked.apply(null, [b.$_id, fromTap] as never), null);
    tap(backs[2]);
    group3.f_selectId = 2;
    expect([asked.mock.calls, taken(), group3.f_selectId]).toEqual([
      [
        [3, true],
        [2, false],
      ],
      '',
      1,
    ]);
  });

  test('closes the gap of a hidden tab, aligned to the right or to the left', () => {
    group3.f_initAlign(715, 50, 126);
    group3.f_switchTabHide(2, true);
    expect(backs.map((b) => b.x)).toEqual([337, 463, 589]);
    group3.f_switchTabHide(2, false);
    expect(places(backs[0], backs[2])).toEqual([
      [463, 50],
      [589, 50],
    ]);
    group3.f_initAlign(10, 50, 126, AlignType_T.$_LEFT);
    group3.f_switchTabHide(2, true);
    expect(backs.map((b) => b.x)).toEqual([10, 136, 262]);
  });
});

test('any display object can report taps and long presses', () => {
  const [o] = parts(1);
  const tapped = vi.fn();
  const held = vi.fn();
  const touches = Manager_T.$_pool.f_create(DisplayLongClick_T);
  touches.f_display = o;
  touches.f_click((_e, arg) => tapped(arg), null, 'skill');
  touches.f_setLongClickCB(held, null, 'tip');
  tap(o);
  expect([tapped.mock.calls, held.mock.calls]).toEqual([[['skill']], []]);
  frames(3, 100);
  expect(held.mock.calls).toEqual([['tip', true]]);
  held.mockClear();
  press(o);
  frames(9, 100);
  frames(3, 30);
  lift(o);
  frames(2, 30);
  expect(held.mock.calls.map(([, finished]) => finished)).toEqual([false, false, false, false, false, false, true]);
  touches.f_pool();
  tap(o);
  expect(tapped).toHaveBeenCalledOnce();
});
