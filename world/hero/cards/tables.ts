import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { QualityConst } from '../../../src/core/config/QualityConst';
import { CardConfigCVO, MonsterRow } from '../../../src/hero/cards/CardConfigCVO';
import { CardModelCVO } from '../../../src/hero/cards/CardModelCVO';
import {
  CardExchangeCVO,
  CardExchangeMaCVO,
  CardHeroBookCVO,
  CardLabel,
  CardQualityCVO,
  CardTupoColorCVO,
} from '../../../src/hero/cards/tables';
import { talentsOf } from '../../battle/skills/talents';
import {
  bosses,
  Camp,
  type Card,
  CardType,
  cards,
  growth,
  heroes,
  isBest,
  mainRoles,
  monsters,
  partners,
  type Quality,
  qualities,
  sizeOf,
  stats,
} from '../../content/cast';
import { enemyStats, growthAt, LAST_RANK, phaseAt } from '../../content/curve';
import { equipment } from '../../content/goods';
import {
  angerSkill,
  combinationSkill,
  enemyId,
  heroItem,
  MASCOT,
  normalSkill,
  piece,
  spiritModel,
} from '../../content/ids';
import { costumeModels } from '../../growth/costumes/models';
import { petCards, petModels } from '../../growth/pets/cards';
import { spirits } from '../../growth/spirits/cast';
import { likedBy } from '../../pve/adventure/sweets/goods';
import { block, type TableRows } from '../../tables/write';
import { MIRROR } from '../house/goods';
import { firstStats, levels, phases, stars, starTypeOf } from './growth';

const letters = Object.keys(qualities) as Quality[];

const rowOf = (card: Card) => {
  const { star, lastStar, lastLevel } = qualities[card.quality];
  const attributes = growth(card);
  const isHero = card.type === CardType.HERO;
  return {
    id: card.id,
    $_name: card.name,
    $_quality: card.quality,
    $_type: card.type,
    $_modelID: card.id,
    $_camp: card.camp,
    $_location: card.location,
    sex: card.sex,
    $_scale: sizeOf(card.type),
    $_levType: star,
    $_growAttr: attributes,
    $_tupoAttr: attributes,
    $_phaseAttr: attributes,
    $_tupoType: starTypeOf(card),
    $_normalSkill: normalSkill(card.id),
    $_angerSkill: angerSkill(card.id),
    $_combinationSkill: partners(card) ? combinationSkill(card.id) : 0,
    $_combinationRule: partners(card),
    $_passiveSkill: talentsOf(card).join(','),
    ...(isHero ? firstStats(card) : stats(card)),
    $_isOpen: isHero,
    $_canTupo: isHero && card.quality !== 'C' && card.id > 100 ? 1 : 0,
    $_tupoMax: lastStar,
    $_levMax: lastLevel,
    $_shortDesc: `${noCampNote(card)}${initialStarNote(card)}${DESCRIPTIONS[card.location]}`,
    $_heroDes: '',
    $_skillModel: isHero && isBest(card),
    $_music: isHero ? `hero_${card.id}` : '',
    $_giftIdList: String(likedBy(card.id)),
  };
};
/**
 * When a hero has been recruited, the client shows him with the icon of his camp. If he has no camp, his description
 * says so, because the icon would otherwise seem to be missing.
 */
const noCampNote = (card: Card): string => (card.camp === Camp.NONE && heroes.includes(card) ? '无阵营 · ' : '');
/**
 * The client shows six stars as one red star, seven stars as two, and so on. So the description of heroes who begin
 * with more than five stars states the number.
 */
const initialStarNote = ({ quality }: Card): string =>
  qualities[quality].star > 5 ? `天生${qualities[quality].star}星 · ` : '';
const DESCRIPTIONS = [
  '',
  '坚守前排，守护同伴',
  '冲锋陷阵，斩敌于前',
  '勇往直前的主角',
  '立于后排，远程制敌',
  '治愈同伴，稳定战局',
];

const heights: Readonly<Record<number, number>> = { [CardType.BOSS]: 340, [CardType.MONSTER]: 240 };
const models = block(CardModelCVO, [
  ...cards.map(({ id, type, figure }) => {
    const $_bodyH = heights[type] ?? 288;
    return { id, $_resource: figure, $_headIcon: id, $_cardIcon: id, $_bodyH, $_bodyHitRec: $_bodyH / 2 };
  }),
  ...costumeModels,
  { id: MASCOT, $_resource: 'mascot' },
  // The player's figures on adventures, female and male
  { id: 9002, $_resource: 'explorer-girl' },
  { id: 9003, $_resource: 'explorer-boy' },
  ...petModels,
  ...spirits.map((_, i) => {
    const id = spiritModel(i + 1);
    return { id, $_resource: `spirit-${i + 1}`, $_headIcon: id, $_cardIcon: id, $_bodyH: 208, $_bodyHitRec: 104 };
  }),
]);

