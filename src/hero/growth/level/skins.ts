import { group, image, label, skin, type Values } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, redMark, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { type SkillIcon, skillIcon } from '../../screens/skills/skillIcon';
import { phaseRow } from './HeroLevPhaseItem';

export { HeroLevPhaseItemSkin } from './phaseSkin';

const text = { size: 20, textColor: GameColor.$_DEF };
const skill = (n: number, set?: Values<SkillIcon>) =>
  skillIcon({ x: 92 + 88 * n, y: 57, scaleX: 0.95, scaleY: 0.95, ...set });
const skillName = (n: number, name: string) =>
  label({ ...text, x: 84 + 88 * n, y: 140, width: 86, textAlign: 'center', size: 18, text: name });

/** Layout of the level tab. It is in the panel below the hero, above the row of heroes. */
export const HeroLevViewSkin = skin(
  { width: 720, height: 240 },
  {
    $_txtLev1: label({ ...text, x: 26, y: 19 }),
    $_txtLev2: label({ x: 74, y: 15, size: 26, bold: true, textColor: GameColor.$_YELLOW }),
    $_maxLevImg: image('label_juese_manji_png', { x: 174, y: 14 }),
    $_txt1: label({ word: 'heroIV201', ...text, x: 224, y: 19 }),
    $_phaseLayer: phaseRow({ x: 264, y: 11 }),
    _line: image(Pic.LINE, { x: 20, y: 54, width: 680, height: 2 }),
    $_locationImg: image('', { x: 28, y: 66, width: 48, height: 48 }),
    $_txtSkill2: label({ ...text, x: 12, y: 120, width: 80, textAlign: 'center', size: 18 }),
    $_txtSkill1: label({ word: 'heroIV205', ...text, x: 12, y: 140, width: 80, textAlign: 'center', size: 18 }),
    $_iconBack1: skill(0),
    $_iconBack2: skill(1),
    $_iconBack3: skill(2, { isCombined: true }),
    $_iconLabel1: skillName(0, '普攻'),
    $_iconLabel2: skillName(1, '怒气'),
    $_iconLabel3: skillName(2, '组合'),
    _talentBack: image(Pic.INSET, { x: 358, y: 62, width: 344, height: 98 }),
    $_txtTf: label({ word: 'heroIV206', ...text, x: 372, y: 70, bold: true, textColor: GameColor.$_YELLOW }),
    $_txtTfCnt: label({ ...text, x: 424, y: 70, bold: true, textColor: GameColor.$_YELLOW }),
    $_txtDesc1: label({ ...text, x: 454, y: 71, size: 18, ...touch }),
    $_txtDesc2: label({ ...text, x: 372, y: 96, width: 262, size: 18, lineSpacing: 2, ...touch }),
    $_btnTfBack: image('juese_btn_tianfu_png', { x: 642, y: 88, width: 46, height: 46, ...touch }),
    $_iconImg1: image('comN1_money_hero_exp_png', { x: 28, y: 170, width: 30, height: 30 }),
    $_iconTxt1: label({ ...text, x: 66, y: 174 }),
    $_iconImg2: image('comN1_money_coin_png', { x: 28, y: 204, width: 30, height: 30 }),
    $_iconTxt2: label({ ...text, x: 66, y: 208 }),
    _button: group(
      { x: 262, y: 174, width: 196, height: 58 },
      {
        $_btnBack: image(Pic.BUTTON, { ...fill, ...touch }),
        $_btnLabel: label({ ...buttonTextStyle, ...centre }),
        $_btnRed: redMark(176, -8),
      },
    ),
  },
);

export const HeroTfAttrSkin = skin(
  { width: 620, height: 860 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '天赋' }),
    $_scroller: scrollerTT({ x: 24, y: 80, width: 572, height: 765 }),
  },
);
export const HeroTfAttrItemSkin = skin(
  { width: 572, height: 40 },
  {
    $_back: image('', { width: 572 }),
    $_tagImg: image('juese_tf_png', { x: 14, y: 4, width: 32, height: 32 }),
    $_txt: label({ x: 16, y: 10, size: 20, lineSpacing: 6 }),
  },
);
