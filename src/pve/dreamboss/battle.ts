import { BattleEvent } from '../../battle/engine/BattleEvent';
import { createEnemy, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { progressBetween } from '../herotrial/levels';
import { addTally } from '../herotrial/tally';
import { SxmjTongjiView } from '../herotrial/views/SxmjTongjiView';
import { limitsOf } from './dreams';
import { DreamType } from './SxmjConst';
import type { SxmjBossCVO } from './tables';

const battle = () => models.f_getBattle();
const dream = () => models.f_getSxmj();

/**
 * Updates the result and its reward tier in the model. Also returns the tier with its upper limit and the progress to
 * that limit from 0 to 1.
 */
function updateResult(boss: SxmjBossCVO, damage: number, seconds: number) {
  const isByDamage = boss.$_type === DreamType.DAMAGE;
  const value = isByDamage ? damage : Math.floor(seconds);
  const tier = dream().f_hurtTongji(value, boss);
  Object.assign(dream(), {
    $_totalHurt: isByDamage ? value : 0,
    $_totalTime: isByDamage ? 0 : value,
    $_cvoTongji: tier ?? null,
  });
  if (!tier) return undefined;
  const [from, top] = limitsOf(tier, boss.$_type);
  return { tier, top, progress: progressBetween(value, from, top) };
}

const enterDream = modes.register(SceneType.$_SXMJ, {
  plan({ $_bossId, $_sceneId }: SxmjBossCVO) {
    const boss = createEnemy($_bossId);
    boss.$_psSkillList = boss.f_cvo?.$_passiveSkill ?? [];
    return {
      scene: $_sceneId,
      enemies: [[boss]],
      time: 1000 * GameManager.cvo.f_getSxmjDicCVO().$_sxmjZaXiang.$_timeFight,
    };
  },
  summonsHavePassives: true,
  buttons: { auto: true, replay: false },
  report({ data, damage, seconds }) {
    updateResult(data, damage(data.$_bossId), seconds);
    controls.$_sxmj.f_sendHurt(dream().$_totalHurt, dream().$_totalTime);
    return false;
  },
  draw(screen, { data, damage, seconds }) {
    // Calculate the result again, because it is reset when the rewards arrive.
    updateResult(data, damage(data.$_bossId), seconds);
    addTally(screen, SxmjTongjiView);
  },
  hud() {
    const widget = new SxmjTongjiView();
    widget.f_move(85, -220);
    widget.f_setViewBg(true);
    widget.f_addE(battle(), BattleEvent.$_BATTLE_STATISTICS, () => {
      const { f_battle: fight, $_battlePassTime: ms, $_curData } = battle();
      const data = $_curData as SxmjBossCVO | null;
      if (!fight || !data) return;
      const damage = fight.f_damageTo(data.$_bossId);
      const reached = updateResult(data, damage, ms / 1000);
      if (reached) {
        const { tier, top, progress } = reached;
        if (data.$_type === DreamType.DAMAGE) widget.f_setViewData(damage, top, String(tier.$_lvl), progress);
        else widget.f_setViewData2(ms, top, tier.$_lvl, progress);
      }
      const boss = fight.f_objectList.f_getEnemyById(data.$_bossId);
      if (boss) widget.f_updateYazhi(fight.$_buff.f_getSuperposBy(boss.$_id, data.$_yzBuff) ?? 0);
    });
    return [widget];
  },
  // The boss cannot be beaten. So every fight is a defeat, but the result screen looks like that of a victory.
  defeatScreen: 'victory',
});

/** Starts the fight against the boss of the day. */
export function f_sxmj(boss: SxmjBossCVO): void {
  enterDream(boss);
}
