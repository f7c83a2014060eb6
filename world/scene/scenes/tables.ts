import { HideConst } from '../../../src/core/config/HideConst';
import { FULL_RATE } from '../../../src/core/config/rates';
import { SceneConst } from '../../../src/scene/scenes/SceneConst';
import { SceneCVO, SceneResCVO } from '../../../src/scene/scenes/tables';
import { COUNTRIES, Scene } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { MAP } from '../buildings/places';

/** Layers from which the scenes are made. Each country, which is a kind of landscape, has its own files. */
const layers = {
  sky: { file: 'sky.jpg', $_height: 1280, $_moveRatio: 1000 },
  // Clouds do not scroll with the map, but drift by themselves.
  clouds: { file: 'clouds.png', $_height: 400, $_yOffset: 60, $_moveRatio: 0, $_loopSpeed: 9 },
  far: { file: 'far.png', $_height: 520, $_yOffset: 130, $_moveRatio: 3000 },
  land: { file: 'land.png', $_width: MAP.width, $_height: 1000, $_yOffset: 280, $_moveRatio: FULL_RATE },
  // The sky behind a battle. During battles, its first 20 pixels are to the left of the screen (`MapScene`), so that no
  // gap appears there when strong hits shake the sky.
  backdrop: { file: 'sky.jpg', $_height: 1280, $_moveRatio: FULL_RATE },
  hills: { file: 'far.png', $_height: 520, $_yOffset: 10, $_moveRatio: FULL_RATE },
  ground: { file: 'ground.png', $_height: 1060, $_yOffset: 240 },
  // In front of the fighting units
  front: { file: 'front.png', $_height: 220, $_yRelative: 2 },
} as const;
type Layer = keyof typeof layers;
// Layers of a scene, the farthest first
const MAP_LAYERS: readonly Layer[] = ['sky', 'clouds', 'far', 'land'];
const BATTLE_LAYERS: readonly Layer[] = ['backdrop', 'clouds', 'hills', 'ground', 'front'];

const countries: readonly (readonly [country: string, layers: readonly Layer[]])[] = [
  ['city', MAP_LAYERS],
  ['field', MAP_LAYERS],
  ['guild', MAP_LAYERS],
  ...COUNTRIES.map((country) => [country, BATTLE_LAYERS] as const),
];
const layerNames = Object.keys(layers) as Layer[];
const pictureId = (country: string, layer: Layer) =>
  100 * (countries.findIndex(([name]) => name === country) + 1) + layerNames.indexOf(layer) + 1;

const pictures = block(
  SceneResCVO,
  countries.flatMap(([country, layerList]) =>
    layerList.map((layer) => {
      const { file, ...place } = layers[layer];
      return { id: pictureId(country, layer), $_source: `${country}_${file}`, $_width: 1440, ...place };
    }),
  ),
);

const pictureIds = (country: string, ...layerList: Layer[]) =>
  layerList.map((layer) => pictureId(country, layer)).join('|');
const hideParts = (...bits: number[]) => bits.join('|');

/** A scene without battles, which the player can scroll. */
const mapScene = (id: number, country: string, $_name: string, $_type: number) => ({
  id,
  $_name,
  $_type,
  $_farResArr: pictureIds(country, ...MAP_LAYERS),
  $_musicArr: `music_${country}`,
  $_viewHides: hideParts(HideConst.$_BATTLE),
  // From here, the player sees the second to the fourth column of buildings: see `buildings/places.ts`.
  $_startOffsetX: 360,
});
const battleScene = (
  id: number,
  country: string,
  $_name: string,
  $_type: number,
  $_musicArr: string,
  hides: string,
) => ({
  id,
  $_name,
  $_type,
  $_farResArr: pictureIds(country, 'backdrop', 'clouds', 'hills'),
  $_midResArr: pictureIds(country, 'ground'),
  $_forntResArr: pictureIds(country, 'front'),
  $_musicArr,
  $_viewHides: hides,
  $_startOffsetX: 20,
});

const BATTLE_NAMES = ['晨雾森林', '暮光丘陵', '寒霜雪原', '落日荒漠', '熔岩裂谷'];
const {
  $_SCENE_TYPE_MAIN,
  $_SCENE_TYPE_YEWAI,
  $_SCENE_TYPE_GUILD,
  $_SCENE_TYPE_HOOK,
  $_SCENE_TYPE_FUBEN,
  $_SCENE_TYPE_ARENA,
  $_SCENE_TYPE_OTHER2,
} = SceneConst;
/** Parts of the home screen that are hidden during a fight. */
const HIDDEN_IN_FIGHTS = hideParts(
  HideConst.$_HEAD,
  HideConst.$_BOTTOM,
  HideConst.$_TOP,
  HideConst.$_DOWN,
  HideConst.$_CENTER,
  HideConst.$_RIGHT_DOWN,
);

export const scenes = block(SceneCVO, [
  mapScene(Scene.CITY, 'city', '主城', $_SCENE_TYPE_MAIN),
  mapScene(Scene.FIELD, 'field', '野外', $_SCENE_TYPE_YEWAI),
  mapScene(Scene.GUILD, 'guild', '公会', $_SCENE_TYPE_GUILD),
  ...COUNTRIES.map((country, i) =>
    battleScene(Scene.IDLE + i, country, BATTLE_NAMES[i], $_SCENE_TYPE_HOOK, `music_${country}`, ''),
  ),
  ...COUNTRIES.map((country, i) =>
    battleScene(
      Scene.BATTLE + i,
      country,
      BATTLE_NAMES[i],
      $_SCENE_TYPE_FUBEN,
      'music_battle|music_battle2',
      HIDDEN_IN_FIGHTS,
    ),
  ),
  battleScene(Scene.LAIR, 'lava', '宝藏巢穴', $_SCENE_TYPE_FUBEN, 'music_battle', HIDDEN_IN_FIGHTS),
  battleScene(Scene.ARENA, 'dusk', '竞技场', $_SCENE_TYPE_ARENA, 'music_arena', HIDDEN_IN_FIGHTS),
  {
    ...mapScene(Scene.ESCORT, 'field', '商路', $_SCENE_TYPE_OTHER2),
    $_viewHides: `${HIDDEN_IN_FIGHTS}|${HideConst.$_BATTLE}`,
  },
  {
    ...mapScene(Scene.GUARD, 'guild', '公会粮道', $_SCENE_TYPE_OTHER2),
    $_viewHides: `${HIDDEN_IN_FIGHTS}|${HideConst.$_BATTLE}`,
  },
]);

export const sceneTables: TableRows = { f_getScene: [pictures, scenes] };
