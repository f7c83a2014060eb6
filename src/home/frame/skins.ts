import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre } from '../../framework/ui/widgets/looks/styles';

const arrow = { width: 32, height: 40, y: 35 };

export const DownCenterHomeSkin = skin(
  { width: 340, height: 110 },
  {
    $_scroller: scrollerTT({ width: 244, height: 110, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_leftArrow: image(Pic.ARROW, { ...arrow, scaleX: -1 }),
    $_rightArrow: image(Pic.ARROW, arrow),
  },
);

export const DownCenterHomeItemSkin = skin(
  { width: 122, height: 110 },
  {
    _icon: group({ width: 122, height: 110 }, { $_iconImg: image('', { horizontalCenter: 0, y: 4 }) }),
    _time: group(
      { width: 122, height: 110 },
      {
        _place: group(
          { x: 6, y: 84, width: 110, height: 24 },
          {
            $_txtBack: image('comS9_bg_line3_png', { left: 0, right: 0, top: 0, bottom: 0 }),
            $_cdTxt: label({ ...centre, size: 18, stroke: 2 }),
          },
        ),
      },
    ),
  },
);
