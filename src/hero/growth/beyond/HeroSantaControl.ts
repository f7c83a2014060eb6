import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import {
  HeroSantaActiveCMD,
  HeroSantaComposeCMD,
  HeroSantaLockSkillCMD,
  HeroSantaStarMapCMD,
  HeroSantaStarMapOpenHoleCMD,
  HeroSantaUseSkillCMD,
  HeroSantaWeaponCMD,
} from './messages';

/** Sends requests of the growth beyond ten stars. `hero` is the id of the hero, not of its card. */
export class HeroSantaControl extends BaseControl_T {
  f_sendActive(hero: number): void {
    send(HeroSantaActiveCMD, { $_heroId: hero });
  }
  f_sendLockSkill(hero: number, hole: number): void {
    send(HeroSantaLockSkillCMD, { $_heroId: hero, $_pos: hole });
  }
  f_sendUseSkill(hero: number, book: number): void {
    send(HeroSantaUseSkillCMD, { $_heroId: hero, $_baseId: book });
  }
  f_sendWeapon(hero: number): void {
    send(HeroSantaWeaponCMD, { $_heroId: hero });
  }
  f_sendOpenHole(hero: number, hole: number): void {
    send(HeroSantaStarMapOpenHoleCMD, { $_heroId: hero, $_pos: hole });
  }
  f_sendStarMap(hero: number, stone: number, hole: number): void {
    send(HeroSantaStarMapCMD, { $_heroId: hero, $_baseId: stone, $_pos: hole });
  }
  /** `count` is the number of stones that are composed into better ones. */
  f_sendCompose(stone: number, count: number): void {
    send(HeroSantaComposeCMD, { $_baseId: stone, $_count: count });
  }
}
