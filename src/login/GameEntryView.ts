import { GameManager } from '../core/GameManager';
import { GameUtil } from '../core/role/GameUtil';
import { RoleEvent } from '../core/role/RoleEvent';
import type { HomeView2 } from '../core/upcoming';
import { ViewId } from '../core/ViewId';
import { skinned } from '../engine';
import { EventFunManager } from '../framework/EventFunManager';
import { Manager_T } from '../framework/Manager_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import { ViewLoading_T } from '../framework/ui/ViewLoading_T';
import { EUIView_T } from '../framework/ui/widgets/EUIView_T';
import { ItemsConst } from '../items/stores/ItemsConst';
import { HeadIcon2 } from './portrait/HeadIcon2';
import { IconEvent } from './portrait/IconConst';
import { GameEntryViewSkin } from './skins';

const SHOWN = [
  RoleEvent.$_UPDATE_NICK,
  RoleEvent.$_UPDATE_LEVEL,
  RoleEvent.$_UPDATE_GOLD,
  RoleEvent.$_UPDATE_COIN,
] as const;

/** The role and the ways to the scenes, in the place of the home screen, which will take over. */
export class GameEntryView extends skinned(EUIView_T, GameEntryViewSkin) implements HomeView2 {
  declare $_head: HeadIcon2;

  constructor() {
    super();
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_HOME, this);
    this.f_loginSucc();
  }

  get f_bottom(): null {
    return null;
  }
  get f_battle(): null {
    return null;
  }

  f_loginSucc(first = true): void {
    ViewLoading_T.f_getInstance().f_hide();
    const { $_model, $_control } = GameManager;
    $_control.$_login.f_cleanLoading(true);
    $_model.f_getItems().f_afterLogin(first);
    for (const store of [ItemsConst.$_BAG, ItemsConst.$_EQUIE, ItemsConst.$_MAOXIAN]) {
      $_control.$_items.f_itemsQuery(store);
    }
    $_model.f_hero.f_afterLogin(!first);
    $_control.$_hero.f_posAttrs();
    if (!first) EventFunManager.f_dispatchFun($_model.$_roleDispatcher, RoleEvent.$_RECONNECT);
  }

  override f_configUI(): void {
    super.f_configUI();
    const { $_model, $_control } = GameManager;
    this.$_head = this.own(Manager_T.$_pool.f_create(HeadIcon2));
    this.f_addViewChild(this.$_head, this.$_portrait, this.$_portrait, this.$_portrait);
    this.button(() => Manager_T.$_view.f_show(ViewId.CONFIG), this.$_btnBack, this.$_btnLabel);
    this.button(() => $_control.map.f_showMain(), this.$_city);
    this.button(() => $_control.map.f_showYewai(), this.$_field);
    this.button(() => $_control.map.f_showGuild(), this.$_guild);
    this.$_server.text = $_model.f_getLogin().$_serverName;
    this.showRole();
    this.f_addResize(this.f_resize);
    this.f_resize();
  }
  /** The ways to other places keep to the lower edge. */
  f_resize(): void {
    this.$_places.y = Manager_T.$_stage.$_contentHeight - this.$_places.height;
  }
  f_showBattle(): void {}
  /** The scenes hide parts that this has not. */
  f_switchVisible(): void {}
  override f_addEvent(): void {
    super.f_addEvent();
    for (const event of SHOWN) this.f_addE(GameManager.$_model.$_roleDispatcher, event, this.showRole);
    this.f_addE(GameManager.$_model.f_icon, IconEvent.$_ICON_UPD, this.showRole);
  }

  private showRole(): void {
    const { $_role: role, f_icon: icons } = GameManager.$_model;
    if (!role) return;
    this.$_head.f_setSex(role.$_career);
    this.$_head.f_setData(icons.$_iconBase, icons.$_iconBackBase);
    this.$_name.text = role.f_showNickName;
    this.$_level.text = `Lv.${role.f_level}`;
    this.$_gold.text = GameUtil.f_getNumShortStr3(role.f_gold);
    this.$_coin.text = GameUtil.f_getNumShortStr3(role.f_coin);
  }
}
