import { PlatformManager } from '../platform/PlatformManager';
import { ConfigManager } from './ConfigManager';
import { CVOManager } from './config/CVOManager';
import { KeyManager } from './console/KeyManager';
import { GameManager, type ManagerMakers } from './GameManager';
import { LinkManage } from './links/LinkManage';
import { ModuleManager } from './links/ModuleManager';
import { ReqPathManager } from './net/ReqPathManager';
import { controls } from './registry/controls';
import { models } from './registry/models';
import { AnimationManager } from './resources/AnimationManager';
import { PathManager } from './resources/PathManager';
import { PreloadManager } from './resources/PreloadManager';
import { LocalStorageManager } from './save/LocalStorageManager';
import { SaveDataUtil } from './save/SaveDataUtil';

// The managers are created in this order. The configuration tables are loaded later, so constructors of controls must
// not read them.
const makers: ManagerMakers = {
  $_animation: () => new AnimationManager(),
  $_config: () => new ConfigManager(),
  $_path: () => new PathManager(),
  $_model: () => models,
  $_control: () => controls.start(),
  cvo: () => new CVOManager(),
  $_keys: () => (GameManager.$_config.f_release ? null : new KeyManager()),
  $_link: () => new LinkManage(),
  $_module: () => new ModuleManager(),
  $_platform: () => new PlatformManager(),
  $_reqPath: () => new ReqPathManager(),
  $_preload: () => new PreloadManager(),
  $_save: () => new SaveDataUtil(),
  $_localStorage: () => new LocalStorageManager(),
};

GameManager.makers = makers;
