import { custom, Image, image, Label, label, type PartBuilder, type SkinData, skin } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { centre } from '../../framework/ui/widgets/looks/styles';
import { CompositePart } from '../../framework/ui/widgets/parts/CompositePart';

/** The ranks from 1 to this one have medals. */
const MEDALS = 3;

const PlaceSkin = skin(
  { width: 72, height: 76 },
  {
    _medal: image('', { ...centre, width: 72, height: 76 }),
    _number: label({ ...centre, size: 30, bold: true, textColor: GameColor.$_DARK }),
  },
);

/**
 * Skin part for a rank: a medal for the first three, a number or a range for the others.
 *
 *   $_place: place({ x: 14, y: 32 }),      this.$_place.rank = row.$_rank; // or '4-10'
 *   $_own: place({ x: 20, words: 'arenaIV3', none: 'rankIV2' }, { $_rankIcon: image(''), $_rankTxt: label({}) }),
 *
 * The second parameter replaces the usual skin. If it contains a single picture, that shows the medal of the rank. If
 * it contains three, they are the medals of the ranks 1 to 3, and only the one for the present rank is visible.
 */
export class Place extends CompositePart {
  #rank: number | string = 0;
  #words = '';
  #none = '';

  /** Rank or range; 0 for none. The text '0' is shown as it is. */
  get rank(): number | string {
    return this.#rank;
  }
  set rank(v: number | string) {
    this.#rank = v;
    this.dataChanged();
  }
  /** Word key of the text around the number. */
  get words(): string {
    return this.#words;
  }
  set words(v: string) {
    this.#words = v;
    this.dataChanged();
  }
  /** Word key of the text for players without a rank. */
  get none(): string {
    return this.#none;
  }
  set none(v: string) {
    this.#none = v;
    this.dataChanged();
  }

  protected get defaultSkin(): SkinData {
    return PlaceSkin;
  }
  protected show(): void {
    const rank = Number(this.#rank);
    const hasMedal = rank >= 1 && rank <= MEDALS;
    const medals = this.pieces(Image);
    for (const [i, medal] of medals.entries()) {
      medal.visible = hasMedal && (medals.length === 1 || i === rank - 1);
      if (hasMedal && medals.length === 1) medal.source = `gonghui_bqian0${rank}_png`;
    }
    const [number] = this.pieces(Label);
    if (!number) return;
    number.visible = !hasMedal || !medals.length;
    if (this.#rank === 0) number.text = this.#none && word(this.#none);
    else number.text = this.#words ? word(this.#words, this.#rank) : `${this.#rank}`;
  }
}

export const place: PartBuilder<Place> = (set, parts) => custom(Place, set, parts);
