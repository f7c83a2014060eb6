import { group, image, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { redMark, touch } from '../../framework/ui/widgets/looks/styles';

/** The row of icons at the top. The space below is for the screen of the selected offer. */
export const MrscPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    _panel: image(Pic.PAGE, { x: -6, y: 206, width: 732, height: 144 }),
    $_title: image('mrsc_title_png', { x: 24, y: 232 }),
    $_scroller: scrollerTT({ y: 218, height: 120, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_close: image(Pic.CLOSE, { x: 653, y: 150, ...touch }),
  },
);

export const MrscPanelItemSkin = skin(
  { width: 120, height: 120 },
  {
    _backs: group({}, { $_back: image(Pic.SLOT, { x: 11, y: 8, ...touch }) }),
    _icons: group({}, { $_icon: image('', { x: 16, y: 13, width: 88, height: 92 }) }),
    _marks: group({}, { $_select: image(Pic.CHOSEN, { x: 6, y: 3, width: 108, height: 112 }), $_red: redMark(90, 2) }),
  },
);
