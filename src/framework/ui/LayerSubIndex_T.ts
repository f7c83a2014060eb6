/** The root layers, bottom up. */
export const RootLayer = { BACK: 0, MAP: 1, ELEMENT: 2, UI: 3 } as const;

const element = [
  'ELEMENT_EFFECT_BOTTOM',
  'ELEMENT_SHADOW',
  'ELEMENT1',
  'ELEMENT2',
  'ELEMENT_HEAD_VIP',
  'ELEMENT_HEAD_TXT',
  'ELEMENT_HEAD_TITLE',
  'ELEMENT_HEAD_BLOOD',
  'ELEMENT_EFFECT_TOP',
  'ELEMENT_SCT',
  'ELEMENT_FRONT_MAP',
] as const;

/** Those that end in MODE hold the dimming image under the layer of the same family. */
const ui = [
  'UI_HOME_IMAGE',
  'UI_HOME',
  'UI_HOME_EFFECT',
  'UI_PANEL_DARK',
  'UI_COMMON',
  'UI_IMAGE',
  'UI_NUM',
  'UI_EFFECT',
  'UI_COMMON1',
  'UI_CHAT_MODE',
  'UI_CHAT',
  'UI_ALERT_MODE',
  'UI_ALERT',
  'UI_ALERT_MODE2',
  'UI_ALERT2',
  'UI_ALERT_MODE3',
  'UI_ALERT3',
  'UI_TIP_MODE_0',
  'UI_TIP_0',
  'UI_TIP_MODE',
  'UI_TIP',
  'UI_LOADING',
  'UI_UP_COMM',
  'UI_MASSAGE',
  'UI_GM',
] as const;

type Name = (typeof element)[number] | (typeof ui)[number];

/** The names of the sub-layers under each root layer that has any; a name's place is its number and its height. */
export const subLayerNames: Record<number, readonly Name[]> = { [RootLayer.ELEMENT]: element, [RootLayer.UI]: ui };

/** The numbered sub-layers of the screen: `$_ELEMENT…` under the element layer, `$_UI…` under the interface layer. */
export const LayerSubIndex_T = Object.fromEntries(
  [element, ui].flatMap((names) => names.map((name, i) => [`$_${name}`, i])),
) as { readonly [K in `$_${Name}`]: number };
