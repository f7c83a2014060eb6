import type { Texture } from '../../../engine';

type Skin = Texture | string;

/** What a tab looks like. Whoever makes one sets everything that it relies on. */
export class TabData_T {
  declare $_width: number;
  /** Of the selected tab. */
  declare $_height: number;
  /** Of a tab that is not selected. */
  declare $_upHeight: number;
  declare $_selectHeight: number;
  /** The upper part of the tab, which holds the label. */
  declare $_labelHeight: number;
  declare $_selected: boolean;
  declare $_showRed: boolean;
  /** The owner's name for the page behind the tab. */
  declare $_tabType: number;
  declare $_index: number;

  constructor(
    readonly $_upBackSkin: Skin,
    readonly $_selectedBackSkin: Skin,
    readonly $_upIconSkin: Skin,
    readonly $_selectedfIconSkin: Skin,
  ) {}
}
