import { priceButton } from '../../../charge/purchase/priceButton';
import { figure, remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { centre, outlined, touch } from '../../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../../items/icons/itemIcon';

export const szlb1Skin = skin(
  { width: 720, height: 892 },
  {
    $_bgLayer: group({ touchChildren: false }, { $_base: remote({ x: 10 }) }),
    $_hero: figure({ x: 360, y: 486 }),
    $_touchlayer: group({ x: 200, y: 110, width: 320, height: 390, ...touch }),
    $_title: remote({ x: 110, y: 14 }),
    _tag: group(
      { x: 534, y: 116, width: 150, height: 44, touchChildren: false },
      {
        _tagBack: image(Pic.SHADE, { width: 150, height: 44 }),
        $_tagTxt: label({ word: 'szlbIV7', ...centre, size: 22, textColor: 0xfff4d8, ...outlined }),
      },
    ),
    $_shuxing: scrollerTT({ x: 50, y: 560, width: 620, height: 52, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_timetext: timeLabel('activityIV12', {
      x: 60,
      y: 626,
      width: 600,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    _rewards: image(Pic.INSET, { x: 40, y: 662, width: 640, height: 136 }),
    $_gains: gainRow({ x: 52, y: 678, width: 616, gap: 24 }),
    $_buyImage: priceButton({ x: 246, y: 816 }),
  },
);

export const szlbsxItemSkin = skin(
  { width: 155, height: 48 },
  {
    _parts: group(
      {},
      {
        $_shuxing: image('', { x: 2, y: 3, width: 42, height: 42 }),
        $_shuxingtext: label({ x: 48, y: 13, width: 106, size: 21, textColor: 0xfff4d8, ...outlined }),
      },
    ),
  },
);
