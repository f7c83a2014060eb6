import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';

/** `ActivityCenterView` adapts the heights to the number of rows. */
export const ActivityCenterViewSkin = skin(
  { width: 440, height: 220 },
  {
    $_back: image(Pic.DIALOG, { width: 440, height: 172, touchEnabled: true }),
    $_scroller: scrollerTT({ x: 17, y: 24, width: 406, height: 120 }),
    $_tips: image('label_activity_center_tips_png', { horizontalCenter: 0 }),
  },
);

export const ActivityCenterItemSkin = skin(
  { width: 406, height: 120 },
  {
    _backs: group({}, { _back: image('comS9_bg_3_png', { width: 406, height: 114 }) }),
    _icons: group(
      {},
      {
        $_iconGroup: group(
          { x: 12, width: 76, height: 76 },
          { _iconBack: image('main_iconBack_png'), $_icon: image('') },
        ),
        $_gains: gainRow({ x: 104, y: 18, width: 156, iconWidth: 74, gap: 8, minCount: 2 }),
        $_go: image(Pic.BUTTON, { x: 272, y: 50, width: 124, height: 48, touchEnabled: true }),
      },
    ),
    _texts: group(
      {},
      {
        $_time: group(
          { x: 4, y: 84, width: 94, height: 24 },
          { _timeBack: image('comS9_bg_liang_png', fill), $_timeTxt: label({ ...centre, size: 18, bold: true }) },
        ),
        $_open: image('label_activity_center_open_png', { x: 284, y: 14 }),
        $_goLabel: image('label_activity_center_go_png', { x: 284, y: 58 }),
        $_condition: label({
          x: 272,
          y: 36,
          width: 128,
          height: 44,
          textAlign: 'center',
          verticalAlign: 'middle',
          size: 20,
          textColor: GameColor.$_DARK,
        }),
      },
    ),
  },
);
