/**
 * Levels of views. Views of the levels `$_VIEW1` to `$_VIEW4` take part in navigation. A view can be registered with a
 * parent view, which must have a lower level.
 */
export const ViewLevel_T = {
  $_NONE: 0,
  $_SCENE: 1,
  $_VIEW1: 2,
  $_VIEW2: 3,
  $_VIEW3: 4,
  $_VIEW4: 5,
  $_OTHER_VIEW: 6,
} as const;

/**
 * Types of modal views. A modal view has a dark backdrop that covers everything below it. The higher the type, the
 * higher the layer of the view.
 */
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
  /** Opens the view without navigation: other views stay open, and going back from it leads nowhere. */
  $_NONE: 0,
  /** Navigates to the view: closes the views that it replaces, and reopens them when the player goes back. */
  $_GOTO: 1,
  /** Used by the view manager to reopen a view when the player goes back. */
  $_BACK: 2,
  /** Used by features to reopen a view, by default in the state in which it was last closed. */
  $_MANUAL_BACK: 3,
} as const;

export const ViewSizeType_T = {
  /** Not specified. */
  $_NONE: 0,
  /** Covers the whole screen, so the scene is hidden. */
  $_FULL: 1,
  /** Leaves part of the scene visible. */
  $_PART: 2,
} as const;

/**
 * Keys under which `f_saveFromArgs` stores the open views before a battle or replay. Afterwards, `f_backToExtViews`
 * reopens the stored views.
 */
export const ViewExtArgKey_T = { $_NONE: 0, $_KEY1: 1 } as const;

export type ViewLevel = (typeof ViewLevel_T)[keyof typeof ViewLevel_T];
export type ModalType = (typeof ModalType_T)[keyof typeof ModalType_T];
export type ViewOpenType = (typeof ViewOpenType_T)[keyof typeof ViewOpenType_T];
export type ViewSizeType = (typeof ViewSizeType_T)[keyof typeof ViewSizeType_T];
export type ViewExtArgKey = (typeof ViewExtArgKey_T)[keyof typeof ViewExtArgKey_T];
