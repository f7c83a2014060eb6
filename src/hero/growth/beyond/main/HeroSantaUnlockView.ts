import { skinned } from '../../../../engine';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { shownHero } from '../held';
import { HeroSantaUnlockSkin } from './skins';
import { GREY, unlockLines } from './unlockLines';

const COLORS = { caption: 0xfff4d6, reached: 0x4ee1f1, coming: GREY };

/** What the stars beyond ten open. */
export class HeroSantaUnlockView extends skinned(ScreenView, HeroSantaUnlockSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const star = shownHero()?.f_getStar() ?? 0;
    this.$_listTxt.html = unlockLines(star, COLORS);
    this.button(this.close, this.$_btnCloseBack);
  }
}
