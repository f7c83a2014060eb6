import { AnimationDicCVO } from '../../framework/anim/AnimationDicCVO';
import { VoiceSettingDicCVO } from '../../framework/res/VoiceSettingDicCVO';
import { ErrorCodeDicCVO } from '../net/ErrorCode';
import { tables } from '../registry/tables';
import { DropDictCVO } from './DropDictCVO';
import { ExpDicCVO } from './ExpDicCVO';
import { GlobalDicCVO } from './GameConst';
import { OpenDicCVO } from './OpenCVO';
import { ViewLinkDicCVO } from './ViewLinkCVO';

// The tables of the client core and of the framework.
tables.bring('f_getAnimation', () => new AnimationDicCVO());
tables.bring('f_getDrop', () => new DropDictCVO());
tables.bring('f_getErrorCode', () => new ErrorCodeDicCVO());
tables.bring('f_getExp', () => new ExpDicCVO());
tables.bring('f_getGlobal', () => new GlobalDicCVO());
tables.bring('f_getOpen', () => new OpenDicCVO());
tables.bring('f_getViewLink', () => new ViewLinkDicCVO());
tables.bring('f_getVoiceSetting', () => new VoiceSettingDicCVO());
