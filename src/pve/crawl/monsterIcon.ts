/*
 * Shows an enemy as a quality-coloured background, a portrait and a frame, stacked in that order.
 * Assigning a card id looks up the card's configuration and refreshes all three layers, while the
 * gray state is a filter on the whole group and survives a change of card.
 */
import { GameManager } from '../../core/GameManager';
import { Remote } from '../../core/ui/componentParts';
import { custom, Group, Image, type Part, type Values } from '../../engine';
import { FilterUtil_T } from '../../framework/util/FilterUtil_T';
import { HeroConst } from '../../hero/cards/HeroConst';

const SIZE = 98;

/** Icon of an enemy, drawn from its card. 98 × 98 pixels if it is not scaled. */
export class MonsterIcon extends Group {
  readonly #back = this.addChild(new Image());
  readonly #face = this.addChild(Object.assign(new Remote(), { width: SIZE, height: SIZE }));
  readonly #frame = this.addChild(Object.assign(new Image(), { x: -8, y: -4 }));
  #card = 0;

  set isGray(v: boolean) {
    if (v) FilterUtil_T.f_setGrayFilter(this);
    else this.filters = null;
  }
  /** Id of the card, 0 if the icon is empty. */
  get card(): number {
    return this.#card;
  }
  set card(v: number) {
    this.#card = v;
    const card = v ? GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(v) : undefined;
    this.visible = !!card;
    // An id of 0, or one without a configuration, only hides the icon. The pictures keep their old
    // sources, and `card` still returns the id given.
    if (!card) return;
    const quality = card.f_getQuality();
    this.#back.source = HeroConst.f_getDiamondColorBgSource(quality);
    this.#frame.source = HeroConst.f_getDiamondColorBgSource3(quality);
    this.#face.url = GameManager.$_path.f_getIconPath(card.f_getCardModel()?.$_cardIcon ?? 0);
  }
}

export const monsterIcon = (set?: Values<MonsterIcon>): Part<MonsterIcon> => custom(MonsterIcon, set);
