import { byKey } from '../../core/config/columns';
import { type GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows } from '../../framework/layout';
import { KeysObject } from '../../framework/util/KeysObject';

const ROLE = 0;
const GUILD = 1;
// Added to the id of a reward to sort the list: first the rewards that can be claimed now, then these two groups
const UNREACHED_OFFSET = 100_000;
const CLAIMED_OFFSET = 200_000;

/** Rewards for the ranks from `$_rank1` to `$_rank2`. */
export class GwardRankCVO extends row({ $_rank1: i16, $_rank2: i16, $_gains: gains }) {}
/** Returns the row that contains a rank, or the last row if no row contains the rank. */
export const rewardAt = (all: readonly GwardRankCVO[], rank: number): GwardRankCVO | undefined =>
  all.find((r) => r.$_rank1 <= rank && rank <= r.$_rank2) ?? all.at(-1);

/** Reward that a player can claim when his own score or the score of his guild has reached `$_score`. */
export class GwardTaskCVO extends row({ id: i8, $_score: i32, $_gains: gains }) {
  /** 0 for players, 1 for guilds. */
  $_type: number = ROLE;

  get f_isGain(): boolean {
    return models.f_getGward().f_isTaskGain(this);
  }
  get f_curScore(): number {
    const { $_curScore, $_curGuildScore } = models.f_getGward();
    return this.$_type === ROLE ? $_curScore : $_curGuildScore;
  }
  get f_sort(): number {
    if (this.f_isGain) return this.id + CLAIMED_OFFSET;
    return this.f_curScore >= this.$_score ? this.id : this.id + UNREACHED_OFFSET;
  }
}
/** Sets `$_type` of the rewards in `guild`, and makes `f_sortValues` of both lists sort the rewards by `f_sort`. */
export function sortTasks(guild: KeysObject<number, GwardTaskCVO>, role: KeysObject<number, GwardTaskCVO>): void {
  for (const task of guild.f_values) task.$_type = GUILD;
  for (const tasks of [guild, role]) tasks.$_arrProperty = ['f_sort'];
}
/**
 * Returns whether a reward can be claimed. `tasks` must be in ascending order of score. `claimed` contains the ids of the
 * rewards that the player has already claimed.
 */
export function hasUnclaimed(
  tasks: KeysObject<number, GwardTaskCVO>,
  score: number,
  claimed: readonly number[],
): boolean {
  const next = tasks.f_values.find((task) => task.$_score > score || !claimed.includes(task.id));
  return !!next && next.$_score <= score;
}

/**
 * Prices of further fights: `$_atk` for an attack, `$_she` for a revenge, `$_assist` for a fight for another member.
 * `$_count` is 1 for the first purchase of a kind, 2 for the second, and so on. A price is empty if that kind of fight
 * cannot be bought so often.
 */
export class GwardBuyCVO extends row({ $_count: i16, $_atk: gain, $_she: gain, $_assist: gain }) {}

const byId = (r: { id: number }) => r.id;
export class GwardDicCVO extends row({
  $_labelObj: byKey(LabelCVO, byId),
  $_guildRankCvos: list(rows(GwardRankCVO)),
  $_roleRankCvos: list(rows(GwardRankCVO)),
  $_guildTaskCvos: byKey(GwardTaskCVO, byId),
  $_roleTaskCvos: byKey(GwardTaskCVO, byId),
  $_buyCvos: list(rows(GwardBuyCVO)),
}) {
  readonly $_combatLoss = new KeysObject<number, GainLossVO>();
  readonly $_sheLoss = new KeysObject<number, GainLossVO>();
  readonly $_assistLoss = new KeysObject<number, GainLossVO>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    sortTasks(this.$_guildTaskCvos, this.$_roleTaskCvos);
    for (const { $_count, $_atk, $_she, $_assist } of this.$_buyCvos) {
      this.$_combatLoss.f_put($_count, $_atk);
      this.$_sheLoss.f_put($_count, $_she);
      this.$_assistLoss.f_put($_count, $_assist);
    }
  }
  get f_labelObj(): KeysObject<number, LabelCVO> {
    return this.$_labelObj;
  }
  /** Returns a setting. `id` is a value of `GwardLabel`. */
  f_number(id: number): number {
    return this.$_labelObj.f_get(id)?.f_getNumber() ?? 0;
  }
  f_guildRankCvo(rank: number): GwardRankCVO | undefined {
    return rewardAt(this.$_guildRankCvos, rank);
  }
  f_roleRankCvo(rank: number): GwardRankCVO | undefined {
    return rewardAt(this.$_roleRankCvos, rank);
  }
  get f_guildTaskCvos(): KeysObject<number, GwardTaskCVO> {
    return this.$_guildTaskCvos;
  }
  get f_roleTaskCvos(): KeysObject<number, GwardTaskCVO> {
    return this.$_roleTaskCvos;
  }

  // `…Loss` contains the prices by `$_count`, except empty ones. `…Max` is the number of fights that can be bought.

  get f_combatLoss(): KeysObject<number, GainLossVO> {
    return this.$_combatLoss;
  }
  get f_sheLoss(): KeysObject<number, GainLossVO> {
    return this.$_sheLoss;
  }
  get f_assistLoss(): KeysObject<number, GainLossVO> {
    return this.$_assistLoss;
  }
  get f_combatMax(): number {
    return Math.max(0, ...this.$_combatLoss.f_keys);
  }
  get f_sheMax(): number {
    return Math.max(0, ...this.$_sheLoss.f_keys);
  }
  get f_assistMax(): number {
    return Math.max(0, ...this.$_assistLoss.f_keys);
  }
}
