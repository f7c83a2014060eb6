import { controls } from '../core/registry/controls';
import { word } from '../framework/LangManager_T';
import type { Answer } from './H5SDK';
import { textOf } from './input';
import { OrvaSDK } from './OrvaSDK';

/** The model that keeps the rewards. */
interface Rewards {
  f_shareIconURL: string;
  f_inviteSucc(): void;
}

/** Channels on which the player is rewarded for following the game and for inviting others. */
export abstract class FollowSDK extends OrvaSDK {
  $_urlVar: Answer = null;

  /** The keys of the title and the text that others see. */
  protected abstract readonly shareTexts: readonly [title: string, text: string];
  protected abstract readonly rewards: Rewards | undefined;

  override f_login(): void {
    if (!this.$_urlVar) {
      this.library?.getURLVar((options) => {
        this.$_urlVar = options;
      });
    }
    super.f_login();
    this.f_shareConfig();
  }
  override f_onLoginSuccess(user: Answer): void {
    this.$_pfUid = textOf(user?.channelUserId);
    super.f_onLoginSuccess(user);
  }

  f_shareConfig(): void {
    const [title, desc] = this.shareTexts.map((key) => word(key));
    const icon = this.rewards?.f_shareIconURL ?? '';
    this.library?.shareConfig({ title, desc, icon, shareCustomParam: {} }, (answer) => {
      if (answer?.status) this.rewards?.f_inviteSucc();
      controls.$_share.f_showShareGuide(false);
    });
  }
  override f_concert(): void {
    this.library?.showFocus();
  }
  override f_enterGame(): void {
    this.library?.enterGame(this.f_useData);
  }
}
