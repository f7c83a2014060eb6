/*
 * Describes the layout of the auction's screens as data: the panel with its two tabs, the page
 * with the list, one row of that list, the bidding dialog and the list of sales. The text styles
 * at the top are spread into the labels, where properties written later replace earlier ones.
 * Positions are fixed numbers that depend on each other across the skins, so moving one part often
 * means moving its neighbours. `index.ts` hands the whole module to `register`.
 */
import { remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  onLight,
  redMark,
  title,
  touch,
  wideCloseButton,
} from '../../framework/ui/widgets/looks/styles';
import { emptyNotice } from '../../framework/ui/widgets/parts/emptyNotice';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../items/icons/itemIcon';

const bright = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 20, textColor: GameColor.$_DARK };
/**
 * The order matters: `size: 22` stands last and so replaces the 20 that comes from `dark`.
 */
const strong = { ...dark, ...onLight, size: 22 };
/**
 * Without `as const` the value would have the type `string` instead of the literal `'center'`.
 */
const centred = { textAlign: 'center' as const };
/**
 * One description shared by the panel, the bidding dialog and the list of sales, so a change here
 * affects all three.
 */
const frame = image(Pic.DIALOG, { ...fill, ...touch });
/**
 * Leave out the place inside a group with `beside`, whose layout sets the positions. Elsewhere it
 * is needed.
 */
const icon = (size: number, place: { x?: number; y?: number } = {}) =>
  image('', { width: size, height: size, ...place });
/** The icons show every amount, but none for heroes and equipment. */
const count = { minCount: 0, hidesHeroCount: true, hasInfoTip: true };
/**
 * The group lines up its parts one after the other, so an amount moves to the right when the text
 * before it gets longer.
 */
const beside = { layout: 'horizontal', gap: 6, verticalAlign: 'middle' } as const;

/**
 * The parts of the server's tab lie 126 to the right of those of the guild's tab: 434 and 560 for
 * the backs, 449 and 575 for the labels, 540 and 666 for the red marks. Move them together. The
 * guild's tab starts with the chosen picture.
 */
export const PaimaiPanelSkin = skin(
  { width: 720, height: 1060 },
  {
    _frame: frame,
    _title: label({ ...title, text: '拍卖行' }),
    $_guildBack: image(Pic.TAB_CHOSEN, { x: 434, y: 84, ...touch }),
    $_guildLabel: image('label_tab_jtpm2_png', { x: 449, y: 91, width: 96, height: 38 }),
    $_redGuild: redMark(540, 78),
    $_serverBack: image(Pic.TAB, { x: 560, y: 84, ...touch }),
    $_serverLabel: image('label_tab_qfpm1_png', { x: 575, y: 91, width: 96, height: 38 }),
    $_redServer: redMark(666, 78),
    $_page: group({}),
    $_close: wideCloseButton,
  },
);

/**
 * Heading of a column. The third one spans x 460 to 680; the list starts at 35, so the buttons of
 * a row, at 452 within it, lie below it at 487 to 673.
 */
const head = (x: number, width: number, word: string) =>
  label({ word, ...bright, ...centred, size: 20, x, y: 219, width });
/**
 * Has the same size as the panel. The list is as wide as a row, 650, and ends at y 970, just above
 * the lower edge of the inset at 980. `$_talk` takes up part of the same area and starts hidden.
 */
