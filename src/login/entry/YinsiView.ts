import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { EUIButton } from '../../framework/ui/skin/EUIButton';
import { EUIView_T } from '../../framework/ui/skin/EUIView_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import type { YinsiSkin } from './skins';

/** Shows one of the two documents that a player agrees to: 0 the user agreement, else the privacy policy. */
export class YinsiView extends skinned(EUIView_T)<typeof YinsiSkin> {
  declare type: number;
  declare $_surebtn: EUIButton | null;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('login', 'YinsiSkin');
  }
  override f_start(): void {
    super.f_start();
    this.touchEnabled = true;
    this.touchChildren = true;
    this.type = 0;
    this.$_surebtn = null;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_text.text = word('pelaskIV7');
    this.$_surebtn = Manager_T.$_pool.f_create(EUIButton);
    this.$_surebtn.f_initialize(this.$_button, this.$_text);
    this.$_surebtn.f___click(() => Manager_T.$_view.f_hide(ViewId.YINSI, true), this);
    this.f_addResize(this.f_resize);
    this.f_resize();
  }
  f_resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }

  f_setData(type: number): void {
    this.type = type;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    HtmlUtil_T.f_setHtml(this.$_title, word(this.type === 0 ? 'pelaskIV5' : 'pelaskIV6'));
    HtmlUtil_T.f_setHtml(this.$_des, word(this.type === 0 ? 'pelaskIV2' : 'pelaskIV3'));
  }

  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, this);
  }
  /** A tap beside it closes nothing. */
  f_hide(flag = false): boolean {
    if (!flag) this.f_dispose();
    return !flag;
  }
  f_getBackData(): null {
    return null;
  }

  override f_dispose(): void {
    this.$_surebtn?.f_pool();
    this.$_surebtn = null;
    super.f_dispose();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}

function word(key: string): string {
  return Manager_T.$_lang.f_getContent(key);
}
