import { Component, group, image, label, skin, skinned } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill } from '../../../framework/ui/widgets/looks/styles';

const text = { size: 22, textColor: GameColor.$_DEF };

/** The content of the row is centred. */
const GrowthRowSkin = skin(
  { width: 330, height: 34 },
  {
    _row: group(
      { ...fill, layout: 'horizontal', gap: 8, verticalAlign: 'middle', align: 'center' },
      {
        $_icon: image('', { width: 28, height: 28 }),
        $_name: label(text),
        $_now: label({ ...text, textColor: GameColor.$_YELLOW }),
        $_arrow: image(Pic.ARROW, { width: 22, height: 20 }),
        $_next: label({ ...text, textColor: GameColor.$_GREEN3 }),
      },
    ),
  },
);

/** Shows a value at the present level and at the next level. At the last level, `next` is null. */
export class GrowthRow extends skinned(Component, GrowthRowSkin) {
  f_show(icon: string, name: string, now: string, next: string | null): void {
    this.$_icon.source = icon;
    this.$_icon.visible = !!icon;
    this.$_name.text = name;
    this.$_now.text = now;
    this.$_next.text = next ?? '';
    this.$_next.visible = next !== null;
    this.$_arrow.visible = next !== null;
  }
}
