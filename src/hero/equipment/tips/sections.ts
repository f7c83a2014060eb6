import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import type { Container } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../items/stores/tables';
import type { IHeroModel } from '../../lineup/IHeroModel';
import { EquipTipItem, type Section } from './EquipTipItem';

/**
 * Content of a tip. `cvo` is the table row of the item. `info` is the piece itself, null if the tip only describes the
 * item. `team` is the line-up of the player who owns the piece.
 */
export interface TipContent {
  cvo: ItemsCVO;
  info: ItemsModelInfo | null;
  team: IHeroModel;
}
export const teamOf = (isOther: boolean): IHeroModel => (isOther ? models.f_heroOther : models.f_hero);

/** Returns the coloured name of the hero that wears the piece. A main role has the name of its player. */
export function wearerName({ info, team }: TipContent, roleName: string | null): string | undefined {
  const hero = info && info.pos > 0 ? team.f_getItemByPos(info.pos) : undefined;
  return hero?.f_getColorName2(hero.f_heroCVO?.f_isMainRole ? roleName || team.f_roleName : null);
}

/** Returns the sections of a piece: its own attributes, those of its levels, and those of its suit. */
export function sectionsOf(content: TipContent): Section[] {
  const { cvo, info } = content;
  const table = GameManager.cvo.f_getEqm();
  const strengthened = table.qhLossOf(cvo.$_type).f_getAttrRate(info?.f_level ?? 0);
  const refined = table.jlLossOf(cvo.$_type).f_getAttrRate(info?.f_refine ?? 0);
  const sections: Section[] = [[EquipTipItem.$_TYPE_ATTR_BASE, [word('commonIV43'), cvo.$_attr, 1]]];
  if (strengthened) {
    const data = [word('commonIV44'), table.f_qhGrowAttr(cvo.id), strengthened / FULL_RATE] as const;
    sections.push([EquipTipItem.$_TYPE_ATTR_QH, data]);
  }
  if (refined) {
    const data = [word('commonIV46'), table.f_jlGrowAttr(cvo.id), refined / FULL_RATE] as const;
    sections.push([EquipTipItem.$_TYPE_ATTR_JL, data]);
  }
  return [...sections, ...suitOf(content)];
}

/** Returns the section with all pieces and bonuses of the suit, or no section if there is no suit. */
function suitOf({ cvo, info, team }: TipContent): Section[] {
  const table = GameManager.cvo.f_getEqm();
  const suit = table.f_getBaseCVO(cvo.id)?.$_suitId ?? 0;
  const members = suit > 0 ? (table.f_getSuitBases(suit) ?? []) : [];
  if (!members.length) return [];
  const size = cvo.f_isBaowu() ? 2 : 4;
  const position = info?.pos ?? 0;
  let worn = 0;
  const names = members.map((item) => {
    const member = GameManager.cvo.f_getItem().f_getCvo(item);
    const isWorn = position > 0 && !!member && team.f_getEqmItem(position, member.$_type)?.f_base_id === item;
    if (isWorn) worn++;
    return (isWorn ? member.f_colorName : member?.f_name) ?? '';
  });
  const lines = Array.from({ length: Math.ceil(names.length / 2) }, (_, i) => names.slice(2 * i, 2 * i + 2).join('  '));
  const bonuses = Array.from({ length: size }, (_, i) => i + 1).flatMap((count) => {
    const bonus = table.f_getSuitAttr(suit, count);
    if (!bonus) return [];
    const line = word('commonIV81', count, bonus.f_getAttrShowStr());
    return count <= worn ? HtmlUtil_T.f_addColorTag(line, GameColor.$_GREEN) : line;
  });
  return [[EquipTipItem.$_TYPE_ATTR_SUIT, [word('commonIV80', worn, size), lines.join('\n'), bonuses.join('\n')]]];
}

/** Removes the previous sections from the layer and draws these ones. Returns their total height. */
export function drawSections(layer: Container, sections: readonly Section[], width = 516): number {
  layer.removeChildren();
  let y = 0;
  for (const section of sections) {
    const item = layer.addChild(new EquipTipItem());
    item.f_setData(...section);
    item.width = width;
    item.y = y;
    y += item.height;
  }
  return y;
}
