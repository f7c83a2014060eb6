import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import type { CardConfigCVO } from '../../../cards/CardConfigCVO';
import { HeroConst } from '../../../cards/HeroConst';
import { TuijianHeroItemSkin } from '../skins';

/** Returns the name of the hero. Main roles have the name of the player. */
export const nameOf = (card: CardConfigCVO): string =>
  card.f_getColorName(card.f_isMainRole ? models.$_role?.f_showNickName : undefined);

/** A hero of a line-up. He is grey if the player has never owned him. */
export class TuijianHeroItem extends skinned(EUIView_T, TuijianHeroItemSkin) {
  f_setData(id: number, phase: number): void {
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id);
    if (!card) return;
    const isOwned = card.f_isMainRole || models.f_hero.f_isHaveHero(id);
    this.$_layer.item = card.f_itemCvo;
    this.$_layer.gray = !isOwned;
    this.$_isGet.visible = isOwned;
    this.$_heroName.html = `${nameOf(card)}${phase > 0 ? `+${phase}` : ''}`;
    this.$_typeIcon.source = HeroConst.f_locationSource(card.$_location);
    this.$_typeLabel.text = card.f_locationName;
  }
}
