import { expect, it } from 'vitest';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { play } from '../../testing/play';
import { ActivityConst } from '../framework/ActivityConst';
import { QuanMingRewardCMD } from './messages';

it('x', async () => {
  const game = await play({ level: 30, deeds: { draw: 20 } });
  game.open(ViewId.ACTIVITY, ActivityConst.$_QUANMING);
  console.log(
    game.text('$_configLabel', 0),
    game.text('$_progressLabel', 0),
    models.red.f_isRed(RedId.RACE_RECRUITING),
    game.text('$_leftTime'),
  );
  game.tap('$_claim');
  console.log(game.server.got(QuanMingRewardCMD), game.text('$_configLabel', 0));
  game.tap('$_rankBtn');
  console.log(game.text('$_firstname'), game.text('$_rankdes1'));
});
