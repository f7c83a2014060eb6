import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { FightRules } from './FightRules';
import { showGains } from './modes';

/**
 * Stores the current fight. If a lost connection ends the fight, the player gets a message when he enters the game
 * again. The message says whether the fight has counted. If it has, its gains are shown as well. `afterDisconnect` of
 * the mode selects the message.
 */
export class InterruptedFight {
  private fight: FightRules | null = null;
  private roleId = 0;
  /** The connection at the beginning of the fight. The fight ends when it is lost. */
  private connection: unknown = null;

  /** Call when a fight begins to load, and again when it begins. */
  begin(fight: FightRules): void {
    this.fight = fight;
    this.roleId = models.$_role?.id ?? 0;
    this.connection = Manager_T.$_socket.$_socket;
  }
  /** Call when the outcome has been reported. */
  finish(): void {
    this.fight = null;
  }
  /**
   * Call when the player leaves the fight. If he left it because the connection was lost, the fight stays stored, so
   * that `notifyPlayer` can tell him about it.
   */
  leave(): void {
    if (this.connection === Manager_T.$_socket.$_socket) this.fight = null;
  }

  /** Call when the role has entered the game. */
  notifyPlayer(): void {
    const { fight } = this;
    this.fight = null;
    if (!fight || this.roleId !== models.$_role?.id || fight.afterDisconnect === 'silent') return;
    const isCounted = fight.afterDisconnect === 'counted';
    // No window should open before the server has sent the role's current state.
    Manager_T.$_socket.f_whenProcessed(() => {
      FloatMsg.f_show(word(isCounted ? 'battleCounted' : 'battleNotCounted'));
      if (isCounted) showGains(fight.gainsSoFar());
    });
  }
}
