import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { EventType, skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GScienceConst, GScienceEvent } from '../GScienceConst';
import { GScienceTabSkin, GScienceViewSkin } from '../skins';
import type { GScienceCVO } from '../tables';
import { GScienceListItem } from './GScienceListItem';

/** Tabs with the pictures of their names, normal and selected. */
const TABS = [
  { type: GScienceConst.$_TYPE_1, words: ['jtkj_gjjc1_png', 'jtkj_gjjc2_png'] },
  { type: GScienceConst.$_TYPE_2, words: ['jtkj_dkjc1_png', 'jtkj_dkjc2_png'] },
  { type: GScienceConst.$_TYPE_3, words: ['jtkj_ssjc1_png', 'jtkj_ssjc2_png'] },
  { type: GScienceConst.$_TYPE_4, words: ['jtkj_xljc1_png', 'jtkj_xljc2_png'] },
] as const;
/** Horizontal distance between two tabs, in pixels. */
const TAB_DISTANCE = 172;
/** Horizontal distance from the left edge of the selected tab to the arrows below it, in pixels. */
const ARROWS_OFFSET = 54;
/** Maximum number of rows that drop in when the screen opens. */
const DROPPING_ROWS = 5;
/** A row only drops in if it is drawn at most this many milliseconds after the screen opens. */
const DROP_TIMEOUT = 300;
/** Average number of milliseconds between two effects of the fire in the background, and their position. */
const FIRE = { interval: 4000, position: { x: 490, y: 350 } };

const model = () => models.f_gScience;
const table = () => GameManager.cvo.f_getGScience();

/** List of the player's technologies, with a tab for each type. */
export class GScienceView extends skinned(ScreenView, GScienceViewSkin) {
  private type: number = GScienceConst.$_TYPE_1;
  declare private tabs: GScienceTab[];
  declare private list: Rows<GScienceCVO>;
  declare private effects: Effects;

  override f_show(tab?: unknown): void {
    const isNew = !this.$_isDrawInit;
    this.type = Number(tab) || GScienceConst.$_TYPE_1;
    super.f_show();
    if (!isNew) this.f_setView(this.type);
  }
  override f_getBackData(): unknown[] {
    return [this.type];
  }
  override f_configUI(): void {
    super.f_configUI();
    const path = (name: string) => GameManager.$_path.f_getGSciencePath(name, 'jpg');
    this.$_banner.url = path('banner');
    this.$_bg.url = path('bg');
    this.effects = this.own(new Effects(() => this.$_effects));
    this.tabs = TABS.map(({ type, words }, i) => {
      const tab = Object.assign(this.$_tabs.addChild(this.own(new GScienceTab())), { x: TAB_DISTANCE * i });
      tab.words = words;
      tab.isOpen = model().f_isTabOpen(type);
      this.button(() => type !== this.type && model().f_isTabOpen(type, true) && this.f_setView(type), tab);
      return tab;
    });
    this.list = rowsIn(this.$_scroller, GScienceListItem);
    this.button(this.goBack, this.$_close);
    model().$_firstIn = true;
    Manager_T.$_render.f_add(this.endEntrance, this, DROP_TIMEOUT, 1);
    this.f_setView(this.type);
    this.ding.loop = true;
    this.ding.play();
    this.open.play();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.open, EventType.COMPLETE, () => model().raise(GScienceEvent.$_ANIM_START));
    this.follow(model(), [GScienceEvent.$_RED], this.drawTabs);
    this.every(FIRE.interval, () => {
      Manager_T.$_render.f_add(this.playFire, this, 1000 * Math.floor(3 * Math.random()), 1);
    });
  }
  override f_dispose(): void {
    for (const run of [this.endEntrance, this.playFire]) Manager_T.$_render.f_remove(run, this);
    this.endEntrance();
    super.f_dispose();
  }
  private endEntrance(): void {
    model().$_firstIn = false;
  }
  private playFire(): void {
    if (!this.effects.isPlaying) this.effects.play('gscience_fire', FIRE.position);
  }

  private f_setView(type: number): void {
    this.type = type;
    const rows = table()
      .f_getTypeIds(type)
      .flatMap((id) => table().f_getCVO(id) ?? [])
      .sort((a, b) => a.$_sort - b.$_sort);
    model().$_listIds = rows.slice(0, DROPPING_ROWS).map(({ id }) => id);
    model().$_nowAnimIdx = model().$_listIds.length - 1;
    this.list.show(rows);
    this.drawTabs();
  }
  private drawTabs(): void {
    for (const [i, { type }] of TABS.entries()) {
      this.tabs[i].draw(type === this.type, model().f_isTabRed(type));
      if (type === this.type) this.$_arrows.x = this.$_tabs.x + this.tabs[i].x + ARROWS_OFFSET;
    }
  }
}

class GScienceTab extends skinned(EUIView_T, GScienceTabSkin) {
  declare words: readonly [normal: string, selected: string];
  /** Whether the type was unlocked when the screen opened. */
  declare isOpen: boolean;

  draw(isSelected: boolean, isRed: boolean): void {
    const { isOpen } = this;
    this.$_tabBack.source = isSelected ? 'jtkj_anniu2_png' : isOpen ? 'jtkj_anniu1_png' : 'jtkj_anniu3_png';
    this.$_word.source = isSelected ? this.words[1] : isOpen ? this.words[0] : 'jtkj_zwkq1_png';
    this.$_red.visible = isRed;
  }
}