/** A card for each monster and boss at each rank. Enemies of a higher rank are stronger. */
const foes = block(
  MonsterRow,
  [...monsters, ...bosses].flatMap((card) =>
    Array.from({ length: LAST_RANK + 1 }, (_, rank) => ({
      id: enemyId(card.id, rank),
      $_heroBase: card.id,
      $_scale: sizeOf(card.type),
      $_type: card.type,
      $_passiveSkill: card.type === CardType.BOSS ? talentsOf(card).join(',') : '',
      ...enemyStats(card, rank),
      $_skillModel: card.type === CardType.BOSS,
    })),
  ),
);

/** Pieces that the client shows as examples for the empty equipment slots 1 to 6. */
const EXAMPLE_PIECES = [...[1, 2, 3, 4].map((slot) => equipment(slot, 3)), piece(5, 4), piece(6, 4)];
export const labels = block(LabelCVO, [
  { id: CardLabel.SHARE_PAUSE, $_valueStr: '60' },
  { id: CardLabel.MAIN_ROLE_ITEM, $_valueStr: '40000022' },
  { id: CardLabel.ONE_BY_ONE, $_valueStr: '60' },
  { id: CardLabel.DECOMPOSE, $_valueStr: '2,20|3,20' },
  { id: CardLabel.TARGET, $_valueStr: '501' },
  ...EXAMPLE_PIECES.map((item, i) => ({ id: CardLabel.SLOT + i + 1, $_valueStr: String(item) })),
]);

const heroesWithCamp = heroes.filter(({ camp }) => camp <= 3);
/** Diamonds that the player can claim in the hero book after getting a hero of this quality. */
const REWARDS: Record<Quality, number> = { C: 10, B: 20, A: 50, S: 100, SS: 150, SSR: 200, SSS: 300 };
/** Attributes and power of a hero at his highest level, with all his stars but at most ten. */
function maxedStats(card: Card) {
  const { lastLevel, lastStar } = qualities[card.quality];
  const factor = growthAt(lastLevel, phaseAt(lastLevel), Math.min(lastStar, 10));
  const { $_attack, $_hpMax, $_phyDef, $_magDef } = stats(card, factor);
  return {
    $_attr: `atk,${$_attack}|hp,${$_hpMax}|pdef,${$_phyDef}|mdef,${$_magDef}`,
    fc: Math.round($_attack + $_hpMax / 10 + $_phyDef + $_magDef),
  };
}
export const book = block(
  CardHeroBookCVO,
  [...heroes, ...mainRoles].map((card) => ({
    $_camp: card.camp,
    // In the hero book, this column contains the location.
    $_quality: card.location,
    $_card_id: card.id,
    $_item_id: heroItem(card.id),
    $_money: REWARDS[card.quality],
    ...maxedStats(card),
  })),
);

/** Quality grade of a hero by number of stars. */
const GRADES = [1, 1, 2, 3, 4, 5, 6, 6, 6, 6, 7];
const grades = block(
  CardTupoColorCVO,
  GRADES.map(($_grade, $_star) => ({ $_star, $_grade })),
);
const ranks = block(
  CardQualityCVO,
  letters.map((letter, i) => ({
    $_quality: letter,
    $_realZizi: i + 1,
    $_colorZizi: QualityConst.f_getImgIndex(letter),
  })),
);

/** Heroes whom the player can get in exchange for another one. */
export const exchanges = block(
  CardExchangeCVO,
  heroesWithCamp.filter((card) => card.quality === 'S').map(({ id }) => ({ $_targetBaseId: id })),
);
/**
 * To exchange a hero with six stars, the player gives five mirrors and a five-star copy of the new hero. Each further
 * star costs the same again.
 */
export const exchangeCosts = block(
  CardExchangeMaCVO,
  [6, 7, 8, 9, 10].map((star) => ({
    $_targetStar: star,
    $_maStar: 5,
    $_maCount: star - 5,
    $_loss: `item,${MIRROR.id},${5 * (star - 5)}`,
  })),
);

const cardRows = cards.map(rowOf);
export const cardTables: TableRows = {
  f_getCardConfigDicCVO: [block(CardConfigCVO, [...cardRows, ...petCards])],
  f_getCardModelCVO: [models],
  f_getCardLev: [levels],
  f_getCardTupo: [stars],
  f_getCardLabel: [labels],
  f_getCardHeroBook: [book],
  f_getCardTupoColor: [grades],
  f_getCardQuality: [ranks],
  f_getCardPhase: [phases],
  f_getCardExchange: [exchanges],
  f_getCardExchangeMa: [exchangeCosts],
  monster_data: [foes],
};
