import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { registerViews } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { skins } from '../../engine';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { HeadListView } from './HeadListView';
import { IconDicCVO } from './IconDicCVO';
import { IconModel } from './IconModel';
import * as portraitSkins from './skins';

models.bring('f_icon', () => new IconModel());
tables.bring('f_getIcon', () => new IconDicCVO());
skins.addAll(portraitSkins);
registerViews([{ id: ViewId.HEAD_LIST, view: HeadListView, modal: ModalType_T.$_ALERT2 }]);
