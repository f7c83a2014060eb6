import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  DiLaoAngerCMD,
  DiLaoBuffSelectCMD,
  DiLaoDiyuCMD,
  DiLaoHeroCMD,
  DiLaoHpCMD,
  DiLaoRe0CMD,
  DiLaoResCMD,
  DiLaoStarCMD,
} from './messages';

/**
 * Requests of the dungeon crawl. Base class of `DungeonControl`. Results of fights are sent again after a lost
 * connection.
 */
export abstract class CrawlControl extends BaseControl_T {
  /** The last request of `f_settleStage`. Null if the server has sent the player's progress since then. */
  private settling: { isAnswered: boolean } | null = null;
  /** Stars of the last victory, which are sent when the server has confirmed it. */
  private wonStars = 0;

  /** Saves the line-up as the crawl team. `done` is called when the server has processed the request. */
  f_qxdlSaveHero(done?: () => void): void {
    send(DiLaoHeroCMD, {}, done);
  }
  /** Buys a buff. Returns false if the request was dropped. */
  f_qxdlBuffSelect($_diff: number, $_stage: number, $_buffId: number): boolean {
    return send(DiLaoBuffSelectCMD, { $_diff, $_stage, $_buffId });
  }
  /** `$_kind` is one of `HpKind`. */
  f_qxdlSaveHp($_kind: number, hp: ReadonlyMap<number, number>): void {
    sendReliably(DiLaoHpCMD, { $_kind, $_hp: [...hp] });
  }
  f_sendAnger(anger: ReadonlyMap<number, number>): void {
    models.f_getDungeon().$_dilaoAnger = anger;
    sendReliably(DiLaoAngerCMD, { $_anger: [...anger] });
  }
  /** Reports the result of a fight. `stars` is the number of stars that it has earned. */
  f_qxdlRes($_isWin: boolean, stars = 0): void {
    this.wonStars = stars;
    sendReliably(DiLaoResCMD, { $_isWin });
  }
  /** Completes the next stage without a fight. Call it only for stages without living enemies. */
  f_settleStage(): void {
    // The server may send the new progress some time after its response. Until then, a second request would also complete
    // the next stage, even if it has enemies. If the server refuses the request, the player can try again.
    if (this.settling?.isAnswered) return;
    const settling = { isAnswered: false };
    const isSent = send(DiLaoResCMD, { $_isWin: true }, () => {
      settling.isAnswered = true;
    });
    if (isSent) this.settling = settling;
  }
  /** Call when the server has sent the player's progress. */
  f_progressReceived(): void {
    this.settling = null;
  }
  /** Sends the stars of the last victory. */
  f_qxdlStar($_won = this.wonStars): void {
    sendReliably(DiLaoStarCMD, { $_won });
  }
  /**
   * Sends a choice of the player. He makes two choices, one after the other:
   *
   * 1. a difficulty: `$_choose` is its id
   * 2. the easy or the hard version of the stages in this difficulty: `$_choose` is 0 for easy, 1 for hard
   */
  f_qxdlDiyu($_choose: number): void {
    send(DiLaoDiyuCMD, { $_choose });
  }
  /** Restarts the run, which costs an item. */
  f_qxdlRe0(): void {
    send(DiLaoRe0CMD);
  }
}
