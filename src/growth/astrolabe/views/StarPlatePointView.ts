/*
 * Draws the stars of one plate as a tree with connecting lines and opens a view for the star that
 * is tapped. Drawing depends on the plate number from `f_setData` and is repeated when the model
 * reports a change. The title and the colour of the reset price are refreshed each time, but the
 * tree is rebuilt only if the state of a star differs. Events for finished requests are turned
 * into messages here.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Image, Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { outlined } from '../../../framework/ui/widgets/looks/styles';
import { ChangeDetector } from '../../../framework/ui/widgets/parts/ChangeDetector';
import { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import type { StarPlatePoint } from '../points';
import { pointPicture, StarPlateConst, StarPlateEvent } from '../StarPlateConst';
import { StarPlatePointSkin } from '../skins';
import { starName } from '../tables';

/** X positions of the stars in a row, for rows with 1 to 4 stars. */
const STAR_X = [[360], [175, 545], [175, 360, 545], [95, 260, 460, 625]];
/** Distances from one row to the next, used alternately. */
const ROW_DISTANCES = [135, 110];
const FIRST_ROW_Y = 245;
/** Distance between the centre of a star and the ends of its lines. */
const RIM = 34;
const WHITE = 0xffffff;

type Place = readonly [x: number, y: number];

/** Shows one plate of the astrolabe. The player taps a star to light it or to raise its level. */
export class StarPlatePointView extends skinned(ScreenView, StarPlatePointSkin) {
  /** Number of the plate. */
  $_tab = 0;
  /**
   * Centre of each star by id. Lines and stars are both placed from this map, so it must be filled
   * before either is drawn.
   */
  private places: Map<number, Place> = new Map();
  private stars: EUIButton[] = [];
  private readonly drawnStars = new ChangeDetector();

  private get model() {
    return models.f_getStarPlate();
  }
  private get table() {
    return GameManager.cvo.f_getStarPlate();
  }

