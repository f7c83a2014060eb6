import { pay } from '../../../../charge/purchase/buyButton';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { DzlbEvent } from '../DzlbConst';
import { dzlb1Skin, dzlb2Skin } from '../skins';
import { type DzlbBase, isForDiamonds, listsOf } from '../tables';

const model = () => models.f_getDzlb();

/** A pack with the chosen rewards. */
export class DzlbItem extends skinned(ScrollerItem2<DzlbBase>, dzlb2Skin) {
  /**
   * A pack has up to three lists of rewards. The player chooses one reward from each list. Each entry contains the
   * parts for one list: the group, the empty slot, the chosen reward, and the button that changes the choice.
   */
  private get slots() {
    return [
      [this.$_item1, this.$_slot1, this.$_pick1, this.$_itemreturn1],
      [this.$_item2, this.$_slot2, this.$_pick2, this.$_itemreturn2],
      [this.$_item3, this.$_slot3, this.$_pick3, this.$_itemreturn3],
    ] as const;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.choose(0), this.$_btn);
    this.button(this.f_onBuy, this.$_btnBuy);
    for (const [i, [, emptySlot, , changeButton]] of this.slots.entries()) {
      this.button(() => this.choose(0), emptySlot);
      this.button(() => this.choose(i), changeButton);
    }
  }
  override f_drawData(row: DzlbBase): void {
    const picks = model().f_getPicks(row);
    const purchasesLeft = model().f_getRest(row);
    const lists = listsOf(row);
    this.$_des.text = row.$_des;
    this.$_count.text = purchasesLeft ? word('dzlbIV1', purchasesLeft) : '';
    this.$_gain.item = row.$_gain[0];
    for (const [i, [group, , pick, changeButton]] of this.slots.entries()) {
      group.visible = i < lists.length;
      pick.item = picks?.[i];
      pick.visible = !!pick.item;
      changeButton.visible = !!pick.item && purchasesLeft > 0;
    }
    this.$_btn.visible = !picks && purchasesLeft > 0;
    this.$_btnBuy.visible = !this.$_btn.visible;
    this.$_btnBuy.price = isForDiamonds(row) ? row.$_zscount : row;
    this.$_btnBuy.purchasesLeft = purchasesLeft;
    this.$_redpoint.visible = model().f_isGift(row);
  }
  /** Opens the dialog in which the player chooses rewards. `list` is the index of the list that it shows first. */
  private choose(list: number): void {
    if (this.$_data) open(ViewId.DZLB_CHOOSE, this.$_data.id, list);
  }
  private f_onBuy(): void {
    const { $_data: row } = this;
    if (!row) return;
    const { $_dzlb } = controls;
    // The page may still show a pack that has just ended.
    if (!model().f_getActIDArr().includes(row.id)) FloatMsg.f_show(word('xsthIV1'));
    else if (isForDiamonds(row)) $_dzlb.f_cmdDzlbBuy(row.id);
    else pay(row, () => $_dzlb.f_cmdDzlbSendFree(row.id));
  }
}

/** Lists the available packs. */
export class DzlbView extends skinned(EUIView_T, dzlb1Skin) {
  declare private list: Rows<DzlbBase>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, DzlbItem);
    const [first] = this.packs;
    if (first) this.$_banner.url = GameManager.$_path.f_getDzlbpath(first.$_banner, 'png');
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [DzlbEvent.$_DZLB_INFO, DzlbEvent.$_DZLB_INFO1], this.draw);
  }
  private get packs(): DzlbBase[] {
    return model()
      .f_getActIDArr()
      .flatMap((id) => model().f_getInfo(id) ?? []);
  }
  private draw(): void {
    const [run] = model().f_runs;
    if (run) this.$_timetext.end = run.end;
    this.list.show(this.packs);
  }
}
