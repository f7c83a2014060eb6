import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, closeButton } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';

export const zsvip1Skin = skin(
  { width: 660, height: 760 },
  {
    _back: image(Pic.DIALOG, { width: 660, height: 760 }),
    _title: image('label_zsvip_title_png', { horizontalCenter: 0, y: 18 }),
    $_img: image('', { x: 24, y: 82 }),
    $_desc: label({ x: 50, y: 370, width: 560, size: 22, lineSpacing: 8, textColor: GameColor.$_DEF }),
    _contactBack: image(Pic.INSET, { x: 40, y: 458, width: 580, height: 62 }),
    $_contact: label({ x: 64, y: 474, width: 360, ...buttonTextStyle }),
    $_copy: wordButton('label_btn_zsvip_copy_png', { x: 456, y: 464, width: 150, height: 50 }),
    _giftTitle: image(Pic.CAPTION, { x: 160, y: 538, width: 340, height: 38 }),
    _giftWord: image('label_zsvip_gift_png', { horizontalCenter: 0, y: 536 }),
    $_scroller: scrollerTT(
      { x: 22, y: 586, width: 616, height: 140, scrollPolicyH: 'on', scrollPolicyV: 'off' },
      { $_gifts: group({ height: 140 }) },
    ),
    $_close: closeButton,
  },
);
