import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { serverRaceButton } from '../../activity/goalrace/raceButton';
import { background, effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  fill,
  outlined,
  redMark,
  screenBackdrop,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { rays } from '../../framework/ui/widgets/parts/Rays';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { skillIcon } from '../../hero/screens/skills/skillIcon';
import { itemIcon } from '../../items/icons/itemIcon';

const bright = { ...outlined, textColor: 0xfff4d8 };
const middled = { textAlign: 'center' } as const;
const yellow = { bold: true, textColor: GameColor.$_YELLOW };

// Stamps

/** Width and height of a stamp in pixels. */
const SEAL = 132;
/** The centre of the picture is at (0, 0) of its group, so that the selected stamp grows in all directions. */
const seal = (source: string) => image(source, { x: -SEAL / 2, y: -SEAL / 2, width: SEAL, height: SEAL, ...touch });
const sealText = () => label({ ...bright, ...middled, x: -80, y: 52, width: 160, size: 22 });
const sealRed = () => redMark(36, -66);

export const Longyin1Skin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_back: background(touch),
    $_rays: rays({ size: 760 }),
    $_seal1: group({}, { $_camp1: seal('longyin_camp_1_png'), $_lev1: sealText(), $_red1: sealRed() }),
    $_seal2: group({}, { $_camp2: seal('longyin_camp_2_png'), $_lev2: sealText(), $_red2: sealRed() }),
    $_seal3: group({}, { $_camp3: seal('longyin_camp_3_png'), $_lev3: sealText(), $_red3: sealRed() }),
    $_seal4: group({}, { $_camp4: seal('longyin_camp_4_png'), $_lev4: sealText(), $_red4: sealRed() }),
    $_selection: effect('', { touchChildren: false }),
    $_help: group(
      { x: 24, y: 92, width: 50, height: 50, ...touch },
      { _help: image(Pic.HELP, fill), _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }) },
    ),
    $_race: serverRaceButton(QuanMingConst.$_QUANMING_LONGYIN, 12_203, 'longyin_chongbang_eff', {
      x: 614,
      y: 92,
      picture: 'comN1_btn_zbcb_png',
    }),

    $_listTitle: image('', { horizontalCenter: 0, y: 510 }),
    $_tagTxt: label({
      word: 'campDunIV35',
      ...middled,
      x: 40,
      y: 550,
      width: 640,
      size: 18,
      textColor: GameColor.$_DEF,
    }),
    $_scroller: scrollerTT({ horizontalCenter: 0, y: 576, width: 640, height: 70, scrollPolicyV: 'off' }),

    _page: image(Pic.PAGE, { x: 12, y: 654, width: 696, height: 492 }),
    $_caption: label({ ...yellow, x: 54, y: 674, width: 400, size: 24 }),
    $_levTxt: label({ ...yellow, x: 460, y: 674, width: 206, size: 24, textAlign: 'right' }),
    $_attrs: group({}),
    $_costs: group({ x: 54 }),
    $_goBtn: wordButton('campDunIV16', { back: Pic.LARGE_BUTTON, x: 438, y: 872 }),
    $_goRed: redMark(644, 862),
    $_max: image('longyin_max_png', { horizontalCenter: 0, y: 876 }),

    _line: image(Pic.LINE, { horizontalCenter: 0, y: 968, width: 620 }),
    $_skillTxt: label({ ...yellow, x: 54, y: 986, width: 500, size: 20 }),
    $_slots: group({ x: 46, y: 1012 }),
    $_skillBtn: image('', { x: 578, y: 1016, width: 92, height: 92, ...touch }),
    $_skillBtnTxt: label({ ...bright, ...middled, x: 554, y: 1108, width: 140, size: 20, text: '印记技能' }),
    $_skillRed: redMark(652, 1010),
    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
  },
);
export const LongyinAttrSkin = skin(
  { width: 300, height: 32 },
  {
    $_name: label({ size: 20, textColor: GameColor.$_DEF }),
    $_now: label({ x: 100, size: 20, bold: true }),
    $_arrow: image(Pic.ARROW, { x: 186, y: 2, width: 20, height: 18 }),
    $_next: label({ x: 214, size: 20, bold: true, textColor: GameColor.$_GREEN3 }),
  },
);

export const LongyinCostSkin = skin(
  { width: 360, height: 38 },
  {
    $_area: group({ width: 360, height: 38, ...touch }),
    $_icon: image('', { width: 38, height: 38 }),
    $_count: label({ x: 46, y: 9, size: 20, textColor: GameColor.$_DEF }),
  },
);

export const LongyinRoleSkin = skin(
  { width: 71, height: 70 },
  { _icons: group({}, { $_icon: itemIcon({ x: 6, y: 4, width: 59, height: 62 }) }) },
);

const slot = {
  $_icon: skillIcon({ x: 20 }),
  $_soon: image(Pic.SLOT, { x: 20, width: 81, height: 87 }),
  $_lock: image(Pic.LOCK, { x: 44, y: 18, width: 34, height: 38 }),
  $_lockTxt: label({ ...bright, ...middled, y: 60, width: 121, size: 18 }),
  $_red: redMark(82, -6),
};
export const LongyinSkillIconSkin = skin(
  { width: 121, height: 120 },
  { ...slot, $_name: label({ ...bright, ...middled, y: 92, width: 121, size: 19, bold: false }) },
);
export const LongyinSkillItemSkin2 = skin(
  { width: 121, height: 120 },
  {
    $_frame: image(Pic.CHOSEN, { x: 6, y: -15, width: 109, height: 117, alpha: 0 }),
    ...slot,
    $_icon: skillIcon({ x: 12, y: -9, scaleX: 1.2, scaleY: 1.2 }),
    $_name: label({ ...bright, ...middled, y: 98, width: 121, size: 19, bold: false }),
    $_levTag: label({ ...bright, x: 20, y: -2, size: 16 }),
    $_touch: group({ width: 121, height: 120, ...touch }),
  },
);

// Skills of a stamp

export const LongyinSkillSkin = skin(
  { width: 660, height: 880 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '印记技能' }),
    $_bg: remote({ x: 30, y: 82 }),
    $_campImg: image('', { x: 270, y: 152, width: 120, height: 120 }),
    $_campTxt: label({ ...bright, ...middled, x: 130, y: 94, width: 400, size: 22 }),
    $_slots: group({}),

    _inset: image(Pic.INSET, { x: 30, y: 420, width: 600, height: 300 }),
    $_icon: skillIcon({ x: 48, y: 436, hasTip: false }),
    $_name: label({ ...outlined, x: 146, y: 446, width: 460, size: 24 }),
    $_type: label({ x: 146, y: 484, width: 460, size: 20, textColor: GameColor.$_DEF }),
    _levelsBack: image(Pic.ROW, { x: 38, y: 522, width: 584, height: 192 }),
    $_scroller: scrollerTT(
      { x: 54, y: 534, width: 552, height: 168 },
      { $_texts: group({ width: 552 }, { $_levels: label({ width: 552, size: 20, lineSpacing: 10 }) }) },
    ),
    $_costIcon: itemIcon({ x: 60, y: 740, width: 92 }),
    $_costTxt: label({ x: 164, y: 776, width: 240, size: 20, textColor: GameColor.$_DEF }),
    $_max: image('longyin_max_png', { x: 110, y: 752 }),
    $_upBtn: wordButton('label_btn_shengji_png', { x: 440, y: 756, width: 160, height: 56 }),
  },
);
