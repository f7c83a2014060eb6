import { skinned } from '../../engine';
import { EUIItemList } from '../../framework/ui/widgets/lists/EUIItemList';
import { QiandaoPanelListSkin } from './skins';

/** The strip of a hub: an entry for each of its features. */
export class QiandaoPanelList extends skinned(EUIItemList, QiandaoPanelListSkin) {}
