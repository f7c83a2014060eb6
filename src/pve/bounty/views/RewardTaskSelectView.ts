import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemSelectView } from '../../../hero/equipment/views/ItemSelectView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { StorageBase } from '../../../items/stores/StorageBase';
import { Help, RewardTaskEvent } from '../RewardTaskConst';
import { candidateOf } from '../RewardTaskModel';
import { RewardSelectSkin } from '../skins';
import type { RewardTaskCVO } from '../tables';
import { meets } from '../team';
import { RewardTaskInfoView } from './RewardTaskInfoView';

const model = () => models.f_getRewardTask();
/**
 * Data of a row: a hero, and the place (`RewardTaskDiamond`) that he gets if the player chooses him. `from` is the id
 * of the view that contains this place. `place` is the 0-based index of the place in that view.
 */
type Entry = readonly [from: number, place: number, hero: ItemsModelInfo];

/**
 * Lists heroes, of which the player chooses one. He either lends one of his own heroes to other players, or borrows a
 * hero of another player for a team task.
 */
export class RewardTaskSelectView extends ItemSelectView {
  declare private from: number;
  declare private index: number;
  /** True if the list contains heroes of other players. False if it contains the player's own heroes. */
  declare private isBorrowing: boolean;
  // Both are undefined if `isBorrowing` is false
  declare private board: number | undefined;
  declare private task: RewardTaskCVO | undefined;
  /** False until the server has sent the heroes of other players. */
  declare private hasOffers: boolean;

  protected override makeList(): ScrollerContainer2 {
    return rowsIn(this.$_scroller, RewardTaskSelectItem);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_titleImg.source = 'label_xcrw_xuanze_png';
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [RewardTaskEvent.$_REWARD_TASK_HELPLIST_UPDATE], () => {
      this.hasOffers = true;
      this.$_list.f_setDataProvider(this.f_getDatas());
    });
  }
  override f_show(...args: Partial<Parameters<RewardTaskSelectView['f_setData']>>): void {
    super.f_show();
    const [from, place, ...others] = args;
    if (from) this.f_setData(from, place ?? 0, ...others);
  }
  f_setData(from: number, place: number, board?: number, task?: RewardTaskCVO, isBorrowing = false): void {
    this.from = from;
    this.index = place;
    this.board = board;
    this.task = task;
    this.isBorrowing = isBorrowing;
    this.hasOffers = !isBorrowing;
    if (isBorrowing) controls.$_rewardTask.f_sendGetHelpList();
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_getBackData(): unknown[] {
    return [this.from, this.index, this.board, this.task, this.isBorrowing];
  }
  override f_getViewID(): number {
    return ViewId.REWARD_TASK;
  }
  override f_onClickCloseBtn(): void {
    this.close();
  }

  override f_getDatas(): Entry[] {
    if (!this.hasOffers) return [];
    const store = models.f_getItems().f_getHeroStore();
    const source = this.isBorrowing
      ? model().$_helpIdList.map((id) => model().f_getHelpHero(id))
      : store.f_heroIdList.map((id) => store.f_getItemById(id));
    const heroes = source.flatMap((hero) => hero ?? []);
    const shown = heroes.filter((hero) => !hero.f_heroCVO?.f_isMainRole && hero.f_isCanBattle && this.canChoose(hero));
    this.$_descTxt.visible = !shown.length;
    if (!shown.length) this.$_descTxt.html = word(this.isBorrowing ? 'rewardTaskIV16' : 'heroIV12');
    return StorageBase.f_sortUpItems(shown).map((hero) => [this.from, this.index, hero]);
  }
  private canChoose(hero: ItemsModelInfo): boolean {
    if (!this.board) return !model().f_isHelp(hero);
    const isAway = [...model().f_getWorkingList(this.board), ...RewardTaskInfoView.$_chooseList].includes(hero.id);
    return !isAway && !!this.task?.$_condition.some((need) => meets(candidateOf(hero), need));
  }
}

/** A hero in the list. */
export class RewardTaskSelectItem extends skinned(ScrollerItem2<Entry>, RewardSelectSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.choose, this.$_choose, this.$_chooseLabel);
  }
  override f_drawData([, , hero]: Entry): void {
    this.$_icon.item = hero;
    const ownerOrPower =
      hero.$_playerId > 0
        ? word('rewardTaskIV11') + HtmlUtil_T.f_escape(hero.$_playerName)
        : word('commonIV41', hero.f_fight);
    this.$_desc.html = [hero.f_colorName, ownerOrPower].join('<br/>');
  }
  private choose(): void {
    if (!this.$_data) return;
    const [from, place, hero] = this.$_data;
    if (from === ViewId.REWARD_TASK_INFO) model().raise(RewardTaskEvent.$_REWARD_TASK_SELECT, [hero, place]);
    else controls.$_rewardTask.f_sendSetHelp(Help.LEND, hero.id, place);
    Manager_T.$_view.f_hide(ViewId.REWARD_TASK_SELECT);
  }
}
