import { BattleCardItem } from '../../battle/units/BattleCardItem';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverMilliseconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { RedId } from '../../home/red/RedId';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { enterCampDungeon } from './battle';
import { CampDunEvent, TEAM_SIZE } from './CampDunConst';
import type { CampDunData, CampDunProData } from './records';
import type { CampDunOpenCVO } from './tables';

/**
 * Camp number of the main role and of heroes without a camp. They have no dungeon, and are neither stronger nor weaker
 * in the dungeons of the three camps.
 */
const CAMP_WITHOUT_DUNGEON = 4;
/** The name of a camp has the key `campDunIV` + (this number + camp) in the language table. */
const NAME_KEY_OFFSET = 19;

const heroes = () => models.f_getItems().f_getHeroStore();
/** Returns the item id of a hero. Heroes with the same card have the same item id. */
const baseOf = (hero: number): number | undefined => heroes().f_getItemById(hero)?.f_base_id;

/** The camp dungeons, and the team that the player is selecting for one of them. */
export class CampDunModel extends BaseModel_T {
  /** Attempts used today. */
  declare $_getCount: number;
  /** Highest cleared difficulty, by camp. */
  declare $_proArr: ReadonlyMap<number, CampDunProData>;
  /** Dungeons that are open today, by camp. */
  declare $_campArr: ReadonlyMap<number, CampDunData>;
  /** Ids of the selected heroes, with the main role first. */
  declare $_selectHeroIds: readonly number[];
  /** Camp of the dungeon for which the player selected a team last. */
  declare $_curCamp: number;
  /** State of the red dot. It only changes when the server has sent the state of the dungeons. */
  declare private hasRed: boolean;

  override f_init(): void {
    this.$_getCount = 0;
    this.$_proArr = new Map();
    this.$_campArr = new Map();
    this.hasRed = false;
    this.$_selectHeroIds = [];
    this.$_curCamp = 0;
    EventFunManager.f_addFun(this, CampDunEvent.$_MID_NIGHT, this.f_midNightGo, this);
  }
  /** Closes the views at midnight, because other dungeons open then. */
  f_midNightGo(): void {
    Manager_T.$_view.f_hide(ViewId.CAMP_DUN_FIGHT_PRE);
    Manager_T.$_view.f_hide(ViewId.CAMP_DUN_CHALL, true);
  }

  f_postInfo(count: number, progress: readonly CampDunProData[], camps: readonly CampDunData[]): void {
    this.$_getCount = count;
    this.$_proArr = new Map(progress.map((entry) => [entry.$_type, entry]));
    this.$_campArr = new Map(camps.map((entry) => [entry.$_type, entry]));
    this.raise(CampDunEvent.$_UPDATE_INFO);
    this.updateReds();
  }
  /** Starts the fight that the server has allowed. */
  f_postCombat(camp: number, difficulty: number, _team: readonly number[]): void {
    const row = GameManager.cvo.f_getCampDunChap().f_getMapData(camp, difficulty);
    if (row) enterCampDungeon(row);
  }
  /** Called after a sweep. Does nothing, because the server sends the rewards and the new state in other messages. */
  f_postAward(_camp: number, _difficulty: number): void {}

