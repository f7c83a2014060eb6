/*
 * Builds a pooled picture button with a "new" mark on it: `make` sets the look and `f_start` adds
 * the mark, which stays hidden until a call of `f_updateNew` finds something new.
 */
import { Manager_T } from '../../../framework/Manager_T';
import { ButtonImage_T } from '../../../framework/ui/layered/ButtonImage_T';
import { StyleName_T } from '../../../framework/ui/layered/ComponentConst';
import { clearParts } from '../../../framework/ui/layered/View_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { NewMark } from './NewMark';

/** Button that opens the window for quick fights. */
export class KszdBtn extends ButtonImage_T {
  /**
   * The guide marks an area of this size too, see `guideTargets`.
   */
  static readonly WIDTH = 105;
  static readonly HEIGHT = 104;
  declare private mark: NewMark;

  static make(): KszdBtn {
    const button = Manager_T.$_pool.f_create(KszdBtn);
    button.f_setStyle(StyleName_T.$_UP_BACK_SKIN, 'battle_kuaisuzhandou_png');
    button.f_setSize(KszdBtn.WIDTH, KszdBtn.HEIGHT);
    return button;
  }
  override f_start(): void {
    super.f_start();
    this.mark = this.f_addChild(NewMark.make(GuideConst.$_GROUP_QUICK_COMBAT, 18, -20), this.$_layer);
  }
  f_updateNew(): void {
    this.mark.f_updateNew();
  }
  protected override release(): void {
    // `mark` is private, so its name needs the cast to pass the type check.
    clearParts(this, 'mark' as never);
    super.release();
  }
}
