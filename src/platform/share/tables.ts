import { byKey } from '../../core/config/columns';
import { type LabelCVO, WideLabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';

// Invitations

/** One of the rewards that the player gets for each invited role. He claims them in the order of their ids. */
export class ShareGiftNorCVO extends row({
  id: i16,
  /** Required days since the invited role was created. The day of its creation is the first one. */
  $_cond1: i16,
  /** Required level of the invited role. */
  $_cond2: i32,
  $_gain: text,
}) {}

export class ShareGiftNorDicCVO extends row({ $_data: byKey(ShareGiftNorCVO, (r) => r.id) }) {
  f_getCvoById(id: number): ShareGiftNorCVO | undefined {
    return this.$_data.f_get(id);
  }
  get $_maxId(): number {
    return Math.max(0, ...this.$_data.f_keys);
  }
}

export class ShareParamCVO extends row({ id: i16, $_value: text }) {}

/** Ids of the parameters. */
const Param = { MAX_ROWS: 1, HERO_SHARES: 2, OTHER_SHARES: 3, IS_ACTIVE: 4, QUALITIES: 6 } as const;
const DEFAULT_MAX_ROWS = 5;

export class ShareParamsCVO {
  /** Texts that begin with a number are converted to numbers. */
  private values = new Map<number, number | string>();
  $_qualitys: string[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    const params = list(rows(ShareParamCVO)).read(b);
    this.values = new Map(
      params.map(({ id, $_value }) => {
        const number = Number.parseInt($_value, 10);
        return [id, Number.isNaN(number) ? $_value : number];
      }),
    );
    this.$_qualitys = this.values.has(Param.QUALITIES) ? String(this.values.get(Param.QUALITIES)).split(',') : [];
  }

  private number(id: number): number {
    return Number(this.values.get(id)) || 0;
  }
  /** Number of rows on the invite screen (`ShareView`). */
  f_maxNum(): number {
    return this.number(Param.MAX_ROWS) || DEFAULT_MAX_ROWS;
  }
  f_getSpeShareGiftLimit(type: number): number {
    return this.number(type === 1 ? Param.HERO_SHARES : Param.OTHER_SHARES);
  }
  f_isActiveSpeShare(): boolean {
    return this.number(Param.IS_ACTIVE) === 1;
  }
  /** Whether the player is asked to share a recruited hero of this quality. */
  f_needShare(quality: string): boolean {
    return this.$_qualitys.includes(quality);
  }
}

// Rewards of the channels

/**
 * Rows 1 to 3 of `$_labels` contain the rewards for following, inviting and the identity check. Row 4 lists the images
 * for shares.
 */
export class OstraleDicCVO extends row({ $_labels: byKey(WideLabelCVO, (r) => r.id) }) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labels.f_get(id);
  }
}
/** Like `OstraleDicCVO`, without the identity check. */
export class DrevikDicCVO extends OstraleDicCVO {}

// Overseas apps: notices, rewards, and the request to rate the game

/** Milliseconds from the start of a day to its last second. */
const DAY_END = 86_399_000;

/** Parses a date such as 2024-5-8, in the device's time zone. */
function dateOf(text: string): Date {
  const [year, month, day] = text.split(/\D+/).map(Number);
  return new Date(year, month - 1, day);
}

/** A notice that is shown at login. */
export class FacebookTipCVO extends row({
  id: i32,
  /** 1 if the notice is in use. */
  $_isOpen: i8,
  /** Format of the first and the last day: 1 for days since the server's opening, 2 for dates. */
  $_timeType: i8,
  $_startTime: text,
  $_endTime: text,
  /** Name of the image. */
  $_bgName: text,
  /** Type of `$_openURL`: 1 for a link inside the game, otherwise a web page. */
  $_openType: i8,
  $_openURL: text,
  $_sort: i32,
}) {
  static readonly $_TIME_SERVER_DAYS = 1;
  static readonly $_TIME_DATES = 2;
  static readonly $_OPEN_LINK = 1;

  private start?: Date;
  private end?: Date;

  get f_startDate(): Date {
    this.start ??= dateOf(this.$_startTime);
    return this.start;
  }
  /** End of the last day. */
  get f_endDate(): Date {
    this.end ??= new Date(dateOf(this.$_endTime).getTime() + DAY_END);
    return this.end;
  }
  /** Key of the flag with which the player hides the notice for a day. */
  get f_checkKey(): string {
    return `fb_hdtc_${this.id}`;
  }
}

/** A threshold at which the player is asked to rate the game. */
export class FacebookYqpjCVO extends row({
  /** 1: total recharge, 2: checkpoint, 3: level. */
  $_type: i8,
  $_value: i32,
}) {}

/** Rows 1 and 2 of `$_labels` contain the rewards for sharing and liking. */
export class FacebookDicCVO extends row({
  $_labels: byKey(WideLabelCVO, (r) => r.id),
  $_tips: byKey(FacebookTipCVO, (r) => r.id),
  $_yqpj: list(rows(FacebookYqpjCVO)),
}) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labels.f_get(id);
  }
  f_tipCVO(id: number): FacebookTipCVO | undefined {
    return this.$_tips.f_get(id);
  }
  /** Ids of the notices in use, in the order in which they are shown. */
  get f_tipIdList(): number[] {
    const active = this.$_tips.f_values.filter((tip) => tip.$_isOpen === 1);
    return active.sort((a, b) => a.$_sort - b.$_sort).map((tip) => tip.id);
  }
  /** Returns undefined if there are no thresholds of this type. */
  f_yqpjList(type: number): number[] | undefined {
    const found = this.$_yqpj.filter((r) => r.$_type === type);
    return found.length ? found.map((r) => r.$_value) : undefined;
  }
}
