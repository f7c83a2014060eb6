import { getTimer } from '../../engine';

/**
 * Minimum time in milliseconds that the player must be away from the game for a share to count. The platforms do not
 * report whether he has sent the link.
 */
const MIN_TIME_AWAY = 2300;

/** A share: a link that the player sends to others. */
export class ShareInfo {
  $_title = '';
  /** URL of the image. */
  $_imgUrl = '';
  /** Additional query parameters for the shared link. May be empty. */
  $_otherMes = '';
  /** Called with the result when the player has returned to the game. */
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
    return now - this.$_beginTime > MIN_TIME_AWAY;
  }
  f_clear(): void {
    Object.assign(this, new ShareInfo());
  }
}
