import { skillTables } from '../../../world/battle/skills/rows';
import '../../../world/battle/skills';
import { coreTables } from '../../../world/core/tables';
import { commonIV } from '../../../world/core/texts';
import { attributeTables } from '../../../world/hero/attributes/tables';
import { cardTables } from '../../../world/hero/cards/tables';
import { block, type TableRows, writeTables } from '../../../world/tables/write';
import '../../core';
import { CVOManager } from '../../core/config/CVOManager';
import { CVOModel_T } from '../../core/config/CVOModel_T';
import { GameManager } from '../../core/GameManager';
import { setUpBasics } from '../../framework/fixture';
import { LangManager_T } from '../../framework/LangManager_T';
import { row } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import '../../hero/attributes';
import '../../hero/cards';
import type { Battle, BattleOptions } from '../engine/Battle';
import { newBattle } from '../engine/newBattle';
import '../skills';
import type { SkillCVO } from '../skills/tables';
import { BattleCardItem } from './BattleCardItem';

let file: Uint8Array | undefined;

/** Loads the tables of the sample world that battles need. The rest of the client is not started. */
export function setUpBattles(): void {
  setUpBasics();
  Manager_T.$_lang = new LangManager_T();
  readTables();
}
/**
 * Returns the tables of cards. Those for the growth of heroes are empty, because they refer to items not loaded here.
 */
function cardTablesWithoutGrowth(): TableRows {
  const isNeeded = (name: string) => /CardConfig|CardModel|monster/.test(name);
  const none = block(row({}), []);
  return Object.fromEntries(Object.entries(cardTables).map(([name, rows]) => [name, isNeeded(name) ? rows : [none]]));
}
/** Loads the tables. Call `setUpBattles` instead, unless the test sets up the framework by itself. */
export function readTables(): void {
  file ??= writeTables([coreTables, skillTables, attributeTables, cardTablesWithoutGrowth()], { commonIV });
  Model_T.$_cvo = new CVOModel_T();
  GameManager.cvo = new CVOManager();
  GameManager.cvo.f_loadDataComplete(file);
}

/** Creates a hero or monster from a card of the sample world. `attributes` replaces some attributes of the card. */
export function combatant(card: number, attributes: Record<number, number> = {}): BattleCardItem {
  const bag = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_getAttrVO().f_clone();
  for (const [id, value] of Object.entries(attributes)) bag?.put(Number(id), value);
  const item = new BattleCardItem();
  item.f_setValue(card, bag);
  return item;
}

/**
 * Creates a battle in which all units stand in their positions and may act. All random numbers are 0.5, so no hit is
 * dodged or critical.
 */
export function createBattle(
  own: readonly BattleCardItem[],
  enemies: readonly BattleCardItem[],
  options?: BattleOptions,
) {
  const battle = newBattle(options);
  battle.random.next = () => 0.5;
  const units = [...battle.ground.f_createSelfViews(own), ...battle.ground.f_createOtherViews(enemies)];
  for (const unit of units) unit.x = unit.$_battleX;
  battle.f_canFight = true;
  return { battle, units };
}
/** Advances the battle by `ms` milliseconds. */
export function advance(battle: Battle, ms: number): void {
  for (const end = battle.$_battlePassTime + ms - 1; battle.$_battlePassTime < end; ) battle.f_step();
}

export const skillRow = (id: number): SkillCVO => GameManager.cvo.f_getSkill().f_getCVO(id) as SkillCVO;
