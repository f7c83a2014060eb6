import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EventType, Label, skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { BaseDiamond } from '../../../items/icons/BaseDiamond';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { openPlayerCard } from '../../../login/portrait/player';
import { CheckPointOtherPlayerViewSkin } from '../skins';
import type { CheckPointCVO } from '../tables';

const ICONS_PER_ROW = 5;
/** Position of the first icon. */
const FIRST_ICON = [62, 283] as const;
/** Distance between neighbouring icons. */
const ICON_STEP = [112, 157] as const;
/** Height of the view and its background with one row of icons. */
const HEIGHT = 480;
/** Height of the view with two rows. */
const TALL_HEIGHT = 637;
/** Height of its background with two rows. */
const TALL_BACKGROUND = 596;
/** A value of `LookContext`: the player card gets the same buttons as in the list of friends. */
const OPENED_FROM = 4;

/** Describes a checkpoint and shows players who have passed it. */
export class CheckPointOtherPlayerView extends skinned(ScreenView, CheckPointOtherPlayerViewSkin) {
  $_cvo: CheckPointCVO | null = null;

  f_setCvo(row: CheckPointCVO): void {
    this.$_cvo = row;
    controls.$_battle.f_battleCheckPointReq(row.id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const battle = models.f_getBattle();
    this.follow(battle, [BattleEvent.$_BATTLE_CP_INFO], this.f_drawData);
  }

  private f_drawData(): void {
    const { $_cvo: row } = this;
    if (!row) return;
    this.$_name.text = row.$_name;
    this.$_desc.text = row.$_cpDes;
    this.$_power.value = row.$_recommendPower;
    this.$_players.removeChildren();
    const { $_checkPointPlayerList } = models.f_getBattle();
    const players = [...$_checkPointPlayerList].sort(([a], [b]) => a - b);
    for (const [i, [role, [item, name]]] of players.entries()) this.f_addPlayer(i, role, item, name);
    const hasTwoRows = players.length > ICONS_PER_ROW;
    this.$_rowImg2.visible = hasTwoRows;
    this.height = hasTwoRows ? TALL_HEIGHT : HEIGHT;
    this.$_bg.height = hasTwoRows ? TALL_BACKGROUND : HEIGHT;
    this.f_resize();
  }
  private f_addPlayer(index: number, role: number, item: number, name: string): void {
    const icon = this.$_players.addChild(new ItemIcon());
    icon.x = FIRST_ICON[0] + (index % ICONS_PER_ROW) * ICON_STEP[0];
    icon.y = FIRST_ICON[1] + Math.floor(index / ICONS_PER_ROW) * ICON_STEP[1];
    icon.item = item;
    icon.hasTip = false;
    icon.touchEnabled = true;
    icon.on(EventType.TOUCH_TAP, () => openPlayerCard({ id: role }, OPENED_FROM), this);
    const label = this.$_players.addChild(new Label());
    label.size = 20;
    label.textAlign = 'center';
    label.x = icon.x - 10;
    label.y = icon.y + BaseDiamond.H + 2;
    label.width = BaseDiamond.W + 20;
    label.textColor = QualityConst.f_getColor(GameManager.cvo.f_getItem().f_getCvo(item)?.f_quality ?? 0);
    label.text = name;
  }
}
