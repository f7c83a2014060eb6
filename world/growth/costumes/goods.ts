import { type Costume, costumes, MALE_COSTUME_OFFSET } from '../../content/costumes';
import { attributes, checkpointName } from '../../content/curve';
import { good, registerGoods, worthOfQuality } from '../../content/goods';
import { costumeItem, costumeModel, Owner, ownItem } from '../../content/ids';
import type { RoleValues } from '../../core/values';

/** Seconds of a day. */
export const DAY = 24 * 60 * 60;

/** How players get a costume. */
interface Source {
  /** Text that tells the player how to get it. */
  from: string;
  /** Given to players who have reached this value. */
  reached?: readonly [value: 'f_level' | 'f_checkPoint' | 'f_vipLevel', min: number];
  /** Given once a week: on each server day that leaves this remainder when divided by 7. */
  weekday?: number;
  /** Duration in days, for temporary costumes. */
  days?: number;
}
const SHOP: Source = { from: '在钻石商店的时装页购买' };
/** Sources by number of the costume. The source of all other costumes is `SHOP`. */
const sources: Readonly<Record<number, Source>> = {
  1: { from: '玩家等级达到26级', reached: ['f_level', 26] },
  2: { from: `通关主线${checkpointName(150)}`, reached: ['f_checkPoint', 150] },
  3: { from: '开服每周第4天登录赠送，可穿戴3天', weekday: 4, days: 3 },
  5: { from: '玩家等级达到40级', reached: ['f_level', 40] },
  6: { from: '开服每周第6天登录赠送，可穿戴1天', weekday: 6, days: 1 },
  7: { from: `通关主线${checkpointName(120)}`, reached: ['f_checkPoint', 120] },
  14: { from: 'VIP等级达到6级', reached: ['f_vipLevel', 6] },
};
/**
 * Returns the number of a costume. This is its id, except for the male versions of the main role's costumes: they have
 * the number of the female version, because one item unlocks both.
 */
export const numberOf = ({ id }: Costume): number => (id > MALE_COSTUME_OFFSET ? id - MALE_COSTUME_OFFSET : id);
export const itemOf = (costume: Costume): number => costumeItem(numberOf(costume));
export const sourceOf = (costume: Costume): Source => sources[numberOf(costume)] ?? SHOP;
/** Returns the text that the costume screen shows while the player does not have the costume. */
export function wayToGet(costume: Costume): string {
  const source = sourceOf(costume);
  return source === SHOP ? source.from : `${source.from}（通过邮件发放）`;
}
export const hasReached = ({ reached }: Source, values: RoleValues): boolean =>
  !!reached && Number(values[reached[0]]) >= reached[1];

// Stars

export const STARS = 5;
/** Power that a costume with one star gives to its hero, by quality. */
const POWER: Readonly<Record<number, number>> = { 4: 60, 5: 120, 6: 200, 7: 320 };
/** Charm that each star gives, by quality. */
const CHARM: Readonly<Record<number, number>> = { 4: 10, 5: 25, 6: 50, 7: 100 };
export const attributesAt = ({ grade }: Costume, star: number): string =>
  attributes(POWER[grade] * (1 + 0.6 * (star - 1)));
export const charmOf = (costume: Costume): number => (sourceOf(costume).days ? 0 : CHARM[costume.grade]);

/** Each star after the first costs a copy of the costume or this item. */
export const PIECE = ownItem(Owner.COSTUMES, 1);
export const THREAD = ownItem(Owner.COSTUMES, 2);
/** Returns the amount of thread that a star costs, in addition to a costume. */
export const threadCost = ({ grade }: Costume, star: number): number => (star - 1) * 5 * (grade - 3);

/** All costumes. Those of the main role are contained once, in the female version. */
export const costumeKinds = costumes.filter(({ id }) => id < MALE_COSTUME_OFFSET);
registerGoods([
  good(PIECE, '万能裁片', 1000, 6, 'rolled-cloth', 'pink', '为任意时装升星时，可代替一件同名时装'),
  good(THREAD, '华彩丝线', 10, 5, 'sewing-string', 'gold', '为时装升星所需的丝线'),
  ...costumeKinds.map((costume) => {
    const { days, from } = sourceOf(costume);
    const { name, grade, n, cards } = costume;
    const worth = worthOfQuality(grade);
    const text = days ? '激活后限时穿戴，到期后外观与属性一同消失' : '激活后永久拥有，多余的时装可用于升星';
    return {
      ...good(itemOf(costume), name, days ? 0 : worth, grade, '', 'pink', `${text}。获得方式：${from}`),
      image: costumeModel(cards[0], n),
      sign: undefined,
      row: { $_attr: attributesAt(costume, 1), ...(days && { $_effect: `dress_time,${days * DAY}` }) },
    };
  }),
]);
/**
 * Goods of the costume shop, with their count and the weekly limit. The shop also sells the costumes that players
 * get for a level or a stage, because each further star costs another copy.
 */
export const sold: readonly (readonly [item: number, count: number, limit: number])[] = [
  [THREAD, 10, 10],
  [PIECE, 1, 2],
  ...costumeKinds
    .filter((costume) => sourceOf(costume) === SHOP || sourceOf(costume).reached)
    .map((one) => [itemOf(one), 1, 1] as const),
];
