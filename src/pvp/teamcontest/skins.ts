import { background, digits, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin, textInput } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  centre,
  closeButton,
  fill,
  outlined,
  redMark,
  title,
  touch,
  wideCloseButton,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { redDot } from '../../home/red/redDot';
import { gainRow } from '../../items/icons/itemIcon';
import { player, portrait, power, powerParts } from '../../login/portrait/player';
import { LOOK_CONTEXT } from './TopTeamConst';

const { $_TYPE_FIGHT2 } = NumImageConfig;
const onDark = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 22, textColor: GameColor.$_DARK };
const centred = { textAlign: 'center' } as const;
const strength = (x: number, y: number) => ({
  $_powerSign: image(Pic.POWER, { x, y, width: 28, height: 28 }),
  $_power: digits($_TYPE_FIGHT2, { x: x + 34, y: y + 7 }),
});

// The screen with its strip of entries

const arrow = { y: 72, width: 44, height: 41 };
export const TopTeamPanelListSkin = skin(
  { width: 720, height: 190 },
  {
    // Wider than the panel: on wide screens the panel is scaled down, but the bar must still reach both edges.
    $__commLayer: group({}, { _back: image(Pic.TOP_BAR, { x: -80, width: 880, height: 190 }) }),
    // The strip has one entry. The space to the right is for buttons of `TopTeamTeamSkin`.
    $__scroller: scrollerTT({ x: 14, y: 0, width: 136, height: 185, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $__arrowL: image(Pic.ARROW, { left: 0, scaleX: -1, ...arrow }),
    $__arrowR: image(Pic.ARROW, { right: 0, ...arrow }),
  },
);

export const TopTeamTopItemSkin = skin(
  { width: 135, height: 185 },
  {
    _backs: group({}, { $_iconBack: image(Pic.SLOT, { x: 19, y: 22, width: 97, height: 100, ...touch }) }),
    _icons: group(
      {},
      {
        $_iconImg: image('', { x: 22, y: 26, width: 91, height: 91 }),
        $_selectImg: image(Pic.CHOSEN, { x: 10, y: 12, width: 114, height: 119 }),
      },
    ),
    _labels: group({}, { $_titleImg: image('', { y: 136 }) }),
    _marks: group({}, { $_redImg: redDot(0, { x: 98, y: 12 }) }),
  },
);

// Team

const BAR = 235;
const small = { height: 50, back: Pic.STRETCHED_BUTTON, ...touch };
export const TopTeamTeamSkin = skin(
  { width: 720, height: 1150 },
  {
    $_record: wordButton('战斗记录', { x: 390, y: 30, width: 140, ...small }),
    $_award: wordButton('排名奖励', { x: 540, y: 30, width: 140, ...small }),
    $_help: image(Pic.HELP, { x: 636, y: 92, width: 46, height: 46, ...touch }),
    $_date: label({ ...outlined, ...onDark, x: 150, y: 104, width: 476, size: 20, ...centred }),
    $_phase: label({
      word: 'topTeamIV2',
      ...outlined,
      x: 150,
      y: 136,
      width: 476,
      size: 24,
      textColor: GameColor.$_YELLOW,
      ...centred,
    }),

    _plate: image('zqxd_plate_png', { x: 20, y: 200, width: 680, height: 150 }),
    $_tierIcon: image('', { x: 34, y: 214, width: 120, height: 120 }),
    $_tierName: label({ ...outlined, x: 166, y: 222, size: 26, textColor: GameColor.$_YELLOW }),
    _track: image(Pic.TRACK, { x: 166, y: 266, width: BAR, height: 24 }),
    $_bar: image(Pic.BAR, { x: 166, y: 266, width: BAR, height: 24 }),
    $_progress: label({ ...outlined, x: 166, y: 267, width: BAR, size: 20, textColor: 0xffffff, ...centred }),
    $_state: label({ ...onDark, x: 166, y: 304, width: 240, size: 20 }),
    $_nextIcon: image('', { x: 424, y: 218, width: 88, height: 88 }),
    $_nextName: label({ ...onDark, x: 408, y: 310, width: 120, size: 20, ...centred }),
    $_more: wordButton('更多奖励', { x: 540, y: 250, width: 140, ...small }),

    // Shown until the player has signed up
    $_teams: image('zqxd_teams_png', { x: 148, y: 366, width: 424, height: 448 }),
    $_roles: group({ width: 720, height: 800 }),
    // Above the members, because wings and halos of costumes reach up to it
    $_desc: label({ word: 'topTeamIV32', ...outlined, ...onDark, x: 40, y: 374, width: 640, ...centred }),

    $_applyBtn: wordButton('申请列表', { x: 36, y: 862, width: 164, height: 60, back: Pic.BUTTON_BLUE, ...touch }),
    $_btnBack: image(Pic.LARGE_BUTTON, { horizontalCenter: 0, y: 854, ...touch }),
    $_btnLabel: image('', { horizontalCenter: 0, y: 868 }),
    $_recruit: wordButton('招募队友', { x: 520, y: 862, width: 164, height: 60, back: Pic.BUTTON_BLUE, ...touch }),
    _attempts: group(
      { layout: 'horizontal', gap: 24, horizontalCenter: 0, y: 816 },
      { $_count: label({ ...outlined, ...onDark }), $_restore: label({ ...outlined, ...onDark }) },
    ),
  },
  {
    timelines: {
      open: [
        { part: '$_btnBack', from: { alpha: 0 }, to: { alpha: 1 }, ms: 250 },
        { part: '$_btnLabel', from: { alpha: 0 }, to: { alpha: 1 }, ms: 250 },
      ],
    },
  },
);
export const ChatBoxSkin = skin(
  { width: 708, height: 194 },
  {
    _page: image(Pic.PAGE, { ...fill, ...touch }),
    $_scroller: scrollerTT({ x: 4, y: 12, width: 700, height: 170 }, { $_lines: group({}) }),
    $_none: label({ ...onDark, ...centre }),
    $_chat: wordButton('聊天', { x: 598, y: 134, width: 100, ...small }),
  },
);
export const TopTeamTeamItemSkin = skin(
  { width: 230, height: 390 },
  {
    _back: image('zqxd_stand_png', { width: 230, height: 390 }),
    _figures: group({}, { $_figure: figure({ x: 129, y: 300 }) }),
    $_touch: image(Pic.SHADE, { x: 20, y: 50, width: 190, height: 250, alpha: 0, ...touch }),
    $_scoreBack: image(Pic.SHADE, { x: 25, y: 12, width: 180, height: 34 }),
    $_score: label({ ...outlined, x: 15, y: 17, width: 200, size: 20, textColor: GameColor.$_YELLOW, ...centred }),
    $_add: group(
      { x: 115, y: 180, width: 72, height: 72, ...touch },
      { _plus: image(Pic.ADD, { x: -36, y: -36, width: 72, height: 72 }) },
    ),
    $_red: redMark(138, 132),
    $_nameBack: image(Pic.SHADE, { x: 10, y: 306, width: 210, height: 34 }),
    $_name: label({ ...outlined, ...onDark, x: 5, y: 311, width: 220, size: 20, ...centred }),
    $_self: image('zqxd_self_png', { x: 90, y: 304 }),
    ...strength(38, 344),
  },
);

// List of players

export const TopTeamApplySkin = skin(
  { width: 700, height: 980 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_title: label({ ...title }),
    $_scroller: scrollerTT({ x: 30, y: 90, width: 640, height: 760 }),
    $_invite: wordButton('发布招募', { x: 262, y: 876, width: 176, height: 62, ...touch }),
    $_close: closeButton,
  },
  { states: { apply: { $_invite: { visible: true } }, inviteList: { $_invite: { visible: true } } } },
);
export const TopTeamApplyItemSkin = skin(
  { width: 640, height: 135 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 129 }) }),
    _players: group(
      {},
      {
        $_player: player(
          { x: 8, y: 8, width: 360, height: 112, from: LOOK_CONTEXT },
          {
            _portrait: portrait({ x: 12, y: 12, width: 88 }),
            _name: label({ ...dark, x: 120, y: 20, width: 250, size: 24, bold: true }),
            _fight: power({ x: 118, y: 60 }, powerParts(34, 7)),
          },
        ),
      },
    ),
    _buttons: group(
      {},
      {
        $_refuse: wordButton('拒绝', { x: 384, y: 36, width: 116, height: 56, back: Pic.BUTTON_BLUE, ...touch }),
        $_accept: wordButton('同意', { x: 510, y: 36, width: 116, height: 56, ...touch }),
        $_apply: wordButton('申请加入', { x: 470, y: 36, width: 150, height: 56, ...touch }),
      },
    ),
  },
);
export const TopTeamCreateSkin = skin(
  { width: 560, height: 360 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_desc: label({ word: 'topTeamIV10', ...onDark, x: 40, y: 80, width: 480, ...centred }),
    _field: image(Pic.ROW, { x: 70, y: 150, width: 420, height: 60 }),
    $_input: textInput({ x: 90, y: 162, width: 380, height: 40, size: 24, textColor: GameColor.$_DARK }),
    $_cancel: wordButton('取消', { x: 80, y: 250, width: 170, height: 60, back: Pic.BUTTON_BLUE, ...touch }),
    $_create: wordButton('确定', { x: 310, y: 250, width: 170, height: 60, ...touch }),
    $_close: closeButton,
  },
);

