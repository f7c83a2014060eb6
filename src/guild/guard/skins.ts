/*
 * Describes the screens of the guild guard event as data: the map with its opponents, the window
 * with calls for help, and the panels for reports, rewards and rankings. Each skin gives a size
 * and a tree of named parts, and a view class built on the skin reaches the parts by these names,
 * so a renamed part must be renamed in its view too. Rows have skins of their own, whose sizes are
 * matched to the scrollers that show them. Shared text styles are spread first and then adjusted
 * by the properties after them. Backs are listed before the texts that lie on them.
 */
import { effect, figure } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { FigureAction } from '../../framework/anim/FigureAction';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  outlined,
  redMark,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { portrait, power, powerParts } from '../../login/portrait/player';
import { place } from '../../social/rankings/place';
import { claim } from '../../tasks/claim';

/**
 * `as const` keeps the literal type 'center'. Without it the property would widen to `string`.
 */
const centred = { textAlign: 'center' as const };
/**
 * Spread this before a part's own `size` or colour: the later property wins, so a `size` written
 * ahead of the spread would become 22 again.
 */
const light = { ...outlined, size: 22, textColor: 0xfff4d8 };
const dark = { size: 21, textColor: GameColor.$_DARK };
/**
 * Both fields have the same action, so the figure does not change its pose at rest.
 */
const walking = { action: FigureAction.$_WALK, rest: FigureAction.$_WALK };

// Map with the opponents

const icon = (x: number) => ({ x, y: 1150, width: 88, height: 88, ...touch });
/**
 * Takes the x of the icon, not of the label. The label is 40 pixels wider than the icon and starts
 * 20 further left, so both have the same centre: for 128, the icon covers 128 to 216 and the label
 * 108 to 236, both centred on 172.
 */
const under = (x: number) => ({ ...buttonTextStyle, ...centred, x: x - 20, y: 1216, width: 128, size: 20 });
/**
 * The name and the help button are outside the two layers, so they stay in place when the layers
 * move. The foot ends at 1170 + 110 = 1280; moved up by 217, it ends at 1063. Parts that belong
 * together, such as a button and its label, must therefore stay in the same layer. `$_btn2Label`
 * and `$_btn2Label2` lie on the same button, and the second starts hidden, so code that shows one
 * has to hide the other.
 */
export const GwardViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _name: label({ ...buttonTextStyle, horizontalCenter: 0, y: 84, size: 34, text: '公会守卫' }),
    $_btnHelp: image(Pic.HELP, { x: 24, y: 78, width: 54, height: 54, ...touch }),
    // On short screens, these layers move up by as much as 217 pixels.
    $_leftLayer: group(
      { width: 720 },
      {
        $_txtScoreBack: image(Pic.DARKNESS, { x: 16, y: 1010, width: 300, height: 78, alpha: 0.55 }),
        $_scoreTxt: label({ ...light, x: 30, y: 1020, lineSpacing: 8 }),
      },
    ),
    $_centerLayer: group(
      { width: 720 },
      {
        _foot: image(Pic.BOTTOM_BAR, { y: 1170, width: 720, height: 110 }),
        $_scroller: scrollerTT({ y: 340, width: 720, height: 660, scrollPolicyH: 'off', scrollPolicyV: 'off' }),
        _counts: image(Pic.DARKNESS, { x: 344, y: 1010, width: 360, height: 52, alpha: 0.55 }),
        $_atkCntTxt: label({ ...light, x: 360, y: 1024, size: 24 }),
        $_btn3: image(Pic.ADD, { x: 652, y: 1014, width: 44, height: 44, ...touch }),
        $_cdBack: image(Pic.DARKNESS, { x: 344, y: 1068, width: 360, height: 40, alpha: 0.4 }),
        $_cdTxt: label({ ...light, ...centred, x: 344, y: 1077, width: 360, size: 20 }),
        $_btn1: image('ghsw_guard_png', icon(128)),
        $_guard: label({ ...under(128), text: '守卫' }),
        $_btnRwd: image('ghsw_rewards_png', icon(248)),
        $_rewards: label({ ...under(248), text: '奖励' }),
        $_rwdRedImg: redMark(314, 1146),
        $_btn2: image(Pic.LARGE_BUTTON, { x: 470, y: 1180, width: 230, height: 76, ...touch }),
        $_btn2Label: label({ ...buttonTextStyle, ...centred, x: 470, y: 1200, width: 230, size: 28, text: '更换对手' }),
        $_btn2Label2: label({ ...buttonTextStyle, ...centred, x: 470, y: 1202, width: 230, size: 24, visible: false }),
        $_btnClose: image(Pic.BACK, { x: 12, y: 1183, ...touch }),
      },
    ),
  },
);
/**
 * The layers are listed from back to front: cart, figure, effect, texts. The button, its text and
 * `$_yijibaiImg` share one area below the name, so the code that fills the item must decide which
 * of them to show. Plate and button are centred on 180, half of the width.
 */
