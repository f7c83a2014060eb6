import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { TitleConst } from '../TitleConst';

const { $_BTN_USE, $_BTN_DRESS, $_BTN_DROP } = TitleConst;

/**
 * Runs the action of a title's button, which depends on the state of the title. The constants name this state, not the
 * action: `$_BTN_DRESS` means that the title is displayed, so the button removes it.
 */
export function runAction(title: number): void {
  const control = controls.$_titleControl;
  const state = models.f_getTitleModel().f_getTitleBtnState(title);
  if (state === $_BTN_USE) control.chooseItem(title);
  else if (state === $_BTN_DROP) control.f_dressTitle(title);
  else if (state === $_BTN_DRESS) control.f_dropTitle(title);
}

/** Returns the pictures of a title's button. If `isLit` is true, a button that unlocks a title is highlighted. */
export function buttonLook(state: number, isLit = false): { back: string; word: string } {
  if (state === $_BTN_DROP) return { back: Pic.BUTTON_BLUE, word: 'label_btn_peidai_png' };
  if (state === $_BTN_DRESS) return { back: Pic.BUTTON, word: 'label_btn_xiexia_png' };
  if (state === $_BTN_USE) return { back: isLit ? Pic.BUTTON : Pic.BUTTON_BLUE, word: 'label_btn_jihuo01_png' };
  return { back: Pic.BUTTON_GREY, word: 'label_btn_whd_png' };
}
