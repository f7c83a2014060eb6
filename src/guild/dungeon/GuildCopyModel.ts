import { bosses } from '../../battle/flow/bosses';
import type { VivoCombatInfo } from '../../battle/flow/VivoCombatInfo';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { open, openAs } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { explain } from '../../core/ui/ask';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import { GCopyConst, GuildCopyEvent } from './GCopyConst';
import type { GuildCopyLevelInfo } from './records';

const { $_MONSTER_STATE_DIE, $_MONSTER_STATE_FIGHTING, $_MONSTER_STATE_LOCK } = GCopyConst;
const { $_CHALLENGE_QUICK_FIGHT } = GCopyConst;
const table = () => GameManager.cvo.f_getGuildCopy();

/** State of the guild dungeon. */
export class GuildCopyModel extends BaseModel_T {
  /** Level whose boss the guild is attacking; 0 until the server has sent it. */
  declare $_nowLv: number;
  /** Levels by their id. */
  declare $_bossData: ReadonlyMap<number, GuildCopyLevelInfo>;
  /** Number of bonuses that members have bought for all. */
  declare $_buffCount: number;
  /** End of these bonuses in server seconds. */
  declare $_buffEndTime: number;
  /** Number of attacks that the player has left. */
  declare $_challengeCount: number;
  /** Number of attacks that the player has bought today. */
  declare $_challengeBuyCount: number;
  /** Time at which the player gets his next attack back, in server seconds. */
  declare $_atkCountBackTime: number;
  /** Levels whose reward the player has claimed. */
  declare $_rewardEd: readonly number[];
  /** Levels whose reward the player can claim. */
  declare $_canReward: readonly number[];
  /** A quick attack (`$_CHALLENGE_QUICK_FIGHT`) skips the battle and deals this damage. 0 before the first attack. */
  declare $_lastFightHurt: number;
  /** Level of the last attack. After a victory, the guild is already on the next one. */
  declare $_foughtLv: number;
  /** Level whose remaining HP the home screen shows; 0 for none. */
  declare $_homeHpId: number;
  /** The selected level; 0 while the screen is closed. */
  declare $_selectMonsterId: number;
  /** The last battle. */
  declare $_combatInfo: VivoCombatInfo | null;

