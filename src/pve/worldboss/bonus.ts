import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';

/** Returns the rewards of a boss, including the bonus while the bonus window is open. */
export const withBonus = (gains: readonly GainLossVO[]): readonly GainLossVO[] =>
  models.f_getSjjl().f_changeGains(gains, SjjlConst.$_ID_VIVO);

/** Returns the current bonus, for example "50%". Undefined if there is none. */
export const bonusPercent = (): string | undefined => models.f_getSjjl().f_getInfo(SjjlConst.$_ID_VIVO)?.cvo.$_percent;
