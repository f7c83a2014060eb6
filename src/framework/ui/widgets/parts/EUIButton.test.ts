import { beforeEach, describe, expect, test, vi } from 'vitest';
import { EventType, Image, stage } from '../../../../engine';
import { endLongPresses } from '../../../longPresses';
import { Manager_T } from '../../../Manager_T';
import { frames, lift, press, setUpScreen, tap } from '../fixture';
import { AlignType_T } from '../looks/AlignType_T';
import { DisplayLongClick_T } from './DisplayLongClick_T';
import { EUIBtnGroup } from './EUIBtnGroup';
import { EUIButton } from './EUIButton';

/** Adds a row of images to the stage, 100 × 40 each. */
function createImages(count: number): Image[] {
  return Array.from({ length: count }, (_, i) => {
    const o = stage.addChild(new Image());
    return Object.assign(o, { x: 10 + i * 126, y: 200, width: 100, height: 40 });
  });
}
const positions = (...objects: Image[]) => objects.map((o) => [o.x, o.y]);

beforeEach(setUpScreen);

describe('a button', () => {
  let back: Image;
  let text: Image;
  let red: Image;
  let button: EUIButton;
  const onClick = vi.fn();
  const onLongClick = vi.fn();

  beforeEach(() => {
    [back, text, red] = createImages(3);
    button = Manager_T.$_pool.f_create(EUIButton);
    button.f_initialize(back, text);
    button.f___click((_e, b) => onClick(b.$_id), null);
    onClick.mockReset();
    onLongClick.mockReset();
  });

  test('moves its parts while it is pressed, and reports a click when the finger is lifted', () => {
    button.$_id = 7;
    button.f_redImg = red;
    button.f_setDisplayOffset(1, 0, 7);
    press(back);
    expect(positions(back, text, red)).toEqual([
      [11, 201],
      [136, 207],
      [262, 200],
    ]);
    lift(back);
    expect(positions(back, text)).toEqual([
      [10, 200],
      [136, 200],
    ]);
    expect(onClick.mock.calls).toEqual([[7]]);
    expect(Manager_T.$_sound.f_playEffectSound).toHaveBeenCalledWith(
      expect.objectContaining({ $_key: 'sound/btn_click.mp3' }),
    );
  });

  test('reports no click if the finger is lifted elsewhere or the button is disabled', () => {
    press(back);
    lift(red);
    button.f_setEnable(false);
    tap(back);
    expect([onClick.mock.calls, positions(back)]).toEqual([[], [[10, 200]]]);
  });

  test('reports one click if the player uses two fingers', () => {
    press(back, 0);
    press(back, 1);
    lift(back, 0);
    lift(back, 1);
    expect([positions(back, text), onClick.mock.calls.length]).toEqual([
      [
        [10, 200],
        [136, 200],
      ],
      1,
    ]);
  });

  test('moves its parts back if it is removed from the stage while it is pressed', () => {
    press(back);
    stage.removeChild(back);
    stage.input.end(0, 0, 0);
    stage.addChild(back);
    tap(back);
    expect([positions(back, text), onClick.mock.calls.length]).toEqual([
      [
        [10, 200],
        [136, 200],
      ],
      1,
    ]);
  });

  test('keeps the position of a part that the view moves while the button is pressed', () => {
    press(back);
    text.x = 150;
    lift(back);
    expect(positions(back, text)).toEqual([
      [10, 200],
      [150, 200],
    ]);
  });

  test('`f_moveTo` moves all parts together', () => {
    button.f_redImg = red;
    button.f_moveTo(100, 300);
    const moved = [
      [100, 300],
      [226, 300],
      [352, 300],
    ];
    expect(positions(back, text, red)).toEqual(moved);
    press(back);
    button.f_moveTo(0, 0);
    lift(back);
    button.f_closeOffset = true;
    button.f_moveTo(100, 300);
    press(back);
    expect(positions(back, text, red)).toEqual(moved);
  });

  test('applies the styles for its state', () => {
    button.f_setStyle(0, 'source', 'plain', 'chosen');
    button.f_setDownStyle(1, 'source', 'up', 'down');
    const sources = () => [back.source, text.source];
    button.f_selected = false;
    const seen = [sources()];
    press(back);
    seen.push(sources());
    lift(back);
    button.f_selected = true;
    seen.push(sources());
    expect(seen).toEqual([
      ['plain', 'up'],
      ['plain', 'down'],
      ['chosen', null],
    ]);
  });

  test('reports a long press at decreasing intervals instead of a click', () => {
    /** Two numbers for each call of the callback: `count` (-1 when the press has ended), then `stopped` as 0 or 1. */
    const reports: number[] = [];
    button.f___longClick((_b, finished, stopped, count) => reports.push(count ?? (finished ? -1 : 0), +stopped), null);
    press(back);
    frames(24, 25);
    expect(reports).toEqual([1, 0]);
    frames(22, 25);
    expect(reports.filter((_, i) => i % 2 === 0)).toEqual([1, 2, 3, 4, 5, 6, 7]);
    lift(back);
    frames(10, 25);
    expect([reports.length, onClick.mock.calls]).toEqual([14, []]);
    tap(back);
    expect(onClick).toHaveBeenCalledOnce();
  });

  test('reports once that a long press has ended, unless the finger is lifted on the button', () => {
    button.$_longSpeed = 200;
    button.f___longClick(onLongClick, null);
    press(back);
    frames(6, 100);
    lift(red);
    frames(4, 100);
    expect(onLongClick.mock.calls).toEqual([
      [button, false, false, 1],
      [button, true, false],
    ]);
    onLongClick.mockReset();
    onLongClick.mockImplementation((b: EUIButton, finished: boolean, _stopped: boolean, count?: number) => {
      if (!finished && count === 2) b.f_stopLongClick();
    });
    press(back);
    frames(20, 100);
    expect(onLongClick.mock.calls).toEqual([
      [button, false, false, 1],
      [button, false, false, 2],
      [button, true, true],
    ]);
    expect(positions(back)).toEqual([[10, 200]]);
  });

  test.each([
    ['the finger is lifted', () => lift(back)],
    ['the system cancels the touch', () => stage.input.cancel(0)],
    ['the player leaves the page', () => void stage.emit(EventType.PAUSE)],
    ['the server refuses a request', endLongPresses],
  ])('a long press ends when %s', (_case, end) => {
    let reportCount = 0;
    button.f___longClick((_b, finished) => {
      if (!finished) reportCount++;
    }, null);
    press(back);
    frames(30);
    const countBefore = reportCount;
    end();
    frames(30);
    expect([countBefore > 1, reportCount]).toEqual([true, countBefore]);
  });

  test('reports clicks until it is returned to the pool', () => {
    button.f_exClickDisplay = red;
    tap(red);
    expect(onClick).toHaveBeenCalledOnce();
    press(back);
    button.f_pool();
    lift(back);
    tap(red);
    frames(30);
    expect([onClick.mock.calls.length, positions(back)]).toEqual([1, [[10, 200]]]);
  });
});

