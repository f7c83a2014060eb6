/*
 * Lays out the rotating packs screen as a fixed tree of named parts. Sources left empty here are
 * filled by `XjhlView.f_drawInfo` on each redraw, and the view reaches the parts by their `$_`
 * names, so both must change together.
 */
import { digits, effect, remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { outlined, touch } from '../../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../../items/icons/itemIcon';

/**
 * With x at 36 and 368, the buttons leave 36 free at each side of the 720 wide screen and 16
 * between them.
 */
const choice = { y: 520, width: 316, height: 112 };
const back = { width: 316, height: 112, ...touch };
/**
 * Half of 316 by 112, the middle of the button; change it together with that size.
 */
const light = { x: 158, y: 56, touchChildren: false };
const name = { horizontalCenter: 0, verticalCenter: 0 };

/**
 * `$_choices` holds nothing but the two buttons, because the view calls `addChild` on it to bring
 * the selected one to the front. Without this group, that would also lift the button above other
 * parts of the screen.
 */
export const xjhl1Skin = skin(
  { width: 720, height: 960 },
  {
    $_bg: remote({ x: 10 }),
    $_midtext: image('', { horizontalCenter: 0, y: 440 }),
    $_choices: group(
      {},
      {
        $_choice0: group(
          { x: 36, ...choice },
          { $_blackbg0: image('', back), $_eff0: effect('', light), $_text0: image('', name) },
        ),
        $_choice1: group(
          { x: 368, ...choice },
          { $_blackbg1: image('', back), $_eff1: effect('', light), $_text1: image('', name) },
        ),
      },
    ),
    $_gains: gainRow({ x: 40, y: 668, width: 640, gap: 24, align: 'center' }),
    $_timetext: timeLabel('activityIV12', {
      x: 40,
      y: 796,
      width: 640,
      size: 24,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    $_buybtn0: image(Pic.LARGE_BUTTON, { x: 246, y: 842, width: 227, height: 68, ...touch }),
    $_price: digits(NumImageConfig.$_TYPE_PRICE, { x: 360, y: 854, scaleX: 1.6, scaleY: 1.6, textAlign: 'center' }),
    $_buybtn2: image('xjhl_bought_png', { horizontalCenter: 0, y: 838 }),
    $_close: image(Pic.CLOSE, { x: 648, y: 14, ...touch }),
  },
);
