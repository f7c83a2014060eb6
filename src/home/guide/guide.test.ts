import { expect, it } from 'vitest';
import { changeItem, itemsOf } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { Container, type DisplayObject, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { type Game, play } from '../../testing/play';
import { GuideView } from './views/GuideView';

const guide = () => GameManager.$_model.f_getGuide();

/** A role as the player has just made it. */
async function newRole(): Promise<Game> {
  const game = await play({ login: false, values: { f_checkPoint: 0, $_guideIdList: [] } });
  const companion = itemsOf(game.role).find(({ pos }) => pos === 2);
  if (companion) changeItem(game.world, game.role, companion, { pos: 0 });
  game.enter();
  return game;
}

function* all(o: DisplayObject): Iterable<DisplayObject> {
  yield o;
  if (o instanceof Container) for (const child of o.$children) yield* all(child);
}
/** Where the pointing finger or its ring is. */
function pointed(): { x: number; y: number } | undefined {
  for (const o of all(stage)) {
    if (o instanceof GuideView && o.$_quanAni.visible) {
      return o.$_quanAni.f_layers[0].localToGlobal(0, 0);
    }
  }
}
function touch(game: Game, x: number, y: number): void {
  stage.input.begin(0, x, y);
  game.run(33);
  stage.input.end(0, x, y);
  game.run(400);
}
/** Does what the finger says, and reads on where somebody speaks. */
function follow(game: Game): void {
  const place = pointed();
  const isTold = Manager_T.$_view.f_isOpenning(ViewId.NPC_TALK) || guide().$_guideView?.$_isGuideDuibai;
  if (place) touch(game, place.x, place.y);
  else if (isTold && game.sees('$__choose1')) game.tap('$__choose1');
  else if (isTold) touch(game, 360, 1100);
  else game.run(400);
}

it('leads a new role by the finger alone from the first fight to the first boss', async () => {
  const game = await newRole();
  const log: string[] = [];
  for (let i = 0; i < 1500 && !(guide().f_isPass(6) && !guide().f_isInGuiding); i++) {
    const s = guide().f_nextCVO;
    const line = `${s?.id}/${s?.$_index} type ${s?.$_guideType} st ${guide().$_status} views ${[...Manager_T.$_view.$_openningViews.keys()]} battle ${GameManager.$_model.f_getBattle().f_isBattle} p ${JSON.stringify(pointed())}`;
    if (log.at(-1) !== line) {
      log.push(line);
      console.log(i, line);
    }
    follow(game);
  }
  expect(guide().f_isPass(6)).toBe(true);
});
