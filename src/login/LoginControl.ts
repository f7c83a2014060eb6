import { ActivityEvent } from '../activity/framework/ActivityConst';
import { GameConst } from '../core/config/GameConst';
import { HideConst } from '../core/config/HideConst';
import { GameManager } from '../core/GameManager';
import { open } from '../core/links/open';
import { type Answer, send } from '../core/net/message';
import { resendUnanswered } from '../core/net/outbox';
import { Protocol } from '../core/net/Protocol';
import { ReportType, reports } from '../core/net/reports';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { RoleInfo } from '../core/role/RoleInfo';
import { LocalStorageManager } from '../core/save/LocalStorageManager';
import { isMiniGame } from '../core/settings';
import { waitForGame } from '../core/start/gameScript';
import { AlertPanel } from '../core/ui/AlertPanel';
import { FloatMsg } from '../core/ui/FloatMsg';
import { ViewId } from '../core/ViewId';
import { bridge, isMobile, reloadPage, systemName } from '../engine';
import { BaseControl_T } from '../framework/BaseControl_T';
import { BaseModel_T } from '../framework/BaseModel_T';
import { EventFunManager } from '../framework/EventFunManager';
import { word } from '../framework/LangManager_T';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { ResourceGCType_T } from '../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../framework/res/ResPriorityType_T';
import type { ImageRemote_T } from '../framework/ui/layered/ImageRemote_T';
import { ViewLoading_T } from '../framework/ui/ViewLoading_T';
import { GuildBattleEvent } from '../guild/war/GuildBattleConst';
import { ActIconEvent, DailyActivityId } from '../home/icons/IconConst';
import { ExportConst } from '../platform/PlatformConst';
import { PlatformManager } from '../platform/PlatformManager';
import { CampDunEvent } from '../pve/campdun/CampDunConst';
import { DungeonEvent } from '../pve/dungeon/DungeonConst';
import { LoginEvent } from './LoginEvent';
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

/** Milliseconds from the entry of the role until the login screens close and the guide starts. */
const GUIDE_DELAY = 1000;
/** Milliseconds from the entry of the role until the preload screen closes. */
const PRELOAD = 1000;
/** The same if the role begins with the first battle. */
const PRELOAD_BEFORE_BATTLE = 1300;

/** Maximum number of automatic attempts to create a role. After that, the player must create one. */
const AUTO_CREATIONS = 4;

/**
 * Maps each reason why the server refuses to create a role to the number of its text. 57 stands for the key
 * `commonIV57`.
 */
const CREATE_REFUSALS: Record<number, number> = { 1: 57, 2: 58, 3: 59, 4: 32, 5: 33 };
/** Number of the text for all other reasons. */
const OTHER_REFUSAL = 29;
/** The reason "this server accepts no new roles". */
const SERVER_FULL = 5;

/**
 * Connects to a game server and takes the player into the game. The steps are: log in to the account, get the list of
 * roles, create a role if there is none, load the first files, and select the role, which makes the server send its
 * data.
 *
 * After a reconnection the same steps follow, but the home screen and the open views are kept.
 */
export class LoginControl extends BaseControl_T {
  /** Number of automatic attempts to create a role since the start of the client. */
  $_autoCreateCount = 0;
  /** Start of the last day that the models know about, as server time in seconds. Not above 0 if there is none. */
  private day = 0;
  /** The next step of the login while it waits for the scripts that load after the login screen. */
  private nextStep: (() => void) | null = null;
  /** Background image that is shown while the role enters the game. */
  private backdrop: ImageRemote_T | null = null;

  constructor() {
    super();
    this.f_start();
  }

