import { figure, remote } from '../../core/ui/componentParts';
import { custom, group, image, label, type Part, scroller, skin, type Values } from '../../engine';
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
  redMark,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { heroStars } from '../../hero/cards/heroStars';
import { itemIcon } from '../../items/icons/itemIcon';
import { wornTitle } from '../titles/wornTitle';
import { AttributeComparison } from './views/AttributeComparison';
import { Stars } from './views/Stars';

const bright = { ...outlined, textColor: 0xfff4d8, bold: false };
const golden = { ...outlined, textColor: 0xffe08a };
const stars = (x: number, y: number) => custom(Stars, { x, y, gap: 28 });
const steps = (set: Values<AttributeComparison>): Part<AttributeComparison> => custom(AttributeComparison, set);
/** Background that covers the whole screen and receives touches. The view sets its picture. */
const backdrop = { width: 720, height: 1280, ...touch };
const bottom = {
  _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128, ...touch }),
  $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
};
const heading = (text: string) =>
  group(
    { x: 160, y: 78, width: 400, height: 48 },
    { _ribbon: image(Pic.SHADE, fill), _words: label({ ...golden, ...centre, size: 28, text }) },
  );

// Costume screen

const attribute = { x: 12, width: 158, height: 36 };
const value = { ...bright, x: 44, y: 7, size: 21 };
const sign = { x: 4, y: 2, width: 32, height: 32 };
const sideButton = { width: 92, height: 92, ...touch, touchChildren: false };
const under = { ...golden, y: 78, width: 92, size: 20, textAlign: 'center' } as const;

export const DressSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group(backdrop, { $_back: remote() }),
    $_left: image(Pic.ARROW, { x: 14, y: 142, width: 34, height: 44, scaleX: -1, anchorX: 34, ...touch }),
    $_right: image(Pic.ARROW, { x: 672, y: 142, width: 34, height: 44, ...touch }),
    $_heroScroller: scrollerTT({ x: 56, y: 82, width: 608, height: 160, scrollPolicyH: 'on', scrollPolicyV: 'off' }),

    $_figure: figure({ x: 360, y: 644 }),
    _name: group(
      { x: 180, y: 250, width: 360, height: 40 },
      { _nameBack: image(Pic.SHADE, fill), $_name: label({ ...outlined, ...centre, size: 26 }) },
    ),
    _owner: group(
      { layout: 'horizontal', gap: 6, verticalAlign: 'middle', x: 16, y: 310 },
      { $_camp: image('', { width: 30, height: 30 }), $_heroName: label({ ...outlined, size: 20 }) },
    ),

    $_attr1: group(
      { ...attribute, y: 352 },
      { _shade1: image(Pic.SHADE, fill), $_icon1: image('', sign), $_value1: label(value) },
    ),
    $_attr2: group(
      { ...attribute, y: 394 },
      { _shade2: image(Pic.SHADE, fill), $_icon2: image('', sign), $_value2: label(value) },
    ),
    $_attr3: group(
      { ...attribute, y: 436 },
      { _shade3: image(Pic.SHADE, fill), $_icon3: image('', sign), $_value3: label(value) },
    ),
    $_attr4: group(
      { ...attribute, y: 478 },
      { _shade4: image(Pic.SHADE, fill), $_icon4: image('', sign), $_value4: label(value) },
    ),

    $_starBtn: group(
      { ...sideButton, x: 612, y: 420 },
      {
        _starIcon: image('dress_star_png', { x: 7, width: 78, height: 78 }),
        _starWord: label({ ...under, text: '升星' }),
      },
    ),
    $_starRedPoint: redMark(684, 418),
    $_charmBtn: group(
      { ...sideButton, x: 612, y: 536 },
      {
        _charmIcon: image('dress_charm_png', { x: 7, width: 78, height: 78 }),
        _charmWord: label({ ...under, text: '魅力' }),
      },
    ),
    $_charmRedPoint: redMark(684, 534),
    $_tips: group(
      { x: 640, y: 256, width: 50, height: 50, ...touch, touchChildren: false },
      { _help: image(Pic.HELP, fill), _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }) },
    ),

    $_starLayer: heroStars({ x: 364, y: 656 }),
    $_leftTime: label({ ...bright, x: 60, y: 690, width: 600, size: 20, textAlign: 'center' }),
    $_mainBtn: wordButton('dressIV7', { x: 275, y: 716, width: 170, height: 54 }),
    $_activeRedPoint: redMark(426, 708),
    _wayBack: group({ x: 60, y: 722 }, { $_wayBack: image(Pic.SHADE, { width: 600, height: 42 }) }),
    $_way: label({ ...bright, x: 60, y: 731, width: 600, size: 21, textAlign: 'center' }),

    _shelf: image(Pic.INSET, { x: 20, y: 784, width: 680, height: 312 }),
    $_dressScroller: scrollerTT({ x: 32, y: 796, width: 656, height: 288, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_selectBack: group(
      { x: 440, y: 1102, width: 250, height: 44, ...touch, touchChildren: false },
      {
        $_selectGou: image(Pic.CHECK_OFF, { x: 206, y: 4, width: 36, height: 36 }),
        $_tagTxt: label({ word: 'dressIV11', ...bright, y: 11, width: 198, size: 20, textAlign: 'right' }),
      },
    ),
    ...bottom,
  },
);

