import { reports } from '../core/net/reports';
import { tables } from '../core/registry/tables';
import { PlatformDicCVO } from './PlatformDicCVO';
import { ReportManager } from './ReportManager';
import './share';

tables.bring('f_getPlatform', () => new PlatformDicCVO());
reports.send = ReportManager.f_doReport;