  f_start(): void {
    const { $_socket, $_view } = Manager_T;
    $_socket.f_setIgnoreId(Protocol.$_SYSTEM_HEART);
    $_socket.f_setHeart(Protocol.$_SYSTEM_HEART);
    $_socket.f_onConnnectCB(this.f_connnect, this);
    $_socket.f_openReconnect(this.f_openReconnect, this);
    $_socket.f_addBreakNetSendFun(this.f_breakNetSend, this);
    $_view.f_addLoadErroFun(this.f_breakNetSend, this);
    EventFunManager.f_addFun(login(), LoginEvent.$_SDK_LOGIN_OUT, this.f_onSdkLoginOut, this);
  }

  // Game server

  /** Connects to the server that the login model names. The next steps follow automatically. */
  f_joinServer(): void {
    const account = login();
    account.$_isFirstEnterMap = true;
    Manager_T.$_socket.f_connect(account.$_serverIP, Config.isWss ? account.$_ssl_Port : account.$_serverPort);
  }
  /**
   * Closes the connection or cancels the attempt to connect. Otherwise the client might still reach the old server, but
   * send the id of the server that the player selects next.
   */
  f_leaveServer(): void {
    Manager_T.$_socket.f_close();
    this.nextStep = null;
  }

  // Account

  f_connnect(): void {
    Manager_T.$_log.f_trace(LogType_T.$_INFO, '连接成功');
    this.f_login();
  }

  f_login(): void {
    const account = login();
    // Some channels provide a number.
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
    reports.send(ReportType.$_socketSucToLogin, { name: account.$_clientName });
  }

  // List of roles

  f_loginRoleList(): void {
    send(LoginRoleListCMD, { $_serverID: login().$_serverId });
  }

  f_onloginRoleList(answer: Answer<LoginRoleListCMD>): void {
    const { $_isLogin, $_curRoleInfoId } = login();
    if ($_isLogin && !answer.$_roles.some(({ id }) => id === $_curRoleInfoId)) {
      // The account has changed while the connection was down. Log out, so that data of one role is not shown for
      // another.
      this.f_doLoginOut(false, false);
      return;
    }
    // A player who has no role can create one while the scripts are loading.
    if (answer.$_roles.length) this.whenAllLoaded(() => this.useRoleList(answer));
    else this.useRoleList(answer);
  }
  /** Runs the next step when all scripts have loaded, because the data of a role needs all features. */
  private whenAllLoaded(step: () => void): void {
    this.nextStep = step;
    waitForGame(this.continueEntry);
  }
  private readonly continueEntry = (): void => {
    this.nextStep?.();
    this.nextStep = null;
  };
  private useRoleList({ $_ip, $_roles }: Answer<LoginRoleListCMD>): void {
    const model = login();
    model.ip = $_ip;
    model.$_roleInfos = $_roles.map((values) =>
      Object.assign(model.f_getRoleInfoByID(values.id) ?? new RoleInfo(), values),
    );
    if (!$_roles.length) {
      this.createRole();
      return;
    }
    // The first role is used, except after a reconnection, which continues with the current one.
    const currentRole = model.$_isLogin ? model.f_getRoleInfoByID(model.$_curRoleInfoId) : undefined;
    models.$_role = currentRole ?? model.$_roleInfos[0];
    this.f_loginRoleSelect();
  }

  // New role

