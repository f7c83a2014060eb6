import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { BaseModel_T } from '../../framework/BaseModel_T';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { BattleEvent } from '../engine/BattleEvent';
import type { BattleSides } from '../engine/BattleFlow';
import { BattleCardItem } from '../units/BattleCardItem';
import { lastGuideBattle } from './DungeonConst';
import type * as data from './modeData';
import { SceneType } from './SceneType';
import type { VivoCombatInfo } from './VivoCombatInfo';

type Sides = readonly (readonly BattleCardItem[])[];

interface Plan {
  /** By bout when there are several; without any the line-up fights. */
  own?: Sides;
  /** By wave, as cards or as combatants. */
  cards?: readonly (readonly number[])[];
  enemies?: Sides;
  /** How much more HP and attack the cards have: 0.15 for 15 %. */
  add?: number;
  /** What each side has from the start. */
  ownBuffs?: readonly number[];
  enemyBuffs?: readonly number[];
  /** Milliseconds; 0 for none. */
  time?: number;
}

/** The sanctuary's constant: how much stronger its boss becomes with a step, per 10000. */
const SANCTUARY_STEP = 2;

/**
 * What the next battle is about: its mode, who fights, how long it may take. Each mode hands it over with an operation of
 * its own, and enters the battle's map after that.
 */
export class BattlePlanModel extends BaseModel_T implements BattleSides {
  /** By mode, what the getters of its data give while none of its battles runs. Each mode brings its own. */
  static readonly $_defDataList = new Map<number, unknown>();

  /** Of `SceneType`. */
  declare $_curType: number;
  /** What the mode has handed over; none outside of battles. */
  declare $_curData: unknown;
  declare $_selfs: readonly BattleCardItem[];
  declare $_enemys: readonly BattleCardItem[];
  /** The endless battle of the main line. */
  declare $_isBattleHook: boolean;
  /** Milliseconds; 0 without a limit. */
  declare $_battleBossTime: number;
  declare $_battleBossTimeInit: number;
  /** From 1 on; 0 in the endless battle. */
  declare f_bossLevel: number;
  declare f_maxBossLevel: number;

  /** The cards whose figures and skills the battle needs, and those with passive skills that show. */
  declare $_preloadIds: number[];
  declare $_preloadIds_psSkill: number[];

  /** Milliseconds that a checkpoint is idled at before its boss can be fought, and when that began; -1 before. */
  declare $_battleHookTimer: number;
  declare $_battleHookStartTimer: number;
  /** Its time goes on while he fights, wherever. */
  declare private idledAt: data.CheckPointData | null;
  declare $_storys: readonly string[];
  /** The scripted battle, and how far its script has come. */
  declare $_guideBattleId: number;
  declare $_guideIndex1: number;
  declare f_guideIndex2: number;
  declare $_guideIndex3: number;
  /** How well the player has fought, by the names of the stars. */
  declare $_recConditionData: Record<string, number>;

  declare $_atkerRid: number;
  declare $_deferRid: number;
  /** A fight of others, or of the past, is shown. */
  declare $_isHisReport: boolean;

  declare private own: Sides;
  declare private enemies: Sides;
  declare private mxGridId: number;
  declare private ownBuffs: readonly number[];
  declare private enemyBuffs: readonly number[];

  override f_init(): void {
    this.$_curType = SceneType.$_NORMAL;
    this.$_curData = null;
    this.$_selfs = [];
    this.$_enemys = [];
    this.$_isBattleHook = true;
    this.$_battleBossTime = this.$_battleBossTimeInit = 0;
    this.f_bossLevel = this.f_maxBossLevel = 0;
    this.$_preloadIds = [];
    this.$_preloadIds_psSkill = [];
    this.$_battleHookTimer = 0;
    this.$_battleHookStartTimer = -1;
    this.idledAt = null;
    this.$_storys = [];
    this.$_guideBattleId = this.$_guideIndex1 = this.f_guideIndex2 = this.$_guideIndex3 = 0;
    this.$_recConditionData = {};
    this.$_atkerRid = this.$_deferRid = 0;
    this.$_isHisReport = false;
    this.own = [];
    this.enemies = [];
    this.mxGridId = 0;
    this.ownBuffs = [];
    this.enemyBuffs = [];
  }

