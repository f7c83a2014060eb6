import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { modes } from '../flow/modes';
import { players } from '../flow/players';
import { SceneType } from '../flow/SceneType';
import type { BattleCardItem } from '../units/BattleCardItem';

interface Sealed {
  /** The point of the map. */
  readonly id: number;
  readonly $_items: readonly BattleCardItem[];
}
interface Left {
  $_bossid: number;
  $_hp: number;
}

const constant = (id: number) => Number(GameManager.cvo.f_getFyyw().f_getDesSinglyInfo(id)?.$_value);
const ground = () => ({ time: 1000 * constant(4), scene: constant(5) });
const sum = (list: readonly { hp: number }[]) => list.reduce((all, { hp }) => all + hp, 0);

/** Against what is sealed at a point. What it loses stays lost. */
export const enterSealFight = modes.bring(SceneType.$_SEAL_MONSTER, {
  plan: ({ $_items }: Sealed) => ({ ...ground(), enemies: [$_items] }),
  buttons: { auto: true, skip: () => !!models.find('f_getFyyw')?.$_isCanEnd },
  auto: true,
  report({ data, enemies }) {
    const left = enemies.map(({ item, hp }): Left => ({ $_bossid: item.id, $_hp: hp }));
    controls.find('$_fyyw')?.f_monsterSendInfo(data.id, left);
    return false;
  },
  // Until the rewards come
  gains({ data, enemies }) {
    const before = sum(data.$_items.map(({ $_curHp: hp }) => ({ hp })));
    const share = before > 0 ? Math.ceil((100 * (before - sum(enemies))) / before) : 0;
    return word('ffywIV27', `${share}%`);
  },
  loss: 'victory',
  back: ViewId.FYYW_MAP,
});

players.bring(SceneType.$_SEAL_PEOPLE, {
  kind: 8,
  set: ground,
  // Its own message tells, and the result shows at once.
  report({ data, isWin }) {
    const point = models.find('f_getFyyw')?.$_chooseId ?? 0;
    if (data.$_isWin === undefined) controls.find('$_fyyw')?.f_playerSendResult(point, isWin ? 1 : 0);
    return false;
  },
  gains: () => word('ffywIV26'),
  back: ViewId.FYYW_MAP,
});

declare module '../../core/registry/known' {
  interface UpcomingControls {
    $_fyyw: BaseControl_T & {
      f_monsterSendInfo(point: number, left: readonly Left[]): void;
      f_playerSendResult(point: number, isWin: number): void;
    };
  }
}
