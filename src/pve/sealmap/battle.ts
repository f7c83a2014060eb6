import { modes } from '../../battle/flow/modes';
import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { SealMapConstant } from './FfywConst';
import type { SealFight } from './FyywModel';

const constant = (id: number) => GameManager.cvo.f_getFyyw().f_getNumber(id);
const fightConstants = () => ({
  time: 1000 * constant(SealMapConstant.FIGHT_SECONDS),
  scene: constant(SealMapConstant.SCENE),
});
const totalHp = (list: readonly { hp: number }[]) => list.reduce((all, { hp }) => all + hp, 0);

/** Fight against the monsters that guard a point on the map. Their remaining HP is kept for the next fight. */
export const enterSealFight = modes.register(SceneType.$_SEAL_MONSTER, {
  plan: ({ $_items }: SealFight) => ($_items.length ? { ...fightConstants(), enemies: [$_items] } : undefined),
  buttons: { auto: true, skip: () => models.f_getFyyw().$_isCanEnd },
  auto: true,
  report({ data, enemies }) {
    models.f_getFyyw().f_setHurt(totalHp(data.$_items.map(({ $_curHp: hp }) => ({ hp }))), totalHp(enemies));
    const left = enemies.map(({ item, hp }) => ({ $_bossid: item.id, $_hp: hp }));
    controls.$_fyyw.f_monsterSendInfo(data.id, left);
    return false;
  },
  // The result screen shows the damage until the rewards arrive.
  gains: () => word('ffywIV27', models.f_getFyyw().$_hurtper),
  defeatScreen: 'victory',
  back: ViewId.FYYW_MAP,
});

/** Fight against the player who holds a point. */
players.register(SceneType.$_SEAL_PEOPLE, {
  kind: 8,
  tableValues: fightConstants,
  report({ data, isWin }) {
    const { $_chooseId } = models.f_getFyyw();
    // If `$_isWin` is set, the server has already decided the fight.
    if (data.$_isWin === undefined) controls.$_fyyw.f_playerSendResult($_chooseId, isWin ? 1 : 0);
    // The result screen does not wait for the response.
    return false;
  },
  gains: () => word('ffywIV26'),
  back: ViewId.FYYW_MAP,
});
