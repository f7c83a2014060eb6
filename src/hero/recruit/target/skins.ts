/*
 * Lays out the screens for targeted draws and hero swaps, most of them on the same full-screen
 * size, with smaller skins for the draw result and for one hero in the swap list. A view class
 * extends its skin through `skinned` and then reaches the parts by key, so a renamed key must also
 * change in the view. Small helpers build parts that occur more than once and return them as
 * objects to spread or as tuples to unpack.
 */
import { effect, figure, remote } from '../../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { resultBackground } from '../../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, outlined, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { emptyNotice } from '../../../framework/ui/widgets/parts/emptyNotice';
import { itemIcon } from '../../../items/icons/itemIcon';
import { heroStars } from '../../cards/heroStars';

/**
 * Also spread into `$_light`, so the white light behind the doors covers the whole screen.
 */
const screen = { width: 720, height: 1280 };
/**
 * Base style that labels spread in. Properties written after it win: in `side`, `outlined` follows
 * it and overrides whatever both define.
 */
const text = { size: 22, textColor: GameColor.$_DEF };

/** Button of the shop for targeted draws. */
const shopButton = (x: number, y: number) => ({
  $_shopBack: image('comN1_item_01_png', { x, y, width: 84, height: 84, ...touch }),
  $_shopIcon: image('', { x: x + 10, y: y + 4, width: 64, height: 64 }),
  $_shopName: image('', { x: x - 8, y: y + 66, width: 100, height: 30 }),
});

// Targeted draws

const campButton = (camp: number, x: number, y: number) =>
  [
    image(`dxzm_camp${camp}_png`, { x, y, width: 180, height: 172, ...touch }),
    image(`label_zhaomu_camp${camp}_png`, { x: x + 40, y: y + 142 }),
  ] as const;
/**
 * The skin needs a key for each part, so the pair is unpacked in the order that `campButton`
 * returns. This button covers x 46 to 226, and its name is at x 86, y 832.
 */
const [camp1, campName1] = campButton(1, 46, 690);
/**
 * The middle button is 40 pixels lower than its neighbours, with a gap of 44 pixels on either
 * side.
 */
const [camp2, campName2] = campButton(2, 270, 730);
const [camp3, campName3] = campButton(3, 494, 690);

/**
 * Children are placed relative to the layer: the figure starts at x 360 - 280 = 80, y 523 - 401 =
 * 122. Both images share the layer, so the closed eye stays on the face when the layer moves. The
 * desk gets no source here.
 */
export const DxSeerSkin = skin(screen, {
  $_figureLayer: group(
    { x: 360, y: 523 },
    {
      $_figureImg: image('dxzm_ren_png', { x: -280, y: -401 }),
      /** Closed eye of the seer. */
      $_blinkImg: image('dxzm_ren2_png', { x: -2, y: -207, visible: false }),
    },
  ),
  $_deskImg: remote({ y: 442 }),
});

/**
 * The parts of `_draw` are relative to the group, which is centred on the screen: 210 + 300 / 2 =
 * 360. The shop button, spread in from x 610, lies clear of its right edge at 510.
 */
export const DxZhaomuViewSkin = skin(screen, {
  $_btnCamp1: camp1,
  $_btnCamp2: camp2,
  $_btnCamp3: camp3,
  _campName1: campName1,
  _campName2: campName2,
  _campName3: campName3,
  $_selectEff: effect('', {}),
  _descBack: image(Pic.DARKNESS, { x: 90, y: 926, width: 540, height: 66, alpha: 0.55 }),
  $_descTxt: label({ word: 'dingxiangIV1', ...text, x: 100, y: 934, width: 520, lineSpacing: 6, textAlign: 'center' }),
  $_btnHelpBack: image(Pic.HELP, { x: 640, y: 110, width: 54, height: 54, ...touch }),
  _help: label({ ...buttonTextStyle, x: 640, y: 120, width: 54, textAlign: 'center', text: '?' }),
  ...shopButton(610, 1004),
  _draw: group(
    { x: 210, y: 1014, width: 300, height: 88 },
    {
      $_btnBack: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
      $_btnIcon: image('', { x: 22, y: 22, width: 44, height: 44 }),
      $_btnCount: label({ ...outlined, x: 68, y: 30, size: 28, textColor: 0xffffff }),
      $_btnLabel: image('label_btn_dxzm_png', { x: 112, verticalCenter: 0 }),
      $_redImg: redMark(278, -6),
    },
  ),
});

