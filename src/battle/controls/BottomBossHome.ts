import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { BaseHome } from '../../home/frame/BaseHome';
import { BattleEvent } from '../engine/BattleEvent';
import { State } from '../flow/State';
import type { CardGameObject } from '../units/CardGameObject';
import { CardHome } from './CardHome';

/** Distance of the cards' upper edge from the lower edge of the screen. */
const DISTANCE_FROM_BOTTOM = 212;
/** While there are no cards, the layout is repeated at this interval, in milliseconds. */
const RETRY_INTERVAL = 300;
/** Value of `$_camp` for heroes without a camp, such as the main role. */
const NO_CAMP = 4;

/** Cards of the player's heroes at the lower edge of a fight. */
export class BottomBossHome extends BaseHome {
  static readonly $_CARD_W = CardHome.$_CARD_W;
  static readonly $_CARD_H = CardHome.$_CARD_H;
  static readonly $_PADDING = 5;

  /** Cards from left to right. */
  declare $_cards: CardHome[];

  constructor() {
    super();
    const model = models.f_getBattle();
    const listen = (event: string, fun: (...args: never[]) => void) =>
      EventFunManager.f_addFun(model, event, fun, this);
    listen(BattleEvent.$_CHANGE_STATE, this.f___changeState);
    listen(BattleEvent.$_UPDATE_ALIVE, this.f___updateAlive);
    listen(BattleEvent.$_UPDATE_BLOOD, this.f___updateBlood);
    listen(BattleEvent.$_UPDATE_ANGER, this.f___updateAnger);
    listen(BattleEvent.$_USE_ANGER_SKILL, this.f___useAngerSkill);
    listen(BattleEvent.$_SELF_CARD_CHANGE, this.f_refreshCard);
  }
  override f_start(): void {
    super.f_start();
    this.$_cards = [];
    this.f_refreshCard();
  }

  /** The player's heroes. Pets and spirits have no card, so they are left out. */
  private get units(): CardGameObject[] {
    const own = controls.$_battle.f_objectList?.f_selfObjects ?? [];
    return own.filter((unit) => !unit.f_isPet && !unit.f_isJingLing);
  }
  private make(unit: CardGameObject): CardHome {
    const card = this.f_addChild(Manager_T.$_pool.f_create(CardHome), this.$_uiLayer, this.$_txtLayer);
    card.f_card = unit;
    return card;
  }

  /** Creates all cards again. Heroes without a camp, such as the main role, come first. */
  f_refreshCard(): void {
    for (const card of this.$_cards) card.f_pool();
    this.$_cards = [];
    for (const unit of this.units) {
      if (unit.f_cvo?.$_camp === NO_CAMP) this.$_cards.unshift(this.make(unit));
      else this.$_cards.push(this.make(unit));
    }
    this.f___doResize();
  }
  /** When a fight begins, shows its heroes in the order of the line-up. Reuses the cards of the previous fight. */
  f___changeState(state: number): void {
    if (state !== State.$_BOSS) return;
    const { units } = this;
    for (const card of this.$_cards.splice(units.length)) card.f_pool();
    // Close old hints before any card shows a new one, because closing a hint ends the pause of the fight.
    for (const card of this.$_cards) card.f_card = null;
    for (const [i, unit] of units.entries()) {
      if (this.$_cards[i]) this.$_cards[i].f_card = unit;
      else this.$_cards.push(this.make(unit));
    }
    this.f___doResize();
  }
  /** Call when a hero joins during a scripted battle. */
  f_addCard(unit: CardGameObject): void {
    this.$_cards.push(this.make(unit));
    this.f___doResize();
  }

  f_getCardHome(unit: CardGameObject): CardHome | undefined {
    return unit.$_isSelf ? this.$_cards.find((card) => card.f_card === unit) : undefined;
  }
  f___updateAlive(unit: CardGameObject): void {
    this.f_getCardHome(unit)?.f_setGray();
  }
  f___updateBlood(unit: CardGameObject): void {
    this.f_getCardHome(unit)?.f_updateBloodValue();
  }
  f___updateAnger(unit: CardGameObject): void {
    this.f_getCardHome(unit)?.f_updateAngerValue();
  }
  f___useAngerSkill(unit: CardGameObject): void {
    this.f_getCardHome(unit)?.f_useAngerSkill();
  }

  override f___resize(width: number, height: number): void {
    Manager_T.$_render.f_remove(this.f___doResize, this);
    const { $_CARD_W, $_PADDING } = BottomBossHome;
    const { length } = this.$_cards;
    this.visible = length > 0;
    if (!length) {
      Manager_T.$_render.f_add(this.f___doResize, this, RETRY_INTERVAL);
      return;
    }
    const first = (width - (length - 1) * $_PADDING - length * $_CARD_W) >> 1;
    for (const [i, card] of this.$_cards.entries()) {
      card.f_move(first + i * ($_CARD_W + $_PADDING), height - DISTANCE_FROM_BOTTOM);
      card.f_drawHint();
    }
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    Manager_T.$_render.f_remove(this.f___doResize, this);
    this.$_cards = [];
    super.release();
  }
}
