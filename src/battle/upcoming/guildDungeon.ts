import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { GainLossVO } from '../../core/config/GainLossVO';
import { ViewId } from '../../core/ViewId';
import { bosses } from '../flow/bosses';
import { SceneType } from '../flow/SceneType';
import { timed } from './timed';

bosses.bring(SceneType.$_GCOPY, {
  kind: 3,
  // Those of the level fought: a victory has taken the guild on to the next one.
  gains: ({ data }) => {
    const gains = data.$_gains.map(([item, count]) => new GainLossVO(`item,${item},${count}`));
    return timed(gains, SjjlConst.$_ID_GCOPY);
  },
  back: ViewId.GUILD_COPY,
});
