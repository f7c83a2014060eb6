// Friends: search, friend requests, the black list, and the hearts that friends send each other once a day.

import { activities } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { GuideConst } from '../../home/guide/GuideConst';
import { ActIcons } from '../../home/icons/ActIcons';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { FriendControl } from './FriendControl';
import { FriendModel } from './FriendModel';
import * as messages from './messages';
import * as skins from './skins';
import { FriendPanel } from './views/FriendPanel';
import { words } from './words';

const classes = {
  controls: { $_friend: FriendControl },
  models: { f_getFriend: FriendModel },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.FRIENDS,
    view: FriendPanel,
    link: LinkType.$_FRIEND,
    rule: OpenCVO.FRIENDS,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    modal: ModalType_T.$_PANEL,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({
  icon: {
    id: DailyActivityId.$_FRIEND,
    red: RedId.FRIENDS,
    guide: {
      step: GuideConst.$_TYPE_HOME_FRIEND,
      group: GuideConst.$_GROUP_FRIEND_ADD,
      open: () => ActIcons.f_showFriend(),
    },
  },
});
