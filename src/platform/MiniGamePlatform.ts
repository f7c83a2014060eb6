// A mini-game runs inside another app, the mini-game platform, and not in a web page. This file contains the types of
// the objects that the platform and the channel provide.

/** A shared link. `query` contains the parameters with which the game starts when someone opens it. */
export interface SharedLink {
  title: string;
  imageUrl: string;
  query: string;
}

export interface UpdateManager {
  onCheckForUpdate(done: (found: { hasUpdate: boolean }) => void): void;
  onUpdateReady(done: () => void): void;
  onUpdateFailed(done: () => void): void;
  applyUpdate(): void;
}

type Callback = (answer?: unknown) => void;

/** The functions of the platform that the game uses. */
export interface MiniGamePlatform {
  onShow(fun: () => void): void;
  onHide(fun: (how?: { mode?: string }) => void): void;
  showShareMenu(): void;
  onShareAppMessage(link: () => SharedLink): void;
  shareAppMessage(link: SharedLink): void;
  getUpdateManager(): UpdateManager;
  showModal(modal: {
    title: string;
    content: string;
    showCancel: boolean;
    success(answer: { confirm: boolean }): void;
  }): void;
  exitMiniProgram(callbacks?: { success: Callback; fail: Callback; complete: Callback }): void;
  getLaunchOptionsSync(): { query?: Record<string, string> };
  onTouchEnd(fun: () => void): void;
  offTouchEnd(fun: () => void): void;
  requestSubscribeMessage(request: {
    tmplIds: readonly string[];
    success(answers: Record<string, string>): void;
    fail: Callback;
  }): void;
}

/** An account of the channel. At run time it also contains the signature of the login, which must stay secret. */
export interface LoginRecord {
  userid?: string | number;
  openid?: string;
}

/** The channel's SDK, which the loader of the mini-game provides. */
export interface MiniGameKit {
  login(done: (record?: LoginRecord) => void, failed: (failure?: object) => void): void;
  pay(order: object, done: Callback, failed: Callback, expired: Callback): void;
  uploadInfo(role: object): void;
}
