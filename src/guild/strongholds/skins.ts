import { digits, effect, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  closeButton,
  fill,
  onLight,
  outlined,
  redMark,
  screenBackdrop,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';

export { Gboss2RecViewSkin as GPointRecordViewSkin } from '../boss/skins';

const { $_TYPE_FIGHT2 } = NumImageConfig;
const middle = { textAlign: 'center' } as const;
const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const dark = { size: 22, textColor: GameColor.$_DARK };

// Map

const MAP = { width: 1440, height: 1280 };
const NOTICE = { x: 185, y: 208, width: 385, height: 34 };
const icon = (source: string, n: number) => image(source, { x: 606 - 108 * n, y: 1166, ...touch });

export const GPointViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_scroller: scrollerTT(
      { width: 720, height: MAP.height, scrollPolicyH: 'on', scrollPolicyV: 'off' },
      {
        _land: group(MAP, {
          _bgLayer: group({ ...MAP, ...touch }, { $_bg1: remote(), $_bg2: remote({ x: 720 }) }),
          $_cityLayer: group(MAP),
        }),
      },
    ),
    $_toLeftImg: image(Pic.ARROW, { x: 6, y: 750, width: 48, height: 46, scaleX: -1, anchorX: 48, ...touch }),
    $_toRightImg: image(Pic.ARROW, { x: 666, y: 750, width: 48, height: 46, ...touch }),

    $_myBack: image('', { x: 8, y: 4, width: 338, height: 80 }),
    $_myFlag: image('', { x: 20, y: 14, width: 46, height: 60 }),
    $_myName: label({ ...light, x: 78, y: 14, width: 256 }),
    $_myScore: label({ ...yellow, x: 78, y: 46 }),
    $_enmyBack: image('', { x: 374, y: 4, width: 338, height: 80 }),
    $_enmyFlag: image('', { x: 654, y: 14, width: 46, height: 60 }),
    $_enmyName: label({ ...light, x: 386, y: 14, width: 256, textAlign: 'right' }),
    $_enmyScore: label({ ...yellow, x: 386, y: 46, width: 256, textAlign: 'right' }),
    _against: label({ ...yellow, y: 28, width: 720, size: 28, ...middle, text: 'VS' }),

    _timeBack: image(Pic.SHADE, { x: 130, y: 132, width: 460, height: 66 }),
    $_timeTxt: label({ ...yellow, y: 138, width: 720, size: 22, ...middle }),
    $_cTimes: label({ ...light, y: 168, width: 720, size: 20, ...middle }),
    $_btnHelp: image(Pic.HELP, { x: 656, y: 136, width: 54, height: 54, ...touch }),

    $_noticeBack: image(Pic.DARKNESS, { ...NOTICE, x: 142, width: 436, alpha: 0.6 }),
    $_noticeIcon: image('jdqdz_horn_png', { x: 146, y: 208, width: 34, height: 34 }),
    _noticeRoom: rect(NOTICE),
    $_noticeTxt: label({ ...light, x: 570, y: 214, size: 20, mask: '_noticeRoom' }),

    $_btnClose: image(Pic.BACK, { x: 12, y: 1196, ...touch }),
    $_btnTab: icon('jdqdz_icon_wf_png', 0),
    $_btnReward: icon('jdqdz_icon_jl_png', 1),
    $_btnRecord: icon('jdqdz_icon_zb_png', 2),
    $_btnUp: icon('jdqdz_icon_sx_png', 3),
    $_rewardRed: redMark(574, 1164),
    $_recordRed: redMark(466, 1164),
  },
);

const flag = (n: number) => image('', { x: 47 + 28 * n, y: -122 });
/** A stronghold. The upper edge of its name plate is at y = 0. */
export const GPointCitySkin = skin(
  { width: 178, height: 68 },
  {
    $_city: image('', { x: 24, y: -111, ...touch }),
    $_anim: effect(''),
    $_tag1: flag(0),
    $_tag2: flag(1),
    $_tag3: flag(2),
    _plate: image('comS9_bg_line2_png', { width: 178, height: 68 }),
    _badge: image('jdqdz_zu_png', { x: -8, y: 2 }),
    $_number: label({ ...outlined, x: -13, y: 6, width: 40, size: 18, bold: false, textColor: 0xffffff, ...middle }),
    _power: image(Pic.POWER, { x: 27, y: 35, width: 22, height: 22 }),
    $_fight: digits($_TYPE_FIGHT2, { x: 53, y: 37, scaleX: 0.8, scaleY: 0.8 }),
    $_name: label({ ...outlined, x: 2, y: 9, width: 175, size: 18, textColor: GameColor.$_DEF, ...middle }),
    $_battle: effect(''),
  },
);

// Challenge window

const slot = (n: number) => image(Pic.SLOT, { x: 40 + 124 * n, y: 150, width: 112, height: 117 });
const hero = (n: number) => itemIcon({ x: 47 + 124 * n, y: 157 });
export const GPointFightViewSkin = skin(
  { width: 700, height: 830 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '挑战据点' }),
    $_name: label({ ...yellow, y: 100, width: 700, ...middle }),
    $_img1: slot(0),
    $_img2: slot(1),
    $_img3: slot(2),
    $_img4: slot(3),
    $_img5: slot(4),
    $_hero1: hero(0),
    $_hero2: hero(1),
    $_hero3: hero(2),
    $_hero4: hero(3),
    $_hero5: hero(4),
    $_scroller: scrollerTT({ x: 30, y: 290, width: 640, height: 400 }),
    $_cTimes: label({ ...light, y: 734, width: 700, ...middle }),
    $_close: closeButton,
  },
);

