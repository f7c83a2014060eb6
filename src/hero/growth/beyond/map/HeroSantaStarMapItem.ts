import { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { ask } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { EventType, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { HeroSantaEvent } from '../HeroSantaConst';
import { MapHole } from '../HeroSantaModel';
import { SantaLabel } from '../tables';
import { HeroSantaStarMapItemSkin } from './skins';

const GREEN = 0x26e300;
const RED = 0xf32d2c;
/** Time in which the plus sign grows, and in which it shrinks again, in milliseconds. */
const PULSE_TIME = 500;
/** Position of effects in `$_effLayer`, which is at the centre of the hole. */
const CENTRE = { x: 0, y: 0 };
/** Width of the icon in front of a cost. */
const ICON_WIDTH = 26;

/** A hole of a hero's star map. The player opens it and puts a stone into it. */
export class HeroSantaStarMapItem extends skinned(EUIView_T, HeroSantaStarMapItemSkin) {
  /** The view of the star map, which knows the hero. */
  private map: { f_info: ItemsModelInfo | undefined } | null = null;
  /** Number of the hole, beginning with 1. */
  private hole = 0;
  /** One of `MapHole`. */
  private state = 0;
  declare private effects: Effects;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_effLayer));
  }
  f_setData(map: { f_info: ItemsModelInfo | undefined }, hole: number): void {
    this.map = map;
    this.hole = hole;
    this.drawLater(this.drawHole);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_click, EventType.TOUCH_TAP, this.f_onTap);
    this.followHoldings(this.drawHole);
    this.f_addE(models.f_getHeroSanta(), HeroSantaEvent.$_OPEN_MAP_HOLE, this.onOpened);
  }
  private get row() {
    return GameManager.cvo.f_getSanTaStarMap().f_getInfo(this.map?.f_info?.f_heroCVO?.id ?? 0, this.hole);
  }
  /** Table row of the star that the hero needs before the player can open this hole. */
  private get unlock() {
    const star = models.f_getHeroSanta().f_getStarByHoleId(this.hole);
    return GameManager.cvo.f_getSanTaUnlock().f_getInfo(star);
  }

  private drawHole(): void {
    const hero = this.map?.f_info;
    const { row, hole } = this;
    if (!hero || !row) return;
    const model = models.f_getHeroSanta();
    const state = model.f_getStarMapPosState(hero, hole);
    this.state = state;
    const isClosed = state <= MapHole.CLOSED;
    this.$_back.source = isClosed ? 'shengjie_weijiesuo_png' : 'shengjie_jiesuo_png';
    this.$_typeEff.effect =
      GameManager.cvo.f_getSanTaConst().f_getInfo(SantaLabel.HOLE_EFFECTS)?.split(',')[row.$_itemType] ?? '';
    this.$_typeEff.visible = row.$_itemType > 0 || state === MapHole.FILLED;
    this.$_lock.visible = isClosed;
    this.$_lockEff.visible = state === MapHole.CLOSED;
    const stone = GameManager.cvo.f_getItem().f_getCvo(hero.f_santaInfo?.$_starMap.get(hole) ?? 0);
    this.$_stone.visible = state === MapHole.FILLED;
    this.$_stone.item = stone ?? null;
    this.drawPlus(state === MapHole.EMPTY);
    this.$_red.visible = isClosed ? model.f_starMapUnlockPosRed(hero, hole) : model.f_starMapEquipPosRed(hero, hole);
    this.$_costGroup.visible = false;
    if (state === MapHole.OUT_OF_REACH) {
      // Show the required number of stars only at the first hole that is out of reach.
      if (hole === model.f_getStarMapCountByStar(hero.f_getStar()) + 1) {
        this.drawCaption(word('heroSantaIV15', this.unlock?.f_starDesc ?? ''), RED);
      }
      return;
    }
    const [cost] = row.$_loss;
    if (state === MapHole.CLOSED && cost) {
      this.drawCaption(`${cost.f_selfCount}/${cost.num}`, cost.f_isEnough() ? GREEN : RED, cost);
    } else if (stone) this.drawCaption(stone.$_attr.f_getAttrShowStr(',', '+'), GREEN);
    this.playUnlockEffect(hero);
  }
  private drawPlus(isShown: boolean): void {
    const { $_plus: plus } = this;
    if (plus.visible === isShown) return;
    plus.visible = isShown;
    Tween.removeTweens(plus);
    if (isShown) {
      const grown = { scaleX: 1.3, scaleY: 1.3 };
      Tween.get(plus, { loop: true }).to(grown, PULSE_TIME).to({ scaleX: 1, scaleY: 1 }, PULSE_TIME);
    }
  }
  /** Shows a text below the hole, with the icon of `cost` in front of it. */
  private drawCaption(text: string, color: number, cost?: GainLossVO): void {
    this.$_costGroup.visible = true;
    this.$_costTxt.text = text;
    this.$_costTxt.textColor = color;
    const iconWidth = cost ? ICON_WIDTH : 0;
    const left = -(this.$_costTxt.width + iconWidth) / 2;
    this.$_costImg.url = cost?.cvo ? GameManager.$_path.f_getIconPath(cost.cvo.f_imgId) : null;
    this.$_costImg.x = left;
    this.$_costTxt.x = left + iconWidth;
    this.$_costTxt.y = cost ? 5 : 2;
  }
  /** Plays an effect if a new star has just unlocked the hole. */
  private playUnlockEffect(hero: ItemsModelInfo): void {
    const newHoles = models.f_getHeroSanta().$_unlockStarMapPreArr[hero.id] ?? [];
    const index = newHoles.indexOf(this.hole);
    if (index < 0) return;
    newHoles.splice(index, 1);
    this.effects.play('santa_posuo', CENTRE);
  }

  private f_onTap(): void {
    const hero = this.map?.f_info;
    const { row } = this;
    if (!hero || !row) return;
    if (this.state === MapHole.OUT_OF_REACH) FloatMsg.f_show(word('heroSantaIV15', this.unlock?.$_desc ?? ''));
    else if (this.state > MapHole.CLOSED) {
      models.f_getHeroSanta().$_starMapPos = this.hole;
      open(ViewId.HERO_SANTA_MAP_CHANGE, this.hole);
    } else {
      const [cost] = row.$_loss;
      const openHole = () => this.openHole(hero, row.$_loss);
      if (cost) ask(word('heroSantaIV16', cost.f_colorName, cost.num), openHole);
      else openHole();
    }
  }
  private openHole(hero: ItemsModelInfo, costs: readonly GainLossVO[]): void {
    if (GainLossVO.f_isAllEnough(costs, true)) controls.$_heroSanta.f_sendOpenHole(hero.id, this.hole);
  }
  private onOpened([hero, hole]: [hero: number, hole: number]): void {
    if (hero !== this.map?.f_info?.id || hole !== this.hole) return;
    this.effects.play('starMap_openHole', CENTRE, () => this.drawHole());
  }
  override f_dispose(): void {
    if (this.$_plus) Tween.removeTweens(this.$_plus);
    this.map = null;
    super.f_dispose();
  }
}
