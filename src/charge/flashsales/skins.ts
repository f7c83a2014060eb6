import { remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { moneyButton } from '../purchase/buyButton';

export const czqgSkin = skin(
  { width: 720, height: 892 },
  {
    $_back: image(Pic.INSET, { x: 10, y: 0, width: 700, height: 884 }),
    $_banner: remote({ x: 18, y: 3 }),
    $_time: timeLabel('activityIV12', {
      x: 30,
      y: 190,
      width: 660,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    $_scroller: scrollerTT({ x: 24, y: 228, width: 672, height: 644 }),
  },
);

export const czqgItemSkin = skin(
  { width: 671, height: 135 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 671, height: 131 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 30, y: 20, width: 428, gap: 9 }) }),
    _marks: group(
      {},
      {
        $_discountBg: image('', { x: 0, y: 0 }),
        $_discountRes: image('', { x: 0, y: 0 }),
        $_limit: label({ x: 500, y: 22, width: 170, textAlign: 'center', size: 21, textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group({}, { $_buy: moneyButton({ x: 512, y: 56 }) }),
  },
);