  private createRole(): void {
    if (GameConst.$_minGame_autoCreate) this.f_autoCreateRole();
    // After a reconnection, the screen is still open and contains the name that the player has entered.
    else if (!Manager_T.$_view.f_isOpenning(ViewId.CREATE_ROLE)) this.f_openCreateView();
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
  /**
   * Also called if the background could not be loaded. Does nothing if the player has left the server in the meantime.
   */
  f_loadBgComplete(): void {
    if (!Manager_T.$_socket.f_isConnected || login().$_roleInfos.length) return;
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
  }
  /** Requests a random name from the server. The game never calls it, because the client has a table of names. */
  f_loginCheckName(career: number): void {
    send(LoginCheckNameCMD, { $_career: career, $_serverID: login().$_serverId });
  }

  f_LoginRoleCreateCMD_CB(answer: Answer<LoginRoleCreateCMD>): void {
    if (answer.$_result !== 0) {
      this.refuse(answer.$_result);
      return;
    }
    this.whenAllLoaded(() => this.useNewRole(answer));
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
    // A second tap on the button has sent the same request again, but the role exists already.
    if (login().$_roleInfos.length || this.nextStep) return;
    if (GameConst.$_minGame_autoCreate) {
      if (this.$_autoCreateCount < AUTO_CREATIONS) this.f_autoCreateRole();
      else this.f_openCreateView();
      return;
    }
    // The player must choose another server, and the screen has no button that leads back to the list.
    if (result === SERVER_FULL) this.f_doLoginOut(false, false);
    showMessage(CREATE_REFUSALS[result] ?? OTHER_REFUSAL);
  }

  // Entering the game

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
    // Send this report first. If all files are already in memory, the next call also sends the report of the end.
    reports.send(ReportType.$_preloadLogin);
    GameManager.$_preload.f_preloadStart(this.f_loginRoleSelectImp, null, this);
  }
  f_loginRoleSelectImp(): void {
    reports.send(ReportType.$_preloadLoginEnd);
    // If the connection was lost after the client had asked to enter a battle, the server will not answer, so cancel the
    // entry. While the map of the battle is still loading, the client has not asked yet, and the battle can begin later.
    if (login().$_isLogin && !GameManager.$_preload.$_succeeFun) models.f_getBattle().$_needToEnterMapId = 0;
    send(LoginRoleSelectCMD, {
      $_roleID: models.$_role?.id ?? 0,
      $_curIsReConnect: Manager_T.$_socket.$_isSocketReConnect ? 1 : 0,
      $_extra: '',
    });
  }

  /** Called when the data of the role has arrived. */
  f_enter(): void {
    const { $_localStorage, $_platform, $_preload } = GameManager;
    const game = models.f_getGame();
    const isFirstBattle = models.$_role?.$_curBattleCheckPoint === 1;
    controls.$_game.f_addGcTime();
    $_platform.f_exporOther(ExportConst.$_firstLogin);
    Manager_T.$_render.f_add(this.f_delayHideLoadingPanel, this, GUIDE_DELAY, 1);
    $_preload.f_delayHideLoadView(isFirstBattle ? PRELOAD_BEFORE_BATTLE : PRELOAD);
    login().$_isLogin = true;
    controls.$_battle.f_reportDecided();
    Manager_T.$_socket.isInGame = true;

    game.f_showHomeView();
    // Change the scene after a reconnection, too. A battle whose result could not be sent would otherwise never end.
    if (isFirstBattle) {
      // The first battle has no bottom bar and no icons. Hide them now, before they are drawn.
      game.$_home?.f_switchVisible(HideConst.$_MULTI_HOME2);
      controls.map.f_showOnBattleBoss();
    } else controls.map.f_showMain(true);

    $_platform.f_exportServerSelected();
    reports.send(ReportType.$_Login);
    BaseControl_T.f_onLogin();
    resendUnanswered();
    this.checkDay();
    if ($_localStorage.f_getItem(LocalStorageManager.$_load2Part)) {
      $_localStorage.f_deleteItem(LocalStorageManager.$_load2Part);
      $_platform.f_exporOther(ExportConst.$_LOAD_2_PART);
    }
    $_platform.f_enterGame();
  }

  /** Closes the login screens if they are still open, and starts the guide. */
  f_delayHideLoadingPanel(): void {
    Manager_T.$_view.f_hide(ViewId.LOGIN);
    Manager_T.$_view.f_hide(ViewId.CREATE_ROLE);
    this.dropBackdrop();
    // The server may have sent its time after the data of the role.
    this.checkDay();
    this.day = login().$_serverTimeInfo.f_getZeroSec();
    models.f_getGuide().f_startRender();
  }
  /** If midnight has passed since the last entry, the server has not told the client about the new day. */
  private checkDay(): void {
    const clock = login().$_serverTimeInfo;
    if (this.day > 0 && this.day !== clock.f_getZeroSec()) this.f_midnight(clock.f_serverSecond);
  }
  private dropBackdrop(): void {
    this.backdrop?.f_pool();
    this.backdrop = null;
  }
  /** Removes the loading screen of the web page, if there is one. */
  f_cleanLoading(flag = false): void {
    if (PlatformManager.f_isUnuseLoadingJs) return;
    (globalThis as { cleanLoading?(flag: boolean): void }).cleanLoading?.(flag);
  }

