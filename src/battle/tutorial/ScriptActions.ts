import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { FigureAction } from '../../framework/anim/FigureAction';
import { Manager_T } from '../../framework/Manager_T';
import { GuideBattleEffView1 } from '../stage/GuideBattleEffView1';
import { BattleCardItem } from '../units/BattleCardItem';
import { CardGameObject } from '../units/CardGameObject';
import { ScriptShow } from './ScriptShow';
import type { TutorialFlow } from './TutorialFlow';
import { DUST, type GuideBattleCVO } from './tables';

/** Label with the initial anger of the player's heroes, and a value above the maximum of every card. */
const START_ANGER = 3;
const FULL_ANGER = 10_000;
/**
 * Milliseconds: duration of an effect, duration of an entrance, pause if there are no enemies left to escape, fading of
 * the fire
 */
const EFFECT_TIME = 1000;
const ENTRANCE_TIME = 300;
const EMPTY_ESCAPE_TIME = 1000;
const FADE_TIME = 300;
/** Height of a mark above the hero's feet. */
const MARK_HEIGHT = 200;
/** Distance that leads out of the screen. */
const ESCAPE_DISTANCE = 720;
/** X coordinate for the transformation of a hero without a figure. */
const DEFAULT_X = 250;

const Kind = { GLIDE: 401 } as const;
/** Entrances of enemies by their kind. `alpha` is the initial alpha. */
const ENTRANCES: Readonly<Record<number, { walks?: boolean; isForced?: boolean; alpha?: number; dust?: boolean }>> = {
  101: { walks: true, isForced: true, alpha: 0.5 },
  401: { dust: true },
  402: { walks: true },
  501: { walks: true, isForced: true, alpha: 0 },
  502: { dust: true },
  601: { walks: true, isForced: true, alpha: 0 },
  602: { walks: true, isForced: true, alpha: 0 },
};

/**
 * Carries out the lines of a script that change the figures of the battle. A position consists of x from the left edge
 * of the screen, y on the ground, and -1 for a figure that looks to the left.
 */
export class ScriptActions {
  readonly show = new ScriptShow();

  constructor(private readonly flow: TutorialFlow) {}

  private get battle() {
    return this.flow.battle;
  }
  private get list() {
    return this.flow.battle.f_objectList;
  }
  private get model() {
    return models.f_getBattle();
  }
  private toGroundX(x: number): number {
    return x + this.battle.f_cameraX;
  }
  /** Prevents the camera from following the figures. */
  private f_takeCamera(): void {
    const { camera } = this.flow;
    camera.$_isAuto = false;
    camera.$_isLock = true;
  }

  // Adding figures

  f_addSelfObj(figure: number, card: number, place: readonly number[]): CardGameObject {
    const item = new BattleCardItem();
    item.f_setValue(card);
    const anger = GameManager.cvo.f_getGuide().f_getLabel(START_ANGER)?.f_getNumber() || 0;
    item.$_curAng = this.battle.$_isAngerFull ? FULL_ANGER : anger;
    item.$_serverId = card;
    item.$_isSelf = true;
    this.model.$_selfs = [...this.model.$_selfs, item];
    const unit = this.addUnit(item, figure, this.toGroundX(place[0]), place[1], place[2] === -1 ? -1 : 1);
    models.f_getGame().$_home?.f_bossBottom?.f_addCard(unit);
    return unit;
  }
  f_addOtherObj(figure: number, card: number, place: readonly number[]): CardGameObject {
    const item = new BattleCardItem();
    item.f_setValue(card);
    item.$_serverId = card;
    this.model.$_enemys = [...this.model.$_enemys, item];
    return this.addUnit(item, figure, this.toGroundX(place[0]), place[1], -1);
  }
  private addUnit(item: BattleCardItem, figure: number, x: number, y: number, facing: number): CardGameObject {
    const { battle, list } = this;
    const unit = new CardGameObject();
    unit.$_isSelf = item.$_isSelf;
    unit.f_tscaleX = facing;
    // Enemies with the same card need different ids, including those that lie on the ground.
    const isTaken = (id: number) => !!list.f_getCardByID(id) || list.$_otherCaches.some((one) => one.$_id === id);
    let id = figure;
    while (isTaken(id)) id++;
    unit.f_init(battle, item, id);
    unit.$_battleX = x - battle.f_cameraX;
    unit.$_battleY = y;
    unit.f_move(x, y);
    if (item.$_isSelf) list.f_addSelfObject(unit);
    else list.f_addOtherObject(unit);
    unit.f_addInitBuff();
    return unit;
  }

