import { good, registerGoods } from '../../content/goods';
import { petCostumeItem, petModel } from '../../content/ids';
import { pets } from './kinds';

/** Prices in diamonds, by id of the pet. Pets without a price are rewards. */
export const PET_PRICES: Readonly<Record<number, number>> = { 3: 800, 4: 2000, 5: 4000, 6: 8000, 8: 15_000 };
/** Duration of a trial in days. */
export const TRIAL_DAYS = 3;
/** Ids of the pets that players can also get for a few days. */
const trials = [5];
const TRIAL_OFFSET = 100;
export const trialItem = (pet: number): number => petCostumeItem(TRIAL_OFFSET + pet);

/** `days` is the duration of a trial, 0 for a permanent pet. */
const goodOf = (id: number, pet: number, days: number) => {
  const { name, grade } = pets[pet - 1];
  const duration = days ? `，陪伴${days}天` : '';
  const worth = days ? 0 : (PET_PRICES[pet] ?? 0);
  return {
    ...good(
      id,
      `${days ? '试养·' : '宠物·'}${name}`,
      worth,
      grade,
      '',
      'gold',
      `使用后宠物“${name}”加入队伍${duration}`,
    ),
    image: petModel(pet),
    sign: undefined,
    row: { $_effect: `pet,${pet}`, $_usable: true },
  };
};
registerGoods([
  ...pets.map((_, i) => goodOf(petCostumeItem(i + 1), i + 1, 0)),
  ...trials.map((pet) => goodOf(trialItem(pet), pet, TRIAL_DAYS)),
]);
/** Returns the pet that an item unlocks, and the duration in days; 0 for a permanent pet. */
export function petOfItem(item: number): { pet: number; days: number } | undefined {
  const n = item - petCostumeItem(0);
  const pet = n % TRIAL_OFFSET;
  return pets[pet - 1] && n > 0 && n < 2 * TRIAL_OFFSET ? { pet, days: n > TRIAL_OFFSET ? TRIAL_DAYS : 0 } : undefined;
}