  // The modes

  f_setCheckPointData(row: data.CheckPointData, isIdle: boolean): void {
    this.plan(SceneType.$_CHECKPOINT, row, { cards: row.$_bossIDs, time: isIdle ? 0 : row.$_challengeTime });
    this.$_storys = row.$_story;
    if (isIdle) {
      this.$_isBattleHook = true;
      this.f_bossLevel = 0;
      this.f_maxBossLevel = 1;
      this.$_battleHookTimer = row.$_time;
      if (row !== this.idledAt) this.$_battleHookStartTimer = -1;
      this.idledAt = row;
      this.$_enemys = this.f_changeCardList(row.$_monsters);
    }
    this.$_preloadIds.push(...row.$_monsters);
    if (row.id <= lastGuideBattle()) this.$_preloadIds.push(...GameManager.cvo.f_getGuide().f_getHeroIdList(row.id));
    this.raise(BattleEvent.$_BATTLE_ON_HOOK);
  }

  f_setGuideData(battle: number, row: data.CheckPointData | null | undefined): void {
    this.plan(SceneType.$_GUIDE, row, {});
    this.$_guideBattleId = battle;
    this.$_guideIndex1 = 0;
    this.f_guideIndex2 = 1;
    this.$_guideIndex3 = 0;
    this.$_recConditionData = {};
  }

  f_setDungeonData(row: data.TowerData): void {
    this.plan(SceneType.$_WUJIN, row, { cards: row.$_bossIDs, time: row.$_challengeTime });
  }
  f_setDailyDungeonData(row: data.DailyDungeonData): void {
    this.plan(SceneType.$_DAILY_DUN, row, { cards: row.$_bossIDs, time: row.$_time });
  }
  /** The more steps, the stronger the boss. */
  f_setShengDianData(row: data.SanctuaryData, steps = 1): void {
    const { $_bossIdLiist: cards, $_buffId: buff, $_time: time } = row;
    const add = (steps * sanctuaryStep()) / 10_000;
    this.plan(SceneType.$_SHENGDIAN, row, { cards, add, enemyBuffs: buff ? [buff] : [], time });
  }
  /** At a cell of the adventure's map, with the heroes who were chosen. */
  f_setMaoXian(row: data.AdventureData, cell: number, team: readonly ItemsModelInfo[]): void {
    this.mxGridId = cell;
    this.plan(SceneType.$_MAOXIAN, row, { own: [this.combatants(team)], cards: [row.$_monster] });
  }
  f_setVivoData(info: VivoCombatInfo): void {
    this.fight(info.f_sceneType ?? SceneType.$_VIVO, info);
  }
  f_setArenaData(info: data.ArenaData): void {
    // Whoever has less power gets some help.
    this.fight(info.$_sceneType, info, info.$_buffList);
    this.$_isHisReport = !!info.$_isHisReport;
    this.$_atkerRid = info.f_atkRid;
    this.$_deferRid = info.f_defRid;
    info.$_updatePvpViewData();
  }
  f_setQxDilao(row: data.CrawlData, _isHard: number): void {
    const own = models.find('f_getDungeon')?.f_qxSelf;
    this.plan(SceneType.$_QX_DILAO, row, { own: own && [own], cards: row.$_bossIds, time: row.$_time });
  }
  f_setWarCollege(teacher: data.TeacherData): void {
    this.plan(SceneType.$_WAR_COLLEGE, teacher, { cards: [[teacher.$_monsterId]] });
  }
  f_setBaybBossData(info: data.BabyBossData): void {
    this.fight(SceneType.$_BABY_BOSS, info, info.$_deBuffIds);
  }
  f_setSpTrea(row: data.DigData): void {
    this.plan(SceneType.$_SP_TREA, row, { cards: [[row.$_monster]] });
  }
  f_setHeroTrial(row: data.HeroTrialData): void {
    this.plan(SceneType.$_HERO_TRIAL, row, { cards: [[row.$_monsterid]] });
  }
  f_setCampDun(row: data.CampDungeonData): void {
    const own = models.find('f_getCampDun')?.f_getSelfs(row.$_type);
    const cards = [row.f_monster1Ids, row.f_monster2Ids].filter((ids) => ids.length);
    this.plan(SceneType.$_CAMP_DUN, row, { own: own && [own], cards, time: 1000 * row.$_challTime });
  }
  f_setNShilianInfo(info: data.SidesData): void {
    this.fight(SceneType.$_NSHILIAN, info);
  }
  f_SealMonster(info: data.SealData): void {
    this.plan(SceneType.$_SEAL_MONSTER, info, { enemies: [info.$_items] });
  }
  f_setTopTeam(info: data.TeamData): void {
    const enemies = info.$_enemyCard;
    this.plan(SceneType.$_TOP_TEAM, info, { own: info.$_selfCard, enemies, time: info.$_fightTime });
  }
  f_setSxmjInfo(row: data.DreamData): void {
    this.plan(SceneType.$_SXMJ, row, { cards: [[row.$_bossId]] });
  }

