import type { DisplayObject, Group } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';

/** Additional scale of some recruiting screens, which leaves a margin around their parts. */
export const MARGIN_SCALE = 0.9;

/** Scales a full-screen view, with a margin on short screens. Its background in `back` still fills the screen. */
export function scaleWithMargin(view: DisplayObject, back: Group): void {
  const { $_stage } = Manager_T;
  const scale = $_stage.$_uiScale === 1 ? 1 : MARGIN_SCALE;
  $_stage.f_layoutCenter(view);
  $_stage.f_updateScale(view, true, $_stage.$_uiScale * scale);
  back.scaleX = back.scaleY = 1 / scale;
}
