import { priceButton } from '../../../charge/purchase/priceButton';
import { remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { centre, fill, outlined, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../../items/icons/itemIcon';

const centred = { x: 446, y: 460, isCentred: true };
const arrow = { y: 92, width: 34, height: 44, ...touch };
const button = { x: 246, y: 812, width: 227, height: 68 };

export const xflb1Skin = skin(
  { width: 720, height: 892 },
  {
    $_ground: remote({ x: 10, y: 2 }),
    $_layerGroup: group(
      { touchChildren: false },
      {
        $_circle3: remote(centred),
        $_circle2: remote(centred),
        $_circle1: remote(centred),
        $_person: remote({ x: -44, y: 266 }),
      },
    ),
    $_itemlayer: group({ touchChildren: false }, { $_middle: remote(centred) }),
    _strip: image(Pic.SHADE, { x: 14, y: 8, width: 692, height: 216 }),
    $_actscroller: scrollerTT({ x: 40, y: 12, width: 640, height: 208, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_arrowL: image(Pic.ARROW, { x: 4, scaleX: -1, anchorX: 34, ...arrow }),
    $_arrowR: image(Pic.ARROW, { x: 682, ...arrow }),
    $_title: image('', { x: 266, y: 238, width: 360, height: 72 }),
    $_tehuiImage: image('xflb_tehui_png', { x: 586, y: 316 }),
    $_timetext: timeLabel('activityIV12', {
      x: 60,
      y: 632,
      width: 600,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    _rewards: image(Pic.INSET, { x: 40, y: 668, width: 640, height: 132 }),
    $_itemscroller: gainRow({ x: 50, y: 682, width: 620, gap: 12, effectX: 50 }),
    $_buy: priceButton({ ...button, word: 'label_btn2_goumai_png' }),
    $_bought: wordButton('label_btn_yigoumai_png', { ...button, back: Pic.LARGE_BUTTON_GREY }),
  },
);

export const xflbItemSkin = skin(
  { width: 160, height: 208 },
  {
    _backs: group(
      {},
      {
        $_uiLayer: group({ x: 6, y: 4, width: 148, height: 200, ...touch }, { _plate: image(Pic.ROW, fill) }),
        _icon: group({ x: 20, y: 46, width: 120, height: 116 }, { $_actImage: image('', centre) }),
        $_xuanzhong: image(Pic.CHOSEN, { x: 2, y: 0, width: 156, height: 208 }),
      },
    ),
    _texts: group(
      {},
      {
        $_title: label({
          x: 10,
          y: 18,
          width: 140,
          size: 21,
          bold: true,
          textAlign: 'center',
          textColor: GameColor.$_DARK,
        }),
        $_limitcount: label({ x: 10, y: 168, width: 140, size: 19, textAlign: 'center', textColor: GameColor.$_DARK }),
      },
    ),
  },
);
