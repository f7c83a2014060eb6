import { events } from '../../../framework/events';

/** Events of the spirit equipment model. */
export const SpiritEquipEvent = events(
  /** The player has selected other pieces as upgrade material. */
  '$_EQUIP_SELECT',
  /** The server has answered a request for an upgrade. */
  '$_POST_UPGRADE',
);
