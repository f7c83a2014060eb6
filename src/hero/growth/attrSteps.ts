import { Component, custom, Group, type Part, skinned, type Values } from '../../engine';
import { AttrStepSkin } from './skins';

interface AttrStep {
  icon?: string;
  /** Name and value of the attribute. */
  now: string;
  /** Null if there is no next step. */
  next: string | null;
}
class AttrStepRow extends skinned(Component, AttrStepSkin) {}

/** Attributes in a grid, each with its value now and after the next step. */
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
