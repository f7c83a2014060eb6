/*
 * Describes the layouts of the dragon cave screens: a size in pixels, then a tree of named parts.
 * A view class such as MolongDetailView extends `skinned` with its skin and reads the `$_` parts
 * as its own fields, even those nested in groups, so a renamed part must be renamed in the view
 * too. Words, pictures and visibility given here are starting values that a view can replace when
 * it draws. The style objects at the top are spread into the parts, where a later key wins, so an
 * override has to follow the spread. Row skins have to fit the scrollers that show them.
 */
import { background, digits, effect, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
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
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { player, portrait } from '../../login/portrait/player';
import { place } from '../../social/rankings/place';

/**
 * Base style for labels. A label that needs another size or colour sets it after the spread, as
 * the ranking does with size 24.
 */
const text = { size: 22, textColor: GameColor.$_DEF };
/**
 * For labels that lie on the light row picture, `Pic.ROW`, in the details, options, reports and
 * ranking.
 */
const dark = { size: 20, textColor: GameColor.$_DARK };
/**
 * The order of the spreads matters: size 22 comes from `text`, which follows `outlined`, and the
 * colour written last replaces the one from `text`.
 */
const onPicture = { ...outlined, ...text, textColor: 0xfff4d8 };
/**
 * Sets no size of its own, so each label that uses it adds one, 21 or 22.
 */
const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
/**
 * Size of the money icons. It is also spread after a position where the icon does not stand in a
 * row.
 */
const small = { width: 34, height: 34 };
/**
 * Lays out children in a row, so an amount moves along when the caption before it gets longer. `as
 * const` keeps 'horizontal' and 'middle' as literal types; otherwise they would widen to string.
 */
const middle = { layout: 'horizontal', gap: 6, verticalAlign: 'middle' } as const;
/**
 * Picture and title of a dialog. Spread it before the other parts, because they lie on the
 * picture, and do not reuse the keys `_frame` and `_title` in the same skin: the later one would
 * replace the part from here.
 */
const frame = (name: string) => ({
  _frame: image(Pic.DIALOG, { ...fill, ...touch }),
  _title: label({ ...title, text: name }),
});

// Cave

/** Position of a button at the bottom of the screen. `n` is 0 for the first one. */
const foot = (n: number) => ({ x: 142 + 76 * n, bottom: 26, width: 72, height: 72, ...touch });
/**
 * Word below the button that `foot(n)` places. It starts 14 pixels further left and is 28 wider,
 * so both have the same centre: for n = 1 the button covers 218 to 290 and the word 204 to 304,
 * both centred on 254. Change the two formulas together. `$_btnShopLabel` uses the same position
 * for n = 2, 128 + 152 = 280, but is an image.
 */
const footWord = (n: number, name: string) =>
  label({ ...buttonTextStyle, x: 128 + 76 * n, bottom: 6, width: 100, size: 21, textAlign: 'center', text: name });
/**
 * Main screen of the cave. `$_itemLayer` and `$_boxLayer` are empty groups here, and their place
 * in the tree decides where their later content belongs. At a height of 1280, the task strip ends
 * at 1088 + 88 = 1176, just where the bottom bar of 104 begins. The strip is placed by `y` and the
 * bar by `bottom`, so a new height for one needs a new position for the other. `$_stripImgValue`
 * starts with width 0 on a track of 412, which is therefore its full width.
 */
export const MolongViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_bg: background(),
    $_itemLayer: group({}),

    _shade: image(Pic.DARKNESS, { left: -80, right: -80, y: 0, height: 182, alpha: 0.55 }),
    $_cdTxt: label({ ...onPicture, x: 20, y: 20 }),
    $_combatCntBack: image(Pic.DARKNESS, { x: 12, y: 54, height: 34, alpha: 0.5 }),
    $_combatCntTxt: label({ ...onPicture, x: 20, y: 60 }),
    $_btnAdd: group(
      { y: 48, width: 46, height: 46 },
      { $_btnAddBack: image(Pic.ADD, { ...fill, ...touch }), $_btnAddLabel: image('') },
    ),
    $_txtDesc: label({ word: 'molongkuIV5', ...onPicture, x: 20, y: 104, width: 370, size: 19, lineSpacing: 6 }),
    $_btnMxBack: image('mlk_adventure_png', { y: 4, width: 76, height: 76, ...touch }),
    $_outNameTxt: label({ ...yellow, right: 10, y: 84, size: 21 }),
    $_outBack: group(
      { ...middle, right: 10, y: 118, height: 36 },
      {
        $_out0Txt: label({ ...onPicture, size: 20 }),
        $_outMoney1Icon: remote(small),
        $_out1Txt: label({ ...onPicture, size: 20 }),
        $_outMoney2Icon: remote(small),
        $_out2Txt: label({ ...onPicture, size: 20 }),
      },
    ),

    _foot: image(Pic.BOTTOM_BAR, { left: -80, right: -80, bottom: 0, height: 104 }),
    $_rightLayer: group(
      { bottom: 0, width: 500, height: 104 },
      {
        $_closeBtnBack: image(Pic.BACK, { x: 12, bottom: 14, ...touch }),
        $_btn0Back: image('mlk_ranks_png', foot(0)),
        $_btn2Back: image('mlk_reports_png', foot(1)),
        _ranks: footWord(0, '排行'),
        _reports: footWord(1, '战报'),
        $_btn2RedImg: redMark(274, 8),
        $_btnShopBack: image('', foot(2)),
        $_btnShopLabel: image('', { x: 280, bottom: 4, width: 100, height: 34 }),
      },
    ),
    $_btnHelpBack: image(Pic.HELP, { x: 14, bottom: 112, width: 54, height: 54, ...touch }),
    $_shopMoneyBack: image(Pic.DARKNESS, { x: 80, bottom: 118, width: 150, height: 38, alpha: 0.5 }),
    $_shopMoneyIcon: image('', { x: 86, bottom: 120, ...small }),
    $_shopMoneyTxt: label({ ...onPicture, x: 126, bottom: 126 }),

    // Tasks
    _tasks: image(Pic.DARKNESS, { x: 290, y: 1088, width: 430, height: 88, alpha: 0.5 }),
    _track: image(Pic.TRACK, { x: 302, y: 1124, width: 412, height: 18 }),
    $_stripImgValue: image(Pic.BAR, { x: 302, y: 1124, width: 0, height: 18 }),
    $_txtValue: label({ ...buttonTextStyle, x: 306, y: 1096, size: 20 }),
    $_boxLayer: group({}),
  },
);
/**
 * A task reward as MolongBox shows it. `$_touch` covers the whole area and takes the tap, and the
 * icon has `hasTip: false` because MolongBox decides itself whether a tap claims the reward or
 * shows its tip. The effect and the tick stay hidden until `f_drawBox` has checked the task.
 */
