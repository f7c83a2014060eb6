import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import type { OpenView } from '../../../../framework/ui/ViewManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { MaoXianConst, MaoXianEvent } from '../../MaoXianConst';
import type { BottomMenu, ChoosesHeroes } from '../../views/bottomMenu';
import { MaoXianHPGrid } from '../../views/MaoXianHPGrid';
import { maoXianBottomMenuSkin } from '../skins';

const TEAM_SIZE = 5;
/** Horizontal positions of the heroes in pixels. */
const SLOT = { first: 36, step: 134 };
const TEAM_Y = 160;
const BOARD_HEIGHT = 1280;
/** Space around a count, in pixels. */
const COUNT_PADDING = 16;

const model = () => models.f_getMaoXian();
const countOf = (item: number) => models.f_getItems().f_getMaoXianStore().f_getCountByBase(item);

/**
 * Menu at the bottom of a board: two items that the player can use, the bag, the shop, and the team. If another view
 * needs heroes, the player chooses them here.
 */
export class MaoXianBottomMenuView extends skinned(EUIView_T, maoXianBottomMenuSkin) implements BottomMenu {
  private slots: MaoXianHPGrid[] = [];
  /** View for which the player chooses heroes, and their maximum number. */
  private view: ChoosesHeroes | null = null;
  private limit = 1;
  /** Selected heroes, in the order of selection. */
  private chosen: MaoXianHPGrid[] = [];
  /** Ids of the two items. */
  protected get usableItems(): readonly [first: number, second: number] {
    return [MaoXianConst.$_ITEM_HP, MaoXianConst.$_ITEM_MAGIC];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.slots = this.own(Array.from({ length: TEAM_SIZE }, () => new MaoXianHPGrid(true, 0, true)));
    for (const [i, slot] of this.slots.entries()) {
      Object.assign(slot, { x: SLOT.first + SLOT.step * i, $_showNullTips: false });
      this.$_team.addChild(slot);
    }
    this.drawTeam();
    this.drawCounts();
    this.button(this.useFirst, this.$_hp, this.$_hpLb);
    this.button(this.useSecond, this.$_spec, this.$_specLb);
    this.button(() => this.show(ViewId.MAO_XIAN_BAG), this.$_bag, this.$_bagLb);
    this.button(() => this.show(ViewId.MAO_XIAN_SHOP1), this.$_shop, this.$_shopLb);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.drawCounts);
    this.follow(model(), [MaoXianEvent.$_MXWF_HERO_UPDATE], this.drawTeam);
    this.f_addE(model(), MaoXianEvent.$_MXWF_BOTTOM_DISCONECT, this.f_disconectView);
    // When HP changes, all slots remove their selection marks. So clear the selection, too.
    this.f_addE(model(), MaoXianEvent.$_MXWF_HP_UPDATE, () => this.select([]));
    this.f_addResize(() => this.drawLater(this.placeTeam));
  }

  private drawTeam(): void {
    const team = model().$_saveData;
    for (const [i, slot] of this.slots.entries()) slot.f_setInfo(team[i]);
    // A selected hero may have left the team.
    if (this.view) this.select([]);
  }
  private drawCounts(): void {
    const [first, second] = this.usableItems;
    this.$_hpCnt.text = `${countOf(first)}`;
    this.$_hpCntBack.width = this.$_hpCnt.width + COUNT_PADDING;
    this.$_specCnt.text = `${countOf(second)}`;
    this.$_specCntBack.width = this.$_specCnt.width + COUNT_PADDING;
  }

  // Buttons

  protected useFirst(): void {
    this.show(ViewId.MAO_XIAN_ITEM_CONSUME);
  }
  protected useSecond(): void {
    if (countOf(MaoXianConst.$_ITEM_MAGIC)) model().raise(MaoXianEvent.$_MXWF_BOTTOM_SHOW);
    else FloatMsg.f_show(word('maoXianIV28'));
  }
  protected show(view: number): void {
    Manager_T.$_view.f_show(view);
  }

  // Selection of heroes for another view

  f_conectView(view: ChoosesHeroes, limit = 1): void {
    this.f_disconectView();
    this.view = view;
    this.limit = limit;
    this.placeTeam();
    for (const slot of this.slots) slot.f_setCB(() => this.f_choose(slot));
  }
  /**
   * Moves the team to the layer of the view for which the player chooses heroes. Otherwise that view would cover the
   * team, and the player could not tap it. The position of the team on the screen does not change.
   */
  private placeTeam(): void {
    const { view, parent, $_team: team } = this;
    if (!view || !parent) return;
    const y = BOARD_HEIGHT - this.height + TEAM_Y;
    const [from, to] = [this.x, this.x + 1].map((x) => parent.localToGlobal(x, y));
    const { $_view, $_layer } = Manager_T;
    $_layer.f_addUI($_view.f_getSubLayer(view as unknown as OpenView), team);
    const position = team.parent?.globalToLocal(from.x, from.y) ?? from;
    const scale = (team.parent?.globalToLocal(to.x, to.y) ?? to).x - position.x;
    Object.assign(team, { x: position.x, y: position.y, scaleX: scale, scaleY: scale });
  }
  /**
   * Selects or deselects a hero. If only one can be selected, this deselects the previous one, even if the view refuses
   * the new one.
   */
  private f_choose(slot: MaoXianHPGrid): void {
    const { view, chosen, limit } = this;
    const hero = slot.f_getInfo();
    if (!view || !hero) return;
    if (chosen.includes(slot)) {
      this.select(chosen.filter((other) => other !== slot));
      return;
    }
    const isFull = chosen.length >= limit;
    if (isFull && limit > 1) return;
    const kept = isFull ? [] : chosen;
    if (slot.f_getIsDead()) FloatMsg.f_show(word('maoXianIV26'));
    else this.select(view.f_canPutIn(hero) ? [...kept, slot] : kept);
  }
  private select(slots: MaoXianHPGrid[]): void {
    this.chosen = slots;
    for (const slot of this.slots) slot.f_setSelect(slots.includes(slot));
    this.view?.f_updateChooseList(slots.flatMap((slot) => slot.f_getInfo() ?? []));
  }
  f_disconectView(): void {
    if (!this.view) return;
    this.view = null;
    this.select([]);
    this.$_team.x = 0;
    this.$_team.y = TEAM_Y;
    this.$_team.scaleX = 1;
    this.$_team.scaleY = 1;
    this.addChild(this.$_team);
    for (const slot of this.slots) slot.f_setCB(null);
    this.drawTeam();
  }
  override f_dispose(): void {
    this.f_disconectView();
    super.f_dispose();
  }
}
