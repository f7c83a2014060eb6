import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, closeButton, fill, outlined, title } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';
import { priceButton } from '../purchase/priceButton';

// Growth fund

export const CzjjSkin = skin(
  { width: 720, height: 892 },
  {
    _banner: image('czjj_banner_png', { x: 10, y: 2 }),
    $_buy: priceButton({ x: 126, y: 164, word: 'label_czjj_buy_png' }),
    $_yijihuo: image('czjj_active_png', { x: 182, y: 162 }),
    $_scroller: scrollerTT({ x: 14, y: 268, width: 693, height: 618 }),
  },
);

const amount = { size: 26, bold: true, textColor: GameColor.$_DARK };
const icon = { y: 27, width: 42, height: 42 };
export const CzjjItemSkin = skin(
  { width: 693, height: 100 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 693, height: 95 }),
        $_icon1: remote({ x: 220, ...icon }),
        $_icon2: remote({ x: 372, ...icon }),
      },
    ),
    _texts: group(
      {},
      {
        $_level: label({ x: 28, y: 34, size: 24, bold: true, textColor: GameColor.$_DARK }),
        $_count1: label({ x: 268, y: 34, ...amount }),
        $_count2: label({ x: 420, y: 34, ...amount }),
      },
    ),
    _buttons: group({}, { $_claim: claim({ x: 530, y: 22, openLabel: 'label_btn_weidacheng_png' }) }),
  },
);

// VIP funds

export const zxjjSkin = skin(
  { width: 720, height: 892 },
  {
    $_banner: image('', { x: 10, y: 2 }),
    $_desc: label({
      x: 54,
      y: 186,
      width: 380,
      size: 24,
      lineSpacing: 10,
      textColor: 0xfff4d8,
      ...outlined,
    }),
    _page: image(Pic.PAGE, { x: 10, y: 408, width: 700, height: 470 }),
    $_day: label({
      x: 0,
      y: 434,
      width: 720,
      size: 24,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW,
      bold: true,
    }),
    $_cells: group({ x: 62, y: 486 }),
    $_preview: wordButton('label_btn_jlyl_png', {
      x: 262,
      y: 664,
      width: 196,
      height: 62,
      back: Pic.LARGE_BUTTON_BLUE,
    }),
    $_buyLight: effect('btn_effct_big', { x: 367, y: 810, touchChildren: false }),
    $_buy: priceButton({ x: 246, y: 770, word: 'label_czjj_buy_png' }),
    $_claim: claim(
      { x: 262, y: 772, readyLabel: 'label_btn_lqjl_png' },
      {
        _claimBack: image('', { width: 196, height: 62 }),
        _claimLabel: image('', centre),
        _claimLight: effect('btn_light', { scaleX: 1.35, scaleY: 1.25 }),
        _claimGot: image(Pic.CLAIMED, centre),
      },
    ),
  },
);

/** Lists the rewards of all days. */
export const zxjj1Skin = skin(
  { width: 680, height: 1000 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '奖励预览' }),
    $_scroller: scrollerTT({ x: 42, y: 86, width: 610, height: 880 }),
    $_back: closeButton,
  },
);

export const zxjj2Skin = skin(
  { width: 122, height: 144 },
  {
    _icons: group({}, { $_icon: itemIcon({ x: 5, y: 3, minCount: 0 }) }),
    _marks: group({}, { $_light: effect('', { x: 54, y: 54 }), $_tick: image(Pic.TICK, { x: 31, y: 31 }) }),
    _texts: group(
      {},
      { $_day: label({ x: 0, y: 112, width: 108, size: 20, textAlign: 'center', textColor: GameColor.$_DEF }) },
    ),
  },
);
