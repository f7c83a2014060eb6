import { GameManager } from '../../../../core/GameManager';
import { skinned } from '../../../../engine';
import { Manager_T } from '../../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../../framework/ui/LayerSubIndex_T';
import { ScrollerContainer } from '../../../../framework/ui/scroll/ScrollerContainer';
import { ScrollerItem } from '../../../../framework/ui/scroll/ScrollerItem';
import { coverScreen } from '../../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { ItemIcon } from '../../../../items/icons/itemIcon';
import { SpiritEquipBookItemViewSkin, SpiritEquiplBookViewSkin } from '../skins';
import type { SpiritEquipSuitCVO } from '../tables';
import { suitColor } from './suits';

/** Quality that the second filter button shows: blue. The first button shows all suits. */
const FIRST_QUALITY = 3;
/** Distance by which the mark extends beyond the selected filter button on the left and on the right. */
const MARK_MARGIN = 24;
/** Number of icons in a row, and the distance between two icons. */
const COLUMNS = 5;
const DISTANCE = { x: 125, y: 153 };
/** Height of a suit without its rows of icons. */
const HEIGHT_WITHOUT_ICONS = 174;
const BOTTOM_HEIGHT = 64;

/** Lists all suits. Buttons filter them by quality. */
export class SpiritEquipBookView extends skinned(ScreenView, SpiritEquiplBookViewSkin) {
  declare private list: ScrollerContainer;

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getJingLingPath('equip_back', 'jpg');
    this.list = Manager_T.$_pool.f_create(ScrollerContainer);
    this.list.f_initialize(SpiritEquipBookItemView);
    this.$_scroller.f_container = this.list;
    const filters = [this.$_filter0, this.$_filter1, this.$_filter2, this.$_filter3, this.$_filter4, this.$_filter5];
    for (const [i, button] of filters.entries()) this.button(() => this.f_filter(i), button);
    this.button(this.goBack, this.$_closeBtn);
    this.f_filter(0);
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT;
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  /** Shows the suits of one quality, or all of them if `filter` is 0. `filter` is the index of the button. */
  private f_filter(filter: number): void {
    const suits = GameManager.cvo.f_getSpiritEquipSuit().f_getAllInfo();
    const isShown = ({ $_quality }: SpiritEquipSuitCVO) => !filter || $_quality === filter + FIRST_QUALITY - 1;
    this.list.f_setDataProvider(suits.filter(isShown));
    this.$_scroller.f_scrollTo(0, false);
    this.$_marker.x = this.$_filters.x + this.$_filters.$children[filter].x - MARK_MARGIN;
  }
}

/** A suit with its effect and the icons of its pieces. */
export class SpiritEquipBookItemView extends skinned(ScrollerItem<SpiritEquipSuitCVO>, SpiritEquipBookItemViewSkin) {
  override f_itemRepaint(): void {
    const { $_data: suit } = this;
    if (suit) this.$_height = heightOf(suit);
  }
  override f_drawData(suit: SpiritEquipSuitCVO): void {
    this.$_name.text = suit.$_name;
    this.$_desc.html = `(${suit.$_count})${suit.f_buffCvo?.des ?? ''}`;
    this.$_name.textColor = this.$_desc.textColor = suitColor(suit);
    this.$_descBack.width = this.$_desc.width + 5;
    for (const icon of [...this.$_icons.$children]) icon.removeFromParent();
    for (const [i, piece] of suit.f_equipCvoArr.entries()) {
      const icon = this.$_icons.addChild(Object.assign(new ItemIcon(), { hasInfoTip: true }));
      icon.x = 34 + DISTANCE.x * (i % COLUMNS);
      icon.y = 88 + DISTANCE.y * Math.floor(i / COLUMNS);
      icon.item = piece.$_id;
    }
    const height = heightOf(suit);
    this.$_back.height = height - 10;
    this.$_bottom.y = height - BOTTOM_HEIGHT;
  }
}
const heightOf = ({ $_count }: SpiritEquipSuitCVO): number =>
  DISTANCE.y * Math.ceil($_count / COLUMNS) + HEIGHT_WITHOUT_ICONS;
