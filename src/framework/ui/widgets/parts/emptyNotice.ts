import { custom, type EngineEvent, EventType, Group, Image, Label, type Part, type Values } from '../../../../engine';
import { GameColor } from '../looks/GameColor';
import { Pic } from '../looks/Pic';

/**
 * Explanation for an empty area: a small figure and a text, centred in the area. It tells the player why the area is
 * empty, or what he can do. Invisible while it has no text. For lists of `rowsIn`, use their option `emptyText`
 * instead.
 *
 *   $_none: emptyNotice({ word: 'beyondNoStones', x: 50, y: 160, width: 580, height: 270 }),
 */
export class EmptyNotice extends Group {
  readonly #figure = this.addChild(Object.assign(new Image(), { source: Pic.NOBODY, visible: false }));
  readonly #text: Label = this.addChild(
    Object.assign(new Label(), {
      left: 20,
      right: 20,
      size: 22,
      lineSpacing: 8,
      textAlign: 'center' as const,
      textColor: GameColor.$_DEF,
    }),
  );

  /** Set it to false before the text if there is no room for the figure. */
  hasFigure = true;

  constructor() {
    super();
    Object.assign(this, { layout: 'vertical', gap: 20, align: 'center', verticalAlign: 'middle' });
    this.#text.on(EventType.LINK, ({ data }: EngineEvent) => this.emit(EventType.LINK, data));
  }

  private setText(words: Partial<Pick<Label, 'text' | 'html' | 'word'>>): void {
    Object.assign(this.#text, words);
    this.#figure.visible = this.hasFigure && !!this.text;
  }
  get text(): string {
    return this.#text.text;
  }
  set text(text: string) {
    this.setText({ text });
  }
  get html(): string {
    return this.#text.html;
  }
  set html(html: string) {
    this.setText({ html });
  }
  get word(): string {
    return this.#text.word;
  }
  /** Key of the text. */
  set word(word: string) {
    this.setText({ word });
  }
  get textColor(): number {
    return this.#text.textColor as number;
  }
  set textColor(v: number) {
    this.#text.textColor = v;
  }
}

export const emptyNotice = (set: Values<EmptyNotice>): Part<EmptyNotice> => custom(EmptyNotice, set);