/** Result of a targeted draw. The parts below the items move down when the view gets taller. */
export const DxGainViewSkin = skin(
  { width: 640, height: 415 },
  {
    ...resultBackground(touch),
    $__bottomLayer: group(
      { y: 221, width: 640, height: 194 },
      {
        _close: group(
          { x: 64, y: 172, width: 227, height: 72 },
          {
            $_btnCloseBack: image(Pic.LARGE_BUTTON_BLUE, { ...fill, ...touch }),
            $_btnCloseLabel: image('label_btn_ok_png', centre),
          },
        ),
        _again: group(
          { x: 336, y: 172, width: 250, height: 72 },
          {
            $_btnAgainBack: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
            $_btnAgainIcon: image('', { x: 12, y: 16, width: 40, height: 40 }),
            $_btnAgainCount: label({ ...outlined, x: 54, y: 23, size: 24, textColor: 0xffffff }),
            $_btnAgainLabel: image('label_btn_zaichou1ci_png', { x: 84, verticalCenter: 0 }),
          },
        ),
      },
    ),
  },
);

/** The gate from which the drawn heroes appear: a frame, two doors, and white light behind them. */
export const DxZhaomuResultSkin = skin(screen, {
  $_light: rect({ ...screen, color: 0xffffff, visible: false }),
  $_doorL: remote({ x: 60, y: 161 }),
  $_doorR: remote({ x: 355, y: 161 }),
  $_frame: remote({}),
});

// Swap

/** Returns the parts of the selected hero (1, on the left) or of the offered one (2, on the right). */
const side = (n: 1 | 2, x: number) =>
  [
    image(Pic.SHADE, { x: x - 150, y: 196, width: 300, height: 92, visible: false }),
    label({ ...outlined, x: x - 150, y: 206, width: 300, size: 28, textAlign: 'center' }),
    label({ ...text, ...outlined, x: x - 90, y: 248, width: 180, textAlign: 'center' }),
    image('', { x: x - 146, y: 210, width: 56, height: 56 }),
    heroStars({ x, y: 690 }),
    image(`dxzm_empty${n}_png`, { x: x - 100, y: 370 }),
  ] as const;
/**
 * 180 and 540 are the centres of the two halves of the screen, so the name plates cover x 30 to
 * 330 and 390 to 690. The names must keep the order of the tuple in `side`.
 */
const [nameBack1, name1, level1, campImg1, stars1, empty1] = side(1, 180);
const [nameBack2, name2, level2, campImg2, stars2, empty2] = side(2, 540);

/** Area that takes taps on a hero. The hero's feet are 25 pixels below its position. */
const heroBack = { y: 647, anchorX: 120, anchorY: 317, width: 240, height: 350, ...touch };
/**
 * `_keep` and `_take` use the same strip of the screen as the swap button, so `showSides` in
 * `DxChangeView` shows either the two answers or that button.
 */
const answer = { y: 760, width: 220, height: 76 };

/** Returns the button that filters the list by this camp. 0 shows all camps. */
const campFilter = (camp: number) =>
  image(`comN2_diamond_camp_s${camp}_png`, { x: 34 + 78 * camp, y: 860, width: 60, height: 60, ...touch });

