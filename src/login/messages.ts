import { GameManager } from '../core/GameManager';
import { CMDUtil } from '../core/net/CMDUtil';
import { type Answer, fields, message } from '../core/net/message';
import { Protocol } from '../core/net/Protocol';
import { ReportType, reports } from '../core/net/reports';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { RoleInfo } from '../core/role/RoleInfo';
import { explain } from '../core/ui/ask';
import { FloatMsg } from '../core/ui/FloatMsg';
import { ViewId } from '../core/ViewId';
import { EventFunManager } from '../framework/EventFunManager';
import { word } from '../framework/LangManager_T';
import { type Codec, i8, i16, i32, i64, list, map, text } from '../framework/layout';
import { Manager_T } from '../framework/Manager_T';
import { ExportConst } from '../platform/PlatformConst';
import { LoginEvent } from './LoginEvent';

// Account

/** The first message on every connection. Only the text `GREETING` of `SocketManager_T.ts` is sent before it. */
export class LoginCMD extends message(Protocol.$_LOGIN, {
  ask: {
    $_time: i32,
    $_account: text,
    $_loginBunch: text,
    $_channel: text,
    /** 1: computer, 2: phone, 3: iOS device. */
    $_device: i8,
    /** State of the protection against addiction. This client does not know it and sends 0. */
    $_fcmState: i8,
    /** Whether the account follows the game on the channel. This client does not know it and sends 0. */
    $_isConcern: i8,
    $_platfrom: text,
    $_pfUid: text,
  },
  answer: { $_result: i8 },
}) {
  protected override f_onAnswer(): void {
    controls.$_login.f_loginRoleList();
  }
  protected override f_onRefusal({ $_result }: Answer<this>): void {
    reports.send(ReportType.$_loginFail, { sys_ver: $_result });
    const { $_socket, $_view } = Manager_T;
    // The server has also ended the session (a kick), and the player sees the reason.
    if (!$_socket.$_needReconnect) return;
    const refusal = REFUSALS[$_result];
    if (refusal) {
      $_socket.$_needReconnect = false;
      showBrowserAlert(refusal);
    }
    const isOnLoginScreen = $_view.f_isOpenning(ViewId.LOGIN) && !$_view.f_isOpenning(ViewId.PRELOAD);
    if (isOnLoginScreen) models.f_getLogin().raise(LoginEvent.$_REFUSED);
    // The login was refused after a reconnection, so the player can no longer play. He must log in again.
    else controls.$_login.f_doLoginOut(false, true);
  }
}
/** Texts of the refusals after which the account must log in again. */
const REFUSALS: Record<number, string> = { 2: 'loginIV11', 3: 'loginIV12' };

/** Shows a text in a dialog of the browser, which blocks the page, and returns the text. */
function showBrowserAlert(key: string): string {
  const words = word(key);
  globalThis.alert?.(words);
  return words;
}

// Roles

export class LoginRoleListCMD extends message(Protocol.$_LOGIN_ROLE_LIST, {
  ask: { $_serverID: i32 },
  answer: {
    $_ip: text,
    $_roles: list(
      fields({
        id: i64,
        f_nickName: text,
        $_career: i8,
        f_level: i32,
        $_createTime: i32,
        f_vipLevel: i8,
        f_checkPoint: i16,
      }),
    ),
  },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    controls.$_login.f_onloginRoleList(answer);
  }
}

/** Requests a random name. */
export class LoginCheckNameCMD extends message(Protocol.$_LOGIN_CHECK_NAME, {
  ask: { $_career: i8, $_serverID: i32 },
  answer: { $_result: i8, $_name: text },
}) {
  protected override f_onAnswer({ $_name }: Answer<this>): void {
    EventFunManager.f_dispatchFun(models.f_getLogin(), LoginEvent.$_RANDOM_NAME, $_name);
  }
  protected override f_onRefusal({ $_result }: Answer<this>): void {
    if ($_result === -1) FloatMsg.f_show(showBrowserAlert('loginIV8'));
    else if ($_result === -2) showBrowserAlert('loginIV9');
  }
}

