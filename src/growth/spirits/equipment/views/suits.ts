import { QualityConst } from '../../../../core/config/QualityConst';
import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { JingLingInfo } from '../../records';
import type { SpiritEquipSuitCVO } from '../tables';

/** Colour of missing pieces and of effects that are not active. */
export const GREY = 0x898989;
export const suitColor = ({ $_quality }: SpiritEquipSuitCVO): number => QualityConst.f_getColor($_quality);

/**
 * Returns a name for each piece of a suit: the name of the worn piece in the colour of its quality, or the grey name of
 * a missing piece. The worn piece can belong to a better suit, because pieces of better suits also count.
 */
export const pieceNames = (suit: SpiritEquipSuitCVO, spirit: JingLingInfo | undefined): string[] =>
  suit.f_equipCvoArr.map((piece) => {
    const worn = models.f_getSpiritEquip().f_getMaxQualityItem(spirit, suit.$_id, piece.f_itemType);
    const name = GameManager.cvo.f_getItem().f_getCvo(piece.$_id)?.f_name ?? '';
    return worn?.cvo?.f_colorName ?? HtmlUtil_T.f_addColorTag(name, GREY);
  });
