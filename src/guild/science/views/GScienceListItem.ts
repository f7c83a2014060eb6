import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, type Group, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { AttrType } from '../../../hero/attributes/AttrType';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import { GScienceEvent } from '../GScienceConst';
import { GScienceListItemSkin, GSciencePointSkin } from '../skins';
import type { GScienceCVO } from '../tables';

const LEVEL_POINTS = 10;
const PHASE_POINTS = 3;
/** Horizontal distance between two points for levels or for phases, in pixels. */
const DISTANCE = { LEVEL: 19, PHASE: 28 };
/** X position of the centre of the name. */
const NAME_CENTER = 80;
/** Milliseconds between the landing of a row and the drop of the next one. */
const ROW_DELAY = 60;
/** Milliseconds for which the gears keep turning after the last row has dropped. */
const GEARS_MS = 1000;
/** Milliseconds after which a row is placed at its final position, even if its animation was interrupted. */
const LANDING_TIMEOUT = 1300;

const model = () => models.f_gScience;
const table = () => GameManager.cvo.f_getGScience();
const art = (name: string) => (name ? GameManager.$_path.f_getGSciencePath(name, 'png') : null);

/** Returns the value of the first attribute, without and with the attribute's name. */
function attributeTexts(attributes: AttrVO | undefined): { value: string; nameAndValue: string } {
  const [id] = attributes?.f_keys ?? [];
  if (!attributes || id === undefined) return { value: '', nameAndValue: '' };
  const value = attributes.f_getValueShowStr(id);
  return { value, nameAndValue: `${GameManager.cvo.f_getAttr().f_getInfo(id)?.$_name ?? ''}+${value}` };
}
const raisesIdleExperience = (attributes: AttrVO | undefined) => attributes?.f_keys[0] === AttrType.$_EXP_ADD;

/**
 * Returns how many of the `points` are lit at a level or phase. Level 13, for example, lights 3 of 10 points. Levels 10
 * and 20 light none of them, or all if `staysFull` is true.
 */
function litPoints(value: number, points: number, staysFull: boolean): number {
  if (value % points) return value % points;
  return value && staysFull ? points : 0;
}

class GSciencePoint extends skinned(EUIView_T, GSciencePointSkin) {
  light(source: string, isLit: boolean): void {
    this.$_lit.visible = isLit;
    if (!isLit) return;
    this.$_light.source = source;
    // For the light `jtkj_a1_png`, the file of the glow is `jtkj_a`, and the file of the halo `jtkj_a1`.
    this.$_glow.url = art(source.replace(/\d_png$/, ''));
    this.$_halo.url = art(source.replace(/_png$/, ''));
  }
}

/** Row of a technology with its next step. */
export class GScienceListItem extends skinned(ScrollerItem2<GScienceCVO>, GScienceListItemSkin) {
  declare private lvPoints: GSciencePoint[];
  declare private tupoPoints: GSciencePoint[];
  declare private effects: Effects;
  declare private stepButton: EUIButton;
  private hasDropped = false;

