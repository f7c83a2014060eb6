import { digits, effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  onLight,
  outlined,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { redDot } from '../../home/red/redDot';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { amountParts } from '../../items/shop/amountParts';

const text = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 22, textColor: GameColor.$_DARK };
const SMALL = { width: 78, height: 82 };

// Panel

/** Button for a page of the adventurers' guild, in the strip at the top. */
export const YongzheTopItemSkin = skin(
  { width: 135, height: 185 },
  {
    _backs: group({}, { $_iconBack: image(Pic.SLOT, { x: 19, y: 22, width: 97, height: 100, ...touch }) }),
    _icons: group(
      {},
      {
        $_iconImg: image('', { x: 22, y: 26, width: 91, height: 91 }),
        $_selectImg: image(Pic.CHOSEN, { x: 10, y: 12, width: 114, height: 119 }),
      },
    ),
    _labels: group(
      {},
      {
        $_titleImg: image('', { y: 138 }),
        $_openLv: label({ ...outlined, x: 0, y: 138, width: 135, textAlign: 'center', size: 20, textColor: 0xffffff }),
      },
    ),
    _marks: group({}, { $_redImg: redDot(0, { x: 98, y: 12 }) }),
  },
);

export const YongzheGuildTaskSkin = skin(
  { width: 720, height: 785 },
  { $_scroller: scrollerTT({ x: 40, y: 106, width: 640, height: 774 }) },
);
export const YongzheGuildTaskItemSkin = skin(
  { width: 640, height: 175 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 169 }) }),
    $_icons: group({}, { $_gains: gainRow({ x: 26, y: 60, gap: 35 }) }),
    _texts: group(
      {},
      {
        $_taskDesc: label({ ...dark, x: 26, y: 20, width: 400, bold: true }),
        $_progress: label({ ...dark, x: 440, y: 20, width: 176, textAlign: 'right' }),
      },
    ),
    _buttons: group(
      {},
      {
        $_goBtn: group(
          { x: 468, y: 76, width: 146, height: 56, ...touch },
          {
            $_goBack: image(Pic.BUTTON_BLUE, { ...fill, ...touch }),
            $_goLabel: image('label_btn_qianwang_png', centre),
          },
        ),
        $_layer: group(
          { x: 468, y: 76, width: 146, height: 56 },
          {
            $_light: effect('btn_effct_big', { x: 77, y: 32, scaleX: 0.6, scaleY: 0.7 }),
            $_layerBack: image(Pic.BUTTON, { ...fill, ...touch }),
            $_layerLabel: image('label_btn_lingqu_png', centre),
          },
        ),
      },
    ),
  },
);

// Rank

const star = () => image('comN2_diamond_star2_png', { y: 422, width: 24, height: 24 });
const badge = { y: 262, width: 124, height: 124 };
const name = { ...outlined, y: 384, width: 240, textAlign: 'center', size: 24 } as const;
const ROW = 40;
const FIRST_ROW = 601;
const icon = (n: number) => image('', { x: 66, y: FIRST_ROW + ROW * n, width: 30, height: 30 });
const arrow = (n: number) => image('comN1_img_up_png', { x: 343, y: FIRST_ROW + 4 + ROW * n, width: 18, height: 20 });
/** With this line spacing, each line of text is beside its icon. */
const column = { size: 22, lineSpacing: ROW - 22, y: FIRST_ROW + 3, textColor: GameColor.$_DARK };

const needed = { ...outlined, ...text, y: 926, width: 138, textAlign: 'center', size: 20, wordWrap: false } as const;

