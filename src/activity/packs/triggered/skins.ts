import { buyButton } from '../../../charge/purchase/buyButton';
import { digits } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { BaseDiamond } from '../../../items/icons/BaseDiamond';
import { gainRow } from '../../../items/icons/itemIcon';

export const ActivateShopSkin = skin(
  { width: 680, height: 800 },
  {
    $_back: image(Pic.DIALOG, { y: 200, width: 680, height: 581, ...touch }),
    $_backRes: image('', { width: 680, height: 247, touchEnabled: true }),
    $_scroller: scrollerTT({ x: 32, y: 252, width: 616, height: 469 }),
    $_more: group(
      { x: 32, y: 420, width: 616, height: 120, touchChildren: false },
      {
        _gift: image('trishop_more_png', { horizontalCenter: 0 }),
        _soon: label({
          y: 92,
          width: 616,
          size: 21,
          textAlign: 'center',
          textColor: GameColor.$_DEF,
          text: '冒险途中，还会遇到更多惊喜礼包',
        }),
      },
    ),
    $_closeBtn: image(Pic.CLOSE, { x: 626, y: 8, ...touch }),
  },
);

export const ActivateShopItemSkin = skin(
  { width: 616, height: 151 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 616, height: 147 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 18, y: 35, width: 400, iconWidth: 0.8 * BaseDiamond.W, gap: 12 }) }),
    _texts: group(
      {},
      {
        $_giftName: label({ x: 20, y: 8, size: 22, bold: true, textColor: GameColor.$_DARK }),
        $_discountBack: image('', { x: 452, y: 8 }),
        $_discount: image('', { x: 452, y: 8 }),
        $_leftTime: timeLabel('activityIV31', {
          over: 'activityIV31',
          x: 20,
          y: 120,
          size: 19,
          textColor: GameColor.$_DARK,
        }),
        $_leftCount: label({ x: 440, y: 112, width: 166, size: 19, textAlign: 'center', textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group(
      {},
      {
        $_buy: buyButton(
          { x: 450, y: 54 },
          {
            $_btnBack: image(Pic.BUTTON, { width: 146, height: 50 }),
            $_btnIcon: image('', { x: 16, y: 8, width: 32, height: 32 }),
            $_btnLabel: digits(NumImageConfig.$_TYPE_PRICE, { y: 11 }),
            $_yigoumai: image('trishop_yigoumai_png', { x: 14, y: -12 }),
          },
        ),
        $_redPoint: redMark(580, 44),
      },
    ),
  },
);