export const GwardItemSkin = skin(
  { width: 360, height: 330 },
  {
    _ground: group({}, { _cart: image('jtsw_wagon_png', { x: 6, y: 182, scaleX: 0.8, scaleY: 0.8 }) }),
    $_dragonLayer: group(
      {},
      { _figure: figure({ ...walking, look: 'huoce', x: 210, y: 290, scaleX: 0.8, scaleY: 0.8 }) },
    ),
    $_aniLayer: group({}, { $_mark: effect('', { x: 270, y: 290 }) }),
    _texts: group(
      {},
      {
        _plate: image(Pic.DARKNESS, { x: 30, y: 8, width: 300, height: 66, alpha: 0.5 }),
        $_nameTxt: label({ ...light, ...centred, x: 30, y: 14, width: 300, size: 20 }),
        $_fightImg: power({ x: 102, y: 40 }, powerParts(30, 6)),
        $_btnBack: image(Pic.BUTTON, { x: 88, y: 82, width: 184, height: 54, ...touch }),
        $_txtDesc: label({ ...buttonTextStyle, ...centred, x: 88, y: 96, width: 184, size: 22 }),
        $_yijibaiImg: image('comN1_tag_yijibai_png', { x: 110, y: 84 }),
      },
    ),
  },
);

// Window with the scores and the members who ask for help

const counts = (y: number) => ({
  assist: label({ ...light, x: 44, y: y + 13, width: 210 }),
  assistMore: image(Pic.ADD, { x: 258, y: y + 4, width: 44, height: 44, ...touch }),
  revenge: label({ ...light, x: 376, y: y + 13, width: 210 }),
  revengeMore: image(Pic.ADD, { x: 590, y: y + 4, width: 44, height: 44, ...touch }),
  backs: [34, 366].map((x) => image(Pic.DARKNESS, { x, y, width: 300, height: 52, alpha: 0.45 })),
});
/**
 * One row with the numbers of helps and revenges, at the height this window needs. With 726, the
 * backs cover 726 to 778, the texts start at 739 and the 44 pixel buttons at 730, which leaves 4
 * pixels above and below them.
 */
const onGuard = counts(726);
/**
 * `$_noCombatLayer` has the same position and size as the inset `_calls` and starts hidden, so it
 * can take the place of an empty list. If one of the two is moved, the other must follow. The list
 * scrolls sideways only, and its height of 354 is exactly that of `GwardShouweiItemSkin`. `$_btn2`
 * and `$_btn3` belong to the helps and revenges here, while `$_btn2` on the map is the large
 * button at the bottom.
 */
export const GwardShouweiViewSkin = skin(
  { width: 700, height: 900 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '守卫' }),
    _scores: image(Pic.ROW, { x: 30, y: 88, width: 640, height: 128 }),
    $_scoreTxt: label({ ...dark, ...centred, x: 40, y: 100, width: 620, size: 23, bold: true, lineSpacing: 12 }),
    $_txtDesc: label({
      word: 'guildShouweiIV20',
      ...light,
      ...centred,
      x: 40,
      y: 232,
      width: 620,
      size: 20,
      lineSpacing: 6,
    }),
    _calls: image(Pic.INSET, { x: 30, y: 296, width: 640, height: 410 }),
    $_scroller: scrollerTT({ x: 40, y: 322, width: 620, height: 354, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_noCombatLayer: group(
      { x: 30, y: 296, width: 640, height: 410, visible: false },
      {
        _nobody: image(Pic.NOBODY, { horizontalCenter: 0, verticalCenter: -40 }),
        $_noCombatTxt: label({
          word: 'guardNobodyNeedsHelp',
          ...light,
          ...centred,
          horizontalCenter: 0,
          verticalCenter: 80,
          width: 580,
        }),
      },
    ),
    _back1: onGuard.backs[0],
    _back2: onGuard.backs[1],
    $_assCntTxt: onGuard.assist,
    $_btn2: onGuard.assistMore,
    $_sheCntTxt: onGuard.revenge,
    $_btn3: onGuard.revengeMore,
    $_btn1: wordButton('战报', { horizontalCenter: 0, y: 798, back: Pic.LARGE_BUTTON }),
    $_btnClose: closeButton,
  },
);
/**
 * `$_aniLayer` starts empty. It lies between the back and the texts, so what is added to it covers
 * the back but not the name, the power or the button. The back leaves 6 pixels at each side, which
 * makes gaps of 12 between neighbours.
 */
export const GwardShouweiItemSkin = skin(
  { width: 274, height: 354 },
  {
    _ground: group({}, { _back: image(Pic.BRIGHT, { x: 6, y: 2, width: 262, height: 350 }) }),
    $_aniLayer: group({}),
    _texts: group(
      {},
      {
        $_nameTxt: label({ ...light, ...centred, x: 12, y: 12, width: 250, size: 20, lineSpacing: 4 }),
        $_fightImg: power({ x: 56, y: 62 }, powerParts(30, 3)),
        $_txtDesc: label({ ...light, ...centred, x: 12, y: 274, width: 250, size: 18 }),
        $_btnBack: wordButton('协助', { x: 64, y: 298 }),
      },
    ),
  },
);

