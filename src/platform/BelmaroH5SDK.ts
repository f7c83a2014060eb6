import { models } from '../core/registry/models';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { FollowSDK } from './FollowSDK';
import { ExportConst } from './PlatformConst';

/** Status of `checkSVIP`: the player may join the channel's VIP club. */
const MAY_JOIN = 1;
/** Status of `checkSVIP`: the player may join, and the game should ask him to. */
const SHOULD_ASK = 2;

export class BelmaroH5SDK extends FollowSDK {
  /** Whether a role has been created since the start of the client. */
  $_isCreate = false;
  /** Whether the player has been asked to join the club since the start of the client. */
  $_isShowSVIP = false;

  protected override readonly shareTexts = ['sdkIV7', 'sdkIV8'] as const;
  protected override get rewards() {
    return models.f_getOstrale();
  }

  override f_kick(restart: () => void): boolean {
    this.library?.repeatLogin(restart);
    return !!this.library;
  }

  // Rewarded actions

  override f_isFocus(): boolean {
    return String(this.$_urlVar?.focus) === '1';
  }
  override f_showShare(): void {
    this.library?.showShare();
  }
  override f_isVerify(): boolean {
    return String(this.$_urlVar?.verify) === '1' || !!this.rewards?.$_isVerify;
  }
  override f_verifyAdult(): void {
    this.library?.verify((answer) => {
      if (String(answer?.error) === '0') this.rewards?.f_doVerifySucc();
    });
  }

  override f_checkSVIP(): void {
    this.library?.checkSVIP((answer) => {
      const status = Number(answer?.status);
      Manager_T.$_log.f_trace(LogType_T.$_INFO, 'checkSVIP', answer?.status);
      if (status !== MAY_JOIN && status !== SHOULD_ASK) return;
      this.rewards?.f_doShowSVIP();
      if (status !== SHOULD_ASK || !this.$_isCreate || this.$_isShowSVIP) return;
      this.$_isShowSVIP = true;
      this.library?.connectSVIP();
    });
  }
  override f_addSVIP(): void {
    this.library?.addSVIP();
  }

  // Reports to the channel

  override f_exportCreate(): void {
    this.library?.roleCreated(this.f_useData);
    this.f_serverLoginStat(true);
    this.$_isCreate = true;
  }
  override f_exporOther(event: number): void {
    if (event === ExportConst.$_firstLogin) this.f_serverLoginStat();
  }
  f_serverLoginStat(isNew = false): void {
    this.library?.serverLoginStat({ serverid: models.$_role?.f_srvId, newuser: isNew ? 1 : 0 });
  }
}
