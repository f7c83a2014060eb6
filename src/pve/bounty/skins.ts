import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { raceButton } from '../../activity/goalrace/raceButton';
import { digits, effect } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { celebration, celebrationText, closeHint } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, onLight, outlined, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';

const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const dark = { size: 20, textColor: GameColor.$_DARK };
const middle = { textAlign: 'center' } as const;
const button = { width: 146, height: 50 };

// Board

export const xcrw01Skin = skin(
  { width: 720, height: 950 },
  {
    _banner: image('xcrw_banner_png', { x: 22, y: 92, width: 676, height: 124 }),
    $_banner: image('', { x: 46, y: 112 }),
    $_level: wordButton('', { x: 46, y: 158, ...button }),
    $_help: image(Pic.HELP, { x: 206, y: 156, width: 54, height: 54, ...touch }),
    $_race: raceButton(QuanMingConst.$_QUANMING_CROSS_XUANSHANG, 12_505, 'xuanshang_chongbang_eff', {
      x: 469,
      y: 105,
      picture: 'xcrw_icon_cb_png',
    }),
    $_side: image('', { x: 600, y: 98, width: 78, height: 78, ...touch }),
    $_sideLabel: image('', { x: 584, y: 172, width: 110, height: 32 }),
    $_sideRed: redMark(660, 96),

    _coin: image('comN1_money_reward_coin_png', { x: 34, y: 226, width: 40, height: 40 }),
    _track: image(Pic.TRACK, { x: 82, y: 234, width: 330, height: 26 }),
    $_bar: image(Pic.BAR, { x: 82, y: 234, width: 330, height: 26 }),
    $_coins: label({ ...light, x: 82, y: 236, width: 330, size: 20, ...middle }),
    $_item: image('xcrw_xsl_png', { x: 560, y: 224, width: 46, height: 46, ...touch }),
    $_itemCount: label({ ...light, x: 612, y: 236 }),

    $_scroller: scrollerTT({ x: 40, y: 278, width: 640, height: 560 }),

    $_refresh: wordButton('label_btn_shuaxin_png', { x: 150, y: 876, ...button, back: Pic.BUTTON_BLUE }),
    $_costIcon: image('', { x: 178, y: 842, width: 34, height: 34 }),
    $_cost: label({ ...light, x: 218, y: 846 }),
    $_free: label({ ...yellow, text: '免费', x: 150, y: 845, width: 146, size: 22, ...middle }),
    $_refreshRed: redMark(282, 870),
    $_getAll: wordButton('label_btn_yjlq_png', { x: 424, y: 876, ...button }),
  },
);

const star = (i: number) => image('', { x: 444 + 30 * i, y: 11 });

/**
 * A task on a board. If you move or resize `$_button`, change `FIRST_BUTTON` in `RewardTaskPersonalView` to the same
 * values.
 */
export const xcrw02Skin = skin(
  { width: 640, height: 164 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 640, height: 158 }),
        $_titleBack: image('', { x: 6, y: 5, width: 628, height: 40 }),
        $_button: image(Pic.BUTTON, { x: 462, y: 92, ...button, ...touch }),
      },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 22, y: 62, width: 232, iconWidth: 72, gap: 8 }) }),
    _marks: group(
      {},
      {
        $_star0: star(0),
        $_star1: star(1),
        $_star2: star(2),
        $_star3: star(3),
        $_star4: star(4),
        $_star5: star(5),
        $_track: image(Pic.TRACK, { x: 268, y: 108, width: 180, height: 22 }),
        $_bar: image(Pic.BAR, { x: 268, y: 108, width: 180, height: 22 }),
        $_buttonLabel: image('', { x: 480, y: 99 }),
        $_costIcon: image('', { x: 486, y: 54, width: 34, height: 34 }),
      },
    ),
    _texts: group(
      {},
      {
        $_name: label({ ...outlined, x: 24, y: 13, size: 23, textColor: 0xfff4d8 }),
        $_time: label({ ...dark, x: 268, y: 74, width: 180, ...middle }),
        $_costTag: label({ ...dark, x: 452, y: 60, width: 166, ...middle }),
        $_cost: label({ ...dark, x: 526, y: 60 }),
      },
    ),
    _lights: group({}, { $_light: effect('btn_light', { x: 535, y: 117, visible: false }) }),
  },
);

