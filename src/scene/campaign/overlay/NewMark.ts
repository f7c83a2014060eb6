import { bob } from '../../../battle/controls/bob';
import { GameConst } from '../../../core/config/GameConst';
import { models } from '../../../core/registry/models';
import { Tween } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { Image_T } from '../../../framework/ui/layered/Image_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { RedId } from '../../../home/red/RedId';

/** A bobbing "new" mark. It is visible until the guide has explained the function. */
export class NewMark extends Image_T {
  static make(group: number, x: number, y: number): NewMark {
    const mark = Manager_T.$_pool.f_create(NewMark);
    mark.source = Pic.NEW;
    mark.visible = false;
    mark.group = group;
    mark.f_move(x, y);
    mark.restY = y;
    return mark;
  }
  /** Group of guides, a constant of `GuideConst`. */
  declare private group: number;
  /** Y position without the bobbing. */
  declare private restY: number;

  f_updateNew(): void {
    const isNew = models.red.f_isRed2(RedId.NEW, this.group);
    if (isNew === this.visible) return;
    this.visible = isNew;
    if (isNew) bob(this, GameConst.$_NEW_Y_OFFSET, GameConst.$_NEW_DELAY_CD, this.restY);
    else Tween.removeTweens(this);
  }
  protected override release(): void {
    Tween.removeTweens(this);
    super.release();
  }
}
