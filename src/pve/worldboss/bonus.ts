import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';

/** What a boss gives, with what the bonus window adds while it runs. */
export const withBonus = (gains: readonly GainLossVO[]): readonly GainLossVO[] =>
  models.f_getSjjl().f_changeGains(gains, SjjlConst.$_ID_VIVO);

/** What the window adds, such as "50%"; nothing while none runs. */
export const bonusPercent = (): string | undefined => models.f_getSjjl().f_getInfo(SjjlConst.$_ID_VIVO)?.cvo.$_percent;
