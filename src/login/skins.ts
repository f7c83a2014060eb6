import { group, image, label, rect, skin } from '../engine';
import { GameColor } from '../framework/ui/widgets/looks/GameColor';
import { Pic } from '../framework/ui/widgets/looks/Pic';
import { centre, fill } from '../framework/ui/widgets/looks/styles';

/** The reconnect screen. The game below is visible but receives no touches. */
export const DXCLSkin = skin(
  { width: 720, height: 1280 },
  {
    $_closeRect: rect({
      width: 720,
      height: 1280,
      color: GameColor.$_BLACK,
      alpha: 0.5,
      touchEnabled: true,
      visible: false,
    }),
    $_tipsGroup: group(
      { x: 80, y: 480, width: 560, height: 260 },
      {
        _frame: image(Pic.DIALOG, fill),
        $_desc: label({
          left: 40,
          right: 40,
          top: 50,
          size: 26,
          lineSpacing: 8,
          textAlign: 'center',
          textColor: GameColor.$_DEF,
        }),
        _left: group(
          { left: 80, bottom: 36, width: 146, height: 50 },
          {
            $_leftBg: image(Pic.BUTTON_BLUE, { width: 146, height: 50 }),
            $_leftLabel: image('label_btn_fhdl_png', centre),
          },
        ),
        _right: group(
          { right: 80, bottom: 36, width: 146, height: 50 },
          {
            $_rightBg: image(Pic.BUTTON, { width: 146, height: 50 }),
            $_rightLabel: image('label_btn_cxdl_png', centre),
          },
        ),
      },
    ),
  },
);
