import type { PassiveSkillCVO } from '../../battle/skills/tables';
import { GameManager } from '../../core/GameManager';
import { word } from '../../framework/LangManager_T';
import type { CardConfigCVO } from '../cards/CardConfigCVO';
import { HeroConst } from '../cards/HeroConst';

/** A passive skill of a piece. It works for heroes with the location `$_location`, or for all heroes if that is 0. */
export class EqmSkillCVO {
  declare private skill?: PassiveSkillCVO;

  constructor(
    readonly $_skillId: number,
    readonly $_location = 0,
  ) {}

  get f_skillCVO(): PassiveSkillCVO | undefined {
    this.skill ??= GameManager.cvo.f_getPassiveSkill().f_getCvo(this.$_skillId);
    return this.skill;
  }
  get f_isAll(): boolean {
    return this.$_location === 0;
  }
  f_isActive(card: CardConfigCVO | null | undefined): boolean {
    return this.f_isAll || card?.$_location === this.$_location;
  }
  get f_locationDesc(): string {
    return this.f_isAll ? word('commonIV107') : HeroConst.f_locationName(this.$_location);
  }
  static f_locationDescStr(location: number): string {
    return location ? HeroConst.f_locationName(location) + word('commonIV115') : word('commonIV114');
  }
}
