// The player card: a window that shows another player with his heroes. From there, the hero screen shows what they wear.

import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { ArenaLookRoleView } from './ArenaLookRoleView';
import * as messages from './messages';
import * as skins from './skins';
import { words } from './words';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.ARENA_LOOK_ROLE, view: ArenaLookRoleView, data: 'f_setData', modal: ModalType_T.$_TIP_0 },
] as const satisfies readonly ViewEntry[];

register({ messages, skins, words, views });
