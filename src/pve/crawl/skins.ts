/*
 * Lays out the screens of the dungeon crawl, from the map and the choice of difficulty to the
 * fight dialogs, the victory screen, the buff cards and the state of the team. Each skin pairs a
 * size with a tree of named parts, listed from back to front, and small functions work out the
 * places of repeated parts from an index. Several skins are rows or cards that match a list or an
 * empty group in another skin, so their sizes have to change together.
 */
import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { sjjlTab } from '../../activity/bonuswindows/sjjlTab';
import { digits, effect, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, scroller, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { celebration, celebrationTitle } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  closeButton,
  fill,
  outlined,
  screenBackdrop,
  title,
  touch,
  wideCloseButton,
} from '../../framework/ui/widgets/looks/styles';
import { rays } from '../../framework/ui/widgets/parts/Rays';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { HEADER_HEIGHT, NODES, PAGE_HEIGHT } from './CrawlConst';
import { hpBar } from './hpBar';
import { monsterIcon } from './monsterIcon';

/**
 * Spread these styles before a label's own values, because a later property replaces an earlier
 * one of the same name.
 */
const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const white = { ...outlined, textColor: 0xffffff };
const dark = { size: 20, textColor: GameColor.$_DARK };
const { $_TYPE_FIGHT2, $_TYPE_QXDL } = NumImageConfig;

// Map

const corner = { width: 92, height: 92, ...touch };
/** Distances of the three buttons in the corner from the right edge, in pixels. */
const [SHOP, RESET, BUFFS] = [265, 159, 53];
/**
 * Takes the same `right` and width as the button it names, which centres the text on that button.
 * The text overlaps the lower edge of the picture, so the words come last in the skin to be drawn
 * over the buttons.
 */
const cornerWord = (right: number, text: string) =>
  label({ ...yellow, size: 22, right, bottom: 8, width: 92, textAlign: 'center', text });
/**
 * The map comes before the header and footer, so that they are drawn over it. The corner buttons
 * are 92 pixels wide and 106 apart. A badge sticks out 6 pixels to the right of its button, as 159
 * - 6 = 153 for the reset button. The light is at the centre of that button, 159 + 46 = 205 from
 * the right and 22 + 46 = 68 from the bottom.
 */
export const DiLaoPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_map: scroller({ left: 0, right: 0, top: HEADER_HEIGHT, bottom: 0, bounces: false }),
    _head: image(Pic.SHADE, { left: 0, right: 0, top: 0, height: 190 }),
    _caption: label({ ...title, ...outlined, top: 18, size: 34, text: '奇险地牢' }),
    $_diff: label({ ...yellow, horizontalCenter: 0, top: 66, size: 22 }),
    $_time: timeLabel('dungeonIV62', { ...white, horizontalCenter: 0, top: 100, size: 20 }),
    _starIcon: image('qxdl_star_png', { x: 24, top: 132, width: 36, height: 36 }),
    $_star: label({ ...yellow, x: 66, top: 138, size: 22 }),
    $_coinIcon: remote({ x: 232, top: 132, width: 38, height: 38 }),
    $_coin: label({ ...yellow, x: 276, top: 138, size: 22 }),
    $_help: image(Pic.HELP, { right: 16, top: 16, width: 54, height: 54, ...touch }),
    $_bonus: sjjlTab(SjjlConst.$_ID_DILAO, { x: 560, top: 84 }),
    _foot: image(Pic.BOTTOM_BAR, { left: 0, right: 0, bottom: 0, height: 128 }),
    $_close: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
    $_shop: image('qxdl_shop_png', { ...corner, right: SHOP, bottom: 22 }),
    $_reset: image('qxdl_reset_png', { ...corner, right: RESET, bottom: 22 }),
    // With a width and height of 0, `right` and `bottom` are the distances of the effect's centre from the edges.
    $_resetLight: effect('qxdl_btn', { right: RESET + 46, bottom: 68, width: 0, height: 0 }),
    $_resetBack: image('qxdl_badge_png', { right: RESET - 6, bottom: 86, width: 40, height: 40 }),
    $_resetCount: label({ ...white, size: 20, right: RESET - 6, bottom: 95, width: 40, textAlign: 'center' }),
    $_buffs: image('qxdl_buffs_png', { ...corner, right: BUFFS, bottom: 22 }),
    $_buffBack: image('qxdl_badge_png', { right: BUFFS - 6, bottom: 86, width: 40, height: 40 }),
    $_buffCount: label({ ...white, size: 20, right: BUFFS - 6, bottom: 95, width: 40, textAlign: 'center' }),
    $_shopWord: cornerWord(SHOP, '商店'),
    _resetWord: cornerWord(RESET, '重置'),
    _buffsWord: cornerWord(BUFFS, '增益'),
  },
);

