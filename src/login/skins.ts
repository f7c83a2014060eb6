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

const amount = { size: 24, bold: true, textColor: GameColor.$_DARK };

export const GameEntryViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_scene: group({ left: 0, top: 0 }),
    $_hero: group({ x: 350, y: 930, scaleX: 2.6, scaleY: 2.6 }),
    $_place: group(
      { left: 0, right: 0, height: 120 },
      {
        _ribbon: image('comN1_title_png', { horizontalCenter: 0, top: 16 }),
        $_server: label({ size: 32, bold: true, textColor: GameColor.$_YELLOW, horizontalCenter: 0, top: 46 }),
      },
    ),
    _plate: group(
      { x: 40, y: 1020, width: 640, height: 220 },
      {
        _frame: image('comS9_bg11_png', fill),
        _paper: image('comS9_bg3_png', { left: 22, right: 22, top: 22, bottom: 22 }),
        $_portrait: group({ x: 48, y: 60, width: 100, height: 100 }),
        $_name: label({ x: 176, y: 46, size: 32, bold: true, textColor: GameColor.$_DARK }),
        $_level: label({ x: 176, y: 94, ...amount }),
        _gold: image('comN1_money_gold_png', { x: 174, y: 136, width: 36, height: 36 }),
        $_gold: label({ x: 218, y: 141, ...amount }),
        _coin: image('comN1_money_coin_png', { x: 310, y: 136, width: 36, height: 36 }),
        $_coin: label({ x: 354, y: 141, ...amount }),
        _button: group(
          { right: 44, top: 46, width: 146, height: 50 },
          {
            $_btnBack: image('comN1_btn2_2_png', { width: 146, height: 50 }),
            $_btnLabel: image('label_btn_shezhi_png', centre),
          },
        ),
      },
    ),
  },
);
