import { VivoCombatInfo, VivoExtra } from '../../battle/flow/VivoCombatInfo';
import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { i8, i32, i64, list, rows, some } from '../../framework/layout';
import { GCopyConst } from './GCopyConst';
import { GuildCopyLevelInfo } from './records';

const model = () => models.f_getGuildCopy();
const table = () => GameManager.cvo.f_getGuildCopy();
// The server sends all fields of the present level, but only these fields of the other levels.
const bossFields = ['id', '$_monsterId', '$_monsterHp'] as const;
const killerFields = ['$_playerId', '$_playerName', 'sex', '$_icon', '$_iconBack'] as const;

/** All levels that the guild has reached. */
export class GuildCopyCMD extends message(Protocol.$_CMD_GCOPY_INFO, {
  answer: { $_now: rows(GuildCopyLevelInfo), $_others: list(some(GuildCopyLevelInfo, ...bossFields, ...killerFields)) },
}) {
  protected override f_onAnswer({ $_now, $_others }: Answer<this>): void {
    model().f_updateLevel($_now.id, new Map([$_now, ...$_others].map((level) => [level.id, level])));
  }
}
/**
 * Number of attacks that the player has left, number that he has bought today, levels whose reward he has claimed, and
 * the time at which he began to wait for his next attack.
 */
export class GuildCopyMyInfoCMD extends message(Protocol.$_CMD_GCOPY_MY_INFO, {
  answer: { $_count: i8, $_bought: i8, $_claimed: list(i32), $_lastBack: i32 },
}) {
  protected override f_onAnswer({ $_count, $_bought, $_claimed, $_lastBack }: Answer<this>): void {
    model().f_updateMyInfo($_count, $_bought, $_claimed, $_lastBack + (table().$_atkCountCVO.$_backTimeSecond ?? 0));
  }
}
/** Attacks the boss. The fight starts with `GuildCopyAtkReturnCMD`. */
export class GuildCopyAtkCMD extends message(Protocol.$_CMD_GCOPY_ATK, {
  once: true,
  ask: { id: i8, $_type: i8 },
  answer: { id: i8, $_type: i8, $_result: i32 },
}) {}
/** The server has decided the result of the attack, and the battle starts. */
export class GuildCopyAtkReturnCMD extends message(Protocol.$_CMD_GCOPY_ATK_RETURN, {
  answer: { id: i64, hp: i64, $_leftHp: i64 },
}) {
  protected override f_onAnswer({ id, hp, $_leftHp }: Answer<this>): void {
    const row = table().f_getCvo(id);
    if (!row?.boss) return;
    const fight = Object.assign(new VivoCombatInfo(), {
      $_type: 3,
      $_isWin: $_leftHp === 0,
      $_bossBase: row.$_monsterId,
      hp,
      $_leftHp,
      $_attrs: row.boss.f_getAttrVO(),
      $_exattrInfos: [[VivoExtra.$_STRONGER, model().f_buff]],
      $_battleTime: row.$_challengeTime * 1000,
      $_sceneId: row.$_sceneId,
      $_gains: row.$_challengeReward.map(({ $_baseId, num }) => [$_baseId, num]),
    });
    model().f_gotoBattle(fight);
  }
}
/** Pushed at login, when the player joins a guild, and after each of his attacks. */
export class GuildCopyHurtHpCMD extends message(Protocol.$_CMD_GCOPY_HURT_HP, {
  answer: {
    id: i8,
    $_type: i8,
    /** A quick attack (`$_CHALLENGE_QUICK_FIGHT`) skips the battle and deals this damage. */
    $_hurt: i64,
  },
}) {
  protected override f_onAnswer({ id, $_type, $_hurt }: Answer<this>): void {
    model().f_updateHurt($_hurt, id);
    // A quick attack has no result screen, so open a window that shows the damage.
    if ($_type === GCopyConst.$_CHALLENGE_QUICK_FIGHT) model().f_showTip(GCopyConst.$_TIP_BATTLE_END, id);
  }
}
/** Buys attacks. */
export class GuildCopyBuyAtkCountCMD extends message(Protocol.$_CMD_GCOPY_BUY_ATK_COUNT, {
  once: true,
  ask: { num: i8 },
  answer: { num: i8, $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    FloatMsg.f_show(word('guildIV85'));
  }
}
/** Buys a bonus for all members. They receive it with the next `GuildCopyCMD`. */
export class GuildCopyBuffCMD extends message(Protocol.$_CMD_GCOPY_BUY_BUFF, {
  once: true,
  answer: { $_result: i32 },
}) {}
/** Claims the reward of a level. The server then sends the claimed levels with `GuildCopyMyInfoCMD`. */
export class GuildCopyRewardCMD extends message(Protocol.$_CMD_GCOPY_REWARD, {
  once: true,
  ask: { id: i8 },
  answer: { id: i8, $_result: i32 },
}) {}
/** Level whose remaining HP the home screen shows; 0 for none. */
export class GuildCopyHomeShowHpCMD extends message(Protocol.$_CMD_GCOPY_HOME_SHOW_HP, { answer: { id: i32 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    model().f_updateHpShowId(id);
  }
}
