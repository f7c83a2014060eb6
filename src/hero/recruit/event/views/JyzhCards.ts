import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import type { Group } from '../../../../engine';
import type { PathInfo_T } from '../../../../framework/res/PathInfo_T';
import { ZhaomuBigCard } from '../../draw/views/ZhaomuBigCard';
import { ZhaomuCard } from '../../draw/views/ZhaomuCard';
import { JyzhEvent } from '../JyzhConst';

/** Images of the quality letter that is stamped on the large card. */
const QUALITY_IMAGES: Partial<Record<string, string>> = {
  A: 'hero_book_level_a_png',
  S: 'hero_book_level_s_png',
  SS: 'hero_book_level_ss_png',
  SSR: 'hero_book_level_ss_png',
  SSS: 'hero_book_level_sss_png',
};

/** Minimum width of the name on the large card. */
const MIN_NAME_WIDTH = 80;
/** Space on each side of this name. */
const NAME_PADDING = 45;
/** Distance from the left edge of the camp image to the left edge of the name's background. */
const CAMP_IMAGE_OFFSET = 14;
/** Scale of the skill icons on the large card. Larger icons would touch if the text of the upper skill is short. */
const SKILL_ICON_SCALE = 0.6;

export const eventArt = (name: string, type = 'png'): PathInfo_T => GameManager.$_path.f_getJyzhPath(name, type);

/**
 * Small card of a hero from event recruiting. Unlike on other cards, the glow is in front of the portrait, and the name
 * has the colour of the hero's quality.
 */
export class JyzhCard extends ZhaomuCard {
  override f_configUI(): void {
    super.f_configUI();
    for (const glow of [...this.$_remoteLayer2.$children]) this.$_remoteLayer.addChild(glow);
  }
  override f_getColorName(): string {
    const { $_info, f_heroCVO: card, f_roleName: roleName } = this;
    if ($_info) return $_info.f_getColorName(roleName);
    return (card?.f_isMainRole && roleName ? card.f_getColorName(roleName) : this.$_item?.f_colorName) ?? '';
  }
}

/** Large card of a hero from event recruiting. */
export class JyzhBigCard extends ZhaomuBigCard {
  protected override readonly f_maxTextY = Number.POSITIVE_INFINITY;
  protected override readonly f_minTextHeight = 0;

  protected override f_art(name: string, type?: string): PathInfo_T {
    return eventArt(name === 'beijing_star6' ? 'beijing_star5' : name, type);
  }
  protected override f_tag(quality: string): string | undefined {
    return QUALITY_IMAGES[quality];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_tapArea.touchEnabled = true;
    for (const icon of [this.$_iconBack1, this.$_iconBack2, this.$_iconCombined])
      Object.assign(icon, { x: 56, scaleX: SKILL_ICON_SCALE, scaleY: SKILL_ICON_SCALE });
  }
  /** The whole area of the background, which also takes taps if its picture could not be loaded. */
  protected override get f_tapArea(): Group {
    return this.$_tapArea;
  }
  protected override f_onTap(): void {
    models.f_getJyzh().raise(JyzhEvent.$_CLOSE_BIG_CARD);
  }
  override f_drawData(): void {
    super.f_drawData();
    const width = Math.max(MIN_NAME_WIDTH, Math.ceil(this.$_nameTxt.textWidth));
    this.$_nameBack.x = 360 - Math.floor(width / 2) - NAME_PADDING;
    this.$_nameBack.width = width + 2 * NAME_PADDING;
    this.$_tagImg2.x = this.$_nameBack.x - CAMP_IMAGE_OFFSET;
    this.$_tagImg2.source = this.$_info?.f_heroCVO?.f_campSource ?? '';
    this.$_tagImg2.visible = true;
  }
  protected override f_playVoice(): void {}
}
