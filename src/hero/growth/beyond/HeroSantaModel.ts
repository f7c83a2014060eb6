import { GainLossVO } from '../../../core/config/GainLossVO';
import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import type { Container, Image } from '../../../engine';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { AttrVO } from '../../attributes/AttrVO';
import { HeroSantaConst, HeroSantaEvent } from './HeroSantaConst';
import { linkRate } from './linkRate';
import type { Point } from './points';
import type { HeroSantaInfoData } from './records';
import { mapHolesAt, skillHolesAt, starOfMapHole, starOfSkillHole, starOfSystem } from './rules';
import { type GradeStars, gradeStars } from './stars/gradeStars';
import { type HeroSantaSkillCVO, SantaLabel } from './tables';

const { $_NORMAL_TUPO_MAX, $_SKILL_COUNT, $_SYS_TYPE_EQM, $_SYS_TYPE_EQM_LV } = HeroSantaConst;
const COMPOSE_TABS = [1, 2, 3, 4];

/**
 * States of a hole in the star map. `OUT_OF_REACH`: the hero needs more stars. `CLOSED`: the player can open the hole.
 */
export const MapHole = { OUT_OF_REACH: 1, CLOSED: 2, EMPTY: 3, FILLED: 4 } as const;

/**
 * Keeps a record for each hero that has entered the growth beyond ten stars, and calculates what the hero gains from it
 * and what the player can do next.
 */
export class HeroSantaModel extends BaseModel_T {
  /** Records by hero id. */
  declare private infos: Map<number, HeroSantaInfoData>;
  /**
   * Holes in the skill wheel that a new star has just unlocked, by hero id. When a hole is drawn, it plays an effect
   * and removes itself from this list.
   */
  declare $_unlockSkillPreArr: Record<number, number[]>;
  /** Holes in the star map that a new star has just unlocked, by hero id. */
  declare $_unlockStarMapPreArr: Record<number, number[]>;
  /** Hole for which the player chooses a stone. */
  declare $_starMapPos: number;
  /**
   * The shining stars on the star-up screen. The model keeps them, because they are still visible for a moment after
   * that screen has closed.
   */
  declare private stars: GradeStars | undefined;

