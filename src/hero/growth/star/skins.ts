import { digits, effect } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  outlined,
  redMark,
  title,
  touch,
} from '../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../items/icons/itemIcon';
import { heroStars } from '../../cards/heroStars';
import { attrSteps } from '../attrSteps';

const text = { size: 20, textColor: GameColor.$_DEF };
const rise = { bold: true, textColor: GameColor.$_GREEN3 };
const middle = { horizontalCenter: 0, verticalCenter: 0 };

/**
 * Layout of the star tab in the panel below the hero. Parts with a negative `y` are above the panel, where the level
 * tab shows the equipment.
 */
export const HeroStarViewSkin = skin(
  { width: 720, height: 240 },
  {
    _starsBack: image(Pic.SHADE, { x: 110, y: -148, width: 500, height: 44 }),
    $_starLayer1: heroStars({ x: 230, y: -143 }),
    $_starArrow: image(Pic.ARROW, { x: 347, y: -136, width: 26, height: 22 }),
    $_starLayer2: heroStars({ x: 490, y: -143 }),
    _attrBack: image(Pic.INSET, { x: 20, y: -96, width: 680, height: 88 }),
    // The chat button covers the left end of the plate.
    $_attrSteps: attrSteps({ x: 70, y: -86, columns: 2, rowGap: 8 }),
    $_phaseTxt: label({ ...text, x: 30, y: 16 }),
    $_phaseArrow: image(Pic.ARROW, { x: 192, y: 17, width: 22, height: 20 }),
    $_phaseNext: label({ ...text, ...rise, x: 224, y: 16 }),
    $_talentTxt: label({ ...text, x: 262, y: 16, width: 438, height: 24, textColor: GameColor.$_YELLOW }),
    $_scrollerLayer: group(
      { x: 40, y: 62 },
      {
        // Wide enough for four costs, and small enough not to reach the button. Star-ups rarely cost more.
        $_scroller: scrollerTT({
          width: 480,
          height: 170,
          scaleX: 0.83,
          scaleY: 0.83,
          scrollPolicyH: 'on',
          scrollPolicyV: 'off',
        }),
      },
    ),
    $_condTxt: label({ ...text, x: 460, y: 96, width: 240, textAlign: 'center' }),
    $_costLayer: group(
      { x: 500, y: 90, width: 160, height: 34, layout: 'horizontal', gap: 8, align: 'center', verticalAlign: 'middle' },
      { $_costImg: image('', { width: 32, height: 32 }), $_costTxt: label(text) },
    ),
    _button: group(
      { x: 482, y: 134, width: 196, height: 60 },
      {
        $_btnTupoBack: image(Pic.BUTTON, { ...fill, ...touch }),
        $_btnTupoLabel: label({ word: 'heroIV217', ...buttonTextStyle, ...middle }),
        $_btnTupoRed: redMark(176, -8),
      },
    ),
    _beyond: group(
      { x: 262, y: 110, width: 196, height: 60 },
      {
        $_btnSantaBack: image(Pic.BUTTON_BLUE, { ...fill, ...touch }),
        $_btnSantaLabel: label({ ...buttonTextStyle, ...middle }),
        $_btnSantaRed: redMark(176, -8),
      },
    ),
    $_goalLayer: group(
      { x: 40, y: 196 },
      {
        $_goalTxt: label({ ...text, text: '晋升所需目标星级：' }),
        $_goalStar: digits(NumImageConfig.$_TYPE_STAR_LJ, { x: 240, textAlign: 'center' }),
        $_btnGoBack: image('comN1_btn3_1_png', { x: 290, y: -10, ...touch }),
        $_btnGoLabel: label({ ...buttonTextStyle, x: 320, y: -2, size: 22, text: '前往' }),
      },
    ),
  },
);

