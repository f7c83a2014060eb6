// Attributes such as attack and HP: their names, sets of attribute values (`AttrVO`), and the fighting power.

import { CMDUtil } from '../../core/net/CMDUtil';
import { register } from '../../core/registry';
import { AttrControl } from './AttrControl';
import { AttrVO } from './AttrVO';
import { AttrDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_attr: AttrControl;
  }
  interface KnownTables {
    f_getAttr: AttrDicCVO;
  }
}

CMDUtil.$_attrType = AttrVO;
register({ controls: { $_attr: AttrControl }, tables: { f_getAttr: AttrDicCVO } });
