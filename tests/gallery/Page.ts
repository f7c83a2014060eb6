import { Container, type DisplayObject, TextField } from '../../src/engine';
import { ButtonText_T } from '../../src/framework/ui/layered/ButtonText_T';
import { StyleName_T } from '../../src/framework/ui/layered/ComponentConst';
import { View_T } from '../../src/framework/ui/layered/View_T';
import { GameColor } from '../../src/framework/ui/widgets/looks/GameColor';
import { ObjectUtil_T } from '../../src/framework/util/ObjectUtil_T';

type PageObject = DisplayObject | View_T;

const LEFT = 24;
const RIGHT = 696;
const TOP = 90;
const GAP = 20;
/** Height of the line with the name of an object. */
const CAPTION_HEIGHT = 22;
/** y position of the last message. */
const MESSAGE_Y = 1240;

/** The messages that pages have shown. Tests read and remove them. */
export const messages: string[] = [];

/** Page of the gallery. Its objects are arranged in rows, each below its name. */
export class Page extends Container {
  private readonly objectsByName = new Map<string, PageObject>();
  private readonly messageField: TextField;
  private readonly objectsToDispose: unknown[] = [];
  private nextX = LEFT;
  private rowY = TOP;
  private rowHeight = 0;

  constructor(title: string) {
    super();
    this.text(title, LEFT, 30, 30, GameColor.$_YELLOW);
    this.messageField = this.text('', LEFT, MESSAGE_Y, 20, GameColor.$_GREEN3);
  }

  /** Adds an object to the page, below its name. Pass its width and height if it does not know them yet. */
  show<T extends PageObject>(name: string, object: T, width = object.width, height = object.height): T {
    const caption = this.text(name, 0, 0, 15, GameColor.$_TIPS_COLOR);
    const requiredWidth = Math.max(width, caption.width);
    if (this.nextX + requiredWidth > RIGHT) this.newRow();
    caption.x = this.nextX;
    caption.y = this.rowY;
    object.x = this.nextX;
    object.y = this.rowY + CAPTION_HEIGHT;
    for (const part of partsOf(object)) this.addChild(part);
    this.objectsByName.set(name, object);
    this.objectsToDispose.push(object);
    this.nextX += requiredWidth + GAP;
    this.rowHeight = Math.max(this.rowHeight, height + CAPTION_HEIGHT);
    return object;
  }
  newRow(): void {
    this.nextX = LEFT;
    this.rowY += this.rowHeight + GAP;
    this.rowHeight = 0;
  }

  /** Disposes an object together with the page. Use it for objects that `show` does not add. */
  disposeWithPage<T>(object: T): T {
    this.objectsToDispose.push(object);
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
  showMessage(message: string): void {
    messages.push(message);
    this.messageField.text = message;
  }

  /** Returns a listener that shows this message. */
  messageOnTap(message: string): () => void {
    return () => this.showMessage(message);
  }

  /** Gives a part a name by which tests can find it. */
  addName(name: string, part: PageObject): void {
    this.objectsByName.set(name, part);
  }
  find(name: string): PageObject | undefined {
    return this.objectsByName.get(name);
  }

  /** Removes the page and disposes all of its objects. */
  close(): void {
    ObjectUtil_T.f_disposeList(...this.objectsToDispose);
    this.removeFromParent();
  }
}

function partsOf(object: PageObject): readonly DisplayObject[] {
  return object instanceof View_T ? object.f_layers : [object];
}
