import type { GainLossVO } from '../../core/config/GainLossVO';
import { custom, Group, Image, Label, type Part, stage, type Values } from '../../engine';
import { type WordKey, word } from '../../framework/LangManager_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined } from '../../framework/ui/widgets/looks/styles';
import { WordButton } from '../../framework/ui/widgets/parts/wordButton';

const [WIDTH, HEIGHT] = [250, 76];
const PRICE_HEIGHT = 46;
const ICON_SIZE = 42;
/** Distance between the icon and the number beside it. */
const GAP = 6;

/**
 * A button that starts a draw, with the price above it.
 *
 *   $_one: drawButton('召唤1次', { x: 66, y: 750 }),     this.$_one.price = row.$_loss1Item;
 */
export class DrawButton extends Group {
  #price: GainLossVO | null = null;
  /** If true and the price is a single item, the button shows only the icon, without the number 1. */
  hidesCountOfOne = false;
  /** Key of the text that replaces the price of a free draw; empty for none. */
  freeWord: WordKey | '' = '';
  readonly #icon = this.addChild(Object.assign(new Image(), { width: ICON_SIZE, height: ICON_SIZE }));
  readonly #count = this.addChild(Object.assign(new Label(), outlined, { size: 26, textColor: 0xfff4d8, y: 8 }));
  readonly #button = this.addChild(Object.assign(new WordButton(), { y: PRICE_HEIGHT, width: WIDTH, height: HEIGHT }));
  readonly #red = this.addChild(Object.assign(new Image(), { source: Pic.RED, x: WIDTH - 28, y: PRICE_HEIGHT - 8 }));

  get word(): string {
    return this.#button.word;
  }
  set word(v: string) {
    this.#button.word = v;
  }
  get back(): string {
    return this.#button.back;
  }
  set back(v: string) {
    this.#button.back = v;
  }
  /** The price; null if the draw is free. */
  get price(): GainLossVO | null {
    return this.#price;
  }
  set price(v: GainLossVO | null | undefined) {
    // The second tap of a double tap was meant for the old price.
    if (v?.num !== this.#price?.num) stage.input.cancelPressOn(this);
    this.#price = v ?? null;
    this.#icon.visible = !!v;
    this.#icon.source = v?.f_iconSource ?? '';
    if (!v) this.#count.text = this.freeWord && word(this.freeWord);
    else this.#count.text = this.hidesCountOfOne && v.num <= 1 ? '' : `${v.num}`;
    const iconWidth = v ? ICON_SIZE + GAP : 0;
    this.#icon.x = (WIDTH - iconWidth - this.#count.textWidth) / 2;
    this.#count.x = this.#icon.x + iconWidth;
  }
  /** Whether the button has a red dot. */
  get isRed(): boolean {
    return this.#red.visible;
  }
  set isRed(v: boolean) {
    this.#red.visible = v;
  }
}

export const drawButton = (word: string, properties?: Values<DrawButton>): Part<DrawButton> =>
  custom(DrawButton, { word, isRed: false, ...properties });
