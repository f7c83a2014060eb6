import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { models } from '../core/registry/models';
import { unprotectText } from '../engine';
import { H5SDK, type Handler } from './H5SDK';

/** The library that the channel's script defines. */
interface JSLIB {
  getUser(done: Handler): void;
  showPay(order: object): void;
  uploadRoleInfo(role: object): void;
}
declare const JSLIB: new () => JSLIB;

/** The channel Korvesh, which embeds the game in its web page. */
export class KvH5SDK extends H5SDK<JSLIB> {
  protected override readonly userKey = 'userid';

  protected override makeLibrary(): JSLIB {
    return new JSLIB();
  }
  /** Another name for `f_initKorvesh`. */
  initKorvesh(): void {
    this.f_initKorvesh();
  }

  override pay({ money, order }: ChargeInfo): void {
    // The library is missing if the page URL has the parameter `sys`: see `H5SDK`.
    if (!this.library) this.f_payErro();
    const { role_name, level, server_id, server_name } = this.f_useData;
    this.library?.showPay({
      money,
      extra_info: order,
      role_name,
      role_level: String(level),
      server_id,
      server_name,
      product_desc: '',
      product_id: money,
    });
  }

  override f_exportServerSelected(): void {
    this.library?.uploadRoleInfo(this.f_exportObj('serverSelected'));
  }
  override f_exportCreate(): void {
    this.library?.uploadRoleInfo(this.f_exportObj('roleCreated'));
  }
  override f_exportLevel(): void {
    this.library?.uploadRoleInfo(this.f_exportObj('roleLevelUp'));
  }
  f_exportObj(type: string): object {
    const { role_id, role_name, level, server_id, server_name } = this.f_useData;
    return {
      type,
      role_id,
      role_name,
      role_level: level,
      server_id,
      server_name,
      balance: '',
      vip: models.$_role?.f_vipLevel ?? 0,
      party_name: unprotectText(models.find('f_getGuild')?.f_name ?? ''),
      create_time: '',
      level_time: '',
    };
  }
}
