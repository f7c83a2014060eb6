import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { CampDunEvent } from '../CampDunConst';
import { Lgmj4Skin, Lgmj5Skin } from '../skins';

const COLUMNS = 5;
const model = () => models.f_getCampDun();
const heroes = () => models.f_getItems().f_getHeroStore();

/** The player selects a team for a fight. */
export class CampDunFightPreView extends skinned(PersistentView, Lgmj4Skin) {
  declare $_curCamp: number;
  declare $_diff: number;
  /** The list only shows heroes of this camp, or of all camps if it is 0. */
  declare $_selectedCamp: number;
  declare private list: Rows<ItemsModelInfo>;

  override f_configUI(): void {
    super.f_configUI();
    controls.$_hero.f_posAttrs();
    this.list = rowsIn(this.$_scroller, CampDunFightItem, { columns: COLUMNS });
    for (const [camp, tab] of this.tabs.entries()) this.button(() => this.showCamp(camp), tab);
    this.button(this.fight, this.$_go);
    this.button(this.goBack, this.$_close);
  }
  private get tabs() {
    return [this.$_tab0, this.$_tab1, this.$_tab2, this.$_tab3];
  }
  private get slots() {
    return [this.$_hero0, this.$_hero1, this.$_hero2, this.$_hero3, this.$_hero4];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CampDunEvent.$_HERO_SELECT], this.drawTeam);
    const areas = [this.$_area0, this.$_area1, this.$_area2, this.$_area3, this.$_area4];
    for (const [i, area] of areas.entries()) {
      this.f_addE(area, EventType.TOUCH_TAP, () => {
        const id = model().$_selectHeroIds[i];
        if (id) model().f_removeHero(id);
      });
    }
  }
  override f_show(camp: number, difficulty: number): void {
    super.f_show();
    this.f_setData(camp, difficulty);
  }
  f_setData(camp: number, difficulty: number): void {
    if (!model().$_campArr.has(camp)) {
      this.close();
      return;
    }
    this.$_curCamp = camp;
    this.$_diff = difficulty;
    model().f_prepare(camp);
    this.showCamp(0);
    this.drawTeam();
    const row = GameManager.cvo.f_getCampDunChap().f_getMapData(camp, difficulty);
    this.$_power.value = row?.$_power ?? 0;
    this.$_boss.look = row?.$_bossRes ?? '';
  }
  override f_getBackData(): unknown[] {
    return [this.$_curCamp, this.$_diff];
  }

  /** Number of heroes of the camp that the team must contain, and the name of the camp. */
  private get need(): [count: number, camp: string] {
    return [GameManager.cvo.f_getCampDunConst().f_getNeed(this.$_diff), model().f_getName(this.$_curCamp)];
  }
  private showCamp(camp: number): void {
    if (camp === this.$_selectedCamp) return;
    this.$_selectedCamp = camp;
    for (const [i, tab] of this.tabs.entries()) tab.back = i === camp ? Pic.TAB_CHOSEN : Pic.TAB;
    const mainRole = heroes().f_getMainRole();
    const all = heroes().f_heroIdList.flatMap((id) => heroes().f_getItemById(id) ?? []);
    const shown = all.filter(
      (hero) => hero.f_isCanBattle && hero !== mainRole && (!camp || hero.f_heroCVO?.$_camp === camp),
    );
    this.list.show(shown.sort((a, b) => b.f_fight - a.f_fight));
  }
  private drawTeam(): void {
    const team = model().$_selectHeroIds.flatMap((id) => heroes().f_getItemById(id) ?? []);
    for (const [i, slot] of this.slots.entries()) slot.item = team[i];
    this.$_fight.value = team.reduce((sum, hero) => sum + hero.f_fight, 0);
    this.$_need.text = word('campDunIV1', ...this.need);
  }

  private get hasEnoughOfCamp(): boolean {
    const ofCamp = model().$_selectHeroIds.filter(
      (id) => heroes().f_getItemById(id)?.f_heroCVO?.$_camp === this.$_curCamp,
    );
    return ofCamp.length >= this.need[0];
  }
  private fight(): void {
    if (model().f_left <= 0) FloatMsg.f_show(word('campDunIV30'));
    else if (!this.hasEnoughOfCamp) FloatMsg.f_show(word('campDunIV6', ...this.need));
    else controls.$_campDun.f_sendCombat(this.$_curCamp, this.$_diff, [...model().$_selectHeroIds]);
  }
}

/** A hero in the list. */
class CampDunFightItem extends skinned(ScrollerItem2<ItemsModelInfo>, Lgmj5Skin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_area, EventType.TOUCH_TAP, () => {
      if (this.$_data) model().f_addHero(this.$_data.id);
    });
    this.follow(model(), [CampDunEvent.$_HERO_SELECT], this.drawSelection);
  }
  override f_drawData(hero: ItemsModelInfo): void {
    this.$_hero.item = hero;
    this.drawSelection();
  }
  private drawSelection(): void {
    this.$_topLayer.visible = !!this.$_data && model().$_selectHeroIds.includes(this.$_data.id);
  }
}
