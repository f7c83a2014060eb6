import { digits } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { redDot } from '../../home/red/redDot';

const { $_TYPE_CHONGZHI1, $_TYPE_CHONGZHI2 } = NumImageConfig;
const arrow = { y: 38, width: 44, height: 41 };

/** The strip of the hub, below the currency bar. */
export const ChonzhiPanelListSkin = skin(
  { width: 720, height: 132 },
  {
    $__commLayer: group(
      {},
      {
        _back: image(Pic.TOP_BAR, { x: -80, y: -118, width: 880, height: 252 }),
        _title: image('label_recharge_title_png', { x: 270, y: -48 }),
      },
    ),
    $__scroller: scrollerTT({ x: 14, y: 0, width: 692, height: 122, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $__arrowL: image(Pic.ARROW, { left: -8, scaleX: -1, ...arrow }),
    $__arrowR: image(Pic.ARROW, { right: -8, ...arrow }),
  },
);

export const ChonzhiTopItemSkin = skin(
  { width: 115, height: 120 },
  {
    _backs: group({}, { $_back: image(Pic.SLOT, { x: 18, width: 84, height: 84, ...touch }) }),
    _icons: group({}, { $_iconImg: image(''), $_select: image(Pic.CHOSEN, { y: 0, width: 94, height: 94 }) }),
    _labels: group({}, { $_label: image('', { y: 91, ...touch }) }),
    _marks: group(
      {},
      {
        $_tuijian: image('comN1_tuijian_png', { y: 66, visible: false }),
        $_red: redDot(0, { y: 0 }),
      },
    ),
  },
);

/** Progress to the next VIP level, and the diamond packs. */
export const ChonzhiViewSkin = skin(
  { width: 720, height: 892 },
  {
    _vipBack: image(Pic.DIALOG, { x: 8, y: 2, width: 704, height: 112 }),
    $_vipLine: group(
      { x: 30, y: 12, height: 40, layout: 'horizontal', verticalAlign: 'middle' },
      {
        $_vipNowPre: image('label_vip_word_png'),
        $_nowNum: digits($_TYPE_CHONGZHI1),
        $_vipBack: image('label_recharge_need_png'),
        $_needNum: digits($_TYPE_CHONGZHI2),
        $_vipBack2: image('label_recharge_needto_png'),
        $_vipNextPre: image('label_vip_word_png'),
        $_nextNum: digits($_TYPE_CHONGZHI1),
      },
    ),
    $_stripBack: image(Pic.TRACK, { x: 30, y: 62, width: 660, height: 30 }),
    $_strip: image(Pic.BAR, { x: 33, y: 65, height: 24 }),
    $_stripTxt: label({ x: 30, y: 65, width: 660, size: 20, textAlign: 'center', ...outlined }),
    _descBack: image(Pic.SHADE, { x: 0, y: 117, width: 720, height: 32 }),
    $_desc: label({ x: 20, y: 122, width: 680, size: 20, textAlign: 'center', textColor: GameColor.$_YELLOW }),
    $_scroller: scrollerTT({ x: 12, y: 152, width: 696, height: 736 }),
  },
);

export const ChonzhiItemSkin = skin(
  { width: 232, height: 282 },
  {
    _backs: group(
      {},
      {
        $_back: image(Pic.DIALOG, { x: 4, y: 4, width: 224, height: 272, ...touch }),
        _shine: image('recharge_shine_png', { x: 16, y: 34 }),
      },
    ),
    _icons: group({}, { $_img: image('', { x: 46, y: 50, width: 140, height: 130 }) }),
    _signs: group(
      {},
      {
        $_giftBack: image(Pic.SHADE, { x: 8, y: 176, width: 216, height: 32 }),
        $_giftImg: image('label_recharge_gift_png', { x: 24, y: 179 }),
        $_giftIcon: image('comN1_money_gold_png', { x: 80, y: 177, width: 30, height: 30 }),
        $_double: image('recharge_double_png', { x: 146, y: 46 }),
      },
    ),
    _buttons: group({}, { _buy: image(Pic.BUTTON, { x: 38, y: 214, width: 156, height: 50 }) }),
    _texts: group(
      {},
      {
        $_txt1: label({ x: 4, y: 16, width: 224, textAlign: 'center', ...buttonTextStyle, size: 24 }),
        $_txt2: label({ x: 114, y: 180, size: 22, textColor: GameColor.$_YELLOW_3, ...outlined }),
        $_txt3: label({ x: 38, y: 222, width: 156, textAlign: 'center', ...buttonTextStyle }),
        $_txt4: label({ x: 150, y: 76, width: 74, size: 20, textAlign: 'center', textColor: 0xffffff, ...outlined }),
      },
    ),
  },
);
