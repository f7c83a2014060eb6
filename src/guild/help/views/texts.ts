import type { GuildHelpCvo } from '../tables';

/** Width of a full progress bar, in pixels. */
export const BAR_WIDTH = 234;
/** Returns name and number of the requested item as markup. */
export const itemText = ({ $_gainItem }: GuildHelpCvo): string => `${$_gainItem?.f_colorName}*${$_gainItem?.num}`;
