import type { BuffCVO } from '../../../battle/skills/buffTable';
import { byKey, ints } from '../../../core/config/columns';
import { GameManager } from '../../../core/GameManager';
import type { ByteArrayExtend_T } from '../../../framework/ByteArrayExtend_T';
import { i8, i16, i32, mapped, row, text } from '../../../framework/layout';

/** A quality. The table stores it as a number that is lower by 2: green is 0 there and 2 in the game. */
const quality = mapped(
  i8,
  (v) => v + 2,
  (v) => v - 2,
);

/** A piece in one quality. `$_id` is the id of its item. */
export class SpiritEquipCVO extends row({
  $_id: i32,
  $_quality: quality,
  /** Ids of its attributes in `SpiritEquipAttrDicCVO`. */
  $_attrList: ints,
  /** Ids of the suits that the piece counts for: its own, and suits of lower quality. */
  $_suitList: ints,
  $_addRange: ints,
}) {
  /** Id of the piece's own suit: the one with the highest quality in `$_suitList`. */
  get f_suitId(): number {
    let ownSuit: SpiritEquipSuitCVO | undefined;
    for (const id of this.$_suitList) {
      const suit = GameManager.cvo.f_getSpiritEquipSuit().f_getInfo(id);
      if (suit && suit.$_quality > (ownSuit?.$_quality ?? 0)) ownSuit = suit;
    }
    return ownSuit?.$_id ?? 0;
  }
  /** Kind of the piece. A suit needs pieces of different kinds. */
  get f_itemType(): number {
    return GameManager.cvo.f_getItem().f_getCvo(this.$_id)?.$_type ?? 0;
  }
}

/** An attribute that a piece has. */
export class SpiritEquipAttrCVO extends row({
  $_id: i32,
  $_key: text,
  $_val1: ints,
  /** Lowest and highest value. */
  $_val2: ints,
  $_radio: i32,
}) {
  get f_key(): number {
    return GameManager.cvo.f_getAttr().f_getNumberKey(this.$_key) ?? 0;
  }
}

/** A suit in one quality. */
export class SpiritEquipSuitCVO extends row({
  $_id: i32,
  $_name: text,
  /** The same number for all suits that differ only in quality. */
  $_type: i16,
  $_quality: quality,
  /** Number of pieces of different kinds that complete the suit. */
  $_count: i8,
  /** The suit only helps heroes with this location, a constant of `Hero_location_type`. 0 for all heroes. */
  $_location: i8,
  /** Effect in battles. */
  $_buffId: i32,
}) {
  get f_buffCvo(): BuffCVO | undefined {
    return GameManager.cvo.f_getBuff().f_getCVO(this.$_buffId);
  }
  get f_equipCvoArr(): SpiritEquipCVO[] {
    return GameManager.cvo.f_getSpiritEquip().f_getInfoBySuitId(this.$_id);
  }
}

export class SpiritEquipDicCVO extends row({ $_data: byKey(SpiritEquipCVO, (r) => r.$_id) }) {
  /** The pieces that count for each suit, by suit id. */
  declare $_suitData: Map<number, SpiritEquipCVO[]>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_suitData = new Map();
    for (const piece of this.$_data.f_values) {
      for (const suit of piece.$_suitList) this.$_suitData.set(suit, [...(this.$_suitData.get(suit) ?? []), piece]);
    }
  }
  f_getInfo(id: number): SpiritEquipCVO | undefined {
    return this.$_data.f_get(id);
  }
  /** Returns the pieces of a suit. Leaves out pieces of higher quality, although they also count for the suit. */
  f_getInfoBySuitId(suit: number): SpiritEquipCVO[] {
    const quality = GameManager.cvo.f_getSpiritEquipSuit().f_getInfo(suit)?.$_quality;
    return (this.$_suitData.get(suit) ?? []).filter((piece) => piece.$_quality === quality);
  }
}
export class SpiritEquipAttrDicCVO extends row({ $_data: byKey(SpiritEquipAttrCVO, (r) => r.$_id) }) {
  f_getInfo(id: number): SpiritEquipAttrCVO | undefined {
    return this.$_data.f_get(id);
  }
}
export class SpiritEquipSuitDicCVO extends row({ $_data: byKey(SpiritEquipSuitCVO, (r) => r.$_id) }) {
  f_getInfo(id: number): SpiritEquipSuitCVO | undefined {
    return this.$_data.f_get(id);
  }
  /** Returns all suits, sorted by id. */
  f_getAllInfo(): SpiritEquipSuitCVO[] {
    return this.$_data.f_values.sort((a, b) => a.$_id - b.$_id);
  }
}