// Selection of heroes

/** Place for a hero. */
export const xcrwDiamond = skin(
  { width: 98, height: 103 },
  {
    $_frame: image('comN2_diamond_png', { width: 98, height: 103, ...touch }),
    $_add: image(Pic.ADD, { x: 30, y: 32, width: 38, height: 38 }),
    $_hero: itemIcon({ hasTip: false, hasLevel: false, touchChildren: false }),
    $_help: label({ ...yellow, y: 78, width: 98, size: 18, ...middle }),
  },
);

const TABS = ['全部', 'heroIV219', 'heroIV220', 'heroIV221'];
const tab = (i: number) => wordButton(TABS[i], { x: 40 + 146 * i, y: 466, width: 140, height: 52 });
// Parts that show one requirement of a task
const need = image('', { x: 9, width: 48, height: 48 });
const needCount = label({ ...light, y: 52, width: 66, ...middle });
const needTick = image(Pic.TICK, { x: 38, y: 22, width: 30, height: 30, visible: false });
const needBox = { width: 66, height: 84, visible: false };
export const xcrw03Skin = skin(
  { width: 660, height: 800 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_title: label(title),
    $_award: itemIcon({ x: 44, y: 88, minCount: 0 }),
    _timeTag: label({ ...light, text: '所需时间：', x: 164, y: 100 }),
    $_time: label({ ...light, x: 274, y: 100 }),
    _costTag: label({ ...light, text: '悬赏币：', x: 164, y: 142 }),
    $_cost: label({ ...light, x: 252, y: 142 }),
    $_needs: group(
      { x: 330, y: 96, width: 290, height: 84 },
      {
        $_camp: group(needBox, { $_campIcon: need, $_campCount: needCount, $_campTick: needTick }),
        $_star: group(needBox, {
          $_starIcon: need,
          $_starValue: label({ ...light, y: 14, width: 66, size: 20, ...middle }),
          $_starCount: needCount,
          $_starTick: needTick,
        }),
      },
    ),
    _inset: image(Pic.INSET, { x: 30, y: 206, width: 600, height: 140 }),
    $_slots: group({ x: 30, y: 224, width: 600, height: 103 }),
    $_add: wordButton('一键选择', { x: 147, y: 371, ...button, back: Pic.BUTTON_BLUE }),
    $_btn2: wordButton('label_btn_paiqian_png', { x: 367, y: 371, ...button }),
    $_tab0: tab(0),
    $_tab1: tab(1),
    $_tab2: tab(2),
    $_tab3: tab(3),
    $_scroller: scrollerTT({ x: 24, y: 530, width: 626, height: 235 }),
    $_close: closeButton,
  },
);
export const RewardChoiceSkin = skin(
  { width: 120, height: 120 },
  {
    _icons: group(
      {},
      {
        $_area: group({ x: 10, y: 10, width: 98, height: 103, touchEnabled: true }),
        $_hero: itemIcon({ x: 10, y: 10, hasTip: false, hasLevel: false, touchChildren: false }),
      },
    ),
    _marks: group(
      {},
      {
        $_mark: group(
          { visible: false },
          {
            _shade: image(Pic.ICON_COVER, { x: 10, y: 10 }),
            _tick: image(Pic.TICK, { x: 33, y: 35 }),
          },
        ),
      },
    ),
  },
);

// Lending