export const DressHeroItemSkin = skin(
  { width: 130, height: 160 },
  {
    _marks: group({}, { $_select: image(Pic.CHOSEN, { x: 4, y: 4, width: 122, height: 128 }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 16, y: 14, hasTip: false }) }),
    _tags: group(
      {},
      {
        $_tag: image('dress_tag_png', { x: 28, y: 124 }),
        $_red: redMark(100, 4),
      },
    ),
    _taps: group({}, { $_tap: group({ width: 130, height: 160, ...touch }) }),
  },
);

const inside = { x: 4, y: 4, width: 190, height: 280 };
export const DressItemSkin = skin(
  { width: 198, height: 288 },
  {
    _pictures: group({}, { $_img: image('', inside), $_kuang: image('', inside) }),
    _texts: group({}, { $_name: label({ ...outlined, x: 10, y: 248, width: 178, size: 20, textAlign: 'center' }) }),
    _marks: group(
      {},
      {
        $_select: image('dress_select_png', { width: 198, height: 288 }),
        $_dressing: image('dress_worn_png', { x: 8, y: 10 }),
        $_new: image(Pic.NEW, { x: 8, y: 10 }),
        $_red: redMark(164, 4),
      },
    ),
    _taps: group({}, { $_tap: group({ width: 198, height: 288, ...touch }) }),
  },
);

// Upgrading a costume by one star

const ITEM_WIDTH = 78;
const costCell = { width: ITEM_WIDTH, height: 108 };
const costCount = { ...bright, x: -20, y: 84, width: ITEM_WIDTH + 40, size: 20, textAlign: 'center' } as const;
export const DressStarSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group(backdrop, { $_back: remote() }),
    _heading: heading('时装升星'),
    _podium1: group({}, { $_ground1: remote({ x: 14, y: 130 }) }),
    _podium2: group({}, { $_ground2: remote({ x: 366, y: 130 }) }),
    $_figure1: figure({ x: 184, y: 570 }),
    $_figure2: figure({ x: 536, y: 570 }),
    $_arrow: image(Pic.ARROW, { x: 336, y: 390, width: 48, height: 48 }),
    $_stars1: stars(184, 610),
    $_stars2: stars(536, 610),
    $_steps: steps({ x: 60, y: 706 }),
    $_items: group(
      { layout: 'horizontal', gap: 36, horizontalCenter: 0, y: 900 },
      {
        _cell1: group(costCell, { $_item1: itemIcon({ width: ITEM_WIDTH }), $_count1: label(costCount) }),
        $_cell2: group(costCell, { $_item2: itemIcon({ width: ITEM_WIDTH }), $_count2: label(costCount) }),
      },
    ),
    $_goBtn: wordButton('szlbIV8', { x: 260, y: 1042, width: 200, height: 62, back: Pic.LARGE_BUTTON }),
    $_redPoint: redMark(440, 1034),
    $_yimanji: image('dress_top_png', { x: 276, y: 900 }),
    ...bottom,
  },
);

// Charm level

export const DressCharmSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group(backdrop, { $_back: remote() }),
    _heading: heading('魅力等级'),
    $_figure: figure({ x: 360, y: 560 }),
    $_now: group(
      { x: 20, y: 300, width: 180, height: 190 },
      {
        $_icon1: image('', { x: 30, width: 120, height: 120 }),
        $_level1: label({ ...golden, y: 128, width: 180, size: 23, textAlign: 'center' }),
      },
    ),
    $_nextGroup: group(
      { x: 520, y: 300, width: 180, height: 190 },
      {
        $_icon2: image('', { x: 30, width: 120, height: 120 }),
        $_level2: label({ ...golden, y: 128, width: 180, size: 23, textAlign: 'center' }),
      },
    ),
    $_steps: steps({ x: 60, y: 596 }),
    $_costBack: image(Pic.SHADE, { x: 240, y: 777, width: 240, height: 40 }),
    $_cost: group(
      { layout: 'horizontal', gap: 8, verticalAlign: 'middle', horizontalCenter: 0, y: 780 },
      { $_moneyIcon: image('', { width: 36, height: 36 }), $_costTxt: label({ ...bright, bold: true, size: 24 }) },
    ),
    $_goBtn: wordButton('szlbIV9', { x: 270, y: 820, width: 180, height: 58 }),
    $_redPoint: redMark(430, 812),
    $_yimanji: image('dress_top_png', { x: 276, y: 782 }),
    _rewards: label({ ...golden, horizontalCenter: 0, y: 882, size: 22, text: '魅力奖励' }),
    _shelf: image(Pic.INSET, { x: 20, y: 910, width: 680, height: 236 }),
    $_scroller: scroller(
      { x: 30, y: 914, width: 660, height: 228, scrollPolicyH: 'on', scrollPolicyV: 'off' },
      { $_track: group({ height: 228 }) },
    ),
    ...bottom,
  },
);

