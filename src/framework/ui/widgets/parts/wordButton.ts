import {
  custom,
  type EngineEvent,
  EventType,
  Group,
  Image,
  Label,
  type Part,
  type Rect,
  type Values,
} from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { Pic } from '../looks/Pic';
import { buttonTextStyle, centre } from '../looks/styles';

/** The lower border of the button pictures is thicker, so centre the content slightly higher. */
const middle = { ...centre, verticalCenter: -2 };

/**
 * Button with its text as a single skin part. `word` is the name of a picture, the key of a text, or the text itself. By
 * default, the button is as large as its picture.
 *
 *   $_claim: wordButton('label_btn_lingqu_png', { x: 474, y: 54 }),     this.button(this.claim, this.$_claim);
 *
 * If background and text are separate parts, use `this.button(this.claim, this.$_btnBack, this.$_btnLabel)`.
 */
export class WordButton extends Group {
  readonly #back = this.addChild(Object.assign(new Image(), { source: Pic.BUTTON }));
  readonly #drawn = this.addChild(Object.assign(new Image(), middle));
  readonly #text = this.addChild(Object.assign(new Label(), buttonTextStyle, middle));
  #word = '';

  /** Use the size of the picture. The background may be stretched to the button, so the default would only measure the text. */
  protected override measureContent(out: Rect): Rect {
    const { texture } = this.#back;
    return texture ? out.setTo(0, 0, texture.width, texture.height) : super.measureContent(out);
  }

  /** Name of the background picture. */
  get back(): string {
    return `${this.#back.source}`;
  }
  set back(v: string) {
    this.#back.source = v;
  }
  get word(): string {
    return this.#word;
  }
  set word(v: string) {
    this.#word = v;
    const isDrawn = v.endsWith('_png');
    this.#drawn.source = isDrawn ? v : null;
    this.#text.text = isDrawn ? '' : (Manager_T.$_lang.f_getContent2(v) ?? v);
  }
  /** Only stretch the picture if a size was set. */
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (e.type !== EventType.ADDED_TO_STAGE || capture) return;
    if (this.explicitWidth >= 0) Object.assign(this.#back, { left: 0, right: 0 });
    if (this.explicitHeight >= 0) Object.assign(this.#back, { top: 0, bottom: 0 });
  }
}

export const wordButton = (word: string, set?: Values<WordButton>): Part<WordButton> =>
  custom(WordButton, { word, ...set });
