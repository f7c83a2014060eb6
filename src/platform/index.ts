// The channels: publishers and app stores that provide login and payment. `PlatformManager` gives access to the channel
// of this build. `ReportManager` reports to the operator how far players get.

import { reports } from '../core/net/reports';
import { type Instances, register } from '../core/registry';
import { PlatformDicCVO } from './PlatformDicCVO';
import { ReportManager } from './ReportManager';
import './share';

const classes = {
  tables: { f_getPlatform: PlatformDicCVO },
};
declare module '../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register(classes);
reports.send = ReportManager.f_doReport;
