/*
 * Lays out the hero book: its cards and list rows, its two list screens, the collections screen
 * around it and the details of a hero. The list screens are put together from the shared parts
 * `page`, `tabs` and `bar`, so a change to one of these affects each screen that spreads it. Views
 * reach the parts by their keys, as `HeroBookCard` does with `$_portrait`. The card has nine
 * top-level layers and the row has nine containers, `$_card0` to `$_card8`, so a layer added to
 * one needs a counterpart in the other.
 */
import { background, effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { fill, redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { redDot } from '../../home/red/redDot';
import { heroDetailParts } from '../screens/heroDetailParts';

/**
 * Shared by the card, its background and its tap area. The star positions in `HeroBookCard` are
 * fixed pixels within this size and don't follow a change.
 */
const card = { width: 220, height: 318 };

/**
 * Card of a hero. Its children are layers. `HeroBookItem`, a row of several cards, draws the same layer of all its
 * cards together.
 */
export const HeroBookCardSkin = skin(card, {
  _backs: group({}, { $_back: image('', card) }),
  $_remoteLayer2: group({}),
  $_remoteLayer: group({}, { $_portrait: remote({ x: 10, y: 5 }) }),
  _feet: group(
    {},
    {
      _foot: image('tujian_foot_png', { x: 5, y: 212, width: 210, height: 100 }),
      $_campImg: image('', { x: 10, y: 10, width: 46, height: 46 }),
    },
  ),
  $_iconLayer0: group({}),
  _names: group(
    {},
    {
      $_nameTxt: label({ x: 10, y: 264, width: 200, textAlign: 'center', size: 26, bold: true, stroke: 3 }),
    },
  ),
  _covers: group(
    {},
    {
      $_dzImg: image(Pic.DARKNESS, { x: 6, y: 6, width: 208, height: 306 }),
      $_whdImg: image('tujian_whd_png', { x: 35, y: 128 }),
      $_kjhImg: image('tujian_kjh_png', { x: 35, y: 128, visible: false }),
    },
  ),
  $_animLayer: group({}, { $_jihuo: effect('', { x: 110, y: 167.5 }) }),
  _tops: group(
    {},
    {
      $_redImg: redMark(190, -2),
      $_uiClick: group({ ...card, ...touch }),
    },
  ),
});

/** Row of the list: the header of a section, or some cards. Each `$_card…` contains one layer of these cards. */
export const HeroBookItemSkin = skin(
  { width: 720, height: 339 },
  {
    _titles: group(
      {},
      {
        $_titleLayer: group(
          {},
          {
            $_image1: image(Pic.LINE, { x: 60, y: -14, width: 600, height: 3 }),
            _band: image('tujian_title_png', { x: 16, y: 0, width: 688, height: 46 }),
          },
        ),
      },
    ),
    $_card0: group({}),
    $_card1: group({}),
    $_card2: group({}),
    $_card3: group({}),
    $_card4: group({}),
    $_card5: group({}),
    $_card6: group({}),
    $_card7: group({}),
    $_card8: group({}),
    _titleTexts: group(
      {},
      {
        $_titleTxtLayer: group(
          {},
          {
            $_icon: image('', { x: 32, y: 4, width: 38, height: 38 }),
            $_txt: label({ x: 80, y: 10, size: 26, bold: true, textColor: GameColor.$_YELLOW, stroke: 2 }),
            $_red: redMark(176, 2),
          },
        ),
      },
    ),
  },
);

/**
 * The centre of an icon is at x + 36 and y 1085. `tabs` repeats these centres for its tap areas,
 * so both must move together: icon 0 at x 150 belongs to the area around 186.
 */
const icon = (camp: number, x: number) => image(`comN2_diamond_camp${camp}_png`, { x, y: 1049, width: 72, height: 72 });
/** The list of cards. */
const page = {
  _veil: image(Pic.DARKNESS, { x: -80, y: 60, width: 880, height: 960, alpha: 0.25 }),
  $_heroScroll: scrollerTT({ x: 0, y: 76, width: 720, height: 934 }),
};
/** The tabs of the camps. Each can be tapped in a square area of `size` pixels. */
const tabs = (size: number) => {
  // Centres the square on the icons' middle line. A size of 78 gives y 1046, and 94 gives 1038.
  // The centres are 116 pixels apart, so a larger size would make neighbouring areas overlap.
  const area = { y: 1085 - size / 2, width: size, height: size, ...touch };
  // The tap areas come last and so lie above the images. `$_choiceIconBack` gets no x here, as it
  // depends on the chosen camp; centred on icon 0 it would be 186 - 44 = 142.
  return {
    _tabBack: image(Pic.SHADE, { x: 60, y: 1035, width: 600, height: 100 }),
    $_choiceIconBack: image(Pic.CHOSEN, { y: 1041, width: 88, height: 88 }),
    _icon0: icon(0, 150),
    _icon1: icon(1, 266),
    _icon2: icon(2, 382),
    _icon3: icon(3, 498),
    $_all: group({ x: 186 - size / 2, ...area }),
    $_camp1: group({ x: 302 - size / 2, ...area }),
    $_camp2: group({ x: 418 - size / 2, ...area }),
    $_camp3: group({ x: 534 - size / 2, ...area }),
  };
};
/**
 * Ends at the lower edge, 1152 + 128 = 1280, and reaches 80 pixels past the screen's width on both
 * sides. Its height is the 128 pixels that a tab's page must leave free.
 */
const bar = {
  _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128, ...touch }),
  $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
};
const back = { $_backLayer: group({ ...touch }, { $_bg: background() }) };
const screen = { width: 720, height: 1280 };

