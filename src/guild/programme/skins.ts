import { effect, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, closeButton, fill, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { player, portrait, power } from '../../login/portrait/player';
import { claim } from '../../tasks/claim';

/** Size of a page in the framed panel. */
const page = { width: 720, height: 994 };
const bright = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 20, textColor: GameColor.$_DARK };
const strong = { ...dark, size: 24, bold: true };
const middle = { horizontalCenter: 0, textAlign: 'center' as const };
const inset = (y: number, height: number) => image(Pic.INSET, { x: 24, y, width: 672, height });
const frame = image(Pic.DIALOG, { ...fill, ...touch });
const money = (x: number, y: number, size = 36) => image('', { x, y, width: size, height: size });

// Sign-in

export const GuildSignSkin = skin(
  { width: 580, height: 560 },
  {
    _frame: frame,
    _title: label({ ...title, text: '公会签到' }),
    _inset: image(Pic.INSET, { left: 34, right: 34, top: 82, bottom: 116 }),
    $_icon: image('', { horizontalCenter: 0, y: 96, width: 120, height: 120 }),
    $_lev: label({ ...buttonTextStyle, ...middle, y: 222 }),
    $_gains: gainRow({ x: 60, y: 268, width: 460, gap: 30, align: 'center' }),
    $_hint: label({ word: 'guildIV192', ...bright, ...middle, size: 20, y: 378 }),
    $_link: label({ word: 'guildIV191', ...bright, ...middle, size: 20, y: 410, ...touch }),
    $_claim: claim({ horizontalCenter: 0, bottom: 44 }),
    $_close: closeButton,
  },
);
export const GuildSignShowSkin = skin(
  { width: 720, height: 1280 },
  {
    _frame: image(Pic.DIALOG, { x: 4, y: 196, width: 712, height: 900 }),
    $_banner: remote({ x: 22, y: 230 }),
    $_scroller: scrollerTT({ x: 41, y: 374, width: 638, height: 694 }),
    $_close: image(Pic.CLOSE, { x: 654, y: 184, ...touch }),
  },
);
export const GuildSignShowItemSkin = skin(
  { width: 638, height: 177 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 638, height: 169 }) }),
    _texts: group({}, { $_icon: image('', { x: 22, y: 16, width: 92, height: 92 }) }),
    _levels: group({}, { $_lev: label({ ...strong, x: 8, y: 118, width: 120, textAlign: 'center' }) }),
    _icons: group({}, { $_gains: gainRow({ x: 130, y: 33, width: 380, gap: 8, iconWidth: 89 }) }),
    _buttons: group({}, { $_back: wordButton('返回', { x: 524, y: 60, width: 100 }) }),
  },
);

// Activity points: tasks, ranking and weekly rewards

export const GuildBoxSkin = skin(
  { width: 56, height: 88 },
  {
    $_boxImg: image('', { x: -6, y: -8, width: 68, height: 68, alpha: 0 }),
    $_ani: effect('', { x: 28, y: 30, scaleX: 0.75, scaleY: 0.75, visible: false }),
    $_icon: group({ x: 4, y: 6, scaleX: 0.4, scaleY: 0.4 }),
    _plate: image(Pic.SHADE, { x: -10, y: 60, width: 76, height: 26 }),
    $_txtValue: label({ ...buttonTextStyle, size: 20, x: -10, y: 63, width: 76, textAlign: 'center' }),
    $_touch: group({ x: -14, y: -14, width: 84, height: 104, ...touch }),
  },
);
/** A progress bar of three equal parts with a box at the end of each. */
const progress = (start: number, y: number) => ({
  _track: image(Pic.TRACK, { x: start - 3, y: y - 3, width: 381, height: 28 }),
  $_progress: image(Pic.BAR, { x: start, y, width: 375, height: 22 }),
  $_boxes: group({}),
});
export const GuildHyTaskViewSkin = skin(page, {
  _top: inset(106, 64),
  $_desc: label({ word: 'guildIV33', ...bright, ...middle, size: 20, y: 128 }),
  $_scroller: scrollerTT({ x: 40, y: 182, width: 640, height: 652 }),
  _foot: inset(844, 150),
  _flame: image('gonghui_huoyue_png', { x: 60, y: 872, width: 64, height: 64 }),
  $_value: label({
    ...buttonTextStyle,
    size: 30,
    textColor: GameColor.$_ORANGE,
    x: 40,
    y: 938,
    width: 104,
    textAlign: 'center',
  }),
  ...progress(194, 943),
  $_effIcon: image('gonghui_huoyue_png', { width: 40, height: 40, visible: false }),
});
export const GuildHyTaskItemSkin = skin(
  { width: 640, height: 145 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 137 }) }),
    _icons: group(
      {},
      {
        $_icon: image('', { x: 20, y: 20, width: 96, height: 96 }),
        f_moneyIcon: image('gonghui_huoyue_png', { x: 222, y: 76, width: 36, height: 36 }),
      },
    ),
    _texts: group(
      {},
      {
        $_desc: label({ ...strong, x: 138, y: 34, width: 330 }),
        $_valueTxt: label({ word: 'guildIV42', ...dark, size: 22, x: 138, y: 84 }),
        $_value: label({ ...strong, x: 264, y: 82 }),
      },
    ),
    _buttons: group({}, { $_claim: claim({ x: 474, y: 43, canGo: true }) }),
  },
);

