/*
 * Draws one artifact of the strip and selects it on a tap. `f_setData` has to run before
 * `f_configUI`, which reads the id for the name and the icon. A tap only changes the selection in
 * the model and raises an event; the cells, including the tapped one, then redraw themselves from
 * that event.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { AimTaskConst, AimTaskEvent } from '../../goals/AimTaskConst';
import { AimTaskGodListItemSkin } from '../skins';

const UNSELECTED_SCALE = 0.75;

/** An artifact in the strip at the top. The selected one is larger than the others. */
export class AimTaskGodListItem extends skinned(EUIView_T, AimTaskGodListItemSkin) {
  $_id = 0;

  f_setData(id: number): this {
    this.$_id = id;
    return this;
  }
  private get model() {
    return models.f_getAimTask();
  }
  override f_configUI(): void {
    super.f_configUI();
    const row = GameManager.cvo.f_getAimTaskGod().f_getCVO(this.$_id);
    this.$_name.text = row?.$_name ?? '';
    this.$_icon.source = row?.$_imgRes ?? '';
    this.button(() => {
      if (this.model.$_selectGodId === this.$_id) return;
      this.model.$_selectGodId = this.$_id;
      this.model.raise(AimTaskEvent.$_UPDATE_GOD_SELECT);
    }, this.$_look);
    this.drawSelect();
    this.drawRed();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, AimTaskEvent.$_UPDATE_GOD_SELECT, this.drawSelect);
    this.f_addE(this.model, AimTaskEvent.$_UPDATE_GOD, this.drawRed);
    this.followHoldings(this.drawRed);
  }
  private drawSelect(): void {
    const { $_selectGodId } = this.model;
    const isSelected = $_selectGodId === this.$_id;
    const ids = GameManager.cvo.f_getAimTaskGod().f_getGroup(this.$_id);
    // The cells behind the selected one move right to make room for its larger size. If the
    // selected artifact belongs to the other group, its index is -1, so every cell here counts as
    // behind it.
    const isAfterSelected = ids.indexOf(this.$_id) > ids.indexOf($_selectGodId);
    this.$_select.visible = isSelected;
    this.$_look.scaleX = this.$_look.scaleY = isSelected ? 1 : UNSELECTED_SCALE;
    this.$_look.y = isSelected ? 0 : AimTaskConst.$_GOD_ITEM_HEIGHT_SPACING / 2;
    this.$_look.x = isAfterSelected ? AimTaskConst.$_GOD_ITEM_WIDTH_SPACING : 0;
  }
  private drawRed(): void {
    this.$_red.visible = this.model.f_isGodRed(this.$_id);
  }
}
