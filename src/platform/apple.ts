import { GameManager } from '../core/GameManager';
import type { ChargeInfo } from '../core/upcoming';
import { bridge } from '../engine';

// What the two applications for Apple's devices have in common.

/** Some accounts go by other names than the channel gives them. */
export function nameOf(user: string): string {
  return Config.acc && Object.hasOwn(Config.acc, user) ? Config.acc[user] : user;
}

export function buy(product: Record<string, string>, { order }: ChargeInfo): void {
  const { $_model } = GameManager;
  const purchase = {
    ...product,
    role_name: $_model.$_role?.f_nickName,
    role_grade: $_model.$_role?.f_level,
    server_id: String($_model.f_getLogin().$_serverId),
    extrainfo: order,
  };
  bridge.call('gameIAPService', JSON.stringify(purchase));
}
