import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { HeroEvent } from '../../hero/lineup/HeroEvent';
import { IconConst, IconEvent } from './IconConst';
import { heroCard } from './IconDicCVO';

/** The portraits and frames of the player. */
export class IconModel extends BaseModel_T {
  /** Id of the current portrait. */
  declare $_iconBase: number;
  /** Id of the current frame. */
  declare $_iconBackBase: number;
  /** Ids of the portraits that the player has bought or received as rewards. */
  declare $_iconList: number[];
  /** Ids of the frames that the player has bought or received as rewards. */
  declare $_iconBackList: number[];
  /** Ids of portraits that were unlocked since the login and have not been looked at yet. */
  declare $_redArr: number[];
  /** Id of the portrait that is selected in the list, or 0. */
  declare $_tempIcon: number;
  /** Id of the frame that is selected in the list, or 0. */
  declare $_tempBack: number;
  /** The selected tab. */
  declare $_curViewIndex: number;

  override f_init(): void {
    // Keep the current portrait and frame until the data of the next role arrives.
    this.$_iconBase ??= 0;
    this.$_iconBackBase ??= 0;
    this.$_iconList = [];
    this.$_iconBackList = [];
    this.$_redArr = [];
    this.$_tempIcon = 0;
    this.$_tempBack = 0;
    this.$_curViewIndex = IconConst.$_ICON_INDEX;
    this.f_addEvent();
  }
  f_addEvent(): void {
    this.redsDependOn(models.f_hero, [HeroEvent.$_HERO_ADD]);
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_LEVEL]);
    this.redsDependOn(this, [IconEvent.$_ICON_ACTIVE, IconEvent.$_VIEW_OPEN]);
  }

  f_invalidRed(): void {
    this.updateReds();
  }
  override f_draw(): void {
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawRed();
  }
  /** Raises the event after which the views draw their red dots. */
  f_drawRed(): void {
    this.raise(IconEvent.$_ICON_RED);
  }
  f_isRed(): boolean {
    return this.$_redArr.length > 0 && OpenCVO.f_isOpenOne(OpenCVO.PORTRAIT);
  }

  // Updates from the server

  f_updateIcon(icon: number, back: number): void {
    this.$_iconBase = icon;
    this.$_iconBackBase = back;
    this.raise(IconEvent.$_ICON_UPD);
  }
  f_updateList(icons: number[], backs: number[]): void {
    this.$_iconList = icons;
    this.$_iconBackList = backs;
    this.raise(IconEvent.$_ICON_LIST);
  }
  f_iconSwitch(type: number, id: number): void {
    if (type === IconConst.$_ICON_INDEX) {
      this.f_updateIcon(id, this.$_iconBackBase);
      this.raise(IconEvent.$_ICON_SWITCH);
    } else if (type === IconConst.$_ICON_BACK_INDEX) {
      this.f_updateIcon(this.$_iconBase, id);
      this.raise(IconEvent.$_ICON_BACK_SWITCH);
    }
  }
  f_iconActive(type: number, id: number): void {
    if (type === IconConst.$_ICON_INDEX) {
      this.$_iconList.push(id);
      this.$_redArr.push(id);
      this.raise(IconEvent.$_ICON_ACTIVE);
    } else if (type === IconConst.$_ICON_BACK_INDEX) {
      this.$_iconBackList.push(id);
      this.raise(IconEvent.$_ICON_BACK_ACTIVE);
    }
  }

  /**
   * Whether the player may use the portrait or frame. The portrait of a hero has no row in the table. It is always
   * unlocked, because the list only contains heroes that the player has owned.
   */
  isUnlocked(type: number, id: number): boolean {
    const table = GameManager.cvo.f_getIcon();
    const isPortrait = type === IconConst.$_ICON_INDEX;
    const row = isPortrait ? table.f_getIcon(id) : table.f_getIconBack(id);
    if (!row) return true;
    if (row.$_actType === IconConst.$_ICON_TYPE_LIMIT) return row.f_isSatify();
    return (isPortrait ? this.$_iconList : this.$_iconBackList).includes(id);
  }

  // Selection

  get f_tempIcon(): number {
    return this.$_tempIcon || this.$_iconBase;
  }
  set f_tempIcon(v: number) {
    this.$_tempIcon = v;
  }
  get f_tempBack(): number {
    return this.$_tempBack || this.$_iconBackBase;
  }
  set f_tempBack(v: number) {
    this.$_tempBack = v;
  }
  f_getIconList(): number[] {
    return [...this.f_getHeroIconList(), ...this.f_getOtherList()];
  }
  /** Ids of the heroes that the player has owned. */
  f_getHeroIconList(): number[] {
    return models.f_hero.$_ownBaseArr;
  }
  f_getOtherList(): number[] {
    return GameManager.cvo.f_getIcon().f_iconShowList;
  }
  /** Returns the ids of all frames: first the current one, then those that were bought or received, then the others. */
  f_getIconBackList(): number[] {
    const rank = (id: number) => (id === this.$_iconBackBase ? 0 : this.$_iconBackList.includes(id) ? 1 : 2);
    return GameManager.cvo.f_getIcon().f_iconBackShowList.toSorted((a, b) => rank(a) - rank(b) || a - b);
  }

  // Images. `sex` is 1 for male and 2 for female players, or 0 for the sex of the player himself

  f_getIconPath(sex: number, id: number): PathInfo_T | null {
    const table = GameManager.cvo.f_getIcon();
    const hero = this.heroOf(id);
    if (hero) return GameManager.$_path.f_getIconPath(hero.f_imgId ?? 0);
    const icon = table.f_getIcon(id) ?? table.f_getIcon(table.f_defaultIcon);
    return imagePath(icon?.f_getIcon(sex));
  }
  /** Returns the card of the hero if the portrait is that of a hero. */
  heroOf(id: number): CardConfigCVO | undefined {
    return id && !GameManager.cvo.f_getIcon().f_getIcon(id) ? heroCard(id, true) : undefined;
  }
  f_getIconBackPath(sex: number, id: number): PathInfo_T | null {
    return imagePath(this.frame(id)?.f_getIcon(sex));
  }
  /** Returns the image that a frame shows behind the portrait. */
  f_getIconBack2Path(sex: number, id: number): PathInfo_T | null {
    return imagePath(this.frame(id)?.f_getBack(sex));
  }
  private frame(id: number) {
    const table = GameManager.cvo.f_getIcon();
    return table.f_getIconBack(id) ?? table.f_getIconBack(table.f_defaultBack);
  }
}

function imagePath(name: string | undefined): PathInfo_T | null {
  return name ? GameManager.$_path.f_getHeadPath(name) : null;
}
