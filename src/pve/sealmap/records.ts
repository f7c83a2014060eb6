import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i16, i32, i64, list, row, rows, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

/** A monster of a point, with what the fights have left of it. */
export class FyywBossInfo extends row({
  /** Its card. */
  id: i32,
  hp: i64,
}) {}

/** What a fight has left of a monster. */
export class SealLeft extends row({ $_bossid: i32, $_hp: i64 }) {}

/** What happens at a point. `empty`: nobody holds it, and nobody is left there. */
export type PointState = 'present' | 'escaped' | 'occupying' | 'occupied' | 'sealed' | 'empty';

/** How a point of the map is doing. */
export class FyywInfo extends row({
  id: i32,
  // Who holds it, with 0 for nobody
  $_roleid: i64,
  $_rolehead: i32,
  $_rolekuang: i32,
  $_rolename: text,
  $_rolelev: i16,
  /** None while nobody has hurt them. */
  $_bossInfo: list(rows(FyywBossInfo)),
  // In server seconds: since when there are monsters, and since when somebody holds it; 0 for not at all
  $_refresh: i32,
  $_occupy: i32,
}) {
  get cvo() {
    return GameManager.cvo.f_getFyyw().f_getInfo(this.id);
  }
  /** What is left of all its monsters. */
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
  // In server seconds
  get f_escapes(): number {
    return this.$_refresh + (this.cvo?.$_escapetime ?? 0);
  }
  get f_isHis(): number {
    return this.$_occupy + (this.cvo?.$_occupytime ?? 0);
  }
  get f_state(): PointState {
    const now = models.f_getFyyw().f_now;
    if (!this.f_hp) return this.$_roleid ? 'sealed' : 'empty';
    if (this.$_roleid) return now < this.f_isHis ? 'occupying' : 'occupied';
    return now < this.f_escapes ? 'present' : 'escaped';
  }
  get player(): Player | null {
    if (!this.$_roleid) return null;
    const { $_roleid: id, $_rolename: name, $_rolehead: icon, $_rolekuang: frame, $_rolelev: level } = this;
    return { id, name, icon, frame, level, sex: 0 };
  }
}
