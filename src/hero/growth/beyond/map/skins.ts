import { effect, remote } from '../../../../core/ui/componentParts';
import { group, image, type Label, label, type Part, skin } from '../../../../engine';
import { scrollerTT } from '../../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  outlined,
  redMark,
  title,
  touch,
} from '../../../../framework/ui/widgets/looks/styles';
import { emptyNotice } from '../../../../framework/ui/widgets/parts/emptyNotice';
import { itemIcon } from '../../../../items/icons/itemIcon';

const text = { size: 20, textColor: GameColor.$_DEF };
const tag = (word: string): Part<Label> =>
  label({ word, ...text, x: 16, y: 4, bold: true, textColor: GameColor.$_YELLOW });

/** Section of the screen `HERO_SANTA_MAIN`: the star map, and below it the attributes that its stones give. */
export const HeroSantaStarMapSkin = skin(
  { width: 720, height: 1280 },
  {
    $_lineLayer: group({}),
    $_centreImg: image('shengjie_point7_png', { x: 332, y: 422, width: 60, height: 60 }),
    $_holeLayer: group({}),
    _plate: image(Pic.INSET, { x: 20, y: 858, width: 530, height: 284 }),
    $_emptyTxt: label({
      word: 'beyondMapHint',
      ...text,
      x: 40,
      y: 960,
      width: 490,
      textAlign: 'center',
      lineSpacing: 8,
    }),
    $_scroller: scrollerTT(
      { x: 22, y: 866, width: 526, height: 268 },
      {
        $_groups: group(
          { width: 526 },
          {
            $_group0: group({}, { $_tagTxt0: tag('heroSantaIV32'), $_lines0: group({}) }),
            $_group1: group({}, { $_tagTxt1: tag('heroSantaIV33'), $_lines1: group({}) }),
            $_group2: group(
              {},
              { $_tagTxt2: tag('heroSantaIV34'), $_allTxt: label({ ...text, x: 35, y: 38, bold: true }) },
            ),
          },
        ),
      },
    ),
    $_btnComposeImg: image('shengjie_hecheng_png', { x: 582, y: 888, width: 92, height: 92, ...touch }),
    $_btnComposeBack: image(Pic.BUTTON, { x: 558, y: 1010, width: 146, height: 56, ...touch }),
    $_btnComposeLabel: label({
      word: 'beyondCompose',
      ...buttonTextStyle,
      x: 558,
      y: 1024,
      width: 146,
      textAlign: 'center',
      size: 22,
    }),
    $_composeRed: redMark(684, 1002),
  },
);

/** A hole of the star map. Its centre is at (0, 0). */
export const HeroSantaStarMapItemSkin = skin(
  { width: 0, height: 0 },
  {
    $_click: group({ x: -32, y: -32, width: 64, height: 64, ...touch }),
    $_back: image('shengjie_weijiesuo_png', { x: -30, y: -30, width: 60, height: 60 }),
    $_typeEff: effect('', { visible: false }),
    $_stone: itemIcon({
      x: -25,
      y: -27,
      width: 50,
      height: 53,
      hasTip: false,
      touchEnabled: false,
      touchChildren: false,
    }),
    $_lock: image(Pic.LOCK, { x: -13, y: -16, width: 26, height: 30 }),
    $_lockEff: effect('starMap_lock', { visible: false }),
    $_plus: image(Pic.ADD, { anchorX: 16, anchorY: 16, width: 32, height: 32, visible: false }),
    $_costGroup: group(
      { y: 30 },
      {
        $_costImg: remote({ x: -40, width: 24, height: 25 }),
        $_costTxt: label({ size: 18, bold: true, stroke: 2 }),
      },
    ),
    $_effLayer: group({}),
    $_red: image(Pic.RED, { x: 12, y: -34, width: 22, height: 22, visible: false }),
  },
);

// Selection of a stone

const TYPES = [0, 1, 2, 3, 4, 5, 6] as const;
const typeX = (n: number) => 44 + 78 * n;
const type = (n: (typeof TYPES)[number]) =>
  image(`shengjie_stone${n}_png`, { x: typeX(n), y: 84, width: 62, height: 62, ...touch });

