import { MaoXianConst as Event } from '../../../src/pve/adventure/MaoXianConst';
import { MaoXianFightResCMD } from '../../../src/pve/adventure/messages';
import { enemyHp } from '../../content/curve';
import { goods, toRewardItems } from '../../content/goods';
import { reward } from '../../core/values';
import { takeItem } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { FIGHTS } from './boards';
import { clearCell, giveFoundItems } from './cells';
import { eventAt, type RunningMission } from './missions';
import { BOSS_GROUP, groups, Task, worthOfCell } from './tables';

/*
 * Fights against the monsters on a board. The client reports each fight in three messages: the HP of the monsters, the
 * HP of the heroes, and the end of the fight. It repeats them if the connection was lost.
 */

/** Returns the ids of the monsters in a group. */
const monstersOf = ({ $_monster }: { $_monster: string }) => $_monster.split('|').map(Number);

/** Records the HP that the monsters on a cell have after a fight. */
export function recordMonsterHp(
  { run, row }: RunningMission,
  cell: number,
  reported: readonly (readonly [monster: number, hp: number])[],
): void {
  const event = eventAt(run, cell);
  if (run.won?.cell === cell && event === Event.$_WALK) run.won.isReportedAgain = true;
  const containsAll = (group: { $_monster: string }) => reported.every(([id]) => monstersOf(group).includes(id));
  const groupsOfLevel = groups.rows.filter(({ $_diff }) => $_diff === row.$_diff);
  // For each fight after a talk, the client chooses another group. Find out which one it is.
  const isNewGroup = event === Event.$_TALK_FIGHT;
  if (isNewGroup) run.groups[cell] = groupsOfLevel.find(containsAll)?.$_group ?? 0;
  const group = groupsOfLevel.find(({ $_group }) => $_group === run.groups[cell]);
  if (!group || !containsAll(group) || !FIGHTS.includes(event)) return;
  const fullHp = () => Object.fromEntries(monstersOf(group).map((id) => [id, enemyHp(id)]));
  const hpById = isNewGroup ? Object.fromEntries(reported) : (run.enemies[cell] ?? fullHp());
  // Monsters without HP stay dead.
  for (const [id, hp] of reported) hpById[id] = hpById[id] && Math.min(enemyHp(id), hp);
  run.enemies[cell] = hpById;
}
/** Called when a fight has ended. If all monsters on its cell are dead, gives the rewards and sends them. */
export function endFight(server: GameServer, role: Role, mission: RunningMission): void {
  const { run } = mission;
  let isNewVictory = false;
  for (const [cell, hpById] of Object.entries(run.enemies)) {
    if (Object.values(hpById).some(Boolean)) continue;
    run.won = { cell: Number(cell), gains: winFight(server, role, mission, Number(cell)) };
    isNewVictory = true;
  }
  if (!run.won || !(isNewVictory || run.won.isReportedAgain)) return;
  run.won.isReportedAgain = false;
  server.push(MaoXianFightResCMD, { $_items: toRewardItems(run.won.gains) }, role);
}
/** Removes the monsters on a cell with a scroll (`$_ITEM_MAGIC`), which counts as a victory. */
export function banishMonsters(server: GameServer, role: Role, mission: RunningMission, cell: number): void {
  if (eventAt(mission.run, cell) === Event.$_FIGHT && takeItem(server, role, Event.$_ITEM_MAGIC))
    winFight(server, role, mission, cell);
}

/** Clears the cell of beaten monsters, gives the rewards and returns them. */
function winFight(server: GameServer, role: Role, { run, row }: RunningMission, cell: number): string {
  // Some cells contain a talk that leads to a fight (`$_TALK_FIGHT`). The client chooses the monsters of this fight at
  // random. If it chooses the boss, the victory does not count for the task of beating the boss, and brings no key.
  const isBoss = run.groups[cell] === BOSS_GROUP && eventAt(run, cell) === Event.$_FIGHT;
  const task = Number(row.$_taskInfo.split(',')[0]);
  if (task === Task.MONSTERS || (task === Task.BOSS && isBoss)) run.task++;
  run.beaten++;
  const gains = goods((isBoss ? 4 : 1) * worthOfCell(row), 'hero_exp', 'coin');
  reward(server, role, gains);
  run.gains.push(gains);
  if (isBoss) giveFoundItems(server, role, cell, `item,${Event.$_ITEM_KEY},1`);
  delete run.groups[cell];
  delete run.enemies[cell];
  clearCell(server, role, run, cell);
  return gains;
}
