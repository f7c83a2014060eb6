import { events } from '../../framework/events';

export const PetDressConst = {
  // Tabs of the pet panel
  $_TAB_GUAJI: 1,
  $_TAB_DRESS: 2,

  // Actions of the button for the selected pet

  /** Unlock the pet with an item from the bag. */
  $_BTN_USE: 1,
  /** Show this pet instead of the current one. */
  $_BTN_DRESS: 2,
  /** Show the default pet instead of this one. */
  $_BTN_DROP: 3,
  /** The button has no action, because the player has neither the pet nor an item that unlocks it. */
  $_BTN_NONE: 4,

  // Movement of the cards on which the pets are shown. The first three constants are not used, because `Carousel` uses
  // those of `TitleConst`.

  $_TOUCH_TO_LEFT: 1,
  $_TOUCH_TO_RIGHT: 2,
  /** Milliseconds in which a card moves to its slot. */
  $_TWEEN_SECOND_SPACING: 250,
  /** Limits how far a single touch event moves the cards, in pixels. */
  $_TWEEN_SINGLE_MOVE_X: 35,
  /** Width of a card in pixels. */
  $_TWEEN_ITEM_WIDTH: 206,
} as const;

/** Events of the pet model. */
export const PetDressEvent = events('$_PET_UPDATE', '$_SELECT_PET', '$_PET_USED', '$_PET_ACT_UPDATE');
