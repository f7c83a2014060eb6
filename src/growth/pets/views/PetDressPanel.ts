/*
 * Shows one page at a time, either the idle income or the pets, and creates it when its tab is
 * chosen. A request to open the panel can name a tab and a pet. The pet waits in a field until the
 * page exists, and is then handed over once.
 */
import { OpenCVO } from '../../../core/config/OpenCVO';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { PetDressConst } from '../PetDressConst';
import { PetDressView } from './PetDressView';
import { PetGuajiView } from './PetGuajiView';

const { $_TAB_GUAJI, $_TAB_DRESS } = PetDressConst;

/** Panel with two tabs: the idle income and the pets. */
export class PetDressPanel extends Panel4 {
  /** The pet that is selected when the tab with the pets opens. */
  declare private petToSelect: number | undefined;

  constructor() {
    super(ViewId.IDLE_PETS, true);
  }
  override f_start(): void {
    super.f_start();
    this.petToSelect = undefined;
    this.f_start2();
    this.f_setBackSize(716, 943);
    this.f_add($_TAB_GUAJI, 'label_tab_pet_guaji1_png', 'label_tab_pet_guaji2_png');
    this.f_add($_TAB_DRESS, 'label_tab_pet_dress1_png', 'label_tab_pet_dress2_png');
  }
  override f_show(tab?: number, data?: number): void {
    super.f_show();
    // Without a requested tab, a panel that is already open keeps its page.
    if (tab === undefined && this.$__currentView) return;
    // Must be set before the tab changes, because `f_createSubView` reads it.
    this.petToSelect = data;
    // If the pet tab is still locked, the request falls back to the idle income.
    const isOpen = tab !== $_TAB_DRESS || this.f_check(tab);
    const page = this.$__currentView;
    if (isOpen && tab === $_TAB_DRESS && page instanceof PetDressView) page.f_setData(data);
    else this.f_setTabByType(isOpen ? (tab ?? $_TAB_GUAJI) : $_TAB_GUAJI);
  }
  f_getBackData(): unknown[] {
    const isPetTab = this.$__tabType === $_TAB_DRESS;
    // The values have the order of the parameters of `f_show`.
    return isPetTab ? [$_TAB_DRESS, models.f_getPetDress().$_selectId] : [this.$__tabType];
  }
  override f_check(tab: number): boolean {
    return tab !== $_TAB_DRESS || OpenCVO.f_isOpenOne(OpenCVO.$_PET_DRESS, true);
  }
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    if (tab === $_TAB_DRESS) {
      const page = this.$__commonLayer.addChild(new PetDressView());
      this.$__currentView = page;
      page.f_setData(this.petToSelect);
    } else {
      const page = this.$__commonLayer.addChild(new PetGuajiView());
      this.$__currentView = page;
      page.setData();
    }
    // Cleared so that a later change of tab does not select the same pet again.
    this.petToSelect = undefined;
    if (tab === $_TAB_DRESS) this.f_setTitle('label_pet_dress_title_png', 76, 40);
    else this.f_setTitle('label_pet_guaji_title_png', 148, 40);
  }
}