export const PaimaiViewSkin = skin(
  { width: 720, height: 1060 },
  {
    $_fenhong: group(
      { ...beside, x: 40, y: 96 },
      {
        $_fenhongLabel: label({ ...bright, word: 'paimaiIV19' }),
        $_fenhongIcon: icon(34),
        $_fenhongTxt: label({ ...buttonTextStyle, size: 26, textColor: GameColor.$_YELLOW_3 }),
      },
    ),
    $_guanzhuBack: image(Pic.BUTTON_BLUE, { x: 36, y: 152, ...touch }),
    $_guanzhuLabel: image('', { x: 52, y: 158, width: 114, height: 36 }),
    $_myJoin: image(Pic.CHECK_OFF, { x: 200, y: 159, ...touch }),
    $_myJoinTxt: label({ word: 'paimaiIV17', ...bright, x: 244, y: 166 }),
    $_record: wordButton('成交记录', { x: 476, y: 152 }),
    $_help: image(Pic.HELP, { x: 632, y: 150, ...touch }),

    _heads: image(Pic.INSET, { x: 30, y: 210, width: 660, height: 770 }),
    $_txt1: head(40, 150, 'paimaiIV12'),
    $_txt2: head(190, 240, 'paimaiIV13'),
    $_txt3: head(460, 220, 'paimaiIV14'),
    $_scroller: scrollerTT({ x: 35, y: 250, width: 650, height: 720 }),
    $_talk: group(
      { visible: false },
      {
        $_ren: remote({ y: 300 }),
        $_talkBack: image('comS9_chatBg_png', { x: 276, y: 426, width: 350, height: 170 }),
        $_talkTxt: label({ ...dark, size: 22, x: 302, y: 452, width: 298, height: 118, verticalAlign: 'middle' }),
      },
    ),
    $_desc: label({ word: 'paimaiIV20', ...bright, ...centred, size: 20, x: 40, y: 996, width: 640 }),
  },
);

/**
 * Common left edge of the buttons in a row. The texts start at 176 and are up to 268 wide, so they
 * end at 444, which leaves 8 between them and the buttons.
 */
const BUTTON_X = 452;
/**
 * With the left edge at 452, the buttons end at 638, inside the row of 650. The amount on the
 * lowest button starts at 122 and so has 64 left.
 */
const BUTTON_WIDTH = 186;
/**
 * The row is 177 high but its background only 171, which leaves a gap of 6 below it. The upper two
 * buttons are 4 apart, and the lowest follows after 13.
 */
export const PaimaiItemSkin = skin(
  { width: 650, height: 177 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 650, height: 171 }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 42, y: 12, ...count }) }),
    _texts: group(
      {},
      {
        $_state: image('', { x: 16, y: 122, width: 150, height: 40 }),
        $_name: label({ ...strong, size: 24, x: 176, y: 18, width: 268, height: 28 }),
        $_from: label({ ...dark, size: 22, bold: true, textColor: GameColor.$_GREEN2, x: 176, y: 56, width: 268 }),
        $_min: group(
          { ...beside, x: 176, y: 86 },
          { $_minLabel: label(dark), $_minIcon: icon(26), $_minTxt: label({ ...dark, bold: true }) },
        ),
        $_time: label({ ...dark, x: 176, y: 116 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_watchBack: image('comS9_btn3_2_png', { x: BUTTON_X, y: 10, width: BUTTON_WIDTH, height: 44, ...touch }),
        $_watchTxt: label({ ...buttonTextStyle, ...centred, size: 22, x: BUTTON_X, y: 19, width: BUTTON_WIDTH }),
        $_bid: wordButton('label_btn2_jingjia_png', { x: BUTTON_X, y: 58, width: BUTTON_WIDTH, height: 48 }),
        // This button buys the item at once, so keep a larger distance to the buttons above it.
        $_onceBack: image(Pic.STRETCHED_BUTTON, { x: BUTTON_X, y: 119, width: BUTTON_WIDTH, height: 46, ...touch }),
        $_onceLabel: label({ ...buttonTextStyle, size: 20, x: BUTTON_X + 10, y: 130, text: '立即买下' }),
        $_onceIcon: icon(26, { x: BUTTON_X + 94, y: 128 }),
        $_onceTxt: label({ ...buttonTextStyle, size: 22, x: BUTTON_X + 122, y: 130 }),
      },
    ),
  },
);

