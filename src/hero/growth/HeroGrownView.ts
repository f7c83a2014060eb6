import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { type Change, drawChanges } from './HeroStarSuccItem';
import { HeroGrownSkin } from './skins';

const FOOT = 20;

/** Shows a hero that has grown, with its values before and after. A tap outside closes it. */
export abstract class HeroGrownView extends skinned(ScreenView, HeroGrownSkin) {
  $_info: ItemsModelInfo | null = null;
  protected abstract readonly sound: string;
  /** Effect with the title. */
  protected abstract readonly words: string;
  protected abstract changes(hero: ItemsModelInfo): Change[];

  protected get talent(): string {
    return '';
  }
  /** Taps on the view close it as well. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_getBackData(): unknown[] {
    return [this.$_info];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The new values can arrive after the response.
    this.follow(models.f_getItems(), [ItemsEvent.$_HERO_UPDATE_EVENT], this.drawGrowth);
  }
  protected show(hero: ItemsModelInfo): void {
    this.$_info = hero;
    this.drawLater(this.drawHero);
  }
  protected drawHero(): void {
    const { $_info: hero } = this;
    if (!hero) return;
    Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath(this.sound));
    this.$_title.effect = this.words;
    this.$_figure.look = hero.f_heroCVO?.f_getCardModel(hero.f_dressBase)?.$_resource ?? '';
    this.drawGrowth();
  }
  protected drawGrowth(): void {
    const { $_info: hero } = this;
    if (!hero) return;
    const height = drawChanges(this.$_rowLayer, this.changes(hero));
    const { talent } = this;
    this.$_talentTxt.html = talent;
    this.$_talentTxt.y = FOOT + height + 12;
    this.$_panel.height = height + 2 * FOOT + (talent ? this.$_talentTxt.height + 12 : 0);
  }
  override f_dispose(): void {
    this.$_info = null;
    super.f_dispose();
  }
}
