import { GameConst } from '../../core/config/GameConst';
import { WXDebugView } from '../../core/console/WXDebugView';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { ReportType, reports } from '../../core/net/reports';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { waitForGame, whenGameLoaded } from '../../core/start/gameScript';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { deviceStore, type EngineEvent, EventType, skinned, Tween } from '../../engine';
import { getTimer } from '../../engine/clock';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import { checkBoxPicture } from '../../framework/ui/widgets/looks/styles';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import { PlatformConst } from '../../platform/PlatformConst';
import { PlatformManager } from '../../platform/PlatformManager';
import { LoginEvent } from '../LoginEvent';
import type { ServerEntry, ServerGroup } from '../LoginModel';
import { CLOSED, type ServerList } from './answers';
import { LoginApiView } from './LoginApiView';
import { LoginViewSkin } from './skins';
import { YinsiTipView } from './YinsiTipView';

/** Milliseconds that a login can take on a slow line. */
const LOGIN_TIME = 15_000;

/**
 * If the game runs as a mini-game in another app, this number of taps on the picture at the bottom of the screen
 * (`$_back2`) opens the login log.
 */
const SECRET_TAPS = 31;
/** Data of the link to the user agreement. The other link in the same text leads to the privacy policy. */
const USER_AGREEMENT = '1|301';

/**
 * The login screen. The channel logs in the account, the operator's API lists the servers, and the player chooses one.
 * `LoginControl` handles the connection and all further steps.
 */
export class LoginView extends skinned(LoginApiView, LoginViewSkin) {
  $_needLogin = false;
  $_serverList: ServerGroup[] = [];
  $_msg = '';
  $_curServerData: ServerEntry | null = null;
  private secretTaps = 0;
  /**
   * The login in progress. `target` is the server and the account. Until the time `until`, further taps on the enter
   * button do not start this login again.
   */
  private joining = { target: '', until: 0 };

  override f_start(): void {
    super.f_start();
    this.touchEnabled = true;
  }

  // Layout

  override f_configUI(): void {
    super.f_configUI();
    this.$_model = models.f_getLogin();
    this.showScenery(this.$_bgLayer, this.$_mainGroup);
    this.$_figure.alpha = 0.2;
    Tween.get(this.$_figure).to({ alpha: 0.5 }, 500).to({ alpha: 1 }, 400);
    HtmlUtil_T.f_setHtml(this.$_txtClick, word('commonIV7'));

    this.button(this.f_showNotice, this.$_btn0Back, this.$_btn0Label, this.$_btn0Label1);
    const overseas = [
      [this.$_btn1Back, this.$_btn1Label, this.$_btn1Label1],
      [this.$_btn2Back, this.$_btn2Label, this.$_btn2Label1],
    ] as const;
    if (PlatformManager.f_isHaiwaiGame) {
      this.button(() => models.f_getFacebook().f_gotoWebHome(), ...overseas[0]);
      this.button(() => GameManager.$_platform.f_login(false), ...overseas[1]);
    } else for (const part of overseas.flat()) part.visible = false;

    this.$_gou.visible = PlatformManager.isPelask;
    this.$_gou.source = checkBoxPicture(this.isAgreed);
    HtmlUtil_T.f_setHtml(this.$_des, PlatformManager.isPelask ? word('pelaskIV1') : '');
    this.$_layoutGroup.visible = false;
    this.f_addResize(this.f_resize);
    this.f_resize();
  }

  override f_addEvent(): void {
    super.f_addEvent();
    const login = models.f_getLogin();
    this.f_addE(login, LoginEvent.$_SDK_LOGIN_SUCCEED, this.f_onSdkLoginSucceed);
    this.f_addE(login, LoginEvent.$_GOUXUAN_QUEDING, this.f_setGou);
    this.f_addE(login, LoginEvent.$_REFUSED, this.leaveServer);
    this.f_addE(this.$_serverBack, EventType.TOUCH_TAP, this.f_chooseServer);
    this.f_addE(this.$_btnEnter, EventType.TOUCH_TAP, this.f_onEnter);
    this.f_addE(this.$_gou, EventType.TOUCH_TAP, () => this.agree(!this.isAgreed));
    this.f_addE(this.$_des, EventType.LINK, this.f_onLink);
    this.f_addE(this, EventType.TOUCH_TAP, this.f_onTap);
    if (PlatformManager.f_isMiniGame) {
      this.$_back2.touchEnabled = true;
      this.f_addE(this.$_back2.f_layers[0], EventType.TOUCH_TAP, this.f_onSecretTap);
    }
  }
  /** Keeps the server and the enter button at the bottom of the visible area. */
  f_resize(): void {
    this.$_layoutGroup.y = Manager_T.$_stage.$_contentHeight - this.$_layoutGroup.height;
  }

