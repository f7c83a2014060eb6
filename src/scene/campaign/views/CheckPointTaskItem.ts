import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/EUIButton';
import { FloatMsg } from '../../../framework/ui/widgets/FloatMsg';
import { GameColor } from '../../../framework/ui/widgets/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { isPassed, isTaken } from '../progress';
import { CheckPointTaskItemSkin } from '../skins';

/** The award of a checkpoint: taken, there to be taken, or yet to be reached. */
export class CheckPointTaskItem extends skinned(ScrollerItem2, CheckPointTaskItemSkin) {
  declare $_data: number;
  declare private claim: EUIButton;

  override f_initUI(): void {
    this.claim = this.button(this.f_onClaim, this.$_btnBack, this.$_btnLabel);
  }
  override f_dataChange(id: number): void {
    this.$_data = id;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_clearData(): void {
    this.$_data = 0;
    this.$_light.visible = false;
  }
  override f_draw(): void {
    super.f_draw();
    const row = this.$_data && GameManager.cvo.f_getCheckPoint().f_getCVO(this.$_data);
    if (!row || !this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    const isThere = isPassed(row.id);
    const isGone = isTaken(row.id);
    this.$_gains.items = row.$_stageAward;
    const name = HtmlUtil_T.f_addColorTag(row.$_name, isThere ? GameColor.$_GREEN : GameColor.$_RED);
    HtmlUtil_T.f_setHtml(this.$_content, word('commonIV105', name));
    this.claim.f_visible = !isGone;
    this.claim.f_setEnable(isThere);
    this.$_light.visible = isThere && !isGone;
    this.$__get.visible = isGone;
  }
  private f_onClaim(): void {
    if (isPassed(this.$_data)) GameManager.$_control.$_battle.f_getStageAward(this.$_data);
    else FloatMsg.f_show(word('commonIV102'));
  }
}
