/*
 * Shows what the player must give up for a cell, as icons with a have/need count, and sends the
 * cell's event once the player confirms. `f_show` stores its arguments in `args`, and drawing,
 * count updates and `confirm` all read them from there. When holdings change, the count inside
 * `args` is rewritten for items, while for heroes it stays as the caller passed it.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import { CellAction, MaoXianConst } from '../MaoXianConst';
import { mxwftipSkin } from '../skins';

const ITEM_FORM = 1;
const TOO_FEW_COLOR = 0xff0000;
const ENOUGH_COLOR = 0x5f4133;
// Pixels
const ICON_DISTANCE = 108;
const ICON_WIDTH = 98;
const CENTRE_X = 294;
/**
 * `ids` are items if `form` is `ITEM_FORM` or missing, otherwise cards of heroes. `cell` is the cell whose event the
 * player resolves.
 */
type Args = [ids: readonly number[], need: number, have: number, cell: number, form?: number];

/** Asks for confirmation before the player uses items or heroes to resolve the event of a cell. */
export class MaoXianConsumeView extends skinned(ScreenView, mxwftipSkin) {
  /**
   * `declare` creates no field value, so this is undefined until `f_show` has run.
   */
  declare private args: Args;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.confirm, this.$_ok);
    this.button(this.close, this.$_cancel);
    this.button(this.close, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.updateCount);
    this.f_addE(this.$_link, EventType.LINK, ({ data }: EngineEvent) =>
      GameManager.$_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO),
    );
  }
  override f_show(...args: Args): void {
    // Must come before the two draw calls, which read `args`.
    this.args = args;
    super.f_show();
    this.drawItems();
    this.drawCount();
  }
  override f_getBackData(): unknown[] {
    // The same array that `updateCount` changes, so it carries the latest item count, not the one
    // first passed.
    return this.args;
  }
  private get isItem(): boolean {
    return (this.args[4] ?? ITEM_FORM) === ITEM_FORM;
  }
  private drawItems(): void {
    const { isItem } = this;
    // Only the first item counts, here as in `updateCount`. Heroes are all shown.
    const ids = isItem ? this.args[0].slice(0, 1) : this.args[0];
    const heroItemOf = (card: number) => GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_HERO, 0, card);
    for (const [i, id] of ids.entries()) {
      const icon = new ItemIcon();
      icon.item = isItem ? id : heroItemOf(id);
      // Centres the row of icons on `CENTRE_X`. With two ids, x is 294 - 108 + 5 = 191 and 299, so
      // the icons span 191 to 397, whose middle is 294.
      icon.x = CENTRE_X + ICON_DISTANCE * (i - ids.length / 2) + (ICON_DISTANCE - ICON_WIDTH) / 2;
      this.$_items.addChild(icon);
    }
    // Heroes and the key item have no link. The count then moves down from 268 to 291.
    const hasLink = isItem && ids[0] !== MaoXianConst.$_ITEM_KEY;
    this.$_link.visible = hasLink;
    this.$_link.html = hasLink ? word('maoXianIV14') : '';
    this.$_count.y = hasLink ? 268 : 291;
  }
  /** Updates the number of items that the player owns. */
  private updateCount(): void {
    if (!this.isItem) return;
    this.args[2] = models.f_getItems().f_getMaoXianStore().f_getCountByBase(this.args[0][0]);
    this.drawCount();
  }
  private drawCount(): void {
    const [, need, have] = this.args;
    this.$_count.text = `${this.isItem ? '' : word('maoXianIV64')}${have}/${need}`;
    // Owning exactly the needed number is enough, as in `confirm`.
    this.$_count.textColor = need > have ? TOO_FEW_COLOR : ENOUGH_COLOR;
  }
  private confirm(): void {
    const [, need, have, cell] = this.args;
    if (have < need) {
      FloatMsg.f_show(word('maoXianIV66'));
      return;
    }
    // The message waits for the callback, but the window closes right after sending.
    controls.$_maoXian.f_sendHandlerEvent(cell, CellAction.HANDLED, () => FloatMsg.f_show(word('maoXianIV65')));
    this.close();
  }
}
