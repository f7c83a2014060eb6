import { ServerTimeInfo } from '../core/net/ServerTimeInfo';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { RoleInfo } from '../core/role/RoleInfo';
import { BaseModel_T } from '../framework/BaseModel_T';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import type { AttrVO } from '../hero/attributes/AttrVO';

/** An entry of the server list. */
export interface ServerEntry {
  name: string;
  host: string;
  port: number;
  /** Port for secure connections. */
  ssl_port?: number;
  serverID: number;
  /** -1 if the server is closed. Otherwise a higher value means that it is fuller. */
  state: number;
  // The account's role on this server. These fields are missing if it has none.
  nick_name?: string;
  level?: number;
  sex?: number;
  icon?: number;
  icon_back?: number;
}
export interface ServerGroup {
  name: string;
  list: ServerEntry[];
}

export interface LoginNotice {
  content: string;
  /** Rewards that the notice announces. */
  items: { item_id: number; num: number }[];
  /** If true, the notice does not open by itself. The player opens it with a button. */
  is_award?: boolean;
}

/** The device, the account and the chosen server. `f_init` does not reset these fields. */
class Account {
  $_deviceBrand = '';
  $_systemModel = '';
  $_systemVersion = '';

  /** Time that the signature below contains. Never write it to logs or reports. */
  $_logintTime = 0;
  /**
   * Signature with which the channel proves to the game server who the player is. Never write it to logs or reports.
   */
  $_loginBunch = '';
  $_channel = '';
  /** Name of the account. */
  $_clientName = '';
  /** Value of the page parameter `sys`. If it is set, the channel is not initialised. */
  sys = '';
  $_clientPlatfrom = '';

  $_serverId = 0;
  $_serverName = '';
  $_serverIP = '';
  $_serverPort = 0;
  $_ssl_Port = 0;
  /** Null until the list has been loaded. */
  $_serverList: ServerGroup[] | null = null;
  /** Null until the notice has been loaded. */
  $_login_notice: LoginNotice | null = null;

  /** Clock of the current server. */
  $_serverTimeInfo = new ServerTimeInfo();

  /** True if the player has returned to the login screen because the connection was lost. */
  $_reconnectServer = false;
  /** True while the player is in the game with a role. */
  $_isLogin = false;
  /** Whether the login screen asks the channel to log in automatically. */
  $_autoLoginSDK = true;
  /** Whether the next scene is the first one since the login. */
  $_isFirstEnterMap = true;
  /** Whether the speech bubble above the hero button of the home screen should be shown. */
  $_isRoleShowChat = false;
  /** Whether that bubble is visible. */
  $_isRoleShowingChat = false;

  /** Version of `$_attrVO`, the attributes that all heroes share. Each change increments it. */
  $_attrVer = 0;
}

/** Data of the roles on one server. */
class Roles {
  /** The field `$_ip` that the server sends with the list of roles. It is not used. */
  ip = '';
  $_roleInfos: RoleInfo[] = [];
  /** Id of the role that is in the game. Lists of players use it to find the player's own row. */
  $_curRoleInfoId = 0;
  $_lastLoginTime = 0;
  $_thisLoginTime = 0;

  /** When this server was merged with others. Its time is 0 if that has never happened. */
  $_mergeTimeInfo = new ServerTimeInfo();
  /** Ids of the merged servers. */
  $_srvIds: number[] | null = null;
  /** The lowest id in `$_srvIds`. */
  $_mergeMainSrvId = 0;
  $_crossTimeInfo: ServerTimeInfo | null = null;

  $_attrVO: AttrVO | null = null;
}

/** State of the login: the account, the server and its roles. */
export class LoginModel extends BaseModel_T {
  constructor() {
    super();
    Object.assign(this, new Account());
  }
  override f_init(): void {
    Object.assign(this, new Roles());
  }

  f_getRoleInfoByID(id: number): RoleInfo | undefined {
    return this.$_roleInfos.find((role) => role?.id === id);
  }

  /** Replaces the attributes that all heroes share. A hero compares `$_attrVer` to see that his copy is outdated. */
  f_updateAttr(attributes: AttrVO): void {
    if (this.$_attrVO) Manager_T.$_pool.f_push(this.$_attrVO);
    this.$_attrVO = attributes;
    this.$_attrVer++;
  }

  /** Changes values of the current role. `$_key` is the attribute id of the value. */
  f_updateRoleInfoPartAttr(updates: readonly { $_key: number; $_value: number | string }[]): void {
    const role = models.$_role;
    for (const { $_key, $_value } of updates) {
      const property = RoleInfo.updates.get($_key);
      if (property) Object.assign(role ?? {}, { [property]: $_value });
      else {
        const name = controls.$_attr.f_getAttrName($_key);
        const line = `未保存的属性更新 key:${$_key} value:${$_value} name:${name}`;
        Manager_T.$_log.f_trace(LogType_T.$_WARNING, line);
      }
    }
  }

  override f_logout(): void {
    this.$_isLogin = false;
    this.$_isRoleShowChat = this.$_isRoleShowingChat = false;
  }

  /** Whether this server consists of several merged servers. */
  get f_isMerge(): boolean {
    return this.$_mergeTimeInfo.f_serverTime !== 0 && (this.$_srvIds?.length ?? 0) > 1;
  }
  /** Clock of the group of servers that compete with each other. */
  get f_crossTimeInfo(): ServerTimeInfo {
    this.$_crossTimeInfo ??= new ServerTimeInfo();
    return this.$_crossTimeInfo;
  }
}
export interface LoginModel extends Account, Roles {}
