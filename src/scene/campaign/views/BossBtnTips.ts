import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { BossBtnTipsSkin } from '../skins';
import { BossBtnTipItem } from './BossBtnTipItem';

/** Tells the player that his level is too low for the boss, and offers two ways to gain experience. */
export class BossBtnTips extends skinned(ScreenView, BossBtnTipsSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const row = GameManager.cvo.f_getCheckPoint().f_getCVO(models.$_role?.$_curBattleCheckPoint ?? 0);
    HtmlUtil_T.f_setHtml(this.$_name, word('checkPointIV1', row?.$_openLev));
    HtmlUtil_T.f_setHtml(this.$_desc, word('checkPointIV2'));
    HtmlUtil_T.f_setHtml(this.$_title, word('checkPointIV3'));
    this.$_desc.touchEnabled = true;
    rowsIn(this.$_scroller, BossBtnTipItem).show([BossBtnTipItem.TASK_ITEM, BossBtnTipItem.QUICK_ITEM]);
    this.button(this.close, this.$_closeBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_desc, EventType.LINK, ({ data }: EngineEvent) =>
      GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO),
    );
  }
}
