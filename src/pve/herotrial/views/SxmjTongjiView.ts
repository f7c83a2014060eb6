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
import { YxslListView } from './YxslListView';

const TICK = 100;
const BOXES = 3;
const BOX = { width: 126, height: 104 };
const seconds = (count: number) => word('sxmjIV17', count);

/** Tally for the dream boss. Shows the damage or the survived seconds, depending on the boss. */
export class SxmjTongjiView extends YxslListView {
  $_itemContainer: Group = Object.assign(new Group(), { name: 'boxContainer', x: 420, y: 630, touchChildren: false });
  declare $_imgCeng: Remote;
  $_yazhiTxt: Label = Object.assign(new Label(), { ...buttonTextStyle, x: 157, y: 84, size: 22 });
  $_curLvl = 0;
  $_bHasTimer = false;
  /** Reward tier for which boxes have been dropped. */
  $_per: number | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_imgCeng = Object.assign(new Remote(), { x: 118, y: 74, width: 37, height: 35 });
    this.$_imgCeng.url = GameManager.$_path.f_getSxmjPath('sxmj_ceng');
    for (const progressBetween of [this.$_itemContainer, this.$_imgCeng, this.$_yazhiTxt])
      this.addChild(progressBetween);
    this.$_imgCeng.visible = this.$_bg.visible;
  }
  /** The result screen does not show how often the boss has become stronger. */
  override f_setViewBg(isOn: boolean): void {
    super.f_setViewBg(isOn);
    if (this.$_imgCeng) this.$_imgCeng.visible = isOn;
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
    this.f_tell(`${damage}`, level, progress);
    this.f_reach(Number(level));
  }
  /** Shows the passed time in milliseconds. `top` is in seconds, 0 if there is no limit. */
  f_setViewData2(ms: number, top: number, level: number, progress: number): void {
    const passed = seconds(Math.floor(ms / 1000));
    this.f_tell(top > 0 ? `${passed}/${seconds(top)}` : passed, `${level}`, progress);
    this.f_reach(level);
    // During the fight, keep updating the time. On the result screen it does not change.
    if (this.$_bHasTimer || !this.$_bg.visible) return;
    this.$_bHasTimer = true;
    this.every(TICK, this.f_onTime);
  }
  private f_reach(level: number): void {
    this.f_dropItem(level);
    this.$_curLvl = level;
  }
  private f_onTime(): void {
    const ms = models.f_getBattle().$_battlePassTime;
    const passed = Math.floor(ms / 1000);
    const tier = this.model?.f_hurtTongji(passed);
    if (tier) this.f_setViewData2(ms, tier.$_timeTop, tier.$_lvl, part(passed, tier.$_time, tier.$_timeTop));
  }
  /** Shows how often the boss has become stronger. */
  f_updateYazhi(count: number): void {
    this.$_yazhiTxt.text = `x${count}`;
  }
  override f_showAinm(): void {
    const tier = this.model?.$_cvoTongji;
    if (!this.model || !tier) return;
    const { $_totalHurt: hurt, $_totalTime: time } = this.model;
    const { $_hurt, $_hurtTop, $_time, $_timeTop, $_lvl } = tier;
    if ($_hurt > 0) this.f_setViewData(hurt, $_hurtTop, `${$_lvl}`, part(hurt, $_hurt, $_hurtTop));
    else this.f_setViewData2(1000 * time, $_timeTop, $_lvl, part(time, $_time, $_timeTop));
  }

  /** Drops reward boxes when the player has reached a higher tier. */
  f_dropItem(level: number): void {
    const isRise = this.$_per !== null && level > this.$_per;
    this.$_per = Math.max(this.$_per ?? level, level);
    if (isRise) for (let i = 0; i < BOXES; i++) this.f_dropBox();
  }
  private f_dropBox(): void {
    const between = MathUtil_T.f_getRandomBetween;
    const [x, y] = [between(-90, 60), between(20, 70)];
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

/** Returns the progress between two limits from 0 to 1. It is 1 if there is no upper limit. */
const part = (value: number, from: number, top: number) =>
  top <= from ? 1 : Math.min(1, Math.max(0, value - from) / (top - from));
