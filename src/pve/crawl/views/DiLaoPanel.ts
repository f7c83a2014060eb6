import { DungeonConst } from '../../../battle/flow/DungeonConst';
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { GameUtil } from '../../../core/role/GameUtil';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { DungeonEvent } from '../../dungeon/DungeonConst';
import { HEADER_HEIGHT, NODES, PAGE_HEIGHT, STAGES } from '../CrawlConst';
import { askReset } from '../reset';
import { DiLaoPanelSkin } from '../skins';
import { DiLaoView } from './DiLaoView';

/** Link to a shop whose second tab takes the coins that the player earns in the crawl. */
const SHOP_LINK = '1|906';
const SECOND = 1000;
/** Distance of the next stage from the bottom of the screen when the map opens, in pixels. */
const NEXT_STAGE_BOTTOM = 651;

const model = () => models.f_getDungeon();

/** Map of the dungeon crawl. It has two pages, one above the other. */
export class DiLaoPanel extends skinned(PersistentView, DiLaoPanelSkin) {
  private pages: DiLaoView[] = [];
  /** End of the period to which the displayed run belongs, in server seconds. */
  private end: number = model().$_qxdlEndTime;

  override f_configUI(): void {
    super.f_configUI();
    model().f_see();
    this.$_time.end = this.end;
    this.$_coinIcon.url = GameManager.$_path.f_getIconPath(MoneyConst.$_ITEM_YUANZHEN_COIN);
    this.$_shop.visible = this.$_shopWord.visible = !GameConst.$_minGame_verify;
    this.button(this.goBack, this.$_close);
    this.button(() => explain(word('dungeonIV22')), this.$_help);
    this.drawMap();
    this.drawCoin();
    this.drawStars();
    this.drawBuffs();
    this.drawReset();
    if (model().isRunOver) FloatMsg.f_show(word('dungeonIV28'));
    const { $_GROUP_DINAO, $_TYPE_MAP_DILAO } = GuideConst;
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_DINAO)) {
      models.f_getGuide().f_checkToGuideTips($_GROUP_DINAO, $_TYPE_MAP_DILAO);
    }
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_DILAO_DIFF_UPDATE, $_DILAO_STAR_UPDATE, $_DILAO_BUFF_UPDATE } = DungeonEvent;
    this.follow(model(), [$_DILAO_DIFF_UPDATE], this.drawMap);
    this.follow(model(), [$_DILAO_STAR_UPDATE], this.drawStars);
    this.follow(model(), [$_DILAO_BUFF_UPDATE], this.drawBuffs);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_YUANZHENG], this.drawCoin);
    this.followHoldings(this.drawReset);
    this.f_addE(this.$_shop, EventType.TOUCH_TAP, () => {
      GameManager.$_link.f_linkStr(SHOP_LINK, ViewOpenType_T.$_GOTO);
    });
    // These buttons have no sound if they refuse.
    this.f_addE(this.$_buffs, EventType.TOUCH_TAP, showBuffs);
    this.f_addE(this.$_reset, EventType.TOUCH_TAP, () => {
      if (model().$_initDiff !== model().f_qxdiff) playSound('btn_click');
      askReset();
    });
    this.every(SECOND, this.checkEnd);
    this.checkEnd();
  }
  /** If a link with parameters opens the map and the player has no crawl team yet, asks him to save one. */
  override f_show(...data: unknown[]): void {
    super.f_show();
    if (data.length && !model().$_saveData.length) {
      open(ViewId.DI_LAO_SURE, DungeonConst.$_SURE_TEAM_TIP);
    }
  }
  override f_getBackData(): null {
    return null;
  }
  override f_dispose(): void {
    for (const page of this.pages.splice(0)) page.f_dispose();
    super.f_dispose();
  }

  /** Closes the map when the period is over. */
  private checkEnd(): void {
    if (this.end > serverSeconds() && this.end === model().$_qxdlEndTime) return;
    // This dialog would start a fight of the old run.
    Manager_T.$_view.f_hide(ViewId.DI_LAO_DIFF);
    this.close();
  }

  private drawMap(): void {
    for (const page of this.pages.splice(0)) page.f_dispose();
    const { f_qxdiff, f_qxcurrentId } = model();
    const row = GameManager.cvo.f_getDilaoDiff().f_getInfo(f_qxdiff);
    const powers = [row?.$_minFight ?? 0, row?.$_maxFight ?? 0].map((power) => GameUtil.f_getNumShortStr3(power));
    this.$_diff.text = `${word('dungeonIV34', f_qxdiff)}   ${word('dungeonIV63', ...powers)}`;
    const { viewport } = this.$_map;
    for (const page of [1, 0] as const) {
      const view = new DiLaoView(f_qxdiff, page);
      view.f_move(0, page ? 0 : PAGE_HEIGHT);
      viewport.addChild(view);
      this.pages.push(view);
    }
    // 0-based, from the bottom of the lower page.
    const stage = Math.min(STAGES, f_qxcurrentId + 1) - 1;
    const page = Math.floor(stage / NODES.length);
    const stageY = PAGE_HEIGHT * (1 - page) + NODES[stage % NODES.length].y;
    const visibleHeight = this.height - HEADER_HEIGHT;
    viewport.contentHeight = 2 * PAGE_HEIGHT;
    const lowestScroll = viewport.contentHeight - visibleHeight;
    viewport.scrollV = Math.max(0, Math.min(lowestScroll, stageY + NEXT_STAGE_BOTTOM - visibleHeight));
  }
  private drawStars(): void {
    this.$_star.text = word('dungeonIV50', model().$_qxStar);
  }
  private drawCoin(): void {
    this.$_coin.text = `${models.$_role?.f_yuanzheng ?? 0}`;
  }
  private drawBuffs(): void {
    const { length } = model().$_qxBuffIdList;
    this.$_buffBack.visible = this.$_buffCount.visible = length > 0;
    this.$_buffCount.text = `${length}`;
  }
  private drawReset(): void {
    this.$_resetCount.text = `${models.f_getItems().f_getCountByBase(DungeonConst.$_QXDL_RE_0)}`;
  }
}

function showBuffs(): void {
  if (!model().$_qxBuffIdList.length) {
    FloatMsg.f_show(word('dungeonIV30'));
    return;
  }
  playSound('btn_click');
  open(ViewId.DI_LAO_SELF_BUFF);
}
