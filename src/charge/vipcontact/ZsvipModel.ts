import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import type { ZsVipCVO } from './tables';

/** Finds the contact person in the customer service for players who have recharged a lot. */
export class ZsvipModel extends BaseModel_T {
  f_getContact(channel = Config.platform): ZsVipCVO | undefined {
    return GameManager.cvo
      .f_getZsVip()
      .f_getInfo()
      .find((row) => row.$_name === channel);
  }
  /** True if the player may see the contact card. */
  f_isOpen(): boolean {
    const contact = this.f_getContact();
    return !!contact && (models.$_role?.f_chargeAll ?? 0) >= contact.$_chongzhi && contact.$_isShow === 1;
  }
}