/**
 * `$_changeBtn` and `$_effLayer` have no position, so their children use screen coordinates.
 * `DxChangeView` relies on this when it adds the offsets of the balls to the position of
 * `$_btnBack`: the first one starts at 260 - 25 = 235, 756 + 15 = 771. `$_btnLabel` has no x,
 * because the view sets it depending on the price. `$_campMark` starts around the button for all
 * camps, 8 pixels outside it: 34 - 8 = 26 and 860 - 8 = 852.
 */
export const DxChangeViewSkin = skin(screen, {
  $_heroBack1: group({ x: 180, ...heroBack }),
  $_heroBack2: group({ x: 540, ...heroBack }),
  $_heroEffImg1: empty1,
  $_heroEffImg2: empty2,
  $_figure1: figure({ x: 180, y: 672, scaleX: 0.8, scaleY: 0.8, touchEnabled: false }),
  $_figure2: figure({ x: 540, y: 672, scaleX: 0.8, scaleY: 0.8, touchEnabled: false }),
  _arrow: image(Pic.ARROW, { x: 330, y: 470, width: 60, height: 76 }),
  $_nameBack1: nameBack1,
  $_nameTxt1: name1,
  $_levTxt1: level1,
  $_campImg1: campImg1,
  $_starLayer1: stars1,
  $_nameBack2: nameBack2,
  $_nameTxt2: name2,
  $_levTxt2: level2,
  $_campImg2: campImg2,
  $_starLayer2: stars2,
  ...shopButton(616, 90),

  $_changeBtn: group(
    {},
    {
      $_btnBack: image(Pic.LARGE_BUTTON, { x: 260, y: 756, width: 228, height: 84, ...touch }),
      $_btnIcon: image('', { x: 274, y: 776, width: 44, height: 44 }),
      $_btnCount: label({ ...outlined, x: 320, y: 784, size: 28, textColor: 0xffffff }),
      $_btnLabel: image('label_btn_yxzh_png', { y: 780 }),
      $_redImg: redMark(466, 750),
    },
  ),
  _keep: group(
    { x: 110, ...answer },
    {
      $_btn1: image(Pic.LARGE_BUTTON_BLUE, { ...fill, ...touch }),
      $_btnLabel1: image('label_btn_dxjujue_png', centre),
    },
  ),
  _take: group(
    { x: 390, ...answer },
    {
      $_btn2: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
      $_btnLabel2: image('label_btn_dxjieshou_png', centre),
    },
  ),

  _plate: image(Pic.PAGE, { x: 14, y: 926, width: 692, height: 182, ...touch }),
  $_campMark: image(Pic.CHOSEN, { x: 26, y: 852, width: 76, height: 76 }),
  $_campBtn0: campFilter(0),
  $_campBtn1: campFilter(1),
  $_campBtn2: campFilter(2),
  $_campBtn3: campFilter(3),
  $_emptyTxt: emptyNotice({ word: 'targetNoHeroes', x: 14, y: 926, width: 692, height: 182, visible: false }),
  $_scroller: scrollerTT({ x: 30, y: 942, width: 660, height: 150, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
  $_effLayer: group({}),
});

/**
 * The size must match `W` and `H` in `DxChangeDiamond`. `$_clickLayer` fills the cell and takes
 * the taps, while the icon's own tip is off, so the cell decides what a tap does. Five cells, 650
 * pixels, fit into the 660 pixels of the scroller.
 */
export const DxChangeDiamondSkin = skin(
  { width: 130, height: 140 },
  {
    $_clickLayer: group({ ...fill, ...touch }),
    _icons: group({}, { $_icon: itemIcon({ x: 16, y: 8, hasTip: false, hasTag: true }) }),
    _marks: group(
      {},
      {
        $_nameTxt: label({ ...outlined, y: 115, width: 130, size: 20, textAlign: 'center' }),
        $_selectImg: image(Pic.CHOSEN, { x: 8, y: 3, width: 114, height: 112, visible: false }),
      },
    ),
  },
);
