// The mascot of the home screen (`ActPush`): it says what is worth doing now, and has a list of all modes.

import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { homeParts } from '../../home/frame/homeParts';
import { ActPushModel } from './ActPushModel';
import * as skins from './skins';
import { ActPushDicCVO } from './tables';
import { ActPushHome } from './views/ActPushHome';
import { ActPushView } from './views/ActPushView';

declare module '../../core/registry/known' {
  interface KnownModels {
    f_getActPush: ActPushModel;
  }
  interface KnownTables {
    f_getActPush: ActPushDicCVO;
  }
}

bring({
  models: { f_getActPush: ActPushModel },
  tables: { f_getActPush: ActPushDicCVO },
  skins,
  views: [{ id: ViewId.ACT_PUSH, view: ActPushView, modal: ModalType_T.$_ALERT3 }],
});
homeParts.bring('ActPushHome', () => ActPushHome);
