import { ArenaCombatCMD, ArenaCombatResultCMD } from '../../battle/pvp/messages';
import { goTo, open } from '../../core/links/open';
import { isPending, send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { ArenaLookRole } from '../../social/playercard/ArenaLookRole';
import { ArenaLookDetailCMD, ArenaLookRoleCMD } from '../../social/playercard/messages';
import * as messages from './messages';

/** Sends requests about the arena's ladder, about other players, and about fights between players in all modes. */
export class ArenaControl extends BaseControl_T {
  /** Reports the result of a fight that the client has decided. */
  f_combatResult($_type: number, $_stamp: number, $_isWin: boolean): void {
    sendReliably(ArenaCombatResultCMD, { $_type, $_stamp, $_isWin });
  }

  // The ladder

  f_combatList($_isEnter: boolean): void {
    send(messages.ArenaCombatListCMD, { $_isEnter });
  }
  f_combat($_rank: number, rid: number): void {
    send(ArenaCombatCMD, { $_rank, rid });
  }
  f_quickCombat($_count: number): void {
    send(messages.ArenaQuickCombatCMD, { $_count });
  }
  f_onArenaQuickCombatCMD(fights: messages.QuickFights): void {
    open(ViewId.ARENA_QUICK, fights);
  }
  f_buyCnt(): void {
    send(messages.ArenaBuyCMD);
  }
  f_gainTask($_taskId: number): void {
    send(messages.ArenaTaskGainCMD, { $_taskId });
  }

  // Past fights. `$_type` is a value of `ReportList`.

  f_combatRecHis($_type: number): void {
    send(messages.ArenaCombatRecHisCMD, { $_type });
  }
  f_seeCombat($_type: number, $_combatId: number): void {
    // Only one battle can run at a time, and a replay would replace the player's own fight.
    const isBusy = isPending(messages.ArenaSeeCombatCMD) || isPending(ArenaCombatCMD);
    if (!isBusy) send(messages.ArenaSeeCombatCMD, { $_type, $_combatId });
  }
  f_seeGain(): void {
    send(messages.ArenaSeeGainCMD);
  }

  // Other players

  /**
   * Requests the player card of a player. `$_type` is a value of `LookContext`. The button for a practice fight
   * is grey if `canQiecuo` is false.
   */
  f_lookRole($_type: number, $_rid: number, canQiecuo = false): void {
    ArenaLookRoleCMD.$_canQiecuo = canQiecuo;
    send(ArenaLookRoleCMD, { $_type, $_rid });
  }
  f_onArenaLookRole(card: ArenaLookRole): void {
    this.f_onShowLook(card);
  }
  f_onShowLook(card: ArenaLookRole): void {
    open(ViewId.ARENA_LOOK_ROLE, card);
  }
  /** Opens the hero screen with the heroes of a player. */
  f_lookDetail($_rid: number, $_type = 0): void {
    const { $_role, f_heroOther } = models;
    if ($_rid === $_role?.id) {
      goTo(ViewId.HERO);
      return;
    }
    f_heroOther.f_clearLastDetail();
    send(ArenaLookDetailCMD, { $_rid, $_type });
  }
  f_onHeroViewOther(): void {
    goTo(ViewId.HERO_VIEW_OTHER);
  }
}
