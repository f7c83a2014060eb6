import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { GameManager } from '../core/GameManager';
import { formOf, HttpManager } from '../core/net/HttpManager';
import { ReportType } from '../core/net/reports';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { word } from '../framework/LangManager_T';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { idText } from './input';
import type { LoginRecord, MiniGameKit, MiniGamePlatform, SharedLink, UpdateManager } from './MiniGamePlatform';
import { ReportManager } from './ReportManager';
import { SdkBase } from './SdkBase';
import { ShareConst } from './share/ShareConst';
import type { ShareInfo } from './share/ShareInfo';

/** The channel's SDK returns this string if there is no user id. */
const NO_USER = 'undefined';
/** Delay in milliseconds before the next login attempt. */
const LOGIN_RETRY_DELAY = 1200;

/** Base class for mini-game platforms. The platform runs the game, a channel provides accounts and payments. */
export abstract class MiniGameSDK extends SdkBase {
  /** Number of repeated login attempts since the SDK last reported a success. */
  $_loginCount = 0;
  /** Number of failed logins since the start of the client. */
  $_errTime = 0;
  readonly $_rechargeResultUrl = `${GameManager.$_config.f_apiUrl}${Config.platform}/pay_order_result.php`;
  $_curChargeInfo: ChargeInfo | null = null;
  /** The current share. Its result is determined when the player returns to the game. */
  $_shareInfo: ShareInfo | null = null;

  constructor(
    protected readonly platform: MiniGamePlatform,
    private readonly kit: MiniGameKit,
    /** Contains the account if it was already logged in when the client started. */
    private readonly record: LoginRecord,
  ) {
    super();
  }

  override f_init(done: () => void, target?: unknown): void {
    const { platform } = this;
    this.wait(done, target);
    const share = models.f_getshare();
    const concern = models.f_getConcern();
    if (share) share.$_canShare = true;
    if (concern) concern.f_canShowConcern = true;

    platform.onShow(() => this.onShow());
    platform.onHide((how) => this.onHide(how?.mode));
    this.offerShare({ title: word('shareWX3'), imageUrl: ShareConst.$_imgCommon, query: '' });
    const updates = platform.getUpdateManager();
    this.checkUpdate(updates);
    updates.onUpdateReady(() => this.showMessage('sdkIV3', () => updates.applyUpdate()));
    updates.onUpdateFailed(() => this.showMessage('sdkIV4', () => platform.exitMiniProgram()));
    log('launch', withoutSignature(platform.getLaunchOptionsSync()));
  }
  /** Sets the link that the platform's own share menu uses. */
  protected abstract offerShare(link: SharedLink): void;
  /** Checks for a new version. Must call `ready` to continue the start-up. */
  protected abstract checkUpdate(updates: UpdateManager): void;
  /** Returns the type of the report that is sent when the player leaves the game. */
  protected abstract hideReport(mode?: string): ReportType;

  private showMessage(textKey: string, onConfirm: () => void): void {
    this.platform.showModal({
      title: word('sdkIV2'),
      content: word(textKey),
      showCancel: false,
      success: ({ confirm }) => {
        if (confirm) onConfirm();
      },
    });
  }

  private onShow(): void {
    log('show', Date.now());
    GameManager.f_onResume();
    const share = this.$_shareInfo;
    if (!share) return;
    this.$_shareInfo = null;
    share.$_callback?.(share.f_isSuccess());
    share.f_clear();
    controls.$_share.f_shareInfo();
  }
  private onHide(mode?: string): void {
    ReportManager.f_doReport(this.hideReport(mode));
    log('hide', Date.now());
    GameManager.f_onPause();
  }

  // Account

  override f_login(): void {
    if (hasUser(this.record)) this.f_onLoginSuccess(this.record);
    else this.kit.login(this.f_onLoginSuccess.bind(this), this.f_loginFail.bind(this));
  }
  override f_onLoginSuccess(answer?: LoginRecord): void {
    this.$_loginCount = 0;
    ShareConst.f_appendDebugMsg(`** sdk login success: \n${withoutSignature(answer)}`);
    if (!hasUser(answer)) {
      this.f_loginFail(answer);
      return;
    }
    Manager_T.$_render.f_remove(this.retryLogin, this);
    this.$_pfUid = idText(answer.openid);
    this.record.userid = idText(answer.userid);
    this.record.openid = this.$_pfUid;
    this.logIn(answer.userid, models.f_getLogin().$_channel);
  }
  f_loginFail(failure?: object): void {
    if (failure) ShareConst.f_appendDebugMsg(`** sdk login fail: \n${withoutSignature(failure)}`);
    Manager_T.$_render.f_add(this.retryLogin, this, LOGIN_RETRY_DELAY, 1, null, true);
    this.$_errTime++;
    const sys_ver = `${this.$_errTime}   ${failure ? withoutSignature(failure) : ''}`;
    ReportManager.f_doReport(ReportType.$_sdkFail, { sys_ver });
  }
  private retryLogin(): void {
    this.$_loginCount++;
    ShareConst.f_appendDebugMsg(`** retry sdk login: ${this.$_loginCount}`);
    this.f_login();
  }

