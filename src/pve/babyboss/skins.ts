import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { RedId } from '../../home/red/RedId';
import { redDot } from '../../home/red/redDot';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';

const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const white = { ...outlined, textColor: 0xffffff };
const { $_TYPE_FIGHT2 } = NumImageConfig;
/** Duration of the opening and closing animation in milliseconds. */
const ANIMATION_TIME = 300;
const opening = {
  part: '$_content' as const,
  from: { alpha: 0, scaleX: 0.85, scaleY: 0.85 },
  to: { alpha: 1, scaleX: 1, scaleY: 1 },
};
const closing = { part: '$_content' as const, from: { alpha: 1 }, to: { alpha: 0, scaleX: 0.6, scaleY: 0.6 } };

const bubble = (y: number) => ({ x: 34, y, width: 250 });
export const BabyBossCreateSkin = skin(
  { width: 720, height: 1100 },
  {
    $_content: group(
      { x: 360, y: 550, anchorX: 360, anchorY: 550, width: 720, height: 1100 },
      {
        $_bg: remote(touch),
        $_title: image('', { horizontalCenter: 0, y: 34 }),
        $_time: timeLabel('activityIV36', { ...white, horizontalCenter: 0, y: 122, size: 22 }),
        $_boss: figure({ x: 380, y: 590 }),
        $_killedImg: image('zbsl_killed_png', { x: 280, y: 380 }),
        $_bubble: group(bubble(190), {
          $_bubbleBack: image(Pic.BRIGHT, { width: 250, height: 130 }),
          $_bubbleText: label({ x: 18, y: 18, width: 214, size: 20, textColor: GameColor.$_DARK, lineSpacing: 6 }),
        }),
        _fightBack: image(Pic.SHADE, { x: 190, y: 612, width: 340, height: 44 }),
        _fightWord: label({ ...yellow, x: 214, y: 622, size: 22, text: '推荐战力' }),
        $_power: digits($_TYPE_FIGHT2, { x: 322, y: 624 }),
        _gainBack: image(Pic.INSET, { x: 90, y: 664, width: 540, height: 156, alpha: 0.85 }),
        $_caption: label({ word: 'activityIV23', ...yellow, horizontalCenter: 0, y: 674, size: 20 }),
        $_gains: gainRow({ x: 125, y: 706, width: 470, gap: 26, align: 'center' }),
        $_scroller: scrollerTT({ x: 160, y: 828, width: 390, height: 160, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
        $_left: image(Pic.ARROW, { x: 146, y: 878, scaleX: -1, ...touch }),
        $_right: image(Pic.ARROW, { x: 566, y: 878, ...touch }),
        $_show: wordButton('敌方阵容', { x: 178, y: 1000, back: Pic.BUTTON_BLUE }),
        $_fight: wordButton('label_btn_tiaozhan_png', { x: 398, y: 1000 }),
        $_red: redDot(RedId.BOSS_LADDER, { x: 524, y: 990 }),
        $_help: image(Pic.HELP, { x: 622, y: 108, width: 54, height: 54, ...touch }),
        $_close: image(Pic.CLOSE, { x: 632, y: 30, ...touch }),
      },
    ),
    $_aniLayer: group({ width: 720, height: 1100 }),
    $_topIcon: image('', { width: 78, height: 86, visible: false }),
  },
  {
    timelines: {
      open: [{ ...opening, ms: ANIMATION_TIME, ease: 'quadOut' }],
      shut: [{ ...closing, ms: ANIMATION_TIME, ease: 'quadOut' }],
    },
  },
);
export const BabyBossMonsterItemSkin = skin(
  { width: 130, height: 160 },
  {
    _icons: group({}, { $_icon: itemIcon({ x: 16, y: 28, hasTip: false }) }),
    _marks: group({}, { $_chosen: image('zbsl_chosen_png', { x: 6, y: 18 }) }),
    _taps: group({}, { $_area: image('', { width: 130, height: 160, ...touch }) }),
  },
);

/** Page of an activity hub. Shows a row of bosses whom the player beats one after the other. */
export const BabyBossSkin = skin(
  { width: 720, height: 892 },
  {
    $_bg: remote(touch),
    $_title: image('', { horizontalCenter: 0, y: 12 }),
    $_time: timeLabel('activityIV12', { ...white, x: 24, y: 96, size: 20 }),
    $_boss: figure({ x: 380, y: 456 }),
    $_killedImg: image('zbsl_killed_png', { x: 290, y: 280 }),
    // In front of the boss, because tall ones reach up to the bar
    _track: image(Pic.TRACK, { x: 54, y: 132, width: 612, height: 22 }),
    $_progress: image(Pic.BAR, { x: 56, y: 134, height: 18 }),
    $_count: label({ ...white, x: 56, y: 132, width: 608, size: 19, textAlign: 'center' }),
    $_bubble: group(bubble(176), {
      $_bubbleBack: image(Pic.BRIGHT, { width: 250, height: 120 }),
      $_bubbleText: label({ x: 18, y: 16, width: 214, size: 20, textColor: GameColor.$_DARK, lineSpacing: 6 }),
    }),
    $_level: label({ ...yellow, x: 500, y: 190, width: 190, size: 26, textAlign: 'center' }),
    _fightBack: image(Pic.SHADE, { x: 190, y: 472, width: 340, height: 38 }),
    _fightWord: label({ ...yellow, x: 214, y: 479, size: 22, text: '推荐战力' }),
    $_power: digits($_TYPE_FIGHT2, { x: 322, y: 481 }),
    $_caption: label({ word: 'activityIV23', ...yellow, horizontalCenter: 0, y: 515, size: 20 }),
    $_gains: gainRow({ x: 125, y: 544, width: 470, gap: 26, align: 'center' }),
    $_scroller: scrollerTT({ x: 60, y: 650, width: 600, height: 176, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_left: image(Pic.ARROW, { x: 48, y: 710, scaleX: -1, ...touch }),
    $_right: image(Pic.ARROW, { x: 672, y: 710, ...touch }),
    $_show: wordButton('敌方阵容', { x: 140, y: 832, back: Pic.BUTTON_BLUE }),
    $_fight: wordButton('label_btn_tiaozhan_png', { x: 434, y: 832 }),
    $_red: redDot(RedId.BOSS_LADDER, { x: 562, y: 824 }),
  },
);
export const BabyBossLevelItemSkin = skin(
  { width: 120, height: 176 },
  {
    _backs: group(
      {},
      {
        $_area: image(Pic.ROW, { x: 2, width: 116, height: 172, ...touch }),
        $_chosen: image(Pic.BRIGHT, { x: 2, width: 116, height: 172 }),
      },
    ),
    _icons: group(
      {},
      {
        $_icon: itemIcon({ x: 11, y: 34, minCount: 0, hidesHeroCount: true, hasInfoTip: true }),
        $_light: effect('', { x: 60, y: 85 }),
      },
    ),
    _texts: group(
      {},
      {
        $_level: label({ width: 120, y: 10, size: 20, bold: true, textAlign: 'center', textColor: GameColor.$_DARK }),
        $_name: label({ width: 120, y: 142, size: 18, textAlign: 'center', textColor: GameColor.$_DARK }),
      },
    ),
  },
);

/** The boss of a level and his guards. */
export const BabyBossShowViewSkin = skin(
  { width: 620, height: 380 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '敌方阵容' }),
    _inset: image(Pic.INSET, { x: 30, y: 96, width: 560, height: 156 }),
    $_team: group({ y: 114 }),
    $_ok: wordButton('label_btn_ok_png', { horizontalCenter: 0, bottom: 42 }),
    $_close: closeButton,
  },
);
