import { GameManager } from '../../core/GameManager';
import { LinkManage } from '../../core/links/LinkManage';
import { hubOfTab } from '../../core/links/linkTargets';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { ViewIndexCVO } from './tables';

/** What a feature shows in a tab of a hub. In which hub, and under which icon, the table says. */
export interface HubTab {
  /** Its red dot. */
  red?: number;
  /** There is something to show now. */
  isShown(): boolean;
  /** Makes its page, 720 × 892. */
  page(): EUIView_T;
}

/**
 * Knows the tabs of all activity hubs. The `index.ts` of a feature brings its own:
 *
 *   hubTabs.bring(37, { red: 174, isShown: () => …, page: () => new ArenaRaceView() });
 */
export class EUIActPanelParams {
  private readonly tabs = new Map<number, HubTab>();

  bring(tab: number, shown: HubTab): void {
    this.tabs.set(tab, shown);
  }
  f_getParams(tab: number): { row: ViewIndexCVO; $_redId: number; $_isShow: boolean } | undefined {
    const row = GameManager.cvo.f_getViewIndex().f_getInfo(tab);
    return row && { row, $_redId: this.f_getRedId(tab), $_isShow: !!this.tabs.get(tab)?.isShown() };
  }
  f_getIsOpenByIndex(tab: number): boolean {
    return !!this.f_getParams(tab)?.$_isShow;
  }
  /** 0 for none. */
  f_getRedId(tab: number): number {
    return this.tabs.get(tab)?.red ?? 0;
  }
  /** The red dots of a hub's tabs, whether they show or not. */
  f_getCurPanelRelaRedId(hub: number): number[] {
    const rows = GameManager.cvo.f_getViewIndex().f_getInfoArr(hub);
    return rows.map(({ id }) => this.f_getRedId(id)).filter(Boolean);
  }
  /** The screen in which a tab is. */
  f_getParentViewIdByView(tab: number): number {
    return hubOfTab(tab);
  }
  f_showView(tab: number): EUIView_T | undefined {
    return this.tabs.get(tab)?.page();
  }
}

export const hubTabs = new EUIActPanelParams();
LinkManage.$_hubTabs = hubTabs;
