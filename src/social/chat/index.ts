// The chat: public channels, private conversations, and the server's notices.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { ChatControl } from './ChatControl';
import { ChatModel } from './ChatModel';
import * as messages from './messages';
import * as skins from './skins';
import { FaceDicCVO, TextDataDicCVO } from './tables';
import { ChatView } from './views/ChatView';
import { GMNoticeView } from './views/GMNoticeView';
import { SharedHeroView } from './views/SharedHeroView';
import { words } from './words';

const classes = {
  controls: { $_chat: ChatControl },
  models: { f_getChat: ChatModel },
  tables: { f_getFace: FaceDicCVO, f_getTextData: TextDataDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.CHAT,
    view: ChatView,
    link: LinkType.$_CHAT,
    rule: OpenCVO.$_CHAT,
    modal: ModalType_T.$_CHAT,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
  },
  { id: ViewId.GM_NOTICE, view: GMNoticeView, data: 'f_setData', modal: ModalType_T.$_ALERT2 },
  { id: ViewId.SHARED_HERO, view: SharedHeroView, data: 'f_setData', modal: ModalType_T.$_TIP_0 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
