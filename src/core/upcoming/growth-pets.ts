import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';

export interface PetDressModel extends BaseModel_T {
  /** The pet that is worn, as a card; 0 for none. */
  f_nowDressModelId: number;
  /** A pet whose tip waits to be shown. */
  $_newGetPetId: number;
  /** The pet at the player's side. */
  f_nowPetDressCVO: { $_location: number; $_skill: number } | undefined;
  f_checkRed(): void;
  /** What the pets add to idle income, of ten thousand. */
  f_getAddExp(): number;
  f_getAddMoney(): number;
  f_getAddQinbao(): number;
  f_getAddReward(): number;
  f_getAddHeroExp(): number;
}

export interface PetDressControl extends BaseControl_T {
  f_showNewPetTips(text: string, pet: number): void;
}

declare module '../registry/known' {
  interface UpcomingControls {
    $_petDress: PetDressControl;
  }
  interface UpcomingModels {
    f_getPetDress: PetDressModel;
  }
}
