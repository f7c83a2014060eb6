import { background, digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { closeHint, titleRibbon } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';
import { rays } from '../../framework/ui/widgets/parts/Rays';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { RedId } from '../../home/red/RedId';
import { redDot } from '../../home/red/redDot';
import { gainRow } from '../../items/icons/itemIcon';
import { player, portrait, power, powerParts } from '../../login/portrait/player';
import { claim } from '../../tasks/claim';

const { $_TYPE_VIP1 } = NumImageConfig;
/** Light background for dark text. */
const PAPER = 'comS9_bg_3_png';
const dark = { size: 22, textColor: GameColor.$_DARK };

// The ladder

const onDark = { size: 21, textColor: GameColor.$_DEF };
const money = { width: 30, height: 30 };
const foot = { bottom: 14, ...touch };
const onFoot = { bottom: 62, visible: false };

export const ArenaViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_bg: background({ width: 720, height: 1280 }),
    // The player's rank and its daily reward
    _head: image(Pic.TOP_BAR, { left: -80, right: -80, top: 60, height: 152 }),
    $_rank: label({ ...outlined, x: 24, y: 76, size: 26, textColor: GameColor.$_DEF }),
    $_hisRank: label({ ...onDark, x: 24, y: 120 }),
    $_cnt: label({ ...onDark, x: 24, y: 160 }),
    $_btnAdd: image(Pic.ADD, { x: 196, y: 150, width: 46, height: 46, ...touch }),
    $_addEffect: effect('jjc_btn_effect', { x: 219, y: 173 }),
    $_dailyText: label({ word: 'arenaIV8', ...onDark, x: 290, y: 82 }),
    $_money0: image('', { x: 396, y: 77, ...money }),
    $_count0: label({ ...onDark, x: 432, y: 82 }),
    $_money1: image('', { x: 516, y: 77, ...money }),
    $_count1: label({ ...onDark, x: 552, y: 82 }),
    $_bestText: label({ word: 'arenaIV10', ...onDark, x: 290, y: 122 }),
    $_money2: image('', { x: 396, y: 117, ...money }),
    $_count2: label({ ...onDark, x: 432, y: 122 }),
    $_money3: image('', { x: 516, y: 117, ...money }),
    $_count3: label({ ...onDark, x: 552, y: 122 }),
    $_sdTip: label({ word: 'arenaIV12', ...onDark, x: 290, y: 162 }),
    $_btnHelp: image(Pic.HELP, { right: 16, top: 140, width: 54, height: 54, ...touch }),

    $_first: scrollerTT({ x: 0, y: 212, width: 720, height: 234, bounces: false }),
    $_scroller: scrollerTT({ x: 0, top: 446, bottom: 104, width: 720, bounces: false }),

    _foot: image(Pic.BOTTOM_BAR, { left: -80, right: -80, bottom: 0, height: 104 }),
    $_btnClose: image(Pic.BACK, { left: 12, ...foot }),
    $_btnFirst: wordButton('战报', { x: 112, bottom: 26 }),
    $_redFirst: image(Pic.RED, { ...onFoot, x: 238 }),
    $_btnRwd: wordButton('任务', { x: 264, bottom: 26 }),
    $_redRwd: image(Pic.RED, { ...onFoot, x: 390 }),
    $_btnShop: wordButton('商店', { x: 416, bottom: 26 }),
    $_redShop: redDot(RedId.ARENA_SHOP, { x: 542, bottom: 62 }),
    $_btnSd: wordButton('圣殿', { x: 568, bottom: 26 }),
    $_redSd: redDot(RedId.SANCTUARY, { x: 694, bottom: 62 }),
  },
);

const small = 0.68;
/** A player in the ladder. */
export const ArenaItemSkin = skin(
  { width: 720, height: 245 },
  {
    _backs: group(
      {},
      {
        $_separator: remote({ y: -228 }),
        $_back: image('', { x: 8, y: 8, width: 704, height: 224, ...touch }),
        $_own: image('arena_own_png', { x: 8, y: 8, width: 704, height: 224 }),
      },
    ),
    _figures: group(
      {},
      {
        $_figure: figure({ x: 574, y: 205, scaleX: small, scaleY: small }),
        $_head: remote({ x: 510, y: 5 }),
        $_attacker: figure({ x: 414, y: 205, scaleX: small, scaleY: small }),
      },
    ),
    _texts: group(
      {},
      {
        $_flag: image('', { x: 28, y: 26, width: 84, height: 112 }),
        $_rank: label({ ...outlined, x: 28, y: 62, width: 84, textAlign: 'center', size: 28, textColor: 0xfff4d8 }),
        $_name: label({ ...outlined, x: 130, y: 36, size: 26 }),
        $_power: power({ x: 128, y: 90 }, powerParts(30, 7, 32)),
        $_titleImg: image('', { x: 500, y: -15, width: 150, height: 60, scaleX: small, scaleY: small }),
      },
    ),
    _buttons: group(
      {},
      {
        $_btn1: wordButton('快速挑战', { x: 288, y: 158, back: Pic.BUTTON_BLUE }),
        $_btn2: wordButton('挑战', { x: 128, y: 158 }),
      },
    ),
  },
);

