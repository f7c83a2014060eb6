/** Root layers, from bottom to top. ELEMENT contains the figures on the map. */
export const RootLayer = { BACK: 0, MAP: 1, ELEMENT: 2, UI: 3 } as const;

/** Children of the element layer, from bottom to top. */
const element = {
  $_ELEMENT_EFFECT_BOTTOM: 0,
  $_ELEMENT_SHADOW: 1,
  $_ELEMENT1: 2,
  $_ELEMENT2: 3,
  $_ELEMENT_HEAD_VIP: 4,
  $_ELEMENT_HEAD_TXT: 5,
  $_ELEMENT_HEAD_TITLE: 6,
  $_ELEMENT_HEAD_BLOOD: 7,
  $_ELEMENT_EFFECT_TOP: 8,
  $_ELEMENT_SCT: 9,
  $_ELEMENT_FRONT_MAP: 10,
} as const;

/**
 * Children of the user interface layer, from bottom to top. `$_UI_PANEL_DARK` and the layers with MODE in their name
 * contain the dark backdrops of the views on the layer directly above.
 */
const ui = {
  $_UI_HOME_IMAGE: 0,
  $_UI_HOME: 1,
  $_UI_HOME_EFFECT: 2,
  $_UI_PANEL_DARK: 3,
  $_UI_COMMON: 4,
  $_UI_IMAGE: 5,
  $_UI_NUM: 6,
  $_UI_EFFECT: 7,
  $_UI_COMMON1: 8,
  $_UI_CHAT_MODE: 9,
  $_UI_CHAT: 10,
  $_UI_ALERT_MODE: 11,
  $_UI_ALERT: 12,
  $_UI_ALERT_MODE2: 13,
  $_UI_ALERT2: 14,
  $_UI_ALERT_MODE3: 15,
  $_UI_ALERT3: 16,
  $_UI_TIP_MODE_0: 17,
  $_UI_TIP_0: 18,
  $_UI_TIP_MODE: 19,
  $_UI_TIP: 20,
  $_UI_LOADING: 21,
  $_UI_UP_COMM: 22,
  $_UI_MASSAGE: 23,
  $_UI_GM: 24,
} as const;

/** Indices of all child layers within their root layer. */
export const LayerSubIndex_T = { ...element, ...ui } as const;

/** Names of the child layers of each root layer, from bottom to top. */
export const subLayerNames: Record<number, readonly string[]> = {
  [RootLayer.ELEMENT]: namesOf(element),
  [RootLayer.UI]: namesOf(ui),
};

function namesOf(layers: Record<string, number>): string[] {
  return Object.keys(layers).map((name) => name.slice('$_'.length));
}
