import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../items/stores/tables';
import { HeroEvent } from './HeroEvent';
import { heroParts } from './heroParts';
import {
  HeroChangePosCMD,
  HeroExchangeCMD,
  HeroJueXingCMD,
  HeroLockCMD,
  HeroOneBookCMD,
  HeroOpenPosCMD,
  HeroPhaseCMD,
  HeroPosAttrsCMD,
  HeroSoulCMD,
  HeroSoulOpenCMD,
  HeroSoulTakeOffCMD,
  HeroSoulWearCMD,
  HeroTupoCMD,
  HeroUpLevCMD,
  TuijianTeamAwardCMD,
} from './messages';

/**
 * Sends requests about heroes. The views check beforehand whether an action is possible. Heroes are items, so the
 * server sends changed heroes in the item lists.
 */
export class HeroControl extends BaseControl_T {
  constructor() {
    super();
    Manager_T.$_tip.f_addShowCB(this.f_showTipCb, this);
    Manager_T.$_tip.f_addHideCB(this.f_hideTipCb, this);
  }
  f_showTipCb(): void {
    models.f_hero.raise(HeroEvent.$_TIP_CHANGE);
  }
  f_hideTipCb(): void {
    models.f_hero.raise(HeroEvent.$_TIP_CHANGE);
  }

  /** Shows a change of fighting power with the attributes that caused it. */
  f_onRoleFcChangeCMD(change: { $_before: number; $_now: number; $_attributes: ReadonlyMap<number, number> }): void {
    heroParts.get('HeroChangeFc').f_showChange(change.$_now, change.$_before, [...change.$_attributes]);
  }
  f_showHeroInfoView(hero: ItemsModelInfo | ItemsCVO, roleName?: string): void {
    open(ViewId.HERO_INFO, hero, roleName);
  }

  // The line-up

  /** Moves a hero to a position. Position 0 takes the hero out of the line-up. */
  f_changePos(hero: number, position: number): void {
    // With a callback, the client remembers the request until the server has processed it: see `isMovingHero`.
    send(HeroChangePosCMD, { $_heroId: hero, pos: position }, () => {});
  }
  f_openPos(position: number): void {
    send(HeroOpenPosCMD, { $_heroPos: position });
  }
  f_posAttrs(): void {
    send(HeroPosAttrsCMD);
  }

  // Growth

  f_upLev(hero: number, levels: number): void {
    send(HeroUpLevCMD, { $_heroId: hero, $_addLev: levels });
  }
  f_phase(hero: number): void {
    send(HeroPhaseCMD, { $_heroId: hero });
  }
  /** Adds a star to a hero. See `HeroTupoCMD` for the parameters. Returns false if there is no connection. */
  f_tupo(hero: number, operation: number, starLossIds?: number[] | null, otherIds?: number[] | null): boolean {
    return send(HeroTupoCMD, {
      $_heroId: hero,
      $_operType: operation,
      $_starLossIds: starLossIds ?? [],
      $_otherIds: otherIds ?? [],
    });
  }
  f_lock(hero: number, lock: boolean): void {
    send(HeroLockCMD, { $_heroId: hero, $_lock: lock ? 1 : 0 });
  }
  /** Turns a hero into a hero of another card. `materials` are the ids of the heroes that this costs. */
  f_heroChange(hero: number, targetCard: number, materials: number[]): void {
    send(HeroExchangeCMD, { $_mainId: hero, targetBaseId: targetCard, matIds: materials });
  }

  // Rewards

  /** Claims the reward of a card in the hero book. */
  f_getMoney(card: number): void {
    send(HeroOneBookCMD, { $_heroId: card });
  }
  /** Claims a reward for collecting the heroes of a recommended line-up (`hero/recruit/lineups`). */
  f_getTuijianTeamAward(lineUp: number, index: number): void {
    send(TuijianTeamAwardCMD, { id: lineUp, index });
  }

  // War souls and awakening

  f_reqHeroSoulInfo(): void {
    send(HeroSoulCMD);
  }
  f_sendSoulOpen(position: number, socket: number): void {
    send(HeroSoulOpenCMD, { pos: position, $_place: socket });
  }
  f_sendSoulWear(soul: number, position: number, socket: number): void {
    send(HeroSoulWearCMD, { id: soul, pos: position, $_place: socket });
  }
  f_sendSoulTakeOff(soul: number): void {
    send(HeroSoulTakeOffCMD, { id: soul });
  }
  f_juexing(position: number, tenTimes: boolean): void {
    send(HeroJueXingCMD, { $_pos: position, $_num: tenTimes ? 1 : 0 });
  }
}
