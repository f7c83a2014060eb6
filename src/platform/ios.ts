import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { models } from '../core/registry/models';
import { bridge } from '../engine';

// Functions that `TvIosSDK` and `KvHaiWaiIosSDK` share.

/** Returns the account name for a user of the channel. The setting `acc` may map it to another name. */
export function accountName(user: string): string {
  return Config.acc && Object.hasOwn(Config.acc, user) ? Config.acc[user] : user;
}

export function buyInAppStore(product: Record<string, string>, { order }: ChargeInfo): void {
  const purchase = {
    ...product,
    role_name: models.$_role?.f_nickName,
    role_grade: models.$_role?.f_level,
    server_id: String(models.f_getLogin().$_serverId),
    extrainfo: order,
  };
  bridge.call('gameIAPService', JSON.stringify(purchase));
}
