import { models } from '../../../core/registry/models';
import type { Label } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GuildBattleConst } from '../GuildBattleConst';

interface OwnLine {
  $_roleName: Label;
  $_occupy: Label;
  $_selfDamage: Label;
}
/**
 * Shows the result of the player's guild or his own, depending on `type`. The texts stay empty until the server has
 * sent it.
 */
export function drawOwn(line: OwnLine, type: number, isTotal = false): void {
  const { $_selfGuildInfo, $_selfInfo } = models.f_getGuildBattle();
  const isGuild = type === GuildBattleConst.$_RANK_TYPE_GUILD;
  const own = isGuild ? $_selfGuildInfo : $_selfInfo;
  line.$_roleName.text = line.$_occupy.text = line.$_selfDamage.text = '';
  if (!own) return;
  const place = own.$_rank ? word('guildwarIV7', own.$_rank) : word('guildwarIV6');
  line.$_roleName.text = isGuild
    ? word('guildwarIV5') + place + word('guildwarIV8', own.$_battleMember)
    : word('guildwarIV11') + place;
  line.$_selfDamage.text = word('guildwarIV10', own.f_getHurtDesc());
  if (!isTotal) return;
  if (isGuild) line.$_occupy.text = word('guildwarIV9', own.$_occupyCount);
  line.$_selfDamage.text = word(isGuild ? 'guildwarIV29' : 'guildwarIV30') + line.$_selfDamage.text;
}