const REWARD = 78;
export const DressCharmItemSkin = skin(
  { width: 161, height: 228 },
  {
    $_xian: image('dress_track_png', { x: -78, y: 106, width: 158, height: 16 }),
    _dot: image('dress_dot_png', { x: 66, y: 99, width: 30, height: 30 }),
    $_award: itemIcon({ x: 41, y: 132, width: REWARD, hasTip: false, minCount: 0 }),
    $_redImg: redMark(108, 126),
    $_name: label({ ...bright, x: 0, y: 70, width: 161, size: 18, textAlign: 'center' }),
    $_tap: group({ x: 20, y: 0, width: 121, height: 228, ...touch }),
  },
  {
    states: {
      bottom: {},
      top: { $_award: { y: 10 }, $_redImg: { y: 4 }, $_name: { y: 138 } },
    },
  },
);

// Choosing an item

export const DressSelectSkin = skin(
  { width: 640, height: 560 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择道具' }),
    _inset: image(Pic.INSET, { x: 32, y: 92, width: 576, height: 344 }),
    $_scroller: scrollerTT({ x: 52, y: 108, width: 536, height: 312 }),
    $_goBtn: image(Pic.BUTTON, { x: 240, y: 460, width: 160, height: 58 }),
    $_btnIcon: image('', { horizontalCenter: 0, y: 468 }),
    $_btnRed: redMark(386, 452),
  },
);

export const DressSelectItemSkin = skin(
  { width: 134, height: 280 },
  {
    _backs: group({}, { $_back: image(Pic.ROW, { x: 4, y: 8, width: 126, height: 264 }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 18, y: 56, hasTip: false }) }),
    _texts: group({}, { $_name: label({ ...onLight, x: 10, y: 182, width: 114, size: 20, textAlign: 'center' }) }),
    _marks: group({}, { $_select: image(Pic.CHOSEN, { y: 4, width: 134, height: 272 }) }),
    _taps: group({}, { $_clickImg: group({ width: 134, height: 280, ...touch }) }),
  },
);

// Tip of an item that unlocks a costume, pet or title

const tip = skin(
  { width: 600, height: 900 },
  {
    _back: image(Pic.DIALOG, { ...fill, ...touch }),
    _titleGroup: group(
      { left: 0, right: 0, top: 22, height: 40 },
      { $_name: label({ ...outlined, ...centre, size: 30 }) },
    ),
    $_closeBtn: closeButton,
    $_ground: remote({ x: 30, y: 84 }),
    $_figure: figure({ x: 300, y: 484 }),
    $_title: wornTitle({ x: 179, y: 96 }),
    $_attrBg1: image(Pic.SHADE, { x: 40, y: 540, width: 520, height: 44 }),
    $_attrBg2: image(Pic.SHADE, { x: 40, y: 590, width: 520, height: 44 }),
    $_attrs: group({ x: 40, y: 540, width: 520, height: 94 }),
    _inset: image(Pic.INSET, { x: 40, y: 646, width: 520, height: 140 }),
    $_tips: label({ x: 60, y: 664, width: 480, size: 21, lineSpacing: 8, textColor: GameColor.$_DEF }),
    $_btnBack: image(Pic.BUTTON, { x: 220, y: 804, width: 160, height: 58 }),
    $_btnIcon: image('label_btn_qianwang_png', { horizontalCenter: 0, y: 812 }),
  },
);
export const DressTipsSkin = tip;
export const PetDressBagTipSkin = tip;
export const TitleBagTipSkin = tip;

export const DressAttrSkin = skin(
  { width: 260, height: 44 },
  {
    $_icon: image('', { x: 12, y: 6, width: 32, height: 32 }),
    $_name: label({ ...bright, x: 52, y: 11, size: 21 }),
    $_value: label({ ...bright, x: 146, y: 11, size: 21 }),
  },
);
