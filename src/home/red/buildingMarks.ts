import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { SceneConst as Scene } from '../../scene/scenes/SceneConst';
import { RedId } from './RedId';

/** The mark is shown if any of these red dots is on, or if the function returns true. */
type Mark = readonly number[] | (() => boolean);
interface Marks {
  red?: Mark;
  /** The bubble above the building. */
  tips?: Mark;
}

/** Marks of the buildings by scene and building id. Buildings of different scenes can have the same id. */
export const buildingMarks: Readonly<Record<number, Readonly<Record<number, Marks>>>> = {
  [Scene.$_SCENE_TYPE_MAIN]: {
    [Scene.$_BUILD_LIANQI]: {
      red: [RedId.EQUIPMENT_STRENGTHEN, RedId.TREASURE_STRENGTHEN, RedId.EQUIPMENT_REFINE, RedId.TREASURE_REFINE],
    },
    [Scene.$_BUILD_ZHAOMU]: { red: [RedId.RECRUITING, RedId.LINE_UPS], tips: [RedId.RECRUITING_TIP] },
    [Scene.$_BUILD_HUISHOU]: { red: [RedId.EQUIPMENT_COMPOSE] },
    [Scene.$_BUILD_SHENWEN]: { red: () => parts.get('ShenwenRedPoint').f_shenwenRedPoint },
    [Scene.$_BUILD_RANK]: { red: () => models.f_getRank().f_checkRed() },
    [Scene.$_BUILD_HERO_SANTA]: { red: [RedId.HERO_BEYOND] },
    [Scene.$_BUILD_SHOP]: { red: [RedId.SHOPS] },
    [Scene.$_BUILD_DX_ZHAOMU]: { red: [RedId.TARGETED_RECRUITING] },
    [Scene.$_BUILD_JINGLING]: { red: [RedId.SPIRITS] },
    [Scene.$_BUILD_HERO_HOUSE]: { red: [RedId.HERO_HOUSE] },
    [Scene.$_BUILD_CAMP_ST]: { red: [RedId.CAMP_STAMPS] },
  },
  [Scene.$_SCENE_TYPE_GUILD]: {
    [Scene.$_BUILD_GUILD_ZD]: { red: [RedId.GUILD_HALL], tips: [RedId.GUILD_HALL_TIP] },
    [Scene.$_BUILD_GUILD_PAIMAI]: { red: [RedId.AUCTION], tips: [RedId.AUCTION_TIP] },
    [Scene.$_BUILD_GUILD_SKILL]: { red: [RedId.GUILD_SKILLS, RedId.GUILD_TECHNOLOGY], tips: [RedId.GUILD_SKILLS_TIP] },
    [Scene.$_BUILD_GUILD_HY]: {
      red: [RedId.GUILD_ACTIVITY, RedId.GUILD_ACTIVITY_2],
      tips: [RedId.GUILD_ACTIVITY_TIP, RedId.GUILD_ACTIVITY_2_TIP],
    },
    [Scene.$_BUILD_GUILD_BOSS]: { tips: [RedId.GUILD_BOSS_TIP] },
    [Scene.$_BUILD_GUILD_COPY]: { red: [RedId.GUILD_DUNGEON], tips: [RedId.GUILD_DUNGEON_TIP] },
    [Scene.$_BUILD_GUILD_BATTLE]: {
      red: [RedId.GUILD_WAR, RedId.STRONGHOLDS, RedId.GUILD_GUARD, RedId.GUILD_MINES],
      tips: [
        RedId.GUILD_WAR_TIP,
        RedId.GUILD_WAR_TIP_2,
        RedId.STRONGHOLDS_TIP_2,
        RedId.STRONGHOLDS_TIP,
        RedId.GUILD_GUARD_TIP,
      ],
    },
    [Scene.$_BUILD_GUILD_SHOP]: { tips: [RedId.GUILD_SHOP_TIP] },
    [Scene.$_BUILD_GUILD_HELP]: { red: [RedId.GUILD_HELP], tips: [RedId.GUILD_HELP_TIP] },
  },
  [Scene.$_SCENE_TYPE_YEWAI]: {
    [Scene.$_BUILD_ARENA]: {
      red: [RedId.ARENA, RedId.ARENA_SHOP, RedId.CROSS_LADDER, RedId.CHAMPIONSHIP, RedId.SANCTUARY, RedId.TEAM_CONTEST],
      tips: [RedId.ARENA_TIP, RedId.CROSS_LADDER_TIP, RedId.SANCTUARY_TIP],
    },
    [Scene.$_BUILD_WUJIN]: { red: [RedId.TOWER], tips: [RedId.TOWER_TIP] },
    [Scene.$_BUILD_FUBEN]: { red: [RedId.DUNGEONS] },
    [Scene.$_BUILD_VIVO]: {
      red: [RedId.WORLD_BOSS, RedId.SEAL_MAP, RedId.WORLD_BOSS_TIP],
      tips: [RedId.WORLD_BOSS_TIP, RedId.SEAL_MAP_TIP],
    },
    [Scene.$_BUILD_MOLONG]: { red: [RedId.DRAGON_CAVE], tips: [RedId.DRAGON_CAVE_TIP] },
    [Scene.$_BUILD_XSRW]: { red: [RedId.BOUNTY], tips: [RedId.BOUNTY_TIP] },
    [Scene.$_BUILD_DILAO]: { red: [RedId.CRAWL], tips: [RedId.CRAWL_TIP] },
    [Scene.$_BUILD_MAOXIAN]: { tips: [RedId.ADVENTURE] },
    [Scene.$_BUILD_WAR_COLLEGE]: { red: [RedId.WAR_COLLEGE] },
    [Scene.$_BUILD_SP_TREA]: { red: [RedId.TREASURE_DIG] },
    [Scene.$_BUILD_YONGZHEZHILU]: { red: [RedId.TRIAL, RedId.WAR_COLLEGE, RedId.ADVENTURE] },
  },
};

/** For each scene, the red dots that the functions in `buildingMarks` read. */
const redsOfFunctions: Readonly<Record<number, readonly number[]>> = {
  [Scene.$_SCENE_TYPE_MAIN]: [RedId.RUNES_CITY, RedId.RANKINGS],
};
/** For each scene, the red dots of its buildings. When one of them changes, the red dot of the scene is updated. */
export const sceneReds: Readonly<Record<number, ReadonlySet<number>>> = Object.fromEntries(
  Object.entries(buildingMarks).map(([scene, buildings]) => {
    const reds = Object.values(buildings).flatMap(({ red }) => (Array.isArray(red) ? red : []));
    return [scene, new Set<number>([...reds, ...(redsOfFunctions[Number(scene)] ?? [])])];
  }),
);
