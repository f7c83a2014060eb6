import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { DungeonConst } from './DungeonConst';

/** A player in the player bar (`PvpBattleView`). Some messages of the server contain players in this form. */
export interface PvpRole {
  rid: number;
  $_srvId: number;
  $_name: string;
  sex: number;
  $_icon: number;
  $_iconBack: number;
  lev: number;
}

/** Names, levels and portraits of both players in a fight between players, for the player bar. */
export class PvpBattleViewData {
  /** True if names are shown with the player's server. */
  $_isCross = false;
  /** True if the current fight shows the player bar. */
  $_isShowPvpView = false;

  $_atkRid = 0;
  $_atkSrvId = 0;
  $_atkName: string | null = null;
  $_atkSex = 0;
  $_atkIcon = 0;
  $_atkIconBack = 0;
  $_atkLev = 0;

  $_defRid = 0;
  $_defSrvId = 0;
  $_defName: string | null = null;
  $_defSex = 0;
  $_defIcon = 0;
  $_defIconBack = 0;
  $_defLev = 0;

  /** Sets both players. `atk` is null if the client's own player attacks. */
  f_initDatas(isCross: boolean, mode: number, atk: PvpRole | null, def: PvpRole, _flag?: boolean): void {
    this.$_isCross = isCross;
    if (atk) {
      this.$_atkRid = atk.rid;
      this.$_atkSrvId = atk.$_srvId;
      this.$_atkName = atk.$_name;
      this.$_atkSex = atk.sex;
      this.$_atkIcon = atk.$_icon;
      this.$_atkIconBack = atk.$_iconBack;
      this.$_atkLev = atk.lev;
    } else {
      const role = models.$_role;
      this.$_atkRid = role?.id ?? 0;
      this.$_atkSrvId = role?.f_srvId ?? 0;
      this.$_atkName = role?.f_showNickName ?? null;
      this.$_atkSex = role?.$_career ?? 0;
      this.$_atkIcon = models.f_icon.$_iconBase;
      this.$_atkIconBack = models.f_icon.$_iconBackBase;
      this.$_atkLev = role?.f_level ?? 0;
    }
    this.$_defRid = def.rid;
    this.$_defSrvId = def.$_srvId;
    this.$_defName = def.$_name;
    this.$_defSex = def.sex;
    this.$_defIcon = def.$_icon;
    this.$_defIconBack = def.$_iconBack;
    this.$_defLev = def.lev;
    this.$_isShowPvpView = DungeonConst.f_isShowPvpView(mode);
  }

  get f_showAtkName(): string {
    return this.nameWithServer(this.$_atkName, this.$_atkSrvId);
  }
  get f_showDefName(): string {
    return this.nameWithServer(this.$_defName, this.$_defSrvId);
  }
  private nameWithServer(name: string | null, server: number): string {
    return name && this.$_isCross ? GameUtil.f_crossName(name, server) : (name ?? '');
  }

  f_clear(): void {
    this.$_isCross = false;
    this.$_isShowPvpView = false;
    this.$_atkRid = this.$_defRid = 0;
    this.$_atkSrvId = this.$_defSrvId = 0;
    this.$_atkName = this.$_defName = null;
  }
}
