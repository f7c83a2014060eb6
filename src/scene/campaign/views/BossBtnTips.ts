import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { BossBtnTipsSkin } from '../skins';
import { BossBtnTipItem } from './BossBtnTipItem';

/** The role's level is too low for the boss: what the player can do about it. */
export class BossBtnTips extends skinned(ScreenView, BossBtnTipsSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const row = GameManager.cvo.f_getCheckPoint().f_getCVO(GameManager.$_model.$_role?.$_curBattleCheckPoint ?? 0);
    HtmlUtil_T.f_setHtml(this.$_name, word('checkPointIV1', row?.$_openLev));
    HtmlUtil_T.f_setHtml(this.$_desc, word('checkPointIV2'));
    HtmlUtil_T.f_setHtml(this.$_title, word('checkPointIV3'));
    this.$_desc.touchEnabled = true;
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    list.f_initialize(BossBtnTipItem, 486, 110);
    this.$_scroller.f_container = list;
    list.f_setDataProvider([BossBtnTipItem.TASK_ITEM, BossBtnTipItem.QUICK_ITEM]);
    this.button(() => Manager_T.$_view.f_hide(ViewId.BOSS_BTN_TIPS), this.$_closeBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_desc, EventType.LINK, ({ data }: EngineEvent) =>
      GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO),
    );
  }
}