const column = (x: number, width: number) =>
  label({ size: 20, textColor: GameColor.$_DEF, y: 122, x, width, textAlign: 'center' });
export const GuildHyRankViewSkin = skin(page, {
  _top: inset(106, 52),
  $_txt1: column(69, 120),
  $_txt2: column(180, 150),
  $_txt3: column(392, 110),
  $_txt4: column(496, 110),
  $_scroller: scrollerTT({ x: 69, y: 168, width: 582, height: 726 }),
  $_txtDesc: label({ ...bright, x: 48, y: 928 }),
  $_btn: wordButton('公会商店', { x: 520, y: 912 }),
});
export const GuildHyRankItemSkin = skin(
  { width: 582, height: 140 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 582, height: 132 }) }),
    _players: group(
      {},
      {
        $_player: player(
          { x: 18, width: 316, height: 132 },
          {
            $_iconBack: portrait({ x: 0, y: 22, width: 88 }),
            $_fight: power({ x: 98, y: 90, scaleX: 0.86, scaleY: 0.86 }),
          },
        ),
        $_nameTxt: label({ ...dark, size: 22, lineSpacing: 6, x: 116, y: 22, width: 220 }),
        $_txtDay: label({ ...strong, x: 338, y: 50, width: 80, textAlign: 'center' }),
        $_txtWeek: label({ ...strong, x: 420, y: 50, width: 90, textAlign: 'center' }),
      },
    ),
    _buttons: group({}, { $_btnLook: image('gonghui_look_png', { x: 514, y: 40, width: 52, height: 52, ...touch }) }),
  },
);

export const GuildHyWeekViewSkin = skin(page, {
  _top: inset(106, 64),
  $_txtDesc: label({ word: 'guildIV60', ...bright, size: 20, x: 44, y: 128, width: 632, textAlign: 'center' }),
  $_weeks: group({ layout: 'vertical', gap: 16, x: 24, y: 186 }),
});
/** Reward for the activity points of a week, with the next higher reward. */
export const GuildHyWeekBlockSkin = skin(
  { width: 672, height: 386 },
  {
    _back: image(Pic.ROW, fill),
    _caption: image(Pic.CAPTION, { horizontalCenter: 0, y: 16, width: 360, height: 46 }),
    $_title: label({ ...buttonTextStyle, ...middle, size: 24, y: 26 }),
    $_sign: image('', { x: 40, y: 86, width: 130, height: 130 }),
    $_txt: label({ ...dark, size: 22, lineSpacing: 14, x: 200, y: 92, width: 440 }),
    $_next: group(
      { x: 40, y: 238 },
      {
        $_txtHave: label({ ...dark, size: 22, y: 6 }),
        $_getIcon: image('', { x: 330, width: 36, height: 36 }),
        $_txtGet: label({ ...strong, x: 374, y: 5 }),
      },
    ),
    _plate: image(Pic.INSET, { x: 30, y: 292, width: 612, height: 72 }),
    $_moneyIcon: money(52, 306, 44),
    $_moneyNumTxt: label({ ...buttonTextStyle, size: 28, x: 106, y: 312 }),
    $_claim: claim({ x: 482, y: 302 }),
  },
);

// Weekly targets

