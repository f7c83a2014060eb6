import { byKey } from '../../../core/config/columns';
import { type GainLossVO, gain } from '../../../core/config/GainLossVO';
import { LabelCVO } from '../../../core/config/LabelCVO';
import { GameManager } from '../../../core/GameManager';
import { i16, row } from '../../../framework/layout';
import { QiandaoConst } from './QiandaoConst';

/** Rewards for signing in on a day: on the normal track, and on the noble one. */
export class QiandaoCVO extends row({ id: i16, $_gains1: gain, $_gains2: gain }) {
  /** Day of the loop, 1-based. */
  get day(): number {
    return this.id % GameManager.cvo.f_getQiandao().f_getNumber(QiandaoLabel.ID_FACTOR);
  }
  f_getGain(track: number): GainLossVO | undefined {
    return track === QiandaoConst.$_SIGN_NORMAL ? this.$_gains1 : this.$_gains2;
  }
}

/** Rewards for signing in on a number of days: on the normal track, and on the noble one. */
export class QiandaoAccCVO extends row({
  id: i16,
  /** Required number of days on which the player has signed in. */
  day: i16,
  f_gains1: gain,
  f_gains2: gain,
}) {
  f_getGain(track: number): GainLossVO | undefined {
    return track === QiandaoConst.$_SIGN_NORMAL ? this.f_gains1 : this.f_gains2;
  }
}

/** Ids of the rows in the constants table. */
export const QiandaoLabel = {
  /** Number of days in a loop. After the last one, the sign-in begins again with the next loop. */
  DAYS: 1,
  /** Diamonds that a player must have recharged today to make up for a missed day on the normal track. */
  MISSED: 2,
  /** Diamonds that a player must have recharged today to sign in on the noble track. */
  NOBLE: 3,
  /** Diamonds that a player must have recharged today to make up for a missed day on the noble track. */
  NOBLE_MISSED: 4,
  /** Factor in the ids of both tables: id = loop × factor + the 1-based number of the day or reward in the loop. */
  ID_FACTOR: 5,
} as const;

export class QiandaoDicCVO extends row({
  $_days: byKey(QiandaoCVO, (r) => r.id),
  $_accs: byKey(QiandaoAccCVO, (r) => r.id),
  $_labels: byKey(LabelCVO, (r) => r.id),
}) {
  f_getNumber(label: number): number {
    return this.$_labels.f_get(label)?.f_getNumber() || 0;
  }
  /** Returns the days of a loop, beginning with the first one. */
  f_getDays(loop: number): QiandaoCVO[] {
    const all = Array.from({ length: this.f_getNumber(QiandaoLabel.DAYS) }, (_, i) => this.f_getCVO2(loop, i + 1));
    return all.filter((day) => day !== undefined);
  }
  f_getCVO2(loop: number, day: number): QiandaoCVO | undefined {
    return this.$_days.f_get(loop * this.f_getNumber(QiandaoLabel.ID_FACTOR) + day);
  }
  /** Returns the rewards of a loop for signing in on a number of days. Their ids have no gaps. */
  f_getAccs(loop: number): QiandaoAccCVO[] {
    const first = loop * this.f_getNumber(QiandaoLabel.ID_FACTOR) + 1;
    const rewards: QiandaoAccCVO[] = [];
    for (let next = this.$_accs.f_get(first); next; next = this.$_accs.f_get(first + rewards.length))
      rewards.push(next);
    return rewards;
  }
}