// Rewards and reports

const tab = { y: 972, width: 200, height: 62, ...touch };
export const TopTeamAwardSkin = skin(
  { width: 720, height: 1040 },
  {
    $_tab0: wordButton('段位奖励', { x: 130, ...tab }),
    $_tab1: wordButton('排名奖励', { x: 390, ...tab }),
    _frame: image(Pic.DIALOG, { x: 12, y: 0, width: 696, height: 972 }),
    _caption: label({ ...title, text: '赛事奖励' }),
    $_tiers: scrollerTT({ x: 37, y: 84, width: 645, height: 736 }),
    $_ranks: scrollerTT({ x: 37, y: 84, width: 645, height: 736 }),
    _own: image(Pic.INSET, { x: 30, y: 828, width: 660, height: 128 }),
    $_text0: label({ ...onDark, x: 46, y: 856, width: 250 }),
    $_text1: label({ ...onDark, x: 46, y: 900, width: 250 }),
    $_gains: gainRow({ x: 2, y: 844, width: 638, gap: 10, align: 'right' }),
    $_close: wideCloseButton,
  },
  {
    // The names are misleading: 'rank' shows the list of tiers, and 'score' the list of ranks.
    states: {
      rank: { $_ranks: { visible: false }, $_tiers: { visible: true } },
      score: { $_ranks: { visible: true }, $_tiers: { visible: false } },
    },
  },
);
export const TopTeamPhaseItemSkin = skin(
  { width: 645, height: 130 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 645, height: 124 }) }),
    _icons: group({}, { $_icon: image('', { x: 12, y: 10, width: 100, height: 100 }) }),
    _texts: group(
      {},
      {
        $_name: label({ ...dark, x: 122, y: 28, size: 26, bold: true }),
        $_score: label({ ...dark, x: 122, y: 70, width: 170, size: 20 }),
      },
    ),
    _gains: group({}, { $_gains: gainRow({ x: 316, y: 14, width: 314, gap: 10 }) }),
  },
);
export const TopTeamRankItemSkin = skin(
  { width: 645, height: 130 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 645, height: 124 }) }),
    _places: group(
      {},
      {
        _place: group(
          { x: 6, width: 88, height: 124, layout: 'vertical', align: 'center', verticalAlign: 'middle' },
          { $_badge: image('', { width: 72, height: 76 }), $_rank: label({ ...dark, size: 26, bold: true }) },
        ),
      },
    ),
    _texts: group(
      {},
      {
        $_mate1: label({ ...dark, x: 100, y: 18, width: 220, size: 20 }),
        $_mate2: label({ ...dark, x: 100, y: 48, width: 220, size: 20 }),
        $_score: label({ ...dark, x: 100, y: 82, width: 220, size: 20, textColor: 0xa04a10 }),
      },
    ),
    _gains: group(
      {},
      {
        $_gains: gainRow({ x: 312, y: 14, width: 318, gap: 10, align: 'right' }),
      },
    ),
  },
);
export const TopTeamRecordViewSkin = skin(
  { width: 720, height: 970 },
  {
    $_scroller: scrollerTT(
      { x: 40, y: 112, width: 640, height: 870 },
      { _texts: group({}, { $_text: label({ ...onDark, width: 640, lineSpacing: 12 }) }) },
    ),
  },
);
export const TopTeamGodSkin = skin(
  { width: 720, height: 1280 },
  {
    $_back: background(),
    _teams: image('zqxd_teams_png', { y: 190 }),
    $_rank: wordButton('赛事奖励', { horizontalCenter: 0, y: 1040, back: Pic.LARGE_BUTTON, ...touch }),
    $_help: image(Pic.HELP, { x: 640, y: 30, width: 54, height: 54, ...touch }),
    $_close: image(Pic.BACK, { x: 12, y: 1160, ...touch }),
  },
);
export const TopTeamJinjiSkin = skin({ width: 616, height: 700 }, { $_btn: group({}) });

