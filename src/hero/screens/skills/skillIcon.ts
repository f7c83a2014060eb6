import { ComponentPart } from '../../../core/ui/componentParts';
import { custom, type Part, type Values } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import type { JingLingInfo } from '../../../growth/spirits/records';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { SkillRow } from './SkillBaseCVO';
import { SkillBaseDiamond } from './SkillBaseDiamond';

type Owner = ItemsModelInfo | CardConfigCVO | JingLingInfo;

/** Icon of a skill. A tap shows its description. */
export class SkillIcon extends ComponentPart<SkillBaseDiamond> {
  /** Size for `f_setPerIconSize` in pixels. If 0, the icon has its default size. */
  imageSize = 0;
  #skill: SkillRow | number | null = null;
  #hero: Owner | null = null;
  #hasTip = true;
  #isGray = false;
  #unlock = '';
  #back = '';
  #isCombined = false;

  /** A table row or the id of an active skill. */
  get skill(): SkillRow | number | null {
    return this.#skill;
  }
  set skill(v: SkillRow | number | null | undefined) {
    this.#skill = v ?? null;
    this.updateComponent();
  }
  /** Owner of the skill. With an owner, a tap on a combination skill also shows the required partner. */
  get hero(): Owner | null {
    return this.#hero;
  }
  set hero(v: Owner | null | undefined) {
    this.#hero = v ?? null;
    this.updateComponent();
  }
  get hasTip(): boolean {
    return this.#hasTip;
  }
  set hasTip(v: boolean) {
    this.#hasTip = v;
  }
  get gray(): boolean {
    return this.#isGray;
  }
  set gray(v: boolean) {
    this.#isGray = v;
    this.updateComponent();
  }
  /** Text for the tip about what unlocks the skill. */
  get unlock(): string {
    return this.#unlock;
  }
  set unlock(v: string) {
    this.#unlock = v;
    this.updateComponent();
  }

  /** Name of another frame image, empty for the default. */
  get back(): string {
    return this.#back;
  }
  set back(v: string) {
    this.#back = v;
    this.updateComponent();
  }

  /** True to show the frame and the effect of combination skills. */
  get isCombined(): boolean {
    return this.#isCombined;
  }
  set isCombined(v: boolean) {
    this.#isCombined = v;
    this.updateComponent();
  }

  protected createComponent(): SkillBaseDiamond {
    const icon = Manager_T.$_pool.f_create(SkillBaseDiamond);
    icon.f_isShowTip = this.#hasTip;
    if (this.imageSize) icon.f_setPerIconSize(this.imageSize, this.imageSize, 0.95);
    return icon;
  }
  protected applyProperties(icon: SkillBaseDiamond): void {
    icon.cvo = this.#skill;
    const isCard = this.#hero && '$_normalSkill' in this.#hero;
    icon.$_heroCVO = isCard ? (this.#hero as CardConfigCVO) : null;
    icon.$_info = isCard ? null : (this.#hero as ItemsModelInfo | JingLingInfo | null);
    icon.f_gray = this.#isGray;
    icon.$_unLockDesc = this.#unlock;
    icon.f_drawStar();
    if (this.#isCombined) icon.f_showCskill();
    icon.f_back.source = this.#back || icon.$_backName;
  }
}

/**
 * Creates a skin part with the icon of a skill. It is 81 × 87 pixels large; set `scaleX` and `scaleY` for other sizes.
 *
 *   $_skill: skillIcon({ x: 40, y: 60 }),     this.$_skill.skill = card.f_getAngerSkill();
 */
export const skillIcon = (set?: Values<SkillIcon>): Part<SkillIcon> => custom(SkillIcon, set);
