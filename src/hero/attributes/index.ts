// Attributes such as attack and HP: their names, sets of attribute values (`AttrVO`), and the fighting power.

import { CMDUtil } from '../../core/net/CMDUtil';
import { type Instances, register } from '../../core/registry';
import { AttrControl } from './AttrControl';
import { AttrVO } from './AttrVO';
import { AttrDicCVO } from './tables';

const classes = {
  controls: { $_attr: AttrControl },
  tables: { f_getAttr: AttrDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

CMDUtil.$_attrType = AttrVO;
register(classes);