export const MolongBoxSkin = skin(
  { width: 80, height: 90 },
  {
    $_effLayer: effect('daily_box', { x: 38, y: 35, visible: false }),
    $_iconBack: itemIcon({ width: 70, hasTip: false }),
    $_selectedImg: image(Pic.TICK, { x: 18, y: 18, visible: false }),
    $_txtValue: label({ ...buttonTextStyle, y: 74, width: 70, size: 18, textAlign: 'center' }),
    $_touch: image('', { width: 80, height: 90, ...touch }),
  },
);

/**
 * Shared by the three pictures of a hole, which lie exactly on top of each other. All start
 * hidden, and MolongItem shows the one that matches the type of the hole.
 */
const cave = { x: 22, y: 6, width: 170, height: 150, visible: false };
/**
 * A hole on the map. The bar `$_stripValImg` lies 2 pixels inside its track, so its full width is
 * 150 - 2 * 2 = 146, the `BAR_WIDTH` in MolongItem; change both together. `$_clickLayer` ends at
 * 184, above the strip at 186, so that taps for the details and taps on the add button have mostly
 * separate areas.
 */
export const MolongItemSkin = skin(
  { width: 214, height: 218 },
  {
    $_type3Img: image('mlk_hole3_png', cave),
    $_type2Img: image('mlk_hole2_png', cave),
    $_type1Img: image('mlk_hole1_png', cave),
    $_aniLayer: effect('', { x: 107, y: 140 }),
    $_huzhaoImg: image('mlk_shield_png', { x: 22, y: 0, width: 170, height: 160, visible: false }),
    $_safeCdTxt: timeLabel('', { ...onPicture, y: 66, width: 214, size: 20, textAlign: 'center' }),
    $_nameBack: image(Pic.DARKNESS, { y: 152, height: 30, alpha: 0.6 }),
    $_nameTxt: label({ ...onPicture, y: 156, width: 214, size: 20, textAlign: 'center' }),
    $_iconImg: image('', { x: 81, y: -22, visible: false }),
    $_clickLayer: image('', { width: 214, height: 184, ...touch }),
    $_strip: group(
      { y: 186, visible: false },
      {
        $_stripBackImg: image(Pic.TRACK, { width: 150, height: 24 }),
        $_stripValImg: image(Pic.BAR, { x: 2, y: 2, height: 20 }),
        $_stripTxt: timeLabel('', { ...buttonTextStyle, y: 2, width: 150, size: 18, textAlign: 'center' }),
        $_btnAddBack: image(Pic.ADD, { x: 156, y: -8, width: 40, height: 40, ...touch }),
      },
    ),
  },
);

