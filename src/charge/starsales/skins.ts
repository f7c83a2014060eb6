import { digits, effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';

const button = { width: 232, height: 70 };
const line = { width: 640, x: 40, textAlign: 'center', ...outlined } as const;

export const LimitedBuySkin = skin(
  { width: 720, height: 960 },
  {
    $_backGroup: group({}, { $_ground: remote({ x: 38, y: -46 }) }),
    _light: effect('limitedbuy_light', { x: 360, y: 500, touchChildren: false }),
    $_roleGroup: group({}, { $_girl: remote({ x: 145, y: 12 }) }),
    _role: effect('limitedbuy_role', { x: 360, y: 410, touchChildren: false }),
    $_group: group(
      { width: 720, height: 960 },
      {
        $_descImg: image('', { horizontalCenter: 0, y: 392 }),
        $_discount: image('', { x: 500, y: 60 }),
        $_descLabel: label({ ...line, y: 484, size: 24, textColor: 0xfff4d8 }),
        $_timeTxt: label({ ...line, y: 524, size: 22, textColor: GameColor.$_YELLOW_3 }),
        $_gains: gainRow({ x: 43, y: 565, width: 640, align: 'center', gap: 24 }),
        $_btnBack: image(Pic.LARGE_BUTTON, { x: 244, y: 700, ...button, ...touch }),
        $_price: digits(NumImageConfig.$_TYPE_PRICE_SMALL, { x: 320, y: 716 }),
        $_limit: label({ ...line, y: 778, size: 21, textColor: 0xfff4d8 }),
        $_scroller: scrollerTT({ y: 816, height: 238, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
        $_close: image(Pic.CLOSE, { x: 626, y: -30, ...touch }),
      },
    ),
  },
);

export const LimitedBuyItemSkin = skin(
  { width: 120, height: 238 },
  {
    _icons: group(
      {},
      {
        $_slot: image(Pic.SLOT, { x: 11, y: 8, ...touch }),
        $_icon: image('', { x: 16, y: 13, width: 88, height: 92 }),
        $_chosen: image(Pic.CHOSEN, { x: 6, y: 3, width: 108, height: 112, visible: false }),
      },
    ),
    _lights: group({}, { $_sparkle: effect('', { x: 57, y: 60, touchChildren: false }) }),
    _texts: group(
      {},
      { $_title: label({ x: 0, y: 118, width: 120, textAlign: 'center', size: 20, textColor: 0xfff4d8, ...outlined }) },
    ),
  },
);
