import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import type { Scroller_TT } from '../../../../framework/ui/scroll/Scroller_TT';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { ItemIcon } from '../../../../items/icons/itemIcon';
import type { ItemTujingCVO } from '../../../../items/stores/tables';
import { gotoSource } from '../../../../items/tips/ItemTujing';
import { TuijianTeamWayItemSkin, TuijianTeamWaySkin } from '../skins';
import type { TuijianTeamCVO } from '../tables';

const ICON = { x: 100, step: 140 };
/** Distance by which the frame around the selected hero is larger than his icon on each side. */
const FRAME_MARGIN = 8;
const ROW_HEIGHT = 110;
const BOTTOM_PADDING = 14;

/** A place where the player can get the hero, with a button that leads there or the condition that unlocks it. */
export class TuijianTeamWayItem extends skinned(EUIView_T, TuijianTeamWayItemSkin) {
  $_source: ItemTujingCVO | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.$_source && gotoSource(this.$_source), this.$_btnBack, this.$_btnLabel);
  }
  f_setData(source: ItemTujingCVO): void {
    this.$_source = source;
    const { $_items } = controls;
    const isOpen = $_items.f_isOpen(source);
    this.$_titleTxt.html = source.$_name;
    this.$_condTxt.html = isOpen ? '' : ($_items.f_condStr(source) ?? '');
    this.$_btnBack.visible = this.$_btnLabel.visible = isOpen;
  }
}

/** Section that lists where the player can get the heroes of the line-up. He selects one hero at a time. */
export class TuijianTeamWayComponent extends skinned(EUIView_T, TuijianTeamWaySkin) {
  private heroes: ItemIcon[] = [];
  private rows: TuijianTeamWayItem[] = [];
  private scroller: Scroller_TT | null;

  /** `scroller` is the scroller that contains this component as its last section. */
  constructor(scroller: Scroller_TT) {
    super();
    this.scroller = scroller;
  }
  f_setData({ f_heroes: cards }: TuijianTeamCVO): void {
    this.$_tagTxt.text = word('heroIV292');
    for (const icon of this.heroes) icon.visible = false;
    for (const [i, card] of cards.entries()) {
      this.heroes[i] ??= this.makeIcon(i);
      this.heroes[i].visible = true;
      this.heroes[i].item = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_itemCvo;
    }
    this.f_select(0);
  }
  private makeIcon(index: number): ItemIcon {
    const icon = this.$_icons.addChild(new ItemIcon());
    Object.assign(icon, { x: ICON.x + ICON.step * index, hasTip: false, touchEnabled: true });
    this.f_addE(icon, EventType.TOUCH_TAP, () => {
      const previousHeight = this.height;
      this.f_select(index);
      // Keep the end of this section at the bottom of the screen when its height changes.
      this.scroller?.f_scrollTo(this.scroller.viewport.scrollV + this.height - previousHeight);
    });
    return icon;
  }
  private f_select(index: number): void {
    this.$_mark.x = ICON.x + ICON.step * index - FRAME_MARGIN;
    const item = GameManager.cvo.f_getItem();
    const id = (this.heroes[index]?.item as { id: number } | null)?.id ?? 0;
    const sources = (item.f_getCvo(id)?.f_tujingIds ?? []).flatMap((source) => item.f_getTujing(source) ?? []);
    for (const row of this.rows) row.visible = false;
    for (const [i, source] of sources.entries()) {
      this.rows[i] ??= this.$_ways.addChild(this.own(new TuijianTeamWayItem()));
      this.rows[i].visible = true;
      this.rows[i].y = ROW_HEIGHT * i;
      this.rows[i].f_setData(source);
    }
    this.height = this.$_ways.y + ROW_HEIGHT * sources.length + BOTTOM_PADDING;
  }
  override f_dispose(): void {
    this.scroller = null;
    super.f_dispose();
  }
}
