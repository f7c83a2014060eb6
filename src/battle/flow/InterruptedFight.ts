import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { FightRules } from './FightRules';
import { showGains } from './modes';

/**
 * Remembers the unfinished fight of the player. If a lost connection ends it, a message tells the player after his
 * return whether the fight has counted, and he sees its gains. `afterDisconnect` of the mode decides which message he
 * gets.
 */
export class InterruptedFight {
  private fight: FightRules | null = null;
  private roleId = 0;
  /** The connection at the beginning of the fight. A fight cannot outlive it. */
  private connection: unknown = null;

  /** Call when the player sets out for a fight. */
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
   * Call when the player leaves the fight. If he leaves it because of a new connection, the fight is kept for the
   * message.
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
    // Wait until the server has sent the role's state before a window opens.
    Manager_T.$_socket.f_whenProcessed(() => {
      FloatMsg.f_show(word(isCounted ? 'battleCounted' : 'battleNotCounted'));
      if (isCounted) showGains(fight.gainsSoFar());
    });
  }
}
