import { group, image, label, rect, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, outlined, redMark, title, touch, wideCloseButton } from '../../../framework/ui/widgets/looks/styles';
import { emptyNotice } from '../../../framework/ui/widgets/parts/emptyNotice';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../../items/icons/itemIcon';
import { power, powerParts } from '../../../login/portrait/player';

const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const dark = { size: 24, bold: true, textColor: GameColor.$_DARK };
const middle = { textAlign: 'center' } as const;

/**
 * Vertical position and size of the tab images. `$_tabImg1` is the background of the selected tab, and `$_tabImg2` that
 * of the other tab. The view moves both images when the player selects a tab.
 */
const tab = { y: 80, width: 189, height: 54 };
const word = { ...outlined, y: 95, width: 170, size: 24, stroke: 0, ...middle };
const hero = { x: 58, y: 722 };
const gain = { y: 735 };
const list = { x: 40, y: 146, width: 640, height: 520 };
const smallPower = powerParts(30, -2, 22);

export const NShilianFriendViewSkin = skin(
  { width: 720, height: 920 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '援助英雄' }),
    $_tabImg01: rect({ x: 181, y: 80, width: 179, height: 54, alpha: 0, ...touch }),
    $_tabImg02: rect({ x: 360, y: 80, width: 179, height: 54, alpha: 0, ...touch }),
    $_tabImg2: image('', { ...tab, x: 351 }),
    $_tabImg1: image('', { ...tab, x: 181 }),
    $_leftTabTxt: label({ word: 'nShilianIV31', ...word, x: 181 }),
    $_rightTabTxt: label({ word: 'nShilianIV32', ...word, x: 370 }),
    $_helpOtherRed: redMark(520, 74),
    $_friendIcon: wordButton('好友', { x: 566, y: 82, width: 116, height: 50, back: Pic.BUTTON_BLUE }),
    $_scroller: scrollerTT(list),
    $_noOffers: emptyNotice({ text: '还没有好友派遣英雄，多添加一些好友吧', ...list, visible: false }),

    // Borrowed hero
    $_downBg: image(Pic.ROW, { x: 40, y: 712, width: 640, height: 146 }),
    $_downTagBg: image(Pic.BAND, { x: 40, y: 672, width: 640, height: 36 }),
    $_downTagTxt: label({ ...yellow, y: 678, width: 720, ...middle }),
    $_iconPosBg: image(Pic.SLOT, { ...hero, width: 112, height: 117 }),
    $_hero: itemIcon({ x: hero.x + 7, y: hero.y + 7 }),
    $_campImg: image('', { x: 188, y: 736, width: 36, height: 36 }),
    $_playerName: label({ ...dark, x: 232, y: 740, width: 270 }),
    $_playerName0: label({ ...dark, x: 190, y: 780, size: 20 }),
    $_fightImg: power({ x: 188, y: 817 }, smallPower),
    $_noneHelpTxt: label({ ...dark, size: 22, x: 182, y: 756, width: 478, lineSpacing: 10, ...middle }),
    $_return: wordButton('label_btn_guihuan_png', { x: 518, y: 758 }),

    // Rewards for lending
    $_downBg0: image(Pic.ROW, { x: 40, y: 680, width: 640, height: 204 }),
    $_downBg1: image(Pic.BAND, { x: 110, y: 690, width: 250, height: 36 }),
    $_downBg2: image(Pic.BAND, { x: 365, y: 690, width: 250, height: 36 }),
    $_downBgTxt1: label({ word: 'nShilianIV72', ...yellow, x: 110, y: 697, width: 250, size: 22, ...middle }),
    $_downBgTxt2: label({ word: 'nShilianIV73', ...yellow, x: 365, y: 697, width: 250, size: 22, ...middle }),
    $_paiDiamond: itemIcon({ x: 185, ...gain, minCount: 0 }),
    $_zhiDiamond: itemIcon({ x: 440, ...gain, minCount: 0 }),
    $_closeImg: wideCloseButton,
  },
);

export const NShilianFriendItemSkin = skin(
  { width: 640, height: 138 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 640, height: 134 }),
        $_iconPosBg: image(Pic.SLOT, { x: 14, y: 8, width: 112, height: 117 }),
      },
    ),
    _icons: group({}, { $_hero: itemIcon({ x: 21, y: 15 }) }),
    _texts: group(
      {},
      {
        $_campImg: image('', { x: 144, y: 24, width: 36, height: 36 }),
        $_playerName: label({ ...dark, x: 188, y: 30, width: 290 }),
        $_fightImg: power({ x: 146, y: 83 }, smallPower),
        $_helpOtherTxt: label({ ...dark, x: 470, y: 56, width: 156, size: 22, ...middle }),
        $_powerTxt: label({
          word: 'nShilianIV71',
          ...dark,
          x: 470,
          y: 44,
          width: 156,
          size: 20,
          lineSpacing: 4,
          textColor: 0xb02a1c,
          ...middle,
        }),
      },
    ),
    _buttons: group({}, { $_choose: wordButton('', { x: 478, y: 40, width: 138, height: 56 }) }),
  },
);
