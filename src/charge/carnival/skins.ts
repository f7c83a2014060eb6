import { effect } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined, touch } from '../../framework/ui/widgets/looks/styles';

/** Position of each of the five digits. */
const slot = (i: number) => ({ x: 149 + 88 * i, y: 340 });
const line = { width: 560, textAlign: 'center', ...outlined } as const;

export const ZhuanshiKhViewSkin = skin(
  { width: 720, height: 892 },
  {
    _ground: image('zskh_ground_png', { x: 10, y: 2 }),
    $_help: image(Pic.HELP, { x: 642, y: 18, ...touch }),
    $_time: label({ x: 80, y: 212, ...line, size: 22, textColor: GameColor.$_YELLOW_3 }),
    _reels: image('zskh_reels_png', { x: 125, y: 318 }),
    _digits: group(
      {},
      {
        $_num0: image('', slot(0)),
        $_num1: image('', slot(1)),
        $_num2: image('', slot(2)),
        $_num3: image('', slot(3)),
        $_num4: image('', slot(4)),
      },
    ),
    $_rolls: group({}),
    $_shine: effect('', { x: 359, y: 383 }),
    $_money: group(
      { x: 80, y: 498, width: 560, visible: false },
      {
        $_moneyWord: label({ word: 'zhuanshiKhIV8', x: 0, y: 0, ...line, size: 28, textColor: 0xfff4d8 }),
        $_moneyTxt: label({ x: 0, y: 38, ...line, size: 46, textColor: 0xffe27a }),
      },
    ),
    $_des: label({ x: 80, y: 516, ...line, size: 26, textColor: 0xfff4d8 }),
    $_btnBack: image('zskh_btn1_png', { x: 200, y: 640, ...touch }),
    $_btnLabel: image('zskh_spin_png', { x: 212, y: 650 }),
    $_btnCost: label({ x: 259, y: 676, width: 70, textAlign: 'center', size: 28, textColor: 0xffffff, ...outlined }),
    $_countTxt: label({ x: 80, y: 774, ...line, size: 24, textColor: 0xfff4d8 }),
  },
);
