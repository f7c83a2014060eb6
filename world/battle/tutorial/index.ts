import { GuideChatCVO, GuideCVO, GuideGroupCVO } from '../../../src/battle/tutorial/tables';
import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';
import { guests, scripts } from './script';

const labels = block(LabelCVO, [
  { id: 3, $_valueStr: '500' }, // anger of the own heroes at first
  { id: 4, $_valueStr: '1' }, // the hint for the anger skill darkens what is around it
  { id: 5, $_valueStr: '怒气已满！点击头像，释放必杀技' },
  { id: 9, $_valueStr: '情况危急！快释放必杀技' },
]);

export const battleTutorial: WorldFeature = {
  tables: {
    monster_data: [guests],
    f_getGuide: [block(GuideGroupCVO, []), block(GuideCVO, []), labels, scripts, block(GuideChatCVO, [])],
  },
  effects: {
    // Above the heads of the victors
    guide_hehe: { look: 'star' },
    // Around a body whose feet stand at its place
    guide_bianshen: { look: 'burst', once: true, centre: [256, 166] },
  },
};
