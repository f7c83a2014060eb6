import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { mxwfWalkerSkin } from '../skins';

/** Ids of the figures in the table of card models, by sex of the main role. */
const MODELS: Readonly<Record<number, number>> = { 1: 9003, 2: 9002 };

/** The explorer: the figure that represents the player on the board. */
export class MaoXianMoveItem extends skinned(EUIView_T, mxwfWalkerSkin) {
  $_posX = 0;
  $_posY = 0;

  /** If `alwaysWalks` is true, the figure plays its walking animation even while it stands still. */
  constructor(private readonly alwaysWalks = true) {
    super();
    const sex = models.f_getItems().f_getHeroStore().f_getBattleList()[0]?.f_heroCVO?.sex ?? 1;
    this.$_figure.look = GameManager.cvo.f_getCardModelCVO().f_getCVO(MODELS[sex] ?? MODELS[1])?.$_resource ?? '';
    this.f_setWalk(false);
  }
  f_setWalk(isWalking: boolean): void {
    this.$_figure.action = isWalking || this.alwaysWalks ? FigureAction.$_WALK : FigureAction.$_STAND;
  }
  f_setPos(column: number, row: number): void {
    this.$_posX = column;
    this.$_posY = row;
  }
  /** Turns the figure to the right if `side` is 1, to the left if it is -1. */
  f_face(side: number): void {
    this.$_figure.scaleX = side * Math.abs(this.$_figure.scaleX);
  }
  f_stop(): void {
    Tween.removeTweens(this);
  }
  override f_dispose(): void {
    this.f_stop();
    super.f_dispose();
  }
}
