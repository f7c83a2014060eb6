import { background, digits, effect, remote } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import {
  centre,
  closeButton,
  fill,
  onLight,
  outlined,
  redMark,
  title,
  touch,
} from '../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../items/icons/itemIcon';

const text = { size: 20, textColor: GameColor.$_DARK, lineSpacing: 4 };
const SOCKET = { width: 98, height: 103 };
/** Centre of a socket. */
const middle = { x: 49, y: 51 };

/** A socket of a battle position. While it is closed, it shows how to open it. */
export const HeroSoulGridSkin = skin(SOCKET, {
  $_back: image('comN2_diamond_png', { ...SOCKET, ...touch }),
  $_icon: remote({ ...middle, isCentred: true, touchChildren: false }),
  $_light: effect('', middle),
  $_locationImg: image('', { x: 50, y: 61 }),
  $_lockImg: image(Pic.LOCK, { x: 26, y: 26, width: 46, height: 52, alpha: 0.35 }),
  $_addImg: image(Pic.ADD, centre),
  $_condTxt: label({
    ...outlined,
    ...centre,
    size: 18,
    width: 110,
    textAlign: 'center',
    lineSpacing: 6,
    textColor: 0xffffff,
  }),
  $_redImg: redMark(80, -6),
  $_effLayer: group({ x: 34, y: 34 }),
});

const side = { width: 84, height: 84, ...touch };
const point = (n: number) => group({ x: n < 4 ? 26 : 596, y: 200 + 117 * (n % 4), ...SOCKET });

/** The sockets are on both sides of the hero, the first four on the left, above the chat button. */
export const HeroSoulEquipViewSkin = skin(
  { width: 720, height: 775 },
  {
    $_selectImg: image(Pic.CHOSEN, { width: 114, height: 119 }),
    $_point1: point(0),
    $_point2: point(1),
    $_point3: point(2),
    $_point4: point(3),
    $_point5: point(4),
    $_point6: point(5),
    $_point7: point(6),
    $_point8: point(7),
    $_effLayer: group({ x: 360, y: 420 }),
    $_btnBook: image('zhanling_btn_book_png', { x: 150, y: 650, ...side }),
    $_btnPreview: image('zhanling_btn_preview_png', { x: 486, y: 650, ...side }),
  },
);

const heading = (x: number, y: number) => ({
  x,
  y,
  size: 22,
  bold: true,
  textColor: GameColor.$_DARK,
});

/** The left half shows the soul in the selected socket, the right half the bonuses for sets of souls. */
export const HeroSoulInfoViewSkin = skin(
  { width: 720, height: 240 },
  {
    _left: image(Pic.ROW, { x: 20, y: 14, width: 330, height: 156 }),
    _right: image(Pic.ROW, { x: 364, y: 14, width: 336, height: 156 }),
    $_headTxt1: label({ ...heading(36, 24), word: 'heroIV288' }),
    $_nameTxt: label({ ...onLight, x: 130, y: 24, width: 208, size: 22, textAlign: 'right' }),
    $_descTxt: label({ ...text, x: 36, y: 56, width: 300 }),
    $_headTxt2: label({ ...heading(380, 24), word: 'heroIV289' }),
    $_groupTxt1: label({ ...text, size: 18, x: 380, y: 54, width: 308 }),
    $_groupTxt2: label({ ...text, size: 18, x: 380, y: 110, width: 308 }),
    $_btnLayer: group(
      { x: 262, y: 176, width: 196, height: 60 },
      {
        $_btnBack: image(Pic.BUTTON, { ...fill, ...touch }),
        $_btnLabel: label({
          word: 'heroIV290',
          ...centre,
          size: 26,
          bold: true,
          textColor: 0xfff4d8,
          stroke: 3,
          strokeColor: 0x4a2a10,
        }),
        $_btnRed: redMark(176, -8),
      },
    ),
  },
);

const CATEGORIES = ['全部', '攻击', '生命', '守护', '专属'];
const tabBack = (n: number, y: number) => image(Pic.TAB, { x: 8 + 126 * n, y, ...touch });
const tabText = (n: number, y: number) =>
  label({ ...outlined, x: 8 + 126 * n, y: y + 14, width: 126, textAlign: 'center', size: 24, text: CATEGORIES[n] });
