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

/** Id of the guide's setting that contains the initial anger of the player's heroes. */
const START_ANGER = 3;
/** Fills the anger of any hero, because it is above the maximum of every card. */
export const FULL_ANGER = 10_000;
// Durations in milliseconds
/** Default duration of an enemy's entrance. */
const ENTRANCE_TIME = 300;
/** Time that the script waits if enemies should escape but there are none. */
const EMPTY_ESCAPE_TIME = 1000;
/** Fading out of the fire effect. */
const FADE_TIME = 300;
/** Marks are this many pixels above the hero's feet. */
const MARK_HEIGHT = 200;
/** Width of the screen: enemies who escape walk at least this many pixels. */
const ESCAPE_DISTANCE = 720;
/** X coordinate at which a hero appears after his transformation if he had no figure before. */
const DEFAULT_X = 250;

/** Kinds of movements. Any other number stands for walking. */
const MoveKind = { GLIDE: 401 } as const;
/**
 * Entrances of enemies by their kind. `walks`: the enemy walks instead of gliding. `isForced`: walking replaces any
 * action that he is still playing. `alpha`: he fades in, beginning with this alpha. `dust`: he raises dust when he
 * arrives.
 */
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
 * Carries out the lines of a script that add, move or remove figures, and those that play effects. Positions are
 * "x,y,direction": see `ScriptAction`.
 */
export class ScriptActions {
  readonly effects = new ScriptShow();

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
  /** Converts an x coordinate on the screen to one on the ground. They differ if the camera has moved. */
  private toGroundX(x: number): number {
    return x + this.battle.f_cameraX;
  }
  /** Prevents the camera from following the figures. */
  private lockCamera(): void {
    const { camera } = this.flow;
    camera.$_isAuto = false;
    camera.$_isLock = true;
  }

  // Adding figures

  /**
   * Adds a hero to the player's side. His unit gets the id `unitId`, or the next free one if another unit already has
   * it.
   */
  f_addSelfObj(unitId: number, card: number, position: readonly number[]): CardGameObject {
    const item = new BattleCardItem();
    item.f_setValue(card);
    const anger = GameManager.cvo.f_getGuide().f_getLabel(START_ANGER)?.f_getNumber() || 0;
    item.$_curAng = this.battle.$_isAngerFull ? FULL_ANGER : anger;
    item.$_serverId = card;
    item.$_isSelf = true;
    this.model.$_selfs = [...this.model.$_selfs, item];
    const unit = this.addUnit(item, unitId, this.toGroundX(position[0]), position[1], position[2] === -1 ? -1 : 1);
    models.f_getGame().$_home?.f_bossBottom?.f_addCard(unit);
    return unit;
  }
  /** Adds an enemy, see `f_addSelfObj`. He always faces left, so the direction in `position` is ignored. */
  f_addOtherObj(unitId: number, card: number, position: readonly number[]): CardGameObject {
    const item = new BattleCardItem();
    item.f_setValue(card);
    item.$_serverId = card;
    this.model.$_enemys = [...this.model.$_enemys, item];
    return this.addUnit(item, unitId, this.toGroundX(position[0]), position[1], -1);
  }
  private addUnit(item: BattleCardItem, unitId: number, x: number, y: number, facing: number): CardGameObject {
    const { battle, list } = this;
    const unit = new CardGameObject();
    unit.$_isSelf = item.$_isSelf;
    unit.f_tscaleX = facing;
    // Enemies with the same card need different ids. Dead ones who lie on the ground keep theirs.
    const isTaken = (id: number) => !!list.f_getCardByID(id) || list.$_otherCaches.some((one) => one.$_id === id);
    let id = unitId;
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

  /** Lets an enemy enter. Parameters: kind of the entrance, x and y at its beginning, duration in milliseconds. */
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
    // Units that appear at their final place only fade in.
    const onlyFades = alpha === 0 && unit.x === toX && unit.y === toY;
    if (walks && !onlyFades) unit.f_setAction(FigureAction.$_WALK, isForced);
    this.moveEvenly(unit, toX, toY, ms, dust);
    this.continueAfter(ms);
  }
  private moveEvenly(unit: CardGameObject, x: number, y: number, ms: number, withDust = false): void {
    unit.moveEvenly(x, y, ms, () => {
      unit.f_setAction(FigureAction.$_STAND, true);
      if (withDust) this.effects.playOnce(DUST, x, y);
    });
  }
  /**
   * Lets the script wait for a movement that takes `ms` milliseconds. Uses a timer instead of the end of the movement,
   * because a late hit may stop the movement before its end.
   */
  private continueAfter(ms: number): void {
    const end = this.flow.waitForLine();
    this.flow.$_guideMoveCount++;
    this.battle.timers.add(ms, () => {
      this.flow.$_guideMoveCount--;
      end();
    });
  }

  // Moving figures

