import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import type { Table } from '../../core/registry/tables';
import { tables } from '../../core/registry/tables';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import { BattleEvent } from '../engine/BattleEvent';
import { foe, modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import { addTally } from './tally';

/** The boss of the day. */
export interface DreamBoss {
  /** Whether damage counts, or the seconds that the line-up lasts. */
  readonly $_type: number;
  readonly $_bossId: number;
  readonly $_sceneId: number;
  /** Makes him stronger, time after time. */
  readonly $_yzBuff: number;
}

const BY_DAMAGE = 1;

const battle = () => models.f_getBattle();

/** Notes what has been reached, and the reward for it; none below the first. */
function count({ $_type }: DreamBoss, damage: number, seconds: number) {
  const dream = models.find('f_getSxmj');
  const isByDamage = $_type === BY_DAMAGE;
  const value = isByDamage ? damage : Math.floor(seconds);
  const tier = dream?.f_hurtTongji(value);
  if (!dream || !tier) return undefined;
  Object.assign(dream, { [isByDamage ? '$_totalHurt' : '$_totalTime']: value, $_cvoTongji: tier });
  const [from, top] = isByDamage ? [tier.$_hurt, tier.$_hurtTop] : [tier.$_time, tier.$_timeTop];
  return { tier, top, progress: top <= 0 ? 1 : Math.max(0, value - from) / (top - from) };
}

export const enterDream = modes.bring(SceneType.$_SXMJ, {
  plan({ $_bossId, $_sceneId }: DreamBoss) {
    const boss = foe($_bossId);
    boss.$_psSkillList = boss.f_cvo?.$_passiveSkill ?? [];
    const seconds = tables.has('f_getSxmjDicCVO') ? GameManager.cvo.f_getSxmjDicCVO().$_timeFight : 0;
    return { scene: $_sceneId, enemies: [[boss]], time: 1000 * seconds };
  },
  buttons: { auto: true, replay: false },
  report({ data, damage, seconds }) {
    const hurt = damage(data.$_bossId);
    count(data, hurt, seconds);
    const isByDamage = data.$_type === BY_DAMAGE;
    controls.find('$_sxmj')?.f_sendHurt(isByDamage ? hurt : 0, isByDamage ? 0 : Math.floor(seconds));
    return false;
  },
  draw: (screen) => addTally(screen, parts.find('SxmjTongjiView')),
  hud() {
    const Widget = parts.find('SxmjTongjiView');
    if (!Widget) return [];
    const widget = new Widget();
    widget.f_move(85, -220);
    widget.f_setViewBg(true);
    widget.f_addE(battle(), BattleEvent.$_BATTLE_STATISTICS, () => {
      const { f_battle: fight, $_battlePassTime: ms, $_curData } = battle();
      const data = $_curData as DreamBoss | null;
      if (!fight || !data) return;
      const damage = fight.f_damageTo(data.$_bossId);
      const reached = count(data, damage, ms / 1000);
      if (reached) {
        const { tier, top, progress } = reached;
        if (data.$_type === BY_DAMAGE) widget.f_setViewData(damage, top, String(tier.$_lvl), progress);
        else widget.f_setViewData2(ms, top, tier.$_lvl, progress);
      }
      const boss = fight.f_objectList.f_getEnemyById(data.$_bossId);
      if (boss) widget.f_updateYazhi(fight.$_buff.f_getSuperposBy(boss.$_id, data.$_yzBuff) ?? 0);
    });
    return [widget];
  },
  loss: 'result',
});

declare module '../../core/registry/known' {
  interface UpcomingControls {
    $_sxmj: BaseControl_T & { f_sendHurt(damage: number, seconds: number): void };
  }
  interface UpcomingTables {
    /** Seconds for a fight. */
    f_getSxmjDicCVO: Table & { $_timeFight: number };
  }
}
