import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { enterAdventure } from '../battle';
import { MaoXianEvent } from '../MaoXianConst';
import { mxwf09Skin } from '../skins';
import type { MaoXianMonsterCVO } from '../tables';
import { MaoXianHPGrid } from './MaoXianHPGrid';

// Positions and sizes are in pixels
const SLOT_SCALE = 0.8;
const SLOT_DISTANCE = { x: 92, y: 112 };
const SLOTS_PER_LINE = 3;
/** Areas with the slots of both sides: their left edges, their common width, and the top of the first line. */
const AREAS = { own: 26, enemies: 340, width: 294, y: 184 };
const TEAM = { x: 30, y: 514, step: 122 };

const model = () => models.f_getMaoXian();

/** Choice of heroes for a fight. The player can send as many heroes as there are monsters. */
export class MaoXianFightView extends skinned(ScreenView, mxwf09Skin) {
  private cell = 0;
  private row: MaoXianMonsterCVO | null = null;
  /** Selected heroes, in the order of selection. */
  private chosen: ItemsModelInfo[] = [];
  /** Slots that show the selected heroes. */
  private chosenSlots: MaoXianHPGrid[] = [];
  /** Slots from which the player selects heroes. */
  private team: MaoXianHPGrid[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.team = model().$_saveData.map((hero, i) => {
      const slot = this.addSlot(TEAM.x + TEAM.step * i, TEAM.y, new MaoXianHPGrid(true, 0, true));
      slot.f_setInfo(hero);
      slot.f_setCB(() => this.choose(slot));
      return slot;
    });
    this.button(this.fight, this.$_ok);
    this.button(this.fillFreeSlots, this.$_again);
    this.button(this.close, this.$_back);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // When HP changes, all slots remove their selection marks. So clear the selection, too.
    this.f_addE(model(), MaoXianEvent.$_MXWF_HP_UPDATE, () => {
      this.chosen = [];
      this.draw();
    });
  }
  private addSlot(x: number, y: number, slot: MaoXianHPGrid): MaoXianHPGrid {
    return this.addChild(this.own(Object.assign(slot, { x, y })));
  }
  /** Arranges the slots in rows of three, centred in the area. */
  private addSlots(left: number, slots: readonly MaoXianHPGrid[]): MaoXianHPGrid[] {
    return slots.map((slot, i) => {
      const line = Math.floor(i / SLOTS_PER_LINE);
      const slotsInLine = Math.min(SLOTS_PER_LINE, slots.length - SLOTS_PER_LINE * line);
      slot.f_setSacle(SLOT_SCALE);
      const x = left + (AREAS.width - slotsInLine * SLOT_DISTANCE.x) / 2 + (i % SLOTS_PER_LINE) * SLOT_DISTANCE.x;
      return this.addSlot(
        x + 2,
        AREAS.y + (slots.length > SLOTS_PER_LINE ? 0 : SLOT_DISTANCE.y / 2) + line * SLOT_DISTANCE.y,
        slot,
      );
    });
  }

  f_setCVO(row: MaoXianMonsterCVO, cell: number): void {
    this.row = row;
    this.cell = cell;
    this.drawLater(() => this.placeEnemies(row, cell));
  }
  private placeEnemies(row: MaoXianMonsterCVO, cell: number): void {
    const cards = row.$_monster.map((id) => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id));
    const enemies = cards.map(() => new MaoXianHPGrid(false, cell));
    for (const [i, slot] of enemies.entries()) slot.f_setCvo(cards[i]);
    this.addSlots(AREAS.enemies, enemies);
    const chosenSlots = cards.map(() => new MaoXianHPGrid(true, 0, true));
    this.chosenSlots = this.addSlots(AREAS.own, chosenSlots);
    this.$_foeFight.value = cards.reduce((sum, card) => sum + (card?.f_getAttrVO().f_fight ?? 0), 0);
    this.$_line.text = word('adventureTeam', cards.length);
    this.draw();
  }
  private choose(slot: MaoXianHPGrid): void {
    const hero = slot.f_getInfo();
    if (!hero) return;
    const isChosen = this.chosen.includes(hero);
    if (!isChosen && this.chosen.length >= this.chosenSlots.length) FloatMsg.f_show(word('maoXianIV34'));
    else if (!isChosen && slot.f_getIsDead()) FloatMsg.f_show(word('maoXianIV26'));
    else {
      this.chosen = isChosen ? this.chosen.filter((other) => other !== hero) : [...this.chosen, hero];
      slot.f_setSelect(!isChosen);
      this.draw();
    }
  }
  /**
   * Selects heroes for the free slots: first those of the last fight, then the strongest of the others. Heroes with
   * less than half of their HP come last.
   */
  private fillFreeSlots(): void {
    const { $_lastTeam } = model();
    const orderInLastTeam = ({ id }: ItemsModelInfo) => {
      const index = $_lastTeam.indexOf(id);
      return index < 0 ? $_lastTeam.length : index;
    };
    const isWounded = ({ id }: ItemsModelInfo) => {
      const [hp, max] = model().$_selfsHP.get(id) ?? [0, 1];
      return hp < max / 2;
    };
    if (this.team.every((slot) => slot.f_getIsDead())) FloatMsg.f_show(word('adventureAllFallen'));
    const available = this.team.flatMap((slot) => {
      const hero = slot.f_getInfo();
      return hero && !this.chosen.includes(hero) && !slot.f_getIsDead() ? [{ slot, hero }] : [];
    });
    available.sort(
      ({ hero: a }, { hero: b }) =>
        Number(isWounded(a)) - Number(isWounded(b)) || orderInLastTeam(a) - orderInLastTeam(b) || b.f_fight - a.f_fight,
    );
    for (const { slot } of available.slice(0, this.chosenSlots.length - this.chosen.length)) this.choose(slot);
  }
  private draw(): void {
    for (const [i, slot] of this.chosenSlots.entries()) slot.f_setInfo(this.chosen[i]);
    this.$_ownFight.value = this.chosen.reduce((sum, hero) => sum + hero.f_fight, 0);
  }
  private fight(): void {
    const { row, cell, chosen: team } = this;
    if (!team.length) FloatMsg.f_show(word('maoXianIV40'));
    else if (row) {
      model().$_lastTeam = team.map(({ id }) => id);
      enterAdventure({ row, cell, team });
    }
  }
}
