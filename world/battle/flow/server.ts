import {
  BattleCheckPointInfoCMD,
  BattleCheckPointPlayerTipCMD,
  BattleCheckPointProgressCMD,
  BattleCheckPointShareCMD,
  BattleCheckPointStageCMD,
  BattleEnterDunCMD,
  BattleGetHookRewardCMD,
  BattleHookRewardCMD,
  BattleMainDunCMD,
  BattleQuickFightCMD,
  BattleQuickFightGetCMD,
} from '../../../src/battle/flow/messages';
import { checkpoint, companions, idle, pageOf } from '../../content/curve';
import { amounts, gainsOf, goods } from '../../content/goods';
import { heroItem, LAST_CHECKPOINT } from '../../content/ids';
import { reward, showGains, spend } from '../../core/values';
import { mainRoleOf } from '../../items/stores/grown';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';

declare module '../../server/World' {
  interface Role {
    mainLine: {
      /** Seconds since 1970 from which on idle rewards gather. */
      since: number;
      /** Checkpoints whose award it has taken. */
      awards: number[];
      /** Quick fights of today: free ones left, bought ones used. */
      free: number;
      bought: number;
    };
  }
}

const FULL = 8 * 60;
/** Idle minutes that a quick fight brings. */
const QUICK = 120;
const FREE = 1;
/** Others who have passed a checkpoint, as many as a list shows. */
const SHOWN = 10;

/** What the next bought quick fight of a day costs: 20, 40, 60 … */
export const quickPrice = (bought: number): string => amounts({ gold: Math.min(100, 20 * (bought + 1)) });
/** Whoever has finished a page of checkpoints gets something extra; none for those within a page. */
export const stageAward = (id: number): string =>
  pageOf(id) === pageOf(id + 1) ? '' : goods(10 * pageOf(id) + 40, 40_000_001, 'gold');

export const mainLine: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachEntry, world } = server;
  const today = () => ({ free: FREE, bought: 0 });
  rolePart('mainLine', () => ({ since: server.seconds, awards: [], ...today() }));

  const gathered = ({ mainLine: { since }, values: { f_checkPoint } }: Role) =>
    amounts(idle(f_checkPoint, Math.min(FULL, (server.seconds - since) / 60)));
  const tellGathered = (role: Role) => {
    const $_rewards = gainsOf(gathered(role)).flatMap(({ good, count }) =>
      good && count > 0 ? [{ $_item: good.id, $_count: count }] : [],
    );
    push(
      BattleHookRewardCMD,
      { $_checkPoint: role.values.f_checkPoint, $_since: role.mainLine.since, $_rewards },
      role,
    );
  };
  const tellQuick = (role: Role) => {
    const { free, bought } = role.mainLine;
    push(BattleQuickFightGetCMD, { $_free: free, $_bought: bought }, role);
  };
  /** Percent of the roles that have not come so far. */
  const behind = (id: number) => {
    const others = world.roles.filter((role) => role.values.f_checkPoint < id);
    return Math.floor((100 * others.length) / world.roles.length);
  };
  const tellProgress = (role: Role) => {
    const id = role.values.f_checkPoint;
    push(BattleCheckPointProgressCMD, { $_percent: behind(id) }, role);
    push(BattleCheckPointShareCMD, { $_stage: pageOf(id + 1) - 1, $_percent: behind(id) }, role);
  };

  eachDay((role) => {
    Object.assign(role.mainLine, today());
    tellQuick(role);
  });
  eachEntry((role) => {
    tellGathered(role);
    tellQuick(role);
    tellProgress(role);
    push(BattleCheckPointStageCMD, { $_ids: role.mainLine.awards }, role);
  });

  answer(BattleEnterDunCMD, () => ({ $_canEnter: true }));
  answer(BattleMainDunCMD, (role, { $_isWin }) => {
    const id = role.values.f_checkPoint + 1;
    if (!$_isWin || id > LAST_CHECKPOINT) return { $_result: 0, $_checkPoint: role.values.f_checkPoint };
    reward(server, role, checkpoint(id).gains);
    for (const [after, card] of companions) if (after === id) reward(server, role, `item,${heroItem(card)},1`);
    role.values.f_checkPoint = id;
    tellProgress(role);
    return { $_result: 1, $_checkPoint: id };
  });

  answer(BattleGetHookRewardCMD, (role) => {
    const gains = gathered(role);
    if (server.seconds - role.mainLine.since >= 60) {
      role.mainLine.since = server.seconds;
      reward(server, role, gains);
      showGains(server, role, gains);
    }
    tellGathered(role);
  });
  answer(BattleQuickFightCMD, (role) => {
    const part = role.mainLine;
    if (part.free > 0) part.free--;
    else if (spend(server, role, quickPrice(part.bought))) part.bought++;
    else return;
    const gains = amounts(idle(role.values.f_checkPoint, QUICK));
    reward(server, role, gains);
    showGains(server, role, gains);
    tellQuick(role);
  });

  answer(BattleCheckPointStageCMD, (role, { id }) => {
    const { awards } = role.mainLine;
    const award = stageAward(id);
    if (award && id <= role.values.f_checkPoint && !awards.includes(id)) {
      awards.push(id);
      reward(server, role, award);
      showGains(server, role, award);
    }
    return { $_ids: awards };
  });
  answer(BattleCheckPointInfoCMD, (role, { id }) => {
    const passed = world.roles.filter((other) => other.values.f_checkPoint >= id);
    const $_players = passed
      .filter((other) => other !== role)
      .slice(-SHOWN)
      .map((other) => ({ $_rid: other.id, $_item: heroItem(mainRoleOf(other)), $_name: other.name }));
    return { $_count: passed.length, $_players };
  });
  answer(BattleCheckPointPlayerTipCMD, (role, { f_stage }) => ({
    $_values: world.roles
      .filter((other) => other !== role && pageOf(other.values.f_checkPoint + 1) === f_stage)
      .slice(-SHOWN)
      .map((other) => other.values.f_checkPoint + 1),
  }));
};