  override f_init(): void {
    this.infos = new Map();
    this.$_unlockSkillPreArr = {};
    this.$_unlockStarMapPreArr = {};
    this.$_starMapPos = 0;
    this.f_disposeIconEff();
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT, ItemsEvent.$_HERO_UPDATE_EVENT]);
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_COIN]);
    this.redsDependOn(this, [HeroSantaEvent.$_SANTA_ALL_INFO, HeroSantaEvent.$_SANTA_SINGLE_INFO]);
  }
  override get reds(): Reds {
    return { [RedId.HERO_BEYOND]: () => this.battleHeroes().some(({ id }) => this.f_getRedByHero(id)) };
  }

  // Updates from the server

  f_postAllInfo(infos: readonly HeroSantaInfoData[]): void {
    this.infos = new Map(infos.map((info) => [info.$_heroId, info]));
    this.raise(HeroSantaEvent.$_SANTA_ALL_INFO);
  }
  f_postOneInfo(info: HeroSantaInfoData): void {
    this.infos.set(info.$_heroId, info);
    this.raise(HeroSantaEvent.$_SANTA_SINGLE_INFO);
  }
  // These two update the record themselves, because the server may send no new one.
  f_postSkillUse(hero: number, book: number, hole: number): void {
    const info = this.infos.get(hero);
    if (info && info.$_skillList.get(hole) !== book) {
      info.$_skillList.set(hole, book);
      this.f_postOneInfo(info);
    }
    this.raise(HeroSantaEvent.$_SKILL_USE_POST, hole);
  }
  f_postOpenMapHole(hero: number, hole: number): void {
    const info = this.infos.get(hero);
    if (info && !info.$_unlockHole.includes(hole)) {
      info.$_unlockHole.push(hole);
      this.f_postOneInfo(info);
    }
    this.raise(HeroSantaEvent.$_OPEN_MAP_HOLE, [hero, hole]);
  }

  // Entering the growth beyond ten stars

  f_getInfo(hero: number): HeroSantaInfoData | undefined {
    return this.infos.get(hero);
  }
  /** Returns whether the hero has entered the growth beyond ten stars. */
  f_isSysActive(hero: number): boolean {
    return this.infos.has(hero);
  }
  f_getSysOpenStar(): number {
    return starOfSystem($_SYS_TYPE_EQM);
  }
  /** Returns whether the hero can enter the growth beyond ten stars. */
  f_getSysIsOpen(hero: ItemsModelInfo): boolean {
    const card = hero.f_heroCVO;
    // The main screen of this feature shows only heroes in battle positions.
    if (!card || !hero.isInBattle || hero.f_getStar() < $_NORMAL_TUPO_MAX || !OpenCVO.f_isOpenOne(OpenCVO.$_HERO_SANTA))
      return false;
    return Math.min(GameManager.cvo.f_getCardTupo().f_getMaxLev(card.$_tupoType), card.$_tupoMax) > $_NORMAL_TUPO_MAX;
  }
  /** Saves that the player has opened the screen `HERO_SANTA_MAIN` for a hero. */
  f_sendSaveValue(hero: number): void {
    const { $_save } = GameManager;
    const saved = $_save.f_getValue(SaveDataUtil.$_HERO_SANTA_OPEN).split(',');
    const others = saved.filter((id) => id !== '-1' && id !== `${hero}`);
    $_save.put(SaveDataUtil.$_HERO_SANTA_OPEN, [...others, hero].join(','));
  }
  private battleHeroes(): ItemsModelInfo[] {
    const heroes = models.f_getItems().f_getHeroStore().f_getBattleList(false);
    return heroes.filter((hero) => hero !== undefined);
  }
  /**
   * Selects the first hero of the line-up that has entered the growth beyond ten stars. Returns false if there is none,
   * and tells the player so if `showTip` is true. Raises `HeroEvent.$_SELECT_HERO` if `raise` is true.
   */
  f_checkBattleList(raise: boolean, showTip: boolean): boolean {
    const hero = this.battleHeroes().find(({ id }) => this.f_isSysActive(id));
    if (hero) models.f_hero.f_setSelectPos(hero.pos, raise);
    else if (showTip) FloatMsg.f_show(word('heroSantaIV21'));
    return !!hero;
  }

  /**
   * Call when a hero has gained stars. Adds the holes that the new stars have unlocked to `$_unlockSkillPreArr` and
   * `$_unlockStarMapPreArr`. `before` and `now` are numbers of stars.
   */
  f_dispatchSkillHoleUnlock(hero: number, before: number, now: number): void {
    if (now <= before) return;
    addHoles(this.$_unlockSkillPreArr, hero, skillHolesAt(before), skillHolesAt(now));
    addHoles(this.$_unlockStarMapPreArr, hero, mapHolesAt(before), mapHolesAt(now));
  }

  // Weapon

  /**
   * Returns the attributes that the hero gains from its weapon at its present level, or at the next level if `next` is
   * true. The caller has to release the object.
   */
  f_getEqmAttr(hero: ItemsModelInfo, next = false): AttrVO {
    const sum = Manager_T.$_pool.f_create(AttrVO);
    const weapon = GameManager.cvo.f_getSanTaEqm().f_getInfoByHero(hero.f_heroCVO?.id ?? 0);
    if (!weapon || hero.f_getStar() < this.f_getSysOpenStar()) return sum;
    const level = (hero.f_santaInfo?.$_weaponLv ?? 0) + (next ? 1 : 0);
    sum.f_addAttrVO(weapon.$_baseAttr);
    for (const row of GameManager.cvo.f_getSanTaEqmLv().f_getHeroInfo(weapon.$_id)?.values() ?? []) {
      if (row.$_lev <= level) sum.f_addAttrVO(row.$_attr);
    }
    return sum;
  }
  /** Returns the id of the weapon's passive skill, or of its next one if `next` is true. 0 if there is none. */
  f_getEqmSkill(hero: ItemsModelInfo | null | undefined, next = false): number {
    const info = hero?.f_santaInfo;
    const { cvo } = GameManager;
    const weapon = info && cvo.f_getSanTaEqm().f_getInfoByHero(hero?.f_heroCVO?.id ?? 0);
    if (!weapon) return 0;
    const levels = cvo.f_getSanTaEqmLv();
    const skillKey = next
      ? levels.f_getNextEqmSkill(weapon.$_id, info.$_weaponLv)
      : levels.f_getCurEqmSkill(weapon.$_id, info.$_weaponLv);
    return (skillKey && cvo.f_getSanTaEqmSkill().f_getInfo(weapon.$_id, skillKey)?.$_skillId) || 0;
  }
  /** Returns whether the player can level up the weapon. */
  f_getEqmRed(hero: ItemsModelInfo): boolean {
    const { cvo } = GameManager;
    const star = hero.f_getStar();
    const nextLevel = (hero.f_santaInfo?.$_weaponLv ?? 0) + 1;
    const unlock = cvo.f_getSanTaUnlock().f_getInfoByEqmLv(nextLevel);
    if (star < starOfSystem($_SYS_TYPE_EQM_LV) || !unlock || star < unlock.$_star) return false;
    const weapon = cvo.f_getSanTaEqm().f_getInfoByHero(hero.f_heroCVO?.id ?? 0);
    const row = weapon && cvo.f_getSanTaEqmLv().f_getInfo(weapon.$_id, nextLevel);
    return !!row && GainLossVO.f_isAllEnough(row.$_loss);
  }

  // Skill wheel

  f_getSkillOpenHoleByStar(star: number): number {
    return skillHolesAt(star);
  }
  f_getSkillIsOpen(hole: number, star: number): boolean {
    return hole <= skillHolesAt(star);
  }
  f_getOpenStarBySkillPos(hole: number): number {
    return starOfSkillHole(hole);
  }
  f_getHeroSkillListLen(hero: ItemsModelInfo): number {
    return hero.f_santaInfo?.$_skillList.size ?? 0;
  }
  /** Returns the skills that a hero has learned, sorted by priority. */
  learnedBy(hero: ItemsModelInfo): HeroSantaSkillCVO[] {
    const table = GameManager.cvo.f_getSanTaSkill();
    const books = [...(hero.f_santaInfo?.$_skillList.values() ?? [])];
    return books.flatMap((book) => table.f_getInfoByItemId(book) ?? []).sort((a, b) => a.$_priority - b.$_priority);
  }
  f_getHeroSkill(hero: ItemsModelInfo): number[] {
    return this.learnedBy(hero).flatMap(({ $_skill }) => $_skill || []);
  }
  /** Returns whether the hero's skill wheel has an empty hole and the player has a skill book. */
  f_getSkillRed(hero: ItemsModelInfo): boolean {
    const info = hero.f_santaInfo;
    if (!info) return false;
    const holes = Array.from({ length: $_SKILL_COUNT }, (_, i) => i + 1);
    const star = hero.f_getStar();
    if (!holes.some((hole) => this.f_getSkillIsOpen(hole, star) && !info.$_skillList.has(hole))) return false;
    const table = GameManager.cvo.f_getSanTaSkill();
    return models
      .f_getItems()
      .f_getBagStore()
      .f_santaSkill.some((id) => table.f_getInfoByItemId(bagItem(id)?.f_base_id ?? 0));
  }

  // Star map

  f_getStarMapCountByStar(star: number): number {
    return mapHolesAt(star);
  }
  f_getStarByHoleId(hole: number): number {
    return starOfMapHole(hole);
  }
  /** Returns one of `MapHole`. */
  f_getStarMapPosState(hero: ItemsModelInfo, hole: number): number {
    const info = hero.f_santaInfo;
    if (info?.$_starMap.has(hole)) return MapHole.FILLED;
    if (info?.$_unlockHole.includes(hole)) return MapHole.EMPTY;
    return hole <= mapHolesAt(hero.f_getStar()) ? MapHole.CLOSED : MapHole.OUT_OF_REACH;
  }
  private holesOf(hero: ItemsModelInfo) {
    return [
      ...(GameManager.cvo
        .f_getSanTaStarMap()
        .f_getHeroInfo(hero.f_heroCVO?.id ?? 0)
        ?.values() ?? []),
    ];
  }
  f_getStarMapIsAllOpen(hero: ItemsModelInfo): boolean {
    const holes = this.holesOf(hero);
    const open = hero.f_santaInfo?.$_unlockHole ?? [];
    return holes.length > 0 && holes.every(({ $_hole }) => open.includes($_hole));
  }
  /** Returns the attributes of all stones. The caller has to release the object. */
  f_getStarMapAttr(hero: ItemsModelInfo): AttrVO {
    const sum = Manager_T.$_pool.f_create(AttrVO);
    for (const stone of stonesOf(hero)) sum.f_addAttrVO(stone.$_attr);
    return sum;
  }
  /** Returns the bonus for several stones of the same type. The caller has to release the object. */
  f_getStarMapLinkAttr(hero: ItemsModelInfo): AttrVO {
    const sum = Manager_T.$_pool.f_create(AttrVO);
    const all = stonesOf(hero);
    for (const type of new Set(all.map((stone) => stone.$_santaStoneType))) {
      if (!type) continue;
      const stones = all.filter((stone) => stone.$_santaStoneType === type);
      const same = Manager_T.$_pool.f_create(AttrVO);
      for (const stone of stones) same.f_addAttrVO(stone.$_attr);
      sum.f_addAttrVO(same, this.f_getStarMapRatio(stones.length));
      same.f_pool();
    }
    return sum;
  }
  f_getStarMapRatio(count: number): number {
    return linkRate(count);
  }
  /** Returns whether the player can open the hole and pay for it. */
  f_starMapUnlockPosRed(hero: ItemsModelInfo, hole: number): boolean {
    if (this.f_getStarMapPosState(hero, hole) !== MapHole.CLOSED) return false;
    const row = GameManager.cvo.f_getSanTaStarMap().f_getInfo(hero.f_heroCVO?.id ?? 0, hole);
    return !!row && GainLossVO.f_isAllEnough(row.$_loss);
  }
  /**
   * Returns whether the bag contains a stone for an empty hole, or a better one for a hole with a stone. `type` limits
   * the search to a type of stone, 0 stands for all types.
   */
  f_starMapEquipPosRed(hero: ItemsModelInfo, hole: number, type = 0): boolean {
    const state = this.f_getStarMapPosState(hero, hole);
    if (state !== MapHole.EMPTY && state !== MapHole.FILLED) return false;
    const acceptedType = GameManager.cvo.f_getSanTaStarMap().f_getInfo(hero.f_heroCVO?.id ?? 0, hole)?.$_itemType ?? 0;
    const inserted = GameManager.cvo.f_getItem().f_getCvo(hero.f_santaInfo?.$_starMap.get(hole) ?? 0);
    return bagStones().some(({ cvo: stone }) => {
      if (!stone || (type && stone.$_santaStoneType !== type)) return false;
      if (acceptedType && stone.$_santaStoneType !== acceptedType) return false;
      return state === MapHole.EMPTY || (inserted?.f_quality ?? 0) < stone.f_quality;
    });
  }
  /** Returns whether the player can compose any of the stones on this tab (1 to 4) of `HeroSantaComposeView`. */
  f_starMapComposeTypeRed(tab: number): boolean {
    return bagStones().some((stone) => {
      const row = GameManager.cvo.f_getSanTaCompose().f_getInfo(stone.f_base_id);
      return row?.$_type === tab && stone.$_quantity >= row.$_needCount && GainLossVO.f_isAllEnough(row.$_loss);
    });
  }
  f_starMapComposeRed(): boolean {
    return COMPOSE_TABS.some((tab) => this.f_starMapComposeTypeRed(tab));
  }
  /** Returns whether the player can open a hole of the star map, or insert a stone or a better one. */
  hasMapRed(hero: ItemsModelInfo): boolean {
    return this.holesOf(hero).some(
      ({ $_hole }) => this.f_starMapUnlockPosRed(hero, $_hole) || this.f_starMapEquipPosRed(hero, $_hole),
    );
  }

  /**
   * Adds to `sum` all attributes that a hero gains beyond ten stars: from the weapon, the star map and the learned
   * skills. The server calculates the same sum.
   */
  addAttributes(sum: AttrVO, hero: ItemsModelInfo): void {
    const stones = this.f_getStarMapAttr(hero);
    for (const attributes of [this.f_getEqmAttr(hero), this.f_getStarMapLinkAttr(hero)]) {
      sum.f_addAttrVO(attributes);
      attributes.f_pool();
    }
    for (const skill of this.learnedBy(hero)) sum.f_addAttrVO(skill.$_attr);
    const bonus = Number(GameManager.cvo.f_getSanTaConst().f_getInfo(SantaLabel.ALL_OPEN)) || 0;
    sum.f_addAttrVO(stones);
    if (this.f_getStarMapIsAllOpen(hero)) sum.f_addAttrVO(stones, bonus);
    stones.f_pool();
  }

  // Red dots of a hero

  f_getStarUpRed(hero: ItemsModelInfo): boolean {
    return hero.f_getStar() >= $_NORMAL_TUPO_MAX && models.f_hero.f_isCanTupo(hero);
  }
  /** Returns whether there is anything to do for the hero with this id. */
  f_getRedByHero(id: number): boolean {
    const hero = models.f_getItems().f_getHeroStore().f_getItemById(id);
    if (!hero || !this.f_isSysActive(id)) return false;
    return this.f_getStarUpRed(hero) || this.f_getSkillRed(hero) || this.f_getEqmRed(hero) || this.hasMapRed(hero);
  }

  // Stars of the star-up screen

  /** Index of the next star that flies to `HeroSantaMainView`. */
  get $_curEffIndex(): number {
    return this.stars?.next ?? 0;
  }
  set $_curEffIndex(v: number) {
    if (this.stars) this.stars.next = v;
  }
  f_showSmallStar(view: Container, hero: ItemsModelInfo, image: Image, index: number, force = false): void {
    this.stars ??= gradeStars();
    this.stars.show(view, hero, image, index, force);
  }
  /** Shows the star with this index, 0 to 5. After the last one, all six stars fly to `HeroSantaMainView`. */
  f_starUpTween(view: Container, hero: ItemsModelInfo, image: Image, index: number): void {
    this.f_showSmallStar(view, hero, image, index, true);
    if (index === 5) this.f_starUpTween2();
  }
  f_starUpTween2(): void {
    this.stars?.fly(() => this.raise(HeroSantaEvent.$_STAR_UP_EFF));
  }
  f_getStarPos(index: number): Point {
    return this.stars?.positionOf(index) ?? { x: 0, y: 0 };
  }
  /** Whether the star-up screen is open, or its stars are flying to `HeroSantaMainView`. */
  get isShowingStarUp(): boolean {
    return !!this.stars;
  }
  f_disposeIconEff(): void {
    this.stars?.f_dispose();
    this.stars = undefined;
  }
}

/** Adds the holes that are unlocked now but were not before. `before` and `now` are numbers of unlocked holes. */
function addHoles(lists: Record<number, number[]>, hero: number, before: number, now: number): void {
  for (let hole = before + 1; hole <= now; hole++) {
    lists[hero] ??= [];
    if (!lists[hero].includes(hole)) lists[hero].push(hole);
  }
}
const bagItem = (id: number): ItemsModelInfo | undefined => models.f_getItems().f_getBagItem(id);
const bagStones = (): ItemsModelInfo[] =>
  models
    .f_getItems()
    .f_getBagStore()
    .f_santaStone.flatMap((id) => bagItem(id) ?? []);
/** Returns the stones in a hero's star map. */
const stonesOf = (hero: ItemsModelInfo) =>
  [...(hero.f_santaInfo?.$_starMap.values() ?? [])].flatMap((id) => GameManager.cvo.f_getItem().f_getCvo(id) ?? []);
