import { DungeonConst } from '../../battle/flow/DungeonConst';
import { type PlayersFight, players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import { type ArenaHeroCombat, lineUp, named } from './ArenaHeroCombat';

/** How the server has decided a fight. */
export const CombatResult = { LOST: 0, WON: 1, OPEN: 2 } as const;

/** Extra values of a fight. */
export const CombatExtra = {
  /** Of the record on the server. */
  ID: 0,
  REPORT_TYPE: 1,
  // The ranks in the ladder
  FROM_RANK: 4,
  TO_RANK: 5,
  /** By which the server knows the fight that it has left open. */
  STAMP: 9,
  /** So many seconds ago it began for the others who watch it. */
  PASSED: 10,
} as const;

/** One of the two sides. */
export class ArenaCombatRole extends row({
  rid: i64,
  $_srvId: i32,
  $_name: text,
  lev: i16,
  sex: i8,
  fc: i32,
  $_icon: i32,
  $_iconBack: i16,
  $_heroCombats: lineUp(),
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    named(this.$_heroCombats, this.$_name);
  }
  /** With the server, where players of several ones meet. */
  get $_showName(): string {
    return GameUtil.f_crossName(this.$_name, this.$_srvId);
  }
}

/**
 * A fight between players. The server starts it, or a feature that lets the player watch or try something:
 *
 *   const fight = ArenaCombatInfo.of({ $_type: 5, $_atkRole, $_defRole, $_combatId, $_isWin, $_isHisReport: true });
 *   models.f_getArena().f_playCombat(fight);
 */
export class ArenaCombatInfo implements PlayersFight {
  /** The number of its mode in messages. */
  $_type = 0;
  /** Of `SceneType`. */
  $_sceneType: number = SceneType.$_ARENA;
  $_battleRes: number = CombatResult.OPEN;
  /** The server has started it, and hears how it ends. */
  $_fromCMD = false;
  /** None when the player attacks with his own line-up. */
  $_atkRole: ArenaCombatRole | null = null;
  $_defRole: ArenaCombatRole | null = null;
  $_gains: [item: number, count: number][] = [];
  $_exattrInfos: readonly (readonly [kind: number, value: number])[] = [];
  /** Milliseconds. */
  $_battleTime = 0;
  $_sceneId = 0;
  $_combatId = 0;
  $_buffList: readonly number[] = [];
  $_isHisReport = false;

  /** With a type, the tables of its mode say where and for how long it is fought. */
  static of(values: Partial<Omit<ArenaCombatInfo, 'f_selfs' | 'f_enemys'>>): ArenaCombatInfo {
    const fight = Object.assign(new ArenaCombatInfo(), values);
    if (values.$_type !== undefined) fight.f_checkOtherDatas();
    return fight;
  }
  /** What the tables of its mode say of it. */
  f_checkOtherDatas(): void {
    this.$_sceneType = players.modeOf(this.$_type) ?? SceneType.$_ARENA;
    this.$_combatId = this.f_getExattrInfo(CombatExtra.ID, this.$_combatId);
    players.setUp(this);
  }

  /** None while the fight is to decide it. */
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

  /** Names come with their servers. */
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

  /** Tells the server how a fight has gone that it has left open; true then. */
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
    return this.$_atkRole && cards(this.$_atkRole.$_heroCombats, true);
  }
  get f_enemys(): BattleCardItem[] {
    return cards(this.$_defRole?.$_heroCombats ?? [], false);
  }
}

const cards = (heroes: readonly ArenaHeroCombat[], isAttacking: boolean) =>
  heroes.map((hero) => hero.f_cardItem(isAttacking));
