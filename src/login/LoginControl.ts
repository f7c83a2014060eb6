import { ActivityEvent } from '../activity/framework/ActivityConst';
import { GameConst } from '../core/config/GameConst';
import { HideConst } from '../core/config/HideConst';
import { GameManager } from '../core/GameManager';
import { open } from '../core/links/open';
import { type Answer, send } from '../core/net/message';
import { resendUndelivered } from '../core/net/outbox';
import { Protocol } from '../core/net/Protocol';
import { ReportType, reports } from '../core/net/reports';
import { SystemHeartCMD } from '../core/net/systemMessages';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { RoleInfo } from '../core/role/RoleInfo';
import { LocalStorageManager } from '../core/save/LocalStorageManager';
import { isMiniGame } from '../core/settings';
import { awaitAll } from '../core/start/late';
import { AlertPanel } from '../core/ui/AlertPanel';
import { FloatMsg } from '../core/ui/FloatMsg';
import { ViewId } from '../core/ViewId';
import { bridge, getTimer, isMobile, reloadPage, stage, systemName } from '../engine';
import { BaseControl_T } from '../framework/BaseControl_T';
import { BaseModel_T } from '../framework/BaseModel_T';
import { EventFunManager } from '../framework/EventFunManager';
import { word } from '../framework/LangManager_T';
import { LogType_T } from '../framework/LogType_T';
import { line } from '../framework/line';
import { Manager_T } from '../framework/Manager_T';
import { ResourceGCType_T } from '../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../framework/res/ResPriorityType_T';
import type { ImageRemote_T } from '../framework/ui/layered/ImageRemote_T';
import { ViewLoading_T } from '../framework/ui/ViewLoading_T';
import { ExportConst } from '../platform/PlatformConst';
import { PlatformManager } from '../platform/PlatformManager';
import { InterruptedRequest } from './InterruptedRequest';
import { LoginEvent } from './LoginEvent';
import type { ServerEntry } from './LoginModel';
import {
  CrossTimeCMD,
  LoginCheckNameCMD,
  LoginCMD,
  LoginRoleCreateCMD,
  LoginRoleListCMD,
  LoginRoleSelectCMD,
  RoleNewHandCmd,
  SystemLogCMD,
} from './messages';
import { RoleIconActiveCMD, RoleIconSwitchCMD } from './portrait/messages';
import { reconnectArt } from './ReconnectView';

/** Requests that lead a role into the game. All others are held back until it is there. */
const ENTRY = [
  SystemLogCMD,
  SystemHeartCMD,
  LoginCMD,
  LoginRoleListCMD,
  LoginCheckNameCMD,
  LoginRoleCreateCMD,
  LoginRoleSelectCMD,
];

/**
 * After the entry, the login screens stay for at least so many milliseconds, then until the first requests have been answered.
 * Until then the game's screens would show no heroes.
 */
const CLOSE_LOGIN = 1000;
const LATEST_CLOSE_LOGIN = 8000;
/** Milliseconds from the entry until the preload screen closes. */
const CLOSE_PRELOAD = 1000;
const CLOSE_PRELOAD_BATTLE = 1300;

/** The connection is given up if a step of the entry has brought no answer but heartbeats for so many milliseconds. */
const STEP_PATIENCE = 10_000;

/** A request counts as the player's own for so many milliseconds after a touch. */
const TAP_EFFECT = 3000;

/** Attempts to make a role without asking the player, who is asked after them. */
const AUTO_CREATIONS = 4;

/** What the player is told when the server refuses to make a role. */
const CREATE_REFUSALS: Record<number, number> = { 1: 57, 2: 58, 3: 59, 4: 32, 5: 33 };
const CREATE_REFUSED = 29;
/** This server takes no new roles. */
const CREATE_FULL = 5;

/**
 * Connects to a game server and takes the player into the game: account, list of roles, a new role if there is none, first
 * resources, the role's record.
 *
 * A connection that replaces a lost one takes the same steps. The game and its open screens are then still there.
 */
export class LoginControl extends BaseControl_T {
  /** In this run. */
  $_autoCreateCount = 0;
  /** Midnight, in server time, of the day that all models know of; 0 before the role's first entry. */
  private day = 0;
  /** The list of roles has arrived on this connection. */
  private hasRoles = false;
  /** The next step, while it waits for the scripts that load after the login screen. */
  private afterLateScripts: (() => void) | null = null;
  private readonly interruptedRequest = new InterruptedRequest();
  private hasReconnectArt = false;
  /** Lies behind everything until the game shows. */
  private backdrop: ImageRemote_T | null = null;