export const HeroSantaStarMapChangeSkin = skin(
  { width: 620, height: 860 },
  {
    _frame: image(Pic.DIALOG, fill),
    _titleTxt: label({ ...title, text: '选择星石' }),
    $_type0: type(0),
    $_type1: type(1),
    $_type2: type(2),
    $_type3: type(3),
    $_type4: type(4),
    $_type5: type(5),
    $_type6: type(6),
    $_selectImg: image(Pic.CHOSEN, { y: 77, width: 76, height: 76 }),
    $_typeRed0: redMark(typeX(0) + 44, 76),
    $_typeRed1: redMark(typeX(1) + 44, 76),
    $_typeRed2: redMark(typeX(2) + 44, 76),
    $_typeRed3: redMark(typeX(3) + 44, 76),
    $_scroller: scrollerTT({ x: 41, y: 170, width: 538, height: 650 }),
    $_emptyTxt: emptyNotice({ word: 'heroSantaIV38', x: 41, y: 170, width: 538, height: 650 }),
    $_btnCloseBack: closeButton,
  },
);
export const HeroSantaMapChangeItemSkin = skin(
  { width: 538, height: 115 },
  {
    _backs: group({}, { _back: image(Pic.INSET, { width: 534, height: 109 }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 10, y: 6, width: 92, height: 97, minCount: 0 }) }),
    _texts: group(
      {},
      {
        $_nameTxt: label({ ...text, ...outlined, x: 116, y: 18, size: 24 }),
        $_attrTxt: label({ ...text, x: 116, y: 60, width: 260 }),
        $_btnBack: image(Pic.BUTTON_BLUE, { x: 380, y: 29, width: 140, height: 52, ...touch }),
        $_btnLabel: image('', { x: 390, y: 38, width: 120, height: 34 }),
        $_red: redMark(502, 22),
      },
    ),
  },
);

// Composing

const tab = (n: number) => image(`shengjie_stone${n}_png`, { x: 7 + 130 * n, y: 84, width: 66, height: 66, ...touch });
const plate = (x: number) => image(Pic.INSET, { x, y: 176, width: 240, height: 226 });
const stoneName = (x: number) => label({ ...text, ...outlined, x, y: 294, width: 240, textAlign: 'center', size: 22 });
const stoneAttr = (x: number) => label({ ...text, x, y: 324, width: 240, textAlign: 'center', lineSpacing: 2 });

export const HeroSantaComposeSkin = skin(
  { width: 680, height: 780 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_back: remote({ x: 20, y: 76 }),
    _titleTxt: label({ ...title, text: '星石合成' }),
    $_type1: tab(1),
    $_type2: tab(2),
    $_type3: tab(3),
    $_type4: tab(4),
    $_selectImg: image(Pic.CHOSEN, { y: 77, width: 80, height: 80 }),
    $_typeRed1: redMark(0, 76),
    $_typeRed2: redMark(0, 76),
    $_typeRed3: redMark(0, 76),
    $_typeRed4: redMark(0, 76),
    $_topGroup: group(
      {},
      {
        _from: plate(60),
        _to: plate(380),
        _arrow: image(Pic.ARROW, { x: 318, y: 272, width: 44, height: 38 }),
        $_fromIcon: itemIcon({ x: 131, y: 190 }),
        $_toIcon: itemIcon({ x: 451, y: 190 }),
        $_fromName: stoneName(60),
        $_toName: stoneName(380),
        $_fromAttr: stoneAttr(60),
        $_toAttr: stoneAttr(380),
        $_needTxt: label({ ...text, x: 60, y: 372, width: 240, textAlign: 'center', size: 22 }),
      },
    ),
    $_emptyTxt: emptyNotice({ word: 'beyondNoStones', x: 50, y: 160, width: 580, height: 270 }),
    $_scroller: scrollerTT({ x: 50, y: 440, width: 600, height: 210 }),
    $_costGroup: group(
      { x: 90, y: 686 },
      { $_costImg: image('', { width: 36, height: 36 }), $_costTxt: label({ ...text, x: 46, y: 6, size: 24 }) },
    ),
    $_btnBack: image(Pic.BUTTON, { x: 400, y: 680, width: 196, height: 62, ...touch }),
    $_btnLabel: label({ word: 'beyondCompose', ...buttonTextStyle, x: 400, y: 696, width: 196, textAlign: 'center' }),
    $_effLayer: group({}),
    $_btnCloseBack: closeButton,
  },
);
export const HeroSantaComposeItemSkin = skin(
  { width: 116, height: 100 },
  {
    _click: group({}, { $_click: group({ width: 112, height: 98, ...touch }) }),
    _icons: group(
      {},
      {
        $_icon: itemIcon({
          x: 14,
          y: 2,
          width: 88,
          height: 93,
          touchEnabled: false,
          touchChildren: false,
          minCount: 0,
        }),
      },
    ),
    _marks: group(
      {},
      {
        $_selectImg: image(Pic.CHOSEN, { x: 8, y: -3, width: 100, height: 103, visible: false }),
        $_red: redMark(88, 0),
      },
    ),
  },
);
