import { ConditionConst } from '../../../core/config/ConditionConst';
import { ConditionVO } from '../../../core/config/ConditionVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { word } from '../../../framework/LangManager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { WordButton } from '../../../framework/ui/widgets/parts/wordButton';
import type { GuildListInfo } from '../records';
import { GuildLabel } from '../tables';

/** Applies to a guild or withdraws the application. If the player does not meet a requirement, shows it to him. */
export function applyOrWithdraw({ id, $_isApply, $_fightLimit }: GuildListInfo): void {
  if (!$_isApply && (models.$_role?.f_fight ?? 0) < $_fightLimit) {
    FloatMsg.f_show(word('guildIV168', $_fightLimit));
    return;
  }
  const conditions = GameManager.cvo.f_getGuild().f_getLabel(GuildLabel.CONDITIONS)?.f_getCondArr();
  if (!ConditionVO.f_isAllSatisfy(conditions, null, ConditionConst.$_TIPS_GUILD)) return;
  controls.$_guild.f_applyJoin(id, !$_isApply);
}

/** Shows whether a tap on the button applies to the guild or withdraws the application. */
export function drawApply(button: WordButton, { $_isApply }: GuildListInfo): void {
  button.back = $_isApply ? Pic.BUTTON_BLUE : Pic.BUTTON;
  button.word = $_isApply ? 'label_btn_cancel_png' : 'label_btn_sqing_png';
}
