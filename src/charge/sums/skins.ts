/*
 * Lays out the page of gifts for the total recharge and one row of its list. The view classes look
 * up the parts starting with `$_` by name to fill them.
 */
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';

/**
 * `$_back` starts without a picture because the view takes it from the first gift. The list ends
 * at 236 + 636 = 872, inside the frame, which ends at 884.
 */
export const LchlSkin = skin(
  { width: 720, height: 892 },
  {
    $_back: image('', { x: 10, y: 2 }),
    _frame: image(Pic.PAGE, { x: 10, y: 184, width: 700, height: 700 }),
    $_time: timeLabel('activityIV12', {
      x: 30,
      y: 198,
      width: 660,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    $_scroller: scrollerTT({ x: 28, y: 236, width: 665, height: 636 }),
  },
);

/**
 * The row is 5 pixels taller than its background, which leaves a gap below it.
 */
export const LchlItemSkin = skin(
  { width: 663, height: 175 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 663, height: 170 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 17, y: 57, width: 450, gap: 10 }) }),
    _texts: group(
      {},
      {
        $_des: label({ x: 22, y: 18, size: 24, bold: true, textColor: GameColor.$_DARK }),
        $_progress: label({ x: 476, y: 52, width: 176, textAlign: 'center', size: 21, textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group({}, { $_claim: claim({ x: 496, y: 86, canGo: true }) }),
  },
);
