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
const CAPTION = 22;
const FOOT = 1240;

/** What has been told on the pages since a test last looked. */
export const told: string[] = [];

/** A page of the gallery: what it shows stands in rows, each thing below its name. */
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

  /** Gives the thing its place, with as much room as it needs or is told to have. */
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

  /** Releases something along with the page that has no place on it. */
  own<T>(object: T): T {
    this.owned.push(object);
    return object;
  }

  /** A button that does something, such as opening what is no part of a page. */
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

  /** Says below everything what has just happened. */
  tell(what: string): void {
    told.push(what);
    this.line.text = what;
  }

  says(what: string): () => void {
    return () => this.tell(what);
  }

  /** Lets tests find a part of something by a name of its own. */
  call(name: string, part: Thing): void {
    this.named.set(name, part);
  }
  find(name: string): Thing | undefined {
    return this.named.get(name);
  }

  /** Everything goes the way that its class has for it. */
  close(): void {
    ObjectUtil_T.f_disposeList(...this.owned);
    this.removeFromParent();
  }
}

function partsOf(thing: Thing): readonly DisplayObject[] {
  return thing instanceof View_T ? thing.f_layers : [thing];
}
