import { expect, it, vi } from 'vitest';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { setUpBasics } from '../../framework/fixture';
import { i32, list, row, rows, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import type { CVOManager } from '../config/CVOManager';
import { GameManager } from '../GameManager';
import { FloatMsg } from '../ui/FloatMsg';
import { ErrorCodeDicCVO, ErrorCodeModel } from './ErrorCode';

vi.mock('../ui/FloatMsg', () => ({ FloatMsg: { f_show: vi.fn() } }));

it('shows and logs the text of an error code', () => {
  setUpBasics();
  const table = new ErrorCodeDicCVO();
  const section = new ByteArrayExtend_T();
  const Line = row({ id: i32, $_content: text });
  const line = (id: number, $_content: string) => new Line({ id, $_content });
  list(rows(Line)).write(section, [line(0, '成功'), line(7, 'old'), line(8, ''), line(7, '次数不足')]);
  section.position = 0;
  table.f_parse(section);
  GameManager.cvo = { f_getErrorCode: () => table } as unknown as CVOManager;
  const log = vi.spyOn(Manager_T.$_log, 'f_trace').mockImplementation(() => {});

  for (const code of [0, 8, 9]) ErrorCodeModel.f_showContent(code);
  expect([vi.mocked(FloatMsg.f_show).mock.calls, log.mock.calls]).toEqual([[], []]);

  ErrorCodeModel.f_showContent(7, 5011, { a: 1 });
  ErrorCodeModel.f_showContent(7);
  expect(vi.mocked(FloatMsg.f_show).mock.calls).toEqual([['次数不足'], ['次数不足']]);
  expect(log.mock.calls.map(([, ...parts]) => parts)).toEqual([
    ['[错误错误]协议号：5011   错误码7:次数不足'],
    ['错误信息：', { a: 1 }],
    ['[错误错误]错误码7:次数不足'],
    ['错误信息：', undefined],
  ]);
});
