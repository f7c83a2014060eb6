import { GameManager } from '../core/GameManager';
import { formOf, HttpManager } from '../core/net/HttpManager';
import type { ReportType } from '../core/net/reports';
import { models } from '../core/registry/models';
import { unprotectText } from '../engine';

/** Reports to the operator how far players get. */
export class ReportManager {
  static readonly f_instance = new ReportManager();

  /** Sends a report. Responses are ignored, and failed reports are not repeated. */
  static f_doReport(type: ReportType, fields?: Record<string, unknown>): void {
    const report = { ...ReportManager.f_instance.f_getExportBaseInfo(), type, ...fields };
    HttpManager.f_post(GameManager.$_reqPath.f_index_loss, formOf(report));
  }

  /** The data that is known about the device, the account, the server and the role. Also sent to the channels. */
  f_getExportBaseInfo(): Record<string, string> {
    if (!models) return {};
    const login = models.f_getLogin();
    const role = models.$_role;
    const textOf = (value: number) => (value ? String(value) : '');
    return {
      deviceBrand: login.$_deviceBrand,
      systemModel: login.$_systemModel,
      systemVersion: login.$_systemVersion,
      uid: login.$_clientName,
      server_id: textOf(login.$_serverId),
      server_name: login.$_serverName,
      role_mtime: textOf(login.$_serverTimeInfo.f_serverSecond),
      partyName: unprotectText((role && models.find('f_getGuild')?.f_name) || ''),
      ...(role && {
        role_id: String(role.id),
        username: role.f_nickName,
        role_level: String(role.f_level),
        balance: String(role.f_gold),
        role_ctime: String(role.$_createTime),
        vip: String(role.f_vipLevel),
      }),
    };
  }
}
