import { Buffs } from '../skills/Buffs';
import { Passives } from '../skills/Passives';
import { SkillEffects } from '../skills/SkillEffects';
import { BattleAttacks } from '../units/BattleAttacks';
import { BattleObjectList } from '../units/BattleObjectList';
import { Battle, type BattleOptions } from './Battle';
import { BattleGround } from './BattleGround';

/** Creates a battle with all its parts and no units. */
export function newBattle(options?: BattleOptions): Battle {
  const battle = new Battle(options);
  battle.f_objectList = new BattleObjectList(battle);
  battle.ground = new BattleGround(battle);
  battle.attacks = new BattleAttacks(battle);
  battle.$_buff = new Buffs(battle);
  battle.$_passSkill = new Passives(battle);
  battle.skills = new SkillEffects(battle);
  return battle;
}
