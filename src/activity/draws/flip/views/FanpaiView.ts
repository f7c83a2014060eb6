import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { playSound } from '../../../../core/resources/playSound';
import { explain } from '../../../../core/ui/ask';
import { ViewId } from '../../../../core/ViewId';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { windowOf } from '../../../framework/running';
import { DrawAnimation } from '../../DrawAnimation';
import { showDrawRewards } from '../../showDrawRewards';
import { CARDS, FanpaiEvent } from '../FanpaiConst';
import { fanpai5Skin } from '../skins';
import type { FanpaiResVO } from '../tables';
import { FanpaiItem } from './FanpaiItem';

const COLUMNS = 6;
/** Distance from one card to the next one in a row or column. */
const CARD_DISTANCE = { x: 115, y: 126 };
const CARD_CENTRE = { x: 55, y: 61 };
/** Number of items that a turning card shows briefly before the result. */
const FLASHED_ITEMS = 10;
/** Time for which the card shows these items, in milliseconds. */
const FLASH_TIME = 900;

const model = () => models.f_getFanpai();

/** The card-flip board. The hub passes the id of the activity. */
export class FanpaiView extends skinned(EUIView_T, fanpai5Skin) {
  $_id = 1;
  $_IconArr: FanpaiItem[] = [];
  declare private effects: Effects;
  declare private animation: DrawAnimation;
  /** The card that is being turned, with the grand prize if the card contains it. */
  private turned: { card: number; grandPrize: readonly GainLossVO[] } | null = null;
  f_setData(id: number): void {
    this.$_id = id;
    this.drawLater(this.f_drawData);
  }
  private get row(): FanpaiResVO | undefined {
    return GameManager.cvo.f_getFanpai().f_getSinglyInfo(this.$_id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.effects = this.own(new Effects(() => this.$_itemlayer));
    this.animation = this.own(new DrawAnimation(() => this.f_landed()));
    this.$_item.choose = () => this.f_openview();
    model().$_page = this;
    this.button(this.f_openview, this.$_change);
    this.button(() => explain(word('fanpaiIV1'), true), this.$_tipbtn);
    this.button(() => open(ViewId.FANPAI_SHOW, this.$_id), this.$_showbtn);
    this.button(() => this.row?.$_loss_items?.f_showItemTips(false), this.$_touchlayer);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this, EventType.TOUCH_TAP, () => this.animation.speedUp());
    this.f_addE(model(), FanpaiEvent.$_INFO, this.f_updateIconArr0);
    this.follow(model(), [FanpaiEvent.$_CHOOSE_ITEM], this.f_updateIconArr);
    this.followHoldings(this.f_updateIocnCount);
  }

  private f_openview(): void {
    open(ViewId.FANPAI_CHOOSE);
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
      const position = { x: (i % COLUMNS) * CARD_DISTANCE.x, y: Math.floor(i / COLUMNS) * CARD_DISTANCE.y };
      return this.$_itemlayer.addChild(Object.assign(new FanpaiItem(i + 1, row), position));
    });
    this.$_IconArr = this.own(cards, this.$_IconArr);
    this.f_updateIocnCount();
    this.f_updateIconArr();
  }
  f_updateIocnCount(): void {
    this.$_counttext.text = `${this.row?.$_loss_items?.f_selfCount ?? 0}`;
  }
  /** Draws the board. Does nothing while a card is turning, because the player would see the result too early. */
  f_updateIconArr(): void {
    if (this.turned) return;
    const chosen = model().f_chosen(this.$_id);
    this.$_titletext.text = model().f_isRoundOver(this.$_id)
      ? word('flipRoundOver')
      : word(`fanpaiIV${this.row?.$_yanyanid ?? 0}`, model().f_round);
    this.$_item.prize = chosen && { $_gain: chosen.$_gain, $_eff: 'diamond_orange1' };
    this.$_change.visible = !!chosen;
    for (const card of this.$_IconArr) card.f_updateIocn();
  }

  // Animation of a turning card. The card quickly shows some possible items and then the result. The grand prize always
  // appears, either as the result or just before the result.

  f_updateIconArr0(): void {
    const turned = model().f_takeTurned(this.$_id);
    const item = turned && this.$_IconArr[turned.card - 1];
    if (!item) {
      // The player has not turned a card: the server has sent the board for another reason.
      this.drawLater(this.f_updateIconArr);
      return;
    }
    this.animation.end();
    this.turned = turned;
    const isGrandPrize = turned.grandPrize.length > 0;
    const chosen = model().f_chosen(this.$_id)?.$_gain;
    const others = GameManager.cvo.f_getFanpai().f_getAllAward(this.$_id);
    const possibleItem = (step: number) => others[(step + turned.card) % others.length]?.$_gain;
    item.f_updateIocn(possibleItem(0));
    this.animation.run({
      from: 0,
      to: FLASHED_ITEMS,
      ms: FLASH_TIME,
      grandPrize: FLASHED_ITEMS,
      onStep: (step) => {
        if (step === FLASHED_ITEMS) item.f_updateIocn(turned.grandPrize[0]);
        else if (step === FLASHED_ITEMS - 1 && !isGrandPrize) item.f_updateIocn(chosen);
        else item.f_updateIocn(possibleItem(step));
      },
    });
  }
  private f_landed(): void {
    const { turned } = this;
    this.turned = null;
    if (this.$_isDrawInit && turned) {
      const { x, y } = this.$_IconArr[turned.card - 1];
      const effect = this.row?.$_gezi_eff;
      if (effect) this.effects.play(effect, { x: x + CARD_CENTRE.x, y: y + CARD_CENTRE.y });
      this.f_updateIconArr();
    }
    if (turned?.grandPrize.length) {
      playSound('win');
      showDrawRewards(turned.grandPrize);
    }
  }
  override f_dispose(): void {
    if (model().$_page === this) model().$_page = null;
    super.f_dispose();
  }
}
