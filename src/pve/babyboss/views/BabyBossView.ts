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
import { select } from './BabyBossCreateView';
import { drawBoss } from './drawBoss';

const { $_BABYBOSS_OLD } = BabyBossConst;
const OPENED = 117;
const PROGRESS = 608;
/**
 * List of levels: distance between items, number of visible items, visible width, and extra scroll distance when the
 * list opens.
 */
const LIST = { step: 120, shown: 5, window: 480, offset: 10 };

const model = () => models.f_getBabyBossModel();

/** Page of the recurring ladder in its activity hub. */
export class BabyBossView extends skinned(EUIView_T, BabyBossSkin) {
  declare private list: Rows<BabyBossCVO>;

  override f_configUI(): void {
    super.f_configUI();
    model().$_type = $_BABYBOSS_OLD;
    model().$_backFromBattle = model().$_isWin = false;
    controls.$_aimTask.f_sendOpenView(OPENED);
    this.$_bg.url = GameManager.$_path.f_getBabyBossPath('bg', 'jpg');
    this.list = rowsIn(this.$_scroller, BabyBossLevelItem);
    this.button(this.preview, this.$_show);
    this.button(this.challenge, this.$_fight);
    this.button(() => this.step(-1), this.$_left);
    this.button(() => this.step(1), this.$_right);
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
    const beaten = model().f_getProgressIdx();
    const levels = [...model().$_data.values()].sort((a, b) => a.id - b.id).flatMap(({ f_cvo }) => f_cvo ?? []);
    this.$_progress.width = (PROGRESS * beaten) / levels.length;
    this.$_count.text = `${beaten}/${levels.length}`;
    this.list.show(levels);
    if (levels.length > LIST.shown && beaten > 1) {
      this.$_scroller.f_scrollTo(LIST.step * beaten + LIST.offset, false);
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
    else if (model().f_isTooLate($_BABYBOSS_OLD)) FloatMsg.f_show(word('activityIV40'));
    else if (info) {
      model().f_fought();
      model().f_challenge($_BABYBOSS_OLD, info.id);
    }
  }
  private step(by: -1 | 1): void {
    const lv = model().f_getSelectInfo()?.f_cvo?.lv ?? 0;
    const before = model().f_getLastLv(lv);
    const next: BabyBossInfo | undefined = model().f_getInfoByLv(by < 0 ? before : model().f_getNextLv(lv));
    if (!next) return;
    select(next.id);
    this.showLevel(next.f_cvo?.lv ?? 0, by);
  }
  /** Scrolls the list if the level is not visible. */
  private showLevel(lv: number, by: -1 | 1): void {
    const { step, shown, window } = LIST;
    const count = model().$_data.size;
    const { scrollH: at } = this.$_scroller.viewport;
    let target: number;
    if (by < 0) {
      target = step * Math.max(0, lv >= count - shown + 1 ? count - shown : model().f_getLastLv(lv));
      if (target && at > target - window && at < target) return;
    } else {
      target = step * Math.max(0, lv - shown);
      if (at > target && at < target + window) return;
    }
    this.$_scroller.f_scrollTo(target, false);
  }
}

class BabyBossLevelItem extends skinned(ScrollerItem2<BabyBossCVO>, BabyBossLevelItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_area, EventType.TOUCH_TAP, () => this.$_data && select(this.$_data.id));
    this.follow(model(), [BabyBossEvent.$_BABYBOSS_SELECT], this.drawMark);
  }
  override f_drawData({ lv, $_reward, $_rewardEff }: BabyBossCVO): void {
    const isBeaten = !!model().f_getInfoByLv(lv)?.isBeaten;
    this.$_icon.item = $_reward[0];
    this.$_icon.gray = isBeaten;
    this.$_light.effect = isBeaten ? '' : ($_rewardEff[0] ?? '');
    this.$_level.text = word('activityIV24', lv);
    this.$_name.text = $_reward[0]?.f_name ?? '';
    this.drawMark();
  }
  private drawMark(): void {
    this.$_chosen.visible = this.$_data?.id === model().f_getSelectInfo()?.id;
  }
}
