// Battle records. A record has one line for each event of a battle, so that the client can replay the battle. Records
// of fights between players are uploaded, so that others can watch them.

import { type Instances, register } from '../../core/registry';
import { BattleRecordModel } from './BattleRecordModel';
import * as messages from './messages';
import { RecordControl } from './RecordControl';

const classes = {
  controls: { $_record: RecordControl },
  models: { f_getRecord: BattleRecordModel },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
}

register({ ...classes, messages });
