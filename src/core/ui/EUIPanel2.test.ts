/*
 * Checks that a panel with an entry strip and tabs rebuilds its view when either selection
 * changes. Hub logs each created sub-view as tab/entry, and the test reads that log after every
 * f_setViewData call and again after disposal.
 */
import { beforeEach, expect, test } from 'vitest';
import { Manager_T } from '../../framework/Manager_T';
import { Cell } from '../../framework/ui/scroll/fixture';
import { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import { frames, setUpScreen } from '../../framework/ui/widgets/fixture';
import { EUIItemList } from '../../framework/ui/widgets/lists/EUIItemList';
import { EUIPanel2 } from './EUIPanel2';

const log: string[] = [];
/**
 * Reading empties the log, so each expectation sees only the views created since the previous
 * read.
 */
const takeLog = () => log.splice(0).join(' ');
/** Types of the entries in the strip. In this test, the data of each entry is only its type. */
const ENTRIES = [1, 2, 3];

class Hub extends EUIPanel2 {
  /**
   * Declared without an initializer because f_start assigns it while the super constructor is
   * still running.
   */
  declare entries: ScrollerContainer2;
  constructor() {
    super(52);
  }
  override f_start(): void {
    super.f_start();
    this.f_initItemList(this.$__commonLayer, EUIItemList, 5, 6);
    this.entries = Manager_T.$_pool.f_create(ScrollerContainer2);
    this.entries.f_initialize(Cell, 100, 100);
    if (this.$__itemList) this.$__itemList.f_getScroller().f_container = this.entries;
    this.entries.f_setDataProvider(ENTRIES);
    this.f_start2();
    this.f_add(10, 'label_tab_a_png', 'label_tab_a_png', true);
    this.f_add(20, 'label_tab_b_png', 'label_tab_b_png');
  }
  f_getViewType(): number {
    return (this.entries.f_selectData as number | null) ?? Number.NaN;
  }
  f_getData(viewType: number): unknown {
    return ENTRIES.find((type) => type === viewType);
  }
  override f_createSubView(tabType: number): void {
    log.push(`${tabType}/${this.f_getViewType()}`);
  }
}

beforeEach(setUpScreen);

test('the selected entry and the selected tab together determine the view', () => {
  const hub = new Hub();
  hub.f_show();
  frames(1);
  const list = hub.$__itemList as EUIItemList;
  expect(list.x).toBe(5);
  expect(list.f_getCommLayer().y).toBe(6);
  expect(list.f_getCommLayer().parent).toEqual(hub.$__commonLayer);
  takeLog();
  const go = (tab: number, entry: number) => {
    hub.f_setViewData(tab, entry);
    return takeLog();
  };
  // Repeating 10/1 creates nothing, and 20/2 changes only the tab. For 10/3 both differ: the entry
  // is selected first, while tab 20 is still current, so 20/3 is created before 10/3.
  expect([go(10, 1), go(10, 1), go(10, 2), go(20, 2), go(10, 3)]).toEqual(['10/1', '', '10/2', '20/2', '20/3 10/3']);
  const { entries } = hub;
  hub.f_dispose();
  // Selecting an entry after disposal must no longer reach the panel.
  entries.f_selectData = 1;
  expect([takeLog(), list.stage]).toEqual(['', null]);
});
