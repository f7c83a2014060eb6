import { bosses } from '../../battle/flow/bosses';
import { VivoCombatInfo } from '../../battle/flow/VivoCombatInfo';
import { VipConst } from '../../charge/vip/VipConst';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { CountDownVO } from '../../core/net/CountDownVO';
import { ScheduledRefresh } from '../../core/net/ScheduledRefresh';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { RedId } from '../../home/red/RedId';
import { FyywEvent } from '../sealmap/FfywConst';
import { type VivoBossData, type VivoPassData, VivoPassInfo, type VivoRankInfo } from './records';
import { VivoConst, VivoEvent, VivoPurchase, WorldBossConstant } from './VivoConst';

const { $_TYPE_NORMAL, $_TYPE_VIP } = VivoConst;
const TYPES = [$_TYPE_NORMAL, $_TYPE_VIP];

const table = () => GameManager.cvo.f_getVivo();

/** State of the world bosses, which all players of a server fight together. */
export class VivoModel extends BaseModel_T {
  declare $_passInfos: KeysObject<number, VivoPassInfo>;
  /** Ids of the tasks whose rewards the player has claimed. */
  declare $_taskGainIds: readonly number[];
  /** Number of free fights against normal bosses that the player has used today. */
  declare $_combatCnt: number;
  /** Number of rewards for VIP bosses that the player has claimed today. */
  declare $_combatVipCnt: number;
  /** Number of unused additional fights from items and purchases. */
  declare $_itemAddCnt: number;
  /** Number of unused additional fights that the player has received over time. */
  declare $_timeAddCnt: number;
  /** Time at which `$_timeAddCnt` next increases, in server seconds. */
  declare $_timeAddTs: number;
  // Number of purchases today: tickets for VIP bosses, and fights against normal ones
  declare $_itemBuyCnt: number;
  declare $_normalBuyCnt: number;
  /** Boss that the player is watching. */
  declare $_curVivoId: number;
  /** Normal boss that the player has begun to fight; 0 if there is none. */
  declare $_combatId: number;
  /** VIP boss that the player has begun to fight. If it is 0, the next fight against a VIP boss costs a ticket. */
  declare $_combatVipId: number;
  // From the latest ranking: points, rank and damage of the player, and points of his guild
  declare $_roleScore: number;
  declare $_roleRank: number;
  declare $_roleDmg: number;
  declare $_guildScore: number;
  /** Time from which the player can fight a boss again, in server seconds. 0 if he need not wait. */
  declare $_atkBossTs: number;
  /** Time until the player can attack another player again. */
  declare $_atkRoleCd: CountDownVO;
  /** The player wants to be reminded of the bosses. No screen shows this setting. */
  declare $_isTips: boolean;
  /** Last selected tab. */
  declare $_tabType: number;
  /** Whether players can fight the bosses at this time of day. */
  declare $_timeCombat: boolean;
  /** Last fight that the server has started against a boss of any mode. */
  declare $_combatInfo: VivoCombatInfo;
  /** `$_timeCombat` has been set since the login. */
  declare private isTimeKnown: boolean;
  /** Requests the state of the bosses when it is time for a defeated boss to return. */
  declare private returnRefresh: ScheduledRefresh;

  override f_init(): void {
    this.$_passInfos = new KeysObject();
    this.$_taskGainIds = [];
    this.$_combatCnt = 0;
    this.$_combatVipCnt = 0;
    this.$_itemAddCnt = 0;
    this.$_timeAddCnt = 0;
    this.$_timeAddTs = 0;
    this.$_itemBuyCnt = 0;
    this.$_normalBuyCnt = 0;
    this.$_curVivoId = 0;
    this.$_combatId = 0;
    this.$_combatVipId = 0;
    this.$_roleScore = 0;
    this.$_roleRank = 0;
    this.$_roleDmg = 0;
    this.$_guildScore = 0;
    this.$_atkBossTs = 0;
    this.$_isTips = true;
    this.$_tabType = $_TYPE_NORMAL;
    this.$_timeCombat = false;
    this.$_combatInfo = new VivoCombatInfo();
    this.isTimeKnown = false;
    this.returnRefresh = new ScheduledRefresh(() => controls.$_vivo.f_openPanel(true));
    this.$_atkRoleCd?.f_pool();
    this.$_atkRoleCd = CountDownVO.f_create();
    Manager_T.$_render.f_add(this.f_timerRender, this, 1000);
    this.redsDependOn(models.f_getFyyw(), [FyywEvent.$_FRESH_BEIQIANG]);
  }
  override f_afterLogin(first: boolean): void {
    if (first) this.followHighestBosses();
  }

