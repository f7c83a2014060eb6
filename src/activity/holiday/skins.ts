import { effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';

const bright = { ...outlined, size: 22, textColor: GameColor.$_DEF };

export const NewYearQiandaoSkin = skin(
  { width: 720, height: 892 },
  {
    $_title: image('', { x: 10, y: 2, width: 700, height: 230 }),
    _page: image(Pic.PAGE, { x: 10, y: 240, width: 700, height: 644 }),
    $_time: label({ ...bright, x: 30, y: 262, width: 660, textAlign: 'center', size: 24 }),
    $_days: group({ x: 26, y: 310, width: 668, height: 552 }),
  },
);

export const NewYearDaySkin = skin(
  { width: 216, height: 552 },
  {
    $_back: image(Pic.ROW, { ...fill, ...touch }),
    _ribbon: image(Pic.CAPTION, { x: 18, y: 16, width: 180, height: 42 }),
    $_name: label({ ...buttonTextStyle, x: 18, y: 23, width: 180, size: 24, textAlign: 'center' }),
    $_effect: effect('', { x: 108, y: 148 }),
    $_icon0: itemIcon({ x: 59, y: 240, minCount: 0 }),
    $_icon1: itemIcon({ x: 59, y: 354, minCount: 0 }),
    $_claim: group(
      { x: 35, y: 478, width: 146, height: 50 },
      {
        _claimBack: image('comN1_btn2_2_png', fill),
        _claimLabel: image('label_btn_lingqu_png', { x: 18, y: 7, width: 110, height: 36 }),
      },
    ),
    $_claimed: image(Pic.CLAIMED, { x: 49, y: 466, visible: false }),
    $_expired: image('newyear_guoqi_png', { x: 49, y: 470, visible: false }),
  },
);

const RANKS = 246;
const place = (n: number) => ({
  [`_medal${n}`]: image(`comN1_num_0${n}_png`, { x: 12, y: 50 + 56 * (n - 1), width: 36, height: 42 }),
});
const name = (n: number) => label({ ...bright, x: 54, y: 48 + 56 * (n - 1), width: 180, size: 20 });
const damage = (n: number) =>
  label({ ...bright, x: 54, y: 73 + 56 * (n - 1), width: 180, size: 18, textColor: GameColor.$_YELLOW });

export const NewYearBossSkin = skin(
  { width: 720, height: 892 },
  {
    _scene: image('newyear_boss_bg_png', { x: 10, y: 2 }),
    $_boss: figure({ x: 440, y: 520 }),

    _hp: group(
      { x: 26, y: 18, width: 420, height: 90 },
      {
        _track: image(Pic.TRACK, { x: 0, y: 48, width: 283, height: 26 }),
        $_hpBar: image(Pic.BAR, { x: 3, y: 51, width: 277, height: 20 }),
        _headBack: image(Pic.SLOT, { x: -4, y: -4, width: 92, height: 88 }),
        $_head: remote({ width: 84, height: 80 }),
        $_name: label({ ...outlined, x: 100, y: 12, size: 26, textColor: GameColor.$_YELLOW }),
        $_hp: label({ ...bright, x: 98, y: 49, width: 182, size: 20, textAlign: 'center' }),
      },
    ),

    $_ranks: group(
      { x: 0, y: 136, width: RANKS + 40, height: 292 },
      {
        _ranksBack: image(Pic.INSET, { x: 10, width: RANKS - 10, height: 292 }),
        _ranksTitle: label({
          ...outlined,
          text: '伤害排行',
          y: 12,
          width: RANKS,
          size: 22,
          textAlign: 'center',
          textColor: 0xffe27a,
        }),
        ...place(1),
        ...place(2),
        ...place(3),
        $_name1: name(1),
        $_name2: name(2),
        $_name3: name(3),
        $_dmg1: damage(1),
        $_dmg2: damage(2),
        $_dmg3: damage(3),
        _line: image(Pic.LINE, { x: 20, y: 216, width: RANKS - 30 }),
        $_myRank: label({ ...outlined, x: 8, y: 240, width: 44, size: 22, textAlign: 'center', textColor: 0x8fe36a }),
        $_myName: label({ ...bright, x: 54, y: 226, width: 180, size: 20, textColor: 0x8fe36a }),
        $_myDmg: label({ ...bright, x: 54, y: 252, width: 180, size: 18, textColor: GameColor.$_YELLOW }),
        $_fold: group(
          { x: RANKS, y: 116, width: 36, height: 60 },
          {
            _foldBack: image(Pic.INSET, { ...fill, ...touch }),
            $_foldArrow: image(Pic.ARROW, { x: 30, y: 16, width: 24, height: 28, scaleX: -1 }),
          },
        ),
      },
    ),

    _page: image(Pic.PAGE, { x: 10, y: 556, width: 700, height: 328 }),
    $_tips: label({ ...bright, x: 36, y: 576, width: 648, size: 20, lineSpacing: 6, textAlign: 'center' }),
    _inset: image(Pic.INSET, { x: 28, y: 640, width: 664, height: 130 }),
    $_gains: gainRow({ x: 40, y: 656, width: 640, align: 'center' }),
    $_challengeGroup: group(
      { x: 246, y: 790, width: 227, height: 68 },
      {
        $_challenge: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
        $_challengeLabel: label({ ...buttonTextStyle, ...centre, size: 30, text: '挑战' }),
        $_cd: label({ ...buttonTextStyle, ...centre, size: 24 }),
      },
    ),
    $_desc: label({
      ...bright,
      x: 36,
      y: 808,
      width: 648,
      size: 26,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW,
    }),
  },
);