export class LoginRoleCreateCMD extends message(Protocol.$_LOGIN_ROLE_CREATE, {
  ask: { $_name: text, $_career: i8, $_serverID: i32, $_inviterID: i64 },
  answer: fields(
    { $_result: i8, id: i64 },
    ({ $_result }) => $_result === 0 && { $_createTime: i32, $_career: i8, f_nickName: text },
  ),
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    controls.$_login.f_LoginRoleCreateCMD_CB(answer);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    controls.$_login.f_LoginRoleCreateCMD_CB(answer);
  }
}

/** The server responds with all data of the role, then with LoginRoleBaseInfoCMD and LoginPushFinishCMD. */
export class LoginRoleSelectCMD extends message(Protocol.$_LOGIN_ROLE_SELECT, {
  ask: { $_roleID: i64, $_curIsReConnect: i8, $_extra: text },
}) {}

// The role in the game

/** The role enters the game when this message arrives. */
export class LoginRoleBaseInfoCMD extends message(Protocol.$_LOGIN_ROLE_BASE_INFO, {
  answer: {
    id: i64,
    $_serverID: i32,
    f_nickName: text,
    $_career: i8,
    f_level: i16,
    f_gold: i32,
    f_goldBind: i32,
    f_coin: i64,
    exp: i64,
    $_expMax: i64,
    f_fight: i32,
    f_vipLevel: i8,
    $_lastLoginTime: i64,
    $_thisLoginTime: i64,
    f_battleCnt: i8,
    f_assistCnt: i8,
    f_checkPoint: i16,
    f_qingbao: i32,
    f_soul: i32,
    f_iron: i32,
    f_stone: i32,
    $_guildId: i64,
    f_donate: i32,
    f_honor: i32,
    f_shouwei: i32,
    f_guildCoin: i32,
    f_guanyinExp: i32,
    f_yuanzheng: i32,
    f_treasures: i32,
    $_guideIdList: list(i32),
    f_vipExp: i32,
    f_chargeAll: i32,
    $_combatBases: list(i32),
    f_heroExp: i64,
    f_zhaomuCoin: i32,
    f_charm: i32,
    f_rewardCoin: i32,
    f_kf1v1Guess: i32,
    f_kf1v1Coin: i32,
    $_icon: i32,
    $_iconBack: i16,
    f_xslgCoin: i32,
  },
}) {
  protected override f_onAnswer(record: Answer<this>): void {
    const { $_lastLoginTime, $_thisLoginTime, $_icon, $_iconBack, ...values } = record;
    const login = models.f_getLogin();
    Object.assign(login, { $_curRoleInfoId: values.id, $_lastLoginTime, $_thisLoginTime });
    let role = login.f_getRoleInfoByID(values.id);
    if (!role) {
      role = new RoleInfo();
      login.$_roleInfos.push(role);
    }
    models.$_role = role;
    Object.assign(role, values);
    models.f_icon.f_updateIcon($_icon, $_iconBack);
    controls.$_login.f_enter();
    if (Config.showSizePer) {
      const { width, height } = Manager_T.$_stage.$_stage;
      const shape = `测试代码 width / height = ${width / height}`;
      explain(shape, true);
    }
  }
}

/** Changed values of the role. `$_key` is the attribute id. */
const updates = <T>(value: Codec<T>) => list(fields({ $_key: i8, $_value: value }));

export class RoleInfoUpdateInt32CMD extends message(Protocol.$_ROLE_INFO_UPDATE_INT32, { answer: updates(i32) }) {
  protected override f_onAnswer(updates: Answer<this>): void {
    models.f_getLogin().f_updateRoleInfoPartAttr(updates);
  }
}
export class RoleInfoUpdateStrCMD extends message(Protocol.$_ROLE_INFO_UPDATE_STR, { answer: updates(text) }) {
  protected override f_onAnswer(updates: Answer<this>): void {
    models.f_getLogin().f_updateRoleInfoPartAttr(updates);
  }
}
export class RoleInfoUpdateInt64CMD extends message(Protocol.$_ROLE_INFO_UPDATE_INT64, { answer: updates(i64) }) {
  protected override f_onAnswer(updates: Answer<this>): void {
    models.f_getLogin().f_updateRoleInfoPartAttr(updates);
  }
}

