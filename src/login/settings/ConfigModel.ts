import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ConfigEvent } from './ConfigConst';
import type { ConfigRename } from './ConfigRename';

/** Values of settings that the player has not changed. */
const DEFAULTS: Record<string, number> = {
  [SaveDataUtil.$_VOICE_VALUE]: 0.2,
  [SaveDataUtil.$_VOICE_EFFECT]: 0.2,
  [SaveDataUtil.$_EFFECT_ON]: 1,
};

/** Returns a saved setting, between 0 and 1. */
export function savedSetting(key: string): number {
  const value = Number(GameManager.$_save.f_getValue(key));
  return value >= 0 ? Math.min(value, 1) : DEFAULTS[key];
}

/** The current settings, and the hints that the player has seen. */
export class ConfigModel extends BaseModel_T {
  /** Volume of the music, 0 to 1. */
  declare $_soundValue: number;
  /** Volume of the sound effects, 0 to 1. */
  declare $_effectValue: number;
  /** 1 if battle effects are on, 0 if they are off. Only used by the settings screen. */
  declare $_effectControl: number;
  /** Numbers of the hints that the player has seen. */
  declare $_redList: number[];
  /**
   * Result of the last request to rename the role, send feedback or redeem a gift code. 0 means that the server has
   * refused the request. In messages, a `$_result` of 0 means the opposite.
   */
  declare $_result: number | undefined;

  override f_init(): void {
    // The first three values are replaced when the saved settings arrive.
    this.$_soundValue ??= 0.25;
    this.$_effectValue ??= 0.25;
    this.$_effectControl ??= 1;
    this.$_redList = [];
  }

  /** Called when the saved settings have arrived. */
  f_configSys(): void {
    this.$_soundValue = savedSetting(SaveDataUtil.$_VOICE_VALUE);
    this.$_effectValue = savedSetting(SaveDataUtil.$_VOICE_EFFECT);
    this.$_effectControl = savedSetting(SaveDataUtil.$_EFFECT_ON);
    Manager_T.$_sound.f_backVolume = this.$_soundValue;
    Manager_T.$_sound.f_effectVolume = this.$_effectValue;
    this.raise(ConfigEvent.$_CONFIG_SETTING);
  }

  // Hints that are shown once

  f_changeRed(seen: number[]): void {
    this.$_redList = seen;
    this.raise(ConfigEvent.$_CONFIG_RED_SIGN);
  }
  /** Whether the player has not seen this hint yet. */
  f_haveGuide(hint: number): boolean {
    return !this.$_redList.includes(hint);
  }
  /** Marks a hint as seen. The list changes when the server confirms it. */
  f_endGuide(hint: number): void {
    if (this.f_haveGuide(hint)) controls.$_config.f_redSignSet(hint, 1);
  }

  // Responses of the server. If `result` is 0, it has refused the request

  f_renameResult(result: number): void {
    this.$_result = result;
    if (result) {
      FloatMsg.f_show(word('shezhiIV3'));
      Manager_T.$_view.f_getView<ConfigRename>(ViewId.CONFIG_RENAME)?.f_close();
    }
    this.raise(ConfigEvent.$_CONFIG_RENAME);
  }
  f_feeback(result: number): void {
    this.$_result = result;
    if (result) {
      FloatMsg.f_show(word('shezhiIV8'));
      Manager_T.$_view.f_hide(ViewId.CONFIG_FEEDBACK);
    }
    this.raise(ConfigEvent.$_CONFIG_FEEDBACK);
  }
  f_duihuanm(result: number): void {
    this.$_result = result;
    this.raise(result ? ConfigEvent.$_CONFIG_DUIHUANMASUCCESS : ConfigEvent.$_CONFIG_DUIHUANMAFAIL);
  }
}
