// The tips that open when the player taps an item, and the list of its sources (`Tujing`): places where he can get it.

import { register } from '../../core/registry';
import { BagItemTip } from './BagItemTip';
import { ItemTip } from './ItemTip';
import { itemTips } from './itemTips';
import * as skins from './skins';

itemTips.register('ItemTip', () => ItemTip);
itemTips.register('BagItemTip', () => BagItemTip);
register({ skins });
