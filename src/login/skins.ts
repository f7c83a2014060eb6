import { group, image, label, rect, skin } from '../engine';
import { GameColor } from '../framework/ui/widgets/GameColor';
import { centre, fill } from '../framework/ui/widgets/styles';

/** The lost connection: the game is still to be seen beneath, but takes no touches. */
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
        _frame: image('comS9_bg11_png', fill),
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
            $_leftBg: image('comN1_btn2_1_png', { width: 146, height: 50 }),
            $_leftLabel: image('label_btn_fhdl_png', centre),
          },
        ),
        _right: group(
          { right: 80, bottom: 36, width: 146, height: 50 },
          {
            $_rightBg: image('comN1_btn2_2_png', { width: 146, height: 50 }),
            $_rightLabel: image('label_btn_cxdl_png', centre),
          },
        ),
      },
    ),
  },
);

const amount = { size: 24, bold: true, textColor: GameColor.$_WHITE, stroke: 2 };
const place = (n: number, x: number) => image(`main_btn${n}_png`, { x, top: -56, width: 104, height: 130 });

export const GameEntryViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_role: group(
      { left: 0, right: 0, height: 149 },
      {
        _head: image('main_headBack_png', fill),
        $_portrait: group({ x: 20, y: 16, width: 100, height: 100 }),
        $_name: label({ x: 138, y: 22, size: 28, bold: true, textColor: GameColor.$_YELLOW, stroke: 2 }),
        $_level: label({ x: 138, y: 66, ...amount }),
        $_server: label({ right: 24, y: 26, size: 22, textColor: GameColor.$_WHITE, stroke: 2 }),
        _gold: image('comN1_money_gold_png', { x: 330, y: 62, width: 36, height: 36 }),
        $_gold: label({ x: 374, y: 67, ...amount }),
        _coin: image('comN1_money_coin_png', { x: 520, y: 62, width: 36, height: 36 }),
        $_coin: label({ x: 564, y: 67, ...amount }),
      },
    ),
    $_places: group(
      { left: 0, right: 0, height: 79 },
      {
        _bottom: image('main_bottomBack_1_png', fill),
        $_city: place(1, 40),
        $_field: place(4, 190),
        $_guild: place(6, 340),
        _button: group(
          { right: 30, top: 16, width: 146, height: 50 },
          {
            $_btnBack: image('comN1_btn2_2_png', { width: 146, height: 50 }),
            $_btnLabel: image('label_btn_shezhi_png', centre),
          },
        ),
      },
    ),
  },
);