export const GuildHyTargetViewSkin = skin(page, {
  _top: inset(106, 52),
  $_txt1: label({ word: 'guildIV148', ...bright, size: 20, x: 60, y: 122 }),
  $_txt2: label({ word: 'guildIV149', ...bright, size: 20, x: 480, y: 122, width: 180, textAlign: 'center' }),
  $_scroller: scrollerTT({ x: 40, y: 168, width: 640, height: 520 }),
  _foot: inset(700, 292),
  $_txt3: label({ word: 'guildIV150', ...bright, x: 48, y: 718 }),
  $_pointAllTxt: label({ ...buttonTextStyle, size: 28, textColor: GameColor.$_YELLOW_3, x: 170, y: 712 }),
  $_timeTxt: timeLabel('guildIV147', { ...bright, size: 20, right: 96, y: 720 }),
  $_msgImg: image(Pic.HELP, { right: 36, y: 706, width: 46, height: 46, ...touch }),
  $_points: group({ y: 754 }),
  $_bar: group(
    { x: 84 },
    {
      _track: image(Pic.TRACK, { x: -3, y: -3, width: 558, height: 28 }),
      $_progressImg: image(Pic.BAR, { width: 552, height: 22 }),
    },
  ),
  $_txt4: label({ word: 'guildIV152', ...bright, ...middle, size: 20, y: 956 }),
  $_packets: group({}),
  $_redPacketGroup: group(
    { x: 160, y: 730, width: 400, height: 92, visible: false, ...touch },
    { _back: image(Pic.DIALOG, fill), $_rPDesc: label({ ...bright, x: 24, y: 20, width: 352, textAlign: 'center' }) },
  ),
});
/** A box above the progress bar. The label below the bar shows the points that open the box. */
export const GuildTargetBoxSkin = skin(
  { width: 75, height: 75 },
  {
    $_pointImg: image('', { width: 75, height: 75 }),
    $_glow: effect('daily_box', { x: 31, y: 45, scaleX: 0.75, scaleY: 0.75, visible: false }),
    $_pointTxt: label({ ...buttonTextStyle, size: 22, x: -17, width: 109, textAlign: 'center' }),
    $_touch: group({ width: 75, height: 75, ...touch }),
  },
);
export const GuildHyTargetTaskItemSkin = skin(
  { width: 640, height: 103 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 96 }) }),
    _icons: group({}, { _star: image('gonghui_point_png', { x: 24, y: 24, width: 48, height: 48 }) }),
    _texts: group(
      {},
      {
        $_taskPoint: label({ ...strong, x: 78, y: 36 }),
        $_taskDesc: label({ ...dark, size: 22, x: 142, y: 37, width: 310, ...touch }),
        $_taskProgress: label({ ...strong, size: 22, x: 440, y: 37, width: 180, textAlign: 'center' }),
      },
    ),
    _stamps: group({}, { $_finishImg: image('gonghui_finished_png', { x: 474, y: 12 }) }),
  },
);

// Donations

export const GuildJsViewSkin = skin(page, {
  $_scroller: scrollerTT({ x: 40, y: 108, width: 640, height: 660, scrollPolicyV: 'off' }),
  _foot: inset(772, 222),
  $_txt1: label({ word: 'guildIV30', ...bright, bold: true, x: 48, y: 790 }),
  $_txt2: label({ word: 'guildIV32', ...bright, size: 20, x: 48, y: 822 }),
  $_help: image(Pic.HELP, { x: 228, y: 779, width: 42, height: 42, ...touch }),
  $_moneyIcon: money(68, 886, 52),
  $_value: label({
    ...buttonTextStyle,
    size: 30,
    textColor: GameColor.$_ORANGE,
    x: 40,
    y: 944,
    width: 108,
    textAlign: 'center',
  }),
  ...progress(200, 955),
  $_cloud: group(
    { x: 372, y: 776, width: 250, height: 58 },
    {
      $_cloudImg: image('gonghui_cloud_png', fill),
      $_cloudTxt: label({ word: 'guildIV171', ...dark, bold: true, ...middle, y: 18 }),
    },
  ),
});
export const GuildJsItemSkin = skin(
  { width: 640, height: 220 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 212 }) }),
    _icons: group(
      {},
      {
        $_icon: image('', { x: 22, y: 26, width: 160, height: 160 }),
        $_icon1: money(206, 38),
        $_icon2: money(206, 88),
        $_icon3: money(206, 138),
        $_lossIcon: money(478, 60),
      },
    ),
    _texts: group(
      {},
      {
        $_names: label({ ...dark, size: 22, lineSpacing: 28, x: 252, y: 45 }),
        $_values: label({ ...strong, size: 22, textColor: GameColor.$_GREEN, lineSpacing: 28, x: 366, y: 45 }),
        $_loss: label({ ...strong, x: 520, y: 66 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_donate: wordButton('label_btn_juanxian_png', { x: 474, y: 112 }),
        $_done: image('gonghui_donated_png', { x: 488, y: 70 }),
      },
    ),
  },
);

