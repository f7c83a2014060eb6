import { background, effect, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { celebration, celebrationText } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  centre,
  closeButton,
  fill,
  outlined,
  redMark,
  screenBackdrop,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';

const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const dark = { size: 22, textColor: GameColor.$_DARK };
const middle = { textAlign: 'center' } as const;
const button = { width: 146, height: 50 };
const large = { width: 227, height: 68 };

export const SpiritTreasureViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    _background: group({ width: 720, height: 1280, ...touch }, { $_back: background() }),
    $_layer: group(
      { width: 720, height: 1280 },
      { $_island: remote({ x: 195, y: 60 }), $_hints: group({}), $_spots: group({}) },
    ),

    $_lvBtn: image('jlbz_btn_level_png', { x: 14, y: 86, ...touch }),
    $_lv0: image('', { x: 38, y: 122 }),
    $_lv1: image('', { x: 60, y: 122 }),
    $_tipsBtn: image(Pic.HELP, { x: 124, y: 92, width: 54, height: 54, ...touch }),
    $_awardBtn: image('jlbz_btn_award_png', { x: 610, y: 86, ...touch }),
    $_redPoint: redMark(680, 86),
    $_checkButton: image('jlbz_btn_scan_png', { x: 610, y: 200, ...touch }),
    $_checkLabel: label({ ...light, x: 610, y: 302, width: 96, size: 20, ...middle }),

    // Above the figure that gives hints. Its words would otherwise be behind the score of the gift.
    $_gift: group({ x: 18, y: 204, width: 90, height: 100 }),

    _proBack: image(Pic.SHADE, { x: 152, y: 268, width: 416, height: 66 }),
    $_tagTxt: label({ word: 'spiritTreasureIV13', ...light, y: 274, width: 720, size: 20, ...middle }),
    _proTrack: image(Pic.TRACK, { x: 174, y: 302, width: 372, height: 24 }),
    $_proImg: image(Pic.BAR, { x: 174, y: 302, width: 0, height: 24 }),
    $_proLabel: label({ ...light, y: 303, width: 720, size: 20, ...middle }),

    _foot: image(Pic.DIALOG, { x: 96, y: 1052, width: 610, height: 212 }),
    $_challengeCount: label({ ...yellow, x: 126, y: 1074 }),
    _maps: label({ ...light, x: 540, y: 1076, text: '藏宝图：' }),
    $_leftMap: label({ ...light, x: 628, y: 1076 }),
    $_awardBack: gainRow({ x: 126, y: 1116, iconWidth: 78, gap: 22 }),
    _mayBe: label({ ...light, x: 126, y: 1212, size: 20, text: '地图中可能埋藏着以上宝物' }),
    $_challengeBack: image(Pic.SHADE, { x: 200, y: 996, width: 320, height: 44, visible: false }),
    $_challengeCd: timeLabel('spiritTreasureIV4', { ...yellow, y: 1005, width: 720, ...middle }),

    $_magic: group(
      { touchChildren: false },
      {
        $_scanBack: remote({ x: -140, y: 80, visible: false }),
        $_scanLine: remote({ x: 360, y: 580, anchorX: 500, anchorY: 500, visible: false }),
        $_eventIcon: image('', { visible: false }),
      },
    ),
    $_rules: group(
      { width: 720, height: 1280, visible: false },
      {
        $_rulesArea: image(Pic.DARKNESS, { ...fill, alpha: 0.6, ...touch }),
        $_rulesImg: remote({ x: 39, y: 279 }),
      },
    ),
    $_close: image(Pic.BACK, { x: 12, y: 1196, ...touch }),
  },
);

/** A mound of earth, or the hole after digging. */
export const SpTreaMapItemSkin = skin(
  { width: 190, height: 150 },
  {
    $_iconBack: image('jlbz_mound_png', { x: 0, y: 20, ...touch }),
    $_selectIcon: image(Pic.CHOSEN, { x: 40, y: 20, width: 110, height: 110, visible: false }),
    $_boomBack: image('jlbz_cross_png', { x: 67, y: 50 }),
    $_boomTips: image('jlbz_mark_png', { x: 76, y: -6 }),
    $_digGroup: group({ visible: false }, { _hole: image('jlbz_hole_png', { y: 20 }) }),
    $_fight: image('jlbz_fight_png', { x: 76, y: -51, visible: false }),
    $_tipsGroup: group(
      { x: 15, y: -20, width: 160, height: 40, visible: false },
      { _shade: image(Pic.SHADE, fill), _text: label({ ...light, ...centre, size: 20, text: '按住挖掘' }) },
    ),
    $_digging: effect('jlbz_dig2', { x: 100, y: 42, visible: false, repeats: true }),
    $_progress: group(
      { x: 12, y: 128, width: 166, height: 18, visible: false },
      {
        _track: image(Pic.TRACK, { width: 166, height: 18 }),
        $_bar: image(Pic.BAR, { width: 166, height: 18 }),
      },
    ),
    $_eventIcon: image('', { horizontalCenter: 0, y: -30, visible: false }),
  },
);
/** The figure that gives a hint about a spot. */
export const SpTreaTipsItemSkin = skin(
  { width: 260, height: 170 },
  {
    _bubble: image('jlbz_bubble_png', { width: 260, height: 92 }),
    $_text: label({ ...dark, x: 16, y: 10, width: 228, height: 62, size: 19, lineSpacing: 4, verticalAlign: 'middle' }),
    _bean: effect('jlbz_bean', { x: 42, y: 135 }),
  },
);

