import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { ownPlayer } from '../../../login/portrait/player';
import type { TopTeamBattleData } from '../battle';
import type { TopTeamRole } from '../records';
import { TopTeamBattleEnemyItemSkin, TopTeamBattleItemSkin, TopTeamBattleSelfItemSkin } from '../skins';
import { TopTeamEvent } from '../TopTeamConst';
import { nameOf } from './TopTeamDuanWeiView';

const battle = () => models.f_getBattle();
const STEP = 90;
const BOUTS = 3;
const BOB = { low: 88, high: 80, ms: 500 };

/** Portrait of a player with the result of his bout. */
export class TopTeamBattleItem extends skinned(EUIView_T, TopTeamBattleItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    Tween.get(this.$_arrow, { loop: true }).to({ y: BOB.high }, BOB.ms).to({ y: BOB.low }, BOB.ms);
  }
  f_setData(isOwn: boolean, index: number, role: TopTeamRole | undefined): void {
    const isMystery = !!role?.$_isMystery;
    const player = role?.$_isSelf ? ownPlayer() : role?.player;
    this.$_iconBack.player = isMystery || !player ? null : { ...player, level: 0 };
    this.$_default.visible = isMystery;

    const { f_bossLevel, $_resultArr } = battle();
    const hasFought = index < f_bossLevel - 1;
    const hasWon = isOwn === !!$_resultArr[index];
    this.$_arrow.visible = index === f_bossLevel - 1;
    this.$_result.visible = hasFought;
    this.$_result.source = hasWon ? 'label_zqxd_sheng_png' : 'label_zqxd_bai_png';
    if (hasWon) this.$_result.filters = null;
    else FilterUtil_T.f_setGrayFilter(this.$_result);
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_arrow);
    super.f_dispose();
  }
}

/**
 * Panel with the player's side during a fight: the name of the player who is fighting, and the results of all bouts.
 */
export class TopTeamBattleSelfItem extends skinned(EUIView_T, TopTeamBattleSelfItemSkin) {
  private slots: TopTeamBattleItem[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.slots = Array.from({ length: BOUTS }, (_, i) => {
      const slot = this.$_slots.addChild(this.own(new TopTeamBattleItem()));
      slot.f_move(this.placeOf(i), 0);
      return slot;
    });
    this.drawBout();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(battle(), [BattleEvent.$_SELF_CARD_CHANGE], this.drawBout);
    this.follow(models.f_getTopTeam(), [TopTeamEvent.$_BATTLE_CHANGE], this.drawBout);
  }
  protected get isOwn(): boolean {
    return true;
  }
  protected placeOf(i: number): number {
    return STEP * i;
  }
  private drawBout(): void {
    const data = battle().$_curData as TopTeamBattleData | null;
    const side = (this.isOwn ? data?.$_selfs : data?.$_enemys) ?? [];
    const fighter = side[battle().f_bossLevel - 1];
    this.$_name.text = fighter ? nameOf(fighter) + word('topTeamIV33') : '';
    for (const [i, slot] of this.slots.entries()) slot.f_setData(this.isOwn, i, side[i]);
  }
}
/** Panel of the opponents, in mirrored order. */
export class TopTeamBattleEnemyItem extends skinned(TopTeamBattleSelfItem, TopTeamBattleEnemyItemSkin) {
  protected override get isOwn(): boolean {
    return false;
  }
  protected override placeOf(i: number): number {
    return 178 - STEP * i;
  }
}
