import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i16, i32, i64, list, row, rows, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

/** A monster that guards a point of the map, with its remaining HP. */
export class FyywBossInfo extends row({
  id: i32,
  hp: i64,
}) {}

/** Remaining HP of a monster after a fight. */
export class MonsterHp extends row({ $_bossid: i32, $_hp: i64 }) {}

/**
 * State of a point:
 * - `present`: Monsters guard the point.
 * - `escaped`: The monsters have left.
 * - `occupying`: A player holds the point, but has not received its reward yet.
 * - `occupied`: A player holds the point and has received its reward. Other players cannot take it from him.
 * - `sealed`: The holder of the point has beaten all its monsters. Other players cannot take the point from him.
 * - `empty`: All monsters have been beaten, but no player holds the point.
 */
export type PointState = 'present' | 'escaped' | 'occupying' | 'occupied' | 'sealed' | 'empty';

/** A point of the map with its owner and monsters. */
export class FyywInfo extends row({
  id: i32,
  // The player who holds the point, 0 if there is none
  $_roleid: i64,
  $_rolehead: i32,
  $_rolekuang: i32,
  $_rolename: text,
  $_rolelev: i16,
  /** Empty while all monsters have full HP. */
  $_bossInfo: list(rows(FyywBossInfo)),
  // Arrival of the monsters, and start of the current occupation, in server seconds. 0 if there is none
  $_refresh: i32,
  $_occupy: i32,
}) {
  get cvo() {
    return GameManager.cvo.f_getFyyw().f_getInfo(this.id);
  }
  /** Remaining HP of all monsters. */
  get f_hp(): number {
    if (!this.$_bossInfo.length) return this.cvo?.f_hpMax ?? 0;
    return this.$_bossInfo.reduce((sum, { hp }) => sum + hp, 0);
  }
  get f_hpRatio(): number {
    return this.f_hp / (this.cvo?.f_hpMax || 1);
  }
  get isOwn(): boolean {
    return !!this.$_roleid && this.$_roleid === models.$_role?.id;
  }
  /** Time at which the monsters escape, in server seconds. */
  get escapeTime(): number {
    return this.$_refresh + (this.cvo?.$_escapetime ?? 0);
  }
  /** Time at which the holder gets the reward of the point, in server seconds. */
  get ownedTime(): number {
    return this.$_occupy + (this.cvo?.$_occupytime ?? 0);
  }
  get f_state(): PointState {
    const now = models.f_getFyyw().f_now;
    if (!this.f_hp) return this.$_roleid ? 'sealed' : 'empty';
    if (this.$_roleid) return now < this.ownedTime ? 'occupying' : 'occupied';
    return now < this.escapeTime ? 'present' : 'escaped';
  }
  get player(): Player | null {
    if (!this.$_roleid) return null;
    const { $_roleid: id, $_rolename: name, $_rolehead: icon, $_rolekuang: frame } = this;
    return { id, name, icon, frame, sex: 0 };
  }
}
