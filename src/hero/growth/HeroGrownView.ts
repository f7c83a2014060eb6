import { playSound } from '../../core/resources/playSound';
import { skinned } from '../../engine';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { type Change, drawChanges } from './HeroStarSuccItem';
import { HeroGrownSkin } from './skins';

/** Space above and below the list of changes. */
const MARGIN = 20;

/**
 * Base class of the windows that announce a new phase, star or awakening level. They show the hero and how its values
 * have changed. A tap anywhere closes them.
 */
export abstract class HeroGrownView extends skinned(ScreenView, HeroGrownSkin) {
  $_info: ItemsModelInfo | null = null;
  /** Name of the sound that plays when the window opens. */
  protected abstract readonly sound: string;
  protected abstract changes(hero: ItemsModelInfo): Change[];

  /** Name of the effect that shows the title, empty if `$_caption` shows it. */
  protected get titleEffect(): string {
    return '';
  }
  /** Description of a new talent, empty if there is none. */
  protected get talent(): string {
    return '';
  }
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_getBackData(): unknown[] {
    return [this.$_info];
  }
  protected show(hero: ItemsModelInfo): void {
    this.$_info = hero;
    this.drawLater(this.drawHero);
  }
  protected drawHero(): void {
    const { $_info: hero } = this;
    if (!hero) return;
    playSound(this.sound);
    this.$_title.effect = this.titleEffect;
    this.$_figure.look = hero.f_heroCVO?.f_getCardModel(hero.f_dressBase)?.$_resource ?? '';
    const height = drawChanges(this.$_rowLayer, this.changes(hero));
    const { talent } = this;
    this.$_talentTxt.html = talent;
    this.$_talentTxt.y = MARGIN + height + 12;
    this.$_panel.height = height + 2 * MARGIN + (talent ? this.$_talentTxt.height + 12 : 0);
  }
  override f_dispose(): void {
    this.$_info = null;
    super.f_dispose();
  }
}
