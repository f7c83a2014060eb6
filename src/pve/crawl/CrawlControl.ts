import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { serverMilliseconds } from '../../core/net/serverTime';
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

/** Time in milliseconds during which a second request to complete the same stage is ignored. */
const SETTLE_TIME = 3000;

/**
 * Requests of the dungeon crawl. Base class of `DungeonControl`. Results of fights are sent again after a lost
 * connection.
 */
export abstract class CrawlControl extends BaseControl_T {
  /** Last stage that `f_settleStage` has completed. Further calls for the same stage are ignored until `until`. */
  private lastSettled = { stage: '', until: 0 };

  /** Saves the line-up as the crawl team. `done` is called when the server has answered. */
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
  /** Reports the result of a fight. */
  f_qxdlRes($_isWin: boolean): void {
    sendReliably(DiLaoResCMD, { $_isWin });
  }
  /** Completes the next stage without a fight. Call it only for stages without living enemies. */
  f_settleStage(): void {
    const { f_qxdiff, f_qxcurrentId } = models.f_getDungeon();
    const stage = `${f_qxdiff}-${f_qxcurrentId}`;
    // The server may send the new stage some time after its response. Until then, a second request would also complete
    // the new stage, even if it has enemies.
    if (stage === this.lastSettled.stage && serverMilliseconds() < this.lastSettled.until) return;
    if (send(DiLaoResCMD, { $_isWin: true })) this.lastSettled = { stage, until: serverMilliseconds() + SETTLE_TIME };
  }
  f_qxdlStar($_won: number): void {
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