  f_getPassInfo(id: number): VivoPassInfo {
    let info = this.$_passInfos.f_get(id);
    if (!info) {
      info = new VivoPassInfo(id);
      this.$_passInfos.f_put(id, info);
    }
    return info;
  }
  /** Returns the bosses of a type in the order of the table. */
  f_getBosses(type: number): VivoPassInfo[] {
    return table()
      .f_getTypeIds(type)
      .map((id) => this.f_getPassInfo(id));
  }

  // Remaining fights

  /** Number of free fights against normal bosses each day. */
  get f_freeCnt(): number {
    return table().f_getNumber(WorldBossConstant.FREE_FIGHTS);
  }
  get f_totalCnt(): number {
    return this.f_freeCnt + table().f_getNumber(WorldBossConstant.MAX_TIMED_FIGHTS);
  }
  /** Number of fights against normal bosses that the player still has. */
  get f_leftCnt(): number {
    return this.f_freeCnt + this.$_timeAddCnt + this.$_itemAddCnt - this.$_combatCnt;
  }
  /** Number of rewards for VIP bosses that the player can claim each day. */
  get f_totalVipCnt(): number {
    return models.f_getVip().f_getPrivilegeTimes(VipConst.$_VIVO_CNT) ?? 0;
  }
  /** Number of rewards for VIP bosses that the player can still claim today. */
  get f_leftVipCnt(): number {
    return this.f_totalVipCnt - this.$_combatVipCnt;
  }
  /** Seconds until the player can fight a boss again. */
  get f_atkBossCd(): number {
    return this.$_atkBossTs ? Math.max(0, this.$_atkBossTs - serverSeconds()) : 0;
  }

  // Opening hours

  f_isInTime(): boolean {
    const [opens, closes] = [WorldBossConstant.OPENING_HOUR, WorldBossConstant.CLOSING_HOUR].map((label) =>
      table().f_getNumber(label),
    );
    const { f_hour: hour } = serverClock();
    if (!opens && !closes) return true;
    return closes > opens ? opens <= hour && hour < closes : hour >= opens || hour < closes;
  }
  /** Returns whether players can fight the bosses now. If not, tells the player the opening hours. */
  f_checkTime(): boolean {
    const isOpen = this.f_isInTime();
    const hour = (label: number) => table().f_getNumber(label);
    if (!isOpen)
      FloatMsg.f_show(word('vivoIV115', hour(WorldBossConstant.OPENING_HOUR), hour(WorldBossConstant.CLOSING_HOUR)));
    return isOpen;
  }
  f_timerRender(): void {
    // The tables and the clock are not ready before the login.
    if (!models.$_role || !models.f_getLogin().$_isLogin) return;
    const isOpen = this.f_isInTime();
    if (isOpen !== this.$_timeCombat || !this.isTimeKnown) {
      this.$_timeCombat = isOpen;
      this.isTimeKnown = true;
      this.raise(VivoEvent.$_TIME_OPEN_CHANGE);
      this.updateReds();
    }
    const returnTimes = this.$_passInfos.f_values.map(({ hp, $_rebornTs }) => (hp ? 0 : $_rebornTs));
    this.returnRefresh.checkDue(Math.max(0, ...returnTimes.filter((time) => time <= serverSeconds())));
  }

