import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ask } from '../../../../core/ui/ask';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { shownHero } from '../bagItems';
import { HeroSantaMapChangeItemSkin } from './skins';

const HEIGHT = 109;
const GAP = 10;

/** A stone that fits the hole. */
export class HeroSantaMapChangeItem extends skinned(ScrollerItem2<number>, HeroSantaMapChangeItemSkin) {
  override f_initUI(): void {
    this.button(this.f_onSet, this.$_btnBack, this.$_btnLabel);
  }
  private get stone(): ItemsModelInfo | undefined {
    return models.f_getItems().f_getBagItem(this.$_data ?? 0);
  }
  /** Present stone in the hole. */
  private get presentStone() {
    const hole = models.f_getHeroSanta().$_starMapPos;
    const item = shownHero()?.f_santaInfo?.$_starMap.get(hole);
    return item ? GameManager.cvo.f_getItem().f_getCvo(item) : undefined;
  }

  override f_drawData(): void {
    const { stone, presentStone } = this;
    if (!stone?.cvo) return;
    this.$_icon.item = stone;
    this.$_nameTxt.html = stone.f_colorName;
    this.$_attrTxt.text = stone.cvo.$_attr.f_getAttrShowStr(',', '+');
    // Centre the text vertically, because stones with many attributes need the full height.
    this.$_nameTxt.y = (HEIGHT - this.$_nameTxt.textHeight - GAP - this.$_attrTxt.textHeight) / 2;
    this.$_attrTxt.y = this.$_nameTxt.y + this.$_nameTxt.textHeight + GAP;
    this.$_btnLabel.source = presentStone ? 'label_btn_tihuan1_png' : 'label_btn2_xianqian_png';
    this.$_red.visible = !presentStone || presentStone.f_quality < stone.cvo.f_quality;
  }
  private f_onSet(): void {
    const { stone, presentStone } = this;
    if (!stone?.cvo) return;
    const set = () => this.set(stone.f_base_id);
    if (presentStone && presentStone.f_quality > stone.cvo.f_quality) {
      ask(word('heroSantaIV27'), set);
    } else set();
  }
  private set(stone: number): void {
    const hero = shownHero();
    const hole = models.f_getHeroSanta().$_starMapPos;
    if (hero) controls.$_heroSanta.f_sendStarMap(hero.id, stone, hole);
  }
}
