import { open } from '../../../../core/links/open';
import { Effect } from '../../../../core/ui/componentParts';
import { ViewId } from '../../../../core/ViewId';
import { EventType } from '../../../../engine';
import { InvalidationType_T } from '../../../../framework/InvalidationType_T';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../../items/stores/tables';
import { HeroBookCard } from '../../../book/views/HeroBookCard';

/** Qualities of heroes whose cards glow. */
const GLOWING_QUALITIES = [4, 5, 6];

/** Picture card of a drawn hero. It looks like the cards in the hero book. */
export class ZhaomuCard extends HeroBookCard {
  static readonly $_WIDTH = 220;
  static readonly $_HEIGHT = 318;

  $_info: ItemsModelInfo | null = null;
  protected f_roleName: string | undefined;
  /** Whether a tap opens the hero's details. */
  private hasDetails = false;
  declare private glow: Effect;

  override f_start(): void {
    super.f_start();
    this.$_isDrawRemote = true;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.glow = new Effect();
    this.glow.x = 105;
    this.glow.y = 155;
    this.$_remoteLayer2.addChild(this.glow);
  }
  /** Lets a tap open the hero's details. */
  f_isShowInfo(): void {
    this.hasDetails = true;
  }
  /** `hero` is a drawn hero, or the table row of a hero item. If he is a main role, the card shows `roleName`. */
  f_updateData(hero: ItemsModelInfo | ItemsCVO | null, roleName?: string): void {
    if (!hero) return;
    this.$_info = hero instanceof ItemsModelInfo ? hero : null;
    this.$_item = (hero instanceof ItemsModelInfo ? hero.cvo : hero) ?? null;
    this.f_roleName = roleName;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  override f_getColorName(): string {
    const rowName = (this.f_heroCVO?.f_isMainRole && this.f_roleName) || this.$_item?.f_name;
    return HtmlUtil_T.f_escape(this.$_info?.f_getName(this.f_roleName) ?? rowName ?? '');
  }
  override f_getHeroStar(): number {
    return this.$_info?.f_getStar() ?? this.f_heroCVO?.f_baseStar ?? 0;
  }
  /** Hides the marks that only the hero book uses, and adds the glow. */
  override f_drawHeroBookInfo(): void {
    for (const mark of [this.$_redImg, this.$_kjhImg, this.$_dzImg, this.$_whdImg]) mark.visible = false;
    const quality = this.$_item?.f_quality ?? 0;
    this.glow.effect = GLOWING_QUALITIES.includes(quality) ? `card_bg_${quality}` : '';
  }
  /** Loads the portrait even while the card is hidden, so that it is ready when the card appears. */
  override f_drawRemote(): void {
    this.f_drawRoleImg0();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_uiClick, EventType.TOUCH_TAP, this.f_onInfo);
  }
  override f_onclickHandler(): void {}
  private f_onInfo(): void {
    if (this.$_info && this.hasDetails) open(ViewId.HERO_INFO, this.$_info, this.f_roleName);
  }
  override f_dispose(): void {
    this.$_info = null;
    super.f_dispose();
  }
}
