/*
 * Lets the player select one reward per list and sends the selection once it is complete. The
 * selection is kept in `$_infoOperate` on the model, not in the dialog, so it survives when
 * something other than the dialog's own buttons closes it. Each tap on a tab or reward updates the
 * index or the selection and then redraws everything through `draw`. Confirming sends the message
 * that fits the kind of pack.
 */
import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../../framework/ui/widgets/screens/PersistentView';
import { srdzItemSkin, srdzSkin } from '../skins';
import { type DzlbBase, isForDiamonds, listsOf } from '../tables';

/** A reward that the player can choose. */
interface Choice {
  gain: GainLossVO;
  isPicked: boolean;
  pick(): void;
}

export class DzlbChooseItem extends skinned(ScrollerItem2<Choice>, srdzItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    // Reads `$_data` at the time of the tap, so one handler serves whichever choice the item shows
    // then.
    this.button(() => this.$_data?.pick(), this.$_cell);
  }
  override f_drawData({ gain, isPicked }: Choice): void {
    this.$_icon.item = gain;
    this.$_seletedbg.visible = this.$_seletedImg.visible = isPicked;
  }
}

/** The dialog in which the player chooses a reward from each list of a pack. */
export class DzlbChooseView extends skinned(PersistentView, srdzSkin) {
  private pack: DzlbBase | undefined;
  /** Index of the list that is shown, 0-based. */
  $_selectIndex = 0;
  declare private list: Rows<Choice>;

  /**
   * The order matters: the index of an entry is also the index of its list and of its position in
   * `picks`.
   */
  private get tabs() {
    return [
      [this.$_item0, this.$_icon0, this.$_direction0],
      [this.$_item1, this.$_icon1, this.$_direction1],
      [this.$_item2, this.$_icon2, this.$_direction2],
    ] as const;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, DzlbChooseItem, { columns: 3 });
    for (const [i, [tab]] of this.tabs.entries()) this.button(() => this.showList(i), tab);
    this.button(this.f_onFinish, this.$_finish);
    this.button(this.leave, this.$_cancel);
    this.button(this.leave, this.$_close);
  }
  override f_show(id: number, list = 0): void {
    super.f_show();
    // The pack must be set before `showList`, because drawing reads its lists and selection. An
    // unknown id closes the dialog.
    this.pack = models.f_getDzlb().f_getInfo(id);
    if (this.pack) this.showList(list);
    else this.close();
  }
  override f_getBackData(): unknown[] {
    // In the order of the parameters of `f_show`.
    return [this.pack?.id, this.$_selectIndex];
  }

  private get lists(): GainLossVO[][] {
    return this.pack ? listsOf(this.pack) : [];
  }
  /** 1-based position of the selected reward in each list; 0 for none. */
  private get picks(): readonly number[] {
    // The default has three entries even for a pack with fewer lists, so `pick` can replace any of
    // them and the message gets 0 for the rest. Rewards confirmed earlier are not preselected.
    return models.f_getDzlb().$_infoOperate.get(this.pack?.id ?? 0) ?? [0, 0, 0];
  }
  private showList(list: number): void {
    this.$_selectIndex = list;
    this.draw();
  }
  private pick(position: number): void {
    if (!this.pack) return;
    // Builds a new array: with [0, 3, 0], the first tab open and position 1, the result is [1, 3,
    // 0].
    const picks = this.picks.map((old, list) => (list === this.$_selectIndex ? position : old));
    models.f_getDzlb().$_infoOperate.set(this.pack.id, picks);
    this.draw();
  }
  private draw(): void {
    const { lists, picks, $_selectIndex: current } = this;
    for (const [i, [tab, icon, pointer]] of this.tabs.entries()) {
      tab.visible = i < lists.length;
      // Position 0 looks up index -1, which yields undefined and hides the icon.
      icon.item = lists[i]?.[picks[i] - 1];
      icon.visible = !!icon.item;
      pointer.visible = i === current;
    }
    const gains = lists[current] ?? [];
    this.list.show(
      gains.map((gain, i) => ({ gain, isPicked: picks[current] === i + 1, pick: () => this.pick(i + 1) })),
    );
  }
  private f_onFinish(): void {
    const { pack, picks } = this;
    if (!pack) return;
    // Checks only the lists that the pack has, so [1, 3, 0] is complete for two lists.
    if (this.lists.some((_, i) => !picks[i])) {
      FloatMsg.f_show(word('dzlbIV2'));
      return;
    }
    const { $_dzlb } = controls;
    const [first, second, third] = picks;
    if (isForDiamonds(pack)) $_dzlb.f_DzlbSendZsInfo(pack.id, first, second, third);
    else $_dzlb.f_DzlbSendInfo(pack.id, first, second, third);
    // Drops the selection without waiting for the server's answer; the page redraws when the new
    // state arrives.
    this.leave();
  }
  /** Closes the dialog and forgets the selection. If something else closes the dialog, the selection stays. */
  private leave(): void {
    if (this.pack) models.f_getDzlb().$_infoOperate.delete(this.pack.id);
    this.close();
  }
}
