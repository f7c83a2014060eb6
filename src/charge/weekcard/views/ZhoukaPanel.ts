import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { MrscPanelItemSkin } from '../../offers/skins';
import { zhoukaPanelSkin } from '../skins';
import type { ZhoukaCVO } from '../tables';
import { ZhoukaEvent } from '../ZhoukaConst';

/** Width of an entry in the list of weekly cards. */
const ENTRY_WIDTH = 120;
/** Left edge of the list for one to five cards. More cards fill the whole width and can be scrolled. */
const POSITIONS = [320, 245, 180, 125, 68];
const PANEL_WIDTH = 720;

interface Entry {
  index: number;
  row: ZhoukaCVO;
}

/** An entry in the list of weekly cards. */
export class ZhoukaPanelItem extends skinned(ScrollerItem2<Entry>, MrscPanelItemSkin) {
  override f_drawData({ index, row }: Entry): void {
    this.$_icon.source = `${row.$_icon}_png`;
    this.$_select.visible = models.f_getZhouka().$_index === index;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, () => models.f_getZhouka().f_select(this.$_data?.index ?? 0));
  }
}

/**
 * Shows the list of this week's cards, and above it the screen of the selected card (`ZhoukaView`). If the player has
 * already bought a card, only the screen of that card is shown, without the list.
 */
export class ZhoukaPanel extends skinned(PersistentView, zhoukaPanelSkin) {
  declare private cards: Rows<Entry>;

  override f_configUI(): void {
    super.f_configUI();
    this.cards = rowsIn(this.$_scroller, ZhoukaPanelItem);
    this.button(this.f_close, this.$_close);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getZhouka(), [ZhoukaEvent.$_INFO, ZhoukaEvent.$_SELECT], this.draw);
  }
  override f_show(index = 0): void {
    const model = models.f_getZhouka();
    if (!model.$_info?.id) model.$_index = Math.min(index, Math.max(0, model.f_cards.length - 1));
    super.f_show();
  }

  private draw(): void {
    const { f_cards, f_bought, $_index } = models.f_getZhouka();
    const width = Math.min(PANEL_WIDTH, ENTRY_WIDTH * f_cards.length);
    this.$_scroller.width = width;
    this.$_scroller.x = POSITIONS[f_cards.length - 1] ?? 0;
    this.$_window.visible = !f_bought;
    this.cards.show(f_cards.map((row, index) => ({ index, row })));
    const card = f_bought ?? f_cards[$_index] ?? f_cards[0];
    if (card) open(ViewId.ZHOUKA_VIEW, card.id);
  }

  /** Also closes the screen of the selected card. */
  private f_close(): void {
    Manager_T.$_view.f_hide(ViewId.ZHOUKA_VIEW);
    this.goBack();
  }
  override f_getBackData(): unknown[] {
    return [models.f_getZhouka().$_index];
  }
}