/**
 * Used as a page inside the collections screen, which already has the background and the bottom
 * bar, so both are left out here.
 */
export const HeroBookView2Skin = skin(screen, { ...page, ...tabs(78) });
/**
 * The offsets 1015 and -1015 cancel out, so the tabs and the bar keep their screen coordinates
 * while `$_bottomGroup` can be moved as a whole. At y 1055, for example, everything in it sits 40
 * pixels lower.
 */
export const HeroBookViewSkin = skin(screen, {
  ...back,
  ...page,
  // Keeps to the lower edge of the screen.
  $_bottomGroup: group({ y: 1015 }, { _content: group({ y: -1015 }, { ...tabs(94), ...bar }) }),
});

/** The collections screen: the page of the selected tab, and the buttons of the tabs. */
export const JingLingBookPanelSkin = skin(screen, {
  ...back,
  $_viewLayer: group({}),
  _top: image(Pic.TOP_BAR, { x: -80, width: 880, height: 72 }),
  $_topTxtImg: image('', { horizontalCenter: 0, y: 10 }),
  ...bar,
  $_tabs: group({ x: 500, y: 1170 }),
});

/**
 * The dot starts with id 0, because the real id differs by tab and is kept in `BookTab.red`.
 */
export const JingLingBookIconSkin = skin(
  { width: 90, height: 90 },
  {
    $_icon: image('', { ...fill, ...touch }),
    $_select: image(Pic.TICK, { x: 48, y: 50, width: 46, height: 46, visible: false }),
    $_red: redDot(0, { x: 72, y: -4 }),
  },
);

/**
 * The left arrow is mirrored by `scaleX: -1` and extends leftwards from x 66 to 10. The right one
 * covers 654 to 710, so both keep 10 pixels from the edge.
 */
const side = { y: 400, width: 56, height: 72, ...touch };
/**
 * The reward parts share one group, so they can be shown or hidden together. The caption is
 * right-aligned and ends at x 370, just before the coin at 380, while the amount grows to the
 * right from 434 towards the button at 562.
 */
export const HeroBookInfoViewSkin = skin(
  { width: 720, height: 1280 },
  {
    ...heroDetailParts,
    $_toLeft: image(Pic.ARROW, { x: 66, scaleX: -1, ...side }),
    $_toRight: image(Pic.ARROW, { x: 654, ...side }),
    $_rewardLayer: group(
      {},
      {
        $_getBtn: image(Pic.BUTTON, { x: 562, y: 1176, width: 150, height: 72, ...touch }),
        $_getImage: image('', { y: 1194 }),
        _for: label({
          x: 90,
          y: 1198,
          width: 280,
          textAlign: 'right',
          size: 24,
          textColor: GameColor.$_DEF,
          text: '获得英雄奖励',
        }),
        _money: image('comN1_money_gold_png', { x: 380, y: 1186, width: 48, height: 48 }),
        $_txtMoney: label({ x: 434, y: 1196, size: 30, bold: true, textColor: GameColor.$_YELLOW_3, stroke: 3 }),
        $_redPoint: redMark(692, 1166),
      },
    ),
  },
);
