import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { GMingLabel } from '../GMingConst';
import { GMingRewardItemSkin, GMingRewardViewSkin } from '../skins';
import { percent } from './GMingPointView';

/** List of the rewards in each mine. */
export class GMingRewardView extends skinned(PersistentView, GMingRewardViewSkin) {
  override f_getBackData(): unknown[] {
    return [];
  }
  override f_configUI(): void {
    super.f_configUI();
    rowsIn(this.$_scroller, GMingRewardItem).show(GameManager.cvo.f_getGMing().$_pointTypeList);
    this.button(this.goBack, this.$_closeBtn);
  }
}

/** Item of the list. The data is the id of the mine. */
export class GMingRewardItem extends skinned(ScrollerItem2<number>, GMingRewardItemSkin) {
  override f_drawData(point: number): void {
    const row = GameManager.cvo.f_getGMing().f_getCVO(point);
    if (!row) return;
    this.$_pointImg.source = `${row.$_pointImg}_png`;
    this.$_pointName.source = `${row.$_pointName}_png`;
    this.$_rewardIcon.url = GameManager.$_path.f_getIconPath(MoneyConst.$_ITEM_DONATE);
    this.$_txt1.text = word('gMingIV2');
    this.$_rewardTxt.text = word('gMingIV3', row.$_reward[0]?.num ?? 0, row.$_rewardOneMinute);
    this.$_holdTxt.text = word('gMingIV29', percent(GMingLabel.HOLDER_BONUS));
    this.$_singleTxt.text = word('gMingIV30', percent(GMingLabel.GUILD_BONUS));
  }
}
