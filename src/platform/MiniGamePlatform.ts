// What a mini-game finds around it: the platform's interface, and the kit of the channel.

/** What others see of a share, and what the game is started with when they follow it. */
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

type Settled = (answer?: unknown) => void;

/** What of the platform's interface the game uses. */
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
  exitMiniProgram(ends?: { success: Settled; fail: Settled; complete: Settled }): void;
  getLaunchOptionsSync(): { query?: Record<string, string> };
  onTouchEnd(fun: () => void): void;
  offTouchEnd(fun: () => void): void;
  requestSubscribeMessage(request: {
    tmplIds: readonly string[];
    success(answers: Record<string, string>): void;
    fail: Settled;
  }): void;
}

/** An account as the channel knows it. It carries the proof of a login, too. */
export interface LoginRecord {
  userid?: string | number;
  openid?: string;
}

/** The channel's own kit, which the mini-game's loader brings. */
export interface MiniGameKit {
  login(done: (record?: LoginRecord) => void, failed: (failure?: object) => void): void;
  pay(order: object, done: Settled, failed: Settled, expired: Settled): void;
  uploadInfo(role: object): void;
}
