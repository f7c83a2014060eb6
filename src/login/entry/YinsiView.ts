/*
 * Displays one of two legal texts. f_setData only stores the type and marks the data as invalid,
 * and f_draw writes title and body later, so the labels are still the old ones right after the
 * call.
 */
import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { PersistentView } from '../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { YinsiSkin } from './skins';

/** Shows the user agreement (type 0) or the privacy policy (type 1). */
export class YinsiView extends skinned(PersistentView, YinsiSkin) {
  type = 0;

  constructor() {
    super();
    this.touchEnabled = true;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_button, this.$_text);
  }

  f_setData(type: number): void {
    this.type = type;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_draw(): void {
    super.f_draw();
    // Draws that have another cause leave both labels untouched.
    if (!this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    HtmlUtil_T.f_setHtml(this.$_title, word(this.type === 0 ? 'pelaskIV5' : 'pelaskIV6'));
    HtmlUtil_T.f_setHtml(this.$_des, word(this.type === 0 ? 'pelaskIV2' : 'pelaskIV3'));
  }
}
