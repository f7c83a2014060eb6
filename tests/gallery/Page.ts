import { Container, type DisplayObject, TextField } from '../../src/engine';
import { ButtonText_T } from '../../src/framework/ui/layered/ButtonText_T';
import { StyleName_T } from '../../src/framework/ui/layered/ComponentConst';
import { View_T } from '../../src/framework/ui/layered/View_T';
import { GameColor } from '../../src/framework/ui/widgets/looks/GameColor';
import { ObjectUtil_T } from '../../src/framework/util/ObjectUtil_T';

type Thing = DisplayObject | View_T;

const LEFT = 24;
const RIGHT = 696;
const TOP = 90;
const GAP = 20;
/** Distance from the name of an object to the object below it. */
const CAPTION = 22;
/** y position of the messages. */
const FOOT = 1240;

/** Messages of the pages since a test last read them. */
export const told: string[] = [];

/** Page of the gallery. Its objects are arranged in rows, each below its name. */
export class Page extends Container {
  private readonly named = new Map<string, Thing>();
  private readonly line: TextField;
  private readonly owned: unknown[] = [];
  private nextX = LEFT;
  private rowY = TOP;
  private rowHeight = 0;

  constructor(title: string) {
    super();
    this.text(title, LEFT, 30, 30, GameColor.$_YELLOW);
    this.line = this.text('', LEFT, FOOT, 20, GameColor.$_GREEN3);
  }

  /** Adds an object to the page. Its width and height can be given if they are not known yet. */
  show<T extends Thing>(name: string, thing: T, width = thing.width, height = thing.height): T {
    const caption = this.text(name, 0, 0, 15, GameColor.$_TIPS_COLOR);
    const room = Math.max(width, caption.width);
    if (this.nextX + room > RIGHT) this.newRow();
    caption.x = this.nextX;
    caption.y = this.rowY;
    thing.x = this.nextX;
    thing.y = this.rowY + CAPTION;
    for (const part of partsOf(thing)) this.addChild(part);
    this.named.set(name, thing);
    this.owned.push(thing);
    this.nextX += room + GAP;
    this.rowHeight = Math.max(this.rowHeight, height + CAPTION);
    return thing;
  }
  newRow(): void {
    this.nextX = LEFT;
    this.rowY += this.rowHeight + GAP;
    this.rowHeight = 0;
  }

  /** Disposes an object without a place on the page together with the page. */
  own<T>(object: T): T {
    this.owned.push(object);
    return object;
  }

  /** Adds a button, for example to open a view. */
  button(name: string, run: () => void): ButtonText_T {
    const button = View_T.f_create(ButtonText_T);
    button.f_setStyle(StyleName_T.$_UP_BACK_SKIN, 'comS9_btn1_1_png');
    button.f_label.f_size = 20;
    button.f_setSize(150, 50);
    button.f_text = name;
    button.f_click(run, this);
    return this.show(name, button);
  }

  private text(text: string, x: number, y: number, size: number, color: number): TextField {
    return this.addChild(Object.assign(new TextField(), { text, x, y, size, textColor: color }));
  }

  /** Shows a message at the bottom of the page. */
  tell(what: string): void {
    told.push(what);
    this.line.text = what;
  }

  says(what: string): () => void {
    return () => this.tell(what);
  }

  /** Gives a part a name by which tests can find it. */
  call(name: string, part: Thing): void {
    this.named.set(name, part);
  }
  find(name: string): Thing | undefined {
    return this.named.get(name);
  }

  /** Disposes all objects according to their class. */
  close(): void {
    ObjectUtil_T.f_disposeList(...this.owned);
    this.removeFromParent();
  }
}

function partsOf(thing: Thing): readonly DisplayObject[] {
  return thing instanceof View_T ? thing.f_layers : [thing];
}
