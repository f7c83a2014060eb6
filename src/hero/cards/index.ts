// Cards are heroes, monsters, bosses, pets, spirits and materials. The tables in this folder contain their attributes,
// growth and images.
//
// The quality letter of a card is C to SSS. The quality grade of a hero is a number that rises with his stars and
// decides the colour of his name. A combination skill replaces a hero's anger skill while a suitable partner fights on
// his side.

import { type Instances, register } from '../../core/registry';
import { CardConfigDicCVO } from './CardConfigDicCVO';
import { CardControl } from './CardControl';
import { CardModelDicCVO } from './CardModelCVO';
import { CardLevDicCVO, CardPhaseDicCVO, CardTupoDicCVO } from './growthTables';
import {
  CardExchangeDicCVO,
  CardExchangeMaDicCVO,
  CardHeroBookDicCVO,
  CardLabelDicCVO,
  CardQualityDicCVO,
  CardTupoColorDicCVO,
} from './tables';

const classes = {
  controls: { $_card: CardControl },
  tables: {
    f_getCardConfigDicCVO: CardConfigDicCVO,
    f_getCardModelCVO: CardModelDicCVO,
    f_getCardLev: CardLevDicCVO,
    f_getCardTupo: CardTupoDicCVO,
    f_getCardLabel: CardLabelDicCVO,
    f_getCardHeroBook: CardHeroBookDicCVO,
    f_getCardTupoColor: CardTupoColorDicCVO,
    f_getCardQuality: CardQualityDicCVO,
    f_getCardPhase: CardPhaseDicCVO,
    f_getCardExchange: CardExchangeDicCVO,
    f_getCardExchangeMa: CardExchangeMaDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register(classes);
