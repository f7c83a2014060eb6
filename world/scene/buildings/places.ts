import { LinkType } from '../../../src/core/links/LinkType';
import { Owner, ownLink } from '../../content/ids';

/** A building: where its foot stands on the map, how large it is drawn, and where it leads. */
export interface Place {
  /** Of `SceneConst`. */
  id: number;
  x: number;
  y: number;
  scale: number;
  /** The kind of its link, its unlock rule, and what the link is given. */
  link: readonly [kind: number, rule: number, params?: string];
}

const place = (id: number, x: number, y: number, ...link: Place['link']): Place => ({
  id,
  x,
  y,
  // What is nearer is larger.
  scale: 0.86 + (y - 480) * 0.0005,
  link,
});

/** As far as maps reach: so much beyond the last buildings that they come out from under the icons of the home screen. */
export const MAP = { width: 1540, height: 1280 } as const;
/** Of a building's picture, and where in it the middle of its foot lies. */
export const PICTURE = { width: 280, height: 320, x: 140, y: 276 } as const;

// The pictures and rules by building: what is locked longest stands farthest. Names of the nearest stand above what the
// home screen has at its foot.
const city: readonly Place[] = [
  place(7, 720, 500, LinkType.$_HERO_SANTA, 122),
  place(13, 1070, 520, LinkType.$_STAR_ENTER, 103),
  place(11, 1325, 600, LinkType.$_JINGLING, 86),
  place(5, 370, 530, LinkType.$_SHENWEN, 33),
  place(9, 125, 600, LinkType.$_DX_ZHAOMU, 21),
  place(12, 905, 700, LinkType.$_HERO_HOUSE, 73),
  place(6, 540, 710, LinkType.$_RANK, 4),
  place(2, 720, 900, LinkType.$_ZHAOMU_VIEW, 21),
  place(1, 385, 890, LinkType.$_EQM_VIEW, 27),
  place(8, 1070, 890, LinkType.$_SHOP_ITEM_PANEL, 0, '1'),
  place(3, 1330, 885, LinkType.$_HUISHOU_PANEL, 29),
  place(4, 130, 885, LinkType.$_YONGZHE, 41),
];
const field: readonly Place[] = [
  place(12, 720, 500, LinkType.$_SHENGDIAN, 15),
  place(9, 1090, 520, LinkType.$_MOLONG, 8),
  place(8, 1330, 600, LinkType.$_BOSS_FUBEN_ENTER, 6),
  place(2, 370, 530, LinkType.$_TOWER_VIEW, 18),
  place(15, 115, 660, LinkType.$_WAR_COLLEGE, 89),
  place(17, 905, 700, LinkType.$_FUBEN_ENTER, 9),
  place(13, 540, 720, LinkType.$_DILAO, 14),
  place(1, 720, 900, LinkType.$_PVP_ENTRANCE, 3),
  place(5, 330, 890, LinkType.$_DAILY_DUN, 40),
  place(10, 1070, 890, LinkType.$_REWARD_TASK, 39),
  place(16, 1330, 885, LinkType.$_SP_TREA, 39),
];
const guild: readonly Place[] = [
  place(1, 720, 560, LinkType.$_GUILD_ZD_PANEL, 2),
  place(6, 1090, 560, LinkType.$_GUILD_COPY, 2),
  place(7, 350, 560, LinkType.$_GPOINT_ENTER, 84),
  place(5, 1310, 740, LinkType.$_GUILD_BOSS, 12),
  place(3, 130, 740, LinkType.$_GSCIENCE_ENTERVIEW, 2),
  place(4, 910, 790, LinkType.$_GUILD_HUOYUE_PANEL, 2),
  place(2, 520, 790, LinkType.$_PAIMAI, 120),
  place(8, 1110, 885, LinkType.$_SHOP_ITEM_PANEL, 2, '5'),
  place(10, 320, 885, LinkType.$_GUILD_HELP, 85),
];

/** By the number with which the names of a map's pictures begin. */
export const places: Readonly<Record<number, readonly Place[]>> = { 1: city, 2: field, 3: guild };

/** Of the pictures of a building: `map_pic_102_png` is the second one of the city. */
export const artId = (map: number, id: number): number => 100 * map + id;
/** The link of a building. */
export const linkOf = (map: number, id: number): number => ownLink(Owner.SCENES, 20 * map + id);
