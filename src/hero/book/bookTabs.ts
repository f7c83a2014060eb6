import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';

/** A tab of the collections screen. */
export interface BookTab {
  /** Image name of the title. */
  title: string;
  /** Image name of the icon. */
  icon: string;
  /** Id of its red dot. */
  red: number;
  isShown(): boolean;
  /** Creates the tab's page. It fills the screen except for the upper 72 and the lower 128 pixels. */
  page(): EUIView_T & { f_setData(...args: unknown[]): void; f_getBackData?(): unknown };
}

/** Tab ids, in the order in which the tabs are shown. */
export const BookTabId = { SPIRITS: 1, HEROES: 2 } as const;
const tabs = new Map<number, BookTab>();

/** Features register the tab of their collection in their `index.ts`. */
export const bookTabs = {
  register: (id: number, tab: BookTab): void => void tabs.set(id, tab),
  get: (id: number): BookTab | undefined => tabs.get(id),
  shown: (): [id: number, tab: BookTab][] => [...tabs].filter(([, tab]) => tab.isShown()).sort(([a], [b]) => a - b),
};
