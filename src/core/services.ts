/*
 * Registers, simply by being imported, how the framework builds its services and how it reaches
 * two parts of the game: the model of the configuration data and the paths of sounds. Nothing is
 * created at import, since each entry is a function that runs later. `Main` imports this module
 * before it calls `Model_T.f_setup` and `Manager_T.f_setup`, so the makers are in place by then.
 */
import { stage } from '../engine';
import { EventManager_T } from '../framework/EventManager_T';
import { LangManager_T } from '../framework/LangManager_T';
import { LogManager_T } from '../framework/LogManager_T';
import { Manager_T, type ServiceMakers } from '../framework/Manager_T';
import { Model_T } from '../framework/Model_T';
import { ObjectPoolManager_T } from '../framework/ObjectPoolManager_T';
import { RenderManager_T } from '../framework/RenderManager_T';
import { CameraManager_T } from '../framework/res/CameraManager_T';
import { LoaderManager_T } from '../framework/res/LoaderManager_T';
import { SoundManager_T } from '../framework/res/SoundManager_T';
import { TipManager_T } from '../framework/res/TipManager_T';
import { StageManager_T } from '../framework/StageManager_T';
import { LayerManager_T } from '../framework/ui/LayerManager_T';
import { ComponentManager_T } from '../framework/ui/layered/ComponentManager_T';
import { UIReadManager_T } from '../framework/ui/layered/UIReadManager_T';
import { ViewManager_T } from '../framework/ui/ViewManager_T';
import { CVOModel_T } from './config/CVOModel_T';
import { GameManager } from './GameManager';
import { SocketManager_T } from './net/SocketManager_T';

// The services are created in this order, because some constructors use earlier services.
const makers: ServiceMakers = {
  $_stage: () => new StageManager_T(stage),
  $_pool: () => new ObjectPoolManager_T(),
  $_render: () => new RenderManager_T(),
  // `Main` passes a name map only if `Config.useMd5Res` is set, after it has loaded "map.json".
  // Otherwise `nameMap` is undefined.
  $_loader: ({ resourceBase, versioned, nameMap }) => new LoaderManager_T(resourceBase, versioned, nameMap),
  // `Main` passes the content of its `GameContainer` as the root, not the stage.
  $_layer: ({ root }) => new LayerManager_T(root),
  $_log: () => new LogManager_T(),
  $_component: () => new ComponentManager_T(),
  $_lang: () => new LangManager_T(),
  $_uiRead: () => new UIReadManager_T(),
  $_camera: () => new CameraManager_T(),
  $_socket: () => new SocketManager_T(),
  $_view: () => new ViewManager_T(),
  $_sound: () => new SoundManager_T(),
  $_tip: () => new TipManager_T(),
  $_event: () => new EventManager_T(),
};

Manager_T.makers = makers;
Model_T.makeCvo = () => new CVOModel_T();
// Looks up `$_path` at each call, because `GameManager.f_setup` has not run yet at import.
Model_T.soundPath = (name) => GameManager.$_path.f_getSoundPath(name);
