import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { GameUtil } from '../../core/role/GameUtil';
import { Digits, digits } from '../../core/ui/componentParts';
import { StampedButton } from '../../core/ui/StampedButton';
import { custom, Image, image, Label, type PartBuilder, type SkinData, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { MoneyConst } from '../../items/money/MoneyConst';
import type { PaidOffer } from './ChargeInfo';

/** An amount of diamonds, the table row of an offer for money, or another cost. */
export type Price = number | PaidOffer | GainLossVO;

/**
 * Starts the purchase of an offer for real money. The server later pushes what the player has bought. If the offer is
 * free, calls `claim` instead.
 */
export function pay(offer: PaidOffer | null | undefined, claim?: () => void): void {
  if (!offer) return;
  if (offer.$_money <= 0) claim?.();
  else controls.$_charge.f_normalPay(offer);
}

const BuySkin = skin(
  { width: 146, height: 50 },
  {
    _back: image(Pic.BUTTON, { width: 146, height: 50 }),
    _money: image('', { y: 8, width: 34, height: 34 }),
    _price: digits(NumImageConfig.$_TYPE_PRICE, { y: 11 }),
    _soldOut: image(Pic.SOLD_OUT, { x: 14, y: -12 }),
  },
);
/** Default space between the currency icon and the amount. Set `gap` to change it. */
const GAP = 6;

/**
 * A buy button that contains the price. It glows if the offer is free, and is replaced by a stamp if it is sold out.
 *
 *   $_buy: buyButton({ x: 474, y: 64 }),
 *
 * To use other pictures or positions, pass the background, the currency icon, the price and the stamp, in this order.
 * The price is a label or `digits`:
 *
 *   $_buy: buyButton({ x: 474, y: 64 }, {
 *     $_btnBack: image('comN1_btn2_2_png'), $_zsicon: image('', { y: 8 }), $_price: label({ x: 48, y: 12 }),
 *     $_buyall: image('comN2_tag_yishouwan_png'),
 *   }),
 *
 * In the view:
 *
 *   this.$_buy.price = row;
 *   this.$_buy.purchasesLeft = row.$_limit - bought;
 *   this.button(() => pay(row, () => send(QiangGouAwardCMD, { id })), this.$_buy);
 */
export class BuyButton extends StampedButton {
  #price: Price | null = null;
  #purchasesLeft = 1;

  constructor() {
    super();
    this.gap = GAP;
  }
  get price(): Price | null {
    return this.#price;
  }
  set price(v: Price | null | undefined) {
    this.#price = v ?? null;
    this.dataChanged();
  }
  /** How often the offer can still be bought. */
  get purchasesLeft(): number {
    return this.#purchasesLeft;
  }
  set purchasesLeft(v: number) {
    this.#purchasesLeft = v;
    this.enabled = v > 0;
    this.dataChanged();
  }

  protected get defaultSkin(): SkinData {
    return BuySkin;
  }
  protected show(): void {
    const price = this.#price;
    this.setState({ isHighlighted: price !== null && amountOf(price) <= 0, isStamped: this.#purchasesLeft <= 0 });
    const images = this.pieces(Image);
    const icon = images.length > 2 ? images[1] : undefined;
    if (icon) {
      icon.source = iconOf(price);
      icon.visible &&= !!icon.source;
    }
    const [number] = this.pieces(Digits);
    const [label] = this.pieces(Label);
    if (label) label.text = price === null ? '' : textOf(price, false);
    if (!number) return;
    number.value = price === null ? '' : textOf(price, true);
    const iconWidth = icon?.visible ? icon.width + this.gap : 0;
    const left = images[0].x + (images[0].width - iconWidth - number.length) / 2;
    if (icon) icon.x = left;
    number.x = left + iconWidth;
  }
}

function amountOf(price: Price): number {
  if (typeof price === 'number') return price;
  return price instanceof GainLossVO ? price.num : price.$_money;
}
function iconOf(price: Price | null): string {
  if (price instanceof GainLossVO) return price.f_iconSource;
  const diamonds = GameManager.cvo.f_getMoneyIcon().f_getByType(MoneyConst.$_MONEY_GOLD);
  return typeof price === 'number' ? (diamonds?.$_source ?? '') : '';
}
function textOf(price: Price, isInDigits: boolean): string {
  const amount = amountOf(price);
  if (typeof price === 'number' || price instanceof GainLossVO) {
    return isInDigits ? `${amount}` : GameUtil.f_getNumShortStr3(amount);
  }
  const charge = controls.$_charge;
  return isInDigits ? charge.f_getChargeImgText(amount) : charge.f_getChargeText2(amount);
}

export const buyButton: PartBuilder<BuyButton> = (set, parts) => custom(BuyButton, set, parts);
/** A buy button for offers that cost only money. It disappears without a stamp if the offer is sold out. */
export const moneyButton = (set: Parameters<typeof buyButton>[0]) =>
  buyButton(set, {
    _moneyBack: image(Pic.BUTTON, { width: 146, height: 50 }),
    _moneyPrice: digits(NumImageConfig.$_TYPE_PRICE, { y: 11 }),
  });
