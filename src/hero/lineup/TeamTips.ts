import { open } from '../../core/links/open';
import { isPending } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { HeroConst } from '../cards/HeroConst';
import { heroParts } from './heroParts';
import { heroStore } from './heroStore';
import { HeroChangePosCMD } from './messages';
import { TeamMaterial } from './TeamMaterial';

/** Minimum delay of a pop-up, in milliseconds. */
const MIN_DELAY = 10;

type Tip = readonly [kind: number, id: number];

/** Shows pop-ups about new bonds and combination skills of the line-up, one after another. Then the guide continues. */
export abstract class TeamTips extends TeamMaterial {
  /** Pending pop-ups. The last one is shown first. */
  declare $_tipsList: Tip[];
  declare $_isDelay: boolean;
  /** True if the player has moved a hero, and the guide has not yet continued after that. */
  declare hasMovedHero: boolean;

  override f_init(): void {
    super.f_init();
    this.$_tipsList = [];
    this.$_isDelay = false;
    this.hasMovedHero = false;
  }

  f_addTip(kind: number, id: number): void {
    this.$_tipsList.push([kind, id]);
    this.f_checkShowTips();
  }
  /** Shows the next pop-up, optionally after a delay in milliseconds. Each pop-up calls this when it closes. */
  f_checkShowTips(delay = 0): void {
    this.f_checkSaveGuide();
    if (delay) {
      if (this.$_isDelay) return;
      this.$_isDelay = true;
      Manager_T.$_render.f_add(this.f_delayCheckShowTips, this, Math.max(MIN_DELAY, delay), 1);
      return;
    }
    const Bond = heroParts.get('HeroJibanActiveView');
    if (Manager_T.$_tip.f_isOpenning(Bond) || Manager_T.$_view.f_isOpenning(ViewId.COMBINE_SKILL)) return;
    for (let next = this.$_tipsList.pop(); next; next = this.$_tipsList.pop()) {
      const [kind, id] = next;
      if (kind === HeroConst.$_TIPS_JIBAN) {
        Manager_T.$_tip.f_show(Bond).f_setData(id);
        return;
      }
      const hero = heroStore().f_getItemById(id);
      if (hero) {
        open(ViewId.COMBINE_SKILL, hero);
        return;
      }
    }
    this.f_checkShowGuide();
  }
  f_delayCheckShowTips(): void {
    this.$_isDelay = false;
    this.f_checkShowTips();
  }

  // Guide through the line-up

  /** True while the server has not yet processed the player's last change of the line-up. */
  get isMovingHero(): boolean {
    return isPending(HeroChangePosCMD);
  }
  /** Returns whether no more pop-ups are pending. */
  f_isCanShowGuide(): boolean {
    return !this.$_isDelay && !this.$_tipsList.length;
  }
  /** Called when the line-up has changed and the player has closed all pop-ups about that. */
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    // If the step names a position, it ends when a hero stands there: see `home/guide/steps.ts`. Otherwise each moved hero
    // ends one step. Pop-ups that close later must not end the next step, too.
    if (this.hasMovedHero && !guide.f_nextCVO?.f_argNumber) guide.f_continueGuide(GuideConst.$_TYPE_HERO_UP_COMBAT);
    this.hasMovedHero = false;
    guide.f_showGuide();
  }
  f_checkSaveGuide(): void {
    models.f_getGuide().f_checkSaveGuide(GuideConst.$_TYPE_HERO_UP_COMBAT);
  }
}
