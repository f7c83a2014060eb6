import { createEnemy } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { BattleCardItem } from '../../battle/units/BattleCardItem';
import { models } from '../../core/registry/models';
import { AttrType } from '../../hero/attributes/AttrType';
import { NShilianConst } from './NShilianConst';
import type { NShilianHelpHeroData, RunRewards } from './records';

/** The healing blessing multiplies the HP of the team by this factor. */
const HEALING_FACTOR = 1.1;
const trial = () => models.f_getNShilianModel();

/** Both teams and the settings of one fight. In a run, the player fights level after level with the same team. */
export class NShilianBattleInfo {
  $_type = 1;
  $_bossList: readonly number[] = [];
  /** Time limit in milliseconds. */
  $_battleTime = 0;
  $_sceneId = 0;
  $_gains: RunRewards = [];
  $_exattrInfos: readonly (readonly [key: number, value: number])[] = [];

  get f_sceneType(): number | undefined {
    return this.$_type === 1 ? SceneType.$_NSHILIAN : undefined;
  }
  f_getExattrInfo(key: number, missing = 0): number {
    return this.$_exattrInfos.find(([one]) => one === key)?.[1] ?? missing;
  }
  /** The team with the HP and anger left after the last fight. */
  get f_selfs(): BattleCardItem[] {
    const { $_team, $_teamJingling } = trial();
    // Positions can be empty.
    const heroes = $_team.filter((one) => !!one).map(toHeroItem);
    return $_teamJingling ? [...heroes, toSpiritItem($_teamJingling)] : heroes;
  }
  get f_enemys(): BattleCardItem[] {
    return this.$_bossList.map((card) => createEnemy(card));
  }
}

function toHeroItem(hero: NShilianHelpHeroData): BattleCardItem {
  const item = new BattleCardItem();
  const attrs = hero.$_attr.f_clone();
  const { $_buffId } = trial();
  let hp = attrs.f_getAttrValue(AttrType.$_CUR_HP);
  let buffs = $_buffId ? [$_buffId] : [];
  if ($_buffId === NShilianConst.$_BUFF_ADD_HP) {
    // The healing takes effect once, before the fight for which the blessing was chosen.
    if (trial().f_needShowBuffTip())
      hp = Math.min(Math.floor(HEALING_FACTOR * hp), attrs.f_getAttrValue(AttrType.$_hp_Max));
    else buffs = [];
  }
  item.$_serverId = hero.$_position;
  item.$_isSelf = true;
  item.$_star = hero.f_star;
  // The attributes already include the anger, so it is not passed as well.
  item.f_setValue(hero.$_baseId, attrs, [...buffs, ...hero.$_buffs], hp);
  item.$_psSkillList = hero.f_getPsSkillList();
  return item;
}
function toSpiritItem({
  $_baseId,
  $_position,
  $_attr,
  $_heroLv,
  $_phase,
  $_tupo,
}: NShilianHelpHeroData): BattleCardItem {
  const item = new BattleCardItem();
  item.$_serverId = $_position;
  item.f_setValue($_baseId, $_attr.f_clone());
  item.f_setIsJingling($_baseId, true, $_heroLv, $_phase, $_tupo);
  return item;
}
