import { remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';

const button = { width: 146, height: 50, y: 827 };

/** The figure stands behind the panel that contains the text. */
export const TuisongTipsSkin = skin(
  { width: 720, height: 1280 },
  {
    $_role: remote({ x: 0, y: 100 }),
    $_back: remote({ x: 52, y: 640 }),
    $_desc: label({
      width: 560,
      horizontalCenter: 0,
      verticalCenter: 92,
      size: 25,
      lineSpacing: 8,
      textAlign: 'center',
      textColor: GameColor.$_DARK,
    }),
    $_icons: group({}),
    $_goBack0: image(Pic.LARGE_BUTTON, { ...button, x: 180 }),
    $_goLabel0: image('label_btn_cancel_png', { x: 198, y: 834 }),
    $_goBack: image(Pic.BUTTON, { ...button, x: 394 }),
    $_goLabel: image('label_btn_qianwang_png', { x: 412, y: 834 }),
    $_tipsGroup: group({ visible: false }),
  },
);