  constructor() {
    super();
    this.f_start();
  }

  f_start(): void {
    const { $_socket, $_view } = Manager_T;
    $_socket.f_setIgnoreId(Protocol.$_SYSTEM_HEART);
    $_socket.f_setHeart(Protocol.$_SYSTEM_HEART);
    $_socket.f_setEntry(ENTRY.map(({ protocol }) => protocol));
    $_socket.f_onConnnectCB(this.f_connnect, this);
    $_socket.f_openReconnect(this.f_openReconnect, this);
    $_socket.f_addBreakNetSendFun(this.connectionMissing, this);
    $_socket.f_onSlow((isSlow) => {
      const spinner = ViewLoading_T.f_getInstance();
      if (isSlow) spinner.f_show();
      else spinner.f_hide();
    });
    $_view.f_addLoadErroFun(this.f_breakNetSend, this);
    EventFunManager.f_addFun(login(), LoginEvent.$_SDK_LOGIN_OUT, this.f_onSdkLoginOut, this);
  }

  // The game server

  /** True while the client connects to this server or is connected. After a refusal the player has to begin anew. */
  f_isJoining(serverId?: number): boolean {
    const { $_ip, $_needReconnect } = Manager_T.$_socket;
    return !!$_ip && $_needReconnect && login().$_serverId === serverId;
  }
  /** Connects to a server. From there the steps below follow by themselves. */
  f_joinServer({ host, port, ssl_port = 0, serverID, name }: ServerEntry): void {
    Object.assign(login(), {
      $_serverIP: host,
      $_serverPort: port,
      $_ssl_Port: ssl_port,
      $_serverId: serverID,
      $_serverName: name,
      $_isFirstEnterMap: true,
    });
    Manager_T.$_socket.f_connect(host, Config.isWss ? ssl_port : port);
  }
  /** Also ends an attempt to connect: it would go on under the id of the server that the player chooses next. */
  f_leaveServer(): void {
    Manager_T.$_socket.f_close();
  }

  // The account

  f_connnect(): void {
    Manager_T.$_log.f_trace(LogType_T.$_INFO, '连接成功');
    this.hasRoles = false;
    this.f_login();
  }

  /** The server has been asked for the next step. */
  private awaitStep(ms = STEP_PATIENCE): void {
    Manager_T.$_render.f_add(this.f_stepLate, this, ms, 1, null, true);
  }
  private endStep(): void {
    Manager_T.$_render.f_remove(this.f_stepLate, this);
  }
  /** It is silent, or refuses as one that restarts does. The next connection begins from the start. */
  f_stepLate(): void {
    const { $_socket } = Manager_T;
    if (!$_socket.f_isConnected || !$_socket.$_needReconnect) return;
    const left = STEP_PATIENCE - (getTimer() - $_socket.heardAt);
    if (left > 0 || $_socket.f_isFull) {
      this.awaitStep(Math.max(left, 1000));
      return;
    }
    if (!login().$_isLogin) this.f_breakNetSend();
    $_socket.f_giveUp();
  }

  f_login(): void {
    const account = login();
    // Some channels give it as a number.
    account.$_clientName = String(account.$_clientName);
    send(LoginCMD, {
      $_time: account.$_logintTime,
      $_account: account.$_clientName,
      $_loginBunch: account.$_loginBunch,
      $_channel: account.$_channel,
      $_device: isMobile ? (systemName === 'iOS' ? 3 : 2) : 1,
      $_fcmState: 0,
      $_isConcern: 0,
      $_platfrom: account.$_clientPlatfrom,
      $_pfUid: GameManager.$_platform.$_curSDK.f_getPfUid(),
    });
    this.awaitStep();
    reports.send(ReportType.$_socketSucToLogin, { name: account.$_clientName });
  }

  // The roles of the server

  f_loginRoleList(): void {
    send(LoginRoleListCMD, { $_serverID: login().$_serverId });
    this.awaitStep();
  }

