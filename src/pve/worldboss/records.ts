import { ConditionVO } from '../../core/config/ConditionVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, i64, list, map, row, rows, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';
import { VivoConst } from './VivoConst';

/** Who has struck the last blow. */
export class VivoKiller extends row({
  /** 0 for nobody. */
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

/** A place in the damage list of a boss. */
export class VivoRankInfo extends row({
  rid: i64,
  $_name: text,
  /** 0 for none. */
  $_guildId: i64,
  $_guildName: text,
  /** The card of the main role. */
  $_masterBase: i32,
  $_rank: i16,
  $_score: i32,
  dmg: i32,
}) {}

/** How a boss is doing. */
export class VivoBossData extends row({
  id: i16,
  /** In server seconds, 0 while he lives. */
  $_rebornTs: i32,
  hp: i32,
  $_hpMax: i32,
  $_fight: i32,
  /** Roles that he has left something for, with 1 when they have it. */
  $_gainRids: map(i64, i8),
  /** One at most; none leaves the one before. */
  $_killers: list(rows(VivoKiller)),
}) {}

/** What the player has had to do with a boss. */
export class VivoPassData extends row({
  id: i16,
  $_isPass: bool,
  $_totalCnt: i32,
  $_flag: i8,
  $_killGain: bool,
}) {}

/** All that the client knows of a boss. */
export class VivoPassInfo {
  /** The player has been there when he fell. */
  $_isPass = false;
  /** How often the player has fought him. */
  $_totalCnt = 0;
  /** He has left something for those who have fought him. */
  $_killGain = false;
  hp = 0;
  /** 0 before the server has told anything. */
  $_hpMax = 0;
  $_rebornTs = 0;
  $_fight = 0;
  $_guwuCnt = 0;
  $_gainRids: ReadonlyMap<number, number> = new Map();
  readonly $_killer = new VivoKiller();
  $_dmgList: readonly VivoRankInfo[] = [];
  /** The player follows him. Only the client knows. */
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
  /** Seconds, below 0 when he should be back already. */
  get f_rebornCd(): number {
    return this.$_rebornTs ? this.$_rebornTs - serverSeconds() : 0;
  }
  private get ownGain(): number | undefined {
    return this.f_isAlive ? undefined : this.$_gainRids.get(models.$_role?.id ?? 0);
  }
  /** Something of him can be claimed. Of VIP bosses that uses up one of today's. */
  get f_hasGain(): boolean {
    if (this.cvo?.$_type !== VivoConst.$_TYPE_VIP) return this.$_killGain;
    return this.ownGain === 0 && models.f_getVivo().f_leftVipCnt > 0;
  }
  get f_isGain(): boolean {
    return this.ownGain === 1;
  }
}
