import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { BabyBossConst, BabyBossEvent, LvState } from '../BabyBossConst';
import type { BabyBossInfo } from '../records';
import { BabyBossLevelItemSkin, BabyBossSkin } from '../skins';
import type { BabyBossCVO } from '../tables';
import { selectLevel } from './BabyBossCreateView';
import { drawBoss } from './drawBoss';

const { $_BABYBOSS_OLD } = BabyBossConst;
/** Id with which each visit to this page is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 117;
/** Width of the progress bar in pixels. */
const PROGRESS_WIDTH = 608;
/** Width of a level in the list, in pixels. */
const LEVEL_WIDTH = Number(BabyBossLevelItemSkin.width);
/** Number of levels that are visible at the same time. */
const VISIBLE_LEVELS = 5;
/** Pixels by which the next level is cut off when the page opens, so that the player sees that he can scroll back. */
const OPENING_OFFSET = 10;

const model = () => models.f_getBabyBossModel();

/** Page of an activity hub. Shows a row of bosses whom the player beats one after the other. */
export class BabyBossView extends skinned(EUIView_T, BabyBossSkin) {
  declare private list: Rows<BabyBossCVO>;

  override f_configUI(): void {
    super.f_configUI();
    model().$_type = $_BABYBOSS_OLD;
    model().$_backFromBattle = model().$_isWin = false;
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    this.$_bg.url = GameManager.$_path.f_getBabyBossPath('bg', 'jpg');
    this.list = rowsIn(this.$_scroller, BabyBossLevelItem);
    this.button(this.preview, this.$_show);
    this.button(this.challenge, this.$_fight);
    this.button(() => this.selectNeighbour(-1), this.$_left);
    this.button(() => this.selectNeighbour(1), this.$_right);
    this.drawAll();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [BabyBossEvent.$_BABYBOSS_UPDATE], this.drawAll);
    this.follow(model(), [BabyBossEvent.$_BABYBOSS_SELECT], this.drawLevel);
  }
  override f_dispose(): void {
    model().$_selectInfoId = 0;
    super.f_dispose();
  }

  private drawAll(): void {
    if (!model().f_getSelectInfo()) return;
    this.$_time.end = model().$_endTime;
    const beatenCount = model().f_getProgressIdx();
    const levels = [...model().$_data.values()].sort((a, b) => a.id - b.id).flatMap(({ f_cvo }) => f_cvo ?? []);
    this.$_progress.width = (PROGRESS_WIDTH * beatenCount) / levels.length;
    this.$_count.text = `${beatenCount}/${levels.length}`;
    this.list.show(levels);
    if (levels.length > VISIBLE_LEVELS && beatenCount > 1) {
      this.$_scroller.f_scrollTo(LEVEL_WIDTH * beatenCount + OPENING_OFFSET, false);
    }
    this.drawLevel();
  }
  private drawLevel(): void {
    const level = model().f_getSelectInfo()?.f_cvo;
    if (!level) return;
    const state = this.state;
    drawBoss(this, level, state);
    this.$_level.text = word('activityIV24', level.lv);
    this.$_red.alpha = state === LvState.OPEN ? 1 : 0;
  }
  private get state(): number {
    return model().getLvState($_BABYBOSS_OLD);
  }

  private preview(): void {
    model().$_bossArr = model().f_getSelectInfo()?.f_cvo?.$_bossList ?? [];
    open(ViewId.BABY_BOSS_SHOW, model().$_bossArr);
  }
  private challenge(): void {
    const { state } = this;
    const info = model().f_getSelectInfo();
    if (state === LvState.BEATEN) FloatMsg.f_show(word('activityIV25'));
    else if (state === LvState.LOCKED) FloatMsg.f_show(word('activityIV26'));
    else if (info) {
      model().f_fought();
      model().f_challenge($_BABYBOSS_OLD, info.id);
    }
  }
  /** Selects the previous level (-1) or the next one (1). */
  private selectNeighbour(direction: -1 | 1): void {
    const lv = model().f_getSelectInfo()?.f_cvo?.lv ?? 0;
    const neighbour = direction < 0 ? model().f_getLastLv(lv) : model().f_getNextLv(lv);
    const info: BabyBossInfo | undefined = model().f_getInfoByLv(neighbour);
    if (!info) return;
    selectLevel(info.id);
    this.showLevel(neighbour, direction);
  }
  /** Scrolls the list if the level with the number `lv` is not visible. */
  private showLevel(lv: number, direction: -1 | 1): void {
    const { scrollH } = this.$_scroller.viewport;
    const count = model().$_data.size;
    // Scroll position in levels
    const first = direction > 0 ? lv - VISIBLE_LEVELS : Math.min(count - VISIBLE_LEVELS, model().f_getLastLv(lv));
    const target = LEVEL_WIDTH * Math.max(0, first);
    const window = LEVEL_WIDTH * (VISIBLE_LEVELS - 1);
    const isVisible =
      direction > 0 ? target < scrollH && scrollH < target + window : target > scrollH && scrollH > target - window;
    if (!isVisible) this.$_scroller.f_scrollTo(target, false);
  }
}

/** A level in the list. Shows its first reward. */
class BabyBossLevelItem extends skinned(ScrollerItem2<BabyBossCVO>, BabyBossLevelItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_area, EventType.TOUCH_TAP, () => this.$_data && selectLevel(this.$_data.id));
    this.follow(model(), [BabyBossEvent.$_BABYBOSS_SELECT], this.drawSelection);
  }
  override f_drawData({ lv, $_reward, $_rewardEff }: BabyBossCVO): void {
    const isBeaten = !!model().f_getInfoByLv(lv)?.isBeaten;
    this.$_icon.item = $_reward[0];
    this.$_icon.gray = isBeaten;
    this.$_light.effect = isBeaten ? '' : ($_rewardEff[0] ?? '');
    this.$_level.text = word('activityIV24', lv);
    this.$_name.text = $_reward[0]?.f_name ?? '';
    this.drawSelection();
  }
  private drawSelection(): void {
    this.$_chosen.visible = this.$_data?.id === model().f_getSelectInfo()?.id;
  }
}
