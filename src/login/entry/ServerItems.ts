import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { ItemRenderer_TT } from '../../framework/ui/widgets/lists/ItemRenderer_TT';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import type { ServerEntry, ServerGroup } from '../LoginModel';
import { CLOSED } from './answers';
import { ServerGroupItemSkin, ServerItemSkin } from './skins';

/** A group in the server list. */
export class ServerGroupItem extends skinned(ItemRenderer_TT<ServerGroup>, ServerGroupItemSkin) {
  protected override dataChanged(): void {
    this.$_name.text = this.data.name;
  }
  override f_dispose(): void {
    super.f_dispose();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}

/** A server in the list, with the account's role on it. */
export class ServerItem extends skinned(ItemRenderer_TT<ServerEntry>, ServerItemSkin) {
  protected override dataChanged(): void {
    const { name, state, nick_name, level, sex, icon, icon_back } = this.data;
    this.$_icon.source = stateIcon(state);
    const hasRole = !!nick_name;
    this.$_txtServer.text = hasRole ? '' : name;
    this.$_txtServer1.text = hasRole ? name : '';
    this.$_txtName.text = nick_name ?? '';
    this.$_txtLevel.text = hasRole ? word('shezhiIV10', level) : '';
    this.$_has.x = hasRole ? 329 : 332;
    this.$_has.y = hasRole ? 6 : 21;
    this.$_has.visible = hasRole || this.isInFirstGroup;
    this.$_head.visible = hasRole && !!sex;
    this.$_head.player = { id: 0, name: '', sex: sex ?? 0, icon: icon ?? 0, frame: icon_back ?? 0 };
  }
  /** True if this server is in the first group, which lists the servers on which the account has a role. */
  private get isInFirstGroup(): boolean {
    const [firstGroup] = models.f_getLogin().$_serverList ?? [];
    return !!firstGroup?.list.some(({ serverID }) => serverID === this.data.serverID);
  }

  override f_dispose(): void {
    super.f_dispose();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}

/** Returns the icon for a closed or a new server, or null. New servers have the state 1. */
function stateIcon(state: number): string | null {
  if (state === CLOSED) return 'login2_iconWeihu_png';
  return state > 0 && state <= 1 ? 'login_enterchoose_xin_png' : null;
}
