import type { Run } from '../../activity/framework/activities';
import { isSeenToday } from '../../activity/framework/seen';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { RedId } from '../../home/red/RedId';
import type { ZhoukaCVO } from './tables';
import { ZhoukaEvent } from './ZhoukaConst';

const DAY = 86_400;
const WEEK = 7;
/** Of the unlock table. */
const RULE = 111;

export interface ZhoukaInfo {
  /** The card that was bought in this round, 0 for none. */
  id: number;
  /** 0 while today's reward can be claimed. */
  $_is_get: number;
}

/** The cards of a week, of which the player buys one: from the second week of a server on, others each week. */
export class ZhoukaModel extends BaseModel_T {
  declare $_info: ZhoukaInfo | null;
  /** The place of the card that shows, among those of the round. */
  declare $_index: number;

  override f_init(): void {
    this.$_info = null;
    this.$_index = 0;
  }
  override f_newDay(): void {
    this.f_setData();
    // Another week has other cards.
    this.raise(ZhoukaEvent.$_INFO);
  }
  f_setInfo(info: ZhoukaInfo): void {
    this.$_info = info;
    const bought = this.f_cards.findIndex(({ id }) => id === info.id);
    // What the player looks at stays while he has bought none.
    if (info.id) this.$_index = Math.max(0, bought);
    this.f_setData();
    this.raise(ZhoukaEvent.$_INFO);
  }
  f_setData(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_select(index: number): void {
    this.$_index = index;
    this.raise(ZhoukaEvent.$_SELECT);
  }

  // The round

  /** From 1 on; 0 in the first week, which has none. */
  get f_round(): number {
    return Math.ceil(serverClock().f_serverOpenDays / WEEK) - 1;
  }
  get f_cards(): readonly ZhoukaCVO[] {
    const { f_round } = this;
    const table = GameManager.cvo.f_getZhouka();
    return f_round > 0 ? (table.f_getSiglyRoundInfo(f_round) ?? table.f_getSiglyRoundInfo(0) ?? []) : [];
  }
  f_getActIDArr(): number[] {
    return this.f_cards.map(({ id }) => id);
  }
  /** The midnight after its last day, in server seconds. */
  get f_endTime(): number {
    return serverClock().f_severOpenZeroTime + WEEK * (this.f_round + 1) * DAY;
  }
  f_updateTime(): number {
    return Math.max(0, Math.floor(this.f_endTime - serverSeconds()));
  }
  get f_runs(): Run[] {
    const isOpen = OpenCVO.f_isOpenOne(RULE) && this.f_cards.length > 0;
    return isOpen ? [{ id: this.f_round, end: this.f_endTime }] : [];
  }
  /** The card can be bought now: a screen may have stood open beyond the end of its round. */
  f_isOffered(id: number): boolean {
    return this.f_getActIDArr().includes(id);
  }

  // What the player has

  /** What was bought, even if the tables have other cards for this round by now. */
  get f_bought(): ZhoukaCVO | undefined {
    return this.$_info?.id ? GameManager.cvo.f_getZhouka().f_getInfo(this.$_info.id) : undefined;
  }
  get f_isReady(): boolean {
    return !!this.f_bought && !this.$_info?.$_is_get;
  }
  override get reds(): Reds {
    return { [RedId.WEEK_CARD]: () => this.f_isReady || !isSeenToday(SaveDataUtil.$_ZHOUKA_SIGN) };
  }
}
