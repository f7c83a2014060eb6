import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { Remote } from '../../../core/ui/componentParts';
import { ViewId } from '../../../core/ViewId';
import { Group, Image, Label, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { buttonTextStyle } from '../../../framework/ui/widgets/looks/styles';
import { MathUtil_T } from '../../../framework/util/MathUtil_T';
import { progressBetween } from '../levels';
import { YxslListView } from './YxslListView';

/** Interval in milliseconds at which the time is updated. */
const TICK = 100;
/** Number of reward boxes that drop when the player reaches a higher tier, and their size. */
const BOXES = 3;
const BOX = { width: 126, height: 104 };
/** Returns a text with a number of seconds. */
const secondsText = (count: number) => word('sxmjIV17', count);

/**
 * Shows how well the player does against the dream boss (`pve/dreamboss`), during the fight and on the result screen:
 * the damage or, for some bosses, the survived seconds.
 */
export class SxmjTongjiView extends YxslListView {
  /** Contains the dropped reward boxes. */
  $_itemContainer: Group = Object.assign(new Group(), { name: 'boxContainer', x: 420, y: 630, touchChildren: false });
  /** Icon and text that show how often the boss has become stronger. */
  declare $_imgCeng: Remote;
  $_yazhiTxt: Label = Object.assign(new Label(), { ...buttonTextStyle, x: 157, y: 84, size: 22 });
  /** Current reward tier. */
  $_curLvl = 0;
  $_bHasTimer = false;
  /** Highest reward tier so far, null before the first update. */
  $_per: number | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_imgCeng = Object.assign(new Remote(), { x: 118, y: 74, width: 37, height: 35 });
    this.$_imgCeng.url = GameManager.$_path.f_getSxmjPath('sxmj_ceng');
    for (const child of [this.$_itemContainer, this.$_imgCeng, this.$_yazhiTxt]) this.addChild(child);
  }
  private get model() {
    return models.f_getSxmj();
  }
  override f_getMonsterId(): number {
    return this.model?.f_getBossCvoToday()?.$_bossId ?? 0;
  }
  /** Opens the rewards of the current tier. */
  protected override f_onShow(): void {
    const boss = this.model.f_getBossCvoToday();
    const tiers = boss ? GameManager.cvo.f_getSxmjDicCVO().f_getZdjl(boss) : [];
    const tier = tiers.find(({ $_lvl }) => $_lvl === this.$_curLvl);
    if (tier) open(ViewId.YXSL_SHOW, this.model.f_gainsOf(tier));
  }

  override f_setViewData(damage: number, _goal: number, level: string, progress: number): void {
    this.f_drawTally(`${damage}`, level, progress);
    this.f_setTier(Number(level));
  }
  /**
   * Shows the survived time, given in milliseconds. `top` is the upper limit of the tier in seconds, 0 if it has none.
   */
  f_setViewData2(ms: number, top: number, level: number, progress: number): void {
    const passed = secondsText(Math.floor(ms / 1000));
    this.f_drawTally(top > 0 ? `${passed}/${secondsText(top)}` : passed, `${level}`, progress);
    this.f_setTier(level);
    // The background of the tally is visible only during the fight, see `f_setViewBg`.
    const isDuringFight = this.$_bg.visible;
    if (this.$_bHasTimer || !isDuringFight) return;
    this.$_bHasTimer = true;
    this.every(TICK, this.f_onTime);
  }
  private f_setTier(level: number): void {
    this.f_dropItem(level);
    this.$_curLvl = level;
  }
  private f_onTime(): void {
    const ms = models.f_getBattle().$_battlePassTime;
    const passed = Math.floor(ms / 1000);
    const tier = this.model?.f_hurtTongji(passed);
    if (tier) this.f_setViewData2(ms, tier.$_timeTop, tier.$_lvl, progressBetween(passed, tier.$_time, tier.$_timeTop));
  }
  /** Shows how often the boss has become stronger. */
  f_updateYazhi(count: number): void {
    this.$_yazhiTxt.text = `x${count}`;
  }
  override f_showAinm(): void {
    const tier = this.model?.$_cvoTongji;
    if (!this.model || !tier) return;
    // The result does not tell how often the boss has become stronger.
    this.$_imgCeng.visible = false;
    const { $_totalHurt: hurt, $_totalTime: time } = this.model;
    const { $_hurt, $_hurtTop, $_time, $_timeTop, $_lvl } = tier;
    if ($_hurt > 0) this.f_setViewData(hurt, $_hurtTop, `${$_lvl}`, progressBetween(hurt, $_hurt, $_hurtTop));
    else this.f_setViewData2(1000 * time, $_timeTop, $_lvl, progressBetween(time, $_time, $_timeTop));
  }

  /** Drops reward boxes when the player has reached a higher tier. */
  f_dropItem(level: number): void {
    const isHigher = this.$_per !== null && level > this.$_per;
    this.$_per = Math.max(this.$_per ?? level, level);
    if (isHigher) for (let i = 0; i < BOXES; i++) this.f_dropBox();
  }
  private f_dropBox(): void {
    const random = MathUtil_T.f_getRandomBetween;
    const [x, y] = [random(-90, 60), random(20, 70)];
    const box = Object.assign(new Image(), { ...BOX, anchorX: BOX.width / 2, anchorY: BOX.height / 2 });
    Object.assign(box, { source: 'qxdl_baoxiang1_png', x, y, scaleX: 0, scaleY: 0 });
    this.$_itemContainer.addChild(box);
    Tween.get(box)
      .to({ scaleX: 0.25, scaleY: 0.25, y: y - 50 }, 120)
      .to({ scaleX: 0.5, scaleY: 0.5, y: y - 10 }, 120)
      .to({ scaleX: 0.6, scaleY: 0.4 }, 50)
      .to({ scaleX: 0.4, scaleY: 0.6 }, 50)
      .to({ scaleX: 0.5, scaleY: 0.5 }, 50);
  }
  override f_dispose(): void {
    for (const box of this.$_itemContainer.$children) Tween.removeTweens(box);
    Manager_T.$_view.f_hide(ViewId.YXSL_SHOW);
    super.f_dispose();
  }
}