/** The power of the role before and after a change, with the attributes that have changed. */
export class RoleFcChangeCMD extends message(Protocol.$_ROLE_FC_CHANGE, {
  answer: { $_before: i32, $_now: i32, $_attributes: map(i16, i32) },
}) {
  protected override f_onAnswer(change: Answer<this>): void {
    controls.$_hero.f_onRoleFcChangeCMD(change);
  }
}

/** The attributes that all heroes of the role share. */
export class RoleAttrListCMD extends message(Protocol.$_ROLE_ATTR_LIST, { answer: map(i16, i32) }) {
  protected override f_onAnswer(values: Answer<this>): void {
    models.f_getLogin().f_updateAttr(CMDUtil.f_attrVO(values));
  }
}

/** Marks a guide as completed. */
export class RoleNewHandCmd extends message(Protocol.$_ROLE_NEW_HAND, {
  ask: { $_guideId: i32 },
  answer: { $_guideId: i32 },
}) {
  protected override f_onAnswer({ $_guideId }: Answer<this>): void {
    models.$_role?.$_guideIdList.push($_guideId);
    models.f_getGuide().f_afterPassGuide($_guideId);
  }
}

/** The server has sent everything that belongs to the login. */
export class LoginPushFinishCMD extends message(Protocol.$_LOGIN_PUSH_FINISH) {}

/** The server tells the client to report a milestone to the channel. */
export class LoginHaiWaiCMD extends message(Protocol.$_HAIWAI_EXPORT, { answer: { $_code: i32 } }) {
  protected override f_onAnswer({ $_code }: Answer<this>): void {
    const event = MILESTONES[$_code];
    if (event) GameManager.$_platform.f_exporOther(event);
  }
}
/** Milestone for each code that the server sends. */
const MILESTONES: Record<number, number> = {
  1: ExportConst.$_SECONED_LGOIN,
  2: ExportConst.$_PAY_300,
  3: ExportConst.$_PAY_980,
  4: ExportConst.$_SEVENT_LGOIN,
  5: ExportConst.$_DIAMOND_2000,
  6: ExportConst.$_CZQG,
  8: ExportConst.$_XJHL,
  9: ExportConst.$_firstLogin,
};

// Server

/** The ids of the servers that were merged to form the current one, and the time of the merger. */
export class MergeInfoCMD extends message(Protocol.$_MERGE_INFO, { answer: { $_time: i32, $_srvIds: list(i32) } }) {
  protected override f_onAnswer({ $_time, $_srvIds }: Answer<this>): void {
    const login = models.f_getLogin();
    login.$_mergeTimeInfo.f_updateServerTime($_time);
    login.$_srvIds = $_srvIds;
    login.$_mergeMainSrvId = $_srvIds.length ? Math.min(...$_srvIds) : 0;
  }
}

/** The time on the common clock of the servers that compete with each other. */
export class CrossTimeCMD extends message(Protocol.$_CROSS_TIME, { answer: { $_time: i32 } }) {
  protected override f_onAnswer({ $_time }: Answer<this>): void {
    models.f_getLogin().f_crossTimeInfo.f_updateServerTime($_time);
  }
}

/**
 * A new day has begun. The server sends it at midnight to all players in the game, and then the state of all features
 * that change with the day. The client only requests purchase counts itself.
 */
export class SystemMidnightCMD extends message(Protocol.$_SYSTEM_MIDNIGHT, { answer: { $_time: i32 } }) {
  protected override f_onAnswer({ $_time }: Answer<this>): void {
    controls.$_login.f_midnight($_time);
  }
}

/** The server has ended the session (a kick). The player sees a text for the reason. */
export class SystemKickCMD extends message(Protocol.$_SYSTEM_KICK, { answer: { $_reason: i8 } }) {
  protected override f_onAnswer({ $_reason }: Answer<this>): void {
    controls.$_game.f_onSystemKickCMD($_reason);
  }
}

/** Adds a line to the server's log. */
export class SystemLogCMD extends message(Protocol.$_SYSTEM_LOG, { ask: { str: text } }) {}
