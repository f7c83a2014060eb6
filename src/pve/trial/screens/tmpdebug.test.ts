import { it } from 'vitest';
import { ViewId } from '../../../core/ViewId';
import { type Container, stage } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { play } from '../../../testing/play';
it('x', async () => {
  const game = await play({ level: 60, openDay: 7 });
  game.world.grow(game.role, 60);
  game.world.drop();
  game.run(2000);
  Manager_T.$_view.f_hideAll();
  game.open(ViewId.N_SHILIAN_MAIN);
  for (const ms of [0, 3000, 10000]) {
    game.run(ms);
    let hit = (stage as any).hitTest?.(649, 935) ?? (stage as any).hit?.(649, 935);
    const path: string[] = [];
    for (; hit; hit = hit.parent) path.push(`${hit.constructor.name}[${hit.$children?.length}]${hit.parent ? hit.parent.$children.indexOf(hit) : ''} ${hit.width}x${hit.height}`);
    console.log(ms, path.join(' < '));
  }
  const top = (Manager_T.$_layer as any);
  const walk = (c: Container, d: number) => {
    for (const k of c.$children ?? []) if (k.width > 300 || d > 2) { console.log('.'.repeat(d), k.constructor.name, k.visible, k.alpha, k.x, k.y, k.width, k.height, k.touchEnabled, (k as any).source ?? (k as any).text ?? ''); if (d < 7) walk(k as Container, d + 1); }
  };
  const layers = (stage as any).$children[0].$children[0].$children[0].$children;
  walk(layers[layers.length - 1], 0);
});