// Panels above the map

const page = { width: 720, height: 994 };
/**
 * Starts 14 pixels below the frame of the reports, which ends at 102 + 790 = 892, and ends at 958,
 * inside the page height of 994.
 */
const inPanel = counts(906);
/**
 * The parts for helps and revenges have the same names as in `GwardShouweiViewSkin`, so the same
 * code can serve both. The scroller is as wide as its rows, 600, and centred on the page: (720 -
 * 600) / 2 = 60.
 */
export const GwardReportViewSkin = skin(page, {
  _frame: image(Pic.INSET, { x: 24, y: 102, width: 672, height: 790 }),
  $_scroller: scrollerTT({ x: 60, y: 116, width: 600, height: 762 }),
  _back1: inPanel.backs[0],
  _back2: inPanel.backs[1],
  $_assCntTxt: inPanel.assist,
  $_btn2: inPanel.assistMore,
  $_sheCntTxt: inPanel.revenge,
  $_btn3: inPanel.revengeMore,
});
/**
 * The back is 4 pixels lower than the row, which forms the gap to the next row. The time has the x
 * and the width of the portrait, so it stays centred below it. The description ends at 122 + 346 =
 * 468, just before the button at 474; a wider text would run under the button.
 */
export const GwardReportItemSkin = skin(
  { width: 600, height: 146 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 600, height: 142 }) }),
    $_headLayer: group({}, { $_headBack: portrait({ x: 16, y: 16, width: 92 }) }),
    _texts: group(
      {},
      {
        $_titleImg: image('', { x: 108, y: 6, scaleX: 0.8, scaleY: 0.8 }),
        $_titleTxt: label({ ...outlined, x: 122, y: 14, size: 24, textColor: GameColor.$_WHITE }),
        $_txtDesc: label({ ...dark, x: 122, y: 48, width: 346, lineSpacing: 4, ...touch }),
        $_timeTxt: label({ ...dark, x: 16, y: 114, width: 92, size: 18, ...centred }),
        $_btnLookBack: wordButton('查看', { x: 474, y: 46, width: 112, height: 50, back: Pic.BUTTON_BLUE }),
      },
    ),
  },
);

/**
 * The frame reaches down to 972 instead of 892, because this page has no row of numbers below its
 * list.
 */
export const GwardTaskViewSkin = skin(page, {
  _frame: image(Pic.INSET, { x: 24, y: 102, width: 672, height: 870 }),
  $_scroller: scrollerTT({ x: 60, y: 116, width: 600, height: 842 }),
});
/**
 * The rewards end at 24 + 400 = 424, which leaves 12 pixels before the claim part at 436.
 */
export const GwardTaskItemSkin = skin(
  { width: 600, height: 172 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 600, height: 168 }) }),
    _texts: group({}, { $_txtDesc: label({ ...dark, x: 24, y: 18, size: 23, bold: true }) }),
    _icons: group({}, { $_scroller: gainRow({ x: 24, y: 54, width: 400, gap: 17 }) }),
    _buttons: group({}, { $_claim: claim({ x: 436, y: 74 }) }),
  },
);
/**
 * The head with the player's or guild's own rank and score stays in place while the list below it
 * scrolls. It ends at 202, and the list starts at 214.
 */
export const GwardRankViewSkin = skin(page, {
  _head: image(Pic.INSET, { x: 24, y: 102, width: 672, height: 100 }),
  $_txtDesc: label({ word: 'guildShouweiIV21', ...light, x: 46, y: 164, width: 630, size: 18 }),
  $_rankTxt: label({ ...light, x: 46, y: 122, size: 24 }),
  $_scoreTxt: label({ ...light, x: 380, y: 122, size: 24 }),
  $_scroller: scrollerTT({ x: 59, y: 214, width: 602, height: 752 }),
});
/**
 * The row of rewards has no x here, because `GwardRankItem` sets it according to the number of
 * rewards. The name ends at 100 + 280 = 380, which is also the leftmost x that the rewards get; a
 * wider name would overlap them.
 */
export const GwardRankItemSkin = skin(
  { width: 602, height: 148 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 602, height: 144 }) }),
    _places: group({}, { $_place: place({ x: 14, y: 34, words: 'guildShouweiIV24' }) }),
    _texts: group(
      {},
      {
        $_nameTxt: label({ ...dark, x: 100, y: 24, width: 280, size: 20, lineSpacing: 6, bold: true }),
        $_scoreTxt: label({ ...dark, x: 100, y: 98, size: 20 }),
      },
    ),
    _icons: group(
      {},
      {
        $_scroller: gainRow({ y: 21, width: 208, gap: 12 }),
      },
    ),
  },
);
