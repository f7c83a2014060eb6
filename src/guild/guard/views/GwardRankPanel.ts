/*
 * Shows the score rewards and the rankings of the guild guard event in one panel with four tabs.
 * The panel keeps one page at a time: one class of page serves both reward tabs, another both
 * rankings, and `f_setTabType` tells the page which list to show. Rewards come from the
 * configuration tables and are combined with the scores and claimed ids in the model. Rankings are
 * requested from the server whenever their tab is set, and the model's events then cause the
 * redraw.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuildConst } from '../../core/GuildConst';
import { GwardConst, GwardEvent } from '../GwardConst';
import { GwardGuildRankInfo, type GwardRoleRankInfo } from '../records';
import { GwardRankItemSkin, GwardRankViewSkin, GwardTaskItemSkin, GwardTaskViewSkin } from '../skins';
import type { GwardTaskCVO } from '../tables';

const {
  $_RANK_TAB_ROLE_TASK: ROLE_TASKS,
  $_RANK_TAB_GUILD_TASK: GUILD_TASKS,
  $_RANK_TAB_ROLE_RANK: ROLE_RANKS,
  $_RANK_TAB_GUILD_RANK: GUILD_RANKS,
} = GwardConst;
/** Space above the first row of a list, in pixels. */
const TOP_SPACE = 5;
/** X position of the rewards for a rank if there is one, and if there are several. */
const [SINGLE_REWARD_X, REWARDS_X] = [470, 380];
const model = () => models.f_getGward();
const table = () => GameManager.cvo.f_getGward();
/**
 * Relies on the order of the tab numbers: both rankings must have higher numbers than both reward
 * tabs. A new tab has to respect this, or it gets the wrong page.
 */
const isRanking = (tab: number) => tab >= ROLE_RANKS;
/**
 * The result contains markup, so assign it to `html`, not to `text`.
 */
const colored = (value: number | string, color: number) => HtmlUtil_T.f_addColorTag(`${value}`, color);

/** Panel of the event "guild guard" with score rewards and rankings, each for players and for guilds. */
export class GwardRankPanel extends Panel4 {
  constructor() {
    super(ViewId.GWARD_RANK, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2();
    this.f_setTitle('label_ghsw_swjl_png', 148, 40);
    this.f_setBackSize(720, 943);
    // Marks for the moment of opening. Later changes reach the tabs through `f_drawRed`.
    const [isRoleRed, isGuildRed] = [model().f_isRoleRwdRed(), model().f_isGuildRwdRed()];
    this.f_add(ROLE_TASKS, 'label_tab_grjl1_png', 'label_tab_grjl2_png', true, isRoleRed);
    this.f_add(GUILD_TASKS, 'label_tab_ghjl1_png', 'label_tab_ghjl2_png', false, isGuildRed);
    this.f_add(ROLE_RANKS, 'label_tab_grpm1_png', 'label_tab_grpm2_png');
    this.f_add(GUILD_RANKS, 'label_tab_ghpm1_png', 'label_tab_ghpm2_png');
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // Both events matter: a higher score can make a reward claimable, and a claim can use up the
    // last one.
    for (const event of [GwardEvent.$_SCORE, GwardEvent.$_TASK_GAIN]) {
      this.f_addE(model(), event, () => this.f_invalidate(Panel4.$_DRAW_RED));
    }
  }
  override f_drawRed(): void {
    this.f_switchTabRed(ROLE_TASKS, model().f_isRoleRwdRed());
    this.f_switchTabRed(GUILD_TASKS, model().f_isGuildRwdRed());
  }

  override f_show(tab?: unknown): void {
    super.f_show();
    // Compares with `undefined` so that a tab with the number 0 is passed on as well.
    if (tab !== undefined) this.f_setData(tab);
  }
  f_setData(tab?: unknown): void {
    // Anything but a number selects the player's rewards.
    this.f_setTabByType(typeof tab === 'number' ? tab : ROLE_TASKS);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType];
  }
  /**
   * Replaces the page only when the player changes between rewards and rankings, because both reward tabs share a page,
   * and so do both rankings.
   */
  override f_change(previous: number, tab = ROLE_TASKS): void {
    // From one reward tab to the other, both sides are false and the page stays. From a reward tab
    // to a ranking they differ, and the base class changes the page. `f_createSubView` depends on
    // this, as it reuses the page it finds in `$__currentView`.
    if (isRanking(previous) !== isRanking(tab)) super.f_change(previous, tab);
  }
  override f_createSubView(tab: number = ROLE_TASKS): void {
    super.f_createSubView(tab);
    const page = this.$__currentView ?? (isRanking(tab) ? new GwardRankView() : new GwardTaskView());
    this.$__currentView = page;
    const shown = this.$__commonLayer1.addChild(page as GwardRankView | GwardTaskView);
    // Called for a kept page as well as for a new one, as this is the only way the page learns of
    // the change of tab.
    shown.f_setTabType(tab);
  }
}