  /** Begins a fight against a boss of any mode whose HP the server keeps. */
  f_playCombat(fight: VivoCombatInfo): void {
    const line = `-------- vivo_combat sceneType:${bosses.modeOf(fight.$_type)}, isWin:${fight.$_isWin}`;
    if (GameManager.$_config.f_isTrace) Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
    this.$_combatInfo = fight;
    bosses.enter(fight);
  }

  // Followed bosses

  /** Selects the strongest unlocked bosses of each type as those that the player follows. */
  private followHighestBosses(): void {
    const maxFollowed = table().f_getNumber(WorldBossConstant.MAX_FOLLOWED);
    for (const type of TYPES) {
      let count = 0;
      for (const boss of this.f_getBosses(type).toReversed()) {
        boss.$_isGuanzhu = boss.f_isUnlocked && count < maxFollowed;
        if (boss.f_isUnlocked) count++;
      }
    }
  }
  /** Follows a boss, or stops following it. */
  f_updateGuanzhu(id: number): void {
    const boss = this.f_getPassInfo(id);
    const maxFollowed = table().f_getNumber(WorldBossConstant.MAX_FOLLOWED);
    const followed = this.f_getBosses(boss.cvo?.$_type ?? 0).filter(({ $_isGuanzhu }) => $_isGuanzhu).length;
    if (!boss.$_isGuanzhu && followed >= maxFollowed) {
      FloatMsg.f_show(word('vivoIV114', maxFollowed));
      return;
    }
    boss.$_isGuanzhu = !boss.$_isGuanzhu;
    this.updateReds();
    this.raise(VivoEvent.$_UPD_PASS, [id]);
  }

  // Red dots

  f_invalidRed(): void {
    this.updateReds();
  }
  private get isVipOpen(): boolean {
    return OpenCVO.f_isOpenOne(table().f_getNumber(WorldBossConstant.VIP_RULE));
  }
  /** Returns whether the player has a fight left against a boss of this type. */
  f_isCombatRed(type: number): boolean {
    if (!this.f_isInTime()) return false;
    if (type !== $_TYPE_VIP) return this.f_leftCnt > 0;
    if (!this.isVipOpen || this.f_leftVipCnt <= 0) return false;
    return this.$_combatVipId > 0 || !!table().f_getLoss(WorldBossConstant.VIP_COST)?.f_isEnough();
  }
  /** Returns whether a followed boss of this type is alive. */
  f_isGuanzhuRed(type: number): boolean {
    if (type === $_TYPE_VIP && !this.isVipOpen) return false;
    return this.f_getBosses(type).some((boss) => boss.$_isGuanzhu && boss.f_isAlive && boss.f_isUnlocked);
  }
  /** Returns whether the player can claim a reward for a boss of this type. */
  f_isBossGainRed(type: number): boolean {
    if (type === $_TYPE_VIP && !this.isVipOpen) return false;
    return this.f_getBosses(type).some((boss) => boss.f_hasGain);
  }
  override get reds(): Reds {
    const hasGain = () => TYPES.some((type) => this.f_isBossGainRed(type));
    const canFight = () => TYPES.some((type) => this.f_isCombatRed(type) && this.f_isGuanzhuRed(type));
    return { [RedId.WORLD_BOSS]: () => hasGain() || canFight(), [RedId.WORLD_BOSS_TIP]: hasGain };
  }

  /** Returns whether the player has claimed the reward of a task. */
  f_isTaskGain(task: number): boolean {
    return this.$_taskGainIds.includes(task);
  }

  // Updates from the server

