import { GameManager } from '../../../core/GameManager';
import { type Image, type Label, skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { AttrVO } from '../../attributes/AttrVO';
import { HeroAttrViewSkin } from '../skins';

const GROUPS = [1, 2, 3, 4];

/** Shows the attributes of a hero in groups. */
export class HeroAttrView extends skinned(ScreenView, HeroAttrViewSkin) {
  $_data: AttrVO | null = null;

  f_setData(attributes: AttrVO): void {
    this.$_data = attributes;
    for (const group of GROUPS) this.f_drawGroup(group, attributes);
  }
  private f_drawGroup(group: number, attributes: AttrVO): void {
    const parts = this as unknown as Record<string, unknown>;
    const table = GameManager.cvo.f_getAttr();
    const ids = table.f_getShowKeys(group);
    const names: string[] = [];
    const values: string[] = [];
    for (let slot = 0; ; slot++) {
      const icon = parts[`$_attrImg${group}${slot + 1}`] as Image | undefined;
      if (!icon) break;
      const row = table.f_getInfo(ids[slot]);
      icon.visible = !!row;
      if (!row) continue;
      icon.source = row.$_icon;
      names.push(row.$_name);
      values.push(attributes.f_getValueShowStr(row.id));
    }
    (parts[`$_attrDescTxt${group}`] as Label).text = names.join('\n');
    (parts[`$_attrTxt${group}`] as Label).text = values.join('\n');
  }
  override f_dispose(): void {
    this.$_data = null;
    super.f_dispose();
  }
}
