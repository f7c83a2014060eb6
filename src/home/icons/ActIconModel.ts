import { GameManager } from '../../core/GameManager';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { ActIconInfo } from './ActIconInfo';
import { ActIconEvent } from './IconConst';
import { DailyActivityCVO } from './tables';

/** The states of all activity icons. */
export class ActIconModel extends BaseModel_T {
  declare $_iconList: KeysObject<number, ActIconInfo>;

  override f_init(): void {
    this.$_iconList ??= new KeysObject();
    for (const info of this.$_iconList.f_values) info.f_reset();
  }
  /** What a login shows is up to `CheckShow`. */
  f_afterLogin(_first: boolean): void {}

  f_getActIconInfo(id: number): ActIconInfo {
    let info = this.$_iconList.f_get(id);
    if (!info) {
      info = new ActIconInfo(id);
      this.$_iconList.f_put(id, info);
    }
    return info;
  }
  /** Before a new list of the server: what activities have told of themselves stays. */
  f_clearIconlist(): void {
    for (const info of this.$_iconList.f_values) if (info.isTold) info.f_reset();
  }
  /** Any activity of that type is open. */
  f_isOpen(type: number): boolean {
    const table = GameManager.cvo.f_getDailyActivity();
    return table.f_getActTypeIds(type).some((id) => table.f_getCvo(id)?.f_status === DailyActivityCVO.$_STATE_IN);
  }
  f_updActNotice(_row: DailyActivityCVO): void {
    this.raise(ActIconEvent.$_UPD_ACT_NOTICE);
    GameManager.$_model.f_getGame().$_home?.f_downCenter?.f_updateIcons();
  }
}
