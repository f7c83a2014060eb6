import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/** The exclusive weapons of heroes with more than ten stars. */
export interface HeroSantaModel extends BaseModel_T {
  /** Tells what a new star has opened. */
  f_dispatchSkillHoleUnlock(hero: number, starBefore: number, star: number): void;
  /** None for a hero without such growth. */
  f_getInfo(hero: number): HeroSantaInfoData | undefined;
  f_getEqmSkill(hero: ItemsModelInfo): number;
  f_getHeroSkill(hero: ItemsModelInfo): number[];
  /** The hero can be led beyond ten stars. */
  f_getSysIsOpen(hero: ItemsModelInfo): boolean;
  /** Keeps that the player has done so. */
  f_sendSaveValue(hero: number): void;
}
export interface HeroSantaControl extends BaseControl_T {
  f_sendActive(hero: number): void;
}
export interface HeroSantaInfoData {
  $_weaponLv: number;
}

/** Raised on that model. */
export const HeroSantaEvent = {
  $_SANTA_ALL_INFO: 'A',
  $_SANTA_SINGLE_INFO: 'B',
  $_STAR_LV_VIEW_CLOSE: 'C',
  /** The player leads a hero beyond ten stars. */
  $_TUPO_EFF: 'D',
} as const;

declare module '../registry/known' {
  interface UpcomingControls {
    $_heroSanta: HeroSantaControl;
  }
  interface UpcomingModels {
    f_getHeroSanta: HeroSantaModel;
  }
}
