import { ArenaCombatInfo, ArenaCombatRole } from '../../battle/pvp/ArenaCombatInfo';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import type { Answer } from '../../core/net/message';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import type { Spot } from './curves';
import { GMingConst, GMingEvent, GMingLabel } from './GMingConst';
import { log } from './log';
import type { GMingCMD } from './messages';
import type { GMingDoubleInfo, GMingFight, GMingInfo } from './records';
import { overlap, rewardFor } from './reward';
import type { GMingCVO } from './tables';

/** Number of this mode in the messages about fights between players. */
export const FIGHT_KIND = 12;
const { YES, NO, $_CHECK } = AlertPanel;
const table = () => GameManager.cvo.f_getGMing();
const setting = (id: number) => table().f_number(id);

/** Asks for confirmation. If the player ticks the check box, the same purchase needs no confirmation until he logs out. */
function askToBuy(text: string, buy: (isCheck: boolean) => void): void {
  const panel = AlertPanel.f_show(text, null, buy, null, YES | NO | $_CHECK, AlignType_T.$_MIDDLE, false);
  panel.offerNotToAskAgain();
}

/**
 * Returns the present number of moves, attacks or HP. `count` is the number at the time `since`. Since then, one has
 * been restored in each `period` until `max` was reached. Purchases can raise the number above `max`.
 */
function restoredCount(count: number, since: number, period: number, max: number): number {
  if (count >= max) return count;
  const restored = Math.max(0, Math.floor((serverSeconds() - since) / period));
  return Math.min(max, count + restored);
}

/**
 * State of the mines: the players on the map, and the moves, attacks and HP that the player has left. Each point on the
 * map is a mine or the base. A mine has several pits, and one player can work in each.
 */
export class GMingModel extends BaseModel_T {
  // Values of the last message from the server. `f_moveCount` and `f_atkCount` add what has been restored since then
  declare $_moveCount: number;
  declare $_moveUpdateTime: number;
  declare $_atkCount: number;
  declare $_atkUpdateTime: number;
  // Purchases of today
  declare $_buyMoveTimes: number;
  declare $_buyAtkTimes: number;
  declare $_buyHpTimes: number;
  // True if missing moves or a missing attack are bought without confirmation
  declare $_buyMoveCheck: boolean;
  declare $_buyAtkCheck: boolean;

  /** The players on the map, by role id. */
  declare $_playerData: Map<number, GMingInfo>;
  /**
   * Role ids by point and pit. Players who hold no pit are stored as pit 0 of their point. If a point has several such
   * players, only the id that was stored last is kept.
   */
  declare $_pointMap: Map<number, Map<number, number>>;
  /** Id of the point at which the player is. */
  declare $_myPoint: number;
  // Id of the point and number of the pit that the player has tapped last
  declare $_selectPointId: number;
  declare $_selectPitId: number;
  /** Periods with a higher reward, by mine. */
  declare $_doubleData: Map<number, GMingDoubleInfo>;

  /** Ids of the points on the way that the player is about to walk. The first is the point at which he is. */
  declare $_movePath: readonly number[];
  declare $_moveCost: number;

  /** Past fights of the player. */
  declare $_recordData: GMingFight[];
  /** Length of `$_recordData` before the player's last fight. */
  declare private earlierRecords: number;
  /** Role id of the last opponent. */
  declare f_enemyId: number;
  /** The player's HP before his last fight. */
  declare $_lastSelfHp: number;
  /** The opponent's HP before that fight. */
  declare $_lastEnmyHp: number;
  /** True from the end of a fight until the window of the mine has opened again. */
  declare $_backFromBattle: boolean;

  /** True if the server has sent the numbers of moves and attacks. */
  declare private hasCounts: boolean;
  /** Numbers of attacks and moves when the screens were last updated. */
  declare private shownCounts: string;

  // Reasons for the red dot: the player has not opened the map since login, his reward is at its maximum, he can attack
  declare $_loginRed: boolean;
  declare $_rewardRed: boolean;
  declare $_atkRed: boolean;

  /** Only for `CurveEditor`: its first curve. */
  declare bezierInit: readonly Spot[];
  /** Only for `CurveEditor`: milliseconds in which the figure walks each curve. */
  declare speed: number;
  /** Distance in pixels that the figure has walked on its present curve. */
  declare lengthT: number;

