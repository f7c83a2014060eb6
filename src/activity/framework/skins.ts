import { group, image, rect, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { touch } from '../../framework/ui/widgets/looks/styles';
import { redDot } from '../../home/red/redDot';

const arrow = { y: 140, width: 44, height: 41 };

/** The strip of a hub, below the currency bar. */
export const QiandaoPanelListSkin = skin(
  { width: 720, height: 252 },
  {
    // `YongzhePanel` scales this strip down on wide screens. The background must still reach both edges.
    $__commLayer: group({}, { _back: image(Pic.TOP_BAR, { x: -80, width: 880, height: 252 }) }),
    $__scroller: scrollerTT({ x: 22, y: 64, width: 676, height: 185, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $__arrowL: image(Pic.ARROW, { left: -8, scaleX: -1, ...arrow }),
    $__arrowR: image(Pic.ARROW, { right: -8, ...arrow }),
  },
);

export const QiandaoTopItemSkin = skin(
  { width: 135, height: 185 },
  {
    _backs: group(
      {},
      {
        $_area: rect({ width: 135, height: 185, alpha: 0, ...touch }),
        $_back: image(Pic.SLOT, { x: 19, y: 22, width: 97, height: 100 }),
      },
    ),
    _icons: group(
      {},
      {
        $_icon: image('', { x: 22, y: 26, width: 91, height: 91 }),
        $_select: image(Pic.CHOSEN, { x: 10, y: 12, width: 114, height: 119 }),
      },
    ),
    _labels: group({}, { $_label: image('', { y: 138 }) }),
    _marks: group(
      {},
      {
        $_tuijian: image('comN1_tuijian_png', { x: 12, y: 12, visible: false }),
        $_red: redDot(0, { x: 94, y: 12 }),
      },
    ),
  },
);
