/*
 * Describes the layout of the cart page and of the rows in its three lists: discount tiers, items
 * for sale and cart lines. The view classes extend these skins and reach the parts by key, so a
 * renamed key must be renamed there too. Positions here are starting values: `FkgwcView` moves and
 * resizes the cart panel and the prices at runtime.
 */
import { remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, rect, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { centre, onLight, outlined, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../../items/icons/itemIcon';
import { amountParts } from '../../../items/shop/amountParts';

/**
 * Shared by both arrows. The left one is mirrored with `scaleX: -1`, which would flip it out of
 * the page to the left; the anchor at 28, equal to the width, brings it back to x 0 to 28.
 */
const arrow = { y: 187, width: 28, height: 38, ...touch };

/**
 * The clip ends at y 804 (-140 + 944), just below the top of the bar at 802. The panel starts at
 * 1280 and is therefore hidden, and its open positions end at 808, 842 or 807, so the bar covers
 * the lower edge. Keep these in step with `PANEL_LAYOUTS`. `$_xian` has no width and
 * `$_discountprize` no x, because both depend on the original price: a text 60 wide gives a line
 * from 140 to 204 and a reduced price at 214.
 */
export const fkgwc1Skin = skin(
  { width: 720, height: 892 },
  {
    $_banner: remote({ x: 10, y: 2 }),
    $_timetext: timeLabel('activityIV12', {
      x: 24,
      y: 8,
      size: 20,
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    $_btntip: image(Pic.HELP, { x: 650, y: 10, ...touch }),
    $_textscroller: scrollerTT({ x: 16, y: 184, width: 688, height: 45, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_toLeftImg: image(Pic.ARROW, { x: 0, scaleX: -1, anchorX: 28, ...arrow }),
    $_toRightImg: image(Pic.ARROW, { x: 692, ...arrow }),
    _shop: image(Pic.INSET, { x: 2, y: 234, width: 716, height: 566 }),
    $_shopscroller: scrollerTT({ y: 242, width: 720, height: 550 }),

    // Clips the cart panel, which slides up from behind the bar.
    _window: rect({ y: -140, width: 720, height: 944, visible: false }),
    _panelLayer: group(
      { mask: '_window' },
      {
        $_cargroup: group(
          { y: 1280, width: 720 },
          {
            $_carback: image(Pic.PAGE, { x: 14, width: 692, height: 128, ...touch }),
            $_cardestext: label({
              word: 'fkgwcIV9',
              x: 40,
              y: 9,
              size: 19,
              textColor: GameColor.$_YELLOW,
              ...outlined,
            }),
            $_carscroller: scrollerTT({ x: 30, y: 34, width: 661, height: 90 }),
            $_btnclose: image(Pic.CLOSE, { x: 652, y: -26, ...touch }),
          },
        ),
      },
    ),

    _bar: image(Pic.ROW, { x: 2, y: 802, width: 716, height: 90, ...touch }),
    $_btncar: image('fkgwc_car_png', { x: 12, y: 808, ...touch }),
    $_carred: group(
      { x: 66, y: 804, width: 32, height: 32, touchChildren: false },
      { _count: image('fkgwc_count_png'), $_cartext: label({ ...centre, size: 18, bold: true, textColor: 0xffffff }) },
    ),
    $_money: image('', { x: 106, y: 808, width: 32, height: 32 }),
    $_originalprize: label({ x: 142, y: 813, size: 23, textColor: 0xffffff, ...outlined }),
    $_xian: rect({ x: 140, y: 824, height: 2, color: 0xd8342c }),
    $_discountprize: label({ y: 809, size: 28, textColor: GameColor.$_YELLOW_3, ...outlined }),
    $_reducetext0: label({ x: 108, y: 842, width: 370, size: 19, textColor: GameColor.$_DARK }),
    $_reducetext1: label({ x: 108, y: 865, width: 370, size: 19, textColor: GameColor.$_DARK }),
    $_btn: wordButton('label_btn2_goumai_png', { x: 482, y: 813, back: Pic.LARGE_BUTTON }),
  },
);

/**
 * Four tiers of 172 fill the 688 of `$_textscroller`, which is why the arrows appear only above
 * four. The background alternates with the tier's index and is set when the row is drawn.
 */
export const fkgwc1TextitemSkin = skin(
  { width: 172, height: 45 },
  {
    _backs: group({}, { $_back: image('', { x: 1, width: 170, height: 45 }) }),
    _texts: group(
      {},
      { $_text: label({ y: 13, width: 172, size: 19, textAlign: 'center', textColor: 0xffffff, ...outlined }) },
    ),
  },
);

/**
 * `as const` keeps `'center'` a literal type instead of a plain string. Spread it first, so that a
 * label can override a value, as the price does with its size.
 */
const onPlate = { x: 10, width: 224, size: 20, textAlign: 'center', textColor: GameColor.$_DARK } as const;
/**
 * Three of these, each 240 wide, fill the 720 of the shop list. The sold-out mark comes last so
 * that it lies above the icon and texts.
 */
export const fkgwc1ShopitemSkin = skin(
  { width: 240, height: 240 },
  {
    _backs: group({}, { _plate: image(Pic.ROW, { x: 7, y: 2, width: 226, height: 234 }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 65, y: 12, minCount: 0 }) }),
    _texts: group(
      {},
      { $_limit: label({ ...onPlate, y: 130 }), $_price: label({ ...onPlate, y: 155, size: 22, bold: true }) },
    ),
    _buttons: group({}, { $_add: wordButton('label_btn_fkgwcjr_png', { x: 47, y: 182 }) }),
    _marks: group({}, { $_buyall: image(Pic.SOLD_OUT, { x: 61, y: 118 }) }),
  },
);

/**
 * Takes the parts without the maximum button, leaving the shared `amountParts` unchanged for the
 * purchase dialog.
 */
const { $_maxBtn, ...steps } = amountParts;
/**
 * `FkgwcCartItem` uses the amount parts by their original keys. The offset applies to all of them:
 * a part made for y 320 lands at 18.
 */
export const fkgwc1CarItemSkin = skin(
  { width: 661, height: 100 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 661, height: 80 }) }),
    _texts: group(
      {},
      {
        $_name: label({ ...onLight, x: 22, y: 14, width: 330, size: 22, textColor: GameColor.$_DARK }),
        $_price: label({ x: 22, y: 46, width: 330, size: 20, textColor: GameColor.$_DARK }),
      },
    ),
    _amount: group(
      {},
      {
        // The parts for choosing the amount are made for the purchase dialog. This group moves them into the row.
        _place: group({ x: 256, y: -302 }, steps),
      },
    ),
  },
);
