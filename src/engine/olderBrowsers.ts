type Later = 'findLast' | 'findLastIndex' | 'toReversed' | 'toSorted';

/**
 * Methods of lists that came with browsers of 2022 and 2023. Web views on phones are often older, and know all else that
 * the client is built for.
 */
const methods: Pick<unknown[], Later> & ThisType<unknown[]> = {
  findLast(test: (value: unknown, index: number, list: unknown[]) => unknown) {
    return this[this.findLastIndex(test)];
  },
  findLastIndex(test) {
    for (let i = this.length - 1; i >= 0; i--) if (test(this[i], i, this)) return i;
    return -1;
  },
  toReversed() {
    return [...this].reverse();
  },
  toSorted(compare) {
    return [...this].sort(compare);
  },
};
for (const [name, value] of Object.entries(methods)) {
  if (!(name in Array.prototype)) Object.defineProperty(Array.prototype, name, { value, writable: true });
}