/**
 * The offset 66 is half the width of `DiLaoItemSkin`, so the point is in the middle of an item
 * whose left edge is at `NODES[i].x`. The skin below asks for 0 to 7, so `NODES` needs at least
 * eight entries, or loading this module fails.
 */
const point = (i: number) => group({ x: NODES[i].x + 66, y: NODES[i].y + 66 });
/**
 * `$_nodes` starts empty and lies above the background and the points, with the marker on top of
 * everything. The anchor makes the marker's `x` and `y` refer to the spot 24, 20 inside its
 * picture.
 */
export const DiLaoViewSkin = skin(
  { width: 720, height: PAGE_HEIGHT },
  {
    $_bg: remote(),
    $_points: group(
      {},
      {
        _point0: point(0),
        _point1: point(1),
        _point2: point(2),
        _point3: point(3),
        _point4: point(4),
        _point5: point(5),
        _point6: point(6),
        _point7: point(7),
      },
    ),
    $_nodes: group({}),
    $_marker: image(Pic.ARROW, { anchorX: 24, anchorY: 20, visible: false }),
  },
);
/**
 * The base, icon, name and hit points are centred on x = 66, the middle of the item. The icon is
 * 98 × 0.7 = 68.6 pixels wide and runs from 32 to about 101. The base and the name are wider than
 * the item, and the hit points start above its top edge, so clipping to the item's size would cut
 * them.
 */
export const DiLaoItemSkin = skin(
  { width: 132, height: 150 },
  {
    _base: image('qxdl_base_png', { x: -14, y: 62, width: 160, height: 62 }),
    $_icon: monsterIcon({ x: 32, y: 14, scaleX: 0.7, scaleY: 0.7, ...touch }),
    $_pass: image('qxdl_pass_png', { x: 22, y: 22 }),
    $_name: label({ ...white, x: -24, y: 96, width: 180, size: 20, textAlign: 'center' }),
    $_hpGroup: group(
      { x: 18, y: -10 },
      {
        _hpBack: image(Pic.TRACK, { x: -2, y: -2, width: 100, height: 20 }),
        $_hp: image(Pic.BAR, { width: 96, height: 16 }),
        $_hpText: label({ ...white, y: -3, width: 96, size: 18, textAlign: 'center' }),
      },
    ),
    $_powerGroup: group(
      { x: 10, y: 120 },
      { _power: image(Pic.POWER, { width: 28, height: 28 }), $_power: digits($_TYPE_FIGHT2, { x: 32, y: 3 }) },
    ),
  },
);

// Choice of the difficulty, and the end of a run

export const DiLaoDiffSelectSkin = skin(
  { width: 720, height: 740 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '选择难度' }),
    $_des: label({ ...white, horizontalCenter: 0, y: 96, width: 620, size: 22, textAlign: 'center', lineSpacing: 8 }),
    $_scroller: scrollerTT({ x: 22, y: 184, width: 676, height: 400 }),
    $_go: wordButton('label_btn_qianwang_png', { horizontalCenter: 0, bottom: 48 }),
    $_close: wideCloseButton,
  },
);
/**
 * As wide as the list in `DiLaoDiffSelectSkin`, whose 400 pixels show three rows of 131, 393 in
 * all, and the edge of a fourth. The background is 125 high and starts at 3, which leaves 6 pixels
 * between two rows.
 */
