import { DungeonConst } from '../../battle/flow/DungeonConst';
import { BattleCardItem } from '../../battle/units/BattleCardItem';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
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

type Left = ReadonlyMap<number, number>;
const HERO = 0;
/** Invalidation flag of the crawl, in addition to those of the dungeons. */
const CRAWL_CHECK = 4;
const table = () => GameManager.cvo.f_getDungeonDiLao();

/** State of the player's dungeon crawl. Base class of `DungeonModel`. */
export abstract class CrawlModel extends BaseModel_T {
  declare f_qxdiff: number;
  /** The last cleared stage, 0 if there is none. */
  declare f_qxcurrentId: number;
  /** Difficulty at the start of the period. */
  declare $_initDiff: number;
  /** End of the period in server seconds, 0 if none is running. */
  declare $_qxdlEndTime: number;
  declare $_qxStar: number;

  /** The team with its attributes at the time when it was saved. */
  declare $_saveData: readonly ItemsModelInfo[];
  declare $_saveJingling: number;
  declare $_fightPower: number;
  // HP and anger after the last fights: own heroes by id, enemies by card. Missing entries have full HP
  declare $_selfsHp: Left;
  declare $_enemysHp: Left;
  declare $_dilaoAnger: Left;

  /** Bought buffs by entry id. The second list contains the ids in display order. */
  declare $_qxAllBuffList: ReadonlyMap<number, DiLaoBuffInfo>;
  declare $_qxBuffIdList: readonly number[];
  /** Active buffs for own heroes and for enemies. */
  declare $_qxBuffList: readonly number[];
  declare $_qxEnemyBuffList: readonly number[];
  /** Bought buffs with the shop stage. */
  declare $_qxdlBuffShopData: readonly (readonly [stage: number, buff: number])[];
  declare $_qxItemUseData: ReadonlySet<number>;
  declare $_lastAward: readonly (readonly [item: number, count: number])[];

  /** Difficulty that the player has selected but not confirmed. */
  declare $_tempDiff: number;
  /** The player has chosen the hard version. */
  declare $_diyu: boolean;
  /** The player must choose between the easy and the hard version before the next fight. */
  declare $_diyuShow: boolean;
  /** The summary has been shown in this period, or waits until the list of gained items closes. */
  declare $_isChallengeOpenView: boolean;
  declare $_gongxihuodeClose: boolean;
  /** The player has opened the crawl in this period. */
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
  }
  override f_newDay(): void {
    this.raise(DungeonEvent.$_DILAO_INIT);
    this.f_invalidaInit();
  }
  /** A period can last several days, so reset only one that has ended. */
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
    const isOther = difficulty !== this.f_qxdiff;
    if (isOther && this.f_qxdiff) this.$_diyu = false;
    // After a reset of the run, its end shows the summary again.
    if (isOther) this.$_isChallengeOpenView = this.$_gongxihuodeClose = false;
    this.f_qxcurrentId = stage;
    this.f_qxdiff = difficulty;
    if (isOther) this.raise(DungeonEvent.$_DILAO_DIFF_UPDATE);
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
    this.f_updateDungeonRed();
  }
  f_setHp(kind: number, hp: Left): void {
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
    const acting = entries.filter(({ $_times }) => $_times !== 0).map(({ $_buffId }) => $_buffId);
    this.$_qxAllBuffList = new Map(entries.map((entry) => [entry.id, entry]));
    this.$_qxBuffIdList = entries.map(({ id }) => id);
    this.$_qxBuffList = acting.filter(isOwn);
    this.$_qxEnemyBuffList = acting.filter((buff) => !isOwn(buff));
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

  /** Undefined if the difficulty has been cleared. */
  get f_nextStage(): DungeonDiLaoCVO | undefined {
    return table().f_getCvo(this.f_qxdiff, this.f_qxcurrentId + 1);
  }
  private get isCleared(): boolean {
    return this.f_qxdiff > 0 && !this.f_nextStage;
  }
  /** Whether the first difficulty of the period has been cleared and the player can choose a harder one. */
  get f_mayRise(): boolean {
    const offered = GameManager.cvo.f_getDilaoDiff().f_getInfo(this.f_qxdiff)?.$_selectDiff ?? [];
    return this.isCleared && this.$_initDiff === this.f_qxdiff && offered.length > 0;
  }
  /** Whether no difficulty is left in this period. */
  get isRunOver(): boolean {
    return this.isCleared && !this.f_mayRise;
  }
  f_getQXDLItemIsUse(item: number): boolean {
    return this.$_qxItemUseData.has(item);
  }
  f_getQXDLBuffShop(difficulty: number, stage: number): BuffOffer[] {
    const bought = this.$_qxdlBuffShopData.filter(([at]) => at === stage).map(([, buff]) => buff);
    const offers = table().f_getCvo(difficulty, stage)?.$_buffId ?? [];
    return offers.map(($_buffId) => ({ $_buffId, $_isBuy: bought.includes($_buffId) }));
  }

  // HP

  /** Returns the HP of a hero of the team. */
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
  /** Whether a healing potion would have an effect. */
  get f_hasWounded(): boolean {
    const states = this.$_saveData.map((hero) => this.f_hpOf(hero));
    return states.some(({ hp, max }) => hp > 0 && hp < max);
  }
  get f_areAllDead(): boolean {
    return this.$_saveData.length > 0 && this.$_saveData.every((hero) => this.f_isDead(hero));
  }
  /** Returns the HP of an enemy in the next stage. */
  f_enemyHpOf(card: number): { hp: number; max: number } {
    const bag = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_getAttrVO();
    const max = Math.round((bag?.f_getAttrValue(AttrType.$_hp_Max) ?? 0) * (this.$_diyu ? HARD_HP_FACTOR : 1));
    return { hp: Math.max(0, this.$_enemysHp.get(card) ?? max), max };
  }

  /** The living heroes of the team with their remaining HP and anger, and the spirit. */
  get f_qxSelf(): BattleCardItem[] {
    const isAngry = this.f_getQXDLItemIsUse(DungeonConst.$_QXDL_ANGER);
    const living = this.$_saveData.slice(0, TEAM_SIZE).filter((hero) => !this.f_isDead(hero));
    const team = living.map((hero) => {
      const item = new BattleCardItem();
      item.$_serverId = hero.id;
      item.$_type = HERO;
      item.$_isSelf = true;
      item.f_setValue(hero.f_heroCVO?.id ?? 0, hero.f_heroAttr?.f_clone(), [], this.f_hpOf(hero).hp);
      item.f_addSceneBuffs(this.$_qxBuffList);
      item.$_psSkillList = hero.f_getPsSkillList();
      item.$_buffs.push(...models.f_getSpiritEquip().f_getSelfBuffList(hero.id));
      const anger = this.$_dilaoAnger.get(hero.id);
      if (isAngry) item.$_curAng = item.f_getAttr(AttrType.$_anger_Max);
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
      [RedId.CRAWL]: () => !this.isSeen && this.isWaiting,
      [RedId.CRAWL_TIP]: () => !this.$_saveData.length && this.isWaiting,
    };
  }
  /** Whether the player can continue the run. */
  private get isWaiting(): boolean {
    const isOn = this.$_qxdlEndTime > serverSeconds();
    return isOn && OpenCVO.f_isOpenOne(OpenCVO.$_DILAO) && !this.isRunOver && !this.f_areAllDead;
  }
}
