import { HideConst } from '../../../src/core/config/HideConst';
import { SceneConst } from '../../../src/scene/scenes/SceneConst';
import { SceneCVO, SceneResCVO } from '../../../src/scene/scenes/tables';
import { COUNTRIES, Scene } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { MAP } from '../buildings/places';

/**
 * Pictures of which a scene consists, the farthest first. In a battle, `front` is in front of the fighting units. Each
 * landscape (`COUNTRIES` and others) has its own files.
 */
const layers = {
  sky: { file: 'sky.jpg', $_height: 1280, $_moveRatio: 1000 },
  // Clouds do not scroll with the map, but drift by themselves.
  clouds: { file: 'clouds.png', $_height: 400, $_yOffset: 60, $_moveRatio: 0, $_loopSpeed: 9 },
  far: { file: 'far.png', $_height: 520, $_yOffset: 130, $_moveRatio: 3000 },
  land: { file: 'land.png', $_width: MAP.width, $_height: 1000, $_yOffset: 280, $_moveRatio: 10000 },
  // The background of a battle is wider than the screen, so that no edge is visible when strong hits shake it.
  backdrop: { file: 'sky.jpg', $_height: 1280, $_moveRatio: 10000 },
  hills: { file: 'far.png', $_height: 520, $_yOffset: 10, $_moveRatio: 10000 },
  ground: { file: 'ground.png', $_height: 1060, $_yOffset: 240 },
  front: { file: 'front.png', $_height: 220, $_yRelative: 2 },
} as const;
type Layer = keyof typeof layers;
const WALK: readonly Layer[] = ['sky', 'clouds', 'far', 'land'];
const BATTLE: readonly Layer[] = ['backdrop', 'clouds', 'hills', 'ground', 'front'];

const countries: readonly (readonly [country: string, layers: readonly Layer[]])[] = [
  ['city', WALK],
  ['field', WALK],
  ['guild', WALK],
  ...COUNTRIES.map((country) => [country, BATTLE] as const),
];
const names = Object.keys(layers) as Layer[];
const artId = (country: string, layer: Layer) =>
  100 * (countries.findIndex(([name]) => name === country) + 1) + names.indexOf(layer) + 1;

const art = block(
  SceneResCVO,
  countries.flatMap(([country, own]) =>
    own.map((layer) => {
      const { file, ...place } = layers[layer];
      return { id: artId(country, layer), $_source: `${country}_${file}`, $_width: 1440, ...place };
    }),
  ),
);

const ids = (country: string, ...own: Layer[]) => own.map((layer) => artId(country, layer)).join('|');
const hide = (...bits: number[]) => bits.join('|');

/** A scene without battles, which the player can scroll. */
const walk = (id: number, country: string, $_name: string, $_type: number) => ({
  id,
  $_name,
  $_type,
  $_farResArr: ids(country, ...WALK),
  $_musicArr: `music_${country}`,
  $_viewHides: hide(HideConst.$_BATTLE),
  // The middle of the map
  $_startOffsetX: 360,
});
const battle = (id: number, country: string, $_name: string, $_type: number, $_musicArr: string, hides: string) => ({
  id,
  $_name,
  $_type,
  $_farResArr: ids(country, 'backdrop', 'clouds', 'hills'),
  $_midResArr: ids(country, 'ground'),
  $_forntResArr: ids(country, 'front'),
  $_musicArr,
  $_viewHides: hides,
  $_startOffsetX: 20,
});

const NAMES = ['晨雾森林', '暮光丘陵', '寒霜雪原', '落日荒漠', '熔岩裂谷'];
const {
  $_SCENE_TYPE_MAIN,
  $_SCENE_TYPE_YEWAI,
  $_SCENE_TYPE_GUILD,
  $_SCENE_TYPE_HOOK,
  $_SCENE_TYPE_FUBEN,
  $_SCENE_TYPE_ARENA,
  $_SCENE_TYPE_OTHER2,
} = SceneConst;
/** During a fight all other parts of the home screen are hidden. */
const FIGHT = hide(
  HideConst.$_HEAD,
  HideConst.$_BOTTOM,
  HideConst.$_TOP,
  HideConst.$_DOWN,
  HideConst.$_CENTER,
  HideConst.$_RIGHT_DOWN,
);

export const scenes = block(SceneCVO, [
  walk(Scene.CITY, 'city', '主城', $_SCENE_TYPE_MAIN),
  walk(Scene.FIELD, 'field', '野外', $_SCENE_TYPE_YEWAI),
  walk(Scene.GUILD, 'guild', '公会', $_SCENE_TYPE_GUILD),
  ...COUNTRIES.map((country, i) =>
    battle(Scene.IDLE + i, country, NAMES[i], $_SCENE_TYPE_HOOK, `music_${country}`, ''),
  ),
  ...COUNTRIES.map((country, i) =>
    battle(Scene.BATTLE + i, country, NAMES[i], $_SCENE_TYPE_FUBEN, 'music_battle|music_battle2', FIGHT),
  ),
  battle(Scene.LAIR, 'lava', '宝藏巢穴', $_SCENE_TYPE_FUBEN, 'music_battle', FIGHT),
  battle(Scene.ARENA, 'dusk', '竞技场', $_SCENE_TYPE_ARENA, 'music_arena', FIGHT),
  { ...walk(Scene.ESCORT, 'field', '商路', $_SCENE_TYPE_OTHER2), $_viewHides: `${FIGHT}|${HideConst.$_BATTLE}` },
  { ...walk(Scene.GUARD, 'guild', '公会粮道', $_SCENE_TYPE_OTHER2), $_viewHides: `${FIGHT}|${HideConst.$_BATTLE}` },
]);

export const sceneTables: TableRows = { f_getScene: [art, scenes] };
