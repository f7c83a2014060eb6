import { modes } from '../../battle/flow/modes';
import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { FfywLabel } from './FfywConst';
import type { SealFight } from './FyywModel';

const constant = (id: number) => GameManager.cvo.f_getFyyw().f_getNumber(id);
const ground = () => ({ time: 1000 * constant(FfywLabel.TIME), scene: constant(FfywLabel.SCENE) });
const sum = (list: readonly { hp: number }[]) => list.reduce((all, { hp }) => all + hp, 0);

/** Fight against the monsters of a point. They keep their wounds afterwards. */
export const enterSealFight = modes.register(SceneType.$_SEAL_MONSTER, {
  plan: ({ $_items }: SealFight) => ($_items.length ? { ...ground(), enemies: [$_items] } : undefined),
  buttons: { auto: true, skip: () => models.f_getFyyw().$_isCanEnd },
  auto: true,
  report({ data, enemies }) {
    models.f_getFyyw().f_setHurt(sum(data.$_items.map(({ $_curHp: hp }) => ({ hp }))), sum(enemies));
    const left = enemies.map(({ item, hp }) => ({ $_bossid: item.id, $_hp: hp }));
    controls.$_fyyw.f_monsterSendInfo(data.id, left);
    return false;
  },
  // The result screen shows the damage until the rewards arrive.
  gains: () => word('ffywIV27', models.f_getFyyw().$_hurtper),
  loss: 'victory',
  back: ViewId.FYYW_MAP,
});

/** Fight against the player who holds a point. */
players.register(SceneType.$_SEAL_PEOPLE, {
  kind: 8,
  set: ground,
  // Reports the result with a message of its own. The result screen does not wait for the response.
  report({ data, isWin }) {
    const { $_chooseId } = models.f_getFyyw();
    if (data.$_isWin === undefined) controls.$_fyyw.f_playerSendResult($_chooseId, isWin ? 1 : 0);
    return false;
  },
  gains: () => word('ffywIV26'),
  back: ViewId.FYYW_MAP,
});
