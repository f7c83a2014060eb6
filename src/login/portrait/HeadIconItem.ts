import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { EventType, skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ScrollerItem } from '../../framework/ui/scroll/ScrollerItem';
import { HeadIcon2 } from './HeadIcon2';
import { IconConst, IconEvent } from './IconConst';
import type { IconModel } from './IconModel';
import { HeadIconItemSkin } from './skins';

/** A cell in the list of portraits or frames, depending on the selected tab. Its data is the id. */
export class HeadIconItem extends skinned(ScrollerItem<number>, HeadIconItemSkin) {
  $_headIcon: HeadIcon2 | null = null;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_model, IconEvent.$_ICON_SELECT, this.f_setSelect);
    this.f_addE(this.$_model, IconEvent.$_ICON_BACK_SELECT, this.f_setSelect);
    this.f_addE(this.$_model, IconEvent.$_ICON_SWITCH, this.f_drawUsing);
    this.f_addE(this.$_model, IconEvent.$_ICON_BACK_SWITCH, this.f_drawUsing);
    this.f_addE(this.$_model, IconEvent.$_ICON_ACTIVE, this.f_drawData);
    this.f_addE(this.$_model, IconEvent.$_ICON_BACK_ACTIVE, this.f_drawData);
    this.f_addE(this.$_model, IconEvent.$_ICON_RED, this.f_drawHeadRed);
    this.f_addE(this.$_clickGroup, EventType.TOUCH_TAP, this.f_onTap);
  }

  override f_clearData(): void {
    super.f_clearData();
    this.$_headIcon = this.own(null, this.$_headIcon);
  }

  get $_model(): IconModel {
    return models.f_icon;
  }
  private get isPortrait(): boolean {
    return this.$_model.$_curViewIndex === IconConst.$_ICON_INDEX;
  }

  override f_drawData(): void {
    if (this.$_data === null) return;
    const id = this.$_data;
    const table = GameManager.cvo.f_getIcon();
    this.$_headIcon ??= this.createIcon();
    if (this.isPortrait) this.$_headIcon.f_setData(id, table.f_defaultBack);
    else this.$_headIcon.f_setData(this.$_model.f_tempIcon, id);
    this.$_headIcon.f_setHeadIconVisible(this.isPortrait);

    this.$_lockGroup.visible = !this.$_model.isUnlocked(this.$_model.$_curViewIndex, id);
    this.$_select.visible = false;
    this.f_drawUsing();
    this.f_drawHeadRed();
  }
  private createIcon(): HeadIcon2 {
    const icon = this.own(Manager_T.$_pool.f_create(HeadIcon2));
    icon.f_move(this.$_iconBack.x, this.$_iconBack.y);
    this.f_addViewChild(icon, this.$_layerGroup, this.$_layerGroup, this.$_layerGroup);
    return icon;
  }

  f_drawUsing(): void {
    const current = this.isPortrait ? this.$_model.$_iconBase : this.$_model.$_iconBackBase;
    this.$_usingGroup.visible = this.$_data === current;
  }
  f_drawHeadRed(): void {
    this.$_headIcon?.f_setRedVisible(this.isPortrait && this.$_model.$_redArr.includes(this.$_data ?? 0));
  }
  f_setSelect(id: number): void {
    this.f_drawHeadRed();
    this.$_select.visible = id === this.$_data;
  }

  f_onTap(): void {
    if (this.$_data === null) return;
    const id = this.$_data;
    const model = this.$_model;
    if (this.isPortrait) {
      model.f_tempIcon = id;
      const index = model.$_redArr.indexOf(id);
      if (index >= 0) {
        model.$_redArr.splice(index, 1);
        model.raise(IconEvent.$_VIEW_OPEN);
      }
      model.raise(IconEvent.$_ICON_SELECT, id);
    } else {
      model.f_tempBack = id;
      model.raise(IconEvent.$_ICON_BACK_SELECT, id);
    }
  }
}