/** Tabs for all souls and for each category. */
const tabs = (x: number, y: number) => ({
  _tabs: group(
    { x, y },
    {
      $_tab0: tabBack(0, 0),
      $_tab1: tabBack(1, 0),
      $_tab2: tabBack(2, 0),
      $_tab3: tabBack(3, 0),
      $_tab4: tabBack(4, 0),
      _tabTxt0: tabText(0, 0),
      _tabTxt1: tabText(1, 0),
      _tabTxt2: tabText(2, 0),
      _tabTxt3: tabText(3, 0),
      _tabTxt4: tabText(4, 0),
    },
  ),
});

export const HeroSoulBagViewSkin = skin(
  { width: 700, height: 1000 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '战灵背包' }),
    $_scroller: scrollerTT({ x: 30, y: 90, width: 640, height: 800 }),
    ...tabs(27, 908),
    $_closeBtn: closeButton,
  },
);

export const HeroSoulBagItemViewSkin = skin(
  { width: 640, height: 164 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 164 }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 20, y: 30 }) }),
    _texts: group(
      {},
      {
        $_nameTxt: label({ ...onLight, x: 134, y: 18, size: 24 }),
        _fightImg: image(Pic.POWER, { x: 340, y: 14, width: 30, height: 30 }),
        $_fight: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 374, y: 18 }),
        $_descTxt: label({ ...text, x: 134, y: 54, width: 310 }),
        $_onlyTxt: label({ ...text, x: 134, y: 130, size: 18, textColor: 0xb3201f }),
        $_heroTxt: label({
          ...onLight,
          x: 462,
          y: 20,
          width: 160,
          textAlign: 'center',
          size: 20,
        }),
        $_wearImg: image('comN2_diamond_using_png', { x: 10, y: -6 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_btnBack: image(Pic.BUTTON, { x: 468, y: 66, width: 148, height: 56, ...touch }),
        _btnLabel: group({ x: 468, y: 66, width: 148, height: 54 }, { $_btnLabel: image('', centre) }),
        $_redImg: redMark(600, 58),
      },
    ),
  },
);

const BOOK_WIDTH = 680;
export const HeroSoulBookViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_bg: background({ y: -60 }),
    _touch: group({ ...fill, ...touch }),
    $_scroller: scrollerTT({ x: 20, y: 70, width: BOOK_WIDTH, height: 1010 }),
    ...tabs(37, 1092),
    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
  },
);

/** Row in the book of all war souls. Its height depends on the number of souls. */
export const HeroSoulBookItemViewSkin = skin(
  { width: BOOK_WIDTH, height: 277 },
  {
    _backs: group({}, { $_back: image(Pic.PAGE, { width: BOOK_WIDTH, height: 263 }) }),
    $_cellLayer: group({}),
    _texts: group(
      {},
      {
        _titleBack: image(Pic.SHADE, { x: 140, y: 12, width: 400, height: 42 }),
        $_titleImg: image('', { x: 266, y: 12 }),
        $_bottomImg: image(Pic.LINE, { x: 60, width: 560, height: 3 }),
      },
    ),
  },
);
export const HeroSoulGrid2Skin = skin(
  { width: 125, height: 153 },
  {
    $_icon: itemIcon({ x: 13, y: 6 }),
    $_nameTxt: label({ ...outlined, x: 0, y: 116, width: 125, textAlign: 'center', size: 20 }),
  },
);

export const HeroSoulPreviewSkin = skin(
  { width: 620, height: 860 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '已佩戴的战灵' }),
    $_scroller: scrollerTT({ x: 30, y: 90, width: 560, height: 730 }),
    $_closeBtn: closeButton,
  },
);
export const HeroSoulPreviewItemSkin = skin(
  { width: 560, height: 140 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 560, height: 134 }) }),
    _icons: group(
      {},
      { $_frame: image('', { x: 18, y: 16, ...SOCKET }), $_icon: remote({ x: 67, y: 67, isCentred: true }) },
    ),
    _texts: group(
      {},
      { $_txt: label({ ...text, ...onLight, bold: false, x: 134, y: 20, width: 400, lineSpacing: 8 }) },
    ),
  },
);
