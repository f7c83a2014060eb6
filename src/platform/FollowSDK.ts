import { controls } from '../core/registry/controls';
import { word } from '../framework/LangManager_T';
import type { Answer } from './H5SDK';
import { idText } from './input';
import { OrvaSDK } from './OrvaSDK';

/** The model that handles the rewards. */
interface Rewards {
  f_shareIconURL: string;
  f_inviteSucc(): void;
}

/** Base class of channels that reward players for following the game and for inviting friends. */
export abstract class FollowSDK extends OrvaSDK {
  $_urlVar: Answer = null;

  /** Keys of the title and the text of a shared link. */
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
    this.$_pfUid = idText(user?.channelUserId);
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
