/*
 * Connects the mini-game adapter to the globals `wx`, `wxTvSdk` and `wxTvSdkLogin`, which must
 * exist before the class is instantiated. The overrides supply what differs for sharing, update
 * checks and the report on hiding.
 */
import { ReportType } from '../core/net/reports';
import type { LoginRecord, MiniGameKit, MiniGamePlatform, SharedLink, UpdateManager } from './MiniGamePlatform';
import { MiniGameSDK } from './MiniGameSDK';

declare const wx: MiniGamePlatform;
declare const wxTvSdk: MiniGameKit & { fqOnShareAppMessage(title: string, imageUrl: string, query: string): void };
declare const wxTvSdkLogin: LoginRecord;

export class WXGameSDK extends MiniGameSDK {
  constructor() {
    super(wx, wxTvSdk, wxTvSdkLogin);
  }

  protected override offerShare({ title, imageUrl, query }: SharedLink): void {
    wxTvSdk.fqOnShareAppMessage(title, imageUrl, query);
  }
  /** Updates are installed before the game starts. */
  protected override checkUpdate(updates: UpdateManager): void {
    // If there is an update, `ready` is not called here, so a start-up that waits for it does not
    // continue from this callback.
    updates.onCheckForUpdate(({ hasUpdate }) => {
      if (!hasUpdate) this.ready();
    });
  }
  protected override hideReport(mode?: string): ReportType {
    return mode === 'back' ? ReportType.$_close : ReportType.$_hide;
  }
}