  /** Lets an enemy enter. Parameters: kind, initial x and y, milliseconds. */
  f_showOtherAddEff(unit: CardGameObject, [kind, x, y, ms = ENTRANCE_TIME]: readonly number[]): void {
    const entrance = ENTRANCES[kind];
    if (!entrance) return;
    const { x: toX, y: toY } = unit;
    const { walks, isForced, alpha, dust } = entrance;
    unit.f_move(this.toGroundX(x), y);
    const show = unit.$__elementShow;
    if (alpha !== undefined) {
      show?.f_fade(alpha, 0);
      show?.f_fade(1, ms);
    }
    if (walks && (unit.x !== toX || unit.y !== toY)) unit.f_setAction(FigureAction.$_WALK, isForced);
    this.moveEvenly(unit, toX, toY, ms, dust);
    this.continueAfter(ms);
  }
  private moveEvenly(unit: CardGameObject, x: number, y: number, ms: number, withDust = false): void {
    unit.moveEvenly(x, y, ms, () => {
      unit.f_setAction(FigureAction.$_STAND, true);
      if (withDust) this.show.f_burst(DUST, x, y);
    });
  }
  /**
   * Continues the script after `ms` milliseconds. The end of the movement cannot be used, because a late blow may have
   * stopped it.
   */
  private continueAfter(ms: number): void {
    const end = this.flow.f_wait();
    this.flow.$_guideMoveCount++;
    this.battle.timers.add(ms, () => {
      this.flow.$_guideMoveCount--;
      end();
    });
  }

  // Movement. Parameters: "lock" or "auto" for the camera; kind; "all" or ids, 0 for the main hero; destination;
  // milliseconds

  f_doSelfMove(line: GuideBattleCVO): void {
    const [camera, , who, target] = line.f_getArgs();
    const ms = line.f_getNumber(4);
    const named = who === 'all' ? this.ownUnits : line.f_getNumbers(2).flatMap((id) => this.findOwnUnit(id) ?? []);
    const units = named.filter((unit) => unit.f_aliveFlag);
    for (const unit of units) unit.f_tscaleX = 1;
    this.flow.camera.$_selfFastObj = this.list.f_getRightObj(true) ?? null;
    if (camera === 'lock') this.f_takeCamera();
    else {
      this.flow.camera.$_isAuto = true;
      this.flow.camera.$_isLock = false;
    }
    this.continueAfter(ms);
    if (line.f_getNumber(1) === Kind.GLIDE) {
      const [x, y] = line.f_getNumbers(3);
      for (const unit of units) this.moveEvenly(unit, x, y, ms, true);
      return;
    }
    for (const unit of units) unit.f_moveDistance(Number(target) || 0, ms);
  }
  private get ownUnits(): CardGameObject[] {
    return this.model.$_selfs.flatMap((item) => this.list.f_getCardByItem(item) ?? []);
  }
  private get mainRole(): BattleCardItem | undefined {
    return this.model.$_selfs.find((item) => item.f_cvo?.f_isMainRole);
  }
  private findOwnUnit(id: number): CardGameObject | undefined {
    return this.list.f_getCardByItemId(id || (this.mainRole?.$_serverId ?? 0));
  }

  // Effects

