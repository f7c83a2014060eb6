import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { raceButton } from '../../activity/goalrace/raceButton';
import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle } from '../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../items/icons/itemIcon';

const text = { size: 22, textColor: GameColor.$_DEF, textAlign: 'center' } as const;

/** A figure and a cloud with a text, above the list of possible items. */
export const quickFightSkin = skin(
  { width: 720, height: 800 },
  {
    _frame: image(Pic.PAGE, { x: 30, y: 230, width: 660, height: 560 }),
    $_figureLayer: group({}, { $_figure: remote({ x: 50 }) }),
    $_cloudLayer: group({}, { $_cloud: remote({ x: 290, y: 22, scaleX: 1.1, scaleY: 1.1 }) }),
    $_tag: label({ x: 322, y: 84, width: 320, size: 26, bold: true, textAlign: 'center', textColor: GameColor.$_DARK }),
    _gains: label({ x: 60, y: 254, size: 24, bold: true, textColor: GameColor.$_YELLOW, text: '可获得' }),
    $_privilege: label({ ...text, x: 330, y: 252, width: 320, textColor: GameColor.$_GREEN3 }),
    $_privilegeEff: effect('kszd_qwjh', { x: 490, y: 255 }),
    $_privilegeHit: group({ x: 390, y: 232, width: 200, height: 46 }),
    $_privilegeCounts: label({ ...text, size: 20, x: 60, y: 302, width: 600 }),
    $_itemGroup: group(
      {},
      {
        _plate: image(Pic.INSET, { x: 112, y: 332, width: 496, height: 272 }),
        $_scroller: scrollerTT({ x: 127, y: 342, width: 473, height: 257 }),
      },
    ),
    $_btnGroup: group(
      {},
      {
        $_btnBack: image(Pic.LARGE_BUTTON, { x: 247, y: 614 }),
        $_costIcon: image('', { x: 269, y: 617, width: 34, height: 34 }),
        $_costLabel: label({ ...buttonTextStyle, size: 20, x: 256, y: 649, width: 60, textAlign: 'center' }),
        $_btnLabel: image('label_btn_kszd_png', { x: 289, y: 628 }),
      },
    ),
    $_out: label({ ...text, size: 24, x: 110, y: 634, width: 500, textColor: GameColor.$_YELLOW }),
    $_count: label({ ...text, x: 110, y: 700, width: 500 }),
    $_eventImg: image('kszd_huodong_png', { x: 486, y: 622 }),
    $_rankImg: raceButton(QuanMingConst.$_QUANMING_CROSS_ZUOZHAN, 12_506, 'zuozhan_chongbang_eff', {
      x: 36,
      y: 640,
      picture: 'kszd_chongbang_png',
    }),
    $_close: image(Pic.CLOSE, { x: 647, y: 27, width: 65, height: 65 }),
    $_guideGroup: group({ touchEnabled: false }, { $_guideArea: group({}) }),
  },
);

/** Icon of an item. The outermost group is moved to a layer that all icons of the list share: see `ScrollerItem2`. */
export const QuickFightItemSkin = skin(
  { width: 118, height: 102 },
  { _icons: group({}, { $_icon: itemIcon({ x: 11, width: 96, height: 101 }) }) },
);