  /**
   * Moves figures of the player's side. Arguments:
   *
   *     0  "lock" if the camera stands still, otherwise it follows the figures
   *     1  kind of the movement: 401 to glide, otherwise the figures walk
   *     2  "all", or the cards of the heroes, with 0 for the main role
   *     3  distance to walk in pixels, or the point "x,y" on the ground to which the figures glide
   *     4  duration in milliseconds
   */
  f_doSelfMove(line: GuideBattleCVO): void {
    const [camera, , heroes] = line.f_getArgs();
    const ms = line.f_getNumber(4);
    const named = heroes === 'all' ? this.ownUnits : line.f_getNumbers(2).flatMap((id) => this.findOwnUnit(id) ?? []);
    const units = named.filter((unit) => unit.f_aliveFlag);
    for (const unit of units) unit.f_tscaleX = 1;
    this.flow.camera.$_selfFastObj = this.list.f_getRightObj(true) ?? null;
    if (camera === 'lock') this.lockCamera();
    else {
      this.flow.camera.$_isAuto = true;
      this.flow.camera.$_isLock = false;
    }
    this.continueAfter(ms);
    if (line.f_getNumber(1) === MoveKind.GLIDE) {
      const [x, y] = line.f_getNumbers(3);
      for (const unit of units) this.moveEvenly(unit, x, y, ms, true);
      return;
    }
    for (const unit of units) unit.f_moveDistance(line.f_getNumber(3), ms);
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

  /**
   * Replaces the current effect. The first argument is the kind of the effect. These kinds have more arguments:
   *
   *     101, 501, 601, 602  point "x,y" of the effect
   *     401                 destination "x,y" of the projectile, its start "x,y", its duration in milliseconds
   *     502                 point "x,y" of the effect, only used if there is no main role
   *     603                 point "x,y" of the fire, its duration in milliseconds
   */
  f_doAction8ShowEff(line: GuideBattleCVO): void {
    const [kind] = line.f_getArgs();
    const [left = 0, y = 0] = line.f_getNumbers(1);
    const x = this.toGroundX(left);
    const { effects } = this;
    const { $_TYPE_EFF_EYE, $_TYPE_EFF_PIC, $_TYPE_EFF_SHIKONG, $_TYPE_BLACK, $_TYPE_WHITE } = GuideBattleEffView1;
    effects.f_closeGuideAction8Ani();
    switch (kind) {
      case '101':
        this.lockCamera();
        effects.showEffect('guide_heidong', x, y, { isBelow: true });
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
        this.showFullScreenEffect($_TYPE_BLACK, this.flow.waitForLine());
        break;
      case 'white':
        this.showFullScreenEffect($_TYPE_WHITE, this.flow.waitForLine());
        break;
      case '401': {
        const [fromX = 0, fromY = 0] = line.f_getNumbers(2);
        effects.showFlyingEffect('buff_3016', [this.toGroundX(fromX), fromY], [x, y], line.f_getNumber(3));
        break;
      }
      case '501':
      case '601':
        effects.showEffect('guide_bianfu', x, y, { isBelow: true }, this.flow.waitForLine());
        break;
      case '502': {
        const hero = this.findOwnUnit(0);
        effects.showEffect('guide_bianshen', hero?.x ?? x, hero?.y ?? y, {}, this.flow.waitForLine());
        break;
      }
      case '602':
        effects.showEffect('guide_sandian', x, y, { isBelow: true, centre: 400 }, this.flow.waitForLine());
        break;
      case '603': {
        const wait = line.f_getNumber(2);
        effects.showEffect('guide_huoyan', x, y, { isBelow: true });
        const fire = effects.$_guideAction8Ani;
        this.battle.timers.add(wait, () => {
          // The script may have replaced the fire by another effect.
          if (fire === effects.$_guideAction8Ani) effects.fadeEffect(FADE_TIME);
        });
        this.endEffectAfter(wait + FADE_TIME);
        break;
      }
    }
  }
  /** Lets the script wait for `ms` milliseconds, and then removes the current effect. */
  private endEffectAfter(ms: number): void {
    const end = this.flow.waitForLine();
    const effect = this.effects.$_guideAction8Ani;
    this.battle.timers.add(ms, () => {
      if (effect && effect === this.effects.$_guideAction8Ani) this.effects.f_closeGuideAction8Ani();
      end();
    });
  }
  private showFullScreenEffect(type: number, end?: () => void): void {
    this.lockCamera();
    const view = open(ViewId.GUIDE_BATTLE_EFF1, type);
    if (!end) return;
    if (view instanceof GuideBattleEffView1) view.f_setCallback(end, this);
    else end();
  }

  /** Shows a mark above each of the player's heroes. Argument: duration in milliseconds; 0 if the marks stay. */
  f_doAction9ShowEff(line: GuideBattleCVO): void {
    const places = this.ownUnits.map(({ x, y }) => ({ x, y: y - MARK_HEIGHT }));
    this.effects.showMarks('guide_hehe', places);
    const ms = line.f_getNumber(0);
    // The script does not wait for marks that stay, not even if older marks are about to close.
    if (ms <= 0) return;
    this.marksEnd = this.flow.waitForLine();
    if (this.isClosingMarks) return;
    this.isClosingMarks = true;
    this.battle.timers.add(ms, () => this.f_delayCloseAction9Eff());
  }
  /** Continues the script that waits for the latest marks. */
  private marksEnd: (() => void) | null = null;
  /** True while a timer is running that will remove the marks. New marks do not start another one. */
  private isClosingMarks = false;
  private f_delayCloseAction9Eff(): void {
    this.isClosingMarks = false;
    this.effects.f_closeGuideAction9Anis();
    this.marksEnd?.();
  }

  // Removing figures

  /**
   * Lets the dead enemies who lie on the ground get up and escape. The first argument says how:
   *
   *     run  They all run away. Argument: milliseconds for 10,000 pixels.
   *     501  One enemy vanishes, and the others run away. Arguments: his card, milliseconds for 10,000 pixels.
   *     601  They all vanish at one point. Argument: this point "x,y".
   */
  f_doAction10OtherEscape(line: GuideBattleCVO): void {
    const leaving = [...this.list.$_otherCaches];
    const [kind] = line.f_getArgs();
    if (!leaving.length) {
      this.battle.timers.add(EMPTY_ESCAPE_TIME, this.flow.waitForLine());
      return;
    }
    this.flow.camera.$_selfFastObj = this.list.f_getRightObj(true) ?? null;
    this.lockCamera();
    if (kind === 'run') this.runAway(leaving, line.f_getNumber(1), this.flow.waitForLine());
    else if (kind === '501') {
      const vanishing = leaving.find((unit) => unit.$_cardId === line.f_getNumber(1));
      this.runAway(
        leaving.filter((unit) => unit !== vanishing),
        line.f_getNumber(2),
      );
      if (vanishing) this.vanish(vanishing, vanishing.x + 100, vanishing.y, this.flow.waitForLine());
      else this.battle.timers.add(EMPTY_ESCAPE_TIME, this.flow.waitForLine());
    } else if (kind === '601') {
      const [x = 0, y = 0] = line.f_getNumbers(1);
      const end = this.flow.waitForLine();
      for (const [i, unit] of leaving.entries()) {
        unit.f_setAction(FigureAction.$_STAND, true);
        unit.f_setAction(FigureAction.$_WALK);
        const toX = this.toGroundX(x);
        unit.moveEvenly(toX, y, ENTRANCE_TIME, () => this.f_onEscape601Complete(unit, i === 0, toX, y, end));
      }
    }
  }
  /**
   * Lets units run out of the screen to the right, and removes them. `speed` is the number of milliseconds for 10,000
   * pixels. Calls `end` when the unit that was farthest to the right has been removed.
   */
  private runAway(units: CardGameObject[], speed: number, end?: () => void): void {
    const sorted = units.sort((a, b) => b.x - a.x);
    for (const [i, unit] of sorted.entries()) {
      const distance = ESCAPE_DISTANCE + Math.max(this.battle.f_cameraX - unit.x, 0);
      unit.f_tscaleX = 1;
      const ms = Math.ceil(speed > 0 ? (distance * speed) / 10_000 : distance);
      unit.f_setAction(FigureAction.$_WALK, true);
      // Do not use `f_moveDistance`: the pause for an anger skill would end the walk, and the script would wait forever.
      unit.moveEvenly(unit.x + distance, unit.y, ms, () => {
        this.list.f_delObject(unit);
        if (!i) end?.();
      });
    }
  }
  private f_onEscape601Complete(unit: CardGameObject, isFirst: boolean, x: number, y: number, end: () => void): void {
    if (isFirst) this.vanish(unit, x, y, end);
    else this.list.f_delObject(unit);
  }
  /** Removes a unit and plays an effect in its place. Calls `end` at the end of the effect. */
  private vanish(unit: CardGameObject, x: number, y: number, end: () => void): void {
    this.list.f_delObject(unit);
    this.effects.showEffect('guide_bianfu', x, y, { isBackwards: true }, end);
  }

  // Changing figures

  /**
   * Turns a hero into another one. Arguments: his card, or 0 for the main role; two new cards. If the id of his old
   * card is odd, he gets the first new card, otherwise the second one. So male and female main roles get different
   * cards.
   */
  f_doAction12Bianshen(line: GuideBattleCVO): void {
    const card = line.f_getNumber(0);
    const item = card ? this.model.$_selfs.find(({ id }) => id === card) : this.mainRole;
    if (!item) return;
    const old = this.list.f_getCardByItem(item);
    const { x, y } = old ?? { x: this.toGroundX(DEFAULT_X), y: 0 };
    if (old) this.list.f_delObject(old);
    item.id = item.$_serverId = line.f_getNumbers(1)[item.id % 2 ? 0 : 1];
    item.f_updateHeroBaseAttr();
    // The new card has other maximum HP. Without this call, the hero would lose all HP above the old maximum with the
    // first damage.
    item.f_resetLastHpMax();
    this.addUnit(item, item.id, x, y, 1);
  }

  /**
   * Removes figures. Argument: "all" removes everybody. Otherwise there is one argument for each side, the player's
   * side first: the cards of those who stay, "master" for the player's main role, or "all" if the whole side stays.
   */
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
      if (!kept || kept.has(String(item.id))) return true;
      if (item.$_isSelf && item.f_cvo?.f_isMainRole && kept.has('master')) return true;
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
