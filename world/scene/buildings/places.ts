import { LinkType } from '../../../src/core/links/LinkType';
import { Owner, ownLink } from '../../content/ids';

/** Position, size and link of a building on its map. */
export interface Place {
  /** Id of the building on its map: see the `$_BUILD_` constants of `SceneConst`. */
  id: number;
  x: number;
  y: number;
  scale: number;
  /** Type, unlock rule and parameters of the link that the building opens. */
  link: readonly [kind: number, rule: number, params?: string];
}

const place = (id: number, x: number, y: number, ...link: Place['link']): Place => ({
  id,
  x,
  y,
  // Buildings in front are larger.
  scale: 0.86 + (y - 480) * 0.0005,
  link,
});

/** Size of the maps in pixels. There is space beyond the outermost buildings, because icons cover the edges. */
export const MAP = { width: 1540, height: 1280 } as const;
/** Size of a building's picture, and the point in it where the building touches the ground. */
export const PICTURE = { width: 280, height: 320, x: 140, y: 276 } as const;

/**
 * x of the six columns of buildings. When the map opens, the second to the fourth column are visible, and the edge of
 * the screen cuts the fifth. This shows the player that he can drag the map.
 */
const [A, B, C, D, E, F] = [235, 450, 665, 880, 1092, 1305];
/** y of the two rows of buildings. Icons of the home screen are above the first row and below the second one. */
const [BACK, FRONT] = [600, 885];

// The first argument is the id of the building. The most important buildings are in the middle of the front row.
const city: readonly Place[] = [
  place(9, A, BACK, LinkType.$_DX_ZHAOMU, 21),
  place(5, B, BACK + 8, LinkType.$_SHENWEN, 33),
  place(13, C, BACK, LinkType.$_STAR_ENTER, 103),
  place(11, D, BACK + 8, LinkType.$_JINGLING, 86),
  place(7, E, BACK, LinkType.$_HERO_SANTA, 122),
  place(12, F, BACK + 8, LinkType.$_HERO_HOUSE, 73),
  place(6, A, FRONT, LinkType.$_RANK, 4),
  place(1, B, FRONT, LinkType.$_EQM_VIEW, 27),
  place(2, C, FRONT + 8, LinkType.$_ZHAOMU_VIEW, 21),
  place(8, D, FRONT, LinkType.$_SHOP_ITEM_PANEL, 0, '1'),
  place(3, E, FRONT, LinkType.$_HUISHOU_PANEL, 29),
  place(4, F, FRONT, LinkType.$_YONGZHE, 41),
];
const field: readonly Place[] = [
  place(13, A, BACK, LinkType.$_DILAO, 14),
  place(2, B, BACK + 8, LinkType.$_TOWER_VIEW, 18),
  place(12, C, BACK, LinkType.$_SHENGDIAN, 15),
  place(17, D, BACK + 8, LinkType.$_FUBEN_ENTER, 9),
  place(9, E, BACK, LinkType.$_MOLONG, 8),
  place(8, F, BACK + 8, LinkType.$_BOSS_FUBEN_ENTER, 6),
  place(15, A, FRONT, LinkType.$_WAR_COLLEGE, 89),
  place(5, B, FRONT, LinkType.$_DAILY_DUN, 40),
  place(1, C, FRONT + 8, LinkType.$_PVP_ENTRANCE, 3),
  place(10, D, FRONT, LinkType.$_REWARD_TASK, 39),
  place(16, E, FRONT, LinkType.$_SP_TREA, 39),
];
const guild: readonly Place[] = [
  place(10, A, BACK, LinkType.$_GUILD_HELP, 85),
  place(7, B, BACK + 8, LinkType.$_GPOINT_ENTER, 84),
  place(1, C, BACK, LinkType.$_GUILD_ZD_PANEL, 2),
  place(6, D, BACK + 8, LinkType.$_GUILD_COPY, 2),
  place(2, A, FRONT, LinkType.$_PAIMAI, 120),
  place(3, B, FRONT, LinkType.$_GSCIENCE_ENTERVIEW, 2),
  place(4, C, FRONT + 8, LinkType.$_GUILD_HUOYUE_PANEL, 2),
  place(8, D, FRONT, LinkType.$_SHOP_ITEM_PANEL, 2, '5'),
  place(5, E, FRONT, LinkType.$_GUILD_BOSS, 12),
];

/** Buildings by the number of the map: 1 city, 2 field, 3 guild. */
export const places: Readonly<Record<number, readonly Place[]>> = { 1: city, 2: field, 3: guild };

/** Returns the number of a building's picture: `map_pic_102_png` shows the city's building with the id 2. */
export const artId = (map: number, id: number): number => 100 * map + id;
/** Returns the id of a building's link. */
export const linkOf = (map: number, id: number): number => ownLink(Owner.SCENES, 20 * map + id);
