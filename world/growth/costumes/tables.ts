import { DressCharmCVO, DressCVO, DressHeroCVO, DressType } from '../../../src/growth/costumes/tables';
import { card } from '../../content/cast';
import { type Costume, costumeRow, costumes } from '../../content/costumes';
import { attributes } from '../../content/curve';
import { costumeModel } from '../../content/ids';
import { block } from '../../tables/write';
import { attributesAt, itemOf, PIECE, STARS, sourceOf, THREAD, threadCost, wayToGet } from './goods';

const rowsOf = (costume: Costume) => {
  const { id, n, cards, name, grade } = costume;
  const { days } = sourceOf(costume);
  const last = days ? 1 : STARS;
  return Array.from({ length: last }, (_, i) => {
    const star = i + 1;
    return {
      id: costumeRow(costume, star),
      $_name: name,
      $_nextId: star < last ? costumeRow(costume, star + 1) : 0,
      $_type: days ? DressType.TEMPORARY : DressType.PERMANENT,
      $_heroId: wearersId(costume),
      $_index: id,
      $_star: star,
      // Each star after the first costs another copy of the costume or the item `PIECE`. If the player has both, the
      // client shows the copy as the price.
      $_itemId: star > 1 ? `${PIECE}|${itemOf(costume)}` : `${itemOf(costume)}`,
      $_cost: star > 1 ? `item,${THREAD},${threadCost(costume, star)}` : '',
      $_attr: attributesAt(costume, star),
      $_way: wayToGet(costume),
      $_modelId: costumeModel(cards[0], n),
      $_dressImg: `dress_${costumeModel(cards[0], n)}`,
      $_dressKuang: `dress_kuang_${grade}`,
    };
  });
};
/** Returns the id of the row that lists the heroes who can wear the costume. It is the card id of the first hero. */
const wearersId = ({ cards: [first] }: Costume): number => first;

export const costumeRows = block(DressCVO, costumes.flatMap(rowsOf));
const wearers = new Map(costumes.map((costume) => [wearersId(costume), costume]));
export const wearerRows = block(
  DressHeroCVO,
  [...wearers].map(([id, { cards }]) => ({
    id,
    $_name: card(cards[0]).name,
    $_heroIds: cards.join('|'),
    $_sex: id < 100 ? card(id).sex : 0,
  })),
);

/** Charm levels, starting with 0, and the charm that they require. */
const CHARM_LEVELS: readonly (readonly [name: string, charm: number, award?: string])[] = [
  ['素颜', 0],
  ['清秀', 10, `item,${THREAD},10`],
  ['可人', 35, 'gold,100'],
  ['优雅', 70, `item,${THREAD},20`],
  ['动人', 120],
  ['迷人', 180, 'item,40000001,3'],
  ['风华', 260, `item,${THREAD},30`],
  ['璀璨', 360],
  ['倾城', 500, `item,${PIECE},1`],
  ['绝代', 700, 'gold,500'],
  ['耀世', 950],
  ['传奇', 1300, `item,${PIECE},2`],
  ['万众瞩目', 1800, 'gold,2000'],
];
/** Power that each charm level adds to every hero in the line-up. */
const POWER_PER_LEVEL = 40;
export const charmRows = block(
  DressCharmCVO,
  CHARM_LEVELS.map(([$_name, $_cost, $_award = ''], lv) => ({
    lv,
    $_name,
    $_cost,
    $_award,
    $_attr: lv ? attributes(POWER_PER_LEVEL * lv) : '',
    $_lvIcon: `dress_level_${lv}`,
  })),
);
