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

/** The lower border of the button pictures is thicker than the upper one, so the content is centred slightly higher. */
const centreOfButton = { ...centre, verticalCenter: -2 };

/**
 * Skin part for a button with a text. `word` is the text itself, the key of a text, or the name of a picture that shows
 * the text. By default, the button has the size of its background picture.
 *
 *   $_claim: wordButton('label_btn_lingqu_png', { x: 474, y: 54 }), // in the skin
 *   this.button(this.claim, this.$_claim); // in `f_configUI` of the view
 *
 * If background and text are separate parts, use `this.button(this.claim, this.$_btnBack, this.$_btnLabel)`.
 */
export class WordButton extends Group {
  readonly #back = this.addChild(Object.assign(new Image(), { source: Pic.BUTTON }));
  readonly #wordPicture = this.addChild(Object.assign(new Image(), centreOfButton));
  readonly #text = this.addChild(Object.assign(new Label(), buttonTextStyle, centreOfButton));
  #word = '';

  /**
   * Returns the size of the background picture. The base method ignores parts that are stretched to the size of the
   * button. If the background is stretched, that method would only measure the text.
   */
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
    const isPicture = v.endsWith('_png');
    this.#wordPicture.source = isPicture ? v : null;
    this.#text.text = isPicture ? '' : (Manager_T.$_lang.f_getContent2(v) ?? v);
  }
  /** If a size was set, stretches the background to it. */
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (e.type !== EventType.ADDED_TO_STAGE || capture) return;
    if (this.explicitWidth >= 0) Object.assign(this.#back, { left: 0, right: 0 });
    if (this.explicitHeight >= 0) Object.assign(this.#back, { top: 0, bottom: 0 });
  }
}

export const wordButton = (word: string, set?: Values<WordButton>): Part<WordButton> =>
  custom(WordButton, { word, ...set });