  private fight(mode: number, info: data.SidesData, ownBuffs?: readonly number[]): void {
    const { f_selfs: own, f_enemys: enemies, $_battleTime: time } = info;
    this.plan(mode, info, { own: own ? [own] : undefined, enemies: [enemies], ownBuffs, time });
  }
  private plan(mode: number, info: unknown, plan: Plan): void {
    const { own = [], cards = [], ownBuffs = [], time = 0 } = plan;
    this.$_curType = mode;
    this.$_curData = info;
    this.$_isBattleHook = false;
    this.$_isHisReport = false;
    this.$_storys = [];
    this.ownBuffs = ownBuffs;
    this.enemyBuffs = plan.enemyBuffs ?? [];
    this.own = own;
    for (const item of own.flat()) item.$_buffs.push(...ownBuffs);
    if (!own[0]?.length) this.f_setIncludePet();
    this.enemies = plan.enemies ?? cards.map((ids) => ids.map((id) => this.f_changeCardById(id, plan.add)));
    this.f_maxBossLevel = this.enemies.length;
    this.f_sebossLevel(1);
    this.f_setBattleBossTime(time);
    this.$_preloadIds = this.f_getIdByCardItem(this.f_getList([this.$_selfs, ...own, ...this.enemies]));
    this.$_preloadIds_psSkill = [...this.$_preloadIds];
  }

  // Waves and time

  get f_isMaxBossLevel(): boolean {
    return this.f_bossLevel > 0 && this.f_bossLevel >= this.f_maxBossLevel;
  }
  f_sebossLevel(wave: number): void {
    this.f_bossLevel = wave;
    this.$_enemys = this.enemies[wave - 1] ?? [];
    const own = this.own[wave - 1];
    if (own?.length) this.$_selfs = own;
    else if (own) this.f_setIncludePet();
  }
  f_setBattleBossTime(ms: number): void {
    this.$_battleBossTime = this.$_battleBossTimeInit = ms;
  }

  // Combatants

  /** The line-up and its pet. */
  f_setIncludePet(): void {
    this.f_setExceptPet();
    const pet = models.find('f_getPetDress')?.f_nowDressModelId;
    if (pet) this.$_selfs = [...this.$_selfs, this.f_changeCardById(pet)];
  }
  f_setExceptPet(): void {
    const spirit = models.find('f_getJingLing')?.f_getBattleItem();
    this.$_selfs = [...this.combatants(this.f_getSelfList()), ...(spirit ? [spirit] : [])];
  }
  /** Who stands in the battle positions. */
  f_getSelfList(): ItemsModelInfo[] {
    const heroes = GameManager.$_model.f_getItems().f_getHeroStore().f_getBattleList();
    return heroes.filter((hero) => !!hero);
  }
  private combatants(list: readonly ItemsModelInfo[]): BattleCardItem[] {
    return list.map((one) => {
      const isSpirit = one.f_isJinglingGroup();
      const card = isSpirit ? one.f_base_id : (one.f_heroCVO?.id ?? 0);
      const item = new BattleCardItem();
      item.$_serverId = one.id;
      item.f_setValue(one.f_heroCVO?.id ?? 0, one.f_getAttrVO()?.f_clone());
      item.$_buffs.push(...this.f_getBuffsOnbirth(one.id, true));
      item.$_psSkillList = one.f_getPsSkillList();
      item.$_dressBase = one.f_dressBase;
      if (isSpirit) item.f_setIsJingling(card, true, one.f_level, one.f_phase, one.f_tupo);
      item.$_isSelf = true;
      return item;
    });
  }

