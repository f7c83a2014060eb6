import type { Run } from '../../activity/framework/activities';
import { isSeenToday } from '../../activity/framework/seen';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import type { ZhoukaCVO } from './tables';
import { ZhoukaEvent } from './ZhoukaConst';

const SECONDS_PER_DAY = 86_400;
const DAYS_PER_WEEK = 7;

export interface ZhoukaInfo {
  /** Id of the card that the player has bought this week; 0 for none. */
  id: number;
  /** 1 if he has claimed today's reward, otherwise 0. */
  $_is_get: number;
}

/**
 * Weekly cards. From the second week of a server on, each week is a round with several cards, of which the player can
 * buy one.
 */
export class ZhoukaModel extends BaseModel_T {
  /** State of the player's card; null until the server has sent it. */
  declare $_info: ZhoukaInfo | null;
  /** Index of the selected card among those of the round. */
  declare $_index: number;

  override f_init(): void {
    this.$_info = null;
    this.$_index = 0;
  }
  f_setInfo(info: ZhoukaInfo): void {
    this.$_info = info;
    const bought = this.f_cards.findIndex(({ id }) => id === info.id);
    // Keep the selection if the player has not bought a card.
    if (info.id) this.$_index = Math.max(0, bought);
    this.updateReds();
    this.raise(ZhoukaEvent.$_INFO);
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }
  f_select(index: number): void {
    this.$_index = index;
    this.raise(ZhoukaEvent.$_SELECT);
  }

  // Round

  /** Current round, 1-based; 0 in the first week of the server, which has no cards. */
  get f_round(): number {
    return Math.ceil(serverClock().f_serverOpenDays / DAYS_PER_WEEK) - 1;
  }
  /** Cards of the current round. */
  get f_cards(): readonly ZhoukaCVO[] {
    const { f_round } = this;
    const table = GameManager.cvo.f_getZhouka();
    return f_round > 0 ? (table.f_getSiglyRoundInfo(f_round) ?? table.f_getSiglyRoundInfo(0) ?? []) : [];
  }
  f_getActIDArr(): number[] {
    return this.f_cards.map(({ id }) => id);
  }
  /** End of the round in server seconds: midnight after its last day. */
  get f_endTime(): number {
    return serverClock().f_severOpenZeroTime + DAYS_PER_WEEK * (this.f_round + 1) * SECONDS_PER_DAY;
  }
  /** Returns the remaining time of the round in seconds. */
  f_updateTime(): number {
    return Math.max(0, Math.floor(this.f_endTime - serverSeconds()));
  }
  get f_runs(): Run[] {
    const isOpen = OpenCVO.f_isOpenOne(OpenCVO.WEEK_CARD) && this.f_cards.length > 0;
    return isOpen ? [{ id: this.f_round, end: this.f_endTime }] : [];
  }
  /** True if the card belongs to the current round. An open screen may still show the cards of the previous round. */
  f_isOffered(id: number): boolean {
    return this.f_getActIDArr().includes(id);
  }

  // The player's card

  /**
   * The card that the player has bought. Searches the cards of all rounds, because an update of the tables may have
   * moved the card to another round.
   */
  get f_bought(): ZhoukaCVO | undefined {
    return this.$_info?.id ? GameManager.cvo.f_getZhouka().f_getInfo(this.$_info.id) : undefined;
  }
  /** True if today's reward can be claimed. */
  get f_isReady(): boolean {
    return !!this.f_bought && !this.$_info?.$_is_get;
  }
  override get reds(): Reds {
    return { [RedId.WEEK_CARD]: () => this.f_isReady || !isSeenToday(SaveDataUtil.$_ZHOUKA_SIGN) };
  }
}
