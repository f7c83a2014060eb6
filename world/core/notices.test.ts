import { expect, test } from 'vitest';
import { NoticeParam } from '../../src/core/links/notices';
import { NoticeAt, type NoticeValue, noticeMessage } from './notices';

test('saved parameters of a notice are the same after a restart of the server', () => {
  const values: NoticeValue[] = [
    3,
    'text',
    { id: 7, name: 'Anna' },
    { item: 40000021 },
    new NoticeParam({ $_type: 9, $_content: '2' }),
  ];
  const notice = { id: 1, at: NoticeAt.GUILD, text: '' };
  expect(noticeMessage(notice, JSON.parse(JSON.stringify(values)))).toEqual(noticeMessage(notice, values));
});