  override f_init(): void {
    this.$_moveCount = 0;
    this.$_moveUpdateTime = 0;
    this.$_atkCount = 0;
    this.$_atkUpdateTime = 0;
    this.$_buyMoveTimes = 0;
    this.$_buyAtkTimes = 0;
    this.$_buyHpTimes = 0;
    this.$_buyMoveCheck = false;
    this.$_buyAtkCheck = false;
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
    this.hasCounts = false;
    this.shownCounts = '';
    this.$_loginRed = true;
    this.$_rewardRed = false;
    this.$_atkRed = false;
    this.lengthT = 0;
    this.speed = 2000;
    this.bezierInit = [0, 50, 100, 150].map((x) => ({ x: 200 + x, y: 1200 }));
    Manager_T.$_render.f_add(this.f_renderReward, this, 1000);
    const guild = models.f_getGuild();
    for (const event of [GuildEvent.$_GUILD_INFO, GuildEvent.$_DEPART]) {
      EventFunManager.f_addFun(guild, event, this.f_checkRed, this);
    }
  }

  /** Returns true if the player has unlocked the mines. If not, `showsReason` determines whether he is told why. */
  f_isOpen(showsReason: boolean): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_GMING, showsReason);
  }

  // Data from the server

  f_cmdMyData(values: Answer<GMingCMD>): void {
    Object.assign(this, values);
    this.hasCounts = true;
    this.shownCounts = this.presentCounts;
    this.raise(GMingEvent.$_MY_DATA);
    const texts = Object.entries(values).map(([name, value]) => `${name.replace('$_', '')}:${value}`);
    log(`我的信息  ${texts.join('  ')}`);
  }
  f_cmdMyPoint(point: number): void {
    this.$_myPoint = point;
  }
  /** Stores the players on the map. If `merge` is true, keeps those that are already stored. */
  f_cmdInitData(players: readonly GMingInfo[], merge = false): void {
    this.f_checkRed();
    if (merge) log('玩家信息池更新');
    else {
      this.$_playerData = new Map();
      this.$_pointMap = new Map();
    }
    for (const player of players) this.storePlayer(player);
    this.raise(GMingEvent.$_CHANGE_DATA);
    log('玩家信息池初始', this.$_playerData, this.$_pointMap);
  }
  f_cmdUpdateData(player: GMingInfo): void {
    const before = this.$_playerData.get(player.$_playerId);
    this.storePlayer(player);
    this.raise(GMingEvent.$_CHANGE_DATA, before?.$_point, player.$_point);
    log('玩家信息池更新');
  }
  private storePlayer(player: GMingInfo): void {
    if (player.f_isMe) this.f_cmdMyPoint(player.$_point);
    const before = this.$_playerData.get(player.$_playerId);
    const pitsBefore = before && this.$_pointMap.get(before.$_point);
    // Another player may have taken the pit in the meantime.
    if (before && pitsBefore?.get(before.$_pit) === before.$_playerId) pitsBefore.delete(before.$_pit);
    this.$_playerData.set(player.$_playerId, player);
    const pits = this.$_pointMap.get(player.$_point) ?? new Map<number, number>();
    this.$_pointMap.set(player.$_point, pits.set(player.$_pit, player.$_playerId));
  }
  /** Stores the periods with a higher reward. If a mine has several, the last one is used. */
  f_cmdState(periods: readonly GMingDoubleInfo[]): void {
    const known = periods.filter(({ $_doublePoint }) => table().f_getCVO($_doublePoint));
    this.$_doubleData = new Map(known.map((period) => [period.$_doublePoint, period]));
    this.raise(GMingEvent.$_DOUBLE_CHANGE);
  }
  /** Stores a past fight. The server sends some of them more than once. */
  f_cmdRecord(fight: GMingFight): void {
    const key = ([attacker, defender]: GMingFight) =>
      [attacker.$_battleTime, attacker.$_playerId, defender.$_playerId].join();
    if (this.$_recordData.some((known) => key(known) === key(fight))) return;
    this.$_recordData.push(fight);
    this.raise(GMingEvent.$_RECORD_CHANGE);
  }

  // Positions

  get f_myInfo(): GMingInfo | undefined {
    return this.$_playerData.get(models.$_role?.id ?? 0);
  }
  private playersAt(point: number): GMingInfo[] {
    return [...this.$_playerData.values()].filter(({ $_point }) => $_point === point);
  }
  /** Returns the holder of a pit. */
  f_getPointInfo(point: number, pit: number): GMingInfo | undefined {
    return this.$_playerData.get(this.$_pointMap.get(point)?.get(pit) ?? 0);
  }
  /** Returns one of the players at a point, if possible one who holds a pit. */
  f_getPointOneInfo(point: number): GMingInfo | undefined {
    const players = this.playersAt(point);
    return players.find(({ $_pit }) => $_pit) ?? players[0];
  }
  /** Number of occupied pits at a point. */
  f_getPointHoldNum(point: number): number {
    const pits = this.$_pointMap.get(point);
    return pits ? pits.size - (pits.has(0) ? 1 : 0) : 0;
  }
  /**
   * Returns true if all players at a point belong to the same guild. If `isOwn` is true, it must be the player's guild.
   */
  f_isThePointSingle(point: number, isOwn = false): boolean {
    const [first, ...others] = this.playersAt(point);
    const isMember = (player: GMingInfo, guild: number, server: number) =>
      player.$_guildId === guild && player.$_serverId === server;
    if (!first || !others.every((player) => isMember(player, first.$_guildId, first.$_serverId))) return false;
    return !isOwn || isMember(first, models.f_getGuild().id, models.$_role?.$_serverID ?? 0);
  }

  // Remaining moves, attacks and HP

  get f_moveCount(): number {
    const { $_moveCount, $_moveUpdateTime } = this;
    return restoredCount($_moveCount, $_moveUpdateTime, setting(GMingLabel.MOVE_PERIOD), setting(GMingLabel.MAX_MOVES));
  }
  get f_atkCount(): number {
    const { $_atkCount, $_atkUpdateTime } = this;
    return restoredCount(
      $_atkCount,
      $_atkUpdateTime,
      setting(GMingLabel.ATTACK_PERIOD),
      setting(GMingLabel.MAX_ATTACKS),
    );
  }
  /** The player's HP. It is restored only at the base. */
  get f_hpCount(): number {
    const { f_myInfo } = this;
    if (!f_myInfo || f_myInfo.$_point) return f_myInfo?.hp ?? 0;
    return restoredCount(
      f_myInfo.hp,
      f_myInfo.$_hpStartTime,
      setting(GMingLabel.HP_PERIOD),
      setting(GMingLabel.MAX_HP),
    );
  }

  /** Reward for the player's work in his pit so far. */
  get f_nowRewardNum(): number {
    const { f_myInfo } = this;
    if (!f_myInfo?.$_pit || !f_myInfo.cvo) return 0;
    const { $_point, $_rewardStartTime, $_isHold, cvo } = f_myInfo;
    const holderBonus = $_isHold ? setting(GMingLabel.HOLDER_BONUS) : 0;
    return rewardFor(cvo.pitReward, {
      seconds: serverSeconds() - $_rewardStartTime,
      extraSeconds: this.f_getDoubleTime($_point, $_rewardStartTime),
      extraRate: this.$_doubleData.get($_point)?.$_doubleRate,
      guildBonus: this.f_isThePointSingle($_point) ? setting(GMingLabel.GUILD_BONUS) : holderBonus,
      crowdCut: table().f_getPersonRate(this.f_getPointHoldNum(this.$_myPoint)),
    });
  }
  /** Returns the number of seconds since `since` in which the mine had a higher reward. */
  f_getDoubleTime(point: number, since: number): number {
    const period = this.$_doubleData.get(point);
    return period ? overlap(since, serverSeconds(), period.$_doubleStartTime, period.$_doubleEndTime) : 0;
  }
  /** True if the reward for the player's work does not grow any more. */
  private get isRewardFull(): boolean {
    const { f_myInfo } = this;
    if (!f_myInfo?.$_pit || !f_myInfo.cvo) return false;
    const minutes = (serverSeconds() - f_myInfo.$_rewardStartTime) / 60;
    return f_myInfo.cvo.f_getRewardByTime(minutes) >= f_myInfo.cvo.f_getMaxReward();
  }

  /** Runs every second. Updates the red dot, and the screens when a move or an attack has been restored. */
  f_renderReward(): void {
    if (!this.hasCounts) return;
    if (this.$_rewardRed !== this.isRewardFull || this.$_atkRed !== this.f_atkCount > 0) this.f_checkRed();
    const counts = this.presentCounts;
    if (counts === this.shownCounts) return;
    this.shownCounts = counts;
    this.raise(GMingEvent.$_MY_DATA);
  }
  private get presentCounts(): string {
    return `${this.f_atkCount},${this.f_moveCount}`;
  }
  f_checkRed(): void {
    this.$_rewardRed = this.isRewardFull;
    this.$_atkRed = this.hasCounts && this.f_atkCount > 0;
    this.updateReds();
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
  /**
   * Stores the way to the selected point. Ignores the response if the player has selected another point since the
   * request.
   */
  f_cmdPath(result: number, path: readonly number[]): void {
    if (result || path.length < 2 || path.at(-1) !== this.$_selectPointId) return;
    this.$_movePath = path;
    this.$_moveCost = (path.length - 1) * setting(GMingLabel.MOVE_COST);
    this.raise(GMingEvent.$_MOVE_COST);
  }
  /** Lets the player walk to a point. If he has too few moves, he can first buy the missing ones. */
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
  private f_moveBuy(isCheck: boolean, missing: number, price: GainLossVO | undefined, point: number): void {
    this.$_buyMoveCheck = isCheck;
    if (!price?.f_isEnough(true, true)) return;
    controls.$_gMing.f_buy(GMingConst.$_TYPE_MOVE, missing);
    controls.$_gMing.f_moveTo(point);
  }
  /** Called when the server has moved the player. */
  f_cmdMoveBack(point: number): void {
    this.$_myPoint = point;
    controls.$_gMing.f_getMyData();
  }
  /** Called when the server has refused a move. The figure returns to the point at which it was. */
  f_stay(): void {
    this.raise(GMingEvent.$_CHANGE_DATA);
  }
  /** Called after a purchase. Requests the new numbers, because the response does not contain them. */
  f_cmdBuyBack(): void {
    controls.$_gMing.f_getMyData();
  }
  /** Returns the price of `count` moves, attacks or HP. `type` is one of `GMingConst.$_TYPE_…`. */
  f_price(type: number, count: number): GainLossVO | undefined {
    const { $_TYPE_MOVE, $_TYPE_ATK } = GMingConst;
    let purchases = this.$_buyHpTimes;
    if (type === $_TYPE_MOVE) purchases = this.$_buyMoveTimes;
    if (type === $_TYPE_ATK) purchases = this.$_buyAtkTimes;
    const price = table().f_getBuyCost(type, purchases)?.f_clone();
    if (price) price.num *= count;
    return price;
  }

  // Fights

  /** Attacks an opponent. If the player has no attack left, he can first buy one. */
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
  private f_atkBuy(isCheck: boolean, price: GainLossVO | undefined, enemy: GMingInfo): void {
    this.$_buyAtkCheck = isCheck;
    if (!price?.f_isEnough(true, true)) return;
    controls.$_gMing.f_buy(GMingConst.$_TYPE_ATK, 1);
    this.f_gotoBattle(enemy);
  }
  /** Starts a fight between the player and the holder of a pit. */
  f_gotoBattle(enemy: GMingInfo): void {
    const { $_playerId: rid, $_serverId: $_srvId, $_playerName: $_name, $_playerLv: lev, $_playerSex: sex } = enemy;
    const { $_playerHeadId: $_icon, $_playerHeadKuangId: $_iconBack, $_heroList: $_heroCombats } = enemy;
    const $_defRole = new ArenaCombatRole({
      rid,
      $_srvId,
      $_name,
      lev,
      sex,
      $_icon,
      $_iconBack,
      $_heroCombats,
    });
    this.f_enemyId = rid;
    this.earlierRecords = this.$_recordData.length;
    this.$_lastSelfHp = this.f_hpCount;
    this.$_lastEnmyHp = this.$_playerData.get(rid)?.hp ?? enemy.hp;
    models.f_getArena().f_playCombat(ArenaCombatInfo.of({ $_type: FIGHT_KIND, $_defRole }));
  }
  f_battleEnd(isWin: boolean): void {
    this.$_backFromBattle = true;
    controls.$_gMing.f_atk(this.$_selectPointId, this.$_selectPitId, isWin);
  }
  /** Called when the server has processed a fight. Requests the new state. */
  f_cmdAtkBack(): void {
    if (Manager_T.$_view.f_isOpenning(ViewId.G_MING_MAP)) controls.$_gMing.f_getData();
    else controls.$_gMing.f_getMyData();
  }
  /** Record of the player's last attack; undefined until the server has sent it. Attacks on the player do not count. */
  get f_lastFight(): GMingFight | undefined {
    const isLastAttack = ([attacker, defender]: GMingFight) =>
      attacker.f_isMe && defender.$_playerId === this.f_enemyId;
    return this.$_recordData.slice(this.earlierRecords).findLast(isLastAttack);
  }
  /** The selected point. */
  get f_point(): GMingCVO | undefined {
    return table().f_getCVO(this.$_selectPointId);
  }
}

/** Returns name and number of the items that something costs, as markup. */
export const f_priceText = (price: GainLossVO | undefined): string =>
  price ? `${price.f_colorName}*${price.num}` : '';
