import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import type { EngineEvent } from '../../../../engine';
import type { PathInfo_T } from '../../../../framework/res/PathInfo_T';
import { ZhaomuBigCard } from '../../draw/views/ZhaomuBigCard';
import { ZhaomuCard } from '../../draw/views/ZhaomuCard';
import { JyzhEvent } from '../JyzhConst';

const TAGS: Partial<Record<string, string>> = {
  A: 'hero_book_level_a_png',
  S: 'hero_book_level_s_png',
  SS: 'hero_book_level_ss_png',
  SSR: 'hero_book_level_ss_png',
  SSS: 'hero_book_level_sss_png',
};

export const eventArt = (name: string, type = 'png'): PathInfo_T => GameManager.$_path.f_getJyzhPath(name, type);

/** A hero of an event; he glows in front of his portrait. */
export class JyzhCard extends ZhaomuCard {
  override f_configUI(): void {
    super.f_configUI();
    for (const glow of this.$_remoteLayer2.$children) this.$_remoteLayer.addChild(glow);
  }
}

/** One of the best of an event. He stays while the player reads of his skills. */
export class JyzhBigCard extends ZhaomuBigCard {
  protected override f_art(name: string, type?: string): PathInfo_T {
    return eventArt(name === 'beijing_star6' ? 'beijing_star5' : name, type);
  }
  protected override f_tag(quality: string): string | undefined {
    return TAGS[quality];
  }
  protected override f_onTap(e?: EngineEvent): void {
    const isIcon = [this.$_iconBack1, this.$_iconBack2].some((icon) => e && icon.contains(e.target as never));
    if (!isIcon) models.f_getJyzh().raise(JyzhEvent.$_CLOSE_BIG_CARD);
  }
  protected override f_playVoice(): void {}
}
