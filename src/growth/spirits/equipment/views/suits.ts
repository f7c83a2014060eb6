import { QualityConst } from '../../../../core/config/QualityConst';
import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { JingLingInfo } from '../../records';
import type { SpiritEquipSuitCVO } from '../tables';

/** For missing pieces and inactive effects. */
export const GREY = 0x898989;
export const suitColor = ({ $_quality }: SpiritEquipSuitCVO): number => QualityConst.f_getColor($_quality);

/**
 * Returns the names of the suit's pieces. For each kind, shows the best piece that the spirit wears, or a grey name.
 */
export const namesOf = (suit: SpiritEquipSuitCVO, spirit: JingLingInfo | undefined): string[] =>
  suit.f_equipCvoArr.map((piece) => {
    const worn = models.f_getSpiritEquip().f_getMaxQualityItem(spirit, suit.$_id, piece.f_itemType);
    const name = GameManager.cvo.f_getItem().f_getCvo(piece.$_id)?.f_name ?? '';
    return worn?.cvo?.f_colorName ?? HtmlUtil_T.f_addColorTag(name, GREY);
  });
