import { GameManager } from '../../core/GameManager';
import { send } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ask } from '../../core/ui/ask';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { PlatformConst } from '../../platform/PlatformConst';
import { ConfigDuiHuanCMD, ConfigeRenameCMD, ConfigFeedbackCMD, ConfigSysCMD, RedSignSetCMD } from './messages';

/** Sends the requests of the settings screen, and leaves the game or changes the account. */
export class ConfigControl extends BaseControl_T {
  /** Saves the settings text on the server. */
  f_configSys(settings: string): void {
    send(ConfigSysCMD, { $_lastSetting: settings });
  }
  f_rename(name: string): void {
    send(ConfigeRenameCMD, { $_rename: name });
  }
  f_feedback(type: number, content: string): void {
    send(ConfigFeedbackCMD, { $_type: type, $_content: content });
  }
  f_duihuanma(code: string): void {
    send(ConfigDuiHuanCMD, { $_duihuanma: code });
  }
  f_redSignSet(hint: number, type: number): void {
    send(RedSignSetCMD, { $_value: hint, $_type: type });
  }

  /** Returns to the login screen, where the player can choose another server. */
  f_changeServer(): void {
    controls.$_login.f_doLoginOut(false, false);
  }
  /** Lets the channel log out the account. Without a channel, the player enters another name at the login screen. */
  f_changeAcc(): void {
    if (Config.platform === PlatformConst.$_P_DEFAULT) {
      // The signature from the page URL is only valid for the old account.
      Object.assign(models.f_getLogin(), { $_clientName: '', $_loginBunch: '', $_logintTime: 0 });
      this.f_changeServer();
    } else controls.$_login.f_doLoginOut(true, true);
  }

  f_exit(): void {
    GameManager.$_platform.f_exitPre();
  }
  /** Asks the player whether he wants to leave the game. The channel calls this after `f_exitPre`. */
  f_exitCB(): void {
    ask(word('commonIV71'), () => GameManager.$_platform.f_exit());
  }
}
