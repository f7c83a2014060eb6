import { digits, effect, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill, outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';

/** The list of cards, below the selected one. */
export const zhoukaPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_window: group(
      {},
      {
        _panel: image(Pic.PAGE, { x: 12, y: 990, width: 696, height: 184 }),
        _caption: label({
          ...outlined,
          x: 0,
          y: 1010,
          width: 720,
          size: 26,
          textAlign: 'center',
          textColor: GameColor.$_YELLOW_3,
          text: '选择周卡',
        }),
        $_scroller: scrollerTT({ y: 1044, height: 120, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
        $_close: image(Pic.CLOSE, { x: 652, y: 984, ...touch }),
      },
    ),
  },
);

const button = { width: 196, height: 62 };
const description = { x: 350, width: 320, size: 24, textColor: 0xfff4d8, ...outlined };

export const zhouka1Skin = skin(
  { width: 720, height: 1280 },
  {
    $_ground: remote({ x: 0, y: 200, touchEnabled: false }),
    $_title: image('', { x: 190, y: 222 }),
    $_card: image('', { x: 44, y: 322 }),
    $_prize: image('', { x: 350, y: 318 }),
    $_hua0: label({ y: 402, ...description }),
    $_hua1: label({ y: 438, ...description }),
    $_hua2: label({ y: 474, ...description, lineSpacing: 8 }),
    $_note: label({ y: 548, ...description, size: 20, textColor: GameColor.$_YELLOW }),
    $_time: timeLabel('activityIV12', {
      x: 0,
      y: 640,
      width: 720,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    _rewards: image(Pic.INSET, { x: 60, y: 684, width: 600, height: 150 }),
    $_gains: gainRow({ y: 708, width: 488, gap: 24 }),
    $_buy: group(
      { x: 266, y: 879, ...button, touchEnabled: true },
      {
        $_buyBack: image(Pic.LARGE_BUTTON, button),
        $_price: digits(NumImageConfig.$_TYPE_PRICE, { x: 98, y: 12, scaleX: 1.5, scaleY: 1.5, textAlign: 'center' }),
      },
    ),
    $_claim: group(
      { x: 248, y: 875, width: 232, height: 70 },
      { _claimBack: image(Pic.LARGE_BUTTON, fill), $_claimLabel: image('', centre) },
    ),
    $_light: effect('btn_light', { x: 364, y: 910, scaleX: 1.6, scaleY: 1.5, touchChildren: false }),
    $_tip: image(Pic.HELP, { x: 40, y: 222, ...touch }),
    $_close: image(Pic.CLOSE, { x: 640, y: 196, ...touch }),
  },
);