  f_doAction8ShowEff(line: GuideBattleCVO): void {
    const [kind] = line.f_getArgs();
    const [left = 0, y = 0] = line.f_getNumbers(1);
    const x = this.toGroundX(left);
    const { show } = this;
    const { $_TYPE_EFF_EYE, $_TYPE_EFF_PIC, $_TYPE_EFF_SHIKONG, $_TYPE_BLACK, $_TYPE_WHITE } = GuideBattleEffView1;
    show.f_closeGuideAction8Ani();
    switch (kind) {
      case '101':
        this.f_takeCamera();
        show.f_stage('guide_heidong', x, y, { isBelow: true });
        break;
      case '102':
        this.showFullScreenEffect($_TYPE_EFF_EYE);
        break;
      case '103':
        this.showFullScreenEffect($_TYPE_EFF_PIC);
        break;
      case '104':
        Manager_T.$_view.f_hide(ViewId.GUIDE_BATTLE_EFF1);
        break;
      case '105':
        this.showFullScreenEffect($_TYPE_EFF_SHIKONG);
        break;
      case 'black':
        this.showFullScreenEffect($_TYPE_BLACK, this.flow.f_wait());
        break;
      case 'white':
        this.showFullScreenEffect($_TYPE_WHITE, this.flow.f_wait());
        break;
      case '401': {
        const [fromX = 0, fromY = 0] = line.f_getNumbers(2);
        show.f_stageFlying('buff_3016', [this.toGroundX(fromX), fromY], [x, y], line.f_getNumber(3));
        break;
      }
      case '501':
      case '601':
        show.f_stage('guide_bianfu', x, y, { isBelow: true });
        this.endEffectAfter(EFFECT_TIME);
        break;
      case '502': {
        const hero = this.findOwnUnit(0);
        show.f_stage('guide_bianshen', hero?.x ?? x, hero?.y ?? y);
        this.endEffectAfter(EFFECT_TIME);
        break;
      }
      case '602':
        show.f_stage('guide_sandian', x, y, { isBelow: true, centre: 400 });
        this.endEffectAfter(EFFECT_TIME);
        break;
      case '603': {
        const wait = line.f_getNumber(2);
        show.f_stage('guide_huoyan', x, y, { isBelow: true });
        this.battle.timers.add(wait, () => show.f_fadeStaged(FADE_TIME));
        this.endEffectAfter(wait + FADE_TIME);
        break;
      }
    }
  }
  /** Removes the current effect and continues the script after `ms` milliseconds. */
  private endEffectAfter(ms: number): void {
    const end = this.flow.f_wait();
    const effect = this.show.$_guideAction8Ani;
    this.battle.timers.add(ms, () => {
      if (effect && effect === this.show.$_guideAction8Ani) this.show.f_closeGuideAction8Ani();
      end();
    });
  }
  private showFullScreenEffect(type: number, end?: () => void): void {
    this.f_takeCamera();
    const view = open(ViewId.GUIDE_BATTLE_EFF1, type);
    if (!end) return;
    if (view instanceof GuideBattleEffView1) view.f_setCallback(end, this);
    else end();
  }

  /** Shows a mark above each of the player's heroes for a number of milliseconds. */
  f_doAction9ShowEff(line: GuideBattleCVO): void {
    const places = this.ownUnits.map(({ x, y }) => ({ x, y: y - MARK_HEIGHT }));
    this.show.f_mark('guide_hehe', places);
    const ms = line.f_getNumber(0);
    if (ms <= 0 || this.marksEnd) return;
    this.marksEnd = this.flow.f_wait();
    this.battle.timers.add(ms, () => this.f_delayCloseAction9Eff());
  }
  private marksEnd: (() => void) | null = null;
  private f_delayCloseAction9Eff(): void {
    this.show.f_closeGuideAction9Anis();
    const end = this.marksEnd;
    this.marksEnd = null;
    end?.();
  }

  // Removing figures