export const DiLaoDiffItemSkin = skin(
  { width: 676, height: 131 },
  {
    _backs: group({}, { $_back: image('', { y: 3, width: 676, height: 125 }) }),
    _icons: group({}, { $_icon: image('', { x: 18, y: 18, width: 96, height: 96 }) }),
    _texts: group(
      {},
      {
        $_name: label({ ...yellow, x: 132, y: 24, size: 26 }),
        $_power: label({ ...white, x: 132, y: 72, size: 20 }),
        $_award: group(
          { x: 410, y: 18 },
          {
            _awardText: label({ ...yellow, y: 10, size: 20, text: '奖励加成（%）' }),
            $_ratio: digits($_TYPE_QXDL, { x: 142, y: 11 }),
          },
        ),
      },
    ),
    _ticks: group({}, { $_tick: image('', { x: 594, y: 42, ...touch }) }),
  },
);
/**
 * Box of one of the two modes: 0 gives x = 56 and 1 gives x = 360. The signs have their places
 * written out, so move them with the boxes: 56 + 140 - 50 = 146 on the left and 360 + 140 - 50 =
 * 450 on the right.
 */
const way = (n: 0 | 1) => ({ x: 56 + 304 * n, y: 178, width: 280, height: 190 });
/**
 * Without `as const`, `textAlign` would widen to `string` in the returned object and lose the
 * literal type 'center'.
 */
const wayWord = (n: 0 | 1) => ({ ...yellow, x: way(n).x, y: 306, width: 280, size: 28, textAlign: 'center' as const });
export const DiLaoDiffSkin = skin(
  { width: 692, height: 690 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '选择模式' }),
    $_des: label({
      word: 'dungeonIV79',
      ...white,
      horizontalCenter: 0,
      y: 92,
      width: 600,
      size: 22,
      textAlign: 'center',
      lineSpacing: 8,
    }),
    $_easy: image('', { ...way(0), ...touch }),
    $_hard: image('', { ...way(1), ...touch }),
    _easySign: image('qxdl_way0_png', { x: 146, y: 194, width: 100, height: 100 }),
    _hardSign: image('qxdl_way1_png', { x: 450, y: 194, width: 100, height: 100 }),
    _easyWord: label({ ...wayWord(0), text: '普通' }),
    _hardWord: label({ ...wayWord(1), text: '困难' }),
    _awards: label({ ...yellow, horizontalCenter: 0, y: 396, size: 22, text: '最终宝箱' }),
    $_gains: gainRow({ x: 16, y: 436, width: 660, gap: 35, align: 'center' }),
    $_go: wordButton('label_btn_tiaozhan_png', { horizontalCenter: 0, bottom: 44 }),
  },
);
/** The view changes its height to fit the number of rewards. */
export const DiLaoFinishSkin = skin(
  { width: 640, height: 800 },
  {
    ...celebration,
    $_title: label({ ...celebrationTitle, word: 'dungeonIV80' }),
    $_des: label({
      word: 'dungeonIV81',
      ...white,
      horizontalCenter: 0,
      y: 60,
      width: 560,
      size: 24,
      textAlign: 'center',
      lineSpacing: 8,
    }),
    $_scroller: scrollerTT({ y: 148, height: 480 }),
    $_time: timeLabel('dungeonIV62', { ...yellow, horizontalCenter: 0, bottom: 116, size: 22 }),
    $_ok: wordButton('label_btn_ok_png', { horizontalCenter: 0, bottom: 38 }),
  },
);

// Victory

