import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill, onLight, title } from '../../framework/ui/widgets/looks/styles';

const button = { width: 146, height: 50 };
const small = { width: 50, height: 50 };

/** The view sets the height of the tip and of the paper behind the text. */
const tipParts = {
  _frame: image(Pic.DIALOG, { ...fill, touchEnabled: true }),
  _title: label({ ...title, text: '物品详情' }),
  $_paper: image(Pic.ROW, { x: 22, y: 78, width: 516 }),
  $_iconBack: group({ x: 38, y: 94, width: 98, height: 103 }, {}),
  $_iconLayer0: group({}, {}),
  $_iconLayer1: group({}, {}),
  $_iconLayer2: group({}, {}),
  $_iconLayer3: group({}, {}),
  $_titleTxt: label({ ...onLight, x: 152, y: 92, size: 26 }),
  $_nameTxt: label({ x: 152, y: 132, width: 366, size: 20, lineSpacing: 8, textColor: GameColor.$_DARK }),
  $_fightImg: image(Pic.POWER, { x: 42, y: 199 }),
};
const close = { $_btnCloseBack: image(Pic.CLOSE, { right: -10, top: -14, width: 65, height: 65 }) };

export const ItemTipSkin = skin(
  { width: 560, height: 260 },
  { ...tipParts, $_commLayer1: group({ x: 37 }, {}), ...close },
);

export const BagItemTipSkin = skin(
  { width: 560, height: 260 },
  {
    ...tipParts,
    $_lineImg: image('comS9_line1_png', { x: 40, width: 480 }),
    $_useLayer1: group({}, { $_cntBack: image(Pic.DARKNESS, { x: 232, width: 84, height: 46, alpha: 0.5 }) }),
    $_useLayer2: group(
      {},
      {
        $_btnSubBack: image('comN1_btn5_1_png', { x: 172, ...small }),
        $_btnAddBack: image('comN1_btn5_1_png', { x: 326, ...small }),
        $_btnMaxBack: image(Pic.BUTTON_BLUE, { x: 392, width: 110, height: 50 }),
        $_btnSingleBack: image(Pic.BUTTON, { x: 207, ...button }),
      },
    ),
    $_useLayer3: group(
      {},
      {
        $_useDescTxt: label({
          word: 'commonIV3',
          x: 40,
          width: 126,
          size: 22,
          textAlign: 'right',
          textColor: GameColor.$_DEF,
        }),
        $_cntTxt: label({ x: 232, width: 84, size: 24, textAlign: 'center', textColor: GameColor.$_WHITE2 }),
        $_btnSubLabel: label({ x: 172, y: 6, width: 50, size: 36, bold: true, textAlign: 'center', text: '－' }),
        $_btnAddLabel: label({ x: 326, y: 6, width: 50, size: 36, bold: true, textAlign: 'center', text: '＋' }),
        $_btnMaxLabel: label({
          x: 392,
          y: 4,
          width: 110,
          height: 42,
          verticalAlign: 'middle',
          size: 26,
          bold: true,
          textAlign: 'center',
          text: '最大',
        }),
        $_btnSingleLabel1: image('label_btn_shiyong_png', { x: 225, y: 7 }),
        $_btnSingleLabel2: image('label_btn_hecheng_png', { x: 225, y: 7 }),
      },
    ),
    $_commLayer1: group({ x: 37 }, {}),
    ...close,
  },
);

/** The view sets the height to fit the rows. */
export const ItemTujingSkin = skin(
  { width: 486, height: 106 },
  { $_scroller: scrollerTT({ width: 486, height: 106 }) },
);

export const ItemTujingItemSkin = skin(
  { width: 486, height: 110 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 486, height: 104 }) }),
    _buttons: group({}, { $_btnBack: image(Pic.BUTTON, { x: 324, y: 30, ...button }) }),
    _texts: group(
      { width: 486, height: 104 },
      {
        $_titleTxt: label({ x: 24, verticalCenter: 0, width: 280, size: 24, bold: true, textColor: GameColor.$_DARK }),
        $_btnLabel: image('label_btn_qianwang_png', { x: 342, y: 37 }),
        $_condTxt: label({
          ...centre,
          horizontalCenter: 154,
          width: 170,
          size: 20,
          textAlign: 'center',
          textColor: GameColor.$_DARK,
        }),
      },
    ),
  },
);
