import { EventDispatcher } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';
import type { IHeroModel } from '../../hero/lineup/IHeroModel';
import type { RoleInfo } from '../role/RoleInfo';
import { type Models, models } from './models';

type Getter = Extract<keyof Models, `f_get${string}`>;
type Reached = { readonly [K in Exclude<keyof Models, Getter>]: Models[K] } & {
  readonly [K in Getter]: () => Models[K];
};

/** The model registry: one model a feature, made when first asked for and kept to the end of the run. */
export class ModelManager {
  /** The player's record, none before a role is in the game. */
  $_role: RoleInfo | null = null;
  /** The sender of the role's events; it outlives the record. */
  readonly $_roleDispatcher = new EventDispatcher();

  /** The own line-up, or that of the player being looked at. */
  f_getHero(own = true): IHeroModel {
    return own ? models.get('f_hero') : models.get('f_heroOther');
  }

  /** The role has logged out: every model goes back to its starting state. */
  f_clear(): void {
    this.$_role = null;
    BaseModel_T.f_reset();
  }
}
export interface ModelManager extends Reached {}

for (const name of Object.keys(models.classes) as (keyof Models)[]) {
  Object.defineProperty(
    ModelManager.prototype,
    name,
    name.startsWith('f_get') ? { value: () => models.get(name) } : { get: () => models.get(name) },
  );
}