  /** Number of attempts that are left today. */
  get f_left(): number {
    return GameManager.cvo.f_getCampDunConst().f_attempts - this.$_getCount;
  }
  /** Returns the highest difficulty that the player has cleared in a camp's dungeon, 0 if there is none. */
  f_getCleared(camp: number): number {
    return this.$_proArr.get(camp)?.$_hard ?? 0;
  }
  f_allRed(): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_CAMP_DUN) && this.f_left > 0;
  }
  override f_draw(): void {
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.hasRed = this.f_allRed();
  }
  override get reds(): Reds {
    return { [RedId.CAMP_DUNGEON]: () => this.hasRed };
  }
  /** Returns the name of a camp. */
  f_getName(camp: number): string {
    return camp >= 1 && camp <= CAMP_WITHOUT_DUNGEON ? word(`campDunIV${NAME_KEY_OFFSET + camp}`) : '';
  }
  /** Returns the weekday from 1 (Monday) to 7 (Sunday). */
  f_getCurDayByServerTime(): number {
    return new Date(serverMilliseconds()).getDay() || 7;
  }

  // Team

  /**
   * Selects the saved team of a dungeon, without heroes whom the player no longer owns. Two heroes of the saved team
   * can have the same card, because players can turn a hero into another one (`hero/house`). Only the first of the two
   * is selected, because the server accepts each card only once.
   */
  f_prepare(camp: number): void {
    this.$_curCamp = camp;
    const saved = this.$_campArr.get(camp)?.$_battleIds ?? [];
    const cards = saved.map(baseOf);
    this.$_selectHeroIds = saved.filter((id, i) => baseOf(id) && cards.indexOf(baseOf(id)) === i);
    const mainRole = heroes().f_getMainRole()?.id;
    if (mainRole && !this.$_selectHeroIds.includes(mainRole))
      this.$_selectHeroIds = [mainRole, ...this.$_selectHeroIds.slice(1)];
  }
  /** Selects a hero, or deselects him if he is in the team. He replaces a hero with the same card. */
  f_addHero(id: number): void {
    const team = this.$_selectHeroIds;
    if (team.includes(id)) {
      this.f_removeHero(id);
      return;
    }
    const hasSameCard = (hero: number) => baseOf(hero) === baseOf(id);
    if (team.some(hasSameCard)) this.select(team.map((hero) => (hasSameCard(hero) ? id : hero)));
    else if (team.length < TEAM_SIZE) this.select([...team, id]);
  }
  /** Deselects a hero. The main role must stay in the team. */
  f_removeHero(id: number): void {
    if (id !== heroes().f_getMainRole()?.id) this.select(this.$_selectHeroIds.filter((hero) => hero !== id));
  }
  private select(team: readonly number[]): void {
    this.$_selectHeroIds = team;
    this.raise(CampDunEvent.$_HERO_SELECT);
  }

  /** Returns the selected team with its attributes in this dungeon, and the spirit that fights beside the heroes. */
  f_getSelfs(camp: number): BattleCardItem[] {
    const rules = GameManager.cvo.f_getCampDunOpen().f_getInfo(camp);
    const team = this.$_selectHeroIds.flatMap((id, i) => {
      const copy = heroes().f_getItemById(id)?.f_cloneHeroBase();
      return copy ? Object.assign(copy, { pos: i + 1 }) : [];
    });
    const fighters = models.f_hero.f_calcHeroAddPosAttrs(team).map((hero) => createFighter(hero, rules));
    const spirit = models.f_getJingLing().f_getBattleItem();
    return spirit ? [...fighters, spirit] : fighters;
  }
}

function createFighter(hero: ItemsModelInfo, rules: CampDunOpenCVO | undefined): BattleCardItem {
  const item = new BattleCardItem();
  const attributes = hero.f_getAttrVO()?.f_clone();
  if (attributes && rules) adjustToDungeon(attributes, hero.f_heroCVO?.$_camp, rules);
  item.$_serverId = hero.id;
  item.f_setValue(hero.f_heroCVO?.id ?? 0, attributes);
  item.$_psSkillList = hero.f_getPsSkillList();
  item.$_buffs.push(...models.f_getSpiritEquip().f_getSelfBuffList(hero.id));
  item.$_isSelf = true;
  return item;
}
/** Makes a hero stronger in the dungeon of his own camp, and weaker in the other two dungeons. */
function adjustToDungeon(attributes: AttrVO, camp: number | undefined, rules: CampDunOpenCVO): void {
  const { $_attack } = AttrType;
  if (camp === CAMP_WITHOUT_DUNGEON) return;
  if (camp === rules.$_type) attributes.f_addAttrVO(rules.$_addAttr);
  else attributes.put($_attack, Math.floor((attributes.f_getAttrValue($_attack) * (100 - rules.$_deffRadio)) / 100));
}
