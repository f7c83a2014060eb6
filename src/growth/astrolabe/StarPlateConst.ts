import { GameManager } from '../../core/GameManager';
import { events } from '../../framework/events';
import { word } from '../../framework/LangManager_T';

/** Distance between two costs of a level in pixels. */
export const COST_DISTANCE = 148;

/** Events of the astrolabe. The player buys levels for its stars, and has to wait for most of them. */
export const StarPlateEvent = events<{
  $_BACK_UN_LOCK: [star: number];
  $_BACK_UPDATE: [star: number];
}>()(
  '$_CHANGE_DATE',
  '$_CHANGE_RED',
  /** The waiting time for level 1 of a star is over. */
  '$_BACK_UN_LOCK',
  /** The waiting time for a higher level of a star is over. */
  '$_BACK_UPDATE',
  '$_BACK_ACCELERATE',
  '$_BACK_RESET',
);

/** Codes of `StarPlateBackCMD`. */
export const StarPlateResult = { UN_LOCK: 1, UPDATE: 2, ACCELERATE: 3, RESET: 4 } as const;

/** How the player pays to skip the waiting time for a level. */
export const PayType = { ITEMS: 1, GOLD: 2 } as const;

/** Row ids of the constants in `StarPlateLabelCVO`. */
export const StarLabel = {
  /** Item with which the player can pay to skip the waiting time. */
  HURRY_ITEM: 1,
  /** Seconds of waiting time that one item pays for. */
  HURRY_SECONDS: 2,
  /** Price in diamonds for the same number of seconds. */
  HURRY_GOLD: 3,
  RESET_COST: 4,
  // The stars are on four plates. Numbers of the plates at the top, bottom, left and right of the overview screen
  UP: 5,
  DOWN: 6,
  LEFT: 7,
  RIGHT: 8,
} as const;

const plateAt = (id: number) => Number(GameManager.cvo.f_getStarPlate().f_label(id));

interface Plate {
  /** Picture of an open plate. */
  open: string;
  /** Picture of a closed plate. The overview does not use it, because all plates are open. */
  closed: string;
  /** Number of the plate's name in the language table: 2 means `astrolabeIV2`. */
  name: number;
  /** Number of its description in the language table. */
  text: number;
}
const PLATES: Readonly<Record<number, Plate>> = {
  1: { open: 'xingpan_zhanfu_2_png', closed: 'xingpan_zhanfu_1_png', name: 2, text: 6 },
  2: { open: 'xingpan_cangyi_2_png', closed: 'xingpan_cangyi_1_png', name: 3, text: 7 },
  3: { open: 'xingpan_leiling2_png', closed: 'xingpan_leiling1_png', name: 5, text: 9 },
  4: { open: 'xingpan_shalou_2_png', closed: 'xingpan_shalou_1_png', name: 4, text: 8 },
};

/**
 * Pictures of large, medium and small stars (sizes 1 to 3). `length` is the width and height of a picture in pixels,
 * before it is scaled. On the screen, all pictures are about 107 pixels wide, but a large star fills more of its
 * picture.
 */
const SIZES = [
  { dark: 'xingpan_3_1_png', lit: 'xingpan_3_2_png', running: 'xingpan_3_3_png', length: 212, scale: 0.5 },
  { dark: 'xingpan_2_1_png', lit: 'xingpan_2_2_png', running: 'xingpan_2_3_png', length: 168, scale: 0.64 },
  { dark: 'xingpan_1_1_png', lit: 'xingpan_1_2_png', running: 'xingpan_1_3_png', length: 108, scale: 1 },
] as const;

export class StarPlateConst {
  static get f_UP(): number {
    return plateAt(StarLabel.UP);
  }
  static get f_DOWN(): number {
    return plateAt(StarLabel.DOWN);
  }
  static get f_LEFT(): number {
    return plateAt(StarLabel.LEFT);
  }
  static get f_RIGHT(): number {
    return plateAt(StarLabel.RIGHT);
  }

  static f_getRes(plate: number, isOpen: boolean): string | undefined {
    return isOpen ? PLATES[plate]?.open : PLATES[plate]?.closed;
  }
  /** Returns the name and the description of a plate. */
  static f_typeId(plate: number): [name: string, text: string] {
    const row = PLATES[plate];
    return row ? [word(`astrolabeIV${row.name}`), word(`astrolabeIV${row.text}`)] : ['', ''];
  }
}

/** Returns the picture of a star, with its anchor in the centre. A star is `running` during its waiting time. */
export function pointPicture(size: number, look: 'dark' | 'lit' | 'running') {
  const { [look]: source, length, scale } = SIZES[size - 1] ?? SIZES[0];
  return { source, anchorX: length / 2, anchorY: length / 2, scaleX: scale, scaleY: scale };
}
