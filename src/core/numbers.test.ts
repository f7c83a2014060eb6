import { expect, test } from 'vitest';
import { DailyActivityId } from '../home/icons/IconConst';
import { RedId } from '../home/red/RedId';
import { LinkType } from './links/LinkType';
import { Protocol } from './net/Protocol';
import { ViewId } from './ViewId';

test.each(Object.entries({ DailyActivityId, LinkType, Protocol, RedId, ViewId }))(
  '%s has no number twice',
  (_, ids) => {
    const entries = Object.entries(ids);
    expect(entries.filter(([name, id]) => entries.some((other) => other[1] === id && other[0] !== name))).toEqual([]);
  },
);
