import { SjjlConst } from '../../../activity/bonuswindows/SjjlConst';
import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { TequanConst, TequanEvent } from '../../../charge/privileges/TequanConst';
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { DungeonEvent } from '../DungeonConst';
import { RcFubenViewSkin } from '../skins';
import type { DungeonDailyCVO } from '../tables';
import { RcFuBenItem } from './RcFuBenItem';

const ROW_HEIGHT = 131;
/** Ids with which visits to the dungeons are reported to the server, by dungeon type. Some goals require a visit. */
const REPORTED_PAGES: Readonly<Record<number, number>> = { 1: 206, 2: 207, 3: 205 };
const model = () => models.f_getDungeon();
const table = () => GameManager.cvo.f_getDungeonDaily();
const privilege = () => models.f_getTequan().f_getInfo(TequanConst.$_TYPE_DAILY_DUN);

/** Page of a daily dungeon with the list of its difficulties. */
export class RcFubenView extends skinned(EUIView_T, RcFubenViewSkin) {
  declare private list: Rows<DungeonDailyCVO>;

  constructor(private readonly type: number) {
    super();
    model().f_choseIcon = type;
  }
  override f_configUI(): void {
    super.f_configUI();
    const { type } = this;
    this.$_bonus.bonusId = SjjlConst.f_getFubenId(type);
    this.$_banner.source = `${table().f_getDailyDunInfo(type, 1)?.$_nodeintro}_png`;
    this.button(() => explain(word('dungeonIV72')), this.$_help);
    this.button(openPrivilege, this.$_tequan);
    this.button(openPrivilege, this.$_tequanTap);
    this.list = rowsIn(this.$_scroller, RcFuBenItem);
    const rows = table().f_getMapData(type);
    this.list.show(rows);
    // Scroll to the highest cleared difficulty. If this client's table is too old to contain it, scroll to the last
    // row.
    const index = rows.findLastIndex(({ $_diff }) => $_diff <= model().f_dailyDunInfo2(type));
    this.$_scroller.f_scrollTo(ROW_HEIGHT * Math.max(0, index), false);
    this.drawCount();
    if (REPORTED_PAGES[type]) controls.$_aimTask.f_sendOpenView(REPORTED_PAGES[type]);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [DungeonEvent.$_UPDATE_DUN_COUNT, DungeonEvent.$_SET_DAILY_DUN_BUTTON], this.drawCount);
    this.follow(models.f_getTequan(), [TequanEvent.$_INFO_UPDATE], this.drawCount);
    this.f_addE(this.$_tequanTxt, EventType.LINK, ({ data }: EngineEvent) => {
      GameManager.$_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO);
    });
  }
  private drawCount(): void {
    const perDay = table().f_getDailyEnterCount(this.type);
    const left = Math.max(0, perDay - model().f_getDunBattleCountByType(this.type));
    this.$_count.text = `${word('dungeonIV7')}${left}/${perDay}`;
    const isActive = privilege().f_isActive();
    const { f_getDailyDunCnt: paid, f_getDailyDunFreeCnt: free } = privilege();
    HtmlUtil_T.f_setHtml(this.$_tequanTxt, word(`dungeonIV${isActive ? 37 : 36}`, paid, free));
    this.$_tequanTxt.visible = !GameConst.$_minGame_verify;
    this.$_tequan.visible = isActive;
    this.$_tequanTap.visible = this.$_tequanLight.visible = !isActive;
  }
}

function openPrivilege(): void {
  goTo(ViewId.CHONGZHI, ActivityConst.$_GUIZU_TEQUAN);
}
