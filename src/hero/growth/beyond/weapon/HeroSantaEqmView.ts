import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { AttrType } from '../../../attributes/AttrType';
import { HeroEvent } from '../../../lineup/HeroEvent';
import { HeroSantaConst, HeroSantaEvent } from '../HeroSantaConst';
import { shownHero } from '../shownHero';
import { HeroSantaEqmSkin } from './skins';

const { $_hp_Max, $_attack, $_phy_Def, $_mag_Def } = AttrType;
const SHOWN_ATTRIBUTES = [$_hp_Max, $_attack, $_phy_Def, $_mag_Def];

/** Section of the screen `HERO_SANTA_MAIN` with the hero's weapon. */
export class HeroSantaEqmView extends skinned(EUIView_T, HeroSantaEqmSkin) {
  private get hero() {
    return shownHero();
  }
  f_setData(): void {
    this.drawLater(this.drawWeapon);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onLevel, this.$_btnUpBack, this.$_btnUpLabel);
    this.button(() => open(ViewId.HERO_SANTA_EQM_INFO), this.$_btnInfoBack, this.$_btnInfoLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.drawRed);
    this.follow(models.f_hero, [HeroEvent.$_SELECT_HERO], this.drawWeapon);
    const { $_SANTA_ALL_INFO, $_SANTA_SINGLE_INFO } = HeroSantaEvent;
    this.follow(models.f_getHeroSanta(), [$_SANTA_ALL_INFO, $_SANTA_SINGLE_INFO], this.drawWeapon);
  }

  private drawWeapon(): void {
    const { hero } = this;
    if (!hero) return;
    this.$_levTxt.text = word('heroSantaIV6', hero.f_santaInfo?.$_weaponLv ?? 0);
    const attributes = models.f_getHeroSanta().f_getEqmAttr(hero);
    const texts = [this.$_attrTxt0, this.$_attrTxt1, this.$_attrTxt2, this.$_attrTxt3];
    for (const [i, id] of SHOWN_ATTRIBUTES.entries()) {
      texts[i].text = `${controls.$_attr.f_getAttrName(id)}:${attributes.f_getAttrValue(id)}`;
    }
    attributes.f_pool();
    this.drawRed();
  }
  private drawRed(): void {
    const { hero } = this;
    this.$_btnUpRed.visible = !!hero && models.f_getHeroSanta().f_getEqmRed(hero);
  }
  private f_onLevel(): void {
    const row = GameManager.cvo.f_getSanTaUnlock().f_getInfoByType(HeroSantaConst.$_SYS_TYPE_EQM_LV);
    if (row && (this.hero?.f_getStar() ?? 0) < row.$_star) FloatMsg.f_show(row.$_desc + word('heroSantaIV4'));
    else open(ViewId.HERO_SANTA_EQM_LV);
  }
}
