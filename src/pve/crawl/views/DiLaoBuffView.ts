import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DungeonEvent } from '../../dungeon/DungeonConst';
import { qxdl7Skin } from '../skins';
import { DiLaoBuffItemView } from './DiLaoBuffItemView';

/** Horizontal distance between two cards in pixels. */
const CARD_DISTANCE = 217;
const model = () => models.f_getDungeon();

/** A shop in the dungeon crawl. It sells buffs, and the player pays with stars. */
export class DiLaoBuffView extends skinned(ScreenView, qxdl7Skin) {
  /** The stage of the shop. */
  private shop = 0;
  private cards: DiLaoBuffItemView[] = [];
  /** The card that was tapped last. */
  private chosen: DiLaoBuffItemView | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.drawStars();
    this.drawOffers();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [DungeonEvent.$_DILAO_STAR_UPDATE], this.drawStars);
    this.follow(model(), [DungeonEvent.$_DILAO_BUFF_SHOP], this.drawOffers);
  }
  setDiLaoId(stage: number): void {
    this.shop = stage;
    this.drawLater(this.drawOffers);
  }
  override f_dispose(): void {
    for (const card of this.cards.splice(0)) card.f_dispose();
    this.chosen = null;
    super.f_dispose();
  }

  private drawStars(): void {
    this.$_star.text = word('dungeonIV50', model().$_qxStar);
  }
  private drawOffers(): void {
    const offers = model().f_getQXDLBuffShop(model().f_qxdiff, this.shop);
    for (const [i, offer] of offers.entries()) {
      this.cards[i] ??= this.makeCard(i);
      this.cards[i].f_setOffer(offer);
    }
    for (const card of this.cards.splice(offers.length)) card.f_dispose();
  }
  private makeCard(i: number): DiLaoBuffItemView {
    const card = new DiLaoBuffItemView((tapped) => this.choose(tapped));
    this.$_offers.addChild(card);
    // Scale around the centre.
    Object.assign(card, { anchorX: card.width / 2, anchorY: card.height / 2 });
    card.f_move(CARD_DISTANCE * i + card.width / 2, card.height / 2);
    return card;
  }
  private choose(card: DiLaoBuffItemView): void {
    if (this.chosen && this.chosen !== card) this.chosen.f_shrink();
    this.chosen = card;
    card.f_buy(this, (buff) => controls.$_dungeon.f_qxdlBuffSelect(model().f_qxdiff, this.shop, buff));
  }
}
