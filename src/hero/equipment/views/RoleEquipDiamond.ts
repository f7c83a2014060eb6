import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { word } from '../../../framework/LangManager_T';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { TREASURE_LEVEL, TREASURE_STAR } from '../../../items/stores/ItemsConst';
import { itemTips } from '../../../items/tips/itemTips';
import { EquipDiamond } from './EquipDiamond';

/** Equipment slot of a hero. A tap shows the tip of the worn piece, or the list of pieces for an empty slot. */
export class RoleEquipDiamond extends EquipDiamond {
  /** Whether the hero belongs to another player. In this case, a tap on an empty slot does nothing. */
  declare f_isOther: boolean;

  override f_start(): void {
    super.f_start();
    this.f_isOther = false;
    this.f_addClick(this.f_onTap, this);
  }
  f_onTap(): void {
    const { $_info: info, f_position: slot } = this;
    if (info && GameManager.$_config.f_isTrace) {
      const ids = `base_id:${info.f_base_id}, obj_id:${info.cvo?.$_objBase}, id:${info.id}`;
      Manager_T.$_log.f_trace(LogType_T.$_INFO, `-----------name:${info.f_getName()}, ${ids}`);
    }
    if (info?.f_isBaowu()) {
      open(ViewId.EQUIP_BAOWU_TIP, info, true, this.$_roleName);
    } else if (info) {
      const Tip = itemTips.find('EquipTip');
      if (!Tip) return;
      const tip = Manager_T.$_tip.f_show(Tip);
      Object.assign(tip, { $_isOtherRole: this.f_isOther, $_isShowBtn: true, $_roleName: this.$_roleName });
      tip.f_setData(info);
    } else if (!this.f_isOther) {
      const hero = models.f_hero.f_getSelectHero();
      if (slot === 5 && hero && hero.f_level < TREASURE_LEVEL) FloatMsg.f_show(word('heroIV262', TREASURE_LEVEL));
      else if (slot === 6 && hero && hero.f_getStar() < TREASURE_STAR)
        FloatMsg.f_show(word('heroIV248', TREASURE_STAR));
      else controls.$_equip.f_onRoleEquipDiamondClick(slot);
    }
  }
}
