import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Image, type Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import { GMingEvent, GMingLabel } from '../GMingConst';
import type { GMingInfo } from '../records';
import { GMingPitItemSkin } from '../skins';
import { flagOf } from './GMingMapPoint';

/** Width of a full HP bar in pixels. */
const HP_BAR_WIDTH = 126;
const { YES, NO } = AlertPanel;
const model = () => models.f_getGMing();

export function drawHp({ hp }: GMingInfo, bar: Image, text: Label): void {
  const maxHp = GameManager.cvo.f_getGMing().f_number(GMingLabel.MAX_HP);
  bar.width = HP_BAR_WIDTH * Math.min(1, hp / maxHp);
  text.text = `${hp}/${maxHp}`;
}

/** Item of the list: a pit of the selected mine with its holder. The data is the number of the pit, 1-based. */
export class GMingPitItem extends skinned(ScrollerItem2<number>, GMingPitItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_pitImg, EventType.TOUCH_TAP, this.onTap);
    this.f_addE(model(), GMingEvent.$_CHANGE_DATA, (...points: (number | undefined)[]) => {
      if (!points.length || points.includes(model().$_selectPointId)) this.drawLater(this.draw);
    });
  }
  override f_drawData(): void {
    this.draw();
  }
  private get holder(): GMingInfo | undefined {
    return model().f_getPointInfo(model().$_selectPointId, this.$_data ?? 0);
  }
  private draw(): void {
    const { holder } = this;
    this.$_pitImg.source = `${model().f_point?.$_pitImg}_png`;
    for (const part of [this.$_flagBg, this.$_nameBg, this.$_hpBg, this.$_hpBar]) part.visible = !!holder;
    for (const part of [this.$_guildName, this.$_nameTxt, this.$_hpTxt]) part.visible = !!holder;
    const hero = holder?.$_heroList[0];
    this.$_figure.look = hero?.f_heroCVO?.f_getCardModel(hero.$_dressBase, holder?.f_isMe)?.$_resource ?? '';
    if (!holder) return;
    this.$_flagBg.source = flagOf(holder.$_guildId === models.f_getGuild().id);
    this.$_guildName.text = word('gMingIV11', holder.$_guildName);
    this.$_nameTxt.html = holder.f_getItemInfo(true)[0]?.f_getColorName(holder.$_playerName) ?? '';
    drawHp(holder, this.$_hpBar, this.$_hpTxt);
  }

  private onTap(): void {
    const { $_data: pit } = this;
    const { $_selectPointId: point } = model();
    if (!pit) return;
    model().$_selectPitId = pit;
    if (this.holder) {
      open(ViewId.G_MING_PERSON, point, pit);
      return;
    }
    const occupy = () => {
      if (model().f_myInfo?.$_point === point) controls.$_gMing.f_getPit(point, pit);
      else FloatMsg.f_show(word('gMingIV23'));
    };
    AlertPanel.f_show(word('gMingIV22'), null, occupy, null, YES | NO, AlignType_T.$_MIDDLE, false);
  }
}
