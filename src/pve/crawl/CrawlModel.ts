import { DungeonConst } from '../../battle/flow/DungeonConst';
import { BattleCardItem } from '../../battle/units/BattleCardItem';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { RedId } from '../../home/red/RedId';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { DungeonEvent } from '../dungeon/DungeonConst';
import { HARD_HP_FACTOR, HpKind, TEAM_SIZE } from './CrawlConst';
import type { BuffOffer, DiLaoBuffInfo, SavedHero } from './records';
import type { DungeonDiLaoCVO } from './tables';

/** HP or anger that units have left, by id. */
type Remaining = ReadonlyMap<number, number>;
/** Invalidation flag for the red dots of the crawl. `DungeonModel` uses the flags 1 and 2. */
const CRAWL_CHECK = 4;
const table = () => GameManager.cvo.f_getDungeonDiLao();

/**
 * State of the player's dungeon crawl. A new run begins with each period, which lasts one or more days. Base class of
 * `DungeonModel`.
 */
export abstract class CrawlModel extends BaseModel_T {
  declare f_qxdiff: number;
  /** The last cleared stage, 0 if there is none. */
  declare f_qxcurrentId: number;
  /** Difficulty with which the run began. */
  declare $_initDiff: number;
  /** End of the period in server seconds, 0 if none is running. */
  declare $_qxdlEndTime: number;
  /** Stars that the player can spend on buffs. */
  declare $_qxStar: number;

  /** The crawl team: the heroes with their attributes at the time when the player saved the team. */
  declare $_saveData: readonly ItemsModelInfo[];
  /** The spirit of the crawl team, 0 if it has none. */
  declare $_saveJingling: number;
  declare $_fightPower: number;
  /** Remaining HP of the heroes, by hero id. Heroes without an entry have full HP. */
  declare $_selfsHp: Remaining;
  /** Remaining HP of the enemies in the next stage, by card id. Enemies without an entry have full HP. */
  declare $_enemysHp: Remaining;
  /** Remaining anger of the heroes, by hero id. */
  declare $_dilaoAnger: Remaining;

  /** Purchases of buffs, by id of the purchase. */
  declare $_qxAllBuffList: ReadonlyMap<number, DiLaoBuffInfo>;
  /** Ids of the purchases in `$_qxAllBuffList`. */
  declare $_qxBuffIdList: readonly number[];
  /** Active buffs on the player's heroes. */
  declare $_qxBuffList: readonly number[];
  /** Active buffs on the enemies. */
  declare $_qxEnemyBuffList: readonly number[];
  /** Each buff that was bought in the current difficulty, with the stage whose shop sold it. */
  declare $_qxdlBuffShopData: readonly (readonly [stage: number, buff: number])[];
  /** Used items that take effect in the next fight. */
  declare $_qxItemUseData: ReadonlySet<number>;
  /**
   * Rewards of the run that the client does not calculate: all rewards of the last stage of each difficulty, and the
   * random rewards and bonuses of the earlier stages. `DiLaoFinishView` adds the other rewards.
   */
  declare $_lastAward: readonly (readonly [item: number, count: number])[];

  /** Difficulty that the player has selected but not confirmed. */
  declare $_tempDiff: number;
  /** True if the player has chosen the hard version of the current difficulty. */
  declare $_diyu: boolean;
  /** True if the player must choose between the easy and the hard version before the next fight. */
  declare $_diyuShow: boolean;
  /** True if the summary of this run has been shown. */
  declare $_isChallengeOpenView: boolean;
  /** True if the summary must open when the player closes the window of gained items. */
  declare $_gongxihuodeClose: boolean;
  /** True if the player has opened the crawl in this period. */
  declare private isSeen: boolean;

  override f_init(): void {
    this.f_qxdiff = 0;
    this.f_qxcurrentId = 0;
    this.$_initDiff = 0;
    this.$_qxdlEndTime = 0;
    this.$_qxStar = 0;
    this.isSeen = false;
    this.$_saveData = [];
    this.$_saveJingling = 0;
    this.$_fightPower = 0;
    this.$_selfsHp = new Map();
    this.$_enemysHp = new Map();
    this.$_dilaoAnger = new Map();
    this.$_qxAllBuffList = new Map();
    this.$_qxBuffIdList = [];
    this.$_qxBuffList = [];
    this.$_qxEnemyBuffList = [];
    this.$_qxdlBuffShopData = [];
    this.$_qxItemUseData = new Set();
    this.$_lastAward = [];
    this.$_tempDiff = 0;
    this.$_diyu = false;
    this.$_diyuShow = false;
    this.$_isChallengeOpenView = false;
    this.$_gongxihuodeClose = false;
    EventFunManager.f_addFun(this, DungeonEvent.$_DILAO_INIT, this.f_invalidaInit, this);
  }
  /** Called on each new day. A period can last several days, so this only resets a period that has ended. */
  f_invalidaInit(): void {
    if (this.$_qxdlEndTime <= serverSeconds()) this.$_qxdlEndTime = 0;
  }

