import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { EventFunManager } from '../../../framework/EventFunManager';
import { clearParts } from '../../../framework/ui/layered/View_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { BaseHome } from '../../../home/frame/BaseHome';
import { ActPushConst, ActPushEvent } from '../ActPushConst';
import { ActPushHomeSkin } from '../skins';
import type { ActPushTipCVO } from '../tables';

const model = () => models.f_getActPush();
const POSITION = { x: 20, aboveBottom: 290 };
/** Lower edge of the speech bubble. The bubble grows upwards if its text needs more lines. */
const BUBBLE_BOTTOM = 155;
/** Sum of the left and the right border of the bubble. */
const BORDER_WIDTH = 64;
/** Sum of the upper and the lower border of the bubble. */
const BORDER_HEIGHT = 56;
const UPPER_BORDER = 17;
/** Height of the line with the remaining time. */
const TIME_HEIGHT = 28;
const SECOND = 1000;

/** The mascot on the home screen. It shows what is worth doing now and leads there. */
export class ActPushHome extends BaseHome {
  declare $_mascot: Mascot;
  /** True if the home screen wants to show the mascot. It is still hidden until the player has unlocked it. */
  declare private isOn: boolean;

  constructor() {
    super();
    EventFunManager.f_addFun(model(), ActPushEvent.$_UPDATE_TIP, this.f_updateView, this);
  }
  override f_start(): void {
    super.f_start();
    this.isOn = false;
    this.$_mascot = this.$_uiLayer.addChild(new Mascot());
  }
  override f_switch(on: boolean): void {
    this.isOn = on;
    super.f_switch(on && model().f_isMainShow);
  }
  f_updateView(): void {
    this.f_switch(this.isOn);
  }
  override f___resize(_width: number, height: number): void {
    this.$_mascot.f_move(POSITION.x, height - POSITION.aboveBottom);
  }
  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    model().$_nowShowId = 0;
    this.$_mascot.f_dispose();
    clearParts(this, '$_mascot');
    super.release();
  }
}

class Mascot extends skinned(EUIView_T, ActPushHomeSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const table = GameManager.cvo.f_getActPush();
    this.$_mascotFigure.look = table.f_dragonPath;
    this.$_mascotFigure.action = ActPushConst.$_DRAGON_STAND;
    this.$_mascotText.textColor = this.$_mascotTime.textColor = table.f_bubbleColor;
    for (const part of [this.$_mascotBubble, this.$_mascotGo, this.$_mascotArea]) this.button(this.f_onTap, part);
    model().f_standRandomTime();
    this.f_drawTip();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), ActPushEvent.$_UPDATE_TIP, this.f_drawTip);
    this.f_addE(model(), ActPushEvent.$_UPDATE_DRAGON, () => this.f_act(model().f_getTimeT()));
    this.f_addE(model(), ActPushEvent.$_UPDATE_DRAGON_STAND, () => {
      this.f_act(model().f_getTimeD());
      model().f_standRandomTime();
    });
    this.every(SECOND, this.f_drawTime);
  }
  private f_act(action: string): void {
    this.$_mascotFigure.act(action, () => model().f_standRandomTime());
  }

  /** The reminder that the bubble shows. */
  private get tip(): ActPushTipCVO | undefined {
    return GameManager.cvo.f_getActPush().f_getTip(model().$_nowShowId);
  }
  f_drawTip(): void {
    const id = model().f_nowTipId;
    model().$_nowShowId = id;
    const { tip } = this;
    const { $_mascotBubble, $_mascotText, $_mascotTime, $_mascotGo } = this;
    const end = tip?.$_isShowTime ? model().f_getTipEndTime(id) : 0;
    $_mascotBubble.visible = $_mascotText.visible = !!tip;
    $_mascotTime.visible = end > 0;
    $_mascotGo.visible = !!tip?.$_isShowBtn;
    if (!tip) return;
    $_mascotText.width = $_mascotTime.width = ($_mascotBubble.width - BORDER_WIDTH) / (tip.$_isShowBtn ? 2 : 1);
    $_mascotText.html = tip.$_bubbleStr[Math.floor(Math.random() * tip.$_bubbleStr.length)];
    $_mascotTime.end = end;
    const height = $_mascotText.textHeight;
    $_mascotBubble.height = BORDER_HEIGHT + height + (end ? TIME_HEIGHT : 0);
    $_mascotBubble.y = BUBBLE_BOTTOM - $_mascotBubble.height;
    $_mascotText.y = $_mascotBubble.y + UPPER_BORDER;
    $_mascotTime.y = $_mascotText.y + height + 5;
    $_mascotGo.y = $_mascotBubble.y + ($_mascotBubble.height - $_mascotGo.height * $_mascotGo.scaleY) / 2;
  }
  /** The end can move while the reminder stays. For example, an auction goes on if new goods arrive. */
  private f_drawTime(): void {
    const { tip } = this;
    if (tip?.$_isShowTime) this.$_mascotTime.end = model().f_getTipEndTime(tip.id);
  }

  f_onTap(): void {
    const { tip } = this;
    model().$_blibliId = 0;
    if (!tip) {
      goTo(ViewId.ACT_PUSH);
      return;
    }
    if (tip.$_linkId && model().f_getTipState(tip) === ActPushConst.$_TIP_STATE_OPEN) {
      if (tip.$_linkId === ViewLinkCVO.$_ACT_PUSH) model().$_blibliId = tip.$_listId;
      ViewLinkCVO.f_gotoTo(tip.$_linkId, null, ViewOpenType_T.$_GOTO);
    }
    model().f_closeTip(tip.id);
  }
}
