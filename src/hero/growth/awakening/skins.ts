import { effect } from '../../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../items/icons/itemIcon';
import { attrSteps } from '../attrSteps';

const text = { size: 20, textColor: GameColor.$_DEF };
const wide = { x: 110, width: 500, textAlign: 'center' } as const;
const spirit = { x: 295, y: 40, width: 130, height: 130 };

/**
 * Layout of the awakening tab. Its upper 300 pixels lie above the panel of the hero screen. They contain a figure that
 * shows the progress to the next awakening level.
 */
export const HeroJueXingViewSkin = skin(
  { width: 720, height: 540 },
  {
    // Reduced, so that the figure does not cover the feet of the hero above it.
    _figure: group(
      { x: 360, y: 170, anchorX: 360, anchorY: 170, scaleX: 0.85, scaleY: 0.85 },
      {
        $_manLayer: group(
          { x: 360, y: 105, anchorX: 360, anchorY: 105 },
          {
            _spirit: image('juese_juexing_di_png', spirit),
            _man: effect('juese_juexing_man', { x: 360, y: 105, mask: '$_manMask' }),
            $_manMask: rect({ ...spirit }),
            $_surface: effect('juese_juexing_mian', { x: 360 }),
          },
        ),
      },
    ),
    $_effLayer: group({}),
    _band: image(Pic.SHADE, { x: 110, y: 178, width: 500, height: 92 }),
    $_descTxt: label({ ...text, ...wide, y: 186, textColor: GameColor.$_YELLOW }),
    $_numTxt: label({ ...text, ...wide, y: 213 }),
    $_levTxt: label({ ...wide, y: 239, size: 22, bold: true, textColor: GameColor.$_YELLOW }),
    $_attrSteps: attrSteps({ x: 44, y: 313, columns: 2, rowGap: 6 }),
    $_costImg: itemIcon({ x: 286, y: 392, width: 44, height: 46, hasTip: false }),
    $_costClick: group({ x: 286, y: 392, width: 44, height: 46, ...touch }),
    $_costTxt: label({ ...text, x: 344, y: 405 }),
    $_goOnImg: image(Pic.CHECK_OFF, { x: 40, y: 460, width: 36, height: 36, ...touch }),
    $_goOnTxt: label({ word: 'heroIV268', ...text, x: 86, y: 467, ...touch }),
    $_tenImg: image(Pic.CHECK_OFF, { x: 528, y: 460, width: 36, height: 36, ...touch }),
    $_tenTxt: label({ word: 'heroIV269', ...text, x: 574, y: 467, ...touch }),
    _button: group(
      { x: 262, y: 448, width: 196, height: 60 },
      {
        $_btnBack: image(Pic.BUTTON, { ...fill, ...touch }),
        $_btnLabel: image('label_btn_juexin_png', { horizontalCenter: 0, verticalCenter: 0 }),
        $_btnRed: redMark(176, -8),
        $_light: image(Pic.CHOSEN, { x: -4, y: -4, width: 204, height: 68, alpha: 0 }),
      },
    ),
  },
  { timelines: { light: [{ part: '$_light', from: { alpha: 1 }, to: { alpha: 0 }, ms: 400 }] } },
);
