import type { Plugin } from 'vite';

interface Node {
  type: string;
  start: number;
  [part: string]: unknown;
}
const isNode = (value: unknown): value is Node => typeof (value as Node | null)?.type === 'string';

/** Matches the files whose state can be read and restored: client and sample world, but not tests and test helpers. */
const OPENED_FILES = /^(?:src|world)\/(?!testing\/|.*\.test\.ts$).*\.ts$/;

/**
 * Vite plug-in that lets `src/testing/snapshots.ts` read and restore the state of all modules. It makes each module
 * expose its variables, and turns private members into ordinary properties.
 */
export function openModules(): Plugin {
  let root = '';
  return {
    name: 'open-modules',
    enforce: 'post',
    configResolved(config) {
      root = `${config.root}/`;
    },
    transform(code, id) {
      if (!id.startsWith(root) || !OPENED_FILES.test(id.slice(root.length))) return;
      const program = this.parse(code) as unknown as Node;
      let open = '';
      let copiedUntil = 0;
      if (code.includes('#')) {
        for (const [start, name] of privateNames(program, {})) {
          open += code.slice(copiedUntil, start) + name;
          copiedUntil = start + 1;
        }
      }
      const { fixed, variable } = variables(program);
      const module = `{ fixed: [${fixed}], read: () => [${variable}], write: (all) => { [${variable}] = all; } }`;
      return { code: `${open}${code.slice(copiedUntil)}\n;globalThis.openModules?.push(${module});`, map: null };
    },
  };
}

/**
 * Finds the `#` of all private names, with the text that replaces it. This text is different for each class of a file.
 */
function* privateNames(
  node: Node,
  names: Readonly<Record<string, string>>,
): Iterable<[start: number, replacement: string]> {
  if (node.type === 'PrivateIdentifier') yield [node.start, names[node.name as string]];
  let namesHere = names;
  if (node.type === 'ClassBody') {
    const keys = (node.body as Node[]).map((member) => member.key).filter(isNode);
    const replacements = keys
      .filter(({ type }) => type === 'PrivateIdentifier')
      .map(({ name }) => [name, `_${node.start}_`]);
    namesHere = { ...names, ...Object.fromEntries(replacements) };
  }
  for (const part of Object.values(node)) {
    for (const child of Array.isArray(part) ? part : [part]) if (isNode(child)) yield* privateNames(child, namesHere);
  }
}

/**
 * Returns the names that a module declares: `variable` for those declared with `let` or `var`, `fixed` for all others.
 */
function variables(program: Node): { fixed: string[]; variable: string[] } {
  const fixed: string[] = [];
  const variable: string[] = [];
  for (const statement of program.body as Node[]) {
    const node = isNode(statement.declaration) ? statement.declaration : statement;
    const isVariable = node.type === 'VariableDeclaration';
    const declared = isVariable ? (node.declarations as Node[]).map(({ id }) => id) : [node.id];
    for (const id of declared) {
      if (isNode(id) && id.type === 'Identifier') {
        (isVariable && node.kind !== 'const' ? variable : fixed).push(id.name as string);
      }
    }
  }
  return { fixed, variable };
}
