/*
 * Describes the layouts of the lost treasure screens as data, without behaviour: the map, one task
 * on it, the dialog with the list and one row of that list. Each skin is passed to `skinned`, and
 * the view then reaches the parts under their names, nested ones too, such as `this.$_light`
 * inside `$_sway`. Coordinates of a nested part count from its group. The order of the parts
 * matters where they overlap: backgrounds come first, and `$_effRect` comes last so that it covers
 * the whole map. Pictures that depend on the state start with an empty source, and the views fill
 * them in.
 */
import { digits, effect, remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, outlined, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../../items/icons/itemIcon';
import { claim } from '../../../tasks/claim';

/**
 * Base style of the plain labels. Spread it before the properties of a label, because later
 * properties win: `$_desc` on the map keeps the size 24 but replaces the colour with the dark one.
 */
const text = { size: 24, textColor: GameColor.$_DEF };

/** A map with today's tasks, and the recharge reward below the map. */
export const LostTreasureSkin = skin(
  { width: 720, height: 1090 },
  {
    _name: image('label_slbz_title_png', { x: 160, y: 26, width: 400, height: 76 }),
    $_bg: remote({ x: 10, y: 113 }),
    $_time: timeLabel('lostTreasureIV4', { ...outlined, ...text, x: 36, y: 138, over: 'lostTreasureIV3' }),
    $_help: group(
      { x: 34, y: 178, width: 50, height: 50 },
      {
        _help: image(Pic.HELP, { ...fill, ...touch }),
        _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }),
      },
    ),
    $_tasks: group({}),
    $_gift: group(
      { x: 552, y: 134, width: 104, height: 104 },
      { $_giftIcon: image('slbz_baozang_png', { ...fill, ...touch }), $_redPoint: redMark(82, -4) },
    ),
    $_tagTxt: label({
      word: 'lostTreasureIV7',
      ...buttonTextStyle,
      x: 524,
      y: 234,
      width: 160,
      textAlign: 'center',
      size: 22,
    }),
    $_clueIcon: image('slbz_xiansuo_png', { x: 572, y: 262, width: 42, height: 42 }),
    $_clues: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 622, y: 272 }),
    $_flying: image('slbz_xiansuo_png', { width: 50, height: 50, visible: false }),
    _plate: image(Pic.PAGE, { x: 10, y: 880, width: 700, height: 196 }),
    _descBack: image(Pic.ROW, { x: 28, y: 894, width: 480, height: 42 }),
    $_desc: label({ ...text, x: 40, y: 904, width: 456, textColor: GameColor.$_DARK }),
    $_more: group(
      { x: 520, y: 896, width: 166, height: 40 },
      {
        $_moreIcon: image('slbz_gengduo_png', { width: 40, height: 40, ...touch }),
        $_moreLabel: label({
          word: 'lostTreasureIV8',
          ...text,
          x: 46,
          y: 8,
          bold: true,
          textColor: GameColor.$_YELLOW,
        }),
      },
    ),
    $_gains: gainRow({ x: 79, y: 948, width: 400, gap: 20 }),
    $_charge: claim({
      x: 497,
      y: 978,
      canGo: true,
      readyLabel: 'label_btn_lingqu4_png',
      openLabel: 'label_btn_qianwang2_png',
    }),
    $_closeBtn: image(Pic.CLOSE, { x: 653, y: 94, ...touch }),
    // Blocks taps while a clue is flying.
    $_effRect: image(Pic.DARKNESS, { ...fill, ...touch, alpha: 0.01, visible: false }),
  },
);

/** A task on the map: a watchtower, and the clue that the player gets for the task. */
export const LostTreasuItemSkin = skin(
  { width: 210, height: 190 },
  {
    $_tower: image('', { x: 8, y: 0, width: 110, height: 130, ...touch }),
    $_sway: group(
      { x: 156, y: 108, anchorX: 38, anchorY: 92 },
      {
        $_back: image('slbz_qipao_png', { width: 76, height: 84, ...touch }),
        $_state: image('', { x: 13, y: 10, width: 50, height: 50 }),
        $_light: effect('lossTreasure_eff', { x: 38, y: 92 }),
      },
    ),
    $_burst: group({ x: 115, y: 43 }),
    $_btn: image('', { x: 122, y: 98, width: 68, height: 34, ...touch }),
    $_desc: label({
      ...outlined,
      ...touch,
      x: -14,
      y: 134,
      width: 210,
      textAlign: 'center',
      size: 20,
      lineSpacing: 4,
      textColor: 0xfff4d8,
    }),
  },
);

/**
 * Dialog around the list. The title has no picture here because the same dialog shows treasures or
 * recharge rewards, and the view chooses the picture. The scroller keeps 8 pixels of margin inside
 * the inset (24 + 8 = 32, and 552 - 16 = 536). Its width equals that of
 * `LostTreasureDetailItemSkin`, so change both together.
 */
export const LostTreasureDetailSkin = skin(
  { width: 600, height: 860 },
  {
    _back: image(Pic.DIALOG, fill),
    $_title: image('', { x: 200, y: 20, width: 200, height: 44 }),
    _inset: image(Pic.INSET, { x: 24, y: 76, width: 552, height: 756 }),
    $_scroller: scrollerTT({ x: 32, y: 84, width: 536, height: 740 }),
  },
);

/**
 * Row for a treasure or a recharge reward; the view hides `$_claim` for the latter. The icons end
 * at 18 + 348 = 366, which leaves 10 pixels before the button at 376, so a wider icon row would
 * run into it. The parts inside `$_claim` are placed relative to the button: the light at (74, 25)
 * is close to the centre of its 146 x 50 background.
 */
export const LostTreasureDetailItemSkin = skin(
  { width: 536, height: 152 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { y: 2, width: 536, height: 148 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 18, y: 42, width: 348, iconWidth: 94 }) }),
    _texts: group({}, { $_desc: label({ x: 18, y: 12, size: 22, bold: true, textColor: GameColor.$_DARK }) }),
    _buttons: group(
      {},
      {
        $_claim: claim(
          { x: 376, y: 70, canGo: true, readyLabel: 'label_slbz_kqbz_1_png', openLabel: 'label_slbz_hqxs_png' },
          {
            _claimBack: image('', { width: 146, height: 50 }),
            _claimLabel: image('', { x: 18, y: 7, width: 110, height: 36 }),
            _claimLight: effect('btn_light', { x: 74, y: 25 }),
            _claimed: image(Pic.CLAIMED, { x: 14, y: -12 }),
          },
        ),
      },
    ),
  },
);