  // Updates from the server

  f_setEnd(end: number): void {
    if (end !== this.$_qxdlEndTime) {
      this.$_isChallengeOpenView = this.$_gongxihuodeClose = false;
      this.$_diyu = this.$_diyuShow = this.isSeen = false;
    }
    this.$_qxdlEndTime = end;
    this.f_updateDungeonRed();
  }
  f_setProgress(difficulty: number, stage: number): void {
    const isNewDifficulty = difficulty !== this.f_qxdiff;
    if (isNewDifficulty && this.f_qxdiff) this.$_diyu = false;
    // The player can spend an item to restart the run in the same period. When he completes the run again, the summary
    // must open again.
    if (isNewDifficulty) this.$_isChallengeOpenView = this.$_gongxihuodeClose = false;
    this.f_qxcurrentId = stage;
    this.f_qxdiff = difficulty;
    if (isNewDifficulty) this.raise(DungeonEvent.$_DILAO_DIFF_UPDATE);
    this.raise(DungeonEvent.$_DILAO_MISSION_UPDATE);
    this.f_updateDungeonRed();
    if (this.isRunOver && !this.$_isChallengeOpenView) this.$_gongxihuodeClose = true;
    this.raise(DungeonEvent.$_DILAO_SELECT_DIFF);
    Manager_T.$_view.f_hide(ViewId.DI_LAO_PREPER);
  }
  f_setTeam(heroes: readonly SavedHero[], power: number, spirit: number): void {
    this.$_saveData = heroes.map(({ id, $_card, $_attrs }) => {
      const f_base_id = GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_HERO, 0, $_card);
      const hero = ItemsModelInfo.from({ id, f_base_id, $_quantity: 1 });
      hero.f_heroAttr = new AttrVO();
      hero.f_heroAttr.f_addList($_attrs);
      return hero;
    });
    this.$_fightPower = power;
    this.$_saveJingling = spirit;
    // An open preparation screen shows the team.
    this.raise(DungeonEvent.$_DILAO_HP_UPDATE);
    this.f_updateDungeonRed();
  }
  f_setHp(kind: number, hp: Remaining): void {
    if (kind === HpKind.OWN) this.$_selfsHp = hp;
    else if (kind === HpKind.ENEMIES) this.$_enemysHp = hp;
    this.raise(DungeonEvent.$_DILAO_HP_UPDATE);
    this.f_updateDungeonRed();
  }
  f_setStars(stars: number): void {
    this.$_qxStar = stars;
    this.raise(DungeonEvent.$_DILAO_STAR_UPDATE);
  }
  f_setBuffs(entries: readonly DiLaoBuffInfo[]): void {
    const isOwn = (buff: number) => GameManager.cvo.f_getDiLaoBuff().f_getIsSelf(buff);
    const active = entries.filter(({ $_times }) => $_times !== 0).map(({ $_buffId }) => $_buffId);
    this.$_qxAllBuffList = new Map(entries.map((entry) => [entry.id, entry]));
    this.$_qxBuffIdList = entries.map(({ id }) => id);
    this.$_qxBuffList = active.filter(isOwn);
    this.$_qxEnemyBuffList = active.filter((buff) => !isOwn(buff));
    this.raise(DungeonEvent.$_DILAO_BUFF_UPDATE);
  }
  f_setItemsInUse(items: readonly number[]): void {
    this.$_qxItemUseData = new Set(items.length ? [...this.$_qxItemUseData, ...items] : []);
  }
  f_qxdlBuffShopUpdate(bought: CrawlModel['$_qxdlBuffShopData']): void {
    this.$_qxdlBuffShopData = bought;
    this.raise(DungeonEvent.$_DILAO_BUFF_SHOP);
  }
  f_setHard(mayChoose: boolean, isHard: boolean): void {
    this.$_diyuShow = mayChoose;
    this.$_diyu = isHard;
    this.raise(DungeonEvent.$_DILAO_MISSION_UPDATE);
  }

  // Progress

  /** The stage after the last cleared one. Undefined if the whole difficulty has been cleared. */
  get f_nextStage(): DungeonDiLaoCVO | undefined {
    return table().f_getCvo(this.f_qxdiff, this.f_qxcurrentId + 1);
  }
  private get isCleared(): boolean {
    return this.f_qxdiff > 0 && !this.f_nextStage;
  }
  /** True if the player has cleared the first difficulty of the run and can choose a harder one. */
  get f_mayRise(): boolean {
    const offered = GameManager.cvo.f_getDilaoDiff().f_getInfo(this.f_qxdiff)?.$_selectDiff ?? [];
    return this.isCleared && this.$_initDiff === this.f_qxdiff && offered.length > 0;
  }
  /** True if the player has cleared the last difficulty of the run. */
  get isRunOver(): boolean {
    return this.isCleared && !this.f_mayRise;
  }
  f_getQXDLItemIsUse(item: number): boolean {
    return this.$_qxItemUseData.has(item);
  }
  f_getQXDLBuffShop(difficulty: number, stage: number): BuffOffer[] {
    const bought = this.$_qxdlBuffShopData.filter(([shop]) => shop === stage).map(([, buff]) => buff);
    const offers = table().f_getCvo(difficulty, stage)?.$_buffId ?? [];
    return offers.map(($_buffId) => ({ $_buffId, $_isBuy: bought.includes($_buffId) }));
  }

  // HP

  /** Returns the HP of a hero of the crawl team. */
  f_hpOf(hero: ItemsModelInfo): { hp: number; max: number } {
    const max = hero.f_getAttr(AttrType.$_hp_Max);
    return { hp: Math.max(0, this.$_selfsHp.get(hero.id) ?? max), max };
  }
  f_isDead(hero: ItemsModelInfo): boolean {
    return this.f_hpOf(hero).hp <= 0;
  }
  get f_hasDead(): boolean {
    return this.$_saveData.some((hero) => this.f_isDead(hero));
  }
  get f_areAllDead(): boolean {
    return this.$_saveData.length > 0 && this.$_saveData.every((hero) => this.f_isDead(hero));
  }
  /** Returns the HP of an enemy in the next stage, given by its card id. */
  f_enemyHpOf(card: number): { hp: number; max: number } {
    const attributes = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_getAttrVO();
    const max = Math.round((attributes?.f_getAttrValue(AttrType.$_hp_Max) ?? 0) * (this.$_diyu ? HARD_HP_FACTOR : 1));
    return { hp: Math.max(0, this.$_enemysHp.get(card) ?? max), max };
  }

  /** The units of the next fight: the living heroes with their remaining HP and anger, and the spirit. */
  get f_qxSelf(): BattleCardItem[] {
    const hasFullAnger = this.f_getQXDLItemIsUse(DungeonConst.$_QXDL_ANGER);
    const living = this.$_saveData.slice(0, TEAM_SIZE).filter((hero) => !this.f_isDead(hero));
    const team = living.map((hero) => {
      const item = new BattleCardItem();
      item.$_serverId = hero.id;
      item.$_isSelf = true;
      item.f_setValue(hero.f_heroCVO?.id ?? 0, hero.f_heroAttr?.f_clone(), [], this.f_hpOf(hero).hp);
      item.f_addSceneBuffs(this.$_qxBuffList);
      item.$_psSkillList = hero.f_getPsSkillList();
      item.$_buffs.push(...models.f_getSpiritEquip().f_getSelfBuffList(hero.id));
      const anger = this.$_dilaoAnger.get(hero.id);
      if (hasFullAnger) item.$_curAng = item.f_getAttr(AttrType.$_anger_Max);
      else if (anger) item.$_curAng = anger;
      return item;
    });
    const spirit = this.$_saveJingling && models.f_getJingLing().f_getBattleItemById(this.$_saveJingling);
    return spirit ? [...team, spirit] : team;
  }

  // Red dot

  f_updateDungeonRed(): void {
    this.f_invalidate(CRAWL_CHECK);
  }
  /** Call when the player has opened the crawl. */
  f_see(): void {
    this.isSeen = true;
    this.f_updateDungeonRed();
  }
  override get reds(): Reds {
    if (!this.f_isInvalid(CRAWL_CHECK)) return {};
    return {
      [RedId.CRAWL]: () => !this.isSeen && this.canContinue,
      [RedId.CRAWL_TIP]: () => !this.$_saveData.length && this.canContinue,
    };
  }
  /** True if a run can be started or continued. */
  private get canContinue(): boolean {
    const isRunning = this.$_qxdlEndTime > serverSeconds();
    return isRunning && OpenCVO.f_isOpenOne(OpenCVO.$_DILAO) && !this.isRunOver && !this.f_areAllDead;
  }
}
