import { attrs, byKey, column, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** One that climbs stars and stays, or one that ends. */
export const DressType = { LASTS: 1, ENDS: 2 } as const;

const picture = column((name) => `${name}_png`);

/** A costume at one of its stars. */
export class DressCVO extends row({
  id: i32,
  $_name: text,
  /** The row of its next star; 0 at the highest. */
  $_nextId: i32,
  /** Of `DressType`. */
  $_type: i8,
  /** The row of those who can wear it. */
  $_heroId: i16,
  /** The same for all stars of a costume. */
  $_index: i16,
  /** Each of these items brings it so far. */
  $_itemId: ints,
  $_part: i8,
  $_star: i8,
  /** What the step to this star costs beside an item. */
  $_cost: gains,
  $_attr: attrs,
  $_dressImg: picture,
  $_dressKuang: picture,
  /** Where there is one. */
  $_way: text,
  $_modelId: i32,
}) {
  get f_heroIds(): readonly number[] {
    return GameManager.cvo.f_getDressHero().f_getInfo(this.$_heroId)?.$_heroIds ?? [];
  }
  /** A career of the main role; 0 for everybody. */
  get f_sex(): number {
    return GameManager.cvo.f_getDressHero().f_getInfo(this.$_heroId)?.$_sex ?? 0;
  }
}

function grouped<K>(rows: Iterable<DressCVO>, keys: (row: DressCVO) => readonly K[]): ReadonlyMap<K, DressCVO[]> {
  const groups = new Map<K, DressCVO[]>();
  for (const one of rows) for (const key of keys(one)) groups.set(key, [...(groups.get(key) ?? []), one]);
  return groups;
}

export class DressDicCVO extends row({ $_data: byKey(DressCVO, (r) => r.id) }) {
  // Found when they are first asked for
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
    const rising = () => [...this.$_data.f_values].sort((a, b) => a.id - b.id);
    this.$_roleData ??= grouped(rising(), (one) => one.f_heroIds);
    return this.$_roleData;
  }
  /** All that a hero can wear, each with all its stars. */
  f_getInfoByHeroId(hero: number): readonly DressCVO[] {
    return this.f_roleData.get(hero) ?? [];
  }
  f_getRoleIdArr(): number[] {
    return [...this.f_roleData.keys()];
  }
  /** What an item brings; of the main role's only those for the player's own career. */
  f_getInfoByItemId(item: number): DressCVO[] {
    this.$_itemData ??= grouped(this.$_data.f_values, (one) => one.$_itemId);
    const career = models.$_role?.$_career;
    return (this.$_itemData.get(item) ?? []).filter(({ f_sex: sex }) => !sex || sex === career);
  }
  f_getSameDressByIndex(index: number): number[] {
    this.$_sameDress ??= grouped(this.$_data.f_values, (one) => [one.$_index]);
    return (this.$_sameDress.get(index) ?? []).map(({ id }) => id);
  }
}

/** Who can wear a costume. */
export class DressHeroCVO extends row({ id: i16, $_name: text, $_heroIds: ints, $_sex: i8 }) {}
export class DressHeroDicCVO extends row({ $_data: byKey(DressHeroCVO, (r) => r.id) }) {
  f_getInfo(id: number): DressHeroCVO | undefined {
    return this.$_data.f_get(id);
  }
}

/** A level of the account's charm. */
export class DressCharmCVO extends row({
  lv: i16,
  /** So much charm the player has to have; it is not spent. */
  $_cost: i32,
  $_attr: attrs,
  /** Once, to whoever has reached it. */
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