// Skills

const TAB = { width: 126, height: 57 };
export const SkillTabSkin = skin(
  TAB,
  {
    _back: image(Pic.TAB, fill),
    $_chosen: image(Pic.TAB_CHOSEN, { ...fill, visible: false }),
    $_word: image('', { horizontalCenter: 0, verticalCenter: 0 }),
    $_red: redMark(104, -6),
  },
  { timelines: { press: [{ part: '$_chosen', from: { alpha: 0 }, to: { alpha: 1 }, ms: 150 }] } },
);
/** One of the four skills around the centre of the screen. */
export const SkillSlotSkin = skin(
  { width: 170, height: 150 },
  {
    $_select: image('jtjn_select_png', { x: 25, y: -10, width: 120, height: 120, visible: false }),
    $_icon: remote({ x: 37, y: 2, width: 96, height: 96 }),
    $_name: label({ ...buttonTextStyle, ...middle, size: 22, y: 104 }),
  },
);
const ring = { x: 360, y: 400, isCentred: true };
const level = { ...bright, bold: true, size: 24, textColor: GameColor.$_YELLOW, y: 720 };
const bonus = (x: number, y: number) => label({ ...bright, size: 24, x, y, width: 280, textAlign: 'center' });
export const jtjn1Skin = skin(
  page,
  {
    $_bg: remote({ x: 24, y: 166 }),
    $_ring1: remote(ring),
    $_ring2: remote({ ...ring, scaleX: 0.8, scaleY: 0.8 }),
    $_center1: remote(ring),
    $_center2: remote({ ...ring, scaleX: 0.6, scaleY: 0.6 }),
    $_figure: image('', { x: 290, y: 314, width: 140, height: 140 }),
    $_label: image('', { horizontalCenter: 0, y: 448 }),
    $_slots: group({}),
    $_circle: effect('gskill_circle', { visible: false }),
    $_effects: group({}),
    $_tabs: group({ layout: 'horizontal', gap: 4, x: 37, y: 106 }),

    _info: inset(662, 332),
    $_title: label({ ...buttonTextStyle, ...middle, size: 28, y: 676 }),
    $_now: group(
      {},
      {
        $_lev: label({ ...level, x: 60, width: 280, textAlign: 'center' }),
        $_bonus: bonus(60, 756),
      },
    ),
    $_next: group(
      {},
      {
        $_arrow: image(Pic.ARROW, { x: 338, y: 734 }),
        $_nextLev: label({ ...level, x: 380, width: 280, textAlign: 'center' }),
        $_nextBonus: label({
          ...bright,
          size: 24,
          textColor: GameColor.$_GREEN3,
          x: 380,
          y: 756,
          width: 280,
          textAlign: 'center',
        }),
      },
    ),
    $_all: group(
      { visible: false },
      { $_bonus1: bonus(60, 726), $_bonus2: bonus(380, 726), $_bonus3: bonus(60, 776), $_bonus4: bonus(380, 776) },
    ),
    $_cost: group(
      { layout: 'horizontal', gap: 8, verticalAlign: 'middle', horizontalCenter: 0, y: 806 },
      { $_costIcon: image('', { width: 40, height: 40 }), $_costTxt: label({ ...bright, bold: true, size: 24 }) },
    ),
    $_up: wordButton('label_btn2_tisheng_png', { horizontalCenter: 0, y: 860, back: Pic.LARGE_BUTTON }),
    $_upRed: redMark(456, 852),
    $_need: label({ ...bright, ...middle, size: 20, textColor: GameColor.$_RED, y: 946 }),
  },
  {
    timelines: {
      open: [{ part: '$_figure', from: { alpha: 0, y: 284 }, to: { alpha: 1, y: 314 }, ms: 300, ease: 'quadOut' }],
      stand: [
        { part: '$_figure', from: { y: 314 }, to: { y: 306 }, ms: 1200, ease: 'quadOut' },
        { part: '$_figure', at: 1200, to: { y: 314 }, ms: 1200 },
      ],
    },
  },
);
