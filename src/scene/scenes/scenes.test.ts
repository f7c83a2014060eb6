/*
 * Checks how the scenes behind the user interface scroll, draw their pictures, replace each other
 * and give way to battles. A new game starts before each test and is kept in the shared `game`, on
 * which the helpers depend. Tests act through the map control, the models or simulated touches on
 * the stage, let time pass with `game.run`, and then read the scene model, the display tree or the
 * recorded calls. Windows, map loading and drift need that time, so an expectation placed before
 * the run sees the old state. Where a real battle or download would get in the way, spies and
 * small fake models take its place.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Scene } from '../../../world/content/ids';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { State } from '../../battle/flow/State';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Container, type DisplayObject, stage } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { PlayFlag, type SoundObject } from '../../framework/res/SoundObject';
import { type Game, isOpen, play } from '../../testing/play';
import { MapImage } from './MapImage';
import { SceneEvent } from './SceneConst';
import { SceneImageList } from './SceneImageList';
import { SceneResCVO } from './tables';

let game: Game;
/**
 * These helpers are functions, not constants, because the game is created again for every test and
 * some tests register other models. A value read once here would belong to no running game.
 */
const scene = () => models.f_getScene();
const battle = () => models.f_getBattle();
const table = () => GameManager.cvo.f_getScene();
/**
 * Lists the object itself first, then its children depth-first in display order. Objects that are
 * not containers end the recursion.
 */
const withDescendants = (o: DisplayObject): DisplayObject[] => [
  o,
  ...(o instanceof Container ? o.$children.flatMap(withDescendants) : []),
];

beforeEach(async () => {
  game = await play({ level: 80, openDay: 30 });
});

// Compares two counts taken in the same state, one before and one after a hundred changes of
// scene. Anything that a change leaves behind makes the second count larger.
it('entering and leaving scenes a hundred times leaks no objects, timers or listeners', () => {
  const { $_pool, $_render } = Manager_T;
  // Collects the sounds of all lists into one array, so that music that is still playing can be
  // counted. More music after the walk would mean that a scene did not stop its track.
  const sounds = () =>
    [...(Manager_T.$_sound as unknown as { $_sounds: Map<string, SoundObject[]> }).$_sounds.values()].flat();
  const routes = [
    () => controls.map.f_showMain(),
    () => controls.map.f_showYewai(),
    () => controls.map.f_showGuild(),
    () => controls.map.f_showMain(true),
    () => controls.map.f_enterMap(Scene.BATTLE),
  ];
  // Goes to the field first, so that both counts describe the same scene, and waits two seconds so
  // that short animations and loading do not distort them.
  const countObjects = () => {
    controls.map.f_showYewai();
    game.run(2000);
    return {
      objects: withDescendants(Manager_T.$_layer.$_mapLayer).length,
      // Timers with a limited number of repeats end by themselves.
      timers: $_render.$_callBacks.filter(({ $_repeat }) => !$_repeat).length,
      listeners: Manager_T.$_event.$_eventDisplayList.size,
      subscribers: EventFunManager.typeKeys.size,
      following: [...stage.listeners(false).values()].flat().length,
      // Objects in the pools. A pool that contains 200 objects accepts no more, so the sizes of large pools vary even
      // without a leak. Therefore every size over 150 counts as 150. The number of loaders depends on the loading
      // times, so they are not counted.
      idle: [...$_pool.$_objects]
        .filter(([type]) => !/Loader_T$|^Animation/.test(type.name))
        .reduce((sum, [, { size }]) => sum + Math.min(size, 150), 0),
      music: sounds().filter((sound) => sound.$_type === 'music' && sound.f_playFlag === PlayFlag.$_PLAYYING).length,
    };
  };
  // The route numbers start with 0, 2, 4, 1, 4, 1: the step of 7 visits all five routes in turn,
  // and `i >> 2` shifts the order after every fourth step. Time passes only at every third step,
  // for 0 to 132 ms, so many scenes are replaced before they have finished loading.
  const wander = (steps: number) => {
    for (let i = 0; i < steps; i++) {
      routes[(i * 7 + (i >> 2)) % routes.length]();
      if (i % 3 === 0) game.run(33 * (i % 5));
    }
  };
  // Fills the pools with as many objects as are needed at the same time.
  wander(50);
  // This count must come after the first walk. Otherwise objects that are created once and then
  // reused from the pools would look like a leak.
  const before = countObjects();
  wander(100);
  expect(countObjects()).toEqual(before);
  expect([scene().f_sceneId, controls.map.f_mapScene.f_isShow]).toEqual([Scene.FIELD, true]);
});