// Details of a hole

export const MolongDetailViewSkin = skin(
  { width: 620, height: 760 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_titleImg1: label({ ...title, text: '我的洞窟' }),
    $_titleImg2: label({ ...title, text: '洞窟信息' }),
    _paper: image(Pic.ROW, { x: 28, y: 84, width: 564, height: 166 }),
    $_iconBack: portrait({ x: 48, y: 108, width: 112 }),
    $_nameTxt: label({ ...dark, x: 184, y: 108, width: 390, size: 24, lineSpacing: 8 }),
    $_fightImg: image(Pic.POWER, { x: 184, y: 196, width: 30, height: 30 }),
    $_fight: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 219, y: 202 }),
    _output: group(
      { ...middle, x: 36, y: 262, height: 36, gap: 15 },
      {
        $_out0Txt: label(text),
        _gain1: group(middle, {
          $_money1Icon: remote(small),
          $_out1Txt: label({ ...text, textColor: GameColor.$_YELLOW }),
        }),
        _gain2: group(middle, {
          $_money2Icon: remote(small),
          $_out2Txt: label({ ...text, textColor: GameColor.$_YELLOW }),
        }),
      },
    ),
    $_txtTitle1: label({ ...yellow, x: 36, y: 312, size: 22 }),
    $_scroller1: scrollerTT({ x: 28, y: 344, width: 565, height: 112, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_txtTitle2: label({ ...yellow, x: 36, y: 474, size: 22 }),
    $_gains: gainRow({ x: 40, y: 510, width: 540, gap: 15, isReduced: true, minCount: 2 }),
    $_cdTxt: timeLabel('caveHeldFor', { ...text, x: 30, bottom: 100, width: 560, textAlign: 'center' }),
    $_btn1Back: wordButton('挑战', { horizontalCenter: 0, bottom: 36 }),
    $_btn2Back: wordButton('放弃', { x: 120, bottom: 36, back: Pic.BUTTON_BLUE }),
    $_btn3Back: wordButton('延长', { x: 354, bottom: 36 }),
    $_btnCloseBack: closeButton,
  },
);

/**
 * Options for the time in a hole. The scroller is 528 wide for rows of 527, and its height of 484
 * has room for three rows of 158, which take 474. The caption `$_out0Txt` gets its word here,
 * while the view fills in only the icon and the amount after it.
 */
export const MolongDongkuViewSkin = skin(
  { width: 600, height: 660 },
  {
    ...frame('占领洞窟'),
    _output: group(
      { ...middle, x: 40, y: 88, height: 36 },
      {
        $_out0Txt: label({ ...text, word: 'molongkuIV10' }),
        $_moneyIcon: remote(small),
        $_count1Txt: label({ ...text, textColor: GameColor.$_YELLOW }),
      },
    ),
    $_cdTxt: timeLabel('caveHeldFor', { ...text, x: 45, y: 618, width: 510, size: 20, textAlign: 'center' }),
    $_scroller: scrollerTT({ x: 36, y: 138, width: 528, height: 484 }),
    $_btnCloseBack: closeButton,
  },
);
/**
 * One option. The paper is 150 high in a row of 158, which leaves 8 pixels free before the next
 * row. The word on the button is only a start: `f_drawData` replaces it, depending on whether the
 * hole has a holder.
 */
export const MolongDongkuItemSkin = skin(
  { width: 527, height: 158 },
  {
    _backs: group({}, { _paper: image(Pic.ROW, { width: 527, height: 150 }) }),
    _texts: group(
      {},
      {
        $_nameTxt: label({ ...dark, x: 26, y: 20, size: 26, bold: true }),
        $_descTxt: label({ ...dark, x: 26, y: 64, size: 22 }),
        $_countTxt: label({ ...dark, x: 26, y: 102 }),
        $_moneyIcon: image('', { x: 376, y: 26, ...small }),
        $_moneyNumTxt: label({ ...dark, x: 416, y: 32, size: 22, bold: true }),
      },
    ),
    _buttons: group({}, { $_btnBack: wordButton('占领', { x: 354, y: 72 }) }),
  },
);

/**
 * The scroller lies inside the inset with a margin of 20 at the sides and 15 above and below. Its
 * width of 460 is exactly four items of 115, the number of columns that MolongGainView asks for,
 * and its height of 120 shows one line of them. Further rewards need scrolling.
 */
