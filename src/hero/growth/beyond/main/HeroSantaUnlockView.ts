/*
 * Shows the hero's figure above a list of unlockable features, with a tick or a lock for each. The
 * content is built once in `f_configUI` from the hero shown at that moment, and no events are
 * followed afterwards.
 */
import { skinned } from '../../../../engine';
import { Pic } from '../../../../framework/ui/widgets/looks/Pic';
import { plateLines } from '../../../../framework/ui/widgets/looks/plates';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { shownHero } from '../shownHero';
import { HeroSantaUnlockSkin } from './skins';
import { GREY, listedUnlocks, unlockLines } from './unlockLines';

/**
 * Because `caption` is set, captions of locked and unlocked features look the same, and only the
 * descriptions differ in colour.
 */
const COLORS = { caption: 0xfff4d6, unlocked: 0x4ee1f1, locked: GREY };

/** Lists the features that the stars beyond ten unlock. */
export class HeroSantaUnlockView extends skinned(ScreenView, HeroSantaUnlockSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const hero = shownHero();
    const star = hero?.f_getStar() ?? 0;
    this.$_hero.look = hero?.f_heroCVO?.f_getCardModel(hero.f_dressBase)?.$_resource ?? '';
    this.$_listTxt.html = unlockLines(star, COLORS);
    // Signs and text lines both come from `listedUnlocks`, so sign n belongs to line n. Filtering
    // or sorting just one of them would put signs beside the wrong features.
    const signs = listedUnlocks().map((row) => (row.$_star <= star ? Pic.TICK : Pic.LOCK));
    plateLines(this.$_plates, this.$_listTxt, signs);
    this.button(this.close, this.$_btnCloseBack);
  }
}
