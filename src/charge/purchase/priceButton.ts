import { controls } from '../../core/registry/controls';
import { Digits } from '../../core/ui/componentParts';
import { custom, Group, Image, type Part, type Values } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre } from '../../framework/ui/widgets/looks/styles';

const PRICE_Y = 12;
const PRICE_SCALE = 1.5;
/** Size of the box in which the word picture is centred. */
const WORD_SIZE = { width: 76, height: 66 };

/**
 * A large buy button for screens with a single offer: the price in money, optionally followed by a word as a picture.
 * Without a word, there is a space between the number and the currency sign.
 *
 *   $_buy: priceButton({ x: 246, y: 800, word: 'label_czjj_buy_png' }),
 *
 *   this.$_buy.money = row.$_money;
 */
export class PriceButton extends Group {
  readonly #back = this.addChild(Object.assign(new Image(), { source: Pic.LARGE_BUTTON, left: 0, right: 0 }));
  readonly #price = this.addChild(
    Object.assign(new Digits(), {
      digits: NumImageConfig.$_TYPE_PRICE,
      y: PRICE_Y,
      scaleX: PRICE_SCALE,
      scaleY: PRICE_SCALE,
    }),
  );
  readonly #wordBox = this.addChild(Object.assign(new Group(), WORD_SIZE));
  readonly #word = this.#wordBox.addChild(Object.assign(new Image(), centre));
  #money = 0;

  constructor() {
    super();
    this.width = 227;
    this.height = 68;
    Object.assign(this.#back, { top: 0, bottom: 0 });
  }
  get word(): string {
    return `${this.#word.source ?? ''}`;
  }
  set word(v: string) {
    this.#word.source = v;
    this.centre();
  }
  get money(): number {
    return this.#money;
  }
  set money(v: number) {
    this.#money = v;
    this.#price.value = controls.$_charge.f_getChargeImgText(v, !!this.word);
    this.centre();
  }
  private centre(): void {
    const priceWidth = PRICE_SCALE * this.#price.length;
    const left = (this.width - priceWidth - (this.word ? WORD_SIZE.width : 0)) / 2;
    this.#price.x = left;
    this.#wordBox.x = left + priceWidth;
  }
}

export const priceButton = (set?: Values<PriceButton>): Part<PriceButton> => custom(PriceButton, set);
