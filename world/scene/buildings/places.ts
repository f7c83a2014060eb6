import { OpenCVO } from '../../../src/core/config/OpenCVO';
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
  place(9, A, BACK, LinkType.$_DX_ZHAOMU, OpenCVO.$_ZHAOMU_VIEW),
  place(5, B, BACK + 8, LinkType.$_SHENWEN, OpenCVO.$_SHENWEN_QIANGHUA),
  place(13, C, BACK, LinkType.$_STAR_ENTER, OpenCVO.$_CAMP_STAMP),
  place(11, D, BACK + 8, LinkType.$_JINGLING, OpenCVO.$_JINGLING),
  place(7, E, BACK, LinkType.$_HERO_SANTA, OpenCVO.$_HERO_SANTA),
  place(12, F, BACK + 8, LinkType.$_HERO_HOUSE, OpenCVO.$_HERO_COMPOSE),
  place(6, A, FRONT, LinkType.$_RANK, OpenCVO.RANKINGS),
  // The parameters are the tab and the position in the line-up. The forge opens with the main role, because a new player
  // may have given equipment to nobody else yet.
  place(1, B, FRONT, LinkType.$_EQM_VIEW, OpenCVO.$_EQM_QH_EQM, '1|1'),
  place(2, C, FRONT + 8, LinkType.$_ZHAOMU_VIEW, OpenCVO.$_ZHAOMU_VIEW),
  place(8, D, FRONT, LinkType.$_SHOP_ITEM_PANEL, 0, '1'),
  place(3, E, FRONT, LinkType.$_HUISHOU_PANEL, OpenCVO.$_HUISHOU_FJ),
  place(4, F, FRONT, LinkType.$_YONGZHE, OpenCVO.$_MAOXIAN_WEIJIE),
];
const field: readonly Place[] = [
  place(13, A, BACK, LinkType.$_DILAO, OpenCVO.$_DILAO),
  place(2, B, BACK + 8, LinkType.$_TOWER_VIEW, OpenCVO.TOWER),
  place(12, C, BACK, LinkType.$_SHENGDIAN, OpenCVO.$_SHENGDIAN),
  place(17, D, BACK + 8, LinkType.$_FUBEN_ENTER, OpenCVO.$_MXWF),
  place(9, E, BACK, LinkType.$_MOLONG, OpenCVO.$_MOLONG),
  place(8, F, BACK + 8, LinkType.$_BOSS_FUBEN_ENTER, OpenCVO.$_VIVO),
  place(15, A, FRONT, LinkType.$_WAR_COLLEGE, OpenCVO.$_WarCollege),
  place(5, B, FRONT, LinkType.$_DAILY_DUN, OpenCVO.$_DAILY_DUN),
  place(1, C, FRONT + 8, LinkType.$_PVP_ENTRANCE, OpenCVO.$_ARENA),
  place(10, D, FRONT, LinkType.$_REWARD_TASK, OpenCVO.$_REWARD_TASK),
  place(16, E, FRONT, LinkType.$_SP_TREA, OpenCVO.$_REWARD_TASK),
];
const guild: readonly Place[] = [
  place(10, A, BACK, LinkType.$_GUILD_HELP, OpenCVO.$_GUILD_HELP),
  place(7, B, BACK + 8, LinkType.$_GPOINT_ENTER, OpenCVO.$_GUILD_BATTLE),
  place(1, C, BACK, LinkType.$_GUILD_ZD_PANEL, OpenCVO.$_GUILD),
  place(6, D, BACK + 8, LinkType.$_GUILD_COPY, OpenCVO.$_GUILD),
  place(2, A, FRONT, LinkType.$_PAIMAI, OpenCVO.$_PAIMAI),
  place(3, B, FRONT, LinkType.$_GSCIENCE_ENTERVIEW, OpenCVO.$_GUILD),
  place(4, C, FRONT + 8, LinkType.$_GUILD_HUOYUE_PANEL, OpenCVO.$_GUILD),
  place(8, D, FRONT, LinkType.$_SHOP_ITEM_PANEL, OpenCVO.$_GUILD, '5'),
  place(5, E, FRONT, LinkType.$_GUILD_BOSS, OpenCVO.$_GUILD_BOSS),
];

/** Buildings by the number of the map: 1 city, 2 field, 3 guild. */
export const places: Readonly<Record<number, readonly Place[]>> = { 1: city, 2: field, 3: guild };

/** Returns the number of a building's picture: `map_pic_102_png` shows the city's building with the id 2. */
export const artId = (map: number, id: number): number => 100 * map + id;
/** Returns the id of a building's link. */
export const linkOf = (map: number, id: number): number => ownLink(Owner.SCENES, 20 * map + id);
