import { BattleEvent } from '../../../battle/engine/BattleEvent';
import type { VivoCombatInfo } from '../../../battle/flow/VivoCombatInfo';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuildBattleBossSkin } from '../skins';

const battle = () => models.f_getBattle();

/** Panel with the boss's remaining HP during a fight. */
export class GuildBattleBossView extends skinned(EUIView_T, GuildBattleBossSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(battle(), [BattleEvent.$_BATTLE_STATISTICS], this.draw);
    this.draw();
  }
  private draw(): void {
    const fight = battle().$_curData as VivoCombatInfo | null;
    if (!fight) return;
    const boss = battle().f_battle?.f_objectList.f_getEnemyById(fight.$_bossBase);
    const hp = boss?.f_hp ?? fight.hp;
    const maxHp = boss?.$_lastHpMax ?? fight.f_enemys[0].$_lastHpMax;
    this.$_name.text = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(fight.$_bossBase)?.$_name ?? '';
    this.$_bar.scaleX = maxHp ? Math.min(1, hp / maxHp) : 0;
    this.$_hp.text = [hp, maxHp].map((n) => GameUtil.f_getNumShortStr3(n)).join(' / ');
  }
}