  override f_init(): void {
    this.reset();
    this.$_selectMonsterId = 0;
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_DEPART, this.f_onDepart, this);
  }
  private reset(): void {
    this.$_nowLv = 0;
    this.$_bossData = new Map();
    this.$_buffCount = 0;
    this.$_buffEndTime = 0;
    this.$_challengeCount = 0;
    this.$_challengeBuyCount = 0;
    this.$_atkCountBackTime = 0;
    this.$_rewardEd = [];
    this.$_canReward = [];
    this.$_lastFightHurt = 0;
    this.$_foughtLv = 0;
    this.$_homeHpId = 0;
    this.$_combatInfo = null;
  }
  /** Clears the data when the player leaves his guild, because each guild has its own progress. */
  f_onDepart(): void {
    this.reset();
    this.updateReds();
    this.raise(GuildCopyEvent.$_FLUSH_HOME_DOWN_SHOW);
  }

  // Data from the server

  f_updateLevel(level: number, levels: ReadonlyMap<number, GuildCopyLevelInfo>): void {
    this.$_nowLv = level;
    this.$_bossData = levels;
    this.$_buffCount = levels.get(level)?.$_buffCount ?? 0;
    this.$_buffEndTime = levels.get(level)?.$_buffEndTime ?? 0;
    this.raiseChange(GuildCopyEvent.$_MY_INFO_CHANGE);
  }
  f_updateMyInfo(count: number, bought: number, claimed: readonly number[], restoredAt: number): void {
    this.$_challengeCount = count;
    this.$_challengeBuyCount = bought;
    this.$_rewardEd = claimed;
    this.$_atkCountBackTime = restoredAt;
    this.raiseChange(GuildCopyEvent.$_MONSTER_INFO_UPDATE);
  }
  /** Updates the rewards that can be claimed, and raises events. */
  private raiseChange(event: string): void {
    this.$_canReward = table().f_getSortData.filter((id) => this.isPassed(id) && !this.$_rewardEd.includes(id));
    this.updateReds();
    this.raise(event);
    this.raise(GuildCopyEvent.$_FLUSH_HOME_DOWN_SHOW);
  }
  /**
   * True if the guild has defeated the boss of the level. After the last boss, `$_nowLv` does not increase. Instead,
   * the data of the last level contains the id of the player who defeated him.
   */
  private isPassed(id: number): boolean {
    return id < this.$_nowLv || (id === this.$_nowLv && id === table().f_lastId && !!this.f_getLvData(id)?.$_playerId);
  }
  f_updateHurt(damage: number, level = this.$_nowLv): void {
    this.$_lastFightHurt = damage;
    this.$_foughtLv = level;
  }
  f_updateHpShowId(level: number): void {
    this.$_homeHpId = level;
    this.raise(GuildCopyEvent.$_FLUSH_HOME_DOWN_SHOW);
  }

  // Present state

  get f_nowLv(): number {
    return this.$_nowLv;
  }
  get f_nowCount(): number {
    return this.$_challengeCount;
  }
  f_getLvData(level: number): GuildCopyLevelInfo | null {
    return this.$_bossData.get(level) ?? null;
  }
  f_getMonsterState(level: number): number {
    if (this.isPassed(level)) return $_MONSTER_STATE_DIE;
    return level === this.$_nowLv ? $_MONSTER_STATE_FIGHTING : $_MONSTER_STATE_LOCK;
  }
  /** Present bonus to the attack, HP and defence of all members' heroes, per 10,000. */
  get f_buff(): number {
    return this.$_buffEndTime > serverSeconds() ? this.$_buffCount * (table().$_buffCVO.$_atkPercent ?? 0) : 0;
  }
  f_canQuickFight(level: number): boolean {
    return level === this.$_nowLv && this.$_lastFightHurt > 0;
  }
  f_canGetPassReward(level: number): boolean {
    return this.$_canReward.includes(level);
  }
  get f_getPassRewardId(): number {
    return this.$_canReward[0] ?? 0;
  }
  get f_needHomeShowHp(): boolean {
    return !!this.$_nowLv && this.$_homeHpId === this.$_nowLv;
  }
  get f_needHomeShowReward(): boolean {
    return this.$_canReward.length > 0;
  }
  override get reds(): Reds {
    // There is no boss to attack after the last one.
    const canAttack = () => this.$_challengeCount > 0 && !this.isPassed(this.$_nowLv);
    return {
      [RedId.GUILD_DUNGEON]: () => canAttack() || this.f_needHomeShowReward,
      [RedId.GUILD_DUNGEON_TIP]: canAttack,
    };
  }

  // Actions of the player

  /** Opens the screen with a level selected. 0 selects the present one. */
  f_openView(level = 0, openType: ViewOpenType = ViewOpenType_T.$_NONE): void {
    openAs(openType, ViewId.GUILD_COPY, level);
  }

  /** Starts an action of the player, or tells him why it is not possible. `kind` is one of `GCopyConst.$_TIP_…`. */
  f_showTip(kind: number, level = this.$_nowLv): void {
    const refusal = this.refusalOf(kind, level);
    if (refusal) FloatMsg.f_show(word(refusal));
    else this.start(kind, level);
  }
  /** Returns the key of the text that tells why an action is not possible, or undefined if it is. */
  private refusalOf(kind: number, level: number): string | undefined {
    const { $_limitBuyCount, $_limitHaveCount } = table().$_atkCountCVO;
    const isQuick = kind === GCopyConst.$_TIP_BATTLE_QUICK;
    switch (kind) {
      case GCopyConst.$_TIP_BATTLE_ENTER:
      case GCopyConst.$_TIP_BATTLE_QUICK:
        if (this.f_getMonsterState(level) === $_MONSTER_STATE_DIE) return 'guildIV79';
        if (this.f_getMonsterState(level) === $_MONSTER_STATE_LOCK) return 'guildIV78';
        if (this.$_challengeCount <= 0) return isQuick ? 'guildIV86' : 'guildIV77';
        return isQuick && !this.f_canQuickFight(level) ? 'guildIV80' : undefined;
      case GCopyConst.$_TIP_BUY_BUFF:
        return this.isBuffFull ? 'guildIV81' : undefined;
      case GCopyConst.$_TIP_BUY_BATTLE_COUNT:
        if (this.isPassed(this.$_nowLv)) return 'guildIV79';
        if (this.$_challengeBuyCount === $_limitBuyCount) return 'guildIV82';
        return this.$_challengeCount === $_limitHaveCount ? 'guildIV83' : undefined;
      case GCopyConst.$_TIP_GET_REWARD:
        if (this.$_rewardEd.includes(level)) return 'guildIV88';
        return this.f_canGetPassReward(level) ? undefined : 'guildIV87';
      default:
        return undefined;
    }
  }
  private get isBuffFull(): boolean {
    return this.$_buffCount === table().$_buffCVO.$_limitCount && this.$_buffEndTime > serverSeconds();
  }
  private start(kind: number, level: number): void {
    const { $_costGain } = table().$_atkCountCVO;
    switch (kind) {
      case GCopyConst.$_TIP_BATTLE_END:
        open(ViewId.GUILD_COPY_BATTLE_END_TIP, 0);
        break;
      case GCopyConst.$_TIP_BATTLE_ENTER:
        open(ViewId.DI_LAO_SURE, GCopyConst.$_SURE_TEAM_TIP);
        break;
      case GCopyConst.$_TIP_BATTLE_QUICK: {
        const damage = HtmlUtil_T.f_addColorTag(`${this.$_lastFightHurt}`, GameColor.$_GREEN3);
        askModal(word('guildIV73', damage), () => this.f_playCombat(false, [level, $_CHALLENGE_QUICK_FIGHT]));
        break;
      }
      case GCopyConst.$_TIP_BUY_BUFF:
        open(ViewId.GUILD_COPY_BATTLE_END_TIP, 1);
        break;
      case GCopyConst.$_TIP_BUY_BATTLE_COUNT:
        askModal(word('guildIV74', $_costGain?.num ?? 0, $_costGain?.f_colorName ?? ''), () => this.f_buyCount());
        break;
      case GCopyConst.$_TIP_GET_REWARD:
        this.f_getReward(level);
        break;
      case GCopyConst.$_TIP_SHOW_HELP:
        explain(word('guildIV76'));
    }
  }

  f_buyCount(): void {
    if (canPay(table().$_atkCountCVO.$_costGain)) controls.$_guild.f_reqGCopyBuyAtkCount(1);
  }
  f_buyBuff(): void {
    if (!canPay(table().$_buffCVO.$_costGain)) return;
    if (this.isBuffFull) {
      FloatMsg.f_show(word('guildIV81'));
      return;
    }
    // Buy before the animation plays, so that closing the screen does not cancel the purchase.
    controls.$_guild.f_reqGCopyBuyAtkBuff();
    this.raise(GuildCopyEvent.$_BUY_BUFF_ANIM);
    Manager_T.$_view.f_hide(ViewId.GUILD_COPY_BATTLE_END_TIP);
  }
  /** Claims the reward of a level. */
  f_getReward(level: number): void {
    controls.$_guild.f_reqGCopyReward(level);
  }
  f_playCombat(_isAsked: boolean, [level, kind]: readonly [level: number, kind: number]): void {
    controls.$_guild.f_reqGCopyAtk(level, kind);
  }
  f_gotoBattle(fight: VivoCombatInfo): void {
    this.$_combatInfo = fight;
    bosses.enter(fight);
  }
}

/** Asks a question that stays open if the player taps beside it. */
function askModal(question: string, yes: () => void): void {
  const { YES, NO } = AlertPanel;
  AlertPanel.f_show(question, null, () => yes(), null, YES | NO, AlignType_T.$_MIDDLE, false);
}
/** True if the player has enough for the cost. Otherwise tells him what he lacks. */
const canPay = (cost?: GainLossVO) => !cost || cost.f_isEnough(true);
