import { Component, custom, Group, type Part, skinned, type Values } from '../../engine';
import { AttrStepSkin } from './skins';

interface AttrStep {
  icon?: string;
  /** Name of the attribute, and its present value. */
  now: string;
  /** Value after the next upgrade, null if there is none. */
  next: string | null;
}
class AttrStepRow extends skinned(Component, AttrStepSkin) {}

/** Grid of attributes, each with its present value and the value after the next upgrade. */
export class AttrSteps extends Group {
  constructor() {
    super();
    this.layout = 'tile';
    this.gap = 30;
  }
  show(steps: readonly AttrStep[]): void {
    this.removeChildren();
    for (const { icon, now, next } of steps) {
      const row = this.addChild(new AttrStepRow());
      row.$_icon.source = icon ?? '';
      row.$_now.text = now;
      if (!icon) row.$_now.x = 0;
      row.$_arrow.visible = next !== null;
      row.$_next.text = next ?? '';
    }
  }
}
export const attrSteps = (set?: Values<AttrSteps>): Part<AttrSteps> => custom(AttrSteps, set);
