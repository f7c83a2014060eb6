// Heroes that friends lend each other for the endless trial (`NShilianFriend`)

import { register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { NShilianFriendView } from './NShilianFriendView';
import * as skins from './skins';

declare module '../../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.N_SHILIAN_FRIEND, view: NShilianFriendView, modal: ModalType_T.$_ALERT2 },
] as const satisfies readonly ViewEntry[];

register({ skins, views });