export const SpTreaFinishSkin = skin(
  { width: 720, height: 1000 },
  {
    _frame: image(Pic.DIALOG, { x: 40, y: 270, width: 640, height: 660 }),
    _map: image('jlbz_map_png', { x: 230, y: 380 }),
    $_desc: image('', { horizontalCenter: 0, y: 306 }),
    $_awardBtn: image('jlbz_btn_award_png', { x: 556, y: 330, ...touch }),
    $_redPoint: redMark(626, 330),
    $_go: wordButton('打开地图', { x: 246, y: 721, ...large, back: Pic.LARGE_BUTTON }),
    $_light: effect('btn_light', { x: 360, y: 755, scaleX: 1.6, scaleY: 1.6, visible: false }),
    $_item: remote({ x: 315, y: 820, width: 30, height: 30, ...touch }),
    $_leftMap: label({ ...light, x: 354, y: 823 }),
    $_close: image(Pic.CLOSE, { x: 636, y: 258, ...touch }),
  },
);

export const SpTreaAwardTipsSkin = skin(
  { width: 620, height: 520 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_effect: effect('jlbz_big_award', { x: 120, y: -300 }),
    $_text: label({ word: 'spiritTreasureIV20', ...yellow, x: 40, y: 92, width: 540, ...middle, lineSpacing: 8 }),
    $_gains: gainRow({ x: 40, y: 205, width: 540, gap: 25, align: 'center' }),
    $_double: wordButton('翻倍', { x: 90, y: 392, width: 180, height: 60 }),
    $_costIcon: image('', { x: 142, y: 352, width: 34, height: 34 }),
    $_cost: label({ ...light, x: 182, y: 357 }),
    $_sure: wordButton('label_btn_lingqu_png', { x: 350, y: 392, width: 180, height: 60, back: Pic.BUTTON_BLUE }),
  },
);

export const SpTreaAwardViewSkin = skin(
  { width: 720, height: 1000 },
  {
    _frame: image(Pic.DIALOG, { x: 10, y: 150, width: 700, height: 840 }),
    _title: label({ ...title, top: 176, text: '积分宝箱' }),
    $_back: remote({ x: 22, y: 230 }),
    $_scroller: scrollerTT({ x: 41, y: 378, width: 638, height: 580 }),
    $_close: image(Pic.CLOSE, { x: 653, y: 138, ...touch }),
  },
);
export const SpTreaAwardItemSkin = skin(
  { width: 638, height: 167 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 638, height: 160 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 22, y: 58, width: 420, iconWidth: 88, gap: 12 }) }),
    _buttons: group(
      {},
      {
        $_btn0: image(Pic.BUTTON, { x: 461, y: 72, ...button, ...touch }),
        $_btnLabel: image('label_btn_lingqu_png', { x: 479, y: 79 }),
        $_light: effect('btn_light', { x: 534, y: 97, visible: false }),
        $_yilingqu: image(Pic.CLAIMED, { x: 475, y: 58, visible: false }),
      },
    ),
    _texts: group(
      {},
      {
        $_des0: label({ ...dark, x: 24, y: 20 }),
        $_des1: label({ ...dark, x: 444, y: 20, width: 180, ...middle }),
      },
    ),
  },
);
/** Next gift, shown on the map. */
export const SpTreaGiftItemSkin = skin(
  { width: 90, height: 100 },
  {
    $_box: image('', { x: 5, y: 0, width: 80, height: 80, ...touch }),
    $_effects: group({ width: 80, height: 80 }, { $_effect: effect('', { x: 40, y: 35 }) }),
    $_need: label({ ...light, y: 76, width: 90, size: 20, ...middle }),
  },
);

const level = (x: number) => ({ x, y: 250, width: 210, height: 400 });
export const SpTreaLvViewSkin = skin(
  { width: 600, height: 520 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '寻宝等级' }),
    $_tagTxt: label({ word: 'spiritTreasureIV13', ...light, y: 94, width: 600, ...middle }),
    _track: image(Pic.TRACK, { x: 64, y: 130, width: 472, height: 26 }),
    $_proImg: image(Pic.BAR, { x: 64, y: 130, width: 472, height: 26 }),
    $_proLabel: label({ ...light, y: 132, width: 600, size: 20, ...middle }),
    $_inset: image(Pic.INSET, { x: 32, y: 184, width: 536, height: 300 }),
    $_now: group(level(53), { $_nowText: label({ ...yellow, y: -44, width: 210, ...middle }), $_nowAwards: group({}) }),
    $_arrow: image(Pic.ARROW, { x: 276, y: 340, width: 48, height: 40 }),
    $_next: group(level(342), {
      $_nextText: label({ ...yellow, y: -44, width: 210, ...middle }),
      $_nextAwards: group({}),
    }),
    $_close: closeButton,
  },
);
export const SpTreaLvUpViewSkin = skin(
  { width: 560, height: 440 },
  {
    ...celebration,
    $_effect: effect('xcrw_tips', { x: 280, y: 0 }),
    _ring: image('moment_ring_png', { x: 26, y: 46, width: 190, height: 190 }),
    _chest: image('jlbz_box_money_png', { x: 66, y: 84 }),
    $_before: label({ ...light, x: 270, y: 64, width: 90, size: 30, textAlign: 'right' }),
    _arrow: image('moment_arrow_png', { x: 376, y: 64 }),
    $_after: label({ ...celebrationText, x: 230, y: 108, width: 330, size: 92, ...middle }),
    $_gains: gainRow({ x: 52, y: 290, width: 455, gap: 20, align: 'center' }),
  },
);
