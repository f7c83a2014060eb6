import { CardType, FIGURE_SCALE, sizeOf } from '../../content/cast';
import { petModel } from '../../content/ids';
import { DEFAULT_PET_CARD, defaultPet, type PetLook, pets } from './kinds';

const looks: readonly (readonly [card: number, figure: string, look: PetLook])[] = [
  [DEFAULT_PET_CARD, 'pet-0', defaultPet],
  ...pets.map((look, i) => [petModel(i + 1), `pet-${i + 1}`, look] as const),
];

/** Cards of the pets in battle, where they cannot be attacked. */
export const petCards = looks.map(([id, , { name }]) => ({
  id,
  $_name: name,
  $_quality: 'C',
  $_type: CardType.PET,
  $_modelID: id,
  $_scale: sizeOf(CardType.PET),
  $_hpMax: 1,
}));
export const petModels = looks.map(([id, $_resource, look]) => ({
  id,
  $_resource,
  $_headIcon: id,
  $_cardIcon: id,
  $_bodyH: Math.round(look.height * FIGURE_SCALE),
  $_bodyHitRec: Math.round((look.height * FIGURE_SCALE) / 2),
}));
