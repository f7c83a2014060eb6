import { expect, it } from 'vitest';
import { Manager_T } from '../../framework/Manager_T';
import { ModalType_T, ViewLevel_T, ViewOpenType_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { play } from '../../testing/play';
import { GameConst } from '../config/GameConst';
import { GameManager } from '../GameManager';
import { ViewId } from '../ViewId';
import { open } from './open';

class Screen {
  f_show(): void {}
  f_hide(): boolean {
    return true;
  }
}

it.each([
  ['a screen', ViewId.RANK, '21'],
  ['a hub', ViewId.CHONGZHI, '32'],
])('a link to %s that is still locked leaves the current view open', async (_what, locked, link) => {
  await play();
  const { $_view } = Manager_T;
  for (const view of [ViewId.ARENA, locked]) {
    $_view.f_registerView(view, Screen, ViewLevel_T.$_VIEW1, ModalType_T.$_NONE, 0, null, ViewSizeType_T.$_FULL);
  }
  // This locks the recharge hub.
  GameConst.$_minGame_verify = true;
  open(ViewId.ARENA);
  GameManager.$_link.f_linkStr(link, ViewOpenType_T.$_GOTO);
  expect([ViewId.ARENA, locked].map((view) => $_view.f_isOpenning(view))).toEqual([true, false]);
});