/**
 * The controls for the price stand in one line with gaps of 6: minus ends at 226, the field spans
 * 232 to 390, plus 396 to 456, and `$_most` starts at 462. Changing one width means moving
 * everything to its right.
 */
export const PaimaiTipSkin = skin(
  { width: 600, height: 540 },
  {
    _frame: frame,
    _title: label({ ...title, text: '竞价' }),
    _thing: image(Pic.ROW, { x: 34, y: 84, width: 532, height: 128 }),
    $_icon: itemIcon({ x: 50, y: 96, hasTip: false, ...count }),
    $_name: label({ ...strong, size: 24, x: 166, y: 102, width: 250 }),
    $_held: label({ ...dark, x: 166, y: 138 }),
    $_state: image('', { x: 408, y: 128, width: 150, height: 40 }),

    _inset: image(Pic.INSET, { x: 34, y: 222, width: 532, height: 182 }),
    _now: label({ ...bright, x: 54, y: 242, text: '当前出价' }),
    $_bidder: group(
      { ...beside, x: 170, y: 236, height: 36 },
      {
        $_from: label({ ...bright, textColor: GameColor.$_YELLOW }),
        $_coin: icon(32),
        $_fromPrice: label({ ...bright, bold: true, textColor: GameColor.$_YELLOW_3 }),
      },
    ),
    $_txt2: label({ word: 'paimaiIV6', ...bright, x: 54, y: 284 }),
    $_step: label({ ...bright, bold: true, x: 170, y: 284 }),
    $_txt1: label({ word: 'paimaiIV7', ...bright, x: 54, y: 346 }),
    $_minus: wordButton('－', { x: 166, y: 330, width: 60, height: 52, back: Pic.STRETCHED_BUTTON }),
    _price: image(Pic.TRACK, { x: 232, y: 330, width: 158, height: 52 }),
    $_priceIcon: icon(32, { x: 242, y: 340 }),
    $_price: label({ ...buttonTextStyle, ...centred, size: 26, x: 274, y: 343, width: 110 }),
    $_plus: wordButton('＋', { x: 396, y: 330, width: 60, height: 52, back: Pic.STRETCHED_BUTTON }),
    $_most: wordButton('最高', { x: 462, y: 330, width: 90, height: 52, back: Pic.STRETCHED_BUTTON }),
    $_bid: wordButton('label_btn2_jingjia_png', { horizontalCenter: 0, y: 430, back: Pic.LARGE_BUTTON }),
    $_close: closeButton,
  },
);

/**
 * The labels have no height, so they grow with their text. The width of 530 fits into the
 * scrollers, which are 540 wide.
 */
const records = { ...bright, size: 20, lineSpacing: 10, width: 530 };
/**
 * Each of the two lists is a single label inside its scroller. The notices `$_none1` and `$_none2`
 * have the same place and size as the insets `_back1` and `_back2`, so change them in pairs.
 */
export const PaimaiRecordViewSkin = skin(
  { width: 640, height: 820 },
  {
    _frame: frame,
    _title: label({ ...title, text: '成交记录' }),
    _mine: label({ ...buttonTextStyle, size: 24, x: 44, y: 84, text: '我的成交' }),
    _back1: image(Pic.INSET, { x: 34, y: 118, width: 572, height: 240 }),
    _scroller1: scrollerTT({ x: 50, y: 130, width: 540, height: 216 }, { $_mine: label(records) }),
    $_none1: emptyNotice({ x: 34, y: 118, width: 572, height: 240 }),
    _others: label({ ...buttonTextStyle, size: 24, x: 44, y: 376, text: '其他玩家' }),
    _back2: image(Pic.INSET, { x: 34, y: 410, width: 572, height: 370 }),
    _scroller2: scrollerTT({ x: 50, y: 422, width: 540, height: 346 }, { $_others: label(records) }),
    $_none2: emptyNotice({ x: 34, y: 410, width: 572, height: 370 }),
    $_close: closeButton,
  },
);
