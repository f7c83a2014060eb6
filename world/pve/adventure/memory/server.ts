import { CELLS, MaoXianConst } from '../../../../src/pve/adventure/MaoXianConst';
import {
  MaoXianBoxAllInfoCMD,
  MaoXianBoxOpenCMD,
  MaoXianBoxTimeCMD,
  MaoXianCardOpenCMD,
  MaoXianPropUseCMD,
} from '../../../../src/pve/adventure/messages';
import { MaoXianBoxInfo } from '../../../../src/pve/adventure/records';
import { goods } from '../../../content/goods';
import { adminCommands } from '../../../core/admin';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward } from '../../../core/values';
import { takeItem } from '../../../items/stores/things';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { EYE, HOURGLASS, propGoods } from '../goods';
import { finishMission, type Run, registerMissionType, rowOf, sendProgress, startMission } from '../missions';
import { missions, worthOfCell } from '../tables';

const { $_TYPE_CARD, $_BOX_STATE_CLOSE, $_BOX_STATE_OPEN, $_BOX_STATE_HAVE_OPEN, $_BOX_STATE_ALPHA } = MaoXianConst;
const PAIRS = CELLS / 2;

// Durations, and changes of the time limit, in seconds
const MEMORIZE_SECONDS = 10;
const PLAY_SECONDS = 80;
const PAIR_BONUS = 3;
const MISS_PENALTY = -2;
const HOURGLASS_BONUS = 10;
const EYE_SECONDS = 4;
/** Seconds from the last pair to the end of the mission. */
const SECONDS_AFTER_LAST_PAIR = 2;
/** The server accepts requests that are this many seconds early or late, because the client's clock may be wrong. */
const CLOCK_TOLERANCE = 3;
// `$_source` is the reason for a change of the time limit: the index of a turned card (0 to 19), or one of these values
/** The player has used the hourglass. */
const SOURCE_PROP = 20;
/** The client does not show the change. */
const SOURCE_HIDDEN = 21;

/** State of a running memory game, in which the player turns over cards to find pairs. Times are in server seconds. */
interface Cards {
  /** Picture on each card, from 1 to 10. */
  kinds: number[];
  /** Indices of the cards whose pair has been found. */
  found: number[];
  /** Index of the open card that waits for a second one. */
  up?: number;
  start: number;
  end: number;
  /** All cards are shown face up until this time. */
  shownUntil: number;
}
declare module '../missions' {
  interface Run {
    /** Undefined until the game begins, when the player closes the description of the task. */
    cards?: Cards;
  }
}

const stateOf = ({ found, up }: Cards, card: number) =>
  found.includes(card) ? $_BOX_STATE_ALPHA : card === up ? $_BOX_STATE_OPEN : $_BOX_STATE_CLOSE;
/** Returns a card as the client receives it. */
const cardInfo = ({ kinds }: Cards, $_index: number, $_state: number) =>
  new MaoXianBoxInfo({ $_index, $_eventId: kinds[$_index], $_state });

function sendCards(server: GameServer, role: Role, cards: Cards): void {
  const $_showTime = Math.max(0, cards.shownUntil - server.seconds);
  const $_boxes = cards.kinds.map((_, card) => cardInfo(cards, card, stateOf(cards, card)));
  server.push(MaoXianBoxAllInfoCMD, { $_showTime, $_boxes }, role);
}
/** Changes the time limit and sends it to the client. Pass 0 seconds to send it unchanged. */
function changeTime(server: GameServer, role: Role, cards: Cards, $_source: number, $_seconds: number): void {
  cards.end += $_seconds;
  server.push(MaoXianBoxTimeCMD, { $_boxTime: cards.end, $_source, $_seconds }, role);
}
const isOver = (server: GameServer, { end }: Cards) => server.seconds > end + CLOCK_TOLERANCE;

registerMissionType($_TYPE_CARD, {
  begin(_server, _role, run) {
    run.search = 0;
    run.shop = propGoods.map(({ id }) => id);
  },
  sendState(server, role, { cards }) {
    if (!cards) return;
    changeTime(server, role, cards, SOURCE_HIDDEN, 0);
    sendCards(server, role, cards);
  },
  end(server, _role, run) {
    const { cards } = run;
    const [, target] = rowOf(run.id).$_taskInfo.split(',').map(Number);
    const seconds = cards ? Math.min(server.seconds, cards.end) - cards.start : 0;
    return { isFinish: run.task >= target, seconds };
  },
});