// Windows that open from the ladder

const tip = { width: 560, height: 400 };
const centred = { horizontalCenter: 0, textAlign: 'center' as const };
const frameOf = (name: string) => ({
  _frame: image(Pic.DIALOG, { ...fill, ...touch }),
  _title: label({ ...title, text: name }),
});

export const ArenaBuyViewSkin = skin(tip, {
  ...frameOf('购买次数'),
  $_text: label({ ...onDark, ...centred, y: 110, width: 480, size: 24, lineSpacing: 10 }),
  $_left: label({ ...onDark, ...centred, y: 220, width: 480 }),
  $_no: wordButton('取消', { x: 90, bottom: 50, back: Pic.BUTTON_BLUE }),
  $_yes: wordButton('购买', { x: 324, bottom: 50 }),
  $_close: closeButton,
});
export const ArenaVipTipsViewSkin = skin(
  { width: 600, height: 500 },
  {
    ...frameOf('提升VIP'),
    $_text: label({ ...onDark, ...centred, y: 126, width: 520, size: 24 }),
    $_vip: digits($_TYPE_VIP1, { x: 276, y: 206, textAlign: 'right' }),
    _award: label({ ...onDark, x: 286, y: 206, text: '每日礼包' }),
    $_gains: gainRow({ x: 40, y: 250, width: 520, gap: 17, align: 'center', minCount: 2 }),
    $_no: wordButton('取消', { x: 110, bottom: 44, back: Pic.BUTTON_BLUE }),
    $_yes: wordButton('充值', { x: 344, bottom: 44 }),
    $_close: closeButton,
  },
);

export const ArenaQuickViewSkin = skin(
  { width: 600, height: 960 },
  {
    ...frameOf('挑战结果'),
    $_scroller: scrollerTT({ x: 36, y: 84, width: 527, height: 750 }),
    $_ok: wordButton('label_btn_ok_png', { horizontalCenter: 0, bottom: 40 }),
    $_close: closeButton,
  },
);
const paper = image(PAPER, { width: 520, height: 142 });
export const ArenaQuickItemSkin = skin(
  { width: 527, height: 150 },
  {
    _backs: group({}, { _back: paper }),
    _texts: group({}, { $_title: label({ ...dark, x: 20, y: 7, bold: true }) }),
    _icons: group({}, { $_gains: gainRow({ x: 20, y: 33, width: 480, gap: 17, minCount: 2 }) }),
  },
);

export const ArenaRankUpViewSkin = skin(
  { width: 620, height: 460 },
  {
    _rays: rays({ x: 310, y: 250 }),
    _silk: image(Pic.SILK, { horizontalCenter: 0, width: 720, y: 108, height: 312 }),
    _crest: titleRibbon(70),
    $_words: group({ x: 310, y: 70 }),
    $_bestText: label({ word: 'arenaIV29', ...onDark, x: 130, y: 176, size: 28 }),
    $_best: label({ ...outlined, x: 360, y: 170, size: 38, textColor: GameColor.$_YELLOW_3 }),
    $_riseText: label({ word: 'arenaIV30', ...onDark, x: 130, y: 246, size: 28 }),
    $_rise: label({ ...outlined, x: 360, y: 240, size: 38, textColor: GameColor.$_GREEN3 }),
    $_gainText: label({ word: 'arenaIV31', ...onDark, x: 130, y: 326, size: 28 }),
    $_money0: image('', { x: 300, y: 322, width: 40, height: 40 }),
    $_count0: label({ ...onDark, x: 346, y: 326, size: 28 }),
    $_money1: image('', { y: 322, width: 40, height: 40 }),
    $_count1: label({ ...onDark, y: 326, size: 28 }),
    _goOn: closeHint({ y: 436 }),
  },
);

const track = { x: 300, y: 96, width: 193, height: 22 };
export const ArenaTaskViewSkin = skin(
  { width: 620, height: 900 },
  {
    ...frameOf(''),
    $_title: label({ ...title, word: 'arenaIV6' }),
    $_text: label({ word: 'arenaIV7', ...onDark, x: 42, y: 94, width: 250 }),
    _track: image(Pic.TRACK, track),
    $_bar: image(Pic.BAR, track),
    $_progress: label({ ...outlined, ...track, size: 18, textAlign: 'center', textColor: GameColor.$_DEF }),
    $_scroller: scrollerTT({ x: 38, y: 134, width: 544, height: 670 }),
    $_link: label({ ...onDark, ...centred, bottom: 46, ...touch }),
    $_close: closeButton,
  },
);
export const ArenaTaskItemSkin = skin(
  { width: 544, height: 150 },
  {
    _backs: group({}, { _back: image(PAPER, { width: 544, height: 142 }) }),
    _texts: group(
      {},
      {
        $_text: label({ ...dark, x: 18, y: 7, bold: true }),
      },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 16, y: 33, width: 345, gap: 17, minCount: 2 }) }),
    _buttons: group({}, { $_claim: claim({ x: 390, y: 62 }) }),
    _shades: group({}, { $_done: rect({ width: 544, height: 142, color: 0x1a1430, radius: 12, alpha: 0.35 }) }),
  },
);

