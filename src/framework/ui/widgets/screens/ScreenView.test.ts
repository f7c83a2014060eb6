/*
 * Checks where a `ScreenView` is placed, which taps it takes and what closing it leaves behind.
 * Each test registers small view classes with the view manager under a number, shows them by that
 * number, and then reads their position or asks `stage.hit` which object a tap would reach. The
 * screen is set up again before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  alphaAt,
  group,
  image,
  label,
  rect,
  skin,
  skinned,
  skins,
  stage,
  Texture,
  TextureImage,
} from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { LayerSubIndex_T } from '../../LayerSubIndex_T';
import { ModalType_T, ViewLevel_T } from '../../ViewConst';
import { setUpScreen } from '../fixture';
import { closeHint } from '../looks/celebration';
import { ScreenView } from './ScreenView';

const ShopSkin = skin({ width: 400, height: 280 }, { $_title: label({}) });
class Shop extends skinned(ScreenView, ShopSkin) {
  override f_configUI(): void {
    super.f_configUI();
    // Differs from the 280 of the skin, so the expected y also proves that centring uses the
    // height set here.
    this.height = 300;
  }
}

beforeEach(() => {
  setUpScreen();
  skins.add('ShopSkin', ShopSkin);
});

test('a screen stays centred when the size of the stage changes', () => {
  const { $_layer, $_stage } = Manager_T;
  const { $_view } = Manager_T;
  $_view.f_registerView(9, Shop, ViewLevel_T.$_NONE, ModalType_T.$_ALERT1);
  const shop = $_view.f_show<Shop>(9) as Shop;
  expect(shop.parent).toEqual($_layer.f_getUI(LayerSubIndex_T.$_UI_ALERT));
  // The stage is 720 × 1280 units here: (720 - 400) / 2 = 160 and (1280 - 300) / 2 = 490. With the
  // skin's height, y would be 500.
  expect(shop.x).toBe(160);
  expect(shop.y).toBe(490);
  Object.assign($_stage, { $_contentHeight: 1080, $_uiScale: 0.5 });
  $_stage.f_resize();
  // Centring must use the scaled size, 200 × 150: (720 - 200) / 2 = 260 and (1080 - 150) / 2 =
  // 465.
  expect(shop.x).toBe(260);
  expect(shop.y).toBe(465);
  expect(shop.scaleX).toBe(0.5);
  expect(shop.f_hide()).toBe(true);
  expect(shop.parent).toBeNull();
  // Disposal also clears the fields for the skin parts, so a closed view must not be used again.
  expect(shop.$_title).toBeNull();
});

test('a tap on the visible part of a dialog does not close it by default', () => {
  const plain = skin(
    { width: 400, height: 280 },
    {
      _frame: group({ y: 40 }, { _plate: rect({ width: 400, height: 200 }) }),
      _goOn: closeHint({ y: 242 }),
    },
  );
  class Dialog extends skinned(ScreenView, plain) {}
  class News extends skinned(ScreenView, plain) {
    protected override get blocksTouches(): boolean {
      return false;
    }
  }
  const { $_view } = Manager_T;
  $_view.f_registerView(7, Dialog, ViewLevel_T.$_NONE, ModalType_T.$_ALERT1);
  $_view.f_registerView(8, News, ViewLevel_T.$_NONE, ModalType_T.$_ALERT1);
  for (const [id, isBlocked] of [
    [7, true],
    [8, false],
  ] as const) {
    const dialog = $_view.f_show<Dialog>(id) as Dialog;
    // The dialog receives touches even at the beginning of its opening animation, when it is almost invisible.
    const receivesTouchAt = (y: number) => stage.hit(dialog.x + 200, dialog.y + y) === dialog;
    // The plate covers y 40 to 240 of the skin, so only the middle point is on it. The hint below
    // it must not block the tap.
    expect([30, 140, 278].map(receivesTouchAt)).toEqual([false, isBlocked, false]);
    $_view.f_hide(id);
  }
});

test('a tap on the faint glow around a figure closes the dialog', () => {
  const figure = skin({ width: 400, height: 280 }, { $_figure: image('', { width: 400, height: 280 }) });
  class Offer extends skinned(ScreenView, figure) {}
  const { $_view } = Manager_T;
  $_view.f_registerView(7, Offer, ViewLevel_T.$_NONE, ModalType_T.$_ALERT1);
  const offer = $_view.f_show<Offer>(7) as Offer;
  // The texture has 40 × 28 pixels but is shown at 400 × 280, so one pixel covers 10 units.
  offer.$_figure.texture = new Texture(new TextureImage(null, 40, 28));
  // The figure is in the middle of the picture, with a faint glow around it.
  vi.spyOn(alphaAt, 'read').mockImplementation((_, x) => (x > 10 && x < 30 ? 1 : 0.3));
  // The points 50, 200 and 350 fall on the pixels 5, 20 and 35. Only pixel 20 is opaque. The other
  // two have an opacity of 0.3, below the 0.5 that a view with a backdrop requires.
  const receivesTouchAt = (x: number) => stage.hit(offer.x + x, offer.y + 140) === offer;
  expect([50, 200, 350].map(receivesTouchAt)).toEqual([false, true, false]);
});
