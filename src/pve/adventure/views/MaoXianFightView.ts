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
/** Largest scale of the slots of both sides, and their distance before scaling. */
const SLOT = { scale: 0.8, distance: 115 };
/** Areas with the slots of both sides: their left edges, their common width, and the centre of the slots. */
const AREAS = { own: 26, enemies: 340, width: 294, y: 266 };
const TEAM = { x: 30, y: 402, step: 122 };

const model = () => models.f_getMaoXian();

/** Choice of heroes for a fight. The player can send as many heroes as there are monsters. */
export class MaoXianFightView extends skinned(ScreenView, mxwf09Skin) {
  private cell = 0;
  /** Selected heroes, in the order of selection. */
  private chosen: ItemsModelInfo[] = [];
  /** Slots that show the selected heroes. */
  private chosenSlots: MaoXianHPGrid[] = [];

  override f_configUI(): void {
    super.f_configUI();
    for (const [i, hero] of model().$_saveData.entries()) {
      const slot = this.addSlot(TEAM.x + TEAM.step * i, TEAM.y, new MaoXianHPGrid(true, 0, true));
      slot.f_setInfo(hero);
      slot.f_setCB(() => this.choose(slot));
    }
    this.button(this.fight, this.$_ok);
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
  /** Arranges the slots in one row, centred in the area. The more there are, the smaller they become. */
  private addSlots(left: number, slots: readonly MaoXianHPGrid[]): MaoXianHPGrid[] {
    const scale = Math.min(SLOT.scale, AREAS.width / (SLOT.distance * slots.length));
    const step = scale * SLOT.distance;
    return slots.map((slot, i) => {
      slot.f_setSacle(scale);
      const x = left + (AREAS.width - slots.length * step) / 2 + i * step;
      return this.addSlot(x + (step - scale * slot.width) / 2, AREAS.y - (scale * slot.height) / 2, slot);
    });
  }

  f_setCVO(row: MaoXianMonsterCVO, cell: number): void {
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
  private draw(): void {
    for (const [i, slot] of this.chosenSlots.entries()) slot.f_setInfo(this.chosen[i]);
    this.$_ownFight.value = this.chosen.reduce((sum, hero) => sum + hero.f_fight, 0);
  }
  private fight(): void {
    const { cell, chosen: team } = this;
    if (!team.length) {
      FloatMsg.f_show(word('maoXianIV40'));
      return;
    }
    const row = GameManager.cvo.f_getMaoXianMonster().f_getCVO(model().f_getMonsterGroup(cell) ?? 0);
    if (row) enterAdventure({ row, cell, team });
  }
}
