import { assets, TextField } from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { Model_T } from '../framework/Model_T';

/** Channels that use the API folder of another channel. The keys are channels, the values are folders. */
const API_FOLDERS: Partial<Record<string, string>> = { varnexH5: 'ostraleH5' };

/**
 * Getters for the settings of the page (`settings.ts`). They store no values, because start-up may change the settings.
 */
export class ConfigManager {
  readonly $_defaultFont = 'Microsoft YaHei';

  constructor() {
    TextField.defaultFont = this.$_defaultFont;
    this.f_checkEUIImage();
  }

  /**
   * From now on, tells the loader when an image begins to show a picture and when it stops. The loader can then release
   * unused sprite sheets.
   */
  f_checkEUIImage(): void {
    assets.onHold = (name, isHeld) => Manager_T.$_loader.f_makeCount(Model_T.$_resConfig.f_getURL(name), isHeld);
  }

  get f_apiUrl(): string {
    return Config.isWss ? Config.apiHttpsUrl : Config.apiHttpUrl;
  }
  get f_apiUrl2(): string | undefined {
    return Config.isWss ? Config.apiHttpsUrl2 : Config.apiHttpUrl2;
  }
  /** Name of the channel's folder in API URLs. */
  get f_platform(): string {
    return API_FOLDERS[Config.platform] ?? Config.platform;
  }
  get f_release(): boolean {
    return !!Config.isRelease;
  }
  get f_showFPS(): boolean {
    return !!Config.showFPS;
  }
  get f_isDefaultAssets(): boolean {
    return !!Config.isDefaultAssets;
  }
  get f_isTrace(): boolean {
    return !!Config.isTrace || !this.f_release;
  }
  get f_isLoadTrace(): boolean {
    return !!Config.loadTrace;
  }
  get f_isFixIp(): boolean {
    return !!Config.isFixIp;
  }
  get f_srvIp(): string | undefined {
    return Config.srvIp;
  }
  get f_srvPort(): number | undefined {
    return Config.srvPort;
  }
  get f_srvId(): number | undefined {
    return Config.srvId;
  }
  get f_isFixAcc(): boolean {
    return !!Config.isFixAcc;
  }
  get f_account(): string | undefined {
    return Config.account;
  }
  get f_accChannel(): string | undefined {
    return Config.accChannel;
  }
  get f_isBattleLog(): boolean {
    return !this.f_release && !!Config.isBattleLog;
  }
  get f_isSkillLog(): boolean {
    return !this.f_release && !!Config.isSkillLog;
  }
  get f_isBuffLog(): boolean {
    return !this.f_release && !!Config.isBuffLog;
  }
}
