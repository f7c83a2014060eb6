/*
 * Describes the layouts of the adventure menus as data: a skin joins a size in pixels with a map
 * of named parts. A view class built with `skinned` reaches the parts by these names and sets
 * their texts, pictures and visibility. Style objects are spread into the parts, and keys written
 * after a spread override it. Some positions and sizes are repeated as constants in the views, so
 * both places must change together.
 */
import { remote } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { centre, fill, onLight, outlined, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../../items/icons/itemIcon';

/**
 * The colour follows the spread, so it wins over a colour in `outlined`.
 */
const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const white = { ...outlined, textColor: 0xffffff };
const dark = { size: 22, textColor: GameColor.$_DARK };
const light = { size: 22, textColor: GameColor.$_DEF };
/**
 * Shared background of the shop and the task window.
 */
const frame = image(Pic.DIALOG, { ...fill, ...touch });

// Menu below the board, whose cells the player explores in an adventure

const icon = { y: 22, width: 84, height: 84 };
/**
 * A name is 120 wide and an icon 84, so the name starts 18 pixels further left to share its
 * centre: 78 for the icon at 96, 210 for the one at 228. `as const` keeps `center` a literal type
 * instead of a plain string.
 */
const name = { ...yellow, y: 112, width: 120, size: 20, textAlign: 'center' } as const;
const count = { ...white, y: 24, size: 20 };
/**
 * Has no width, because the menu view sets it to the width of the count plus 16. The count starts
 * 8 pixels further right than its background, which leaves 8 pixels on both sides.
 */
const countBack = { y: 22, height: 28 };
/**
 * Builds the parts for both menus. The part names stay the same whatever the items are, so `$_hp`
 * is just the first item and `$_spec` the second. The y of `$_team` equals `TEAM_Y` in
 * `MaoXianBottomMenuView`, which puts the team back there after another view has borrowed it; if
 * they differed, the team would jump.
 */
const menu = (firstItem: string, secondItem: string, firstName: string, secondName: string) => ({
  _back: image(Pic.BOTTOM_BAR, { ...fill, ...touch }),
  $_hp: image(firstItem, { ...icon, x: 96, ...touch }),
  $_hpLb: label({ ...name, x: 78, text: firstName }),
  $_hpCntBack: image(Pic.SHADE, { ...countBack, x: 156 }),
  $_hpCnt: label({ ...count, x: 164 }),
  $_spec: image(secondItem, { ...icon, x: 228, ...touch }),
  $_specLb: label({ ...name, x: 210, text: secondName }),
  $_specCntBack: image(Pic.SHADE, { ...countBack, x: 288 }),
  $_specCnt: label({ ...count, x: 296 }),
  $_bag: image('mxwf_menu_bag_png', { ...icon, x: 388, ...touch }),
  $_bagLb: label({ ...name, x: 370, text: '背包' }),
  $_shop: image('mxwf_menu_shop_png', { ...icon, x: 520, ...touch }),
  $_shopLb: label({ ...name, x: 502, text: '商店' }),
  $_team: group({ y: 160, width: 720, height: 128 }),
});
export const maoXianBottomMenuSkin = skin(
  { width: 720, height: 300 },
  menu('mxwf_menu_potion_png', 'mxwf_menu_scroll_png', '药水', '驱魔'),
);
/**
 * Same geometry and part names as the menu above; only the pictures and names of the two items
 * differ.
 */
export const maoXianBottomMenu1Skin = skin(
  { width: 720, height: 300 },
  menu('mxwf_menu_time_png', 'mxwf_menu_eye_png', '沙漏', '洞察'),
);

// Bag and shop

export const maoXianBagSkin = skin(
  { width: 720, height: 880 },
  {
    _frame: image(Pic.DIALOG, { ...fill, left: 10, right: 10 }),
    _title: label({ ...title, text: '冒险背包' }),
    $_place: group({ y: -30 }),
  },
);

/**
 * The goods form one row that scrolls sideways. Three items need 3 * 146 + 2 * 27 = 492 of the 600
 * pixels, so for one to three items the view turns scrolling off and centres the row. Two items
 * take 319 pixels, which moves the scroller from x 40 to 180.5. `FIRST_X` in `MaoXianShopView1`
 * repeats the 40.
 */
export const mxwf05Skin = skin(
  { width: 680, height: 480 },
  {
    _frame: frame,
    _title: label({ ...title, text: '冒险商店' }),
    $_text: label({ word: 'maoXianIV94', ...light, x: 40, y: 88, width: 600, size: 20, textAlign: 'center' }),
    _shade: image(Pic.INSET, { x: 30, y: 122, width: 620, height: 256 }),
    $_scroller: scrollerTT({ x: 40, y: 138, width: 600, height: 224, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_back: wordButton('label_btn_back_png', { horizontalCenter: 0, bottom: 32, back: Pic.BUTTON_BLUE }),
  },
);
/**
 * The plate takes 146 of the 173 pixels; the other 27 are the gap to the next item, which
 * `MaoXianShopView1` also uses to centre the row. The sold-out mark overlaps the area of the
 * button, so the item view shows either the mark or the button with its price.
 */
export const mxwfshopItemSkin = skin(
  { width: 173, height: 208 },
  {
    _all: group(
      { width: 146, height: 208 },
      {
        _plate: image(Pic.ROW, { width: 146, height: 208 }),
        $_icon: itemIcon({ x: 28, y: 12, width: 90, minCount: 0 }),
        $_name: label({ ...onLight, x: 4, y: 114, width: 138, size: 19, textAlign: 'center' }),
        $_flag: image('mxwf_flag_png', { x: -4, y: -4, width: 62, height: 30 }),
        $_flagText: label({ ...white, x: -4, y: 0, width: 62, size: 18, textAlign: 'center' }),
        $_buy: image(Pic.BUTTON, { x: 8, y: 148, width: 130, height: 48, ...touch }),
        $_money: image('', { x: 30, y: 155, width: 32, height: 32 }),
        $_price: label({ ...white, x: 66, y: 160, size: 22 }),
        $_soldOut: image(Pic.SOLD_OUT, { x: 14, y: 136 }),
      },
    ),
  },
);

// Task and result of a mission

export const mxwf03Skin = skin(
  { width: 600, height: 340 },
  {
    _frame: frame,
    $_tag: label({ ...title, word: 'maoXianIV85' }),
    _map: image('mxwf_notice_png', { x: 40, y: 92, width: 132, height: 132 }),
    $_text: label({
      ...light,
      x: 190,
      y: 96,
      width: 370,
      height: 124,
      size: 24,
      verticalAlign: 'middle',
      lineSpacing: 8,
    }),
    $_ok: wordButton('label_btn_ok_png', { horizontalCenter: 0, bottom: 36 }),
  },
);

/**
 * Captions of the result window share one column. Their rows are 54 pixels apart, from 188 to 350.
 */
const tag = { ...dark, x: 78 };
/**
 * Values have no common x: they begin at 228, 336 or 496, depending on what stands before them in
 * the row.
 */
const value = { ...dark, bold: true };
/** The result of a mission is in the upper part, the rewards are in the lower part. */
export const mxwf019Skin = skin(
  { width: 720, height: 790 },
  {
    _frame: image(Pic.DIALOG, { x: 32, y: 90, width: 656, height: 700 }),
    _ribbon: image(Pic.RIBBON, { x: 120, y: 34, width: 480, height: 118 }),
    $_tar: label({ ...yellow, x: 120, y: 66, width: 480, size: 36, textAlign: 'center' }),
    _back: image(Pic.ROW, { x: 60, y: 160, width: 600, height: 240 }),
    $_tag1Txt: label({ ...tag, y: 188 }),
    _track: image(Pic.TRACK, { x: 228, y: 190, width: 250, height: 18 }),
    $_bar: image(Pic.BAR, { x: 228, y: 192, width: 250, height: 14 }),
    $_proLb: label({ ...value, x: 496, y: 188 }),
    $_tag2Txt: label({ ...tag, y: 242 }),
    $_leftLb: label({ ...value, x: 228, y: 242 }),
    $_tag3Txt: label({ ...tag, y: 296 }),
    $_cardLabel1: label({ ...dark, x: 228, y: 296 }),
    $_battleLb: label({ ...value, x: 336, y: 296 }),
    $_tag4Txt: label({ ...tag, y: 350 }),
    $_expLb: label({ ...dark, x: 496, y: 350 }),
    _shade: image(Pic.INSET, { x: 60, y: 416, width: 600, height: 300 }),
    $_tag5Txt: label({ ...yellow, x: 60, y: 428, width: 600, size: 22, textAlign: 'center' }),
    $_scroller: scrollerTT({ x: 79, y: 466, width: 570, height: 230 }),
    $_effects: group({ width: 720, height: 790, touchChildren: false }),
    _hint: label({ ...white, x: 60, y: 740, width: 600, size: 20, textAlign: 'center', text: '点击空白处关闭' }),
  },
);

// List of heroes that friends and guild members lend. It is always empty, because the server never sends such heroes

export const mxwfHelpSkin = skin(
  { width: 720, height: 943 },
  { $_scroller: scrollerTT({ x: 59, y: 108, width: 602, height: 800 }) },
);
/**
 * Size of one hero slot, kept apart from the row that would hold it.
 */
const help = { width: 98, height: 103 };
/**
 * The plate is 8 pixels lower in height than the row, which leaves a gap between rows.
 */
export const mxwfHelpItemSkin = skin(
  { width: 602, height: 151 },
  {
    _all: group({ width: 602, height: 151 }, { _plate: image(Pic.ROW, { width: 602, height: 143 }) }),
  },
);
/**
 * The slot picture fills the whole size, and the plus picture lies centred on it.
 */
export const mxwfHelpHeroSkin = skin(help, { _place: image(Pic.SLOT, { ...fill }), _add: image(Pic.ADD, centre) });

/** Picture with the rules of a mission type. */
export const mxwfTechSkin = skin(
  { width: 640, height: 900 },
  { $_picture: remote({ x: 320, y: 450, isCentred: true }) },
);