const star = (i: number) => ({ x: 360 + 150 * (i - 1) - 55, y: i === 1 ? 352 : 382, width: 110, height: 110 });
/**
 * Text, sign and tick of a condition share a step of 50 pixels and stand on one line. For `i` = 2
 * the sign and the tick both have their middle at y = 676, and the tick ends at 696, inside the
 * panel that ends at 716.
 */
const condition = (i: number) => ({ ...white, x: 206, y: 562 + 50 * i, size: 24 });
const sign = (i: number) => ({ x: 154, y: 558 + 50 * i, width: 36, height: 36 });
const done = (i: number) => image(Pic.TICK, { x: 540, y: 556 + 50 * i, width: 40, height: 40 });
/**
 * The labels on these two backs are 50 pixels wide, so they stand (76 - 50) / 2 = 13 further right
 * and down: 279 becomes 292 and 936 becomes 949.
 */
const small = { width: 76, height: 76 };
/**
 * Each star at the top covers an empty slot at the same place, so hiding `$_top0` to `$_top2`
 * uncovers the slots. `star(i)` centres them at x = 210, 360 and 510 and puts the middle one 30
 * pixels higher.
 */
export const DiLaoOverWinSkin = skin(
  { width: 720, height: 1280 },
  {
    _beams: rays({ x: 360, y: 280, size: 1000 }),
    _win: image('battle_win_png', { x: 10, y: 60 }),
    _slot0: image('qxdl_nostar_png', star(0)),
    _slot1: image('qxdl_nostar_png', star(1)),
    _slot2: image('qxdl_nostar_png', star(2)),
    $_top0: image('qxdl_star_png', star(0)),
    $_top1: image('qxdl_star_png', star(1)),
    $_top2: image('qxdl_star_png', star(2)),
    _goals: image(Pic.INSET, { x: 110, y: 536, width: 500, height: 180, alpha: 0.9 }),
    $_star0: image('qxdl_star_png', sign(0)),
    $_star1: image('qxdl_star_png', sign(1)),
    $_star2: image('qxdl_star_png', sign(2)),
    $_text0: label(condition(0)),
    $_text1: label(condition(1)),
    $_text2: label(condition(2)),
    $_done0: done(0),
    $_done1: done(1),
    $_done2: done(2),
    $_gainBack: remote({ x: 40, y: 790 }),
    _gainWord: image('label_battle_gains_png', { x: 180, y: 740 }),
    $_gains: gainRow({ x: 78, y: 800, width: 564, gap: 9, align: 'center' }),
    $_replay: image('comN1_item_04_png', { x: 279, y: 936, ...small }),
    $_replayLabel: image('label_btn_replay_png', { x: 292, y: 949, width: 50, height: 50 }),
    $_tongji: image('comN1_item_04_png', { x: 365, y: 936, ...small }),
    $_tongjiLabel: image('label_btn_tongji_png', { x: 378, y: 949, width: 50, height: 50 }),
    _goOn: image('label_battle_goon_png', { x: 263, y: 1036 }),
    $_cd: label({ ...white, x: 424, y: 1034, size: 21 }),
  },
);

// Preparation of a fight

/** Positions of the five icons of a line-up. The icons are scaled to 80 %. */
const PLACES = [
  { x: 0, y: 0 },
  { x: 182, y: 0 },
  { x: 90, y: 83 },
  { x: 0, y: 171 },
  { x: 182, y: 171 },
] as const;
const ICON = { scaleX: 0.8, scaleY: 0.8 };
/**
 * Starts 82 pixels below the top of its icon, just under a monster icon, which is 98 × 0.8 = 78.4
 * pixels high. Change this offset together with `ICON`.
 */
const bar = (i: number) => hpBar({ x: PLACES[i].x - 5, y: PLACES[i].y + 82 });
/**
 * Empty group with the size of a `qxdl5Skin` card. The three start at x = 42, 261 and 480 with 21
 * pixels between them, and the last ends at 678, so the margin is 42 on both sides.
 */
