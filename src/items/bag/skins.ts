import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill, onLight, title } from '../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../icons/itemIcon';

const button = { width: 146, height: 50 };

/** The grid inside the panel's frame. */
export const BagViewSkin = skin(
  { width: 720, height: 891 },
  { $_scroller: scrollerTT({ x: 35, y: 108, width: 650, height: 764 }) },
);

/** A cell of the grid. Each group contains one layer of the item icon. */
export const BagItemSkin = skin(
  { width: 130, height: 130 },
  {
    $_commLayer: group({}, { $_iconBack: image('comN2_diamond_png', { x: 16, y: 10 }) }),
    $_iconLayer1: group({}, {}),
    $_iconLayer2: group({}, {}),
    $_iconLayer3: group({}, {}),
    $_iconLayer4: group({}, {}),
  },
);

const choices = (width: number, height: number) => ({
  $_descTxt: label({
    word: 'itemIV3',
    ...centre,
    y: 82,
    verticalCenter: undefined,
    size: 22,
    textColor: GameColor.$_DEF,
  }),
  _paper: image(Pic.INSET, { x: 36, y: 116, width: width + 28, height }),
  $_scroller: scrollerTT({ x: 50, y: 106, width, height: 275, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
});

export const ItemGiftSelectViewSkin = skin(
  { width: 680, height: 500 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择礼物' }),
    ...choices(580, 290),
    $_arrowL: image(Pic.ARROW, { x: 6, y: 240, width: 44, height: 41, scaleX: -1, anchorX: 44 }),
    $_arrowR: image(Pic.ARROW, { x: 630, y: 240, width: 44, height: 41 }),
    _no: group(
      { horizontalCenter: -110, y: 426, ...button },
      { $_btnNoBack: image(Pic.BUTTON_BLUE, button), $_btnNoLabel: image('label_btn_cancel_png', centre) },
    ),
    _yes: group(
      { horizontalCenter: 110, y: 426, ...button },
      { $_btnOkBack: image(Pic.BUTTON, button), $_btnOkLabel: image('label_btn_ok_png', centre) },
    ),
  },
);

export const ItemGiftTipsSkin = skin(
  { width: 631, height: 400 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '礼包内容' }),
    ...choices(531, 250),
  },
);

/** One reward of a gift. If the player can choose it, the view shows the check box and makes the background taller. */
export const ItemGiftSelectItemSkin = skin(
  { width: 134, height: 280 },
  {
    _backs: group(
      {},
      {
        $_clickImg: image(Pic.ROW, { x: 0, y: 50, width: 120, height: 164, touchEnabled: true }),
        $_selectBg: image('comS9_select_png', { x: -2, y: 48, width: 124, height: 216, visible: false }),
      },
    ),
    _icons: group({}, { $_icon: itemIcon({ x: 17, y: 65, width: 86, minCount: 0 }) }),
    _texts: group(
      {},
      {
        $_nameTxt: label({ ...onLight, x: 3, y: 160, width: 114, size: 20, textAlign: 'center', lineSpacing: 4 }),
        $_checkBox: image(Pic.CHECK_OFF, { x: 39, y: 210, width: 42, height: 42, visible: false }),
        $_select: image(Pic.CHECK_ON, { x: 39, y: 210, width: 42, height: 42, visible: false }),
      },
    ),
  },
);
