import { byKey } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import type { LabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import { i8, row } from '../../framework/layout';

/** Ids of the settings for this feature in the table of the guild. */
export const HelpLabel = {
  // How often a member can help for free and for diamonds, per day
  FREE_HELPS: 15,
  PAID_HELPS: 16,
  PRICE: 17,
  /** Minutes between two calls for help in the chat. */
  CHAT_COOLDOWN: 18,
  /** Reward that a member gets each time he helps. */
  HELPER_REWARD: 19,
  /** Maximum number of requests of a member per day. */
  MAX_REQUESTS: 20,
  /** Content of the box that a member can open when the maximum number of requests is complete. */
  BOX: 21,
} as const;
/** Goal of a request for an item that is not in the table. It is so high that the request is never complete. */
const UNREACHABLE = 999;
const SECONDS_PER_MINUTE = 60;

/** An item that members can request, and how often others have to help until the request is complete. */
export class GuildHelpCvo extends row({ id: i8, $_gainItem: gain, $_helpAllCount: i8 }) {}

export class GuildHelpDicCVO extends row({ $_data: byKey(GuildHelpCvo, (r) => r.id) }) {
  private label(id: number): LabelCVO | undefined {
    return GameManager.cvo.f_getGuild().f_getLabel(id);
  }
  f_getCVO(id: number): GuildHelpCvo | undefined {
    return this.$_data.f_get(id);
  }
  /** Returns how often others have to help until a request for this item is complete. */
  f_getProgressAll(id: number): number {
    return this.f_getCVO(id)?.$_helpAllCount ?? UNREACHABLE;
  }

  get f_freeHelpCount(): number {
    return this.label(HelpLabel.FREE_HELPS)?.f_getNumber() ?? 0;
  }
  get f_moneyHelpCount(): number {
    return this.label(HelpLabel.PAID_HELPS)?.f_getNumber() ?? 0;
  }
  get f_costMoney(): GainLossVO | undefined {
    return this.label(HelpLabel.PRICE)?.f_getLoss();
  }
  /** Minimum number of seconds between two calls for help in the chat. */
  get f_sendMsgLimit(): number {
    return SECONDS_PER_MINUTE * (this.label(HelpLabel.CHAT_COOLDOWN)?.f_getNumber() ?? 0);
  }
  get f_helpOtherGain(): GainLossVO | undefined {
    return this.label(HelpLabel.HELPER_REWARD)?.f_getLoss();
  }
  get f_helpCountLimit(): number {
    return this.label(HelpLabel.MAX_REQUESTS)?.f_getNumber() ?? 0;
  }
  get f_helpBoxReward(): readonly GainLossVO[] {
    return this.label(HelpLabel.BOX)?.f_getLossArr() ?? [];
  }
}