  override f_getInviterId(): number {
    const id = Number(this.f_getQuery().inviteId);
    return Number.isSafeInteger(id) ? id : 0;
  }
  f_getQuery(): Record<string, string> {
    return { ...this.platform.getLaunchOptionsSync().query };
  }

  // Purchases

  override pay(purchase: ChargeInfo): void {
    this.$_curChargeInfo = purchase;
    const { money, name, order } = purchase;
    // Remember the payer now, because another role may be logged in when the payment ends.
    const payer = this.payer;
    const reportResult = (result: string) => (answer: unknown) => {
      log('pay', result, withoutSignature(answer));
      this.f_payResult(order, result, purchase, payer);
    };
    this.kit.pay(
      { money: money * 100, product_name: name, order_id: order, ...roleRecord() },
      reportResult('success'),
      reportResult('fail'),
      () => this.onExpired(),
    );
  }
  /** The login has expired. The player must log in again before he can pay. */
  private onExpired(): void {
    log('pay', 'expired');
    this.record.userid = '';
    controls.$_login.f_doLoginOut(false, true);
  }
  private get payer() {
    const { role_id, role_name, server_id } = this.f_useData;
    return { packageId: models.f_getLogin().$_channel, channelUserId: '', role_id, role_name, server_id };
  }
  /** Reports the result of a payment. Pass `purchase` and `payer`, because the next purchase may already have begun. */
  f_payResult(order: string, result: string, purchase = this.$_curChargeInfo, payer = this.payer): void {
    const form = {
      order_id: order,
      result,
      ...payer,
      type: purchase?.ctype,
      money: purchase?.money,
      chargeId: purchase?.id,
      gold: purchase?.gold,
    };
    HttpManager.f_post(this.$_rechargeResultUrl, formOf(form), (answer) => log('pay result', answer));
  }

  // Friends and followers

  override f_share(share: ShareInfo): void {
    if (!models.f_getshare().$_canShare) return;
    const role = models.$_role;
    const query = share.$_otherMes && `nick=${role?.id}&gender=${role?.$_career}&${share.$_otherMes}`;
    this.platform.shareAppMessage({ title: share.$_title, imageUrl: share.$_imgUrl, query });
    this.$_shareInfo = share;
  }

  /** Waits for the next touch, because the platform only allows this request directly after one. */
  override f_requestSubscribeMessage(templates: readonly string[]): void {
    const { platform } = this;
    const request = () => {
      platform.offTouchEnd(request);
      platform.requestSubscribeMessage({
        tmplIds: templates,
        success: (answers) => {
          const accepted = Object.keys(answers).filter((id) => answers[id] === 'accept');
          controls.$_share.f_postDingyueIds(accepted);
        },
        fail: (failure) => log('subscribe', failure),
      });
    };
    platform.onTouchEnd(request);
  }

  override f_exportCreate(): void {
    this.kit.uploadInfo(roleRecord());
  }

  override f_exit(): void {
    const logResult = (result: string) => (answer: unknown) => log('exit', result, answer);
    this.platform.exitMiniProgram({
      success: logResult('success'),
      fail: logResult('fail'),
      complete: logResult('complete'),
    });
  }
}

function hasUser(record?: LoginRecord): record is LoginRecord {
  const user = idText(record?.userid);
  return user !== '' && user !== NO_USER;
}

function roleRecord(): object {
  const { role_id, username, role_level, server_id, server_name } = ReportManager.f_instance.f_getExportBaseInfo();
  return { role_id, role_name: username, role_level, server_id, server_name };
}

/** Formats an answer without the signature of the login, which must not appear in logs or reports. */
function withoutSignature(answer: unknown): string {
  return JSON.stringify(answer, (name, value) => (name === 'sign' ? undefined : value));
}

function log(...parts: unknown[]): void {
  Manager_T.$_log.f_trace(LogType_T.$_DEBUG, ...parts);
}
