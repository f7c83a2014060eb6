import { background, effect, remote } from '../../core/ui/componentParts';
import { group, type Image, image, type Label, label, type Part, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  outlined,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { RedId } from '../../home/red/RedId';
import { redDot } from '../../home/red/redDot';
import { itemIcon } from '../../items/icons/itemIcon';

const screen = { width: 720, height: 1280 };
const bright = { ...outlined, textColor: 0xfff4d8 };
const middled = { textAlign: 'center' } as const;

const bottomBar = () => image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128, ...touch });
const back = () => image(Pic.BACK, { x: -15, y: 1166, ...touch });
const help = { x: 640, y: 92, width: 50, height: 50 };
const question = () => label({ ...buttonTextStyle, ...centre, size: 30, text: '?' });

// Overview of all plates

const PLATE = 190;
const plate = (x: number, y: number): Part<Image> =>
  image('', { x: x - PLATE / 2, y: y - PLATE / 2, width: PLATE, height: PLATE, ...touch });
const plateName = (x: number, y: number): Part<Label> =>
  label({ ...bright, ...middled, x: x - 110, y: y + 100, width: 220, size: 26 });
const plateRed = (x: number, y: number) => redDot(RedId.ASTROLABE, { x: x + 52, y: y - 88 });
const [UP, DOWN, LEFT, RIGHT] = [
  [360, 300],
  [360, 940],
  [140, 620],
  [580, 620],
] as const;
const rise = { from: { alpha: 0 }, to: { alpha: 1 }, ms: 350, ease: 'quadOut' } as const;

export const StarPlateSkin = skin(
  screen,
  {
    $_bgLayerxingkong: group({ ...screen, ...touch }, { $_sky: background() }),
    $_bgLayerdiwen: group({}, { $_pattern: background() }),
    $_tianwenyi: group({ y: 250 }, { $_ball: effect('', { x: 360, y: 370, scaleX: 2, scaleY: 2 }) }),
    $_plates: group(
      {},
      {
        $_imgUp: plate(...UP),
        $_imgDown: plate(...DOWN),
        $_imgLeft: plate(...LEFT),
        $_imgRight: plate(...RIGHT),
        $_nameUp: plateName(...UP),
        $_nameDown: plateName(...DOWN),
        $_nameLeft: plateName(...LEFT),
        $_nameRight: plateName(...RIGHT),
        $_redUp: plateRed(...UP),
        $_redDown: plateRed(...DOWN),
        $_redLeft: plateRed(...LEFT),
        $_redRight: plateRed(...RIGHT),
      },
    ),
    $_starLayer: group(
      { touchChildren: false },
      { $_star1: effect('', { x: 340, y: 240 }), $_star2: effect('', { x: 550, y: 550 }) },
    ),
    $_help: group(help, { _help: image(Pic.HELP, fill), _question: question() }),
    _bar: bottomBar(),
    $_closeBtn: back(),
  },
  {
    timelines: {
      // `StarPlateView` refers to these entries by their index, so keep their order.
      open: [
        { part: '$_bgLayerdiwen', ...rise },
        { part: '$_tianwenyi', at: 150, ...rise },
        { part: '$_plates', at: 300, ...rise },
        { part: '$_star1', at: 550, ...rise },
        { part: '$_star2', at: 1400, ...rise },
      ],
    },
  },
);

// One plate

const inBar = { y: 1178, height: 50 };
export const StarPlatePointSkin = skin(screen, {
  $_bgLayer0: group({ ...screen, ...touch }, { $_sky: background(), $_pattern: remote({ x: 10, y: 294 }) }),
  $_lineLayer: group({}),
  $_starLayer: group({}),
  $_lvBgLayer: group({}),
  $_txtLayer: group({}),
  $_animLayer: group({}),
  _ribbon: image(Pic.RIBBON, { x: 160, y: 84, width: 400, height: 62 }),
  $_titleTxt: label({ ...bright, ...middled, x: 160, y: 99, width: 400, size: 26 }),
  $_help: group(help, { _help: image(Pic.HELP, fill), _question: question() }),
  _shade: image(Pic.SHADE, { x: 40, y: 1070, width: 640, height: 70 }),
  $_descTxt: label({ ...bright, ...middled, x: 60, y: 1094, width: 600, size: 20, bold: false, lineSpacing: 6 }),
  _bar: bottomBar(),
  $_closeBtn: back(),
  $_detailBtn: wordButton('星辰一览', { ...inBar, x: 190, width: 146, back: Pic.BUTTON_BLUE }),
  $_changeBtn: wordButton('兑换', { ...inBar, x: 350, width: 130, back: Pic.BUTTON_BLUE }),
  $_resetImg: image(Pic.BUTTON_BLUE, { ...inBar, x: 494, width: 200, ...touch }),
  $_resetLabel: label({ ...buttonTextStyle, x: 525, y: 1189, text: '重置' }),
  $_resetCostImg: remote({ x: 585, y: 1184, width: 36, height: 36 }),
  $_resetCost: label({ ...buttonTextStyle, x: 623, y: 1190, size: 24 }),
});

// Dialog to buy the next level of a star, and dialog that shows how long the player must wait for that level

const dialog = { width: 632, height: 650 };
const plain = { textColor: GameColor.$_DEF };
const costs = { height: 150, scrollPolicyH: 'on', scrollPolicyV: 'off' } as const;

