// What the endless trial gives, by its levels and places (`NShilianReward`), and which trial comes next (`NShilianYugao`).

import { bring } from '../../../core/registry';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { NShilianRewardPanel } from './NShilianRewardPanel';
import { NShilianYugaoTip } from './NShilianYugaoTip';
import * as skins from './skins';

const modal = ModalType_T.$_ALERT1;
bring({
  skins,
  views: [
    { id: ViewId.N_SHILIAN_REWARD, view: NShilianRewardPanel, modal },
    { id: ViewId.N_SHILIAN_YUGAO_TIP, view: NShilianYugaoTip, modal },
  ],
});
