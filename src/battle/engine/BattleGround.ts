import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { CardType } from '../../hero/cards/CardType';
import { HeroConst } from '../../hero/cards/HeroConst';
import type { BattleCardItem } from '../units/BattleCardItem';
import { CardGameObject } from '../units/CardGameObject';
import type { Battle } from './Battle';
import { BattleEvent } from './BattleEvent';
import { BattleSkillTargetRange, rowOf } from './BattleSlots';

/**
 * Additional distance between the two sides when they appear, in pixels. The same number is the duration of their walk
 * towards each other, in milliseconds.
 */
export const TEAM_DISTANCE = 800;

/** Row number of pets, after the three rows of the line-up. */
const PET_ROW = 4;
/**
 * First id for summoned units. The playback of a battle record does not create summoned units, so summoned units must
 * not change the ids of the other units.
 */
const FIRST_SUMMONED_ID = 1_000_000;

/** Creates the units of a battle and places them on the ground. */
export class BattleGround {
  /** Id of the next unit. */
  $_cardIdIndex = 0;
  private nextSummonedId = FIRST_SUMMONED_ID;

  constructor(private readonly battle: Battle) {}

  /** Groups the combatants into four rows: front, centre, back and pets. Spirits belong to the back row. */
  f_updatePos(items: readonly BattleCardItem[]): BattleCardItem[][] {
    const groups: BattleCardItem[][] = [[], [], [], []];
    for (const item of items) {
      const { $_type, $_location } = item.f_cvo ?? {};
      let row = rowOf($_location ?? 0);
      if ($_type === CardType.$_PET) row = PET_ROW;
      if ($_type === CardType.$_JINGLING) row = BattleSkillTargetRange.$_BACK;
      if (row) groups[row - 1].push(item);
      else Manager_T.$_log.f_trace(LogType_T.$_INFO, item.id, '卡牌的location有误');
    }
    return groups;
  }

  /** Creates the units of the player's side. Removes all existing units, because the new ids begin at 0 again. */
  f_createSelfViews(items: readonly BattleCardItem[]): CardGameObject[] {
    this.$_cardIdIndex = 0;
    this.battle.f_objectList.f_clear();
    this.battle.$_hurtStatistics.clear();
    const groups = this.f_updatePos(items);
    // The main role stands in the middle if the centre row has at least three heroes.
    const centre = groups[BattleSkillTargetRange.$_CENTER - 1];
    const main = centre.findIndex((item) => item.f_cvo?.$_camp === HeroConst.$_CAMP_4);
    const middle = centre.length >> 1;
    if (centre.length > 2 && main >= 0) [centre[main], centre[middle]] = [centre[middle], centre[main]];
    return this.createSide(groups, true);
  }

  /** Creates the enemies of a wave. */
  f_createOtherViews(items: readonly BattleCardItem[]): CardGameObject[] {
    this.battle.f_objectList.f_clearOtherObject();
    return this.createSide(this.f_updatePos(items), false);
  }
  private createSide(groups: readonly BattleCardItem[][], isSelf: boolean): CardGameObject[] {
    const offset = isSelf ? -TEAM_DISTANCE / 2 : TEAM_DISTANCE / 2;
    const units = this.createUnits(groups, isSelf, offset, () => this.$_cardIdIndex++);
    this.battle.raise(BattleEvent.$_BATTLE_UPDATE_COMBINATION);
    return units;
  }

  /** Creates the units that `summoner` has just summoned. They fight on its side. */
  f_createSummonViews(summoner: number): CardGameObject[] {
    const owner = this.battle.f_objectList.f_getCardByID(summoner);
    const items = owner?.$_battleCardItem?.$_summonList;
    if (!owner || !items) return [];
    owner.$_summonList = this.createUnits(this.f_updatePos(items), owner.$_isSelf, 0, () => this.nextSummonedId++);
    return owner.$_summonList;
  }

  private createUnits(
    groups: readonly BattleCardItem[][],
    isSelf: boolean,
    offset: number,
    nextId: () => number,
  ): CardGameObject[] {
    const { battle } = this;
    const list = battle.f_objectList;
    const units: CardGameObject[] = [];
    for (const group of groups) {
      for (const [i, item] of group.entries()) {
        const unit = new CardGameObject();
        unit.$_isSelf = isSelf;
        unit.f_tscaleX = isSelf ? 1 : -1;
        unit.f_init(battle, item, nextId());
        unit.f_battlePos = [group.length, i + 1];
        unit.f_move(unit.$_battleX + battle.f_cameraX + offset, unit.$_battleY);
        if (isSelf) list.f_addSelfObject(unit);
        else list.f_addOtherObject(unit);
        battle.triggers.f_setPskillData(unit);
        unit.f_addInitBuff();
        units.push(unit);
      }
    }
    battle.stage.f_sortAll();
    return units;
  }
}
