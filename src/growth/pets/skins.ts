/*
 * Describes the layout of two pages and one list cell as data: the page with the pets, the page
 * with the idle income, and a cell with an item icon. Each skin maps part names to parts with
 * their position and look. The pet view reads its parts by these names, so a part must be renamed
 * in both places. Parts without a picture, text or x position get them from the view at run time.
 * Definitions that several parts share stand before the skin that uses them.
 */
import { figure, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined, redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../items/icons/itemIcon';

/**
 * Both pages have this size, and their parts are placed by hand. The lowest plate of the pet page
 * ends at 698 + 266 = 964, within the height of 994.
 */
const page = { width: 720, height: 994 };
/**
 * Labels spread this first and then set their own values, so a size or colour given after it wins.
 */
const bright = { ...outlined, textColor: 0xfff4d8, bold: false };
const dark = { textColor: GameColor.$_DARK };

// Pets

const plate = { width: 206, height: 140 };
/**
 * A card has no position here, because the carousel moves the five cards while the page is open.
 */
const card = { ...plate, ...touch };
/**
 * Back, selection mark and face have the same size and no offset, so they cover each other
 * exactly. One definition serves all five cards, and a change here affects each of them.
 */
const back = image('pet_card_back_png', plate);
/**
 * The view shows this mark only on the card in the middle.
 */
const choose = image('pet_card_choose_png', plate);
/**
 * The picture is set by `f_changeCardImg` whenever the pets are assigned to the cards again.
 */
const face = image('', plate);

/**
 * The x is missing because `f_drawBonuses` centres as many bonuses as the pet has. The group
 * around them sets only an x, so these y values count from the top of the page.
 */
const bonusBack = image(Pic.SHADE, { y: 646, width: 104, height: 40 });
/**
 * With a height of 38 inside a back of 40, the icon keeps a margin of 1 pixel above and below.
 */
const bonusIcon = image('', { y: 647, width: 38, height: 38 });
/**
 * The view puts the text 44 pixels right of the back's left edge, just past the icon, which ends
 * at 3 + 38 = 41.
 */
const bonusText = label({ ...bright, y: 656, size: 20, textColor: 0x8cf28c });

/** From top to bottom: the selected pet, a carousel with all pets, and the bonuses of the selected pet. */
export const PetDressViewSkin = skin(page, {
  $_backLayer: group({ y: 40 }, { $_back: remote({ x: 41, y: 57 }) }),
  $_figureLayer: group({ x: 32, y: 138 }, { $_figure: figure({ x: 328, y: 260 }) }),
  $_name: label({ ...outlined, x: 64, y: 116, size: 30, textColor: 0xffe08a }),
  $_time: label({ ...bright, x: 64, y: 156, size: 20 }),

  _window: rect({ x: 41, y: 430, width: 638, height: 146 }),
  $_touchGroup: group(
    { x: 82, y: 434, width: 556, height: 142, mask: '_window', ...touch },
    {
      $_gpTitle1: group(card, { _back1: back, $_choose1: choose, $_title1: face }),
      $_gpTitle2: group(card, { _back2: back, $_choose2: choose, $_title2: face }),
      $_gpTitle4: group(card, { _back4: back, $_choose4: choose, $_title4: face }),
      $_gpTitle5: group(card, { _back5: back, $_choose5: choose, $_title5: face }),
      $_gpTitle3: group(card, { _back3: back, $_choose3: choose, $_title3: face }),
    },
  ),
  $_toLeftBtn: image(Pic.ARROW, { x: 94, y: 480, width: 46, height: 46, scaleX: -1, ...touch }),
  $_toRightBtn: image(Pic.ARROW, { x: 626, y: 480, width: 46, height: 46, ...touch }),

  $_action: wordButton('', { x: 287, y: 584, width: 146, height: 50 }),
  $_addTime: wordButton('petDressIV12', { x: 470, y: 584, width: 146, height: 50, back: Pic.BUTTON_BLUE }),

  $_bonus: group(
    { x: 32 },
    {
      $_bonusBack1: bonusBack,
      $_bonusBack2: bonusBack,
      $_bonusBack3: bonusBack,
      $_bonusBack4: bonusBack,
      $_bonusBack5: bonusBack,
      $_bonusIcon1: bonusIcon,
      $_bonusIcon2: bonusIcon,
      $_bonusIcon3: bonusIcon,
      $_bonusIcon4: bonusIcon,
      $_bonusIcon5: bonusIcon,
      $_bonusTxt1: bonusText,
      $_bonusTxt2: bonusText,
      $_bonusTxt3: bonusText,
      $_bonusTxt4: bonusText,
      $_bonusTxt5: bonusText,
    },
  ),
  _plate: image(Pic.INSET, { x: 36, y: 698, width: 648, height: 266 }),
  $_hint: label({
    word: 'petDressIV5',
    x: 60,
    y: 712,
    width: 600,
    size: 20,
    textAlign: 'center',
    textColor: GameColor.$_YELLOW,
  }),
  $_attrs: group(
    { x: 32, y: 744 },
    {
      $_attrIcon1: image('', { x: 152, width: 34, height: 34 }),
      $_attrIcon2: image('', { x: 387, width: 34, height: 34 }),
      $_attrTxt1: label({ ...bright, y: 5, size: 22 }),
      $_attrTxt2: label({ ...bright, y: 5, size: 22 }),
    },
  ),
  $_skill: label({ ...bright, x: 66, y: 792, size: 22, textColor: 0xffe08a }),
  $_location: label({ ...bright, x: 360, y: 792, width: 294, size: 20, textAlign: 'right' }),
  $_skillTxt: label({ ...bright, x: 66, y: 826, width: 588, size: 20, lineSpacing: 6 }),
  _line: image(Pic.LINE, { x: 66, y: 896, width: 588 }),
  $_url: label({ ...bright, x: 60, y: 916, width: 600, size: 22, textAlign: 'center', ...touch }),
});

// Idle income

const value = { size: 22, textColor: 0xfff4d8 };
/**
 * The name becomes part of the picture's name: `exp` gives `comN1_money_exp_png`. The pet view
 * builds the pictures of its bonuses in the same way.
 */
const rate = (x: number, y: number, name: string) => image(`comN1_money_${name}_png`, { x, y, width: 36, height: 36 });
/**
 * Grid for the income rates. The columns are 210 pixels apart, and the rows 38, which leaves 2
 * pixels between icons of height 36. Labels start 44 pixels after the column, 8 beyond the icon.
 * Five rates fill the grid except its last cell, which holds the unit.
 */
const [LEFT, MIDDLE, RIGHT, ROW1, ROW2] = [62, 272, 482, 142, 180];

/**
 * The talk picture spans y 380 to 570 and so lies within the back of the item list, which spans
 * 224 to 574. Showing both at once makes them overlap.
 */
export const PetDressGuajiSkin = skin(page, {
  _plate: image(Pic.INSET, { x: 36, y: 98, width: 648, height: 122 }),
  $_timeTitle: label({ word: 'petDressIV7', x: 62, y: 108, size: 24, bold: true, textColor: GameColor.$_YELLOW }),
  $_time: label({ x: 190, y: 108, size: 24, bold: true, textColor: 0xffffff }),
  $_most: label({ x: 380, y: 110, width: 280, size: 20, textAlign: 'right', textColor: GameColor.$_DEF }),
  _icon1: rate(LEFT, ROW1, 'exp'),
  _icon2: rate(MIDDLE, ROW1, 'coin'),
  _icon3: rate(RIGHT, ROW1, 'qingbao'),
  _icon4: rate(LEFT, ROW2, 'reward_coin'),
  _icon5: rate(MIDDLE, ROW2, 'hero_exp'),
  $_exp: label({ ...value, x: LEFT + 44, y: ROW1 + 7 }),
  $_coin: label({ ...value, x: MIDDLE + 44, y: ROW1 + 7 }),
  $_qingbao: label({ ...value, x: RIGHT + 44, y: ROW1 + 7 }),
  $_reward: label({ ...value, x: LEFT + 44, y: ROW2 + 7 }),
  $_heroExp: label({ ...value, x: MIDDLE + 44, y: ROW2 + 7 }),
  _unit: label({
    x: RIGHT,
    y: ROW2 + 8,
    width: 178,
    size: 20,
    textAlign: 'right',
    textColor: GameColor.$_DEF,
    text: '每分钟收益',
  }),

  $_listBack: image(Pic.ROW, { x: 36, y: 224, width: 648, height: 350 }),
  $_listTitle: label({
    word: 'petDressIV10',
    ...dark,
    x: 60,
    y: 231,
    width: 600,
    size: 22,
    bold: true,
    textAlign: 'center',
  }),
  _list: group({ x: 40 }, { $_scroller: scrollerTT({ x: 48, y: 257, width: 543, height: 300 }) }),
  $_desc1: label({
    word: 'petDressIV3',
    x: 48,
    y: 606,
    width: 624,
    size: 20,
    textAlign: 'center',
    textColor: GameColor.$_DEF,
  }),
  $_desc2: label({ x: 48, y: 642, width: 624, size: 20, textAlign: 'center', textColor: GameColor.$_DEF }),
  $_petLine: label({ x: 48, y: 678, width: 624, size: 20, textAlign: 'center', textColor: GameColor.$_DEF }),

  $_ren: group({ x: -28, y: 345 }, { $_renImg: remote() }),
  $_talkBack: image('pet_talk_png', { x: 268, y: 380, width: 408, height: 190 }),
  $_talk: label({ ...dark, x: 310, y: 408, width: 336, size: 22, lineSpacing: 10 }),

  $_petLink: image('', { x: 110, y: 778, width: 500, height: 100, ...touch }),
  $_collect: wordButton('label_btn_lingqu_png', { x: 262, y: 900, width: 196, height: 60 }),
  $_red: redMark(440, 892),
});

/**
 * The cell is 47 pixels wider and higher than its icon, so icons keep a distance even if cells
 * touch.
 */
export const PetBagTipItemSkin = skin(
  { width: 145, height: 150 },
  { _icons: group({}, { $_icon: itemIcon({ width: 98, height: 103, minCount: 0 }) }) },
);
