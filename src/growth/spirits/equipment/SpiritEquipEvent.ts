import { events } from '../../../framework/events';

/** Raised on the model of spirit equipment. */
export const SpiritEquipEvent = events('$_EQUIP_SELECT', '$_POST_UPGRADE');
