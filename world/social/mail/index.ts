import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { mailServer as server } from './server';
import { templates } from './tables';

export const mail: WorldFeature = {
  server,
  tables: { f_getMailContent: [templates] },
  texts: {
    mailIV: {
      1: '没有可以删除的邮件',
      2: '没有可以领取的附件',
      3: '确定删除所有已读邮件吗？未领取附件的邮件会保留。',
      4: '分钟前',
      5: '天前',
      6: '刚刚',
      7: '小时前',
      9: '邮件保留30天，请及时领取附件',
      10: '附件',
    },
  },
  art,
  remote,
};
