import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/EUIView_T';
import { Panel4 } from '../../../framework/ui/widgets/Panel4';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GbossEvent } from '../GbossConst';
import type { GbossNoticeInfo } from '../records';
import { Gboss2RecViewSkin } from '../skins';

/** From a heading to its text, and from the line to the next heading. */
const STEP = 50;
const TO_LINE = 30;
const FOOT = 20;

/** What has happened at the boss. */
export class Gboss2RecPanel extends Panel4 {
  constructor() {
    super(ViewId.GBOSS2_REC, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2(false);
    this.f_setBackSize(720, 970);
    this.f_setTitle('jdqdz_label_zdjl_png', 148, 40);
  }
  override f_show(): void {
    super.f_show();
    this.$__currentView ??= this.$__commonLayer1.addChild(new Gboss2RecView());
  }
}

class Gboss2RecView extends skinned(EUIView_T, Gboss2RecViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_title1.text = word('guildBossIV206');
    this.$_title2.text = word('guildBossIV207');
    GameManager.$_control.$_gboss.f_noticeRec();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getGboss(), [GbossEvent.$_NOTICE_REC_LIST], this.draw);
    this.draw();
  }
  private draw(): void {
    const { $_noticeRecList1, $_noticeRecList2 } = models.f_getGboss();
    const fill = (label: Label, notices: readonly GbossNoticeInfo[], y: number): number => {
      label.html =
        notices.map(({ $_content }) => $_content).join(`\n${HtmlUtil_T.f_addSizeTag(' ', 2)}\n`) ||
        word('guildBossIV208');
      label.y = y;
      return y + Math.ceil(label.textHeight);
    };
    this.$_line.y = fill(this.$_txt1, $_noticeRecList1, this.$_title1.y + STEP) + TO_LINE;
    this.$_title2.y = this.$_line.y + STEP;
    this.$_content.height = fill(this.$_txt2, $_noticeRecList2, this.$_title2.y + STEP) + FOOT;
  }
}
