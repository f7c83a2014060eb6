// The tips that open when an item is tapped, and the list of its sources (`Tujing`).

import { register } from '../../core/registry';
import { BagItemTip } from './BagItemTip';
import { ItemTip } from './ItemTip';
import { itemTips } from './itemTips';
import * as skins from './skins';

itemTips.register('ItemTip', () => ItemTip);
itemTips.register('BagItemTip', () => BagItemTip);
register({ skins });