  f_onloginRoleList(answer: Answer<LoginRoleListCMD>): void {
    this.endStep();
    const { $_isLogin, $_curRoleInfoId } = login();
    if ($_isLogin && !answer.$_roles.some(({ id }) => id === $_curRoleInfoId)) {
      // The account has changed with the line: what is known of one role is never shown to another.
      this.f_doLoginOut(false, false);
      return;
    }
    this.hasRoles = true;
    // A new player makes his role meanwhile.
    if (answer.$_roles.length) this.withAll(() => this.useRoleList(answer));
    else this.useRoleList(answer);
  }
  /** Runs the next step when all scripts have loaded, because a role's record needs all features. */
  private withAll(step: () => void): void {
    this.afterLateScripts = step;
    awaitAll(this.goOn);
  }
  private readonly goOn = (): void => {
    const step = this.afterLateScripts;
    this.afterLateScripts = null;
    if (this.isAwaited) step?.();
  };
  private useRoleList({ $_ip, $_roles }: Answer<LoginRoleListCMD>): void {
    const model = login();
    model.ip = $_ip;
    model.$_roleInfos = $_roles.map((values) =>
      Object.assign(model.f_getRoleInfoByID(values.id) ?? new RoleInfo(), values),
    );
    if (!$_roles.length) {
      this.makeRole();
      return;
    }
    // There is no choice among several, but the one that is in the game stays.
    const playing = model.$_isLogin ? model.f_getRoleInfoByID(model.$_curRoleInfoId) : undefined;
    models.$_role = playing ?? model.$_roleInfos[0];
    this.f_loginRoleSelect();
  }

  // A new role

  private makeRole(): void {
    if (GameConst.$_minGame_autoCreate && this.$_autoCreateCount < AUTO_CREATIONS) this.f_autoCreateRole();
    else if (Manager_T.$_view.f_isOpenning(ViewId.CREATE_ROLE)) ViewLoading_T.f_getInstance().f_hide();
    else this.f_openCreateView();
  }

  f_openCreateView(): void {
    GameConst.$_minGame_autoCreate = false;
    reports.send(ReportType.$_createBegin);
    Manager_T.$_loader.f_load(
      GameManager.$_path.f_getCreateRolePath('bg', 'jpg'),
      this.f_loadBgComplete,
      this,
      ResourceGCType_T.$_NEVER,
      ResPriorityType_T.$_MAX,
      this.f_loadBgComplete,
      this,
    );
  }
  /** The screen opens without its background, too, but not for a player who has gone elsewhere meanwhile. */
  f_loadBgComplete(): void {
    if (!this.isAwaited || login().$_roleInfos.length) return;
    reports.send(ReportType.$_createBgSuc);
    open(ViewId.CREATE_ROLE);
    Manager_T.$_view.f_hide(ViewId.LOGIN);
    ViewLoading_T.f_getInstance().f_hide();
  }

  f_autoCreateRole(): void {
    this.$_autoCreateCount++;
    const career = Math.random() > 0.7 ? 1 : 2;
    reports.send(ReportType.$_autoCreate);
    this.f_loginRoleCreate(GameManager.cvo.f_getName().f_getRandome(career), career);
  }

  f_loginRoleCreate(name: string, career: number): void {
    send(LoginRoleCreateCMD, {
      $_name: name,
      $_career: career,
      $_serverID: login().$_serverId,
      $_inviterID: GameManager.$_platform.f_getInviterId(),
    });
    ViewLoading_T.f_getInstance().f_show();
    this.awaitStep();
  }
  /** Asks the server for a name. */
  f_loginCheckName(career: number): void {
    send(LoginCheckNameCMD, { $_career: career, $_serverID: login().$_serverId });
  }

  f_LoginRoleCreateCMD_CB(answer: Answer<LoginRoleCreateCMD>): void {
    if (answer.$_result !== 0) {
      this.refuse(answer.$_result);
      return;
    }
    this.endStep();
    this.withAll(() => this.useNewRole(answer));
  }
  private useNewRole({ $_result: _, ...values }: Answer<LoginRoleCreateCMD>): void {
    const model = login();
    const role = model.f_getRoleInfoByID(values.id) ?? new RoleInfo();
    Object.assign(role, values, { f_level: 1, f_checkPoint: 0, $_serverID: model.$_serverId });
    if (!model.$_roleInfos.includes(role)) model.$_roleInfos.push(role);
    models.$_role = role;
    this.f_loginRoleSelect();
    GameManager.$_platform.f_exportCreate();
    GameConst.$_minGame_autoCreate = false;
  }
  private refuse(result: number): void {
    reports.send(ReportType.$_createFail, { sys_ver: result });
    // A second tap on the button has asked for the same role again.
    if (login().$_roleInfos.length || this.afterLateScripts) {
      this.endStep();
      return;
    }
    // Only another server leads on.
    if (result === CREATE_FULL) {
      GameConst.$_minGame_autoCreate = false;
      this.f_doLoginOut(false, false);
    }
    if (!GameConst.$_minGame_autoCreate) say(CREATE_REFUSALS[result] ?? CREATE_REFUSED);
    if (result === CREATE_FULL) return;
    // It may exist, made on another device or by a request whose answer was lost.
    this.f_loginRoleList();
  }

