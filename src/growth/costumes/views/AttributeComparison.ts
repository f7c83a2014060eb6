import { controls } from '../../../core/registry/controls';
import { Component, Group, image, label, skin, skinned } from '../../../engine';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import { outlined } from '../../../framework/ui/widgets/looks/styles';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import { attrIcon } from './attrIcon';

const bright = { ...outlined, textColor: 0xfff4d8, bold: false, size: 21, y: 8 };
const WHITE = 0xffffff;
const GREEN = 0x26e300;
const ROW_HEIGHT = 44;
/** Number of rows that fit at full size. If there are more, all are scaled down. */
const FULL_SIZE_ROWS = 4;

const AttributeRowSkin = skin(
  { width: 600, height: 42 },
  {
    _back: image(Pic.SHADE, { width: 600, height: 38 }),
    $_icon: image('', { x: 22, y: 3, width: 32, height: 32 }),
    $_name: label({ ...bright, x: 62 }),
    $_now: label({ ...bright, x: 210, width: 160, textAlign: 'right', textColor: WHITE }),
    $_arrow: image(Pic.ARROW, { x: 396, y: 8, width: 22, height: 22 }),
    $_next: label({ ...bright, x: 436, width: 150, textColor: GREEN }),
  },
);
class AttributeRow extends skinned(Component, AttributeRowSkin) {}

/**
 * Lists attributes with their present values and those after an upgrade. Without `next`, it shows only the present
 * ones.
 */
export class AttributeComparison extends Group {
  show(current: AttrVO | undefined, next?: AttrVO, maxRows = FULL_SIZE_ROWS): void {
    this.removeChildren();
    const ids = (next ?? current)?.f_keys.slice(0, maxRows) ?? [];
    this.x = (720 - 600 * shrinkToFit(this, ids.length, FULL_SIZE_ROWS)) / 2;
    for (const [i, id] of ids.entries()) {
      const row = this.addChild(Object.assign(new AttributeRow(), { y: ROW_HEIGHT * i }));
      row.$_icon.source = attrIcon(id);
      row.$_name.text = controls.$_attr.f_getAttrName(id);
      row.$_now.text = current?.f_getValueShowStr(id) ?? '0';
      row.$_arrow.visible = !!next;
      row.$_next.text = next?.f_getValueShowStr(id) ?? '';
      if (!next) Object.assign(row.$_now, { x: 250, textColor: GREEN });
    }
  }
}
