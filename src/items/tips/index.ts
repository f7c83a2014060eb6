// The tips that open when an item is tapped, and the list of its sources (`Tujing`).

import { bring } from '../../core/registry';
import { BagItemTip } from './BagItemTip';
import { ItemTip } from './ItemTip';
import { itemTips } from './itemTips';
import * as skins from './skins';

itemTips.bring('ItemTip', () => ItemTip);
itemTips.bring('BagItemTip', () => BagItemTip);
bring({ skins });
