import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { bagItemsOf } from '../bagItems';
import { HeroSantaConst, HeroSantaEvent } from '../HeroSantaConst';
import { shownHero } from '../shownHero';
import { HeroSantaMapChangeItem } from './HeroSantaMapChangeItem';
import { HeroSantaStarMapChangeSkin } from './skins';

/** Width of the frame around the selected type. */
const FRAME = 7;

/** Lists the stones in the bag, so that the player can insert one into a hole of the star map. */
export class HeroSantaMapChangeView extends skinned(ScreenView, HeroSantaStarMapChangeSkin) {
  private hole = 0;
  /** The only type of stones that the hole accepts, 0 for all types. */
  private acceptedType = 0;
  /** Type of stones that the list shows, 0 for all types. */
  private type: number = HeroSantaConst.$_STONE_TYPE_0;
  declare private list: Rows<number>;

  private get hero() {
    return shownHero();
  }
  override f_show(hole = models.f_getHeroSanta().$_starMapPos, type?: number): void {
    models.f_getHeroSanta().$_starMapPos = hole;
    this.hole = hole;
    const row = GameManager.cvo.f_getSanTaStarMap().f_getInfo(this.hero?.f_heroCVO?.id ?? 0, hole);
    this.acceptedType = row?.$_itemType ?? 0;
    this.type = this.acceptedType || (type ?? HeroSantaConst.$_STONE_TYPE_0);
    super.f_show();
    this.drawLater(this.drawStones);
  }
  override f_getBackData(): unknown[] {
    return [this.hole, this.type];
  }
  private get icons() {
    return [this.$_type0, this.$_type1, this.$_type2, this.$_type3, this.$_type4, this.$_type5, this.$_type6];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnCloseBack);
    this.list = rowsIn(this.$_scroller, HeroSantaMapChangeItem);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const [type, icon] of this.icons.entries()) this.f_addE(icon, EventType.TOUCH_TAP, () => this.showType(type));
    this.f_addE(models.f_getHeroSanta(), HeroSantaEvent.$_SANTA_SINGLE_INFO, () => this.close());
  }
  private showType(type: number): void {
    if (this.acceptedType && type !== this.acceptedType) FloatMsg.f_show(word('heroSantaIV29'));
    else {
      this.type = type;
      this.drawLater(this.drawStones);
    }
  }

  private drawStones(): void {
    const all = bagItemsOf('f_santaStone');
    const shown = all.filter(({ cvo }) => !this.type || cvo?.$_santaStoneType === this.type);
    this.list.show(shown.sort((a, b) => (b.cvo?.f_quality ?? 0) - (a.cvo?.f_quality ?? 0)).map(({ id }) => id));
    this.$_emptyTxt.visible = !all.length;
    this.$_selectImg.x = this.icons[this.type].x - FRAME;
    const { hero } = this;
    const reds = [this.$_typeRed0, this.$_typeRed1, this.$_typeRed2, this.$_typeRed3];
    for (const [type, red] of reds.entries()) {
      const isAccepted = !!hero && (!this.acceptedType || this.acceptedType === type);
      red.visible = isAccepted && models.f_getHeroSanta().f_starMapEquipPosRed(hero, this.hole, type);
    }
  }
}
