import { attrs, byKey, column, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** Only permanent costumes can get more stars. */
export const DressType = { PERMANENT: 1, TEMPORARY: 2 } as const;

const picture = column((name) => `${name}_png`);

/** A costume with a certain number of stars. Each number of stars has its own row. */
export class DressCVO extends row({
  id: i32,
  $_name: text,
  /** Row of the costume with one more star, 0 if it has all stars. */
  $_nextId: i32,
  /** One of `DressType`. */
  $_type: i8,
  /** Id of the row that lists the heroes who can wear it. */
  $_heroId: i16,
  /** Id of the costume. All rows of a costume have the same `$_index`. */
  $_index: i16,
  /** Items that unlock the costume or raise it to this star. The player needs one of them. */
  $_itemId: ints,
  $_part: i8,
  $_star: i8,
  /** Price of this star, in addition to one of the items in `$_itemId`. */
  $_cost: gains,
  $_attr: attrs,
  $_dressImg: picture,
  $_dressKuang: picture,
  /** Text that says where to get the costume. */
  $_way: text,
  $_modelId: i32,
}) {
  get f_heroIds(): readonly number[] {
    return GameManager.cvo.f_getDressHero().f_getInfo(this.$_heroId)?.$_heroIds ?? [];
  }
  /** Sex of the main role that can wear it: 1 male, 2 female, 0 any. */
  get f_sex(): number {
    return GameManager.cvo.f_getDressHero().f_getInfo(this.$_heroId)?.$_sex ?? 0;
  }
}

/** Groups the rows by the keys that `keys` returns for each of them. */
function groupBy<K>(rows: Iterable<DressCVO>, keys: (row: DressCVO) => readonly K[]): ReadonlyMap<K, DressCVO[]> {
  const groups = new Map<K, DressCVO[]>();
  for (const row of rows) for (const key of keys(row)) groups.set(key, [...(groups.get(key) ?? []), row]);
  return groups;
}

export class DressDicCVO extends row({ $_data: byKey(DressCVO, (r) => r.id) }) {
  // Rows by item, by id of the costume and by hero card. Created when first used.
  declare private $_itemData?: ReadonlyMap<number, DressCVO[]>;
  declare private $_sameDress?: ReadonlyMap<number, DressCVO[]>;
  declare private $_roleData?: ReadonlyMap<number, DressCVO[]>;

  f_getInfo(id: number): DressCVO | undefined {
    return this.$_data.f_get(id);
  }
  f_getAllInfo(): DressDicCVO['$_data'] {
    return this.$_data;
  }
  private get f_roleData(): ReadonlyMap<number, DressCVO[]> {
    const sortedRows = () => [...this.$_data.f_values].sort((a, b) => a.id - b.id);
    this.$_roleData ??= groupBy(sortedRows(), (costume) => costume.f_heroIds);
    return this.$_roleData;
  }
  /** Returns the rows of all costumes that a hero can wear. */
  f_getInfoByHeroId(hero: number): readonly DressCVO[] {
    return this.f_roleData.get(hero) ?? [];
  }
  f_getRoleIdArr(): number[] {
    return [...this.f_roleData.keys()];
  }
  /** Returns the rows with this item in `$_itemId`, without those for a main role of the other sex. */
  f_getInfoByItemId(item: number): DressCVO[] {
    this.$_itemData ??= groupBy(this.$_data.f_values, (costume) => costume.$_itemId);
    const ownSex = models.$_role?.$_career;
    return (this.$_itemData.get(item) ?? []).filter(({ f_sex: sex }) => !sex || sex === ownSex);
  }
  /** Returns the row ids of a costume, given by its `$_index`. */
  f_getSameDressByIndex(index: number): number[] {
    this.$_sameDress ??= groupBy(this.$_data.f_values, (costume) => [costume.$_index]);
    return (this.$_sameDress.get(index) ?? []).map(({ id }) => id);
  }
}

/** The heroes who can wear a costume. */
export class DressHeroCVO extends row({ id: i16, $_name: text, $_heroIds: ints, $_sex: i8 }) {}
export class DressHeroDicCVO extends row({ $_data: byKey(DressHeroCVO, (r) => r.id) }) {
  f_getInfo(id: number): DressHeroCVO | undefined {
    return this.$_data.f_get(id);
  }
}

/** A charm level. */
export class DressCharmCVO extends row({
  lv: i16,
  /** Required charm. Reaching the level does not reduce it. */
  $_cost: i32,
  $_attr: attrs,
  /** Reward that the player can claim once. */
  $_award: gains,
  $_name: text,
  $_lvImg: text,
  $_lvIcon: text,
  $_xianIcon: text,
}) {}
export class DressCharmDicCVO extends row({ $_data: byKey(DressCharmCVO, (r) => r.lv) }) {
  f_getInfo(lv: number): DressCharmCVO | undefined {
    return this.$_data.f_get(lv);
  }
  f_getAllInfo(): DressCharmCVO[] {
    return [...this.$_data.f_values].sort((a, b) => a.lv - b.lv);
  }
}