export const xcrw4Skin = skin(
  { width: 600, height: 1040 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '英雄援助' }),
    $_count: label({ ...light, y: 84, width: 600, ...middle }),
    $_scroller: scrollerTT({ x: 36, y: 124, width: 527, height: 884 }),
    $_close: closeButton,
  },
);
export const xcrw5Skin = skin(
  { width: 527, height: 147 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 527, height: 140 }),
        $_place: group({ x: 20, y: 18, width: 98, height: 103 }),
        $_takeBack: wordButton('召回', { x: 362, y: 46, ...button, back: Pic.BUTTON_BLUE }),
      },
    ),
    _texts: group(
      {},
      {
        $_quality: image('', { x: 132, y: 22, height: 34 }),
        $_name: label({ ...dark, x: 196, y: 28, size: 24 }),
        $_task: label({ ...dark, x: 134, y: 78, width: 220 }),
        $_empty: label({ ...dark, x: 134, y: 58, width: 360, size: 22 }),
      },
    ),
  },
);
export const RewardSelectSkin = skin(
  { width: 525, height: 150 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 525, height: 142 }),
        $_icon: itemIcon({ x: 18, y: 19, hasTip: false }),
        $_choose: image(Pic.BUTTON, { x: 362, y: 46, ...button, ...touch }),
      },
    ),
    _labels: group({}, { $_chooseLabel: image('label_btn_chuzhan_png', { x: 380, y: 53 }) }),
    _texts: group({}, { $_desc: label({ ...onLight, ...dark, x: 132, y: 28, width: 226, lineSpacing: 9 }) }),
  },
);

// Level

const column = (x: number, y: number) => group({ x, y, width: 150, height: 230 });
const requirement = (y: number) => ({ x: 52, y, width: 496, height: 84 });
const wanted = {
  quality: image('', { y: 2, height: 34 }),
  text: label({ ...light, x: 118, y: 6, width: 378 }),
  track: image(Pic.TRACK, { y: 48, width: 496, height: 24 }),
  bar: image(Pic.BAR, { y: 48, width: 496, height: 24 }),
  count: label({ ...light, y: 49, width: 496, size: 20, ...middle }),
};
export const xcrw3Skin = skin(
  { width: 600, height: 660 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '悬赏等级' }),
    _inset: image(Pic.INSET, { x: 32, y: 88, width: 536, height: 320 }),
    _now: label({ ...yellow, x: 52, y: 104, width: 150, text: '当前等级', ...middle }),
    $_levelNow: digits(NumImageConfig.$_TYPE_XCRW, { x: 127, y: 138, textAlign: 'center' }),
    $_now: column(52, 174),
    $_arrow: image(Pic.ARROW, { x: 276, y: 262, width: 48, height: 40 }),
    $_nextLabel: label({ ...yellow, x: 398, y: 104, width: 150, text: '下一等级', ...middle }),
    $_levelNext: digits(NumImageConfig.$_TYPE_XCRW, { x: 473, y: 138, textAlign: 'center' }),
    $_next: column(398, 174),
    $_top: label({ ...yellow, x: 300, y: 232, width: 248, ...middle }),
    $_person: group(requirement(430), {
      $_personQuality: wanted.quality,
      $_personText: wanted.text,
      _personTrack: wanted.track,
      $_personBar: wanted.bar,
      $_personCount: wanted.count,
    }),
    $_team: group(requirement(530), {
      $_teamQuality: wanted.quality,
      $_teamText: wanted.text,
      _teamTrack: wanted.track,
      $_teamBar: wanted.bar,
      $_teamCount: wanted.count,
    }),
    $_close: closeButton,
  },
);
export const xcrw1Skin = skin(
  { width: 560, height: 430 },
  {
    ...celebration,
    $_effect: effect('xcrw_tips', { x: 280, y: 0 }),
    $_before: label({ ...light, x: 30, y: 82, width: 180, size: 40, ...middle }),
    _arrow: image('moment_arrow_png', { x: 220, y: 90 }),
    $_after: label({ ...celebrationText, x: 260, y: 58, width: 320, size: 80, ...middle }),
    $_old: column(45, 176),
    $_new: column(345, 176),
    _goOn: closeHint({ y: 446 }),
  },
);