  private changed(event: string, ...args: unknown[]): void {
    this.updateReds();
    this.raise(event, ...args);
  }
  private setPass({ id, $_isPass, $_totalCnt, $_killGain }: VivoPassData): void {
    Object.assign(this.f_getPassInfo(id), { $_isPass, $_totalCnt, $_killGain });
  }
  f_postRoleInfo(bosses: readonly VivoPassData[], tasks: readonly number[]): void {
    for (const boss of bosses) this.setPass(boss);
    this.$_taskGainIds = tasks;
    this.changed(VivoEvent.$_UPD_ROLE_INFOS);
  }
  f_postPass(boss: VivoPassData): void {
    this.setPass(boss);
    this.changed(VivoEvent.$_UPD_PASS, boss.id);
  }
  f_postCounts(counts: Pick<this, '$_combatCnt' | '$_combatVipCnt' | '$_itemAddCnt'>): void {
    Object.assign(this, counts);
    this.changed(VivoEvent.$_UPD_COUNT);
  }
  f_postTimedFights(count: number, next: number): void {
    this.$_timeAddCnt = count;
    this.$_timeAddTs = next;
    this.changed(VivoEvent.$_TIME_CNT);
  }
  f_postPurchases(type: number, count: number): void {
    if (type === VivoPurchase.TICKET) this.$_itemBuyCnt = count;
    else this.$_normalBuyCnt = count;
    this.raise(type === VivoPurchase.TICKET ? VivoEvent.$_VIP_ITEM_BUY : VivoEvent.$_NORMAL_BUY);
  }
  f_postBosses(bosses: readonly VivoBossData[]): void {
    for (const { id, $_killers, ...state } of bosses) {
      const boss = this.f_getPassInfo(id);
      const { $_rebornTs, hp, $_hpMax, $_fight, $_gainRids } = state;
      Object.assign(boss, { $_rebornTs, hp, $_hpMax, $_fight, $_gainRids });
      const killer = $_killers.at(-1);
      if (killer) Object.assign(boss.$_killer, killer);
    }
    this.changed(VivoEvent.$_VIVO_INFO_list);
  }
  f_postEnter(id: number): void {
    this.$_curVivoId = id;
    this.raise(VivoEvent.$_ENTER);
  }
  f_postCombat(normal: number, vip: number): void {
    this.$_combatId = normal;
    this.$_combatVipId = vip;
    this.changed(VivoEvent.$_COMBAT_VIVO_ID);
  }
  f_postBossWaitingTime(seconds: number): void {
    this.$_atkBossTs = seconds > 0 ? serverSeconds() + seconds : 0;
    this.raise(VivoEvent.$_UPD_ATK_BOSS_CD);
  }
  f_postPlayerWaitingTime(seconds: number): void {
    this.$_atkRoleCd.f_updateCdSec(seconds);
    this.raise(VivoEvent.$_UPD_ATK_ROLE_CD);
  }
  f_postDamage(id: number, list: readonly VivoRankInfo[]): void {
    this.f_getPassInfo(id).$_dmgList = list;
    const own = list.find(({ rid }) => rid === models.$_role?.id);
    this.$_roleScore = own?.$_score ?? 0;
    this.$_roleRank = own?.$_rank ?? 0;
    this.$_roleDmg = own?.dmg ?? 0;
    const guild = models.f_getGuild().id;
    // Players without a guild all have the guild id 0. Do not add up their points.
    const mates = guild ? list.filter(({ $_guildId }) => $_guildId === guild) : [];
    this.$_guildScore = mates.reduce((sum, { $_score }) => sum + $_score, 0);
    this.raise(VivoEvent.$_DMG_LIST);
  }
  f_postScore(own: number, guild: number): void {
    this.$_roleScore = own;
    this.$_guildScore = guild;
    this.raise(VivoEvent.$_UPD_SCORE);
  }
  f_postCheer(id: number, count: number): void {
    this.f_getPassInfo(id).$_guwuCnt = count;
    this.raise(VivoEvent.$_UPD_GUWU);
  }
  f_postTips(isOn: boolean): void {
    this.$_isTips = isOn;
    this.raise(VivoEvent.$_UPD_TIPS);
  }
  f_postBossGain(id: number): void {
    const boss = this.f_getPassInfo(id);
    boss.$_gainRids = new Map(boss.$_gainRids).set(models.$_role?.id ?? 0, 1);
    this.changed(VivoEvent.$_BOSS_GAIN);
  }
  f_postTaskGain(task: number): void {
    this.$_taskGainIds = [...this.$_taskGainIds, task];
    this.changed(VivoEvent.$_TASK_GAIN);
  }
}
