import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { heldOfNeeded } from '../../../hero/growth/star/HeroTupoItem';
import { DressEvent } from '../DressEvent';
import { DressStarSkin } from '../skins';
import type { DressCVO } from '../tables';

/** Shows a costume before and after its next star. The player can buy the star here. */
export class DressStarView extends skinned(ScreenView, DressStarSkin) {
  $_heroId = 0;
  $_dressId = 0;
  /** Number of stars, 0 if the player does not own the costume. */
  $_star = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getDress('starBack', 'jpg');
    this.$_ground1.url = this.$_ground2.url = GameManager.$_path.f_getDress('starBg');
    this.button(this.f_onUpgrade, this.$_goBtn);
    this.button(this.goBack, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getDress(), DressEvent.$_DRESS_UPGRADE, this.f_onUpgraded);
    this.follow(models.f_getDress(), [DressEvent.$_DRESS], this.f_update);
    this.followHoldings(this.drawItems);
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
  override f_show(hero?: number, costume = 0): void {
    super.f_show();
    if (hero !== undefined) this.f_setData(hero, costume);
  }
  f_setData(hero: number, costume: number): void {
    this.$_heroId = hero;
    this.$_dressId = costume;
    this.$_star = models.f_getDress().f_dressInfo.has(costume) ? starOf(costume) : 0;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_heroId, this.$_dressId];
  }

  private get next(): DressCVO | undefined {
    const table = GameManager.cvo.f_getDress();
    return table.f_getInfo(table.f_getInfo(this.$_dressId)?.$_nextId ?? 0);
  }
  /** Item that is used up for the next star. The star also costs `$_cost` of its table row. */
  get $_curItemId(): number {
    const items = this.next?.$_itemId ?? [];
    return items.findLast((item) => models.f_getItems().f_getCountByBase(item) > 0) ?? items[0] ?? 0;
  }
  /** Price of the next star, including the item. */
  private get costs(): GainLossVO[] {
    const item = GainLossVO.f_parse(`item,${this.$_curItemId},1`);
    return [...(this.next?.$_cost ?? []), ...item];
  }

  private f_drawData(): void {
    const current = GameManager.cvo.f_getDress().f_getInfo(this.$_dressId);
    const { next } = this;
    if (!this.$_star || !current) return;

    this.$_steps.show(current.$_attr, next?.$_attr);
    const top = models.f_getDress().f_getMaxStar(current.id);
    this.$_stars1.show(this.$_star, top);
    this.$_stars2.show(this.$_star + 1, top);
    const look = (model: number) => GameManager.cvo.f_getCardModelCVO().f_getCVO(model)?.$_resource ?? '';
    this.$_figure1.look = look(current.$_modelId);
    this.$_figure2.look = next ? look(next.$_modelId) : '';
    const middle = next ? 184 : 360;
    this.$_figure1.x = this.$_stars1.x = middle;
    this.$_ground1.x = middle - 170;

    for (const part of [this.$_ground2, this.$_stars2, this.$_arrow, this.$_items, this.$_goBtn]) part.visible = !!next;
    this.$_yimanji.visible = !next;
    this.$_item2.item = next?.$_cost[0]?.$_baseId;
    this.$_cell2.visible = !!next?.$_cost.length;
    this.drawItems();
  }
  /** Draws everything that depends on the player's items. */
  private drawItems(): void {
    if (!this.$_star) return;
    const { next } = this;
    const cost = next?.$_cost[0];
    this.$_redPoint.visible = !!next && GainLossVO.f_isAllEnough(this.costs);
    this.$_item1.item = this.$_curItemId;
    this.$_count1.html = heldOfNeeded(models.f_getItems().f_getCountByBase(this.$_curItemId), 1);
    this.$_count2.html = cost ? heldOfNeeded(cost.f_selfCount, cost.num) : '';
  }

  private f_onUpgrade(): void {
    if (this.next && GainLossVO.f_isAllEnough(this.costs, true, true)) controls.$_dress.f_upgrade(this.$_dressId);
  }
  private f_onUpgraded(costume: number): void {
    this.$_dressId = costume;
    this.f_update();
  }
  private f_update(): void {
    const model = models.f_getDress();
    // If the response to a star-up was lost with the connection, `$_dressId` is still the row of the previous star.
    const owned = model.f_getCurActiveId(this.$_dressId);
    if (!model.f_isSameDress(owned, this.$_dressId)) this.$_dressId = owned;
    this.$_star = starOf(this.$_dressId);
    this.drawLater(this.f_drawData);
  }
}

const starOf = (costume: number) => GameManager.cvo.f_getDress().f_getInfo(costume)?.$_star ?? 0;
