import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Container, EventType } from '../engine';
import { frames, setUpBasics } from '../framework/fixture';
import { Manager_T } from '../framework/Manager_T';
import { Model_T } from '../framework/Model_T';
import { GameControl } from './GameControl';
import { GameManager } from './GameManager';
import { GameModel } from './GameModel';
import { controls } from './registry/controls';
import { mockFeatures } from './registry/fixture';
import { models } from './registry/models';
import { PathManager } from './resources/PathManager';
import { SoundControl } from './SoundControl';
import { AlertPanel } from './ui/AlertPanel';

beforeEach(() => {
  setUpBasics();
  vi.restoreAllMocks();
  controls.clear();
  models.clear();
  Manager_T.$_lang = { f_getContent: (key: string) => key } as typeof Manager_T.$_lang;
});

describe('a kick by the server', () => {
  it.each([
    [1, 150],
    [6, 155],
    [7, 156],
    [0, 156],
    [-1, 156],
  ])('shows the text for reason %i with a button that restarts the game', (reason, text) => {
    const restart = vi.fn();
    const kick = vi.fn((_restart: () => void) => false);
    const show = vi.spyOn(AlertPanel, 'f_show').mockReturnValue({} as AlertPanel);
    Manager_T.$_socket = { $_needReconnect: true } as typeof Manager_T.$_socket;
    GameManager.$_platform = { f_kick: kick } as unknown as typeof GameManager.$_platform;
    mockFeatures({ $_login: { f_restartGame: restart } });

    Manager_T.$_view = { f_hide() {} } as unknown as typeof Manager_T.$_view;
    Manager_T.$_layer = { f_addUI() {} } as unknown as typeof Manager_T.$_layer;
    const f_removeSkipDraw = vi.fn();
    models.register('f_getBattle', () => ({ f_removeSkipDraw }) as never);

    const control = new GameControl();
    control.f_onSystemKickCMD(reason);
    expect(f_removeSkipDraw).toHaveBeenCalledOnce();
    expect(Manager_T.$_socket.$_needReconnect).toBe(false);
    const [message, target, confirm] = show.mock.calls[0];
    expect(message).toBe(`commonIV${text}`);
    confirm?.call(target, false, []);
    expect(restart).toHaveBeenCalledOnce();

    // If the channel handles the kick, the game does not restart until the channel calls back.
    kick.mockReturnValue(true);
    control.f_restartGame();
    expect(restart).toHaveBeenCalledOnce();
    kick.mock.lastCall?.[0]();
    expect(restart).toHaveBeenCalledTimes(2);
  });
});

it('releases unused resources every second, except during a battle', () => {
  const f_checkGc = vi.fn();
  const battle = { f_isBattle: false };
  Manager_T.$_loader = { f_checkGc } as unknown as typeof Manager_T.$_loader;
  models.register('f_getBattle', () => battle as never);
  const control = new GameControl();
  control.f_addGcTime();
  control.f_addGcTime();
  frames(25, 100);
  expect(f_checkGc).toHaveBeenCalledTimes(2);
  battle.f_isBattle = true;
  frames(20, 100);
  expect(f_checkGc).toHaveBeenCalledTimes(2);
});

it('repeats the music of the scene until the player logs out', () => {
  const sounds = { f_backPath: { $_key: 'sound/city.mp3' }, f_playBackSound: vi.fn(), f_stopBackSound: vi.fn() };
  const battle = { f_onPause: vi.fn(), f_onResume: vi.fn() };
  const spacings: Record<string, object> = { 'sound/city.mp3': { $_spacing: 500 } };
  Manager_T.$_sound = sounds as unknown as typeof Manager_T.$_sound;
  Model_T.$_cvo = { f_isLoaded: true } as typeof Model_T.$_cvo;
  GameManager.$_path = new PathManager(($_key) => ({ $_key })) as unknown as PathManager;
  GameManager.cvo = { f_getVoiceSetting: () => ({ f_getInfo: (key: string) => spacings[key] }) } as never;
  models.register('f_getScene', () => ({ cvo: { f_music: 'city' } }) as never);
  controls.register('$_battle', () => battle as never);
  controls.register('$_sound', () => new SoundControl());

  const control = controls.$_sound;
  control.f_playMapBackSound();
  expect(sounds.f_playBackSound.mock.lastCall?.[0]).toEqual({ $_key: 'sound/city.mp3' });
  control.f_onBgSoundComplete();
  frames(4, 100);
  expect(sounds.f_playBackSound).toHaveBeenCalledTimes(1);
  frames(1, 100);
  expect(sounds.f_playBackSound).toHaveBeenCalledTimes(2);

  GameManager.f_onResume();
  expect(battle.f_onResume).not.toHaveBeenCalled();
  GameManager.f_onPause();
  GameManager.f_onResume();
  GameManager.f_onResume();
  expect([battle.f_onPause, battle.f_onResume].map((f) => f.mock.calls.length)).toEqual([1, 1]);
  expect(sounds.f_playBackSound).toHaveBeenCalledTimes(3);

  // The login screen has no music, although the model still contains the last scene.
  models.register('f_getLogin', () => ({ $_isLogin: false }) as never);
  GameManager.f_onPause();
  GameManager.f_onResume();
  expect(sounds.f_playBackSound).toHaveBeenCalledTimes(3);
});

/** Returns the container of all layers, which receives every touch. */
function setUpLayers(): Container {
  const root = new Container();
  const $_mapLayer = root.addChild(new Container());
  Manager_T.$_layer = { $_mapLayer } as unknown as typeof Manager_T.$_layer;
  Manager_T.$_view = { f_anyViewID: undefined } as unknown as typeof Manager_T.$_view;
  return root;
}

it('tells whether the player has touched the screen within the given time', () => {
  const root = setUpLayers();
  const model = new GameModel();
  frames(50, 100);
  expect(model.f_isClickInSeconds(3)).toBe(false);
  root.emit(EventType.TOUCH_BEGIN);
  frames(30, 100);
  expect(model.f_isClickInMilliSeconds(3000)).toBe(true);
  frames(1);
  expect(model.f_isClickInMilliSeconds(3000)).toBe(false);
});

it('creates the home screen once and keeps it until it is disposed', () => {
  setUpLayers();
  const home = {
    f_loginSucc: vi.fn(),
    f_dispose: vi.fn(),
    f_showBattle: vi.fn(),
    f_switchVisible: vi.fn(),
    f_bottom: null,
    f_battle: null,
  };
  const red = { $_checkRed: { f_dispose: vi.fn() }, f_isRed: vi.fn(), f_setRed: vi.fn() };
  models.register('red', () => red as never);
  GameModel.makeHome = vi.fn(() => home as never);

  const enter = vi.fn();
  mockFeatures({ f_enter: enter });
  const model = new GameModel();
  model.f_showHomeView();
  model.f_showHomeView();
  expect(GameModel.makeHome).toHaveBeenCalledOnce();
  expect(enter.mock.calls).toEqual([[true], [false]]);
  model.f_disposeHomeView();
  expect([model.$_home, red.$_checkRed]).toEqual([null, null]);
});
