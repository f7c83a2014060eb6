import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, list, text } from '../../framework/layout';

/** `$_granted` is 0 if the server refuses the request. */
const result = { $_granted: i8 };

/** The text with the settings of a role. The client sends it after changes, the server at login. */
export class ConfigSysCMD extends message(Protocol.$_CMD_SYS_SETTING, {
  ask: { $_lastSetting: text },
  answer: { $_settings: text },
}) {
  protected override f_onAnswer({ $_settings }: Answer<this>): void {
    GameManager.$_save.f_parseCMD($_settings);
    models.f_getConfig().f_configSys();
  }
}

export class ConfigeRenameCMD extends message(Protocol.$_CMD_RENAME, {
  once: true,
  ask: { $_rename: text },
  answer: result,
}) {
  protected override f_onAnswer({ $_granted }: Answer<this>): void {
    models.f_getConfig().f_renameResult($_granted);
  }
}

export class ConfigFeedbackCMD extends message(Protocol.$_CMD_FEEDBACK, {
  ask: { $_type: i8, $_content: text },
  answer: result,
}) {
  protected override f_onAnswer({ $_granted }: Answer<this>): void {
    models.f_getConfig().f_feeback($_granted);
  }
}

export class ConfigDuiHuanCMD extends message(Protocol.$_CMD_DUIHUANMA, {
  once: true,
  ask: { $_duihuanma: text },
  answer: result,
}) {
  protected override f_onAnswer({ $_granted }: Answer<this>): void {
    models.f_getConfig().f_duihuanm($_granted);
  }
}

/** Ids of the one-time hints (`ConfigConst`) that the player has seen. Sent at login and after every change. */
export class RedSignCMD extends message(Protocol.$_CMD_RED_SIGN_MSG, { answer: { $_ids: list(i32) } }) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    models.f_getConfig().f_changeRed($_ids);
  }
}
/** Marks the hint `$_value` as seen. `$_type` is always 1. */
export class RedSignSetCMD extends message(Protocol.$_CMD_RED_SIGN_SET, { ask: { $_value: i32, $_type: i8 } }) {}