describe('a group of tabs', () => {
  let tabs: EUIBtnGroup;
  let backs: Image[];
  /** Calls of the callbacks. */
  const log: string[] = [];
  /** Returns the calls since the last `takeLog()`. */
  const takeLog = () => log.splice(0).join(' ');
  beforeEach(() => {
    backs = createImages(3);
    const buttons = backs.map((back, i) => {
      const b = Manager_T.$_pool.f_create(EUIButton);
      b.f_initialize(back);
      b.$_id = i + 1;
      return b;
    });
    tabs = Manager_T.$_pool.f_create(EUIBtnGroup);
    tabs.f_initialize(...buttons);
    tabs.f___click((b) => log.push(`${b.$_id}${b.f_selected ? 'on' : 'off'}`), null);
    tabs.f___afterSelected((b) => log.push(`after ${b?.$_id}`), null);
    tabs.f___repeatedSelected((b) => log.push(`again ${b.$_id}`), null);
    tabs.f_selectId = 1;
    takeLog();
  });

  test('deselects the previous tab when another one is selected', () => {
    tap(backs[1]);
    tap(backs[1]);
    expect([takeLog(), tabs.f_selectId]).toEqual(['1off 2on after 2 again 2', 2]);
    tabs.f_selectId = 2;
    tabs.f_selectId = 99;
    expect(takeLog()).toBe('after 2 2off after undefined');
    expect(tabs.f_selectId).toBe(-1);
    expect(tabs.f_getSelected()).toBeUndefined();
  });

  test('does not select a tab that the callback refuses', () => {
    const beforeSelected = vi.fn(() => false);
    tabs.f___beforeSelected((b, fromTap) => beforeSelected.apply(null, [b.$_id, fromTap] as never), null);
    tap(backs[2]);
    tabs.f_selectId = 2;
    expect(beforeSelected.mock.calls).toEqual([
      [3, true],
      [2, false],
    ]);
    expect(takeLog()).toBe('');
    expect(tabs.f_selectId).toBe(1);
  });

  test('closes the gap when a tab is hidden', () => {
    tabs.f_initAlign(715, 50, 126);
    tabs.f_switchTabHide(2, true);
    expect(backs.map((b) => b.x)).toEqual([337, 463, 589]);
    tabs.f_switchTabHide(2, false);
    expect(positions(backs[0], backs[2])).toEqual([
      [463, 50],
      [589, 50],
    ]);
    tabs.f_initAlign(10, 50, 126, AlignType_T.$_LEFT);
    tabs.f_switchTabHide(2, true);
    expect(backs.map((b) => b.x)).toEqual([10, 136, 262]);
  });
});

test('DisplayLongClick_T reports taps and long presses on a display object', () => {
  const [image] = createImages(1);
  const onTap = vi.fn();
  const onLongClick = vi.fn();
  const touches = Manager_T.$_pool.f_create(DisplayLongClick_T);
  touches.f_display = image;
  touches.f_click((_e, arg) => onTap(arg), null, 'skill');
  touches.f_setLongClickCB(onLongClick, null, 'tip');
  tap(image);
  expect([onTap.mock.calls, onLongClick.mock.calls]).toEqual([[['skill']], []]);
  frames(3, 100);
  expect(onLongClick.mock.calls).toEqual([['tip', true]]);
  onLongClick.mockClear();
  press(image);
  frames(9, 100);
  frames(3, 30);
  lift(image);
  frames(2, 30);
  expect(onLongClick.mock.calls.map(([, finished]) => finished)).toEqual([
    false,
    false,
    false,
    false,
    false,
    false,
    true,
  ]);
  touches.f_pool();
  tap(image);
  expect(onTap).toHaveBeenCalledOnce();
});
