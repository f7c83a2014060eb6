import { Component, Label, RectShape } from '../../engine';
import type { GMCommand } from './GM';

/** Colour of each kind of button: 1 for actions and menus, 2 for entries of a list. */
const COLORS: Record<number, number> = { 1: 0x0063dd, 2: 0x317fdf };

/** A button of the tester's console. Shows a text, or the name of a command. */
export class GMBtn<T extends string | GMCommand = string | GMCommand> extends Component {
  constructor(
    readonly $_data: T,
    kind = 1,
  ) {
    super();
    const label = new Label();
    Object.assign(label, { text: typeof $_data === 'string' ? $_data : $_data.cmd, size: 20, x: 5, y: 5 });
    label.textColor = 0xffffff;
    const back = new RectShape();
    back.color = COLORS[kind];
    this.width = back.width = Math.max(100, label.width + 10);
    this.height = back.height = 30;
    this.addChild(back);
    this.addChild(label);
    this.touchEnabled = true;
  }
}
