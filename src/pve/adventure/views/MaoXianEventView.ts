/*
 * Offers two ways to clear a cell: the use button spends an item or, if none is left, goes through
 * `payInstead`, and the fight button sends the hero in the slot. `setCvo` supplies the table row
 * and the cell on which everything else depends. The hero arrives from outside through
 * `f_updateChooseList`, and `f_canPutIn` tells whether a hero meets the needs. Changes in holdings
 * redraw the item count and price.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { CellAction, MaoXianEvent } from '../MaoXianConst';
import { mxwf018Skin } from '../skins';
import type { MaoXianHandlerCVO } from '../tables';
import type { ChoosesHeroes } from './bottomMenu';
import { MaoXianHPGrid } from './MaoXianHPGrid';
import { payInstead } from './payInstead';

const model = () => models.f_getMaoXian();

/** A chest or a barrier on a cell. The player removes it with an item, diamonds or a hero. */
export class MaoXianEventView extends skinned(ScreenView, mxwf018Skin) implements ChoosesHeroes {
  /**
   * Null until `setCvo` runs. Until then the getters fall back to zeros.
   */
  private cvo: MaoXianHandlerCVO | null = null;
  private cell = 0;
  declare private slot: MaoXianHPGrid;

  override f_configUI(): void {
    super.f_configUI();
    this.slot = this.addChild(this.own(new MaoXianHPGrid()));
    this.slot.x = 413;
    this.slot.y = 328;
    this.button(this.resolve, this.$_use);
    this.button(this.sendHero, this.$_fight);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.drawItem);
  }
  setCvo(row: MaoXianHandlerCVO, cell: number): void {
    // Must be set first, because `needs` and `drawItem` below read it.
    this.cvo = row;
    this.cell = cell;
    const event = GameManager.cvo.f_getMaoXianEvent().f_getCVO(row.$_eventId);
    this.$_img.source = event?.$_icon ?? null;
    this.$_text.text = `${event?.des ?? ''}\n${word('maoXianIV29', ...this.needs)}`;
    this.$_stars.stars = this.needs[0];
    this.$_item.item = row.$_itemId;
    this.$_itemName.html = GameManager.cvo.f_getItem().f_getCvo(row.$_itemId)?.f_colorName ?? '';
    this.drawItem();
  }
  private get itemCount(): number {
    return models
      .f_getItems()
      .f_getMaoXianStore()
      .f_getCountByBase(this.cvo?.$_itemId ?? 0);
  }
  /** Shows the number of items, or the price in diamonds if the player has none. */
  private drawItem(): void {
    const { itemCount, cvo } = this;
    // One item is enough, so the price shows only at a count of 0.
    this.$_count.text = `${itemCount}/1`;
    this.$_count.textColor = itemCount ? 0xffffff : GameColor.$_RED;
    this.$_use.word = itemCount ? 'label_btn_use_png' : '';
    this.$_money.visible = !itemCount;
    this.$_price.visible = !itemCount;
    this.$_money.source = `comN1_money_${cvo?.$_cost?.$_type}_png`;
    this.$_price.text = `${cvo?.$_cost?.num ?? 0}`;
  }

  /** Stars and HP (in percent) that a hero needs to remove the chest or barrier. */
  private get needs(): readonly [stars: number, health: number] {
    // A missing parameter becomes 0, which demands nothing.
    const [stars = 0, health = 0] = this.cvo?.$_params ?? [];
    return [stars, health];
  }
  private meets(hero: ItemsModelInfo): boolean {
    const [stars, health] = this.needs;
    // A hero without an HP entry counts as having 0%, so he passes only if no HP is required.
    const [hp, max] = model().$_selfsHP.get(hero.id) ?? [0, 1];
    // Rounds down, so a hero just below the limit fails: 499 of 1000 HP gives 49, which is not
    // enough for 50.
    return hero.f_getStar() >= stars && Math.floor((100 * hp) / max) >= health;
  }
  f_canPutIn(hero: ItemsModelInfo): boolean {
    const isMet = this.meets(hero);
    if (!isMet) FloatMsg.f_show(word('maoXianIV33'));
    return isMet;
  }
  /**
   * The slot holds one hero, so only the first of the list is used. An empty list clears the slot
   * and brings the hint back.
   */
  f_updateChooseList([hero]: readonly ItemsModelInfo[]): void {
    this.slot.f_setInfo(hero);
    this.$_hint.visible = !hero;
  }

  private resolve(): void {
    // Reads the current count, so the tap does what the button shows after the last redraw.
    if (this.itemCount) {
      controls.$_maoXian.f_sendHandlerEvent(this.cell, CellAction.HANDLED, () => FloatMsg.f_show(word('maoXianIV65')));
    } else payInstead(this.cvo, this.cell);
    this.close();
  }
  private sendHero(): void {
    // The needs are checked again here against the HP that the model holds now, not the HP at the
    // time of choosing. If a check fails, the window stays open for another choice.
    const hero = this.slot.f_getInfo();
    if (!hero) FloatMsg.f_show(word('maoXianIV25'));
    else if (!this.meets(hero)) FloatMsg.f_show(word('maoXianIV33'));
    else {
      controls.$_maoXian.f_sendMaoXianFightHandler(this.cell, hero.id, () => FloatMsg.f_show(word('maoXianIV42')));
      this.close();
    }
  }
  override f_dispose(): void {
    // Raised on disposal rather than in the button handlers, so it is sent however the window was
    // closed.
    model().raise(MaoXianEvent.$_MXWF_BOTTOM_DISCONECT);
    super.f_dispose();
  }
}
