import { priceButton } from '../../charge/purchase/priceButton';
import { background, effect, figure, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  outlined,
  redMark,
  screenBackdrop,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { skillIcon } from '../../hero/screens/skills/skillIcon';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { portrait } from '../../login/portrait/player';

const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const dark = { size: 22, textColor: GameColor.$_DARK };
const middle = { textAlign: 'center' } as const;
const large = { width: 227, height: 68 };
const screen = { width: 720, height: 1280 };

const SKILL = { scaleX: 1.15, scaleY: 1.15 };
/** Three skills side by side. A tap on a skill shows its description. */
const skills = (x: number, y: number, step: number) => {
  const at = (i: number) => ({ x: x + step * i, y });
  const back = (i: number) => image('', { ...at(i), width: 93, height: 100, ...touch });
  const icon = (i: number) => skillIcon({ ...at(i), ...SKILL, hasTip: false, touchChildren: false });
  return {
    $_skillBack1: back(0),
    $_skillBack2: back(1),
    $_skillBack3: back(2),
    $_skill1: icon(0),
    $_skill2: icon(1),
    $_skill3: icon(2),
    $_selectImg: image(Pic.CHOSEN, { y: y - 5, width: 103, height: 110 }),
  };
};
const way = (name: string, x: number, y: number) => image(`sxmj_btn_${name}_png`, { x, y, ...touch });

export const SxmjMainViewSkin = skin(
  screen,
  {
    _night: screenBackdrop,
    _background: group(screen, { $_back: background() }),
    $_modelContainer: group({ x: 360, y: 656 }, { $_boss: figure({ scaleX: 0.8, scaleY: 0.8 }) }),
    $_imgName: image('', { horizontalCenter: 0, y: 66 }),
    _timeBack: image(Pic.SHADE, { x: 170, y: 152, width: 380, height: 40 }),
    $_lbSysj: timeLabel('sxmjIV6', { ...light, x: 170, y: 161, width: 380, ...middle, unitWords: true }),
    $_imgWh: image(Pic.HELP, { x: 650, y: 70, width: 54, height: 54, ...touch }),
    $_imgScmj: way('scmj', 14, 66),
    $_shuangchongmengjing: group(
      { x: 118, y: 200, width: 484, height: 132, alpha: 0, touchChildren: false },
      {
        _plate: image(Pic.DIALOG, fill),
        $_lbScmjTitle: label({ word: 'sxmjIV18', ...yellow, y: 22, width: 484, ...middle }),
        $_lbScmj: label({ word: 'sxmjIV19', ...light, x: 24, y: 60, width: 436, ...middle }),
      },
    ),
    $_imgGs: way('gs', 14, 350),
    $_imgXqyg: way('xqyg', 14, 470),
    $_imgJl: way('jl', 610, 350),
    $_imgRed1: redMark(686, 348),
    $_imgMjkyl: way('mjkyl', 610, 470),
    $_imgRed2: redMark(686, 468),
    $_imgTzjl: way('tzjl', 610, 590),

    _panel: image(Pic.DIALOG, { x: 4, y: 716, width: 712, height: 468 }),
    ...skills(34, 744, 108),
    $_lbJnms: label({ ...light, x: 370, y: 748, width: 316, size: 21, lineSpacing: 5 }),
    _line: image(Pic.LINE, { x: 36, y: 858, width: 648 }),
    $_lbZgsh: label({ ...yellow, y: 874, width: 720, ...middle }),
    $_lbDesc: label({ ...light, y: 910, width: 720, ...middle }),
    $_giftContainer: gainRow({ x: 31, y: 944, width: 640, iconWidth: 74, gap: 18, align: 'center' }),
    $_lbCjtz: label({ word: 'sxmjIV21', ...light, x: 60, y: 946, width: 600, ...middle, lineSpacing: 8 }),
    $_imgTz1: image(Pic.LARGE_BUTTON, { x: 246, y: 1066, ...large, ...touch }),
    $_imgTz2: image('label_btn_tiaozhan_png', { x: 305, y: 1080 }),
    $_imgRed: redMark(456, 1060),
    $_lbSycs: label({ ...light, y: 1142, width: 720, ...middle }),
    $_imgClose: image(Pic.BACK, { x: 12, y: 1196, ...touch }),
  },
  {
    timelines: {
      open: [
        { part: '$_modelContainer', from: { alpha: 0 }, to: { alpha: 1 }, ms: 400 },
        { part: '$_imgName', from: { alpha: 0, y: 30 }, to: { alpha: 1, y: 66 }, ms: 400, ease: 'quadOut' },
      ],
      openScmj: [{ part: '$_shuangchongmengjing', from: { alpha: 0 }, to: { alpha: 1 }, ms: 160 }],
      closeScmj: [{ part: '$_shuangchongmengjing', from: { alpha: 1 }, to: { alpha: 0 }, ms: 160 }],
    },
  },
);

const poster = { width: 600, height: 520 };
/** Poster with the story of the boss. */
export const SxmjGsViewSkin = skin(
  { width: 640, height: 740 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_imgLayout: group({ x: 20, y: 20, ...poster }, { $_back: remote(poster) }),
    $_boss: figure({ x: 320, y: 510 }),
    $_imgName: image('', { horizontalCenter: 0, y: 36 }),
    $_lbGs: label({ ...light, x: 44, y: 562, width: 552, size: 23, lineSpacing: 10 }),
    $_imgClose: closeButton,
  },
);
export const SxmjYgViewSkin = skin(
  { width: 640, height: 880 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_bgContainer: group({ x: 20, y: 20, ...poster }, { $_back: remote(poster) }),
    $_modelContainer: group({ x: 320, y: 490, touchChildren: false }, { $_boss: figure({ scaleX: 0.6, scaleY: 0.6 }) }),
    $_imgName: image('', { horizontalCenter: 0, y: 36 }),
    _timeBack: image(Pic.SHADE, { x: 130, y: 498, width: 380, height: 40 }),
    $_lbTime: timeLabel('sxmjIV5', { ...yellow, y: 506, width: 640, ...middle, unitWords: true }),
    $_skills: group({ width: 640, height: 880, visible: false }, skills(156, 560, 118)),
    $_lbDesc: label({ ...light, x: 50, y: 684, width: 540, height: 90, lineSpacing: 6, ...middle }),
    $_imgOk: image(Pic.BUTTON, { x: 230, y: 790, width: 180, height: 60, ...touch }),
    $_imgOk2: image('label_btn_ok_png', { horizontalCenter: 0, y: 802 }),
    $_imgClose: closeButton,
  },
  { timelines: { open: [{ part: '$_modelContainer', from: { alpha: 0 }, to: { alpha: 1 }, ms: 300 }] } },
);

export const SxmjTzjlViewSkin = skin(
  { width: 670, height: 760 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '今日挑战记录' }),
    $_scrollList: scrollerTT({ x: 30, y: 98, width: 610, height: 610 }),
    $_imgClose: closeButton,
  },
);
export const SxmjTzjlItemSkin = skin(
  { width: 610, height: 120 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 610, height: 120 }) }),
    _heads: group({}, { $_iconBack: portrait({ x: 20, y: 12, width: 96 }) }),
    _texts: group(
      {},
      {
        $_lbName: label({ ...dark, x: 140, y: 26, size: 24, bold: true }),
        $_lbshangHai: label({ ...dark, x: 140, y: 68 }),
      },
    ),
  },
);

