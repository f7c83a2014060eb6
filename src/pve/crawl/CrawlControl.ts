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

const SETTLING = 3000;

/** Asks about the dungeon crawl: a part of `DungeonControl`. What a fight has left is told for good. */
export abstract class CrawlControl extends BaseControl_T {
  /** From which stage the player has gone on last. */
  private settled = { stage: '', until: 0 };

  /** The line-up becomes the team of the crawl. */
  f_qxdlSaveHero(): void {
    send(DiLaoHeroCMD);
  }
  f_qxdlBuffSelect($_diff: number, $_stage: number, $_buffId: number): boolean {
    return send(DiLaoBuffSelectCMD, { $_diff, $_stage, $_buffId });
  }
  /** Of `HpKind`. */
  f_qxdlSaveHp($_kind: number, hp: ReadonlyMap<number, number>): void {
    sendReliably(DiLaoHpCMD, { $_kind, $_hp: [...hp] });
  }
  f_sendAnger(anger: ReadonlyMap<number, number>): void {
    models.f_getDungeon().$_dilaoAnger = anger;
    sendReliably(DiLaoAngerCMD, { $_anger: [...anger] });
  }
  /** How a fight for a stage has ended. */
  f_qxdlRes($_isWin: boolean): void {
    sendReliably(DiLaoResCMD, { $_isWin });
  }
  /** Goes on from a stage in which there is nobody to fight. */
  f_settleStage(): void {
    const { f_qxdiff, f_qxcurrentId } = models.f_getDungeon();
    const stage = `${f_qxdiff}-${f_qxcurrentId}`;
    // The answer may come before the new progress: a second tap would win the battle behind it.
    if (stage === this.settled.stage && serverMilliseconds() < this.settled.until) return;
    if (send(DiLaoResCMD, { $_isWin: true })) this.settled = { stage, until: serverMilliseconds() + SETTLING };
  }
  f_qxdlStar($_won: number): void {
    sendReliably(DiLaoStarCMD, { $_won });
  }
  /** The next difficulty, or the easy (0) or the hard (1) way through it. */
  f_qxdlDiyu($_choose: number): void {
    send(DiLaoDiyuCMD, { $_choose });
  }
  f_qxdlRe0(): void {
    send(DiLaoRe0CMD);
  }
}
