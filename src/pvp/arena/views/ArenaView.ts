import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameConst } from '../../../core/config/GameConst';
import { OpenCVO } from '../../../core/config/OpenCVO';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { explain } from '../../../core/ui/ask';
import { hideMoneyBar, showTopBar } from '../../../core/ui/moneyBar';
import { ViewId } from '../../../core/ViewId';
import { type Image, type Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { ArenaEvent } from '../ArenaConst';
import { challenge, offerAttempts } from '../challenge';
import { maxPurchases } from '../purchases';
import type { ArenaRankInfo } from '../records';
import { ArenaViewSkin } from '../skins';
import { ArenaItem } from './ArenaItem';
import { ArenaRankUpView } from './ArenaRankUpView';

const OWN_RANK_COLOR = 0xffa846;
const ATTEMPTS_COLOR = 0x26e300;
/** Milliseconds after the attack animation until the list shows the new ranks. */
const NEW_ORDER_DELAY = 500;
/** The list scrolls so that the player's row and a fifth of the next one are visible. */
const VISIBLE_ROWS = 1.2;

const model = () => models.f_getArena();
const table = () => GameManager.cvo.f_getArena();
const { $_GROUP_ARENA_COMBAT, $_TYPE_ARENA_BACK, $_TYPE_ARENA_COMBAT, $_TYPE_MAP_ARENA } = GuideConst;

/** The ladder. The leader (rank 1) is at the top. The list below contains the player himself and his opponents. */
export class ArenaView extends skinned(ScreenView, ArenaViewSkin) {
  declare private first: ScrollerContainer;
  declare private others: ScrollerContainer;
  /** True during the attack animation. Meanwhile, the list keeps its old order. */
  private isPlaying = false;

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getArenaPath('back');
    this.$_sdTip.visible = OpenCVO.f_isOpenOne(OpenCVO.$_SHENGDIAN);
    if (GameConst.$_minGame_verify) this.$_btnShop.visible = this.$_redShop.visible = false;
    this.first = createRows(this.$_first);
    this.others = createRows(this.$_scroller);

    this.button(() => explain(word('arenaIV20'), true), this.$_btnHelp);
    this.button(offerAttempts, this.$_btnAdd);
    this.button(() => open(ViewId.ARENA_ZHANBAO1), this.$_btnFirst);
    this.button(() => open(ViewId.ARENA_TASK), this.$_btnRwd);
    this.$_btnFirst.visible = model().$_isFirstShow;
    this.$_btnRwd.visible = model().$_isTaskShow;
    this.button(() => ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_SHOP_ARENA), this.$_btnShop);
    this.button(() => ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_SHEGNDIAN), this.$_btnSd);
    this.button(this.leaveArena, this.$_btnClose);
    this.drawRank();
    this.drawReds();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ArenaEvent.$_ROLE_INFO2, ArenaEvent.$_BUY_CNT], this.drawRank);
    this.follow(model(), [ArenaEvent.$_COMBAT_LIST], () => this.drawList());
    this.follow(model(), [ArenaEvent.$_ROLE_INFO2, ArenaEvent.$_TASK_GAIN, ArenaEvent.$_SEE_GAIN], this.drawReds);
    this.follow(model(), [ArenaEvent.$_CLOSE_RANK_UP], this.f_checkShowGuide);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.enter);
    this.enter();
  }
  override f_show(): void {
    super.f_show();
    showTopBar(ViewId.ARENA, (bar) => {
      bar.$_isShowFc = true;
      bar.f_addBtn(MoneyConst.$_MONEY_GOLD);
      bar.f_addBtn(MoneyConst.$_MONEY_HONOR, false);
    });
  }
  override f_resize(): void {
    super.f_resize();
    models.f_getGuide().f_afterResize(this);
  }
  private enter(): void {
    controls.$_arena.f_combatList(true);
  }
  override f_hide(flag = false): boolean {
    if (flag) return false;
    hideMoneyBar(ViewId.ARENA);
    return super.f_hide();
  }
  override f_dispose(): void {
    controls.$_arena.f_combatList(false);
    super.f_dispose();
    // Disposing a row during its attack animation schedules `drawNewOrder`, so cancel it.
    Manager_T.$_render.f_remove(this.drawNewOrder, this);
  }

  // The player's rank

  private drawRank(): void {
    const { $_rank, $_hisRank, $_buyCnt, f_leftCnt } = model();
    const colored = (n: number, color: number) => HtmlUtil_T.f_addColorTag(`${n}`, color);
    HtmlUtil_T.f_setHtml(this.$_rank, word('arenaIV9', colored($_rank, OWN_RANK_COLOR)));
    this.$_hisRank.text = word('arenaIV11', $_hisRank);
    HtmlUtil_T.f_setHtml(this.$_cnt, word('arenaIV13', colored(f_leftCnt, ATTEMPTS_COLOR)));
    this.$_addEffect.visible = maxPurchases() > $_buyCnt;
    const daily = table().f_getRankGain($_rank)?.$_gains ?? [];
    const best = table().f_getHisRankGain($_hisRank);
    showMoney(daily[0], this.$_money0, this.$_count0);
    showMoney(daily[1], this.$_money1, this.$_count1);
    showMoney(best[0], this.$_money2, this.$_count2);
    showMoney(best[1], this.$_money3, this.$_count3);
  }
  private drawReds(): void {
    this.$_redFirst.visible = model().f_isRecRed;
    this.$_redRwd.visible = model().f_isTaskGainRed;
  }

  // The ladder

  private drawList(scrollsToPlayer = true): void {
    if (this.isPlaying) return;
    const list = model().$_rankList;
    const rise = this.riseIn(list);
    const shown = rise?.before ?? list;
    this.first.f_setDataProvider(shown.filter(({ $_rank }) => $_rank === 1));
    this.others.f_setDataProvider(shown.filter(({ $_rank }) => $_rank !== 1));
    const rank = rise?.to ?? model().$_rank;
    const row = this.rowAt(rank);
    if (scrollsToPlayer && row) {
      const end = rank === 1 ? 0 : row.y + Math.ceil(VISIBLE_ROWS * row.f_itemHeight);
      this.$_scroller.f_scrollTo(end - this.$_scroller.height, false);
    }
    if (rise && row) {
      this.isPlaying = true;
      model().$_toShowComEff = false;
      row.f_showEff(rise.player, () => {
        this.isPlaying = false;
        Manager_T.$_render.f_add(this.drawNewOrder, this, NEW_ORDER_DELAY, 1);
      });
    } else this.announceBestRank();
  }
  private drawNewOrder(): void {
    this.drawList(false);
  }
  private rowAt(rank: number): ArenaItem | undefined {
    const rows = [...this.first.f_items, ...this.others.f_items] as ArenaItem[];
    return rows.find((row) => row.f_getData()?.$_rank === rank);
  }
  /**
   * If the player has just risen and the animation has not been played yet, returns the order before the fight, the
   * player's entry and his new rank. Otherwise returns undefined.
   */
  private riseIn(list: readonly ArenaRankInfo[]) {
    const { $_toShowComEff, $_showFromRank: from, $_showToRank: to, f_targetInfo } = model();
    if (!$_toShowComEff) return undefined;
    const player = list.find((entry) => entry.$_isSelf);
    // The server has not sent the new list yet.
    if (player?.$_rank === from) return undefined;
    const passed = list.find(({ $_rank }) => $_rank === from) ?? f_targetInfo;
    if (player?.$_rank !== to || !passed) {
      model().$_toShowComEff = false;
      return undefined;
    }
    const withRank = (entry: ArenaRankInfo, $_rank: number) => Object.assign(entry.f_clone(), { $_rank });
    const before = list.map((entry) => {
      if (entry === player) return withRank(passed, to);
      return entry.$_rank === from ? withRank(player, from) : entry;
    });
    return { before, player, to };
  }
  private announceBestRank(): void {
    const { $_rankTupo, $_toShowComEff } = model();
    if ($_rankTupo && !$_toShowComEff) Manager_T.$_tip.f_show(ArenaRankUpView).f_setData($_rankTupo);
    this.f_checkShowGuide();
  }

  // Guide

  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_ARENA_COMBAT)) {
      guide.f_checkToGuideTips($_GROUP_ARENA_COMBAT, $_TYPE_MAP_ARENA);
    }
    if (guide.f_toCheckShowGuide($_TYPE_ARENA_COMBAT)) {
      // The ladder has not arrived yet.
      if (!this.first.f_items.length) return;
      const rows = this.others.f_items as readonly ArenaItem[];
      const ownIndex = rows.findIndex((row) => row.f_getData()?.$_isSelf);
      const isListed = !!model().$_rank || ownIndex >= 0;
      // A player without a rank may be missing from the list. He begins with the last opponent.
      if (!isListed) this.$_scroller.f_scrollTo(Number.MAX_SAFE_INTEGER, false);
      const row = model().$_rank === 1 ? rows[0] : rows[isListed ? ownIndex - 1 : rows.length - 1];
      if (row) guide.pointAt(this, row.$_btn2, () => challenge(row.f_getData()));
      else guide.f_continueGuide($_TYPE_ARENA_COMBAT);
    } else if (guide.f_toCheckShowGuide($_TYPE_ARENA_BACK) && !Manager_T.$_tip.f_isOpenning(ArenaRankUpView)) {
      guide.pointAt(this, this.$_btnClose, () => this.leaveArena());
    }
  }
  private leaveArena(): void {
    this.goBack();
    models.f_getGuide().f_continueGuide($_TYPE_ARENA_BACK);
  }
}

function createRows(scroller: Scroller_TT): ScrollerContainer {
  const rows = Manager_T.$_pool.f_create(ScrollerContainer);
  rows.f_initialize(ArenaItem);
  scroller.f_container = rows;
  return rows;
}

/** Shows an amount of money as an icon with a number. Hides both if `gain` is undefined or no currency. */
export function showMoney(gain: GainLossVO | undefined, icon: Image, count: Label): void {
  const source = gain?.f_iconSource;
  icon.visible = count.visible = !!source;
  if (!source) return;
  icon.source = source;
  count.text = GameUtil.f_getNumShortStr3(gain.num);
}
