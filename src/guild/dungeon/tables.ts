import { byKey } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i16, i32, list, row, rows, text } from '../../framework/layout';

export class GuildCopyCVO extends row({
  /** Number of the level, 1 to 127. */
  id: i16,
  $_name: text,
  $_monsterId: i32,
  /** Time limit of a fight in seconds. */
  $_challengeTime: i16,
  /** Reward for each attack. */
  $_challengeReward: gains,
  /** Reward for the member who defeats the boss. */
  $_killReward: gains,
  /** Reward for each member after the level has been passed. */
  $_passReward: gains,
  $_sceneId: i16,
  $_scrollerItemBg: text,
  $_scrollerItemIcon: text,
}) {
  get boss() {
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_monsterId);
  }
  /** Resource name of the boss's figure. */
  get f_dragonPath(): string {
    return this.boss?.f_getCardModel()?.$_resource ?? '';
  }
  get f_monsterHp(): number {
    return this.boss?.$_hpMax ?? 0;
  }
}

/**
 * Rules for attacks and bonuses. A player has a limited number of attacks. He can buy more, and gets used ones back
 * after some time. `$_type` determines what the texts contain:
 *
 * - 1: how many attacks a player can buy per day, and their price
 * - 2: the part of the day in which attacks are restored, and the seconds until one is restored
 * - 3: how many attacks are restored per day, and how many a player can have
 * - 4: the bonus for all members
 */
export class GuildCopyArgsCVO extends row({ $_type: i16, $_arg1: text, $_arg2: text, $_arg3: text }) {}

/** Rules for restoring and buying attacks. */
export class GuildCopyAtkCountCVO {
  /** Maximum number of attacks that a player can buy per day. */
  $_limitBuyCount?: number;
  $_costGain?: GainLossVO;
  /** Start and end of the period in which attacks are restored, in seconds after midnight. */
  $_backTime?: readonly number[];
  /** Seconds until an attack is restored. */
  $_backTimeSecond?: number;
  /** Maximum number of attacks that are restored per day. */
  $_limitBackCount?: number;
  /** Maximum number of attacks that a player can have. */
  $_limitHaveCount?: number;
}
/** Rules for the bonus that a member can buy for all members. */
export class GuildCopyBuffCVO {
  /** Bonus of a purchase to attack, HP and defence, per 10,000. */
  $_atkPercent?: number;
  /** Duration in seconds. */
  $_limitTime?: number;
  /** Maximum number of bonuses at the same time. */
  $_limitCount?: number;
  $_costGain?: GainLossVO;
  /** Item that represents the bonus. */
  $_gain?: GainLossVO;
}

const parseInteger = (value: string) => Number.parseInt(value, 10);
/** Parses times of day, such as 5:00|23:30, to seconds after midnight. */
const timesOfDay = (value: string) =>
  value.split('|').map((time) => {
    const [hours, minutes] = time.split(':').map(parseInteger);
    return hours * 3600 + minutes * 60;
  });

export class GuildCopyDicCVO extends row({
  $_levels: byKey(GuildCopyCVO, (r) => r.id),
  $_args: list(rows(GuildCopyArgsCVO)),
}) {
  $_atkCountCVO = new GuildCopyAtkCountCVO();
  $_buffCVO = new GuildCopyBuffCVO();
  /** Ids of the levels in ascending order. */
  private sortedIds: number[] = [];

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.sortedIds = this.$_levels.f_keys.map(Number).sort((a, b) => a - b);
    const { $_atkCountCVO: attacks, $_buffCVO: buff } = this;
    for (const { $_type, $_arg1, $_arg2, $_arg3 } of this.$_args) {
      if ($_type === 1) {
        attacks.$_limitBuyCount = parseInteger($_arg1);
        attacks.$_costGain = GainLossVO.f_parseOne($_arg2);
      } else if ($_type === 2) {
        attacks.$_backTime = timesOfDay($_arg1);
        attacks.$_backTimeSecond = parseInteger($_arg2);
      } else if ($_type === 3) {
        attacks.$_limitBackCount = parseInteger($_arg1);
        attacks.$_limitHaveCount = parseInteger($_arg2);
      } else if ($_type === 4) {
        [buff.$_atkPercent, buff.$_limitTime] = $_arg1.split('|').map(parseInteger);
        buff.$_limitCount = parseInteger($_arg2);
        [buff.$_costGain, buff.$_gain] = GainLossVO.f_parse($_arg3);
      }
    }
  }

  f_getCvo(id: number): GuildCopyCVO | undefined {
    return this.$_levels.f_get(id);
  }
  f_checkNullId(id: number): boolean {
    return !!this.f_getCvo(id);
  }
  /** Ids of the levels in ascending order. */
  get f_getSortData(): readonly number[] {
    return this.sortedIds;
  }
  f_getSortCvo(index: number): GuildCopyCVO | undefined {
    return this.f_getCvo(this.sortedIds[index]);
  }
  get f_firstId(): number {
    return this.sortedIds[0] ?? 0;
  }
  get f_lastId(): number {
    return this.sortedIds.at(-1) ?? 0;
  }
}