  // Into the game

  f_loginRoleSelect(): void {
    if (GameManager.$_preload.$_hasPreload) {
      this.f_loginRoleSelectImp();
      return;
    }
    ViewLoading_T.f_getInstance().f_hide();
    Manager_T.$_view.f_hide(ViewId.CREATE_ROLE);
    if (!this.backdrop) {
      this.backdrop = Manager_T.$_component.f_createImageRemote();
      this.backdrop.f_url = GameManager.$_path.f_getGameBg();
      Manager_T.$_layer.$_backLayer.addChild(this.backdrop.f_layers[0]);
    }
    reports.send(ReportType.$_preloadLogin);
    GameManager.$_preload.f_preloadStart(this.preloaded, null, this);
  }
  /** False if the connection was lost while something loaded. Then the next connection goes on with its own list of roles. */
  private get isAwaited(): boolean {
    return this.hasRoles && Manager_T.$_socket.f_isConnected;
  }
  /** Goes on once, however often the loading was begun. */
  private preloaded(): void {
    if (!this.isAwaited) return;
    this.hasRoles = false;
    this.f_loginRoleSelectImp();
  }
  f_loginRoleSelectImp(): void {
    reports.send(ReportType.$_preloadLoginEnd);
    send(LoginRoleSelectCMD, {
      $_roleID: models.$_role?.id ?? 0,
      $_curIsReConnect: Manager_T.$_socket.$_isSocketReConnect ? 1 : 0,
      $_extra: '',
    });
    this.awaitStep();
  }

  /** The role's record is there. */
  f_enter(): void {
    const { $_socket } = Manager_T;
    const { $_localStorage, $_platform, $_preload } = GameManager;
    const game = models.f_getGame();
    const isFirstBattle = models.$_role?.$_curBattleCheckPoint === 1;
    this.endStep();
    $_socket.f_enter();
    controls.$_game.f_addGcTime();
    $_platform.f_exporOther(ExportConst.$_firstLogin);
    Manager_T.$_render.f_add(this.f_delayHideLoadingPanel, this, LATEST_CLOSE_LOGIN, 1);
    const entered = getTimer();
    $_preload.f_delayHideLoadView(isFirstBattle ? CLOSE_PRELOAD_BATTLE : CLOSE_PRELOAD);
    login().$_isLogin = true;
    this.keepReconnectArt();

    game.f_showHomeView();
    // Also after a lost connection: a battle whose outcome was sent without a line would never be left.
    if (isFirstBattle) {
      // It has no bar below and no icons, which would flash before it.
      game.$_home?.f_switchVisible(HideConst.$_MULTI_HOME2);
      controls.map.f_showOnBattleBoss();
    } else controls.map.f_showMain(true);

    $_platform.f_exportServerSelected();
    reports.send(ReportType.$_Login);
    BaseControl_T.f_onLogin();
    resendUndelivered();
    this.interruptedRequest.tell();
    $_socket.f_afterAll(() => {
      const rest = Math.max(0, entered + CLOSE_LOGIN - getTimer());
      Manager_T.$_render.f_add(this.f_delayHideLoadingPanel, this, rest, 1, null, true);
      // If midnight has passed since the last entry, tell the models now: the server has sent the new day's state.
      const { f_serverSecond } = login().$_serverTimeInfo;
      if (this.day && this.day !== login().$_serverTimeInfo.f_getZeroSec()) this.f_midnight(f_serverSecond);
      this.day = login().$_serverTimeInfo.f_getZeroSec();
    });
    if ($_localStorage.f_getItem(LocalStorageManager.$_load2Part)) {
      $_localStorage.f_deleteItem(LocalStorageManager.$_load2Part);
      $_platform.f_exporOther(ExportConst.$_LOAD_2_PART);
    }
    $_platform.f_enterGame();
  }

  /** In this run. */
  private keepReconnectArt(): void {
    if (this.hasReconnectArt) return;
    this.hasReconnectArt = true;
    for (const path of reconnectArt()) {
      Manager_T.$_loader.f_load(path, () => {}, this, ResourceGCType_T.$_NEVER, ResPriorityType_T.$_LOWER);
    }
  }