// Past fights

const reportName = { ...dark, width: 190, bold: true };
const mark = { width: 72, height: 44 };

export const ArenaZhanbaoView0Skin = skin(
  { width: 620, height: 900 },
  {
    ...frameOf('我的战报'),
    $_scroller: scrollerTT({ x: 38, y: 84, width: 544, height: 770 }),
    $_close: closeButton,
  },
);
export const ArenaZhanbaoItem0Skin = skin(
  { width: 544, height: 176 },
  {
    _backs: group({}, { _back: image(PAPER, { width: 544, height: 168 }) }),
    _icons: group(
      {},
      {
        $_atker: player(
          { x: 12, y: 10, width: 100, height: 130, from: 0 },
          {
            $_iconBack0: portrait({ x: 6, width: 84 }),
            $_name0: label({ ...dark, y: 90, width: 98, size: 18, textAlign: 'center' }),
          },
        ),
        $_defer: player(
          { x: 228, y: 10, width: 100, height: 130, from: 0 },
          {
            $_iconBack1: portrait({ x: 6, width: 84 }),
            $_name1: label({ ...dark, y: 90, width: 98, size: 18, textAlign: 'center' }),
          },
        ),
      },
    ),
    _texts: group(
      {},
      {
        $_win: image('arena_win_png', { x: 98, y: 28, ...mark }),
        $_loss: image('arena_loss_png', { x: 98, y: 28, ...mark }),
        $_time: label({ ...dark, x: 16, y: 132, size: 18 }),
        $_text: label({ ...dark, x: 344, y: 16, width: 190, size: 20, bold: true }),
        $_arrow: image('', { x: 344, y: 50, width: 24, height: 28 }),
        $_change: label({ ...dark, x: 374, y: 52, bold: true }),
      },
    ),
  },
);

export const ArenaZhanbaoView1Skin = skin(
  { width: 660, height: 960 },
  {
    ...frameOf('精彩对决'),
    $_text: label({ word: 'arenaIV2', ...onDark, x: 46, y: 92, width: 260, size: 20 }),
    _track: image(Pic.TRACK, { ...track, x: 320 }),
    $_bar: image(Pic.BAR, { ...track, x: 320 }),
    $_progress: label({ ...outlined, ...track, x: 320, size: 18, textAlign: 'center', textColor: GameColor.$_DEF }),
    $_box: image('', { x: 532, y: 76, width: 70, height: 62, ...touch }),
    $_redBox: redMark(590, 72),
    $_scroller: scrollerTT({ x: 39, y: 146, width: 582, height: 716 }),
    $_link: label({ ...onDark, ...centred, bottom: 46, ...touch }),
    $_close: closeButton,
  },
);
const side = (n: 0 | 1) => {
  const x = n ? 330 : 20;
  return {
    icon: portrait({ x, y: 44, width: 94 }),
    rank: label({ ...dark, x: x + 104, y: 44, size: 20 }),
    name: label({ ...reportName, x: x + 104, y: 74, width: 130, size: 20 }),
    // Small enough for six digits
    power: power({ x: x + 102, y: 106, scaleX: 0.85, scaleY: 0.85 }),
    role: label({ word: n ? 'arenaIV5' : 'arenaIV4', ...dark, x, y: 14, width: 220, size: 18 }),
    look: wordButton('查看', { x: n ? 466 : 24, y: 156, width: 92, height: 46, back: Pic.STRETCHED_BUTTON }),
  };
};
const [left, right] = [side(0), side(1)];
export const ArenaZhanbaoItem1Skin = skin(
  { width: 582, height: 228 },
  {
    _backs: group({}, { _back: image(PAPER, { width: 582, height: 220 }) }),
    _icons: group({}, { $_icon0: left.icon, $_icon1: right.icon }),
    _texts: group(
      {},
      {
        $_role0: left.role,
        $_rank0: left.rank,
        $_name0: left.name,
        $_power0: left.power,
        $_role1: right.role,
        $_rank1: right.rank,
        $_name1: right.name,
        $_power1: right.power,
        $_win: image('arena_win_png', { x: 254, y: 10, ...mark }),
        $_loss: image('arena_loss_png', { x: 254, y: 10, ...mark }),
      },
    ),
    _buttons: group(
      {},
      {
        $_look0: left.look,
        $_look1: right.look,
        $_play: wordButton('观看', { x: 219, y: 154 }),
        $_red: redMark(350, 146),
      },
    ),
  },
);