describe('the map', () => {
  const images = () => controls.map.f_mapScene.f_mapScene.$_images;
  // Moves a finger by the given distance in small steps with time between them. It then rests for
  // 300 ms before it is lifted, so the tests can expect the exact distance: a drag by -200 moves
  // the map from 360 to 560.
  const drag = (x: number, y: number, steps = 6) => {
    stage.input.begin(0, 600, 960);
    for (let i = 1; i <= steps; i++) {
      stage.input.move(0, 600 + (x * i) / steps, 960 + (y * i) / steps);
      game.run(33);
    }
    game.run(300);
    stage.input.end(0, 600 + x, 960 + y);
    game.run(1000);
  };
  // A layer's x within the map is the scroll position times one minus its ratio. For the sky, 504
  // = 560 × 0.9, so it moves a tenth as far as the map; for the mountains, 392 = 560 × 0.7.
  it('scrolls as far as its edges, and distant layers scroll less', () => {
    const layerX = () => images().f_mapImages.map((image) => Math.round(image.x));
    drag(-200, 0);
    expect([images().x, layerX()[3]]).toEqual([560, 0]);
    // Positions of the sky, clouds, mountains and ground on the map, which is scrolled by 560 pixels. A layer at 560
    // has not moved on the screen. A layer at 0 has moved as far as the map.
    expect(layerX()).toEqual([504, 560, 392, 0]);
    // 560 + 900 would be 1460, but the map stops at its right edge, 819. The next drag would lead
    // to 819 - 1500, which is limited to 0.
    drag(-900, 0);
    expect(images().x).toBe(1540 - 721);
    drag(1500, 0);
    expect(images().x).toBe(0);
  });
  it('is aligned with the lower edge of the screen', () => {
    const group = () =>
      withDescendants(Manager_T.$_layer.$_mapLayer).find((o) => o.name === 'mapFarGroup') as never as {
        scrollV: number;
      };
    expect(group().scrollV).toBe(0);
    // The screen is 130 pixels lower than 1280, so the group scrolls by 130: the upper part is cut
    // off and the ground stays visible.
    stage.screenResized(720, 1150);
    expect(group().scrollV).toBe(130);
    // The stage is imported and not created by this test, so its height is set back for whatever
    // runs next.
    stage.screenResized(720, 1280);
  });
  // The same drag moves the map to 560 in the first test. Here it stays at 360, where the city
  // starts.
  it('does not scroll if `$_isCanMove` is false, as for the background of a screen', () => {
    const row = table().f_getCVO(Scene.CITY);
    if (row) row.$_isCanMove = false;
    controls.map.f_showMain(true);
    drag(-200, 0);
    expect(images().x).toBe(360);
  });
  // Layers that were added again on top would cover the checkpoints. Therefore the layers must
  // come first among the children, in their order, followed by exactly one more object.
  it('still shows the checkpoints above its layers after it was hidden', () => {
    controls.map.f_enterMap(Scene.IDLE);
    const map = controls.map.f_mapScene.f_mapScene;
    map.f_hide();
    map.f_show();
    const layers = images().f_mapImages.map((image) => image.f_layers[0]);
    const shown = layers[0].parent?.$children ?? [];
    expect(shown.slice(0, layers.length)).toEqual(layers);
    expect(shown.length).toBe(layers.length + 1);
  });
  it('keeps the current scene if the requested one does not exist', () => {
    // The unknown id produces an error message, which the test has to allow before it causes it.
    game.allow(/错误的scene_id:99/);
    controls.map.f_enterMap(99);
    expect([scene().f_sceneId, scene().f_isShowMain]).toEqual([Scene.CITY, true]);
  });
});

