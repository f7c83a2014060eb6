import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { DungeonConst } from '../flow/DungeonConst';
import { type PlayersFight, players } from '../flow/players';
import { SceneType } from '../flow/SceneType';
import type { BattleCardItem } from '../units/BattleCardItem';
import { type ArenaHeroCombat, lineUp, setOwnerName } from './ArenaHeroCombat';

/** Result of a fight as the server sends it. OPEN: undecided; the client simulates the fight and reports the result. */
export const CombatResult = { LOST: 0, WON: 1, OPEN: 2 } as const;

/** Keys of the extra values of a fight (`$_exattrInfos`). */
export const CombatExtra = {
  /** Id of the server's record of the fight. */
  ID: 0,
  REPORT_TYPE: 1,
  /** Score that the player gets for the fight. */
  SCORE: 2,
  // The player's rank in the ladder before and after the fight
  FROM_RANK: 4,
  TO_RANK: 5,
  /** Id of an undecided fight. The client sends it with the result. */
  STAMP: 9,
} as const;

/** One side of a fight. */
export class ArenaCombatRole extends row({
  rid: i64,
  $_srvId: i32,
  $_name: text,
  lev: i16,
  sex: i8,
  /** Power. */
  fc: i32,
  $_icon: i32,
  $_iconBack: i16,
  $_heroCombats: lineUp(),
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setOwnerName(this.$_heroCombats, this.$_name);
  }
  /** Player name, with the name of his server if players of several servers take part. */
  get $_showName(): string {
    return GameUtil.f_crossName(this.$_name, this.$_srvId);
  }
}

/**
 * A fight between two players. Usually the server starts it. A feature can also start a fight itself, for example a
 * replay:
 *
 *   const fight = ArenaCombatInfo.of({ $_type: 5, $_atkRole, $_defRole, $_combatId, $_isWin, $_isHisReport: true });
 *   models.f_getArena().f_playCombat(fight);
 */
export class ArenaCombatInfo implements PlayersFight {
  /** Number of the PvP mode in messages. */
  $_type = 0;
  /** A value of `SceneType`. */
  $_sceneType: number = SceneType.$_ARENA;
  $_battleRes: number = CombatResult.OPEN;
  /** True if the server has started the fight. Only then is the result reported to it. */
  $_fromCMD = false;
  /** The attacker; null if the player attacks with his own line-up. */
  $_atkRole: ArenaCombatRole | null = null;
  $_defRole: ArenaCombatRole | null = null;
  $_gains: [item: number, count: number][] = [];
  $_exattrInfos: readonly (readonly [kind: number, value: number])[] = [];
  /** Maximum duration in milliseconds. */
  $_battleTime = 0;
  $_sceneId = 0;
  $_combatId = 0;
  $_buffList: readonly number[] = [];
  $_isHisReport = false;

  /** Creates a fight. If `$_type` is given, scene and duration come from the tables of that mode. */
  static of(values: Partial<Omit<ArenaCombatInfo, 'f_selfs' | 'f_enemys'>>): ArenaCombatInfo {
    const fight = Object.assign(new ArenaCombatInfo(), values);
    if (values.$_type !== undefined) fight.f_checkOtherDatas();
    return fight;
  }
  /** Applies the settings of the PvP mode. */
  f_checkOtherDatas(): void {
    this.$_sceneType = players.modeOf(this.$_type) ?? SceneType.$_ARENA;
    this.$_combatId = this.f_getExattrInfo(CombatExtra.ID, this.$_combatId);
    players.setUp(this);
    const line = `atkFc:${this.f_atkFc}, defFc:${this.f_defFc}, buffs:${this.$_buffList}`;
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
  }

  /** True if the attacker has won; undefined while the fight is undecided. */
  get $_isWin(): boolean | undefined {
    return this.f_isBattleResInvalid() ? undefined : this.$_battleRes === CombatResult.WON;
  }
  set $_isWin(v: boolean | undefined) {
    this.$_battleRes = v === undefined ? CombatResult.OPEN : v ? CombatResult.WON : CombatResult.LOST;
  }
  f_isBattleResInvalid(): boolean {
    return this.$_battleRes === CombatResult.OPEN;
  }
  f_getExattrInfo(kind: number, missing = 0): number {
    return this.$_exattrInfos.find(([k]) => k === kind)?.[1] ?? missing;
  }
  get $_reportType(): number {
    return this.f_getExattrInfo(CombatExtra.REPORT_TYPE);
  }

  /** True if the names of the players are shown with the names of their servers. */
  get f_isCross(): boolean {
    const { $_KUAFU_1V1, $_KUAFU_1V1_WEEK } = SceneType;
    const isBetweenServers = this.$_sceneType === $_KUAFU_1V1 || this.$_sceneType === $_KUAFU_1V1_WEEK;
    return isBetweenServers && models.f_getCrossPvp().f_isWeekCross;
  }
  $_updatePvpViewData(): void {
    if (!this.$_defRole || !DungeonConst.f_isShowPvpView(this.$_sceneType)) return;
    const { f_pvpViewData } = models.f_getBattle();
    f_pvpViewData.f_initDatas(this.f_isCross, this.$_sceneType, this.$_atkRole, this.$_defRole);
  }

  /** Reports the result if the server has left the fight undecided. Returns true if it has been reported. */
  $_checkResult(isWin: boolean): boolean {
    if (!this.$_fromCMD || !this.f_isBattleResInvalid()) return false;
    controls.$_arena.f_combatResult(this.$_type, this.f_getExattrInfo(CombatExtra.STAMP), isWin);
    return true;
  }

  get f_atkRid(): number {
    return this.$_atkRole?.rid ?? models.$_role?.id ?? 0;
  }
  get f_defRid(): number {
    return this.$_defRole?.rid ?? 0;
  }
  get f_atkFc(): number {
    return this.$_atkRole?.fc ?? models.$_role?.f_fight ?? 0;
  }
  get f_defFc(): number {
    return this.$_defRole?.fc ?? 0;
  }
  get f_defName(): string | undefined {
    return this.$_defRole?.$_name;
  }
  get f_selfs(): BattleCardItem[] | null {
    if (!this.$_atkRole) return null;
    const heroes = cards(this.$_atkRole.$_heroCombats, true);
    // The player's own heroes wear the costumes that he has chosen. Attackers can also be team-mates or strangers.
    if (this.f_atkRid === models.$_role?.id) for (const hero of heroes) hero.$_isSelf = true;
    return heroes;
  }
  get f_enemys(): BattleCardItem[] {
    return cards(this.$_defRole?.$_heroCombats ?? [], false);
  }
}

const cards = (heroes: readonly ArenaHeroCombat[], isAttacking: boolean) =>
  heroes.map((hero) => hero.f_cardItem(isAttacking));
