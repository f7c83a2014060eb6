import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { ViewId } from '../../../core/ViewId';
import { Component, custom, EventType, Group, type Part, skinned, type Values } from '../../../engine';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { maxPhaseOf } from './levelStep';
import { HeroLevPhaseItemSkin } from './phaseSkin';

const MAX_PHASES = 10;
const WIDTH = 44;

/** Symbol of a phase. It shines if the hero has reached the phase, and has a mark if the phase's talent has a tag. */
export class HeroLevPhaseItem extends skinned(Component, HeroLevPhaseItemSkin) {
  f_show(isReached: boolean, isMarked: boolean): void {
    this.$_phaseImg.source = isReached ? 'juese_jh1_png' : 'juese_wjh1_png';
    this.$_skillImg.visible = isMarked;
  }
}

/** Row with a symbol for each phase of a hero. A tap opens the list of talents. */
export class PhaseRow extends Group {
  #items: HeroLevPhaseItem[] = [];
  #hero: ItemsModelInfo | null = null;

  get hero(): ItemsModelInfo | null {
    return this.#hero;
  }
  set hero(hero: ItemsModelInfo | null) {
    this.#hero = hero;
    const card = hero?.f_heroCVO;
    // For main roles, `maxPhaseOf` uses the goal stars of this player. Another player may have reached a higher phase.
    const count = hero && card ? Math.min(MAX_PHASES, Math.max(hero.f_phase, maxPhaseOf(hero, card))) : 0;
    for (const item of this.#items.splice(count)) item.removeFromParent();
    const talents = GameManager.cvo.f_getPassiveSkill();
    for (let phase = 1; phase <= count; phase++) {
      const item = this.#items[phase - 1] ?? this.make(phase);
      const talent = talents.f_getCvo(card?.$_passiveSkill[phase - 1] ?? 0);
      item.f_show((hero?.f_phase ?? 0) >= phase, !!talent?.$_tfType);
    }
  }
  /** Total width of the symbols. */
  get span(): number {
    return this.#items.length * WIDTH;
  }
  private make(phase: number): HeroLevPhaseItem {
    const item = this.addChild(new HeroLevPhaseItem());
    item.x = (phase - 1) * WIDTH;
    item.$_phaseImg.on(EventType.TOUCH_TAP, () => this.#hero && open(ViewId.HERO_TF_ATTR, this.#hero), this);
    this.#items.push(item);
    return item;
  }
}
export const phaseRow = (set?: Values<PhaseRow>): Part<PhaseRow> => custom(PhaseRow, set);
