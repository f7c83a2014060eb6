/** An entry in the strip at the top of a hub. */
export class QiandaoTopData {
  constructor(
    /** The tab that the entry selects. */
    readonly $_viewType: number,
    readonly $_icon: string,
    readonly $_label: string,
    /** Width of the label picture. */
    readonly $_labelWidth: number,
    /** 0 if the entry has no red dot. */
    readonly $_redId = 0,
    readonly isRecommended: (() => boolean) | null = null,
  ) {}
}