const item = (n: number) => group({ x: 42 + 219 * n, y: 828, width: 198, height: 236 });
/**
 * Both teams use the same `PLACES`, so the enemies are not mirrored, just moved right by 340
 * pixels like their panel. Their power moves by only 300, since their heading has two characters
 * instead of four. Bars and icons share their numbers, so `$_foeHp2` belongs to `$_foe2`.
 */
export const qxdl9Skin = skin(
  { width: 720, height: 1210 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_name: label(title),
    _foes: image(Pic.INSET, { x: 370, y: 88, width: 320, height: 340 }),
    _own: image(Pic.INSET, { x: 30, y: 88, width: 320, height: 340 }),
    _ownWord: label({ ...yellow, x: 50, y: 104, text: '地牢队伍' }),
    _foeWord: label({ ...yellow, x: 390, y: 104, text: '敌方' }),
    _ownPower: image(Pic.POWER, { x: 166, y: 100, width: 28, height: 28 }),
    $_ownPower: digits($_TYPE_FIGHT2, { x: 198, y: 103 }),
    _foePower: image(Pic.POWER, { x: 466, y: 100, width: 28, height: 28 }),
    $_foePower: digits($_TYPE_FIGHT2, { x: 498, y: 103 }),
    $_ownTeam: group(
      { x: 60, y: 148 },
      {
        $_own0: itemIcon({ ...PLACES[0], ...ICON, hasTip: false }),
        $_own1: itemIcon({ ...PLACES[1], ...ICON, hasTip: false }),
        $_own2: itemIcon({ ...PLACES[2], ...ICON, hasTip: false }),
        $_own3: itemIcon({ ...PLACES[3], ...ICON, hasTip: false }),
        $_own4: itemIcon({ ...PLACES[4], ...ICON, hasTip: false }),
        $_ownHp0: bar(0),
        $_ownHp1: bar(1),
        $_ownHp2: bar(2),
        $_ownHp3: bar(3),
        $_ownHp4: bar(4),
      },
    ),
    $_foeTeam: group(
      { x: 400, y: 148 },
      {
        $_foe0: monsterIcon({ ...PLACES[0], ...ICON }),
        $_foe1: monsterIcon({ ...PLACES[1], ...ICON }),
        $_foe2: monsterIcon({ ...PLACES[2], ...ICON }),
        $_foe3: monsterIcon({ ...PLACES[3], ...ICON }),
        $_foe4: monsterIcon({ ...PLACES[4], ...ICON }),
        $_foeHp0: bar(0),
        $_foeHp1: bar(1),
        $_foeHp2: bar(2),
        $_foeHp3: bar(3),
        $_foeHp4: bar(4),
      },
    ),
    _goals: image(Pic.INSET, { x: 30, y: 440, width: 660, height: 154 }),
    $_goalWord: label({ word: 'dungeonIV55', ...yellow, x: 52, y: 454 }),
    $_buffWord: label({ ...white, x: 380, width: 290, y: 456, size: 20, textAlign: 'right' }),
    _goal0: image('qxdl_star_png', { x: 52, y: 490, width: 28, height: 28 }),
    _goal1: image('qxdl_star_png', { x: 52, y: 522, width: 28, height: 28 }),
    _goal2: image('qxdl_star_png', { x: 52, y: 554, width: 28, height: 28 }),
    $_cond0: label({ ...white, x: 90, y: 493 }),
    $_cond1: label({ ...white, x: 90, y: 525 }),
    $_cond2: label({ ...white, x: 90, y: 557 }),
    _awards: image(Pic.INSET, { x: 30, y: 606, width: 660, height: 168 }),
    _awardWord: label({ ...yellow, x: 52, y: 616, text: '通关可能获得' }),
    $_gains: gainRow({ x: 50, y: 652, width: 620, gap: 40, align: 'center' }),
    _itemWord: label({ ...yellow, x: 42, y: 790, text: '地牢道具' }),
    $_item0: item(0),
    $_item1: item(1),
    $_item2: item(2),
    $_fight: wordButton('label_btn_tiaozhan_png', { horizontalCenter: 0, bottom: 46, ...touch }),
    $_close: wideCloseButton,
  },
);
/**
 * The background takes the taps for the whole card. Touch is switched off for the icon and its
 * children, because they could otherwise catch the taps that land on them.
 */
