/** Texts of the rune screens that the language table lacks. */
export const words = {
  runeNotRolled: '尚未洗炼',
  runeRollGood: '当前洗炼结果很不错，尚未替换。继续洗炼将失去它，是否继续？',
  runeRolling: '正在自动洗炼，取消勾选即可停止',
  runeNothingNew: '洗炼结果没有变化',
  runeNothingToAccept: '没有可替换的洗炼结果',
  runeRollWorse: '洗炼结果低于当前属性，确定要替换吗？',
  runeWornByOther: '该神纹正由{0}佩戴，确定要取下并换到当前英雄身上吗？',
};
