type NewMethod = 'findLast' | 'findLastIndex' | 'toReversed' | 'toSorted';

/**
 * Adds array methods that browsers have had since 2022 and 2023. The web views of older phones lack them, but support
 * everything else that the client needs.
 */
const methods: Pick<unknown[], NewMethod> & ThisType<unknown[]> = {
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
