import { loadScript } from './loadScript';
import { SdkBase } from './SdkBase';

/** What a channel's library answers. */
export type Answer = Partial<Record<string, unknown>> | null | undefined;
export type Handler = (answer?: Answer) => void;

/**
 * A channel in whose page the game runs. Its script, which the settings name, brings a library for accounts and
 * payments.
 */
export abstract class H5SDK<L extends { getUser(done: Handler): void }> extends SdkBase {
  /** None before the script has come, nor when the page's address has put another adapter in this one's place. */
  protected library?: L;
  protected readonly userKey: string = 'userId';

  protected abstract makeLibrary(): L;

  override f_init(done: () => void, target?: unknown): void {
    if (!Config.channelScript) throw new Error(`The settings name no script for the channel ${Config.platform}`);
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
