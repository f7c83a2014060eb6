import { ServerTimeInfo } from '../core/net/ServerTimeInfo';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { RoleInfo } from '../core/role/RoleInfo';
import { BaseModel_T } from '../framework/BaseModel_T';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import type { AttrVO } from '../hero/attributes/AttrVO';

/** A server as the server list has it. */
export interface ServerEntry {
  name: string;
  host: string;
  port: number;
  /** For secure connections. */
  ssl_port?: number;
  serverID: number;
  /** -1 is closed; from 0 on it says how full the server is. */
  state: number;
  // The account's role there, if it has one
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
  /** The rewards that it announces. */
  items: { item_id: number; num: number }[];
  is_award?: boolean;
}

/** The device, the account and the chosen server, which a logout leaves as they are. */
class Account {
  $_deviceBrand = '';
  $_systemModel = '';
  $_systemVersion = '';

  /** What the channel hands the game server as proof of the account. Both stay out of logs and reports. */
  $_logintTime = 0;
  $_loginBunch = '';
  $_channel = '';
  /** The name of the account. */
  $_clientName = '';
  /** The page option of that name. */
  sys = '';
  $_clientPlatfrom = '';

  $_serverId = 0;
  $_serverName = '';
  $_serverIP = '';
  $_serverPort = 0;
  $_ssl_Port = 0;
  /** None before it has arrived, as the notice. */
  $_serverList: ServerGroup[] | null = null;
  $_login_notice: LoginNotice | null = null;

  /** The clock of the server that the player is on. */
  $_serverTimeInfo = new ServerTimeInfo();

  /** The player has left a lost connection by going back to the login screen. */
  $_reconnectServer = false;
  /** A role is in the game. */
  $_isLogin = false;
  /** The login screen has the channel log the account in without being asked. */
  $_autoLoginSDK = true;
  /** The next scene is the first one of this login. */
  $_isFirstEnterMap = true;
  /** The role's chat bubble is due, and shows. */
  $_isRoleShowChat = false;
  $_isRoleShowingChat = false;

  /** Counts the changes of the attributes that all heroes of the account share. */
  $_attrVer = 0;
}

/** What belongs to the roles of one server. */
class Roles {
  /** An address that comes with the role list. */
  ip = '';
  $_roleInfos: RoleInfo[] = [];
  /** The role that is in the game; lists of players mark their own row by it. */
  $_curRoleInfoId = 0;
  $_lastLoginTime = 0;
  $_thisLoginTime = 0;

  /** When the server was merged, not set when it never was; with which others; and the first of them. */
  $_mergeTimeInfo = new ServerTimeInfo();
  $_srvIds: number[] | null = null;
  $_mergeMainSrvId = 0;
  $_crossTimeInfo: ServerTimeInfo | null = null;

  $_attrVO: AttrVO | null = null;
}

/** The state of the login: the account, the server and its roles. */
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

  /** Takes the place of the former attributes, which the heroes then find outdated. */
  f_updateAttr(attributes: AttrVO): void {
    if (this.$_attrVO) Manager_T.$_pool.f_push(this.$_attrVO);
    this.$_attrVO = attributes;
    this.$_attrVer++;
  }

  /** Values of the role have changed, each given by its attribute id. */
  f_updateRoleInfoPartAttr(updates: readonly { $_key: number; $_value: number | string }[]): void {
    const role = models.$_role;
    for (const { $_key, $_value } of updates) {
      const member = RoleInfo.updates.get($_key);
      if (member) Object.assign(role ?? {}, { [member]: $_value });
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

  /** Whether players of several former servers meet here. */
  get f_isMerge(): boolean {
    return this.$_mergeTimeInfo.f_serverTime !== 0 && (this.$_srvIds?.length ?? 0) > 1;
  }
  /** The clock of the group of servers that this one competes with. */
  get f_crossTimeInfo(): ServerTimeInfo {
    this.$_crossTimeInfo ??= new ServerTimeInfo();
    return this.$_crossTimeInfo;
  }
}
export interface LoginModel extends Account, Roles {}
