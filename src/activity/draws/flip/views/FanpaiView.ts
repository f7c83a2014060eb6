/*
 * Shows the card board of one activity and keeps it in step with the model. `f_setData` stores the
 * id and schedules `f_drawData`, which sets the pictures and creates the cards. After that, the
 * model's events only refresh the existing cards, the title and the chosen prize, and a change of
 * the player's holdings only refreshes the counter. A board message also plays an effect on the
 * card turned last.
 */
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { explain } from '../../../../core/ui/ask';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { windowOf } from '../../../framework/running';
import { CARDS, FanpaiEvent } from '../FanpaiConst';
import { fanpai5Skin } from '../skins';
import type { FanpaiResVO } from '../tables';
import { FanpaiItem } from './FanpaiItem';

const COLUMNS = 6;
/** Distance from one card to the next one in a row or column. */
const CARD_DISTANCE = { x: 115, y: 126 };
/**
 * Offset from a card's position to the point at which its effect plays.
 */
const CARD_CENTRE = { x: 44, y: 47 };

const model = () => models.f_getFanpai();

/** The card-flip board. The hub passes the id of the activity. */
export class FanpaiView extends skinned(EUIView_T, fanpai5Skin) {
  $_id = 1;
  $_IconArr: FanpaiItem[] = [];
  declare private effects: Effects;

  f_setData(id: number): void {
    this.$_id = id;
    this.drawLater(this.f_drawData);
  }
  /**
   * Looked up at each use, so it follows `$_id`. Undefined if the table has no row for the id; the
   * callers handle that case.
   */
  private get row(): FanpaiResVO | undefined {
    return GameManager.cvo.f_getFanpai().f_getSinglyInfo(this.$_id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.effects = this.own(new Effects(() => this.$_itemlayer));
    Object.assign(this.$_item.icon, { hasTip: false, minCount: 0 });
    this.$_item.choose = () => open(ViewId.FANPAI_CHOOSE);
    this.button(() => explain(word('fanpaiIV1'), true), this.$_tipbtn);
    this.button(() => open(ViewId.FANPAI_SHOW, this.$_id), this.$_showbtn);
    this.button(() => this.row?.$_loss_items?.f_showItemTips(false), this.$_touchlayer);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), FanpaiEvent.$_INFO, this.f_updateIconArr0);
    this.follow(model(), [FanpaiEvent.$_CHOOSE_ITEM], this.f_updateIconArr);
    this.followHoldings(this.f_updateIocnCount);
  }

  f_drawData(): void {
    const { row } = this;
    if (!row) return;
    const { $_path } = GameManager;
    this.$_back.url = $_path.f_getFaipaipath(row.$_gezibigbg);
    this.$_circle.url = $_path.f_getFaipaipath(row.$_fazhen);
    this.$_timetext.end = windowOf(row)?.[1];
    this.$_moneyIcon.source = row.$_loss_items?.f_iconSource ?? '';
    const cards = Array.from({ length: CARDS }, (_, i) => {
      // The eighth card has i = 7, which gives column 1 and row 1, so x = 115 and y = 126. Its
      // card number is i + 1 = 8.
      const position = { x: (i % COLUMNS) * CARD_DISTANCE.x, y: Math.floor(i / COLUMNS) * CARD_DISTANCE.y };
      return this.$_itemlayer.addChild(Object.assign(new FanpaiItem(i + 1, row), position));
    });
    this.$_IconArr = this.own(cards, this.$_IconArr);
    // The counter, the title and the chosen prize also depend on the activity but are set only in
    // these two methods, so a new id needs both calls.
    this.f_updateIocnCount();
    this.f_updateIconArr();
  }
  f_updateIocnCount(): void {
    this.$_counttext.text = `${this.row?.$_loss_items?.f_selfCount ?? 0}`;
  }
  f_updateIconArr(): void {
    // The row selects the text: a `$_yanyanid` of 5 gives the key `fanpaiIV5`, and a missing row
    // gives `fanpaiIV0`.
    this.$_titletext.text = word(`fanpaiIV${this.row?.$_yanyanid ?? 0}`, model().f_round);
    // The chosen prize may belong to another board. Then the player can still turn cards, but it is not shown here.
    this.$_item.prize = model().$_index ? { $_gain: model().f_chosen(this.$_id)?.$_gain, $_eff: '' } : null;
    for (const card of this.$_IconArr) card.f_updateIocn();
  }
  /** Called when the server has sent the board. Plays an effect on the card that the player has turned last. */
  f_updateIconArr0(): void {
    this.f_updateIconArr();
    // The model counts cards from 1, the array from 0. A value of 0 gives index -1, which finds no
    // card, so the method ends at the check below.
    const card = this.$_IconArr[model().$_EffectBofan - 1];
    const effect = model().f_row?.$_gezi_eff;
    if (!card || !effect || !model().f_getCard(card.$_index)) return;
    this.effects.f_dispose();
    // The effect goes into the same layer as the cards, so their coordinates can be used directly.
    // For the second card of the first row, the point is 115 + 44 = 159 and 0 + 47 = 47.
    this.effects.play(effect, { x: card.x + CARD_CENTRE.x, y: card.y + CARD_CENTRE.y });
  }
}
