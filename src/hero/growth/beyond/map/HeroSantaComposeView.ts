/*
 * Lets the player pick a tab and a stone, and sends a request to compose as many as the costs
 * allow. `drawList` chooses the stones of the tab and raises `$_COMPOSE_SELECT`. The handler of
 * that event stores the stone and schedules `drawTop`, so a tap on an item and a selection by code
 * take the same path. The reply arrives as `$_STAR_STONE_COMPOSE` and starts an effect, which
 * holds back the list until it ends.
 */
import { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { SILENTLY } from '../../../../framework/ui/scroll/ScrollerBaseContainer';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { bagItemsOf } from '../bagItems';
import { HeroSantaEvent } from '../HeroSantaConst';
import { HeroSantaComposeItem } from './HeroSantaComposeItem';
import { HeroSantaComposeSkin } from './skins';

const COLUMNS = 5;
/** Width of the frame around the selected tab. */
const FRAME = 7;
/** Colour of a cost that the player can pay. */
const ENOUGH_COLOR = 0xfff3d5;
/** Position of the success effect. */
const EFFECT = { x: 340, y: 240 };
/**
 * Tabs count from 1, while the array from `tabs` counts from 0, hence `i + 1` and `type - 1`
 * below.
 */
const FIRST_TAB = 1;
/** Minimum `y` of the text with the required number of stones. Stones with many attributes move it down. */
const MIN_NEED_Y = 372;

/** Composes star stones into better ones, as many at once as the player can pay for. */
export class HeroSantaComposeView extends skinned(ScreenView, HeroSantaComposeSkin) {
  /** Selected tab, 1 to 4. */
  private type: number = FIRST_TAB;
  /** Item id of the selected kind of stone, 0 for none. */
  private stone = 0;
  /** Whether the success effect plays. The list is redrawn after it. */
  private isEffectPlaying = false;
  declare private effects: Effects;
  declare private list: Rows<number>;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_effLayer));
  }
  override f_show(type = FIRST_TAB): void {
    this.type = type;
    super.f_show();
    this.drawLater(this.drawList);
  }
  /**
   * Returns the arguments in the order in which `f_show` takes them, so that the same tab can be
   * opened again.
   */
  override f_getBackData(): unknown[] {
    return [this.type];
  }
  private get tabs() {
    return [this.$_type1, this.$_type2, this.$_type3, this.$_type4];
  }
  /**
   * Undefined if the selected stone has no compose row, as when `stone` is 0 for an empty tab.
   * `drawTop` and `f_onCompose` both check this.
   */
  private get row() {
    return GameManager.cvo.f_getSanTaCompose().f_getInfo(this.stone);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getHeroSanta('compose_bg', 'png');
    this.button(this.close, this.$_btnCloseBack);
    this.button(this.f_onCompose, this.$_btnBack, this.$_btnLabel);
    this.list = rowsIn(this.$_scroller, HeroSantaComposeItem, { columns: COLUMNS });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getHeroSanta();
    for (const [i, tab] of this.tabs.entries()) {
      this.f_addE(tab, EventType.TOUCH_TAP, () => {
        this.type = i + 1;
        this.drawLater(this.drawList);
      });
    }
    // Redraws the top part only. `drawList` raises this event itself, so calling it from here
    // would repeat without end.
    this.f_addE(model, HeroSantaEvent.$_COMPOSE_SELECT, (stone: number) => {
      this.stone = stone;
      this.list.f_setSelectData(stone, SILENTLY);
      this.drawLater(this.drawTop);
    });
    this.followHoldings(this.drawList);
    this.f_addE(model, HeroSantaEvent.$_STAR_STONE_COMPOSE, this.onComposed);
  }

  private drawList(): void {
    if (this.isEffectPlaying) return;
    const table = GameManager.cvo.f_getSanTaCompose();
    // Several bag entries can share a base id. The set keeps one of each, so that a kind of stone
    // appears once in the list.
    const held = new Set(bagItemsOf('f_santaStone').map((stone) => stone.f_base_id));
    const stones = [...held].filter((stone) => table.f_getInfo(stone)?.$_type === this.type);
    // Keep the same stone selected if possible, so that the player can go on with it.
    if (!stones.includes(this.stone)) this.stone = stones[0] ?? 0;
    this.list.show(stones);
    const reds = [this.$_typeRed1, this.$_typeRed2, this.$_typeRed3, this.$_typeRed4];
    for (const [i, tab] of this.tabs.entries()) {
      reds[i].x = tab.x + 48;
      reds[i].visible = models.f_getHeroSanta().f_starMapComposeTypeRed(i + 1);
    }
    this.$_selectImg.x = this.tabs[this.type - 1].x - FRAME;
    // Raised even if the selection is unchanged, because the number held may have changed and
    // `drawTop` has to show it. It comes after `list.show`, so that the items already have their
    // new data. For an empty tab it passes 0.
    models.f_getHeroSanta().raise(HeroSantaEvent.$_COMPOSE_SELECT, this.stone);
  }
  private drawTop(): void {
    const { row, stone } = this;
    this.$_topGroup.visible = !!row;
    this.$_costGroup.visible = !!row;
    this.$_emptyTxt.visible = !row;
    if (!row) return;
    const items = GameManager.cvo.f_getItem();
    const [from, to] = [items.f_getCvo(stone), items.f_getCvo(row.$_newItem)];
    const held = models.f_getItems().f_getCountByBase(stone);
    this.$_fromIcon.item = from ?? null;
    this.$_toIcon.item = to ?? null;
    this.$_fromName.html = from?.f_colorName ?? '';
    this.$_toName.html = to?.f_colorName ?? '';
    this.$_fromAttr.text = from?.$_attr.f_getAttrShowStr(',', '+') ?? '';
    this.$_toAttr.text = to?.$_attr.f_getAttrShowStr(',', '+') ?? '';
    this.$_needTxt.text = `${held}/${row.$_needCount}`;
    // Keeps the text 2 pixels below the attributes, but never above `MIN_NEED_Y`. If the
    // attributes end at y 350, the text stays at 372; if they end at 390, it moves to 392. The
    // attribute text must be set first, since its height is measured here.
    this.$_needTxt.y = Math.max(MIN_NEED_Y, this.$_fromAttr.y + this.$_fromAttr.textHeight + 2);
    const [cost] = row.$_loss;
    this.$_costImg.source = cost?.f_iconSource ?? '';
    // Number of compositions that the held stones allow: 17 stones at 5 each give 3. The label
    // gets this number together with the cost.
    const times = Math.floor(held / row.$_needCount);
    this.$_costTxt.html = cost ? GainLossVO.f_getLossLabelTxt(cost, ENOUGH_COLOR, times) : '';
  }

  private f_onCompose(): void {
    const { row, stone } = this;
    if (!row) {
      FloatMsg.f_show(word('heroSantaIV1'));
      return;
    }
    // The stones themselves are added as a cost, so that the check and the minimum below cover
    // them like any other cost.
    const costs = [...row.$_loss, new GainLossVO(`item,${stone},${row.$_needCount}`)];
    if (!GainLossVO.f_isAllEnough(costs, true)) return;
    // The scarcest cost sets the number. If 17 stones are held at 5 each and 2000 of another cost
    // at 900 each, the results are 3 and 2, so 2 is taken and 10 stones are sent. The request
    // carries the number of stones to use up, not the number of compositions. The check above
    // ensures that the result is at least 1.
    const times = Math.min(...costs.map((cost) => Math.floor(cost.f_selfCount / cost.num)));
    controls.$_heroSanta.f_sendCompose(stone, times * row.$_needCount);
  }
  private onComposed([item, count]: [item: number, count: number]): void {
    // Set before the effect starts, so that changes of holdings or tabs meanwhile don't redraw the
    // list. The callback clears it before calling `drawList`, which would otherwise return at
    // once, and then opens the screen with the gained item.
    this.isEffectPlaying = true;
    this.effects.play('santa_stone_compose', EFFECT, () => {
      this.isEffectPlaying = false;
      this.drawList();
      open(ViewId.GONG_XI_HUO_DE, [[item, count]]);
    });
  }
}