export const HeroTupoItemSkin = skin(
  { width: 120, height: 150 },
  {
    _click: group({}, { $_click: group({ width: 116, height: 150, ...touch }) }),
    _icons: group(
      {},
      {
        $_anyImg: image('comN2_diamond_png', { x: 10, y: 8 }),
        $_icon: itemIcon({ x: 10, y: 8 }),
        $_anyTxt: label({
          x: 10,
          y: 30,
          width: 98,
          textAlign: 'center',
          size: 48,
          bold: true,
          text: '+',
          textColor: GameColor.$_YELLOW,
        }),
      },
    ),
    _texts: group(
      {},
      {
        $_campImg: image('', { x: 12, y: 10, width: 30, height: 30 }),
        $_starLayer: heroStars({ x: 106, y: 72, gap: 10, align: 'right', isFirstInFront: true }),
        $_countTxt: label({ x: 14, y: 14, width: 80, textAlign: 'right', size: 20, stroke: 2, strokeColor: 0x101010 }),
        $_nameTxt: label({ ...text, ...outlined, x: 0, y: 118, width: 118, textAlign: 'center', size: 18 }),
        $_redImg: redMark(92, 0),
      },
    ),
  },
);

const place = (x: number, y: number) =>
  image('juese_star_1_png', { x, y, width: 64, height: 64, anchorX: 32, anchorY: 12 });
export const HeroStarBgViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _light: effect('juese_star_bg1', { x: 276, y: 252 }),
    $_light2: effect('juese_star_bg2', { x: 275, y: 275 }),
    $_star1: place(210, 253),
    $_star2: place(278, 214),
    $_star3: place(358, 200),
    $_star4: place(438, 213),
    $_star5: place(507, 252),
  },
);

// Selection of material heroes

const camp = (n: number) =>
  image(`comN2_diamond_camp${n}_png`, { x: 86 + 126 * n, y: 72, width: 60, height: 60, ...touch });
const button = (x: number, name: string) => ({ x, y: 512, width: 196, height: 60, name });
const [one, two] = [button(92, '一键选择'), button(322, '确定')];

export const HeroMultiSelectViewSkin = skin(
  { width: 610, height: 590 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择材料' }),
    $_btnTab0: camp(0),
    $_btnTab1: camp(1),
    $_btnTab2: camp(2),
    $_btnTab3: camp(3),
    $_tabMark: image(Pic.CHOSEN, { x: 79, y: 65, width: 74, height: 74 }),
    $_scroller: scrollerTT({ x: 30, y: 142, width: 550, height: 285 }),
    $_nobody: image(Pic.NOBODY, { horizontalCenter: 0, y: 190 }),
    $_noHeroTxt: label({ ...text, x: 40, y: 330, width: 530, textAlign: 'center' }),
    _descBack: image(Pic.ROW, { x: 40, y: 432, width: 530, height: 70 }),
    $_txtDesc: label({
      ...text,
      x: 40,
      y: 443,
      width: 530,
      textAlign: 'center',
      lineSpacing: 8,
      textColor: GameColor.$_DARK,
    }),
    _fill: group(
      { x: one.x, y: one.y, width: one.width, height: one.height },
      {
        $_btnBack1: image(Pic.BUTTON_BLUE, { ...fill, ...touch }),
        $_btnLabel1: label({ ...buttonTextStyle, ...middle, text: one.name }),
      },
    ),
    _sure: group(
      { x: two.x, y: two.y, width: two.width, height: two.height },
      {
        $_btnBack2: image(Pic.BUTTON, { ...fill, ...touch }),
        $_btnLabel2: label({ ...buttonTextStyle, ...middle, text: two.name }),
      },
    ),
    $_btnCloseBack: closeButton,
  },
);
export const HeroMultiSelectItemSkin = skin(
  { width: 107, height: 135 },
  {
    _click: group({}, { $_click: group({ width: 104, height: 132, ...touch }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 8, y: 8, width: 90, hasTip: false }) }),
    _marks: group(
      {},
      {
        $_nameTxt: label({ ...text, ...outlined, x: 0, y: 110, width: 107, textAlign: 'center', size: 18 }),
        $_grayImg: image('comN1_select_hero_png', { x: 8, y: 8, width: 90, height: 94, visible: false }),
        $_selectedImg: image(Pic.TICK, { x: 30, y: 34, visible: false }),
      },
    ),
  },
);