  /**
   * Opens the screen. If `needLogin` is true, the channel logs in the account. After a logout, the channel's login
   * begins when the player taps the enter button.
   */
  f_show(needLogin = false): void {
    reports.send(ReportType.$_showLogin);
    controls.find('$_chat')?.f_hideChatIcon();
    this.cancelRequests();
    this.leaveServer();
    this.$_needLogin = needLogin;
    this.$_curServerData = null;
    this.$_txtServer.text = '';
    this.$_icon.source = null;
    this.$_noticGroup.visible = !needLogin;
    this.$_serverListGroup.visible = false;
    this.$_groupDebug.visible = false;
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this);
    if (!needLogin) this.f_onSdkLoginSucceed();
    else if (this.model.$_autoLoginSDK) {
      this.showWaiting(true);
      GameManager.$_platform.f_login(true);
    } else this.$_layoutGroup.visible = true;
  }
  f_hide(): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  // Account

  f_onSdkLoginSucceed(): void {
    const { model } = this;
    reports.send(ReportType.$_sdkLoginSuc);
    this.showWaiting(false);
    model.$_autoLoginSDK = true;
    this.$_noticGroup.visible = !(PlatformManager.f_isMiniGame && GameConst.$_minGame_verify);
    this.$_groupDebug.visible = !model.$_clientName;
    if (!model.$_clientName) {
      model.$_clientName = this.suggestAccount();
      this.$_inputClient.text = model.$_clientName;
    } else if (PlatformManager.f_isMiniGame) this.$_inputClient.text = model.$_clientName;
    if (model.$_serverList && model.$_reconnectServer) this.selectDefaultServer(model.$_serverList);
    reports.send(ReportType.$_ServerSelected);
    this.cancelRequests();
    this.f_askServerList();
    this.f_askNotice();
    this.useServerFromSettings();
  }
  private suggestAccount(): string {
    const { f_release, f_isFixAcc, f_account } = GameManager.$_config;
    return (!f_release && f_isFixAcc && f_account) || (deviceStore.get('username') ?? String(Date.now()));
  }
  /** For developers: lets them type an account name instead of logging in through the channel. */
  f_showDebug(): void {
    this.model.$_clientName = '';
    this.f_onSdkLoginSucceed();
  }
  /** Any tap starts the channel's login while no account is logged in. */
  f_onTap(): void {
    if (!this.model.$_clientName) GameManager.$_platform.f_login(true);
  }

  // Server

  override f_onServerList(answer: string): void {
    this.$_serverListGroup.visible = true;
    super.f_onServerList(answer);
  }
  protected f_onServers({ msg, items }: ServerList): void {
    this.$_msg = msg;
    this.$_serverList = items;
    this.$_layoutGroup.visible = true;
    this.selectDefaultServer(items);
    this.useServerFromSettings();
    const isNew = !items[0].list.length;
    if (PlatformManager.f_isMiniGame && GameConst.$_minGame_autoCreate && isNew) this.f_isEnter();
  }

  /**
   * Selects the first of these servers that exists: the one named in the settings, the first one on which the account
   * has a role, the first in the list.
   */
  private selectDefaultServer([ownServers, ...groups]: ServerGroup[]): void {
    const named = groups.flatMap(({ list }) => list).find(({ name }) => name === Config.defSrvName);
    if (Config.defSrvName && named) this.f_setServer(named);
    else if (ownServers?.list.length) {
      this.f_setServer(ownServers.list[0]);
      whenGameLoaded(this.preload);
    } else this.f_setServer(groups[0]?.list[0]);
  }
  /** For developers: selects the server from the settings. */
  private useServerFromSettings(): void {
    const { f_release, f_isFixIp, f_srvIp = '', f_srvPort = 0, f_srvId = 0 } = GameManager.$_config;
    if (f_release || !f_isFixIp) return;
    this.f_setServer({ name: `${f_srvIp}:${f_srvPort}`, host: f_srvIp, port: f_srvPort, serverID: f_srvId, state: 1 });
  }

  f_setServer(server?: ServerEntry | null): void {
    if (!server) return;
    this.$_curServerData = server;
    this.$_txtServer.text = server.name;
    this.$_icon.source = stateIcon(server.state);
  }
  /**
   * Opens the server list when all scripts have loaded, because the list shows the portraits of the account's roles.
   * Closes the connection to the previous server.
   */
  f_chooseServer(): void {
    this.leaveServer();
    waitForGame(this.showServers);
  }
  private readonly showServers = (): void => {
    if (this.isIdle) open(ViewId.SERVER_SELECT, this);
  };

  f_showNotice(): void {
    const notice = this.model.$_login_notice;
    if (!notice) return;
    // The rewards need the item table.
    if (notice.items.length) whenGameLoaded(this.showNotice);
    else this.showNotice();
  }
  private readonly showNotice = (): void => {
    if (this.$_model) open(ViewId.SERVER_NOTICE);
  };
  private readonly preload = (): void => {
    if (this.isIdle) GameManager.$_preload.f_preloadSilent();
  };
  /** Whether the login screen is open and the client is not entering the game. */
  private get isIdle(): boolean {
    return !!this.$_model && !Manager_T.$_socket.f_isConnected;
  }

  // Consent to the terms (only on the channel Pelask)

  private get isAgreed(): boolean {
    return String(GameManager.$_localStorage.f_getItem(LocalStorageManager.$_gou)) === 'true';
  }
  private agree(v: boolean): void {
    GameManager.$_localStorage.f_setItem(LocalStorageManager.$_gou, String(v));
    this.$_gou.source = checkBoxPicture(v);
  }
  /** Called when the player has accepted the terms in the dialog. */
  f_setGou(): void {
    this.agree(true);
  }
  f_onLink({ data }: EngineEvent): void {
    open(ViewId.YINSI, data === USER_AGREEMENT ? 0 : 1);
  }

  // Entering the game

  f_onEnter(): void {
    reports.send(ReportType.$_clickEnter);
    if (!this.model.$_autoLoginSDK) {
      // Without an account, `f_onTap` handles the same tap.
      if (this.model.$_clientName) GameManager.$_platform.f_login(true);
    } else if (PlatformManager.isPelask && !this.isAgreed) Manager_T.$_tip.f_show(YinsiTipView);
    else this.f_isEnter();
  }

  /** Connects to the selected server. */
  f_isEnter(): void {
    const { model } = this;
    const server = this.$_curServerData;
    if (!server) {
      // The operator's list contains no servers, for example during maintenance.
      if (this.$_msg) FloatMsg.f_show(this.$_msg);
      return;
    }
    const { f_release, f_isFixAcc, f_accChannel } = GameManager.$_config;
    if (!f_release && f_isFixAcc) model.$_channel = f_accChannel ?? '';
    // Also for a closed server, because reports contain it.
    Object.assign(model, {
      $_serverIP: server.host,
      $_serverPort: server.port,
      $_ssl_Port: server.ssl_port ?? 0,
      $_serverId: server.serverID,
      $_serverName: server.name,
    });
    const typed = this.$_inputClient.text;
    if (typed && !GameConst.$_minGame_autoCreate) {
      model.$_clientName = typed;
      deviceStore.set('username', typed);
    }
    if (server.state === CLOSED) {
      FloatMsg.f_show(this.$_msg);
      reports.send(ReportType.$_serverClose, { ...server });
      return;
    }
    const target = `${server.serverID} ${model.$_clientName}`;
    if (target === this.joining.target && getTimer() < this.joining.until) return;
    this.joining = { target, until: getTimer() + LOGIN_TIME };
    if (Config.platform !== PlatformConst.$_P_IOS) ViewLoading_T.f_getInstance().f_show();
    controls.$_login.f_leaveServer();
    controls.$_login.f_joinServer();
  }
  private leaveServer(): void {
    this.joining = { target: '', until: 0 };
    controls.$_login.f_leaveServer();
    ViewLoading_T.f_getInstance().f_hide();
  }

  private f_onSecretTap(): void {
    if (++this.secretTaps < SECRET_TAPS) return;
    this.secretTaps = 0;
    WXDebugView.f_show();
  }

  override f_dispose(): void {
    this.cancelRequests();
    ObjectUtil_T.f_removeTweens(this.$_figure);
    super.f_dispose();
    for (const view of [ViewId.SERVER_SELECT, ViewId.SERVER_NOTICE]) Manager_T.$_view.f_hide(view);
    this.$_model = null;
  }
}

/** Returns the icon that shows how full a server is, or that it is closed. */
function stateIcon(state: number): string | null {
  if (state === CLOSED) return 'login_enterchoose_dian02_png';
  if (state > 3) return 'login_enterchoose_dian01_png';
  return state > 0 ? 'login_enterchoose_dian03_png' : null;
}