// Preview of the fight

const CARD = { width: 330, height: 170 };
const cards = { x: 0, ...CARD };
const lineOf = (n: number) => 250 + 250 * n;
const enter = <P extends string>(part: P, from: number, to: number, at: number) => ({
  part,
  at,
  from: { x: from, alpha: 0 },
  to: { x: to, alpha: 1 },
  ms: 260,
  ease: 'quadOut' as const,
});
export const TopTeamDuanWeiSkin = skin(
  { width: 720, height: 1280 },
  {
    _back: image(Pic.DARKNESS, { x: -400, y: -400, width: 1520, height: 2080, alpha: 0.85 }),
    $_caption: label({
      word: 'teamBestOfThree',
      ...outlined,
      horizontalCenter: 0,
      y: 130,
      size: 44,
      textColor: GameColor.$_YELLOW,
    }),
    $_own0: group({ ...cards, y: lineOf(0) }),
    $_own1: group({ ...cards, y: lineOf(1) }),
    $_own2: group({ ...cards, y: lineOf(2) }),
    $_enemy0: group({ ...cards, y: lineOf(0) + 60 }),
    $_enemy1: group({ ...cards, y: lineOf(1) + 60 }),
    $_enemy2: group({ ...cards, y: lineOf(2) + 60 }),
    $_layer: group({ width: 720, height: 1280 }),
  },
  {
    timelines: {
      open: ([0, 1, 2] as const).flatMap((n) => [
        enter(`$_own${n}` as const, -CARD.width, 12, 150 * n),
        enter(`$_enemy${n}` as const, 720, 708 - CARD.width, 150 * n),
      ]),
    },
  },
);
const fighter = (head: number, text: number, align: 'left' | 'right') => ({
  $_backs: group({}, { _back: image('zqxd_card_png', CARD) }),
  $_layer: group(
    {},
    {
      // Shown behind the portrait of a hidden player
      $_default: image('zqxd_mystery_png', { x: head + 2, y: 2, width: 96, height: 96 }),
      $_head0: remote({ x: head }),
      $_head1: remote({ x: head + (align === 'left' ? 5 : 3), y: 5 }),
    },
  ),
  $_iconBack: portrait({ x: head + 10, y: 20, width: 84 }),
  $_name: label({ ...outlined, ...onDark, x: text, y: 18, width: 206, textAlign: align }),
  // Shown instead of the power if the player is hidden
  $_mystery: label({
    ...outlined,
    x: align === 'left' ? text + 34 : text + 84,
    y: 52,
    size: 28,
    textColor: GameColor.$_YELLOW,
  }),
  ...strength(align === 'left' ? text : text + 50, 52),
  $_guild: label({ ...onDark, x: text, y: 92, width: 206, size: 20, textAlign: align }),
  $_lev: label({ ...onDark, x: head + 2, y: 126, width: 100, size: 20, ...centred }),
});
export const TopTeamDwSelfItemSkin = skin(CARD, fighter(0, 118, 'left'));
export const TopTeamDwEnemyItemSkin = skin(CARD, fighter(218, 6, 'right'));

// Panels at the sides of the fight

const side = {
  _nameBack: image(Pic.SHADE, { x: 0, y: 0, width: 268, height: 32 }),
  $_name: label({ ...outlined, ...onDark, x: 0, y: 5, width: 268, size: 18, ...centred }),
  $_slots: group({ y: 36 }),
};
export const TopTeamBattleSelfItemSkin = skin({ width: 268, height: 160 }, side);
export const TopTeamBattleEnemyItemSkin = skin({ width: 268, height: 160 }, side);
export const TopTeamBattleItemSkin = skin(
  { width: 90, height: 120 },
  {
    $_iconBack: portrait({ x: 5, y: 4, width: 80 }),
    $_default: image('zqxd_mystery_png', { x: 5, y: 4, width: 80, height: 80 }),
    $_result: image('', { horizontalCenter: 0, y: 50 }),
    $_arrow: image('zqxd_arrow_png', { horizontalCenter: 0, y: 88 }),
  },
);
