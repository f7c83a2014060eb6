import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ask } from '../../../../core/ui/ask';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { shownHero } from '../shownHero';
import { HeroSantaMapChangeItemSkin } from './skins';

/** Height of the row's background. */
const HEIGHT = 109;
/** Space between the name and the attributes. */
const GAP = 10;

/** A stone that the player can insert into the selected hole. */
export class HeroSantaMapChangeItem extends skinned(ScrollerItem2<number>, HeroSantaMapChangeItemSkin) {
  override f_initUI(): void {
    this.button(this.f_onSet, this.$_btnBack, this.$_btnLabel);
  }
  private get stone(): ItemsModelInfo | undefined {
    return models.f_getItems().f_getBagItem(this.$_data ?? 0);
  }
  /** The stone that is in the hole now. */
  private get insertedStone() {
    const hole = models.f_getHeroSanta().$_starMapPos;
    const item = shownHero()?.f_santaInfo?.$_starMap.get(hole);
    return item ? GameManager.cvo.f_getItem().f_getCvo(item) : undefined;
  }

  override f_drawData(): void {
    const { stone, insertedStone } = this;
    if (!stone?.cvo) return;
    this.$_icon.item = stone;
    this.$_nameTxt.html = stone.f_colorName;
    this.$_attrTxt.text = stone.cvo.$_attr.f_getAttrShowStr();
    // Centre the name and the attributes together. If the name had a fixed position, a long list of attributes would
    // not fit below it.
    this.$_nameTxt.y = (HEIGHT - this.$_nameTxt.textHeight - GAP - this.$_attrTxt.textHeight) / 2;
    this.$_attrTxt.y = this.$_nameTxt.y + this.$_nameTxt.textHeight + GAP;
    this.$_btnLabel.source = insertedStone ? 'label_btn_tihuan1_png' : 'label_btn2_xianqian_png';
    this.$_red.visible = !insertedStone || insertedStone.f_quality < stone.cvo.f_quality;
  }
  private f_onSet(): void {
    const { stone, insertedStone } = this;
    if (!stone?.cvo) return;
    const insert = () => this.insert(stone.f_base_id);
    if (insertedStone && insertedStone.f_quality > stone.cvo.f_quality) ask(word('heroSantaIV27'), insert);
    else insert();
  }
  private insert(stone: number): void {
    const hero = shownHero();
    const hole = models.f_getHeroSanta().$_starMapPos;
    if (hero) controls.$_heroSanta.f_sendStarMap(hero.id, stone, hole);
  }
}
