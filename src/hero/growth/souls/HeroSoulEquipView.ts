/*
 * Shows the war soul sockets of one position and marks the selected one. `f_setData` stores the
 * hero, raises the selection event and schedules a redraw, which hands each grid its position and
 * soul. The selection travels through the hero model as an event, so a tap in a grid and a change
 * of hero both end in `f_onSelect`, and other views on the same model can follow it.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroEvent } from '../../lineup/HeroEvent';
import type { IHeroModel } from '../../lineup/IHeroModel';
import type { HeroTabView } from '../../screens/heroTabs';
import { HeroSoulGrid } from './HeroSoulGrid';
import { HeroSoulEquipViewSkin } from './skins';
import { SOCKETS } from './tables';

/** Effect that plays when a hero has become stronger. */
const STRONGER_EFFECT = 'juese_juexing_useEnd';

/** The eight sockets for the war souls of a battle position, on both sides of its hero. */
export class HeroSoulEquipView extends skinned(EUIView_T, HeroSoulEquipViewSkin) implements HeroTabView {
  $_isSelf = true;
  $_info: ItemsModelInfo | null = null;
  /** Views of the sockets, by socket. */
  private grids: Map<number, HeroSoulGrid> = new Map();
  private selectedSocket = 1;
  private effect: Animation_T | null = null;

  private get model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }

  override f_configUI(): void {
    super.f_configUI();
    for (const socket of SOCKETS) {
      const grid = this.own(new HeroSoulGrid());
      // The flag is copied once, while the UI is built. Set `$_isSelf` on this view before that,
      // because a later change does not reach the grids.
      grid.$_isSelf = this.$_isSelf;
      this.pointOf(socket).addChild(grid);
      this.grids.set(socket, grid);
    }
    this.$_btnBook.visible = this.$_isSelf;
    this.button(() => open(ViewId.HERO_SOUL_BOOK), this.$_btnBook);
    this.button(this.f_showPreview, this.$_btnPreview);
  }
  private pointOf(socket: number) {
    const { $_point1, $_point2, $_point3, $_point4, $_point5, $_point6, $_point7, $_point8 } = this;
    // Sockets count from 1 and the array from 0, so socket 3 gives index 2, which is `$_point3`.
    return [$_point1, $_point2, $_point3, $_point4, $_point5, $_point6, $_point7, $_point8][socket - 1];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [HeroEvent.$_SOUL_WEAR_UPDATE], this.f_drawSockets);
    this.f_addE(this.model, HeroEvent.$_SOUL_SELECT, this.f_onSelect);
  }
  private f_showPreview(): void {
    if (this.$_info) open(ViewId.HERO_SOUL_PREVIEW, this.$_info.pos, this.$_isSelf);
  }

  /** Shows the sockets at the position of a hero. Selects the first socket if the position has changed. */
  f_setData(hero: ItemsModelInfo | null): void {
    // Must be compared before `$_info` is replaced. With socket 5 selected, new data for the same
    // position keeps 5, while a hero at another position starts at 1.
    const isSamePosition = hero?.pos === this.$_info?.pos;
    this.$_info = hero;
    if (hero) this.model.raise(HeroEvent.$_SOUL_SELECT, [hero.pos, isSamePosition ? this.selectedSocket : 1]);
    this.drawLater(this.f_drawSockets);
  }
  private f_onSelect([, socket]: [position: number, socket: number]): void {
    this.selectedSocket = socket;
    const { x, y } = this.pointOf(socket);
    this.$_selectImg.x = x - 8;
    this.$_selectImg.y = y - 8;
  }
  private f_drawSockets(): void {
    const { $_info: hero } = this;
    if (!hero) return;
    let hasNewSoul = false;
    for (const [socket, grid] of this.grids) {
      const soul = this.model.f_getSoulWear(hero.pos, socket) ?? null;
      // The order matters: `f_setPos` decides whether the socket is open and whether the position
      // is unchanged, `f_setItemInfo` uses both, and `f_showOnlyHero` reads the soul that was just
      // set.
      grid.f_setPos(hero.pos, socket);
      if (grid.f_setItemInfo(soul)) hasNewSoul = true;
      grid.f_showOnlyHero(!!soul, true);
    }
    // Plays once per redraw, even if several sockets have got a new soul.
    if (hasNewSoul) this.f_showStronger();
  }
  private f_showStronger(): void {
    this.effect = this.own(GameManager.$_animation.f_createEffect(STRONGER_EFFECT, false), this.effect);
    this.$_effLayer.addChild(this.effect.f_layers[0]);
    this.effect.f_setPlayCompleteFun(() => {
      this.effect = this.own(null, this.effect);
    }, this);
  }
  override f_dispose(): void {
    // Without a hero, `f_drawSockets` returns at once.
    this.$_info = null;
    this.grids.clear();
    super.f_dispose();
  }
}
