/*
 * Describes the layout of the tips for equipment and treasures, of the screen for treasure skills,
 * and of a single skill item. A view takes its skin through `skinned` and then reaches the parts
 * by name, as `EquipTip` does when it fills `$_titleTxt` or moves `$_tujing` below `$_scroller`.
 * Renaming a part therefore means changing its view too. Positions are plain numbers relative to
 * the enclosing group, and the constants at the top are shared between the skins. `index.ts` hands
 * the whole module to `register`, so a new export ends up there as well.
 */
import { digits } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { centre, fill, onLight, redMark, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../items/icons/itemIcon';
import { socketRow } from './SocketRow';

/**
 * Spread this before any property that should differ, because the later value wins: `{ ...dark,
 * size: 22 }` gives 22, but the reverse order gives 20.
 */
const dark = { size: 20, textColor: GameColor.$_DARK };
/** Style that keeps names in all quality colours readable on a light background. */
const named = { ...onLight, size: 26 };
/**
 * Size of both the group of a button and the image inside it, so the two have to stay equal for
 * the centred label to sit in the middle of the image. The red marks depend on it too, but only
 * through fixed numbers: in `EquipTipSkin` the mark is at 394 + 130 - 16 = 508 and 150 - 6 = 144.
 * After a change of the width, move the marks by hand.
 */
const small = { width: 130, height: 50 };
/**
 * Works like `small`, for the two buttons at the bottom of the skill screen. The mark there is at
 * 346 + 227 - 18 = 555 and 904 - 6 = 898.
 */
const large = { width: 227, height: 68 };
/**
 * Three skins use this same background, so a change here affects all of them. It has no size of
 * its own, which matters for `EquipTip`, because that view sets its height anew for each item.
 */
const frame = image(Pic.DIALOG, { ...fill, ...touch });
/**
 * Anchored to the right edge, so one definition suits both the width of 560 and that of 630. The
 * negative offsets let the button stick out 10 beyond the side and 14 above the top.
 */
const close = image(Pic.CLOSE, { right: -10, top: -14, width: 65, height: 65, ...touch });
/**
 * Style of the score digits at the start. `EquipTip` replaces it with one that depends on the
 * quality of the item.
 */
const { $_TYPE_SCORE2 } = NumImageConfig;

/** The view adds the sections of the tip, and below them the list of places where the player can get the item. */
export const EquipTipSkin = skin(
  { width: 560, height: 300 },
  {
    _frame: frame,
    _title: label({ ...title, text: '装备详情' }),
    _head: image(Pic.ROW, { x: 22, y: 78, width: 516, height: 136 }),
    $_icon: itemIcon({ x: 38, y: 94, scaleX: 103 / 98, hasTip: false }),
    $_titleTxt: label({ ...named, x: 150, y: 88, width: 240 }),
    $_scoreLayer: group(
      { x: 150, y: 122 },
      {
        $_scoreImg: image('label_eqm_pingfen_png', { scaleX: 0.7, scaleY: 0.7 }),
        $_score: digits($_TYPE_SCORE2, { x: 60, y: 2 }),
      },
    ),
    $_levTxt: label({ ...dark, x: 150, y: 154 }),
    $_heroTxt: label({ ...dark, ...onLight, x: 150, y: 181 }),
    _takeOff: group(
      { x: 394, y: 88, ...small },
      { $_btn1Back: image(Pic.BUTTON_BLUE, small), $_btn1Label: image('label_btn_xiexia_png', centre) },
    ),
    _change: group(
      { x: 394, y: 150, ...small },
      { $_btn2Back: image(Pic.BUTTON, small), $_btn2Label: image('label_btn_genghuan_png', centre) },
    ),
    $_redChange: redMark(508, 144),
    $_scroller: scrollerTT({ x: 22, y: 220, width: 516, height: 100 }),
    $_tujingLayer: group({ x: 37 }),
    $_btnClose: close,
  },
);

/** The view adds the sections of the tip, and moves the sockets below them. */
export const EquipBaowuTip2Skin = skin(
  { width: 630, height: 400 },
  {
    _frame: frame,
    _title: label({ ...title, text: '宝物详情' }),
    _head: image(Pic.ROW, { x: 20, y: 78, width: 590, height: 236 }),
    $_iconBack: image('comN3_spkuang_hui_png', { x: 260, y: 90, width: 110, height: 115 }),
    $_icon: itemIcon({ x: 269, y: 99, width: 92, height: 97, hasTip: false }),
    $_titleTxt: label({ ...named, x: 115, y: 210, width: 400, textAlign: 'center' }),
    $_scoreImg: image('label_eqm_pingfen_png', { y: 246, scaleX: 0.7, scaleY: 0.7 }),
    $_score: digits($_TYPE_SCORE2, { y: 248 }),
    _about: group(
      { x: 20, y: 280, width: 590, layout: 'horizontal', align: 'center', gap: 24 },
      { $_levTxt: label(dark), $_heroTxt: label({ ...dark, ...onLight }) },
    ),
    _takeOff: group(
      { x: 60, y: 124, ...small },
      { $_btn1: image(Pic.BUTTON_BLUE, small), $_btn1Label: image('label_btn_xiexia_png', centre) },
    ),
    _change: group(
      { x: 440, y: 124, ...small },
      { $_btn2: image(Pic.BUTTON, small), $_btn2Label: image('label_btn_genghuan_png', centre) },
    ),
    $_redChange: redMark(554, 118),
    $_itemLayer: group({ x: 20, y: 322 }),
    $_skillLayer: group(
      { x: 20, width: 590, height: 316 },
      {
        _skillBack: image(Pic.ROW, fill),
        $_sockets: socketRow({ x: 35, y: 20 }),
        _skillTitle: label({ ...dark, x: 24, y: 158, size: 22, bold: true, text: '宝物技能' }),
        $_txtScroller: scrollerTT(
          { x: 24, y: 192, width: 390, height: 110 },
          { $_descTxt: label({ ...dark, width: 390, lineSpacing: 8 }) },
        ),
        _skill: group(
          { x: 432, y: 222, ...small },
          { $_skillBtn: image(Pic.BUTTON, small), $_skillBtnLabel: image('label_btn_xianqian_png', centre) },
        ),
      },
    ),
    $_btnClose: close,
  },
);

/**
 * The panels follow each other from top to bottom with gaps of 8: the sockets end at 78 + 156 =
 * 234, the details begin at 242 and end at 392, and the list fills 400 to 840. The costs and the
 * buttons come below. Nothing here moves by itself, so a panel that grows needs new positions for
 * everything under it. The list scrolls inside its panel with a margin of 14 at the top and
 * bottom, since 414 + 412 = 826.
 */
export const EquipBaowuSkillTipSkin = skin(
  { width: 630, height: 1010 },
  {
    _frame: frame,
    _title: label({ ...title, text: '宝物技能' }),
    _socketsBack: image(Pic.ROW, { x: 22, y: 78, width: 586, height: 156 }),
    $_sockets: socketRow({ x: 55, y: 106 }),
    _centre: image(Pic.ROW, { x: 22, y: 242, width: 586, height: 150 }),
    $_centerSkillBg: image('comN2_diamond_png', { x: 48, y: 264, width: 98, height: 103 }),
    $_centerAdd: image(Pic.ADD, { x: 75, y: 293 }),
    $_centerDiamond: itemIcon({ x: 48, y: 264 }),
    $_skillName: label({ ...dark, x: 172, y: 258, width: 310, size: 26, bold: true }),
    $_scoreImg: image('label_eqm_pingfen_png', { x: 500, y: 262, scaleX: 0.7, scaleY: 0.7 }),
    $_score: digits($_TYPE_SCORE2, { x: 495, y: 292 }),
    $_skillDesc: label({ ...dark, x: 172, y: 298, width: 310, lineSpacing: 6 }),
    _list: image(Pic.INSET, { x: 22, y: 400, width: 586, height: 440 }),
    $_scroller: scrollerTT({ x: 57, y: 414, width: 520, height: 412 }),
    $_costLayer: group(
      { x: 205, y: 848, width: 220, height: 50 },
      {
        _costBack: image(Pic.ROW, fill),
        _cost: group(
          { ...fill, layout: 'horizontal', align: 'center', verticalAlign: 'middle', gap: 10 },
          { $_costIcon: image('', { width: 44, height: 44 }), $_costTxt: label({ ...dark, size: 22 }) },
        ),
      },
    ),
    _left: group(
      { x: 57, y: 904, ...large },
      { $_leftBtn: image(Pic.LARGE_BUTTON_BLUE, large), $_leftLabel: image('label_btn2_zhaichu_png', centre) },
    ),
    _right: group(
      { x: 346, y: 904, ...large },
      { $_rightBtn: image(Pic.LARGE_BUTTON, large), $_rightLabel: image('label_btn2_xianqian_png', centre) },
    ),
    $_rightRed: redMark(555, 898),
    $_closeBtn: close,
  },
);

/**
 * The icon is smaller than the item, 88 by 93 within 103 by 105, which leaves a margin of 6 to 8
 * on each side for the frame of the selection. `$_clickImg` has no content and gets its size
 * explicitly, so its area covers the whole item and not just the icon. Change its size together
 * with that of the skin. The marks are in a group of their own after the icon, so that they lie
 * above it.
 */
export const EqmBaowuSkillItemSkin = skin(
  { width: 103, height: 105 },
  {
    _icons: group({}, { $_icon: itemIcon({ x: 7, y: 6, width: 88, height: 93, hasTip: false, minCount: 0 }) }),
    _marks: group(
      {},
      {
        $_clickImg: group({ width: 103, height: 105, ...touch }),
        $_selectIcon: image(Pic.CHOSEN, { width: 102, height: 105 }),
        // The red dot is in the left corner, because the right one shows which attribute the skill raises.
        $_red: redMark(0, 0),
      },
    ),
  },
);
