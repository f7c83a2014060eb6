/*
 * Holds a hero's mutable state and derives the rest on demand. The getters compare position, level
 * and star-ups with their starting values, and the filter check combines those results. Card data
 * is looked up by base id and kept until that id changes.
 */
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { type AttrValues, AttrVO } from '../attributes/AttrVO';
import type { CardConfigCVO } from '../cards/CardConfigCVO';
import { HeroConst } from '../cards/HeroConst';

/** Position, level, star-ups and attributes of a hero. `ItemsModelInfo` contains all of his data. */
export class HeroModelInfo {
  id = 0;
  /** Card id. */
  $_baseId = 0;
  pos = 0;
  $_level = 0;
  /** Number of star-ups. */
  $_tupo = 0;
  $_attrs: AttrValues = {};
  private card?: CardConfigCVO;

  get cvo(): CardConfigCVO | undefined {
    // An id without a card leaves the field undefined, so each read repeats the lookup.
    if (this.card?.id !== this.$_baseId) {
      this.card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_baseId);
    }
    return this.card;
  }
  get f_isInWar(): boolean {
    // Assistants at 11 to 18 also count, not just positions 1 to 5.
    return this.pos > 0;
  }
  get f_hasLevUp(): boolean {
    return this.$_level > 1;
  }
  get f_hasTuPo(): boolean {
    return this.$_tupo > 0;
  }
  get f_maxLev(): number {
    // Role level 30 gives 60; without a role the limit is 0.
    return 2 * (models.$_role?.f_level ?? 0);
  }
  get f_fight(): number {
    return AttrVO.f_getFight(this.$_attrs);
  }
  /** Returns whether the hero matches at least one of the combined filter flags. */
  f_isSatisfyType(filter: number): boolean {
    const { $_HERO_ALL, $_HERO_WAR, $_HERO_BABY, $_HERO_LEV, $_HERO_TUPO } = HeroConst;
    const has = (kind: number) => (filter & kind) !== 0;
    // `$_HERO_ALL` must equal the whole filter, while the other flags can be combined.
    return (
      filter === $_HERO_ALL ||
      (has($_HERO_WAR) && this.f_isInWar) ||
      (has($_HERO_LEV) && this.f_hasLevUp) ||
      (has($_HERO_TUPO) && this.f_hasTuPo) ||
      (has($_HERO_BABY) && !this.f_hasLevUp && !this.f_hasTuPo)
    );
  }
  f_addAttr(id: number, value: number): void {
    this.$_attrs[id] = value;
  }
  f_getAttr(id: number): number {
    return this.$_attrs[id] || 0;
  }
}
