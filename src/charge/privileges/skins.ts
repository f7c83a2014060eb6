import { effect } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { gainRow } from '../../items/icons/itemIcon';
import { buyButton } from '../purchase/buyButton';

export const TequanViewSkin = skin(
  { width: 720, height: 892 },
  { $_scroller: scrollerTT({ x: 22, y: 8, width: 676, height: 876 }) },
);

export const TequanItemSkin = skin(
  { width: 676, height: 190 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 676, height: 184 }),
        $_medal: image('', { x: 14, y: 26, width: 130, height: 130 }),
        $_title: image('', { x: 154, y: 10 }),
        $_per: image('', { x: 520, y: 10 }),
      },
    ),
    _texts: group({}, { $_desc: label({ x: 156, y: 50, width: 490, size: 20, textColor: GameColor.$_DARK }) }),
    _gains: group({}, { $_gains: gainRow({ x: 156, y: 92, width: 336, iconWidth: 80, gap: 35 }) }),
    _buttons: group(
      {},
      {
        $_buy: buyButton({ x: 512, y: 112, gap: 1 }),
        $_light: effect('btn_light', { x: 585, y: 137, touchChildren: false }),
        $_forever: image('gztq_forever_png', { x: 526, y: 96 }),
        $_time: label({
          x: 500,
          y: 124,
          width: 170,
          size: 22,
          textAlign: 'center',
          textColor: GameColor.$_GREEN,
          bold: true,
        }),
      },
    ),
  },
);
