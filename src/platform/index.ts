import { tables } from '../core/config/tables';
import { reports } from '../core/reports';
import { PlatformDicCVO } from './PlatformDicCVO';
import { ReportManager } from './ReportManager';
import './share';

tables.bring('f_getPlatform', () => new PlatformDicCVO());
reports.send = ReportManager.f_doReport;
