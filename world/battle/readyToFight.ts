import '../../src/core/services';
import '../../src/game';
import { CVOManager } from '../../src/core/config/CVOManager';
import { GameManager } from '../../src/core/GameManager';
import { LangManager_T } from '../../src/framework/LangManager_T';
import { LogManager_T } from '../../src/framework/LogManager_T';
import { Manager_T } from '../../src/framework/Manager_T';
import { Model_T } from '../../src/framework/Model_T';
import { ObjectPoolManager_T } from '../../src/framework/ObjectPoolManager_T';
import { dataFile } from '../tables';

/**
 * Loads the tables and creates the services that battles use. Call it before computing battles in a process without a
 * client, such as a benchmark.
 */
export function readyToFight(): void {
  if (GameManager.cvo) return;
  Manager_T.$_pool = new ObjectPoolManager_T();
  Manager_T.$_log = new LogManager_T();
  Manager_T.$_lang = new LangManager_T();
  Model_T.f_setup();
  GameManager.cvo = new CVOManager();
  GameManager.cvo.f_loadDataComplete(dataFile());
}