/** The current and the next rank, the attributes that they give, and the cost of the next one. */
export const YongzheMaoxianzheSkin = skin(
  { width: 720, height: 1000 },
  {
    $_bg: remote({ x: 25, y: 120 }),
    $_tagTxt: label({
      word: 'yongzheIV26',
      ...outlined,
      x: 110,
      y: 470,
      width: 500,
      textAlign: 'center',
      size: 22,
      textColor: 0xfff0c8,
    }),
    $_curGroup: group(
      {},
      {
        $_curLogo: image('', { x: 106, ...badge }),
        $_curName: label({ x: 48, ...name }),
        $_curStar0: star(),
        $_curStar1: star(),
        $_curStar2: star(),
        $_curStar3: star(),
        $_curStar4: star(),
        $_curNum: digits(NumImageConfig.$_TYPE_NORMAL, { y: 415 }),
      },
    ),
    $_nextGroup: group(
      {},
      {
        _arrow: image(Pic.ARROW, { x: 328, y: 300, width: 64, height: 58 }),
        $_nextLogo: image('', { x: 478, ...badge }),
        $_nextName: label({ x: 420, ...name }),
        $_nextStar0: star(),
        $_nextStar1: star(),
        $_nextStar2: star(),
        $_nextStar3: star(),
        $_nextStar4: star(),
        $_nextNum: digits(NumImageConfig.$_TYPE_NORMAL, { y: 415 }),
      },
    ),
    $_effect: effect('', { x: 168, y: 324 }),
    $_yimanji: image('yongzhe_yimanji_png', { horizontalCenter: 0, y: 850, visible: false }),
    _plate: image(Pic.ROW, { x: 60, y: 578, width: 600, height: 232 }),
    $_attrGroup: group(
      { x: 126 },
      {
        $_icon0: icon(0),
        $_icon1: icon(1),
        $_icon2: icon(2),
        $_icon3: icon(3),
        $_icon4: icon(4),
        $_upImg0: arrow(0),
        $_upImg1: arrow(1),
        $_upImg2: arrow(2),
        $_upImg3: arrow(3),
        $_upImg4: arrow(4),
        $_attrDesc: label({ ...column, x: 106 }),
        $_curAttr: label({ ...column, x: 250 }),
        $_addAttr: label({ ...column, x: 380, bold: true, textColor: GameColor.$_GREEN2 }),
      },
    ),
    $_leftBtn: image(Pic.ARROW, { x: 112, y: 670, scaleX: -1, width: 44, height: 41, ...touch }),
    $_rightBtn: image(Pic.ARROW, { x: 608, y: 670, width: 44, height: 41, ...touch }),
    $_loss0: itemIcon({ x: 100, y: 840, ...SMALL }),
    $_loss1: itemIcon({ x: 243, y: 840, ...SMALL }),
    $_needLabel0: label({ ...needed, x: 70 }),
    $_needLabel1: label({ ...needed, x: 213 }),
    $_advanceBtn: group(
      { x: 400, y: 854, width: 227, height: 68 },
      {
        $_advanceBack: image(Pic.BUTTON, { ...fill, ...touch }),
        $_advanceLabel: image('', centre),
      },
    ),
    $_exchangeBtn: image('yongzhe_btn_duihuan_png', { x: 588, y: 480, width: 76, height: 76, ...touch }),
    $_help: group(
      { x: 60, y: 492, width: 52, height: 52, ...touch },
      {
        _help: image(Pic.HELP, { ...fill, ...touch }),
        _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }),
      },
    ),
  },
);

// Exchange

export const YongzheExchangSkin = skin(
  { width: 720, height: 943 },
  { $_scroller: scrollerTT({ x: 60, y: 128, width: 601, height: 800 }) },
);
export const YongzheExchangeItemSkin = skin(
  { width: 601, height: 160 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 601, height: 154 }) }),
    _icons: group({}, { $_loss: itemIcon({ x: 28, y: 16, ...SMALL }), $_gain: itemIcon({ x: 238, y: 16, ...SMALL }) }),
    _texts: group(
      {},
      {
        _arrow: image(Pic.ARROW, { x: 156, y: 38, width: 40, height: 36 }),
        $_lossNum: label({ ...outlined, x: 6, y: 78, width: 100, textAlign: 'right', size: 18 }),
        $_lossName: label({ ...onLight, x: 4, y: 108, width: 126, textAlign: 'center', size: 20 }),
        $_gainName: label({ ...onLight, x: 200, y: 108, width: 154, textAlign: 'center', size: 20 }),
        _canTxt: label({ ...dark, x: 402, y: 26, size: 20, text: '可兑换' }),
        $_most: digits(NumImageConfig.$_TYPE_YONGZHE, { x: 470, y: 28 }),
      },
    ),
    _buttons: group(
      {},
      {
        _exchange: group(
          { x: 400, y: 66, width: 166, height: 60 },
          {
            $_exchangeBtn: image(Pic.BUTTON, { ...fill, ...touch }),
            $_exchangeLabel: image('label_btn_duihuan_png', centre),
          },
        ),
      },
    ),
  },
);

const button = { y: 464, width: 176, height: 64 };
export const YongzheBugViewSkin = skin(
  { width: 560, height: 560 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_tagTxt: label({ ...title, word: 'yongzheIV25' }),
    _plate: image(Pic.ROW, { x: 40, y: 84, width: 480, height: 186 }),
    $_loss: itemIcon({ x: 110, y: 106, ...SMALL }),
    _arrow: image(Pic.ARROW, { x: 256, y: 126, width: 48, height: 44 }),
    $_most: digits(NumImageConfig.$_TYPE_YONGZHE, { x: 280, y: 180, textAlign: 'center' }),
    $_gain: itemIcon({ x: 372, y: 106, ...SMALL }),
    $_lossNum: label({ ...onLight, x: 70, y: 196, width: 158, textAlign: 'center', size: 20 }),
    $_lossName: label({ ...onLight, x: 60, y: 228, width: 178, textAlign: 'center', size: 22 }),
    $_gainName: label({ ...onLight, x: 322, y: 228, width: 178, textAlign: 'center', size: 22 }),
    $_txtBuyCount: label({ ...text, x: 40, y: 284, width: 480, textAlign: 'center' }),
    ...amountParts,
    $_changeLabel: label({ ...text, x: 40, y: 396, width: 480, textAlign: 'center' }),
    _cancel: group(
      { x: 74, ...button },
      {
        $_leftBtn: image(Pic.BUTTON_BLUE, { ...fill, ...touch }),
        $_leftLabel: image('label_btn_cancel_png', centre),
      },
    ),
    _confirm: group(
      { x: 310, ...button },
      {
        $_rightBtn: image(Pic.BUTTON, { ...fill, ...touch }),
        $_rightLabel: image('label_btn_duihuan_png', centre),
      },
    ),
    $_closeBtn: closeButton,
  },
);
