import { beforeEach, expect, test, vi } from 'vitest';
import { Container, stage } from '../../engine';
import { setUpBasics } from '../fixture';
import { Manager_T } from '../Manager_T';
import { StageManager_T } from '../StageManager_T';
import { LayerManager_T } from '../ui/LayerManager_T';
import { LayerSubIndex_T } from '../ui/LayerSubIndex_T';
import type { ComponentManager_T } from '../ui/layered/ComponentManager_T';
import type { Image_T } from '../ui/layered/Image_T';
import { View_T } from '../ui/layered/View_T';
import type { ViewManager_T } from '../ui/ViewManager_T';
import { TipManager_T } from './TipManager_T';

class ItemTip {
  f_show = vi.fn();
  f_dispose = vi.fn();
  f_tapHide = vi.fn();
}
class HeroTip extends ItemTip {}

/** Replacement for the dark layer, without its picture. */
class DarkLayer extends View_T {
  override f_initLayer(): void {
    this.f_createLayer();
  }
}

let tips: TipManager_T;
const darkLayer = () => Manager_T.$_layer.f_getUI(LayerSubIndex_T.$_UI_TIP_MODE)?.getChildAt(0);
const shown = vi.fn();
const hidden = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  stage.removeChildren();
  setUpBasics();
  Manager_T.$_stage = new StageManager_T(stage);
  Manager_T.$_layer = new LayerManager_T(stage.addChild(new Container()));
  Manager_T.$_log.$_CAN_TRACE_INFO = false;
  Manager_T.$_component = {
    f_createImage: () => View_T.f_create(DarkLayer) as Image_T,
  } as unknown as ComponentManager_T;
  Manager_T.$_view = { f_topViewID: 7 } as ViewManager_T;
  tips = new TipManager_T();
  tips.f_addShowCB(shown);
  tips.f_addHideCB(hidden);
});

test('a new tip replaces the open one, unless both have the same class', () => {
  const item = tips.f_show(ItemTip);
  expect(item.f_show).toHaveBeenCalledOnce();
  expect(tips.f_show(ItemTip)).toBe(item);
  const hero = tips.f_show(HeroTip);
  expect(item.f_dispose.mock.calls).toHaveLength(1);
  expect(tips.f_currentTip).toEqual(hero);
  expect(shown.mock.calls).toHaveLength(3);
  expect([tips.f_isOpenning(HeroTip), tips.f_isOpenning(ItemTip)]).toEqual([true, false]);
});

test('f_hide only closes a tip of the given class', () => {
  const item = tips.f_show(ItemTip);
  tips.f_hide(HeroTip);
  expect([tips.f_currentTip, hidden.mock.calls.length]).toEqual([item, 1]);
  expect(darkLayer()).toBeDefined();
  tips.f_hide(ItemTip);
  expect(tips.f_currentTip).toBeNull();
  expect(item.f_dispose.mock.calls).toHaveLength(1);
  expect(darkLayer()).toBeUndefined();
});

test('a tap on the dark layer closes the tip', () => {
  const item = tips.f_show(ItemTip);
  const layer = darkLayer();
  expect(layer?.alpha).toBe(0.8);
  layer?.emit('touchTap');
  expect(item.f_tapHide.mock.calls).toHaveLength(1);
  expect(tips.f_currentTip).toBeNull();
  expect(darkLayer()).toBeUndefined();
});

test('all tips share one dark layer', () => {
  tips.f_show(ItemTip);
  const layer = darkLayer();
  tips.f_hide();
  tips.f_show(HeroTip, false);
  expect(darkLayer()).toBeUndefined();
  tips.f_show(ItemTip);
  expect(darkLayer()).toBe(layer);
});
