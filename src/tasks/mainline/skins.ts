import { effect } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle } from '../../framework/ui/widgets/looks/styles';
import { BaseDiamond } from '../../items/icons/BaseDiamond';
import { itemIcon } from '../../items/icons/itemIcon';

/** The main-line task, with its reward at the left. */
export const MainlineTaskSkin = skin(
  { width: 330, height: 104 },
  {
    $_back: image('comN3_back_1_png', { x: 330, width: 330, height: 104, scaleX: -1, touchEnabled: true }),
    $_icon: itemIcon({ x: 12, y: 11, width: 0.8 * BaseDiamond.W, minCount: 0 }),
    $_text: label({
      x: 102,
      y: 8,
      width: 222,
      height: 54,
      verticalAlign: 'middle' as const,
      size: 22,
      textColor: GameColor.$_YELLOW,
    }),
    $_bar: group(
      { x: 102, y: 66, width: 202, height: 24 },
      {
        _track: image(Pic.TRACK, { width: 202, height: 24 }),
        $_progress: image(Pic.BAR, { x: 3, y: 3, width: 196, height: 18 }),
      },
    ),
    $_count: label({ x: 102, y: 65, width: 202, textAlign: 'center', ...buttonTextStyle, size: 22 }),
    $_gainEffect: effect('', { x: 51, y: 52, scaleX: 0.8, scaleY: 0.8 }),
    $_frame: effect('mainline_get_eff', { x: 165, y: 52, visible: false }),
    $_pointer: group({ x: 165, y: 52, visible: false }),
  },
);
