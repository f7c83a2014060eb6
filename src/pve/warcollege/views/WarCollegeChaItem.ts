/*
 * Fills one list entry from a teacher record and the summon table row of its base id. A record
 * flagged `$_isTest` gets icon 0, an empty level and no wound mark.
 */
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem4 } from '../../../framework/ui/scroll/ScrollerItem4';
import type { WarCollegeTeacher } from '../records';
import { WarCollegeChaItemSkin } from '../skins';
import { CollegeConstant } from '../WarCollegeConst';

/** Number of the frame image, by grade of the teacher. */
const FRAMES = [1, 1, 1, 1, 2, 3, 4];

/** A teacher (a summoned boss) in the list, or the placeholder while the player has not summoned one. */
export class WarCollegeChallengeItem extends skinned(ScrollerItem4<WarCollegeTeacher>, WarCollegeChaItemSkin) {
  override f_drawData(teacher: WarCollegeTeacher): void {
    const row = GameManager.cvo.f_getWarCollegeSummonInfo().f_getInfo(teacher.$_baseId);
    const isSummoned = !teacher.$_isTest;
    this.$_name.text = word('zzxyIV1', teacher.$_summonerName);
    this.$_iconImg.source = `zzxy_boss_${isSummoned ? row?.$_bossSource : 0}_png`;
    this.$_lv.text = isSummoned ? `Lv.${teacher.$_lv}` : '';
    // Grade 4 gives frame 2. A missing row counts as grade 1, and a grade past the end of the
    // list, such as 7, falls back to frame 1.
    this.$_quality.source = `zzxy_biankuang${FRAMES[row?.lab ?? 1] ?? 1}_png`;
    // The constant is a percentage but `f_hpRate` is a fraction, so 30 becomes 0.3.
    const woundedRate = GameManager.cvo.f_getWarCollegeConst().f_getNumber(CollegeConstant.WOUNDED_BELOW_PERCENT) / 100;
    this.$_shang.visible = this.$_shangBack.visible = isSummoned && teacher.f_hpRate < woundedRate;
    this.f_onItemSelected();
  }
  override f_onItemSelected(): void {
    // Compares object identity, not ids. The null check keeps an item without data from matching
    // an empty selection.
    this.$_selectImg.visible = this.$_data !== null && this.$_data === this.f_selectData;
  }
}
