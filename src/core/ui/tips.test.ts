import { beforeEach, expect, test, vi } from 'vitest';
import type { Container } from '../../engine';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { frames, setUpScreen, tap } from '../../framework/ui/widgets/fixture';
import { GameManager } from '../GameManager';
import { BaseItemTip } from './BaseItemTip';
import { BaseTip2 } from './BaseTip2';
import { TextTip2 } from './TextTip2';

beforeEach(setUpScreen);
const shown = () => Manager_T.$_tip.f_currentTip;

test('the tip of an item opens in the centre and releases its item when it closes', () => {
  const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  GameManager.$_config = { f_isTrace: true } as typeof GameManager.$_config;
  const tip = Manager_T.$_tip.f_show(BaseItemTip);
  tip.f_cvo = { id: 7, f_name: '剑', $_objBase: 70 } as typeof tip.f_cvo;
  expect(trace).toHaveBeenCalledWith(LogType_T.$_INFO, '-----------name:', '剑', ', base_id:', 7, ', obj_id:', 70);
  const sources = { f_dispose: vi.fn() };
  tip.$_tujing = sources;
  Object.assign(tip, { width: 500, height: 300 });
  Manager_T.$_stage.f_resize();
  expect([tip.x, tip.y]).toEqual([110, 490]);
  Manager_T.$_tip.f_hide();
  expect(tip.stage).toBeNull();
  expect(tip.f_cvo).toBeNull();
  expect(sources.f_dispose.mock.calls).toHaveLength(1);
});

test('the frame of a text tip fits the text', () => {
  const tip = Manager_T.$_tip.f_show(TextTip2);
  tip.f_setData('剑已到期');
  frames(2);
  expect(tip.height).toBe(130);
  expect(tip.$_back.width).toBe(446);
  expect(tip.$_back.height).toBe(110);
  expect(tip.$_closeBtn.x).toBe(406);
  const draw = vi.spyOn(tip, 'f_draw');
  tip.f_setData('剑已到期');
  expect(draw).not.toHaveBeenCalled();
  tip.f_setData('剑已到期\n'.repeat(20));
  expect(tip.height).toBe(tip.$_tipText.f_textHeight + 30);
  tap(tip.$_closeBtn.f_layers[0] as Container);
  expect([shown(), tip.f_layers]).toEqual([null, []]);
});

test('the title of a framed tip can be set only once', () => {
  const tip = Manager_T.$_tip.f_show(BaseTip2);
  tip.f_title = 'label_attr_png';
  tip.f_title = 'label_other_png';
  frames(2);
  expect(tip.$_title?.source).toBe('label_attr_png');
  expect(tip.$_title?.x).toBe(83 + ((297 - 40) >> 1));
  expect(tip.$_titleBack2?.x).toBe(83);
});

test('a framed tip is scaled around its centre, however often the size of the screen changes', () => {
  const tip = Manager_T.$_tip.f_show(BaseTip2);
  tip.f_move(100, 200);
  frames(2);
  Manager_T.$_stage.$_uiScale = 0.9;
  for (let i = 0; i < 3; i++) Manager_T.$_stage.f_resize();
  expect(tip.x).toBe(123);
  expect(tip.y).toBe(215);
  expect(tip.scaleX).toBe(0.9);
});