// Daily reward

const day = { x: 111, width: 478, iconWidth: 98, gap: 14, align: 'center' } as const;
export const SxmjJlylViewSkin = skin(
  { width: 700, height: 690 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '每日奖励' }),
    _inset1: image(Pic.INSET, { x: 40, y: 96, width: 620, height: 200 }),
    $_lbDesc1: label({ ...light, y: 114, width: 700, ...middle }),
    $_scrollList1: gainRow({ ...day, y: 160 }),
    _inset2: image(Pic.INSET, { x: 40, y: 330, width: 620, height: 200 }),
    $_lbDesc2: label({ ...light, y: 350, width: 700, ...middle }),
    $_scrollList2: gainRow({ ...day, y: 396 }),
    _when: label({ ...light, y: 540, width: 700, ...middle, text: '用完当日的挑战次数后领取' }),
    $_imgLingQu: image(Pic.LARGE_BUTTON, { x: 236, y: 576, ...large, ...touch }),
    $_light: effect('btn_light', { x: 349, y: 610, scaleX: 1.6, scaleY: 1.6, visible: false }),
    $_imgLingQu2: image('', { horizontalCenter: 0, y: 590 }),
    $_imgClose: closeButton,
  },
);

// Pass

const PASS_ROW = { width: 660, height: 134 };
const head = { ...yellow, y: 400, size: 22, ...middle };
export const SxmjKylViewSkin = skin(
  screen,
  {
    _night: screenBackdrop,
    $_bgContainer: group(screen, { $_back: background() }),
    $_zhanling: group(
      { x: 16, y: 92, width: 260, height: 280 },
      {
        $_effect: effect('sxmj_mjl', { x: 150, y: 140, visible: false }),
        $_pass: image('sxmj_pass_png', { x: 20, y: 10 }),
      },
    ),
    $_iconTzl: image('', { x: 16, y: 92, width: 260, height: 280, ...touch }),
    $_lbNum: label({ ...yellow, x: 300, y: 106, size: 28 }),
    $_lbTime: label({ ...light, x: 300, y: 152 }),
    $_lbTips1: label({ word: 'sxmjIV12', ...light, x: 300, y: 190, width: 400, lineSpacing: 6 }),
    $_imgTzl: image(Pic.LARGE_BUTTON, { x: 300, y: 296, ...large, ...touch }),
    $_lbTzl: label({
      word: 'sxmjIV10',
      ...buttonTextStyle,
      x: 300,
      y: 296,
      width: 227,
      height: 64,
      ...middle,
      verticalAlign: 'middle',
    }),
    $_imgHelp: image(Pic.HELP, { x: 650, y: 92, width: 54, height: 54, ...touch }),
    _panel: image(Pic.PAGE, { x: -6, y: 388, width: 732, height: 736 }),
    $_lbLvl: label({ word: 'sxmjIV13', ...head, x: 0, width: 110 }),
    $_lbGift: label({ word: 'sxmjIV14', ...head, x: 110, width: 130 }),
    $_lbGift2: label({ word: 'sxmjIV15', ...head, x: 256, width: 230 }),
    $_scrollList2: scrollerTT({ x: 12, y: 436, width: 60, height: 673, scrollPolicyV: 'off' }),
    $_scrollList: scrollerTT({ x: 60, y: 436, width: 660, height: 673 }),
    $_imgGo: image(Pic.LARGE_BUTTON, { x: 246, y: 1140, ...large, ...touch }),
    $_lbGo: label({
      word: 'sxmjIV11',
      ...buttonTextStyle,
      x: 246,
      y: 1140,
      width: 227,
      height: 64,
      ...middle,
      verticalAlign: 'middle',
    }),
    $_imgClose: image(Pic.BACK, { x: 12, y: 1196, ...touch }),
  },
  { timelines: { open: [{ part: '$_zhanling', from: { alpha: 0 }, to: { alpha: 1 }, ms: 300 }] } },
);