export const StarPlateUnLockSkin = skin(dialog, {
  _back: image(Pic.DIALOG, fill),
  $_titleTxt: label({ ...title, text: '' }),
  $_starImg: image(''),
  $_timeTxt: label({ ...plain, ...middled, x: 30, y: 172, width: 572, size: 22 }),
  _inset: image(Pic.INSET, { x: 36, y: 208, width: 560, height: 116 }),
  $_descTxt: label({
    ...plain,
    ...middled,
    x: 50,
    y: 208,
    width: 532,
    height: 116,
    verticalAlign: 'middle',
    size: 22,
    lineSpacing: 8,
  }),
  $_txt0: label({
    word: 'astrolabeIV13',
    ...middled,
    x: 30,
    y: 342,
    width: 572,
    size: 22,
    bold: true,
    textColor: GameColor.$_YELLOW,
  }),
  $_scroller: scrollerTT({ ...costs, y: 362 }),
  $_txt1: label({ ...middled, x: 30, y: 518, width: 572, size: 20, textColor: GameColor.$_GREEN3 }),
  $_lockTxt: label({ ...middled, x: 30, y: 512, width: 572, size: 20, lineSpacing: 6, textColor: GameColor.$_RED }),
  $_unLockBtnImg: image(Pic.BUTTON, { x: 233, y: 570, width: 166, height: 56, ...touch }),
  $_unLockBtnLabel: image('', { horizontalCenter: 0, y: 578 }),
  $_closeBtn: closeButton,
});

const RING = { x: 268, y: 132 };
export const StarPlateUpSkin = skin(dialog, {
  _back: image(Pic.DIALOG, fill),
  $_titleTxt: label({ ...title, text: '' }),
  $_starImg: image(''),
  $_layer: group(
    {},
    {
      $_circleAn: image('xingpan_circle_an_png', RING),
      $_circleMask: image('xingpan_circle_mask_png', RING),
      $_circleLiang: image('xingpan_circle_liang_png', RING),
    },
  ),
  $_timeTxt: label({ ...middled, x: 30, y: 240, width: 572, size: 28, bold: true, textColor: GameColor.$_YELLOW }),
  $_descTxt: label({ ...plain, ...middled, x: 50, y: 282, width: 532, size: 22, lineSpacing: 8 }),
  $_txt0: label({
    word: 'astrolabeIV13',
    ...middled,
    x: 30,
    y: 388,
    width: 572,
    size: 22,
    bold: true,
    textColor: GameColor.$_YELLOW,
  }),
  $_scroller: scrollerTT({ ...costs, y: 410 }),
  $_costBtnBg: image(Pic.BUTTON, { x: 196, y: 570, width: 240, height: 56, ...touch }),
  $_costBtnLabel: group({ x: 243, y: 580, width: 146, height: 36 }, { _label: image('label_btn_jiasu_png', centre) }),
  $_costImg: remote({ x: 212, y: 579, width: 36, height: 36 }),
  $_costCount: label({ ...buttonTextStyle, x: 250, y: 585, size: 24 }),
});

// List of all stars on a plate

export const StarPlateDetailSkin = skin(
  { width: 632, height: 980 },
  {
    _back: image(Pic.DIALOG, fill),
    $_titleTxt: label({ ...title, text: '' }),
    $_scroller: scrollerTT({ x: 38, y: 86, width: 556, height: 862 }),
  },
);
/** The height does not include the header. Only the first lit star and the first unlit star have a header. */
export const StarPlateItemSkin = skin(
  { width: 556, height: 200 },
  {
    _header: group(
      {},
      {
        $_state: group(
          { width: 556, height: 37 },
          {
            $_stateImg1: image(Pic.LINE, { x: 20, y: 8, width: 170 }),
            $_stateImg2: image(Pic.LINE, { x: 366, y: 8, width: 170 }),
            $_stateTxt: label({
              ...middled,
              x: 178,
              y: 5,
              width: 200,
              size: 22,
              bold: true,
              textColor: GameColor.$_YELLOW,
            }),
          },
        ),
      },
    ),
    _content: group(
      {},
      {
        $_content: group(
          {},
          {
            $_bg: image('', { width: 556, height: 192 }),
            $_sky: image('', { x: 246, y: 16, width: 290, height: 160 }),
            $_starImg: image('', { x: 16, y: 16 }),
            $_nameTxt: label({ x: 64, y: 23, width: 470, size: 24, bold: true, textColor: GameColor.$_YELLOW }),
            // Three lines fit above `$_lockTxt`.
            $_descTxt: label({ ...plain, x: 24, y: 69, width: 516, size: 20, lineSpacing: 4 }),
            $_lockTxt: label({ x: 24, y: 142, width: 508, size: 20, textColor: GameColor.$_RED }),
          },
        ),
      },
    ),
  },
);

// Exchange

export const StarPlateChangeSkin = skin(
  { width: 620, height: 860 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '星辉兑换' }),
    $_descTxt: label({ word: 'astrolabeIV33', ...plain, ...middled, x: 30, y: 84, width: 560, size: 20 }),
    $_scroller: scrollerTT({ x: 37, y: 122, width: 545, height: 700 }),
    $_closeBtn: closeButton,
  },
);
const sign = (x: number, text: string): Part<Label> => label({ ...buttonTextStyle, x, y: 48, text });
export const StarPlateChangeItemSkin = skin(
  { width: 545, height: 140 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 545, height: 132 }) }),
    _parts: group(
      {},
      {
        $_iconBack1: itemIcon({ x: 14, y: 16, minCount: 0 }),
        _plus: sign(120, '+'),
        $_iconBack2: itemIcon({ x: 146, y: 16, minCount: 0 }),
        _equals: sign(252, '='),
        $_iconBack3: itemIcon({ x: 278, y: 16, minCount: 0 }),
        $_btn: wordButton('astrolabeIV34', { x: 392, y: 40, width: 140, height: 50 }),
      },
    ),
  },
);
