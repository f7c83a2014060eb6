import { group, image, label, skin } from '../../engine';
import { buttonTextStyle } from '../../framework/ui/widgets/looks/styles';

const name = { ...buttonTextStyle, y: 150, width: 300, size: 24, textAlign: 'center' } as const;

/**
 * Portraits and names of both players in a fight. `$_head0Back` and `$_head1Back` only mark the positions of the
 * portraits. The view hides them.
 */
export const PvpBattleViewSkin = skin(
  { width: 720, height: 200 },
  {
    _left: image('battle_pvp_left_png', { x: 0, y: 30 }),
    _right: image('battle_pvp_right_png', { x: 360, y: 30 }),
    $_head0Back: image('battle_pvp_head_png', { x: 120, y: 40 }),
    $_head1Back: image('battle_pvp_head_png', { x: 500, y: 40 }),
    $_headLayer0: group({}),
    $_headLayer1: group({}),
    $_headLayer2: group({}),
    $_headLayer3: group({}),
    _versus: image('label_battle_pvp_png', { horizontalCenter: 0, y: 40 }),
    $_name0Txt: label({ ...name, x: 20 }),
    $_name1Txt: label({ ...name, x: 400 }),
  },
);

const STRIPE_WIDTH = 158;
const stripes = (from: number, x: number, y: number) =>
  Array.from({ length: 6 }, (_, i) => [
    `_strip${from + i}`,
    image('battle_warning_png', { x: x + i * STRIPE_WIDTH, y }),
  ]);

/** The first six stripes move to the left, the others to the right. */
export const BossWarmingSkin = skin(
  { width: 720, height: 1280 },
  {
    $__lbG: group({ y: 500 }, Object.fromEntries([...stripes(0, 0, 0), ...stripes(6, -STRIPE_WIDTH, 216)])),
    $__title: image('label_battle_warning_png', { x: -500, y: 554 }),
  },
);
