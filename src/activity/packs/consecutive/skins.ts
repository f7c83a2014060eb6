import { priceButton } from '../../../charge/purchase/priceButton';
import { effect, remote } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { centre, closeButton, fill, outlined, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../../items/icons/itemIcon';

/** Centre of the glass ball with the reward. The ring of days surrounds it. */
const BALL = { x: 320, y: 428 };
const button = { x: 206, y: 836, width: 227, height: 68 };
const line = { textAlign: 'center', textColor: 0xfff4d8, ...outlined } as const;
const day = image('', { touchEnabled: false });

export const lianchl3Skin = skin(
  { width: 640, height: 930 },
  {
    _back: image(Pic.DIALOG, fill),
    $_bgLayer: group({ touchChildren: false }, { $_ground: remote() }),
    $_bgLayer0: group({ touchChildren: false }, { $_ball: remote({ ...BALL, isCentred: true }) }),
    $_bgLayer1: group(
      { x: BALL.x - 90, y: BALL.y - 90, width: 180, height: 180, touchEnabled: true },
      {
        $_prize: remote({ x: 90, y: 90, isCentred: true }),
        $_prizeEffect: effect('', { x: 90, y: 90, scaleX: 0.9, scaleY: 0.9 }),
      },
    ),
    $_bgLayer2: group(
      { touchChildren: false },
      {
        _ballLight: effect('lianchong_ball_effect', BALL),
        _titleLight: effect('lianchong_text_effect', { x: 320, y: 84 }),
        _title: image('label_lianchong_title_png', { x: 120, y: 36 }),
      },
    ),
    $_dayImage: image('', { x: 240, y: 140 }),
    $_chargetext: label({ x: 60, y: 196, width: 520, size: 24, ...line }),
    $_days: group(
      { touchChildren: false },
      { $_text0: day, $_text1: day, $_text2: day, $_text3: day, $_text4: day, $_text5: day, $_text6: day },
    ),
    $_hand: group(
      { ...BALL, touchChildren: false, visible: false },
      { _ring: effect('guide_eff'), _finger: effect('zzxy_zhidao', { repeats: true }) },
    ),
    $_yun: group(
      { x: 410, y: 282, width: 160, height: 54, touchChildren: false, visible: false },
      {
        _cloud: image('lianchong_yun_png', fill),
        $_yuntext: label({ word: 'consecutiveClaim', ...centre, size: 22, textColor: 0x7a2c10 }),
      },
    ),
    _rewards: image(Pic.INSET, { x: 16, y: 668, width: 608, height: 148 }),
    $_scrollerContain: gainRow({ x: 34, y: 692, width: 580, gap: 24 }),
    $_important: image('lianchong_important_png', { touchEnabled: false }),
    $_light: effect('btn_light', { x: 320, y: 870, scaleX: 1.6, scaleY: 1.4, touchChildren: false }),
    $_buy: priceButton(button),
    $_bought: wordButton('label_btn_yilingqu_png', { ...button, back: Pic.LARGE_BUTTON_GREY }),
    $_preview: group(
      { x: 524, y: 566, width: 96, height: 92, ...touch },
      {
        $_previewbtn0: image('lianchong_preview_png', { x: 12 }),
        $_previewbtn2: label({ word: 'lianchlIV9', y: 68, width: 96, size: 20, ...line }),
      },
    ),
    $_tipbtn: image(Pic.HELP, { x: 20, y: 20, ...touch }),
    $_closebtn: closeButton,
  },
);

export const lianchl1Skin = skin(
  { width: 690, height: 960 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '礼包预览' }),
    $_daychargetext: label({ x: 30, y: 78, width: 630, size: 24, ...line }),
    _inset: image(Pic.INSET, { x: 16, y: 116, width: 658, height: 816 }),
    $_scroller: scrollerTT({ x: 25, y: 124, width: 640, height: 800 }),
    $_closebtn: closeButton,
  },
);

export const lianchl2Skin = skin(
  { width: 640, height: 130 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 640, height: 124 }),
        $_dayimage: image('', { x: 10, y: 37 }),
      },
    ),
    _gains: group({}, { $_scrollerContaion: gainRow({ x: 176, y: 10, width: 448, gap: 10 }) }),
  },
);
