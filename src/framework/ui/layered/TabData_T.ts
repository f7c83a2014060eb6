import type { Texture } from '../../../engine';

type Skin = Texture | string;

/** Size and pictures of a tab. Set the properties before you pass the object to `f_add` of `Tab_T`. */
export class TabData_T {
  declare $_width: number;
  /** Height of a selected tab. */
  declare $_height: number;
  /** Height of a tab that is not selected. */
  declare $_upHeight: number;
  /** Not used. `$_height` is the height of a selected tab. */
  declare $_selectHeight: number;
  /** Height of the upper part of the tab, which contains the label. */
  declare $_labelHeight: number;
  declare $_selected: boolean;
  declare $_showRed: boolean;
  /** Any number by which the owner recognises the tab. */
  declare $_tabType: number;
  declare $_index: number;

  constructor(
    readonly $_upBackSkin: Skin,
    readonly $_selectedBackSkin: Skin,
    readonly $_upIconSkin: Skin,
    readonly $_selectedfIconSkin: Skin,
  ) {}
}
