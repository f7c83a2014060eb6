import { models } from '../../core/registry/models';
import { EventType, skinned } from '../../engine';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import type { ServerEntry, ServerGroup } from '../LoginModel';
import type { LoginView } from './LoginView';
import { ServerGroupItem, ServerItem } from './ServerItems';
import { ServerSelectViewSkin } from './skins';

const HEIGHT = 798;
const GROUP_WIDTH = 158;
const SERVER_WIDTH = 411;

/** The server list: groups on the left, the servers of the selected group on the right. */
export class ServerSelectView extends skinned(ScreenView, ServerSelectViewSkin) {
  /** The login screen, which receives the chosen server. */
  $_parent: LoginView | null = null;
  $_selectedGItem: ServerGroup | null = null;

  constructor() {
    super();
    this.touchEnabled = true;
  }

  override f_configUI(): void {
    super.f_configUI();
    const groups = models.f_getLogin().$_serverList ?? [];
    this.$_groupList.f_initBtnListData(ServerGroupItem, groups, GROUP_WIDTH, HEIGHT, true);
    this.$_groupList.$_itemList.gap = 5;
    this.$_itemList.f_initBtnListData(ServerItem, null, SERVER_WIDTH, HEIGHT, true);
    this.$_itemList.$_itemList.gap = 2;
    this.$_itemList.$_scroller.verticalScrollBar.visible = true;
    // The first group lists the servers on which the account has a role. If it is empty, select the second group.
    this.$_groupList.$_itemList.selectedIndex = groups[0]?.list.length ? 0 : 1;
    this.f_onSelectGroup();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_groupList.$_itemList, EventType.CHANGE, this.f_onSelectGroup);
    this.f_addE(this.$_itemList.$_itemList, EventType.CHANGE, this.f_onSelectServer);
    this.f_addE(this.$_btnClose, EventType.TOUCH_TAP, this.close);
  }

  f_setData(parent: LoginView): void {
    this.$_parent = parent;
  }

  f_onSelectGroup(): void {
    const group = this.$_groupList.$_itemList.selectedItem as ServerGroup | undefined;
    if (!group || group === this.$_selectedGItem) return;
    this.$_selectedGItem = group;
    this.$_itemList.f_dataProvider(group.list, true);
    this.$_none.visible = !group.list.length;
  }
  f_onSelectServer(): void {
    this.$_parent?.f_setServer(this.$_itemList.$_itemList.selectedItem as ServerEntry | undefined);
    this.close();
  }

  override f_dispose(): void {
    super.f_dispose();
    this.$_parent = null;
    this.$_selectedGItem = null;
  }
}
