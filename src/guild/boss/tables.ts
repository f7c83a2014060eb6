import { byKey } from '../../core/config/columns';
import { type GainLossVO, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { list, row, rows, text } from '../../framework/layout';
import { GbossConst } from './GbossConst';

/** Rewards for a rank ("3") or for a range of ranks ("4,10"). */
export class GbossPlacesCVO extends row({ $_places: text, $_gains: gains }) {}

/** Rewards for a single rank. */
export interface GbossGainCVO {
  /** A value of `GbossConst`. */
  $_type: number;
  $_rank: number;
  $_gains: readonly GainLossVO[];
}
/** Returns the rewards of each rank; the first rank is at index 0. */
function gainsByRank($_type: number, rows: readonly GbossPlacesCVO[]): GbossGainCVO[] {
  const gains: GbossGainCVO[] = [];
  for (const { $_places, $_gains } of rows) {
    const [first, last = first] = $_places.split(',').map(Number);
    for (let $_rank = first; $_rank <= Math.max(first, last); $_rank++) {
      gains[$_rank - 1] = { $_type, $_rank, $_gains };
    }
  }
  return gains;
}

/** Positions of the figures around the boss: x and y of the first figure, of the second one, and so on. */
const FIGURE_POSITIONS = [
  360, 270, 225, 170, 405, 170, 320, 70, 500, 70, 180, 270, 540, 270, 585, 170, 140, 70, 90, 270, 630, 270, 270, 270,
  450, 270, 315, 170, 495, 170, 230, 70, 410, 70, 135, 170, 590, 70,
];

export class GbossDicCVO extends row({
  $_labelObj: byKey(LabelCVO, (r) => r.id),
  guildRows: list(rows(GbossPlacesCVO)),
  roleRows: list(rows(GbossPlacesCVO)),
}) {
  declare private $_guildGains: readonly GbossGainCVO[];
  declare private $_roleGains: readonly GbossGainCVO[];
  readonly $_posList = FIGURE_POSITIONS.flatMap((x, i) => (i % 2 ? [] : { x, y: FIGURE_POSITIONS[i + 1] }));

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_guildGains = gainsByRank(GbossConst.$_TAB_GAIN_GUILD, this.guildRows);
    this.$_roleGains = gainsByRank(GbossConst.$_TAB_GAIN_ROLE, this.roleRows);
  }
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labelObj.f_get(id);
  }
  /** Returns a setting. `id` is a value of `GbossLabel`. */
  f_getNumber(id: number): number {
    return this.f_getLabel(id)?.f_getNumber() ?? 0;
  }
  /** Rewards of the guilds; the first rank is at index 0. */
  f_getGuildGains(): readonly GbossGainCVO[] {
    return this.$_guildGains;
  }
  /** Rewards of the players; the first rank is at index 0. */
  f_getRoleGains(): readonly GbossGainCVO[] {
    return this.$_roleGains;
  }
}
