/*
 * Builds a scrolling dialog that stacks one panel per round, each with a two-column grid of grand
 * prizes. Data goes down through the constructors: the dialog reads the rounds for the model's
 * current row, a panel gets the awards of one round and a prize gets its award. A tap on a prize
 * either shows a message or sends the choice through the controller. The dialog does not close on
 * the tap itself, but when the model raises its choose event.
 */
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { FilterUtil_T } from '../../../../framework/util/FilterUtil_T';
import { FanpaiEvent } from '../FanpaiConst';
import { FanpaiChoiceSkin, fanpai3Skin, fanpai4Skin } from '../skins';
import { FanpaiAwardCVO } from '../tables';

/** Vertical distance between the panels of two rounds. */
const GAP = 10;
const COLUMNS = 2;
/** Distance from one prize to the next one in a row or column. */
const PRIZE_DISTANCE = { x: 300, y: 133 };
/** Heights of a round's panel with one to four rows of prizes. */
const ROUND_HEIGHTS = [179, 311, 444, 578];
const LOCKED_NAME_COLOR = 0x2b2a29;

const model = () => models.f_getFanpai();

/** A grand prize in the list. */
class Choice extends skinned(EUIView_T, FanpaiChoiceSkin) {
  constructor(private readonly award: FanpaiAwardCVO) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { award } = this;
    // Only rounds after the model's current one are locked, so the prizes of earlier rounds stay
    // available.
    const isLocked = award.$_lunciId > model().f_round;
    const wins = model().f_getWins(award);
    this.$_icon.item = award.$_gain;
    this.$_icon.gray = isLocked;
    if (isLocked) {
      FilterUtil_T.f_setGrayFilter(this.$_gou);
      Object.assign(this.$_name, { textColor: LOCKED_NAME_COLOR, stroke: 0 });
      this.$_name.text = award.$_gain?.f_name ?? '';
    } else this.$_name.html = award.$_gain?.f_colorName ?? '';
    // A count above the limit stays hidden until the model has a number of wins for the prize. A
    // limited prize shows its count from the start, such as 0/3.
    const isLimited = award.$_count <= FanpaiAwardCVO.MAX_LIMIT;
    this.$_count.text = isLimited || wins !== undefined ? `${wins ?? 0}/${award.$_count}` : '';
    this.button(() => {
      // This check comes first, so a prize that is used up gives its own message even if its round
      // is locked.
      if (wins === award.$_count) FloatMsg.f_show(word('fanpaiIV15'));
      else if (isLocked) FloatMsg.f_show(word('fanpaiIV13'));
      else controls.$_fanpai.f_FanpaiChoose(award.f_code);
    }, this.$_gou);
  }
}

/** Panel with the grand prizes of a round. */
export class FanpaiChooseListItem extends skinned(EUIView_T, fanpai4Skin) {
  constructor(private readonly awards: readonly FanpaiAwardCVO[]) {
    super();
    // Expects at least one award, as the index would be -1 for none. Five awards need ceil(5 / 2)
    // = 3 rows and get 444; from nine awards on, the height stays at 578.
    this.height = ROUND_HEIGHTS[Math.min(Math.ceil(awards.length / COLUMNS), ROUND_HEIGHTS.length) - 1];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_text.text = word('fanpaiIV11', this.awards[0]?.$_lunciId);
    this.own(
      this.awards.map((award, i) => {
        // The fifth prize has i = 4, which gives column 0 and row 2, so x = 0 and y = 266.
        const position = { x: (i % COLUMNS) * PRIZE_DISTANCE.x, y: Math.floor(i / COLUMNS) * PRIZE_DISTANCE.y };
        return this.$_places.addChild(Object.assign(new Choice(award), position));
      }),
    );
  }
}

/** The dialog for choosing the grand prize. Rounds that the player has not reached yet are locked. */
export class FanpaiChooseView extends skinned(ScreenView, fanpai3Skin) {
  override f_configUI(): void {
    super.f_configUI();
    let y = GAP;
    const rounds = GameManager.cvo.f_getFanpai().f_getAwardLunciInfo(model().f_row?.id ?? 0);
    this.own(
      rounds.map((awards) => {
        const round = Object.assign(new FanpaiChooseListItem(awards), { y });
        // Works because the panel sets its height in the constructor. After a first panel with two
        // rows, the next one starts at 10 + 311 + 10 = 331.
        y += round.height + GAP;
        return this.$_scroller.viewport.addChild(round);
      }),
    );
    this.button(this.close, this.$_closebtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), FanpaiEvent.$_CHOOSE_ITEM, this.close);
  }
}
