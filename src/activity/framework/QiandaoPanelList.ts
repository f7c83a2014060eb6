import { skinned } from '../../engine';
import { EUIItemList } from '../../framework/ui/widgets/lists/EUIItemList';
import { QiandaoPanelListSkin } from './skins';

/** The strip at the top of a hub, with an entry for each tab. */
export class QiandaoPanelList extends skinned(EUIItemList, QiandaoPanelListSkin) {}
