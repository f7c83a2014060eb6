import { GameConst } from '../../../src/core/config/GameConst';
import { MonsterRow } from '../../../src/hero/cards/CardConfigCVO';
import { YxslHurCVO, YxslOtherCVO, YxslResCVO } from '../../../src/pve/herotrial/tables';
import { TitleActivityConst, YxslNumber } from '../../../src/pve/herotrial/YxslConst';
import { talentsOf } from '../../battle/skills/talents';
import { runs } from '../../content/calendar';
import { bosses, CardType, card, sizeOf } from '../../content/cast';
import { bossHp, foeStats, foes, usual } from '../../content/curve';
import { goods } from '../../content/goods';
import { foe, Scene } from '../../content/ids';
import { block } from '../../tables/write';

export const FREE = 3;
export const MOST_BOUGHT = 5;
export const PRICE = 50;

/**
 * Offset of the strength in monster ids, because other modes use the numbers below. Each run of the activity has two
 * bosses, one after the other.
 */
const OWN = 500;
const CHANGE = 4;
const trials = runs('heroTrial').flatMap(({ n, first, last }) =>
  [
    [first, first + CHANGE - 1],
    [first + CHANGE, last],
  ].map(([begin, end], i) => {
    const id = 2 * n - 1 + i;
    const boss = bosses[(3 * id) % bosses.length].id;
    return { id, boss, begin, end, level: usual(begin).level, monster: foe(boss, OWN + id) };
  }),
);

/** An average line-up survives for about a minute. The HP are so high that nobody can beat the boss in that time. */
const STRENGTH = 0.9;
const SECONDS = 60;
const MANY = 12;
export const trialBosses = block(
  MonsterRow,
  trials.map(({ boss, level, monster }) => {
    const [usualFoe] = foes(level, STRENGTH, [boss]);
    return {
      id: monster,
      $_heroBase: boss,
      $_scale: sizeOf(CardType.BOSS),
      $_type: CardType.BOSS,
      $_skillModel: true,
      $_passiveSkill: talentsOf(card(boss)).join(','),
      ...foeStats(card(boss), usualFoe % 1000),
      $_hpMax: MANY * bossHp(level, SECONDS),
    };
  }),
);

/** Damage at which each level is full, relative to an average line-up. */
const FULL = [0.1, 0.25, 0.45, 0.7, 1, 1.4, 1.9, 2.5];
/** Effect on the diamonds among the rewards of the last level. */
const SHINE = 'diamond_orange1';
function gainsOf(level: number, i: number): string {
  const things = i % 2 ? [40_000_021, 40_000_061] : [40_000_031, 40_000_051];
  return goods((level * (i + 2)) / 5, things[0], i > 3 ? 'gold' : things[1], 'coin');
}

export const rows = block(
  YxslResCVO,
  trials.map(({ id, level, begin, end, monster }) => ({
    id,
    $_monsterid: monster,
    $_gain: gainsOf(level, FULL.length - 1),
    $_gain_eff: `|${SHINE}|`,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${begin}`,
    $_end: `${end}`,
    $_icon: 'yxsl_icon',
    $_icontext: 'label_yxsl',
    $_title: 'label_yxsl',
    bg: `yxsl_bg${id % 2}`,
    $_group: id,
    $_openday: `${begin}|${end}`,
    $_viewIndex: TitleActivityConst.$_VIEWINDEX0,
  })),
);

export const levels = block(
  YxslHurCVO,
  trials.flatMap(({ id, level }) =>
    FULL.map((part, i) => {
      const damage = (share: number) => Math.round((share * bossHp(level, SECONDS)) / 1000) * 1000;
      return {
        id,
        lv: i + 1,
        $_hurtdown: damage(FULL[i - 1] ?? 0),
        $_hurtup: damage(part),
        $_gian: gainsOf(level, i),
      };
    }),
  ),
);

export const numbers = block(YxslOtherCVO, [
  { id: YxslNumber.FREE, num: FREE },
  { id: YxslNumber.MOST_BOUGHT, num: MOST_BOUGHT },
  { id: YxslNumber.PRICE, num: PRICE },
  { id: YxslNumber.SCENE, num: Scene.ARENA },
]);