const reward = (x: number) => itemIcon({ x, y: 25, width: 69, minCount: 0 });
export const GPointFightItemSkin = skin(
  { width: 640, height: 125 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 640, height: 119 }),
        $_perBack: image('comS9_jdqdz_per_di_png', { x: 14, y: 14, height: 42 }),
      },
    ),
    _parts: group(
      {},
      {
        $_diff: image('', { x: 20, y: 18 }),
        $_perTxt: label({ ...dark, bold: true, x: 126, y: 23 }),
        $_fightTitle: image(Pic.POWER, { x: 22, y: 70, width: 32, height: 32, visible: false }),
        $_fight: digits($_TYPE_FIGHT2, { x: 52, y: 75, visible: false }),
        $_tagImg: image('', { x: 232, y: 64, width: 30, height: 40 }),
        $_tagTxt: label({ ...dark, ...onLight, x: 266, y: 72, size: 24 }),
        $_iconBg1: reward(326),
        $_iconBg2: reward(402),
        $_btnBack: image(Pic.BUTTON_BLUE, { x: 482, y: 36, ...touch }),
        $_btnLabel: image('', { x: 518, y: 43 }),
        $_same: label({ ...dark, ...onLight, x: 482, y: 48, width: 146, ...middle, text: '我方据点' }),
      },
    ),
  },
);

// Rewards

const block = (y: number) => ({ x: 20, y, width: 594, height: 290 });
/** Additional reward of the guild master or vice master. */
const masterReward = (x: number, y: number) => itemIcon({ x, y, scaleX: 1.1, scaleY: 1.1, minCount: 0 });
const beside = (x: number, y: number) => label({ ...light, x, y, width: 150, size: 20, lineSpacing: 6 });
/** Row with room for four items. */
const CELLS = { x: 71, width: 487, gap: 30, align: 'center', isReduced: true, minCount: 0 } as const;
const WIN = 94;
const LOSS = 400;
export const GPointRewardTipSkin = skin(
  { width: 634, height: 920 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '据点奖励' }),
    _winBack: image(Pic.INSET, block(WIN)),
    $_winImg: image('jdqdz_label_sheng_png', { x: 34, y: WIN + 10 }),
    $_wBg1: masterReward(46, WIN + 50),
    $_wTxt1: beside(164, WIN + 84),
    $_wBg2: masterReward(336, WIN + 50),
    $_wTxt2: beside(454, WIN + 84),
    $_scroller1: gainRow({ ...CELLS, y: WIN + 174 }),

    $_lossBack: image(Pic.INSET, block(LOSS)),
    $_lossImg: image('jdqdz_label_bai_png', { x: 34, y: LOSS + 10 }),
    $_fBg1: masterReward(46, LOSS + 50),
    $_fTxt1: beside(164, LOSS + 84),
    $_fBg2: masterReward(336, LOSS + 50),
    $_fTxt2: beside(454, LOSS + 84),
    $_scroller2: gainRow({ ...CELLS, y: LOSS + 174 }),

    $_desTxt: label({ word: 'gPointIV20', ...light, bottom: 146, x: 20, width: 594, size: 20, ...middle }),
    $_timeTxt: label({ ...yellow, bottom: 112, x: 20, width: 594, size: 20, ...middle }),
    $_btnBack: image(Pic.BUTTON, { horizontalCenter: 0, bottom: 38, ...touch }),
    $_btnLabel: image('label_btn_lingqu_png', { horizontalCenter: 0, bottom: 46 }),
  },
);

// Attributes for the contest

const bonus = (n: number) => 120 + 76 * n;
const sign = (source: string, n: number) => image(source, { x: 52, y: bonus(n) - 8, width: 46, height: 46 });
const named = (n: number, word: string) => label({ word, ...light, x: 112, y: bonus(n) + 4 });
const now = (n: number) => label({ ...light, x: 330, y: bonus(n) + 4, textColor: GameColor.$_YELLOW });
const arrow = (n: number) => image(Pic.ARROW, { y: bonus(n), width: 34, height: 32 });
const next = (n: number) => label({ ...light, y: bonus(n) + 4, textColor: GameColor.$_GREEN3 });
const line = (n: number) => image(Pic.INSET, { x: 36, y: bonus(n) - 16, width: 528, height: 64 });
export const GPointUpTipSkin = skin(
  { width: 600, height: 560 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '据点战属性' }),
    _line1: line(0),
    _line2: line(1),
    _line3: line(2),
    _add1: sign('juese_gjjc_png', 0),
    $_add2: sign('juese_wfjc_png', 1),
    _add3: sign('juese_smjc_png', 2),
    $_name1: named(0, 'gPointIV13'),
    $_name2: named(1, 'gPointIV14'),
    $_name3: named(2, 'gPointIV15'),
    $_cur1: now(0),
    $_cur2: now(1),
    $_cur3: now(2),
    $_arrow1: arrow(0),
    $_arrow2: arrow(1),
    $_arrow3: arrow(2),
    $_next1: next(0),
    $_next2: next(1),
    $_next3: next(2),
    $_cost: label({ ...light, y: 362, width: 600, ...middle }),
    $_held: label({ ...light, y: 396, width: 600, size: 20, ...middle }),
    $_btnBack: image(Pic.BUTTON, { horizontalCenter: 0, y: 452, ...touch }),
    $_btnLabel: image('label_btn_tisheng_png', { horizontalCenter: 0, y: 460 }),
  },
);