class GwardTaskView extends skinned(EUIView_T, GwardTaskViewSkin) {
  /**
   * `declare` creates no field at run time, so nothing resets a value that is assigned while the
   * base constructor runs.
   */
  declare $_tabType: number;
  declare private list: Rows<GwardTaskCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, GwardTaskItem);
    this.list.f_setOffset(0, TOP_SPACE);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // A claim changes the order, so the whole list is drawn again. For a new score, the rows
    // update themselves and keep their places until the next `drawList`.
    this.follow(model(), [GwardEvent.$_TASK_GAIN], this.drawList);
  }
  f_setTabType(tab: number): void {
    this.$_tabType = tab;
    this.drawLater(this.drawList);
  }
  private drawList(): void {
    const { f_roleTaskCvos, f_guildTaskCvos } = table();
    const tasks = this.$_tabType === GUILD_TASKS ? f_guildTaskCvos : f_roleTaskCvos;
    // Passes a copy, so the list does not hold the table's own array. With a score of 500, a
    // claimed reward 1, reward 2 for 300 and reward 3 for 800 get the sort values 200001, 2 and
    // 100003, so the order is 2, 3, 1.
    this.list.show([...tasks.f_sortValues]);
  }
}
class GwardTaskItem extends skinned(ScrollerItem2<GwardTaskCVO>, GwardTaskItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    // Reads `$_data` at the time of the click, so the claim is for the reward the row shows then.
    // A row without data does nothing.
    this.button(() => this.$_data && controls.$_gward.f_taskGain(this.$_data.$_type, this.$_data.id), this.$_claim);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GwardEvent.$_SCORE], () => this.$_data && this.drawScore(this.$_data));
  }
  override f_drawData(task: GwardTaskCVO): void {
    this.$_scroller.items = task.$_gains;
    this.drawScore(task);
  }
  /**
   * `f_curScore` and `f_isGain` are getters that ask the model, so each call sees the current
   * score although the task itself comes from the fixed tables.
   */
  private drawScore({ $_score, f_curScore, f_isGain }: GwardTaskCVO): void {
    const isReached = f_curScore >= $_score;
    this.$_txtDesc.html = word(
      'guildShouweiIV15',
      colored(f_curScore, isReached ? GameColor.$_GREEN : GameColor.$_ORANGE),
      colored($_score, GameColor.$_GREEN),
    );
    // Checks for a claim first, because a claimed reward has normally reached its score too and
    // would otherwise look ready again.
    this.$_claim.state = f_isGain ? 'claimed' : isReached ? 'ready' : 'open';
  }
}

class GwardRankView extends skinned(EUIView_T, GwardRankViewSkin) {
  declare $_tabType: number;
  declare private list: Rows<GwardRoleRankInfo | GwardGuildRankInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, GwardRankItem, { emptyText: 'guardNoScores' });
    this.list.f_setOffset(0, TOP_SPACE);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const [event, tab] of [
      [GwardEvent.$_ROLE_RANK, ROLE_RANKS],
      [GwardEvent.$_GUILD_RANK, GUILD_RANKS],
    ] as const) {
      // An answer for the other ranking needs no redraw: it is already in the model and is read
      // when its tab is set.
      this.f_addE(model(), event, () => this.$_tabType === tab && this.drawLater(this.drawList));
    }
  }
  f_setTabType(tab: number): void {
    this.$_tabType = tab;
    if (tab === GUILD_RANKS) controls.$_gward.f_guildRank();
    else controls.$_gward.f_roleRank();
    // Shows what the model has from earlier until the answer arrives and its event draws the list
    // again.
    this.drawLater(this.drawList);
  }
  private drawList(): void {
    const { $_rankList, $_rank, $_scoreTotal, $_guildRankList, $_guildRank, $_guildScoreTotal } = model();
    const isGuild = this.$_tabType === GUILD_RANKS;
    const [rank, score] = isGuild ? [$_guildRank, $_guildScoreTotal] : [$_rank, $_scoreTotal];
    this.list.show(isGuild ? $_guildRankList : $_rankList);
    this.$_rankTxt.html = word('guildShouweiIV22', colored(rank, GameColor.$_ORANGE));
    this.$_scoreTxt.html = word('guildShouweiIV23', colored(score, GameColor.$_ORANGE));
  }
}
/**
 * Leaves out empty texts, so a player without a guild gets one line and no blank second one.
 */
const lines = (...texts: string[]) => texts.filter(Boolean).join('\n');
class GwardRankItem extends skinned(ScrollerItem2<GwardRoleRankInfo | GwardGuildRankInfo>, GwardRankItemSkin) {
  override f_drawData(entry: GwardRoleRankInfo | GwardGuildRankInfo): void {
    const { $_rank, $_scoreTotal, $_guildName } = entry;
    // As text, because `Place` hides the number 0.
    this.$_place.rank = `${$_rank}`;
    this.$_scoreTxt.text = word('guildShouweiIV23', $_scoreTotal);
    const guild = $_guildName && word('guildShouweiIV37', $_guildName);
    const titled = (job: number, name: string) => GuildConst.f_jobName(job) + word('commonIV47') + name;
    // `instanceof` needs the class at run time, so `GwardGuildRankInfo` must not become a type
    // import like `GwardRoleRankInfo`.
    if (entry instanceof GwardGuildRankInfo) {
      this.$_nameTxt.text = lines(guild, titled(GuildConst.$_JOB_MASTER, entry.f_showMasterName));
      // A rank outside all ranges gets the rewards of the last row, so the empty list is used only
      // if the table has no rows.
      this.$_scroller.items = table().f_guildRankCvo($_rank)?.$_gains ?? [];
    } else {
      this.$_nameTxt.text = lines(titled(entry.$_guildJob, entry.f_showName), guild);
      this.$_scroller.items = table().f_roleRankCvo($_rank)?.$_gains ?? [];
    }
    // Must follow the assignment of `items`, whose length it reads. An empty list gets the
    // position for several rewards.
    this.$_scroller.x = this.$_scroller.items.length === 1 ? SINGLE_REWARD_X : REWARDS_X;
  }
}
