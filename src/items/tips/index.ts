// What a tap on an item tells of it, and where more of it is to be had (`Tujing`).

import { bring } from '../../core/registry';
import { BagItemTip } from './BagItemTip';
import { ItemTip } from './ItemTip';
import { itemTips } from './itemTips';
import * as skins from './skins';

itemTips.bring('ItemTip', () => ItemTip);
itemTips.bring('BagItemTip', () => BagItemTip);
bring({ skins });
