import { events } from '../../framework/events';

/** The tabs of the panel of pets. */
export const PetDressConst = { $_TAB_DRESS: 2 } as const;

/** Raised on its model. */
export const PetDressEvent = events('$_PET_USED');
