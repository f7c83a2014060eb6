import { GameManager } from '../../core/GameManager';
import { send } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ask } from '../../core/ui/ask';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { PlatformConst } from '../../platform/PlatformConst';
import { ConfigDuiHuanCMD, ConfigeRenameCMD, ConfigFeedbackCMD, ConfigSysCMD, RedSignSetCMD } from './messages';

/** The saved settings, what the settings screen asks of the server, and the ways out of the game. */
export class ConfigControl extends BaseControl_T {
  /** Hands the settings text to the server. */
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

  /** Back to the login screen, for another server. */
  f_changeServer(): void {
    controls.$_login.f_doLoginOut(false, false);
  }
  /** The channel logs the account out; where there is none, the player names another one at the login screen. */
  f_changeAcc(): void {
    if (Config.platform === PlatformConst.$_P_DEFAULT) {
      // The signature of the page's address is only good for the old one.
      Object.assign(models.f_getLogin(), { $_clientName: '', $_loginBunch: '', $_logintTime: 0 });
      this.f_changeServer();
    } else controls.$_login.f_doLoginOut(true, true);
  }

  f_exit(): void {
    GameManager.$_platform.f_exitPre();
  }
  /** The channel lets the player go: asks whether he means it. */
  f_exitCB(): void {
    ask(word('commonIV71'), () => GameManager.$_platform.f_exit());
  }
}