  /** An enemy, with so much more HP and attack: 0.15 for 15 %. */
  f_changeCardById(card: number, add = 0): BattleCardItem {
    const item = new BattleCardItem();
    item.$_add = add;
    if (this.$_curType === SceneType.$_QX_DILAO) {
      const dungeon = models.find('f_getDungeon');
      item.f_setValue(card, null, [...(dungeon?.$_qxEnemyBuffList ?? [])], dungeon?.$_enemysHp[card]);
    } else if (this.$_curType === SceneType.$_MAOXIAN) {
      item.f_setValue(card, null, [], models.find('f_getMaoXian')?.f_getMonsterHp(this.mxGridId, card));
    } else if (this.$_curType === SceneType.$_WAR_COLLEGE) {
      const { $_attrs } = this.f_warCollegeData;
      item.f_setValue(card, $_attrs.f_clone(), [], $_attrs.f_getAttrValue('now_hp'));
    } else {
      item.f_setValue(card);
    }
    item.$_buffs.push(...this.f_getBuffsOnbirth(card));
    if (this.$_curType === SceneType.$_SXMJ) item.$_psSkillList = item.f_cvo?.$_passiveSkill ?? [];
    return item;
  }
  f_changeCardList(cards: readonly number[]): BattleCardItem[] {
    return cards.map((card) => this.f_changeCardById(card));
  }
  /** What the mode gives a combatant from the start. */
  f_getBuffsOnbirth(_id: number, isSelf = false): readonly number[] {
    return isSelf ? this.ownBuffs : this.enemyBuffs;
  }

  f_getIdByCardItem(items: readonly BattleCardItem[]): number[] {
    return [...new Set(items.map(({ id }) => id))];
  }
  f_getList<T>(lists: readonly (readonly T[])[]): T[] {
    return lists.flat();
  }
  f_getCardItemById(id: number): BattleCardItem | undefined {
    return [...this.$_selfs, ...this.$_enemys].find((item) => item.$_objId === id);
  }
  /** A card that no table has: that of a spirit. */
  f_getCardCVO(id: number): CardConfigCVO | undefined {
    return [...this.$_selfs, ...this.$_enemys].find((item) => item.id === id)?.f_cvo;
  }

  // What the mode has handed over, for those who know it

  get f_checkPointData() {
    return this.dataOf<data.CheckPointData>(SceneType.$_CHECKPOINT);
  }
  get f_dungeonData() {
    return this.dataOf<data.TowerData>(SceneType.$_WUJIN);
  }
  get f_dailyDungeonData() {
    return this.dataOf<data.DailyDungeonData>(SceneType.$_DAILY_DUN);
  }
  get f_arenaData() {
    return this.dataOf<data.ArenaData>(SceneType.$_ARENA);
  }
  get f_vivoData() {
    return this.dataOf<VivoCombatInfo>(SceneType.$_VIVO);
  }
  get f_shengDianData() {
    return this.dataOf<data.SanctuaryData>(SceneType.$_SHENGDIAN);
  }
  get f_babyBossData() {
    return this.dataOf<data.BabyBossData>(SceneType.$_BABY_BOSS);
  }
  get f_spTreaData() {
    return this.dataOf<data.DigData>(SceneType.$_SP_TREA);
  }
  get f_campDunData() {
    return this.dataOf<data.CampDungeonData>(SceneType.$_CAMP_DUN);
  }
  get f_nShilianInfo() {
    return this.dataOf<data.SidesData>(SceneType.$_NSHILIAN);
  }
  get f_warCollegeData() {
    return this.dataOf<data.TeacherData>(SceneType.$_WAR_COLLEGE);
  }
  get f_getQxDiLao() {
    return this.dataOf<data.CrawlData>(SceneType.$_QX_DILAO);
  }
  private dataOf<T>(mode: number): T {
    return (this.$_curData ?? BattlePlanModel.$_defDataList.get(mode)) as T;
  }
  get f_getMaoXianGridId(): number {
    return this.mxGridId;
  }
}

function sanctuaryStep(): number {
  return tables.has('f_getShengDianDef')
    ? Number(GameManager.cvo.f_getShengDianDef().f_getValue(SANCTUARY_STEP)) || 0
    : 0;
}
