import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';

const outlined = { bold: true, stroke: 3, strokeColor: 0x1a1008, textAlign: 'center' } as const;

/** The selected bonus with its character picture, above the list of running bonuses. */
export const SjjlViewSkin = skin(
  { width: 720, height: 900 },
  {
    $_bg: remote({ x: 10, y: 20 }),
    $_npc: remote({ x: 246, y: 66 }),
    $_title: remote({ x: 36, y: 50 }),
    $_form: remote(),
    _light: effect('sjjl_zi', { x: 360, y: 549 }),
    $_bonus: label({ ...outlined, x: 100, y: 532, width: 520, size: 32, textColor: GameColor.$_YELLOW }),
    $_desc: label({
      x: 46,
      y: 154,
      width: 270,
      height: 130,
      verticalAlign: 'middle',
      size: 26,
      lineSpacing: 10,
      textColor: 0xffffff,
      stroke: 3,
    }),
    $_di: remote({ x: 10, y: 610 }),
    $_scroller: scrollerTT({ x: 52, y: 640, width: 615, height: 132, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_time: label({ x: 46, y: 806, width: 440, size: 24, textColor: GameColor.$_DEF }),
    $_go: wordButton('label_btn_qianwang_png', { x: 520, y: 790 }),
    $_closeBtn: image(Pic.CLOSE, { x: 653, y: 8, ...touch }),
  },
);

export const SjjlItemSkin = skin(
  { width: 123, height: 130 },
  {
    _backs: group({}, { $_back: image(Pic.SLOT, { x: 10, width: 102, height: 102, ...touch }) }),
    _icons: group({}, { $_icon: image('', { x: 22, y: 10, width: 78, height: 78 }) }),
    _labels: group(
      {},
      {
        $_label: image('', { x: 12, y: 104, width: 98, height: 24 }),
        $_check: image(Pic.TICK, { x: 66, y: 56 }),
      },
    ),
  },
);

export const SjjlTabSkin = skin(
  { width: 100, height: 110 },
  {
    _back: image(Pic.SHADE, { x: 0, y: 78, width: 100, height: 32, ...touch }),
    _icon: image('', { x: 12, y: 4, width: 76, height: 76, ...touch }),
    _label: image('', { x: 5, y: 82, width: 90, height: 24, ...touch }),
    _frame: effect('sjjl_kuang', { x: 50, y: 42 }),
  },
);
