import type { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import type { Answer } from '../../core/net/message';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { isConfirmationOff, setConfirmationOff } from '../../core/ui/spend';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { RedId } from '../../home/red/RedId';
import { ArenaCombatInfo, ArenaCombatRole } from '../../pvp/arena/ArenaCombatInfo';
import { GuildEvent } from '../core/GuildConst';
import type { Spot } from './curves';
import { GMingConst, GMingEvent, GMingLabel } from './GMingConst';
import type { GMingCMD } from './messages';
import { note } from './note';
import type { GMingDoubleInfo, GMingFight, GMingInfo } from './records';
import { overlap, rewardFor } from './reward';
import type { GMingCVO } from './tables';

/** Number of this kind of fight in messages. */
export const FIGHT = 12;
const { YES, NO, $_CHECK } = AlertPanel;
const table = () => GameManager.cvo.f_getGMing();
const label = (id: number) => table().f_number(id);

/**
 * Asks for confirmation with a check box. If the player ticks it, the same purchase needs no confirmation until midnight.
 */
const askToBuy = (text: string, buy: (isCheck: boolean) => void) =>
  AlertPanel.f_show(text, null, buy, null, YES | NO | $_CHECK, AlignType_T.$_MIDDLE, false);

/** Present count of something that is restored over time: one per period, up to `most`. */
function restoredCount(count: number, since: number, period: number, most: number): number {
  return count >= most ? count : Math.min(most, count + Math.max(0, Math.floor((serverSeconds() - since) / period)));
}

/** State of the mines: positions of all players, and what the player can still do. */
export class GMingModel extends BaseModel_T {
  // Values of the last message from the server. The getters below add what has been restored since
  declare $_moveCount: number;
  declare $_moveUpdateTime: number;
  declare $_atkCount: number;
  declare $_atkUpdateTime: number;
  // Purchases of today
  declare $_buyMoveTimes: number;
  declare $_buyAtkTimes: number;
  declare $_buyHpTimes: number;

  declare $_playerData: Map<number, GMingInfo>;
  /** Role ids by point and pit. Players at a point without a pit share pit 0, which contains only the last of them. */
  declare $_pointMap: Map<number, Map<number, number>>;
  declare $_myPoint: number;
  declare $_selectPointId: number;
  declare $_selectPitId: number;
  /** Periods with a higher reward, by point. */
  declare $_doubleData: Map<number, GMingDoubleInfo>;

  /** Points of the way that the player is about to walk, starting with the present one. */
  declare $_movePath: readonly number[];
  declare $_moveCost: number;

  declare $_recordData: GMingFight[];
  /** Number of records before the player's last fight. */
  declare private earlierRecords: number;
  /** Role id of the last opponent, and the HP of both before the fight. */
  declare f_enemyId: number;
  declare $_lastSelfHp: number;
  declare $_lastEnmyHp: number;
  declare $_backFromBattle: boolean;

  /** True if the server has sent the player's counts. */
  declare private isTold: boolean;
  /** Numbers of attacks and moves that the screens have shown last. */
  declare private counts: string;
  /** Guild for which the player's data was requested. */
  declare private guild: number;

  // Red dots
  declare $_loginRed: boolean;
  declare $_rewardRed: boolean;
  declare $_atkRed: boolean;

  // Only for the editor of the ways on the map: the first curve, and the milliseconds per curve
  declare bezierInit: readonly Spot[];
  declare speed: number;
  /** Length of the present curve that the figure has walked. */
  declare lengthT: number;

  override f_init(): void {
    this.$_moveCount = 0;
    this.$_moveUpdateTime = 0;
    this.$_atkCount = 0;
    this.$_atkUpdateTime = 0;
    this.$_buyMoveTimes = 0;
    this.$_buyAtkTimes = 0;
    this.$_buyHpTimes = 0;
    this.$_playerData = new Map();
    this.$_pointMap = new Map();
    this.$_doubleData = new Map();
    this.$_myPoint = 0;
    this.$_selectPointId = 0;
    this.$_selectPitId = 0;
    this.$_movePath = [];
    this.$_moveCost = 0;
    this.$_recordData = [];
    this.earlierRecords = 0;
    this.f_enemyId = 0;
    this.$_lastSelfHp = 0;
    this.$_lastEnmyHp = 0;
    this.$_backFromBattle = false;
    this.isTold = false;
    this.counts = '';
    this.guild = 0;
    this.$_loginRed = true;
    this.$_rewardRed = false;
    this.$_atkRed = false;
    this.lengthT = 0;
    this.speed = 2000;
    this.bezierInit = [0, 50, 100, 150].map((x) => ({ x: 200 + x, y: 1200 }));
    Manager_T.$_render.f_add(this.f_renderReward, this, 1000);
    const guild = models.f_getGuild();
    for (const event of [GuildEvent.$_GUILD_INFO, GuildEvent.$_DEPART]) {
      EventFunManager.f_addFun(guild, event, this.f_onGuild, this);
    }
  }
  private f_onGuild(): void {
    if (this.guild === models.f_getGuild().id) return;
    this.f_afterLogin();
    if (this.guild && models.f_getLogin().$_isLogin) this.f_ask();
    this.f_checkRed();
  }
  override f_afterLogin(): void {
    this.guild = models.f_getGuild().id;
  }
  /** Requests the player's data for the red dot, because the server does not send it by itself. */
  override f_ask(): void {
    if (this.f_isOpen(false)) controls.$_gMing.f_getMyData();
  }

  /** Returns true if the player has unlocked the mines. With `tell`, says why not. */
  f_isOpen(tell: boolean): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_GMING, tell);
  }

  // Data from the server

  f_cmdMyData(values: Answer<GMingCMD>): void {
    Object.assign(this, values);
    this.isTold = true;
    note(`我的信息  ${Object.entries(values).join('  ')}`);
    this.f_checkRed();
    this.raise(GMingEvent.$_MY_DATA);
  }
  f_cmdMyPoint(point: number): void {
    this.$_myPoint = point;
  }
  /** Stores the players on the map. With `merge`, adds them to the known ones. */
  f_cmdInitData(players: readonly GMingInfo[], merge = false): void {
    if (!merge) {
      this.$_playerData = new Map();
      this.$_pointMap = new Map();
    }
    for (const player of players) this.place(player);
    note(merge ? '玩家信息池更新' : '玩家信息池初始', this.$_playerData.size);
    this.f_checkRed();
    this.raise(GMingEvent.$_CHANGE_DATA);
  }
  f_cmdUpdateData(player: GMingInfo): void {
    const before = this.$_playerData.get(player.$_playerId);
    const pits = before && this.$_pointMap.get(before.$_point);
    // Another player may have taken the pit in the meantime.
    if (before && pits?.get(before.$_pit) === before.$_playerId) pits.delete(before.$_pit);
    this.place(player);
    note('玩家信息池更新');
    this.f_checkRed();
    this.raise(GMingEvent.$_CHANGE_DATA, before?.$_point, player.$_point);
  }
  private place(player: GMingInfo): void {
    this.$_playerData.set(player.$_playerId, player);
    const pits = this.$_pointMap.get(player.$_point) ?? new Map<number, number>();
    this.$_pointMap.set(player.$_point, pits.set(player.$_pit, player.$_playerId));
  }
  /** If a point has several entries, the last one is used. */
  f_cmdState(doubles: readonly GMingDoubleInfo[]): void {
    const known = doubles.filter(({ $_doublePoint }) => table().f_getCVO($_doublePoint));
    this.$_doubleData = new Map(known.map((one) => [one.$_doublePoint, one]));
    this.raise(GMingEvent.$_DOUBLE_CHANGE);
  }
  f_cmdRecord(fight: GMingFight): void {
    const key = ([attacker, defender]: GMingFight) =>
      [attacker.$_battleTime, attacker.$_playerId, defender.$_playerId].join();
    if (this.$_recordData.some((one) => key(one) === key(fight))) return;
    this.$_recordData.push(fight);
    this.raise(GMingEvent.$_RECORD_CHANGE);
  }

  // Positions

  get f_myInfo(): GMingInfo | undefined {
    return this.$_playerData.get(models.$_role?.id ?? 0);
  }
  private at(point: number): GMingInfo[] {
    return [...(this.$_pointMap.get(point)?.values() ?? [])].flatMap((id) => this.$_playerData.get(id) ?? []);
  }
  f_getPointInfo(point: number, pit: number): GMingInfo | undefined {
    return this.$_playerData.get(this.$_pointMap.get(point)?.get(pit) ?? 0);
  }
  f_getPointOneInfo(point: number): GMingInfo | undefined {
    const all = this.at(point);
    return all.find(({ $_pit }) => $_pit) ?? all[0];
  }
  /** Number of occupied pits at a point. */
  f_getPointHoldNum(point: number): number {
    const pits = this.$_pointMap.get(point);
    return pits ? pits.size - (pits.has(0) ? 1 : 0) : 0;
  }
  /** Returns true if all players at a point belong to the same guild. With `own`, it must be the player's guild. */
  f_isThePointSingle(point: number, own = false): boolean {
    const [first, ...others] = this.at(point);
    const isOf = (guild: number, server: number) => (one: GMingInfo) =>
      one.$_guildId === guild && one.$_serverId === server;
    if (!first || !others.every(isOf(first.$_guildId, first.$_serverId))) return false;
    return !own || isOf(models.f_getGuild().id, models.$_role?.$_serverID ?? 0)(first);
  }

  // What the player has left

  get f_moveCount(): number {
    const { $_moveCount, $_moveUpdateTime } = this;
    return restoredCount($_moveCount, $_moveUpdateTime, label(GMingLabel.MOVE_PERIOD), label(GMingLabel.MAX_MOVES));
  }
  get f_atkCount(): number {
    const { $_atkCount, $_atkUpdateTime } = this;
    return restoredCount($_atkCount, $_atkUpdateTime, label(GMingLabel.ATTACK_PERIOD), label(GMingLabel.MAX_ATTACKS));
  }
  /** HP is only restored at the base. */
  get f_hpCount(): number {
    const own = this.f_myInfo;
    if (!own || own.$_point) return own?.hp ?? 0;
    return restoredCount(own.hp, own.$_hpStartTime, label(GMingLabel.HP_PERIOD), label(GMingLabel.MAX_HP));
  }

  /** Reward for the player's work in the pit so far. */
  get f_nowRewardNum(): number {
    const own = this.f_myInfo;
    if (!own?.$_pit || !own.cvo) return 0;
    const isAlone = this.f_isThePointSingle(own.$_point);
    return rewardFor(own.cvo.f_yield, {
      seconds: serverSeconds() - own.$_rewardStartTime,
      doubled: this.f_getDoubleTime(own.$_point, own.$_rewardStartTime),
      rate: this.$_doubleData.get(own.$_point)?.$_doubleRate,
      bonus: isAlone ? label(GMingLabel.GUILD_BONUS) : own.$_isHold ? label(GMingLabel.HOLDER_BONUS) : 0,
      cut: table().f_getPersonRate(this.f_getPointHoldNum(own.$_point)),
    });
  }
  /** Number of seconds since `since` in which the point had a higher reward. */
  f_getDoubleTime(point: number, since: number): number {
    const double = this.$_doubleData.get(point);
    return double ? overlap(since, serverSeconds(), double.$_doubleStartTime, double.$_doubleEndTime) : 0;
  }
  private get isFull(): boolean {
    const own = this.f_myInfo;
    if (!own?.$_pit || !own.cvo) return false;
    return own.cvo.f_getRewardByTime((serverSeconds() - own.$_rewardStartTime) / 60) >= own.cvo.f_getMaxReward();
  }

  f_renderReward(): void {
    if (!this.isTold) return;
    if (this.$_rewardRed !== this.isFull || this.$_atkRed !== this.f_atkCount > 0) this.f_checkRed();
    const counts = `${this.f_atkCount},${this.f_moveCount}`;
    if (counts === this.counts) return;
    this.counts = counts;
    this.raise(GMingEvent.$_MY_DATA);
  }
  f_checkRed(): void {
    this.$_rewardRed = this.isFull;
    this.$_atkRed = this.isTold && this.f_atkCount > 0;
    this.f_invalidate(1);
  }
  override get reds(): Reds {
    const isMember = !!models.f_getGuild().id;
    return {
      [RedId.GUILD_MINES]: () =>
        isMember && this.f_isOpen(false) && (this.$_loginRed || this.$_rewardRed || this.$_atkRed),
    };
  }

  // Moving

  /** Requests the way to a point. */
  f_goTo(point: number): void {
    this.$_selectPointId = point;
    controls.$_gMing.f_getPath(this.$_myPoint, point);
  }
  /** Ignores a response for a point that is no longer selected. */
  f_cmdPath(result: number, path: readonly number[]): void {
    if (result || path.length < 2 || path.at(-1) !== this.$_selectPointId) return;
    this.$_movePath = path;
    this.$_moveCost = (path.length - 1) * label(GMingLabel.MOVE_COST);
    this.raise(GMingEvent.$_MOVE_COST);
  }
  /** Starts a move. If moves are missing, offers to buy them first. */
  f_moveAlert(point: number): void {
    const missing = this.$_moveCost - this.f_moveCount;
    if (missing <= 0) {
      controls.$_gMing.f_moveTo(point);
      return;
    }
    const price = this.f_price(GMingConst.$_TYPE_MOVE, missing);
    const buy = (isCheck: boolean) => this.f_moveBuy(isCheck, missing, price, point);
    if (this.$_buyMoveCheck) buy(true);
    else askToBuy(word('gMingIV25', this.$_moveCost, f_priceText(price)), buy);
  }
  /** True if missing moves are bought without confirmation today. */
  get $_buyMoveCheck(): boolean {
    return isConfirmationOff('miningMoves');
  }
  set $_buyMoveCheck(isChecked: boolean) {
    setConfirmationOff('miningMoves', isChecked);
  }
  private f_moveBuy(isCheck: boolean, missing: number, price: GainLossVO | undefined, point: number): void {
    this.$_buyMoveCheck = isCheck;
    if (!price?.f_isEnough(true, true)) return;
    controls.$_gMing.f_buy(GMingConst.$_TYPE_MOVE, missing);
    controls.$_gMing.f_moveTo(point);
  }
  f_cmdMoveBack(point: number): void {
    this.$_myPoint = point;
    controls.$_gMing.f_getMyData();
  }
  /** The server has refused the move, so the figure returns to its point. */
  f_stay(): void {
    this.raise(GMingEvent.$_CHANGE_DATA);
  }
  f_cmdPitBack(point: number): void {
    FloatMsg.f_show(word('miningBegins', table().f_getCVO(point)?.$_name));
  }

  /** The response does not contain the new count. */
  f_cmdBuyBack(): void {
    controls.$_gMing.f_getMyData();
  }
  /** Price of a number of units. */
  f_price(type: number, count: number): GainLossVO | undefined {
    const { $_TYPE_MOVE, $_TYPE_ATK } = GMingConst;
    const bought =
      type === $_TYPE_MOVE ? this.$_buyMoveTimes : type === $_TYPE_ATK ? this.$_buyAtkTimes : this.$_buyHpTimes;
    const price = table().f_getBuyCost(type, bought)?.f_clone();
    if (price) price.num *= count;
    return price;
  }

  // Fights

  /** Attacks an opponent. If no attack is left, offers to buy one first. */
  f_attack(enemy: GMingInfo): void {
    if (this.f_atkCount >= 1) {
      this.f_gotoBattle(enemy);
      return;
    }
    const price = this.f_price(GMingConst.$_TYPE_ATK, 1);
    const buy = (isCheck: boolean) => this.f_atkBuy(isCheck, price, enemy);
    if (this.$_buyAtkCheck) buy(true);
    else askToBuy(word('gMingIV24', 1, f_priceText(price)), buy);
  }
  /** True if missing attacks are bought without confirmation today. */
  get $_buyAtkCheck(): boolean {
    return isConfirmationOff('miningAttacks');
  }
  set $_buyAtkCheck(isChecked: boolean) {
    setConfirmationOff('miningAttacks', isChecked);
  }
  private f_atkBuy(isCheck: boolean, price: GainLossVO | undefined, enemy: GMingInfo): void {
    this.$_buyAtkCheck = isCheck;
    if (!price?.f_isEnough(true, true)) return;
    controls.$_gMing.f_buy(GMingConst.$_TYPE_ATK, 1);
    this.f_gotoBattle(enemy);
  }
  /** Starts the fight with the player's own line-up. */
  f_gotoBattle(enemy: GMingInfo): void {
    const { $_playerId: rid, $_serverId: $_srvId, $_playerName: $_name, $_playerLv: lev, $_playerSex: sex } = enemy;
    const { $_playerHeadId: $_icon, $_playerHeadKuangId: $_iconBack, $_playerFight: fc, $_heroList } = enemy;
    const $_defRole = new ArenaCombatRole({
      rid,
      $_srvId,
      $_name,
      lev,
      sex,
      $_icon,
      $_iconBack,
      fc,
      $_heroCombats: $_heroList,
    });
    this.f_enemyId = rid;
    this.earlierRecords = this.$_recordData.length;
    this.$_lastSelfHp = this.f_hpCount;
    this.$_lastEnmyHp = this.$_playerData.get(rid)?.hp ?? enemy.hp;
    models.f_getArena().f_playCombat(ArenaCombatInfo.of({ $_type: FIGHT, $_defRole }));
  }
  f_battleEnd(isWin: boolean): void {
    this.$_backFromBattle = true;
    controls.$_gMing.f_atk(this.$_selectPointId, this.$_selectPitId, isWin);
  }
  /** The server has processed the fight, so request the new state. */
  f_cmdAtkBack(): void {
    if (Manager_T.$_view.f_isOpenning(ViewId.G_MING_MAP)) controls.$_gMing.f_getData();
    else controls.$_gMing.f_getMyData();
  }
  /**
   * The player's last attack with its result; undefined until the server has sent it. Later attacks on the player are
   * ignored.
   */
  get f_lastFight(): GMingFight | undefined {
    const isOwn = ([attacker, defender]: GMingFight) => attacker.f_isMe && defender.$_playerId === this.f_enemyId;
    return this.$_recordData.slice(this.earlierRecords).findLast(isOwn);
  }
  get f_point(): GMingCVO | undefined {
    return table().f_getCVO(this.$_selectPointId);
  }
}

export const f_priceText = (price: GainLossVO | undefined): string =>
  price ? `${price.f_colorName}*${price.num}` : '';
