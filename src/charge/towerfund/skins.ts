/*
 * Lays out the tower fund page and one reward row of its list. The view fills the parts starting
 * with `$_` and switches some of them on or off, so their names must match its code.
 */
import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';
import { priceButton } from '../purchase/priceButton';

/**
 * `$_buy` with its light and `$_jihuoImage` share the space below the list, which ends at 244 +
 * 540 = 784. The view shows the button before the purchase and the image after it, so they may
 * overlap.
 */
export const towerfunViewjSkin = skin(
  { width: 720, height: 892 },
  {
    $_banner: remote({ x: 0, y: -20, touchEnabled: false }),
    $_scroller: scrollerTT({ x: 41, y: 244, width: 638, height: 540 }),
    $_buyLight: effect('btn_light', { x: 360, y: 835, scaleX: 1.7, scaleY: 1.6, touchChildren: false }),
    $_buy: priceButton({ x: 246, y: 801, word: 'label_czjj_buy_png' }),
    $_jihuoImage: image('czjj_active_png', { x: 300, y: 794 }),
  },
);

/**
 * The label is centred on the claim button: 18 + 110 + 18 = 146 across and 7 + 36 + 7 = 50 down.
 * Change the sizes together.
 */
export const towerfunItemSkin = skin(
  { width: 638, height: 176 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 638, height: 170 }) }),
    _texts: group(
      {},
      {
        $_desc: label({ x: 24, y: 14, size: 22, bold: true, textColor: GameColor.$_DARK }),
        $_progress: label({ x: 470, y: 46, width: 146, size: 20, textAlign: 'center', textColor: GameColor.$_GREEN }),
      },
    ),
    _gains: group({}, { $_gains: gainRow({ x: 24, y: 50, width: 420, gap: 9 }) }),
    _buttons: group(
      {},
      {
        $_claim: claim(
          { x: 470, y: 82, canGo: true, openLabel: 'label_btn_qianwan1_png' },
          {
            _claimBack: image('', { width: 146, height: 50 }),
            _claimLabel: image('', { x: 18, y: 7, width: 110, height: 36 }),
            _claimLight: effect('btn_light', { x: 77, y: 24 }),
            $_yilingqu: image(Pic.CLAIMED, { x: 14, y: -12 }),
          },
        ),
      },
    ),
  },
);