describe('a map layer', () => {
  const row = new SceneResCVO();
  let layer: MapImage;
  // The tests change this one row, so all its fields are set again before each of them. The spy
  // returns it for any id, which is why the ids passed to `f_setResId` do not matter.
  beforeEach(() => {
    Object.assign(row, { id: 9999, $_source: 'city_clouds.png', $_width: 1000, $_height: 400, $_moveRatio: FULL_RATE });
    Object.assign(row, { $_loopSpeed: 0, $_yOffset: 30, $_yRelative: 0, $_effes: [''] });
    vi.spyOn(table(), 'f_getRes').mockReturnValue(row);
    layer = Manager_T.$_pool.f_create(MapImage);
  });
  // The expected x is 100 × (1 - ratio / FULL_RATE). Half the ratio gives 50, so the layer moves
  // half as far on the screen; twice the ratio gives -100. With a drift, a ratio of 0 gives 100,
  // which keeps the layer in place on the screen.
  it.each([
    [FULL_RATE, 0, 0],
    [FULL_RATE / 2, 0, 50],
    [0, 30, 100],
    // Without a speed, a ratio of 0 means that the layer moves with the map.
    [0, 0, 0],
    [2 * FULL_RATE, 0, -100],
  ])(
    'with the ratio %i and the speed %i moves by %i within the map when the map is scrolled by 100',
    ($_moveRatio, $_loopSpeed, x) => {
      Object.assign(row, { $_moveRatio, $_loopSpeed });
      layer.f_setResId(1, 0);
      layer.f_updateParentX(100);
      expect(layer.x).toBeCloseTo(x);
    },
  );
  it.each([50, -50])('drifts with its effects at %i pixels per second and repeats without a gap', ($_loopSpeed) => {
    Object.assign(row, { $_loopSpeed, $_effes: ['loading,10,20,2'] });
    layer.f_setResId(1, 0);
    const layerX = () => layer.$_mapLayer.$children.map(({ x }) => Math.round(x));
    // Four seconds at 50 pixels per second are 200 pixels. With a positive speed the picture is
    // near -200 and its copy at 800; with a negative speed they are near 200 and -800. The copy
    // thus follows on the side that the drift uncovers.
    game.run(4000);
    const [image, copy] = layerX();
    expect(Math.abs(image + Math.sign($_loopSpeed) * 200)).toBeLessThan(4);
    expect(copy - image).toBe(Math.sign($_loopSpeed) * 1000);
    // The row has one effect, but the picture and its copy each need their own, or the effect
    // would vanish when the copy comes into view.
    expect(layer.$_effects.length).toBe(2);
    layer.f_moveStop();
    // A new picture starts at 0 again, and while the drift is stopped it stays there although time
    // passes.
    layer.f_setResId(2, 0);
    game.run(1000);
    expect(layerX()[0]).toBeCloseTo(0);
    layer.f_moveStart();
    // Twenty seconds at 50 pixels per second are 1000 pixels, exactly one picture width, so the
    // drift is back near its start.
    game.run(20_000);
    expect(Math.abs(layer.f_loopx)).toBeLessThan(5);
  });
  // The offset is 30 and the height 400. On a screen of 1200, type 1 gives 1200 - 30 = 1170 and
  // type 2 gives 1200 - 400 + 30 = 830. The unknown type 3 is treated like 0.
  it('is aligned with the upper or the lower edge of the screen', () => {
    const at = ($_yRelative: number) => Object.assign(row, { $_yRelative }).f_getPosY(1200);
    expect([0, 1, 2, 3].map(at)).toEqual([30, 1170, 830, 30]);
  });
});

it('the pictures of the battle ground repeat around the camera', () => {
  const parent = stage.addChild(new Container());
  const list = Manager_T.$_pool.f_create(SceneImageList);
  const [ground, front] = [
    table().f_getCVO(Scene.BATTLE)?.$_midResArr[0],
    table().f_getCVO(Scene.BATTLE)?.$_forntResArr[0],
  ];
  // The ground occurs twice on purpose: equal ids must still give separate layers in the given
  // order.
  const ids = [ground, front, ground].map(Number);
  list.f_init(800, parent, ids);
  list.f_show();
  const copies = () => (parent.$children[0] as Container).$children.map(({ x }) => x);
  // Pictures are 1440 wide. Position 3000 lies in the copy that starts at 2880, and one neighbour
  // is kept on either side.
  list.x = 3000;
  expect(copies()).toEqual([1440, 2880, 4320]);
  // Position -10 lies in the copy that starts at -1440. Rounding towards zero instead of down
  // would choose the copy at 0 and leave a gap on the left.
  list.x = -10;
  expect(copies()).toEqual([-2880, -1440, 0]);
  const order = [...parent.$children];
  list.f_hide();
  expect(parent.$children.length).toBe(0);
  list.f_show();
  expect(parent.$children).toEqual(order);
  list.f_pool();
});

