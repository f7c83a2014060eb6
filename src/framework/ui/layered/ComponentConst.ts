/** Type codes of components in layout files. */
export const ComponentType_T = {
  $_NONE: 0,
  $_CANVAS: 1,
  $_CONTAINER: 2,
  $_PANEL_CONTAINER: 3,
  $_TEXT: 4,
  $_IMAGE: 5,
  $_BUTTON_IMAGE: 6,
  $_BUTTON_ICON: 7,
  $_BUTTON_TXT: 8,
  $_BUTTON_IMAGE_SELECTED: 9,
  $_BUTTON_ICON_SELECTED: 10,
  $_BUTTON_TEXT_SELECTED: 11,
  $_BUTTON_SELECTED: 12,
  $_CHECK_BOX: 13,
  $_RADIO_BOX: 14,
  $_SCROLL_BAR: 15,
  $_COMBOBOX: 16,
  $_TEXT_INPUT: 17,
  $_TEXT_AREA: 18,
  $_IMAGE_REMOTE: 19,
  $_TAB: 20,
  $_LIST: 21,
  $_PANEL: 22,
  $_MENU_BAR: 23,
  $_MENU_ITEM: 24,
  $_MENU_SUB_ITEM: 25,
  $_MENU_ITEM_BUTTON_TEXT: 26,
  $_MENU_SUB_ITEM_BUTTON_TEXT: 27,
  $_TREE: 28,
  $_CHECK_BOX1: 29,
} as const;

export const ComponentDefault_T = {
  $_CONTAINER_WIDTH: 100,
  $_CONTAINER_HEIGHT: 100,
  $_CANVAS_WIDTH: 720,
  $_CANVAS_HEIGHT: 1280,
  $_TEXT_WIDTH: 100,
  $_TEXT_HEIGHT: 20,
  $_BUTTON_WIDTH: 100,
  $_BUTTON_HEIGHT: 20,
  $_MENU_WIDTH: 100,
  $_MENU_HEIGHT: 25,
  $_CHECK_BOX_WIDTH: 13,
  $_CHECK_BOX_HEIGHT: 13,
  $_IMAGE_REMOTE_WIDTH: 100,
  $_IMAGE_REMOTE_HEIGHT: 100,
  $_SCROLL_BAR_WIDTH: 11,
  $_SCROLL_BAR_HEIGHT: 100,
} as const;

/**
 * Names of styles. A name ending in "Skin" is for a picture, one ending in "Rect" for the nine-slice rectangle of a
 * picture.
 */
export const StyleName_T = {
  $_UP_BACK_SKIN: 'upBackSkin',
  $_OVER_BACK_SKIN: 'overBackSkin',
  $_DOWN_BACK_SKIN: 'downBackSkin',
  $_SELECT_BACK_SKIN: 'selectBackSkin',
  $_DISENABLED_BACK_SKIN: 'disenabledBackSkin',
  $_UP_ICON_SKIN: 'upIconSkin',
  $_OVER_ICON_SKIN: 'overIconSkin',
  $_DOWN_ICON_SKIN: 'downIconSkin',
  $_SELECT_ICON_SKIN: 'selectIconSkin',
  $_DISENABLED_ICON_SKIN: 'disenabledIconSkin',
  $_UP_SCROLL_ARROW_SKIN: 'upScrollArrowSkin',
  $_OVER_SCROLL_ARROW_SKIN: 'overScrollArrowSkin',
  $_DOWN_SCROLL_ARROW_SKIN: 'downScrollArrowSkin',
  $_UP_BACK_RECT: 'upBackRect',
  $_OVER_BACK_RECT: 'overBackRect',
  $_DOWN_BACK_RECT: 'downBackRect',
  $_SELECT_BACK_RECT: 'selectBackRect',
  $_DISENABLED_BACK_RECT: 'disenabledBackRect',
  $_UP_ICON_RECT: 'upIconRect',
  $_OVER_ICON_RECT: 'overIconRect',
  $_DOWN_ICON_RECT: 'downIconRect',
  $_SELECT_ICON_RECT: 'selectIconRect',
  $_DISENABLED_ICON_RECT: 'disenabledIconRect',
  $_UP_SCROLL_ARROW_RECT: 'upScrollArrowRect',
  $_OVER_SCROLL_ARROW_RECT: 'overScrollArrowRect',
  $_DOWN_SCROLL_ARROW_RECT: 'downScrollArrowRect',
} as const;

/**
 * Bit flags for layers. The `f_layerID` of a component has one flag for each of its layers. `f_addChild2` adds each
 * layer of a child to the container's layer with the same flag.
 */
export const LayerID_T = {
  $_NONE: 0,
  $_LAYER1: 1,
  $_LAYER2: 2,
  $_LAYER3: 4,

  /** Returns the flags that are set in `bits`, in ascending order. */
  f_getLayers(bits: number): number[] {
    return [1, 2, 4].filter((bit) => bits & bit);
  },
} as const;

export const ButtonState_T = { $_UP: 0, $_DOWN: 1, $_DISANABLED: 2, $_SELECTED: 3 } as const;

/** Whether the player can scroll along an axis. `$_AUTO`: if the content is larger than the list. `$_OFF`: never. */
export const ScrollPolicy_T = { $_AUTO: 'auto', $_OFF: 'off' } as const;

/** Last version of the layout files in which icon buttons have no icon offset. */
export const UIVersion_T = { $_VERSION3: 3 } as const;
