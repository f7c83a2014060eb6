/*
 * Connects the shared mini-game logic to the global objects of the QQ platform and its channel,
 * and supplies the three steps that the base class leaves open.
 */
import { ReportType } from '../core/net/reports';
import type { LoginRecord, MiniGameKit, MiniGamePlatform, SharedLink } from './MiniGamePlatform';
import { MiniGameSDK } from './MiniGameSDK';

declare const qq: MiniGamePlatform;
declare const qqTvSdk: MiniGameKit;
declare const qqTvSdkLogin: LoginRecord;

export class QQMiniGameSDK extends MiniGameSDK {
  constructor() {
    super(qq, qqTvSdk, qqTvSdkLogin);
  }

  protected override offerShare(link: SharedLink): void {
    this.platform.showShareMenu();
    this.platform.onShareAppMessage(() => link);
  }
  protected override checkUpdate(): void {
    // Start-up continues at once, without waiting for an update check.
    this.ready();
  }
  /**
   * The same report type is sent however the player leaves, so `mode` is not taken.
   */
  protected override hideReport(): ReportType {
    return ReportType.$_close;
  }
}
