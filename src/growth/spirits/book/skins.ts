import { effect, figure, remote } from '../../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { outlined, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';

const bright = { ...outlined, size: 18, textColor: 0xfff4d8, bold: false, textAlign: 'center' } as const;
const dark = { size: 18, textColor: GameColor.$_DARK, textAlign: 'center', verticalAlign: 'middle' } as const;

export const JingLingBookViewSkin = skin(
  { width: 720, height: 1280 },
  { $_scroller: scrollerTT({ x: 33, y: 92, width: 654, height: 1046 }) },
);

const half = { y: 46, width: 99, height: 176 };
export const JingLingBookItem2Skin = skin(
  { width: 218, height: 332 },
  {
    _backs: group(
      {},
      {
        _back: image('jltj_pair_png', { x: 4, width: 210, height: 322 }),
        // The values are dark green, which is hard to read on the dark background.
        _plate: image(Pic.ROW, { x: 10, y: 222, width: 198, height: 92 }),
        _leftWindow: rect({ ...half, x: 10 }),
        _rightWindow: rect({ ...half, x: 109 }),
        $_left: group({ ...half, x: 10, mask: '_leftWindow', ...touch }, { $_leftImg: remote({ x: 130, scaleX: -1 }) }),
        $_right: group({ ...half, x: 109, mask: '_rightWindow', ...touch }, { $_rightImg: remote({ x: -26 }) }),
      },
    ),
    _texts: group(
      {},
      {
        $_title: label({ ...bright, x: 10, y: 14, width: 198, size: 22, textColor: 0xffe08a }),
        $_attr: label({ ...dark, x: 10, y: 222, width: 198, height: 92, lineSpacing: 1 }),
      },
    ),
    _covers: group(
      {},
      {
        $_dark: image(Pic.DARKNESS, { x: 10, y: 46, width: 198, height: 176, alpha: 0.55 }),
        // Covers only the lower part, so that taps reach the spirits above it.
        $_cover: image(Pic.DARKNESS, { x: 10, y: 166, width: 198, height: 56, alpha: 0.35, ...touch }),
        $_state: image('tujian_whd_png', { x: 34, y: 171, ...touch }),
        $_red: redMark(184, 2),
      },
    ),
    $_effects: group({}, { $_eff: effect('', { x: 110, y: 157.5 }) }),
  },
);

const side = { y: 56, width: 156, height: 250, ...touch };
const standing = figure({ y: 287.5, scaleX: 0.7, scaleY: 0.7 });
export const JingLingBookItemSkin = skin(
  { width: 326, height: 480 },
  {
    _backs: group(
      {},
      {
        $_back: image('jltj_bg2_png', { x: 4, width: 318, height: 470 }),
        $_left: group({ ...side, x: 7 }),
        $_right: group({ ...side, x: 163 }),
      },
    ),
    _lights: group({}, { _light: group({ x: 44 }, { $_eff: effect('', { x: 119, y: 203 }) }) }),
    _figures: group({}, { $_figure1: standing, $_figure2: standing }),
    _covers: group({}, { $_cover: image(Pic.DARKNESS, { x: 10, y: 56, width: 306, height: 250, alpha: 0.55 }) }),
    _texts: group(
      {},
      {
        $_title: label({ ...bright, x: 10, y: 18, width: 306, size: 24, textColor: 0xffe08a }),
        $_attr: label({ ...bright, x: 10, y: 314, width: 306, lineSpacing: 1 }),
        $_mark: image('tujian_wjh_png', { x: 88, y: 78 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_activate: wordButton('label_btn_jihuo01_png', { x: 90, y: 412, width: 146, height: 50 }),
        $_red: redMark(218, 404),
      },
    ),
  },
);
