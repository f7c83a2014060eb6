import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned, Tween } from '../../../../engine';
import type { PathInfo_T } from '../../../../framework/res/PathInfo_T';
import { LayerSubIndex_T } from '../../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { GuideConst } from '../../../../home/guide/GuideConst';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import type { DrawPrices } from '../costs';
import { ZhaomuSummarySkin } from '../skins';
import { ZhaomuEvent } from '../ZhaomuConst';
import { ZhaomuCard } from './ZhaomuCard';
import { ZhaomuCostBtn } from './ZhaomuCostBtn';

/** The cards fade in one after the other, at intervals of this many milliseconds. */
const CARD_INTERVAL = 60;
/** Layout of the cards if there are more of them than `places`. */
const GRID = { columns: 5, x: 10, y: 50, stepX: 142, stepY: 205, scale: 0.62 };

/** The result of a draw: all drawn heroes, and a button that draws again. It opens after the reveal. */
export abstract class ZhaomuSummary extends skinned(ScreenView, ZhaomuSummarySkin) {
  $_list: ItemsModelInfo[] = [];
  declare $_costBtn: ZhaomuCostBtn;
  private cards: ZhaomuCard[] = [];

  /** `ViewId` of the subclass. */
  abstract readonly f_viewID: number;
  /** Top left corners of the cards. */
  protected abstract readonly places: readonly (readonly [x: number, y: number])[];
  protected abstract readonly scale: number;
  /** Position of the draw button. */
  protected abstract readonly buttonPlace: readonly [x: number, y: number];
  /** True if this button draws one hero, false if it draws ten. */
  protected abstract readonly isOnce: boolean;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT;
  }

  // Other kinds of draws override these methods

  protected f_art(name: string, type: string): PathInfo_T {
    return GameManager.$_path.f_getZhaomuPath(name, type);
  }
  protected get f_background(): string {
    return 'beijing';
  }
  protected f_makeCard(): ZhaomuCard {
    return new ZhaomuCard();
  }
  protected f_makeCostBtn(): ZhaomuCostBtn {
    return new ZhaomuCostBtn(this.isOnce);
  }
  protected get f_prices(): DrawPrices | null {
    return models.f_zhaomu.$_zhaomuCVO;
  }
  /** Called when the result closes, unless the player has drawn again. */
  protected f_onFinish(): void {
    controls.$_zhaomu.f_onZhaomuFinish(this.$_list);
  }
  protected f_onDisposed(drawsAgain: boolean): void {
    const model = models.f_zhaomu;
    model.raise(ZhaomuEvent.$_CLOSE_RESULT_VIEW);
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_ZHAOMU_RESULT_BACK);
    if (!drawsAgain) model.f_clearZhaomuResult();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = this.f_art(this.f_background, 'jpg');
    this.$_costBtn = this.own(this.f_makeCostBtn());
    [this.$_costBtn.x, this.$_costBtn.y] = this.buttonPlace;
    this.$_commonLayer.addChild(this.$_costBtn);
    this.f_drawCost();
    this.button(this.close, this.$_btnClose);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.f_drawCost);
  }
  override f_resize(): void {
    super.f_resize();
    // On wide screens, the view is narrower than the screen. The button stays at the edge of the screen.
    this.$_btnClose.x = -this.x - 3;
    models.f_getGuide().f_afterResize(this);
  }
  private f_drawCost(): void {
    this.$_costBtn.f_updateData(this.f_prices);
  }

  protected f_setList(list: ItemsModelInfo[]): void {
    this.$_list = list;
    this.drawLater(this.f_drawCards);
  }
  private f_drawCards(): void {
    const isGrid = this.$_list.length > this.places.length;
    const places = isGrid ? this.$_list.map((_, i) => gridPlace(i)) : this.places;
    for (const [i, place] of places.entries()) {
      const item = this.$_list[i];
      if (item && !this.cards[i]) this.cards.push(this.makeCard());
      const card = this.cards[i];
      if (!card) break;
      card.f_move(...place);
      card.f_updateScale(isGrid ? GRID.scale : this.scale);
      card.f_setVisible(!!item);
      card.f_updateData(item ?? null);
      // A single card does not fade in, because the reveal has just shown it.
      if (this.places.length > 1) fadeIn(card, i);
    }
    this.f_checkShowGuide();
  }
  private makeCard(): ZhaomuCard {
    const card = this.own(this.f_makeCard());
    card.f_isShowInfo();
    this.$_cards.addChild(card);
    return card;
  }

  /** Whether the guide for new players points to the buttons of this screen. */
  protected get f_isGuided(): boolean {
    return true;
  }
  private f_checkShowGuide(): void {
    if (!this.f_isGuided) return;
    const guide = models.f_getGuide();
    if (guide.f_toCheckShowGuide(GuideConst.$_TYPE_ZHAOMU_RESULT_BACK))
      guide.pointAt(this, this.$_btnClose, () => this.close());
  }

  /** Closes the view, unless the player has tapped outside it. */
  override f_hide(isTapOutside = false): boolean {
    if (isTapOutside) return false;
    const drawsAgain = this.$_costBtn?.$_isZhaomuSend ?? false;
    if (!drawsAgain) this.f_onFinish();
    for (const card of this.cards) Tween.removeTweens(card);
    this.f_dispose();
    this.f_onDisposed(drawsAgain);
    return true;
  }
}

const gridPlace = (i: number): [x: number, y: number] => [
  GRID.x + GRID.stepX * (i % GRID.columns),
  GRID.y + GRID.stepY * Math.floor(i / GRID.columns),
];
function fadeIn(card: ZhaomuCard, i: number): void {
  card.alpha = 0;
  Tween.get(card)
    .wait(i * CARD_INTERVAL)
    .to({ alpha: 1 }, 3 * CARD_INTERVAL);
}
