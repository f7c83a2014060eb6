/** An entry of the strip at the top of a hub. */
export class QiandaoTopData {
  constructor(
    /** The tab. */
    readonly $_viewType: number,
    readonly $_icon: string,
    readonly $_label: string,
    /** Of the label's picture. */
    readonly $_labelWidth: number,
    /** 0 for an entry without a red dot. */
    readonly $_redId = 0,
    readonly isAdvised: (() => boolean) | null = null,
  ) {}
}
