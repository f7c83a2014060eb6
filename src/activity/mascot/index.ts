// The mascot on the home screen (`ActPush`): it reminds the player of things worth doing now, and opens a list of all
// modes that the player has unlocked.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { homeParts } from '../../home/frame/homeParts';
import { ActPushModel } from './ActPushModel';
import * as skins from './skins';
import { ActPushDicCVO } from './tables';
import { ActPushHome } from './views/ActPushHome';
import { ActPushView } from './views/ActPushView';
import { words } from './words';

const classes = {
  models: { f_getActPush: ActPushModel },
  tables: { f_getActPush: ActPushDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.ACT_PUSH, view: ActPushView, link: LinkType.$_ACT_PUSH, modal: ModalType_T.$_ALERT3 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, words, views });
homeParts.register('ActPushHome', () => ActPushHome);
