// Battle records. A record has one line for each event of a battle, so that the client can replay the battle. Records
// of fights between players are uploaded, so that others can watch them.

import { register } from '../../core/registry';
import { BattleRecordModel } from './BattleRecordModel';
import * as messages from './messages';
import { RecordControl } from './RecordControl';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_record: RecordControl;
  }
  interface KnownModels {
    f_getRecord: BattleRecordModel;
  }
}

register({ controls: { $_record: RecordControl }, models: { f_getRecord: BattleRecordModel }, messages });
