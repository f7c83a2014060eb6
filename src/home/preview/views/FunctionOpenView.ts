/*
 * Fills the screen for a newly opened function from the rule in `$_curOpenId`, which must be set
 * before the view is configured.
 */
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { pictureOf, ruleOf } from '../openings';
import { FunctionOpenViewSkin } from '../skins';
import { OpenedView } from './OpenedView';

/** Shows a function that the new level has opened. */
export class FunctionOpenView extends skinned(OpenedView, FunctionOpenViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const rule = ruleOf(models.f_getGongnengYugao().$_curOpenId);
    // Without a rule for the id, `pictureOf` receives undefined for both pictures.
    this.$_icon.source = pictureOf(rule?.$_openSource);
    this.$_title.source = pictureOf(rule?.$_openTitle);
  }
  protected get f_rule(): number {
    return 0;
  }
  protected f_onClick(): void {
    this.close();
  }
}