function runningGame({ adventure: { run } }: Role): Run | undefined {
  return run && rowOf(run.id).$_type === $_TYPE_CARD ? run : undefined;
}
function rewardPair(server: GameServer, role: Role, run: Run): void {
  if (!run.cards) return;
  run.task = run.cards.found.length / 2;
  run.search = Math.round((100 * run.task) / PAIRS);
  const gains = goods(worthOfCell(rowOf(run.id)), 'hero_exp', 'coin');
  reward(server, role, gains);
  run.gains.push(gains);
  sendProgress(server, role);
}

export const memoryServer: Feature = (server) => {
  const { answer } = server;
  answer(MaoXianCardOpenCMD, (role) => {
    const run = runningGame(role);
    if (!run || run.cards) return;
    const kinds = Array.from({ length: CELLS }, (_, i) => 1 + (i % PAIRS));
    for (let i = CELLS - 1; i > 0; i--) {
      const other = Math.floor(server.random() * (i + 1));
      [kinds[i], kinds[other]] = [kinds[other], kinds[i]];
    }
    const { seconds: start } = server;
    const cards = {
      kinds,
      found: [],
      start,
      shownUntil: start + MEMORIZE_SECONDS,
      end: start + MEMORIZE_SECONDS + PLAY_SECONDS,
    };
    run.cards = cards;
    changeTime(server, role, cards, SOURCE_HIDDEN, 0);
    sendCards(server, role, cards);
  });

  answer(MaoXianBoxOpenCMD, (role, { $_index }) => {
    const run = runningGame(role);
    const cards = run?.cards;
    const isValid = cards && $_index >= 0 && $_index < cards.kinds.length;
    if (!isValid || cards.up === $_index || cards.found.includes($_index)) return { $_boxes: [] };
    if (isOver(server, cards)) {
      finishMission(server, role, false);
      return { $_boxes: [] };
    }
    const { up } = cards;
    if (up === undefined) {
      cards.up = $_index;
      return { $_boxes: [cardInfo(cards, $_index, $_BOX_STATE_OPEN)] };
    }
    cards.up = undefined;
    const pair = [up, $_index];
    if (cards.kinds[up] !== cards.kinds[$_index]) {
      changeTime(server, role, cards, $_index, MISS_PENALTY);
      return { $_boxes: pair.map((card) => cardInfo(cards, card, $_BOX_STATE_CLOSE)) };
    }
    cards.found.push(...pair);
    rewardPair(server, role, run);
    changeTime(server, role, cards, $_index, PAIR_BONUS);
    // All pairs have been found. The client ends the mission when the time is up, so let it run out soon.
    if (cards.found.length === CELLS)
      changeTime(server, role, cards, SOURCE_HIDDEN, server.seconds + SECONDS_AFTER_LAST_PAIR - cards.end);
    return { $_boxes: pair.map((card) => cardInfo(cards, card, $_BOX_STATE_HAVE_OPEN)) };
  });
  answer(MaoXianPropUseCMD, (role, { $_type }) => {
    const cards = runningGame(role)?.cards;
    const item = { [MaoXianConst.$_BOX_ITEM_TYPE1]: HOURGLASS, [MaoXianConst.$_BOX_ITEM_TYPE2]: EYE }[$_type];
    const isAllowed = cards && item && !isOver(server, cards) && server.seconds >= cards.shownUntil - CLOCK_TOLERANCE;
    if (!isAllowed || !takeItem(server, role, item)) {
      refuse(server, role, Refusal.IMPOSSIBLE);
      return { $_type: 0 };
    }
    if (item === HOURGLASS) changeTime(server, role, cards, SOURCE_PROP, HOURGLASS_BONUS);
    else {
      // Extend the time limit by the seconds for which the cards are shown.
      cards.shownUntil = server.seconds + EYE_SECONDS;
      changeTime(server, role, cards, SOURCE_HIDDEN, EYE_SECONDS);
      sendCards(server, role, cards);
    }
    return { $_type };
  });
};

adminCommands.push({
  type: '副本',
  cmd: 'mission',
  desc: '开始本级的第几次冒险',
  example: 'mission 4',
  run(server, role, n) {
    const row = missions.rows.filter(({ $_diff }) => $_diff === role.adventure.level)[n - 1];
    if (!row) return '没有这次冒险';
    startMission(server, role, row);
    return `开始${row.$_name}`;
  },
});
