import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { DungeonEvent } from '../../dungeon/DungeonConst';
import { DiLaoConfirmItemSkin, DiLaoConfirmSkin } from '../skins';

const RELIVE = MoneyConst.$_ITEM_QX_RELIVE;
const SHOP_TAB = 6;
const model = () => models.f_getDungeon();
const items = () => models.f_getItems();

/** The heroes of the crawl team with their HP, and a button to revive the dead ones. */
export class DiLaoConfirmView extends skinned(EUIView_T, DiLaoConfirmSkin) {
  private rows: DiLaoConfirmItemView[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.$_icon.url = GameManager.$_path.f_getIconPath(RELIVE);
    this.button(buyMore, this.$_add);
    this.button(relive, this.$_relive);
    for (const group of [this.$_row0, this.$_row1, this.$_row2, this.$_row3, this.$_row4]) {
      this.rows.push(group.addChild(this.own(new DiLaoConfirmItemView())));
    }
    this.drawTeam();
    this.drawCount();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [DungeonEvent.$_DILAO_HP_UPDATE], this.drawTeam);
    this.followHoldings(this.drawCount);
  }
  private drawTeam(): void {
    for (const [i, row] of this.rows.entries()) row.f_setHero(model().$_saveData[i]);
  }
  private drawCount(): void {
    this.$_count.text = `${items().f_getSelfCount(RELIVE)}`;
  }
}

function buyMore(): void {
  Manager_T.$_view.f_hideAll();
  goTo(ViewId.SHOP, SHOP_TAB);
}
function relive(): void {
  if (!model().f_hasDead) {
    FloatMsg.f_show(word('dungeonIV29'));
    return;
  }
  ask(word('dungeonIV25'), () => {
    const held = items().f_getBagStore().f_getItemByBase(RELIVE);
    if (!held) {
      FloatMsg.f_show(word('dungeonIV27'));
      return;
    }
    controls.$_items.f_useItems(held.id, 1, RELIVE, () => FloatMsg.f_show(word('dungeonIV26')));
  });
}

/** A hero of the crawl team. */
class DiLaoConfirmItemView extends skinned(EUIView_T, DiLaoConfirmItemSkin) {
  declare private hero: ItemsModelInfo | undefined;

  override f_configUI(): void {
    super.f_configUI();
    this.draw();
  }
  f_setHero(hero: ItemsModelInfo | undefined): void {
    this.hero = hero;
    this.drawLater(this.draw);
  }
  private draw(): void {
    const { hero } = this;
    this.$_none.visible = !hero;
    this.$_body.visible = !!hero;
    if (!hero) return;
    const hp = model().f_hpOf(hero);
    this.$_icon.item = hero;
    this.$_name.text = hero.f_getName();
    this.$_power.value = hero.f_fight;
    this.$_hp.hp = hp;
    this.$_percent.text = hp.hp > 0 ? `${Math.round((100 * hp.hp) / hp.max)}%` : '';
  }
}
