import { group, image, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { moneyButton } from '../purchase/buyButton';

export const mrlbSkin = skin(
  { width: 720, height: 892 },
  {
    _banner: image('mrlb_banner_png', { x: 10, y: 2 }),
    $_free: image('mrlb_free_png', { x: 362, y: 14, ...touch }),
    $_red: redMark(478, 16),
    $_got: image(Pic.CLAIMED, { x: 378, y: 50 }),
    $_scroller: scrollerTT({ x: 34, y: 182, width: 651, height: 704 }),
  },
);

export const mrlbItemSkin = skin(
  { width: 651, height: 230 },
  {
    _backs: group(
      {},
      {
        $_back: image('', { width: 651, height: 222 }),
        $_gift: image('', { x: 14, y: 4 }),
        $_discount: image('', { x: 100, y: 22 }),
        $_worth: image('', { x: 262, y: 22 }),
      },
    ),
    _gains: group({}, { $_gains: gainRow({ x: 37, y: 98, width: 408, iconWidth: 78, gap: 24 }) }),
    _buttons: group({}, { $_buy: moneyButton({ x: 484, y: 118 }), $_limit: image('', { x: 474, y: 178 }) }),
  },
);
