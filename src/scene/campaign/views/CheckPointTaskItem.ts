import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { isAwardClaimed, isPassed } from '../progress';
import { CheckPointTaskItemSkin } from '../skins';

/** Row with the award of a checkpoint, and the button that claims it. Its data is the id of the checkpoint. */
export class CheckPointTaskItem extends skinned(ScrollerItem2<number>, CheckPointTaskItemSkin) {
  override f_initUI(): void {
    this.button(this.f_onClaim, this.$_claim);
  }
  override f_drawData(id: number): void {
    const row = GameManager.cvo.f_getCheckPoint().f_getCVO(id);
    if (!row) return;
    const isReached = isPassed(row.id);
    const isClaimed = isAwardClaimed(row.id);
    this.$_gains.items = row.$_stageAward;
    const name = HtmlUtil_T.f_addColorTag(row.$_name, isReached ? GameColor.$_GREEN3 : GameColor.$_RED);
    HtmlUtil_T.f_setHtml(this.$_content, word('commonIV105', name));
    this.$_claim.state = isClaimed ? 'claimed' : isReached ? 'ready' : 'open';
  }
  private f_onClaim(): void {
    if (this.$_data === null) return;
    if (isPassed(this.$_data)) controls.$_battle.f_getStageAward(this.$_data);
    else FloatMsg.f_show(word('commonIV102'));
  }
}
