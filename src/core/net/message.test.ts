import { beforeEach, expect, it, vi } from 'vitest';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { setUpBasics } from '../../framework/fixture';
import { i8, i32, i64, list, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import type { CVOManager } from '../config/CVOManager';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';
import { FloatMsg } from '../ui/FloatMsg';
import { CMDDataType, CMDUtil } from './CMDUtil';
import { ErrorCodeCVO, ErrorCodeDicCVO } from './ErrorCode';
import { type Answer, fields, message } from './message';
import { SocketManager_T } from './SocketManager_T';
import { TCPPacketIn_T } from './TCPPacketIn_T';
import { TCPPacketOut_T } from './TCPPacketOut_T';

const ID = 0x0102;

class MakeCMD extends message(ID, {
  ask: { $_kind: i8, $_name: text },
  answer: fields({ $_state: i8 }, (a) => a.$_state === 0 && { $_id: i64, $_gains: list(i32) }),
}) {
  $_last: unknown;
  protected override f_onAnswer(answer: Answer<this>): void {
    this.$_last = answer;
  }
}

function hex(b: ByteArrayExtend_T): string {
  return Buffer.from(b.f_buffer).toString('hex');
}
function incoming(bytes: string): TCPPacketIn_T {
  const packet = new TCPPacketIn_T();
  packet.f_setArrayBuffer(Buffer.from(bytes, 'hex'));
  return packet;
}

beforeEach(() => {
  setUpBasics();
  Manager_T.$_socket = new SocketManager_T();
});

it('writes the body of a request after its header', () => {
  const cmd = new MakeCMD();
  cmd.$_kind = 3;
  cmd.$_name = 'ab';
  const packet = TCPPacketOut_T.f_create(cmd.f_protocol);
  expect(packet.length).toBe(5);
  expect(packet.position).toBe(5);
  expect(hex(packet)).toBe('0000010200');
  cmd.f_processOut(packet);
  expect(hex(packet)).toBe('00000102000300026162');
});

it('reads responses, including fields that depend on the values of earlier ones', () => {
  const cmd = new MakeCMD();
  for (const answer of [{ $_state: 0, $_id: 2 ** 53 - 1, $_gains: [7, -1] }, { $_state: 4 }]) {
    const body = new ByteArrayExtend_T();
    MakeCMD.answer.write(body, answer);
    cmd.f_receive(incoming(hex(body)));
    expect(cmd.$_last).toEqual(answer);
  }
});

it('shows the reason when the server refuses a request', () => {
  class BuyCMD extends message(ID, { answer: { $_result: i32 } }) {
    $_bought = 0;
    protected override f_onAnswer(): void {
      this.$_bought++;
    }
  }
  const table = new ErrorCodeDicCVO();
  table.$_dic.set(7, new ErrorCodeCVO({ id: 7, $_content: '道具不足' }));
  GameManager.cvo = { f_getErrorCode: () => table } as unknown as CVOManager;
  const showMessage = vi.spyOn(FloatMsg, 'f_show').mockImplementation(() => {});
  const f_checkErrMsg = vi.fn();
  vi.spyOn(models, 'find').mockReturnValue({ f_checkErrMsg } as never);
  const cmd = new BuyCMD();
  for (const code of ['00000007', '00000008', '00000000']) cmd.f_receive(incoming(code));
  expect(showMessage.mock.calls).toEqual([]);
  expect(f_checkErrMsg.mock.calls).toEqual([[7], [8]]);
  expect(cmd.$_bought).toBe(1);

  class DigCMD extends message(ID, { usesErrorTable: true, answer: { $_result: i32 } }) {}
  for (const code of ['00000007', '00000008']) new DigCMD().f_receive(incoming(code));
  expect([showMessage.mock.calls, f_checkErrMsg.mock.calls.length]).toEqual([[['道具不足']], 2]);
  vi.restoreAllMocks();
});

it('reads messages of older and newer servers, which have fewer or more fields', () => {
  const role = fields({ id: i32, $_name: text, $_level: i8 });
  class RolesCMD extends message(ID, { answer: { $_day: i8, $_roles: list(role), $_gold: i32 } }) {
    $_last?: Answer<this>;
    protected override f_onAnswer(answer: Answer<this>): void {
      this.$_last = answer;
    }
  }
  const cmd = new RolesCMD();
  const roleBytes = '0000000700016107';
  const read = (body: string) => {
    cmd.$_last = undefined;
    const packet = incoming(`${body}ffffffffff`);
    packet.f_end = body.length / 2;
    cmd.f_receive(packet);
    return cmd.$_last;
  };
  const $_roles = [{ id: 7, $_name: 'a', $_level: 7 }];
  expect(read(`01${'0001'}${roleBytes}0000000500`)).toEqual({ $_day: 1, $_roles, $_gold: 5 });
  expect(read(`01${'0001'}${roleBytes}`)).toEqual({ $_day: 1, $_roles, $_gold: 0 });
  expect(read('01')).toEqual({ $_day: 1, $_roles: [], $_gold: 0 });
  // Fields can only be missing at the end of the body. Here, the last field of the only role is missing.
  expect(read(`01${'0001'}${roleBytes.slice(0, -2)}`)).toEqual({
    $_day: 1,
    $_roles: [{ id: 7, $_name: 'a', $_level: 0 }],
    $_gold: 0,
  });
  for (const truncated of [
    '',
    '0100',
    `01${'0002'}${roleBytes.slice(0, -2).repeat(2)}`,
    `01${'0001'}${roleBytes}0000`,
  ]) {
    expect(() => read(truncated)).toThrow(RangeError);
  }
});

it('throws an error if a message class reads beyond its packet', () => {
  const packet = incoming('00'.repeat(20));
  packet.f_end = 4;
  const cmd = new MakeCMD();
  expect(() => cmd.f_receive(packet)).toThrow(RangeError);
  expect(cmd.$_last).toBeUndefined();
});

it('reads and writes lists and maps of a given type', () => {
  const { INT8, INT16, INT32, INT64, STRING } = CMDDataType;
  expect(CMDUtil.f_readArray(incoming('0002000000010000000200000003'), INT32)).toEqual([1, 2]);
  expect(CMDUtil.f_readInt2(incoming('000100020000000a'), INT16, INT32)).toEqual([[2, 10]]);
  expect(CMDUtil.f_readKvs(incoming('0002' + '000000010000000507000000010000000508'), INT64, INT8)).toEqual(
    new Map([[2 ** 32 + 5, 8]]),
  );
  expect(CMDUtil.f_readValue(incoming('0003e7958c'), STRING)).toBe('界');
  const negative = incoming('ffff0001');
  expect(CMDUtil.f_readArray(negative, INT8)).toEqual([]);
  expect(negative.position).toBe(2);

  const out = new TCPPacketOut_T();
  CMDUtil.f_writeArray(out, [1, 2 ** 32], INT64);
  CMDUtil.f_writeArray(out, null, INT64);
  CMDUtil.f_writeValue(out, 5, 99 as CMDDataType.INT8);
  expect(hex(out)).toBe('0002' + '0000000000000001' + '0000000100000000' + '0000');
  expect(CMDUtil.f_readValue(incoming('05'), 99 as CMDDataType)).toBeUndefined();
});

it('reads attributes', () => {
  class Attrs {
    values = new Map<number, number>();
    put(id: number, value: number) {
      this.values.set(id, value);
    }
  }
  CMDUtil.$_attrType = Attrs as never;
  const attrs = CMDUtil.f_readAttrVO(incoming('0002000100000009000200000008')) as unknown as Attrs;
  expect(attrs.values).toEqual(
    new Map([
      [1, 9],
      [2, 8],
    ]),
  );
});
