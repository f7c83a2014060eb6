import { background as backgroundPart } from '../../../core/ui/componentParts';
import { image } from '../../../engine';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { touch } from '../../../framework/ui/widgets/looks/styles';

// Parts of the skins of both the lucky wheel and the recharge wheel

/** The background. It extends beyond the design size to cover wide screens. */
export const background = backgroundPart({ x: -60, y: -67, width: 840, height: 1414 });
export const bottomBar = image(Pic.BOTTOM_BAR, { x: -80, y: 1164, width: 880, height: 116, ...touch });
export const backButton = image(Pic.BACK, { x: -15, y: 1166, ...touch });
