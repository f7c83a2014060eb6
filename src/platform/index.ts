// The channels: publishers and app stores that provide login and payment. `PlatformManager` gives access to the channel
// of this build. `ReportManager` reports to the operator how far players get.

import { reports } from '../core/net/reports';
import { register } from '../core/registry';
import { PlatformDicCVO } from './PlatformDicCVO';
import { ReportManager } from './ReportManager';
import './share';

declare module '../core/registry/known' {
  interface KnownTables {
    f_getPlatform: PlatformDicCVO;
  }
}

register({ tables: { f_getPlatform: PlatformDicCVO } });
reports.send = ReportManager.f_doReport;
