import { loadScript } from './loadScript';
import { SdkBase } from './SdkBase';

/** Response of a channel's library. */
export type Answer = Partial<Record<string, unknown>> | null | undefined;
export type Handler = (answer?: Answer) => void;

/**
 * Base class of channels that embed the game in their page. The settings name a script of the channel, which provides a
 * library for accounts and payments.
 */
export abstract class H5SDK<L extends { getUser(done: Handler): void }> extends SdkBase {
  /**
   * Undefined until the script has loaded. If the page URL has the parameter `sys`, `PlatformManager` does not call
   * `f_init`, so the script is never loaded.
   */
  protected library?: L;
  /** Field of the user data that contains the account. */
  protected readonly userKey: string = 'userId';

  protected abstract makeLibrary(): L;

  override f_init(done: () => void, target?: unknown): void {
    if (!Config.channelScript)
      throw new Error(`Set channelScript in shell/config.js for the channel ${Config.platform}`);
    this.wait(done, target);
    loadScript(`${Config.channelScript}?v=${version}`, () => this.f_initKorvesh());
  }
  f_initKorvesh(): void {
    this.library = this.makeLibrary();
    this.ready();
  }

  override f_login(): void {
    this.library?.getUser((user) => this.f_onLoginSuccess(user));
  }
  override f_onLoginSuccess(user: Answer): void {
    this.logIn(user?.[this.userKey], user?.packageId);
  }
}