  override f_show(plate?: number): void {
    super.f_show();
    // Without a plate number the view keeps the plate it had.
    if (plate) this.f_setData(plate);
  }
  f_setData(plate: number): void {
    this.$_tab = plate;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_tab];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_sky.url = GameManager.$_path.f_getStarPlatePath('blackBg', 'jpg');
    this.$_pattern.url = GameManager.$_path.f_getStarPlatePath('diwenPoint');
    this.$_resetCostImg.url = GameManager.$_path.f_getIconPath(this.table.f_resetCost.cvo?.f_imgId ?? 0);
    this.$_resetCost.text = `${this.table.f_resetCost.num}`;
    this.button(this.goBack, this.$_closeBtn);
    this.button(() => explain(word('astrolabeIV10')), this.$_help);
    this.button(() => open(ViewId.STAR_PLATE_DETAIL, this.$_tab), this.$_detailBtn);
    this.button(() => open(ViewId.STAR_PLATE_CHANGE), this.$_changeBtn);
    const { $_resetImg, $_resetLabel, $_resetCostImg, $_resetCost } = this;
    // The two pictures and two labels act together as one button.
    this.button(this.askReset, $_resetImg, $_resetLabel, $_resetCostImg, $_resetCost);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { model } = this;
    this.follow(model, [StarPlateEvent.$_CHANGE_DATE, StarPlateEvent.$_CHANGE_RED], this.f_drawData);
    // Both events carry the id of the star, so one handler serves them.
    for (const event of [StarPlateEvent.$_BACK_UN_LOCK, StarPlateEvent.$_BACK_UPDATE]) {
      this.f_addE(model, event, (id: number) => model.announceStar(id));
    }
    this.f_addE(model, StarPlateEvent.$_BACK_ACCELERATE, this.f_floatAccelerate);
    this.f_addE(model, StarPlateEvent.$_BACK_RESET, () => FloatMsg.f_show(word('astrolabeIV31', this.plateName)));
  }
  private get plateName(): string {
    return StarPlateConst.f_typeId(this.$_tab)[0];
  }
  private f_floatAccelerate(): void {
    const { model } = this;
    // The id is taken and cleared at once, so a second event without a new id shows nothing.
    const id = model.$_accelerateId;
    model.$_accelerateId = 0;
    if (!id) return;
    // Speeding up may leave some waiting time. Then the message gives the time that remains;
    // otherwise the star is announced like one that finished normally.
    if (model.f_isOnTime(id)) {
      const left = DateUtil_T.f_formatStr(model.secondsLeft(id), DateUtil_T.$_HH_MM_SS, true, true, true);
      FloatMsg.f_show(word('astrolabeIV30', starName(id), left));
    } else model.announceStar(id);
  }

  private f_drawData(): void {
    // Plate 0 means that none has been chosen yet, so an early model event draws nothing.
    if (!this.$_tab) return;
    const { model, table } = this;
    const [name, text] = StarPlateConst.f_typeId(this.$_tab);
    const count = `${model.f_activeCount(this.$_tab)}/${table.f_getTypeList(this.$_tab).length}`;
    this.$_titleTxt.html = word('astrolabeIV19', name, count);
    this.$_descTxt.html = text;
    this.$_resetCost.textColor = table.f_resetCost.f_isEnough() ? WHITE : GameColor.$_RED;
    this.f_drawPoint();
  }

  // Tree

  /** Redraws only if a star has changed, so that other changes do not interrupt a tap. */
  private f_drawPoint(): void {
    const { model } = this;
    const rows = this.table.f_getPoint(this.$_tab);
    // Everything that alters the look of a star must be in this list, or the tree would keep an
    // outdated picture. The last entry decides about the red mark; the id makes a change of plate
    // count as a difference even if all levels are equal.
    const stateOf = ({ id }: StarPlatePoint) => [
      id,
      model.f_getLv(id),
      model.f_isOnTime(id),
      model.canBuyNextLevel(id),
    ];
    if (!this.drawnStars.hasChanged(rows.flat().map(stateOf))) return;
    for (const layer of [this.$_lineLayer, this.$_starLayer, this.$_lvBgLayer, this.$_txtLayer]) layer.removeChildren();
    let y = FIRST_ROW_Y;
    for (const [i, row] of rows.entries()) {
      // The length of the row selects the X positions, so a row may have at most 4 stars. The
      // first four rows lie at Y 245, 380, 490 and 625, as the distances 135 and 110 alternate.
      for (const [k, { id }] of row.entries()) this.places.set(id, [STAR_X[row.length - 1][k], y]);
      y += ROW_DISTANCES[i % ROW_DISTANCES.length];
    }
    // Lines run from a star to its children in the row below, so all rows must have their places
    // by now. A child id of 0 means there is none.
    for (const { id, $_leftId, $_rightId } of rows.flat()) {
      for (const child of [$_leftId, $_rightId]) if (child) this.drawLine(id, child);
    }
    const stars = rows.flat().map((point) => this.drawStar(point));
    this.stars = this.own(stars, this.stars);
  }
  private drawLine(from: number, to: number): void {
    const [start, end] = [this.places.get(from), this.places.get(to)];
    if (!start || !end) return;
    // The line stops short of both stars. From (360, 245) to (175, 380) the centres are about 229
    // apart, which leaves a line of about 161.
    const length = Math.hypot(end[0] - start[0], end[1] - start[1]) - 2 * RIM;
    // The lower star decides the look: the line is lit once the star it leads to is active.
    const source = this.model.f_isActive(to) ? 'xingpan_line_2_png' : 'xingpan_line_1_png';
    const line = this.$_lineLayer.addChild(new Image());
    // The negative `anchorY` moves the picture 34 pixels away from its origin. The origin can thus
    // stay at the centre of the upper star, and the rotation turns the line around that centre.
    Object.assign(line, { source, width: 6, height: length, anchorX: 3, anchorY: -RIM });
    Object.assign(line, { x: start[0], y: start[1], rotation: this.f_getRotation(start, end) });
  }
  /** Returns the rotation of a line between two stars in degrees. 0 points down. */
  f_getRotation(from: Place, to: Place): number {
    // The sign is reversed because a positive rotation is clockwise on screen, which swings a line
    // that points down to the left. A target 100 to the right and 100 below gives -45.
    return (-Math.atan2(to[0] - from[0], to[1] - from[1]) * 180) / Math.PI;
  }
  private drawStar({ id, cvo }: StarPlatePoint): EUIButton {
    const { model } = this;
    const [x, y] = this.places.get(id) ?? [0, 0];
    const lv = model.f_getLv(id);
    // A running upgrade takes precedence, so a star that already has a level still looks `running`
    // while it waits for the next one.
    const look = model.f_isOnTime(id) ? 'running' : lv ? 'lit' : 'dark';
    const star = this.$_starLayer.addChild(new Image());
    Object.assign(star, { ...pointPicture(cvo.$_pointSize, look), x, y });
    const button = EUIButton.create(this, () => this.f_touchStar(id), star);
    if (model.canBuyNextLevel(id))
      this.$_txtLayer.addChild(Object.assign(new Image(), { source: Pic.RED, x: x + 20, y: y - 46 }));

    // The box is 130 wide and starts 65 left of the centre, which centres the name under the star.
    const style = { ...outlined, size: 18, width: 130, x: x - 65, textAlign: 'center' as const };
    const name = this.$_txtLayer.addChild(new Label());
    Object.assign(name, { ...style, y: y + 36, bold: false, textColor: lv ? 0xffe9b0 : 0xaab4d8, text: cvo.$_name });
    // A star at level 0 gets no badge and no number.
    if (!lv) return button;
    const badge = { source: 'xingpan_lv_png', x: x + 14, y: y + 8, width: 30, height: 30 };
    this.$_lvBgLayer.addChild(Object.assign(new Image(), badge));
    const level = this.$_txtLayer.addChild(new Label());
    Object.assign(level, { ...style, x: x + 14, width: 30, y: y + 14, textColor: WHITE, text: `${lv}` });
    return button;
  }
  private f_touchStar(id: number): void {
    const { model, table } = this;
    const lv = model.$_data.get(id)?.lv ?? 0;
    // While the upgrade runs, the waiting view opens with the stored level. Otherwise the purchase
    // view opens for the next level: a star at level 2 asks for 3. At the highest level `levelOf`
    // returns that same level again, by which the purchase view recognises a full star.
    if (lv && model.f_isOnTime(id)) open(ViewId.STAR_PLATE_UP, id, lv);
    else open(ViewId.STAR_PLATE_UN_LOCK, id, table.levelOf(id, lv + 1)?.lv ?? 0);
  }

  private askReset(): void {
    const { $_tab: plate, model, table } = this;
    // With no stars to reset, the player is told so and is not asked to pay.
    if (!model.starsOnPlate(plate).length) {
      FloatMsg.f_show(word('astrolabeIV17'));
      return;
    }
    const { num, f_colorName } = table.f_resetCost;
    const { YES, NO } = AlertPanel;
    const reset = () => {
      // The price is checked when the player confirms, not when the question appears, as his money
      // may change in between. The plate is the one for which the question was asked.
      if (table.f_resetCost.f_isEnough(true, true)) controls.$_starPlate.f_reset(plate);
    };
    const question = word('astrolabeIV18', num + f_colorName, this.plateName);
    AlertPanel.f_show(question, null, reset, null, YES | NO, AlignType_T.$_MIDDLE, false);
  }
}
