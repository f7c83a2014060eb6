import { models } from '../../core/registry/models';
import { growthParts } from '../../core/upcoming';
import { SceneConst as Scene } from '../../scene/scenes/SceneConst';

/** Any of the ids lights the mark; some buildings ask their feature instead. */
type Mark = readonly number[] | (() => boolean);
interface Marks {
  red?: Mark;
  /** The bubble above the building. */
  tips?: Mark;
}

/** What the buildings of each walkable scene show, by their numbers, which are unique only within a scene. */
export const buildingMarks: Readonly<Record<number, Readonly<Record<number, Marks>>>> = {
  [Scene.$_SCENE_TYPE_MAIN]: {
    [Scene.$_BUILD_LIANQI]: { red: [9, 10, 11, 12] },
    [Scene.$_BUILD_ZHAOMU]: { red: [28, 97], tips: [29] },
    [Scene.$_BUILD_HUISHOU]: { red: [18] },
    [Scene.$_BUILD_SHENWEN]: { red: () => growthParts.find('ShenwenRedPoint')?.f_shenwenRedPoint ?? false },
    [Scene.$_BUILD_RANK]: { red: () => models.find('f_getRank')?.f_checkRed() ?? false },
    [Scene.$_BUILD_HERO_SANTA]: { red: [108] },
    [Scene.$_BUILD_SHOP]: { red: [133] },
    [Scene.$_BUILD_DX_ZHAOMU]: { red: [30] },
    [Scene.$_BUILD_JINGLING]: { red: [164] },
    [Scene.$_BUILD_HERO_HOUSE]: { red: [19] },
    [Scene.$_BUILD_CAMP_ST]: { red: [100] },
  },
  [Scene.$_SCENE_TYPE_GUILD]: {
    [Scene.$_BUILD_GUILD_ZD]: { red: [45], tips: [54] },
    [Scene.$_BUILD_GUILD_PAIMAI]: { red: [51], tips: [69] },
    [Scene.$_BUILD_GUILD_SKILL]: { red: [47, 216], tips: [52] },
    [Scene.$_BUILD_GUILD_HY]: { red: [48, 46], tips: [56, 55] },
    [Scene.$_BUILD_GUILD_BOSS]: { tips: [61] },
    [Scene.$_BUILD_GUILD_COPY]: { red: [49], tips: [59] },
    [Scene.$_BUILD_GUILD_BATTLE]: { red: [62, 66, 39, 245], tips: [63, 64, 68, 67] },
    [Scene.$_BUILD_GUILD_SHOP]: { tips: [58] },
    [Scene.$_BUILD_GUILD_HELP]: { red: [50], tips: [60] },
  },
  [Scene.$_SCENE_TYPE_YEWAI]: {
    [Scene.$_BUILD_ARENA]: { red: [31, 33, 34, 37, 129, 112], tips: [32, 35, 130] },
    [Scene.$_BUILD_WUJIN]: { red: [123], tips: [124] },
    [Scene.$_BUILD_FUBEN]: { red: [74] },
    [Scene.$_BUILD_VIVO]: { red: [43, 217, 44], tips: [44, 218] },
    [Scene.$_BUILD_MOLONG]: { red: [40], tips: [41] },
    [Scene.$_BUILD_XSRW]: { red: [120], tips: [122] },
    [Scene.$_BUILD_DILAO]: { red: [131], tips: [132] },
    [Scene.$_BUILD_MAOXIAN]: { tips: [38] },
    [Scene.$_BUILD_WAR_COLLEGE]: { red: [98] },
    [Scene.$_BUILD_SP_TREA]: { red: [99] },
    [Scene.$_BUILD_YONGZHEZHILU]: { red: [187, 98, 38] },
  },
};

/** Reds of what buildings ask their feature for: the runes, and entrances of the field. */
const asked: Readonly<Record<number, readonly number[]>> = {
  [Scene.$_SCENE_TYPE_MAIN]: [22],
  [Scene.$_SCENE_TYPE_YEWAI]: [38],
};
/** The ids with whose changes the home screen asks again whether anything in that scene is red. */
export const sceneReds: Readonly<Record<number, ReadonlySet<number>>> = Object.fromEntries(
  Object.entries(buildingMarks).map(([scene, buildings]) => {
    const reds = Object.values(buildings).flatMap(({ red }) => (Array.isArray(red) ? red : []));
    return [scene, new Set<number>([...reds, ...(asked[Number(scene)] ?? [])])];
  }),
);
