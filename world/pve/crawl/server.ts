import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { HpKind } from '../../../src/pve/crawl/CrawlConst';
import {
  DiLaoAngerCMD,
  DiLaoBuffSelectCMD,
  DiLaoDiyuCMD,
  DiLaoHeroCMD,
  DiLaoHpCMD,
  DiLaoRe0CMD,
  DiLaoResCMD,
  DiLaoStarCMD,
} from '../../../src/pve/crawl/messages';
import { crawlPeriod } from '../../content/calendar';
import { toRewardItems } from '../../content/goods';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { refuse } from '../../core/notices';
import { hasNoEffect, uses } from '../../items/stores/server';
import type { Feature } from '../../server/GameServer';
import { buyBuff, choose, restart } from './choices';
import { earnStars, endFight, recordAnger, recordEnemyHp, recordHeroHp, saveTeam } from './fights';
import { Potion } from './goods';
import { deadHeroes, fillAnger, healHeroes, reviveHeroes, woundedHeroes } from './potions';
import { angerInfo, boughtInDifficulty, hpInfo, newRun, sendState, startPeriod, teamInfo, versionInfo } from './run';
import { DIFFICULTIES, levelOf, stages } from './tables';

hasNoEffect.set(Potion.REVIVE, (role) => !deadHeroes(role).length);
hasNoEffect.set(Potion.HEAL, (role) => !woundedHeroes(role).length);
uses.set(Potion.REVIVE, reviveHeroes);
uses.set(Potion.HEAL, healHeroes);
uses.set(Potion.ANGER, fillAnger);

export const crawlServer: Feature = (server) => {
  const { answer, rolePart, onEnter, eachDay, onGrowTo } = server;
  rolePart('crawl', () => newRun(0, 1));
  onEnter((role) => {
    startPeriod(server, role);
    sendState(server, role);
  });
  eachDay((role) => {
    startPeriod(server, role);
    sendState(server, role);
  });
  onGrowTo((role, level) => {
    const first = stages.rows.findLast((row) => levelOf(row.$_diff) <= level - 8)?.$_diff ?? 1;
    role.crawl = newRun(crawlPeriod(server).n, Math.min(DIFFICULTIES - 1, first));
  });

  // Fights

  answer(DiLaoHeroCMD, (role) => {
    if (isOpen(server, role, OpenCVO.$_DILAO)) saveTeam(server, role);
    else refuse(server, role, Refusal.NOT_OPEN);
    return teamInfo(role);
  });
  answer(DiLaoHpCMD, (role, { $_kind, $_hp }) => {
    if ($_kind === HpKind.OWN) recordHeroHp(role, $_hp);
    else recordEnemyHp(role, $_hp);
    return hpInfo(role, $_kind);
  });
  answer(DiLaoAngerCMD, (role, { $_anger }) => {
    recordAnger(role, $_anger);
    return angerInfo(role);
  });
  answer(DiLaoResCMD, (role, { $_isWin }) => ({ $_gains: toRewardItems(endFight(server, role, $_isWin)) }));
  answer(DiLaoStarCMD, (role, { $_won }) => {
    earnStars(role, $_won);
    return { $_stars: role.crawl.stars };
  });

  // Between fights

  answer(DiLaoBuffSelectCMD, (role, { $_diff, $_stage, $_buffId }) => {
    const refusal = buyBuff(server, role, $_diff, $_stage, $_buffId);
    if (refusal) refuse(server, role, refusal);
    return { $_bought: boughtInDifficulty(role) };
  });
  answer(DiLaoDiyuCMD, (role, { $_choose }) => {
    const refusal = choose(server, role, $_choose);
    if (refusal) refuse(server, role, refusal);
    return versionInfo(role);
  });
  answer(DiLaoRe0CMD, (role) => {
    const refusal = restart(server, role);
    if (refusal) refuse(server, role, refusal);
    return {};
  });
};

adminCommands.push({
  type: '副本',
  cmd: 'crawl',
  desc: '地牢的难度与已通关的阶段',
  example: 'crawl 1 7',
  run(server, role, difficulty, stage = 0) {
    const { first, team } = role.crawl;
    role.crawl = { ...newRun(crawlPeriod(server).n, Math.min(first, difficulty)), difficulty, stage, team };
    role.crawl.stars = 20;
    sendState(server, role);
    return `难度${difficulty}，第${stage}层`;
  },
});
