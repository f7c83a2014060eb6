import { GameManager } from '../../../core/GameManager';
import { serverClock } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HELP_PLACES, Help, RewardTaskEvent } from '../RewardTaskConst';
import { xcrw4Skin, xcrw5Skin } from '../skins';
import { RewardTaskDiamond } from './RewardTaskDiamond';

/** Part of a picture's name, by quality of the card. */
const QUALITIES = ['c', 'b', 'a', 's', 'ss', 'ssr', 'sss'];
const model = () => models.f_getRewardTask();

/** List of the heroes that the player lends to others. */
export class RewardTaskHelpView extends skinned(ScreenView, xcrw4Skin) {
  override f_configUI(): void {
    super.f_configUI();
    const today = serverClock().f_getServerOpenDay();
    GameManager.$_save.put(SaveDataUtil.$_REWARD_HELP_RED, today);
    rowsIn(this.$_scroller, RewardTaskHelpItem).show(Array.from({ length: HELP_PLACES }, (_, i) => [i]));
    this.button(this.close, this.$_close);
    this.drawCount();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [RewardTaskEvent.$_REWARD_TASK_HELP_UPDATE], this.drawCount);
  }
  private drawCount(): void {
    this.$_count.html = word('rewardTaskIV1', model().f_helpLeft);
  }
}

/** A place in the list. It shows the lent hero and the task that he is doing for another player. */
export class RewardTaskHelpItem extends skinned(ScrollerItem2<readonly [place: number]>, xcrw5Skin) {
  declare private icon: RewardTaskDiamond;

  override f_configUI(): void {
    super.f_configUI();
    this.icon = this.own(new RewardTaskDiamond());
    this.icon.$_view = ViewId.REWARD_TASK_HELP;
    this.icon.$_canClick = false;
    this.icon.$_isShowSelect = true;
    this.$_place.addChild(this.icon);
    this.button(() => {
      const [place] = this.$_data ?? [0];
      controls.$_rewardTask.f_sendSetHelp(Help.TAKE_BACK, model().f_getHeroId(place)[0], place);
    }, this.$_takeBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(
      model(),
      [RewardTaskEvent.$_REWARD_TASK_HELP_UPDATE],
      () => this.$_data && this.f_drawData(this.$_data),
    );
  }
  override f_drawData([place]: readonly [place: number]): void {
    const [id, task] = model().f_getHeroId(place);
    const hero = models.f_getItems().f_getHeroStore().f_getItemById(id);
    this.icon.setIndex(place);
    this.icon.f_info = hero ?? null;
    this.$_takeBack.visible = id > 0;
    this.$_name.text = hero?.f_getName() ?? '';
    const quality = QUALITIES[(hero?.f_heroCVO?.f_getRealZizi() ?? 0) - 1];
    this.$_quality.source = quality ? `label_herobook_${quality}_png` : '';
    const taskName = task && GameManager.cvo.f_getRewardTask().f_getCVO(task)?.$_name;
    this.$_task.text = id ? taskName || word('rewardTaskIV2') : '';
    this.$_empty.text = id ? '' : word('bountyChooseHelper');
  }
}
