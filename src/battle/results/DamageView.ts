import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { rowsIn } from '../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { BattleEvent } from '../engine/BattleEvent';
import { DamageItemView } from './DamageItemView';
import { zhandou4ItemSkin, zhandou4Skin } from './skins';
import { type DamageRecord, drawStatistics } from './statisticsBars';

/** Statistics of the player's heroes after a battle: damage, regained HP and damage taken. */
export class DamageView extends skinned(ScreenView, zhandou4Skin) {
  private get model() {
    return models.f_getBattle();
  }
  override f_show(): void {
    if (!this.stage) super.f_show();
  }
  f_setData(isWin: boolean): void {
    if (!isWin) this.$__title1.source = 'label_zhandou_fail_png';
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => Manager_T.$_tip.f_hide(), this.$__closeBtn);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  private f_drawData(): void {
    const own = this.model.f_ownDone;
    const maxOf = (key: '$_attack' | '$_hpAdd' | '$_hurt') => Math.max(0, ...own.map((unit) => unit[key]));
    const [$_attackMax, $_addMax, $_hurtMax] = [maxOf('$_attack'), maxOf('$_hpAdd'), maxOf('$_hurt')];
    const records: DamageRecord[] = own
      .map((unit) => ({ ...unit, $_attackMax, $_addMax, $_hurtMax }))
      .sort((a, b) => a.$_idIndex - b.$_idIndex);
    const isMainRole = ({ $_cvoId }: DamageRecord) =>
      !!GameManager.cvo.f_getCardConfigDicCVO().f_getCVO($_cvoId, false)?.f_isMainRole;
    this.showRow(records.filter((record) => !isMainRole(record)));

    const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
    const mainRole = heroes.find((hero) => hero?.f_heroCVO?.f_isMainRole);
    this.$__name.text = mainRole ? (models.$_role?.f_showNickName ?? '') : '';
    this.$__icon.item = mainRole;
    drawStatistics(this, mainRole ? records.find(isMainRole) : null);
  }

  private showRow(records: DamageRecord[]): void {
    const scroller = this.$__scroller;
    scroller.width = Math.min(scroller.width, records.length * (zhandou4ItemSkin.width ?? 0));
    scroller.x = (this.width - scroller.width) / 2;
    rowsIn(this.$__scroller, DamageItemView).show(records);
  }

  override f_dispose(): void {
    const { model } = this;
    super.f_dispose();
    model.raise(BattleEvent.$_BATTLE_DAMAGE_CLOSE);
  }
}