describe('returning to a scene', () => {
  let opened: string[];
  let waiting: string[];
  beforeEach(() => {
    opened = [];
    waiting = [];
    // Builds a fake `f_popUp`, which returns true and records the name if that window is waiting.
    // A name stays in `waiting` after it has opened, so a second attempt would show up in
    // `opened`.
    const offer = (name: string) => () => {
      if (!waiting.includes(name)) return false;
      opened.push(name);
      return true;
    };
    models.register('f_getTriShop', () => ({ f_popUp: offer('offer') }) as never);
    models.register('f_getFund', () => ({ f_popUp: offer('fund'), f_isShowIcon: () => false }) as never);
    models.register(
      'f_getGongnengYugao',
      () => ({ f_popUp: (isInCity: boolean) => isInCity && offer('function')(), f_isCanGuide: () => true }) as never,
    );
  });
  // Three returns in quick succession count as one. The offer opens before the fund although
  // `waiting` names the fund first, so the scene model decides the order.
  it('opens only one window each time', () => {
    waiting = ['fund', 'offer'];
    for (let i = 0; i < 3; i++) scene().f_backToSceneDisevent();
    game.run(400);
    expect(opened).toEqual(['offer']);
    waiting = ['fund'];
    scene().f_backToSceneDisevent();
    game.run(400);
    expect(opened).toEqual(['offer', 'fund']);
  });
  it('opens no window before the loading screen has closed', () => {
    waiting = ['fund'];
    GameManager.$_preload.f_loadViewLoad([() => {}, () => {}, null, [], [], false]);
    scene().f_backToSceneDisevent();
    game.run(400);
    expect(opened).toEqual([]);
    GameManager.$_preload.f_delayHideLoadView(0);
    game.run(400);
    expect(opened).toEqual(['fund']);
  });
  // `opened` is not cleared between the steps, so each empty list also covers the steps before it.
  // The fake function window opens only in the city, which is why it is the one waiting in the
  // field.
  it('opens no window during a battle, in the guild scene or above another screen', () => {
    waiting = ['function'];
    controls.map.f_showYewai();
    game.run(400);
    expect(opened).toEqual([]);
    waiting = ['function', 'fund'];
    controls.map.f_showGuild();
    game.run(400);
    game.open(ViewId.CONFIG);
    controls.map.f_showMain();
    game.run(400);
    expect(opened).toEqual([]);
    game.close(ViewId.CONFIG);
    // Closing the screen is itself a return to the scene. The battle begins before any time
    // passes, so the window would become due during the battle.
    battle().f_isBattle = true;
    game.run(400);
    expect([opened, scene().f_isSceneVisible]).toEqual([[], false]);
    battle().f_isBattle = false;
    waiting = ['function'];
    game.open(ViewId.ARENA_TASK);
    scene().f_backToSceneDisevent();
    game.run(400);
    expect(opened).toEqual([]);
    game.close(ViewId.ARENA_TASK);
    game.run(400);
    expect(opened).toEqual(['function']);
  });
  it('shows the scene in which the player was before the battle', () => {
    const back = (view: number) => {
      Manager_T.$_view.f_setSceneViewID(view);
      scene().f_backLastScene();
      return scene().f_sceneId;
    };
    // The view id 0 stands for no remembered scene and leads to the city.
    expect([ViewId.FIELD_SCENE, ViewId.GUILD_SCENE, 0].map(back)).toEqual([Scene.FIELD, Scene.GUILD, Scene.CITY]);
    // The idle map is replaced by a spy, so only the call is checked and no idle battle starts.
    const hook = vi.spyOn(controls.map, 'f_showOnHook').mockReturnValue();
    back(ViewId.IDLE_SCENE);
    expect(hook).toHaveBeenCalledExactlyOnceWith(true);
  });
  // Entering the field a second time raises nothing, and neither does opening a screen.
  it('raises one event for a new scene and one for a closed screen', () => {
    const raisedEvents: string[] = [];
    const listen = (event: string) => EventFunManager.f_addFun(scene(), event, () => raisedEvents.push(event), scene());
    listen(SceneEvent.$_UPD_SCENE_ID);
    listen(SceneEvent.$_BACT_TO_SCENE);
    controls.map.f_showYewai();
    controls.map.f_showYewai();
    game.open(ViewId.CONFIG);
    game.close(ViewId.CONFIG);
    expect(raisedEvents).toEqual([SceneEvent.$_UPD_SCENE_ID, SceneEvent.$_BACT_TO_SCENE]);
  });
});

