// The rankings of the endless trial (`NShilianRank`), and the lists of what its places and levels give.

import { bring } from '../../../core/registry';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { NShilianRankPanel } from './NShilianRankPanel';
import * as skins from './skins';

bring({ skins, views: [{ id: ViewId.N_SHILIAN_RANK, view: NShilianRankPanel, modal: ModalType_T.$_ALERT1 }] });