const slot = (x: number) => ({ x, y: 22, width: 86, height: 90, minCount: 0 });
/** Scale of the icons. */
const reduced = { scaleX: 0.88, scaleY: 0.88 };
const shut = (x: number) => image(Pic.LOCK, { x: x + 56, y: 16, width: 36, height: 42, visible: false });
/** Free and paid rewards of a level. */
export const SxmjKylItemSkin = skin(PASS_ROW, {
  _backs: group(
    {},
    {
      _back: image('comS9_bg_3_png', { x: 34, y: 3, width: 616, height: 128 }),
      _paid: image(Pic.INSET, { x: 190, y: 10, width: 234, height: 114 }),
    },
  ),
  $_iconContainer: group(
    {},
    { $_iconBack1: itemIcon(slot(70)), $_iconBack2: itemIcon(slot(212)), $_iconBack3: itemIcon(slot(318)) },
  ),
  _effects: group(
    {},
    { $_effect1: effect('', reduced), $_effect2: effect('', reduced), $_effect3: effect('', reduced) },
  ),
  _locks: group({}, { $_imgLock2: shut(212), $_imgLock3: shut(318) }),
  _buttons: group(
    {},
    {
      $_imgLingqu1: image(Pic.BUTTON, { x: 470, y: 42, width: 146, height: 50, ...touch }),
      $_imgLingqu2: image('label_btn_lingqu_png', { x: 488, y: 49 }),
      $_light: effect('btn_light', { x: 543, y: 67, visible: false }),
      $_imgylq: image(Pic.CLAIMED, { x: 484, y: 28, visible: false }),
    },
  ),
});
/** A level, and the progress bar to the next one. */
export const SxmjKylItem2Skin = skin(
  { width: 60, height: PASS_ROW.height },
  {
    _bars: group(
      {},
      {
        $_imgBarBg: image('sxmj_bar_back_png', { x: 22, y: 98, width: 16, height: 70 }),
        $_imgBar: image('sxmj_bar_png', { x: 25, y: 98, width: 10, height: 70 }),
      },
    ),
    _signs: group({}, { $_imgIcon: image('sxmj_level_png', { x: 1, y: 38, width: 58, height: 58 }) }),
    _texts: group({}, { $_lbNum: label({ ...outlined, y: 55, width: 60, size: 21, textColor: 0xffffff, ...middle }) }),
  },
);

export const SxmjMjlUnlockViewSkin = skin(
  { width: 640, height: 440 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '梦境令' }),
    _now: label({ ...yellow, y: 100, width: 640, ...middle, text: '解锁后立即获得' }),
    _inset1: image(Pic.INSET, { x: 36, y: 138, width: 568, height: 134 }),
    $_nowGains: gainRow({ x: 54, y: 152, width: 532, iconWidth: 98, align: 'center' }),
    $_buy: priceButton({ x: 206, y: 320, word: 'label_btn2_goumai_png', ...touch }),
    $_got: label({ ...yellow, y: 336, width: 640, ...middle, size: 30, word: 'sxmjIV32', visible: false }),
    $_imgClose: closeButton,
  },
);

/** Entry with the boss of today in the list of modes. */
export const SxmjEnterSkin = skin(
  { width: 380, height: 114 },
  {
    $_iconBg: remote(),
    $_icon: remote({ x: 20, y: 6 }),
    $_name: remote({ x: 162, y: 10 }),
    $_lbTime: timeLabel('sxmjIV33', { ...light, x: 168, y: 70 }),
  },
);
