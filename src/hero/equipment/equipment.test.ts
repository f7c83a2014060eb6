import { expect, it } from 'vitest';
import { ViewId } from '../../core/ViewId';
import { play } from '../../testing/play';

it('opens', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.EQM);
  expect(game.text('$_nameTxt')).toBe('');
});
