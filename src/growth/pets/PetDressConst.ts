import { events } from '../../framework/events';

export const PetDressConst = {
  // The tabs of its panel
  $_TAB_GUAJI: 1,
  $_TAB_DRESS: 2,

  // What the button of a pet does

  /** Not owned, but an item in the bag brings it. */
  $_BTN_USE: 1,
  /** Owned, and another one walks along, or none. */
  $_BTN_DRESS: 2,
  /** It walks along. */
  $_BTN_DROP: 3,
  $_BTN_NONE: 4,

  $_TOUCH_TO_LEFT: 1,
  $_TOUCH_TO_RIGHT: 2,
  $_TWEEN_SECOND_SPACING: 250,
  $_TWEEN_SINGLE_MOVE_X: 35,
  $_TWEEN_ITEM_WIDTH: 206,
} as const;

/** Raised on its model. */
export const PetDressEvent = events('$_PET_UPDATE', '$_SELECT_PET', '$_PET_USED', '$_PET_ACT_UPDATE');
