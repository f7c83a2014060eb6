/** How deep a view stands; a child's level is always greater than its parent's. */
export const ViewLevel_T = {
  $_NONE: 0,
  $_SCENE: 1,
  $_VIEW1: 2,
  $_VIEW2: 3,
  $_VIEW3: 4,
  $_VIEW4: 5,
  $_OTHER_VIEW: 6,
} as const;

/** What a view dims beneath it. They rank like the layers they dim, so that the dimming lies under the topmost. */
export const ModalType_T = {
  $_NONE: 0,
  $_PANEL: 1,
  $_CHAT: 2,
  $_ALERT1: 3,
  $_ALERT2: 4,
  $_ALERT3: 5,
  $_TIP_0: 6,
  $_TIP: 7,
} as const;

export const ViewOpenType_T = {
  /** Plain open; forgets the way back. */
  $_NONE: 0,
  /** Navigation: remembers the way back and closes what the view displaces. */
  $_GOTO: 1,
  /** Opened again by going back. */
  $_BACK: 2,
  /** Opened again by a feature's own way back, with the arguments of its last time unless others are given. */
  $_MANUAL_BACK: 3,
} as const;

export const ViewSizeType_T = {
  /** Not given. */
  $_NONE: 0,
  /** Covers the whole screen and hides the scene. */
  $_FULL: 1,
  /** Leaves the scene visible around it. */
  $_PART: 2,
} as const;

/** Names under which the open views are kept to be opened again after a battle or a replay. */
export const ViewExtArgKey_T = { $_NONE: 0, $_KEY1: 1 } as const;

export type ViewLevel = (typeof ViewLevel_T)[keyof typeof ViewLevel_T];
export type ModalType = (typeof ModalType_T)[keyof typeof ModalType_T];
export type ViewOpenType = (typeof ViewOpenType_T)[keyof typeof ViewOpenType_T];
export type ViewSizeType = (typeof ViewSizeType_T)[keyof typeof ViewSizeType_T];
export type ViewExtArgKey = (typeof ViewExtArgKey_T)[keyof typeof ViewExtArgKey_T];
