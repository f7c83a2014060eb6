/*
 * Supplies the functions that build the framework's services. The table has one function for each
 * service name, so filling the table constructs nothing by itself. The last two statements hand
 * the table to `Manager_T` and a separate maker to `Model_T`. The module exports nothing: it takes
 * effect by being imported, and that has to happen before anything asks for a service.
 */
import { CVOModel_T } from '../core/config/CVOModel_T';
import { SocketManager_T } from '../core/net/SocketManager_T';
import { stage } from '../engine';
import { EventManager_T } from './EventManager_T';
import { LangManager_T } from './LangManager_T';
import { LogManager_T } from './LogManager_T';
import { Manager_T, type ServiceMakers } from './Manager_T';
import { Model_T } from './Model_T';
import { ObjectPoolManager_T } from './ObjectPoolManager_T';
import { RenderManager_T } from './RenderManager_T';
import { CameraManager_T } from './res/CameraManager_T';
import { LoaderManager_T } from './res/LoaderManager_T';
import { SoundManager_T } from './res/SoundManager_T';
import { TipManager_T } from './res/TipManager_T';
import { StageManager_T } from './StageManager_T';
import { LayerManager_T } from './ui/LayerManager_T';
import { ComponentManager_T } from './ui/layered/ComponentManager_T';
import { UIReadManager_T } from './ui/layered/UIReadManager_T';
import { ViewManager_T } from './ui/ViewManager_T';

// Each finds those before it in the registry: scheduler entries are pooled, the loader registers its pump, the view
// manager builds its dimming.
const makers: ServiceMakers = {
  $_stage: () => new StageManager_T(stage),
  $_pool: () => new ObjectPoolManager_T(),
  $_render: () => new RenderManager_T(),
  // This maker and that of `$_layer` are the two that read start values from their argument; the
  // loader takes three, the layer manager only the root container.
  $_loader: (a) => new LoaderManager_T(a.resourceBase, a.versioned, a.nameMap),
  $_layer: (a) => new LayerManager_T(a.root),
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
// Goes through its own hook because the object belongs to `Model_T`, not to the service table.
Model_T.makeCvo = () => new CVOModel_T();
