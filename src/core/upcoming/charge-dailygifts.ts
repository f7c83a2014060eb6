import type { Table } from '../registry/tables';

// Its message gives the counts of today to `f_updateDailyGifts` of the model of recharging, which has the red dot.

export interface DailyGiftDicCVO extends Table {
  /** The free gift of today, if there is one: for the red dot and for the button. */
  readonly f_free: { id: number; $_amount: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingTables {
    f_getDailyGift: DailyGiftDicCVO;
  }
}