export const qxdl5Skin = skin(
  { width: 198, height: 236 },
  {
    _back: image(Pic.ROW, { ...fill, ...touch }),
    $_icon: itemIcon({ x: 50, y: 14, hasTip: false, touchEnabled: false, touchChildren: false }),
    $_label: image('', { horizontalCenter: 0, y: 120 }),
    $_des: label({ ...dark, x: 10, y: 166, width: 178, size: 18, textAlign: 'center', lineSpacing: 4 }),
    _badge: image('qxdl_badge_png', { x: 148, y: 4, width: 46, height: 46 }),
    $_count: label({ ...white, x: 148, y: 16, width: 46, size: 20, textAlign: 'center' }),
  },
);

const place = (i: number) => itemIcon({ x: 68 + 104 * i, y: 200, hasTip: false });
/** The dialog in which the player confirms his line-up, for the dungeon crawl and the guild dungeon. */
export const DiLaoSureSkin = skin(
  { width: 650, height: 520 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '确认队伍' }),
    $_text: label({ ...white, horizontalCenter: 0, y: 98, width: 560, size: 22, textAlign: 'center', lineSpacing: 8 }),
    _inset: image(Pic.INSET, { x: 32, y: 184, width: 586, height: 136 }),
    $_hero0: place(0),
    $_hero1: place(1),
    $_hero2: place(2),
    $_hero3: place(3),
    $_hero4: place(4),
    $_note: label({ ...yellow, horizontalCenter: 0, y: 340, width: 560, size: 20, textAlign: 'center' }),
    $_no: wordButton('label_btn_cancel_png', { x: 120, bottom: 46, back: Pic.BUTTON_BLUE }),
    $_yes: wordButton('label_btn_ok_png', { x: 384, bottom: 46 }),
    $_close: closeButton,
  },
);

// Buffs

const CARD = { width: 212, height: 393 };
/**
 * Parts of both the card on offer and the card in the list of bought buffs, so a change here shows
 * in both. The groups set the order of drawing, with the marks over everything. The frame is 6
 * pixels larger than the icon on every side, and both are centred at x = 106, half the card's
 * width.
 */
const card = {
  _backs: group(
    {},
    {
      $_back: image('', { ...CARD, ...touch }),
      $_side: image('', { x: 10, y: 10 }),
    },
  ),
  _icons: group(
    {},
    {
      $_icon: image('', { x: 56, y: 58, width: 100, height: 100 }),
      $_frame: image('', { x: 50, y: 52, width: 112, height: 112 }),
    },
  ),
  _texts: group(
    {},
    {
      $_name: label({ ...outlined, x: 6, y: 178, width: 200, size: 24, textAlign: 'center' }),
      $_des: label({ ...white, x: 18, y: 218, width: 176, size: 18, textAlign: 'center', lineSpacing: 6 }),
      $_times: label({ ...yellow, x: 6, y: 310, width: 200, size: 18, textAlign: 'center' }),
      _star: image('qxdl_star_png', { x: 66, y: 342, width: 34, height: 34 }),
      $_price: label({ ...yellow, x: 104, y: 347, size: 24 }),
    },
  ),
  _marks: group(
    {},
    {
      $_use: image('qxdl_using_png', { x: 128, y: 6 }),
      $_mark: image('', { x: 36, y: 110, visible: false }),
    },
  ),
};
export const qxdl1Skin = skin(CARD, card);
/** A card in the list of bought buffs, with a gap of 20 pixels to the next one. */
export const DiLaoSelfBuffItemSkin = skin({ width: 232, height: 413 }, card);
/**
 * The offers have the height of a card and a width of 646 pixels, which is room for three cards of
 * 212 with 10 pixels left for gaps.
 */