  f_delayHideLoadingPanel(): void {
    Manager_T.$_view.f_hide(ViewId.LOGIN);
    Manager_T.$_view.f_hide(ViewId.CREATE_ROLE);
    this.dropBackdrop();
    models.f_getGuide().f_startRender();
  }
  private dropBackdrop(): void {
    this.backdrop?.f_pool();
    this.backdrop = null;
  }
  /** Takes the page's own loading screen away, where there is one. */
  f_cleanLoading(flag = false): void {
    if (PlatformManager.f_isUnuseLoadingJs) return;
    (globalThis as { cleanLoading?(flag: boolean): void }).cleanLoading?.(flag);
  }

  // In the game

  f_openReconnect(): void {
    const { $_socket, $_view } = Manager_T;
    // A player who was thrown out is told why instead.
    const isRestoring = login().$_isLogin && $_socket.$_needReconnect;
    if (isRestoring && !$_view.f_isOpenning(ViewId.RECONNECT)) open(ViewId.RECONNECT);
  }
  f_breakNetSend(): void {
    say(88);
  }
  /**
   * Timers, too, send requests while there is no connection, mostly when the phone has just woken up. The player is told only
   * of what he has asked for himself: the connection is restored in a moment, and then everything is asked for anew.
   */
  private connectionMissing(isCut = false): void {
    if (isCut) this.interruptedRequest.begin();
    if (isCut || getTimer() - stage.input.touchedAt < TAP_EFFECT) this.f_breakNetSend();
  }

  /** A new day has begun on the server. */
  f_midnight(time: number): void {
    login().$_serverTimeInfo.f_updateServerTime(time);
    this.day = login().$_serverTimeInfo.f_getZeroSec();
    BaseModel_T.tell('f_newDay');
    // Activities begin and end.
    EventFunManager.f_dispatchFun(models.$_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE);
    line.dayBegan();
  }

  f_crossTime(): void {
    send(CrossTimeCMD);
  }
  f_systemLog(line: string): void {
    send(SystemLogCMD, { str: line });
  }
  f_newHand(step: number): void {
    send(RoleNewHandCmd, { $_guideId: step });
  }
  /** Wears a portrait (type 0) or a frame (type 1) that the role has. */
  f_iconSwitch(type: number, id: number): void {
    send(RoleIconSwitchCMD, { $_type: type, id });
  }
  /** Wins one. */
  f_iconActive(type: number, id: number): void {
    send(RoleIconActiveCMD, { $_type: type, id });
  }

  // Out of the game

  f_onSdkLoginOut(): void {
    this.f_doLoginOut(false, true);
  }

  /**
   * Back to the login screen, where the channel logs the account in again if that is asked for. To switch accounts a
   * channel that can do so logs out first, and then tells.
   */
  f_doLoginOut(switchAccount: boolean, channelLogin: boolean): void {
    if (switchAccount && GameManager.$_platform.sdk.logsOut) {
      GameManager.$_platform.f_login(false);
      return;
    }
    const { $_preload, $_save } = GameManager;
    const { $_render, $_socket, $_sound, $_tip, $_view } = Manager_T;
    login().$_autoLoginSDK = false;
    this.day = 0;
    $_socket.$_needReconnect = true;
    $_render.f_remove(this.f_delayHideLoadingPanel, this);
    BaseModel_T.tell('f_logout');
    BaseControl_T.f_logout();
    $_view.f_clearFromView();
    $_preload.f_clear();
    $_view.f_hideAll([ViewId.LOGIN], false);
    $_view.f_hide(ViewId.FLOAT_MSG);
    $_view.f_setSceneViewID();
    $_tip.f_hide();
    AlertPanel.f_hide();
    // While it still is this role that speaks.
    if ($_socket.f_isConnected) $_save.f_sendSaveCMD();
    $_save.f_clear();
    if (models.$_role) {
      const { map } = controls;
      map.f_showMain();
      map.f_mapScene.f_hide();
      $_sound.f_stopBackSound();
      models.f_getGame().f_disposeHomeView();
    }
    this.dropBackdrop();
    models.f_clear();
    open(ViewId.LOGIN, channelLogin);
    $_socket.f_close();
  }

  /** Loads the page anew; a mini-game has none and goes back to its login screen. */
  f_restartGame(): void {
    if (isMiniGame()) {
      this.f_doLoginOut(false, false);
      return;
    }
    bridge.call('gameServiceInitialize');
    reloadPage();
  }
}

function login() {
  return models.f_getLogin();
}
function say(text: number): void {
  FloatMsg.f_show(word(`commonIV${text}`));
}