  // During the game

  f_openReconnect(): void {
    const { $_socket, $_view } = Manager_T;
    // If the server has ended the session (a kick), the player sees the reason instead.
    const isRestoring = login().$_isLogin && $_socket.$_needReconnect;
    if (isRestoring && !$_view.f_isOpenning(ViewId.RECONNECT)) open(ViewId.RECONNECT);
  }
  f_breakNetSend(): void {
    showMessage(88);
  }
  /** Called when a new day has begun on the server. */
  f_midnight(time: number): void {
    login().$_serverTimeInfo.f_updateServerTime(time);
    this.day = login().$_serverTimeInfo.f_getZeroSec();
    const { $_roleDispatcher } = models;
    const dungeons = models.f_getDungeon();
    models.f_getMolong().f_doMidnight();
    models.f_getChaozhishouchong().f_updateEvent();
    // Activities may have started or ended.
    EventFunManager.f_dispatchFun($_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE);
    models.f_getSevenLogin().raise(ActivityEvent.$_SEVEN_LOGIN_INFO);
    models.f_getGuildBattle().raise(GuildBattleEvent.$_CHALLENGE_INFO);
    dungeons.raise(DungeonEvent.$_DILAO_INIT);
    models.f_getCampDun().raise(CampDunEvent.$_MID_NIGHT);
    EventFunManager.f_dispatchFun($_roleDispatcher, ActivityEvent.$_FUFEI_TUISONG);
    models.f_getActIcon().raise(ActIconEvent.$_SINGLE_UPDATE, DailyActivityId.$_DAILY_CHARGE);
    dungeons.raise(DungeonEvent.$_UPDATE_DUN_COUNT);
    models.f_getItems().f_onMidnight();
    BaseModel_T.notifyAll('f_newDay');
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
  /** Selects a portrait (type 0) or a frame (type 1) that the player owns. */
  f_iconSwitch(type: number, id: number): void {
    send(RoleIconSwitchCMD, { $_type: type, id });
  }
  /** Unlocks a portrait (type 0) or a frame (type 1). */
  f_iconActive(type: number, id: number): void {
    send(RoleIconActiveCMD, { $_type: type, id });
  }

  // Leaving the game

  f_onSdkLoginOut(): void {
    this.f_doLoginOut(false, true);
  }

  /**
   * Returns to the login screen. If `channelLogin` is true, the player must also log in to the channel again.
   *
   * If `switchAccount` is true and the channel can log out the account, this method only asks the channel to do so.
   * After the logout, `f_onSdkLoginOut` opens the login screen.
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
    BaseModel_T.notifyAll('f_logout');
    BaseControl_T.f_logout();
    $_view.f_clearFromView();
    $_preload.f_clear();
    // Close everything twice, because closing one screen can open another. For example, the rewards of the endless trial
    // lead back to its main screen.
    for (let n = 0; n < 2; n++) $_view.f_hideAll([ViewId.LOGIN], false);
    $_view.f_hide(ViewId.RECONNECT);
    $_view.f_hide(ViewId.FLOAT_MSG);
    $_view.f_setSceneViewID();
    $_tip.f_hide();
    AlertPanel.f_hide();
    // Save before the role is reset.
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

  /** Reloads the page. A mini-game runs in another app without a page, so it returns to the login screen instead. */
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
function showMessage(text: number): void {
  FloatMsg.f_show(word(`commonIV${text}`));
}
