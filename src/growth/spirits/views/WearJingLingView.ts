import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import type { EngineEvent } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemSelectItem } from '../../../hero/equipment/views/ItemSelectItem';
import { ItemSelectView } from '../../../hero/equipment/views/ItemSelectView';
import type { Diamond } from '../../../items/icons/Diamond';
import { ItemTujing } from '../../../items/tips/ItemTujing';
import type { JingLingInfo } from '../records';
import { wearerOf } from './wearerOf';

/** Height of a row in the list, including the gap below it. */
const ROW_HEIGHT = 150;
const GAP = 30;
/** Number of rows that are visible at the same time. A longer list scrolls. */
const MAX_ROWS = 4;
/** Height of the dialog without the rows. */
const FRAME_HEIGHT = 295;
const LIST_Y = 110;
const LABEL = { width: 57, height: 33 };
/** The y position of the wearer's name, below the power. */
const WEARER_Y = 75;

/** A spirit that the hero can wear. */
export class WearJingLingItem extends ItemSelectItem {
  private icon: Diamond | null = null;

  override f_drawData(): void {
    const { $_jingLingInfo: info } = this;
    if (!info) return;
    this.icon ??= this.makeIcon();
    this.icon.f_jingLing = info;
    const { x, y, width, height } = this.$_btnBack1;
    Object.assign(this.$_btnLabel1, {
      source: 'label_btn_zhuanbei_png',
      ...LABEL,
      x: x + Math.floor((width - LABEL.width) / 2),
      y: y + Math.floor((height - LABEL.height) / 2),
    });
    const wearer = wearerOf(info);
    const power = HtmlUtil_T.f_addColorTag(word('commonIV41', info.f_fight), GameColor.$_DARK);
    const lines = [info.cvo?.f_colorName, power, wearer && word('commonIV42', wearer)];
    this.$_descTxt.html = lines.filter(Boolean).join('<br/>');
    Object.assign(this.$_txtBack, { visible: !!wearer, y: WEARER_Y });
    this.$_redImg.visible = this.isBetter(info);
  }
  /** Returns true if nobody wears the spirit and it has more power than the one that the hero wears. */
  private isBetter(info: JingLingInfo): boolean {
    const worn = models.f_getJingLing().f_getInfoByHeroPos(models.f_hero.$_heroUpPos);
    return !info.$_heroPos && (!worn || info.f_fight > worn.f_fight);
  }
  override f_onClickBtn(): void {
    const { $_jingLingInfo: info } = this;
    const { $_heroUpPos: position } = models.f_hero;
    if (info && info.$_heroPos !== position) controls.$_jingLing.f_wear(position, info.pos);
    this.close();
  }
}

/** Lets the player choose a spirit for a battle position, and shows where to get more. */
export class WearJingLingView extends ItemSelectView {
  $_heroPos = 0;
  $_tujing: ItemTujing | null = null;

  protected override makeList(): ScrollerContainer2 {
    return rowsIn(this.$_scroller, WearJingLingItem);
  }
  override f_show(position?: number): void {
    super.f_show();
    if (position) this.f_setData(position);
  }
  f_setData(position: number): void {
    this.$_heroPos = position;
    models.f_hero.$_heroUpPos = position;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_getBackData(): unknown[] {
    return [this.$_heroPos];
  }
  override f_getDatas(): JingLingInfo[] {
    return models.f_getJingLing().f_getWearList();
  }
  override f_onClickCloseBtn(): void {
    this.close();
  }
  /** Going back from the target of the link leads to the spirit screen. */
  override f_onLink({ data }: EngineEvent): void {
    GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO);
    this.close();
  }

  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    this.$_titleImg.source = 'label_jingling_xzjl_png';
    const count = this.f_getDatas().length;
    this.$_descTxt.visible = !count;
    if (!count) {
      // The text has to fit between the title and the place where the player can get spirits.
      Object.assign(this.$_descTxt, { hasFigure: false, verticalCenter: -50 });
      this.$_descTxt.html = word('heroIV249');
    }
    const visibleRows = Math.min(count, MAX_ROWS);
    this.$_scroller.y = LIST_Y;
    this.$_scroller.height = Math.max(0, ROW_HEIGHT * visibleRows - GAP);
    this.$_tujing ??= this.addChild(this.own(new ItemTujing()));
    this.$_tujing.x = (this.width - this.$_tujing.width) / 2;
    this.$_tujing.y = this.$_scroller.y + this.$_scroller.height + 25;
    this.$_tujing.f_setData2(GameManager.cvo.f_getJingLing().$_tujingCVOs?.f_tujingIds ?? [], 1);
    this.height = FRAME_HEIGHT + ROW_HEIGHT * visibleRows;
    this.f_resize();
  }
}
