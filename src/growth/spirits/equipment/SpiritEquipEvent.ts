import { events } from '../../../framework/events';

/** Events of the spirit equipment model. */
export const SpiritEquipEvent = events('$_EQUIP_SELECT', '$_POST_UPGRADE');
