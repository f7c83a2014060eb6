import { ConditionVO } from '../../core/config/ConditionVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { bool, flag, i8, i16, i32, i64, list, map, row, rows, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';
import { VivoConst } from './VivoConst';

/** The player who dealt the final blow to a boss. */
export class VivoKiller extends row({
  /** 0 if there is none. */
  $_rid: i64,
  $_name: text,
  $_sex: i8,
  lv: i16,
  fc: i32,
  $_icon: i32,
  $_iconBack: i16,
}) {
  f_clear(): void {
    this.$_rid = 0;
    this.$_name = '';
  }
  get player(): Player | null {
    if (!this.$_rid) return null;
    const { $_rid: id, $_name: name, $_sex: sex, $_icon: icon, $_iconBack: frame, lv: level, fc: power } = this;
    return { id, name, sex, icon, frame, level, power };
  }
}

/** A player in the ranking of a boss. */
export class VivoRankInfo extends row({
  rid: i64,
  $_name: text,
  /** 0 if the player has no guild. */
  $_guildId: i64,
  $_guildName: text,
  /** Card of the main role. */
  $_masterBase: i32,
  $_rank: i16,
  $_score: i32,
  dmg: i32,
}) {}

/** State of a boss, which is the same for all players. */
export class VivoBossData extends row({
  id: i16,
  /** Time at which the defeated boss returns, in server seconds. 0 while it is alive. */
  $_rebornTs: i32,
  hp: i32,
  $_hpMax: i32,
  $_fight: i32,
  /** For a defeated VIP boss: the ids of the roles that get a reward. The value is 1 after the role has claimed it. */
  $_gainRids: map(i64, i8),
  /** Contains at most one entry. If the list is empty, the client keeps the last killer. */
  $_killers: list(rows(VivoKiller)),
}) {}

/** The player's progress with a boss. `VivoPassInfo` describes the fields. */
export class VivoPassData extends row({
  id: i16,
  $_isPass: flag,
  $_totalCnt: i32,
  /** Not used by this client. */
  $_flag: i8,
  $_killGain: bool,
}) {}

/** All data of a boss in the client. */
export class VivoPassInfo {
  /** The player took part in a victory over the boss. */
  $_isPass = false;
  /** Number of fights of this player against the boss. */
  $_totalCnt = 0;
  /** For a normal boss: the player can claim a reward because the boss was defeated. */
  $_killGain = false;
  hp = 0;
  /** 0 until the server has sent the state of the boss. */
  $_hpMax = 0;
  $_rebornTs = 0;
  $_fight = 0;
  /** Number of players who have cheered for those who fight the boss. */
  $_guwuCnt = 0;
  $_gainRids: ReadonlyMap<number, number> = new Map();
  readonly $_killer = new VivoKiller();
  $_dmgList: readonly VivoRankInfo[] = [];
  /** The player follows the boss, so a red dot appears while he can fight it. Only the client stores this. */
  $_isGuanzhu = false;

  constructor(readonly id: number) {}

  f_resetData(): void {
    this.$_isPass = false;
    this.$_totalCnt = 0;
  }
  get cvo() {
    return GameManager.cvo.f_getVivo().f_getCVO(this.id);
  }
  get f_isAlive(): boolean {
    return this.hp > 0;
  }
  get f_isUnlocked(): boolean {
    return ConditionVO.f_isAllSatisfy(this.cvo?.$_conds);
  }
  /** Seconds until the boss returns. Negative if it should have returned but the server has not reported this yet. */
  get f_rebornCd(): number {
    return this.$_rebornTs ? this.$_rebornTs - serverSeconds() : 0;
  }
  /** The player's value in `$_gainRids`. */
  private get ownGain(): number | undefined {
    return this.f_isAlive ? undefined : this.$_gainRids.get(models.$_role?.id ?? 0);
  }
  /** Whether the player can claim a reward. For VIP bosses, the number of rewards each day is limited. */
  get f_hasGain(): boolean {
    if (this.cvo?.$_type !== VivoConst.$_TYPE_VIP) return this.$_killGain;
    return this.ownGain === 0 && models.f_getVivo().f_leftVipCnt > 0;
  }
  /** Whether the player has claimed his reward for a VIP boss. */
  get f_isGain(): boolean {
    return this.ownGain === 1;
  }
}
