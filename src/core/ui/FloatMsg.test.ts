/*
 * Tests toasts and floating texts by advancing time in small frames and comparing positions,
 * opacity and remaining children. The toast tests register the FloatMsg view anew each time and
 * read its children, while the last two tests use FloatText directly.
 */
import { beforeEach, expect, test } from 'vitest';
import { type Label, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { ViewLevel_T } from '../../framework/ui/ViewConst';
import { frames, setUpScreen } from '../../framework/ui/widgets/fixture';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { FloatText } from '../../framework/ui/widgets/parts/FloatText';
import { ViewId } from '../ViewId';
import type { FloatItem } from './FloatItem';
import { FloatMsg } from './FloatMsg';

beforeEach(() => {
  setUpScreen();
  Manager_T.$_view.f_registerView(ViewId.FLOAT_MSG, FloatMsg, ViewLevel_T.$_NONE);
});
const toasts = () => (Manager_T.$_view.f_getView<FloatMsg>(ViewId.FLOAT_MSG)?.$_children ?? []) as FloatItem[];
const places = () => toasts().map((t) => Math.round(t.y));
/**
 * Runs frames of 20 ms, so pass(300) is 15 frames; durations should be multiples of 20.
 */
const pass = (ms: number) => frames(ms / 20, 20);

test('toasts appear one after another and push earlier ones up', () => {
  for (const text of ['一', '二', '三']) FloatMsg.f_show(text);
  // Only the first toast exists yet; the next one is added when its 300 ms fade-in completes.
  expect([places(), toasts()[0].alpha]).toEqual([[460], 0]);
  pass(300);
  expect([places(), toasts()[0].alpha]).toEqual([[417, 460], 1]);
  pass(600);
  // Each place is 460 - 43 * n, with n = 1 for the newest: 417, 374 and 331.
  expect(places()).toEqual([331, 374, 417]);
  pass(1020);
  // At 1920 ms the first toast is gone, since it starts fading at 1600 ms and needs 300 ms more.
  expect(places()).toEqual([374, 417]);
  pass(800);
  expect(Manager_T.$_view.f_isOpenning(ViewId.FLOAT_MSG)).toBe(false);
  FloatMsg.f_show('四');
  expect(places()).toEqual([460]);
});

test('a long toast has a wider background', () => {
  FloatMsg.f_show('好');
  const [short] = toasts();
  expect(short.x).toBe(60);
  expect(short.$__back.x).toBe(100);
  expect(short.$__back.width).toBe(400);
  Manager_T.$_view.f_hide(ViewId.FLOAT_MSG);
  FloatMsg.f_show(`<b>${'长'.repeat(28)}</b>`, GameColor.$_RED, true, 1000);
  const [long] = toasts();
  // 28 characters at font size 18 plus a margin of 30 give 534, above the minimum of 400; the
  // markup adds no width.
  const width = 28 * 18 + 30;
  expect([long.$__back.width, long.$__back.x]).toEqual([width, (600 - width) / 2]);
  expect([long.$__nameText.f_color, long.$__nameText.f_text]).toEqual([GameColor.$_RED, '长'.repeat(28)]);
  expect(Manager_T.$_sound.f_playEffectSound).toHaveBeenCalledOnce();
  // The extra 1000 ms moves the start of the fade-out from 1600 to 2600 ms, so the toast is still
  // opaque at 2500 and gone by 3000.
  pass(2500);
  expect(toasts()[0]?.alpha).toBe(1);
  pass(500);
  expect(toasts()).toEqual([]);
});

test('toasts that are still waiting are not shown after the view has closed', () => {
  FloatMsg.f_show('一');
  FloatMsg.f_show('二');
  Manager_T.$_view.f_hide(ViewId.FLOAT_MSG);
  pass(3000);
  expect([stage.numChildren, toasts()]).toEqual([1, []]);
});

test('floating texts rise from their position and fade out', () => {
  const gains = stage.addChild(new FloatText());
  gains.f_showsContent('+5', 100, 300);
  gains.f_showsContent('+6', 100, 300);
  const [label] = gains.$children as Label[];
  // The given position is where the bottom centre of the label starts.
  const foot = label.localToGlobal(label.width / 2, label.height);
  expect([foot.x, foot.y]).toEqual([100, 300]);
  pass(500);
  expect(label.y).toBe(250);
  expect(label.alpha).toBe(0.5);
  expect(label.visible).toBe(true);
  pass(500);
  expect(label.alpha).toBe(1);
  expect(label.visible).toBe(false);
  expect(gains.$__textList).toHaveLength(2);
  // Both earlier labels have finished, so this text reuses one and the child count stays at 2.
  gains.f_showsContent('+7');
  expect(gains.numChildren).toBe(2);
  gains.f_dispose();
  // Lets the time of the interrupted text run out, to show that it does not refill the list after
  // disposal.
  pass(1000);
  expect(gains.$__textList).toEqual([]);
});

test('all screens share one layer for floating texts', () => {
  FloatText.f_show('+1', 0, 0);
  FloatText.f_show('+2', 0, 0);
  const [texts, ...others] = Manager_T.$_layer.f_getUI(LayerSubIndex_T.$_UI_TIP).$children as FloatText[];
  expect([texts.numChildren, others]).toEqual([2, []]);
});
