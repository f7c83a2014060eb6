// Battle records: written line by line, shared with other players and played back.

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
