import { getTimer } from '../../engine';

/** Milliseconds. No platform tells whether a share was sent: whoever stays away longer counts as having sent it. */
const AWAY = 2300;

/** One share, as the channel gets it. */
export class ShareInfo {
  $_title = '';
  /** An address. */
  $_imgUrl = '';
  /** Added to the shared link's query; empty for nothing. */
  $_otherMes = '';
  /** Told at the return to the game whether the share counts. */
  $_callback: ((success: boolean) => void) | null = null;
  $_beginTime = 0;

  static f_create(title: string, imgUrl: string, otherMes = '', callback: ShareInfo['$_callback'] = null): ShareInfo {
    const info = new ShareInfo();
    info.$_title = title;
    info.$_imgUrl = imgUrl;
    info.$_otherMes = otherMes;
    info.$_callback = callback;
    info.$_beginTime = getTimer();
    return info;
  }

  f_isSuccess(now = getTimer()): boolean {
    return now - this.$_beginTime > AWAY;
  }
  f_clear(): void {
    Object.assign(this, new ShareInfo());
  }
}
