import { ConditionVO } from '../../../core/config/ConditionVO';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem } from '../../../framework/ui/scroll/ScrollerItem';
import { countdown } from '../../../framework/util/countdown';
import type { VivoPassInfo } from '../records';
import { Vivo2BossItemSkin } from '../skins';
import type { VivoCVO } from '../tables';
import { SELECTED_ITEM, VivoEvent } from '../VivoConst';

const model = () => models.f_getVivo();
/** Scale of the bosses that are not selected. */
export const ITEM_SCALE = 0.77;
/** Right edge of the label that shows how long the boss will be away. */
const TIME_RIGHT = 200;

/** A boss in the list. The selected one is larger. */
export class Vivo2BossItem extends skinned(ScrollerItem<VivoCVO>, Vivo2BossItemSkin) {
  override f_initUI(): void {
    this.f_canSelected = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_UPD_COUNT, $_BOSS_GAIN, $_TIME_OPEN_CHANGE, $_VIVO_INFO_list, $_UPD_PASS, $_COMBAT_VIVO_ID } = VivoEvent;
    const events = [$_UPD_COUNT, $_BOSS_GAIN, $_TIME_OPEN_CHANGE, $_VIVO_INFO_list, $_UPD_PASS, $_COMBAT_VIVO_ID];
    this.follow(model(), events, this.drawState);
    this.f_addE(this.$_back, EventType.TOUCH_TAP, this.onTap);
    this.every(1000, this.drawTime);
  }
  private get boss(): VivoPassInfo | null {
    return this.$_data && model().f_getPassInfo(this.$_data.id);
  }
  f_isCanSelected(): boolean {
    return !!this.boss && (this.boss.$_isPass || this.boss.f_isUnlocked);
  }
  private onTap(): void {
    const { $_data: row } = this;
    if (!row) return;
    // The first boss may be selected although it is still locked.
    const isOpen = this.boss?.$_isPass || ConditionVO.f_isAllSatisfy(row.$_conds, null, true);
    if (isOpen && !this.isSelected) this.f_setSelectData(row);
  }

  override f_drawData(row: VivoCVO): void {
    this.$_nameTxt.text = row.$_name + word('vivoIV109', row.f_needLev);
    const width = Math.ceil(this.$_nameTxt.textWidth) + 10;
    this.$_nameBack.x = (SELECTED_ITEM.width - width) / 2;
    this.$_nameBack.width = width;
    this.$_nameTxt.x = this.$_nameBack.x + 5;
    this.$_iconImg.source = `vivo_boss_${row.$_iconId}_png`;
    this.f_onItemSelected();
    this.drawState();
  }
  private get isSelected(): boolean {
    return this.$_data !== null && this.$_data === this.f_selectData;
  }
  override f_onItemSelected(): void {
    this.$_selectImg.visible = this.isSelected;
  }
  override f_itemRepaint(): void {
    const scale = this.isSelected ? 1 : ITEM_SCALE;
    this.$_yoffset = Math.ceil((SELECTED_ITEM.height * (1 - scale)) / 2);
    this.f_setScale(scale);
  }
  private drawState(): void {
    const { $_data: row, boss } = this;
    if (!row || !boss) return;
    const isOpen = this.f_isCanSelected();
    const { $_combatId, $_combatVipId, $_timeCombat } = model();
    this.$_lockBack.visible = this.$_lockImg.visible = !isOpen;
    this.$_fightingImg.visible = isOpen && (row.id === $_combatId || row.id === $_combatVipId);
    const canFight = () => boss.f_isAlive && boss.$_isGuanzhu && model().f_isCombatRed(row.$_type);
    this.$_redImg.visible = isOpen && $_timeCombat && (boss.f_hasGain || canFight());
    this.$_dieBack.visible = this.$_dieImg.visible = isOpen && !boss.f_isAlive;
    this.drawTime();
  }
  private drawTime(): void {
    const isAway = this.$_dieImg.visible && !!this.boss?.$_rebornTs;
    this.$_timeBack.visible = this.$_timeTxt.visible = isAway;
    if (!isAway) return;
    this.$_timeTxt.text = countdown(this.boss?.f_rebornCd ?? 0);
    const width = Math.ceil(this.$_timeTxt.textWidth);
    this.$_timeTxt.x = TIME_RIGHT - width;
    this.$_timeBack.x = TIME_RIGHT - width - 20;
    this.$_timeBack.width = width + 25;
  }
}
