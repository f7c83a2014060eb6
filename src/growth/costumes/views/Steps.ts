import { controls } from '../../../core/registry/controls';
import { Component, Group, image, label, skin, skinned } from '../../../engine';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import { outlined } from '../../../framework/ui/widgets/looks/styles';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import { attrIcon } from './attrIcon';

const bright = { ...outlined, textColor: 0xfff4d8, bold: false, size: 21, y: 8 };
const GREEN = 0x7be84a;
const PITCH = 44;
/** Number of rows that fit at full size. More rows are scaled down. */
const ROOM = 4;

const StepSkin = skin(
  { width: 600, height: 42 },
  {
    _back: image(Pic.SHADE, { width: 600, height: 38 }),
    $_icon: image('', { x: 22, y: 3, width: 32, height: 32 }),
    $_name: label({ ...bright, x: 62 }),
    $_now: label({ ...bright, x: 210, width: 160, textAlign: 'right' }),
    $_arrow: image(Pic.ARROW, { x: 396, y: 8, width: 22, height: 22 }),
    $_next: label({ ...bright, x: 436, width: 150, textColor: GREEN }),
  },
);
class Step extends skinned(Component, StepSkin) {}

/** Compares attributes with those of the next step. Without a next step, only the current values are shown. */
export class Steps extends Group {
  show(now: AttrVO | undefined, next?: AttrVO, most = ROOM): void {
    this.removeChildren();
    const ids = (next ?? now)?.f_keys.slice(0, most) ?? [];
    this.x = (720 - 600 * shrinkToFit(this, ids.length, ROOM)) / 2;
    for (const [i, id] of ids.entries()) {
      const step = this.addChild(Object.assign(new Step(), { y: PITCH * i }));
      step.$_icon.source = attrIcon(id);
      step.$_name.text = controls.$_attr.f_getAttrName(id);
      step.$_now.text = now?.f_getValueShowStr(id) ?? '0';
      step.$_arrow.visible = !!next;
      step.$_next.text = next?.f_getValueShowStr(id) ?? '';
      if (!next) Object.assign(step.$_now, { x: 250, textColor: GREEN });
    }
  }
}
