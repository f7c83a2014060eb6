import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { pictureOf, ruleOf } from '../openings';
import { FunctionOpenViewSkin } from '../skins';
import { OpenedView } from './OpenedView';

/** A function that the new level has opened. */
export class FunctionOpenView extends skinned(OpenedView, FunctionOpenViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const rule = ruleOf(GameManager.$_model.f_getGongnengYugao().$_curOpenId);
    this.$_icon.source = pictureOf(rule?.$_openSource);
    this.$_title.source = pictureOf(rule?.$_openTitle);
  }
  protected get f_rule(): number {
    return 0;
  }
  protected f_onClick(): void {
    Manager_T.$_view.f_hide(ViewId.FUNCTION_OPEN);
  }
}
