import { GameManager } from '../../../core/GameManager';
import { playEffect } from '../../../core/resources/playEffect';
import { playSound } from '../../../core/resources/playSound';
import { Ease, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { Manager_T } from '../../../framework/Manager_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { ItemIcon } from '../../../items/icons/itemIcon';
import type { CheckPointCVO } from '../tables';

/** Distance from one icon to the next, including the gap between them. */
const ICON_STEP = 112;
const ICON_GAP = 14;
/** Milliseconds in which an item appears. After that, it takes as long again to fly to the bag. */
const MOVE_TIME = 1000;
/** Milliseconds from the moment when the chest has opened until the view closes. */
const OPEN_TIME = 2000;
/** Position of the bag button. `BAG_DISTANCE` is its distance from the lower edge of the screen. */
const BAG_X = 220;
const BAG_DISTANCE = 60;

/**
 * Animation: a chest opens, and the items in `$_boxGains` of a checkpoint fly to the bag. The view then closes by
 * itself. A tap does not close it.
 */
export class CheckPointBoxAnimView extends PersistentView {
  private row: CheckPointCVO | undefined;
  private icons: ItemIcon[] = [];
  private chest: Animation_T | null = null;

  override f_start(): void {
    super.f_start();
    this.$_loadComplete = true;
  }
  f_setCvo(id: number): void {
    this.row = GameManager.cvo.f_getCheckPoint().f_getCVO(id);
  }
  /** The view covers the whole screen, so it is not centred or scaled. */
  override f_resize(): void {}
  private get centre(): readonly [x: number, y: number] {
    const { $_contentWidth, $_contentHeight } = Manager_T.$_stage;
    return [$_contentWidth >> 1, $_contentHeight >> 1];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.chest = this.own(playEffect('checkPoint_box', this, ...this.centre, this.f_open, this));
  }
  /** Shows the items and moves them to the bag. Called when the chest has opened or its pictures cannot be loaded. */
  private f_open(): void {
    this.chest = this.own(null, this.chest);
    const gains = this.row?.$_boxGains ?? [];
    const [x, y] = this.centre;
    for (const [i, gain] of gains.entries()) {
      const icon = this.addChild(Object.assign(new ItemIcon(), { minCount: 0 }));
      icon.x = x - (ICON_STEP * gains.length - ICON_GAP) / 2 + ICON_STEP * i;
      icon.y = y - 50;
      icon.alpha = 0;
      icon.item = gain;
      this.icons.push(icon);
      Tween.get(icon)
        .to({ alpha: 1 }, MOVE_TIME)
        .to(
          { x: BAG_X, y: Manager_T.$_stage.$_contentHeight - BAG_DISTANCE, scaleX: 0, scaleY: 0 },
          MOVE_TIME,
          Ease.quadInOut,
        );
    }
    playSound('kaibaoxiang');
    Manager_T.$_render.f_add(this.close, this, OPEN_TIME, 1);
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.close, this);
    for (const icon of this.icons) Tween.removeTweens(icon);
    this.icons = [];
    super.f_dispose();
  }
}
