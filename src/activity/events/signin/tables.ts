import { byKey } from '../../../core/config/columns';
import { type GainLossVO, gain } from '../../../core/config/GainLossVO';
import { LabelCVO } from '../../../core/config/LabelCVO';
import { i16, row } from '../../../framework/layout';
import { QiandaoConst } from './QiandaoConst';

/** What a day brings on each of the tracks. */
export class QiandaoCVO extends row({ id: i16, $_gains1: gain, $_gains2: gain }) {
  f_getGain(track: number): GainLossVO | undefined {
    return track === QiandaoConst.$_SIGN_NORMAL ? this.$_gains1 : this.$_gains2;
  }
}

/** The same for many signed days. */
export class QiandaoAccCVO extends row({
  id: i16,
  /** So many must be signed. */
  day: i16,
  f_gains1: gain,
  f_gains2: gain,
}) {
  f_getGain(track: number): GainLossVO | undefined {
    return track === QiandaoConst.$_SIGN_NORMAL ? this.f_gains1 : this.f_gains2;
  }
}

/** Constants of the table. */
export const QiandaoLabel = {
  DAYS: 1,
  // Diamonds that must have been recharged on a day before it can be signed, or a missed one be made up for
  MISSED: 2,
  NOBLE: 3,
  NOBLE_MISSED: 4,
  /** A row's id is the loop times this, and its place in the loop. */
  STRIDE: 5,
} as const;

export class QiandaoDicCVO extends row({
  $_days: byKey(QiandaoCVO, (r) => r.id),
  $_accs: byKey(QiandaoAccCVO, (r) => r.id),
  $_labels: byKey(LabelCVO, (r) => r.id),
}) {
  f_getNumber(label: number): number {
    return this.$_labels.f_get(label)?.f_getNumber() || 0;
  }
  f_getDay({ id }: QiandaoCVO): number {
    return id % this.f_getNumber(QiandaoLabel.STRIDE);
  }
  /** The days of a loop that have a reward, from the first on. */
  f_getDays(loop: number): QiandaoCVO[] {
    const all = Array.from({ length: this.f_getNumber(QiandaoLabel.DAYS) }, (_, i) => this.f_getCVO2(loop, i + 1));
    return all.filter((day) => day !== undefined);
  }
  f_getCVO2(loop: number, day: number): QiandaoCVO | undefined {
    return this.$_days.f_get(loop * this.f_getNumber(QiandaoLabel.STRIDE) + day);
  }
  /** The rewards of a loop for many days; it has no more than come without a gap. */
  f_getAccs(loop: number): QiandaoAccCVO[] {
    const first = loop * this.f_getNumber(QiandaoLabel.STRIDE) + 1;
    const accs: QiandaoAccCVO[] = [];
    for (let next = this.$_accs.f_get(first); next; next = this.$_accs.f_get(first + accs.length)) accs.push(next);
    return accs;
  }
}
