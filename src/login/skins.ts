import { group, image, label, rect, skin } from '../engine';
import { GameColor } from '../framework/ui/skin/GameColor';

const buttonLabel = { horizontalCenter: 0, verticalCenter: 0 };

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
        _frame: image('comS9_bg11_png', { left: 0, right: 0, top: 0, bottom: 0 }),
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
            $_leftLabel: image('label_btn_fhdl_png', buttonLabel),
          },
        ),
        _right: group(
          { right: 80, bottom: 36, width: 146, height: 50 },
          {
            $_rightBg: image('comN1_btn2_2_png', { width: 146, height: 50 }),
            $_rightLabel: image('label_btn_cxdl_png', buttonLabel),
          },
        ),
      },
    ),
  },
);

const amount = { size: 26, textColor: GameColor.$_DEF };

export const GameEntryViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_picture: group({ left: 0, top: 0 }),
    _plate: group(
      { x: 60, y: 420, width: 600, height: 260 },
      {
        _frame: image('comS9_bg11_png', { left: 0, right: 0, top: 0, bottom: 0 }),
        $_portrait: group({ x: 40, y: 50, width: 100, height: 100 }),
        $_name: label({ x: 170, y: 50, size: 30, bold: true, textColor: GameColor.$_YELLOW }),
        $_level: label({ x: 170, y: 100, ...amount }),
        _gold: image('comN1_money_gold_png', { x: 40, y: 180, width: 36, height: 36 }),
        $_gold: label({ x: 90, y: 184, ...amount }),
        _coin: image('comN1_money_coin_png', { x: 240, y: 180, width: 36, height: 36 }),
        $_coin: label({ x: 290, y: 184, ...amount }),
        _button: group(
          { right: 30, top: 50, width: 146, height: 50 },
          {
            $_btnBack: image('comN1_btn2_2_png', { width: 146, height: 50 }),
            $_btnLabel: image('label_btn_shezhi_png', buttonLabel),
          },
        ),
      },
    ),
  },
);
