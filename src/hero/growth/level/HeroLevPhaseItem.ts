import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { ViewId } from '../../../core/ViewId';
import { Component, custom, EventType, Group, type Part, skinned, type Values } from '../../../engine';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { maxPhaseOf } from './levelStep';
import { HeroLevPhaseItemSkin } from './phaseSkin';

const MAX_PHASES = 10;
const WIDTH = 44;

/** A phase. It is lit if the hero has reached it, and marked if it has a special talent. */
export class HeroLevPhaseItem extends skinned(Component, HeroLevPhaseItemSkin) {
  f_show(isReached: boolean, isMarked: boolean): void {
    this.$_phaseImg.source = isReached ? 'juese_jh1_png' : 'juese_wjh1_png';
    this.$_skillImg.visible = isMarked;
  }
}

/** The phases of a hero in a row. A tap shows their talents. */
export class PhaseRow extends Group {
  #items: HeroLevPhaseItem[] = [];
  #hero: ItemsModelInfo | null = null;

  get hero(): ItemsModelInfo | null {
    return this.#hero;
  }
  set hero(hero: ItemsModelInfo | null) {
    this.#hero = hero;
    const card = hero?.f_heroCVO;
    const count = hero && card ? Math.min(MAX_PHASES, maxPhaseOf(hero, card)) : 0;
    for (const item of this.#items.splice(count)) item.removeFromParent();
    const talents = GameManager.cvo.f_getPassiveSkill();
    for (let n = 1; n <= count; n++) {
      const item = this.#items[n - 1] ?? this.make(n);
      item.f_show((hero?.f_phase ?? 0) >= n, (talents.f_getCvo(card?.$_passiveSkill[n - 1] ?? 0)?.$_tfType ?? 0) > 0);
    }
  }
  /** Total width of the phases. */
  get span(): number {
    return this.#items.length * WIDTH;
  }
  private make(n: number): HeroLevPhaseItem {
    const item = this.addChild(new HeroLevPhaseItem());
    item.x = (n - 1) * WIDTH;
    item.$_phaseImg.on(EventType.TOUCH_TAP, () => this.#hero && open(ViewId.HERO_TF_ATTR, this.#hero), this);
    this.#items.push(item);
    return item;
  }
}
export const phaseRow = (set?: Values<PhaseRow>): Part<PhaseRow> => custom(PhaseRow, set);
