import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { Effect } from '../../../core/ui/componentParts';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { type Container, EventType, Image, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { BuffOffer } from '../records';
import { qxdl1Skin } from '../skins';
import { drawBuff } from './drawBuff';

/** Scale of the selected card. */
const SELECTED_SCALE = 1.38;
/** Duration of the animation between both sizes, in milliseconds. */
const SCALE_TIME = 500;
/** The icon of a bought buff flies to this point: the button on the map that lists the buffs. */
const FLIGHT = { x: 611, y: 1182, scale: 0.2, ms: 1000 };

/** A buff in a shop. A tap buys it. */
export class DiLaoBuffItemView extends skinned(EUIView_T, qxdl1Skin) {
  private offer: BuffOffer | null = null;
  private light: Effect | null = null;

  constructor(private readonly onTap: (card: DiLaoBuffItemView) => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_use.visible = false;
    this.$_mark.source = 'qxdl_bought_png';
    this.$_times.text = word('dungeonIV39');
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this, EventType.TOUCH_TAP, () => this.onTap(this));
  }
  f_setOffer(offer: BuffOffer): void {
    this.offer = offer;
    this.drawLater(this.draw);
  }
  private draw(): void {
    const { offer } = this;
    if (!offer) return;
    drawBuff(this, offer.$_buffId);
    this.$_back.source = offer.$_isBuy ? 'qxdl_card_grey_png' : 'qxdl_card_png';
    this.$_mark.visible = offer.$_isBuy;
  }

  f_shrink(): void {
    this.light?.removeFromParent();
    this.light = null;
    Tween.removeTweens(this);
    Tween.get(this).to({ scaleX: 1, scaleY: 1 }, SCALE_TIME);
  }
  /**
   * Enlarges the card and buys the buff, or tells the player why he cannot buy it. `buy` sends the request and returns
   * whether that was possible.
   */
  f_buy(screen: Container, buy: (buff: number) => boolean): void {
    const { offer } = this;
    if (!offer) return;
    const price = GameManager.cvo.f_getDiLaoBuff().f_getPrice(offer.$_buffId);
    const canPay = models.f_getDungeon().$_qxStar >= price;
    if (offer.$_isBuy) FloatMsg.f_show(word('dungeonIV47'));
    else if (!canPay) FloatMsg.f_show(word('dungeonIV48'));
    else {
      if (this.scaleX < SELECTED_SCALE) this.grow();
      if (buy(offer.$_buffId)) this.flyToButton(screen);
    }
  }
  private grow(): void {
    Tween.removeTweens(this);
    Tween.get(this).to({ scaleX: SELECTED_SCALE, scaleY: SELECTED_SCALE }, SCALE_TIME);
    this.light ??= new Effect();
    this.light.effect = 'dilao_buff_select';
    this.light.x = this.x;
    this.light.y = this.y;
    this.parent?.addChildAt(this.light, 0);
    this.parent?.setChildIndex(this, this.parent.numChildren - 1);
  }
  private flyToButton(screen: Container): void {
    const { $_icon } = this;
    const copy = Object.assign(new Image(), { source: $_icon.source, width: $_icon.width, height: $_icon.height });
    const from = $_icon.localToGlobal(0, 0);
    const start = screen.globalToLocal(from.x, from.y);
    Object.assign(copy, { x: start.x, y: start.y });
    screen.addChild(copy);
    const { scale, ms } = FLIGHT;
    const target = screen.parent?.localToGlobal(FLIGHT.x, FLIGHT.y) ?? from;
    const { x, y } = screen.globalToLocal(target.x, target.y);
    Tween.get(copy)
      .to({ x, y, scaleX: scale, scaleY: scale }, ms)
      .call(() => copy.removeFromParent());
  }
  override f_dispose(): void {
    Tween.removeTweens(this);
    this.light?.removeFromParent();
    this.light = null;
    super.f_dispose();
    this.removeFromParent();
  }
}