export const MolongGainViewSkin = skin(
  { width: 560, height: 440 },
  {
    ...frame('占领收获'),
    $_descTxt: label({ word: 'molongkuIV34', ...text, horizontalCenter: 0, y: 90, width: 480, textAlign: 'center' }),
    _inset: image(Pic.INSET, { x: 30, y: 132, width: 500, height: 150 }),
    $_scroller: scrollerTT({ x: 50, y: 147, width: 460, height: 120 }),
    $_descTxt2: label({
      word: 'molongkuIV35',
      ...text,
      horizontalCenter: 0,
      y: 300,
      width: 480,
      size: 19,
      textAlign: 'center',
    }),
    $_btnBack: wordButton('label_btn_lingqu_png', { horizontalCenter: 0, bottom: 40 }),
  },
);
/**
 * Four of these fill the scroller of 460, so a wider item no longer fits the four columns.
 */
export const MolongGainItemSkin = skin(
  { width: 115, height: 120 },
  { _icons: group({}, { $_icon: itemIcon({ x: 8, y: 8 }) }) },
);

// Reports and ranking, which are pages of a panel

export const MolongReportViewSkin = skin(
  { width: 720, height: 1030 },
  { $_scroller: scrollerTT({ x: 40, y: 100, width: 640, height: 896 }) },
);
/**
 * Box of one player in a report. The boxes at 18 and 218 leave the space from 130 to 218 between
 * them for the result mark.
 */
const side = (x: number) => ({ x, y: 8, width: 112, height: 144 });
/**
 * Used for both players under different part names, so a change here moves both portraits.
 */
const sidePortrait = portrait({ x: 10, width: 90, from: 0 });
/**
 * Also shared by both players. It is centred below the portrait, in nearly the full width of the
 * box.
 */
const sideName = label({ ...dark, y: 98, width: 110, size: 18, textAlign: 'center' });
/**
 * Place of the win and loss pictures. From 138 to 210 it keeps 8 pixels to either player box. Both
 * pictures use it, so only one should be visible at a time.
 */
const mark = { x: 138, y: 38, width: 72, height: 44 };
/**
 * One fight. The pictures for the outcome and `$_txtDesc` share the area that starts at 364, so
 * whatever fills the row has to choose between them. The time stands below at 92, clear of the
 * pictures, which end at 22 + 44 = 66.
 */
export const MolongReportItemSkin = skin(
  { width: 640, height: 166 },
  {
    _backs: group({}, { _paper: image(Pic.ROW, { width: 640, height: 158 }) }),
    _players: group(
      {},
      {
        $_atker: player(side(18), { $_head1Back: sidePortrait, $_name1Txt: sideName }),
        $_defer: player(side(218), { $_head2Back: sidePortrait, $_name2Txt: sideName }),
      },
    ),
    _texts: group(
      {},
      {
        $_winImg: image('arena_win_png', mark),
        $_loseImg: image('arena_loss_png', mark),
        $_descWinImg: image('label_mlk_won_png', { x: 364, y: 22, width: 240, height: 44 }),
        $_descLoseImg: image('label_mlk_lost_png', { x: 364, y: 22, width: 240, height: 44 }),
        $_txtDesc: label({ ...dark, x: 364, y: 20, width: 258, size: 22, bold: true }),
        $_timeTxt: label({ ...dark, x: 364, y: 92, width: 258, size: 19, lineSpacing: 6 }),
      },
    ),
  },
);

/**
 * The scroller ends at 920, so the two lines at 950 stay in place while the ranking scrolls. The
 * right one is aligned to 370 + 300 = 670, which gives both sides a margin of 50.
 */
export const MolongRankViewSkin = skin(
  { width: 720, height: 1030 },
  {
    $_scroller: scrollerTT({ x: 40, y: 100, width: 640, height: 820 }),
    $_rank1Txt: label({ ...text, x: 50, y: 950, size: 24 }),
    $_rank2Txt: label({ ...text, x: 370, y: 950, width: 300, size: 24, textAlign: 'right' }),
  },
);
/**
 * One place of the ranking. The name ends at 382 and the rewards start at 412. Their width of 216
 * is enough for two icons of 100 with a gap of 15, which take 215.
 */
export const MolongRankItemSkin = skin(
  { width: 640, height: 140 },
  {
    _backs: group({}, { _paper: image(Pic.ROW, { width: 640, height: 132 }) }),
    _texts: group(
      {},
      {
        $_place: place(
          { x: 18, y: 28, words: 'molongkuIV36' },
          {
            $_rankImg: image('', { width: 72, height: 76 }),
            $_rankTxt: label({ ...dark, y: 24, width: 84, size: 22, bold: true, textAlign: 'center' }),
          },
        ),
        $_nameTxt: label({ ...dark, x: 112, y: 38, width: 270, size: 22, lineSpacing: 8 }),
      },
    ),
    _icons: group(
      {},
      {
        $_gains: gainRow({ x: 412, y: 14, width: 216, gap: 15, iconWidth: 100, align: 'right' }),
      },
    ),
  },
);
