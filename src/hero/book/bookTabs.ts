import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';

/** A collection of the player's, in the screen of all. */
export interface BookTab {
  /** Pictures. */
  title: string;
  icon: string;
  /** Its red dot. */
  red: number;
  isShown(): boolean;
  /** Makes its page: between the upper 72 and the lower 128 of the screen. */
  page(): EUIView_T & { f_setData(...args: unknown[]): void; f_getBackData?(): unknown };
}

/** By their numbers, in the order in which they are shown. */
export const BookTabId = { SPIRITS: 1, HEROES: 2 } as const;
const tabs = new Map<number, BookTab>();

/** For the `index.ts` of the feature whose collection it is. */
export const bookTabs = {
  bring: (id: number, tab: BookTab): void => void tabs.set(id, tab),
  get: (id: number): BookTab | undefined => tabs.get(id),
  shown: (): [id: number, tab: BookTab][] => [...tabs].filter(([, tab]) => tab.isShown()).sort(([a], [b]) => a - b),
};
