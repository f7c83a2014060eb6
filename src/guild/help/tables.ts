import { byKey } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import type { LabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import { i8, row } from '../../framework/layout';

/** Ids of the settings for help in the guild's table. */
export const HelpLabel = {
  FREE: 15,
  PAID: 16,
  PRICE: 17,
  /** Minutes between two calls for help in the chat. */
  PAUSE: 18,
  THANKS: 19,
  REQUESTS: 20,
  BOX: 21,
} as const;
/** Used for an unknown item, so that its request is never complete. */
const UNKNOWN = 999;
const MINUTE = 60;

/** An item that members can request, and the number of times that others have to help. */
export class GuildHelpCvo extends row({ id: i8, $_gainItem: gain, $_helpAllCount: i8 }) {}

export class GuildHelpDicCVO extends row({ $_data: byKey(GuildHelpCvo, (r) => r.id) }) {
  private label(id: number): LabelCVO | undefined {
    return GameManager.cvo.f_getGuild().f_getLabel(id);
  }
  f_getCVO(id: number): GuildHelpCvo | undefined {
    return this.$_data.f_get(id);
  }
  f_getProgressAll(id: number): number {
    return this.f_getCVO(id)?.$_helpAllCount ?? UNKNOWN;
  }

  // Limits per day
  get f_freeHelpCount(): number {
    return this.label(HelpLabel.FREE)?.f_getNumber() ?? 0;
  }
  get f_moneyHelpCount(): number {
    return this.label(HelpLabel.PAID)?.f_getNumber() ?? 0;
  }
  get f_costMoney(): GainLossVO | undefined {
    return this.label(HelpLabel.PRICE)?.f_getLoss();
  }
  /** Minimum number of seconds between two calls for help in the chat. */
  get f_sendMsgLimit(): number {
    return MINUTE * (this.label(HelpLabel.PAUSE)?.f_getNumber() ?? 0);
  }
  /** Reward for helping, each time. */
  get f_helpOtherGain(): GainLossVO | undefined {
    return this.label(HelpLabel.THANKS)?.f_getLoss();
  }
  /** Maximum number of requests per member. When all are complete, a box opens. */
  get f_helpCountLimit(): number {
    return this.label(HelpLabel.REQUESTS)?.f_getNumber() ?? 0;
  }
  get f_helpBoxReward(): readonly GainLossVO[] {
    return this.label(HelpLabel.BOX)?.f_getLossArr() ?? [];
  }
}
