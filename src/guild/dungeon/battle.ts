import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { bosses } from '../../battle/flow/bosses';
import { SceneType } from '../../battle/flow/SceneType';
import { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';

bosses.bring(SceneType.$_GCOPY, {
  kind: 3,
  // Those of the level fought: a victory has taken the guild on to the next one.
  gains({ data }) {
    const gains = data.$_gains.map(([item, count]) => new GainLossVO(`item,${item},${count}`));
    return models.f_getSjjl().f_changeGains(gains, SjjlConst.$_ID_GCOPY);
  },
  back: ViewId.GUILD_COPY,
});
