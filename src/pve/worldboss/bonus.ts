import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';

/** Adds the bonus of the world bosses to the rewards of a boss, if a bonus is active now. */
export const withBonus = (gains: readonly GainLossVO[]): readonly GainLossVO[] =>
  models.f_getSjjl().f_changeGains(gains, SjjlConst.$_ID_VIVO);

/** Returns the bonus that is active now, for example "50%". Undefined if there is none. */
export const bonusPercent = (): string | undefined => models.f_getSjjl().f_getInfo(SjjlConst.$_ID_VIVO)?.cvo.$_percent;