export const qxdl7Skin = skin(
  { width: 720, height: 800 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_title: label({ ...title, word: 'dungeonIV82' }),
    $_des: label({
      word: 'dungeonIV83',
      ...white,
      horizontalCenter: 0,
      y: 90,
      width: 640,
      size: 22,
      textAlign: 'center',
    }),
    _stars: group(
      { layout: 'horizontal', gap: 6, verticalAlign: 'middle', horizontalCenter: 0, y: 128 },
      { _star: image('qxdl_star_png', { width: 34, height: 34 }), $_star: label({ ...yellow, size: 24 }) },
    ),
    // Leave the space above the cards empty. The selected card grows into this space.
    $_offers: group({ x: 37, y: 254, width: 646, height: 393 }),
    $_close: wideCloseButton,
  },
);
/**
 * Three list cards of 232 pixels fill the 696 of the scroller exactly. The last 20 are the gap
 * after the third card, so the cards end at 22 + 676 = 698 and the margin is 22 pixels on both
 * sides.
 */
export const DiLaoSelfBuffSkin = skin(
  { width: 720, height: 1000 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '地牢增益' }),
    $_scroller: scrollerTT({ x: 22, y: 96, width: 696, height: 870 }),
    $_close: wideCloseButton,
  },
);

// State of the crawl team

const row = (i: number) => group({ x: 20, y: 146 + 145 * i, width: 680, height: 135 });
/**
 * The rows are empty groups with the size of `DiLaoConfirmItemSkin`. They follow each other every
 * 145 pixels, which leaves 10 between them. The fifth goes from 726 to 861, just above the item
 * icon at 878, so taller rows also mean moving everything below them.
 */
export const DiLaoConfirmSkin = skin(
  { width: 720, height: 943 },
  {
    $_text0: label({ word: 'dungeonIV76', ...white, x: 36, y: 104, width: 650, size: 22, textAlign: 'center' }),
    $_row0: row(0),
    $_row1: row(1),
    $_row2: row(2),
    $_row3: row(3),
    $_row4: row(4),
    $_text1: label({ word: 'dungeonIV77', ...white, x: 36, y: 892, size: 22 }),
    $_icon: remote({ x: 150, y: 878, width: 46, height: 48 }),
    $_count: label({ ...yellow, x: 206, y: 892, size: 22 }),
    $_add: image(Pic.ADD, { x: 272, y: 882, ...touch }),
    $_relive: wordButton('复活', { x: 520, y: 880 }),
    $_text2: label({ word: 'dungeonIV78', ...white, x: 36, y: 938, width: 460, size: 20 }),
  },
);
/**
 * `$_none` and `$_body` are the two states of a row and share the same area. This skin hides
 * neither, so the code that fills the row has to show one and hide the other.
 */
export const DiLaoConfirmItemSkin = skin(
  { width: 680, height: 135 },
  {
    _back: image(Pic.ROW, fill),
    $_none: label({ ...dark, horizontalCenter: 0, y: 54, size: 22, text: '空缺' }),
    $_body: group(
      {},
      {
        $_icon: itemIcon({ x: 20, y: 14, hasTip: false }),
        $_name: label({ ...dark, x: 136, y: 18, size: 24, bold: true }),
        _power: image(Pic.POWER, { x: 132, y: 50, width: 28, height: 28 }),
        $_power: digits($_TYPE_FIGHT2, { x: 164, y: 53 }),
        $_hp: hpBar({ x: 136, y: 96, length: 230 }),
        $_percent: label({ ...dark, x: 386, y: 91, size: 22 }),
      },
    ),
  },
);
