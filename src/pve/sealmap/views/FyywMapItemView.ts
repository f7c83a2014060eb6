import { ConditionVO } from '../../../core/config/ConditionVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FfywConst, FyywEvent } from '../FfywConst';
import { fyyw3Skin } from '../skins';
import type { FfywInfoCVO } from '../tables';

/** Width of the HP bar while the monsters have full HP. */
const FULL_HP_WIDTH = 68;
/**
 * While the monsters are wounded, the width of the HP bar is this number times the ratio of their remaining HP. The
 * small difference from `FULL_HP_WIDTH` has no purpose.
 */
const HP_WIDTH = 70;
/** Movement of the badge on a map point that the player has lost to another player. */
const BOB = {
  /** Normal position. */
  y: 24,
  /** Distance above and below it. */
  distance: 8,
  /** Duration of a quarter of the movement, in milliseconds. */
  ms: 500,
};
/** Position of the first reward if it is the only one. */
const ONLY_REWARD = { x: 35, y: -20 };
/** Position of the first reward if there are two. */
const FIRST_OF_TWO = { x: 25, y: -20 };
const model = () => models.f_getFyyw();

/** Returns the point whose details are shown. */
export const chosenPoint = (): number => FfywConst.$_bossid || model().f_selectTuijianId();

/** A point of the map, which players take from monsters or from each other. */
export class FyywMapItemView extends skinned(EUIView_T, fyyw3Skin) {
  id = 0;

  private get row(): FfywInfoCVO | undefined {
    return GameManager.cvo.f_getFyyw().f_getInfo(this.id);
  }
  private get isUnlocked(): boolean {
    return ConditionVO.f_isAllSatisfy(this.row?.$_cond);
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [FyywEvent.$_CHANGE_ICON], this.f_drawData);
    this.follow(model(), [FyywEvent.$_BEIQIANG, FyywEvent.$_FRESH_BEIQIANG], this.f_updateQiang);
    this.f_addE(this.$_touchLayer, EventType.TOUCH_TAP, this.onTap);
    this.f_drawData();
    this.f_updateQiang();
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_beiqiang);
    super.f_dispose();
  }
  f_setData(id: number): void {
    this.id = id;
    if (this.$_isDrawInit) this.f_drawData();
  }

  f_drawData(): void {
    const { row, isUnlocked } = this;
    if (!row) return;
    const point = model().f_getPoint(this.id);
    const state = isUnlocked ? point?.f_state : undefined;
    this.$_leveltext.text = word('ffywIV1', row.f_level);
    this.$_head.url = models.f_icon.f_getIconPath(0, row.$_head);

    this.$_wodezhanlin.visible = isUnlocked && !!point?.isOwn;
    this.$_yifengyin.visible = state === 'sealed';
    this.$_yitaopao.visible = state === 'escaped';
    this.$_yizhanlin.visible = state === 'occupied';
    this.$_zhanlinzhong.visible = state === 'occupying';
    const isGone = state === 'sealed' || state === 'escaped';
    this.$_grayImg.visible = !isUnlocked || isGone;
    this.$_lock.visible = !isUnlocked;
    const needed = row.$_cond[1]?.$_value ?? 0;
    this.$_viplevel.text = !isUnlocked && needed ? word('ffywIV30', needed) : '';

    const ratio = point?.f_hpRatio ?? 1;
    const hasBar = isUnlocked && !isGone;
    this.$_bloodbar.visible = hasBar;
    // When the monsters have escaped, the empty bar stays.
    this.$_bloodbarbg.visible = isUnlocked && state !== 'sealed';
    this.$_bloodbar.width = ratio >= 1 ? FULL_HP_WIDTH : Math.floor(HP_WIDTH * ratio);
    this.$_bloodtext.text = hasBar ? `${Math.floor(100 * ratio)}%` : '';

    this.$_tuijian.visible = this.id === model().f_selectTuijianId();
    const isChosen = this.id === chosenPoint();
    this.$_xuanzhong.visible = isChosen;
    const [first, second] = isChosen ? row.$_award : [];
    Object.assign(this.$_gain0, second ? FIRST_OF_TWO : ONLY_REWARD);
    this.$_gain0.item = first;
    this.$_gain1.item = second;
    this.$_gain0.visible = !!first;
    this.$_gain1.visible = !!second;
  }
  /** Shows a badge if the player has just lost this point to another player. */
  f_updateQiang(): void {
    const lostPoint = model().$_beiqiangId;
    const badge = this.$_beiqiang;
    const isLost = lostPoint > 0 && lostPoint === this.id;
    const isNew = isLost && !badge.visible;
    badge.visible = isLost;
    if (!isLost) Tween.removeTweens(badge);
    if (!isNew) return;
    const { y } = BOB;
    badge.y = y;
    const bob = Tween.get(badge, { loop: true });
    for (const at of [y + BOB.distance, y, y - BOB.distance, y]) bob.to({ y: at }, BOB.ms);
  }

  private onTap(): void {
    // This also tells the player why the point is locked.
    const isLocked = this.row?.$_cond.some((condition) => !condition.f_isSatisfy(undefined, true));
    if (isLocked) return;
    FfywConst.$_bossid = this.id;
    model().raise(FyywEvent.$_CHANGE_ICON);
  }
}
