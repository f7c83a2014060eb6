/*
 * Lays out the page of login gifts, a banner above a scrolling list, and one row of that list.
 * `ShiwanYuanbaoView` and `ShiwanYuanbaoItem` fill the parts by their keys.
 */
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { gainRow } from '../../../items/icons/itemIcon';
import { claim } from '../../../tasks/claim';

export const SwzsSkin = skin(
  { width: 720, height: 892 },
  {
    _banner: image('swzs_banner_png', { x: 10, y: 2 }),
    $_scroller: scrollerTT({ x: 10, y: 186, width: 701, height: 700 }),
  },
);

/**
 * The row is as wide as the scroller, 701. Its back is 169 high in a row of 175, which leaves a
 * gap of 6 between rows. Four rows fit into the 700 of the scroller.
 */
export const SwzsItemSkin = skin(
  { width: 701, height: 175 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 700, height: 169 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 28, y: 54, width: 460 }) }),
    _texts: group(
      {},
      {
        $_requireLabel: label({ x: 28, y: 16, size: 24, bold: true, textColor: GameColor.$_DARK }),
        $_proLabel: label({ x: 520, y: 46, width: 146, textAlign: 'center', size: 22, textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group({}, { $_claim: claim({ x: 520, y: 82, openLabel: 'label_btn_wwc_png' }) }),
  },
);