  override f_configUI(): void {
    super.f_configUI();
    const createPoints = (group: Group, count: number, distance: number) =>
      Array.from({ length: count }, (_, i) =>
        Object.assign(group.addChild(this.own(new GSciencePoint())), { x: distance * i }),
      );
    this.lvPoints = createPoints(this.$_lvPoints, LEVEL_POINTS, DISTANCE.LEVEL);
    this.tupoPoints = createPoints(this.$_tupoPoints, PHASE_POINTS, DISTANCE.PHASE);
    this.effects = this.own(new Effects(() => this.$_effects));
    this.stepButton = this.button(this.takeNextStep, this.$_btn);
    this.gear.loop = this.stand.loop = true;
    this.stand.play();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_RED, $_UPGRADE, $_TUPO, $_ANIM_START, $_ANIM_TAN, $_ANIM_ZUAN } = GScienceEvent;
    this.follow(model(), [$_RED], this.onRed);
    this.f_addE(model(), $_UPGRADE, (id: number) => id === this.$_data?.id && this.onUpgrade());
    this.f_addE(model(), $_TUPO, (id: number) => id === this.$_data?.id && this.onTupo());
    this.f_addE(model(), $_ANIM_START, this.dropIn);
    this.f_addE(model(), $_ANIM_TAN, this.bounce);
    this.f_addE(model(), $_ANIM_ZUAN, () => this.after(GEARS_MS, this.stopGear));
    this.f_addE(this.fall, EventType.COMPLETE, this.onDropped);
    this.f_addE(this.tupo1, EventType.COMPLETE, this.onTupoHidden);
  }
  override f_dispose(): void {
    for (const run of [this.stopGear, this.dropNext, this.land]) Manager_T.$_render.f_remove(run, this);
    super.f_dispose();
  }
  private after(ms: number, run: () => void): void {
    Manager_T.$_render.f_add(run, this, ms, 1, null, true);
  }

  // Name, attributes and progress

  private get progress(): [lv: number, phase: number] {
    const id = this.$_data?.id ?? 0;
    return [model().f_getLv(id), model().f_getPhase(id)];
  }
  override f_drawData(row: GScienceCVO): void {
    this.$_icon.url = art(row.$_iconSource);
    this.$_name.source = row.$_nameSource;
    this.$_name.x = NAME_CENTER - row.$_nameSourceWidth / 2;
    if (!this.hasDropped && model().$_firstIn) {
      this.$_body.alpha = 0;
      this.after(LANDING_TIMEOUT, this.land);
    }
    this.f_changeInfo();
  }
  f_changeInfo(): void {
    const { $_data: row } = this;
    if (!row) return;
    const [lv, phase] = this.progress;
    const isWrong = table().f_isWrong(row.id, lv, phase);
    this.$_lvGroup.visible = this.$_tupoGroup.visible = this.$_btn.visible = !isWrong;
    this.$_red.visible = model().$_redMap.has(row.id);
    this.drawStep(row, lv, phase);
    const level = table().f_getLevel(row.id, lv);
    const tupo = table().f_getTupo(row.id, phase);
    this.$_iconBg.url = art((tupo && level?.$_iconBg) ?? '');
    if (!level || !tupo) return;

    const isDue = row.f_isTupoDue(lv, phase);
    const lit = litPoints(lv, LEVEL_POINTS, lv >= row.$_lvMax || isDue);
    const litTupo = litPoints(phase, PHASE_POINTS, phase === row.$_phaseMax);
    this.$_lvPoints.visible = this.$_tupoPoints.visible = true;
    for (const [i, point] of this.lvPoints.entries()) point.light(level.$_pointSource, i < lit);
    for (const [i, point] of this.tupoPoints.entries()) point.light(tupo.$_pointSource, i < litTupo);
    this.$_nowLv.text = attributeTexts(level.$_attr).nameAndValue;
    this.$_nowTupo.text = attributeTexts(tupo.$_attr).nameAndValue;
    this.$_lvArrow.visible = lv < row.$_lvMax;
    this.$_tupoArrow.visible = phase < row.$_phaseMax;
    this.$_nextLv.text = this.$_lvArrow.visible ? attributeTexts(table().f_getLevel(row.id, lv + 1)?.$_attr).value : '';
    this.$_nextTupo.text = this.$_tupoArrow.visible
      ? attributeTexts(table().f_getTupo(row.id, phase + 1)?.$_attr).value
      : '';
  }
  private drawStep(row: GScienceCVO, lv: number, phase: number): void {
    const isMax = row.f_isMax(lv, phase);
    const isDue = row.f_isTupoDue(lv, phase);
    const step = isMax ? undefined : row.f_getStep(lv, phase);
    const canBegin = row.f_isCondOk(lv, phase);
    this.stepButton.f_setGray(isMax);
    this.$_btn.back = isDue && !isMax ? Pic.BUTTON : Pic.BUTTON_BLUE;
    this.$_btn.word = isMax ? 'label_btn2_ymj_png' : isDue ? 'label_btn2_tupo_png' : 'label_btn_shengji2_png';
    this.$_cost.visible = !!step?.$_cost && canBegin;
    this.$_condTxt.visible = !!step && !canBegin;
    if (!step) return;
    if (!canBegin) this.$_condTxt.text = word(isDue ? 'guildIV208' : 'guildIV207', step.$_conds[0].$_value);
    this.$_costIcon.source = step.$_cost?.f_iconSource ?? '';
    this.$_costTxt.text = `${step.$_cost?.num ?? ''}`;
  }

  // Next step

  private takeNextStep(): void {
    const { $_data: row } = this;
    const [lv, phase] = this.progress;
    if (!row || row.f_isMax(lv, phase, true)) return;
    if (row.f_isTupoDue(lv, phase)) {
      if (row.f_canTupo(lv, phase, true)) controls.$_gScience.f_tupo(row.id);
    } else if (row.f_canUpgrade(lv, phase, true)) controls.$_gScience.f_upgrade(row.id);
  }
  private onUpgrade(): void {
    if (raisesIdleExperience(table().f_getLevel(this.$_data?.id ?? 0, 0)?.$_attr)) FloatMsg.f_show(word('guildIV210'));
    this.f_changeInfo();
    this.levelUp.play();
    this.effects.play('gscience_changeattr', { x: 290, y: 45 });
  }
  /** Does not redraw the row during the animation of a new phase, because `onTupoHidden` redraws it afterwards. */
  private onRed(): void {
    if (!this.tupo1.isPlaying) this.f_changeInfo();
  }
  private onTupo(): void {
    this.$_lvPoints.visible = this.$_tupoPoints.visible = false;
    this.tupo1.play();
  }
  private onTupoHidden(): void {
    if (raisesIdleExperience(table().f_getTupo(this.$_data?.id ?? 0, 0)?.$_attr)) FloatMsg.f_show(word('guildIV211'));
    this.f_changeInfo();
    this.tupo2.play();
    this.effects.play('gscience_changeattr', { x: 290, y: 75 });
    this.effects.play('gscience_tupo', { x: 120, y: 65 });
  }

  // Entrance animation: the rows drop in one after the other, starting with the lowest.

  /** Index of this row in the animation, or -1 if it does not take part. */
  private get dropIndex(): number {
    return model().$_listIds.indexOf(this.$_data?.id ?? 0);
  }
  private dropIn(): void {
    if (this.dropIndex < 0 || this.dropIndex !== model().$_nowAnimIdx) return;
    this.gear.play();
    this.fall.play();
  }
  private onDropped(): void {
    this.hasDropped = true;
    this.land();
    model().raise(GScienceEvent.$_ANIM_TAN);
    this.after(ROW_DELAY, this.dropNext);
  }
  private dropNext(): void {
    model().$_nowAnimIdx--;
    model().raise(GScienceEvent.$_ANIM_START);
  }
  private bounce(): void {
    if (!this.hasDropped) return;
    this.tan.play();
    if (this.dropIndex === 0 && model().$_nowAnimIdx === 0) model().raise(GScienceEvent.$_ANIM_ZUAN);
  }
  /** Places the row at its final position. */
  private land(): void {
    this.$_body.alpha = 1;
    this.$_body.y = 0;
  }
  private stopGear(): void {
    this.gear.stop();
  }
}
