import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { type Group, Image, Label, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import type { AttrVO } from '../../../attributes/AttrVO';
import { HeroSantaEvent } from '../HeroSantaConst';
import { MapHole } from '../HeroSantaModel';
import type { Point } from '../points';
import { shownHero } from '../shownHero';
import { SantaLabel } from '../tables';
import { HeroSantaStarMapItem } from './HeroSantaStarMapItem';
import { HeroSantaStarMapSkin } from './skins';

/** The holes lie on three lines that lead to the centre. The first line consists of the holes 1, 4, 7 and so on. */
const LINE_COUNT = 3;
/** Points near the centre at which the three lines end. */
const ENDS: readonly Point[] = [
  { x: 340, y: 440 },
  { x: 390, y: 440 },
  { x: 360, y: 500 },
];
/** Attributes are listed in two columns: position of the first one, and size of a cell. */
const CELL = { x: 35, width: 276, y: 38, height: 32 };

/** Section of the screen `HERO_SANTA_MAIN` with the hero's star map, and the attributes that its stones give. */
export class HeroSantaStarMapView extends skinned(EUIView_T, HeroSantaStarMapSkin) {
  private hero: ItemsModelInfo | undefined = shownHero();
  private holes: HeroSantaStarMapItem[] = [];
  private lines: Image[] = [];

  get f_info(): ItemsModelInfo | undefined {
    return this.hero;
  }
  f_setData(): void {
    this.drawLater(this.drawMap);
  }
  override f_configUI(): void {
    super.f_configUI();
    const compose = () => open(ViewId.HERO_SANTA_COMPOSE);
    this.button(compose, this.$_btnComposeBack, this.$_btnComposeLabel);
    this.button(compose, this.$_btnComposeImg);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.drawRed);
    const { $_SANTA_ALL_INFO, $_SANTA_SINGLE_INFO } = HeroSantaEvent;
    this.follow(models.f_getHeroSanta(), [$_SANTA_ALL_INFO, $_SANTA_SINGLE_INFO], this.drawMap);
  }
  private drawRed(): void {
    this.$_composeRed.visible = models.f_getHeroSanta().f_starMapComposeRed();
  }

  private drawMap(): void {
    const { hero } = this;
    if (!hero) return;
    const points = GameManager.cvo.f_getSanTaStarMap().f_getStarMapPos(hero.f_heroCVO?.id ?? 0);
    if (!this.holes.length) {
      this.holes = this.own(points.map(() => new HeroSantaStarMapItem()));
      this.lines = points.map(() => this.$_lineLayer.addChild(new Image()));
      for (const hole of this.holes) this.$_holeLayer.addChild(hole);
    }
    for (const [i, { x, y }] of points.entries()) {
      Object.assign(this.holes[i], { x, y });
      this.holes[i].f_setData(this, i + 1);
    }
    this.drawLines(hero, points);
    this.drawAttributes(hero);
    this.drawRed();
  }
  /**
   * Draws a line from each hole to the next one, and from the last holes to the centre. A line shines if the hero has
   * enough stars for the hole at its end. A line to the centre shines if he has enough for the hole at its beginning.
   */
  private drawLines(hero: ItemsModelInfo, points: readonly Point[]): void {
    const model = models.f_getHeroSanta();
    const isUnlocked = (hole: number) => model.f_getStarMapPosState(hero, hole) !== MapHole.OUT_OF_REACH;
    const pictures = GameManager.cvo.f_getSanTaConst().f_getInfo(SantaLabel.LINES)?.split('|') ?? [];
    let areAllLit = true;
    for (const [i, from] of points.entries()) {
      const next = points[i + LINE_COUNT];
      const to = next ?? ENDS[i % LINE_COUNT];
      const isLit = isUnlocked(next ? i + 1 + LINE_COUNT : i + 1);
      areAllLit &&= isLit;
      const line = this.lines[i];
      const [dx, dy] = [to.x - from.x, to.y - from.y];
      line.source = isLit ? `${pictures[i % LINE_COUNT]}_png` : 'shengjie_line6_png';
      const width = Math.hypot(dx, dy);
      Object.assign(line, { width, height: 2, anchorX: width / 2, anchorY: 1 });
      Object.assign(line, { x: from.x + dx / 2, y: from.y + dy / 2, rotation: (Math.atan2(dy, dx) * 180) / Math.PI });
    }
    this.$_centreImg.source = areAllLit ? 'shengjie_point8_png' : 'shengjie_point7_png';
  }

  private drawAttributes(hero: ItemsModelInfo): void {
    const model = models.f_getHeroSanta();
    // Three groups: attributes of the stones, bonus for several stones of the same type, and bonus for opening all
    // holes
    const stoneCount = this.listAttributes(this.$_lines0, model.f_getStarMapAttr(hero));
    const bonusCount = this.listAttributes(this.$_lines1, model.f_getStarMapLinkAttr(hero));
    const heightOf = (count: number) => CELL.height * Math.ceil(count / 2) + CELL.y;
    this.$_group0.visible = stoneCount > 0;
    this.$_group1.visible = stoneCount > 0;
    this.$_group1.y = heightOf(stoneCount);
    this.$_group2.visible = model.f_getStarMapIsAllOpen(hero);
    this.$_group2.y = this.$_group1.y + heightOf(bonusCount);
    const bonus = Number(GameManager.cvo.f_getSanTaConst().f_getInfo(SantaLabel.ALL_OPEN)) || 0;
    this.$_allTxt.text = word('heroSantaIV17', `${bonus / 100}%`);
    this.$_groups.height = this.$_group2.visible ? this.$_group2.y + heightOf(1) : this.$_group2.y;
    this.$_emptyTxt.visible = !stoneCount && !this.$_group2.visible;
  }
  /** Fills a group with a list of attributes, and releases `attributes`. Returns the number of entries. */
  private listAttributes(group: Group, attributes: AttrVO): number {
    group.removeChildren();
    const shown = attributes.f_keys.filter((id) => attributes.f_getAttrValue(id));
    for (const [i, id] of shown.entries()) {
      const label = group.addChild(new Label());
      Object.assign(label, { x: CELL.x + CELL.width * (i % 2), y: CELL.y + CELL.height * Math.floor(i / 2) });
      Object.assign(label, { size: 20, bold: true, textColor: GameColor.$_DEF });
      const name = controls.$_attr.f_getAttrName(id);
      label.text = `${name}+${attributes.f_getValueShowStr(id)}`;
    }
    attributes.f_pool();
    return shown.length;
  }
  override f_dispose(): void {
    this.lines = [];
    this.hero = undefined;
    super.f_dispose();
  }
}
