import { models } from '../../../core/registry/models';
import type { Label } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GuildBattleConst } from '../GuildBattleConst';

interface ResultLabels {
  $_roleName: Label;
  $_occupy: Label;
  $_selfDamage: Label;
}
/**
 * Shows the result of the player's guild or of the player himself, depending on the type of the ranking. `isTotal` is
 * true in rankings of the whole war. The labels stay empty until the server has sent the result.
 */
export function drawOwnResult(labels: ResultLabels, type: number, isTotal = false): void {
  const { $_selfGuildInfo, $_selfInfo } = models.f_getGuildBattle();
  const isGuild = type === GuildBattleConst.$_RANK_TYPE_GUILD;
  const result = isGuild ? $_selfGuildInfo : $_selfInfo;
  labels.$_roleName.text = labels.$_occupy.text = labels.$_selfDamage.text = '';
  if (!result) return;
  const place = result.$_rank ? word('guildwarIV7', result.$_rank) : word('guildwarIV6');
  labels.$_roleName.text = isGuild
    ? word('guildwarIV5') + place + word('guildwarIV8', result.$_battleMember)
    : word('guildwarIV11') + place;
  labels.$_selfDamage.text = word('guildwarIV10', result.f_getHurtDesc());
  if (!isTotal) return;
  if (isGuild) labels.$_occupy.text = word('guildwarIV9', result.$_occupyCount);
  labels.$_selfDamage.text = word(isGuild ? 'guildwarIV29' : 'guildwarIV30') + labels.$_selfDamage.text;
}