describe('entering a battle', () => {
  // Registers a plan for the normal battle type and starts it at once. Inside this function,
  // `scene` is the id of the map and hides the helper of the same name.
  const fight = (scene: number) => modes.register(SceneType.$_NORMAL, { plan: () => ({ scene, enemies: [] }) })(null);
  beforeEach(() => {
    // The battle itself does not run. Its entry is reduced to the step that lets the map change,
    // so the tests see only the scene and the screens.
    vi.spyOn(controls.$_battle, 'f_startBatle').mockReturnValue();
    vi.spyOn(controls.$_battle, 'f_doEnterBattle').mockImplementation(() => controls.map.f_canEnterBattle());
  });
  it('closes all screens and opens them again after the fight', () => {
    game.open(ViewId.CONFIG);
    fight(Scene.BATTLE + 2);
    game.run(3000);
    expect([scene().f_sceneId, Manager_T.$_view.f_anyViewID]).toEqual([Scene.BATTLE + 2, undefined]);
    // The idle battle must not change which screens open again.
    controls.map.f_enterBattleMap(Scene.IDLE, false);
    game.run(3000);
    expect(Manager_T.$_view.f_backToExtViews(1, ViewId.CONFIG)).toBe(true);
    game.close();
  });
  // `$_needToEnterMapId` holds the id of the battle map while it loads. It is 0 again once the map
  // has been entered.
  it('happens when the map has loaded, even if the player has gone to another scene in the meantime', () => {
    fight(Scene.BATTLE);
    controls.map.f_showYewai();
    game.run(3000);
    expect([scene().f_sceneId, battle().$_needToEnterMapId]).toEqual([Scene.BATTLE, 0]);
  });
  // The check comes before loading: there is one message and no preload. If the last scene was the
  // idle map, the player arrives in the city instead.
  it('leads back to the last scene if there is no connection', () => {
    controls.map.f_showYewai();
    const preload = vi.spyOn(GameManager.$_preload, 'f_preloadBattle');
    game.world.isOpen = false;
    game.world.drop();
    game.run(100);
    fight(Scene.ARENA);
    expect(scene().f_sceneId).toBe(Scene.FIELD);
    expect(game.toasts()).toEqual([expect.stringContaining('网络')]);
    expect(preload.mock.calls).toEqual([]);
    Manager_T.$_view.f_setSceneViewID(ViewId.IDLE_SCENE);
    fight(Scene.ARENA);
    expect(scene().f_sceneId).toBe(Scene.CITY);
  });
  it('restarts the idle battle if the map cannot be loaded', () => {
    const row = GameManager.cvo.f_getCheckPoint().f_getCVO(models.$_role?.$_curBattleCheckPoint ?? 0);
    const plan = vi.spyOn(battle(), 'f_setCheckPointData').mockReturnValue();
    const hold = vi.spyOn(controls.$_battle, 'f_setCanFight');
    // The preload does nothing, so loading never ends and the test can look at the waiting state.
    // It then reports the failure itself.
    vi.spyOn(GameManager.$_preload, 'f_preloadBattle').mockReturnValue();
    controls.map.f_enterMap(Scene.IDLE);
    fight(Scene.BATTLE);
    expect(hold.mock.lastCall).toEqual([false]);
    expect(controls.$_battle.$_isPrelad).toBe(true);
    expect(battle().$_needToEnterMapId).toBe(Scene.BATTLE);
    controls.map.f_preloadEnterBattleFail();
    expect(controls.$_battle.$_isPrelad).toBe(false);
    expect(battle().$_needToEnterMapId).toBe(0);
    expect(scene().f_sceneId).toBe(Scene.IDLE);
    // Entering the idle map does not call the spy. The single call comes from the failure, with
    // the row of the current checkpoint.
    expect(plan.mock.calls).toEqual([[row, true]]);
  });
});

it('shows the city after the login and no scene after the logout', () => {
  expect(scene().f_isShowMain).toBe(true);
  expect(Manager_T.$_view.f_getSceneViewID()).toBe(ViewId.CITY_SCENE);
  // The idle battle is the current battle type even while the city is shown.
  expect(battle().f_battleType).toBe(State.$_AUTO_HOOK);
  controls.map.f_showYewai();
  controls.$_login.f_doLoginOut(false, false);
  game.run();
  expect([controls.map.f_mapScene.f_isShow, isOpen(ViewId.LOGIN)]).toEqual([false, true]);
  game.enter();
  expect([controls.map.f_mapScene.f_isShow, scene().f_isShowMain]).toEqual([true, true]);
});

it('fireworks welcome a new guild member until he leaves the scene', () => {
  const guild = { id: 1, $_joinSucc: true, $_dailySign: 1 };
  models.register('f_getGuild', () => guild as never);
  // The two numbers 16 are unrelated: here it is a layer of the user interface, below it is the
  // number of rockets.
  const rockets = () => Manager_T.$_layer.f_getUI(16).numChildren;
  controls.map.f_showGuild();
  expect([rockets(), guild.$_joinSucc]).toEqual([16, false]);
  game.run();
  controls.map.f_showMain();
  expect(rockets()).toBe(0);
  // Showing the guild has cleared `$_joinSucc`, so a second visit has no fireworks.
  controls.map.f_showGuild();
  expect(rockets()).toBe(0);
});