  /** Lets the defeated enemies who lie on the ground escape. */
  f_doAction10OtherEscape(line: GuideBattleCVO): void {
    const leaving = [...this.list.$_otherCaches];
    const [kind] = line.f_getArgs();
    if (!leaving.length) {
      this.battle.timers.add(EMPTY_ESCAPE_TIME, this.flow.f_wait());
      return;
    }
    this.flow.camera.$_selfFastObj = this.list.f_getRightObj(true) ?? null;
    this.f_takeCamera();
    for (const unit of leaving) unit.$__elementShow?.f_fade(1, 0);
    if (kind === 'run') this.runAway(leaving, line.f_getNumber(1), this.flow.f_wait());
    else if (kind === '501') {
      const vanishing = leaving.find((unit) => unit.$_cardId === line.f_getNumber(1));
      this.runAway(
        leaving.filter((unit) => unit !== vanishing),
        line.f_getNumber(2),
      );
      if (vanishing) this.vanish(vanishing, vanishing.x + 100, vanishing.y);
      else this.battle.timers.add(EMPTY_ESCAPE_TIME, this.flow.f_wait());
    } else if (kind === '601') {
      const [x = 0, y = 0] = line.f_getNumbers(1);
      for (const [i, unit] of leaving.entries()) {
        unit.f_setAction(FigureAction.$_STAND, true);
        unit.f_setAction(FigureAction.$_WALK);
        const end = this.flow.f_wait();
        unit.moveEvenly(this.toGroundX(x), y, ENTRANCE_TIME, () => {
          this.f_onEscape601Complete(unit, i === 0, this.toGroundX(x), y);
          end();
        });
      }
    }
  }
  /**
   * Lets figures run out of the screen and removes them. The rightmost one is the last to disappear, so `end` is called
   * with it.
   */
  private runAway(units: CardGameObject[], speed: number, end?: () => void): void {
    const sorted = units.sort((a, b) => b.x - a.x);
    for (const [i, unit] of sorted.entries()) {
      const way = ESCAPE_DISTANCE + Math.max(this.battle.f_cameraX - unit.x, 0);
      unit.f_tscaleX = 1;
      unit.f_moveDistance(way, Math.ceil(speed > 0 ? (way * speed) / 10_000 : way), () => {
        this.list.f_delObject(unit);
        if (!i) end?.();
      });
    }
  }
  private f_onEscape601Complete(unit: CardGameObject, isFirst: boolean, x: number, y: number): void {
    if (isFirst) this.vanish(unit, x, y);
    else this.list.f_delObject(unit);
  }
  private vanish(unit: CardGameObject, x: number, y: number): void {
    this.list.f_delObject(unit);
    this.show.f_stage('guide_bianfu', x, y, { isBackwards: true });
    this.endEffectAfter(EFFECT_TIME);
  }

  // Changing figures

  /**
   * Turns a hero (0 for the main hero) into another card: the first one if the id of his card is odd, otherwise the
   * second one.
   */
  f_doAction12Bianshen(line: GuideBattleCVO): void {
    const who = line.f_getNumber(0);
    const item = who ? this.model.$_selfs.find(({ id }) => id === who) : this.mainRole;
    if (!item) return;
    const old = this.list.f_getCardByItem(item);
    const { x, y } = old ?? { x: this.toGroundX(DEFAULT_X), y: 0 };
    if (old) this.list.f_delObject(old);
    item.id = item.$_serverId = line.f_getNumbers(1)[item.id % 2 ? 0 : 1];
    item.f_updateHeroBaseAttr();
    // Otherwise the first damage would remove the additional HP.
    item.f_resetLastHpMax();
    this.addUnit(item, item.id, x, y, 1);
  }

  /** Removes all figures or all except those listed, separately for both sides. "master" stands for the main hero. */
  f_doAction18RemoveHero(line: GuideBattleCVO): void {
    const { model, list } = this;
    this.flow.camera.$_selfFastObj = null;
    if (line.$_argStr === 'all') {
      model.$_selfs = [];
      model.$_enemys = [];
      list.f_clear();
      return;
    }
    const [own, enemies] = line.f_getArgs().map((text) => toRetainList(text));
    const stays = (item: BattleCardItem, kept: ReadonlySet<string> | null | undefined) => {
      if (!kept || kept.has(String(item.id)) || (item.f_cvo?.f_isMainRole && kept.has('master'))) return true;
      const unit = list.f_getCardByItem(item);
      if (unit) list.f_delObject(unit);
      return false;
    };
    model.$_selfs = model.$_selfs.filter((item) => stays(item, own));
    model.$_enemys = model.$_enemys.filter((item) => stays(item, enemies));
  }
}

/** Returns the ids to keep; null to keep all. */
function toRetainList(text: string): ReadonlySet<string> | null {
  return text === 'all' ? null : new Set(text.split(','));
}
