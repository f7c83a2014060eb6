import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { WearEqmViewSkin } from '../skins';

/** Base class for dialogs with a list from which the player chooses one entry. */
export abstract class ItemSelectView extends skinned(ScreenView, WearEqmViewSkin) {
  /** Creates the list in `$_scroller`. */
  protected abstract makeList(): ScrollerContainer2;
  /** Returns the entries of the list. */
  abstract f_getDatas(): readonly unknown[];
  abstract f_onClickCloseBtn(): void;
  /** Id of the screen that opens when the player comes back from a link in the text of an empty list; null for none. */
  f_getViewID(): number | null {
    return null;
  }

  /** The scroller owns the list and disposes of it. */
  get $_list(): ScrollerContainer2 {
    return this.$_scroller.f_container as ScrollerContainer2;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.makeList();
    this.$_descTxt.visible = false;
    this.button(this.f_onClickCloseBtn, this.$_closeBtn);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_descTxt, EventType.LINK, this.f_onLink);
  }
  override f_resize(): void {
    super.f_resize();
    models.f_getGuide().f_afterResize(this);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.$_list.f_setDataProvider(this.f_getDatas());
  }
  /** The text of an empty list contains links to places where the player can get such items. */
  f_onLink({ data }: EngineEvent): void {
    const { $_view } = Manager_T;
    const from = this.f_getViewID();
    $_view.f_hideAll();
    GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO);
    if (from && $_view.f_topViewID) $_view.f_addToFromArgs($_view.f_topViewID, from);
  }
}
