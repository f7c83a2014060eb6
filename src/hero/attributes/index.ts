// Attributes: names and texts, sets of values (`AttrVO`), and the fighting power.

import { CMDUtil } from '../../core/net/CMDUtil';
import { bring } from '../../core/registry';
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
bring({ controls: { $_attr: AttrControl }, tables: { f_getAttr: AttrDicCVO } });
