import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { bosses } from '../../battle/flow/bosses';
import { SceneType } from '../../battle/flow/SceneType';
import { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';

bosses.register(SceneType.$_GCOPY, {
  kind: 3,
  // Rewards of the level that was fought. After a victory, the guild is already on the next one.
  gains({ data }) {
    const gains = data.$_gains.map(([item, count]) => new GainLossVO(`item,${item},${count}`));
    return models.f_getSjjl().f_changeGains(gains, SjjlConst.$_ID_GCOPY);
  },
  back: ViewId.GUILD_COPY,
});
