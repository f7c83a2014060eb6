import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EqmEvent } from '../EqmConst';
import { isImprovement } from './isImprovement';
import { EqmBaowuSkillItemSkin } from './skins';

/** An item from the bag that contains a skill for the sockets of a treasure. The data is the id of the item. */
export class EqmBaowuSkillItem extends skinned(ScrollerItem2<number>, EqmBaowuSkillItemSkin) {
  override f_initUI(): void {
    this.button(this.f_onClick, this.$_clickImg);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { eqm } = models;
    this.f_addE(eqm, EqmEvent.$_BAOWU_SKILL_CLICK, this.f_clickEd);
    this.f_addE(eqm, EqmEvent.$_BAOWU_SKILL_CLICK2, this.f_drawRed);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }

  override f_drawData(): void {
    const items = models.f_getItems();
    const item = items.f_getBagItem(this.$_data ?? 0)?.f_base_id;
    this.$_icon.item = item ? [item, items.f_getBagStore().f_getCountByBase(item)] : null;
    this.f_clickEd();
    this.f_drawRed();
  }
  /** Shows whether the item is selected. */
  f_clickEd(): void {
    this.$_selectIcon.visible = this.$_data === models.eqm.$_selectSkillPos;
  }
  f_drawRed(): void {
    const { $_selectBaowuInfo, $_selectPosition } = models.eqm;
    const skill = models.f_getItems().f_getBagItem(this.$_data ?? 0)?.cvo?.f_baowuSkillId ?? 0;
    this.$_red.visible = isImprovement($_selectBaowuInfo, $_selectPosition, skill);
  }
  f_onClick(): void {
    const { eqm } = models;
    if (this.$_data === null || this.$_data === eqm.$_selectSkillPos) return;
    eqm.$_selectSkillPos = this.$_data;
    eqm.raise(EqmEvent.$_BAOWU_SKILL_CLICK);
  }
}
