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
const PORTRAIT_DISTANCE = 90;
const BOUTS = 3;
const ARROW_MOVE = { low: 88, high: 80, ms: 500 };

/** Portrait of a player with the result of his bout. */
export class TopTeamBattleItem extends skinned(EUIView_T, TopTeamBattleItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    Tween.get(this.$_arrow, { loop: true })
      .to({ y: ARROW_MOVE.high }, ARROW_MOVE.ms)
      .to({ y: ARROW_MOVE.low }, ARROW_MOVE.ms);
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

/** Panel of the player's team. Shows the name of the member who is fighting, and the result of each bout. */
export class TopTeamBattleSelfItem extends skinned(EUIView_T, TopTeamBattleSelfItemSkin) {
  private portraits: TopTeamBattleItem[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.portraits = Array.from({ length: BOUTS }, (_, i) => {
      const portrait = this.$_slots.addChild(this.own(new TopTeamBattleItem()));
      portrait.f_move(this.portraitX(i), 0);
      return portrait;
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
  protected portraitX(i: number): number {
    return PORTRAIT_DISTANCE * i;
  }
  private drawBout(): void {
    const data = battle().$_curData as TopTeamBattleData | null;
    const side = (this.isOwn ? data?.$_selfs : data?.$_enemys) ?? [];
    const fighter = side[battle().f_bossLevel - 1];
    this.$_name.text = fighter ? nameOf(fighter) + word('topTeamIV33') : '';
    for (const [i, portrait] of this.portraits.entries()) portrait.f_setData(this.isOwn, i, side[i]);
  }
}
/** Panel of the opponents, in mirrored order. */
export class TopTeamBattleEnemyItem extends skinned(TopTeamBattleSelfItem, TopTeamBattleEnemyItemSkin) {
  protected override get isOwn(): boolean {
    return false;
  }
  protected override portraitX(i: number): number {
    return 178 - PORTRAIT_DISTANCE * i;
  }
}
