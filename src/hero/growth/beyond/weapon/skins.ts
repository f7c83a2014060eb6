import { figure, remote } from '../../../../core/ui/componentParts';
import { group, type Image, image, type Label, label, type Part, skin } from '../../../../engine';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  redMark,
  title,
  touch,
} from '../../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../../items/icons/itemIcon';
import { skillIcon } from '../../../screens/skills/skillIcon';

const text = { size: 22, textColor: GameColor.$_DEF };

/** An attribute of the weapon on the main screen of this feature. */
const line = (n: number): Part<Label> =>
  label({ ...text, x: 62 + 320 * (n % 2), y: 930 + 46 * Math.floor(n / 2), size: 24 });
export const HeroSantaEqmSkin = skin(
  { width: 720, height: 1280 },
  {
    _plate: image(Pic.INSET, { x: 30, y: 862, width: 660, height: 170 }),
    $_levTxt: label({
      x: 30,
      y: 878,
      width: 660,
      textAlign: 'center',
      size: 26,
      bold: true,
      textColor: GameColor.$_YELLOW,
    }),
    $_attrTxt0: line(0),
    $_attrTxt1: line(1),
    $_attrTxt2: line(2),
    $_attrTxt3: line(3),
    $_btnUpBack: image(Pic.BUTTON, { x: 408, y: 1062, width: 196, height: 62, ...touch }),
    $_btnUpLabel: label({ word: 'beyondForge', ...buttonTextStyle, x: 408, y: 1078, width: 196, textAlign: 'center' }),
    $_btnUpRed: redMark(588, 1056),
    $_btnInfoBack: image(Pic.BUTTON_BLUE, { x: 116, y: 1062, width: 196, height: 62, ...touch }),
    $_btnInfoLabel: label({
      word: 'beyondWeaponSkills',
      ...buttonTextStyle,
      x: 116,
      y: 1078,
      width: 196,
      textAlign: 'center',
    }),
  },
);

// Levelling up

const ROW = { y: 470, step: 42 };
const y = (n: number) => ROW.y + ROW.step * n;
const icon = (n: number): Part<Image> => image('', { x: 96, y: y(n) - 2, width: 28, height: 28 });
const name = (n: number) => label({ ...text, x: 134, y: y(n) });
const now = (n: number) => label({ ...text, x: 230, y: y(n), width: 110, textAlign: 'right' });
const arrow = (n: number) => image(Pic.ARROW, { x: 364, y: y(n) + 2, width: 24, height: 20 });
const next = (n: number) => label({ ...text, x: 414, y: y(n), size: 24, bold: true, textColor: GameColor.$_GREEN3 });
const loss = (n: number) => ({ x: 188 + 150 * n, y: 690 });

export const HeroSantaEqmLvSkin = skin(
  { width: 620, height: 960 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_back: remote({ x: 20, y: 72 }),
    $_figure: figure({ x: 310, y: 352 }),
    $_nameTxt: label(title),
    _plate: image(Pic.INSET, { x: 40, y: 424, width: 540, height: 220 }),
    $_tagTxt1: label({
      word: 'heroSantaIV30',
      ...text,
      x: 60,
      y: 434,
      size: 20,
      bold: true,
      textColor: GameColor.$_YELLOW,
    }),
    $_icon0: icon(0),
    $_icon1: icon(1),
    $_icon2: icon(2),
    $_icon3: icon(3),
    $_name0: name(0),
    $_name1: name(1),
    $_name2: name(2),
    $_name3: name(3),
    $_now0: now(0),
    $_now1: now(1),
    $_now2: now(2),
    $_now3: now(3),
    $_arrow0: arrow(0),
    $_arrow1: arrow(1),
    $_arrow2: arrow(2),
    $_arrow3: arrow(3),
    $_next0: next(0),
    $_next1: next(1),
    $_next2: next(2),
    $_next3: next(3),
    $_tagTxt0: label({
      word: 'heroSantaIV36',
      ...text,
      x: 60,
      y: 656,
      size: 20,
      bold: true,
      textColor: GameColor.$_YELLOW,
    }),
    $_costLayer: group(
      {},
      {
        $_cost0: itemIcon({ ...loss(0) }),
        $_cost1: itemIcon({ ...loss(1) }),
        $_costTxt0: label({ ...text, x: loss(0).x - 26, y: 798, width: 150, textAlign: 'center', size: 20 }),
        $_costTxt1: label({ ...text, x: loss(1).x - 26, y: 798, width: 150, textAlign: 'center', size: 20 }),
      },
    ),
    $_btnBack: image(Pic.BUTTON, { x: 212, y: 850, width: 196, height: 62, ...touch }),
    $_btnLabel: label({ word: 'beyondForge', ...buttonTextStyle, x: 212, y: 866, width: 196, textAlign: 'center' }),
    $_effLayer: group({}),
    $_btnCloseBack: closeButton,
  },
);

// Skills

export const HeroSantaEqmInfoSkin = skin(
  { width: 480, height: 640 },
  {
    $_frame: image(Pic.DIALOG, { left: 0, right: 0, top: 0, height: 640, ...touch }),
    _titleTxt: label({ ...title, text: '神兵技能' }),
    $_icon: skillIcon({ x: 48, y: 88 }),
    $_nameTxt: label({ ...text, x: 136, y: 84, size: 26, bold: true }),
    $_typeTxt: label({ ...text, x: 136, y: 120, size: 20 }),
    $_levTxt: label({ ...text, x: 136, y: 148, size: 20 }),
    _line: image(Pic.LINE, { x: 30, y: 184, width: 420, height: 3 }),
    $_listLayer: group({}),
    $_btnCloseBack: closeButton,
  },
);
