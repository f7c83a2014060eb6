import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ActivityEvent } from '../../framework/ActivityConst';
import { SjjlConst } from '../SjjlConst';
import { SjjlItemSkin, SjjlViewSkin } from '../skins';
import type { SjjlCVO } from '../tables';

const model = () => models.f_getSjjl();
const SECOND = 1000;
const ITEM_WIDTH = 123;

/** Shows one of the running bonuses, and a list for selecting another one. Closes when the last bonus has ended. */
export class SjjlView extends skinned(PersistentView, SjjlViewSkin) {
  declare private list: Rows<number>;
  /** Id of the bonus that the view shows. */
  declare private bonus: number;
  /** Day of the month on which the view was last drawn. */
  declare private day: number;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, SjjlItem);
    this.$_di.url = GameManager.$_path.f_getSjjlPath('di', 'png');
    this.button(this.goBack, this.$_closeBtn);
    this.button(this.f_onGo, this.$_go);
    this.f_drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ActivityEvent.$_SJJL_LIST_CHANGE], this.f_drawList);
    this.follow(model(), [ActivityEvent.$_SJJL_CHANGE], this.f_drawInfo);
    this.every(SECOND, this.f_onSecond);
  }
  /** Selects the given bonus. The default is the bonus that ends first; daily dungeons have the lowest priority. */
  override f_show(bonus?: number | string): void {
    const { $_data, $_fubenData } = model();
    this.bonus = Number(bonus) || ($_data.at(-1) ?? $_fubenData.at(-1) ?? 0);
    model().f_setSelectId(this.bonus);
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [];
  }

  /**
   * Draws everything again when the bonus has ended, and one second after midnight, because last week's champion may
   * have changed.
   */
  private f_onSecond(): void {
    if (this.day === dayOfMonth() && model().f_getInfo(this.bonus)) this.f_drawTime();
    else this.f_drawList();
  }
  /** Fills the list. All daily dungeons share one entry. */
  f_drawList(): void {
    this.day = dayOfMonth();
    // If the bonus has ended or the server has withdrawn it, select the default one.
    if (!model().f_getInfo(this.bonus)) model().f_setSelectId(0, false);
    const { $_data, $_fubenData } = model();
    const ids = [...$_fubenData.slice(0, 1), ...$_data];
    this.list.show(ids);
    this.$_scroller.f_scrollTo(Math.max(0, ids.length * ITEM_WIDTH - this.$_scroller.width), false);
    this.f_drawInfo();
  }
  f_drawInfo(): void {
    const info = model().f_getInfo(model().f_nowSelectId);
    if (!info) {
      this.goBack();
      return;
    }
    const { id, cvo } = info;
    this.bonus = id;
    const picture = (name: string) => (name ? GameManager.$_path.f_getSjjlPath(name, 'png') : null);
    this.$_title.url = picture(cvo.$_titleRes);
    this.$_bg.url = picture(cvo.bg);
    this.$_npc.url = picture(cvo.$_npcRes);
    this.$_form.url = picture(cvo.$_formRes);
    const isWide = cvo.$_formRes === 'form1';
    Object.assign(this.$_form, isWide ? { x: 0, y: 489 } : { x: 99, y: 524 });
    this.$_desc.html = id === SjjlConst.$_ID_PVP_1v1 ? cvo.$_desc.replace('{0}', bestOfLastWeek) : cvo.$_desc;
    const rows = SjjlConst.f_isFuben(id)
      ? model().$_fubenData.flatMap((dungeonBonus) => model().f_getInfo(dungeonBonus)?.cvo ?? [])
      : [cvo];
    this.$_bonus.html = word('activityIV44', rows.map(bonusText).join(','));
    this.f_drawTime();
  }
  f_drawTime(): void {
    const info = model().f_getInfo(model().f_nowSelectId);
    if (!info) {
      this.goBack();
      return;
    }
    const left = info.$_endTime - serverSeconds();
    this.$_time.html = word('activityIV43', DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS, true, true, true));
  }
  f_onGo(): void {
    const link = model().f_getInfo(model().f_nowSelectId)?.cvo.$_linkId;
    if (link) ViewLinkCVO.f_gotoTo(link, null, ViewOpenType_T.$_GOTO);
  }
}

/** Day of the month one second ago, in the time zone of the device. */
const dayOfMonth = () => new Date((serverSeconds() - 1) * 1000).getDate();
const bonusText = ({ $_addDesc, $_percent }: SjjlCVO) => $_addDesc.replace('{0}', $_percent);
/** Name of the player who won last week's championship of the cross-server ladder (`pvp/championship`). */
const bestOfLastWeek = () => HtmlUtil_T.f_escape(models.f_getCrossPvp().$_weekRank3List?.[0]?.f_showName ?? '');

/** An entry of the list: a running bonus, or all bonuses of the daily dungeons. */
export class SjjlItem extends skinned(ScrollerItem2<number>, SjjlItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onSelect, this.$_back);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ActivityEvent.$_SJJL_CHANGE], this.f_drawCheck);
  }
  override f_drawData(bonus: number): void {
    const cvo = GameManager.cvo.f_getSjjl().f_getCVO(bonus);
    this.$_icon.source = cvo?.$_icon ?? null;
    this.$_label.source = cvo?.$_iconLabel ?? null;
    this.f_drawCheck();
  }
  private get isSelected(): boolean {
    const { f_isFuben } = SjjlConst;
    const { f_nowSelectId } = model();
    return this.$_data === f_nowSelectId || (f_isFuben(this.$_data ?? 0) && f_isFuben(f_nowSelectId));
  }
  f_drawCheck(): void {
    this.$_check.visible = this.isSelected;
  }
  f_onSelect(): void {
    if (this.$_data && !this.isSelected) model().f_setSelectId(this.$_data);
  }
}
